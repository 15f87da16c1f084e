/*
 * Plays small made-up scripts tick by tick and checks when blows land, who falls, what a skip
 * leaves behind and how a fight opens. Many tests use `started` to carry a fight through its
 * opening to tick 0, then count ticks or run until an HP value or host call appears. Script keys
 * are ticks of 10 ms, so key 50 lies 500 ms into the fight, while `runUntil` answers in
 * milliseconds. Heroes are looked up by place: above 0 the own side, below 0 the enemy.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { FightScript } from '@/core/fightScript';
import { installTables } from '../../../data';
import { ArcherIds, slotOf, WarriorIds } from '../constants';
import { ATTACK_KIND, FIGHT_TYPE, HERO_STATE } from '../kinds';
import { actionRecord, beatsOf, type EffectGroup, NAMELESS_SOLDIER } from '../script';
import { attack, heroOfKind, hit, hpAtEnd, hpOnField, runTicks, runUntil, scriptOf, unitOf } from '../testing';
import { DuelFight } from './DuelFight';
import { createDamageValue } from './effects';
import { GgzjFight } from './GgzjFight';
import { GuideFight } from './GuideFight';
import type { HeroObject } from './HeroObject';
import { PdplFight } from './PdplFight';

let melee: number;
let archer: number;
beforeAll(() => {
  installTables();
  melee = heroOfKind(ATTACK_KIND.melee).id;
  archer = heroOfKind(ATTACK_KIND.archer).id;
});

const newHost = () => ({ showHpUI: vi.fn(), showHpUI2: vi.fn(), showResult: vi.fn() });
const skill = (pos: number, group: EffectGroup) => actionRecord({ pos, kind: 'skill', groups: [group] });

/** A fight at tick 0 of its script. */
function started(script: FightScript) {
  const host = newHost();
  const fight = new GgzjFight(host);
  fight.setScript(script);
  // The fight opens by itself only as far as this call. Starting the script is the host's part,
  // which the mock leaves to the helper.
  runUntil(fight, () => host.showHpUI.mock.calls.length > 0);
  fight.startFight();
  const at = (pos: number) => fight.field.getHeroByIndex(pos) as HeroObject;
  const untilResult = () => runUntil(fight, () => host.showResult.mock.calls.length > 0);
  return { fight, host, at, untilResult };
}

test('the back row counts upwards and stands away from the enemy', () => {
  // Place 4 lies at height 767 and 6 at 567, while the front row runs the other way, from 623 for
  // 1 to 823 for 3. The back row is at the smaller x on the own side and at the larger x on the
  // enemy's.
  const places = [1, 3, 4, 6, -1, -4, -6].map((pos) => Object.values(slotOf(pos)).join());
  expect(places).toEqual(['211,623', '237,823', '117,767', '91,567', '380,568', '526,824', '500,624']);
});

test('keys play in numeric order, own actors first; keys that no tick would reach still play', () => {
  const shared = { ...attack(-2), ...attack(5), note: { atk: '[]' } };
  // Keys -3 and 0 both move to tick 1 and keep their numeric order, hero 2 before hero 1. Key 54.5
  // moves up to 55 and goes before what stands there. The keys `x` and `note` are no numbers and
  // drop out, but the empty beats 135 and 1000 stay.
  const battle = { 135: [], 1000: [], 55: [shared], 0: [attack(1)], '-3': [attack(2)], 54.5: [attack(3)], x: [] };
  const played = beatsOf(scriptOf([], battle)).map(({ tick, orders }) => [tick, ...orders.map(({ pos }) => pos)]);
  expect(played).toEqual([[1, 2, 1], [55, 3, 5, -2], [135], [1000]]);
});

test.each([
  [ATTACK_KIND.melee, 16],
  [ATTACK_KIND.caster, 36],
  [ATTACK_KIND.archer, 36],
  [ATTACK_KIND.siege, 56],
])('a blow of attack kind %i lands %i ticks after its key; the end follows the last key by 1 s', (kind, delay) => {
  const units = [unitOf(1, heroOfKind(kind).id), unitOf(-1, melee)];
  const { fight, at, untilResult } = started(scriptOf(units, { 50: [attack(1, hit(-1, 900))], 150: [] }));
  runUntil(fight, () => at(-1).curHp === 900);
  expect(fight.tick).toBe(50 + delay);
  // A melee blow lands at tick 66, so 660 ms have passed and 1840 must remain: 1500 for the last
  // key and 1000 after it. The delay of the blow does not move the end.
  expect(fight.tick * 10 + untilResult()).toBe(1500 + 1000);
});

