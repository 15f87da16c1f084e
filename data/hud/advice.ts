/** The tables that send the player somewhere: tips, ways to obtain things, ways to get stronger. */
import { ACTIONLIST_TYPE as ACT, ACTIONLAYER_TYPE } from '@/core/activityKinds';
import { BAGLAYER_TYPE } from '@/core/bag/entries';
import type { Currency } from '@/core/currencies';
import { ITEM_TYPE } from '@/core/enums';
import { BR, span } from '@/core/markup';
import { range } from '@/core/numbers';
import type { TipRow } from '@/hud/tables';
import type { ObtainRow } from '@/ui/rewards/tables';
import { itemRows } from '../goods/items';
import { shopFor } from '../shop/shops';
import { TRIAL_CHAPTERS, trialLevel } from '../trials/trials';
import { at, numbered, padded, type TableWriters } from '../writer';
import { levelOf } from './functions';

/**
 * It fills `first` in each row whose screen is `ActionBgLayer`; the activity itself then goes into
 * `second`.
 */
const { TYPE_WELFARE } = ACTIONLAYER_TYPE;

/**
 * `first` and `second` narrow down where on the screen the player lands, such as an activity
 * within the welfare page or a tab of the bag. Left out, they reach the table as -1.
 */
type Tip = [name: string, tip: string, level: number, screen: string, first?: number, second?: number];

/**
 * Name and level both come from the trial tables by the same chapter index, so a renamed or moved
 * chapter needs no edit here. Only the tip text is written by hand and must go on fitting the
 * index.
 */
const trialTip = (chapter: number, tip: string): Tip => [
  at(TRIAL_CHAPTERS, chapter),
  tip,
  trialLevel(chapter),
  'KruvLayer',
];

/**
 * The order here decides the row ids: these 17 rows take 101 to 117 and the strategies follow from
 * 118. A row put in the middle shifts all ids after it. The names given to `levelOf` must match
 * the function list to the letter.
 */
const ACTIVITIES: Tip[] = [
  ['关卡', '获得钱币、经验和武将卡', 1, 'CityMapLayer'],
  ['江山', '攻占城池，提高挂机收益', 1, 'WorldMapLayer'],
  ['皇宫盛宴', '按时赴宴，领取平叛令', 1, 'ActionBgLayer', TYPE_WELFARE, ACT.TYPE_帝王盛宴],
  ['等级礼包', '达到等级，低价购买资源', 1, 'ActionBgLayer', TYPE_WELFARE, ACT.TYPE_等级礼包],
  ['竞技场', '获得威望和元宝', levelOf('竞技场'), 'ArenaLayer'],
  trialTip(5, '获得玉石'),
  ['平叛剿匪', '获得功勋', levelOf('平叛剿匪'), 'PdplLayer'],
  trialTip(2, '获得转生材料'),
  ['群雄逐鹿', '获得天运', levelOf('群雄逐鹿'), 'QxzlLayer'],
  trialTip(4, '获得符纸'),
  ['正史副本', '获得玉石和武将卡', levelOf('正史副本'), 'ZsfbLayer'],
  trialTip(3, '获得装备精炼卡'),
  ['灵符争夺', '获得灵符', levelOf('灵符争夺'), 'LfqdLayer'],
  trialTip(6, '获得士兵经验'),
  trialTip(7, '获得虎符和兵符'),
  ['觉醒', '大幅提升武将属性', levelOf('觉醒'), 'RoleLayer'],
  ['突破', '大幅提升装备属性', levelOf('突破'), 'BagLayer', BAGLAYER_TYPE.TYPE_EQUIP],
];

/**
 * Levels of functions inside the texts are filled in by `levelOf`, so they follow the function
 * list: the row for level 20 reads 25级 for the arena. Other figures, such as the five
 * breakthroughs, are plain text and have to be kept up by hand.
 */
