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

/** Events give these two away already reborn, under an id of their own. */
const PRIZES = ['zhangjiao', 'pangtong']
  .map((key) => inForm(general(key), 2))
  .map((prize) => ({ ...prize, id: prize.id + 1 }));

export const OWNABLE_VARIANTS = [
  ...GENERALS.flatMap((fighter) => FORMS.map((form) => inForm(fighter, form))),
  ...PRIZES,
];

export const HERO_VARIANTS: Variant[] = [
  ...OWNABLE_VARIANTS,
  ...[...GENERALS, ...BOSSES].map((fighter) => ({ ...inForm(fighter, 1), id: enemyId(fighter) })),
];

export const generalsOfQuality = (quality: number) => GENERALS.filter((fighter) => fighter.quality === quality);

export const standsInFront = ({ role, key }: Fighter) => role === 'guard' || role === 'warrior' || key === 'zhangbao';
