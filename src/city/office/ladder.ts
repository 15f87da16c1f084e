/** The ladder of offices. Client and server judge a promotion by these same rules. */
import { DEED } from '@/core/deeds';
import { NONE } from '@/core/numbers';
import type { RankRow } from '@/core/playerTables';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { getTaskCompleteCount, type TaskRow } from '@/hud/tables';
import type { TaskProgress } from '@/hud/tasks/messages';
import { TEXT_MAINCITY_ATK, TEXT_MAINCITY_COMPLETE, TEXT_MAINCITY_HP } from './texts';

export const nextOffice = ({ nextid }: RankRow) => getJsonDataById(res.Json.JSON_Offical, 'id', nextid);

/** What leads on from this office. */
export const promotionTasks = ({ task }: RankRow) =>
  task.flatMap((id) => getJsonDataById(res.Json.JSON_Task, 'id', id) ?? []);

/**
 * A statistic that is absent or 0 is left out, so [50, 0] names only the attack, with the
 * separating space still at its end.
 */
export function getAttText({ property: [attack = 0, hp = 0] }: Pick<RankRow, 'property'>) {
  return (attack > 0 ? `${TEXT_MAINCITY_ATK}${attack} ` : '') + (hp > 0 ? `${TEXT_MAINCITY_HP}${hp}` : '');
}

export interface Condition {
  task: TaskRow;
  text: string;
  progress: string;
  isMet: boolean;
}

/**
 * A task without an entry in `progress` counts as 0 done.
 */
export function conditionOf(task: TaskRow, progress: TaskProgress): Condition {
  const done = progress[task.id] ?? 0;
  const target = getTaskCompleteCount(task);
  // Drops the parts that the table marks as `NONE`. An empty stage name is kept, which leaves a
  // space after the first part.
  const sentence = (middle: string | number) =>
    [task.description1, middle, task.description2].filter((words) => words !== NONE).join(' ');
  // Here the target is the id of a stage, not an amount, so `done` is held against 1; measured
  // against an id such as 1015 it would fall short.
  if (task.finish === DEED.stageCleared) {
    const stage = getJsonDataById(res.Json.JSON_Map, 'id', target)?.name ?? '';
    return { task, text: sentence(stage), progress: TEXT_MAINCITY_COMPLETE[done >= 1 ? 0 : 1], isMet: done >= 1 };
  }
  // Support bonuses count in hundredths of a percent: 2050 reads as 20.5%. Only the display is
  // divided, while `isMet` compares the raw numbers.
  const [divisor, unit] = task.finish === DEED.supportBonus ? [100, '%'] : [1, ''];
  return {
    task,
    text: sentence(target / divisor),
    progress: `(${done / divisor}${unit}/${target / divisor}${unit})`,
    isMet: done >= target,
  };
}
