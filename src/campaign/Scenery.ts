import { MARCH_SPEED, Strip } from '@/battle/Strip';
import { Box, clearRes, DESIGN_HEIGHT, DESIGN_WIDTH, foresee, Picture } from '@/engine';

/** The numbers of a backdrop set's pictures. 5, 7 and 8 are the city wall, which the fight draws. */
const IMAGE = { ground: 1, middle: 2, hills: 3, sky: 4, bossGround: 6 };
const IMAGES_IN_SET = 8;
const HORIZON = 320;
/** Pixels a millisecond: 5, 1 and 0.5 a frame at 60 frames a second. */
const SPEED = { ground: MARCH_SPEED, middle: 0.06, hills: 0.03 };

const imageOf = (set: string, image: number) => `res/maps/${set}_${image}.png`;

/** The landscape of the current city: a sky that stands and three strips that pass at their own speeds. */
export class Scenery extends Box {
  readonly img_budong = this.add(new Picture('', { width: DESIGN_WIDTH, height: 272 }));
  readonly hills = this.add(new Strip(800, 200, HORIZON));
  readonly middle = this.add(new Strip(700, 170, HORIZON));
  readonly ground = this.add(new Strip(DESIGN_WIDTH, 904, DESIGN_HEIGHT));
  /** Never shown: it only has the picture ready for the moment of the slide. */
  private readonly bossGround = this.add(new Picture('', { visible: false }));
  private giveBackAhead = () => {};
  private mapName = '';
  private slide?: { speed: number; pixelsLeft: number };

  constructor() {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT });
    this.eventMode = 'none';
  }

  /** Shows a backdrop set, and frees the last one. */
  changeMapData(set: string) {
    const old = this.mapName;
    this.mapName = set;
    this.img_budong.skin = imageOf(set, IMAGE.sky);
    this.hills.skin = imageOf(set, IMAGE.hills);
    this.middle.skin = imageOf(set, IMAGE.middle);
    this.giveBackAhead();
    this.giveBackAhead = this.own(foresee([imageOf(set, IMAGE.bossGround)]));
    this.updateMapSkin();
    if (old === '' || old === set) return;
    for (let image = 1; image <= IMAGES_IN_SET; image++) clearRes(imageOf(old, image));
  }

  /** Takes the boss ground away. */
  updateMapSkin() {
    this.slide = undefined;
    this.ground.skin = imageOf(this.mapName, IMAGE.ground);
    this.bossGround.skin = '';
  }

  /** For a stage's fight, which may lead to a boss: it has begun, but the line takes a moment to set out. */
  expectBossGround() {
    this.bossGround.skin = imageOf(this.mapName, IMAGE.bossGround);
  }

  /** The boss ground follows the two pictures that are there now, and fills the stage after `ms`. */
  changeBossMapFuc(ms: number) {
    const pixelsLeft = 2 * this.ground.width - this.ground.offset;
    this.slide = { speed: pixelsLeft / ms, pixelsLeft };
  }

  mapMove(elapsed: number, isMarching: boolean) {
    const { slide, ground } = this;
    if (!slide && !isMarching) return;
    this.hills.scroll(SPEED.hills * elapsed);
    this.middle.scroll(SPEED.middle * elapsed);
    if (!slide) return ground.scroll(SPEED.ground * elapsed);

    const pixels = slide.speed * elapsed;
    slide.pixelsLeft -= pixels;
    if (slide.pixelsLeft > 0) return ground.scroll(pixels, imageOf(this.mapName, IMAGE.bossGround));
    ground.scroll(ground.width - ground.offset);
    this.slide = undefined;
  }
}
