/*
 * Holds Chinese texts that the game shows, as constants made once when the module loads. Plain
 * literals stand beside texts that pass through the markup helpers, so their colours are fixed
 * before any value is filled in. `%s` and `%d` mark the places for values and must survive a
 * change of wording. Some entries are lists, where the order of the texts counts too. The same
 * wording can stand under several names, such as 尚未开放 under five: changing one leaves the others
 * as they are.
 */
import { BR, promptSpan, span, valueSpan } from './markup';

/** The table has one language; the account login tells the server which. */
const LANGUAGE_CN = 'cn';
export const curLanguage = LANGUAGE_CN;

/**
 * Chinese groups large numbers by four digits: this unit is 10,000 and the next one 100,000,000.
 * So 250,000 is written 25万, and 10000万 is 1亿.
 */
export const TEXT_WAN = '万';
export const TEXT_YI = '亿';
export const TEXT_DAY = '天';

export const TEXT_DATA_ERROR = '数据错误';
export const TEXT_PAY_UNSUPPORTED = '暂不支持支付';
export const TEXT_ERROR_NOCONNECT = '主公您断网了，请重新链接';
/**
 * From here to number 12, each text gives a reason for losing the connection or being refused: a
 * login elsewhere, a ban, maintenance, idling, too long online, odd data, odd actions, a speed-up
 * tool.
 */
export const TEXT_ERROR_KICKOUT_3 = '您的账号已在其他地方登录';
export const TEXT_ERROR_KICKOUT_4 = '您已被禁止登录';
export const TEXT_ERROR_KICKOUT_5 = '服务器维护中';
export const TEXT_ERROR_KICKOUT_6 = '长时间未操作下线';
export const TEXT_ERROR_KICKOUT_7 = '在线时间过长，请休息一下';
export const TEXT_ERROR_KICKOUT_8 = '数据存在异常，您已被强行下线';
/**
 * Number 8 only throws the player out; this one says that the account is banned after repeated
 * cases. Numbers 10 and 11 form the same pair for abnormal actions.
 */
export const TEXT_ERROR_KICKOUT_9 = '您多次存在数据异常已被封号，如有异议请联系客服';
export const TEXT_ERROR_KICKOUT_10 = '系统检测到异常操作，您已被强行下线！';
export const TEXT_ERROR_KICKOUT_11 = '您多次存在异常操作已被封号，如有异议请联系客服';
export const TEXT_ERROR_KICKOUT_12 = '系统检测到您使用加速软件，您已被强行下线！';

// Replies and pushes that are shown whichever screen is open.
export const TEXT_BAG_FULL_1 = '武将背包已满，请到邮件查收';
export const TEXT_BAG_FULL_2 = '装备背包已满，请到邮件查收';
export const TEXT_BAG_FULL_3 = '玉石背包已满，请到邮件查收';
export const TEXT_TASK_ERROR1 = '该任务尚未完成';
export const TEXT_TASK_ERROR2 = '已领取过奖励';
export const TEXT_GANG_SELECT_SUC = '申请成功';
/**
 * The space at the end keeps apart whatever name is put after it.
 */
export const TEXT_GANG_SELECT_SUC2 = '成功加入 ';
export const TEXT_GANG_SELECT_ERROR_2 = '没有达到加入联盟的限制等级';
export const TEXT_GANG_SELECT_ERROR_3 = '联盟人数已满';
export const TEXT_GANG_SELECT_ERROR_4 = '已申请过该联盟';
export const TEXT_GANG_SELECT_ERROR_5 = '已有联盟不能申请';
/**
 * Not a plain refusal: it also tells the player that the reward for the finished event comes by
 * mail.
 */
export const TEXT_GANG_PATROL_BUY_ERROR_1 = '该事件已完成，奖励通过邮件发放';
/**
 * The helper wraps the placeholder itself, so a value filled in later takes on the red, bold
 * style. With the three pieces below it reads: a name, a line break, then "cast the skill ...,
 * asks you to cast along".
 */
export const TEXT_BWLY_SKILL_1 = span('%s', { color: '#ff0000', size: 24, bold: true }) + BR;
export const TEXT_BWLY_SKILL_2 = promptSpan('释放了');
export const TEXT_BWLY_SKILL_3 = valueSpan('%s');
/**
 * The space at the start parts it from the skill's name in the piece before.
 */
export const TEXT_BWLY_SKILL_4 = promptSpan(' 技能,请求一同释放。');
export const TEXT_BWLY_BATTLE_LAB_12 = '医疗';

