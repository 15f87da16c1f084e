import { range } from '@/core/numbers';
import { Box, Label, Picture, type Placement } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK, starSkin } from '@/ui/kit/looks';
import { getCircleSkinByData } from '@/ui/rewards';
import { prgValueList, ROLELV_MAX } from '../advance';

const WIDTH = 560;
const MIDDLE = WIDTH / 2;
export const PASSAGE_HEIGHT = 300;
export const PASSAGE_FLOOR = 212;

const arrow = (falls: boolean, place: Placement) =>
  new Picture(falls ? 'tongyong/xiaojiantou_hong.png' : 'tongyong/xiaojiantou_lv.png', { anchor: 0.5, ...place });

class Pedestal extends Box {
  readonly img_dais = this.add(new Picture('tongyong/dais.png', { width: 161, anchor: 0.5 }));
  readonly figure = this.add(new HeroFigure({ scale: 1.05, playful: true }));
}

interface Form {
  heroid: number;
  awaken?: number;
}

/** A hero as he is and as he will be, before a painted scene. */
export class Passage extends Box {
  readonly img_bg = this.add(new Picture('', { x: 4, y: 4, width: WIDTH - 8, height: PASSAGE_HEIGHT - 8 }));
  readonly img_frame = this.add(new Picture('', { width: WIDTH, height: PASSAGE_HEIGHT }));
  readonly img_ani1 = this.add(new Pedestal({ y: PASSAGE_FLOOR }));
  readonly img_ani2 = this.add(new Pedestal({ x: MIDDLE + 140, y: PASSAGE_FLOOR }));
  readonly img_arrow: Picture;

  constructor({ scene, falls = false, ...place }: Placement & { scene: string; falls?: boolean }) {
    super({ width: WIDTH, height: PASSAGE_HEIGHT, ...place });
    this.img_bg.skin = scene;
    this.img_arrow = this.add(arrow(falls, { x: MIDDLE, y: 150, height: 42 }));
  }

  /** Without another form he stands alone in the middle. */
  show(now: Form, after?: Form) {
    this.img_ani1.x = after ? MIDDLE - 140 : MIDDLE;
    getCircleSkinByData(this.img_frame, this.img_ani1.figure.show(now.heroid, now.awaken));
    this.img_ani2.visible = this.img_arrow.visible = after !== undefined;
    if (after) this.img_ani2.figure.show(after.heroid, after.awaken);
  }
}

const NAME = { ...LOOK.menu, size: 23, width: 236, align: 'center', anchor: 0.5 } as const;

/** His name now and after a step, across the foot of a stage; y is their middle. */
export class NameChange extends Box {
  readonly lab_curName = this.add(new Label('', NAME));
  readonly lab_nextName = this.add(new Label('', { ...NAME, x: MIDDLE + 140 }));
  readonly img_arrow: Picture;

  constructor({ falls = false, ...place }: Placement & { falls?: boolean }) {
    super(place);
    this.lab_nextName.color = falls ? '#ffb49a' : '#9dff8a';
    this.img_arrow = this.add(arrow(falls, { x: MIDDLE, height: 20 }));
  }

  show(now: string, after?: string) {
    this.lab_curName.text = now;
    this.lab_curName.color = after === undefined ? COLOR.gold : COLOR.cream;
    this.lab_curName.x = after === undefined ? MIDDLE : MIDDLE - 140;
    this.lab_nextName.text = after ?? '';
    this.img_arrow.visible = after !== undefined;
  }
}

const TRACK = { x: 34, width: 430, height: 18 };

/** The ten advances of a form as beads on a bar, with the rebirth at its end; y is its middle. */
export class AdvanceTrack extends Box {
  readonly prg_level = this.add(new Bar('gold', { ...TRACK, y: -TRACK.height / 2 }));
  private readonly beads = range(1, ROLELV_MAX).map((adv) =>
    this.add(new Picture('', { x: TRACK.x + TRACK.width * (prgValueList[adv] ?? 0), width: 21, anchor: 0.5 })),
  );
  readonly img_zhuanShengIcon = this.add(new Picture('', { x: 512, height: 32, anchor: 0.5 }));

  /** `rebirth` is the one to name: 1, 2, or none. */
  show(adv: number, rebirth = 0) {
    this.showTowards(adv, ['', 'word/yizhuan.png', 'word/erzhuan.png'][rebirth] ?? '');
  }

  /** `goal` is the word picture at its end, if anything follows the tenth step. */
  showTowards(adv: number, goal: string) {
    this.prg_level.value = prgValueList[adv] ?? 1;
    for (const [index, bead] of this.beads.entries()) bead.skin = starSkin(index < adv);
    this.img_zhuanShengIcon.skin = goal;
    this.pivot.x = goal ? 0 : TRACK.x + TRACK.width / 2 - MIDDLE;
  }
}
