/*
 * Tests how boosts reach a general's figures, the power that is pushed and the side that goes into
 * a fight, and how a ranking by power is served. The source and the ranking are registered on
 * loading and stay for all the tests, but the source adds nothing until a test puts boosts into
 * its player's slice. The tests then compare figures from before and after a change.
 */
import { expect, test } from 'vitest';
import type { SoldierLine } from '@/core/heroes/records';
import { fightInfoOf } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { PUSH_FIGHT } from '@/core/messages';
import { CMD_RANK_INFO, type PlayerRankEntry, type RANK_TYPE } from '@/social/messages';
import { general, heroId } from '../../data/roster';
import { soldierLines } from '../features/relics/barracks/lines';
import { ownSide } from '../fight/ownSide';
import { testServer } from '../testing';
import {
  type Boost,
  fightersOf,
  flatBoost,
  locals,
  overallBoost,
  percentBoost,
  playerSlice,
  ranking,
  rankPeople,
  strengthSource,
} from '.';

const charm = playerSlice('test charm', () => ({ boosts: [] as Boost[] }));
strengthSource((player, _, slot) => (slot === 2 ? charm(player).boosts : []));
const BY_POWER = 90 as RANK_TYPE;
ranking(BY_POWER, (asker) => rankPeople(asker, locals(asker), ({ power }) => power));

const entryOf = (key: string, pos: number) => {
  return { uniqueid: pos, heroid: heroId(general(key), 1), pos, lv: 50, exp: 0, adv: 0 };
};

test('a source shows in the figures, the power and the fight of its own slot', () => {
  const client = testServer().enter();
  const before = client.pushes(PUSH_FIGHT)[0];
  client.act((player) => charm(player).boosts.push(percentBoost(5, 300), { power: 7 }));
  // Index 0 is the new push here, since `pushes` no longer hands out the one read into `before`.
  const after = client.pushes(PUSH_FIGHT)[0];
  const critGains = after?.heroes.map(({ cri }, slot) => cri - (before?.heroes[slot]?.cri ?? 0));
  expect(critGains).toEqual([0, 0, 300, 0, 0, 0]);
  // The 300 points of `cri` count 68 each and the bare `power` entry adds 7: 20,400 + 7 = 20,407
  // more.
  expect(after?.power).toBe((before?.power ?? 0) + 68 * 300 + 7);
  expect(client.act(ownSide)[2]?.cri).toBe(after?.heroes[2]?.cri);
});

test("shares are summed and raise what is flat; a great general's buff reaches the whole team", () => {
  testServer();
  const [warrior, healer] = [entryOf('guanyu', 1), entryOf('diaochan', 4)];
  const own = fightInfoOf(healer);
  const alone = fightersOf([healer])[0]?.info;
  expect(alone?.atk).toBe(own.atk);
  // Only the second fighter is looked at: the healer, whose attack was unboosted while she stood
  // alone.
  const [, led] = fightersOf([warrior, healer], () => [flatBoost(1, 1000), percentBoost(1, 1500), overallBoost(3000)]);
  // The flat 1000 comes before the factor, and rounding comes last: an attack of 2001 would give
  // floor(3001 * 1.5) = 4501.
  expect(led?.info.atk).toBe(Math.floor((own.atk + 1000) * 1.5));
});

test('soldier lines count from the opening of the barracks on, and march in their present job', () => {
  const client = testServer().enter();
  const [raw] = client.act(ownSide);
  const lines: SoldierLine[] = JSON.parse(client.record.soldierinfo ?? '[]');
  expect(lines.map(({ type }) => type)).toEqual([20001, 20002, 20003, 20004, 20005, 20006]);
  client.act((player) => soldierLines(player).map((line) => Object.assign(line, { id: line.type + 10, lv: 25 })));
  // At the first level the trained lines must change nothing yet, although they are already
  // stored.
  expect(client.act(ownSide)[0]).toEqual(raw);
  client.command('level 70');
  const [trained] = client.act(ownSide);
  // `arms` names the line's type, and the id was set to type + 10, so 20001 marches as 20011.
  expect(trained?.soldierid).toBe((heroRow(raw?.heroid ?? 0)?.arms ?? 0) + 10);
  expect(trained?.hp).toBeGreaterThan((raw?.hp ?? 0) + 1000);
});

test("a feature's ranking lists the first twenty, and knows the asker's place beyond them", () => {
  const client = testServer().enter();
  const { 20: entries = [], self } = client.succeed(CMD_RANK_INFO, { type: BY_POWER }).ranking;
  const values = entries.map(({ value }) => value);
  expect([values.length, values]).toEqual([20, values.toSorted((a, b) => b - a)]);
  expect(heroRow(JSON.parse((entries[0] as PlayerRankEntry).besthero).heroid)).toBeDefined();
  // The asker is outside the twenty entries, so his place has to come from `self`.
  expect([self.rank > 20, self.value]).toEqual([true, client.record.fight_all]);
  expect(client.ask(CMD_RANK_INFO, { type: 91 }).outcome).toBe('failed');
});
