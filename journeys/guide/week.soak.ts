import { FIRST_STAGE, getDeltaByMapID } from '@/campaign/stages';
import { DAY, HOUR, MINUTE, SECOND } from '@/core/clock';
import { range } from '@/core/numbers';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { testServer } from '../../server/testing';
import type { Measure } from '../harness';
import { Diligent } from './Diligent';

const GUIDE = { stages: 2, takes: 3 * MINUTE };
/** A wave, the fight and its popups; and a round of all screens. */
const SPENT = { stage: 30 * SECOND, growing: 3 * MINUTE };
/** When growing has not helped so often, he leaves the rest of the visit to the idle waves. */
const PATIENCE = 2;
/** Before he goes to grow he tries again in another order: that and luck decide a close fight. */
const TRIES = 3;

/** From noon of the first day: two hours, hour by hour, and an evening; then morning, noon and evening. */
const VISITS: [begins: number, lasts: number][] = [
  [GUIDE.takes, HOUR - GUIDE.takes],
  [HOUR, HOUR],
  [8 * HOUR, HOUR],
  ...range(1, 6).flatMap((day) => [-4, 0, 8].map((hour): [number, number] => [day * DAY + hour * HOUR, 30 * MINUTE])),
];

/** A diligent player's first week on the server's clock, without pictures. `SEED=2` throws other dice. */
export const measure: Measure = async () => {
  const server = testServer({ seed: Number(process.env.SEED ?? 1) });
  const client = server.enter('beginner');
  const player = new Diligent(client);
  const first = { loss: Infinity, arena: Infinity, alliance: Infinity };
  const hold = { since: 0, longest: 0, first: 0 };
  let now = 0;

  function pass(ms: number) {
    if (ms <= 0) return;
    now += ms;
    server.command(`clock +${ms / SECOND}s`);
    const { level } = player.standing;
    if (isOpenAtLevel(FUNCTION_OPEN.TYPE_竞技场, level)) first.arena = Math.min(first.arena, now);
    if (isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level)) first.alliance = Math.min(first.alliance, now);
  }

  function tell(what = '') {
    const { level, stageId, power } = player.standing;
    const clock = new Date(now + 12 * HOUR).toISOString();
    const stage = getDeltaByMapID(FIRST_STAGE, stageId) + 1;
    const task = player.mainTask.mainid;
    console.log(
      `day ${clock[9]} ${clock.slice(11, 16)}  level ${level}  stage ${stage}  power ${power}  task ${task} ${what}`,
    );
  }

  function attack() {
    pass(SPENT.stage);
    const won = player.fight();
    if (!won && first.loss === Infinity) {
      first.loss = now;
      tell('the first defeat');
    }
    if (!won) player.regroup();
    return won;
  }

  player.recruit();
  const lostInGuide = range(1, GUIDE.stages).filter(() => !player.fight()).length;

  for (const [begins, lasts] of VISITS) {
    pass(begins - now);
    let defeats = 0;
    // At first he only marches; later visits begin with what has piled up.
    let isGrowthDue = begins > GUIDE.takes;
    while (now < begins + lasts && defeats <= PATIENCE) {
      if (isGrowthDue) {
        player.doRounds();
        player.grow();
        pass(SPENT.growing);
      }
      isGrowthDue = !range(1, TRIES).some(attack);
      defeats = isGrowthDue ? defeats + 1 : 0;
      hold.longest = Math.max(hold.longest, now - hold.since);
      if (isGrowthDue) continue;
      if (first.loss < now) hold.first ||= now - first.loss;
      hold.since = now;
    }
    pass(begins + lasts - now);
    tell();
  }

  return {
    'week: fights lost in the guide': { value: lostInGuide, goal: 0 },
    'week: until the first defeat, minutes': { value: first.loss / MINUTE, goal: 30 },
    'week: until it is overcome, minutes': { value: (hold.first || Infinity) / MINUTE, goal: 10 },
    'week: until the arena opens, hours': { value: first.arena / HOUR, goal: 12 },
    'week: until the alliance opens, hours': { value: first.alliance / HOUR, goal: 60 },
    'week: longest time on one stage, hours': { value: hold.longest / HOUR, goal: 24 },
  };
};
