/** Tells what came of an order whose screen had closed when the answer arrived, as after a slow line's time-out. */
import { CMD_GANG_BOSS_FIGHT } from '@/alliance/boss/messages';
import { CMD_ARENA_FIGHT } from '@/arena/messages';
import { CMD_MIX_DATA } from '@/bag/synthesis/messages';
import { mixRewards } from '@/bag/synthesis/outcomes';
import { damagePercent } from '@/battle/results/damagePercent';
import { noteEnding, tellFightsInTurn } from '@/battle/results/untold';
import type { FightScript } from '@/core/fightScript';
import type { CommandDefinition, Message, ReplyWith } from '@/core/net';
import type { Values } from '@/core/net/fields';
import { sumOf } from '@/core/numbers';
import { diamonds, type Reward } from '@/core/rewards';
import { CMD_TFLB_FIGHT } from '@/events/bosses/messages';
import { CMD_LFQD_FIGHT } from '@/events/contests/messages';
import { CMD_PDPL_FIGHT } from '@/events/rebellion/messages';
import { tellOutcomesThrough } from '@/session/line/dispatch';
import { drawnRewards, familyOf, HEROES } from '@/summon/draws';
import { CMD_SUMMON_SUMMON } from '@/summon/messages';
import { showTipLayer } from '@/ui/feedback';
import { inTheWayOf } from '@/ui/precedence';
import { tellRewardsInTurn } from '@/ui/rewards';
import { CMD_LSZC_BOSS_FIGHT } from '@/wars/battlefield/messages';
import { CMD_XMZ_FIGHT } from '@/wars/blood/messages';
import { TEXT_ORDER_DONE, TEXT_ORDER_REFUSED } from './texts';

/** What an order has brought, by the names that most answers have for it. */
interface Gains {
  rewards?: readonly Reward[];
  /** For what the player has given back. */
  refund?: readonly Reward[];
  /** Of a contest. */
  display?: readonly Reward[];
  /**
   * Counts only without a `script`, since the fights' way of telling does not take it.
   */
  showHeroes?: boolean;
  script?: FightScript;
  /**
   * Left undefined, it means that the fight is not measured by damage, and `percent` is then
   * ignored as well.
   */
  totalDamage?: number;
  percent?: number | string;
}

/**
 * The outcomes a reader may count on. A refused reply is never handed to one, so readers need not
 * check for missing gains.
 */
type Granted<C extends CommandDefinition> = ReplyWith<C, 'done' | 'won' | 'lost' | 'timedOut'>;

/**
 * Keyed by the command's definition. A command without an entry has its reply taken as `Gains`
 * just as it is, so it needs a reader only if its fields are named or measured differently.
 */
const readers = new Map<Message, (reply: Values) => Gains>();

/** For an answer with names of its own. */
function reads<C extends CommandDefinition>(command: C, gainsIn: (reply: Granted<C>) => Gains) {
  // The cast drops the tie between command and reply. It holds because a reader is looked up only
  // by the definition that came with the reply.
  readers.set(command, gainsIn as (reply: Values) => Gains);
}

reads(CMD_SUMMON_SUMMON, ({ kind, drawn }) => ({
  rewards: drawnRewards(familyOf(kind) ?? HEROES, drawn),
  showHeroes: true,
}));
reads(CMD_MIX_DATA, (reply) => ({ rewards: mixRewards(reply) }));
// Diamonds are added only above zero, so that no empty reward is shown.
reads(CMD_ARENA_FIGHT, ({ script, rewards, num }) => ({
  script,
  rewards: num > 0 ? [...rewards, diamonds(num)] : rewards,
}));
// The cards list what could be had, too; only those with `getted` were won.
reads(CMD_LFQD_FIGHT, ({ script, display, cardJson }) => ({
  script,
  rewards: [...display, ...cardJson.filter(({ getted }) => getted)],
}));
reads(CMD_XMZ_FIGHT, ({ script, rewards, damage }) => ({
  script,
  rewards,
  totalDamage: damage.hurt,
  percent: damage.rate,
}));
// From hundredths of a percent: 1234 becomes 12.34.
reads(CMD_TFLB_FIGHT, ({ script, rewards, totalDamage, share }) => ({
  script,
  rewards,
  totalDamage,
  percent: share / 100,
}));
/** By now another boss may stand in his place; but the script knows his full life. */
function againstBoss({ script, rewards = [], totalDamage }: Gains & { script: FightScript; totalDamage: number }) {
  // Enemies stand at negative positions, so our own side adds 0. With one boss of 4000 at -2,
  // damage of 500 comes to 12.50%.
  const life = [sumOf(script.unit, ({ pos, maxhp }) => (pos < 0 ? maxhp : 0))];
  return { script, rewards, totalDamage, percent: damagePercent(totalDamage, { life }) };
}
reads(CMD_PDPL_FIGHT, againstBoss);
reads(CMD_GANG_BOSS_FIGHT, againstBoss);
reads(CMD_LSZC_BOSS_FIGHT, ({ script, blow }) => ({ script, totalDamage: blow.hurt, percent: blow.rate }));

tellOutcomesThrough(({ definition, reply, isRefused, needsTelling }) => {
  // A refusal leaves the gains empty, so neither a fight nor a reward is told, whatever the reply
  // holds.
  const gains: Gains = isRefused ? {} : (readers.get(definition)?.(reply) ?? reply);
  const { script, totalDamage, percent, showHeroes } = gains;
  // The first list that is present wins, even an empty one; they are never joined. A reply with
  // several of them needs a reader.
  const rewards = gains.rewards ?? gains.refund ?? gains.display ?? [];
  if (script) {
    const achieved = totalDamage === undefined ? undefined : { totalDamage, percent };
    // The ending has to be noted before the fights are told, or this one would not be among them.
    noteEnding({ script, won: reply.outcome === 'won', rewards, achieved });
    tellFightsInTurn();
  } else tellRewardsInTurn(rewards, showHeroes);
  // True if there is something to show and nothing stands before it. Otherwise the player would
  // see no sign yet of his order, and the short tip below has to do.
  const opensNow = (script || rewards.length > 0) && !inTheWayOf('missed');
  // Else he would give the order again.
  if (needsTelling && !opensNow) showTipLayer(isRefused ? TEXT_ORDER_REFUSED : TEXT_ORDER_DONE);
});
