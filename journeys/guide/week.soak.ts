import { FIRST_STAGE, getDeltaByMapID } from '@/campaign/stages';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { DAY, HOUR, MINUTE, SECOND } from '@/core/clock';
import { PUSH_MAIN_TASK } from '@/core/messages';
import { range, sumOf } from '@/core/numbers';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { Dice } from '../../server/core';
import { currentGarrison } from '../../server/features/campaign/progress';
import { duel, enemiesOf } from '../../server/fight';
import { ownSide } from '../../server/fight/ownSide';
import { testServer, withoutPushes } from '../../server/testing';
import type { Measure } from '../harness';
import { Regular } from '../world/Regular';
import { Diligent } from './Diligent';
import { Founder } from './Founder';
import { Rivalry } from './Rivalry';
import { Spender } from './Spender';
import { Unlocks } from './Unlocks';

const GUIDE = { stages: 2, takes: 3 * MINUTE };
/** A wave, the fight and its popups; and a round of all screens. */
const SPENT = { stage: 30 * SECOND, growing: 3 * MINUTE };
/** When growing has not helped so often, he leaves the rest of the visit to the idle waves. */
const PATIENCE = 2;
/** Before he goes to grow he tries again in another order: that and luck decide a close fight. */
const TRIES = 3;
/** Red points have piled up, and he looks after them without having been beaten. */
const GROWS_EVERY = 10 * MINUTE;
/** A victory that has left his side less than this of its HP has been a close one. */
const CLOSE = 0.5;
/** The smallest recharge and a month card: 36 yuan. */
const LITTLE = [90012, 90001];
const DAYS = Number(process.env.DAYS ?? 7);
/** The hours at which the daily events begin to fight. */
const EVENTS = [12.5, 20, 20.5, 21.25];
/** Before he may strike again. */
const COOLDOWN = 30 * SECOND;
/** The world opens at noon. */
const startOfDay = (time: number) => Math.floor((time + 12 * HOUR) / DAY) * DAY - 12 * HOUR;

/** From noon of the first day: two hours, hour by hour, and an evening; then morning, noon and evening. */
const VISITS: [begins: number, lasts: number][] = [
  [GUIDE.takes, HOUR - GUIDE.takes],
  [HOUR, HOUR],
  [8 * HOUR, HOUR],
  ...range(1, DAYS - 1).flatMap((day) =>
    [-4, 0, 8].map((hour): [number, number] => [day * DAY + hour * HOUR, 30 * MINUTE]),
  ),
];

/**
 * A diligent player's first week on the server's clock, without pictures. `SEED=2` throws other dice, `DAYS=90` goes on,
 * with `PAYS=1` he pays a little, and with `THRIFTY=1` he leaves most of what he wins in his bag.
 */
