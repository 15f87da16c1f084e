/** The battlefield's day: who has signed up, how weak he is, and the pages that he holds. */
import { serverDay } from '@/core/clock';
import { clamp } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  CMD_LSZC_FIGHT_RECOVER,
  CMD_LSZC_SIGN,
  CMD_LSZC_SIGN_INFO,
  NOT_SIGNED_UP,
  type Weakness,
} from '@/wars/battlefield/messages';
import { BATTLEFIELD_DAY, WEAKNESS } from '@/wars/battlefield/rules';
import { REMEDY } from '@/wars/battlefield/tables';
import {
  grant,
  hasUnlocked,
  type InTurn,
  onCreate,
  owned,
  type Person,
  type Player,
  playerSlice,
  redPoint,
  schedule,
  serve,
  spend,
} from '../../../core';
import { scaled } from '../../../fight';

export const MODULAR = FUNCTION_OPEN.TYPE_乱世战场;
const DEMO_REMEDIES = 30;

export const battlefield = schedule('battlefield', { everyDays: 1, phases: BATTLEFIELD_DAY });

/** The real roles who have signed up. */
export const roll = battlefield.slice(() => ({ ids: [] as number[] }), 'roll');
/** Every level of weakness adds its time to `weakUntil`. */
export const soldier = battlefield.playerSlice(() => ({ signedAt: 0, weakUntil: 0 }));
/** Which of the two logs has news for the player. */
export const unread = playerSlice('battlefieldNews', () => ({ kills: false, raids: false }));

/**
 * Runs from the start of the battle to the next sign-up, so it also covers whatever phase lies
 * between the two.
 */
export const windowOf = (at: InTurn) => ({
  start: battlefield.startOf(at, 'battle'),
  end: battlefield.next(at, 'signUp'),
});

/** 1 is Monday. Day 0 of the clock was a Thursday. */
export const weekOf = (at: InTurn) => ((serverDay(windowOf(at).start) + 3) % 7) + 1;

export const isSignedUp = (player: Player) => soldier(player).signedAt > 0;
export const isInBattle = (player: Player) => isSignedUp(player) && battlefield.at(player).phase === 'battle';

/**
 * A second call returns before the push, so an id stands in the roll once however often he asks.
 */
export function signUp(player: Player) {
  if (isSignedUp(player)) return;
  soldier(player).signedAt = player.now;
  roll(player).ids.push(player.id);
}

/**
 * The level isn't stored but read off the time left, rounded up: with 2.3 times WEAKNESS.lasts to
 * go it is 3, and it drops by one as each such span passes. Time already over gives 0. Pass `time`
 * to judge a raid at the moment it was due.
 */
export const weakLevel = (player: Player, time = player.now) =>
  clamp(Math.ceil((soldier(player).weakUntil - time) / WEAKNESS.lasts), 0, WEAKNESS.most);

export function weaken(player: Player) {
  const own = soldier(player);
  // Counting from now when the old weakness has run out keeps the new level from being lost in the
  // past. At the most, a further defeat adds nothing.
  if (weakLevel(player) < WEAKNESS.most) own.weakUntil = Math.max(own.weakUntil, player.now) + WEAKNESS.lasts;
}

export function weaknessOf(player: Player): Weakness {
  const weak = weakLevel(player);
  // What is left of the current level alone: with 2.3 spans to go the level is 3, two full spans
  // are taken off, and 0.3 remains. Whoever isn't weak gets -1.
  const weaktime = weak > 0 ? soldier(player).weakUntil - player.now - (weak - 1) * WEAKNESS.lasts : -1;
  return { weak, weaktime, weakitem: owned(player, REMEDY.type, REMEDY.id) };
}

/**
 * Each level takes the same share off, and level 0 leaves him at full strength.
 */
export const weakened = (person: Person, level: number) => scaled(person.side(), 1 - WEAKNESS.share * level);

serve(CMD_LSZC_SIGN_INFO, (player) => {
  if (!hasUnlocked(player, MODULAR)) return 'locked';
  const { start, end } = windowOf(player);
  return { entry: { sign: isSignedUp(player) ? 1 : NOT_SIGNED_UP }, startTime: start, endTime: end };
});

serve(CMD_LSZC_SIGN, (player) => {
  if (!hasUnlocked(player, MODULAR)) return 'failed';
  if (isSignedUp(player)) return 'signedUp';
  signUp(player);
  return 'done';
});

// The refusals come before the payment, so a remedy is spent only when there is a level to cure.
// Taking off a whole span may put `weakUntil` in the past, which weakLevel reads as 0.
serve(CMD_LSZC_FIGHT_RECOVER, (player) => {
  if (!isInBattle(player)) return 'closed';
  if (weakLevel(player) === 0) return 'notWeak';
  if (!spend(player, [REMEDY])) return 'noItems';
  soldier(player).weakUntil -= WEAKNESS.lasts;
  return { weakness: weaknessOf(player) };
});

// The reports are read on the field.
redPoint(TIP_TYPE.TYPE_LSZC_BOSS, (player) => isInBattle(player) && unread(player).kills);
redPoint(TIP_TYPE.TYPE_LSZC_RES, (player) => isInBattle(player) && unread(player).raids);

onCreate((player) => {
  if (player.isDemo) grant(player, [{ ...REMEDY, num: DEMO_REMEDIES }]);
});
