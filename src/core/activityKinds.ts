/** Timed activities from 1, welfare from 101. */
export const ACTIONLIST_TYPE = {
  TYPE_首充: 1,
  TYPE_月卡: 2,
  TYPE_累充: 3,
  TYPE_单充: 4,
  TYPE_分享: 5,
  TYPE_至尊礼包: 6,
  TYPE_幸运摇奖: 7,
  TYPE_开服竞赛: 8,
  TYPE_今日特惠: 9,
  TYPE_七日狂欢: 10,
  TYPE_限时抢购: 11,
  TYPE_资助商贾: 12,
  TYPE_召唤稀有: 13,
  TYPE_消费排行: 14,
  TYPE_富甲天下: 15,
  TYPE_敲敲乐: 16,
  TYPE_充值三倍: 17,
  TYPE_七日盛宴: 18,
  TYPE_单日累充: 19,
  TYPE_七日签到: 20,
  TYPE_欢乐转盘: 21,
  TYPE_点将谱: 22,
  TYPE_银币: 101,
  TYPE_武将: 102,
  TYPE_成长: 103,
  TYPE_签到: 104,
  TYPE_特权: 105,
  TYPE_帝王盛宴: 106,
  TYPE_一本万利: 107,
  TYPE_等级礼包: 108,
  TYPE_神秘豪礼: 109,
  TYPE_江东富商: 110,
  TYPE_在线礼包: 111,
  TYPE_限时冲级: 112,
  TYPE_冲关礼包: 113,
} as const;
/**
 * The union of the numbers above, under the same name as the object. It follows the object by
 * itself, as long as `as const` keeps the values literal.
 */
export type ACTIONLIST_TYPE = (typeof ACTIONLIST_TYPE)[keyof typeof ACTIONLIST_TYPE];

/** The two menus that the activity frame serves. */
export const ACTIONLAYER_TYPE = { TYPE_ACTION: 1, TYPE_WELFARE: 2 } as const;
/**
 * Either 1 or 2. Both are also activity kinds, so the compiler lets a menu pass where an
 * `ACTIONLIST_TYPE` is wanted.
 */
export type ACTIONLAYER_TYPE = (typeof ACTIONLAYER_TYPE)[keyof typeof ACTIONLAYER_TYPE];
