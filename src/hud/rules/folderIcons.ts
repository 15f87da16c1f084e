/** The three folders, and the icons that they can hold. Which folder holds which, and in what order, is in paging.json. */

import { SDK_GIFT_TYPE } from '@/channels/tables';
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { TIP_TYPE as TIP } from '@/core/tipTypes';
import { FUNCTION_OPEN as FUNC } from '@/core/unlocks';
import * as screens from '@/ui/screens/names';
import {
  all,
  always,
  any,
  type Condition,
  FOLDER_GIFT_CHANNELS,
  giftUnclaimed,
  onChannel,
  red,
  running,
  switchedOn,
  unlocked,
  unvisited,
} from './conditions';
import { activityPage, type Entry, face, link, welfarePage } from './entry';

/**
 * The ids by which FOLDER_TABS is keyed. evaluate passes the id of a folder's row on as groupId,
 * so these numbers have to agree with the ids in the table.
 */
export const FolderGroup = { TYPE_huodong: 1, TYPE_fuli: 2, TYPE_changyong: 3 } as const;

/**
 * The type admits undefined, so a lookup with an unlisted id has to be handled by the caller. The
 * names go through face: 'shangcheng' becomes 'tongyong/shangcheng.png' and 'huodong' becomes
 * 'word/huodong.png'.
 */
export const FOLDER_TABS: Readonly<Record<number, { icon: string; word: string } | undefined>> = {
  [FolderGroup.TYPE_huodong]: face('shangcheng', 'huodong'),
  [FolderGroup.TYPE_fuli]: face('hd_tequanbaoxiang', 'fuli'),
  [FolderGroup.TYPE_changyong]: face('m_renwutu', 'richang'),
};

/**
 * These numbers are what the content lists of the folder rows hold, and evaluate looks each one up
 * in FOLDER_ICONS. Changing a number here without the table parts the icon from its entry, and a
 * kind without an entry still counts as shown, with no dot and no lock. Zero must stay unused,
 * because evaluate skips it as an empty place. The hundreds group the kinds for the reader; no
 * code here derives the folder from them.
 */
export const IconType = {
  ICON_月卡: 101,
  ICON_单充活动: 102,
  ICON_累充活动: 103,
  ICON_至尊礼包: 104,
  ICON_幸运摇奖: 105,
  ICON_限时抢购: 106,
  ICON_资助商贾: 107,
  ICON_召唤稀有: 108,
  ICON_消费排行: 109,
  ICON_富甲天下: 110,
  ICON_敲敲乐: 111,
  ICON_开服争霸: 112,
  ICON_加群活动: 113,
  ICON_好评活动: 114,
  ICON_单日累充: 115,
  ICON_七日签到: 116,
  ICON_点将谱: 117,
  ICON_欢乐转盘: 118,
  ICON_银币兑换: 201,
  ICON_武将经验: 202,
  ICON_成长基金: 203,
  ICON_每日签到: 204,
  ICON_特权礼包: 205,
  ICON_帝王盛宴: 206,
  ICON_等级礼包: 207,
  ICON_江东富商: 208,
  ICON_一本万利: 209,
  ICON_任务成就: 301,
  ICON_设置: 302,
  ICON_邮件: 303,
  ICON_好友: 304,
  ICON_历练: 305,
  ICON_竞技场: 306,
  ICON_合成: 307,
  ICON_灵符争夺: 308,
  ICON_群雄逐鹿: 309,
  ICON_保卫洛阳: 310,
  ICON_兵营: 311,
  ICON_引导: 312,
  ICON_图鉴: 313,
  ICON_比武大会: 314,
  ICON_比武招亲: 315,
  ICON_远古珍宝: 316,
  ICON_乱世战场: 317,
  ICON_天下第一: 318,
  ICON_全服争霸: 319,
} as const;
/**
 * The union of the numbers above, under the same name as the object. The satisfies clause on
 * FOLDER_ICONS uses it to demand an entry for each kind.
 */
