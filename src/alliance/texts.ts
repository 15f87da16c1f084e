/*
 * Holds the words that the alliance's screens show, so that the code refers to them by name. Some
 * are whole sentences, some are labels to which the caller adds a value, and some are templates
 * whose %d and %s are filled by format in the order of its arguments. The lists are read by index,
 * so the order of their entries is part of their meaning. Numbers written into a sentence are
 * plain words: changing one here changes no rule.
 */
import { promptSpan } from '@/core/markup';

export const TEXT_GANG_SELECT_LAB_5 = '人数:';
export const TEXT_GANG_MAIN_BTN_MANAGE = '管理';
export const TEXT_GANG_MAIN_BTN_SHOP = '商店';
export const TEXT_XMZ_STATE_LAB_1 = '火爆进行中';
export const TEXT_XMZ_STATE_LAB_3 = '未开启';
export const TEXT_XMZ_STATE_LAB_2 = '休息中';
export const TEXT_GANG_MAIN_BEST_TIP = '攻城战三级城被占领后开启';
/**
 * Breaks off after 还有, so the remaining time has to follow it.
 */
export const TEXT_GANG_BATTLE_OPEN_ERROR = '距攻城战开启还有';
export const TEXT_XMZ_OPEN_ERROR_TIP2 = '还有%d开启联盟血战';
export const TEXT_XMZ_OPEN_ERROR_TIP3 = '联盟血战尚未开启';
/**
 * The rest runs past midnight, from 22:00 to 8:00 the next day. These hours are fixed in the text
 * and must be changed by hand if the war's times change.
 */
export const TEXT_XMZ_OPEN_ERROR_TIP = '每日22：00至次日 8：00 为休息时间';
export const TEXT_GANG_SKILL_INFO16 = '当前权限不足';
export const TEXT_GANG_SELECT_LAB_1 = '搜索';
export const TEXT_GANG_SELECT_LAB_2 = '创建联盟';
export const TEXT_GANG_SELECT_LAB_3 = '快速加入';
export const TEXT_GANG_SELECT_TIT_PROMPT = '点击输入关键字';
/**
 * The \n splits the hint into two lines.
 */
export const TEXT_GANG_SELECT_LAB_TIP = '当前还没有可加入的联盟\n主公何不自行创个联盟';
export const TEXT_GANG_SELECT_LAB_TIP2 = '没有符合关键字的联盟';
export const TEXT_GANG_SELECT_LAB_TIP3 = '请输入要搜索的关键字';
export const TEXT_GANG_SELECT_LAB_9 = '盟主:';
export const TEXT_GANG_SELECT_LAB_4 = '等级:';
export const TEXT_GANG_SELECT_LAB_6 = '申请等级:';
export const TEXT_GANG_CREATE_PROMPT_1 = '点击输入联盟名称';
export const TEXT_GANG_CREATE_PROMPT_2 = '旗号只能输入一个字符';
export const TEXT_GANG_CREATE_LAB_1 = '联盟旗帜';
export const TEXT_GANG_CREATE_LAB_2 = '联盟名称：';
export const TEXT_GANG_CREATE_LAB_3 = '联盟旗号：';
export const TEXT_GANG_CREATE_LAB_4 = 'VIP6以上才可创建';
export const TEXT_GANG_CREATE_BTN_LAB = '创建';
/**
 * Has the same wording as TEXT_GANG_MG_INFO15, but as a constant of its own, so a change to one
 * leaves the other alone.
 */
export const TEXT_GANG_CREATE_BTN_LAB2 = '修改';
export const TEXT_GANG_CHANGE_SUC = '修改成功';
export const TEXT_GANG_CREATE_ERROR_3 = '联盟名称或旗号不符合要求';
export const TEXT_GANG_CREATE_ERROR_4 = '已存在相同联盟名称';
export const TEXT_GANG_CREATE_ERROR_5 = '已存在相同旗号';
export const TEXT_GANG_CREATE_ERROR_1 = '请输入联盟名称';
export const TEXT_GANG_CREATE_ERROR_2 = '请输入联盟旗号';
export const TEXT_GANG_MG_INFO1 = '联盟:';
export const TEXT_GANG_MG_INFO3 = '经验:';
export const TEXT_GANG_MG_INFO5 = '成员:';
export const TEXT_GANG_MG_INFO6 = '成员';
export const TEXT_GANG_MG_INFO7 = '贡献';
export const TEXT_GANG_MG_INFO8 = '状态';
export const TEXT_GANG_MG_INFO11 = '查看申请';
export const TEXT_GANG_MG_INFO12 = '联盟排行';
export const TEXT_GANG_MG_INFO13 = '联盟日志';
export const TEXT_GANG_MG_INFO14 = '退出联盟';
export const TEXT_GANG_MG_INFO15 = '修改';
export const TEXT_GANG_MG_INFO16 = '招募';
export const TEXT_GANG_MG_INFO17 = '修改公告';
/**
 * A template with the number inside, unlike TEXT_GANG_APPLYSET_INFO6, which is the bare unit to
 * put after a number.
 */
