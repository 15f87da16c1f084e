import { ITEM_TYPE } from '@/core/enums';
import { baseFormOf, type HeroRecord, heroFamily } from '@/core/heroes/records';
import { EQUIP_FETTER_OFFSET, type FetterBonus, HERO_FETTER_OFFSET, heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import type { roleData } from '@/session/lineUp';

const { Json } = res;

export interface Fetter extends FetterBonus {
  isActive: boolean;
  /** The hero or the piece that completes it, if the tables know him. */
  partner?: Reward & { name: string };
}

export type FetteredHero = Pick<HeroRecord, 'heroid' | 'coops' | 'equipcoops'>;

const asPartner = (type: ITEM_TYPE, row?: { id: number; name: string } | null) =>
  row ? { type, id: row.id, num: 1, name: row.name } : undefined;

/** All that a hero can have: those with other heroes first, then those with equipment. */
export function fettersOf({ heroid, coops = [], equipcoops = [] }: FetteredHero): Fetter[] {
  const { fetterid = [], equipfetterid = [] } = getJsonDataById(Json.JSON_HeroFetter, 'id', heroid) ?? {};
  const withHeroes = fetterid
    .flatMap((id) => getJsonDataById(Json.JSON_FetterData, 'id', id) ?? [])
    .map((row) => {
      const other = row.fetterhero.findLast((id) => heroFamily(id) !== heroFamily(heroid));
      const partner = other === undefined ? undefined : heroRow(baseFormOf(other));
      return { ...row, isActive: coops.includes(row.id), partner: asPartner(ITEM_TYPE.TYPE_HERO, partner) };
    });
  const withPieces = equipfetterid
    .flatMap((id) => getJsonDataById(Json.JSON_EquipFetterData, 'id', id) ?? [])
    .map((row) => {
      const piece = getJsonDataById(Json.JSON_EquipData, 'group', row.fetterequip);
      return { ...row, isActive: equipcoops.includes(row.id), partner: asPartner(ITEM_TYPE.TYPE_EQUIP, piece) };
    });
  return [...withHeroes, ...withPieces];
}

/** The floating lines for what a change has activated. A hero takes over the fetters that his slot had. */
export function fetterGains(slots: readonly roleData[], before: readonly roleData[]) {
  return slots.flatMap((slot, index) => {
    const gained = (list: 'coops' | 'equipcoops', offset: number) =>
      slot[list]
        .filter((id) => !before[index]?.[list].includes(id))
        .map((id) => ({ showtype: 1, nameid: slot.roleId, fetterid: id + offset }));
    return [...gained('coops', HERO_FETTER_OFFSET), ...gained('equipcoops', EQUIP_FETTER_OFFSET)];
  });
}
