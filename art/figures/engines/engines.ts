/*
 * Draws the four siege engines and finds them by key. Each engine is a pure function from an
 * EngineState to a list of assemblies, so the same code serves rest, walk, blow and wreck. The
 * order of a list is the order of painting, which is why wheels come last and pennants first.
 * Moving parts have one formula for winding up and one for striking, and both give the same value
 * at stroke 0, so nothing jumps there.
 */
import { band, lerp, oval } from '../../base/geometry';
import { BLADE, CRIMSON, darker, GOLD, IRON, IVORY } from '../pen/colours';
import { stud } from '../pen/ornaments';
import { flat, line, piece } from '../pen/pieces';
import { type Assembly, beam, chassis, type EngineState, HIDE, PLANK, pennant, ROPE, WOOD, wheel } from './timber';

/**
 * An engine keeps no state between frames; whatever moves must be worked out from the argument.
 */
export type Engine = (state: EngineState) => Assembly[];

const RED = '#cf3a2a';
const VIOLET = '#7a3fb0';
const SLATE = '#3f6aa8';

/**
 * A cup centred on the arm at the given length, so a length of 90 spans 76 to 104. The load must
 * be drawn at the same x, or it would miss the cup.
 */
const spoon = (length: number) =>
  piece(`M${length - 14},-6C${length - 12},10 ${length + 12},10 ${length + 14},-6Z`, HIDE, { shade: [2, 2] });

/** A low stone-thrower whose arm slams against a padded bar. */
const mangonel: Engine = (state) => [
  pennant([-24, -84], RED, state),
  {
    at: [-22, -24],
    drawing: [beam('-26,0 0,-54', 4), beam('0,0 0,-64', 5.4), stud(2, -62, 9, HIDE)],
    wreck: [-26, -12, -68],
  },
  {
    at: [-6, -34],
    turn: state.stroke > 0 ? lerp(-36, -100, state.stroke) : -36 - 20 * state.stroke,
    drawing: [
      beam('0,0 84,0', 4.6, PLANK),
      line('M30,-4V4M35,-4V4M40,-4V4', 2.4, ROPE),
      state.loaded && stud(90, -14, 13, '#a9a3b4'),
      spoon(90),
    ],
    wreck: [-14, -22, 8],
  },
  chassis(RED),
  wheel(-42, state),
  wheel(50, state),
];

/**
 * The flame comes before the pot, which hides its flat base. Only the tip follows the wind: at 0.5
 * it stands 3 units to the right of x.
 */
const firePot = (x: number, wind: number) => [
  piece(
    `M${x - 10},-24C${x - 16},-36 ${x - 4},-38 ${x + 6 * wind},-52C${x + 8},-40 ${x + 16},-34 ${x + 10},-24Z`,
    '#ff8a2e',
    { inside: flat(oval(x, -28, 5, 9), '#ffe96a') },
  ),
  stud(x, -14, 13, '#5a4450'),
];

/** A tall thrower with a counterweight, which hurls pots of fire. */
const trebuchet: Engine = (state) => [
  pennant([64, -26], VIOLET, state),
  { at: [-22, -22], drawing: beam('0,0 24,-76', 5.4), wreck: [-10, -12, -96] },
  {
    at: [2, -96],
    turn: state.stroke > 0 ? lerp(-14, -88, state.stroke) : -14 - 30 * state.stroke,
    drawing: [
      beam('-40,0 70,0', 5, PLANK),
      piece('M-58,-14H-28L-24,24H-62Z', IRON, { shade: [4, 4], inside: line('M-62,-6H-24M-62,16H-24', 3, GOLD) }),
      state.loaded && firePot(76, state.wind),
      spoon(76),
    ],
    wreck: [6, -30, 12],
  },
  {
    at: [28, -22],
    drawing: [beam('0,0 -26,-74', 5.4), beam('-12,-32 -40,-32', 3.6), stud(-26, -74, 7, GOLD)],
    wreck: [16, -14, 84],
  },
  chassis(VIOLET),
  wheel(-42, state),
  wheel(50, state),
];

