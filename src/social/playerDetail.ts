/*
 * Asks for another player's details and opens a window with them. Sending and showing are
 * separate: the listener is set up once, on import, and opens the window for an answer whichever
 * screen has asked.
 */
import { ask, listen } from '@/session/line';
import { popUp } from '@/ui/kit/navigation';
import {
  UI_Name_Arena,
  UI_Name_Chat,
  UI_Name_Friend,
  UI_Name_GangMemInfo,
  UI_Name_PlayerDetail,
  UI_Name_Rank,
} from '@/ui/screens';
import { CMD_PLAYER_DETAIL, PLAYER_DETAIL_TYPE } from './messages';

const TYPE_BY_SCREEN: Partial<Record<string, PLAYER_DETAIL_TYPE>> = {
  [UI_Name_Friend]: PLAYER_DETAIL_TYPE.TYPE_聊天好友,
  [UI_Name_Chat]: PLAYER_DETAIL_TYPE.TYPE_聊天好友,
  [UI_Name_Rank]: PLAYER_DETAIL_TYPE.TYPE_排行榜,
  [UI_Name_Arena]: PLAYER_DETAIL_TYPE.TYPE_竞技场,
  [UI_Name_GangMemInfo]: PLAYER_DETAIL_TYPE.TYPE_其他,
};

/** Shows another player's line-up. */
export function sendPlayerDetailByType(type: PLAYER_DETAIL_TYPE, playerId: number | string) {
  ask(CMD_PLAYER_DETAIL, { type, playerId: String(playerId) });
}

// A refusal shows nothing.
listen(CMD_PLAYER_DETAIL, {
  done({ detail }) {
    popUp(UI_Name_PlayerDetail, detail);
  },
});

export const showsLineUps = (screenName: string) => TYPE_BY_SCREEN[screenName] !== undefined;

/** The same by the name of the asking screen; one that is not listed sends nothing. */
export function sendPlayerDetailByUIName(screenName: string, playerId: number | string) {
  const type = TYPE_BY_SCREEN[screenName];
  // Compared with undefined because the type of the friend and chat screens is 0, which a plain
  // truth test would drop.
  if (type !== undefined) sendPlayerDetailByType(type, playerId);
}
