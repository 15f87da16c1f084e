/*
 * Works out how a common soldier looks from three inputs: the kind of soldier, his form (1 to 3)
 * and the colour of his side. soldierLook turns form and colour into a uniform of metal, armour
 * and a hat maker, hands it to the recipe found under the key, and lays the recipe's answer over a
 * set of defaults. veteranLook calls soldierLook, once or twice, and swaps a few parts of the
 * result. No state is kept between calls, so the same inputs give an equal look, built afresh each
 * time.
 */
import type { Form } from '../../../data/roster';
import { mix } from '../../base/colours';
import type { Hat } from '../head/head';
import type { Look, Outfit } from '../look';
import { darker, GOLD, IVORY, lighter, SILVER } from '../pen/colours';

/** Soldiers wear the colour of their side: azure ours, cinnabar theirs. Never green: a green hat is an insult. */
export const SIDE_COLOURS = { own: '#2f80d0', foe: '#cf3a2a' };

/**
 * What soldierLook prepares once per call and each recipe draws on, so that soldiers of one form
 * and side match whatever their kind.
 */
interface Uniform {
  colour: string;
  /**
   * Follows the form, not the side: '#d9b45a', then silver, then gold.
   */
  metal: string;
  /** Picks what this form wears, of the choices for the first, second and third. */
  byForm<const T>(first: T, second: T, third: T): T;
  /**
   * A complete outfit for the form. Recipes either use it as it is or spread it and override
   * single fields after the spread.
   */
  armour: Outfit;
  /**
   * Makes a hat of the given kind in the uniform's colours. Recipes that want another cloth or
   * trim must spread the result first and put their own fields behind it.
   */
  hat(kind: Hat['kind']): Hat;
}

/**
 * A recipe may leave out face and hair, since soldierLook has defaults for both, but must give
 * whatever else Look requires. Partial lets it still override those two.
 */
type Soldier = (uniform: Uniform) => Omit<Look, 'face' | 'hair'> & Partial<Look>;

/**
 * The keys are typed as plain strings, so the compiler cannot catch an unknown one; soldierLook
 * checks for that at run time.
 */
const SOLDIER_LOOKS: Record<string, Soldier> = {
  // The only recipe with a horse. Its coat changes with each form, barding starts at the second,
  // and the mane takes the side's colour at the third. The figure is scaled down to a height of
  // 0.72, below the default 0.8.
  qibing: ({ colour, metal, armour, hat, byForm }) => ({
    hat: hat(byForm('pot', 'plumed', 'winged')),
    outfit: armour,
    near: { kind: byForm('sabre', 'spear', 'lance'), metal, accent: colour },
    horse: {
      coat: byForm('#b9784a', '#6a5a6a', '#f0ece4'),
      mane: byForm('#5a3428', '#e8dcc8', colour),
      barded: byForm(false, true, true),
    },
    build: { width: 0.9, height: 0.72, head: 0.88 },
  }),
  // Setting shoulders to undefined after the spread cancels the pair that armour brings; leaving
  // the line out would keep them on the robe. The second and third forms share a staff kind and
  // differ in its metal, silver against gold.
  fashi: ({ colour, metal, armour, hat, byForm }) => ({
    hat: { ...hat(byForm('kerchief', 'priest', 'flames')), cloth: colour, trim: metal, feather: '#ff8a2e' },
    outfit: { ...armour, suit: 'robe', main: colour, cloth: darker(colour), shoulders: undefined },
    far: { kind: byForm('staff', 'orbStaff', 'orbStaff'), metal, accent: '#ff8a2e' },
  }),
  // This hair replaces the default object whole, so the colour has to be given again beside the
  // beard. The sabre stays for two forms while the guard grows with each: buckler, shield, pavise.
  dunbing: ({ colour, metal, armour, hat, byForm }) => ({
    hair: { colour: '#3f3350', beard: 'short' },
    hat: hat(byForm('pot', 'plumed', 'tufted')),
    outfit: armour,
    near: { kind: byForm('sabre', 'sabre', 'cleaver'), metal, accent: colour },
    far: { kind: byForm('buckler', 'shield', 'pavise'), colour, metal },
    build: { width: 1.08, height: 0.8 },
  }),
  // Gives no build, so the default width of 0.94 and height of 0.8 stand.
  qiangbing: ({ colour, metal, armour, hat, byForm }) => ({
    hat: hat(byForm('pot', 'spire', 'trident')),
    outfit: armour,
    near: { kind: byForm('spear', 'hook', 'halberd'), metal, accent: colour },
  }),
  // The robe's main colour is ivory on both sides, so the side shows in the trim and in the cloth
  // inherited from armour. The second form's hat has a fixed cloth colour, which leaves its trim
  // to carry the side.
  yaoshi: ({ colour, metal, armour, hat, byForm }) => ({
    hat: {
      ...hat(byForm('wrap', 'straw', 'lunjin')),
      cloth: byForm(lighter(colour, 0.25), '#e0b868', colour),
      trim: byForm(colour, colour, IVORY),
    },
    outfit: { ...armour, suit: 'robe', main: IVORY, trim: colour, shoulders: undefined, back: 'basket' },
    far: { kind: byForm('gourd', 'crook', 'ruyi'), metal, accent: colour },
  }),
  // Unlike the robed kinds this one keeps the shoulders from armour. The quiver is set by hand:
  // nothing derives it from the bow.
  gongbing: ({ colour, metal, armour, hat, byForm }) => ({
    hat: { ...hat(byForm('wrap', 'felt', 'streamer')), cloth: colour, feather: byForm(colour, IVORY, colour) },
    outfit: { ...armour, suit: 'tunic', main: colour, cloth: '#c8925a', back: 'quiver' },
    far: { kind: byForm('bow', 'bladedBow', 'wingedBow'), metal },
  }),
  // Picks nothing by form itself. Its forms still differ, through the suit, metal, shoulders and
  // cape inside armour, the metal of the hat, and the default face.
  nushou: ({ armour, hat }) => ({ hat: hat('brimmed'), outfit: armour, far: { kind: 'crossbow' } }),
  // Builds its hat without the hat maker, so the hat is the same in all three forms. Main and hat
  // cloth are fixed too; the side shows in the jewel, the trim and the inherited cloth.
  shushi: ({ colour, armour }) => ({
    hair: { colour: '#4a3a54', style: 'long', beard: 'catfish' },
    hat: { kind: 'turban', cloth: '#f2c23c', jewel: colour },
    outfit: { ...armour, suit: 'robe', main: '#f2c23c', trim: colour, shoulders: undefined },
    far: { kind: 'streamer' },
  }),
  // The suit is 'bare' at every form, overriding the one armour picked, and the headband ignores
  // the form as well. What still changes is the metal, the trim and, at the third form, the cape.
  toushi: ({ colour, armour }) => ({
    hair: { colour: '#5a3428', style: 'wild' },
    hat: { kind: 'band', cloth: colour },
    outfit: { ...armour, suit: 'bare', shoulders: undefined },
    far: { kind: 'sling' },
    build: { width: 1.12, height: 0.8 },
  }),
};

