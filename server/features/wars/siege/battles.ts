/** The night of the battles, and what holding a city brings. */
import { placesOf } from '@/battle/unitRows';
import { fightInfoOf } from '@/core/heroes/statistics';
import { NONE, sumOf } from '@/core/numbers';
import { AVATAR } from '@/core/records';
import { packageRewards } from '@/core/rewards';
import { type Duellist, OUTCOME } from '@/wars/siege/messages';
import type { WarCityRow } from '@/wars/siege/tables';
import { Dice, type Person, personOf, schedule, sendMail, type Turn } from '../../../core';
import { enemiesOf, keptDuel } from '../../../fight';
import type { Alliance } from '../../alliance/alliances';
import { chronicle } from '../../alliance/log';
import { crownStrongest } from '../../alliance/strongest';
import { addFunds } from '../../alliance/treasury';
import { leadingBid } from './bids';
import { type Battle, holderOf, homeSiege, occupy, overlordOf, troopsOf, WARS, type War } from './wars';

/**
 * One fighter in the queue of a battle. A garrison has no `id`, which keeps it out of the damage
 * list and the real players.
 */
type Troop = Pick<Person, 'name' | 'level' | 'head' | 'vip' | 'power' | 'side'> & { id?: number; unionname: string };
type Credit = (troop: Troop, damage: number) => void;

/**
 * Defends a city that no alliance holds, as a single troop. The row's own power counts if it has
 * one; otherwise the powers of its placed heroes are added up, with `pos` counted from 1 and a
 * missing grade read as level 1.
 */
export function garrisonOf(city: WarCityRow): Troop {
  const powerOf = ({ heroid, pos }: { heroid: number; pos: number }) =>
    fightInfoOf({ uniqueid: 0, heroid, lv: city.grade[pos - 1] ?? 1, adv: 0 }).p;
  const power = city.power ?? sumOf(placesOf(city), powerOf);
  return {
    name: '守城将军',
    unionname: `${city.name}守军`,
    level: city.grade[0] ?? 1,
    head: { type: AVATAR.hero, src: city.front[0] },
    vip: 0,
    power,
    side: () => enemiesOf({ ...city, dps: power }),
  };
}

/** The weakest first. */
const armyOf = (turn: Turn, war: War, alliance: Alliance): Troop[] =>
  troopsOf(turn, war, alliance)
    .flatMap((id) => personOf(turn, id) ?? [])
    .map((person) => ({ ...person, unionname: alliance.name }))
    .filter(({ power }) => power > 0)
    .sort((a, b) => a.power - b.power);

export const duellistOf = ({ name, level, head, vip }: Omit<Troop, 'unionname'>): Omit<Duellist, 'unionname'> => ({
  name,
  lv: level,
  head: JSON.stringify(head),
  vip,
});

/** Whoever wins a duel meets the next with his wounds. An attacker who runs out of time has lost. */
function duelsOf(attackers: Troop[], defenders: Troop[], dice: Dice) {
  // The line-ups are asked for anew in each run, and survivors are stored here rather than in the
  // troop, so a second run does not start with the wounds of the first.
  const lineUp = (troops: Troop[]) => troops.map((troop) => ({ troop, side: troop.side() }));
  const [storming, holding] = [lineUp(attackers), lineUp(defenders)];
  const duels: { att: Troop; def: Troop; fight: ReturnType<typeof keptDuel> }[] = [];
  while (storming[0] && holding[0]) {
    const [att, def] = [storming[0], holding[0]];
    const fight = keptDuel(att.side, def.side, dice.next);
    duels.push({ att: att.troop, def: def.troop, fight });
    // An attacker who has not won is emptied even if some of his heroes still stand, so he leaves
    // the queue and the loop moves on. The defender keeps whoever survived.
    [att.side, def.side] = [fight.won ? fight.own.survivors : [], fight.enemy.survivors];
    if (att.side.length === 0) storming.shift();
    if (def.side.length === 0) holding.shift();
  }
  // An attacker without troops takes nothing, while a defender without troops loses the city with
  // no duel fought.
  return { isTaken: attackers.length > 0 && holding.length === 0, duels };
}

