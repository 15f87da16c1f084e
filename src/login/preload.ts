import { GameConfig } from '@/core/config';
import { json_mergeJson, res } from '@/core/res';
import { setMergedTables, setTable } from '@/core/tables';
import { clearRes, FONT_PATHS, getRes, load } from '@/engine';

const PICTURES: string[] = [res.PNG.PNG_Win, res.PNG.PNG_Lose, res.PNG.PNG_WJJY, 'res/ui/putongzhaomutu.png'];

const tablePaths = (): string[] => (GameConfig.isUseMerge ? [json_mergeJson] : Object.values(res.Json));

/** Loads what every screen needs, and tells whether the game can start. Another call fetches only what is missing. */
export async function preload(onProgress?: (share: number) => void): Promise<boolean> {
  const { failed } = await load([...Object.values(res.Atlas), ...PICTURES, ...tablePaths(), ...FONT_PATHS], onProgress);
  // A single picture is fetched again when it is shown.
  return failed.every((path) => PICTURES.includes(path));
}

export function handOverTables() {
  for (const path of tablePaths()) {
    if (path === json_mergeJson) setMergedTables(getRes(path) ?? {});
    else setTable(path, getRes<unknown[]>(path) ?? []);
    clearRes(path);
  }
}