/**
 * Builds the uniform first, then calls the recipe while the result is being put together, so
 * defaults and recipe see the same form and colour. An unknown key throws before anything is
 * built.
 */
export function soldierLook(key: string, form: Form, colour: string): Look {
  const soldier = SOLDIER_LOOKS[key];
  if (!soldier) throw new Error(`No soldier is drawn as "${key}"`);
  // Puts the three choices under 1, 2 and 3 and reads the one at form: for form 2, byForm('sabre',
  // 'spear', 'lance') gives 'spear'. All three arguments are evaluated whichever is picked, so
  // they should be cheap and free of side effects.
  const byForm: Uniform['byForm'] = (first, second, third) => ({ 1: first, 2: second, 3: third })[form];
  const metal = byForm('#d9b45a', SILVER, GOLD);
  // The suit gets a mixed shade while the cloth keeps the plain side colour, which keeps the two
  // apart.
  const main = mix(colour, '#e6e2dc', 0.2);
  // Only the third form has a cape of its own. veteranLook uses the same darker shade, 0.2, to
  // lend one to the first two.
  const cape = byForm(undefined, undefined, darker(colour, 0.2));
  // Order matters: the recipe is spread last, so its fields win over the defaults. The spread is
  // shallow, so a recipe's build replaces the default one entirely: a recipe giving only a width
  // would lose the height of 0.8.
  return {
    face: { eyes: 'dot', brows: byForm('sword', 'sword', 'stern'), mouth: byForm('smirk', 'firm', 'firm') },
    hair: { colour: '#4a3540' },
    build: { width: 0.94, height: 0.8 },
    ...soldier({
      colour,
      metal,
      byForm,
      armour: {
        suit: byForm('scales', 'mirror', 'discs'),
        main,
        cloth: colour,
        metal,
        trim: metal,
        cape,
        shoulders: byForm('round', 'layers', 'wing'),
      },
      // A recruit's helmet is bare iron: all in one colour he would be a blot.
      hat: (kind) => ({
        kind,
        cloth: kind === 'pot' ? '#c3ccda' : main,
        metal: kind === 'pot' ? colour : metal,
        feather: lighter(colour, 0.1),
      }),
    }),
  };
}

/** Halfway to the next form: he has its hat already, and a cape. The last form's veteran is robed in gold. */
export function veteranLook(key: string, form: Form, colour: string): Look {
  // The starting point keeps the current form, so weapon, suit and face do not run ahead of it.
  const look = soldierLook(key, form, colour);
  // There is no fourth form to borrow from, so this case returns first. Hat and cloth stay; the
  // side's colour moves to the trim because gold takes over the main.
  if (form === 3) return { ...look, outfit: { ...look.outfit, main: GOLD, trim: colour, cape: IVORY } };
  // Builds the whole look of the next form, 2 after 1 or 3 after 2, just to take its hat, which
  // comes with that form's metal. For shushi and toushi this hat equals the current one, so the
  // cape alone marks the veteran.
  const { hat } = soldierLook(key, form === 1 ? 2 : 3, colour);
  // Copies both levels instead of assigning into them. The new cape has to follow the outfit
  // spread, or the undefined cape of the first two forms would win.
  return { ...look, hat, outfit: { ...look.outfit, cape: darker(colour, 0.2) } };
}
