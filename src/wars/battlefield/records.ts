/** Reading what the server says of bosses and opponents. */
import { documentIn } from '@/core/net';
import { type BossRecord, NOT_CALLED, type Opponent, type OpponentCard } from './messages';

export function phaseOf({ opentime, endtime }: BossRecord, now: number) {
  // Must come first: -1 lies before any present time and would otherwise pass for an opening long
  // ago.
  if (opentime === NOT_CALLED) return 'hidden';
  if (now < opentime) return 'waiting';
  // At `opentime` itself he is already alive, at `endtime` already gone.
  return now < endtime ? 'alive' : 'gone';
}

const NOBODY: OpponentCard = { name: '', level: 0, vip: 0, head: '' };

/**
 * `NOBODY` is spread first, so a field missing from `info` keeps its empty value.
 */
export const cardOf = ({ info }: Opponent): OpponentCard => ({
  ...NOBODY,
  ...(typeof info === 'string' ? documentIn<Partial<OpponentCard>>(info, {}) : info),
});
