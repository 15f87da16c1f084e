/*
 * Checks the figures as fights use them: the number of poses, whether they fit their cell, and
 * whether generals can be told apart by outline alone. The last two render silhouettes to pixels
 * and compare coverage, so colours and inner lines play no part. They gather names before
 * asserting, so a failure lists every offender.
 */
import { Resvg } from '@resvg/resvg-js';
import { describe, expect, it } from 'vitest';
import { UNIT_ACTIONS, type UnitAction } from '@/core/unitActions';
import { BOSSES, ENGINES, GENERALS } from '../../data/roster';
import { ACTIONS, CELL, drawFrame, posesOf } from './actions';
import { lookOf } from './cast/cast';
import { drawEngineFrame } from './engines/actions';
import { engineOf } from './engines/engines';
import { inForm } from './forms';
import { silhouette } from './pen/ink';
import { type Drawing, placed } from './pen/pieces';

/** Which pixels of its cell a drawing covers at the size of a fight. */
function blackShape(drawing: Drawing) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${CELL.w}" height="${CELL.h}">${silhouette(placed(CELL.anchor, 0, drawing))}</svg>`;
  const { pixels, width, height } = new Resvg(svg, {
    fitTo: { mode: 'zoom', value: 0.5 },
    font: { loadSystemFonts: false },
  }).render();
  // Pixels hold four bytes each with alpha last; a pixel counts as covered when it is more than
  // half opaque.
  return {
    width,
    height,
    covered: new Uint8Array(width * height).map((_, index) => Number((pixels[index * 4 + 3] ?? 0) > 127)),
  };
}

function touchesEdge(drawing: Drawing): boolean {
  const { covered, width, height } = blackShape(drawing);
  // The last test catches both side columns at once: with a width of 100, index 99 gives 0 and
  // index 100 gives 1.
  return covered.some(
    (black, index) => black && (index < width || index >= width * (height - 1) || (index + 1) % width < 2),
  );
}

/** The share of what either shape covers that both cover. */
function overlap(first: Uint8Array, second: Uint8Array): number {
  let [both, either] = [0, 0];
  for (let index = 0; index < first.length; index++) {
    both += (first[index] ?? 0) & (second[index] ?? 0);
    either += (first[index] ?? 0) | (second[index] ?? 0);
  }
  // Two empty shapes would give NaN, which is not above the limit and so would not count as twins.
  return both / either;
}

describe('figures', { timeout: 60_000 }, () => {
  it('have one pose for each frame that fights count with, whatever the weapon', () => {
    for (const key of ['guanyu', 'caocao', 'zhugeliang', 'huangzhong']) {
      for (const action of ACTIONS)
        expect(posesOf(lookOf(key), action), `${key} ${action}`).toHaveLength(UNIT_ACTIONS[action].frames);
    }
  });

  it('stay inside their cell where they reach farthest', () => {
    const farthest: [UnitAction, number][] = [
      ['ani_attack', 2],
      ['ani_skill', 3],
      ['ani_skill', 5],
      ['ani_dead', 2],
      ['ani_dead', 4],
    ];
    // Generals are tried in their third form, which is taller and adds gear on the back. An engine
    // key without a drawing makes engineOf throw and fails the test too.
    const cutOff = farthest.flatMap(([action, frame]) =>
      [
        ...GENERALS.filter(({ key }) => touchesEdge(drawFrame(inForm(lookOf(key), 3), action, frame))),
        ...BOSSES.filter(({ key }) => touchesEdge(drawFrame(lookOf(key), action, frame))),
        ...ENGINES.filter(({ key }) => touchesEdge(drawEngineFrame(engineOf(key), action, frame))),
      ].map(({ key }) => `${key} ${action} ${frame}`),
    );
    expect(cutOff).toEqual([]);
  });

  it('differ from one another as black shapes, even as recruits', () => {
    const shapes = GENERALS.map(({ key }) => ({
      key,
      ...blackShape(drawFrame(inForm(lookOf(key), 1), 'ani_stand', 0)),
    }));
    // Slicing from the next index compares each pair once and no shape with itself.
    const twins = shapes.flatMap((one, index) =>
      shapes
        .slice(index + 1)
        .filter((other) => overlap(one.covered, other.covered) > 0.86)
        .map((other) => `${one.key} and ${other.key}`),
    );
    expect(twins).toEqual([]);
  });
});
