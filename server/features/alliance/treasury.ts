/** What an alliance gains, and what each member has done for it. */
import { serverDay } from '@/core/clock';
import { Dice, type InTurn, personOf, worldSlice } from '../../core';
import { type Alliance, gradeOf } from './alliances';
import { chronicle } from './log';

/** Up to the grade's limit. Funds that are above it already stay. */
export function addFunds(alliance: Alliance, amount: number) {
  alliance.funds = Math.max(alliance.funds, Math.min(alliance.funds + amount, gradeOf(alliance).capitalmax));
}

/** Takes nothing unless all of it is there. */
export function spendFunds(alliance: Alliance, amount: number) {
  if (amount < 0 || alliance.funds < amount) return false;
  alliance.funds -= amount;
  return true;
}

export function addAllianceExp(at: InTurn, alliance: Alliance, amount: number) {
  alliance.exp += amount;
  while (gradeOf(alliance).exp > 0 && alliance.exp >= gradeOf(alliance).exp) {
    alliance.exp -= gradeOf(alliance).exp;
    alliance.level++;
    chronicle(at, alliance, alliance.name, '升到了', `${alliance.level}级`);
  }
  if (gradeOf(alliance).exp === 0) alliance.exp = 0;
}

/** By person, since he joined. */
const merits = worldSlice('allianceMerits', (): Record<number, [total: number, day: number, thatDay: number]> => ({}));

/** The rivals have been at it since before the world opened. */
function earlierMerit(at: InTurn, personId: number) {
  const person = personOf(at, personId);
  return person?.isRival ? 100 * person.level * Dice.of(personId, 24).between(2, 6) : 0;
}

export function meritOf(at: InTurn, personId: number) {
  const [total, day, thatDay] = merits(at)[personId] ?? [earlierMerit(at, personId), 0, 0];
  return { contribution: total, dailycontribution: day === serverDay(at.turn.now) ? thatDay : 0 };
}

/** Contribution that the list of members credits somebody with. Paying it to him is the caller's part. */
export function addMerit(at: InTurn, personId: number, amount: number) {
  const { contribution, dailycontribution } = meritOf(at, personId);
  merits(at)[personId] = [contribution + amount, serverDay(at.turn.now), dailycontribution + amount];
}

/** What he has done before today. */
export function setMerit(at: InTurn, personId: number, total: number) {
  merits(at)[personId] = [total, 0, 0];
}
