/** A hero's figures in words. */
import { percent } from '@/core/format';
import { gongsuxianshi } from '@/core/formulas/growth';
import type { HeroRecord, Statistics } from '@/core/heroes/records';
import { fightInfoOf } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { TEXT_ROLE_ATK, TEXT_ROLE_CAMP, TEXT_ROLE_DEF, TEXT_ROLE_HP, TEXT_ROLE_LV, TEXT_ROLE_RES } from '@/core/texts';
import { gameData } from '@/session';
import { fightInfo } from '@/session/lineUp';
import * as texts from './texts';

/** A name with its colon, and the value behind it. */
export type Figure = readonly [name: string, value: string | number];

/** By the `type` of a fetter. */
export const EFFECT_NAMES = [
  '',
  TEXT_ROLE_ATK,
  TEXT_ROLE_DEF,
  TEXT_ROLE_RES,
  TEXT_ROLE_HP,
  texts.TEXT_ROLE_BAOJI,
  texts.TEXT_ROLE_KANGBAOJI,
  texts.TEXT_ROLE_MINGZHONG,
  texts.TEXT_ROLE_SHANBI,
];

/** The row of the player's soldiers who follow this hero. */
export function troopOf(heroid: number) {
  const arms = heroRow(heroid)?.arms;
  const line = gameData.game.soldierInfo.get().find(({ type }) => type === arms);
  return line && heroRow(line.id);
}

export function baseFigures({ heroid, lv }: Pick<HeroRecord, 'heroid' | 'lv'>, { atk, def, res, hp }: Statistics) {
  const figure = (name: string, value: Figure[1] = ''): Figure => [`${name}：`, value];
  return {
    level: figure(TEXT_ROLE_LV, lv),
    atk: figure(TEXT_ROLE_ATK, atk),
    def: figure(TEXT_ROLE_DEF, def),
    res: figure(TEXT_ROLE_RES, res),
    hp: figure(TEXT_ROLE_HP, hp),
    damage: figure(texts.TEXT_ROLE_TYPE, texts.TEXT_ROLE_TYPE_DAMAGE[heroRow(heroid)?.dpstype ?? 0]),
    troop: figure(TEXT_ROLE_CAMP, troopOf(heroid)?.name),
  };
}

/** The server's for a hero of the line-up, else those of the tables and of his awakening. */
export function secondaryFigures(hero: HeroRecord): Figure[] {
  const known = fightInfo.get().find(({ uniqueid }) => uniqueid === hero.uniqueid);
  const { cri, duc, hit, dog, up, down, ang } = known ?? fightInfoOf({ ...hero, uniqueid: -1 });
  const speed = texts.TEXT_ROLE_SPEED[gongsuxianshi(heroRow(hero.heroid)?.frequency ?? 0)] ?? '';
  const figures: Figure[] = [
    [texts.TEXT_ROLE_BAOJI, percent(cri)],
    [texts.TEXT_ROLE_KANGBAOJI, percent(duc)],
    [texts.TEXT_ROLE_MINGZHONG, percent(hit)],
    [texts.TEXT_ROLE_SHANBI, percent(dog)],
    [texts.TEXT_ROLE_ZENGSHANG, percent(up)],
    [texts.TEXT_ROLE_JIANSHANG, percent(down)],
    [texts.TEXT_ROLE_GONGSU, speed],
    [texts.TEXT_ROLE_CSNQ, ang],
  ];
  return figures.map(([name, value]) => [`${name}:`, value]);
}