/**
 * Each has his turn by his strength. If the battle is over too soon for some real players, it is fought once more, with dice of
 * its own: they go first, or else all real players do. That counts if it ends alike, gives somebody a turn and takes nobody's.
 */
function battleOf(turn: Turn, attackers: Troop[], defenders: Troop[]) {
  const usual = duelsOf(attackers, defenders, turn.dice);
  const isPlayer = ({ id = NONE }: Troop) => turn.role(id) !== undefined;
  const players = [...attackers, ...defenders].filter(isPlayer).sort((a, b) => a.power - b.power);
  // Compares the objects themselves, so the reordered queues must hold the same troops and not
  // copies.
  const idleIn = ({ duels }: typeof usual) =>
    players.filter((player) => !duels.some(({ att, def }) => player === att || player === def));
  const idle = idleIn(usual);
  if (idle.length === 0) return usual;
  // Tries the smaller change first. With A idle and B already served, A alone is put ahead; only
  // if that does not count do both go first, the weaker before the stronger.
  for (const ahead of [idle, players]) {
    const reordered = (troops: Troop[]) => [
      ...ahead.filter((one) => troops.includes(one)),
      ...troops.filter((one) => !ahead.includes(one)),
    ];
    // Separate dice leave `turn.dice` where the usual battle left it.
    const other = duelsOf(reordered(attackers), reordered(defenders), Dice.of(turn.now));
    const left = idleIn(other);
    // If A and B were idle, a rerun that leaves only B idle helps; one that leaves only C idle
    // does not, as C would lose his turn.
    const helps = left.length < idle.length && left.every((one) => idle.includes(one));
    if (helps && other.isTaken === usual.isTaken) return other;
  }
  return usual;
}

/**
 * Damage is credited only after battleOf has chosen a run, so duels of a discarded run never
 * count.
 */
function fightOut(turn: Turn, attackers: Troop[], defenders: Troop[], credit: Credit) {
  const { isTaken, duels } = battleOf(turn, attackers, defenders);
  const shown = (troop: Troop) => ({ ...duellistOf(troop), unionname: troop.unionname });
  const told = duels.map(({ att, def, fight: { won, dealt, kept } }) => {
    credit(att, dealt.own);
    credit(def, dealt.enemy);
    return { entry: { att: shown(att), def: shown(def), att_result: won ? 'WIN' : 'LOSE' }, kept } as const;
  });
  return { isTaken, duels: told };
}

/** A battle that no real role can look at is reckoned by power: fighting them all would stall the server. */
function reckon(turn: Turn, attackers: Troop[], defenders: Troop[], credit: Credit) {
  const strengthOf = (troops: Troop[]) => sumOf(troops, ({ power }) => power);
  // The factor runs from 0.7 to 1.3. Attackers of 600 and 400 with a roll of 0 reach 700: against
  // 900 the city holds, and they are credited 420 and 280.
  const attack = strengthOf(attackers) * (0.7 + 0.6 * turn.dice.next());
  const lost = Math.min(attack, strengthOf(defenders));
  // A line-up has about as many HP as it has power.
  for (const army of [attackers, defenders]) {
    for (const troop of army) credit(troop, (lost * troop.power) / strengthOf(army));
  }
  // A tie goes to the defenders.
  return { isTaken: attack > strengthOf(defenders), duels: [] };
}

const REPORTS = {
  [OUTCOME.took]: '攻下了',
  [OUTCOME.lost]: '未能守住',
  [OUTCOME.repulsed]: '未能攻下',
  [OUTCOME.held]: '守住了',
};

