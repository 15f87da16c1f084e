/** By phase. */
export const TEXT_GANG_BATTLE_INFO_STATES: Partial<Record<number, string>> = {
  1: '还有 %s 开始报名',
  2: '还有 %s 宣战报名结束',
  3: '还有 %s 开始战斗',
  66: '还有 %s 报名结束',
  99: '还有 %s 开始宣战',
};
export const TEXT_GANG_BATTLE_INFO_STATE_1 = '盟主和副盟主尚未宣战';
export const TEXT_GANG_BATTLE_INFO_STATE_2 = '当前宣战 %s';
export const TEXT_GANG_BATTLE_INFO_STATE_3 = '宣战权被抢';
export const TEXT_GANG_BATTLE_INFO_LAB_1 = '分区';
export const TEXT_GANG_BATTLE_INFO_LAB_2 = '排行';
export const TEXT_GANG_BATTLE_INFO_LAB_3 = '奖励';
export const TEXT_GANG_BATTLE_INFO_LAB_4 = '联盟霸主';
/**
 * The first is for a player who has signed up, the second for one who has not, as in the pair
 * below. With 12 for %d the first reads "本联盟已有12人报名(已报名)".
 */
export const TEXT_GANG_BATTLE_INFO_LAB_5 = ['本联盟已有%d人报名(已报名)', '本联盟已有%d人报名(未报名)'] as const;
export const TEXT_GANG_BATTLE_INFO_LAB_6 = ['已报名', '未报名'] as const;
export const TEXT_GANG_BATTLE_INFO_LAB_7 = '宣战：';
export const TEXT_GANG_BATTLE_INFO_LAB_8 = '防守：';
export const TEXT_GANG_BATTLE_INFO_LAB_9 = '宣战失败';
export const TEXT_GANG_BATTLE_INFO_BTN_LAB_1 = '报名';
export const TEXT_GANG_BATTLE_INFO_BTN_LAB_2 = '宣战';
export const TEXT_GANG_BATTLE_INFO_BTN_LAB_3 = '观看录像';
export const TEXT_GANG_BATTLE_INFO_BTN_LAB_4 = '查看城池';
export const TEXT_GANG_BATTLE_JOIN_SUC = '报名成功';
export const TEXT_GANG_BATTLE_JOIN_ERROR_1 = '还未到报名时间';
export const TEXT_GANG_BATTLE_JOIN_ERROR_2 = '已报名过,无需重复报名';

/**
 * Taken, lost in defence, lost in attack, held. The attacker's results stand at 0 and 2 and the
 * defender's at 1 and 3, so another order here would give one side the other's words.
 */
export const TEXT_GANG_BATTLE_MAP_LABS = [
  '本轮结果:成功攻下',
  '本轮结果:惜败!未能守住',
  '本轮结果:惜败!未能攻下',
  '本轮结果:成功守住',
] as const;

export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_0 = '成功抢得宣战权';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_1 = '守城部队';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_2 = '仅宣战资金最高的联盟可获得攻城权';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_3 = '宣战联盟';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_4 = '当前最高:';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_5 = '宣战资金:';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_6 = '本联盟资金:';
/**
 * First capture, victory, daily holding. TEXT_GANG_BATTLE_REWARD_TABS has these three the other
 * way round, so an index into one does not fit the other.
 */
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_7 = ['首次破城奖励:', '战斗胜利奖励:', '每日占领奖励:'];
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_8 = '非首次破城';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_9 = '参战人数:';
export const TEXT_GANG_BATTLE_CITYDETAIL_LAB_10 = '暂无';
export const TEXT_GANG_BATTLE_DECLARE = '发起宣战';
export const TEXT_GANG_BATTLE_DECLARE_ERROR_1 = '未到宣战时间';
export const TEXT_GANG_BATTLE_DECLARE_ERROR_2 = '无需对自己的城市宣战';
/**
 * Whoever holds a city of level 2, for example, may declare war only on one of level 3.
 */
export const TEXT_GANG_BATTLE_DECLARE_ERROR_3 = '只能对自己占领城市高一级的城市宣战';
export const TEXT_GANG_BATTLE_DECLARE_ERROR_4 = '联盟资金不足';
export const TEXT_GANG_BATTLE_DECLARE_ERROR_5 = '只能宣战一个城市';
export const TEXT_GANG_BATTLE_DECLARE_ERROR_6 = '宣战价格已改变，请重新宣战';
export const TEXT_GANG_BATTLE_DECLARE_ERROR_7 = '至少1人报名，才可宣战';
/**
 * The amount is counted in 万, ten thousands: a choice of 5 means funds of 50,000.
 */
export const TEXT_GANG_BATTLE_ADD_TIP = '请选择要购买的联盟资金数量(单位/万)';
export const TEXT_GANG_BATTLE_ADD_FULL = '购买后将超出金库上限';

/**
 * Attack comes before defence, as in TEXT_GANG_BATTLE_RESULT_LAB_2.
 */
export const TEXT_GANG_BATTLE_LOG_TAB_LABS = ['攻城记录', '守城记录'];
export const TEXT_GANG_BATTLE_LOG_LAB_1 = '进攻方';
export const TEXT_GANG_BATTLE_LOG_LAB_2 = '防守方';
export const TEXT_GANG_BATTLE_LOG_LAB_3 = '第%d场';
export const TEXT_GANG_BATTLE_LOG_LAB_4 = '战斗回放';
export const TEXT_GANG_BATTLE_LOG_LAB_5 = '胜';
export const TEXT_GANG_BATTLE_LOG_NODATA = '没有发生战斗';
export const TEXT_GANG_BATTLE_RESULT_LAB_2 = ['攻城方', '守城方'] as const;

/**
 * Alliances first, players second. The two pairs of labels below keep this order: 0 gives the own
 * alliance and its level, 1 the player's own rank and damage.
 */
export const TEXT_GANG_BATTLE_RANK_TAB_LABS = ['最强联盟', '最强玩家'] as const;
/**
 * The two %s are told apart by their order alone: the holder comes first, the level in brackets
 * second.
 */
export const TEXT_GANG_BATTLE_GANG_LAB = '占领：%s(%s级)';
export const TEXT_GANG_BATTLE_GANG_LAB_1 = ['我的联盟', '我的排名'] as const;
export const TEXT_GANG_BATTLE_GANG_LAB_2 = ['联盟等级', '我的输出'] as const;
export const TEXT_GANG_BATTLE_REWARD_TABS = ['占领奖励', '破城奖励', '首次破城'];
export const TEXT_GANG_BATTLE_REWARD_LAB_1 = '城池';
export const TEXT_GANG_BATTLE_REWARD_LAB_2 = '占领联盟';
export const TEXT_GANG_BATTLE_REWARD_LAB_3 = '所有奖励均有邮件统一发放!';