const ballista: Engine = (state) => {
  // Where the string is held: 44 when fully wound, 24 at rest, -22 when struck. String and bolt
  // are both drawn from this number, so they move together.
  const nock = state.stroke > 0 ? lerp(24, -22, state.stroke) : 24 - 20 * state.stroke;
  return [
    pennant([62, -50], SLATE, state),
    { at: [10, -24], drawing: [beam('-20,0 -32,-38'), beam('24,0 14,-30')], wreck: [16, -8, 50] },
    { at: [0, -62], turn: 6, drawing: [beam('76,4 -66,2', 7, PLANK), stud(66, 4, 9, IRON)], wreck: [6, -24, -10] },
    {
      at: [0, -64],
      turn: 6,
      drawing: [
        state.strung && line(`M-14,-48L${nock},-4L-14,44`, 2.6, HIDE),
        piece(band('-12,-52 -34,-36 -44,-2 -36,30 -14,46', [2, 5.6, 7.6, 5.6, 2]), SLATE, { shade: [3, 2] }),
        piece('M-52,-15H-35V11H-52Z', GOLD),
        state.loaded && [
          beam(`${nock},-5 ${nock - 100},-5`, 3, '#8a4b2a'),
          piece(`M${nock - 128},-5l30,-11v22Z`, BLADE, { shade: [0, 5] }),
          piece(`M${nock - 12},-5l6,-11h20l-4,11l4,11h-20Z`, CRIMSON, { shade: [0, 4] }),
        ],
      ],
      wreck: [-30, -6, 78],
    },
    chassis(SLATE),
    wheel(-38, state),
    wheel(48, state),
  ];
};

const ram: Engine = (state) => {
  // The head of the ram points to the left, so a stroke of 1 moves the beam to -26 and winding up
  // draws it back to 26. The upper ends of the ropes subtract the swing again, because they are
  // drawn in the beam's own coordinates: at -26 the first starts at -2, which is still -28 on the
  // engine. Its loaded flag changes nothing here.
  const swing = -26 * state.stroke;
  return [
    pennant([34, -108], RED, state),
    { at: [-44, -18], drawing: beam('0,0 0,-58'), wreck: [-40, -8, -76] },
    { at: [52, -18], drawing: beam('0,0 0,-58'), wreck: [46, -8, 70] },
    {
      at: [swing, -50],
      drawing: [
        state.strung && line(`M${-28 - swing},-26L-28,0M${36 - swing},-26L36,0`, 3, ROPE),
        piece(band('72,0 -66,0', [10, 10], 'cut'), PLANK, {
          shade: [0, 5],
          inside: [line('M-60,-3H60', 1.6, WOOD), line('M-28,-10V10M36,-10V10', 6, IRON)],
        }),
        piece('M-62,-15C-80,-20 -98,-12 -102,0C-100,12 -82,18 -62,14Z', IRON, {
          shade: [3, 5],
          inside: line('M-102,4C-92,8 -84,8 -78,4', 2.4),
        }),
        piece(band('-78,-12 -66,-22 -54,-14 -58,-2 -66,-4', [5, 6, 5, 3.4, 1]), GOLD),
        flat('M-92,-7L-81,-8L-85,-2Z', IVORY),
      ],
      wreck: [-12, -22, -7],
    },
    {
      at: [6, -76],
      drawing: [
        piece('M-76,0L-48,-32H52L76,0C24,8 -26,8 -76,0Z', RED, {
          shade: [6, 5],
          inside: line('M-42,-32L-58,6M-16,-32L-22,8M12,-32L16,8M38,-32L50,6', 2, darker(RED, 0.4)),
        }),
        piece(band('-58,-40 -48,-33 52,-33 62,-40', [2.4, 4.4, 4.4, 2.4]), GOLD),
      ],
      wreck: [26, -26, 16],
    },
    chassis(RED),
    wheel(-36, state),
    wheel(42, state),
  ];
};

const ENGINE_DRAWINGS: Record<string, Engine> = {
  paoche1: mangonel,
  paoche2: trebuchet,
  nuche: ballista,
  chongche: ram,
};

/**
 * An unknown key throws at once, with the key in the message, instead of failing later when the
 * engine is called.
 */
export function engineOf(key: string): Engine {
  const engine = ENGINE_DRAWINGS[key];
  if (!engine) throw new Error(`No engine is drawn as "${key}"`);
  return engine;
}
