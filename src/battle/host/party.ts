import { gameData } from '@/core/session';
import { getImgByJson } from '@/ui/kit/badges';

/** One side of a fight as its header and the versus card show it. */
export interface Party {
  /** The head picture. */
  icon: string;
  name: string;
  herolv?: number;
}

export const ownParty = (): Party => ({
  icon: getImgByJson(gameData.player.playerPic.get()),
  name: gameData.player.playerName.get(),
  herolv: gameData.game.playerLv.get(),
});
