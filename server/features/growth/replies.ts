/** The replies of the growth commands, for heroes and equipment alike. Each has all its fields, a refusal too. */
import { NONE } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { owned, type Player } from '../../core';

const BLANK = { cost: 0, unused: 0, unused2: 0 };
const DONE = { outcome: 'done', ...BLANK } as const;

export const raised = <Record>(record: Record, consumed = NONE) => ({ ...DONE, record, consumed });

export const lowered = <Record>(record: Record, refund: Reward[]) => ({ ...DONE, record, refund });

export const refused = <const Outcome extends string>(outcome: Outcome) => ({ outcome, ...BLANK, record: null });

/** Names what the player lacks of these costs, each with the amount that is missing. */
export function shortOf(player: Player, costs: readonly Reward[] = []) {
  const lacks = costs.map((cost) => ({ ...cost, num: cost.num - owned(player, cost.type, cost.id) }));
  return { ...refused('noItems'), consumed: NONE, missing: lacks.filter(({ num }) => num > 0) };
}
