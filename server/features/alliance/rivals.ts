/** What rivals do for an alliance that they are in: they donate, and develop its skills. */
import { skillIds } from '@/alliance/rules';
import { DAY } from '@/core/clock';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { Dice, type InTurn, schedule, worldDay } from '../../core';
import { isRareGuest, roleAway } from '../social/presence';
import { type Alliance, allAlliances, gradeOf, leaderOf, membersOf } from './alliances';
import { receiveDonation } from './donation';
import { develop, refusalToDevelop } from './skills';

/** So long without an officer, and the rivals see to things for whoever else is there. */
const IN_CHARGE_AFTER = 3 * DAY;
/** A rival leader keeps this share of the treasury's limit for wars. */
const WAR_CHEST = 0.1;

export const donating = schedule('donations', {
  everyDays: 1,
  phases: { morning: '0 07:40', noon: '0 11:25', evening: '0 18:50' },
});

/** Each has a time of day of his own. */
export function rivalsDonate(at: InTurn, alliance: Alliance, phase: string) {
  for (const rival of membersOf(at, alliance)) {
    if (!rival.isRival || isRareGuest(rival) || Dice.of(rival.id, 22).pick(donating.phases) !== phase) continue;
    const tiers = tableRows(res.Json.JSON_unioncontribution).filter(({ vipcondition }) => rival.vip >= vipcondition);
    const tier = Dice.of(rival.id, worldDay(at), 23).weighted(tiers, ({ type }) => 1 / type);
    receiveDonation(at, alliance, rival, tier);
  }
}

/** The phases that have been today. */
export const phasesSoFar = (at: InTurn) =>
  donating.phases.filter((phase) => donating.startOf(at, phase) <= at.turn.now);

/** One of them leads, or no officer has looked in for days while another player has, or waits to be admitted. */
export function isRunByRivals(at: InTurn, alliance: Alliance) {
  const { leader, deputies, members, applicants } = alliance;
  if (leaderOf(at, alliance).isRival) return true;
  const looksIn = (id: number) => at.turn.role(id) !== undefined && (roleAway(at, id) ?? 0) < IN_CHARGE_AFTER;
  return ![leader, ...deputies].some(looksIn) && [...members, ...applicants.map(({ id }) => id)].some(looksIn);
}

function developOneSkill(at: InTurn, alliance: Alliance) {
  if (!isRunByRivals(at, alliance) || alliance.funds < WAR_CHEST * gradeOf(alliance).capitalmax) return;
  const [lowest] = skillIds()
    .filter((id) => !refusalToDevelop(alliance, id))
    .sort((a, b) => (alliance.caps[a] ?? 0) - (alliance.caps[b] ?? 0));
  if (lowest) develop(alliance, lowest);
}

for (const phase of donating.phases) {
  donating.onPhase(phase, (turn) => {
    for (const alliance of allAlliances(turn)) {
      rivalsDonate(turn, alliance, phase);
      developOneSkill(turn, alliance);
    }
  });
}