test('an attacker sets out 40 ticks ahead and stops at his reach, or where the order finds him', () => {
  const units = [unitOf(1, melee), unitOf(5, archer), unitOf(6, melee), unitOf(-1, melee)];
  const orders = [1, 5, 6].map((pos) => attack(pos, hit(-1, 900)));
  const { fight, at } = started(scriptOf(units, { 100: orders }));
  // For key 100 they set out at tick 60, so at 59 hero 1 is still on his place.
  runTicks(fight, 59);
  expect(at(1).x).toBe(211);
  runTicks(fight, 50);
  // Hero 1 has stopped 100 short of the target's 380. Hero 6 has covered 120 in his 40 ticks, 3 a
  // tick, and must stay at 211 although he is not yet within reach.
  expect([at(1).x, at(5).x, at(6).x]).toEqual([280, 131, 91 + 120]);
});

test('one who is killed in mid-attack lands his blow and falls after it, even if a stun cuts the attack', () => {
  const units = [unitOf(1, melee), unitOf(2, melee), unitOf(-1, melee)];
  const { fight, at } = started(
    scriptOf(units, {
      50: [attack(1, hit(-1, 900)), attack(2, hit(-1, 900))],
      55: [skill(-1, { e_damage: [hit(1, 0), hit(2, 0)], e_stun: [hit(2, 30, 0)] })],
    }),
  );
  // Blows of key 50 land at tick 66, so both are through by now. The stun has ended hero 2's
  // attack, which lets him fall; hero 1 is still finishing his.
  runTicks(fight, 70);
  expect([at(1).isDead, at(2).isDead, at(-1).curHp]).toEqual([false, true, 900]);
  runTicks(fight, 28);
  expect(at(1).isDead).toBe(true);
});

test.each([
  ['foreseen before the wound', 95, 58, false],
  ['ordered after the wound', 98, 55, true],
])('a death that is %s does not swallow the blow under way', (_when, dieAt, woundAt, fallsAtOnce) => {
  const { fight, at } = started(
    scriptOf([unitOf(1, melee), unitOf(-1, melee)], {
      50: [attack(1, hit(-1, 900))],
      [woundAt]: [skill(-1, { e_damage: [hit(1, 0)] })],
      [dieAt]: [actionRecord({ pos: 1, kind: 'die', groups: [] })],
    }),
  );
  // Tick 70 is just past the blow at 66. The death key comes 37 ticks after the wound in the first
  // case and 43 in the second, on either side of the 40 ticks by which an attacker sets out early.
  runTicks(fight, 70);
  expect([at(1).isDead, at(-1).curHp]).toEqual([fallsAtOnce, 900]);
  runTicks(fight, 30);
  expect(at(1).isDead).toBe(true);
});

test.each([
  ['a stun', { 55: [skill(-1, { e_stun: [hit(1, 30, 0)] })] }],
  ['the walk to the next target', { 100: [attack(1, hit(-6, 900))] }],
])('%s that cuts an attack short does not swallow its blow', (_what, cut) => {
  const units = [unitOf(1, melee), unitOf(-1, melee), unitOf(-6, melee)];
  // With the next attack at key 100 he sets out at tick 60, while the blow of key 50 is due only
  // at 66; the stun at 55 comes before it as well.
  const { fight, at } = started(scriptOf(units, { 50: [attack(1, hit(-1, 900))], ...cut }));
  runTicks(fight, 75);
  expect(at(-1).curHp).toBe(900);
});

test('soldiers fall with HP and no heal brings them or the dead back', () => {
  const { fight, at } = started(
    scriptOf([unitOf(1, melee), unitOf(2, melee), unitOf(-1, melee)], {
      10: [skill(-1, { e_damage: [hit(1, 400), hit(2, 0), hit(4, 0)] })],
      20: [skill(1, { e_heal: [hit(1, 1000, 600), hit(2, 600, 600)] })],
    }),
  );
  runTicks(fight, 30);
  // Hero 1 drops to 400 and is healed to 1000, yet keeps just the two soldiers left to him at the
  // low point. Hero 2 was at 0 before the heal, so its 600 must not count. The hit on place 4
  // finds nobody and must do no harm.
  expect([1, 2].map((pos) => [at(pos).curHp, at(pos).armys.filter(({ isDead }) => !isDead).length])).toEqual([
    [1000, 2],
    [0, 0],
  ]);
});

