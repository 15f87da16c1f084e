/*
 * Tests the fight simulation from the single blow up to whole linked fights. Random but seeded
 * sides fight; the resulting scripts go through `checkScript`, and many are also played in the
 * client's own replay classes to see that both sides of the game agree. Other tests pin down
 * balance, such as length and odds, and the handling of wounds, bosses and saved sides. The seeds
 * make a failure repeatable.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { ATTACK_KIND } from '@/battle/kinds';
import { GgzjFight } from '@/battle/replay/GgzjFight';
import { KruvFight } from '@/battle/replay/KruvFight';
import { actionRecord, beatsOf } from '@/battle/script';
import { attack, heroOfKind, hit, hpAtEnd, hpOnField, runUntil, scriptOf, unitOf } from '@/battle/testing';
import type { FightScript } from '@/core/fightScript';
import { noStatistics } from '@/core/heroes/statistics';
import { ALL } from '@/core/heroes/statisticTable';
import { SKILL_EFFECT } from '@/core/heroes/tables';
import { BASIS, range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { installTables } from '../../data';
import { enemyId, general } from '../../data/roster';
import { BOSS_TICKS, FEATURE_TICKS, IDLE_TICKS, MORALE_TICKS, STAGE_TICKS } from './balance';
import { isDodged, plainDamage } from './blows';
import { checkScript, landingsIn } from './checkScript';
import type { BossRow } from './enemies';
import { type Combatant, Fighter } from './Fighter';
import { bossFight, bossOf, challenge, duel, enemiesOf, idleScript, replayOf, scaled, stageFight } from './index';
import { randomSide, seededRoll } from './randomSides';

// The tests draw heroes, skills and stages from the tables, so these have to be in place before
// the first one runs.
beforeAll(installTables);

/** Plays it to its end, and notes each HP that a unit has after a tick in which it changed. */
function replayed(script: FightScript) {
  // The fight starts from the HP display callbacks, which use `fight` before its declaration is
  // reached in the text; that works because they are called after it has been assigned.
  let isOver = false;
  const start = () => fight.startFight();
  const fight: GgzjFight = new GgzjFight({ showHpUI: start, showHpUI2: start, showResult: () => (isOver = true) });
  fight.setScript(script);
  const units = fight.field.units.map((unit) => ({ unit, hp: unit.curHp }));
  const changes: string[] = [];
  // Compares HP after the steps of the replay, so the tick noted is the one at which the client
  // itself applied the blow.
  runUntil(fight, () => {
    for (const seen of units) {
      if (seen.hp === seen.unit.curHp) continue;
      seen.hp = seen.unit.curHp;
      changes.push(`${fight.tick}: ${seen.unit.posIndex} has ${seen.hp}`);
    }
    return isOver;
  });
  // Both lists of changes are sorted as text, so units that change in the same tick may come in
  // either order.
  return { fight, changes: changes.sort() };
}

/** The same by the script. The end alone would not show a blow lost on the way, since each one sets HP anew. */
function scriptedChanges(script: FightScript) {
  const hp = new Map(script.unit.map(({ pos, curhp }) => [pos, curhp]));
  const changes: string[] = [];
  for (const { kind, tick, tar, atlast } of landingsIn(script)) {
    // Dodges and heals that leave HP as it was are skipped, since the replay would show no change
    // there either.
    if ((kind !== 'e_damage' && kind !== 'e_heal') || hp.get(tar) === atlast) continue;
    hp.set(tar, atlast);
    changes.push(`${tick}: ${tar} has ${atlast}`);
  }
  return changes.sort();
}

/**
 * The tick of the last key, or 0 for a script without keys.
 */
const lengthOf = (script: FightScript) => beatsOf(script).at(-1)?.tick ?? 0;
/**
 * Takes a share from 0 up to, but not including, 1: with 200 stages, 0.5 picks index 100, while 1
 * would lie past the end.
 */
