import { DEED } from '@/core/deeds';
import { type EquipRecord, type FormationEntry, heroFamily, LINE_UP_SIZE } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { PUSH_FIGHT } from '@/core/messages';
import { NONE, range, sumOf } from '@/core/numbers';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { general, heroId } from '../../data/roster';
import { serverSettings } from '../settings';
import { type Boost, fightersOf } from './boosts';
import { count, keepPushed, loginRecord, onCreate } from './hooks';
import { identity, onceSettled, type Player, playerSlice } from './player';
import { profile } from './profile';

const { Json } = res;
const EQUIPMENT_SLOTS = 6;
/** Of the front row, so that the guide finds its two recruits on the second and the third place. */
const FIRST_GENERAL = 'weiyan';
const DEMO_GENERALS = ['xiahoudun', 'guanyu', 'zhaoyun', 'zhugeliang', 'xiaoqiao', 'liubei'];
const DEMO_GROWTH = { lv: 85, adv: 5, skillLv: [20, 20, 20, 20, 20] };

export interface OwnedHero {
  uniqueid: number;
  heroid: number;
  lv: number;
  exp: number;
  adv: number;
  awaken: number;
  skillLv: number[];
  /** The unique id of the piece in each slot, or -1. */
  equip: number[];
}

export const army = playerSlice('army', () => ({
  /** Heroes, equipment, runes and jade draw their unique ids from one row of numbers. */
  nextId: 1,
  heroes: [] as OwnedHero[],
  equipment: [] as EquipRecord[],
  /** `pos` is the place on the grid: 1-3 in front. */
  lineUp: range(1, LINE_UP_SIZE).map((pos) => ({ uniqueid: NONE, pos })),
  /** The unique id of the hero in each support slot, or -1. */
  support: [] as number[],
}));

export const newUniqueId = (player: Player) => army(player).nextId++;

export function addHero(player: Player, heroid: number): OwnedHero {
  const equip = Array.from({ length: EQUIPMENT_SLOTS }, () => NONE);
  const hero = {
    uniqueid: newUniqueId(player),
    heroid,
    lv: 1,
    exp: 0,
    adv: 0,
    awaken: 0,
    skillLv: [1, 1, 1, 1, 1],
    equip,
  };
  army(player).heroes.push(hero);
  count(player, DEED.heroGained(heroRow(heroid)?.quality ?? 0));
  return hero;
}

export function addEquipment(player: Player, equipid: number): EquipRecord {
  const piece = { uniqueid: newUniqueId(player), equipid, lv: 1, adv: 0, awaken: 0 };
  army(player).equipment.push(piece);
  count(player, DEED.equipGained(getJsonDataById(Json.JSON_EquipData, 'id', equipid)?.quality ?? 0));
  return piece;
}

export function activeFetters(heroid: number, companions: { heroid: number }[], worn: (EquipRecord | -1)[]) {
  const { fetterid = [], equipfetterid = [] } = getJsonDataById(Json.JSON_HeroFetter, 'id', heroid) ?? {};
  const families = companions.map((hero) => heroFamily(hero.heroid));
  const groups = worn.flatMap((piece) =>
    piece === NONE ? [] : (getJsonDataById(Json.JSON_EquipData, 'id', piece.equipid)?.group ?? []),
  );
  const partnersOf = (id: number) => getJsonDataById(Json.JSON_FetterData, 'id', id)?.fetterhero;
  return {
    coops: fetterid.filter((id) => partnersOf(id)?.every((partner) => families.includes(heroFamily(partner)))),
    equipcoops: equipfetterid.filter((id) =>
      groups.includes(getJsonDataById(Json.JSON_EquipFetterData, 'id', id)?.fetterequip ?? NONE),
    ),
  };
}

/** The six slots as the client gets them; an empty one has the unique id -1. */
export function formation(player: Player): FormationEntry[] {
  const { heroes, equipment, lineUp, support } = army(player);
  const fielded = heroes.filter((hero) => lineUp.some(({ uniqueid }) => uniqueid === hero.uniqueid));
  const companions = [...fielded, ...heroes.filter(({ uniqueid }) => support.includes(uniqueid))];
  return lineUp.map(({ uniqueid, pos }) => {
    const hero = fielded.find((candidate) => candidate.uniqueid === uniqueid);
    if (!hero) return { uniqueid: NONE, heroid: NONE, pos, lv: 0, exp: 0, adv: 0, coops: [] };
    const equip = hero.equip.map((id) => equipment.find((piece) => piece.uniqueid === id) ?? NONE);
    return { ...hero, pos, equip, ...activeFetters(hero.heroid, companions, equip) };
  });
}

type StrengthSource = (player: Player, hero: FormationEntry, slot: number) => Boost | readonly Boost[];
const strengthSources: StrengthSource[] = [];

/**
 * What a feature adds to the hero in a slot (0-5) of the line-up. It shows in his figures, in the combat power and in
 * every fight. It runs several times in each turn, and must not ask for `fighters` or `combatPower` itself.
 */
export const strengthSource = (source: StrengthSource) => void strengthSources.push(source);

/** The heroes who fight, each with its place and its totals. */
export const fighters = (player: Player) =>
  fightersOf(formation(player), (hero, slot) => strengthSources.flatMap((source) => source(player, hero, slot)));

const strength = onceSettled((player) => {
  const heroes = fighters(player).map(({ info }) => info);
  return { heroes, power: sumOf(heroes, ({ p }) => p) };
});

export const combatPower = (player: Player) => strength(player).power;

onCreate((player) => {
  const starters = identity(player).isGuided ? [FIRST_GENERAL] : serverSettings.startingGenerals;
  const keys = player.isDemo ? DEMO_GENERALS : starters;
  army(player).lineUp.forEach((slot, index) => {
    const key = keys[index];
    if (!key) return;
    const hero = addHero(player, heroId(general(key), player.isDemo ? 2 : 1));
    if (player.isDemo) Object.assign(hero, structuredClone(DEMO_GROWTH));
    if (index <= 1) profile(player).head = { type: AVATAR.hero, src: hero.heroid };
    slot.uniqueid = hero.uniqueid;
  });
});

loginRecord((player) => {
  const { heroes, power } = strength(player);
  return { formation: formation(player), fight: JSON.stringify(heroes), fight_all: power };
});

keepPushed(PUSH_FIGHT, strength);