export const TEXT_GANG_CONTRIBUTE_GET_ERROR_1 = '已领取过该宝箱';
export const TEXT_GANG_CONTRIBUTE_GET_ERROR_2 = '尚未达到领取条件';
export const TEXT_ACTION_DWSY_CMD4 = '尚未开放';

// From here on: what the screens of several features show.

const wearerSpan = (text: string, color = '#6c4543') => span(text, { color, size: 20, bold: true });

// Generals
export const TEXT_CAMP_DOWN_MSG3 = '已经是最低等级';
export const TEXT_ROLE_ALL = '总览';
export const TEXT_ROLE_ATK = '攻击';
export const TEXT_ROLE_AWAKEN = '觉醒';
export const TEXT_ROLE_BAOJI = '暴击';
export const TEXT_ROLE_CAMP = '兵种';
export const TEXT_ROLE_CHAKAN = '查看';
export const TEXT_ROLE_CSNQ = '初始怒气';
export const TEXT_ROLE_DEF = '物防';
export const TEXT_ROLE_DJTS = '等级提升成功';
export const TEXT_ROLE_EVOLUTION = '进阶';
export const TEXT_ROLE_HP = '生命';
export const TEXT_ROLE_JIANSHANG = '减伤';
export const TEXT_ROLE_JIBAN = '羁绊';
export const TEXT_ROLE_JJCG = '进阶成功';
export const TEXT_ROLE_KANGBAOJI = '抗暴';
export const TEXT_ROLE_LEVELUP = '升级';
export const TEXT_ROLE_LV = '等级';
export const TEXT_ROLE_LVDOWN_INFO3 = '不能退化';
/**
 * Same words as `TEXT_ROLE_LVUP_INFO4`, but for going down a level; the two can be reworded apart.
 */
export const TEXT_ROLE_LVDOWN_INFO4 = '不满足消耗';
export const TEXT_ROLE_LVDOWN_INFO5 = '等级到底';
export const TEXT_ROLE_LVUP_INFO3 = '不能转生';
export const TEXT_ROLE_LVUP_INFO4 = '不满足消耗';
export const TEXT_ROLE_LVUP_INFO5 = '等级达到最大';
/**
 * This limit is the player's own level, unlike the text above, which reports that the maximum is
 * reached.
 */
export const TEXT_ROLE_LVUP_INFO5_3 = '装备等级不能超过主公等级';
export const TEXT_ROLE_MINGZHONG = '命中';
export const TEXT_ROLE_PUT = '放入';
export const TEXT_ROLE_RES = '法防';
export const TEXT_ROLE_SHANBI = '闪避';
export const TEXT_ROLE_SHANGZHEN = '上阵';
export const TEXT_ROLE_SHUXING = '当前属性';
export const TEXT_ROLE_SKILL = '技能';
export const TEXT_ROLE_SWJS = '尚未解锁';
export const TEXT_ROLE_TUIHUA = '退化';
export const TEXT_ROLE_TUIHUATIP = '当前已是最低形态';
export const TEXT_ROLE_ZENGSHANG = '增伤';
export const TEXT_ROLE_ZHUZHAN = '助战';
export const TEXT_SUMMON_lab_1 = '阵容推荐';

// Bag, equipment, runes and jade
export const TEXT_BAG_EQUIP = '装备';
/**
 * The first of three pieces that read "worn by ...". Only the middle one, the wearer, passes a
 * colour of its own; the outer two take the helper's default.
 */
export const TEXT_BAG_EQUIP_TIP1 = wearerSpan('已被');
export const TEXT_BAG_EQUIP_TIP2 = wearerSpan('%s', '#c01614');
export const TEXT_BAG_EQUIP_TIP3 = wearerSpan('装备');
export const TEXT_BAG_JINGLIAN = '精炼';
export const TEXT_BAG_NONE = '您的背包空空如也,快去搜集吧！';
export const TEXT_BAG_PEIYANG = '培养';
export const TEXT_BAG_QIANGHUA = '强化';
export const TEXT_EQUIP_AWAKEN_UP_MSG1 = '装备突破成功';
export const TEXT_EQUIP_AWAKEN_UP_MSG3 = '材料不足';
export const TEXT_EQUIP_AWAKEN_UP_MSG5 = '不能突破';
export const TEXT_EQUIP_AWAKEN_UP_MSG6 = '突破已到上限';
export const TEXT_EQUIP_CLICK = '点击更换物品';
export const TEXT_EQUIP_LVUP_INFO3 = '不能继续精炼';
export const TEXT_GEM_MSG4 = '尚未开放';
export const TEXT_RUNE_INFO1 = '基础信息';
export const TEXT_RUNE_INFO2 = '穿戴';
export const TEXT_RUNE_MSG5 = '等级达到上限';
/**
 * Runes have two limits: `TEXT_RUNE_MSG5` reports the level cap, this one the player's level.
 */
