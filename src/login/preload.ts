import { GameConfig } from '@/core/config';
import { FIRST_ATLAS, FIRST_DIALOGS_ATLAS, json_mergeJson, res } from '@/core/res';
import { setMergedTables, setTable } from '@/core/tables';
import { clearRes, download, FIRST_FONT_PATHS, FONT_PATHS, getRes, load, offerNameFonts, redrawTexts } from '@/engine';
import { state } from '@/session/state';
import { FIRST_RECHARGE_ART } from '@/shop/art';
import { loadGameCode } from '@/startup';

const { atlas_login, atlas_tongyong, atlas_word, atlas_tx, atlas_item } = res.Atlas;
/** Boards and scrolls wear them, also the board that says the network has gone. */
const BOARD_TILES = ['fret', 'weave', 'clouds'].map((name) => `res/ui/tile_${name}.png`);
const PICTURES: string[] = [
  ...BOARD_TILES,
  res.PNG.PNG_Win,
  res.PNG.PNG_Lose,
  res.PNG.PNG_WJJY,
  'res/ui/putongzhaomutu.png',
];
const TABLES: string[] = GameConfig.isUseMerge ? [json_mergeJson] : Object.values(res.Json);

export const LOGIN_LOOKS = [atlas_login, FIRST_ATLAS, ...FIRST_FONT_PATHS];
/** It shows itself when the player has logged in. */
export const FINGER = 'res/ani/effect_ui/xiaoshouzhiyin.ani';
/** What the main screen and every board wear stays unpacked. */
const WORN_EVERYWHERE = [
  FIRST_DIALOGS_ATLAS,
  ...BOARD_TILES,
  ...FONT_PATHS,
  atlas_tongyong,
  atlas_word,
  atlas_tx,
  atlas_item,
];
/** The login's dialogs may open at any moment. All of it together keeps the line busy while the login is built. */
const FOR_THE_DIALOGS = [FIRST_DIALOGS_ATLAS, ...BOARD_TILES, FINGER];
/** In the order of their use: the main screen, all others. */
const FOR_THE_GAME = new Set([...WORN_EVERYWHERE, ...Object.values(res.Atlas), ...PICTURES]);
for (const path of [...LOGIN_LOOKS, ...FOR_THE_DIALOGS]) FOR_THE_GAME.delete(path);

/** Files at a time. What the player opens meanwhile shares the line with so many, not with all. */
const LANES = 3;

/** Works through the list in its order, on so many entries at a time. */
export async function inLanes<T>(lanes: number, list: readonly T[], work: (entry: T) => Promise<unknown>) {
  const queue = list.values();
  async function lane() {
    for (const entry of queue) await work(entry);
  }
  await Promise.all(Array.from({ length: lanes }, lane));
}

/** For the offline earnings or the first-recharge offer, which open together with the main scene. */
export const GREETING_ART = [
  ...FIRST_RECHARGE_ART,
  'res/lvshuzi.png',
  'res/ani/effect_ui/daojuzhuanguang.ani',
  'res/huangshuzi.png',
];

/** A single picture is fetched again when it is shown. */
const isEnough = ({ failed }: { failed: string[] }) => failed.every((path) => PICTURES.includes(path));

/** Loads what the login shows, and tells whether it can. Another call fetches only what is missing. */
export async function preload(onProgress?: (share: number) => void): Promise<boolean> {
  return isEnough(await load(LOGIN_LOOKS, onProgress));
}

const tablesToCome = new Set(TABLES);

async function takeTable(path: string) {
  const outcome = await load([path]);
  if (!isEnough(outcome)) return false;
  if (path === json_mergeJson) setMergedTables(getRes(path) ?? {});
  else setTable(path, getRes<unknown[]>(path) ?? []);
  tablesToCome.delete(path);
  clearRes(path);
  return true;
}

const loadedGameCode = () =>
  loadGameCode().then(
    () => true,
    () => false,
  );

async function loadForTheGame(path: string) {
  const outcome = await (WORN_EVERYWHERE.includes(path) ? load : download)([path]);
  if (FONT_PATHS.includes(path)) redrawTexts();
  return isEnough(outcome);
}

/** How much of what the game needs beyond the login has come, from 0 to 1. */
export const preparedShare = state(0);

async function prepare() {
  const steps = [
    loadedGameCode,
    ...[...tablesToCome].map((path) => () => takeTable(path)),
    ...[...FOR_THE_GAME].map((path) => () => loadForTheGame(path)),
  ];
  const first = await Promise.all(FOR_THE_DIALOGS.map(loadForTheGame));
  let isReady = first.every(Boolean);
  let ended = 0;
  await inLanes(LANES, steps, async (step) => {
    if (!(await step())) isReady = false;
    preparedShare.set(++ended / steps.length);
  });
  if (isReady) offerNameFonts();
  // Whoever asks after a failure tries again.
  else preparation = undefined;
  return isReady;
}

let preparation: Promise<boolean> | undefined;

/** The rest, while the player logs in: the features' code, the tables and the common atlases. Tells whether all is there. */
export function prepareGame(): Promise<boolean> {
  preparation ??= prepare();
  return preparation;
}
