import { type SecondaryStatistic, STATISTICS } from '@/core/heroes/statisticTable';
import type { HeroRow, SoldierAdvanceRow, TableStatistics } from '@/core/heroes/tables';
import { range } from '@/core/numbers';
import { UNIT_ACTIONS } from '@/core/unitActions';
import { evolutionCost, halfOfItems, item, retreatReturn, silver, stepBackReturn } from '../rewards';
import {
  ARMS,
  bossAnimation,
  bulletImage,
  ENGINES,
  FORMS,
  headIcon,
  SOLDIERS,
  soldierAnimation,
  type Troop,
} from '../roster';
import { at, numbered, type TableWriters } from '../writer';

/** Columns of the hero table's format that nothing reads. */
const SPARE_COLUMNS = {
  armsnum: -1,
  attribute: -1,
  heroanimation: -1,
  num: -1,
  parameter: -1,
  restraint: -1,
  speed: -1,
  formation: -1,
};

/** A unit without statistics, anger or skill: what every row of the hero table starts from. */
export const PLAIN_UNIT = {
  ...SPARE_COLUMNS,
  bust: -1,
  quality: 1,
  power: 4,
  position: -1,
  attack: 0,
  pdefense: 0,
  sefense: 0,
  life: 0,
  strike: 0,
  antiriot: 0,
  fit: 0,
  dodge: 0,
  initialanger: 0,
  fullanger: 0,
  increaselanger: 0,
  frequency: 130,
  increase: 0,
  reduce: 0,
  dpstype: -1,
  god: 0,
  describe: '',
  dialogue: [],
  kezhi: '',
  skillword: '',
  skilldes: '',
  skillicon: '',
  skillname: -1,
  skilleffect: -1,
  launchtime: UNIT_ACTIONS.ani_attack.hit,
} satisfies Partial<HeroRow>;

/** Of a line's secondary statistic: what each job starts with, and the gain of its advances and of the change to it. */
type Specials = readonly (readonly [start: number, gain: number])[];

const RISING: Specials = [
  [0, 0],
  [25, 25],
  [300, 25],
  [575, 25],
  [1025, 25],
  [1575, 25],
];
/** The riders of 并州 dodge a little worse than those of 幽州. */
const OF_RIDERS = RISING.with(3, [475, 25]);
/** With the least that a general has of his own this is full anger, and more would count for nobody. */
const OF_ANGER = [...RISING.slice(0, 4), [900, 0], [900, 0]] as const;

interface Line {
  jobs: string[];
  describe: string;
  /** What the line is good at, and its gains per level in the first job. */
  trait: string;
  gains: [attack: number, pdefense: number, sefense: number, life: number];
  /** What it raises besides. */
  special: SecondaryStatistic;
  specials: Specials;
}

const LINES: Line[] = [
  {
    jobs: ['轻骑兵', '重骑兵', '幽州突骑', '并州狼骑', '西凉铁骑', '虎豹骑'],
    describe: '来去如风，为武将提升生命与闪避。',
    trait: '生命',
    gains: [30, 15, 15, 225],
    special: 'dog',
    specials: OF_RIDERS,
  },
  {
    jobs: ['见习法师', '初级法师', '中级法师', '高级法师', '大法师', '护国法师'],
    describe: '呼风唤雨，为武将提升攻击与暴击。',
    trait: '攻击',
    gains: [42, 11, 15, 150],
    special: 'cri',
    specials: RISING,
  },
  {
    jobs: ['盾兵', '刀盾兵', '近卫兵', '虎卫兵', '白耳兵', '陷阵营'],
    describe: '坚如磐石，为武将提升双防与抗暴。',
    trait: '双防',
    gains: [24, 21, 21, 180],
    special: 'duc',
    specials: RISING,
  },
  {
    jobs: ['枪兵', '丹阳兵', '青州兵', '大戟兵', '虎贲义从', '先登死士'],
    describe: '攻守均衡，为武将提升初始怒气。',
    trait: '平均',
    gains: [33, 16, 16, 180],
    special: 'ang',
    specials: OF_ANGER,
  },
  {
    jobs: ['药师学徒', '药师', '郎中', '医师', '神医', '医圣'],
    describe: '随军行医，为武将提升初始怒气。',
    trait: '平均',
    gains: [33, 16, 16, 180],
    special: 'ang',
    specials: OF_ANGER,
  },
  {
    jobs: ['短弓兵', '长弓兵', '弩兵', '神射手', '横江射手', '元戎弩兵'],
    describe: '箭如飞蝗，为武将提升攻击与命中。',
    trait: '攻击',
    gains: [42, 15, 11, 150],
    special: 'hit',
    specials: RISING,
  },
];

