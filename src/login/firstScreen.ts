import { CHANNEL_DORUN, CHANNEL_iOS_QB, CHANNEL_QQ, isChannel } from '@/core/channels';
import { pageFlags } from '@/core/pageFlags';
import { download, load, stage } from '@/engine';
import {
  changeDialogSetting,
  createUIByName,
  setUICenter,
  UI_Name_GameBase,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import './AnnouncementLayer';
import './GameBaseLayer';
import { LOADING_LOOKS, LoadingLayer } from './LoadingLayer';
import './LoginLayer';
import { LOGO, LogoLayer } from './LogoLayer';
import { inLanes, LOGIN_LOOKS } from './preload';
import './SelectServerLayer';

const hasLogo = pageFlags.showLogo && !isChannel(CHANNEL_QQ, CHANNEL_iOS_QB, CHANNEL_DORUN);

/** While one file ends, the next has already been asked for. More would only delay whatever is needed first. */
const LANES = 4;

/**
 * Keeps the line busy while the stage starts and the logo shows, one thing after another: the logo, the loading screen,
 * the login. The loading screen finds out what has failed.
 */
export async function fetchAhead() {
  const queue = [...LOADING_LOOKS, ...LOGIN_LOOKS];
  if (hasLogo) queue.unshift(LOGO.path);
  await inLanes(LANES, queue, (path) => (path === LOGO.path ? load : download)([path]));
}

/** Logo, loading screen, root scene. */
export async function showFirstScreen() {
  changeDialogSetting();
  const logo = hasLogo ? stage.add(new LogoLayer()) : undefined;
  await logo?.play();
  // Until they are there, or will not come, the player goes on looking at the logo.
  await load(LOADING_LOOKS);
  const loading = stage.add(new LoadingLayer());
  logo?.destroy();
  await loading.play();
  const gameScene = createUIByName(UI_Name_GameBase, UI_SHOW_TYPE.TYPE_NONE, UI_ZORDER.ZORDER_BaseUI);
  if (gameScene) setUICenter(stage.add(gameScene));
  loading.destroy();
}
