/*
 * Drives the main scene's fight through a mocked host and checks that idle waves and stage fights
 * can replace one another at any moment. The tests start from `idling`, which has an idle wave
 * under way, advance it to some tick or host call, and compare HP, effects and call counts. The
 * sweeps build a fresh game for every tick, since what could leak from one script into the next
 * differs with the phase.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest';
import type { FightScript } from '@/core/fightScript';
import { installTables } from '../../../data';
import { ATTACK_KIND, FIGHT_STATE, FIGHT_TYPE } from '../kinds';
import { actionRecord } from '../script';
import { attack, heroOfKind, hit, hpAtEnd, hpOnField, runTicks, runUntil, scriptOf, unitOf } from '../testing';
import { CampaignFight, type CampaignHost, type FoughtStage } from './CampaignFight';

let idle: FightScript;
let stageScript: FightScript;
let otherIdle: FightScript;
let walled: FoughtStage;
let boss: FoughtStage;

beforeAll(() => {
  installTables();
  const melee = heroOfKind(ATTACK_KIND.melee).id;
  const archer = heroOfKind(ATTACK_KIND.archer).id;
  const stun = actionRecord({ pos: -1, kind: 'skill', groups: [{ e_stun: [hit(1, 40, 0)] }] });
  // Arrows fly both ways, a hero is stunned and one falls: all that could leak into the next script.
  idle = scriptOf([unitOf(1, melee, 0), unitOf(5, archer), unitOf(-1, melee, 0), unitOf(-5, archer, 0)], {
    45: [attack(-5, hit(1, 0, -1000)), stun],
    60: [attack(5, hit(-1, 0, -1000))],
    160: [attack(5, hit(-5, 0, -1000))],
    200: [],
  });
  // Heroes 1 and 5 are those of the idle script, so a stage fight keeps the standing units and
  // binds them to new records. Their other HP, 5000 and 3000, shows that the binding took place.
  stageScript = scriptOf([unitOf(1, melee, 4000, 5000), unitOf(5, archer, 3000, 3000), unitOf(-2, melee, 0)], {
    50: [attack(-2, hit(1, 4000, -1000))],
    70: [attack(5, hit(-2, 0, -1000))],
    110: [],
  });
  // One own hero instead of two, so `readyOwnSide` finds another line-up and brings on new units.
  otherIdle = scriptOf([unitOf(5, archer), unitOf(-1, melee, 0)], { 50: [attack(5, hit(-1, 0, -1000))], 90: [] });
  walled = { type: 1, main: melee, map: 'map_1001' };
  boss = { ...walled, type: 2 };
});

function idling() {
  const host = {
    lacksScript: vi.fn(),
    waveWon: vi.fn(),
    changeBossMapFuc: vi.fn(),
    showBossCard: vi.fn<CampaignHost['showBossCard']>((start) => start()),
    stageFightStarted: vi.fn(),
    stageFightEnded: vi.fn<CampaignHost['stageFightEnded']>(() => 'resume'),
  };
  const fight = new CampaignFight(host);
  fight.startIdle(idle);
  // Waits for one more call than there has been so far and gives the milliseconds that took, so it
  // can be used repeatedly on one callback.
  const until = (name: keyof CampaignHost) => {
    const calls = host[name].mock.calls.length;
    return runUntil(fight, () => host[name].mock.calls.length > calls);
  };
  return { fight, host, until };
}

/** Longer than a whole wave and the way into the next. */
const EVERY_PHASE = Array.from({ length: 720 }, (_, tick) => tick);

test('idle waves follow one another, each reported once, each from full strength, and leave nothing behind', () => {
  const { fight, host, until } = idling();
  for (let wave = 1; wave <= 50; wave++) {
    runUntil(fight, () => fight.curState === FIGHT_STATE.STATE_FIGHT);
    expect([fight.getLeftHp().cur, fight.getRightHp().cur, fight.isMoving]).toEqual([2000, 2000, false]);
    expect(fight.leftHeros.flatMap((unit) => [unit, ...unit.armys]).some(({ isDead }) => isDead)).toBe(false);
    expect(fight.field.effects).toEqual([]);
    // Without a stage this must do nothing; a skip that worked would shorten the time measured
    // next.
    fight.skipBattle();
    // The last key is 200: 200 ticks of 10 ms, plus the closing second.
    expect(until('waveWon')).toBe(3000);
    expect([host.waveWon.mock.calls.length, fight.isMoving]).toEqual([wave, true]);
    expect(fight.field.effects.map(({ kind }) => kind)).toContain('drop');
  }
});

describe('at every tick of an idle wave', () => {
  test('a stage fight can cut in, and nothing of the wave reaches it', () => {
    for (const tick of EVERY_PHASE) {
      const { fight, host, until } = idling();
      runTicks(fight, tick);
      const waves = host.waveWon.mock.calls.length;
      // HP has to be read inside the callback: once it returns 'resume', the next idle wave
      // readies the own side and the stage's HP is gone.
      let atEnd = {};
      host.stageFightEnded.mockImplementation(() => {
        atEnd = hpOnField(fight);
        return 'resume';
      });
      fight.startStage(stageScript, walled, true);
      expect(fight.field.effects).toEqual([]);
      // 500 ms of marching and 1000 ms until they face each other. Had the own side been replaced,
      // 200 ms more would be needed.
      expect(until('stageFightStarted')).toBe(1500);
      expect(hpOnField(fight)).toEqual({ 1: 5000, 5: 3000, '-2': 1000 });
      const state = fight.leftHeros.map((unit) => [unit.isDead, unit.stunTime, unit.x - unit.initX, unit.maxHp]);
      expect(state).toEqual([
        [false, -1, 0, 5000],
        [false, -1, 0, 3000],
      ]);
      until('stageFightEnded');
      expect([atEnd, host.waveWon.mock.calls.length]).toEqual([hpAtEnd(stageScript), waves]);
      expect([fight.fightType, fight.getLeftHp()]).toEqual([FIGHT_TYPE.TYPE_SHIT, { cur: 2000, max: 2000 }]);
    }
  });

  test('a new idle script starts afresh', () => {
    for (const tick of EVERY_PHASE) {
      const { fight } = idling();
      runTicks(fight, tick);
      fight.updateShitScript(otherIdle);
      expect(fight.curState).toBe(FIGHT_STATE.STATE_INIT);
      runUntil(fight, () => fight.curState === FIGHT_STATE.STATE_FIGHTEND);
      expect(hpOnField(fight)).toEqual(hpAtEnd(otherIdle));
    }
  });
});

