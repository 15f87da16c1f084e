/*
 * Keeps the list of functions that open with the player's level and writes it out as the
 * `function` table, with the announcement and the gifts for each. `levelOf` reads the same list,
 * so the tips and ways to obtain things quote the very level at which a function opens. A level is
 * therefore changed in one place, and the gifts, which are worked out from it, change along.
 */
import { EQUIP_TICKET, HERO_TICKET } from '../goods/items';
import { diamonds, heroExp, item, rewards, silver } from '../rewards';
import { DUNGEON_POWER, TOWER_POWER } from '../trials/trials';
import { at, numbered, type TableWriters } from '../writer';

/** Where on the main screen a function is reached: the announced icon flies there. */
type Entry = readonly [x: number, y: number];
const FOLDER: Entry = [45, 445];
const RANKING: Entry = [575, 385];
/**
 * The guide points its finger at these same coordinates for the heroes, and likewise for synthesis
 * and the city. Its numbers are written out separately, so a moved button needs both changed.
 */
const HEROES: Entry = [70, 1080];
const BAG: Entry = [175, 1080];
const SYNTHESIS: Entry = [380, 1080];
const CITY: Entry = [480, 1080];
const ALLIANCE: Entry = [580, 1080];

/** Where the first fight asks for more than one has when it opens, the announcement says so. */
const firstFoe = (slogan: string, power: number) => `${slogan}，首关守将战力${Math.ceil(power / 10_000)}万`;

/**
 * `modular` is a function's own number and leaves out 16, while the row id comes from the
 * position: 历练 is 17 but gets id 10016. New rows at the end keep the other ids. The order does not
 * go by level. `firstFoe` rounds up to the next 万, so a power of 120,001 is announced as 13万.
 */
