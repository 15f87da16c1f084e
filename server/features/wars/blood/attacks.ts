/** The blood war's map, and the player's own attacks. */
import { MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import {
  xinmengzhangoumaitiaozhancishuhuafei,
  xinmengzhanmeiritiaozhancishu,
  yijiangonchengdengji,
} from '@/core/formulas/limits';
import { BASIS, sumOf } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { amountOf } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  type Besieger,
  type CityRecord,
  CMD_XMZ_BUY,
  CMD_XMZ_CITY_LOG,
  CMD_XMZ_FIGHT,
  CMD_XMZ_INFO,
} from '@/wars/blood/messages';
import { ATTACKS_AT_ONCE } from '@/wars/blood/rules';
import { type BloodCityRow, bloodCities } from '@/wars/blood/tables';
import {
  attempts,
  consoleCommand,
  grant,
  hasUnlocked,
  type InTurn,
  type Person,
  type Player,
  pageOf,
  percentage,
  personOf,
  personOfRole,
  profile,
  serve,
  strongestHero,
  vipLimit,
  wholeNumber,
} from '../../../core';
import { duel, enemiesOf } from '../../../fight';
import { type Alliance, allianceWithId, membersOf, ownAlliance } from '../../alliance/alliances';
import { holdsMembers } from '../../alliance/membership';
import { addMerit } from '../../alliance/treasury';
import { bloodWar, isFighting } from './calendar';
import {
  attacksToday,
  fullLife,
  garrisonPower,
  heldCities,
  ledger,
  lifeLeft,
  openCities,
  ranked,
  siegeOf,
  strike,
} from './front';
import { letRivalsFight, rivalSoldiers, sitDown } from './rivals';

/** A city counts as under attack for so long after a blow. */
const SMOULDERS_FOR = 40 * MINUTE;

const attacks = attempts('blood war', {
  free: xinmengzhanmeiritiaozhancishu,
  buyable: (player) => vipLimit(player, PRIVILEGE.bloodWarFights),
  price: xinmengzhangoumaitiaozhancishuhuafei,
});

/** Ids of cities. */
export const campaign = bloodWar.playerSlice(() => ({ attacked: [] as number[], claimed: [] as number[] }), 'campaign');

/** The player's alliance while he may fight for it, with the war brought up to date. */
function warringAlliance(player: Player) {
  // Undefined covers no fighting now, the function still locked and no alliance alike, so callers
  // answer all three with a single refusal.
  if (!isFighting(player) || !hasUnlocked(player, FUNCTION_OPEN.TYPE_联盟)) return undefined;
  letRivalsFight(player);
  return ownAlliance(player);
}

const countInfoOf = (player: Player) => ({ num: attacks(player).left, buy: attacks(player).bought });

/**
 * Rounding before the division by 100 keeps two decimals. A whole of 0 counts as 1, so nothing is
 * divided by zero.
 */
const percentOf = (part: number, whole: number) => Math.round((BASIS * part) / Math.max(1, whole)) / 100;

const ownerFields = (owner: Person) => ({
  ownername: owner.name,
  ownerlevel: owner.level,
  ownerviplv: owner.vip,
  ownerhead: JSON.stringify(owner.head),
  ownerbesthero: JSON.stringify({ heroid: strongestHero(owner)?.entry.heroid }),
});

/**
 * The city as the client draws it. While nobody holds it, `fight` shows the garrison's power;
 * afterwards it shows that of the person whom the siege names as its hero.
 */
function recordOf(at: InTurn, city: BloodCityRow): CityRecord {
  const { hurt, holder, hero, lastBlowAt } = siegeOf(at, city);
  const [full, left] = [fullLife(at, city), lifeLeft(at, city)];
  const occupier = allianceWithId(at, holder);
  const owner = holder ? personOf(at, hero) : undefined;
  // The holder's entry among the besiegers also carries the fields of the owner; the others have
  // just name, damage and rate.
  const besiegerOf = ({ id, value }: { id: number; value: number }): Besieger => ({
    name: allianceWithId(at, id)?.name ?? '',
    hurt: value,
    rate: percentOf(value, full),
    ...(id === holder && owner && ownerFields(owner)),
  });
  // `rate` is rounded up, so a city with half a percent of its life shows 1, and 0 means that it
  // has fallen. A held city never counts as under attack, however recent the last blow.
  return {
    cityid: city.id,
    unionid: holder,
    isfight: Number(!holder && at.turn.now < lastBlowAt + SMOULDERS_FOR),
    rate: Math.ceil((100 * left) / full),
    unionname: occupier?.name ?? '',
    unionflag: occupier?.flag ?? 0,
    unionsimplename: occupier?.tag ?? '',
    fight: owner?.power ?? garrisonPower(at, city),
    array: ranked(hurt).map(besiegerOf),
  };
}

/** The city's life is theirs, in equal shares. */
function defendersOf(at: InTurn, city: BloodCityRow) {
  // Shares are rounded up, so the last point of life still leaves every defender standing: 100
  // among six heroes is 17 each. `hp` comes from the full life and `curhp` from what is left, so a
  // worn city starts the duel wounded.
  const heroes = enemiesOf({ ...city, dps: garrisonPower(at, city) });
  const share = (life: number) => Math.ceil(life / heroes.length);
  return heroes.map((hero) => ({ ...hero, hp: share(fullLife(at, city)), curhp: share(lifeLeft(at, city)) }));
}

/**
 * Both the attack and the console's `bloodcity` go through here, so a console blow marks the city
 * as attacked and rallies the alliance to it as well. The id is added once, however many blows
 * follow. The result is what the attack reports as its damage.
 */