const stageAt = (share: number) => {
  const stages = tableRows(res.Json.JSON_Map);
  return stages[Math.floor(share * stages.length)] as (typeof stages)[number];
};

// The main guard of the simulation: the seeds take turns among duels, stages, idle waves and
// bosses. For each fight, the checker must find nothing, and the replay must match the script in
// its changes, final HP, winner and dead.
test('any fight is sound, and its replay goes, blow by blow, as the server computed', { timeout: 120_000 }, () => {
  const seen = new Set<string>();
  for (let seed = 1; seed <= 2000; seed++) {
    const roll = seededRoll(seed);
    const side = () => randomSide(roll, 1 + Math.floor(roll() * 6), 1 + Math.floor(roll() * 100));
    const own = side();
    // Cubing the roll favours the early stages, as 0.5 becomes 0.125. The boss gets from 10,000 up
    // to 100 million HP, so both quick kills and fights against the clock can come up.
    const kinds = [
      () => duel(own, side(), roll),
      () => stageFight(own, stageAt(roll() ** 3), roll),
      () => ({ script: idleScript(own, stageAt(roll()), roll), won: true }),
      () => bossFight(own, { ...(side()[0] as Combatant), hp: 10 ** (4 + 4 * roll()) }, roll),
    ];
    const { script, won } = (kinds[seed % 4] as (typeof kinds)[number])();
    const { fight, changes } = replayed(script);
    // The seed stands on both sides of the comparison so that a failure prints which fight it was.
    // Remainder 3 is the boss fight, which runs on a clock of 30 seconds instead of 60.
    expect({
      seed,
      faults: checkScript(script, seed % 4 === 3 ? 30 : 60),
      changes,
      hp: hpOnField(fight),
      won: fight.getLeftHp().cur > 0 && fight.getRightHp().cur === 0,
      misplaced: fight.field.units.filter((unit) => unit.isDead !== (unit.curHp === 0)).length,
    }).toEqual({ seed, faults: [], changes: scriptedChanges(script), hp: hpAtEnd(script), won, misplaced: 0 });
    // Collects the kinds of effect that occurred, for a sound result would mean little if, say, no
    // stun had ever come up.
    for (const [word] of JSON.stringify(script).matchAll(/e_\w+|shieldoff|crit/g)) seen.add(word);
  }
  const everything = ['crit', 'e_buff', 'e_damage', 'e_debuff', 'e_heal', 'e_shield', 'e_stun', 'shieldoff'];
  expect([...seen].sort()).toEqual(everything);
});

// The sides are built from fixed seeds of their own, so the dice of the fight are the one thing
// that differs between 5 and 6.
test('the same dice give the same fight', () => {
  const fightOf = (seed: number) =>
    duel(randomSide(seededRoll(1), 6, 30), randomSide(seededRoll(2), 6, 30), seededRoll(seed));
  expect(fightOf(5)).toEqual(fightOf(5));
  expect(fightOf(5)).not.toEqual(fightOf(6));
});

test('each kind of fight keeps to its length, whoever fights it', () => {
  for (let seed = 1; seed <= 150; seed++) {
    const roll = seededRoll(seed);
    const own = randomSide(roll, 1 + (seed % 6), 1 + Math.floor(roll() * 150));
    const stage = stageAt(roll() ** 3);
    const idle = idleScript(own, stage, roll);
    // Picks out own heroes who fell and enemies who did not; an idle wave must have neither.
    expect(idle.unit.filter(({ pos, hp }) => pos > 0 === (hp === 0))).toEqual([]);
    expect(lengthOf(idle)).toBeGreaterThanOrEqual(IDLE_TICKS.least);
    expect(lengthOf(idle)).toBeLessThanOrEqual(IDLE_TICKS.most);
    const { ticks, script } = stageFight(own, stage, roll);
    expect(script.unit.map(({ heroid }) => heroid)).toContain(stage.main);
    // Enemies must show the HP that `enemiesOf` gave them: a stage may not reach its length by
    // altering their life.
    expect(script.unit.filter(({ pos }) => pos < 0).map(({ maxhp }) => maxhp)).toEqual(
      enemiesOf(stage).map(({ hp }) => hp),
    );
    expect(ticks).toBeGreaterThanOrEqual(STAGE_TICKS.least);
    expect(ticks).toBeLessThanOrEqual(STAGE_TICKS.most);
  }
});