const STRATEGIES: [level: number, heading: string, text: string][] = [
  [1, '招兵买马', '跟着主线任务闯关，攻下的城越多，挂机收益越高。耐打的武将放前排，弓手和谋士放后排。'],
  [
    10,
    '过关斩将',
    `每天爬一次过关斩将，多余的武将和装备拿去合成。别忘了到主城领俸禄，${levelOf('征收')}级起还能征收。`,
  ],
  [20, '每日战役', `酪团战役出产武将经验，次数每天都要用完。${levelOf('竞技场')}级后去竞技场争个好名次。`],
  [30, '美玉良朋', `给主力镶上玉石，四颗可合成更高一级。${levelOf('联盟')}级记得加入联盟，学习联盟技能。`],
  [40, '羁绊助战', '把与主力有羁绊的武将放进助战位，不上阵也能激活加成。久攻不下的城，守军过半日便会疲惫。'],
  [50, '青史留名', '正史副本尽量打满三星，正史商店物美价廉。讨伐吕布每天两场，不要错过。'],
  [60, '灵符加身', '灵符按比例提升属性，武将越强越划算。先喂满一枚高星灵符。'],
  [70, '精兵强将', '先训练主力武将所带的兵种，进阶到十阶即可转职。'],
  [80, '潜能觉醒', `留好同名武将和觉醒丹，${levelOf('觉醒')}级即可觉醒。`],
  [90, '神兵突破', '红色装备可以突破五次，优先突破主力输出的兵器。'],
];

/**
 * Puts two kinds of rows into one table with the same columns: type 1 has a name and a screen to
 * jump to, type 2 is only read, so its name and jump hold -1.
 */
function tipRows(): TipRow[] {
  // A strategy has no name column of its own, so its heading travels inside the tip text as
  // markup, a line above the body.
  const strategy = (heading: string, text: string) =>
    span(heading, { color: '#c8321e', size: 24, bold: true }) + BR + span(text, { color: '#522f09', size: 20 });
  // The defaults turn missing indexes into -1: 突破 gives only the bag tab, so it gets `index1` from
  // the tuple and `index2` -1. `as const` keeps -1 a literal type where it would otherwise widen
  // to `number`.
  return numbered(101, [
    ...ACTIVITIES.map(([name, tip, level, jump, index1 = -1, index2 = -1]) => ({
      type: 1,
      name,
      tip,
      level,
      jump,
      index1,
      index2,
    })),
    ...STRATEGIES.map(([level, heading, text]) => ({
      type: 2,
      name: -1 as const,
      tip: strategy(heading, text),
      level,
      jump: -1 as const,
      index1: -1,
      index2: -1,
    })),
  ]);
}

/**
 * `obtainRow` reads these by position, and the first three are all strings, so swapping two of
 * them would compile and show the wrong text. The icon goes without its extension, which is added
 * there. A screen of -1 means there is nowhere to send the player, as with 保卫洛阳.
 */
type Way = [
  name: string,
  icon: string,
  describe: string,
  level: number,
  screen: string | -1,
  first?: number,
  second?: number,
];

/**
 * The currency's name serves three times: to find the shop, to name it and to describe it, so 元宝
 * gives 元宝商店 and 用元宝购买. Pages are passed on counted from 0, hence page 1 becomes 0.
 */
function shop(currency: string, icon: string): Way {
  const { page, level } = shopFor(currency);
  return [`${currency}商店`, `tongyong/${icon}`, `用${currency}购买`, level, 'ShopLayer', page - 1];
}

/** The trial opens before most of its chapters do. */
const trial = (chapter: number): Way => [
  '酪团战役',
  'tongyong/gn_zhanyi',
  `通关${TRIAL_CHAPTERS[chapter]}获得，${trialLevel(chapter)}级开启`,
  levelOf('酪团战役'),
  'KruvLayer',
];

/**
 * `satisfies` checks each entry as a `Way` yet keeps the exact keys, so a misspelt way in the
 * lists below fails to compile. The levels and shops are looked up while this module loads; the
 * modules they come from must therefore not import this one, or they could be read before they are
 * filled.
 */
