import { BOSSES, enemyId, type Fighter, FORMS, type Form, GENERALS, general, heroId } from '../roster';

/** One row of the hero table that has a general behind it. */
export interface Variant {
  id: number;
  name: string;
  fighter: Fighter;
  form: Form;
}

const FORM_PREFIX = { 1: '', 2: '魂·', 3: '神·' };

const inForm = (fighter: Fighter, form: Form): Variant => ({
  id: heroId(fighter, form),
  name: FORM_PREFIX[form] + fighter.name,
  fighter,
  form,
});

/** Events give these two away already reborn, under ids of their own: there is nothing below to take them back to. */
const PRIZES = ['zhangjiao', 'pangtong']
  .flatMap((key) => ([2, 3] as const).map((form) => inForm(general(key), form)))
  .map((prize) => ({ ...prize, id: prize.id + 1 }));

export const OWNABLE_VARIANTS = [
  ...GENERALS.flatMap((fighter) => FORMS.map((form) => inForm(fighter, form))),
  ...PRIZES,
];

export const HERO_VARIANTS: Variant[] = [
  ...OWNABLE_VARIANTS,
  ...[...GENERALS, ...BOSSES].map((fighter) => ({ ...inForm(fighter, 1), id: enemyId(fighter) })),
];

/** They defend the campaign's cities, but cannot be won yet: whoever leaves this list joins the pools and the book. */
const NOT_YET_RECRUITED = 'caohong mizhu bulianshi yuejin xushu xunyu yanliang wenchou xiahouyuan'.split(' ');

export const isRecruitable = (key: string) => !NOT_YET_RECRUITED.includes(key);

/** The hero ids of the generals of a quality whom a player can win. */
export const recruitIds = (quality: number) =>
  GENERALS.filter((fighter) => fighter.quality === quality && isRecruitable(fighter.key)).map((one) => heroId(one));

/** Their red frame is the wide one. */
export const GOD_GENERALS = ['lvbu', 'zhangjiao', 'guanyu', 'zhugeliang', 'simayi', 'zhouyu', 'zhaoyun'];

export const standsInFront = ({ role, key }: Fighter) => role === 'guard' || role === 'warrior' || key === 'zhangbao';
