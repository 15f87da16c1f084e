/*
 * Measures how much single actions of a player add to the tallies behind tasks and achievements. A
 * table lists, for each case, the console commands that prepare it, the action, and the expected
 * gain per deed. The one test at the end notes the scores, lets the action run and compares the
 * differences. Only deeds named in a row are looked at, so gains in others go unnoticed.
 */
import { expect, test } from 'vitest';
import { CMD_ACT_EXCHANGE_COIN, CMD_ACT_EXCHANGE_EXP } from '@/activities/welfare/messages';
import { EXCHANGES, exchangePrice } from '@/activities/welfare/rules';
import { ARENA_SWEEP, CMD_ARENA_FIGHT } from '@/arena/messages';
import { CMD_MIX_DATA, CMD_RUNE_MIX } from '@/bag/synthesis/messages';
import { SWEEP } from '@/campaign/earnings/messages';
import { CMD_FIGHT_DATA, CMD_PVE_REWARD } from '@/campaign/messages';
import { CMD_TAX_COLLECT, LEVY_MODE } from '@/city/levy/messages';
import { MIX_TYPE } from '@/core/bag/entries';
import { DEED } from '@/core/deeds';
import { QUALITY_MAX } from '@/core/enums';
import type { CommandDefinition, RequestOf } from '@/core/net';
import { NONE, range, sumOf } from '@/core/numbers';
import { CMD_QXZL_FIGHT, CMD_QXZL_INFO } from '@/events/contests/messages';
import { LVUP_AUTO, LVUP_COST, LVUP_EQUIP, LVUP_HERO, LVUP_SKILL, OPERATION } from '@/growth/messages';
import { EQUIP_AUTO, EQUIP_PUT, HELP_AUTO, NO_TARGET } from '@/heroes/messages';
import { CMD_TASK_REWARD } from '@/hud/tasks/messages';
import { CMD_GEM_EQUIP } from '@/inlays/jade/messages';
import { INLAY_OP_TYPE } from '@/inlays/messages';
import { CMD_FRIEND_GIVE_GIFT, CMD_FRIEND_LIST } from '@/social/friends/messages';
import { CMD_RANK_INFO, type PlayerRankEntry, RANK_TYPE } from '@/social/messages';
import { CMD_RANK_WORSHIP } from '@/social/ranks/messages';
import { EQUIPMENT, HEROES } from '@/summon/draws';
import { CMD_SUMMON_SUMMON } from '@/summon/messages';
import { about, CMD_KRUV_FIGHT, TRIAL_BUY_AND_SWEEP, TRIAL_SWEEP } from '@/trials/chapters/messages';
import { TOWER_FIGHT, TOWER_SWEEP } from '@/trials/tower/messages';
import { jadeId } from '../../data/inlays/stones';
import { addEquipment, formation, jadeBag } from '../core';
import { type TestClient, testServer } from '../testing';
import { doneEver } from './hud/tasks/tally';

/**
 * The returned value is not used, as the test judges an action by the scores alone.
 */
type Order = (client: TestClient) => unknown;
type Deed = keyof typeof DEED;

/** For what tables and luck make larger. */
const atLeast = (least: number) => expect.toSatisfy((added: number) => added >= least);

/**
 * Some entries of DEED are functions that give one kind per quality. Those are summed over all
 * qualities, so a row can expect a single number.
 */
function score(client: TestClient, deed: Deed) {
  const kind = DEED[deed];
  const kinds = typeof kind === 'number' ? [kind] : range(1, QUALITY_MAX).map(kind);
  return client.peek((player) => sumOf(kinds, (each) => doneEver(player, each)));
}

/** The first general of the line-up, who wears a whole set. */
function leader(client: TestClient) {
  // The defaults turn an empty line-up into NONE and no pieces, where destructuring would
  // otherwise throw.
  const [{ uniqueid = NONE, equip = [] } = {}] = client.peek(formation);
  return { uniqueid, pieces: equip.filter((piece) => piece !== NONE) };
}

/**
 * The outcome is not checked here. A refused request shows up as a gain that is missing from the
 * scores.
 */
const order =
  <C extends CommandDefinition>(command: C, request: RequestOf<C>): Order =>
  (client) =>
    client.ask(command, request);
const draw = (kind: number) => order(CMD_SUMMON_SUMMON, { kind, count: 10, free: false });
const synthesise = (type: number) => order(CMD_MIX_DATA, { type, quality: 2, batch: true, count: 2, materials: [] });
/**
 * The general is looked up when the action runs, because no client exists yet while the table is
 * being built.
 */
const raise =
  (command: typeof LVUP_HERO | typeof LVUP_SKILL, argument: number): Order =>
  (client) =>
    client.ask(command, { uniqueid: leader(client).uniqueid, operation: OPERATION.level, argument });