/** Per job: the gains of one advance in levels' worth. */
const ADVANCE_IN_LEVELS = [12, 18, 27, 40, 60, 90];
/** The formula of the advance gain gives this many gains at +10. */
const GAINS_AT_TEN = 17;

const JOB_CHANGES: [silver: number, tallies: number, orders: number][] = [
  [100000, 25, 10],
  [500000, 50, 25],
  [2500000, 100, 50],
  [12500000, 200, 80],
  [62500000, 800, 400],
];

const JOBS = LINES.flatMap((line, index) =>
  line.jobs.map((name, tier) => ({
    line,
    troop: at(SOLDIERS, index),
    id: at(SOLDIERS, index).id + 10 * tier,
    name,
    tier,
  })),
);
type Job = (typeof JOBS)[number];

function gains({ gains: [attack, pdefense, sefense, life] }: Line, times: number): TableStatistics {
  return { attack: attack * times, pdefense: pdefense * times, sefense: sefense * times, life: life * times };
}

function troopRow({ id, key, name, type, bullet }: Troop, animation: string, arms = id): HeroRow {
  return {
    ...PLAIN_UNIT,
    id,
    name,
    icon: headIcon(key),
    animation,
    arms,
    type,
    bullet: bullet ? bulletImage(bullet) : -1,
  };
}

function jobRow({ line, troop, id, name, tier }: Job): HeroRow {
  // A new job starts a little above the old one at +10.
  const inherited = ADVANCE_IN_LEVELS.slice(0, tier).reduce((sum, levels) => sum + levels * (GAINS_AT_TEN + 1), 0);
  return {
    ...troopRow({ ...troop, id, name }, soldierAnimation(troop.key, at(FORMS, Math.floor(tier / 2)), tier % 2 === 1)),
    ...gains(line, inherited),
    [STATISTICS[line.special].column]: at(line.specials, tier)[0],
    quality: tier + 1,
    describe: line.describe,
  };
}

/** The rows of the hero table that are no generals. */
export const troopRows = (): HeroRow[] => [
  ...JOBS.map(jobRow),
  ...SOLDIERS.slice(LINES.length).map((troop) => troopRow(troop, soldierAnimation(troop.key))),
  ...ENGINES.map((engine) => troopRow(engine, bossAnimation(engine.key), ARMS.shield)),
];

function jobChangeCost({ troop }: Job, fromTier: number) {
  const cost = JOB_CHANGES[fromTier];
  return cost ? [silver(cost[0]), item('虎符', cost[1]), item(51023 + troop.id - ARMS.rider, cost[2])] : [];
}

function advanceRow(job: Job): SoldierAdvanceRow {
  const { line, troop, id, name, tier } = job;
  return {
    id,
    name,
    type: troop.id,
    ...gains(line, at(ADVANCE_IN_LEVELS, tier)),
    characteristic: STATISTICS[line.special].name,
    special: line.trait,
    adattributetype: STATISTICS[line.special].type,
    adatributenum: at(line.specials, tier)[1],
    rebirthlv: tier,
    evolutionid: tier < 5 ? id + 10 : -1,
    degenerationid: tier > 0 ? id - 10 : -1,
    ...evolutionCost(3, jobChangeCost(job, tier)),
    ...retreatReturn(4, halfOfItems(jobChangeCost(job, tier - 1))),
  };
}

const ADVANCE_COSTS = [
  [2500, 1320, 1, 10],
  [10000, 5290, 20, 30],
  [50000, 26450, 60, 100],
  [250000, 79350, 200, 300],
  [1250000, 238050, 600, 1000],
  [6250000, 714150, 2000, 3000],
] as const;

export const tables: TableWriters = {
  soldiergrade: () => JOBS.map(({ id, name, line }) => ({ id, name, ...gains(line, 1) })),
  soldieradvanced: () => JOBS.map(advanceRow),
  soldierlvcost: () => range(1, 6).map((id) => ({ id, type: 20000 + id, basecost: 0, growthcost: 2000, limit: 150 })),
  soldieradvancedcost: () =>
    numbered(
      10001,
      ADVANCE_COSTS.map(([basecost, growthcost, symbasecost, symgrowthcost], quality) => ({
        quality,
        basecost,
        growthcost,
        symbasecost,
        symgrowthcost,
        ...stepBackReturn(item('兵符', symgrowthcost / 2)),
      })),
    ),
};