export const measure: Measure = async () => {
  const seed = Number(process.env.SEED ?? 1);
  const server = testServer({ seed });
  const client = server.enter('beginner');
  const player = new (process.env.THRIFTY ? Diligent : Spender)(client);
  const regular = new Regular(client, Dice.of(seed), false);
  const rivalry = new Rivalry(client);
  const unlocks = new Unlocks(client, rivalry);
  const founder = new Founder(server, Dice.of(seed, DAYS).between(0, Math.max(0, DAYS - 4)));
  const first = { close: Infinity, loss: Infinity, arena: Infinity, alliance: Infinity };
  /** How many stages each day has brought. */
  const marched: number[] = [];
  /** On how many evenings in a row no stage has fallen, and the most so far. */
  const dry = { now: 0, longest: 0 };
  let overcomeAfter = 0;
  const seen = { close: 0, byOrder: 0, byGrowth: 0 };
  /** Summed over his defeats: the chance of winning as he stood, and in a better order. */
  const chances = { unchanged: 0, regrouped: 0 };
  /** Summed over his visits: what is left of the silver earned since the last. Where it is much, he need not choose. */
  let unspent = 0;
  let now = 0;
  /** When the last event began to which he came. */
  let attended = 0;

  /** Whatever event begins meanwhile, he comes to it, and strikes until it is over. */
  function pass(ms: number) {
    const end = now + ms;
    const event = EVENTS.map((hour) => startOfDay(now) + hour * HOUR).find((at) => at > attended && at < end);
    if (event === undefined) return wait(end - now);
    attended = event;
    wait(event - now);
    withoutPushes(PUSH_MAIN_TASK, () => {
      regular.attend();
      do wait(COOLDOWN);
      while (regular.strike());
      regular.attend();
    });
    pass(end - now);
  }

  function wait(ms: number) {
    if (ms <= 0) return;
    now += ms;
    withoutPushes(PUSH_MAIN_TASK, () => server.command(`clock +${ms / SECOND}s`));
    const { level } = player;
    if (isOpenAtLevel(FUNCTION_OPEN.TYPE_竞技场, level)) first.arena = Math.min(first.arena, now);
    if (isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level)) first.alliance = Math.min(first.alliance, now);
  }

  const stage = () => getDeltaByMapID(FIRST_STAGE, player.standing.stageId) + 1;

  function tell(what = '') {
    const { level, power } = player.standing;
    const time = new Date(now + 12 * HOUR);
    const day = Math.floor(time.getTime() / DAY) + 1;
    const task = player.mainTask.mainid;
    console.log(
      `day ${day} ${time.toISOString().slice(11, 16)}  level ${level}  stage ${stage()}  power ${power}  task ${task} ${what}`,
    );
  }

  /** The share of further fights that he would win as he stands now. */
  const chance = () =>
    client.peek((asker) => {
      const [own, foes] = [ownSide(asker), enemiesOf(currentGarrison(asker))];
      return range(1, 10).filter((seed) => duel(own, foes, Dice.of(seed).next).won).length / 10;
    });

  function attack(attempt: number) {
    pass(SPENT.stage);
    const { won, lifeLeft } = player.fight();
    if (won && lifeLeft < CLOSE) {
      first.close = Math.min(first.close, now);
      seen.close++;
    }
    if (won) return true;
    if (first.loss === Infinity) {
      first.loss = now;
      tell('the first defeat');
    }
    if (attempt === 1) chances.unchanged += chance();
    player.regroup();
    if (attempt === 1) chances.regrouped += chance();
    return false;
  }

  player.recruit();
  if (process.env.PAYS) for (const id of LITTLE) client.ask(CMD_SHOP_PAY, { id, order: undefined });
  const lostInGuide = range(1, GUIDE.stages).filter(() => !player.fight().won).length;

  for (const [begins, lasts] of VISITS) {
    const earnedBefore = player.silver + player.silverSpent;
    const stageBefore = stage();
    pass(begins - now);
    founder.enter(Math.round(begins / DAY));
    let defeats = 0;
    let grownAt = -Infinity;
    const isNoon = begins % DAY === 0;
    while (now < begins + lasts && defeats <= PATIENCE) {
      const isBeaten = defeats > 0;
      if (isBeaten || now - grownAt >= GROWS_EVERY) {
        withoutPushes(PUSH_MAIN_TASK, () =>
          regular.withBounty(() => {
            player.doRounds();
            if (grownAt < begins) {
              if (isNoon) regular.doRounds();
              else regular.campaign();
            }
            player.grow();
          }),
        );
        pass(SPENT.growing);
        grownAt = now;
      }
      const tries = range(1, TRIES);
      const victory = tries.find(attack);
      defeats = victory ? 0 : defeats + 1;
      if (!victory) continue;
      if (isBeaten) seen.byGrowth++;
      else if (victory > 1) seen.byOrder++;
      if (first.loss < now) overcomeAfter ||= now - first.loss;
    }
    pass(begins + lasts - now);
    founder.leave(begins % DAY === 8 * HOUR);
    const places = rivalry.look();
    if (begins % DAY === 8 * HOUR) {
      dry.now = stage() > stageBefore ? 0 : dry.now + 1;
      dry.longest = Math.max(dry.longest, dry.now);
      marched.push(stage() - sumOf(marched, (stages) => stages));
      rivalry.closeDay(marched.length);
    }
    unspent += player.silver / (player.silver + player.silverSpent - earnedBefore);
    client.forget();
    const { close, byOrder, byGrowth } = seen;
    tell(
      `place ${places}; silver ${player.silver}, spent ${player.silverSpent}; ${close} close, lost and then won: ${byOrder} in another order, ${byGrowth} grown`,
    );
  }

  unlocks.print();
  return {
    'week: fights lost in the guide': { value: lostInGuide, goal: 0 },
    'week: until the first close victory, minutes': { value: first.close / MINUTE, goal: 15 },
    'week: until the first defeat, minutes': { value: first.loss / MINUTE, goal: 30 },
    'week: until it is overcome, minutes': { value: (overcomeAfter || Infinity) / MINUTE, goal: 10 },
    'week: until the arena opens, hours': { value: first.arena / HOUR, goal: 12 },
    'week: until the alliance opens, hours': { value: first.alliance / HOUR, goal: 60 },
    'week: days without a new stage': { value: marched.filter((stages) => stages < 1).length, goal: 0 },
    'week: evenings in a row without a stage': { value: dry.longest, goal: 2 },
    'week: share of days with fewer than two': {
      value: marched.filter((stages) => stages < 2).length / marched.length,
      goal: 0.35,
    },
    'week: functions that greet him with a defeat untold': { value: unlocks.untold.length, goal: 0 },
    ...rivalry.goals(),
    ...founder.goals(),
    'week: share of earned silver that a visit leaves over': { value: unspent / VISITS.length, goal: 0.05 },
    'week: chance after a defeat, unchanged / in a better order': {
      value: chances.unchanged / chances.regrouped,
      goal: 0.9,
    },
  };
};