export const TEXT_RUNE_MSG7 = '等级不能超过主公等级';

// Players and friends
export const TEXT_CHAT_ERROR_1 = '请先加入一个联盟';
export const TEXT_CHAT_SERVER = '区';
export const TEXT_FRIEND_ADDFRIEND = '添加好友';
export const TEXT_FRIEND_ADDINFO4 = '不能添加自己';
export const TEXT_FRIEND_ALLADD = '一键添加';
export const TEXT_FRIEND_APPLY3 = '未找到';
export const TEXT_FRIEND_APPLY4 = '当天只能申请一次';
export const TEXT_FRIEND_APPLY5 = '申请失败';
export const TEXT_FRIEND_APPLY_SUC = '申请成功';
export const TEXT_FRIEND_BLACK3 = '没有找到目标';
export const TEXT_FRIEND_BLACK5 = '目标已经在黑名单';
export const TEXT_FRIEND_BLACK_SUC = '已屏蔽该用户发言';
export const TEXT_FRIEND_GET9 = '不能重复领取';
export const TEXT_FRIEND_GIVE4 = '目标不能是自己';
/**
 * Minutes, hours and days each take a number; the fourth text, for more than a week, takes none.
 */
export const TEXT_FRIEND_OFFLINE1 = '离线%d分钟';
export const TEXT_FRIEND_OFFLINE2 = '离线%d小时';
export const TEXT_FRIEND_OFFLINE3 = '离线%d天';
export const TEXT_FRIEND_OFFLINE4 = '离线超过一周';
export const TEXT_FRIEND_ONLINE = '游戏中...';
export const TEXT_FRIEND_OTHERDETAIL = '查看阵型';
/**
 * Brings its own brackets and number, while `TEXT_CHAT_SERVER` is only the bare suffix.
 */
export const TEXT_FRIEND_SID = '(%d区)';
export const TEXT_GAMETIP_INFO5 = '级';
export const TEXT_LEVEL = '级';
export const TEXT_SETTING_4 = '名字:';
export const TEXT_SETTING_6 = '等级:';
export const TEXT_SETTING_7 = '官职:';
export const TEXT_SETTING_8 = '战力:';
export const TEXT_SETTING_9 = 'ID:';
export const TEXT_SHARE_MSG = '报告主公！敌军已至城下，是否出击？';

// Alliances and their wars
export const TEXT_GANG_BATTLE_DECLARE_ERROR_8 = '未获得报名资格';
export const TEXT_GANG_BATTLE_RESULT_LAB_1 = '获胜方';
/**
 * Breaks off before the remaining time, "until the cross-server war opens there are still", so it
 * makes no sense alone.
 */
export const TEXT_GANG_BATTLE_SERVER_OPEN_ERROR = '距跨服战开启还有';
export const TEXT_GANG_BOSS_FIGHT_ERROR_1 = '今日挑战次数已满';
export const TEXT_GANG_BOSS_REWARD_ERROR_1 = '奖励已领取';
export const TEXT_GANG_MG_INFO19 = '战力:';
export const TEXT_GANG_MG_INFO2 = '盟主:';
export const TEXT_GANG_MG_INFO4 = '等级:';
export const TEXT_GANG_NO_RIGHT = '权限不足，无法操作';
export const TEXT_GANG_SKILL_INFO5 = '级';
export const TEXT_LSZC_RES_LAB_2 = '虚弱等级:';
/**
 * The top three are written into the words, so another limit needs another text.
 * `TEXT_NEW_GANGBATTLE_TIP1` takes its level as a value instead.
 */
export const TEXT_NEW_GANGBATTLE_ERROR_1 = '联盟战力排行需达到前三';
export const TEXT_NEW_GANGBATTLE_ERROR_2 = '未获得参赛资格';
export const TEXT_NEW_GANGBATTLE_TIP1 = '等级需要达到%d级才能参加';
export const TEXT_WORLD_REWARD_LAB_2 = '奖励预览';

