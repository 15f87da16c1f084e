/*
 * Generates the stages of three kinds of battle, with enemies, strength and rewards, and a fixed
 * menu of five modes. Rows are computed from a stage number or a chapter's position: enemyLineUp
 * supplies the enemies, stepAt and curveAt read amounts from sparse tables keyed by stage or
 * level, and rewards and the listsNamed functions turn goods into columns. The chapter lists run
 * in parallel and must keep the same order.
 */
import { range } from '@/core/numbers';
import { equipCard, heroCard, jadeCard } from '../goods/items';
import { enemyLineUp, guardAt, portraitOf } from '../heroes/enemies';
import { diamonds, type Goods, heroExp, item, jade, listsNamed, rewards, silver, soldierExp } from '../rewards';
import { general, headIcon, KINGDOMS } from '../roster';
import { at, curveAt, numbered, repeated, stepAt, type TableWriters } from '../writer';

const firstClear = listsNamed('firsttype', 'firstid', 'firstnum');
const milestoneRewards = listsNamed('type', 'rewardid', 'number');

/**
 * For floors 61 to 80, in order. Lower floors find no entry and fall back to three times their
 * number, so the level goes from 180 on floor 60 to 190 on floor 61.
 */
const TOP_FLOOR_LEVELS = [
  190, 201, 213, 225, 238, 252, 267, 283, 299, 316, 334, 354, 375, 397, 420, 445, 471, 499, 528, 559,
];
/** Gentle as far as a seasoned line-up climbs; the fourth floor is a breather. */
export const TOWER_POWER = {
  1: 230000,
  3: 280000,
  4: 270000,
  30: 2500000,
  60: 307859000,
  61: 323251950,
  80: 816841563,
};
/**
 * Keys are the first floor of each step: floors 1 to 5 give 2000, floor 6 gives 10000, and from 46
 * on it stays at 1500000.
 */
const FLOOR_SILVER = {
  1: 2000,
  6: 10000,
  11: 20000,
  16: 40000,
  21: 80000,
  26: 160000,
  31: 320000,
  36: 640000,
  41: 1000000,
  46: 1500000,
};

/**
 * Above floor 60 two goods drop instead of one, and with the silver they fill the three slots of
 * towerFloor. Floor 70 still gives 2 and 1 of them; floor 71 gives 5 and 2.
 */
function floorDrops(floor: number) {
  if (floor > 60) return [item('装备精炼卡', floor > 70 ? 5 : 2), item(jadeCard(4), floor > 70 ? 2 : 1)];
  return [item(heroCard(stepAt({ 1: 1, 6: 2, 14: 3, 20: 4, 32: 5 }, floor)))];
}

/**
 * The guard is picked once, and portrait, power and line-up all come from it, so what the row
 * shows agrees with whom it fields.
 */
function towerFloor(level: number) {
  const guard = guardAt(level, 80);
  return {
    id: 200 + level,
    level,
    ...portraitOf(guard),
    power: KINGDOMS[guard.kingdom],
    dps: curveAt(TOWER_POWER, level),
    herolv: TOP_FLOOR_LEVELS[level - 61] ?? 3 * level,
    ...rewards(3, [silver(stepAt(FLOOR_SILVER, level)), ...floorDrops(level)]),
    ...firstClear(3, [diamonds(20)]),
    probability: [100, 30, 30],
    ...enemyLineUp(guard, level),
    grade: repeated(curveAt({ 1: 2, 80: 70586 }, level), 6),
  };
}

/**
 * Odd multiples of five give hero cards and the tens equipment cards: layer 25 gives two
 * heroCard(4), layer 30 two equipCard(4). Above layer 60 the amounts are 5 and 1, doubled from 75
 * on, as layers come in fives.
 */
function towerMilestone(layer: number) {
  const card = layer % 10 ? heroCard : equipCard;
  const times = layer > 70 ? 2 : 1;
  const goods =
    layer > 60
      ? [item('装备精炼卡', 5 * times), item(jadeCard(4), times)]
      : [item(card(stepAt({ 5: 3, 25: 4, 45: 5 }, layer)), 2)];
  return {
    layer,
    ...milestoneRewards(3, [silver(stepAt({ 5: 10000, 15: 20000, 30: 30000, 40: 40000, 50: 50000 }, layer)), ...goods]),
  };
}

/** The chapters of the campaign trial, each named for its dish. */
export const TRIAL_CHAPTERS = [
  '奶香酪团',
  '黄金酥饼',
  '桂花米糕',
  '铁板炙肉',
  '五味符粽',
  '翡翠玉羹',
  '行军锅盔',
  '虎头馒首',
] as const;

/** `between(a, b)` runs from a on a chapter's first stage to b on its fifth. */
type Drops = (between: (first: number, last: number) => number, stage: number) => Goods[];

/** By stage. They rise early, since the first week's growth hangs on them. */
const HERO_EXP_DROPS = [30000, 220000, 260000, 280000, 300000];
/**
 * By stage as well. The chapter repeats the amount in three slots, so its first stage lists 240000
 * in all.
 */