test('a skip at any tick leaves everybody as the script ends, for good', () => {
  const script = scriptOf([unitOf(1, melee, 0), unitOf(5, archer, 700), unitOf(-1, melee, 600)], {
    50: [attack(1, hit(-1, 900))],
    60: [attack(5, hit(-1, 800))],
    70: [attack(-1, hit(1, 0, -1000))],
    170: [attack(5, hit(-1, 600)), skill(-1, { e_damage: [hit(5, 700)], e_shield: [hit(-1, 0, 0)] })],
  });
  // The last arrow leaves at key 170 and lands at 206, so the loop covers skips before, between
  // and after all blows. It stops short of tick 270, where the fight would end by itself.
  for (let tick = 0; tick < 215; tick++) {
    const { fight, host, at } = started(script);
    runTicks(fight, tick);
    fight.goEnd();
    expect([hpOnField(fight), at(1).isDead]).toEqual([hpAtEnd(script), true]);
    // Blows, arrows and walks that were under way at the skip get time to do damage here if
    // `goEnd` left them alive.
    runTicks(fight, 300);
    expect([hpOnField(fight), at(5).curState]).toEqual([hpAtEnd(script), HERO_STATE.STATE_STANDBY]);
    expect(host.showResult).not.toHaveBeenCalled();
  }
});

test('odd scripts play to their end', () => {
  const units = [unitOf(5, archer), unitOf(-1, NAMELESS_SOLDIER), unitOf(-5, NAMELESS_SOLDIER)];
  const withoutTarget = actionRecord({ pos: 5, kind: 'atk', groups: [{ e_damage: [hit(-1, 500)] }, {}] });
  // Beats that are no list, empty actors and skills whose groups are null or of the wrong type
  // must be passed over without stopping the script.
  const garbled = JSON.parse(
    '{"20": 7, "21": [null, {"5": null}, {"-1": {"skill": "[null, {\\"e_damage\\": [null], \\"e_heal\\": 3}]"}}]}',
  );
  const { at, untilResult } = started(
    scriptOf(units, {
      ...garbled,
      10: [attack(3, hit(-1, 1)), { 5: { dance: '[]', rage: '{' } }],
      50: [withoutTarget],
    }),
  );
  untilResult();
  expect([at(-1).curHp, at(-1).angerShare]).toEqual([500, 0]);
  // A nameless soldier gets a hero to stand for him that suits his row: a warrior in front at -1,
  // an archer at the back at -5.
  expect(WarriorIds).toContain(at(-1).heroId);
  expect(ArcherIds).toContain(at(-5).heroId);
  // With no keys at all, only the closing second is left.
  expect(started(scriptOf(units, {})).untilResult()).toBe(1000);
});

test('time passes alike at any frame rate, and a hidden tab causes no rush', () => {
  const script = scriptOf([unitOf(1, melee), unitOf(-1, melee)], { 5000: [] });
  const ticksAfter = (frames: number, ms: number) => {
    const { fight } = started(script);
    for (let frame = 0; frame < frames; frame++) fight.advance(ms);
    return fight.tick;
  };
  // 250 frames of 8 ms and 16 of 125 ms both make 2000 ms. Neither is a whole number of ticks, so
  // the remainder has to be carried from frame to frame. The single frame of ten minutes counts
  // for no more than one second.
  expect([ticksAfter(250, 8), ticksAfter(16, 125), ticksAfter(1, 600_000)]).toEqual([200, 200, 100]);
});

test.each([
  [FIGHT_TYPE.TYPE_GGZJ, 'showHpUI', 1500],
  [FIGHT_TYPE.TYPE_JJC, 'showHpUI2', 1000],
  [FIGHT_TYPE.TYPE_GANGBATTLE, 'showHpUI2', 1000],
  [FIGHT_TYPE.TYPE_GANGBATTLESERVER, 'showHpUI', 1000],
  [FIGHT_TYPE.TYPE_ZSFB, 'showHpUI', 1000],
] as const)('a fight of kind %i opens with %s after %i ms', (kind, opening, ms) => {
  const host = newHost();
  const fight = new DuelFight(host, kind);
  fight.setScript(scriptOf([unitOf(1, melee), unitOf(-1, melee)], {}));
  // Read before the first tick: under a flag the units already stand on their places, while in the
  // other openings they are still walking in.
  const standsUnderFlag = fight.leftHeros[0]?.x === 211 && fight.field.effects[0]?.kind === 'flag';
  expect(standsUnderFlag).toBe(kind === FIGHT_TYPE.TYPE_ZSFB);
  // The sides face each other after 1000 ms; the first kind adds 500 ms in which the leaders are
  // alerted.
  expect(runUntil(fight, () => host[opening].mock.calls.length > 0)).toBe(ms);
});