const WAYS = {
  recharge: ['充值', 'tongyong/m_chongzhitu', '前往充值获取元宝', 1, 'ChongZhiLayer'],
  heroExpTrial: trial(0),
  silverTrial: trial(1),
  refiningTrial: trial(3),
  soldierExpTrial: trial(6),
  tallyTrial: trial(7),
  silverExchange: [
    '钱币兑换',
    'tongyong/hd_tongbiduihuan',
    '用元宝兑换',
    1,
    'ActionBgLayer',
    TYPE_WELFARE,
    ACT.TYPE_银币,
  ],
  expExchange: [
    '武将经验兑换',
    'tongyong/hd_wujingjinyan',
    '用元宝兑换',
    1,
    'ActionBgLayer',
    TYPE_WELFARE,
    ACT.TYPE_武将,
  ],
  tasks: ['每日任务', 'tongyong/m_renwutu', '完成任务获得', 1, 'TaskLayer'],
  levy: ['征收', 'item/zhengshouka', '在主城征收获得', levelOf('征收'), 'CollectLayer'],
  sweep: ['扫荡', 'tongyong/yinbi', '扫荡关卡获得', 1, 'SweepLayer'],
  diamondShop: shop('元宝', 'yuanbao'),
  honorShop: shop('威望', 'weiwang'),
  exploitShop: shop('功勋', 'gongxun'),
  tianyunShop: shop('天运', 'tianyun'),
  wushuangShop: shop('无双币', 'wushuangbi'),
  ingotShop: shop('金锭', 'yinding'),
  rebellion: ['平叛剿匪', 'tongyong/gn_pingpan', '剿灭叛军获得', levelOf('平叛剿匪'), 'PdplLayer'],
  warlords: ['群雄逐鹿', 'tongyong/rc_qunxiongzhulutu', '战胜对手获得', levelOf('群雄逐鹿'), 'QxzlLayer'],
  worldBoss: ['讨伐吕布', 'tongyong/gn_tflbtu', '参与讨伐获得', levelOf('讨伐吕布'), 'TflbLayer'],
  arena: ['竞技场', 'tongyong/gn_jingjichangtu', '挑战与排名奖励', levelOf('竞技场'), 'ArenaLayer'],
  alliance: ['联盟', 'tongyong/gn_lianmeng', '参与联盟活动获得', levelOf('联盟'), 'GangMainLayer'],
  capital: ['保卫洛阳', 'tongyong/rc_baoweiluoyangtu', '参与洛阳攻防获得', levelOf('保卫洛阳'), -1],
  battlefield: ['乱世战场', 'tongyong/hd_luanshizhanchang', '参与战场争夺获得', levelOf('乱世战场'), 'LszcReadyLayer'],
} satisfies Record<string, Way>;
type WayName = keyof typeof WAYS;

/**
 * The `Record` demands an entry for each currency, so a new one cannot be forgotten; `undefined`
 * says outright that it gets no row. JavaScript lists integer keys in ascending order, so it is
 * the type numbers, not the order written here, that decide which rows come first.
 */
const CURRENCY_WAYS: Record<Currency['type'], [describe: string, WayName[]] | undefined> = {
  [ITEM_TYPE.TYPE_DIAMOND]: ['通行天下的硬通货，可用于招募和购物。', ['recharge', 'arena']],
  [ITEM_TYPE.TYPE_SILVER]: [
    '强化、进阶、升级技能都少不了它。',
    ['silverTrial', 'silverExchange', 'tasks', 'levy', 'sweep'],
  ],
  [ITEM_TYPE.TYPE_HERO_EXP]: ['用于提升武将等级。', ['expExchange', 'tasks', 'heroExpTrial']],
  [ITEM_TYPE.TYPE_HONOR]: ['可在威望商店购买物品。', ['arena']],
  [ITEM_TYPE.TYPE_EXPLOIT]: ['可在功勋商店购买物品。', ['rebellion']],
  [ITEM_TYPE.TYPE_天运]: ['可在天运商店购买物品。', ['warlords']],
  [ITEM_TYPE.TYPE_无双币]: ['可在无双币商店购买物品。', ['worldBoss']],
  [ITEM_TYPE.TYPE_贡献]: ['用于学习联盟技能，或在联盟商店购物。', ['alliance']],
  [ITEM_TYPE.TYPE_金锭]: ['可在金锭商店购买物品。', ['capital']],
  [ITEM_TYPE.TYPE_士兵经验]: ['用于在兵营训练士兵。', ['soldierExpTrial']],
  [ITEM_TYPE.TYPE_霸主令]: ['可在联盟商店购买物品。', ['alliance']],
  [ITEM_TYPE.TYPE_勇武]: undefined,
  [ITEM_TYPE.TYPE_神威]: undefined,
  [ITEM_TYPE.TYPE_将缘]: undefined,
};

/**
 * Items with the same ways share an entry, and each id becomes a row of its own. `range` includes
 * both ends. Rows follow this order rather than the item ids: 51038 to 51043 come before 51029. An
 * id listed in two entries would get two rows.
 */