export type IconType = (typeof IconType)[keyof typeof IconType];

type Face = ReturnType<typeof face> & { ring?: boolean };

const ringed = (plain: Face): Face => ({ ...plain, ring: true });

/**
 * An icon that is there while its activity is marked true; false and missing both hide it. The dot
 * need not ask whether the activity runs, since evaluate drops hidden icons before it reads any
 * dots. Without a fourth argument the icon opens the shared activity screen at this type. To name
 * another screen for an icon without a dot, pass undefined in the dot's place, as ICON_限时抢购 does.
 */
function activity(type: number, look: Face, dot?: Condition, opens = activityPage(type)): Entry {
  return { ...look, shown: running(type), activity: type, red: dot, opens };
}

/**
 * Differs from activity in the page it opens: the same screen, but under TYPE_WELFARE. An icon
 * with a screen of its own, such as ICON_一本万利, calls activity directly, wherever its folder is.
 */
const welfare = (type: number, look: Face, dot?: Condition) => activity(type, look, dot, welfarePage(type));
/**
 * Lifts the check on the tap but not the one on visibility: shown was already built from the type,
 * so the icon still goes when the activity stops running.
 */
const unguarded = (entry: Entry): Entry => ({ ...entry, activity: undefined });
/**
 * With neither shown nor unlock, evaluate treats the icon as visible and open at any level. Mind
 * the order of arguments: here the target comes before the dot, in activity after it.
 */
const plain = (look: Face, opens: Entry['opens'], dot?: Condition): Entry => ({ ...look, opens, red: dot });
/**
 * A locked mode keeps its place in the folder. The lock does not silence the dot, because evaluate
 * works out the two separately; a dot that must wait needs quietMode or a condition that asks for
 * the level itself.
 */
const mode = (unlock: FUNC, look: Face, opens: Entry['opens'], dot?: Condition) => ({
  ...plain(look, opens, dot),
  unlock,
});
/** A mode whose dot waits for it to unlock. */
const quietMode = (unlock: FUNC, look: Face, opens: Entry['opens'], dot: Condition) =>
  mode(unlock, look, opens, all(unlocked(unlock), dot));

/**
 * Any one of the four red points is enough, but none counts below this mode's own level.
 */
const rebellionWaits = all(
  unlocked(FUNC.TYPE_平定叛乱),
  red(TIP.TYPE_PDPL_ACH, TIP.TYPE_PDPL_DAMAGE, TIP.TYPE_PDPL_NUM, TIP.TYPE_PDPL_BOXREWARD),
);

/**
 * Two modes light the one dot of ICON_历练, and each brings its own level check. That is why the
 * icon uses mode and not quietMode: the level of 历练 alone would let TYPE_KRUV light the dot before
 * 酪团战役 is open.
 */
const trainingWaits = any(all(unlocked(FUNC.TYPE_酪团战役), red(TIP.TYPE_KRUV)), rebellionWaits);

/**
 * The order here is for reading; a folder follows its row's content. The declared type admits
 * undefined for lookups by any number, while satisfies at the end makes a missing kind a type
 * error. In ICON_等级礼包, shown must come after the spread, or running would win over always; its
 * activity stays set, so the tap is still checked. The two community gifts hang on channel and
 * switch instead of an activity, and a gift with no known state counts as claimed, so then only an
 * owed first visit lights them.
 */
