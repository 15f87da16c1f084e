import { gameData } from '@/session';
import { type AnyAvatar, getImgByJson } from '@/ui/kit/badges';

/** One side of a fight as its header and the versus card show it. */
export interface Party {
  /** The head picture. */
  icon: string;
  name: string;
  herolv?: number;
}

/** Another player, as lists and replays tell of him. */
export const partyOf = ({ head, name }: { head?: AnyAvatar; name: string }, level?: number): Party => ({
  icon: getImgByJson(head),
  name,
  herolv: level,
});

export const ownParty = (): Party => ({
  icon: getImgByJson(gameData.player.playerPic.get()),
  name: gameData.player.playerName.get(),
  herolv: gameData.game.playerLv.get(),
});