test('numbers tell by colour and word whom they hit and how', () => {
  const { at } = started(scriptOf([unitOf(1, melee), unitOf(-1, melee)], {}));
  const look = (pos: number, amount: number, crit: boolean) => {
    const { text, colour, baseScale, pops } = createDamageValue(0, at(pos), amount, crit);
    return `${text} ${colour} ${baseScale} ${pops ? 'pop' : 'rise'}`;
  };
  // Gains are green on both sides, and a 0 becomes the word for a dodge. The other word marks a
  // critical hit.
  expect([look(1, 7, false), look(-1, 7, true), look(-1, 0, true)]).toEqual([
    '7 green 1 rise',
    '暴击7 green 1.5 pop',
    '闪避 red 1.5 pop',
  ]);
  // The own side's losses keep their minus sign, and a critical one is merely larger. The enemy's
  // are shown without it, and a critical one also gets the word, another colour and the pop.
  expect([look(1, -7, false), look(1, -7, true), look(-1, -7, false), look(-1, -7, true)]).toEqual([
    '-7 red 1 rise',
    '-7 red 1.5 rise',
    '7 white 1 rise',
    '暴击7 yellow 1.5 pop',
  ]);
});

test('scenery heroes join a boss fight, strike for show and stop at its end', () => {
  const host = newHost();
  const fight = new PdplFight(host, FIGHT_TYPE.TYPE_PDPL, [{ name: 'a', heroid: melee }]);
  // An ally may need up to 15 s to arrive and 2.4 s more to strike, so the script has to last well
  // beyond that: key 2900 is 29 s.
  fight.setScript(scriptOf([unitOf(1, melee), unitOf(-2, melee)], { 2900: [] }));
  runUntil(fight, () => host.showHpUI2.mock.calls.length > 0);
  fight.startFight();
  runUntil(fight, () => fight.field.scenery[0]?.heroObj.curState === HERO_STATE.STATE_ATTACK);
  const ally = fight.field.scenery[0]?.heroObj as HeroObject;
  expect(Math.max(ally.x - 320, Math.abs(ally.y - 600))).toBeLessThanOrEqual(101);
  runUntil(fight, () => host.showResult.mock.calls.length > 0);
  runTicks(fight, 100);
  const since = ally.actionStart;
  // Ten seconds are several times the longest pause between two blows, so an attack timer still
  // running would change `actionStart`.
  runTicks(fight, 1000);
  expect([ally.actionStart, fight.getRightHp()]).toEqual([since, { cur: 1000, max: 1000 }]);
});

test('scenery heroes do not pile up at the side of the boss', () => {
  const host = newHost();
  const npcs = ['a', 'b', 'c', 'd'].map((name) => ({ name, heroid: melee }));
  const fight = new PdplFight(host, FIGHT_TYPE.TYPE_PDPL, npcs);
  fight.setScript(scriptOf([unitOf(1, melee), unitOf(-2, melee)], { 2900: [] }));
  runUntil(fight, () => host.showHpUI2.mock.calls.length > 0);
  fight.startFight();
  runUntil(fight, () => host.showResult.mock.calls.length > 0);
  // Four allies get lanes of (780 - 500) / 4 = 70 and start at most 18 below the top of their own,
  // so neighbours begin at least 52 apart. At least 40 must be left once they have closed in.
  // Sorting puts neighbours side by side for the gaps.
  const heights = fight.field.scenery.map(({ heroObj }) => heroObj.y).sort((a, b) => a - b);
  const gaps = heights.slice(1).map((height, index) => height - (heights[index] ?? 0));
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(40);
});

test('the prologue lasts 3.95 s and nobody dies', () => {
  const endBattle = vi.fn();
  const fight = new GuideFight({ endBattle });
  // The prologue needs no `setScript` first.
  fight.startFight();
  expect(runUntil(fight, () => endBattle.mock.calls.length > 0)).toBe(3950);
  expect(hpOnField(fight)).toEqual({ 1: 1_000_000, 2: 1_000_000, 5: 1_000_000, '-2': 10 });
});

test('a streak reaches the target as the arrow does, and a skill draws one to each whom it wounds', () => {
  const units = [unitOf(1, archer), unitOf(-1, melee), unitOf(-2, melee)];
  const volley = skill(1, { e_damage: [hit(-1, 800), hit(-2, 800)] });
  const { fight, at } = started(scriptOf(units, { 50: [attack(1, hit(-1, 900))], 200: [volley], 400: [] }));
  const traces = () => fight.field.effects.filter((effect) => effect.kind === 'trace');
  runUntil(fight, () => at(-1).curHp === 900);
  // Exactly one streak, and its arrival falls on the very tick at which the HP changed.
  expect(traces().map(({ born, flight }) => born + flight)).toEqual([fight.field.now]);
  runUntil(fight, () => at(-2).curHp === 800);
  // The streak of the first arrow has run out by now, so these two belong to the skill.
  expect(traces().map(({ unit, target }) => `${unit.posIndex} ${target.posIndex}`)).toEqual(['1 -1', '1 -2']);
});
