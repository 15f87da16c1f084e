// fight.html: plays a fresh fight of any kind, or a pasted script, with pause, single steps and speed.
import { FightLayer } from '@/battle/FightLayer';
import { CampaignFight } from '@/battle/replay/CampaignFight';
import type { FightScript } from '@/core/fightScript';
import { json_mergeJson } from '@/core/res';
import { setMergedTables } from '@/core/tables';
import { Box, clock, FONT_PATHS, load, loadOne, PICTURE_INDEX_PATH, Picture, stage } from '@/engine';
import { checkScript } from '../../server/fight/checkScript';
import { seededRoll } from '../../server/fight/randomSides';
import { duelOf, SAMPLES, type Sample, type SampleKind } from './samples';

declare global {
  interface Window {
    /** The fight on show, for the console and for scripts. */
    fightLayer?: FightLayer;
  }
}

/**
 * Finds any control by its name, be it a list, a box or the status text; the cast only lends them
 * one type. A name that the page lacks gives null, which fails at its first use.
 */
const field = (name: string) => document.querySelector(`[name=${name}]`) as HTMLInputElement;
let scene: Box | undefined;
/**
 * Stays below the status line until the next play: what checkScript found, or why a pasted text
 * could not be played.
 */
let remarks = '';
/**
 * Whichever of playSample and playPasted ran last, so that the button "again" repeats a pasted
 * script as well as a sample.
 */
let playAgain = playSample;

/**
 * The layers go in from number 4 to number 1. For "map_1001" the first is res/maps/map_1001_4.png.
 */
function backdrop(map?: string) {
  if (!map) return [new Picture('res/maps/wanbg2.png')];
  const layer = (number: number, y: number) => new Picture(`res/maps/${map}_${number}.png`, { y, anchor: [0, 1] });
  return [layer(4, 272), layer(3, 320), layer(2, 320), layer(1, 1136)];
}

/**
 * The script's field is filled by code, which fires no change event, so playPasted does not run in
 * turn. The new layer knows nothing of the controls until setSpeed passes them on.
 */
function show({ fight, map }: Sample) {
  scene?.destroy();
  scene = stage.add(new Box());
  window.fightLayer = new FightLayer(fight);
  scene.addChild(...backdrop(map), window.fightLayer);
  field('script').value = JSON.stringify(fight.fightScript);
  setSpeed();
}

function playSample() {
  playAgain = playSample;
  remarks = '';
  show(SAMPLES[field('kind').value as SampleKind](seededRoll(field('seed').valueAsNumber)));
}

/**
 * What checkScript finds is only shown, and the fight plays all the same. If parsing or duelOf
 * throws, show has not begun, and the former fight stays on the stage.
 */
function playPasted() {
  playAgain = playPasted;
  try {
    const script: FightScript = JSON.parse(field('script').value);
    remarks = checkScript(script).slice(0, 5).join('\n');
    show({ fight: duelOf(script) });
  } catch (error) {
    remarks = `That is no script: ${error}`;
  }
}

/**
 * The slider holds an exponent: 0 plays at normal speed, 2 at four times, -1 at half. A pause
 * overrides it with 0.
 */
function setSpeed() {
  if (window.fightLayer) window.fightLayer.speed = field('paused').checked ? 0 : 2 ** field('speed').valueAsNumber;
}

function showStatus() {
  if (!window.fightLayer) return;
  const { fight, speed } = window.fightLayer;
  const hp = `${fight.getLeftHp().cur} : ${fight.getRightHp().cur}`;
  field('status').value = `tick ${fight.tick}   x${speed}   HP ${hp}\n${remarks}`;
}

function bindControls() {
  field('kind').append(...Object.keys(SAMPLES).map((kind) => new Option(kind)));
  field('kind').onchange = field('seed').onchange = playSample;
  field('again').onclick = () => playAgain();
  field('paused').onchange = field('speed').oninput = setSpeed;
  field('script').onchange = playPasted;
  field('fresh').onclick = () => {
    field('seed').valueAsNumber = Math.floor(Math.random() * 100_000);
    playSample();
  };
  // Pauses first, or the fight would run on after the step. Ticking the box by code fires no
  // event, hence the call of setSpeed.
  field('step').onclick = () => {
    field('paused').checked = true;
    setSpeed();
    window.fightLayer?.fight.step();
  };
  field('skip').onclick = () => {
    const fight = window.fightLayer?.fight;
    if (fight instanceof CampaignFight) fight.skipBattle();
    else fight?.goEnd();
  };
  // Enter in the seed's field would send the form and load the page anew.
  addEventListener('submit', (event) => event.preventDefault());
}

/**
 * The order matters: samples read the merged tables, and playSample reads the kind from the list
 * that bindControls fills.
 */
async function start() {
  await Promise.all([stage.start(), load([PICTURE_INDEX_PATH, ...FONT_PATHS])]);
  setMergedTables((await loadOne<Record<string, string>>(json_mergeJson)) ?? {});
  bindControls();
  playSample();
  clock.loop(stage, 100, showStatus);
}

void start();
