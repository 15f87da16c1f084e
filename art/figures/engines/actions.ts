/*
 * Turns an engine into the drawing for one frame of a unit action. The frame becomes an
 * EngineState, the engine answers with its assemblies for that state, and these are fixed in their
 * places or, for ani_dead, carried towards their wrecks. The ground shadow lies under the result
 * and takes no part in its jolts.
 */
import { UNIT_ACTIONS, type UnitAction } from '@/core/unitActions';
import { add, between, entry, lerp, oval, polygon, rotate } from '../../base/geometry';
import { groundShadow } from '../actions';
import { type Drawing, flat, piece, placed } from '../pen/pieces';
import type { Engine } from './engines';
import { type Assembly, type EngineState, PLANK } from './timber';

const STROKES = {
  ani_attack: [-0.5, -1, 1, 0.85, 0.45, 0.1],
  ani_skill: [-0.3, -0.6, -0.9, -1.05, -0.95, 1.05, 0.8, 0.3],
};
/** How far the wreck has come apart, and how high its parts fly, frame by frame. */
const BREAKING = [
  [0.03, 3],
  [0.18, 16],
  [0.55, 20],
  [0.92, 4],
  [1, 0],
] as const;

/**
 * As spread grows from 0 to 1 the splinters fly out and tumble, while their common centre sinks
 * from -50 to -4.
 */
function splinters(spread: number): Drawing {
  return [-70, -42, -14, 18, 46, 72].map((angle) =>
    placed(
      add([0, -50 + 46 * spread ** 2], rotate([0, -50 - 70 * spread], angle * (1 + spread * 0.2))),
      angle * 6 * spread,
      piece(polygon('-9,-2 7,-4 10,2 -6,3'), PLANK, { shade: 0 }),
    ),
  );
}

const dust = (spread: number) =>
  [-66, -26, 22, 64].map((x, index) =>
    flat(oval(x * (0.6 + spread * 0.5), -12 - 9 * (index % 2), 12 + 16 * spread), '#e8d8b8', 0.9 - 0.55 * spread),
  );

/**
 * Dust shows in frames 1 to 3 but splinters in 1 and 2, since frame 3 is already 0.92 apart. The
 * shares of lift keep neighbouring parts from rising as one: in frame 2 they are 8, 14 and 20
 * units.
 */
function breaking(assemblies: Assembly[], frame: number): Drawing {
  const [apart, lift] = entry(BREAKING, frame);
  const flying = frame > 0 && apart < 1;
  return [
    assemblies.map(({ at, turn = 0, drawing, wreck }, index) =>
      placed(
        add(between(at, [wreck[0], wreck[1]], apart), [0, -lift * (0.4 + (index % 3) * 0.3)]),
        lerp(turn, wreck[2], apart),
        drawing,
      ),
    ),
    flying && [dust(apart), apart < 0.9 && splinters(apart)],
  ];
}

export const assembled = (assemblies: Assembly[]): Drawing =>
  assemblies.map(({ at, turn = 0, drawing }) => placed(at, turn, drawing));

export const AT_REST: EngineState = { stroke: 0, loaded: true, strung: true, roll: 0, wind: 0.5 };

function body(engine: Engine, action: UnitAction, frame: number): Drawing {
  const phase = (2 * Math.PI * frame) / UNIT_ACTIONS[action].frames;
  const state = { ...AT_REST, wind: 0.5 + 0.5 * Math.sin(phase) };
  if (action === 'ani_dead') return breaking(engine({ ...state, loaded: false, strung: false }), frame);
  if (action === 'ani_stand') return assembled(engine({ ...state, stroke: -0.05 + 0.05 * Math.cos(phase) }));
  if (action === 'ani_walk') {
    // Two spokes pass in one round of the frames, so the wheels turn without a jump.
    const rolling = engine({
      ...state,
      stroke: 0.08 * Math.sin(phase),
      roll: (-90 * frame) / UNIT_ACTIONS.ani_walk.frames,
    });
    return placed([0, -1.5 + 1.5 * Math.cos(2 * phase)], 1.2 * Math.sin(phase), assembled(rolling));
  }
  const stroke = entry(STROKES[action], frame);
  // Winding up makes the stroke negative; without this floor the engine would lurch forwards
  // before it strikes.
  const recoil = Math.max(0, stroke);
  return placed(
    [7 * recoil, -3 * recoil],
    -3 * recoil,
    assembled(engine({ ...state, stroke, loaded: frame < UNIT_ACTIONS[action].hit, roll: 22 * recoil })),
  );
}

export const drawEngineFrame = (engine: Engine, action: UnitAction, frame: number): Drawing => [
  groundShadow(84),
  body(engine, action, frame),
];
