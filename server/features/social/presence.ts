/** Who is in the game, and how long the others have been away. */
import { DAY, HOUR, MINUTE } from '@/core/clock';
import { PRESENCE, type TimeInfo } from '@/social/friends/messages';
import { Dice, type InTurn, identity, onEnter, onTick, type Person, playerSlice } from '../../core';

const SITTING = 20 * MINUTE;
const RARE_GUESTS = 0.25;
/** Whoever has come this far plays every day. */
const DEVOTED_LEVEL = 72;

const seen = playerSlice('seen', (player) => ({ at: identity(player).createdAt }));

onEnter((player) => {
  seen(player).at = player.now;
});
onTick((player) => {
  if (player.now - seen(player).at >= MINUTE) seen(player).at = player.now;
});

/** A rival who looks in only every week or two: he sends no gifts and answers no applications. */
export const isRareGuest = ({ id, level, isRival }: Person) =>
  isRival && level < DEVOTED_LEVEL && Dice.of(id, 14).chance(RARE_GUESTS);

let joinedAt = (_: InTurn, _rivalId: number): number | undefined => undefined;

/** For whoever keeps the alliances: when a rival has joined his, if that was of late. */
export function alliancesBringRivals(lookUp: typeof joinedAt) {
  joinedAt = lookUp;
}

/** A rival sits down at a pace of his own, and to join an alliance. Nothing while he is there. */
function rivalAway(at: InTurn, rival: Person) {
  const { now } = at.turn;
  const dice = Dice.of(rival.id, 15);
  const pace = isRareGuest(rival) ? dice.between(6, 20) * DAY : dice.pick([30, 45, 70, 240, 600]) * MINUTE;
  const away = Math.min((now + dice.next() * pace) % pace, now - (joinedAt(at, rival.id) ?? 0)) - SITTING;
  return away < 0 ? undefined : away;
}

function timeAway(at: InTurn, person: Person) {
  if (person.isRival) return rivalAway(at, person);
  const { turn } = at;
  return turn.onlineIds.includes(person.id) ? undefined : turn.now - seen(turn.player(person.id)).at;
}

export function timeinfoOf(at: InTurn, person: Person): TimeInfo {
  const away = timeAway(at, person);
  if (away === undefined) return { type: PRESENCE.online, value: 0 };
  if (away < HOUR) return { type: PRESENCE.minutes, value: Math.max(1, Math.floor(away / MINUTE)) };
  if (away < DAY) return { type: PRESENCE.hours, value: Math.floor(away / HOUR) };
  return { type: away < 7 * DAY ? PRESENCE.days : PRESENCE.overAWeek, value: Math.floor(away / DAY) };
}