const ITEM_WAYS: [ids: number[], WayName[]][] = [
  [
    [51001, 51002],
    ['tasks', 'honorShop', 'exploitShop', 'tianyunShop'],
  ],
  [range(51003, 51010), ['diamondShop', 'honorShop', 'exploitShop', 'tianyunShop', 'wushuangShop', 'ingotShop']],
  [[51011], ['diamondShop', 'ingotShop']],
  [[51012], ['diamondShop', 'refiningTrial', 'exploitShop', 'ingotShop']],
  [[51020], ['ingotShop', 'alliance']],
  [
    [51021, 51022],
    ['diamondShop', 'tallyTrial', 'ingotShop'],
  ],
  [range(51023, 51028), ['diamondShop', 'honorShop', 'tianyunShop', 'wushuangShop', 'ingotShop']],
  [range(51038, 51043), ['battlefield']],
  [
    [51029, 51030],
    ['diamondShop', 'wushuangShop'],
  ],
];

/**
 * Turns a list of ways into parallel columns of seven slots, where the same slot in each column
 * belongs to the same way. The order of `names` is thus the order of the ways in the row. The
 * longest list now has six.
 */
function obtainRow(type: number, tid: number, describe: string, names: WayName[]): Omit<ObtainRow, 'id'> {
  // Takes one field from each way and fills the rest with -1: for `['arena']` the name column is
  // 竞技场 followed by six times -1.
  const column = <T>(pick: (way: Way) => T) =>
    padded(
      names.map((name) => pick(WAYS[name])),
      7,
      -1 as const,
    );
  // The indexes need `??`, since `||` would turn the first shop page, 0, into -1. `lvcondition` is
  // padded apart from the others because its empty slots hold level 1, not -1.
  return {
    type,
    tid,
    describe,
    listname: column((way) => way[0]),
    listicon: column((way) => `${way[1]}.png`),
    listdes: column((way) => way[2]),
    linktype: column((way) => way[4]),
    Layernumb: column((way) => way[5] ?? -1),
    numb: column((way) => way[6] ?? -1),
    lvcondition: padded(
      names.map((name) => WAYS[name][3]),
      7,
      1,
    ),
  };
}

/**
 * Currencies come first, then items; `getjump` gets 11 rows of the one and 29 of the other.
 */
function obtainRows() {
  // An id that the item table lacks gives an empty description instead of an error.
  const describe = (id: number) => itemRows().find((item) => item.id === id)?.describe ?? '';
  // A currency is known by its type alone, so its `tid` is -1; items all share one type and are
  // told apart by `tid`. The empty array makes `flatMap` drop currencies without ways.
  // `Object.entries` hands the types back as strings, hence `Number`.
  const rows = [
    ...Object.entries(CURRENCY_WAYS).flatMap(([type, ways]) => (ways ? obtainRow(Number(type), -1, ...ways) : [])),
    ...ITEM_WAYS.flatMap(([ids, ways]) => ids.map((id) => obtainRow(ITEM_TYPE.TYPE_ITEM, id, describe(id), ways))),
  ];
  // The first three rows take 101 to 103 and the fourth starts at 106, so 104 and 105 stay unused.
  // The cut goes by position: a currency that sorts among the first three would push another past
  // the gap.
  return [...numbered(101, rows.slice(0, 3)), ...numbered(106, rows.slice(3))];
}

/**
 * The table index picks up this export by its name, and each key becomes the file name under
 * `res/json`. A key that another module uses too makes the writing throw. The functions run only
 * when the texts are first asked for.
 */
export const tables: TableWriters = {
  tip: tipRows,
  getjump: obtainRows,
  // These icons carry their extension already, unlike those of the ways above.
  promote: () =>
    numbered(101, [
      { name: '武将培养', icon: 'tongyong/gn_tflbtu.png', uiname: 'RoleLayer' },
      { name: '装备提升', icon: 'item/k_003.png', uiname: 'RoleLayer' },
      { name: '增强阵容', icon: 'tongyong/gn_xunbaotu.png', uiname: 'SummonLayer' },
      { name: '充值活动', icon: 'tongyong/m_chongzhitu.png', uiname: 'ChongZhiLayer' },
    ]),
};