export const TEXT_GANG_MG_INFO18 = '%d级';
export const TEXT_GANG_MG_INFO20 = '(今日%d)';
export const TEXT_GANG_MG_INFO21 = '盟主比较懒，当前没有公告';
export const TEXT_GANG_MG_INFO22 = '保存公告';
/**
 * The limit of 30 is only named here; the check lies with the code that takes the input, and the
 * two have to agree.
 */
export const TEXT_GANG_MG_INFO23 = '公告不能超过30个字符';
export const TEXT_GANG_MG_INFO24 = '欢迎加入我们联盟哦！';
/**
 * Already wrapped in a styled span, so it belongs where markup is read; a plain label would show
 * the tags. The hour of waiting is part of the words.
 */
export const TEXT_GANG_MG_EXIT1 =
  "<span style='align:left;color:#522f09;fontSize:24;font-weight:bold;'>退出当前联盟后需要等待1小时才能加入新的联盟，是否退出？</span>";
/**
 * The %d takes the price in diamonds: with 50 it reads 需花费50元宝. The style around it must stay free
 * of further placeholders, or the price would land in the wrong spot.
 */
export const TEXT_GANG_MG_EXIT2 =
  "<span style='align:left;color:#522f09;fontSize:24;font-weight:bold;'>是否在本服频道发送招募军团成员信息？（需花费%d元宝）</span>";
/**
 * The alliance's name goes in first and the leader's second. Both are %s, so swapped arguments
 * would raise no error and only read wrongly.
 */
export const TEXT_GANG_ROLL_INFO1 = '%s联盟招收成员，盟主%s盛邀诸位加入联盟！';
export const TEXT_GANG_MG_MSG3 = '超出字数上限';
export const TEXT_GANG_MG_MSG4 = '没有操作权限';
export const TEXT_GANG_MG_MSG5 = '含有非法字符';
export const TEXT_GANG_ROLL_MSG1 = '招募发送成功';
export const TEXT_GANG_ROLL_MSG3 = '超出字数上限';
export const TEXT_GANG_ROLL_MSG5 = '没有操作权限';
export const TEXT_GANG_MG_EXIT_MSG1 = '成功退出联盟';
export const TEXT_GANG_MG_EXIT_MSG3 = '当前没有联盟';
/**
 * Word for word the same as TEXT_GANG_MG_EXIT_MSG4 further down; a change of wording has to be
 * made in both.
 */
export const TEXT_GANG_MG_EXIT_MSG5 = '已报名联盟血战或跨服战，不能退出联盟';
export const TEXT_GANG_MEMINFO_OFFICAL_MSG3 = '没有联盟';
export const TEXT_GANG_MEMINFO_OFFICAL_MSG4 = '权限不足';
export const TEXT_GANG_MEMINFO_DISMISS_MSG5 = '目标已经离开联盟';
/**
 * Names three wars, the siege among them, whereas the refusal to leave names only the blood war
 * and the war across servers.
 */
