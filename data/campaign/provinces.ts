/**
 * Holds the provinces and derives from them the flat list of cities on which the campaign's tables
 * are built. Compact tuples are unpacked into Province objects, and these are spread into cities
 * that keep a reference to their province. Position carries meaning here: the order of the tuples
 * is the order of conquest, the order of the towns gives their places, and both together fix each
 * city's id.
 */
export interface Province {
  /** Its number on the world map. */
  state: number;
  /**
   * A single character marks a tribal land: explanation in world.ts tests the length of this name
   * to choose its wording.
   */
  name: string;
  /** Who holds it, or most of it, as the city list says. */
  holder: string;
  /** The foot of its button on the world map. */
  point: readonly [x: number, y: number];
  /** Milliseconds per step of the march to the next province. */
  pace: number;
  /** The generals and chieftains who defend it, weakest first. */
  defenders: string[];
  /**
   * Bare town names in the order they are taken. The last is held by the last of the defenders,
   * unless a story scene names another leader.
   */
  cities: string[];
}

/**
 * Both lists at the end are joined by single spaces; a doubled or trailing space would yield an
 * empty name when they are split.
 */
type Line = [
  state: number,
  name: string,
  holder: string,
  x: number,
  y: number,
  pace: number,
  defenders: string,
  cities: string,
];

/**
 * Moving a row renumbers cities, and with them stages, so the scenes in PLOTS would land
 * elsewhere. The state is free of this order: the thirteenth row has state 16. The last row has no
 * march to a next province, hence its pace of 0.
 */
const LINES: Line[] = [
  [
    1,
    '凉州',
    '魏国',
    367,
    327,
    300,
    'liaohua chengyuanzhi zumao zhangliang caohong lidian zhoucang qushuai panfeng shanzei yuejin liru zhangbao huaxiong machao dongzhuo',
    '西郡 张掖郡 酒泉郡 敦煌郡 陇西郡 武威郡 金城郡 安定郡 天水郡',
  ],
  [
    2,
    '并州',
    '魏国',
    605,
    250,
    300,
    'caohong lidian shanzei yuejin yujin xuhuang zhangliao lvbu',
    '上郡 西河郡 太原郡 上党郡 雁门郡 云中郡',
  ],
  [
    3,
    '冀州',
    '魏国',
    744,
    237,
    350,
    'panfeng zhangliang yaodao zhangbao zhanghe yanliang wenchou zhenji yuanshao zhangjiao',
    '常山郡 中山郡 赵郡 巨鹿郡 广平郡 阳平郡 清河郡 安平郡 博陵郡 河间郡 渤海郡 乐陵郡 魏郡',
  ],
  [
    4,
    '幽州',
    '魏国',
    968,
    159,
    300,
    'chengyuanzhi qushuai handang xunyu tadun zhangfei guojia zhaoyun',
    '涿郡 代郡 上谷郡 渔阳郡 北平郡 辽西郡 辽东郡',
  ],
  [5, '胡', '胡人', 399, 186, 350, 'shanzei yaodao huaxiong mayunlu tadun kebineng', '弹汗山 阴山 朔方 狼居胥'],
  [
    6,
    '司隶',
    '魏国',
    587,
    396,
    300,
    'liru huaxiong xuhuang diaochan simayi dongzhuo lvbu',
    '扶风郡 冯翊郡 长安 弘农郡 河东郡 洛阳',
  ],
  [
    7,
    '兖州',
    '魏国',
    754,
    333,
    300,
    'lidian yujin xunyu xuchu xiahouyuan dianwei guojia xiahoudun caocao',
    '陈留郡 东郡 济阴郡 山阳郡 任城郡 东平郡 济北郡 泰山郡 濮阳',
  ],
  [
    8,
    '青州',
    '魏国',
    885,
    272,
    400,
    'qushuai yaodao yuejin zhanghe taishici yuanshao zhangjiao',
    '平原郡 济南郡 乐安郡 齐郡 北海郡 东莱郡',
  ],
  [
    9,
    '益州',
    '蜀国',
    356,
    535,
    350,
    'mizhu weiyan jiangwei huangzhong machao zhangfei pangtong zhaoyun zhugeliang liubei',
    '汉中郡 武都郡 阴平郡 梓潼郡 巴西郡 巴东郡 巴郡 涪陵郡 江阳郡 犍为郡 广汉郡 汶山郡 汉嘉郡 朱提郡 越巂郡 成都',
  ],
  [
    10,
    '荆州',
    '蜀国',
    635,
    576,
    300,
    'zhoucang guanping xushu shamoke weiyan huangzhong huangyueying zhugeliang guanyu',
    '上庸郡 新城郡 南阳郡 新野 樊城 襄阳郡 江夏郡 宜都郡 武陵郡 零陵郡 桂阳郡 长沙郡 江陵',
  ],
  [
    11,
    '豫州',
    '魏国',
    721,
    446,
    300,
    'caohong xunyu huatuo xuchu xiahouyuan xiahoudun simayi caocao',
    '汝南郡 弋阳郡 陈郡 梁郡 谯郡 颍川郡 许昌',
  ],
  [
    12,
    '徐州',
    '魏国',
    844,
    395,
    300,
    'mizhu shuikou zhangliao zhangfei diaochan guanyu lvbu',
    '小沛 彭城郡 琅琊郡 东海郡 广陵郡 下邳',
  ],
  [
    16,
    '扬州',
    '吴国',
    839,
    582,
    400,
    'huanggai lusu ganning taishici daqiao xiaoqiao sunshangxiang sunce zhouyu sunquan',
    '寿春 合肥 庐江郡 柴桑 豫章郡 鄱阳郡 丹阳郡 会稽郡 吴郡 建业',
  ],
  [
    15,
    '交州',
    '吴国',
    556,
    760,
    350,
    'zumao lingtong bulianshi shuikou lvmeng luxun sunquan',
    '南海郡 苍梧郡 郁林郡 合浦郡 九真郡 交趾郡',
  ],
  [14, '蛮', '南蛮', 124, 740, 400, 'yaodao shanzei shamoke mulu wutugu menghuo', '泸水 秃龙洞 盘蛇谷 银坑山'],
  [13, '羌', '西羌', 118, 356, 0, 'kebineng jiangwei machao mayunlu lvbu cheliji', '河曲 西海 泗水'],
];

/** In the order of conquest. */
export const PROVINCES: Province[] = LINES.map(([state, name, holder, x, y, pace, defenders, cities]) => ({
  state,
  name,
  holder,
  point: [x, y],
  pace,
  defenders: defenders.split(' '),
  cities: cities.split(' '),
}));

/** Towns of the two southern provinces that Wei has kept or taken. */
const WEI_OUTPOSTS = ['南阳郡', '新野', '樊城', '襄阳郡', '寿春', '合肥'];

/**
 * Numbered only after flattening, so the index counts through all provinces while place starts at
 * 0 in each. 上郡, the first town of the second row, comes after nine others and gets id 110, shunxu
 * 2 and place 0.
 */
export const CITIES = PROVINCES.flatMap((province, order) =>
  province.cities.map((town, place) => ({
    province,
    shunxu: order + 1,
    place,
    name: `${province.name}-${town}`,
    holder: WEI_OUTPOSTS.includes(town) ? '魏国' : province.holder,
  })),
).map((city, index) => ({ id: 101 + index, ...city }));

export type City = (typeof CITIES)[number];
