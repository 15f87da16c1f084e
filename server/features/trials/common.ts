import { locals, type Person, type Player, rankPeople } from '../../core';
import type { FightResult } from '../../fight';

export const DEFEATS = { alsoSaves: ['lost', 'timedOut'] } as const;

export const defeatOf = ({ timedOut }: FightResult) => (timedOut ? 'timedOut' : 'lost');

/** The home server's people who have achieved anything. What a rival has achieved follows from his strength. */
export function rankLocals(asker: Player, ofRole: (role: Player) => number, ofRival: (rival: Person) => number) {
  function measure(person: Person) {
    const role = asker.other(person.id);
    return role ? ofRole(role) : ofRival(person);
  }
  const achievers = locals(asker).filter((person) => measure(person) > 0);
  return rankPeople(asker, achievers, measure);
}
