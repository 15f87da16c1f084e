import type { ActivityRow } from '@/activities/tables';
import type { TableWriters } from '../writer';

const OWN_SCREEN = 0;
const ACTIVITY_FRAME = 1;
const WELFARE_FRAME = 2;

/** Those with a screen of their own have no tab, and so no pictures. */
const ACTIVITIES: [type: number, name: string, isIn: number, icon?: string, word?: string][] = [
  [1, '首充活动', OWN_SCREEN],
  [2, '月卡终身卡', ACTIVITY_FRAME, 'tongyong/hd_yueka', 'hd_yueka'],
  [3, '累充送豪礼', ACTIVITY_FRAME, 'tongyong/hd_leichong', 'hd_leichongjiangli'],
  [4, '单笔充值', ACTIVITY_FRAME, 'tongyong/hd_shouchong', 'hd_danchongjiangli'],
  [5, '分享', OWN_SCREEN],
  [6, '至尊礼包', ACTIVITY_FRAME, 'tongyong/hd_zhizunlibaotu', 'hd_zzlbzi'],
  [7, '幸运摇奖', ACTIVITY_FRAME, 'tongyong/hd_xingyunyaojiang', 'hd_xyyjzi'],
  [8, '开服竞赛', OWN_SCREEN],
  [9, '今日特惠', OWN_SCREEN],
  [10, '七日狂欢', OWN_SCREEN],
  [11, '限时抢购', OWN_SCREEN],
  [12, '资助商贾', ACTIVITY_FRAME, 'tongyong/hd_zizhushanggu', 'hd_zizhushanggu'],
  [13, '稀有召唤', ACTIVITY_FRAME, 'item/zhuangbeika_cheng', 'hd_xiyouzhaohuan'],
  [14, '消费排行', ACTIVITY_FRAME, 'tongyong/hd_xiaofeipaihang', 'hd_xiaofeipaihang'],
  [15, '富甲天下', OWN_SCREEN],
  [16, '敲敲乐', OWN_SCREEN],
  [17, '开服三天充值三倍', OWN_SCREEN],
  [18, '七日盛宴', OWN_SCREEN],
  [19, '单日累充', ACTIVITY_FRAME, 'tongyong/hd_danrileichong', 'hd_danrileichong'],
  [20, '假日签到', OWN_SCREEN],
  [21, '欢乐转盘', OWN_SCREEN],
  [22, '点将谱', ACTIVITY_FRAME, 'tongyong/hd_dianjiangpu', 'hd_dianjiangpu'],
  [101, '兑换银币', WELFARE_FRAME, 'tongyong/hd_tongbiduihuan', 'hd_tongbiduihuan'],
  [102, '饱食度', WELFARE_FRAME, 'tongyong/hd_wujingjinyan', 'hd_wujingjingyan'],
  [103, '成长基金', WELFARE_FRAME, 'tongyong/hd_jijin', 'hd_chengzhanjijin'],
  [104, '每日签到', WELFARE_FRAME, 'tongyong/hd_qiandao', 'hd_qiandao'],
  [105, '特权商店', WELFARE_FRAME, 'tongyong/hd_tequanbaoxiang', 'hd_tequanlibao'],
  [106, '皇宫盛宴', WELFARE_FRAME, 'tongyong/hd_diwangshengyan', 'hd_dwsyzi'],
  [107, '一本万利', OWN_SCREEN],
  [108, '等级礼包', WELFARE_FRAME, 'tongyong/hd_dengjilibao', 'hd_dengjilibao2'],
  [109, '神秘豪礼', OWN_SCREEN],
  [110, '江东富商', WELFARE_FRAME, 'tongyong/m_fenxiangtu', 'hd_jiangdongfushang'],
  [111, '在线礼包', OWN_SCREEN],
  [112, '限时冲级', OWN_SCREEN],
  [113, '冲关礼包', OWN_SCREEN],
];

const TAB_ORDER = [2, 4, 3, 6, 7, 12, 13, 14, 19, 22, 104, 106, 108, 105, 103, 101, 102, 110];
const NEVER_LISTED = [10, 16, 18, 21];
/** By activity type: the order of the main screen's activity grid, highest first. */
const GRID_RANKS: Record<number, number> = { 8: 500, 10: 490, 18: 480, 111: 305, 20: 301, 13: 300, 6: 280, 11: 250 };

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

export const tables: TableWriters = {
  actcontrol: () =>
    ACTIVITIES.map(
      ([type, name, isIn, icon, word], index): ActivityRow => ({
        id: index + 1,
        type,
        name,
        group: 1,
        isIn,
        isopen: NEVER_LISTED.includes(type) ? 0 : 1,
        rank: TAB_ORDER.includes(type) ? TAB_ORDER.length - TAB_ORDER.indexOf(type) : 0,
        externalrank: GRID_RANKS[type] ?? 0,
        icon: icon ? `${icon}.png` : '',
        word: word ? `word/${word}.png` : '',
        begintime: '2019-9-12#00:00:00',
        endtime: '2019-9-15#23:59:59',
        ...NO_REPETITION,
      }),
    ),
};
