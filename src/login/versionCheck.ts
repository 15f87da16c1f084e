/*
 * Fetches the number of the newest version, compares it with this build's, and gives it back when
 * it is higher. A refused, failed or late answer ends in the `catch`, so a caller gets `undefined`
 * and no exception.
 */
import { getVersionUrl, hostInfo } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { inTime } from '@/core/inTime';

const PATIENCE_MS = 5000;
/**
 * Whole hundredths compare exactly where fractions may not: 1.15 * 100 is 114.99999999999999,
 * which rounds to 115. Text that is no number becomes NaN, which is never greater, so it counts as
 * no newer version.
 */
const inHundredths = (version: string) => Math.round(Number(version) * 100);

async function askVersion() {
  // The random query makes each address new, so that a cached answer is not taken for the current
  // one.
  const response = await fetch(`${getVersionUrl()}?r=${Math.random()}`);
  if (!response.ok) throw new Error(response.statusText);
  return response.text();
}

/** The newest version with two decimals, when this build is older. A check that fails finds none. */
export async function newerVersion(): Promise<string | undefined> {
  hostInfo.versionMatch = true;
  try {
    const newest = inHundredths(await inTime(askVersion(), PATIENCE_MS));
    const written = (newest / 100).toFixed(2);
    console.log(`当前游戏版本号：${written}  当前版本号：${GameConfig.gameVersion}`);
    return newest > inHundredths(GameConfig.gameVersion) ? written : undefined;
  } catch {
    console.error('获取网络版本号失败');
    return undefined;
  }
}
