/** What the cell and the detail panel say of a hero or a piece of equipment. */
import { ITEM_TYPE } from '@/core/enums';
import { format, formatRich } from '@/core/format';
import type { EquipRecord, HeroRecord } from '@/core/heroes/records';
import { CountEquipShow, isCultivatedHero, isCultivatedPiece } from '@/core/heroes/statistics';
import { STATISTICS, statisticName } from '@/core/heroes/statisticTable';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import * as texts from '@/core/texts';
import { CountHeroData } from '@/session/lineUp';
import * as skins from '../displayConstants';
import { GRADE_COLOR, showGameAdv, showHeroAdv } from './grades';
import { TEXT_BAG_CULTURE } from './texts';

/** Something that the player owns. A plain reward is one too; runes, jade and affixes add the marks that they have. */
export interface Face extends Reward {
  level?: number;
  advance?: { text: string; color?: string };
  /** The picture in the upper right corner: a hero's row, the breakthrough of equipment. */
  badge?: string;
  tag?: { text: string; skin: string };
  /** The id of the hero who wears it. */
  wearer?: number;
  red?: boolean;
  /** For what is listed one by one. */
  hidesCount?: boolean;
}

export const TAG = {
  lineUp: { text: texts.TEXT_ROLE_SHANGZHEN, skin: skins.TAG_UP_PATH },
  support: { text: texts.TEXT_ROLE_ZHUZHAN, skin: skins.TAG_HELP_PATH },
  worn: { text: texts.TEXT_BAG_EQUIP, skin: skins.TAG_UP_PATH },
  cultivated: { text: TEXT_BAG_CULTURE, skin: skins.TAG_CULTURE_PATH },
};

const SUPPORTING = -99;

/** Only the bag's entries say where they are; a record that does not gets no tag. */
type Hero = Pick<HeroRecord, 'heroid' | 'lv' | 'adv' | 'awaken'> & { pos?: number };
type Equip = Omit<EquipRecord, 'uniqueid'> & { equiphero?: number };

const advanceRow = (heroid: number) => getJsonDataById(res.Json.JSON_HeroAdvanced, 'id', heroid);
const equipRow = (equipid: number) => getJsonDataById(res.Json.JSON_EquipData, 'id', equipid);

function heroTag(hero: Hero) {
  if (hero.pos === undefined) return undefined;
  if (hero.pos >= 0) return TAG.lineUp;
  if (hero.pos === SUPPORTING) return TAG.support;
  return isCultivatedHero(hero) ? TAG.cultivated : undefined;
}

export function heroFace(hero: Hero): Face {
  const advance = { text: '', color: GRADE_COLOR };
  showHeroAdv(advanceRow(hero.heroid) ?? { rebirthlv: 0 }, advance, hero.adv);
  const badge = ['', skins.HERO_POS_FRONT_PATH, skins.HERO_POS_BACK_PATH][heroRow(hero.heroid)?.position ?? 0];
  return { type: ITEM_TYPE.TYPE_HERO, id: hero.heroid, num: 1, level: hero.lv, advance, badge, tag: heroTag(hero) };
}

function equipTag(equip: Equip) {
  if (equip.equiphero === undefined) return undefined;
  if (equip.equiphero !== NONE) return TAG.worn;
  return isCultivatedPiece(equip) ? TAG.cultivated : undefined;
}

export function equipFace(equip: Equip): Face {
  const { equipid: id, lv: level, adv, awaken = 0, equiphero: wearer } = equip;
  const advance = { text: '', color: GRADE_COLOR };
  showGameAdv(equipRow(id), advance, adv);
  const badge = awaken > 0 ? format(skins.EQUIP_AWAKEN_LV, awaken) : '';
  return { type: ITEM_TYPE.TYPE_EQUIP, id, num: 1, level, advance, badge, tag: equipTag(equip), wearer };
}

/** His four statistics, for a `DetailPanel`. */
export function heroLines(hero: HeroRecord) {
  if (!heroRow(hero.heroid)) return [];
  const totals = CountHeroData(hero, false);
  return (['atk', 'def', 'hp', 'res'] as const).map((key) => `${STATISTICS[key].name}:${totals[key]}`);
}

/** Its one statistic. */
export function equipLines({ equipid, lv, adv, awaken }: Equip) {
  const row = equipRow(equipid);
  if (!row) return [];
  const breach = getJsonDataById(res.Json.JSON_EquipBreach, 'id', equipid);
  return [`${statisticName(row.attributetype)}+${CountEquipShow(lv, adv, row, awaken, breach)}`];
}

/** "已被赵云装备", as rich text. */
export const wornBy = (name: string) =>
  formatRich(texts.TEXT_BAG_EQUIP_TIP1 + texts.TEXT_BAG_EQUIP_TIP2 + texts.TEXT_BAG_EQUIP_TIP3, name);
