/*
 * Builds a framed portrait of one hero, along with the row of stars it uses. Its parts are laid
 * out once, from the size given at construction, around a shared middle and floor. Later, `show`
 * passes the hero's id to the figure, which looks him up and hands back his table row. That row
 * feeds flag, kingdom, position, name and stars, while advance and power come straight from the
 * caller.
 */
import { QUALITY_MAX } from '@/core/enums';
import type { HeroRecord } from '@/core/heroes/records';
import { Box, Label, Picture, type Placement } from '@/engine';
import { COUNTYR_SKIN, COUNTYR_SKIN2, POSITION_SKIN } from '../displayConstants';
import { getCircleSkinByData } from '../rewards';
import { advanceMark, GRADE_COLOR } from './grades';
import { HeroFigure } from './HeroFigure';
import { LOOK } from './looks';
import { PowerLine } from './PowerLine';

const STAR_PITCH = 25;

/** As many stars as the quality, around the middle; x and y are its centre. */
export class Stars extends Box {
  private readonly stars = Array.from({ length: QUALITY_MAX }, (_, index) =>
    this.add(new Picture('tongyong/star.png', { name: `img_star${index + 1}`, anchor: 0.5 })),
  );

  /** From end to end. */
  length = 0;

  show(count: number) {
    this.length = count * STAR_PITCH;
    for (const [index, star] of this.stars.entries()) {
      star.visible = index < count;
      // The row is centred on x 0: four stars stand at -37.5, -12.5, 12.5 and 37.5, and the length
      // of 100 reaches half a pitch beyond each outer star.
      star.x = (index - (count - 1) / 2) * STAR_PITCH;
    }
  }
}

/** A hero before a moon gate, with kingdom, name, advance, row, stars and power. At least 320 x 340. */
export class HeroHeader extends Box {
  /**
   * Field initialisers run after `super`, so the size is already known here. At 360 x 374 the
   * middle is 180 and the floor 292.
   */
  private readonly middle = this.width / 2;
  private readonly floor = this.height - 82;
  readonly img_bg = this.add(new Picture('tongyong/lacquer.png', { width: this.width, height: this.height }));
  readonly img_clouds = this.add(
    new Picture('res/ui/tile_clouds.png', {
      x: 8,
      y: 8,
      width: this.width - 16,
      height: this.height - 16,
      tiled: true,
    }),
  );
  readonly img_gate = this.add(
    new Picture('res/ui/yuemen.png', { x: this.middle, y: this.floor + 4, width: this.floor - 26, anchor: [0.5, 1] }),
  );
  readonly img_dais = this.add(
    new Picture('tongyong/dais.png', { x: this.middle, y: this.floor, width: 230, anchor: 0.5 }),
  );
  readonly img_circle = this.add(new Picture('', { width: this.width, height: this.height }));
  /**
   * The figure is 160 high at scale 1, so this scale puts its top 62 below the upper edge: a floor
   * of 292 gives 230 / 160, about 1.44.
   */
  readonly figure = this.add(
    new HeroFigure({ x: this.middle, y: this.floor, scale: (this.floor - 62) / 160, playful: true }),
  );
  readonly img_flag = this.add(new Picture('', { x: 60, y: 6, width: 60, anchor: [0.5, 0] }));
  readonly img_camp = this.add(new Picture('', { x: 60, y: 42, width: 42, anchor: 0.5 }));
  readonly lab_roleName = this.add(new Label('', { ...LOOK.name, size: 34, x: 96, y: 16, width: this.width - 180 }));
  /** The rim of the gate runs behind his advance. */
  readonly img_level = this.add(new Picture('tongyong/tag.png', { x: 92, y: 55, width: 40, height: 32 }));
  readonly lab_roleLevel = this.img_level.add(
    new Label('', { ...LOOK.menu, size: 25, color: GRADE_COLOR, x: 10, height: 31 }),
  );
  readonly img_pos = this.add(new Picture('', { x: this.width - 14, y: 18, anchor: [1, 0] }));
  readonly stars = this.add(new Stars({ x: this.middle, y: this.height - 58 }));
  readonly power = this.add(new PowerLine({ x: this.middle, y: this.height - 27, width: this.width - 24 }));

  constructor(place: Placement = {}) {
    // A caller's size replaces the default because `place` is spread last.
    super({ width: 360, height: 374, ...place });
  }

  /** With a `HeroSubject`: `this.watch(subject, (hero) => header.show(hero, subject.totals().power))`. */
  show({ heroid, adv, awaken }: Pick<HeroRecord, 'heroid' | 'adv' | 'awaken'>, power?: number) {
    // An unknown hero gives no row. The lookups below then use entry 0 or an empty skin, the name
    // is empty and no star shows.
    const row = this.figure.show(heroid, awaken);
    getCircleSkinByData(this.img_circle, row);
    this.img_flag.skin = COUNTYR_SKIN2[row?.power ?? 0] ?? '';
    this.img_camp.skin = COUNTYR_SKIN[row?.power ?? 0] ?? '';
    this.img_pos.skin = POSITION_SKIN[row?.position ?? 0] ?? '';
    this.lab_roleName.text = row?.name ?? '';
    // His name already tells his rebirth.
    this.lab_roleLevel.text = advanceMark(adv);
    this.img_level.visible = adv > 0;
    // Measured only after the text is set. The label starts 10 in, so 20 more leaves 10 on either
    // side.
    this.img_level.width = this.lab_roleLevel.textWidth + 20;
    this.stars.show(row?.quality ?? 0);
    this.power.show(power);
  }
}