const SILVER_DROPS = [80000, 380000, 440000, 470000, 500000];

/**
 * Position ties a chapter to its name, ground and card text, so a new order here needs the same
 * order in those lists. Drops are functions because the amounts depend on the stage: between(3,
 * 11) gives 3, 5, 7, 9 and 11.
 */
const CHAPTERS: [rank: number, levels: number[], Drops][] = [
  [90, [20, 50, 80, 110, 140], (_, stage) => repeated(heroExp(at(HERO_EXP_DROPS, stage)), 3)],
  [80, [35, 70, 95, 120, 145], (_, stage) => repeated(silver(at(SILVER_DROPS, stage)), 3)],
  [75, [40, 65, 95, 120, 145], (between) => [item('聚魂草', between(3, 11)), item('通神香', between(2, 10))]],
  [65, [60, 80, 100, 120, 140], (between) => repeated(item('装备精炼卡', between(3, 10)), 2)],
  [70, [50, 75, 100, 125, 145], (between) => [item('劣质符纸', between(12, 30)), item('普通符纸', between(2, 10))]],
  [
    85,
    [30, 55, 85, 115, 135],
    (between) => [item(jadeCard(between(1, 2)), between(4, 8)), item(jadeCard(between(2, 3)), between(1, 4))],
  ],
  [50, [75, 90, 110, 130, 150], (between) => repeated(soldierExp(between(30000, 300000)), 3)],
  [45, [75, 90, 110, 130, 150], (between) => [item('虎符', between(2, 6)), item('兵符', between(3, 10))]],
];

/** From which a chapter's first stage is open. */
export const trialLevel = (chapter: number) => at(at(CHAPTERS, chapter)[1], 0);

/**
 * By chapter, one for each of the eight; a ground may serve two chapters, as ditu2 does.
 */
const CHAPTER_GROUNDS = ['ditu2', 'ditu4', 'paihangbangditu', 'ditu1', 'ditu2', 'pdplditu', 'ditu3', 'ditu4'];

/** What each chapter's card promises. */
export const TRIAL_DROPS = ['武将经验', '钱币', '转生材料', '精炼卡', '符纸', '玉石', '士兵经验', '虎符兵符'];

/**
 * The chapter counts from 0, so ids run from 101 to 105 for the first and from 801 to 805 for the
 * last. The level steers enemies and power, while the stage, 0 to 4, steers the drops.
 */
function trialStages([rank, levels, drops]: (typeof CHAPTERS)[number], chapter: number) {
  return levels.map((level, stage) => {
    // One leader for each wave. Adding the wave asks guardAt for three successive places, and
    // adding the chapter shifts them between chapters that share a level. Level 20 in the first
    // chapter asks for 20, 21 and 22.
    const leaders = range(0, 2).map((wave) => guardAt(level + wave + chapter, 160));
    const wave = (index: number) => enemyLineUp(at(leaders, index), level);
    const grade = repeated(level, 6);
    // Dividing by 4, the index of the last stage, makes the fifth stage give exactly the second
    // bound. Without rounding, between(1, 2) would ask for a jade card of grade 1.25 on the second
    // stage.
    const goods = drops((first, last) => Math.round(first + ((last - first) * stage) / 4), stage);
    // The first wave goes into the columns without a number, the next two into those ending in 1
    // and 2. dps holds 80, 90 and 100 percent of the level's figure.
    return {
      id: 100 * chapter + 101 + stage,
      name: at(TRIAL_CHAPTERS, chapter),
      level,
      rank,
      difficulty: stage + 1,
      picture: [
        `res/ui/${at(CHAPTER_GROUNDS, chapter)}.png`,
        `lilian/dish${chapter + 1}.png`,
        `word/kruv_title${chapter + 1}.png`,
        `word/kruv_drop${chapter + 1}.png`,
      ],
      icon: leaders.map(({ key }) => headIcon(key)),
      heroname: leaders.map(({ name }) => name),
      herolv: repeated(level, 3),
      dps: [0.8, 0.9, 1].map((share) => Math.round(share * curveAt({ 20: 150000, 150: 100000000 }, level))),
      front: wave(0).front,
      after: wave(0).after,
      grade,
      front1: wave(1).front,
      after1: wave(1).after,
      grade1: grade,
      front2: wave(2).front,
      after2: wave(2).after,
      grade2: grade,
      ...rewards(3, goods),
      ...firstClear(2, [diamonds(50)]),
    };
  });
}

