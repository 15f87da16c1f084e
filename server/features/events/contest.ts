/** What the talisman plunder and the warlords' contest share: matched opponents, each to be fought once. */
import { HOUR } from '@/core/clock';
import type { PRIVILEGE } from '@/core/privileges';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import { isOpenAtLevel } from '@/core/unlocks';
import type { ContestRecord, Opponent } from '@/events/contests/messages';
import {
  attempts,
  combatPower,
  hasUnlocked,
  isCount,
  locals,
  type Person,
  type Player,
  personOf,
  personOfRole,
  playerSlice,
  secondsUntil,
  vipLimit,
} from '../../core';
import { challenge } from '../../fight';

/** An opponent is one of so many whose power is nearest to what is looked for. */
const NEAREST = 5;

interface ContestRules<Extra> {
  modular: FUNCTION_OPEN;
  /** The power looked for in each opponent, as a share of the player's. */
  strengths: readonly number[];
  most: number;
  allowance: PRIVILEGE;
  price(): number;
  /** What the screen shows of an opponent besides name and power. */
  describe(person: Person): Extra;
}

export function contest<Extra>(
  name: string,
  { modular, strengths, most, allowance, price, describe }: ContestRules<Extra>,
) {
  const fights = attempts(name, { free: most, buyable: (player) => vipLimit(player, allowance), price, regain: HOUR });
  const standing = playerSlice(name, () => ({ match: [] as { id: number; result?: 'won' | 'lost' }[] }));
  const isOpen = (player: Player) => hasUnlocked(player, modular);

  function rematch(player: Player) {
    const power = combatPower(player);
    let pool = locals(player).filter(
      ({ id, isRival, level }) => id !== player.id && (isRival || isOpenAtLevel(modular, level)),
    );
    standing(player).match = strengths.map((strength) => {
      const distance = (person: Person) => Math.abs(person.power - strength * power);
      const chosen = player.dice.pick(pool.toSorted((a, b) => distance(a) - distance(b)).slice(0, NEAREST));
      pool = pool.filter((person) => person !== chosen);
      return { id: chosen.id };
    });
  }

  function recordOf(player: Player): ContestRecord<Opponent & Extra> {
    if (standing(player).match.length === 0) rematch(player);
    const { left, regainAt, bought } = fights(player);
    return {
      chances: left,
      chancetime: secondsUntil(player, regainAt),
      buyed: bought,
      mypower: combatPower(player),
      match: standing(player).match.flatMap(({ id, result }, index) => {
        const foe = personOf(player, id);
        return foe
          ? [{ index, name: foe.name, power: foe.power, battled: result !== undefined, ...describe(foe) }]
          : [];
      }),
    };
  }

  /** The fight and how it ended, or the refusal alone. */
  function fight(player: Player, index: number) {
    if (!isOpen(player)) return { outcome: 'levelTooLow' } as const;
    const slot = standing(player).match[index];
    const foe = slot && !slot.result && personOf(player, slot.id);
    if (!foe) return { outcome: 'failed' } as const;
    if (!fights(player).use()) return { outcome: 'noAttempts' } as const;
    const { script, won } = challenge(personOfRole(player), foe, player.dice.next);
    slot.result = won ? 'won' : 'lost';
    return { outcome: won ? 'won' : 'lost', script, won, foe } as const;
  }

  return {
    isOpen,
    rematch,
    recordOf,
    fight,
    hasJoined: (player: Player) => standing(player).match.length > 0,
    wins: (player: Player) => standing(player).match.filter(({ result }) => result === 'won').length,
    buy(player: Player, num: number) {
      if (!isOpen(player)) return 'levelTooLow';
      return isCount(num) ? fights(player).buy(num) : 'limit';
    },
    /** Every further hour is an attempt lost. */
    isBrimming: (player: Player) => isOpen(player) && fights(player).left >= most,
  };
}