function land(player: Player, { id: allianceId }: Alliance, city: BloodCityRow, damage: number) {
  const { attacked } = campaign(player);
  if (!attacked.includes(city.id)) attacked.push(city.id);
  ledger(player).rallies[allianceId] = city.id;
  return strike(player, city, { personId: player.id, allianceId, damage, time: player.now });
}

serve(CMD_XMZ_INFO, (player) => {
  if (!warringAlliance(player)) return 'closed';
  const cities = bloodCities().map((city) => recordOf(player, city));
  return { cities, countInfo: countInfoOf(player), endTime: bloodWar.at(player).end };
});

serve(CMD_XMZ_BUY, (player, { num }) => {
  if (!warringAlliance(player)) return 'failed';
  if (openCities(player).length === 0) return 'limit';
  const { left, buyable } = attacks(player);
  // Only a number that he may still buy is measured against the full hand; a larger one goes on to
  // `buy`, which gives its own refusal. If ten are free and seven are left, three can be bought
  // and four answer 'full'.
  if (num <= buyable && left + num > xinmengzhanmeiritiaozhancishu()) return 'full';
  const outcome = attacks(player).buy(num);
  return outcome === 'done' ? { countInfo: countInfoOf(player) } : outcome;
});

serve(
  CMD_XMZ_FIGHT,
  (player, { cityid, times }) => {
    // This comes first because it settles the rivals' fights: a city that they have taken
    // meanwhile is then refused as 'outdated' below.
    const alliance = warringAlliance(player);
    const city = bloodCities().find(({ id }) => id === cityid);
    if (!city || ![1, ATTACKS_AT_ONCE].includes(times)) return 'failed';
    if (!alliance) return 'closed';
    // Rows are compared by identity, so `openCities` has to hand out the same objects as
    // `bloodCities`, not copies.
    if (!openCities(player).includes(city)) return 'outdated';
    if (times > 1 && profile(player).level < yijiangonchengdengji()) return 'levelTooLow';
    if (attacks(player).left < times) return 'noAttempts';

    // The defenders are built anew for each attack, so the second meets the city as the first left
    // it.
    const attack = () => {
      attacks(player).use();
      const fight = duel(personOfRole(player).side(), defendersOf(player, city), player.dice.next);
      return { ...fight, hurt: land(player, alliance, city, fight.totalDamage) };
    };
    // Only the first is shown. Attempts that find the city fallen are kept.
    const shown = attack();
    const all = [shown];
    while (all.length < times && lifeLeft(player, city) > 0) all.push(attack());
    const hurt = sumOf(all, (fight) => fight.hurt);
    // Paid for the fights that took place, not for those asked for: if three are ordered and the
    // city falls to the second, it is twice `challenge`. The same amount goes into the merit and
    // into the player's reward.
    const contribution = city.challenge * all.length;
    addMerit(player, player.id, contribution);
    return {
      outcome: shown.won ? 'won' : shown.timedOut ? 'timedOut' : 'lost',
      script: shown.script,
      damage: { hurt, rate: percentOf(hurt, fullLife(player, city)) },
      ...grant(player, [amountOf(ITEM_TYPE.TYPE_贡献, contribution)]),
    };
  },
  { alsoSaves: ['lost', 'timedOut'] },
);

// Asks for an alliance but not for fighting hours, so the log can also be read at night. Members
// without an attack are listed with 0, and `attacks` and `total` count all of them, not just the
// page.
serve(CMD_XMZ_CITY_LOG, (player, { cityid, ...asked }) => {
  const alliance = ownAlliance(player);
  if (!alliance || !bloodCities().some(({ id }) => id === cityid)) return 'failed';
  letRivalsFight(player);
  const today = attacksToday(player, cityid);
  const all = membersOf(player, alliance)
    .map(({ id, name }) => ({ name, num: today[id] ?? 0 }))
    .sort((a, b) => b.num - a.num);
  const rows = pageOf(all, asked);
  return rows ? { attacks: sumOf(all, ({ num }) => num), total: all.length, rows } : 'failed';
});

// Whoever has an entry in the ledger's `sides` may not leave his alliance. The rivals' fights are
// settled before it is read.
holdsMembers((at, personId) => {
  letRivalsFight(at);
  return personId in ledger(at).sides;
});

function consoleAlliance(player: Player) {
  const alliance = warringAlliance(player);
  if (!alliance) throw new Error('It takes an alliance, and a day of the war: phase bloodWar day1');
  return alliance;
}

consoleCommand('bloodwar HELD: the rivals fight on until so many cities are held', (player, held) => {
  consoleAlliance(player);
  const soldiers = rivalSoldiers(player);
  // Without the cap, a number above the count of cities would keep the loop below running for
  // ever.
  const wanted = Math.min(wholeNumber(held), bloodCities().length);
  while (heldCities(player).length < wanted) sitDown(player, player.dice.pick(soldiers), player.now, player.dice);
});

consoleCommand('bloodcity ID PERCENT: the player wears a city down to so much life', (player, id, percent) => {
  const alliance = consoleAlliance(player);
  const city = openCities(player).find((open) => open.id === wholeNumber(id));
  if (!city) throw new Error(`Open are: ${openCities(player).map((open) => open.id)}`);
  // The blow is the difference between what is left and what is wanted: with 1000 full, 800 left
  // and 50 percent asked, it deals 300. At 0 percent it takes all the life, and the city falls.
  const life = Math.floor((fullLife(player, city) * percentage(percent)) / 100);
  land(player, alliance, city, lifeLeft(player, city) - life);
});

consoleCommand('bloodtries N: so many attacks are left in the blood war', (player, num) => {
  // Adds the difference, which is negative when fewer are wanted: 2 with ten left adds -8.
  attacks(player).add(wholeNumber(num) - attacks(player).left);
});
