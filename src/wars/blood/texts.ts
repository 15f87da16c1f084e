/*
 * Collects the words of the blood war's screens, grouped by screen: map, city, teaser, rewards,
 * ranking and log. Most are shown as they stand, some are put together with a value, and those
 * with %s or %d are patterns whose gap must be filled before they are shown.
 */
import { ATTACKS_AT_ONCE } from './rules';

export const TEXT_XMZ_MAP_LAB_1 = '可攻打次数';
export const TEXT_XMZ_MAP_LAB_2 = '本轮还有%s结束';
export const TEXT_XMZ_MAP_ERROR_1 = '当前不能进入';
export const TEXT_XMZ_MAP_OWN = '我方';
export const TEXT_XMZ_MAP_REBEL = '叛';
export const TEXT_XMZ_MAP_REWARD = '奖励';
export const TEXT_XMZ_MAP_RANK = '排行';

export const TEXT_XMZ_CITYDETAIL_BTN_LAB_1 = '盟战日志';
export const TEXT_XMZ_CITYDETAIL_BTN_LAB_2 = '攻城';
/**
 * Takes its number from the rules, so label and attack count cannot drift apart: with 3 it reads
 * 一键3次.
 */
export const TEXT_XMZ_CITYDETAIL_BTN_LAB_3 = `一键${ATTACKS_AT_ONCE}次`;
export const TEXT_XMZ_CITYDETAIL_LAB_1 = '挑战奖励:';
export const TEXT_XMZ_CITYDETAIL_LAB_2 = '攻城积分:';
export const TEXT_XMZ_CITYDETAIL_LAB_3 = '破城奖励:';
export const TEXT_XMZ_CITYDETAIL_LAB_4 = '守城部队';
export const TEXT_XMZ_CITYDETAIL_LAB_5 = '攻城伤害最多的联盟可获得破城奖励';
export const TEXT_XMZ_CITYDETAIL_LAB_6 = '占领联盟';
export const TEXT_XMZ_CITYDETAIL_LAB_7 = '等级：';
export const TEXT_XMZ_CITYDETAIL_LAB_8 = '联盟：';
export const TEXT_XMZ_CITYDETAIL_LAB_9 = '攻城情况';
export const TEXT_XMZ_CITYDETAIL_LAB_10 = '排名';
export const TEXT_XMZ_CITYDETAIL_LAB_11 = '联盟';
export const TEXT_XMZ_CITYDETAIL_LAB_12 = '攻城伤害';
export const TEXT_XMZ_CITYDETAIL_LAB_13 = '占比';
export const TEXT_XMZ_CITYDETAIL_LAB_14 = '已攻占';
export const TEXT_XMZ_CITYDETAIL_LAB_111 = '/次';
export const TEXT_XMZ_CITYDETAIL_ERROR_1 = '该城池已被攻占';
export const TEXT_XMZ_CITYDETAIL_ERROR_2 = '请求超时';
export const TEXT_XMZ_CITYDETAIL_ERROR_3 = '活动尚未开启';
export const TEXT_XMZ_CITYDETAIL_ERROR_4 = '攻城次数不足';
/**
 * The gap takes the level required, for example 100, not the level the player has.
 */
export const TEXT_XMZ_CITYDETAIL_ERROR_5 = '等级达到%d级才能开启一键攻城';
export const TEXT_XMZ_CITYDETAIL_ERROR_6 = '城市数据已有变化';

export const TEXT_XMZ_JS_LAB_1 = '距离开始:';
export const TEXT_XMZ_JS_LAB_2 = '距离结束:';

/**
 * The order is that of the pages in `XMZRewardListView`, which finds the page by the index of the
 * selected tab.
 */
export const TEXT_XMZ_REWARDLIST_TABS = ['城池奖励', '联盟排名', '个人排名'] as const;
export const TEXT_XMZ_REWARDLIST_LAB_11 = '城池名称';
export const TEXT_XMZ_REWARDLIST_LAB_12 = '破城奖励';
export const TEXT_XMZ_REWARDLIST_LAB_13 = '联盟';
/**
 * Goes before the level and the next text after it: 67 gives 主公等级达到67可领取.
 */
export const TEXT_XMZ_REWARDLIST_LAB_14 = '主公等级达到';
export const TEXT_XMZ_REWARDLIST_LAB_15 = '可领取';
export const TEXT_XMZ_REWARDLIST_LAB_16 = '攻城数量：';
export const TEXT_XMZ_REWARDLIST_LAB_21 = '排名';
export const TEXT_XMZ_REWARDLIST_LAB_22 = '排名奖励';
export const TEXT_XMZ_REWARDLIST_LAB_23 = '联盟名称';
export const TEXT_XMZ_REWARDLIST_LAB_24 = '联盟排名:';
export const TEXT_XMZ_REWARDLIST_LAB_25 = '攻城积分:';
export const TEXT_XMZ_REWARDLIST_LAB_26 = '攻城数量:';
export const TEXT_XMZ_REWARDLIST_LAB_33 = '玩家名称';
export const TEXT_XMZ_REWARDLIST_LAB_34 = '我的排名:';
export const TEXT_XMZ_REWARDLIST_LAB_35 = '总伤害:';
export const TEXT_XMZ_REWARDLIST_BTN_LAB = '领取';
export const TEXT_XMZ_RANK_DAMAGE = '总伤害：';

export const TEXT_XMZ_LOG_LAB_1 = '今日本联盟累计攻打该城%d次';
export const TEXT_XMZ_LOG_LAB_2 = '今日累计攻打该城%d次';