describe('at every tick of a boss fight', () => {
  const during = (act: (game: ReturnType<typeof idling>) => void) => {
    // There is no upper bound: the loop ends at the first tick count by which the fight is over
    // without help.
    for (let tick = 0; ; tick++) {
      const game = idling();
      game.fight.startStage(stageScript, boss, false);
      runTicks(game.fight, tick);
      if (game.host.stageFightEnded.mock.calls.length > 0) return;
      act(game);
    }
  };

  test('a skip, even a repeated one, ends it once', () => {
    during(({ fight, host, until }) => {
      fight.skipBattle();
      fight.skipBattle();
      // The field is the pattern here, not the script: a skip during the march comes before the
      // enemy is deployed, so the field may hold just a part of the script's units.
      expect(hpAtEnd(stageScript)).toMatchObject(hpOnField(fight));
      expect(until('stageFightEnded')).toBeLessThanOrEqual(500);
      // Another idle wave passes, in which a second report of the end would show.
      until('waveWon');
      expect(host.stageFightEnded.mock.calls).toEqual([[false]]);
    });
  });

  test('a new idle script waits for its end; a hero who left the line-up leaves the field', () => {
    during(({ fight, until }) => {
      fight.updateShitScript(otherIdle);
      expect(fight.fightScript).toBe(stageScript);
      until('stageFightEnded');
      // Two heroes stand against one record, so both are dismissed in the same step that reports
      // the end, and hero 5 comes on anew.
      expect([fight.fightScript, hpOnField(fight)]).toEqual([otherIdle, { 5: 1000 }]);
    });
  });

  test('stopping it is final', () => {
    during(({ fight, host }) => {
      fight.stopScript();
      const hp = hpOnField(fight);
      runTicks(fight, 1000);
      expect([hpOnField(fight), host.stageFightEnded.mock.calls, host.waveWon.mock.calls]).toEqual([hp, [], []]);
    });
  });
});

test('a boss is met with flag, talk and card; the card starts the fight once, and only its own', () => {
  const { fight, host, until } = idling();
  host.showBossCard.mockImplementation(() => {});
  fight.startStage(stageScript, boss, true);
  expect([host.changeBossMapFuc.mock.calls, fight.field.effects[0]?.kind]).toEqual([[[1500]], 'flag']);
  // They face each other after 1500 ms; three or four lines of 1300 ms and a last 200 ms make 5600
  // or 6900.
  expect([1500 + 4 * 1300 + 200, 1500 + 3 * 1300 + 200]).toContain(until('showBossCard'));
  expect(fight.rightHeros[0]?.showBoss).toBe(true);
  fight.startStage(stageScript, boss, true);
  until('showBossCard');
  const [stale, start] = host.showBossCard.mock.calls.flat();
  // The second fight awaits its card too, so `isAwaitingCard` alone would let this old `start`
  // through. It fails because `startStage` makes a new stage object each time, even from the same
  // row.
  stale?.();
  expect(host.stageFightStarted).not.toHaveBeenCalled();
  start?.();
  start?.();
  expect(host.stageFightStarted).toHaveBeenCalledOnce();
});

test.each([true, false])('the wall breaks only for a victory (won: %s), and goes', (won) => {
  const { fight } = idling();
  fight.startStage(stageScript, walled, won);
  // The wall comes with the enemy, after the march. Waiting for it keeps the lost case from
  // passing merely because none was built.
  runUntil(fight, () => fight.field.wall !== undefined);
  runUntil(fight, () => fight.curState === FIGHT_STATE.STATE_FIGHTEND);
  expect(fight.field.wall?.brokenAt !== undefined).toBe(won);
  expect(fight.field.effects.map(({ kind }) => kind)).not.toContain('drop');
  runTicks(fight, 125);
  expect(fight.field.wall).toBeUndefined();
});

test('after a captured city the field waits, and restarts with the idle script that came meanwhile', () => {
  const { fight, host, until } = idling();
  host.stageFightEnded.mockReturnValue('wait');
  fight.startStage(stageScript, boss, true);
  until('stageFightEnded');
  runTicks(fight, 1000);
  fight.clearLayer();
  // 'wait' left the stage in place, so the script is merely stored and the field stays empty until
  // `startIdle`.
  fight.updateShitScript(otherIdle);
  runTicks(fight, 1000);
  expect([fight.field.units, host.waveWon.mock.calls]).toEqual([[], []]);
  fight.startIdle();
  until('waveWon');
  expect(fight.fightScript).toBe(otherIdle);
});

test('a stage fight may start the moment a wave is reported', () => {
  const { fight, host, until } = idling();
  // This runs inside `fightEnd`, which then sees that the state and script have changed and leaves
  // out `nextWave`; otherwise the new stage would be dropped at once.
  host.waveWon.mockImplementationOnce(() => fight.startStage(stageScript, walled, true));
  until('waveWon');
  expect(until('stageFightStarted')).toBe(1500);
});