export const TEXT_GANG_MEMINFO_DISMISS_MSG6 = '目标已报名联盟血战或攻城战或跨服战，不能开除';
export const TEXT_GANG_MEMINFO_DISMISS_MSG1 = '成功踢出联盟';
export const TEXT_GANG_MEMINFO_OFFICAL_MSG5 = '变更职位与当前相同';
export const TEXT_GANG_MEMINFO_OFFICAL_MSG6 = '没有盟主权限';
export const TEXT_GANG_MEMINFO_OFFICAL_MSG7 = '副盟主个数已达上限';
export const TEXT_GANG_MEMINFO_INFO2 = '屏蔽发言';
export const TEXT_GANG_MEMINFO_INFO6 = '踢出盟会';
export const TEXT_GANG_MEMINFO_INFO3 = '升为盟主';
export const TEXT_GANG_MEMINFO_INFO4 = '降为成员';
export const TEXT_GANG_MEMINFO_INFO5 = '升副盟主';
export const TEXT_GANG_MEMINFO_OFFICAL_MSG1 = '职位变更成功';
export const TEXT_GANG_APPLY_LAB_1 = '招募设置';
export const TEXT_GANG_APPLY_LAB_2 = '清空列表';
export const TEXT_GANG_APPLY_NO_DATA = '一个申请都没有,快去招募成员吧。';
export const TEXT_GANG_APPLY_BTN_1 = '同意';
export const TEXT_GANG_APPLY_BTN_2 = '拒绝';
export const TEXT_GANG_APPLY_ERROR_1 = '该玩家已有联盟';
export const TEXT_GANG_APPLY_ERROR_2 = '权限不足，无法操作';
export const TEXT_GANG_APPLY_ERROR_3 = '联盟人数已满';
export const TEXT_GANG_APPLYSET_INFO1 = '对外誓言';
export const TEXT_GANG_APPLYSET_INFO2 = '加入方式:';
export const TEXT_GANG_APPLYSET_INFO3 = '等级限制:';
export const TEXT_GANG_APPLYSET_INFO4 = '自由加入';
export const TEXT_GANG_APPLYSET_INFO5 = '需要审核';
export const TEXT_GANG_APPLYSET_INFO6 = '级';
export const TEXT_GANG_APPLYSET_INFO7 = '不能超过15个字符';
export const TEXT_GANG_APPLYSET_INFO8 = '保存设置';
export const TEXT_GANG_APPLYSET_INFO9 = '对外誓言不能为空';
export const TEXT_GANG_CONTRIBUTE_BUY_ERROR_1 = 'VIP等级不足';
export const TEXT_GANG_CONTRIBUTE_BUY_ERROR_2 = '捐献次数不足';
export const TEXT_GANG_CONTRIBUTE_LAB_6 = '联盟等级:';
export const TEXT_GANG_CONTRIBUTE_LAB_5 = '金库上限:';
/**
 * A complete line for the top grade, with its label included, so it replaces
 * TEXT_GANG_CONTRIBUTE_LAB_6 and is not added to it.
 */
export const TEXT_GANG_CONTRIBUTE_LAB_7 = '联盟等级: 已达最大';
export const TEXT_GANG_CONTRIBUTE_LAB_1 = '联盟经验';
export const TEXT_GANG_CONTRIBUTE_LAB_2 = '捐献进度';
export const TEXT_GANG_CONTRIBUTE_LAB_3 = '联盟贡献';
export const TEXT_GANG_CONTRIBUTE_LAB_8 = '联盟资金';
export const TEXT_GANG_SHOP_MSG5 = '权限不足';
export const TEXT_GANG_SHOP_MSG6 = '超出上限';
export const TEXT_GANG_SHOP_MSG7 = '已经优惠购买过';
export const TEXT_GANG_SHOP_BUY3 = '优惠购买';
export const TEXT_GANG_SHOP_INFO1 = '联盟%d级解锁';
export const TEXT_GANG_LAB_3 = '我的联盟';
export const TEXT_GANG_LIST_LAB_1 = '盟主:';
export const TEXT_GANG_LIST_LAB_2 = '成员:';
/**
 * The points held come first, then the cost. With 30 held and a cost of 50 it gives 贡献30/50, which
 * TEXT_GANG_SKILL_INFO2 then wraps as （消耗 贡献30/50）.
 */
export const TEXT_GANG_SKILL_INFO3 = '贡献%d/%d';
export const TEXT_GANG_SKILL_INFO4 = '升级（解锁）条件：联盟等级达到%d级';
export const TEXT_GANG_SKILL_MGR_MSG1 = '技能上限提升';
export const TEXT_GANG_SKILL_MGR_MSG3 = '技能达到上限';
export const TEXT_GANG_SKILL_MGR_MSG4 = '没有权限';
export const TEXT_GANG_SKILL_MGR_MSG5 = '联盟资金不足';
export const TEXT_GANG_SKILL_MGR_MSG6 = '联盟等级不足';
export const TEXT_GANG_SKILL_UP_MSG1 = '技能升级成功';
export const TEXT_GANG_SKILL_UP_MSG3 = '技能达到上限';
/**
 * Answers a request that was refused as locked. TEXT_GANG_SKILL_INFO15 is the longer hint shown
 * when a locked slot is clicked, before anything is sent.
 */
