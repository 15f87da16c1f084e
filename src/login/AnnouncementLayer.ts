/*
 * Shows the announcement on a scroll board under its title picture. The text is read once, when
 * `init` runs, and one channel does not get it.
 */
import { CHANNEL_SORBEDIN, isChannel } from '@/core/channels';
import { AnnounceStr } from '@/session/gameData';
import { ScrollBoard } from '@/ui/kit/ScrollBoard';
import { screen, UI_Name_ANNOUNCE } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    AnnouncementLayer: AnnouncementLayer;
  }
}

export class AnnouncementLayer extends ScrollBoard {
  override init() {
    this.fill('word/youxigonggao.png', isChannel(CHANNEL_SORBEDIN) ? '' : AnnounceStr.get());
  }
}

// Runs on import, so the module must be loaded before the screen can be opened by name.
screen(UI_Name_ANNOUNCE, AnnouncementLayer);
