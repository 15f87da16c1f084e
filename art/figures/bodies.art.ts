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
import { type Action, animation } from '../outputs';
import { ACTIONS, CELL, drawFrame } from './actions';
import { lookOf } from './cast/cast';
import { SIDE_COLOURS, soldierLook } from './cast/soldiers';
import { drawEngineFrame } from './engines/actions';
import { engineOf } from './engines/engines';
import { inForm } from './forms';
import type { Look } from './look';
import { ink } from './pen/ink';
import { type Drawing, placed } from './pen/pieces';

/** Fights show a general at 0.5 and a soldier at 0.25; dialogues and popups show them standing, at up to 2. */
const GENERAL = { standing: 2, moving: 0.875, pen: { outer: 2.5 } };
const SOLDIER = { standing: 1.5, moving: 0.5, pen: { outer: 3.4 } };

function body(path: string, style: typeof GENERAL, draw: (action: UnitAction, frame: number) => Drawing) {
  const actions: Record<string, Action> = {};
  for (const action of ACTIONS) {
    actions[action] = {
      ...UNIT_ACTIONS[action],
      density: action === 'ani_stand' ? style.standing : style.moving,
      draw: (frame) => ink(placed(CELL.anchor, 0, draw(action, frame)), style.pen),
    };
  }
  return animation(path, CELL, actions);
}

const person = (path: string, look: Look, style = GENERAL) =>
  body(path, style, (action, frame) => drawFrame(look, action, frame));

const barracksLines: number[] = Object.values(ARMS);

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
      person(
        soldierAnimation(key, form).replace('.ani', '_foe.ani'),
        soldierLook(key, form, SIDE_COLOURS.foe),
        SOLDIER,
      ),
    ]),
  ),
];
