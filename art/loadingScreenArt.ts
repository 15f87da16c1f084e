import { res } from '@/core/res';
import { PICTURE_INDEX_PATH } from '@/engine/pictureIndex';
import { rawFiles } from './catalogue';

/** What must exist before the game can start; all else is made when it is first asked for. */
export function loadingScreenArt(): string[] {
  const fonts = [...rawFiles.keys()].filter((path) => path.endsWith('.woff2'));
  return [PICTURE_INDEX_PATH, ...fonts, ...Object.values(res.Atlas), ...Object.values(res.PNG)];
}