// A side meets its own double in 200 fights, across levels and sizes of statistics. Ticks are
// divided by 100 to get seconds, and the last check accepts from 51 to 149 wins.
test('equal sides fight for about 25 seconds, and either may win', () => {
  const fights = Array.from({ length: 200 }, (_, seed) => {
    const roll = seededRoll(seed + 1);
    const side = randomSide(roll, 6, 1 + (seed % 80), 2 + (seed % 5));
    return duel(side, side, roll);
  });
  const seconds = sumOf(fights, ({ ticks }) => ticks) / fights.length / 100;
  expect(seconds).toBeGreaterThan(21);
  expect(seconds).toBeLessThan(29);
  // The enemy sets out first, which wins him some 64 in 100.
  expect(Math.abs(fights.filter(({ won }) => won).length - 100)).toBeLessThan(50);
});

// With 1e12 HP nobody can fall in time, so the clock decides. The boss starts at a tenth of that,
// to show that damage is counted from his wounds and not from full life.
test('running out of time is a loss; a boss tells the damage that he took', () => {
  const roll = seededRoll(1);
  const walls = randomSide(roll, 6, 10).map((hero) => ({ ...hero, hp: 1e12 }));
  expect(duel(walls, walls, roll)).toMatchObject({ won: false, timedOut: true, ticks: FEATURE_TICKS });
  const { ticks, script, totalDamage } = bossFight(walls, { ...(walls[0] as Combatant), curhp: 1e11 }, roll);
  expect([ticks, script.remain]).toEqual([BOSS_TICKS, 1]);
  expect(totalDamage).toBe(script.unit.at(-1)?.behurt);
});

test('what a side has dealt is all that its blows took, also what was healed again', () => {
  let healed = 0;
  for (let seed = 1; seed <= 50; seed++) {
    const roll = seededRoll(seed);
    const { script, dealt, totalDamage } = duel(randomSide(roll, 6, 30), randomSide(roll, 6, 40), roll);
    const hp = new Map(script.unit.map(({ pos, curhp }) => [pos, curhp]));
    // Places below 0 are the enemy's, so HP lost there was dealt by the own side. Taking the
    // difference in HP leaves out the part of a last blow beyond what the target had.
    const taken = { own: 0, enemy: 0 };
    for (const { kind, tar, atlast } of landingsIn(script)) {
      if (kind === 'e_damage') taken[tar < 0 ? 'own' : 'enemy'] += (hp.get(tar) ?? 0) - atlast;
      if (kind === 'e_damage' || kind === 'e_heal') hp.set(tar, atlast);
    }
    expect(dealt).toEqual(taken);
    // `totalDamage` leaves out what the enemy healed again; the sum over 50 fights must show that
    // such healing did occur, or the test would prove nothing.
    healed += dealt.own - totalDamage;
  }
  expect(healed).toBeGreaterThan(0);
});

// -1 leaves a place empty. The front row fills 1, 2, 3 from the left, but the back row runs 6, 5,
// 4, so its first two heroes stand on 6 and 5.
test('a stage stands where its row says', () => {
  const { id } = heroOfKind(1);
  const places = enemiesOf({ front: [id, -1, id], after: [id, id, -1], dps: 500_000 }).map(({ pos }) => pos);
  expect(places).toEqual([1, 3, 6, 5]);
});

