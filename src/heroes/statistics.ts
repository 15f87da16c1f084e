/** A hero's figures in words. */
import { gongsuxianshi } from '@/core/formulas/growth';
import type { HeroRecord, Statistics } from '@/core/heroes/records';
import { fightInfoOf } from '@/core/heroes/statistics';
import { amountText, MAIN, ofEach, SECONDARY, type SecondaryStatistic, STATISTICS } from '@/core/heroes/statisticTable';
import { heroRow } from '@/core/heroes/tables';
import { TEXT_ROLE_CAMP, TEXT_ROLE_LV } from '@/core/texts';
import { gameData } from '@/session';
import * as texts from './texts';

/** A name with its colon, and the value behind it. */
export type Figure = readonly [name: string, value: string | number];

/** The row of the player's soldiers who follow this hero. */
export function troopOf(heroid: number) {
  const arms = heroRow(heroid)?.arms;
  const line = gameData.game.soldierInfo.get().find(({ type }) => type === arms);
  return line && heroRow(line.id);
}

export function baseFigures({ heroid, lv }: Pick<HeroRecord, 'heroid' | 'lv'>, totals: Statistics) {
  const figure = (name: string, value: Figure[1] = ''): Figure => [`${name}：`, value];
  return {
    level: figure(TEXT_ROLE_LV, lv),
    ...ofEach(MAIN, (key) => figure(STATISTICS[key].name, totals[key])),
    damage: figure(texts.TEXT_ROLE_TYPE, texts.TEXT_ROLE_TYPE_DAMAGE[heroRow(heroid)?.dpstype ?? 0]),
    troop: figure(TEXT_ROLE_CAMP, troopOf(heroid)?.name),
  };
}

/** The server's for a hero of the line-up, else those of the tables and of his awakening. */
export function secondaryFigures(hero: HeroRecord): Figure[] {
  const known = gameData.game.fightInfo.get().find(({ uniqueid }) => uniqueid === hero.uniqueid);
  const totals = known ?? fightInfoOf({ ...hero, uniqueid: -1 });
  const speed = texts.TEXT_ROLE_SPEED[gongsuxianshi(heroRow(hero.heroid)?.frequency ?? 0)] ?? '';
  const figure = (key: SecondaryStatistic): Figure => [`${STATISTICS[key].name}:`, amountText(key, totals[key])];
  const { ang, ...others } = ofEach(SECONDARY, figure);
  return [...Object.values(others), [`${texts.TEXT_ROLE_GONGSU}:`, speed], ang];
}
