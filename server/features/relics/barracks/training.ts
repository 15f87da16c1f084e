/** Training and advancing the soldier lines, and undoing both. */
import { ITEM_TYPE } from '@/core/enums';
import { shibingjiangjituihuqhuafei, shibingtuijietuihuqhuafei } from '@/core/formulas/growth';
import { LEVELS_AT_ONCE, type SoldierLine } from '@/core/heroes/records';
import { clamp, range } from '@/core/numbers';
import { diamonds, itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import * as messages from '@/relics/barracks/messages';
import * as rules from '@/relics/barracks/rules';
import {
  canAfford,
  consoleCommand,
  grant,
  hasUnlocked,
  onCreate,
  owned,
  type Player,
  profile,
  redPoint,
  serve,
  spend,
  wholeNumber,
} from '../../../core';
import { soldierLines } from './lines';

const LAST_TIER = 5;

const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_兵营);
const lineOf = (player: Player, type: number) => soldierLines(player).find((line) => line.type === type);
const experienceOf = (player: Player) => owned(player, ITEM_TYPE.TYPE_士兵经验);
/**
 * Two ceilings hold at once: the line's own cap and the level of the player.
 */
const highestLevel = (player: Player, line: SoldierLine) => Math.min(rules.levelCap(line), profile(player).level);
const payDiamonds = (player: Player, num: number) => spend(player, [diamonds(num)]);

serve(messages.CMD_SOLDIER_INFO, (player) => (isOpen(player) ? { lines: soldierLines(player) } : 'locked'));

serve(
  messages.CMD_SOLDIER_UPGRADE,
  (player, { type, levels }) => {
    const line = lineOf(player, type);
    if (!isOpen(player)) return 'locked';
    if (!line || ![1, LEVELS_AT_ONCE].includes(levels)) return 'failed';
    if (line.lv >= rules.levelCap(line)) return 'limit';
    if (line.lv >= profile(player).level) return 'levelTooLow';
    // A step of several levels is cut to the ceiling and not refused, so a line two levels below
    // it gains two.
    const goal = Math.min(line.lv + levels, highestLevel(player, line));
    // Levels are paid one at a time, since the price has to be worked out anew for each. When the
    // purse runs short, the rest of it goes into the unfinished level and the loop ends.
    while (line.lv < goal) {
      const need = rules.trainingCost(line, 1);
      const paid = Math.min(need, experienceOf(player));
      spend(player, [rules.soldierExp(paid)]);
      if (paid < need) {
        line.exp += paid;
        // By now experience has been spent and levels may have risen. The outcome is therefore
        // named in alsoSaves below; without that the partial training would be lost.
        return { outcome: 'noExperience', lines: soldierLines(player) };
      }
      line.lv++;
      line.exp = 0;
    }
    return { lines: soldierLines(player) };
  },
  { alsoSaves: ['noExperience'] },
);

serve(messages.CMD_SOLDIER_MINUS_LV, (player, { type }) => {
  const line = lineOf(player, type);
  if (!isOpen(player)) return 'locked';
  if (!line) return 'failed';
  if (line.lv <= 1) return 'lowest';
  if (!payDiamonds(player, shibingjiangjituihuqhuafei())) return 'noDiamonds';
  // The refund is worked out from the line's level and experience, so it must be taken before they
  // are reset.
  const refund = rules.resetRefund(line);
  Object.assign(line, { lv: 1, exp: 0 });
  return { lines: soldierLines(player), ...grant(player, [refund]) };
});

serve(messages.CMD_SOLDIER_ADV, (player, { type }) => {
  const line = lineOf(player, type);
  if (!isOpen(player)) return 'locked';
  if (!line) return 'failed';
  const next = rules.nextStep(line);
  if (!next) return 'limit';
  const costs = rules.stepCosts(line);
  // Costs are tested one by one so that the answer can name the first that is lacking; nothing is
  // spent until all have passed.
  const missing = costs.find((cost) => !canAfford(player, [cost]));
  if (missing) return { outcome: 'noItems', missing: { type: missing.type, id: missing.id } };
  spend(player, costs);
  // The next step overwrites the line last, because stepCosts reads the step it is leaving.
  Object.assign(line, next);
  return { lines: soldierLines(player) };
});

serve(messages.CMD_SOLDIER_MINUS_ADV, (player, { type }) => {
  const line = lineOf(player, type);
  if (!isOpen(player)) return 'locked';
  if (!line) return 'failed';
  const previous = rules.previousStep(line);
  if (!previous) return 'lowest';
  if (!payDiamonds(player, shibingtuijietuihuqhuafei())) return 'noDiamonds';
  // As with the level reset, the refund depends on the step being undone and has to be read before
  // the line moves back.
  const refund = rules.retreatRefund(line);
  Object.assign(line, previous);
  return { lines: soldierLines(player), ...grant(player, refund) };
});

// The lines' own dots are for a whole level, whatever of it has been trained already.
redPoint(
  TIP_TYPE.TYPE_CAMP,
  (player) =>
    isOpen(player) &&
    soldierLines(player).some(
      (line) =>
        line.lv < highestLevel(player, line) && experienceOf(player) >= rules.levelExperience(line.type, line.lv),
    ),
);

type Growth = readonly [lv: number, tier: number, adv: number];

function raise(line: SoldierLine, [lv, tier, adv]: Growth) {
  line.id = line.type + 10 * clamp(tier, 0, LAST_TIER);
  // The cap is asked for after the id has changed, so that it is that of the new step. The
  // player's level plays no part here, so a line may stand above it.
  line.lv = clamp(lv, 1, rules.levelCap(line));
  line.adv = clamp(adv, 0, rules.CAMP_MAX);
  line.exp = 0;
}

/**
 * Matched to the lines by position, in the order in which soldierLines creates them.
 */
const DEMO_LINES: Growth[] = [
  [30, 1, 3],
  [20, 0, 10],
  [12, 1, 4],
  [24, 0, 9],
  [1, 0, 0],
  [10, 2, 0],
];
const TIGER_TALLY = 51021;
/**
 * Both ends belong to the range, which makes six items.
 */
const TRANSFER_ORDERS = range(51023, 51028);
const DEMO_ITEMS = {
  [TIGER_TALLY]: 600,
  [rules.TALLY]: 5000,
  ...Object.fromEntries(TRANSFER_ORDERS.map((id) => [id, 200])),
};

onCreate((player) => {
  if (!player.isDemo) return;
  // A line beyond the end of the list gets the plain starting values.
  for (const [index, line] of soldierLines(player).entries()) raise(line, DEMO_LINES[index] ?? [1, 0, 0]);
  grant(player, [
    rules.soldierExp(5_000_000),
    ...Object.entries(DEMO_ITEMS).map(([id, num]) => itemsOf(Number(id), num)),
  ]);
});

consoleCommand(
  'soldiers LINE LEVEL [TIER ADVANCE]: sets a soldier line (1-6); the barracks show it when next opened',
  (player, place, lv, tier, adv) => {
    // Places count from 1. Place 0 or one past the last finds no line and ends in the error.
    const line = soldierLines(player)[wholeNumber(place) - 1];
    if (!line) throw new Error(`There is no line ${place}`);
    // Tier and advance fall back to 0 when left out, so a command with just a level also takes the
    // line back to its first step.
    raise(line, [wholeNumber(lv), wholeNumber(tier, 0), wholeNumber(adv, 0)]);
  },
);
