/** The pieces that the campaign's sheets and cards are made of. */
import type { HeroRow } from '@/core/heroes/tables';
import { Box, Label, Picture, type Placement, type TextLook } from '@/engine';
import { COLOR_FONT_ON_DARK, COUNTYR_SKIN, COUNTYR_SKIN2 } from '@/ui/displayConstants';
import { Bar, type BarTone } from '@/ui/kit/Bar';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TEXT_ENEMY_DETAIL_LABS } from '../texts';

const MOUNT = 5;

/** A painting of 520 x 300 in a dark mount. A lower window shows its lower part. Children go into `canvas`. */
export class MountedPainting extends Picture {
  readonly canvas: Picture;

  constructor(skin: string, { x, y, height = 300 }: { x: number; y: number; height?: number }) {
    const width = 520;
    super('tongyong/xiaodi2.png', { x: x - MOUNT, y: y - MOUNT, width: width + 2 * MOUNT, height: height + 2 * MOUNT });
    const window = this.add(new Box({ x: MOUNT, y: MOUNT, width, height }).clip());
    this.canvas = window.add(new Picture(skin, { y: height, width, anchor: [0, 1] }));
  }
}

/** The red strip that names the stage under attack. */
export class TargetStrip extends Picture {
  readonly lab_name = this.add(new Label('', { ...LOOK.plaque, x: 150, width: 350, height: 46, align: 'center' }));

  constructor(caption: string, place: Placement) {
    super('tongyong/hongdi.png', { ...place, width: 530, height: 46 });
    this.add(new Label(caption, { ...LOOK.menu, color: COLOR.gold, x: 26, height: 46 }));
    this.add(new Picture('tongyong/chevron.png', { x: 146, y: 23, height: 22, anchor: 0.5 }));
  }
}

export function showGeneralName(label: Label, hero: HeroRow, text = hero.name) {
  label.text = text;
  label.restyle({ color: COLOR_FONT_ON_DARK[hero.quality] });
}

/** A general's banner: the colour and badge of his kingdom, and his name from top to bottom. x is its middle. */
export class NameFlag extends Box {
  readonly img_flag = this.add(new Picture('', { x: 65, width: 130, height: 204, anchor: [0.5, 0] }));
  private readonly ribbon = this.add(
    new Picture('tongyong/tag.png', { x: 65, y: 58, width: 48, height: 108, anchor: [0.5, 0], visible: false }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.menu, x: 65, y: 114, anchor: 0.5, align: 'center' }));
  readonly img_country = this.add(new Picture('', { x: 65, y: 36, width: 52, anchor: 0.5 }));

  constructor(place: Placement) {
    super({ width: 130, height: 204, anchor: [0.5, 0], ...place });
  }

  show(hero: HeroRow) {
    const characters = [...hero.name];
    this.img_flag.skin = COUNTYR_SKIN2[hero.power] ?? '';
    this.img_country.skin = COUNTYR_SKIN[hero.power] ?? '';
    this.ribbon.visible = true;
    this.lab_name.restyle({ size: Math.min(34, Math.floor(84 / characters.length)) });
    showGeneralName(this.lab_name, hero, characters.join('\n'));
  }
}

/** A stage's `value` of this much fills a bar. */
export const FULL_BAR = 10_000;
/** By the place in a stage's `value`: attack, the two defences, life. */
const BAR_TONES: BarTone[] = ['green', 'red', 'blue', 'gold'];

/** One of an enemy general's four figures: its name and its bar. */
export class StatRow extends Box {
  readonly bar: Bar;

  constructor(index: number, look: TextLook, place: Placement & { width: number }) {
    super({ height: 30, ...place });
    this.add(new Label(TEXT_ENEMY_DETAIL_LABS[index], { ...look, name: `lab_${index}`, height: 30 }));
    const barPlace = { name: `pro_${index}`, x: 62, y: 4, width: place.width - 62, height: 22 };
    this.bar = this.add(new Bar(BAR_TONES[index] ?? 'green', barPlace));
  }
}
