import { Box, type List } from '@/engine';

const STEP_MS = 300;
/** A little of what was in sight stays there. */
const STEP = 0.8;
/** The arrows are too slight for a finger. */
const TOUCH = { width: 40, height: 90 };

/** Lets the arrows at both ends of a row that scrolls sideways move it. */
export function moveByArrows(row: Pick<List<Box>, 'scrollX' | 'scrollTo' | 'width'>, back: Box, on: Box) {
  for (const [arrow, way] of [
    [back, -1],
    [on, 1],
  ] as const) {
    const middle = { x: arrow.width / 2, y: arrow.height / 2, anchor: 0.5 };
    const move = () => row.scrollTo({ x: row.scrollX + way * STEP * row.width }, STEP_MS);
    arrow.add(new Box({ ...middle, ...TOUCH })).onTap(move);
  }
}