const winStage: Order = (client) => {
  // The stage comes from the player's record, so this fights whichever is next, and the reward is
  // asked for afterwards.
  client.succeed(CMD_FIGHT_DATA, { unused: 0, stageId: client.record.nextmapid });
  client.succeed(CMD_PVE_REWARD, {});
};
const finishTrial: Order = (client) => {
  // The three waves go in order and together count as one trial.
  for (const wave of [0, 1, 2]) client.succeed(CMD_KRUV_FIGHT, { buys: 0, id: 102, wave });
};
const strengthenPiece: Order = (client) => {
  const [piece] = leader(client).pieces;
  client.succeed(LVUP_EQUIP, { uniqueid: piece?.uniqueid ?? NONE, operation: OPERATION.level, argument: 5 });
};
const strengthenSet: Order = (client) => {
  const { uniqueid } = leader(client);
  // The cost is asked from the server first and handed back with the order, which saves the test
  // from working it out.
  client.succeed(LVUP_AUTO, { uniqueid, cost: client.succeed(LVUP_COST, { uniqueid }).cost ?? 0, argument: NONE });
};
const refineSet: Order = (client) => {
  for (const { uniqueid, equipid } of leader(client).pieces) {
    // Refining uses up a second piece of the same kind, so a copy is created for each one worn.
    const copy = client.act((player) => addEquipment(player, equipid).uniqueid);
    client.succeed(LVUP_EQUIP, { uniqueid, operation: OPERATION.advance, argument: copy });
  }
};
/** Forged to such levels that it is better than what he wears. */
const addSet = (client: TestClient) =>
  client.act((player) =>
    leader(client).pieces.map(
      ({ equipid }) => Object.assign(addEquipment(player, equipid), { lv: 100, adv: 10 }).uniqueid,
    ),
  );
const putOnSet: Order = (client) => {
  // The set is created once, before the loop starts. Each piece is then put on by a request of its
  // own.
  for (const piece of addSet(client)) client.succeed(EQUIP_PUT, { hero: leader(client).uniqueid, piece });
};
const putOnAll: Order = (client) => {
  // The ids are ignored here, because the server itself has to find the better pieces in the bag.
  addSet(client);
  client.succeed(EQUIP_AUTO, { hero: leader(client).uniqueid, piece: NONE });
};
const inlay: Order = (client) => {
  // The stone is put straight into the bag, so the case depends on no earlier gain.
  const { uniqueid } = client.act((player) => jadeBag.add(player, jadeId(1, 10)));
  client.succeed(CMD_GEM_EQUIP, { operation: INLAY_OP_TYPE.TYPE_EQUIP, slot: 2, pos: 1, uniqueid });
};
const worship: Order = (client) => {
  const type = RANK_TYPE.TYPE_LEVEL;
  const [first] = client.succeed(CMD_RANK_INFO, { type }).ranking[20] as PlayerRankEntry[];
  client.succeed(CMD_RANK_WORSHIP, { type, uid: first?.uid ?? NONE });
};
const giveToThree: Order = (client) => {
  // The page from 0 to 3 holds three friends, matching the three gifts expected in the table.
  const { list = [] } = client.succeed(CMD_FRIEND_LIST, { start: 0, end: 3 }).page;
  client.succeed(CMD_FRIEND_GIVE_GIFT, { codes: list.map(({ code }) => code) });
};
const fightWarlord: Order = (client) => {
  client.succeed(CMD_QXZL_INFO, {});
  client.ask(CMD_QXZL_FIGHT, { index: 0 });
};
/**
 * Moves past midnight, when daily tasks that are done but unclaimed are credited.
 */
const sleep: Order = (client) => client.command('clock +1d');

/**
 * A count of 99 is meant to be more than enough for the daily tasks on arena and tower fights.
 */
const [ARENA_DONE, TOWER_DONE] = [DEED.arena, DEED.tower].map((deed) => `count ${deed} 99`) as [string, string];
/**
 * The price of five exchanges starting from none made, by the same rule the game uses.
 */
const FIVE_EXCHANGES = { silverExchange: 5, diamondsSpent: exchangePrice(EXCHANGES[0], 0, 5) };

/**
 * A 0 states that a deed must not move, while a deed left out is not checked at all. The rank in
 * the arena falls by 1 with a win from 50 against 49, hence the -1. A set has six pieces, so ten
 * levels each make 60.
 */
