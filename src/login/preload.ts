import { GameConfig } from '@/core/config';
import { json_mergeJson, res } from '@/core/res';
import { setMergedTables, setTable } from '@/core/tables';
import { clearRes, download, FONT_PATHS, getRes, load } from '@/engine';
import { loadGameCode } from '@/startup';

const ATLASES: string[] = Object.values(res.Atlas);
/** Boards and scrolls wear them, also the board that says the network has gone. */
const BOARD_TILES = ['fret', 'weave', 'clouds'].map((name) => `res/ui/tile_${name}.png`);
const PICTURES: string[] = [
  res.PNG.PNG_Win,
  res.PNG.PNG_Lose,
  res.PNG.PNG_WJJY,
  'res/ui/putongzhaomutu.png',
  ...BOARD_TILES,
];
const TABLES: string[] = GameConfig.isUseMerge ? [json_mergeJson] : Object.values(res.Json);
const FOR_THE_LOGIN = [res.Atlas.atlas_tongyong, res.Atlas.atlas_login, ...FONT_PATHS, ...TABLES];

/** For the offline earnings or the first-recharge offer, which open together with the main scene. */
export const GREETING_ART = [
  'res/ani/hero/diaochan.ani',
  'res/lvshuzi.png',
  'res/ui/shouchong_bg.png',
  'res/ani/effect_ui/daojuzhuanguang.ani',
  'res/huangshuzi.png',
];

/** A single picture is fetched again when it is shown. */
const isEnough = ({ failed }: { failed: string[] }) => failed.every((path) => PICTURES.includes(path));

/**
 * Downloads what every screen needs, and tells whether the game can start. Another call fetches only what is missing.
 * Unpacking the atlases takes longer than a good line needs to bring them, so the login waits only for its own.
 */
export async function preload(onProgress?: (share: number) => void): Promise<boolean> {
  void load(FOR_THE_LOGIN);
  return isEnough(await download([...new Set([...FOR_THE_LOGIN, ...ATLASES, ...PICTURES])], onProgress));
}

export function handOverTables() {
  for (const path of TABLES) {
    if (path === json_mergeJson) setMergedTables(getRes(path) ?? {});
    else setTable(path, getRes<unknown[]>(path) ?? []);
    clearRes(path);
  }
}

/** The rest, while the player logs in: the features' code, and the other atlases unpacked. Tells whether all is there. */
export async function prepareGame(): Promise<boolean> {
  const [hasArt, hasCode] = await Promise.all([
    load([...ATLASES, ...PICTURES]).then(isEnough),
    loadGameCode().then(
      () => true,
      () => false,
    ),
  ]);
  return hasArt && hasCode;
}
