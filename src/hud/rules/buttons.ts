/** The icon buttons that stand on the scene. */

import { SDK_GIFT_TYPE as GIFT, GIFT_CLAIMABLE, GIFT_OFFERED } from '@/channels/tables';
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { CHANNEL_BKZ, CHANNEL_QQ, CHANNEL_WANBA } from '@/core/channels';
import { TIP_TYPE as TIP } from '@/core/tipTypes';
import { FUNCTION_OPEN as FUNC } from '@/core/unlocks';
import * as screens from '@/ui/screens/names';
import {
  all,
  always,
  any,
  COMMUNITY_GIFT_CHANNELS,
  giftIs,
  giftUnclaimed,
  launchedWith,
  markedClosed,
  not,
  onChannel,
  red,
  running,
  switchedOn,
  unlocked,
} from './conditions';
import { type Entry, face, link } from './entry';
import { FOLDER_ICONS, IconType } from './folderIcons';

/**
 * The dot of btn_rank goes out at this count: with 5 rankings worshipped 5 < 6 still lights it,
 * with 6 it is dark.
 */
const RANKINGS_TO_WORSHIP = 6;

/**
 * Tests the channel in the launch data, which is a different value from the one that onChannel is
 * given. On CHANNEL_WANBA such a launch hides btn_shortcut and btn_share, while btn_xinyue
 * appears.
 */
const inClub = launchedWith('channel', 'xinYueClub');
const inLiveApp = launchedWith('app', 'QQLive');
/**
 * Both parts must hold. The live app with another platform value can still show btn_shortcut on
 * CHANNEL_WANBA.
 */
export const inLiveAppOnIos = all(inLiveApp, launchedWith('platform', 2));

/** The same activity as in the folder, on a medallion and without the folder's light. */
function fromFolder(kind: IconType, enamel: Entry['enamel'], changes: Partial<Entry> = {}): Entry {
  // The order of the spread decides: enamel and ring replace the folder's values, and `changes`
  // replaces both. That is how btn_kfzb gets its ring back. The result is a new object, so the
  // folder's own entry keeps its ring. The kind must have an entry in FOLDER_ICONS: the cast would
  // let a missing one pass, and the button would come out without a face.
  return { ...(FOLDER_ICONS[kind] as Entry), enamel, ring: false, ...changes };
}

/**
 * Replaces the folder's own condition. The channel list is the one by which giftsOfChannel chooses
 * the gifts to ask for, so a change to it affects both the buttons and the requests.
 */
const communityGift = (name: 'showJiaQun' | 'showHaoPing') => ({
  shown: all(onChannel(...COMMUNITY_GIFT_CHANNELS), switchedOn(name)),
});

/** They stand in the grid in the order that the activities' table gives their types. */
const ACTIVITY_BUTTONS = {
  btn_kfzb: fromFolder(IconType.ICON_开服争霸, 'blue', { ring: true }),
  btn_sevenday: {
    ...face('hd_kuanghuan', 'qirikuanghuan', 'green'),
    ring: true,
    shown: running(ACT.TYPE_七日狂欢),
    red: red(TIP.TYPE_QRKH),
    opens: link(screens.UI_Name_SevenDay),
  },
  btn_qtsy: {
    ...face('hd_qirishengyan', 'qirishengyan', 'gold'),
    ring: true,
    shown: running(ACT.TYPE_七日盛宴),
    red: red(TIP.TYPE_QTSY, TIP.TYPE_QTSY_UNBUY),
    opens: link(screens.UI_Name_ActionQTSY),
  },
  btn_online: {
    ...face('hd_tequanbaoxiang', 'zaixianlibao', 'blue'),
    shown: all(not(markedClosed(ACT.TYPE_在线礼包)), ({ onlineGift }) => onlineGift !== 'none'),
    // Taken from the gift's time instead of a red point. While 'waiting', the button is there
    // without a dot.
    red: ({ onlineGift }) => onlineGift === 'ready',
    opens: link(screens.UI_Name_ActOnline),
  },
  btn_qrqd: fromFolder(IconType.ICON_七日签到, 'red'),
  btn_xyzh: fromFolder(IconType.ICON_召唤稀有, 'violet'),
  btn_zzlb: fromFolder(IconType.ICON_至尊礼包, 'red'),
  btn_xsqg: fromFolder(IconType.ICON_限时抢购, 'green'),
  btn_dcjl: fromFolder(IconType.ICON_单充活动, 'red'),
  btn_lcjl: fromFolder(IconType.ICON_累充活动, 'violet'),
  btn_lucky: fromFolder(IconType.ICON_幸运摇奖, 'green'),
  btn_drlc: fromFolder(IconType.ICON_单日累充, 'gold'),
} satisfies Record<string, Entry>;

