/** By `NEW_GANG_BATTLE_STATE`. */
export const TEXT_NEW_GANGBATTLE_LABS = [
  '战斗准备',
  '距离开始战斗还有',
  '距离战斗结束还有',
  '距离下轮开始',
  '距离下赛季开始',
];
export const TEXT_NEW_GANGBATTLE_LAB_1 = '未到开战时间';
export const TEXT_NEW_GANGBATTLE_TIP = '暂未开始';
export const TEXT_NEW_GANGBATTLE_BYE = '本轮轮空';
export const TEXT_NEW_GANGBATTLE_BTN_LAB_1 = '挑战列表';
/**
 * Receives the round and the limit as one string, such as 2/5, not a single number.
 */
export const TEXT_NEW_GANGBATTLE_BTN_LAB_2 = '当前赛季 第%d轮';
export const TEXT_NEW_GANGBATTLE_FIGHTLIST_LAB_1 = '剩余挑战';
export const TEXT_NEW_GANGBATTLE_INTEGARL_LAB_1 = '个人积分达到%d可领取';
export const TEXT_NEW_GANGBATTLE_INTEGARL_ERROR = '积分不足,无法领取';
/**
 * Indexed by NEW_GANGBATTLE_RANK_TYPE, alliances at 0 and players at 1, so the order must follow
 * those values.
 */
export const TEXT_NEW_GANGBATTLE_TAB_LABS = ['最强联盟', '最强玩家'] as const;
export const TEXT_NEW_GANGBATTLE_INTEGARL_MARKS = { claimed: '已领取', notYet: '未达成' };
