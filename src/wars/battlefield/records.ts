/** Reading what the server says of bosses and opponents. */
import { type BossRecord, NOT_CALLED, type Opponent, type OpponentCard } from './messages';

export function phaseOf({ opentime, endtime }: BossRecord, now: number) {
  if (opentime === NOT_CALLED) return 'hidden';
  if (now < opentime) return 'waiting';
  return now < endtime ? 'alive' : 'gone';
}

/** JSON text within a document, which need not be there or be sound. */
export function parsed<T>(text: string | undefined): T | undefined {
  try {
    return (JSON.parse(text ?? '') as T | null) ?? undefined;
  } catch {
    return undefined;
  }
}

const NOBODY: OpponentCard = { name: '', level: 0, vip: 0, head: '' };

export const cardOf = ({ info }: Opponent): OpponentCard => ({
  ...NOBODY,
  ...(typeof info === 'string' ? parsed<OpponentCard>(info) : info),
});
