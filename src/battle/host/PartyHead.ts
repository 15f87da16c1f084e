import { Box, Picture, type Placement } from '@/engine';

const SIZE = 96;
const HEAD = 76;

/** A leader's head in a bronze mirror; x and y are its centre. The left one is turned to face his opponent. */
export class PartyHead extends Box {
  private readonly img_head: Picture;

  constructor(isLeft: boolean, place: Placement) {
    super({ ...place, width: SIZE, height: SIZE, anchor: 0.5 });
    const middle = { x: SIZE / 2, y: SIZE / 2, anchor: 0.5 };
    this.add(new Picture(`tongyong/mirror_${isLeft ? 'green' : 'blue'}.png`, { ...middle, width: SIZE }));
    const scale = [isLeft ? -1 : 1, 1] as const;
    this.img_head = this.add(new Picture('', { ...middle, width: HEAD, height: HEAD, scale }));
  }

  get skin() {
    return this.img_head.skin;
  }
  set skin(skin: string) {
    this.img_head.skin = skin;
    // The game's own heads are cut round. A mask costs draw calls in every frame, so only other pictures get one.
    if (!skin.startsWith('tx/')) this.img_head.clip('circle');
  }
}
