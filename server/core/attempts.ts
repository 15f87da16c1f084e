import { serverDay } from '@/core/clock';
import { steppedPrice } from '@/core/numbers';
import { diamonds } from '@/core/rewards';
import { endOfDay } from './leftovers';
import { dailySlice, type Player, playerSlice } from './player';
import { isCount, spend } from './rewards';

type Amount = number | ((player: Player, key: number) => number);

export interface AttemptRules {
  /** For each day; with `regain`, the number up to which they come back. */
  free: Amount;
  /** How many may be bought in a day. */
  buyable?: Amount;
  /** Diamonds for the day's n-th bought attempt, from 1. */
  price?(nth: number): number;
  /** Milliseconds until one comes back. Such attempts are kept over midnight, bought ones too. */
  regain?: number;
  /** With `regain`: midnight brings back all that are missing. */
  fullAtMidnight?: boolean;
}

/** How far the player is below the free number (above it: negative), and since when the next is on its way. */
type Store = { missing: number; since: number };

/**
 * Attempts that are free, bought or regained: `arenaFights(player).use()`. Ask anew in each turn.
 * A `key` keeps separate counts under the same rules, such as one for each chapter.
 */
export function attempts(name: string, { free, buyable = 0, price = () => 0, regain, fullAtMidnight }: AttemptRules) {
  const days = dailySlice(`${name} today`, (): Record<number, { used: number; bought: number }> => ({}));
  const stores = (regain ? playerSlice : dailySlice)(`${name} left`, (): Record<number, Store> => ({}));

  return (player: Player, key = 0) => {
    const amount = (rule: Amount) => (typeof rule === 'number' ? rule : rule(player, key));
    const today = () => days(player)[key] ?? { used: 0, bought: 0 };

    function store(): Store {
      const { missing, since } = stores(player)[key] ?? { missing: 0, since: 0 };
      const regained = regain ? Math.max(0, Math.floor((player.now - since) / regain)) : 0;
      const isNewDay = fullAtMidnight && serverDay(since) < serverDay(player.now);
      if (isNewDay || regained >= missing) return { missing: Math.min(missing, 0), since: player.now };
      return { missing: missing - regained, since: since + regained * (regain ?? 0) };
    }

    function add(num: number) {
      stores(player)[key] = { ...store(), missing: store().missing - num };
    }

    return {
      get left() {
        return Math.max(0, amount(free) - store().missing);
      },
      /** Today. */
      get used() {
        return today().used;
      },
      get bought() {
        return today().bought;
      },
      /** How many more can be bought today. */
      get buyable() {
        return Math.max(0, amount(buyable) - this.bought);
      },
      get nextPrice() {
        return price(this.bought + 1);
      },
      /** When the next one comes back; 0 while none is on its way. */
      get regainAt() {
        const { missing, since } = store();
        if (!regain || missing <= 0) return 0;
        return fullAtMidnight ? Math.min(since + regain, endOfDay(player)) : since + regain;
      },

      /** Attempts from elsewhere, such as a token: beyond every limit. */
      add,

      /** Uses all of them, or none. */
      use(num = 1) {
        if (!isCount(num) || num > this.left) return false;
        add(-num);
        days(player)[key] = { ...today(), used: this.used + num };
        return true;
      },

      /** Buys all of them, or none, and says how it went. */
      buy(num: number) {
        if (!isCount(num)) return 'failed';
        if (num > this.buyable) return 'limit';
        const cost = steppedPrice(price, this.bought, num);
        if (!spend(player, [diamonds(cost)])) return 'noDiamonds';
        add(num);
        days(player)[key] = { ...today(), bought: this.bought + num };
        return 'done';
      },

      /** For a sweep: uses those that are left and buys the rest. Answers as `buy` does. */
      useOrBuy(num: number) {
        const outcome = num > this.left ? this.buy(num - this.left) : 'done';
        if (outcome !== 'done') return outcome;
        return this.use(num) ? 'done' : 'failed';
      },
    };
  };
}