// The mixed side with one giant meets an even one of 1,000,000. It should lose with a tenth less
// and win with a tenth more, which shows that the figure holds within that margin.
test('a line-up is worth its figure, also when one general outshines the others', () => {
  const [giant, dwarf] = [enemyId(general('machao')), enemyId(general('chengyuanzhi'))];
  const dwarfs = [dwarf, dwarf, dwarf];
  const even = enemiesOf({ front: dwarfs, after: dwarfs, dps: 1_000_000 });
  const wins = (dps: number) =>
    duel(enemiesOf({ front: [dwarf, giant, dwarf], after: dwarfs, dps }), even, seededRoll(1)).won;
  expect([900_000, 1_100_000].map(wins)).toEqual([false, true]);
});

/**
 * A fighter of the given kingdom and kind of damage. His two defences differ, 1000 against 3000,
 * so that a result tells which of them was used.
 */
function fighter(power: number, dpstype: number, stats: Partial<Combatant> = {}) {
  const heroid = tableRows(res.Json.JSON_HeroData).find((row) => row.power === power && row.dpstype === dpstype)?.id;
  const plain = { ...noStatistics(), atk: 1000, def: 1000, res: 3000, hp: 1 };
  return new Fighter({ ...plain, heroid: heroid ?? 0, pos: 1, ...stats }, 1);
}

// The plain blow is 1000² / 2000 = 500, and 250 against the higher defence. The kingdom's
// advantage makes 600 and its disadvantage 400; bonuses of 3000 less 1000 basis points add a
// fifth, again 600.
test('damage follows the defence of the right kind, the kingdoms and the bonuses', () => {
  const pairs = [
    [fighter(1, 1), fighter(3, 1)],
    [fighter(1, 2), fighter(3, 1)],
    [fighter(4, 1), fighter(3, 1)],
    [fighter(1, 1), fighter(4, 1)],
    [fighter(1, 1), fighter(2, 1)],
    [fighter(1, 1, { up: 3000 }), fighter(1, 1, { down: 1000 })],
  ] as const;
  expect(pairs.map(([a, b]) => Math.round(plainDamage(a, b, 0)))).toEqual([500, 250, 600, 600, 400, 600]);
});

// A rally is watched on the own engine at 4, a weakening on the enemy's at -4; the sign says which
// way the damage should move.
test.each([
  ['rallied fighter strikes harder', SKILL_EFFECT.RALLY, 'e_buff', 4, 1],
  ['weakened fighter strikes less hard', SKILL_EFFECT.WEAKEN, 'e_debuff', -4, -1],
])('a %s, by the share that the skill tells and until it is over', (_, sideEffect, mark, striker, sign) => {
  const stats = { ...noStatistics(), atk: 1000, hp: 1e6, hit: BASIS };
  // Searches the table for a hero with the wanted side effect, so the test does not depend on a
  // particular one.
  const captain = tableRows(res.Json.JSON_HeroData)
    .map(({ id }) => new Fighter({ ...stats, heroid: id, pos: 1 }, 1))
    .find(({ skill }) => skill.sideEffect === sideEffect);
  if (!captain) throw new Error('Nobody has such a skill');
  // Engines have no skills: but for his, all their blows are alike.
  const engine = { ...stats, heroid: heroOfKind(ATTACK_KIND.siege).id, pos: 4 };
  // A constant roll of 0.5 makes the spread exactly 1 and is too high for a crit, and with full
  // hit chance nothing is dodged. What differs between blows is then the effect under test.
  const landings = landingsIn(duel([captain.stats, engine], [engine], () => 0.5).script);
  const casts = landings.filter(({ kind, tar }) => kind === mark && tar === striker);
  const blows = landings.filter(({ kind, actor }) => kind === 'e_damage' && actor === striker);
  const damage = blows.map(({ effect }) => -effect);
  // The first blow serves as the measure, which needs it to land before the first cast takes hold.
  const [plain = 0] = damage;
  const changed = Math.round(plain * (1 + (sign * captain.skill.sideValue) / BASIS));
  // The effect counts from the tick of the cast up to, but not including, its last, just as
  // `plainDamage` compares with `until`.
  const isUnderIt = ({ tick }: { tick: number }) =>
    casts.some((cast) => tick >= cast.tick && tick < cast.tick + MORALE_TICKS);
  // Makes sure that at least one blow fell under the effect; the next line alone would pass
  // without any.
  expect(damage).toContain(changed);
  expect(damage).toEqual(blows.map((blow) => (isUnderIt(blow) ? changed : plain)));
});

