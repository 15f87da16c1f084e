/*
 * Writes the beginner's guide and the dialogues tied to the first visit of a screen. The guide is
 * kept here as one tuple per click, grouped into steps, and `guideRow` turns each step into a row
 * of parallel columns with a fixed number of slots. First visits need no such turning and are only
 * numbered.
 */
import type { GuideRow } from '@/hud/tables';
import { numbered, padded, type TableWriters } from '../writer';

/**
 * Each step opens with exactly one of these; the clicks after it are milestones or plain ones.
 */
const RESUME = 2;
const MILESTONE = 1;
const PLAIN = 0;
/**
 * Marks the unused slots of `guildtype`. Padding with 0 would not do there, as 0 is `PLAIN` and
 * would look like one more click.
 */
const END = -1;
/**
 * The slots in each column. The longest step now has seven clicks.
 */
const SUBSTEPS = 14;

/**
 * `guideRow` picks these fields by number, so their order is fixed. A dialogue of 0 stands where a
 * click has none.
 */
type Substep = [
  kind: number,
  tip: string,
  fingerX: number,
  fingerY: number,
  tipX: number,
  tipY: number,
  dialogue: number,
];

/**
 * Position is identity: the first step becomes id 101 and step 1. Putting one in between renumbers
 * all that follow.
 */
const STEPS: Substep[][] = [
  [
    [RESUME, '点击酪团抽奖', 280, 1080, 180, 900, 1001],
    [MILESTONE, '点击抽卡', 500, 500, 350, 590, 1002],
    [MILESTONE, '点击抽卡', 330, 810, 220, 900, 1003],
    [PLAIN, '点击关闭', 610, 200, 360, 150, 0],
  ],
  [
    [RESUME, '点击武将', 70, 1080, 0, 930, 1004],
    [PLAIN, '点击上阵', 200, 230, 100, 330, 1005],
    [MILESTONE, '点击放入', 530, 810, 400, 690, 0],
    [PLAIN, '点击上阵', 280, 230, 150, 330, 1006],
    [PLAIN, '选择凌统', 220, 290, 100, 400, 0],
    [MILESTONE, '点击放入', 530, 810, 400, 690, 0],
    [PLAIN, '点击关闭', 610, 150, 360, 100, 0],
  ],
  [
    [RESUME, '点击关卡', 580, 880, 330, 830, 1007],
    [MILESTONE, '点击前往', 320, 850, 200, 940, 0],
  ],
  [
    [RESUME, '点击武将', 70, 1080, 0, 930, 0],
    [PLAIN, '点击布阵', 430, 310, 320, 400, 1008],
    [PLAIN, '点击马超', 380, 580, 250, 680, 1009],
    [MILESTONE, '点击位置', 380, 660, 250, 760, 0],
    [PLAIN, '点击关闭', 610, 270, 360, 200, 1023],
  ],
  [
    [RESUME, '点击关卡', 580, 880, 330, 830, 1010],
    [MILESTONE, '点击前往', 320, 850, 200, 940, 0],
  ],
  [
    [RESUME, '点击合成', 380, 1080, 270, 900, 0],
    [PLAIN, '点击一键添加', 200, 860, 80, 950, 1018],
    [MILESTONE, '点击合成', 450, 860, 330, 950, 0],
    [PLAIN, '点击关闭', 610, 210, 360, 150, 0],
  ],
  [
    [RESUME, '点击主城', 480, 1080, 350, 900, 0],
    [MILESTONE, '点击每日俸禄', 500, 530, 350, 630, 0],
    [PLAIN, '点击关闭', 610, 160, 360, 100, 0],
  ],
  [
    [RESUME, '点击江山', 580, 750, 350, 850, 1028],
    [MILESTONE, '点击凉州', 320, 440, 220, 540, 1029],
    [PLAIN, '点击关闭', 610, 160, 360, 100, 1019],
    [PLAIN, '点击关闭', 600, 940, 350, 780, 0],
  ],
  [
    [RESUME, '点击主线任务', 200, 880, 100, 720, 1034],
    [MILESTONE, '点击装备抽奖', 320, 290, 200, 380, 0],
    [MILESTONE, '点击抽奖', 330, 810, 220, 900, 0],
    [PLAIN, '点击关闭', 610, 200, 360, 150, 0],
  ],
];

function guideRow(substeps: Substep[], index: number): GuideRow {
  // `Field` keeps the type of the chosen column, so the tips stay strings and the coordinates
  // numbers. Empty slots hold 0 in all of them, the tips included.
  const column = <Field extends number>(field: Field) =>
    padded(
      substeps.map((substep) => substep[field]),
      SUBSTEPS,
      0 as const,
    );
  // The third step has two clicks, so its `guildtype` is 2, 1 and then twelve times -1, while
  // `tiptext` has two texts and twelve zeros.
  return {
    id: 101 + index,
    step: index + 1,
    guildtype: padded(
      substeps.map(([kind]) => kind),
      SUBSTEPS,
      END,
    ),
    tiptext: column(1),
    fingercoordinatex: column(2),
    fingercoordinatey: column(3),
    tipcoordinatex: column(4),
    tipcoordinatey: column(5),
    scenarioid: column(6),
  };
}

/**
 * 保卫洛阳 has two screens that share dialogue 2012, so 17 rows lead to 16 dialogues.
 */
const FIRST_VISITS: [screen: string, name: string, dialogue: number][] = [
  ['GgzjLayer', '过关斩将', 2001],
  ['CollectLayer', '征收', 2002],
  ['KruvLayer', '酪团战役', 2003],
  ['ArenaLayer', '竞技场', 2004],
  ['GangSelectLayer', '联盟', 2005],
  ['PdplLayer', '平叛剿匪', 2006],
  ['RoleZhuZhanLayer', '助战', 2007],
  ['QxzlLayer', '群雄逐鹿', 2008],
  ['ZsfbLayer', '正史副本', 2009],
  ['LfqdLayer', '灵符争夺', 2010],
  ['TflbLayer', '讨伐吕布', 2011],
  ['BwlyReadyLayer', '保卫洛阳准备', 2012],
  ['BwlyBattleAllLayer', '保卫洛阳战斗', 2012],
  ['OfferMainLayer', '皇榜', 2013],
  ['CampLayer', '兵营', 2014],
  ['RoleAwakenLayer', '觉醒', 2015],
  ['EquipBreachLayer', '突破', 2016],
];

export const tables: TableWriters = {
  // `map` hands over the index as well, from which `guideRow` makes both the id and the step.
  guide: () => STEPS.map(guideRow),
  coordinate: () =>
    numbered(
      101,
      FIRST_VISITS.map(([linktype, name, scenarioid]) => ({ linktype, name, scenarioid })),
    ),
};