// Trials, ladders and bosses
export const TEXT_ARENA_BTN1 = '挑战';
export const TEXT_ARENA_CURRANK = '当前排名:';
export const TEXT_ARENA_ERROR1 = '购买战斗次数已达上限';
/**
 * Here nothing needs buying because the attempts are already full; `TEXT_ARENA_ERROR1` means that
 * no more can be bought.
 */
export const TEXT_ARENA_ERROR11 = '挑战次数已达上限无需购买';
export const TEXT_ARENA_ERROR5 = '等级不足';
export const TEXT_ARENA_LOG_LAB_6 = '暂无竞技日志';
export const TEXT_ARENA_SUC = '购买成功';
export const TEXT_BWDH_LAB_1 = '我的积分';
export const TEXT_BWDH_LAB_2 = '排名';
export const TEXT_BWLY_BATTLE_LAB_2 = '总伤害:';
export const TEXT_KRUV_FIGHT_ERROR_9 = '今日挑战次数已用完';
/**
 * Index 0 is claimable, 1 is claimed.
 */
export const TEXT_KRUV_LIST_LAB_6 = ['可领取', '已领取'] as const;
export const TEXT_LFQD_ERROR_5 = '次数不足';
export const TEXT_PDPL_ERROR_1 = '购买超过上限';
/**
 * Says that the purchase itself would pass the limit, so a smaller one may still fit.
 */
export const TEXT_PDPL_ERROR_4 = '购买后超过上限，无法购买';
export const TEXT_QXZL_BTN_LAB = ['挑战', '已挑战'] as const;
export const TEXT_QXZL_ERROR_5 = '胜利次数不足无法领取';
export const TEXT_QXZL_ERROR_6 = '已领取过该奖励';
export const TEXT_TFLB_FIGHT_ERROR_1 = '攻击冷却中';
export const TEXT_TFLB_FIGHT_ERROR_2 = 'BOSS已被消灭';
export const TEXT_TFLB_LAB_5 = '伤害:';
export const TEXT_YWDJ_LAB_1 = '积分:';

// Shops, claims and events
export const TEXT_ACTION_DWSY_CMD3 = '已经领取过';
export const TEXT_ACTION_GROW_GET_INFO = '不能领取';
export const TEXT_ACTION_GROW_GM = '购买';
export const TEXT_ACTION_VIP_YGM = '已购买';
export const TEXT_CHONGZHI_SWKF = '尚未开放';
export const TEXT_CHONGZHI_YJGM = '不能重复购买';
export const TEXT_DJLB_INFO8 = '等级不足';
export const TEXT_FUNCTION_OPENLEVEL = '%d级开启';
export const TEXT_FUNCTION_RECEIVE = '领取';
export const TEXT_FUNCTION_RECEIVE2 = '可领取';
export const TEXT_FUNCTION_RECEIVE3 = '已领取';
export const TEXT_FUNCTION_RECEIVETIP = '不能重复领取';
export const TEXT_KFZB_INFO2 = '我的排名:';
/**
 * Fills a place that nobody holds yet; `TEXT_KFZB_INFO9` is for somebody who is not ranked.
 */
export const TEXT_KFZB_INFO3 = '虚位以待';
export const TEXT_KFZB_INFO4 = '尚未完成';
export const TEXT_KFZB_INFO9 = '未上榜';
export const TEXT_QQL_INFO2 = '日志';
/**
 * By index: 0 unfinished, 1 claim, 2 not open, 3 claimed. `CLAIM_STATES` has claimed at 2, so its
 * numbers do not fit this list.
 */
export const TEXT_QTKH_INFO2 = ['未完成', '领取', '未开启', '已领取'] as const;
export const TEXT_SHOP_BUY = '购买';
export const TEXT_SHOP_YONGYOU = '拥有:';
export const TEXT_TASK_REWARD = '奖励:';
export const TEXT_VERIFY_TEXT2 = '领取';
export const TEXT_XYCJ_MSG4 = '尚未开放';
export const TEXT_ZHXY_ERROR_1 = '活动尚未开放';
export const TEXT_ZHXY_SHOP_GET_ERROR_1 = '活动尚未开启';
export const TEXT_ZHXY_SHOP_GET_ERROR_3 = '该奖励已领取';
/**
 * Takes the time as finished text, not as a number of seconds.
 */
export const TEXT_ZZLB_INFO6 = '倒计时:%s';
export const TEXT_ZZLB_MSG3 = '已经领取';
export const TEXT_ZZLB_MSG4 = '尚未开放';
export const TEXT_ZZLB_MSG5 = '不能领取';

export const TEXT_GEM_INFO2 = '全属性+%d%';