export const FOLDER_ICONS: Readonly<Record<number, Entry | undefined>> = {
  [IconType.ICON_月卡]: activity(
    ACT.TYPE_月卡,
    ringed(face('hd_yueka', 'hd_yueka')),
    any(red(TIP.TYPE_YKZSK), unvisited('YK')),
  ),
  [IconType.ICON_单充活动]: activity(
    ACT.TYPE_单充,
    ringed(face('hd_shouchong', 'hd_danchongjiangli')),
    red(TIP.TYPE_ACT_单笔充值),
  ),
  [IconType.ICON_累充活动]: activity(
    ACT.TYPE_累充,
    ringed(face('hd_leichong', 'hd_leichongjiangli')),
    red(TIP.TYPE_ACT_累计充值),
  ),
  [IconType.ICON_至尊礼包]: activity(ACT.TYPE_至尊礼包, face('hd_zhizunlibaotu', 'hd_zzlbzi'), red(TIP.TYPE_ZZLB)),
  [IconType.ICON_幸运摇奖]: activity(ACT.TYPE_幸运摇奖, face('hd_xingyunyaojiang', 'hd_xyyjzi'), red(TIP.TYPE_XYYJ)),
  [IconType.ICON_限时抢购]: activity(
    ACT.TYPE_限时抢购,
    face('hd_xianshiqianggou', 'hd_xianshiqianggou'),
    undefined,
    link(screens.UI_Name_ActionXsqg),
  ),
  [IconType.ICON_资助商贾]: activity(
    ACT.TYPE_资助商贾,
    face('hd_zizhushanggu', 'hd_zizhushanggu'),
    any(red(TIP.TYPE_TZLC), unvisited('ZZSG')),
  ),
  [IconType.ICON_召唤稀有]: unguarded(
    activity(ACT.TYPE_召唤稀有, face('item/zhuangbeika_cheng', 'hd_xiyouzhaohuan'), red(TIP.TYPE_ZHXY)),
  ),
  [IconType.ICON_消费排行]: activity(
    ACT.TYPE_消费排行,
    face('hd_xiaofeipaihang', 'hd_xiaofeipaihang'),
    red(TIP.TYPE_XFPH),
  ),
  [IconType.ICON_富甲天下]: activity(
    ACT.TYPE_富甲天下,
    face('hd_fujiatianxia', 'hd_fujiatianxia2'),
    red(TIP.TYPE_FJTX_NUM, TIP.TYPE_FJTX_COIN, TIP.TYPE_FJTX_REWARD),
    link(screens.UI_Name_ActionFJTX),
  ),
  [IconType.ICON_敲敲乐]: activity(
    ACT.TYPE_敲敲乐,
    face('hd_qiaoqiaole', 'hd_qiaoqiaole'),
    red(TIP.TYPE_QQL_NUM, TIP.TYPE_QQL_COIN, TIP.TYPE_QQL_REWARD),
    link(screens.UI_Name_ActionQQL),
  ),
  [IconType.ICON_开服争霸]: activity(
    ACT.TYPE_开服竞赛,
    face('m_kfzbtu', 'kfzbzi'),
    undefined,
    link(screens.UI_Name_ActCompetition),
  ),
  [IconType.ICON_加群活动]: {
    ...face('hd_jiaqunhuodong', 'hd_jiaqunhuodong'),
    shown: all(onChannel(...FOLDER_GIFT_CHANNELS), switchedOn('showJiaQun')),
    red: any(giftUnclaimed(SDK_GIFT_TYPE.TYPE_加群), unvisited('JQHD')),
    opens: link(screens.UI_Name_AndroidPack, SDK_GIFT_TYPE.TYPE_加群),
  },
  [IconType.ICON_好评活动]: {
    ...face('hd_haopinghuodong', 'hd_haopinghuodong'),
    shown: all(onChannel(...FOLDER_GIFT_CHANNELS), switchedOn('showHaoPing')),
    red: any(giftUnclaimed(SDK_GIFT_TYPE.TYPE_好评), unvisited('HPHD')),
    opens: link(screens.UI_Name_AndroidPack, SDK_GIFT_TYPE.TYPE_好评),
  },
  [IconType.ICON_单日累充]: activity(
    ACT.TYPE_单日累充,
    face('hd_danrileichong', 'hd_danrileichong'),
    red(TIP.TYPE_DRLC),
  ),
  [IconType.ICON_七日签到]: activity(
    ACT.TYPE_七日签到,
    face('hd_jiariqiandao', 'hd_jiariqiandao'),
    red(TIP.TYPE_QRQD),
    link(screens.UI_Name_ActQRQD),
  ),
  [IconType.ICON_点将谱]: unguarded(activity(ACT.TYPE_点将谱, face('hd_dianjiangpu', 'hd_dianjiangpu'))),
  [IconType.ICON_欢乐转盘]: unguarded(
    activity(
      ACT.TYPE_欢乐转盘,
      face('hd_huanlezhuanpan', 'hd_huanlezhuanpan'),
      red(TIP.TYPE_HLZP_REWARD, TIP.TYPE_HLZP_TIMES),
      link(screens.UI_Name_ActionHLZP),
    ),
  ),

  [IconType.ICON_银币兑换]: welfare(ACT.TYPE_银币, face('hd_tongbiduihuan', 'hd_tongbiduihuan')),
  [IconType.ICON_武将经验]: welfare(ACT.TYPE_武将, face('hd_wujingjinyan', 'hd_wujingjingyan')),
  [IconType.ICON_成长基金]: welfare(
    ACT.TYPE_成长,
    ringed(face('hd_jijin', 'hd_chengzhanjijin')),
    any(red(TIP.TYPE_ACT_成长基金), unvisited('CZJJ')),
  ),
  [IconType.ICON_每日签到]: welfare(ACT.TYPE_签到, face('hd_qiandao', 'hd_qiandao'), red(TIP.TYPE_ACT_每日签到)),
  [IconType.ICON_特权礼包]: welfare(
    ACT.TYPE_特权,
    ringed(face('hd_tequanbaoxiang', 'hd_tequanlibao')),
    red(TIP.TYPE_TQLB),
  ),
  [IconType.ICON_帝王盛宴]: welfare(ACT.TYPE_帝王盛宴, face('hd_diwangshengyan', 'hd_dwsyzi'), red(TIP.TYPE_DWSY)),
  [IconType.ICON_等级礼包]: {
    ...welfare(ACT.TYPE_等级礼包, face('hd_dengjilibao', 'hd_dengjilibao2'), red(TIP.TYPE_DJLB)),
    shown: always,
  },
  [IconType.ICON_江东富商]: welfare(
    ACT.TYPE_江东富商,
    face('m_fenxiangtu', 'hd_jiangdongfushang'),
    any(red(TIP.TYPE_HJBK), unvisited('JDFS')),
  ),
  [IconType.ICON_一本万利]: activity(
    ACT.TYPE_一本万利,
    face('m_ybwltu', 'ybwlzi'),
    red(TIP.TYPE_YBWL),
    link(screens.UI_Name_YBWL),
  ),

  [IconType.ICON_任务成就]: plain(
    face('m_renwutu', 'word_renwu_1'),
    link(screens.UI_Name_Task),
    red(TIP.TYPE_ACH, TIP.TYPE_TASK),
  ),
  [IconType.ICON_设置]: plain(face('m_shezhitu', 'word_shezhi_1'), link(screens.UI_Name_Setting)),
  [IconType.ICON_邮件]: plain(face('m_youjiantu', 'word_youjian_1'), link(screens.UI_Name_Mail), red(TIP.TYPE_EMAIL)),
  [IconType.ICON_好友]: plain(
    face('m_haoyoutu', 'word_haoyou_1'),
    link(screens.UI_Name_Friend),
    red(TIP.TYPE_FRIEND_APPLY, TIP.TYPE_FRIEND_GIFT),
  ),
  [IconType.ICON_历练]: mode(
    FUNC.TYPE_历练,
    face('gn_paihangbangtu', 'lilian1'),
    link(screens.UI_Name_PraExp),
    trainingWaits,
  ),
  [IconType.ICON_竞技场]: quietMode(
    FUNC.TYPE_竞技场,
    face('gn_jingjichangtu', 'jingjichang1'),
    link(screens.UI_Name_Arena),
    red(TIP.TYPE_ARENA_LOG),
  ),
  [IconType.ICON_合成]: quietMode(
    FUNC.TYPE_合成,
    face('gn_hechengtu', 'hecheng1'),
    link(screens.UI_Name_Mix),
    red(TIP.TYPE_HERO_MIX, TIP.TYPE_EQUIP_MIX),
  ),
  [IconType.ICON_灵符争夺]: quietMode(
    FUNC.TYPE_灵符争夺,
    face('item/lf_six_baoji', 'rc_lingfuzhengduozi'),
    link(screens.UI_Name_Lfqd),
    red(TIP.TYPE_LFQD_REWARD, TIP.TYPE_LFQD_TIMES),
  ),
  [IconType.ICON_群雄逐鹿]: quietMode(
    FUNC.TYPE_群雄逐鹿,
    face('rc_qunxiongzhulutu', 'rc_quxiongzhuluzi'),
    link(screens.UI_Name_Qxzl),
    red(TIP.TYPE_QXZL_REWARD, TIP.TYPE_QXZL_TIMES, TIP.TYPE_QXZL_LOG),
  ),
  [IconType.ICON_保卫洛阳]: quietMode(
    FUNC.TYPE_保卫洛阳,
    face('rc_baoweiluoyangtu', 'rc_baoweiluoyangzi'),
    'defence',
    red(TIP.TYPE_BWLY_REWARD, TIP.TYPE_BWLY_OPENING),
  ),
  [IconType.ICON_兵营]: mode(
    FUNC.TYPE_兵营,
    face('m_bingyingtu', 'bingyingxiaozi'),
    link(screens.UI_Name_Camp),
    red(TIP.TYPE_CAMP),
  ),
  [IconType.ICON_引导]: plain(face('tx/tx_daqiao', 'word_laotuangonglue'), link(screens.UI_Name_GameTip)),
  [IconType.ICON_图鉴]: plain(
    face('m_tujian', 'tujian1'),
    link(screens.UI_Name_Book),
    red(TIP.TYPE_BOOK_HERO, TIP.TYPE_BOOK_TASK),
  ),
  [IconType.ICON_比武大会]: mode(
    FUNC.TYPE_比武大会,
    face('biwudahui', 'biwudahuitu'),
    link(screens.UI_Name_Bwdh),
    red(TIP.TYPE_BWDH_MOBAI, TIP.TYPE_YW_TIMES, TIP.TYPE_SW_TIMES),
  ),
  [IconType.ICON_比武招亲]: mode(
    FUNC.TYPE_比武招亲,
    face('hd_biwuzhaoqin', 'hd_biwuzhaoqin'),
    link(screens.UI_Name_Bwzq),
    red(TIP.TYPE_BWZQ_REWARD),
  ),
  [IconType.ICON_远古珍宝]: mode(
    FUNC.TYPE_远古珍宝,
    face('hd_yuanguzhenbao', 'hd_yuanguzhenbao'),
    link(screens.UI_Name_YGZB),
  ),
  [IconType.ICON_乱世战场]: mode(
    FUNC.TYPE_乱世战场,
    face('hd_luanshizhanchang', 'hd_luanshizhanchang'),
    'battlefield',
    red(TIP.TYPE_LSZC_RES, TIP.TYPE_LSZC_BOSS),
  ),
  [IconType.ICON_天下第一]: mode(FUNC.TYPE_天下第一, face('wf_txdy', 'wf_txdy'), link(screens.UI_Name_TXDYMain)),
  [IconType.ICON_全服争霸]: mode(
    FUNC.TYPE_全服争霸,
    face('zuiqiangzhengba', 'zuiqiangzhengba'),
    link(screens.UI_Name_QFZBMain),
  ),
} satisfies Record<IconType, Entry>;
