/*
 * Builds a game's list of lucky wins from two sources. Wins of real players are stored as finished
 * lines in a world slice, while those of the rivals are worked out anew at each reading and never
 * stored. Reading merges both and sorts them by time.
 */
import type { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { HOUR } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import type { LogLine } from '@/logs/messages';
import { Dice, locals, logText, type Player, profile, worldSlice } from '../../../core';
import { isActivityOpen } from '../calendar';

const LINES_KEPT = 30;

const TABLES: Record<number, string | undefined> = {
  [ITEM_TYPE.TYPE_HERO]: res.Json.JSON_HeroData,
  [ITEM_TYPE.TYPE_EQUIP]: res.Json.JSON_EquipData,
  [ITEM_TYPE.TYPE_符石]: res.Json.JSON_SymbolData,
  [ITEM_TYPE.TYPE_宝石]: res.Json.JSON_Jade,
};

/**
 * Types without a table of their own are looked up among the items, and an unknown id gives an
 * empty name.
 */
const nameOf = ({ type, id }: Reward) =>
  getJsonDataById((TABLES[type] ?? res.Json.JSON_Item) as typeof res.Json.JSON_Item, 'id', id)?.name ?? '';

/**
 * Who has won what in a game: the latest wins of real players, among those of the rivals, one in every hour.
 * @param prizes what the rivals won at that time: today's would change their past
 */
export function luckLog(
  type: ACTIONLIST_TYPE,
  deed: string,
  prizes: (player: Player, time: number) => readonly Reward[],
) {
  // The type is part of the key, so each game has its own list.
  const wins = worldSlice(`luckLog${type}`, () => ({ lines: [] as LogLine[] }));
  const lineOf = (time: number, name: string, prize: Reward) => ({ time, text: logText(name, deed, nameOf(prize)) });
  return {
    add(player: Player, prize: Reward) {
      const log = wins(player.turn);
      log.lines = [lineOf(player.now, profile(player).name, prize), ...log.lines].slice(0, LINES_KEPT);
    },
    /** Newest first. */
    lines(player: Player) {
      const rivals = locals(player).filter(({ isRival }) => isRival);
      const thisHour = Math.floor(player.now / HOUR);
      // The current hour is left out, because its line could fall on a moment still to come. At
      // 10:20 the last hour told of is 9.
      const hours = range(thisHour - LINES_KEPT, thisHour - 1);
      const theirs = hours.flatMap((hour) => {
        const time = hour * HOUR;
        if (!isActivityOpen(player, type, time)) return [];
        // The dice depend on type and hour alone, so an hour tells the same story at each reading.
        // The order of the throws matters too: moment, rival, prize.
        const dice = Dice.of(type, hour);
        return lineOf(time + dice.between(0, HOUR - 1), dice.pick(rivals).name, dice.pick(prizes(player, time)));
      });
      return [...wins(player.turn).lines, ...theirs].sort((a, b) => b.time - a.time);
    },
  };
}
