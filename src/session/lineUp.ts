import { type FormationEntry, type HeroRecord, LINE_UP_SIZE } from '@/core/heroes/records';
import { computeHero, type HeroTotals, noSecondary } from '@/core/heroes/statistics';
import { EQUIP_FETTER_OFFSET, HERO_FETTER_OFFSET, heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { gameData } from './gameData';
import { loginState } from './state';

const { Json } = res;
const { fightInfo } = gameData.game;

/** A hero's totals: the server's for a hero of the line-up, else computed. Never ask for an empty slot. */
export function CountHeroData(hero: HeroRecord, withEquipment: boolean): HeroTotals {
  const known = fightInfo.get().find(({ uniqueid }) => uniqueid === hero.uniqueid);
  if (!known) return computeHero(hero, withEquipment);
  return { atk: known.atk, def: known.def, res: known.res, hp: known.hp, power: known.p, ...noSecondary() };
}

const NOBODY: FormationEntry = { uniqueid: -1, heroid: -1, pos: 0, lv: 0, exp: 0, adv: 0 };
const NO_TOTALS = { atk: 0, def: 0, res: 0, hp: 0, power: 0 };

/** Until the server has told them, skills and awakening do not count. */
const totalsOf = (hero: FormationEntry) =>
  hero.uniqueid < 0 ? NO_TOTALS : CountHeroData({ ...hero, skillLv: undefined, awaken: undefined }, true);

function fetterIds(heroid: number) {
  const { fetterid = [], equipfetterid = [] } = getJsonDataById(Json.JSON_HeroFetter, 'id', heroid) ?? {};
  const marked = (ids: number[], offset: number) => ids.filter((id) => id !== NONE).map((id) => id + offset);
  return [...marked(fetterid, HERO_FETTER_OFFSET), ...marked(equipfetterid, EQUIP_FETTER_OFFSET)];
}

/** What the tables say about a hero; the defaults are those of an empty slot. */
function tableMembers(heroid: number) {
  const row = heroRow(heroid);
  const advance = getJsonDataById(Json.JSON_HeroAdvanced, 'id', heroid);
  const cost = row && getJsonDataById(Json.JSON_HeroAdvancedCost, 'quality', row.quality);
  const fetters = getJsonDataById(Json.JSON_HeroFetter, 'id', heroid);
  const skills = getJsonDataById(Json.JSON_HeroSkill, 'id', heroid);
  return {
    icon: row?.icon ?? '',
    url: row?.animation ?? '',
    name: row?.name ?? '',
    quality: row?.quality ?? 0,
    /** 1 front row, 2 back row. */
    pos: row?.position ?? 0,
    camp: row?.power ?? 0,
    evolutionid: advance?.evolutionid ?? -1,
    addAtk: advance?.attack ?? 0,
    addDef: advance?.pdefense ?? 0,
    addRes: advance?.sefense ?? 0,
    addHp: advance?.life ?? 0,
    zhuanLv: advance?.rebirthlv ?? 0,
    basecost: cost?.basecost ?? 0,
    growthcost: cost?.growthcost ?? 0,
    evolutioncostnum: cost?.evolutioncostnum ?? [],
    basiccombat: fetters?.basiccombat ?? 0,
    growthcombat: fetters?.growthcombat ?? 0,
    fetterid: fetterIds(heroid),
    buffID: skills?.buff ?? -1,
    angerSkillID: skills?.anger ?? -1,
    skillID: skills?.passive ?? [],
    buffunlock: skills?.buffunlock ?? 0,
    angerunlock: skills?.angerunlock ?? 0,
    skillUnlock: skills?.unlock ?? [],
  };
}

/** One slot of the line-up: the hero as the server tells him, and by name what screens show of him. */
function slotOf(hero: FormationEntry) {
  const totals = totalsOf(hero);
  return {
    hero,
    /** The hero's unique id; -1 for an empty slot. */
    packid: hero.uniqueid,
    roleId: hero.heroid,
    /** The place on the formation grid. */
    formation: hero.pos,
    level: hero.lv,
    exp: hero.exp,
    /** The advance level. */
    roleLv: hero.adv,
    equip: hero.equip ?? [],
    skillList: hero.skillLv ?? [],
    coops: hero.coops ?? [],
    equipcoops: hero.equipcoops ?? [],
    awaken: hero.awaken ?? 0,
    ...tableMembers(hero.heroid),
    totalAtk: totals.atk,
    totalDef: totals.def,
    totalRes: totals.res,
    totalHp: totals.hp,
    power: totals.power,
  };
}

export type roleData = Readonly<ReturnType<typeof slotOf>>;

const slotsOf = (formation: readonly FormationEntry[]) =>
  Array.from({ length: LINE_UP_SIZE }, (_, index) => {
    const hero = formation[index];
    return slotOf(hero && hero.uniqueid !== NONE ? hero : NOBODY);
  });

/** The six slots of the line-up. */
export const role = loginState<readonly roleData[]>(() => slotsOf([]));
/** The slot that the hero screens have selected. */
export const roleLayerIndex = loginState(() => 0);

/** Rebuilds the six slots from the server's formation list. */
export function InitRoleData(formation: readonly FormationEntry[] = []) {
  role.set(slotsOf(formation));
}

/** Changes the hero in one slot; all that the slot shows of him follows. */
export function _InitRoleData(index: number, change: Partial<FormationEntry>) {
  role.update((slots) => slots.map((slot, at) => (at === index ? slotOf({ ...slot.hero, ...change }) : slot)));
}

fightInfo.watch(() => role.update((slots) => slots.map((slot) => (slot.packid < 0 ? slot : slotOf(slot.hero)))));
