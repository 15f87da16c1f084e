import { Box, Label, Picture, type Placement } from '@/engine';
import { LOOK } from './looks';
import { turningLight } from './popupParts';

/** At the foot: the line below the word, or word and line below the thing. */
const FOOT = { line: 56, both: 92 };
const RIM = 8;
const LIGHT_WIDTH = 640;

/** Stands where the next step was shown, once there is none: "已满级" in its wings, or below what has come so far. */
export class LimitCard extends Box {
  private readonly middle = { x: this.width / 2, anchor: 0.5 };
  private readonly inside = { x: RIM, y: RIM, width: this.width - 2 * RIM, height: this.height - 2 * RIM };
  readonly img_bg = this.add(new Picture('tongyong/lacquer.png', { width: this.width, height: this.height }));
  readonly img_clouds = this.add(new Picture('res/ui/tile_clouds.png', { ...this.inside, tiled: true }));
  readonly img_rays = this.add(turningLight(this.middle));
  readonly img_wings = this.add(new Picture('tongyong/wings.png', this.middle));
  readonly img_icon = this.add(new Picture('', { ...this.middle, height: 120 }));
  readonly img_word = this.add(new Picture('word/yimanji.png', this.middle));
  readonly lab_max = this.add(new Label('', { ...LOOK.menu, ...this.middle, y: this.height - 38 }));

  constructor(words: string, place: Placement & { height: number }) {
    super({ x: 40, width: 560, visible: false, ...place });
    this.lab_max.text = words;
    this.icon = '';
  }

  set icon(skin: string) {
    const footOfWord = this.lab_max.text ? FOOT.line : 0;
    const room = this.height - (skin ? FOOT.both : footOfWord);
    for (const part of [this.img_rays, this.img_wings, this.img_icon]) part.y = room / 2;
    this.img_rays.scale.set(room / LIGHT_WIDTH);
    const spread = Math.min(1, room / this.img_wings.height);
    this.img_wings.scale.set(spread);
    this.img_wings.visible = !skin;
    this.img_icon.skin = skin;
    this.img_word.y = skin ? this.height - 82 : room / 2;
    this.img_word.scale.set(skin ? 1 : 1.6 * spread);
  }
}
