/** What the blood war pays: cities while it lasts, places at its end. */
import { DAY, serverDay } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { offsetOf } from '@/core/moments';
import { NONE } from '@/core/numbers';
import { packageRewards } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_XMZ_CITY_RANK, CMD_XMZ_CITY_REWARD, type Places, XMZ_RANK_TYPE } from '@/wars/blood/messages';
import { BLOOD_WAR, YARDSTICK } from '@/wars/blood/rules';
import { alliancePrizes, bloodCities, personalPrizes } from '@/wars/blood/tables';
import { GROWTH } from '../../../../data/balance';
import { general, heroId } from '../../../../data/roster';
import { stepAt } from '../../../../data/writer';
import {
  claimLadder,
  type InTurn,
  identity,
  locals,
  mailLeftovers,
  onTick,
  type Player,
  payRanks,
  personOf,
  profile,
  RANKED_PLACES,
  redPoint,
  sendMail,
  serve,
} from '../../../core';
import { allianceWithId, ownAlliance } from '../../alliance/alliances';
import { chronicle } from '../../alliance/log';
import { overlord } from '../../alliance/membership';
import { bonusSource } from '../../campaign/bonuses';
import { announce, news } from '../../social/lines';
import { campaign } from './attacks';
import { bloodWar, isFighting } from './calendar';
import { alliancePlaces, front, ledger, playerPlaces, siegeOf } from './front';
import { letRivalsFight } from './rivals';

const FIRST_WARS_PRIZE = { type: ITEM_TYPE.TYPE_HERO, id: heroId(general('guanyu')), num: 1 };

/** In the first war of a world whoever has come since it opened is so old, in days. Nobody has it easier later. */
const LEAST_AGE = Math.floor(offsetOf(BLOOD_WAR.phases.day1) / DAY);

/** Whoever comes every day has at least what the diligent reach in half the time. */
function levelOfRegulars(player: Player) {
  const dayOfWar = serverDay(bloodWar.startOf(player, 'day1')) - serverDay(identity(player).createdAt);
  return stepAt(GROWTH.level, Math.max(LEAST_AGE, dayOfWar) / 2);
}

/**
 * Taken once in each war: what could be claimed on its first day can be on its last, when the rivals have grown. Who has begun
 * late, or with the world, is too far behind the best to be measured by them.
 */
function minLevel(player: Player) {
  const levels = () => locals(player).map(({ level }) => level);
  const yardstick = () => levels().sort((a, b) => b - a)[YARDSTICK.place - 1] ?? 0;
  front(player).minLevel ||= Math.max(1, yardstick() - YARDSTICK.levelsBelow);
  return Math.min(front(player).minLevel, levelOfRegulars(player));
}

const hasFought = (player: Player) => campaign(player).attacked.length > 0;

const conquests = claimLadder({
  rows: bloodCities,
  claimed: (player) => campaign(player).claimed,
  isReached: (player, city) =>
    campaign(player).attacked.includes(city.id) &&
    siegeOf(player, city).holder === ownAlliance(player)?.id &&
    profile(player).level >= minLevel(player),
  rewards: ({ occupyreward }) => packageRewards(occupyreward),
});

serve(CMD_XMZ_CITY_REWARD, (player, { cityid }) => {
  letRivalsFight(player);
  return conquests.claim(player, cityid, () => ({ claimed: { array: campaign(player).claimed } }));
});

// The way to them leads over the map, which is shut at night.
redPoint(
  TIP_TYPE.TYPE_XMZ_REWARD,
  (player) => isFighting(player) && hasFought(player) && conquests.hasClaimable(player),
);
// His comrades may take a city while he is elsewhere.
onTick((player) => hasFought(player) && letRivalsFight(player));

function ownPlace(places: readonly { id: number; value: number }[], ownId: number | undefined) {
  const index = places.findIndex(({ id }) => id === ownId);
  return { rank: index + 1, value: places[index]?.value ?? 0 };
}

function allianceRanking(player: Player): Places {
  const places = alliancePlaces(player);
  const rank = places.slice(0, RANKED_PLACES).map(({ alliance: { id, name, flag, tag, level }, value }, index) => {
    return { rank: index + 1, name, flag, simplename: tag, level, value, count: attacksOf(player, id) };
  });
  return { rank, self: ownPlace(places, ownAlliance(player)?.id) };
}

function playerRanking(player: Player): Places {
  const places = playerPlaces(player);
  const rank = places.slice(0, RANKED_PLACES).flatMap(({ id, value }, index) => {
    const person = personOf(player, id);
    if (!person) return [];
    const { name, head, vip, level } = person;
    return { rank: index + 1, name, head: JSON.stringify(head), viplv: vip, level, value };
  });
  return { rank, self: ownPlace(places, player.id) };
}

const attacksOf = (at: InTurn, allianceId = 0) => ledger(at).attacksOfAlliance[allianceId] ?? 0;

const holdingsOf = (at: InTurn) =>
  bloodCities().map((city) => {
    const { holder } = siegeOf(at, city);
    return { cityid: city.id, unionid: holder, unionname: allianceWithId(at, holder)?.name ?? '' };
  });

serve(CMD_XMZ_CITY_RANK, (player, { type }) => {
  letRivalsFight(player);
  const standing = {
    claimed: { array: campaign(player).claimed },
    minLevel: minLevel(player),
    count: attacksOf(player, ownAlliance(player)?.id),
  };
  if (type === XMZ_RANK_TYPE.cities) return { ...standing, type, holdings: { rank: holdingsOf(player) } };
  if (type === XMZ_RANK_TYPE.alliances) return { ...standing, type, places: allianceRanking(player) };
  if (type === XMZ_RANK_TYPE.players) return { ...standing, type, places: playerRanking(player) };
  return 'failed';
});

bloodWar.onEnd((turn, round) => {
  letRivalsFight(turn);
  const alliances = alliancePlaces(turn);
  const players = playerPlaces(turn).map(({ id }) => id);
  const veterans = alliances.map(({ id }) => players.filter((personId) => ledger(turn).sides[personId] === id));
  payRanks(turn, veterans, alliancePrizes(), '联盟血战');
  payRanks(turn, players, personalPrizes(), '联盟血战');
  mailLeftovers(turn, players, '联盟血战', conquests.takeAll);
  if (round === 1 && players[0]) {
    const text = '主公在本服首场联盟血战中伤害第一，特有良将来投。';
    sendMail(turn, players[0], { title: '联盟血战首战头功', text, rewards: [FIRST_WARS_PRIZE] });
  }

  const winner = alliances.find(({ value }) => value > 0)?.alliance;
  overlord(turn).id = winner?.id ?? 0;
  if (!winner) return;
  chronicle(turn, winner, winner.name, '成为了', '血战霸主');
  announce(turn, news`${winner.name}在联盟血战中问鼎霸主！`);
});

bonusSource('newbattlewin', (player) => (overlord(player).id === ownAlliance(player)?.id ? Infinity : NONE));