/**
 * Leads from an activity's type to its button; a type without one gives undefined, which callers
 * have to handle. A new entry in ACTIVITY_BUTTONS needs a line here too: the compiler checks that
 * the names exist, not that each of them is listed. The order of these lines has no meaning. Type
 * and icon may be named differently, as with TYPE_开服竞赛, whose button is made from ICON_开服争霸.
 */
export const btnShowList: Readonly<Record<number, keyof typeof ACTIVITY_BUTTONS | undefined>> = {
  [ACT.TYPE_七日狂欢]: 'btn_sevenday',
  [ACT.TYPE_七日盛宴]: 'btn_qtsy',
  [ACT.TYPE_开服竞赛]: 'btn_kfzb',
  [ACT.TYPE_在线礼包]: 'btn_online',
  [ACT.TYPE_限时抢购]: 'btn_xsqg',
  [ACT.TYPE_至尊礼包]: 'btn_zzlb',
  [ACT.TYPE_召唤稀有]: 'btn_xyzh',
  [ACT.TYPE_单充]: 'btn_dcjl',
  [ACT.TYPE_累充]: 'btn_lcjl',
  [ACT.TYPE_幸运摇奖]: 'btn_lucky',
  [ACT.TYPE_单日累充]: 'btn_drlc',
  [ACT.TYPE_七日签到]: 'btn_qrqd',
};

/** They follow the activities in the grid, in this order. */
export const PLATFORM_BUTTONS = {
  btn_jq: fromFolder(IconType.ICON_加群活动, 'blue', communityGift('showJiaQun')),
  btn_hp: fromFolder(IconType.ICON_好评活动, 'gold', communityGift('showHaoPing')),
  btn_shortcut: {
    ...face('hd_zhuomian', 'zhuomianlibao', 'green'),
    shown: any(
      onChannel(CHANNEL_QQ),
      all(onChannel(CHANNEL_WANBA), switchedOn('canAddShortcut'), not(inLiveAppOnIos), not(inClub)),
    ),
    red: giftIs(GIFT.TYPE_发送桌面, GIFT_CLAIMABLE),
    opens: link(screens.UI_Name_ShortCut),
  },
  btn_qq51: {
    ...face('gengduojingcai', 'pingtaihuodong', 'blue'),
    shown: all(onChannel(CHANNEL_QQ), switchedOn('qq51')),
    opens: 'qqActivity',
  },
  btn_xinyue: {
    ...face('hd_xinyue', 'xinyuetequan', 'blue'),
    shown: inClub,
    red: giftUnclaimed(GIFT.TYPE_心悦),
    opens: link(screens.UI_Name_XinYue),
  },
} satisfies Record<string, Entry>;

/** From the top. */
export const COLUMN_BUTTONS = {
  btn_shop: {
    ...face('menu_shop', 'word_shangcheng_1', 'green'),
    opens: { screen: screens.UI_Name_Shop, above: true },
  },
  btn_rank: {
    ...face('m_paihangbangtu', 'word_paihangbang_1', 'blue'),
    unlock: FUNC.TYPE_排行榜,
    red: all(unlocked(FUNC.TYPE_排行榜), ({ rankingsWorshipped }) => rankingsWorshipped < RANKINGS_TO_WORSHIP),
    opens: link(screens.UI_Name_Rank),
  },
  btn_share: {
    ...face('menu_share', 'fenxiang', 'violet'),
    shown: any(not(onChannel(CHANNEL_WANBA)), all(not(inClub), switchedOn('isCanShare'))),
    opens: 'share',
  },
  btn_daydiscount: {
    ...face('m_mrthtu', 'jinritehui', 'blue'),
    ring: true,
    shown: running(ACT.TYPE_今日特惠),
    opens: link(screens.UI_Name_DayDiscount),
  },
  btn_chongzhi: {
    ...face('hd_hongbao', 'shouchong', 'gold'),
    ring: true,
    shown: ({ hasRecharged }) => !hasRecharged,
    opens: 'recharge',
  },
  btn_mystery: {
    ...face('shenmijianglitu', 'shenmihaoli', 'red'),
    shown: all(not(markedClosed(ACT.TYPE_神秘豪礼)), ({ redPoints }) => (redPoints[TIP.TYPE_SMHL]?.num ?? 0) > 0),
    red: red(TIP.TYPE_SMHL),
    opens: link(screens.UI_Name_Mystery),
  },
  btn_xscj: {
    ...face('hd_chongji', 'xianshichongji', 'dark'),
    shown: all(running(ACT.TYPE_限时冲级), ({ levelRushRuns }) => levelRushRuns),
    red: red(TIP.TYPE_XSCJ),
    opens: link(screens.UI_Name_XSCJ),
  },
  btn_focus: {
    ...face('hd_guanzhu', 'guanzhu', 'blue'),
    shown: all(onChannel(CHANNEL_BKZ), giftIs(GIFT.TYPE_关注, GIFT_OFFERED)),
    red: always,
    opens: 'follow',
  },
  btn_verify: {
    ...face('hd_renzheng', 'renzheng', 'green'),
    shown: all(onChannel(CHANNEL_BKZ), giftUnclaimed(GIFT.TYPE_认证)),
    red: always,
    opens: link(screens.UI_Name_Verify),
  },
  btn_qqlive: {
    ...face('aiwanfuli', 'aiwanfuli', 'red'),
    ring: true,
    shown: inLiveApp,
    opens: link(screens.UI_Name_QQLive),
  },
} satisfies Record<string, Entry>;

