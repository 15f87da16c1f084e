/*
 * Plays whole stretches of the campaign against a simulated clock, server and scene, and checks
 * what the player sees, hears and earns. A test sets the server up by commands, asks for a stage
 * fight or leaves that to auto battle, and lets time run until a condition holds. It then compares
 * the shared session state with the log of what the scene was told to show. Most fights end in a
 * check that idle waves are counted again and that client and server agree. Session state and the
 * running campaign are global, so each test builds its own simulation and the campaign is stopped
 * after it.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { FIGHT_STATE, FIGHT_TYPE } from '@/battle/kinds';
import { hpAtEnd, hpOnField } from '@/battle/testing';
import { HOUR, MINUTE } from '@/core/clock';
import { giveFeedbackThrough } from '@/core/feedback';
import { cityOfStage } from '@/core/stages';
import { gameData } from '@/session';
import { Simulation } from '../../journeys/campaign/Simulation';
import { campaign as saved } from '../../server/features/campaign/progress';
import { Campaign } from './Campaign';
import { cityRow, getDeltaByMapID, LAST_STAGE } from './stages';
import { enemyHp, isRealmWon, lastStageFight, shownStage, switchAutoBattle, waveProgress } from './state';

const { map, game } = gameData;
const [WALL, BOSS, BOSS_WITH_STORY, TOO_STRONG] = [1042, 1105, 1085, 1205];

/**
 * Extra commands come after the defaults, so a test can raise the hero level again, as the last
 * stage needs with 100000.
 */
const onStage = (stageId: number, ...more: string[]) =>
  new Simulation({ commands: [`stage ${stageId}`, 'waves 1', 'herolevel 100', ...more] });

const errors = vi.spyOn(console, 'error');
afterEach(() => {
  expect(errors).not.toHaveBeenCalled();
  // Stopping takes the campaign's listeners away, so that it does not react to the answers and
  // events of the next test.
  Campaign.running?.stop();
});

/** The waves come and are counted, and client and server agree on where the player stands. */
function expectIdleBattle(play: Simulation, stageId: number) {
  play.until(() => play.campaign.phase === 'idle');
  // Read only once the phase is idle, so that the rise awaited next comes from a wave counted
  // after the stage fight.
  const before = map.curStep.get();
  play.until(() => map.curStep.get() > before);
  expect([play.fight.fightType, map.battlePlay.get(), enemyHp.get()]).toEqual([FIGHT_TYPE.TYPE_SHIT, false, undefined]);
  expect([map.curMap.get(), shownStage.get()?.id]).toEqual([stageId, stageId]);
  expect(play.client.act(saved)).toMatchObject({ stageId, unsettled: 0, wavesWon: map.curStep.get() });
}