export const TEXT_GANG_SKILL_UP_MSG4 = '技能尚未解锁';
export const TEXT_GANG_SKILL_UP_MSG5 = '联盟贡献不足';
/**
 * Concerns the cap set by the alliance, which its officers can still raise;
 * TEXT_GANG_SKILL_UP_MSG3 is the message for the separate limit outcome.
 */
export const TEXT_GANG_SKILL_UP_MSG6 = '技能等级不能超过解锁等级';
export const TEXT_GANG_SKILL_INFO11 = '升级';
export const TEXT_GANG_SKILL_INFO13 = '精研';
/**
 * Explains that raising a skill from level 0 on the develop tab is what unlocks it for study.
 */
export const TEXT_GANG_SKILL_INFO14 = '(0级为解锁)';
export const TEXT_GANG_SKILL_INFO1 = '总属性';
export const TEXT_GANG_SKILL_INFO15 = '技能尚未解锁，请联系盟主或副盟主前往技能精研进行解锁';
/**
 * Has no colon because it is used in two ways: the line with the funds adds one, while the cost
 * puts its number straight after the words.
 */
export const TEXT_GANG_SKILL_INFO12 = '联盟资金';
export const TEXT_GANG_SKILL_INFO6 = '技能达到上限';
export const TEXT_GANG_BEST_WORKSHIP_ERROR_1 = '功能未开启';
export const TEXT_GANG_BEST_WORKSHIP_ERROR_2 = '今天已膜拜过';
export const TEXT_GANG_BEST_LAB_1 = '未领取的宝箱在重置后就没有了哦';
export const TEXT_GANG_BEST_LAB_6 = '膜拜可领取宝箱,每次攻城战后重置';
export const TEXT_GANG_BEST_LAB_2 = '第一天';
export const TEXT_GANG_BEST_LAB_3 = '第二天';
export const TEXT_GANG_BEST_LAB_4 = '第三天';
export const TEXT_GANG_MG_EXIT_MSG4 = '已报名联盟血战或跨服战，不能退出联盟';
export const TEXT_GANG_MG_INFO9 = '盟会公告';
export const TEXT_GANG_SELECT_LAB_8 = ['申请', '已申请'] as const;
export const TEXT_GANG_RANK_TAB_NAME = ['联盟战力', '联盟等级'] as const;
/**
 * The order has to match GANG_SKILL_TYPE, with study at 0 and develop at 1; swapped entries would
 * put the wrong name on each tab.
 */
export const TEXT_GANG_SKILL_TAB = ['技能修炼', '技能精研'] as const;
/**
 * The names start at index 1 with 攻击 and end at 8 with 闪避, so removing the first entry would shift
 * them all.
 */
export const TEXT_GANG_SKILL_EFFECT = ['', '攻击', '物防', '法防', '生命', '暴击', '抗暴', '命中', '闪避'] as const;
/**
 * Index 0 is the button's text while worship is possible, and index 1 the one after it.
 */
export const TEXT_GANG_BEST_BTN_LAB = ['膜拜', '已膜拜'] as const;
/**
 * Takes %s and not %d, since the cost arrives as finished text, with its label and numbers already
 * in it.
 */
export const TEXT_GANG_SKILL_INFO2 = '（消耗 %s）';
/**
 * promptSpan is called once, when the module loads, and the constant holds its result.
 */
export const TEXT_NO_VIP_TIP = promptSpan('VIP等级不足，是否前去提升');

export const TEXT_GANG_TITLES = {
  hall: '联盟',
  select: '加入联盟',
  create: '创建联盟',
  rename: '修改旗帜',
  manage: '联盟管理',
  member: '成员信息',
  applications: '入盟申请',
  donation: '联盟捐献',
  patrol: '联盟巡查',
  boss: '联盟首领',
  shop: '联盟商店',
  skills: '联盟技能',
  strongest: '最强联盟',
  siege: '攻城战',
  season: '跨服战',
  bloodWar: '联盟血战',
};
/**
 * The names rise from the smallest gift to the largest, so their order matters. The list counts
 * from 0, whereas DonationRow.type counts from 1.
 */
export const TEXT_GANG_TIERS = ['略尽绵薄', '慷慨解囊', '倾囊相助'];