/**
 * Gives the fields that event entries share. The signal alone is not enough: the button also needs
 * its function unlocked, so a player below the required level does not see it.
 */
const event = (unlock: FUNC, signal: TIP) => ({ unlock, shown: all(unlocked(unlock), red(signal)) });
/**
 * This and brideComes have names because btn_xz needs their conditions again: it gives way while
 * either event is shown. If TYPE_TFLB_OPEN is lit but the function is still locked, this condition
 * is false and does not keep btn_xz away.
 */
const lvBuComes = event(FUNC.TYPE_讨伐吕布, TIP.TYPE_TFLB_OPEN);
const brideComes = event(FUNC.TYPE_比武招亲, TIP.TYPE_BWZQ_OPEN);

/** They have no dot: that they are there is the signal. */
export const EVENT_BUTTONS = {
  btn_tflb: { ...face('gn_tflbtu', 'gn_taofalvbu', 'red'), ...lvBuComes, opens: link(screens.UI_Name_Tflb) },
  btn_bwzq: { ...face('hd_biwuzhaoqin', 'hd_biwuzhaoqin', 'violet'), ...brideComes, opens: link(screens.UI_Name_Bwzq) },
  btn_bwly: {
    ...face('rc_baoweiluoyangtu', 'rc_baoweiluoyangzi', 'gold'),
    ...event(FUNC.TYPE_保卫洛阳, TIP.TYPE_BWLY_OPENING),
    opens: 'defence',
  },
  btn_xz: {
    ...face('hd_xuezhan', 'lianmengxuezhan', 'dark'),
    shown: all(red(TIP.TYPE_XZTIP), not(lvBuComes.shown), not(brideComes.shown)),
    opens: { screen: screens.UI_Name_XMZ_Introduce, above: true },
  },
} satisfies Record<string, Entry>;

/**
 * Belongs to none of the tables, so namesIn leaves it out for each of them. It joins the others
 * only in ALL, which makes it known to ButtonName and BUTTONS.
 */
const btn_goal: Entry = {
  ...face('hd_chongguan', 'chongguanlibao', 'red'),
  // True while currentRush() returns something; the dot depends on TYPE_CGJL alone.
  shown: ({ hasStageRushGoal }) => hasStageRushGoal,
  red: red(TIP.TYPE_CGJL),
  opens: link(screens.UI_Name_CGJL),
};

/**
 * Names must be unique across the tables: of two equal ones the later spread would win without an
 * error, and the earlier button would take on the other's entry.
 */
const ALL = { ...ACTIVITY_BUTTONS, ...PLATFORM_BUTTONS, ...COLUMN_BUTTONS, ...EVENT_BUTTONS, btn_goal };
/**
 * Follows the tables by itself. This works because they are declared with `satisfies`, which keeps
 * their exact keys; a Record<string, Entry> annotation would widen the names to string.
 */
export type ButtonName = keyof typeof ALL;
/**
 * The same object under a wider type. ALL knows for each button only the fields written there,
 * while here optional ones such as `unlock` can be read from any entry.
 */
export const BUTTONS: Readonly<Record<ButtonName, Entry>> = ALL;

/**
 * Object.keys returns string[], so the cast restores the names. They come in the order of writing,
 * on which the grid and the column rely: btn_shop precedes btn_rank. A name that looks like an
 * integer would move to the front.
 */
export const namesIn = <Name extends string>(table: Record<Name, unknown>) => Object.keys(table) as Name[];