describe('a stage fight', () => {
  test.each([
    ['before a wall', WALL, 'victory', 1043],
    ['against a boss', BOSS, 'capture', 1111],
    ['that is lost', TOO_STRONG, 'defeat', TOO_STRONG],
  ] as const)('%s may cut into any moment of an idle wave', (_name, stageId, outcome, nextStage) => {
    const statesMet = new Set<FIGHT_STATE>();
    // 28 fresh battles, asked for after 0, 370, 740 and so on up to 9990 ms of idling.
    for (let ms = 0; ms < 10_000; ms += 370) {
      const play = onStage(stageId);
      play.run(ms);
      play.campaign.requestStageFight();
      play.until(() => {
        // Only states met before the answer count, for `battlePlay` turns true with it. An idle
        // wave passes through STATE_FIGHTEND as well, hence both conditions below.
        if (!map.battlePlay.get()) statesMet.add(play.fight.curState);
        return map.battlePlay.get() && play.fight.curState === FIGHT_STATE.STATE_FIGHTEND;
      });
      const script = lastStageFight.get()?.script;
      // The figures on the field must be left with the HP that the script itself works out to,
      // wherever the idle wave was cut off.
      expect(hpOnField(play.fight), `after ${ms} ms`).toEqual(script && hpAtEnd(script));
      expectIdleBattle(play, nextStage);
      expect(play.count(outcome)).toBe(1);
    }
    // Proves that the 370 ms steps were fine enough to interrupt every state. It relies on
    // FIGHT_STATE being a plain object: a numeric TypeScript enum would list its members twice.
    expect(statesMet.size).toBe(Object.keys(FIGHT_STATE).length);
  });

  test('takes the last city, and auto battle rests from then on', () => {
    const play = onStage(LAST_STAGE, 'herolevel 100000');
    map.isAutoBattle.set(1);
    play.until(() => play.count('capture'));
    expectIdleBattle(play, LAST_STAGE);
    // The stage id stays the same after this win, by which the campaign knows that no stage
    // follows and switches auto battle off.
    expect([map.isAutoBattle.get(), isRealmWon()]).toEqual([0, true]);
    expect(map.holderName.get()).toBe(gameData.player.playerName.get());
    // Even switched on again and asked by hand, a won realm allows no request, so the count of
    // fights stays at one for two more minutes.
    map.isAutoBattle.set(1);
    play.campaign.requestStageFight();
    play.run(2 * MINUTE);
    expect([play.count('stageFight'), play.count('victory')]).toEqual([1, 0]);
  });

  test('whose answer comes twice is fought once, after the card of its boss', () => {
    const play = onStage(BOSS);
    // The first answer moves the current stage on to 1111. The second names 1111 too while the
    // stage fight is running, and is dropped as a repetition.
    play.copies = 2;
    play.campaign.requestStageFight();
    play.until(() => play.count('capture'));
    expect([play.count('stageFight'), play.count('bossCard')]).toEqual([1, 1]);
  });

  test('gives nothing away before its end', () => {
    const play = onStage(WALL);
    play.campaign.requestStageFight();
    play.until(() => enemyHp.get());
    const silver = game.silverNum.get();
    play.client.command('push 12 []');
    play.receive();
    // The enemy's HP reaches 0 shortly before the fight is declared over, which clears `enemyHp`.
    // This is the last moment at which the outcome must still be hidden.
    play.until(() => enemyHp.get()?.cur === 0);
    // `curMap` moves on as soon as the answer is in, but `shownStage` waits for the end. Loot
    // pushed meanwhile is not shown, since the scene gets it only in the idle phase.
    expect([map.curMap.get(), shownStage.get()?.id, game.silverNum.get()]).toEqual([1043, WALL, silver]);
    expect(play.count('loot')).toBe(0);
    play.until(() => game.silverNum.get() > silver);
    expect(play.count('victory')).toBe(1);
  });

  test.each([
    [WALL, 'victory', 1043, 100],
    [BOSS, 'capture', 1111, 100],
    [LAST_STAGE, 'capture', LAST_STAGE, 100_000],
    [TOO_STRONG, 'defeat', TOO_STRONG, 100],
  ] as const)(
    'on %d from which a cut line has taken the player ends in its %s after his return',
    (stageId, end, next, heroLevel) => {
      const play = onStage(stageId, `herolevel ${heroLevel}`);
      play.campaign.requestStageFight();
      // `enemyHp` is set when the fighting starts, so the line is cut in the middle of the fight,
      // with its outcome already stored for `endUntoldFight`.
      play.until(() => enemyHp.get());
      play.cutLine();
      play.campaign.endUntoldFight();
      expectIdleBattle(play, next);
      expect(play.count(end)).toBe(1);
    },
  );

  test('that is refused changes nothing, tells the asker, and may be asked for again', () => {
    const play = onStage(WALL, 'answer CMD_FIGHT_DATA 7');
    const refused = vi.fn();
    play.campaign.requestStageFight({ refused });
    play.run(100);
    expect([refused.mock.calls.length, lastStageFight.get(), map.curMap.get()]).toEqual([1, undefined, WALL]);
    // The refusal has ended the wait for an answer, so this request goes out at once. It succeeds,
    // and `refused` must not be called again.
    play.campaign.requestStageFight({ refused });
    play.until(() => play.count('victory'));
    expect(refused).toHaveBeenCalledOnce();
  });

  test('whose request got no answer is asked for again by auto battle', () => {
    const play = onStage(WALL);
    map.isAutoBattle.set(1);
    // Only the request made here is an hour late. Once its waiting time has run out, the next
    // counted wave lets auto battle ask again.
    play.latency = HOUR;
    play.campaign.requestStageFight();
    play.latency = 50;
    play.until(() => play.count('victory'));
  });

  test.each([WALL, BOSS, TOO_STRONG])('on %d is fought once, however often it is asked for meanwhile', (stageId) => {
    const play = onStage(stageId);
    play.latency = 2500;
    map.isAutoBattle.set(1);
    play.until(() => {
      // Checked before asking, because a request made after the end would rightly start another
      // fight.
      if (play.count('stageFight') > 0 && play.campaign.phase === 'idle') return true;
      // An answer takes at least 2500 ms, so several requests fall into the wait for it.
      if (play.now % 700 === 0) play.campaign.requestStageFight();
    });
    map.isAutoBattle.set(0);
    // Time enough for a late second fight to show up in the log.
    play.run(30_000);
    expect(play.log.filter(({ what }) => what === 'stageFight').map((fight) => fight.stageId)).toEqual([stageId]);
  });

  test('is followed by the new idle script, which did not disturb it', () => {
    const play = onStage(WALL);
    const before = map.autobattle.get();
    play.campaign.requestStageFight();
    play.until(() => enemyHp.get());
    // A new idle script may arrive during the fight. It is only stored then, and the field takes
    // it up when the waves return.
    expect(play.fight.fightScript).toBe(lastStageFight.get()?.script);
    expectIdleBattle(play, 1043);
    expect(play.fight.fightScript).toBe(map.autobattle.get());
    expect(play.fight.fightScript).not.toBe(before);
  });
});

