/** A position in the beginner's guide is step x 100 + substep. */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

const PER_STEP = 100;
/** Where a new role's guide begins. */
export const FIRST_POSITION = PER_STEP;
const SUBSTEP = { milestone: 1, resumePoint: 2, conditional: 3 } as const;

/** Nothing for a position beyond the last step: the guide is over. */
export const stepAt = (position: number) =>
  getJsonDataById(res.Json.JSON_Guide, 'step', Math.floor(position / PER_STEP)) ?? undefined;

/** Where the guide goes on after a reload: at the resume point before the next milestone, which is never repeated. */
export function resumePosition(saved: number): number | undefined {
  const substep = substepOf(saved);
  const start = saved - substep;
  const kinds = stepAt(saved)?.guildtype;
  if (!kinds || substep === 0) return saved;

  const milestone = kinds.indexOf(SUBSTEP.milestone, substep);
  if (milestone < 0) return nextStep(saved);
  const resumePoint = kinds.lastIndexOf(SUBSTEP.resumePoint, milestone);
  if (resumePoint >= 0) return start + resumePoint;
  console.error(`The guide has no resume point before ${saved}`);
  return undefined;
}

export const substepOf = (position: number) => position % PER_STEP;

const nextStep = (position: number) => position - substepOf(position) + PER_STEP;

/** What follows a substep. On the way back to the furthest position ever `reached`, nothing is done a second time. */
export function nextPosition(position: number, reached: number) {
  const kinds = stepAt(position)?.guildtype ?? [];
  const isDone = (substep: number) =>
    kinds[substep] === SUBSTEP.milestone ||
    (kinds[substep] === SUBSTEP.conditional &&
      kinds.slice(substep + 1, substepOf(reached)).includes(SUBSTEP.milestone));
  let next = position + 1;
  while (next < reached && isDone(substepOf(next))) next++;
  return (kinds[substepOf(next)] ?? -1) < 0 ? nextStep(position) : next;
}

/** The first position beyond the last step. */
export const endAfter = (position: number): number => (stepAt(position) ? endAfter(nextStep(position)) : position);
