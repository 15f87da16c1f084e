import { res } from '@/core/res';
import { PICTURE_INDEX_PATH } from '@/engine/pictureIndex';
import { rawFiles } from './catalogue';

const { PNG_LOGO, PNG_LoadingBg, PNG_Loading, PNG_Loading2, PNG_Win, PNG_Lose, PNG_WJJY } = res.PNG;
const SHOWN = [PNG_LOGO, PNG_LoadingBg, PNG_Loading, PNG_Loading2, 'res/progress_track.png', 'res/bg.jpg'];
const PRELOADED = [PNG_Win, PNG_Lose, PNG_WJJY, 'res/ui/putongzhaomutu.png'];

/** What must exist before the game can start; all else is made when it is first asked for. */
export function loadingScreenArt(): string[] {
  const fonts = [...rawFiles.keys()].filter((path) => path.endsWith('.woff2'));
  return [PICTURE_INDEX_PATH, ...fonts, ...Object.values(res.Atlas), ...SHOWN, ...PRELOADED];
}
