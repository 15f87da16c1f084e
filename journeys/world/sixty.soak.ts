import * as alliance from '@/alliance/messages';
import { pieceRow } from '@/bag/tables';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { heroRow } from '@/core/heroes/tables';
import { PUSH_MAIN_TASK } from '@/core/messages';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN, functionRow, isOpenAtLevel } from '@/core/unlocks';
import { Dice, equipmentBag, heroBag, type Player, profile } from '../../server/core';
import { ownAlliance } from '../../server/features/alliance/alliances';
import { type TestClient, testServer, withoutPushes } from '../../server/testing';
import { Diligent } from '../guide/Diligent';
import type { Measure } from '../harness';
import { Auditor, FAULTS, nameOf } from './Auditor';
import { checkPayouts } from './payouts';
import { Regular } from './Regular';

const DAYS = Number(process.env.DAYS ?? 60);
const SEED = Number(process.env.SEED ?? 1);

/** One pays nothing, one has everything, and one buys his way up and founds an alliance. */
const ACCOUNTS = ['beginner', 'demo', 'patron'];
/** Each falls into an event, or just behind it. */
const HOURS = ['08:40', '12:31', '12:50', '20:01', '20:31', '21:16', '21:50'];
const [MORNING, NOON, , EVENING, , , NIGHT] = HOURS;
/** Nobody comes, so that whole rounds pass in one step of the clock. */
const DAYS_OFF = [17, 18, 19, 20, 38];
const RESTART_CHANCE = 0.08;
const UPSET_CHANCE = 0.15;
/** Stages in a row, as an hour allows. */
const LONGEST_MARCH = 100;

/** Slices that sixty days do not fill: bags, logs and rolls of a fixed length, and a week of mail. */
const FILLING = / (army|runes|jade|affixes|listedAffixes|recruitingLog|luckLog\d+|log|chat|mail|\w+-(roll|records))$/;
/** Of spare generals, and of spare equipment. */
const SPARES_KEPT = 30;
/** The patron's day, after which his bags stay as full as they get until his next. */
const FULL_BAGS_DAY = 5;

/** A request costs as much as its player's bags weigh. Throwing away makes nothing easier for him. */
function emptyBags(player: Player) {
  const surplus = (spares: { uniqueid: number }[]) => spares.slice(SPARES_KEPT).map(({ uniqueid }) => uniqueid);
  const bestFirst = <T>(list: T[], rowOf: (entry: T) => { quality: number } | null | undefined) =>
    list.sort((a, b) => (rowOf(b)?.quality ?? 0) - (rowOf(a)?.quality ?? 0));
  heroBag.remove(player, surplus(bestFirst(heroBag.spare(player), ({ heroid }) => heroRow(heroid))));
  equipmentBag.remove(player, surplus(bestFirst(equipmentBag.spare(player), pieceRow)));
}

function lockedFor(client: TestClient) {
  const { level } = client.peek(profile);
  return Object.values(FUNCTION_OPEN).filter((id) => functionRow(id) && !isOpenAtLevel(id, level));
}

function march(player: Diligent) {
  const attack = () => player.fight().won || void player.regroup();
  for (let left = LONGEST_MARCH; left > 0 && range(1, 3).some(attack); left--);
}

const peakOf = (days: number[], quarter: number) =>
  Math.max(...days.slice((quarter * DAYS) / 4, ((quarter + 1) * DAYS) / 4));

/** A small leak would hide in the total. */
function checkGrowth(sizes: Map<string, number>[], auditor: Auditor) {
  for (const name of auditor.sizes().keys()) {
    const days = sizes.map((day) => day.get(name) ?? 0);
    const keepsGrowing = [1, 2, 3].every((quarter) => peakOf(days, quarter) > 1.05 * peakOf(days, quarter - 1) + 300);
    if (keepsGrowing && !FILLING.test(name)) auditor.report('growth', name, days.join());
  }
}

/** The patron founds one whenever he has none, and the beginner follows him. */
function foundAlliance(patron: TestClient, beginner: TestClient, day: number) {
  const own = patron.peek(ownAlliance);
  if (!own) {
    patron.ask(alliance.CMD_GANG_CREATE, { name: `六旬${day}`, tag: String.fromCodePoint(0x4e00 + day), flag: 0 });
    patron.ask(alliance.CMD_GANG_APPLY_SET, { pledge: '来者不拒', mode: alliance.JOIN_MODE.free, minlv: 0 });
  } else if (beginner.peek(ownAlliance)?.id !== own.id) {
    beginner.ask(alliance.CMD_GANG_EXIT, {});
    beginner.ask(alliance.CMD_GANG_APPLY, { id: own.id });
  }
}