test('a nimble target dodges more blows, but never more than every other one', () => {
  const dodges = (dog: number) => {
    const [attacker, target] = [fighter(1, 1, { hit: BASIS }), fighter(1, 1, { dog })];
    // Ten even rolls from 0 to 0.9 stand for the dice. With 0.3 to dodge the hit chance is 0.7, so
    // 0.7, 0.8 and 0.9 miss; at 0.9 and 2 the floor of one half holds, which gives 5.
    return range(0, 9).filter((tenth) => isDodged(attacker, target, () => tenth / 10)).length;
  };
  expect([0, 0.3, 0.9, 2].map((share) => dodges(share * BASIS))).toEqual([0, 3, 5, 5]);
});

describe('the checker', () => {
  // Stuns unit 1 for 50 ticks. Cast at 55, it catches the blow that he ordered at 50 and that has
  // not landed yet.
  const stun = actionRecord({ pos: -1, kind: 'skill', groups: [{ e_stun: [hit(1, 50, 0)] }] });
  // Pairs a part of the expected sentence with a script that has the fault. The empty key at 300
  // gives blows time to land, so its absence is itself one of the cases.
  const cases: [string, FightScript['battle']][] = [
    ['is no tick', { 0: [] }],
    ['no such actor', { 50: [attack(3, hit(-1, 900))] }],
    ['comes too soon', { 50: [attack(1, hit(-1, 900))], 120: [attack(1, hit(-1, 800))], 300: [] }],
    ['aims at no enemy', { 50: [attack(1, hit(2, 900))], 300: [] }],
    ['do not make', { 50: [attack(1, hit(-1, 700))], 300: [] }],
    ['crowds', { 50: [attack(1, hit(-1, 900))], 52: [attack(2, hit(-1, 800))], 300: [] }],
    ['after its death', { 50: [attack(1, hit(-1, 0, -1000))], 60: [attack(-1, hit(1, 900))], 300: [] }],
    ['while stunned', { 50: [attack(1, hit(-1, 900))], 55: [stun], 300: [] }],
    ['after the last key', { 50: [attack(1, hit(-1, 900))] }],
    ['ends with 900 HP', { 50: [attack(1, hit(-1, 900))], 300: [] }],
    ['damage is undefined, not 100', { 50: [attack(1, hit(-1, 900))], 300: [] }],
  ];
  test.each(cases)('finds "%s"', (fault, battle) => {
    const units = [1, 2, -1].map((pos) => unitOf(pos, heroOfKind(1).id));
    // These small scripts often have further faults, such as missing totals, so the expected one
    // need only be among them.
    expect(checkScript(scriptOf(units, battle)).join('\n')).toContain(fault);
  });
});

