/*
 * Turns the roster into one animation per figure, form and side. `body` wraps a drawing function
 * into a full set of actions, and `person` supplies that function from a look, while engines bring
 * their own. The list at the end crosses the roster with forms and sides and picks the style,
 * which sets the densities and the outline.
 */
import { foeTwinOf } from '@/battle/unitRows';
import { UNIT_ACTIONS, type UnitAction } from '@/core/unitActions';
import {
  ARMS,
  BOSSES,
  bossAnimation,
  ENGINES,
  FORMS,
  GENERALS,
  heroAnimation,
  SOLDIERS,
  STORY_FIGURES,
  soldierAnimation,
} from '../../data/roster';
import { type Action, animation, type Page } from '../outputs';
import { ACTIONS, CELL, drawFrame } from './actions';
import { lookOf } from './cast/cast';
import { SIDE_COLOURS, soldierLook, veteranLook } from './cast/soldiers';
import { drawEngineFrame } from './engines/actions';
import { engineOf } from './engines/engines';
import { inForm } from './forms';
import type { Look } from './look';
import { ink, type Pen } from './pen/ink';
import { type Drawing, placed } from './pen/pieces';

interface Style {
  /**
   * An action may stand on several pages at different densities, as `ani_stand` does in both
   * styles. Between them, the pages of each style name all the unit actions, so a new action has
   * to be added to both.
   */
  pages: (Page & { actions: UnitAction[] })[];
  pen: Pen;
}

/**
 * Dialogues and popups show a figure standing, at up to 2, and a general's card plays his skill at 1.45. Fights show a
 * general at 0.5 and a soldier at 0.25; they fetch the second page first, since everybody walks in, and then those after
 * it. Each step of density is paid for by every figure that a player meets.
 */
const GENERAL: Style = {
  pages: [
    { density: 2, actions: ['ani_stand'] },
    { density: 0.875, actions: ['ani_walk'] },
    { density: 0.875, actions: ['ani_stand', 'ani_attack', 'ani_dead'] },
    { density: 1.25, actions: ['ani_skill'] },
  ],
  pen: { outer: 2.5 },
};
const SOLDIER: Style = {
  pages: [
    { density: 1.5, actions: ['ani_stand'] },
    { density: 0.5, actions: ['ani_walk'] },
    { density: 0.5, actions: ['ani_stand', 'ani_attack', 'ani_skill', 'ani_dead'] },
  ],
  pen: { outer: 3.4 },
};

function body(path: string, style: Style, draw: (action: UnitAction, frame: number) => Drawing) {
  const actions: Record<string, Action> = {};
  for (const action of ACTIONS) {
    actions[action] = {
      ...UNIT_ACTIONS[action],
      // Figures are drawn around the ground point at 0,0, and moving them by the anchor brings
      // them into the cell. Inking comes after that, over the whole frame, shadow and effects
      // included.
      draw: (frame) => ink(placed(CELL.anchor, 0, draw(action, frame)), style.pen),
    };
  }
  return animation(path, CELL, actions, style.pages);
}

const person = (path: string, look: Look, style = GENERAL) =>
  body(path, style, (action, frame) => drawFrame(look, action, frame));

/**
 * The type is widened to plain numbers so that `includes` accepts the id of any soldier.
 */
const barracksLines: number[] = Object.values(ARMS);

/**
 * A soldier from the barracks gets four animations per form: own and foe, each as regular and
 * veteran. Other soldiers get only two, in form 1. The foe's path is derived from the own one,
 * which keeps the pair together.
 */
export default [
  ...GENERALS.flatMap(({ key }) => FORMS.map((form) => person(heroAnimation(key, form), inForm(lookOf(key), form)))),
  ...STORY_FIGURES.map((key) => person(heroAnimation(key), lookOf(key))),
  ...BOSSES.map(({ key }) => person(bossAnimation(key), lookOf(key))),
  ...ENGINES.map(({ key }) =>
    body(bossAnimation(key), GENERAL, (action, frame) => drawEngineFrame(engineOf(key), action, frame)),
  ),
  ...SOLDIERS.flatMap(({ id, key }) =>
    (barracksLines.includes(id) ? FORMS : ([1] as const)).flatMap((form) => [
      person(soldierAnimation(key, form), soldierLook(key, form, SIDE_COLOURS.own), SOLDIER),
      person(foeTwinOf(soldierAnimation(key, form)), soldierLook(key, form, SIDE_COLOURS.foe), SOLDIER),
    ]),
  ),
  ...SOLDIERS.filter(({ id }) => barracksLines.includes(id)).flatMap(({ key }) =>
    FORMS.flatMap((form) => [
      person(soldierAnimation(key, form, true), veteranLook(key, form, SIDE_COLOURS.own), SOLDIER),
      person(foeTwinOf(soldierAnimation(key, form, true)), veteranLook(key, form, SIDE_COLOURS.foe), SOLDIER),
    ]),
  ),
];
