/*
 * Ties the server's pushes to the session state they change. Registration happens on import, and a
 * handler then runs with the decoded push. Plain values are set directly, while levels, the
 * alliance and the fight totals go through the setters, which keep the rules that go with them.
 */
import {
  CMD_ACT_OPEN,
  PUSH_AD,
  PUSH_FIGHT,
  PUSH_GANG_BEST,
  PUSH_GANG_OFFICAL,
  PUSH_LEVY,
  PUSH_MAIN_TASK,
  PUSH_MAP_REWARD,
  PUSH_ONLINE_REWARD,
  PUSH_PLAYER_EXP_LV,
  PUSH_RANK,
  PUSH_SUPREME_GIFT,
  PUSH_TIP,
  PUSH_VIP,
  takeUpdatesThrough,
  WHOLE_RED_POINT_TABLE,
} from '@/core/messages';
import type { RedPoint, RedPointTable } from '@/core/records';
import { ActStatus, AnnounceStr, gameData, RankRedPoint, TipRedPoints } from './gameData';
import { apply } from './line';
import {
  setGangData,
  setMainTask,
  setPlayerFightInfo,
  setPlayerFightValue,
  setPlayerLvAndExp,
  setVipLvAndExp,
  updateDatas,
} from './setters';

const { game, map } = gameData;

takeUpdatesThrough(updateDatas);

apply(PUSH_TIP, ({ id, record }) => {
  // The whole table replaces the old one, so dots it does not name go out. Any other id swaps a
  // single entry and leaves its neighbours lit.
  if (id === WHOLE_RED_POINT_TABLE) TipRedPoints.set(record as RedPointTable);
  else TipRedPoints.update((table) => ({ ...table, [id]: record as RedPoint }));
});
apply(PUSH_VIP, ({ level, exp }) => setVipLvAndExp(level, exp));
apply(PUSH_AD, ({ text }) => AnnounceStr.set(text));
apply(PUSH_RANK, ({ worship }) => RankRedPoint.set(worship));
apply(PUSH_LEVY, ({ levy }) => game.levy.set(levy));
apply(PUSH_FIGHT, ({ heroes, power }) => {
  setPlayerFightInfo(heroes);
  setPlayerFightValue(power);
});
apply(PUSH_MAIN_TASK, ({ task }) => setMainTask(task));
apply(PUSH_MAP_REWARD, ({ cities }) => map.cityRewardArray.set(cities));
apply(PUSH_PLAYER_EXP_LV, ({ level, exp }) => setPlayerLvAndExp(level, exp));
// A gang record without an id also clears the alliance chat, by way of `setGangData`.
apply(PUSH_GANG_OFFICAL, ({ gang, office }) => {
  setGangData(gang);
  game.gangOffical.set(office);
});
apply(PUSH_GANG_BEST, (best) => gameData.bestGang.set(best));
apply(PUSH_ONLINE_REWARD, ({ gift }) => gameData.onlineReward.set(gift));
apply(PUSH_SUPREME_GIFT, ({ gift }) => gameData.supremeGiftInfo.set(gift));
// Merged into a new object: after { 5: true }, a push for type 6 leaves 5 as it was.
apply(CMD_ACT_OPEN, ({ type, open }) => ActStatus.update((status) => ({ ...status, [type]: open })));
