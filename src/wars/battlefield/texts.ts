/**
 * Holds the Chinese captions, notices and refusals of the battlefield's windows. Texts with `%d`
 * are patterns that need a number before they are shown, and some others end in a colon or a space
 * because a value follows them.
 */
export const TEXT_LSZC_LAB_1 = '距离下一轮还有：';
export const TEXT_LSZC_LAB_2 = '参与抢夺天书残卷以及词缀 ';
export const TEXT_LSZC_LAB_3 = '乱世战场可产出残卷及词缀 ，是否报名参加 ';
export const TEXT_LSZC_SIGN_UP = '报名参赛';
/**
 * The order is that of `LSZC_TYPE`: resources at 0, bosses at 1.
 */
export const TEXT_LSZC_TAB_LABS = ['资源战场', '魔化BOSS'] as const;

export const TEXT_LSZC_BOSS_LAB_1 = '刷新时间';
export const TEXT_LSZC_BOSS_LAB_2 = '备战准备';
export const TEXT_LSZC_BOSS_LAB_4 = '未激活';
/**
 * Filled with the seconds left until this boss may be attacked again.
 */
export const TEXT_LSZC_BOSS_LAB_5 = '%d秒后才可再次攻击';
export const TEXT_LSZC_BOSS_LAB_6 = '击杀战报';
export const TEXT_LSZC_DAMAGE_RANK = '伤害排行';
/**
 * Stands for the name of the rare boss as long as he has not been called up.
 */
export const TEXT_LSZC_UNKNOWN = '???';
/**
 * The damage ranking comes first, the rewards by rank second.
 */
export const TEXT_LSZC_RANK_TAB_LABS = ['伤害排名', '排名奖励'] as const;

export const TEXT_LSZC_RES_BTN_LAB_1 = '战报';
export const TEXT_LSZC_RES_BTN_LAB_2 = '投保';
export const TEXT_LSZC_RES_BTN_LAB_3 = '加速恢复';
export const TEXT_LSZC_RES_LAB_1 = '今日累计资源:';
export const TEXT_LSZC_RES_LAB_3 = '虚弱恢复时间:';
export const TEXT_LSZC_RES_LAB_4 = '被抢夺次数已满';
export const TEXT_LSZC_RES_LAB_5 = '%d级虚弱';
export const TEXT_LSZC_RES_LAB_6 = '剩余刷新时间:';
export const TEXT_LSZC_RES_TIP = '功能尚未开启,敬请期待';
/**
 * The line break is part of the text, so its label needs room for two lines.
 */
export const TEXT_LSZC_RES_TIP2 = '请等待下轮分组\n距离下次分组还有%d';
export const TEXT_LSZC_RES_TIP3 = '本次未报名';
export const TEXT_LSZC_RES_TIP4 = '今天活动已结束';
export const TEXT_LSZC_RES_TIP_1 = '投保成功';
export const TEXT_LSZC_RES_TIP_2 = '使用成功';
/**
 * Concerns the opponent, who cannot be looted any more; the next one concerns the player's own
 * attempts.
 */
export const TEXT_LSZC_RES_ERROR_1 = '被掠夺已达最大次数';
export const TEXT_LSZC_RES_ERROR_2 = '掠夺次数已达最大次数';
export const TEXT_LSZC_RES_ERROR_3 = '掠夺冷却中';
/**
 * The answer to a fight against somebody from an earlier grouping.
 */
export const TEXT_LSZC_RES_ERROR_4 = '分组数据已刷新';

export const TEXT_LSZC_PLAYER_DETAIL_LAB_1 = '名字:';
export const TEXT_LSZC_PLAYER_DETAIL_LAB_2 = '等级:';
export const TEXT_LSZC_PLAYER_DETAIL_LAB_3 = '虚弱等级:';
export const TEXT_LSZC_PLAYER_DETAIL_LAB_4 = '挑战成功可获得资源:';
export const TEXT_LSZC_PLAYER_DETAIL_LAB_5 = '拥有资源:';

export const TEXT_LSZC_INSURANCE = '每次投保可防止一次被抢夺';
export const TEXT_LSZC_TBHF_LAB_6 = '恢复';
export const TEXT_LSZC_TBHF_LAB_7 = '当前虚弱等级:';
export const TEXT_LSZC_TBHF_LAB_8 = '恢复时间:';
export const TEXT_LSZC_TBHF_LAB_9 = '当前已有';
export const TEXT_LSZC_TBHF_ERROR_1 = '当前不需要恢复';
export const TEXT_LSZC_TBHF_ERROR_2 = '道具不足';
export const TEXT_LSZC_TBHF_ERROR_3 = '购买次数超过上限';
