/** A position in the beginner's guide is step x 100 + substep. */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

const PER_STEP = 100;
const SUBSTEP = { milestone: 1, resumePoint: 2 } as const;

/** Nothing for a position beyond the last step: the guide is over. */
export const stepAt = (position: number) =>
  getJsonDataById(res.Json.JSON_Guide, 'step', Math.floor(position / PER_STEP)) ?? undefined;

/** Where the guide goes on after a reload: at the resume point before the next milestone, which is never repeated. */
export function resumePosition(saved: number): number | undefined {
  const substep = saved % PER_STEP;
  const start = saved - substep;
  const kinds = stepAt(saved)?.guildtype;
  if (!kinds || substep === 0) return saved;

  const milestone = kinds.indexOf(SUBSTEP.milestone, substep);
  if (milestone < 0) return start + PER_STEP;
  const resumePoint = kinds.lastIndexOf(SUBSTEP.resumePoint, milestone);
  if (resumePoint >= 0) return start + resumePoint;
  console.error(`The guide has no resume point before ${saved}`);
  return undefined;
}
