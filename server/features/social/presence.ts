/** Who is in the game, and how long the others have been away. */
import { DAY, HOUR, MINUTE } from '@/core/clock';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { PRESENCE, type TimeInfo } from '@/social/friends/messages';
import {
  Dice,
  type InTurn,
  identity,
  onEnter,
  onTick,
  type Person,
  type Player,
  playerSlice,
  profile,
} from '../../core';

const SITTING = 20 * MINUTE;
const RARE_GUESTS = 0.25;
/** Whoever has come this far plays every day. */
const DEVOTED_LEVEL = 72;
const FIRST_WEEKS = 14 * DAY;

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

const isBeginner = ({ level }: { level: number }) => !isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level);

/** Beginners hardly grow. A newcomer has them beside him; whoever has played on finds that they only look in. */
const hasLeftBehind = (viewer: Player, rival: Person) =>
  viewer.now - identity(viewer).createdAt >= FIRST_WEEKS && !isBeginner(profile(viewer)) && isBeginner(rival);

function paceOf(viewer: Player, rival: Person, dice: Dice) {
  if (isRareGuest(rival)) return dice.between(6, 20) * DAY;
  return hasLeftBehind(viewer, rival) ? DAY : dice.pick([30, 45, 70, 240, 600]) * MINUTE;
}

/** A rival sits down at a pace of his own, and to join an alliance. Nothing while he is there. */
function rivalAway(viewer: Player, rival: Person) {
  const { now } = viewer;
  const dice = Dice.of(rival.id, 15);
  const pace = paceOf(viewer, rival, dice);
  const away = Math.min((now + dice.next() * pace) % pace, now - (joinedAt(viewer, rival.id) ?? 0)) - SITTING;
  return away < 0 ? undefined : away;
}

/** Nothing while he is there. */
export const roleAway = ({ turn }: InTurn, id: number) =>
  turn.onlineIds.includes(id) ? undefined : turn.now - seen(turn.player(id)).at;

const timeAway = (viewer: Player, person: Person) =>
  person.isRival ? rivalAway(viewer, person) : roleAway(viewer, person.id);

export function timeinfoOf(viewer: Player, person: Person): TimeInfo {
  const away = timeAway(viewer, person);
  if (away === undefined) return { type: PRESENCE.online, value: 0 };
  if (away < HOUR) return { type: PRESENCE.minutes, value: Math.max(1, Math.floor(away / MINUTE)) };
  if (away < DAY) return { type: PRESENCE.hours, value: Math.floor(away / HOUR) };
  return { type: away < 7 * DAY ? PRESENCE.days : PRESENCE.overAWeek, value: Math.floor(away / DAY) };
}
