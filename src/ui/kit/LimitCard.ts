import { Box, Label, Picture, type Placement } from '@/engine';
import { LOOK } from './looks';
import { turningLight } from './popupParts';

/** Room at the foot for the word or the line. */
const FOOT = 92;
const RIM = 8;

/** Stands where the next step was shown, once there is none: "已满级" in its wings, or below what has come so far. */
export class LimitCard extends Box {
  private readonly middle = { x: this.width / 2, anchor: 0.5 };
  private readonly inside = { x: RIM, y: RIM, width: this.width - 2 * RIM, height: this.height - 2 * RIM };
  readonly img_bg = this.add(new Picture('tongyong/lacquer.png', { width: this.width, height: this.height }));
  readonly img_clouds = this.add(new Picture('res/ui/tile_clouds.png', { ...this.inside, tiled: true }));
  readonly img_rays = this.add(turningLight({ ...this.middle, scale: (this.height - 70) / 640 }));
  readonly img_wings = this.add(new Picture('tongyong/wings.png', this.middle));
  readonly img_icon = this.add(new Picture('', { ...this.middle, height: 120 }));
  readonly img_word = this.add(new Picture('word/yimanji.png', this.middle));
  readonly lab_max = this.add(new Label('', { ...LOOK.menu, ...this.middle, y: this.height - 38 }));

  /** Without words below it, the light is in the middle. */
  constructor(words: string, place: Placement & { height: number }) {
    super({ x: 40, width: 560, visible: false, ...place });
    this.lab_max.text = words;
    const centre = (this.height - (words ? FOOT : 0)) / 2;
    for (const part of [this.img_rays, this.img_wings, this.img_icon]) part.y = centre;
    this.icon = '';
  }

  set icon(skin: string) {
    this.img_icon.skin = skin;
    this.img_wings.visible = !skin;
    this.img_word.y = skin ? this.height - 82 : this.img_icon.y;
    this.img_word.scale.set(skin ? 1 : 1.6);
  }
}
