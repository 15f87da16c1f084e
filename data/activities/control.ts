/** The activities, and where each stands: in a drawer or on the grid of the main screen, or as a tab of a frame. */
import type { ActivityRow } from '@/activities/tables';
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { FOLDER_ICONS, IconType } from '@/hud/rules/folderIcons';
import { UI_Name_ActionBg } from '@/ui/screens/names';
import { padded, type TableWriters } from '../writer';

const NAMES: Record<ACT, string> = {
  [ACT.TYPE_首充]: '首充活动',
  [ACT.TYPE_月卡]: '月卡终身卡',
  [ACT.TYPE_累充]: '累充送豪礼',
  [ACT.TYPE_单充]: '单笔充值',
  [ACT.TYPE_分享]: '分享',
  [ACT.TYPE_至尊礼包]: '至尊礼包',
  [ACT.TYPE_幸运摇奖]: '幸运摇奖',
  [ACT.TYPE_开服竞赛]: '开服竞赛',
  [ACT.TYPE_今日特惠]: '今日特惠',
  [ACT.TYPE_七日狂欢]: '七日狂欢',
  [ACT.TYPE_限时抢购]: '限时抢购',
  [ACT.TYPE_资助商贾]: '资助商贾',
  [ACT.TYPE_召唤稀有]: '稀有召唤',
  [ACT.TYPE_消费排行]: '消费排行',
  [ACT.TYPE_富甲天下]: '富甲天下',
  [ACT.TYPE_敲敲乐]: '敲敲乐',
  [ACT.TYPE_充值三倍]: '开服三天充值三倍',
  [ACT.TYPE_七日盛宴]: '七日盛宴',
  [ACT.TYPE_单日累充]: '单日累充',
  [ACT.TYPE_七日签到]: '假日签到',
  [ACT.TYPE_欢乐转盘]: '欢乐转盘',
  [ACT.TYPE_点将谱]: '点将谱',
  [ACT.TYPE_银币]: '兑换银币',
  [ACT.TYPE_武将]: '饱食度',
  [ACT.TYPE_成长]: '成长基金',
  [ACT.TYPE_签到]: '每日签到',
  [ACT.TYPE_特权]: '特权商店',
  [ACT.TYPE_帝王盛宴]: '皇宫盛宴',
  [ACT.TYPE_一本万利]: '一本万利',
  [ACT.TYPE_等级礼包]: '等级礼包',
  [ACT.TYPE_神秘豪礼]: '神秘豪礼',
  [ACT.TYPE_江东富商]: '江东富商',
  [ACT.TYPE_在线礼包]: '在线礼包',
  [ACT.TYPE_限时冲级]: '限时冲级',
  [ACT.TYPE_冲关礼包]: '冲关礼包',
};

const TAB_ORDER: readonly number[] = [
  ACT.TYPE_月卡,
  ACT.TYPE_单充,
  ACT.TYPE_累充,
  ACT.TYPE_至尊礼包,
  ACT.TYPE_幸运摇奖,
  ACT.TYPE_资助商贾,
  ACT.TYPE_召唤稀有,
  ACT.TYPE_消费排行,
  ACT.TYPE_单日累充,
  ACT.TYPE_点将谱,
  ACT.TYPE_签到,
  ACT.TYPE_帝王盛宴,
  ACT.TYPE_等级礼包,
  ACT.TYPE_特权,
  ACT.TYPE_成长,
  ACT.TYPE_银币,
  ACT.TYPE_武将,
  ACT.TYPE_江东富商,
];
const NEVER_LISTED: readonly number[] = [ACT.TYPE_七日狂欢, ACT.TYPE_敲敲乐, ACT.TYPE_七日盛宴, ACT.TYPE_欢乐转盘];
/** Where an activity's icon stands on the main screen: the highest first. */
const GRID_RANKS: Record<number, number> = {
  [ACT.TYPE_开服竞赛]: 500,
  [ACT.TYPE_七日狂欢]: 490,
  [ACT.TYPE_七日盛宴]: 480,
  [ACT.TYPE_在线礼包]: 305,
  [ACT.TYPE_七日签到]: 301,
  [ACT.TYPE_召唤稀有]: 300,
  [ACT.TYPE_至尊礼包]: 280,
  [ACT.TYPE_限时抢购]: 250,
};

/** The icons of the main screen's three drawers, in their order. */
const DRAWERS: readonly IconType[][] = [
  Object.values(IconType).filter((icon) => icon < IconType.ICON_银币兑换),
  [
    IconType.ICON_每日签到,
    IconType.ICON_帝王盛宴,
    IconType.ICON_等级礼包,
    IconType.ICON_特权礼包,
    IconType.ICON_成长基金,
    IconType.ICON_银币兑换,
    IconType.ICON_武将经验,
    IconType.ICON_江东富商,
    IconType.ICON_一本万利,
  ],
  [
    IconType.ICON_历练,
    IconType.ICON_竞技场,
    IconType.ICON_群雄逐鹿,
    IconType.ICON_灵符争夺,
    IconType.ICON_保卫洛阳,
    IconType.ICON_兵营,
    IconType.ICON_比武招亲,
    IconType.ICON_比武大会,
    IconType.ICON_远古珍宝,
    IconType.ICON_乱世战场,
    IconType.ICON_任务成就,
    IconType.ICON_好友,
    IconType.ICON_引导,
    IconType.ICON_天下第一,
    IconType.ICON_全服争霸,
    IconType.ICON_邮件,
    IconType.ICON_设置,
    IconType.ICON_图鉴,
  ],
];
const DRAWER_PLACES = 18;

/** Columns for a schedule that repeats; no activity has one yet. */
const NO_REPETITION = {
  opentype: 0,
  aotuloop: 0,
  cycle: 0,
  intervalperiod: 0,
  operationcycle: 0,
  updatetime: 0,
  dec: '',
};

/** An activity whose icon leads to a frame is a tab there, with the same pictures. The others have a screen of their own. */
function tabOf(type: number) {
  for (const entry of Object.values(FOLDER_ICONS)) {
    if (typeof entry?.opens !== 'object' || entry.opens.screen !== UI_Name_ActionBg) continue;
    const [isIn = 0, activity] = entry.opens.args ?? [];
    if (activity === type) return { isIn, icon: entry.icon, word: entry.word };
  }
  return { isIn: 0, icon: '', word: '' };
}

export const tables: TableWriters = {
  actcontrol: () =>
    Object.entries(NAMES).map(([key, name], index): ActivityRow => {
      const type = Number(key);
      const { isIn, icon, word } = tabOf(type);
      return {
        id: index + 1,
        type,
        name,
        group: 1,
        isIn,
        isopen: NEVER_LISTED.includes(type) ? 0 : 1,
        rank: TAB_ORDER.includes(type) ? TAB_ORDER.length - TAB_ORDER.indexOf(type) : 0,
        externalrank: GRID_RANKS[type] ?? 0,
        icon,
        word,
        begintime: '2019-9-12#00:00:00',
        endtime: '2019-9-15#23:59:59',
        ...NO_REPETITION,
      };
    }),
  paging: () =>
    DRAWERS.map((icons, index) => {
      const content = padded(icons, Math.max(DRAWER_PLACES, icons.length), 0);
      // The opening competition has a button of its own.
      const isopen = content.map((icon) => (icon === 0 || icon === IconType.ICON_开服争霸 ? 0 : 1));
      return { id: index + 1, content, isopen };
    }),
};
