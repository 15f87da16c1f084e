/** The tables of the main screen, its tasks and its guide. A text, picture or screen of -1 means none. */

declare module '@/core/tables' {
  interface Tables {
    task: TaskRow;
    achievement: AchievementRow;
    paging: FolderRow;
    guide: GuideRow;
    coordinate: FirstVisitRow;
    tip: TipRow;
  }
}

interface Goal {
  id: number;
  /** 1 while the row is in use. */
  ifopen: number;
  /** The kind of progress that the server counts; tasks and achievements number their kinds differently. */
  finish: number;
  /** The words before and after the target. */
  description1: string | -1;
  description2: string | -1;
}

export interface TaskRow extends Goal {
  /** 0 daily, 1 main, 2 condition of a promotion, 3 bounty. */
  type: number;
  /** The target (a count, a stage or a rank), then a second parameter or 0. */
  finishref: number[];
  rewardtype: number;
  rewardid: number;
  rewardnum: number;
  /** 1 when `linkref` names a screen; its two arguments are 0 or -1 for none. */
  linktype: number;
  linkref: [screen: string | 0, first: number, second: number];
  /** Of a bounty; else -1. */
  quality: number;
  /** The main task that follows; else -1. */
  taskrank: number;
}

export interface AchievementRow extends Goal {
  /** The chain, the place in it, and the next row of it. */
  group: number;
  level: number;
  frontid: number;
  /** The target (a city id for kind 3), then a level, a quality or 0. */
  fref: number[];
  rwtype: number[];
  rwid: number[];
  rwnum: number[];
}

export const getTaskCompleteCount = (task: Pick<TaskRow, 'finishref'>) => task.finishref[0] ?? 0;
export const getAchCompleteCount = (achievement: Pick<AchievementRow, 'fref'>) => achievement.fref[0] ?? 0;

export interface FolderRow {
  /** A `FolderGroup`. */
  id: number;
  /** `IconType` values; only those whose `isopen` is 1 are in use. */
  content: number[];
  isopen: number[];
}

/** One step of the beginner's guide; the lists run parallel, one entry per substep. */
export interface GuideRow {
  id: number;
  step: number;
  /** 2 resume point, 1 milestone, 0 ordinary, 3 conditional, -1 end. */
  guildtype: number[];
  fingercoordinatex: number[];
  fingercoordinatey: number[];
  tipcoordinatex: number[];
  tipcoordinatey: number[];
  /** The dialogue shown first; 0 for none. */
  scenarioid: number[];
  tiptext: (string | 0)[];
}

/** The dialogue that a screen shows when it is first opened. */
export interface FirstVisitRow {
  id: number;
  linktype: string;
  name: string;
  scenarioid: number;
}

export interface TipRow {
  id: number;
  /** 1 an activity with a go button, 2 a strategy in rich text. */
  type: number;
  name: string | -1;
  tip: string;
  level: number;
  /** The screen to open, and its arguments. */
  jump: string | -1;
  index1: number;
  index2: number;
}
