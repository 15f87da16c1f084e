// The page of fight.bench.ts. It stops the ticker and makes its own frames.
import { AnimatedSprite, Container, Sprite } from 'pixi.js';
import { FightLayer } from '@/battle/FightLayer';
import { FIGHT_STATE } from '@/battle/kinds';
import type { FightScript } from '@/battle/script';
import { inSideColour } from '@/battle/view/units';
import { json_mergeJson } from '@/core/res';
import { setMergedTables } from '@/core/tables';
import { FONT_PATHS, getRes, isLoading, load, loadOne, PICTURE_INDEX_PATH, type Sheet, stage } from '@/engine';
import { duel } from '../../server/fight';
import { randomSide, seededRoll } from '../../server/fight/randomSides';
import { duelOf } from '../../tools/fightPage/samples';

const FRAME_MS = 1000 / 60;
const FRAMES = 240;
const ROUNDS = 15;
/** By then everybody has closed in and the first skills are cast. */
const HEIGHT_TICK = 400;

const pause = () => new Promise((resolve) => setTimeout(resolve, 20));
const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? 0;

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
  stage.frame(0);
  while (isLoading()) await pause();
  stage.frame(0);
}

function shownSprites(node: Container): number {
  if (node instanceof Sprite) return node.scale.y === 0 ? 0 : 1;
  return node.children.reduce((sum, child) => sum + shownSprites(child), 0);
}

function timeFrames(eachFrame?: () => void) {
  const begin = performance.now();
  for (let frame = 0; frame < FRAMES; frame++) {
    eachFrame?.();
    stage.frame(FRAME_MS);
  }
  return (performance.now() - begin) / FRAMES;
}

/** So many walking figures, from the files of this fight's heroes and soldiers. */
function bareScene({ fight }: FightLayer, count: number) {
  const files = fight.field.units.flatMap(({ heroJson, solpath = '', armys, isLeft }) =>
    [heroJson.animation, ...armys.map(() => solpath)].map((file) => inSideColour(file, isLeft)),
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
      sprite.gotoAndStop(Math.floor(now / 90 + index));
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
  let sprites = 0;
  for (let warmUp = 0; warmUp < 3; warmUp++) {
    rewind();
    await untilLoaded();
    sprites = 0;
    timeFrames(() => {
      sprites += shownSprites(layer) / FRAMES;
    });
  }
  const bare = bareScene(layer, Math.round(sprites));
  const rounds = [];
  for (let round = 0; round < ROUNDS; round++) {
    rewind();
    const fightMs = timeFrames();
    layer.speed = 0;
    stage.removeChild(layer);
    stage.addChild(bare.scene);
    rounds.push({ fightMs, bareMs: timeFrames(bare.move) });
    stage.removeChild(bare.scene);
    stage.addChild(layer).speed = 1;
    await pause();
  }
  layer.destroy();
  bare.scene.destroy({ children: true });
  return {
    ratio: median(rounds.map(({ fightMs, bareMs }) => fightMs / bareMs)),
    fightMs: median(rounds.map(({ fightMs }) => fightMs)),
    sprites,
  };
}

/** Whole fights, each with a layer and a script of its own, among the same few line-ups. */
async function playFights(count: number) {
  for (let index = 0; index < count; index++) {
    const layer = stage.add(new FightLayer(duelOf(scriptOf(1 + (index % 2)))));
    layer.speed = 5;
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