const ORDERS: [name: string, commandsBefore: string[], give: Order, adds: Partial<Record<Deed, number>>][] = [
  ['a won arena fight', ['arena 50'], order(CMD_ARENA_FIGHT, { rank: 49 }), { arena: 1, arenaRank: -1 }],
  ['a lost arena fight', ['arena 2', 'herolevel 1'], order(CMD_ARENA_FIGHT, { rank: 1 }), { arena: 1, arenaRank: 0 }],
  ['three arena sweeps', ['arena 50'], order(ARENA_SWEEP, { count: 3 }), { arena: 3 }],
  ['a won tower fight', ['floor 28'], order(TOWER_FIGHT, { floor: 29 }), { tower: 1, towerFloor: 1 }],
  ['a lost tower fight', ['floor 79'], order(TOWER_FIGHT, { floor: 80 }), { tower: 1, towerFloor: 0 }],
  ['a sweep of ten floors', ['floor 10 20'], order(TOWER_SWEEP, {}), { tower: 10, towerFloor: 0 }],
  ['a trial of three waves', ['trials 1'], finishTrial, { trial: 1 }],
  ['a swept trial', ['trials 1'], order(TRIAL_SWEEP, about(101)), { trial: 1 }],
  ['a bought and swept trial', ['trials 1'], order(TRIAL_BUY_AND_SWEEP, about(101)), { trial: 1 }],
  ['a stage', ['waves 99', 'herolevel 150'], winStage, { stageCleared: 1 }],
  ['a sweep of the city', [], order(SWEEP, {}), { sweep: 1 }],
  ['five levels of a general', ['herolevel 1'], raise(LVUP_HERO, 5), { heroLevelUp: 5 }],
  ['a skill', [], raise(LVUP_SKILL, 0), { skillUp: 1 }],
  ['all skills at once', [], raise(LVUP_SKILL, NONE), { skillUp: atLeast(5) }],
  ['five levels of a piece', [], strengthenPiece, { strengthen: 5 }],
  ['ten levels of a set', ['level 70'], strengthenSet, { strengthen: 60, strengthenMaster: 1 }],
  ['a refined set', [], refineSet, { refineMaster: 1, refineBonus: atLeast(1) }],
  ['a better set', [], putOnSet, { strengthenMaster: 4 }],
  ['a better set at once', [], putOnAll, { strengthenMaster: 4 }],
  ['supporters', [], order(HELP_AUTO, NO_TARGET), { supportBonus: atLeast(1) }],
  ['an inlaid stone', [], inlay, { jadeScore: atLeast(1) }],
  ['five exchanges for silver', [], order(CMD_ACT_EXCHANGE_COIN, { num: 5 }), FIVE_EXCHANGES],
  ['five exchanges for experience', [], order(CMD_ACT_EXCHANGE_EXP, { num: 5 }), { heroExpExchange: 5 }],
  ['ten recruits', [], draw(HEROES.common), { heroSummon: 10, diamondHeroSummon: 0, heroGained: atLeast(10) }],
  ['ten recruits for diamonds', [], draw(HEROES.special), { heroSummon: 10, diamondHeroSummon: 10 }],
  ['ten pieces', [], draw(EQUIPMENT.common), { equipSummon: 10, treasureHunt: 0, equipGained: atLeast(10) }],
  ['ten pieces for diamonds', [], draw(EQUIPMENT.special), { equipSummon: 10, treasureHunt: 10 }],
  ['two syntheses of generals', [], synthesise(MIX_TYPE.TYPE_HERO), { synthesis: 2, equipSynthesised: 0 }],
  ['two syntheses of pieces', [], synthesise(MIX_TYPE.TYPE_EQUIP), { synthesis: 2, equipSynthesised: atLeast(2) }],
  ['two syntheses of paper', [], order(CMD_RUNE_MIX, { paper: 51014, count: 2 }), { synthesis: 2 }],
  ['a levy', [], order(CMD_TAX_COLLECT, { mode: LEVY_MODE.one }), { levy: 1 }],
  ['seven levies at once', ['levies 7'], order(CMD_TAX_COLLECT, { mode: LEVY_MODE.all }), { levy: 7 }],
  ['worship', [], worship, { worship: 1 }],
  ['gifts to three friends', [], giveToThree, { friendGift: 3 }],
  ['a fight among warlords', [], fightWarlord, { warlordsContest: 1 }],
  ['a claimed daily task', [ARENA_DONE], order(CMD_TASK_REWARD, { id: 30008 }), { dailyTask: 1 }],
  ['two daily tasks left until midnight', [ARENA_DONE, TOWER_DONE], sleep, { dailyTask: 2 }],
];

test.each(ORDERS)('what %s adds for tasks and achievements', (_, commandsBefore, give, adds) => {
  // Each case gets a server of its own, so no score carries over from one to another.
  const client = testServer().enter('demo');
  for (const line of commandsBefore) client.command(line);
  // Noted after the preparing commands, since some of them count deeds themselves and would be
  // taken for the action's gain.
  const before = Object.keys(adds).map((deed) => [deed, score(client, deed as Deed)] as const);
  give(client);
  const added = before.map(([deed, old]) => [deed, score(client, deed as Deed) - old]);
  // toEqual accepts matchers as values, so atLeast(5) passes for a gain of 5 or more, while plain
  // numbers must match exactly.
  expect(Object.fromEntries(added)).toEqual(adds);
});