const FUNCTIONS: [modular: number, name: string, level: number, Entry, icon: string, word: string, slogan: string][] = [
  [
    1,
    '过关斩将',
    10,
    FOLDER,
    'tongyong/gn_guoguanzhanjiang',
    'gn_guoguanzhanjiang',
    firstFoe('层层闯关赢武将', TOWER_POWER[1]),
  ],
  [2, '征收', 15, CITY, 'item/zhengshouka', 'gn_zhengshou', '征收赋税，钱币经验两不误'],
  [3, '酪团战役', 20, FOLDER, 'tongyong/gn_zhanyi', 'gn_zhanyi', '每日出征，各种资源任你取'],
  [4, '竞技场', 25, FOLDER, 'tongyong/gn_jingjichangtu', 'jingjichang1', '与天下主公一较高下'],
  [5, '助战', 40, HEROES, 'tongyong/gn_zhuzhan', 'gn_zhuzhan', '替补武将也能为全队出力'],
  [6, '排行榜', 24, RANKING, 'tongyong/gn_paihang', 'gn_paihang', '膜拜强者，每日领取奖励'],
  [7, '合成', 3, SYNTHESIS, 'tongyong/gn_hechengtu', 'hecheng1', '五合一，换来更高品质'],
  [8, '联盟', 35, ALLIANCE, 'tongyong/gn_lianmeng', 'gn_lianmeng', '结交盟友，共图大业'],
  [9, '平叛剿匪', 38, FOLDER, 'tongyong/gn_pingpan', 'gn_pingpan', '剿灭叛军，赚取功勋'],
  [10, '群雄逐鹿', 45, FOLDER, 'tongyong/rc_qunxiongzhulutu', 'rc_quxiongzhuluzi', '逐鹿中原，夺取天运'],
  [11, '正史副本', 50, FOLDER, 'tongyong/gn_zhengshi', 'gn_zhengshi', firstFoe('重温名战摘星', DUNGEON_POWER[1])],
  [12, '讨伐吕布', 55, FOLDER, 'tongyong/gn_tflbtu', 'gn_taofalvbu', '全服合力，共讨无双飞将'],
  [13, '灵符争夺', 60, FOLDER, 'item/lf_six_baoji', 'rc_lingfuzhengduozi', '击败对手，翻牌夺灵符'],
  [14, '灵符', 58, HEROES, 'item/lf_wx_baoji', 'gn_lingfu', '佩戴灵符，属性按比例提升'],
  [15, '兵营', 70, FOLDER, 'tongyong/m_bingyingtu', 'bingyingxiaozi', '操练士兵，转职精锐'],
  [17, '历练', 9, FOLDER, 'tongyong/gn_paihangbangtu', 'lilian1', '外出历练，收获满满'],
  [18, '玉石', 30, HEROES, 'tongyong/gn_yushi', 'gn_yushi', '镶嵌玉石，战力大增'],
  [19, '保卫洛阳', 65, FOLDER, 'tongyong/rc_baoweiluoyangtu', 'rc_baoweiluoyangzi', '攻守洛阳，赢取金锭'],
  [20, '突破', 90, BAG, 'item/tupoka', 'gn_tupo', '红色装备再破极限'],
  [21, '觉醒', 85, HEROES, 'item/juexingdan', 'gn_juexing', '唤醒武将真正的力量'],
  [22, '皇榜', 56, CITY, 'tongyong/gn_huangbang', 'gn_huangbang', '揭榜领命，重赏在前'],
  [23, '比武大会', 75, FOLDER, 'tongyong/biwudahui', 'biwudahuitu', '跨服比武，问鼎霸主'],
  [24, '比武招亲', 57, FOLDER, 'tongyong/hd_biwuzhaoqin', 'hd_biwuzhaoqin', '擂台夺魁，赢得女将青睐'],
  [25, '远古珍宝', 88, FOLDER, 'tongyong/hd_yuanguzhenbao', 'hd_yuanguzhenbao', '点亮珍宝，全军受益'],
  [26, '乱世战场', 54, FOLDER, 'tongyong/hd_luanshizhanchang', 'hd_luanshizhanchang', '全服挑战，获得材料'],
  [27, '传国玉玺', 53, CITY, '1.3/yuxi', 'gn_yuxi', '修复天书，唤醒玉玺'],
  [28, '天下第一', 66, FOLDER, 'tongyong/wf_txdy', 'wf_txdy', '群雄会战，谁是天下第一'],
  [29, '最强争霸', 67, FOLDER, 'tongyong/zuiqiangzhengba', 'zuiqiangzhengba', '每周争霸，竞猜赢大奖'],
];

/** From which a function is open. */
export function levelOf(name: string) {
  // Names are compared exactly, and of two equal ones the first would win, so they have to stay
  // unique. `levelOf('征收')` finds the second row and returns 15. An unknown name leaves no row to
  // read.
  const known = FUNCTIONS.filter((row) => row[1] === name);
  return at(known, 0)[2];
}

/** The training hub opens silently: its first mode, a level later, is announced instead. */
const SILENT = 17;

export const tables: TableWriters = {
  // The gifts grow with the level. 征收 opens at 15, so it gives 50 + 10 × 7 = 120 diamonds, the
  // half level being dropped, 22,500 silver, 30,000 hero experience and, as its number 2 is even,
  // one equipment ticket. Odd numbers give hero tickets. Tickets round up, so even the lowest
  // level gives one.
  function: () =>
    numbered(
      10001,
      FUNCTIONS.map(([modular, name, level, [coordinatex, coordinatey], icon, word, des]) => ({
        modular,
        name,
        des,
        condition: 1,
        conditionnum: level,
        open: modular === SILENT ? 0 : 1,
        icon: `${icon}.png`,
        word: `word/${word}.png`,
        coordinatex,
        coordinatey,
        ...rewards(4, [
          diamonds(50 + 10 * Math.floor(level / 2)),
          silver(1500 * level),
          heroExp(2000 * level),
          item(modular % 2 ? HERO_TICKET : EQUIP_TICKET, Math.ceil(level / 20)),
        ]),
      })),
    ),
};
