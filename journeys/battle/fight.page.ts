// The page of fight.bench.ts. It stops the ticker and makes its own frames.
// A fight writes no text, but the stage clears PixiJS of old ones, and so needs the part that makes them.
import 'pixi.js/text';
import { AnimatedSprite, Container } from 'pixi.js';
import { FightLayer } from '@/battle/FightLayer';
import { FIGHT_STATE } from '@/battle/kinds';
import { fieldPageOf } from '@/battle/view/units';
import type { FightScript } from '@/core/fightScript';
import { json_mergeJson } from '@/core/res';
import { setMergedTables } from '@/core/tables';
import {
  FONT_PATHS,
  getRes,
  isLoading,
  isWorkingAhead,
  load,
  loadOne,
  PICTURE_INDEX_PATH,
  type Sheet,
  stage,
} from '@/engine';
import { duel } from '../../server/fight';
import { randomSide, seededRoll } from '../../server/fight/randomSides';
import { duelOf } from '../../tools/fightPage/samples';

const FRAME_MS = 1000 / 60;
/** The two scenes take turns this often, so that both meet the same load on the machine. */
const FRAMES_A_TURN = 20;
const TURNS = 40;
/** By then the browser has compiled even what a fight does only now and then. */
const WARM_UPS = 30;
/** By then everybody has closed in and the first skills are cast. */
const HEIGHT_TICK = 400;

const pause = () => new Promise((resolve) => setTimeout(resolve, 20));

/** The slowest tenth is the machine's other work. The clock is too coarse for a median. */
function typical(costs: number[]) {
  const kept = costs.toSorted((a, b) => a - b).slice(0, costs.length * 0.9);
  return kept.reduce((sum, cost) => sum + cost, 0) / kept.length;
}

function scriptOf(seed: number, hpFactor = 1) {
  const roll = seededRoll(seed);
  const side = () => randomSide(roll, 6, 30, 5).map((hero) => ({ ...hero, hp: hero.hp * hpFactor }));
  return duel(side(), side(), roll).script;
}

/** Nobody falls, and with more HP than their maximum nobody loses a soldier. */
function crowdedScript(): FightScript {
  const script = scriptOf(1, 50);
  return { ...script, unit: script.unit.map((unit) => ({ ...unit, maxhp: 1 })) };
}

async function untilLoaded() {
  do {
    stage.frame(0);
    await pause();
  } while (isWorkingAhead());
}

/** The main thread's time for each frame, every one in its own turn of the display as in the game. */
async function timeFrames(eachFrame?: () => void) {
  const costs = [];
  for (let frame = 0; frame < FRAMES_A_TURN; frame++) {
    await new Promise(requestAnimationFrame);
    const begin = performance.now();
    eachFrame?.();
    stage.frame(FRAME_MS);
    costs.push(performance.now() - begin);
  }
  return costs;
}

/** So many walking figures, from the files of this fight's heroes and soldiers. */
function bareScene({ fight }: FightLayer, count: number) {
  const files = fight.field.units.flatMap(({ heroJson, solpath = '', armys, isLeft }) =>
    [heroJson.animation, ...armys.map(() => solpath)].map((file) => fieldPageOf(file, isLeft)),
  );
  const scene = new Container<AnimatedSprite>();
  for (let index = 0; index < count; index++) {
    const textures = getRes<Sheet>(files[Math.floor((index * files.length) / count)] ?? '')?.actions.ani_walk?.frames;
    scene.addChild(new AnimatedSprite({ textures: textures ?? [], autoUpdate: false, scale: 0.4, y: 500 + 2 * index }));
  }
  let now = 0;
  function move() {
    now += FRAME_MS;
    scene.children.forEach((sprite, index) => {
      sprite.gotoAndStop(Math.floor(now / 90 + index) % sprite.totalFrames);
      sprite.x = (index * 37 + now / 10) % 640;
    });
  }
  return { scene, move };
}

async function frameCost() {
  const script = crowdedScript();
  const layer = stage.add(new FightLayer(duelOf(script)));
  const rewind = () => {
    layer.fight.setScript(script);
    while (layer.fight.tick < HEIGHT_TICK) layer.fight.step();
  };
  const frames = TURNS * FRAMES_A_TURN;
  let sprites = 0;
  for (let round = 0; round < WARM_UPS; round++) {
    rewind();
    await untilLoaded();
    for (let frame = 0; frame < frames; frame++) {
      stage.frame(FRAME_MS);
      sprites += layer.painter.painted / (WARM_UPS * frames);
    }
  }
  await untilLoaded();
  let bare = bareScene(layer, Math.round(sprites));
  const showBare = (isBare: boolean) => {
    layer.speed = isBare ? 0 : 1;
    stage.removeChild(layer, bare.scene);
    bare.scene.destroy({ children: true });
    // Where its sprites lie in memory decides a quarter of their cost, so each turn has new ones.
    bare = bareScene(layer, Math.round(sprites));
    stage.addChild(isBare ? bare.scene : layer);
  };
  showBare(true);
  for (let frame = 0; frame < WARM_UPS * frames; frame++) {
    bare.move();
    stage.frame(FRAME_MS);
  }
  rewind();
  const fightCosts = [];
  const bareCosts = [];
  for (let turn = 0; turn < TURNS; turn++) {
    showBare(false);
    fightCosts.push(...(await timeFrames()));
    showBare(true);
    bareCosts.push(...(await timeFrames(bare.move)));
  }
  layer.destroy();
  bare.scene.destroy({ children: true });
  return { ratio: typical(fightCosts) / typical(bareCosts), fightMs: typical(fightCosts), sprites };
}

/** Whole fights, each with a layer and a script of its own. */
async function playFights(count: number) {
  for (let index = 0; index < count; index++) {
    const layer = stage.add(new FightLayer(duelOf(scriptOf(1))));
    layer.speed = 10;
    await untilLoaded();
    while (layer.fight.curState !== FIGHT_STATE.STATE_FIGHTEND) stage.frame(100);
    while (isLoading()) await pause();
    layer.destroy();
  }
}

const fightBench = { frameCost, playFights };

declare global {
  interface Window {
    fightBench: typeof fightBench;
  }
}

await Promise.all([stage.start(), load([PICTURE_INDEX_PATH, ...FONT_PATHS])]);
setMergedTables((await loadOne<Record<string, string>>(json_mergeJson)) ?? {});
stage.ticker.stop();
window.fightBench = fightBench;