describe('auto battle', () => {
  // Either condition is enough: VIP 6 on stage 1035, or stage 1041 without any VIP level.
  test.each([
    [1035, 5, false, expect.stringMatching(/通关凉州-.+-5\n或者VIP6/)],
    [1035, 6, true, '自动战斗已开启'],
    [1041, 0, true, '自动战斗已开启'],
  ])('on stage %d at VIP %d', (stageId, vip, isOn, toast) => {
    onStage(stageId, `vip ${vip}`);
    const showTipLayer = vi.fn();
    giveFeedbackThrough({ showTipLayer });
    expect(switchAutoBattle(true)).toBe(isOn);
    expect(showTipLayer).toHaveBeenCalledWith(toast);
  });

  test('does not repeat the story that a panel has begun', () => {
    const play = onStage(BOSS_WITH_STORY);
    map.isAutoBattle.set(1);
    // Asks for the wave count first, so that its answer finds the story already open. Auto battle
    // must then hold back instead of telling it again.
    play.campaign.waveWon();
    play.campaign.requestStageFight();
    play.until(() => play.count('capture'));
    expect([play.count('story'), play.count('stageFight')]).toEqual([1, 1]);
  });

  test('marches on by itself, story first, and ends with the first defeat', () => {
    const play = new Simulation({ commands: ['stage 1084', 'herolevel 80'] });
    map.isAutoBattle.set(1);
    play.run(8 * MINUTE);
    const course = play.log.filter(({ what }) => what !== 'loot').map(({ what }) => what);
    expect(course.slice(0, 6)).toEqual(['stageFight', 'victory', 'story', 'stageFight', 'bossCard', 'capture']);
    expect([course.at(-1), play.count('defeat'), map.isAutoBattle.get()]).toEqual(['defeat', 1, 0]);
    // The waves still suffice for a fight, so it is the switch turned off by the defeat that keeps
    // the campaign from asking.
    expect(waveProgress().isReached).toBe(true);
  });
});