// Hero 1 enters with a single HP and falls in the first fight. The second fight takes the
// survivors as they were returned, and one client fight object plays both scripts in a row.
test('survivors go on with their wounds, the fallen stay out, and the linked replay agrees', () => {
  const roll = seededRoll(3);
  const own = randomSide(roll, 6, 30, 5).map((hero, place) => (place === 0 ? { ...hero, curhp: 1 } : hero));
  const first = duel(own, randomSide(roll, 6, 10, 3), roll);
  const { survivors, lifeShare } = first.own;
  expect([first.won, first.timedOut, first.enemy]).toEqual([true, false, { survivors: [], lifeShare: 0 }]);
  expect(survivors.map(({ pos }) => pos)).not.toContain(1);
  // The fallen hero is handed in on purpose with 0 HP: the duel itself has to leave him out of the
  // script.
  const second = duel([{ ...(own[0] as Combatant), curhp: 0 }, ...survivors], randomSide(roll, 3, 30, 5), roll);
  expect(second.script.unit.map(({ pos }) => pos)).not.toContain(1);

  let ends = 0;
  const start = () => fight.startFight();
  const fight: KruvFight = new KruvFight({ showHpUI: start, showHpUI2: start, showResult: () => ends++ });
  fight.setScript(first.script);
  runUntil(fight, () => ends === 1);
  const { cur, max } = fight.getLeftHp();
  // The server's share of life left must be exactly what the client's HP bar shows, before the
  // next stage changes it.
  expect(lifeShare).toBe(cur / max);
  fight.goNextStage(second.script);
  // The new enemies take some ticks to appear, so HP is compared once they are on the field.
  runUntil(fight, () => fight.rightHeros.length > 0);
  expect(hpOnField(fight)).toMatchObject(Object.fromEntries(second.script.unit.map(({ pos, curhp }) => [pos, curhp])));
  runUntil(fight, () => ends === 2);
  // The second script has no unit at 1, but the client's field still holds him from the first and
  // must keep him dead.
  expect(hpOnField(fight)).toMatchObject({ 1: 0, ...hpAtEnd(second.script) });
  expect(fight.field.getHeroByIndex(1)?.isDead).toBe(true);
});

test('a kept fight is the same fight after it has been saved and its sides have changed', () => {
  const roll = seededRoll(5);
  const [own, enemy] = [randomSide(roll, 6, 40), randomSide(roll, 6, 40)];
  const { kept, ...result } = challenge(
    { isRival: false, side: () => own },
    { isRival: true, side: () => enemy },
    roll,
  );
  // Changes the side after the fight, so the replay will differ unless `kept` has its own copy of
  // what counted. The trip through JSON stands for saving.
  for (const hero of own) hero.atk *= 2;
  expect(replayOf(JSON.parse(JSON.stringify(kept)))).toEqual(result);
});

// Runs once for each statistic, so that one added later must also be used in fights and be
// harmless to old saves.
test.each(ALL)('"%s" counts in a fight, and a side saved before there was any has none', (later) => {
  const side = randomSide(seededRoll(5), 6, 40);
  const fightOf = (value?: number) => {
    // JSON drops keys whose value is `undefined`, which gives a side saved before the statistic
    // existed.
    const saved = JSON.parse(JSON.stringify(side.map((hero) => ({ ...hero, [later]: value }))));
    return duel(saved, scaled(saved, 0.9), seededRoll(5)).script;
  };
  expect(fightOf()).toEqual(fightOf(0));
  expect(fightOf(), 'no fight uses it').not.toEqual(fightOf(20_000));
});

// Full life is the product of the row's two `life` numbers. With 1 HP left the boss falls to the
// first blow that hits, and the damage told is 1, however strong the blow.
test('every boss of the tables stands with his life, or with what is left of it', () => {
  const roll = seededRoll(1);
  const own = randomSide(roll, 6, 80);
  for (const table of [res.Json.JSON_insurgency, res.Json.JSON_unionboss]) {
    for (const row of tableRows(table) as unknown as BossRow[]) {
      const { script, totalDamage } = bossFight(own, bossOf(row), roll);
      expect([script.unit.at(-1)?.maxhp, totalDamage > 0]).toEqual([(row.life[0] ?? 0) * (row.life[1] ?? 0), true]);
      expect(bossFight(own, bossOf(row, 1), roll)).toMatchObject({ won: true, totalDamage: 1 });
    }
  }
});