function settle(turn: Turn, war: War, alliance: Alliance, city: WarCityRow, type: keyof typeof REPORTS) {
  const tell = (title: string, packageId = 0) => {
    const text = `${alliance.name}在${war.title}中${REPORTS[type]}${city.name}。`;
    for (const id of troopsOf(turn, war, alliance)) {
      sendMail(turn, id, { title: war.title + title, text, rewards: packageRewards(packageId) });
    }
  };
  war.results(turn).events.push({ alliance: alliance.id, type, cityid: city.id });
  chronicle(turn, alliance, alliance.name, REPORTS[type], city.name);
  // A successful defence brings a letter only, with neither a reward package nor funds.
  if (type === OUTCOME.held) return tell('捷报');
  const hasWon = type === OUTCOME.took;
  // Looks for the key, so this must run before `occupy` hands over the city. A first capture gets
  // this letter and the usual one below.
  if (hasWon && !(city.id in war.land(turn).holders)) tell('首次破城奖励', city.firstreward);
  tell(hasWon ? '破城奖励' : '参战奖励', hasWon ? city.occupyreward : city.comfortreward);
  addFunds(alliance, hasWon ? city.occupyrewardcapital : city.comfortrewardcapital);
}

/**
 * Resets last night's results and records in place, so they stay readable until the next battle.
 * `damage` is the stored object itself, and credits go straight into it.
 */
function fightAll(turn: Turn, war: War) {
  const { damage } = Object.assign(war.results(turn), { events: [], damage: {} as Record<number, number> });
  const { battles } = Object.assign(war.records(turn), { battles: [] as Battle[] });
  const credit: Credit = ({ id }, dealt) => {
    if (id) damage[id] = (damage[id] ?? 0) + Math.round(dealt);
  };
  // From the lowest city up: an alliance defends its own before it leaves that for a greater one.
  for (const city of war.rows()) {
    const attacker = leadingBid(turn, war, city)?.bidder;
    if (!attacker) continue;
    const defender = holderOf(turn, war, city);
    const isWatched = [...attacker.members, ...(defender?.members ?? [])].some((id) => turn.role(id));
    // Attackers come weakest first, defenders strongest first.
    const defenders = defender ? armyOf(turn, war, defender).reverse() : [garrisonOf(city)];
    const { isTaken, duels } = (isWatched ? fightOut : reckon)(turn, armyOf(turn, war, attacker), defenders, credit);
    if (isWatched) battles.push({ attacker: attacker.id, defender: defender?.id, duels });
    settle(turn, war, attacker, city, isTaken ? OUTCOME.took : OUTCOME.repulsed);
    if (defender) settle(turn, war, defender, city, isTaken ? OUTCOME.lost : OUTCOME.held);
    // Ownership changes only after both sides are settled, and before the next city asks for its
    // holder.
    if (isTaken) occupy(turn, war, attacker, city);
  }
  // Cleared after the loop, since each city in it still asks for its leading bid.
  Object.assign(war.round(turn), { bids: {}, outbid: [] });
}

function payTribute(turn: Turn, war: War) {
  for (const city of war.rows()) {
    const holder = holderOf(turn, war, city);
    if (!holder) continue;
    addFunds(holder, city.everydayrewardcapital);
    const mail = { title: `${war.title}占领奖励`, text: `${city.name}今日的贡赋已到，请主公查收。` };
    // Tribute goes to every member, whereas the battle letters go only to the alliance's troops.
    for (const id of holder.members) sendMail(turn, id, { ...mail, rewards: packageRewards(city.everydayreward) });
  }
}

const tribute = schedule('tribute', { everyDays: 1, phases: { paid: '0 00:00' } });

for (const war of WARS) {
  war.calendar.onPhase('truce', (turn) => fightAll(turn, war));
  tribute.onEnd((turn) => payTribute(turn, war));
}

// Registered after fightAll for the same phase; 0 is passed when there is no overlord.
homeSiege.calendar.onPhase('truce', (turn) => crownStrongest(turn, overlordOf(turn, homeSiege)?.id ?? 0));
