import { Box, clock, Picture } from '@/engine';

const PACE_MS = { idle: 420, racing: 70 };

/** A chain of lamps, of which every third is lit in turn. */
export class Bulbs extends Box {
  private readonly lamps: Picture[];
  private beat = 0;

  constructor(places: readonly { x: number; y: number }[]) {
    super();
    this.lamps = places.map((place) => this.add(new Picture('youxi/bulb.png', { ...place, anchor: 0.5 })));
    this.racing = false;
  }

  set racing(isRacing: boolean) {
    clock.loop(this, isRacing ? PACE_MS.racing : PACE_MS.idle, this.step);
    this.step();
  }

  private step() {
    this.beat = (this.beat + 1) % 3;
    for (const [index, lamp] of this.lamps.entries()) {
      lamp.skin = index % 3 === this.beat ? 'youxi/bulb_lit.png' : 'youxi/bulb.png';
    }
  }
}

/** Places on the edge of a rectangle, counter-clockwise from its upper left corner, so many across and down. */
export function around(box: { x: number; y: number; width: number; height: number }, across: number, down: number) {
  const side = (count: number, place: (index: number) => [column: number, row: number]) =>
    Array.from({ length: count - 1 }, (_, index) => place(index));
  const [right, bottom] = [across - 1, down - 1];
  return [
    ...side(down, (index) => [0, index]),
    ...side(across, (index) => [index, bottom]),
    ...side(down, (index) => [right, bottom - index]),
    ...side(across, (index) => [right - index, 0]),
  ].map(([column, row]) => ({ x: box.x + (column * box.width) / right, y: box.y + (row * box.height) / bottom }));
}