describe.each([
  ['a cut line', (play: Simulation) => play.cutLine(), 0],
  ['a tab hidden for ten minutes', (play: Simulation) => play.hideTab(10 * MINUTE), 10],
])('with auto battle on, %s', (_name, interrupt, minutesAway) => {
  /** Tells what the player is busy with. */
  function momentOf({ campaign, fight, log, isStoryOpen }: Simulation) {
    // The story goes first because the phase is still idle while it is told. The boss card
    // likewise needs a look at the log, since the phase is already that of the fight.
    if (isStoryOpen()) return 'story';
    if (campaign.phase === 'capture') return 'capture';
    if (campaign.phase === 'stageFight' && log.at(-1)?.what === 'bossCard' && !enemyHp.get()) return 'bossCard';
    return `${campaign.phase} ${fight.curState}`;
  }

  /** Every moment that a stage has, from the first wave to the waves after its fight. */
  function momentsOf(stageId: number) {
    const play = onStage(stageId);
    map.isAutoBattle.set(1);
    const moments = new Set<string>();
    // `add` returns the set, which is truthy, so each check also records the moment.
    play.until(() => moments.add(momentOf(play)) && play.count('stageFight') > 0 && play.campaign.phase === 'idle');
    return [...moments];
  }

  function purseAfter(stageId: number, moment?: string) {
    const play = onStage(stageId);
    map.isAutoBattle.set(1);
    if (moment) {
      play.until(() => momentOf(play) === moment);
      interrupt(play);
    }
    // A win raises the stage number and a defeat switches auto battle off, so one of the two comes
    // in either case. Switching it off afterwards keeps a second fight out of the comparison.
    play.until(() => map.curMap.get() > stageId || !map.isAutoBattle.get());
    map.isAutoBattle.set(0);
    expectIdleBattle(play, map.curMap.get());
    return { silver: game.silverNum.get(), stageId: map.curMap.get(), tributes: map.cityRewardArray.get() };
  }

  test.each([
    [WALL, 9],
    [BOSS_WITH_STORY, 12],
    [TOO_STRONG, 10],
  ])('at any moment of stage %d neither stops the battle nor loses or doubles a reward', (stageId, leastMoments) => {
    const moments = momentsOf(stageId);
    // Without a lower bound, the loop below would pass even if hardly a moment had been found.
    expect(moments.length).toBeGreaterThanOrEqual(leastMoments);
    const { silver, ...standing } = purseAfter(stageId);
    const perMinute = cityRow(cityOfStage(standing.stageId))?.coin ?? 0;
    for (const moment of moments) {
      const disturbed = purseAfter(stageId, moment);
      expect(disturbed, moment).toMatchObject(standing);
      // Idle income depends on timing, so silver has a margin. After ten minutes away at a coin
      // rate of 50, the surplus must lie between 400 and 600; after a cut line, within 100 of
      // nothing.
      expect(Math.abs(disturbed.silver - silver - minutesAway * perMinute), moment).toBeLessThan(2 * perMinute);
    }
  });
});

test('a login record without an idle script is made up for, even if the first request for one is refused', () => {
  const play = onStage(WALL, 'answer CMD_REQUEST_AUTOBATTLE 2');
  // The old campaign has to go first, or both would listen to the same answers. The new one finds
  // no script and must ask until it gets one.
  play.campaign.stop();
  map.autobattle.set(undefined);
  play.campaign = new Campaign(play);
  expectIdleBattle(play, WALL);
});

test.each([1, 2, 3])('a newcomer wins for eight minutes, and then must grow to go on (dice %d)', (seed) => {
  const play = new Simulation({ seed });
  const ownHpLeft: number[] = [];
  const levelAt: number[] = [];
  function fight() {
    play.until(() => waveProgress().isReached);
    // He looks at his loot, claims a task, and opens the stage panel.
    play.run(5000);
    play.campaign.requestStageFight();
    play.until(() => play.fight.curState === FIGHT_STATE.STATE_FIGHTEND && map.battlePlay.get());
    const { cur, max } = play.fight.getLeftHp();
    ownHpLeft.push(cur / max);
    play.until(() => play.campaign.phase === 'idle');
    // Indexed by the minute in which a fight ended: one that ends after seven and a half minutes
    // fills entry 7. A later fight in the same minute overwrites it.
    levelAt[Math.floor(play.now / MINUTE)] = game.playerLv.get();
  }
  while (play.count('defeat') === 0) fight();
  expect(play.now).toBeGreaterThan(8 * MINUTE);
  expect(getDeltaByMapID(1011, map.curMap.get())).toBeGreaterThanOrEqual(14);
  expect(getDeltaByMapID(1011, map.curMap.get())).toBeLessThan(25);
  expect(Math.max(...ownHpLeft.slice(4)), 'no walkovers after the first city').toBeLessThan(0.97);
  expect(levelAt[7]).toBeGreaterThanOrEqual(15);
  // The slice starts at the second entry, so `index` points at the one before it, and each
  // difference is the gap between two neighbours.
  const pauses = play.log.slice(1).map(({ at }, index) => at - (play.log[index]?.at ?? 0));
  expect(Math.max(...pauses), 'the longest time without news').toBeLessThan(25_000);

  const lostOn = map.curMap.get();
  play.client.command('herolevel 15');
  // The defeat has left him on the same stage, so a higher stage number afterwards means that
  // level 15 was enough to win it.
  fight();
  expect(map.curMap.get()).toBeGreaterThan(lostOn);
});
