import { Box, Picture, type Placement } from '@/engine';

/** A painting in a bronze rim, as wide as a window. What stands in it are its children. */
export class Scene extends Box {
  constructor(painting: string, place: Placement & { height: number }) {
    super({ x: 40, width: 560, ...place });
    this.add(new Picture(painting, { name: 'img_scene', width: this.width, height: this.height }));
  }
}
