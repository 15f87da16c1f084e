import { CHANNEL_DORUN, CHANNEL_iOS_QB, CHANNEL_QQ, isChannel } from '@/core/channels';
import { pageFlags } from '@/core/pageFlags';
import { stage } from '@/engine';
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
import { LoadingLayer } from './LoadingLayer';
import './LoginLayer';
import { LogoLayer } from './LogoLayer';
import './SelectServerLayer';

/** Logo, loading screen, root scene. */
export async function showFirstScreen() {
  changeDialogSetting();
  const hasLogo = pageFlags.showLogo && !isChannel(CHANNEL_QQ, CHANNEL_iOS_QB, CHANNEL_DORUN);
  if (hasLogo) await stage.add(new LogoLayer()).play();
  const loading = stage.add(new LoadingLayer());
  await loading.play();
  const gameScene = createUIByName(UI_Name_GameBase, UI_SHOW_TYPE.TYPE_NONE, UI_ZORDER.ZORDER_BaseUI);
  if (gameScene) setUICenter(stage.add(gameScene));
  loading.destroy();
}