/** Sixty days of the world without pictures. `SEED=2` throws other dice, `DAYS=10` ends sooner. */
export const measure: Measure = async () => {
  const auditor = new Auditor();
  const dice = Dice.of(SEED);
  const start = () => testServer({ seed: SEED, store: auditor.openStore() });
  let server = start();
  let restarts = 0;
  const sizes: Map<string, number>[] = [];

  function restart() {
    const before = new Map(auditor.documents);
    server = start();
    restarts++;
    for (const [name, document] of auditor.documents) {
      if (before.get(name) !== document) auditor.report('restart', name);
    }
  }

  function play(client: TestClient, day: number, hour: string) {
    const isPoor = client.account === 'beginner';
    const regular = new Regular(client, dice, !isPoor);
    const diligent = new Diligent(client);
    if (day === 0 && hour === NOON && isPoor) diligent.recruit();
    if (hour === NOON && client.account === 'patron') {
      for (const { id } of dice.shuffled(tableRows(res.Json.JSON_Charge)).slice(0, 5))
        client.ask(CMD_SHOP_PAY, { id, order: undefined });
    }
    if (hour === MORNING || hour === EVENING) regular.campaign();
    // Growing is the dear part of this run: they take turns, but for the beginner while anything is locked.
    const isHisDay = client.account === ACCOUNTS[day % ACCOUNTS.length];
    if (hour === NOON && (isHisDay || day === 0 || (isPoor && lockedFor(client).length > 0))) {
      regular.withBounty(() => {
        diligent.doRounds();
        diligent.grow();
        march(diligent);
      });
      if (day !== FULL_BAGS_DAY) client.act(emptyBags);
    }
    if (hour === NOON) regular.doRounds();
    regular.attend();
    if (client.account === 'patron' && day > 0 && dice.chance(UPSET_CHANCE)) regular.upset();
    if (hour === NIGHT && isHisDay) regular.browse();
    return regular;
  }

  function visit(day: number, hour: string) {
    const clients = ACCOUNTS.map((account) => server.enter(account));
    const [beginner, , patron] = clients as [TestClient, TestClient, TestClient];
    const regulars = withoutPushes(PUSH_MAIN_TASK, () => {
      if (day > 0) foundAlliance(patron, beginner, day);
      return clients.map((client) => play(client, day, hour));
    });
    if (dice.chance(RESTART_CHANCE)) {
      restart();
      clients.splice(0, clients.length, ...ACCOUNTS.map((account) => server.enter(account)));
    }
    clients.forEach((client, index) => {
      for (const claim of regulars[index]?.claimAgain(client) ?? []) auditor.report('twice', claim);
      if (hour === NIGHT) client.peek((player) => auditor.checkBelongings(player));
    });
    clients[0]?.peek((player) => auditor.checkWorld(player));
    if (hour === NIGHT && day % 5 === 4) {
      const standings = clients.map((client) => `${client.account} ${JSON.stringify(new Diligent(client).standing)}`);
      console.log(`${auditor.when}  ${standings.join('  ').replace(/["{}]/g, '')}`);
    }
    // Some stay online while the clock moves on.
    for (const client of clients) if (DAYS_OFF.includes(day + 1) || dice.chance(0.7)) client.leave();
  }

  const stopListening = auditor.listen();
  try {
    for (const day of range(0, DAYS - 1)) {
      if (!DAYS_OFF.includes(day)) {
        const daysAway = range(1, day).findIndex((back) => !DAYS_OFF.includes(day - back));
        if (daysAway > 0) server.command(`clock +${daysAway}d`);
        for (const hour of HOURS.slice(day === 0 ? 1 : 0)) {
          auditor.when = `day ${day + 1} ${hour}`;
          server.command(`clock ${hour}`);
          visit(day, hour);
        }
        auditor.checkSaves();
      }
      sizes.push(auditor.sizes());
    }
  } finally {
    stopListening();
  }

  server.enter('demo').peek((player) => checkPayouts(player, auditor));
  const locked = lockedFor(server.enter('beginner'));
  const idle = [...auditor.deeds].filter(([, deeds]) => deeds.length === 0).map(([command]) => nameOf(command));
  console.log(`${restarts} restarts. Never took effect: ${idle.join(', ')}`);
  checkGrowth(sizes, auditor);

  const totals = sizes.map((day) => sumOf([...day.values()], (size) => size));
  const faults = Object.entries(FAULTS).map(([kind, name]) => {
    const value = [...auditor.faults.values()].filter((one) => one === kind).length;
    return [`sixty: ${name}`, { value, goal: 0 }];
  });
  return {
    ...Object.fromEntries(faults),
    'sixty: the saves, last quarter / second': { value: peakOf(totals, 3) / peakOf(totals, 1), goal: 1.15 },
    'sixty: functions locked for him who pays nothing': { value: locked.length, goal: 0 },
  };
};
