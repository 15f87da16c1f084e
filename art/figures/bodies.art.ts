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
import { drawFrame } from './actions';
import { lookOf } from './cast/cast';
import { SIDE_COLOURS, soldierLook } from './cast/soldiers';
import { drawEngineFrame } from './engines/actions';
import { engineOf } from './engines/engines';
import { inForm } from './forms';
import type { Look } from './look';
import { ink, type Pen } from './pen/ink';
import { type Drawing, placed } from './pen/pieces';

/** Room for the longest lunge and the highest leap; frames are trimmed when they are packed. */
const CELL = { w: 312, h: 280, anchor: [156, 244] } as const;

type Style = Pen & { density: number };
/** Generals are also shown large, in dialogues and popups. */
const GENERAL: Style = { density: 1.5, outer: 2.5 };
const SOLDIER: Style = { density: 1, outer: 3.6 };

function body(path: string, { density, ...pen }: Style, draw: (action: UnitAction, frame: number) => Drawing) {
  const actions: Record<string, Action> = {};
  for (const action of Object.keys(UNIT_ACTIONS) as UnitAction[]) {
    actions[action] = {
      ...UNIT_ACTIONS[action],
      draw: (frame) => ink(placed(CELL.anchor, 0, draw(action, frame)), pen),
    };
  }
  return animation(path, { ...CELL, density }, actions);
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