/** The history dungeon's battles: the commander, and the initials and words of the title. */
export const BATTLES = [
  ['zhangjiao', 'hjqy', '黄巾起义'],
  ['dongzhuo', 'dzjj', '董卓进京'],
  ['lvbu', 'hlg', '虎牢关'],
  ['diaochan', 'lhj', '连环计'],
  ['caocao', 'sqzb', '收青州兵'],
  ['liubei', 'srxz', '三让徐州'],
  ['machao', 'qwca', '勤王长安'],
  ['yuanshao', 'gdzz', '官渡之战'],
  ['xiahoudun', 'bwp', '博望坡'],
  ['zhaoyun', 'cbp', '长坂坡'],
  ['zhouyu', 'cbzz', '赤壁之战'],
  ['huangzhong', 'cszz', '长沙之战'],
  ['zhangfei', 'wkg', '瓦口关'],
  ['guanyu', 'syqj', '水淹七军'],
  ['lvmeng', 'bydj', '白衣渡江'],
  ['luxun', 'ylzz', '夷陵之战'],
  ['menghuo', 'qqqz', '七擒七纵'],
  ['zhugeliang', 'lcqs', '六出祁山'],
  ['jiangwei', 'jfzy', '九伐中原'],
  ['simayi', 'sggj', '三国归晋'],
] as const;

/**
 * Keyed by the running number from 1 to 80, not by the level within a round of twenty.
 */
export const DUNGEON_POWER = {
  1: 2027000,
  10: 2400000,
  15: 3800000,
  20: 11537000,
  21: 20673000,
  41: 156591000,
  61: 844020000,
  67: 2520230215,
  80: 26964750906,
};

function dungeonStage(number: number) {
  // Number 20 becomes lvtype 1, level 20, and 21 becomes lvtype 2, level 1, so each of the four
  // rounds goes through BATTLES from the start.
  const [lvtype, level] = [Math.ceil(number / 20), ((number - 1) % 20) + 1];
  const [key, initials] = at(BATTLES, level - 1);
  // The hundreds change with every stage and come round after four. The steps begin at 5, 21, 37
  // and so on, where such a round begins, so each step covers full rounds. Number 8 gives 5400 + 5
  // = 5405.
  const stone = jade(5100 + 100 * ((level - 1) % 4) + stepAt({ 1: 4, 5: 5, 21: 6, 37: 7, 53: 8, 69: 9 }, number));
  const card = heroCard(stepAt({ 1: 2, 5: 3, 13: 4, 29: 5, 49: 6 }, number));
  // Commander and line-up go by level, while dps, herolv, grade and rewards go by the running
  // number, so number 21 brings back the first commander with higher figures. The fourth round
  // names its word pictures by level instead of by initials.
  return {
    id: 100 * lvtype + level,
    lvtype,
    level,
    name: general(key).name,
    icon: headIcon(key),
    bullet: headIcon(key),
    wordbullet: lvtype < 4 ? `word/zsfb_${initials}.png` : `word/zsfb_shilian${level}.png`,
    ...enemyLineUp(general(key), level),
    dps: curveAt(DUNGEON_POWER, number),
    herolv: curveAt({ 1: 26, 80: 3500 }, number),
    grade: repeated(number, 6),
    ...rewards(4, [silver(100000 * number), heroExp(50000 * number), stone, item(card, 5)]),
  };
}

export const tables: TableWriters = {
  // In order of falling priority, 99 to 95, which is not the order of the ids: 5 stands before 4.
  exercise: () => [
    {
      id: 1,
      name: '过关斩将',
      priority: 99,
      text: '可获得大量武将和装备',
      img: 'res/ui/paihangbangditu.png',
      img2: 'res/ui/yuanbaozhaomutu.png',
      img3: 'word/guoguanzhanjiang.png',
    },
    {
      id: 2,
      name: '酪团战役',
      priority: 98,
      text: '可获得各种丰富资源',
      img: 'res/ui/ditu2.png',
      img2: 'res/ui/putongxunbao.png',
      img3: 'word/laotuanzhanyi1.png',
    },
    {
      id: 3,
      name: '平叛剿匪',
      priority: 97,
      text: '可获得大量功勋',
      img: 'res/ui/pdplditu.png',
      img2: 'res/ui/pdpltu.png',
      img3: 'word/pdplzi.png',
    },
    {
      id: 5,
      name: '正史副本',
      priority: 96,
      text: '达到星级可购买稀有物品',
      img: 'res/ui/ditu4.png',
      img2: 'res/ui/zsfbtu.png',
      img3: 'word/zhengshifuben1.png',
    },
    {
      id: 4,
      name: '讨伐吕布',
      priority: 95,
      text: '可获得大量无双币',
      img: 'res/ui/ditu1.png',
      img2: 'res/ui/tflbtu.png',
      img3: 'word/taofalvbu1.png',
    },
  ],
  // Ends at 80, as TOP_FLOOR_LEVELS and the keys of TOWER_POWER do; more floors would need both
  // extended.
  pagoda: () => range(1, 80).map(towerFloor),
  // Sixteen milestones, for layers 5 to 80, numbered from 101 to 116.
  passreward: () =>
    numbered(
      101,
      range(1, 16).map((n) => towerMilestone(5 * n)),
    ),
  curdlebattle: () => CHAPTERS.flatMap(trialStages),
  legend: () => range(1, 80).map(dungeonStage),
};
