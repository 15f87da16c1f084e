import { CUR_CHANNEL, getResourceBase } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { Label, load, PICTURE_INDEX_PATH, resolveUrl, setBasePath, setUrlRule, stage } from '@/engine';
import { uncoverStage } from './cover';
import { parseVersionMap, usesVersionMap, type VersionMap, versionedPath } from './rules';
import { TEXT_START_RETRY } from './texts';

const RETRY_MS = 3000;

let needUpdate: VersionMap = new Map();

export function changeBasePath() {
  const base = getResourceBase();
  if (base) setBasePath(base.endsWith('/') ? base : `${base}/`);
}

/** From here on every resource path leads to the channel's base and to the current version. */
export async function locateResources() {
  setUrlRule((path) => versionedPath(path, CUR_CHANNEL, GameConfig, needUpdate));
  changeBasePath();
  if (!usesVersionMap(GameConfig)) return;
  const text = await fetch(resolveUrl(`manifest.json?ver=${Math.random() * Date.now()}`))
    .then((response) => (response.ok ? response.text() : undefined))
    .catch(() => undefined);
  console.log('load manifest.json  OK!');
  needUpdate = parseVersionMap(text);
}

/** No screen can be laid out without the pictures' sizes, not even one that offers to try again. */
export async function loadPictureIndex() {
  let notice: Label | undefined;
  while ((await load([PICTURE_INDEX_PATH])).failed.length > 0) {
    notice ??= stage.add(new Label(TEXT_START_RETRY, { size: 27, color: '#f3eddb' }));
    stage.centre(notice);
    uncoverStage();
    await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
  }
  notice?.destroy();
}
