import {
  type EquipSlots,
  type FightInfo,
  type FormationEntry,
  type HeroRecord,
  LINE_UP_SIZE,
} from '@/core/heroes/records';
import { EQUIP_FETTER_OFFSET, HERO_FETTER_OFFSET } from '@/core/heroes/slots';
import { computeHero, type HeroTotals, noSecondary } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { state } from './state';

const { Json } = res;

/** What the tables say about a hero id; the defaults are those of an empty slot. */
function tableMembers(heroid: number) {
  const hero = heroRow(heroid);
  const advance = getJsonDataById(Json.JSON_HeroAdvanced, 'id', heroid);
  const cost = hero && getJsonDataById(Json.JSON_HeroAdvancedCost, 'quality', hero.quality);
  const fetters = getJsonDataById(Json.JSON_HeroFetter, 'id', heroid);
  const skills = getJsonDataById(Json.JSON_HeroSkill, 'id', heroid);
  const marked = (ids: number[] | undefined, offset: number) =>
    (ids ?? []).filter((id) => id !== -1).map((id) => id + offset);
  return {
    icon: hero?.icon ?? '',
    url: hero?.animation ?? '',
    name: hero?.name ?? '',
    quality: hero?.quality ?? 0,
    /** 1 front row, 2 back row. */
    pos: hero?.position ?? 0,
    camp: hero?.power ?? 0,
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
    fetterid: [
      ...marked(fetters?.fetterid, HERO_FETTER_OFFSET),
      ...marked(fetters?.equipfetterid, EQUIP_FETTER_OFFSET),
    ],
    buffID: skills?.buff ?? -1,
    angerSkillID: skills?.anger ?? -1,
    skillID: skills?.passive ?? [],
    buffunlock: skills?.buffunlock ?? 0,
    angerunlock: skills?.angerunlock ?? 0,
    skillUnlock: skills?.unlock ?? [],
  };
}

/** One slot of the line-up. */
export interface roleData extends ReturnType<typeof tableMembers> {
  /** The hero's unique id; -1 for an empty slot. */
  packid: number;
  roleId: number;
  /** The place on the formation grid. */
  formation: number;
  level: number;
  exp: number;
  /** The advance level. */
  roleLv: number;
  equip: EquipSlots;
  skillList: readonly number[];
  coops: readonly number[];
  equipcoops: readonly number[];
  awaken: number;
  totalAtk: number;
  totalDef: number;
  totalRes: number;
  totalHp: number;
  power: number;
}

const NOBODY: FormationEntry = { uniqueid: -1, heroid: -1, pos: 0, lv: 0, exp: 0, adv: 0 };

function slotOf(given: FormationEntry | undefined): roleData {
  const entry = given && given.uniqueid !== -1 ? given : NOBODY;
  return {
    packid: entry.uniqueid,
    roleId: entry.heroid,
    formation: entry.pos,
    level: entry.lv,
    exp: entry.exp,
    roleLv: entry.adv,
    equip: entry.equip ?? [],
    skillList: entry.skillLv ?? [],
    coops: entry.coops ?? [],
    equipcoops: entry.equipcoops ?? [],
    awaken: entry.awaken ?? 0,
    ...tableMembers(entry.heroid),
    totalAtk: 0,
    totalDef: 0,
    totalRes: 0,
    totalHp: 0,
    power: 0,
  };
}

const slotsOf = (formation: readonly FormationEntry[]) =>
  Array.from({ length: LINE_UP_SIZE }, (_, index) => slotOf(formation[index]));

/** The six slots of the line-up. */
export const role = state<readonly roleData[]>(() => slotsOf([]));
/** The slot that the hero screens have selected. */
export const roleLayerIndex = state(() => 0);
/** The server's totals of the line-up heroes. */
export const fightInfo = state<readonly FightInfo[]>(() => []);

/** A hero's totals: the server's for a hero of the line-up, else computed. Never ask for an empty slot. */
export function CountHeroData(hero: HeroRecord, withEquipment: boolean): HeroTotals {
  const known = fightInfo.get().find(({ uniqueid }) => uniqueid === hero.uniqueid);
  if (!known) return computeHero(hero, withEquipment);
  return { atk: known.atk, def: known.def, res: known.res, hp: known.hp, power: known.p, ...noSecondary() };
}

function withTotals(slot: roleData): roleData {
  if (slot.packid < 0) return slot;
  const { packid: uniqueid, roleId: heroid, level: lv, roleLv: adv, equip, coops, equipcoops } = slot;
  const { atk, def, res, hp, power } = CountHeroData({ uniqueid, heroid, lv, adv, equip, coops, equipcoops }, true);
  return { ...slot, totalAtk: atk, totalDef: def, totalRes: res, totalHp: hp, power };
}

/** Rebuilds the six slots from the server's formation list. */
export function InitRoleData(formation: readonly FormationEntry[] = []) {
  role.set(slotsOf(formation).map(withTotals));
}

/** Changes members of one slot; its totals follow. */
export function changeRole(index: number, change: Partial<roleData>) {
  role.update((slots) => slots.map((slot, at) => (at === index ? withTotals({ ...slot, ...change }) : slot)));
}

/** Gives a slot another hero id, as a rebirth does, with everything that the tables say about it. */
export function _InitRoleData(index: number, { heroid }: { heroid: number }) {
  changeRole(index, { roleId: heroid, ...tableMembers(heroid) });
}

fightInfo.watch(() => role.update((slots) => slots.map(withTotals)));
