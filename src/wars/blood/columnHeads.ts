import { Label, Picture, type Placement } from '@/engine';
import { COLOR, LOOK } from '@/ui/kit/looks';

export const HEADS_HEIGHT = 36;

/** A strip of lacquer with a word above each column of a list. */
export function columnHeads(columns: readonly (readonly [word: string, x: number])[], place: Placement) {
  const strip = new Picture('tongyong/plate.png', { height: HEADS_HEIGHT, ...place });
  const look = { ...LOOK.light, size: 19, color: COLOR.gold, y: HEADS_HEIGHT / 2, anchor: 0.5 };
  for (const [word, x] of columns) strip.add(new Label(word, { ...look, x }));
  return strip;
}
