import type { PointData } from 'pixi.js';
import { clamp } from '@/core/numbers';
import {
  Box,
  Button,
  clock,
  DESIGN_WIDTH,
  Ease,
  FrameAnimation,
  Panel,
  Picture,
  stopTweens,
  Timeline,
  tween,
  tweenFrom,
} from '@/engine';
import { btnAddClick } from '@/ui/kit/buttons';
import type { Conquest } from './provinces';

/** By province number, from 1: the picture of its name, and the foot of its button. */
const SITES = [
  ['liangzhou', 367, 327],
  ['bingzhou', 605, 250],
  ['jizhou', 744, 237],
  ['youzhou', 968, 159],
  ['hu', 399, 186],
  ['sili', 587, 396],
  ['chongzhou', 754, 333],
  ['qingzhou', 885, 272],
  ['yizhou', 356, 535],
  ['jingzhou', 635, 576],
  ['yuzhou', 721, 446],
  ['xuzhou', 844, 395],
  ['qiang', 118, 356],
  ['man', 124, 740],
  ['jiaozhou', 556, 760],
  ['yangzhou', 839, 582],
] as const;

const SCROLL_MS = 300;
/** From a province's foot to the middle of its walls. */
export const WALLS_ABOVE = 56;
const SWORDS_ABOVE = 160;
/** From here on, what stands beneath a province lies under the stage's plate. */
const FAR_SOUTH = 700;
/** On the province's own walls: beneath or beside them, hand and words would reach a neighbour's name. */
const HAND = { x: 44, y: -62, scale: 0.6 };
const ENTER = { y: -46, width: 96, height: 28, anchor: 0.5 };

class ProvinceButton extends Button {
  constructor(
    readonly province: number,
    word: string,
    foot: PointData,
  ) {
    super('tongyong/zhou.png', { ...foot, name: `btn_${province}`, anchor: [0.5, 1] });
    this.add(new Picture(`word/${word}.png`, { x: 52, y: 85, anchor: 0.5 }));
  }
}

/** Two banks of cloud at the foot of a province that the army has not reached. */
class Mist extends Box {
  private readonly banks = [-1, 1].map((side) =>
    this.add(new Picture('jiangshan/mist.png', { x: 56 * side, y: 10 * side, anchor: 0.5, scale: [0.8 * side, 0.8] })),
  );

  constructor({ x, y, province }: ProvinceButton) {
    super({ x, y: y - 36 });
    const half = 60 + 3 * province;
    new Timeline(this, 24)
      .track<Box>(this, { x: { 0: x - 6, [half]: [x + 6, Ease.sineInOut], [2 * half]: [x - 6, Ease.sineInOut] } })
      .play({ loop: true });
  }

  part() {
    for (const bank of this.banks) tween(bank, { x: 3 * bank.x, alpha: 0 }, 900, { ease: Ease.quadOut });
  }
}

/** The painted map with its sixteen provinces, in a window that scrolls sideways. */
export class Realm extends Panel {
  readonly img_map = this.put(new Picture('res/wordmap_ss.png'));
  /** Between the painting and the provinces. */
  readonly ground = this.img_map.add(new Box());
  readonly provinces = SITES.map(([word, x, y], index) =>
    this.img_map.add(new ProvinceButton(index + 1, word, { x, y })),
  );
  private readonly signpost = this.img_map.add(new Box({ visible: false }));
  // The swords hang from that height, so that they stay on the map above its northernmost province.
  readonly ani_fight = this.signpost.add(
    new FrameAnimation('res/ani/effect_ui/zhengzhan.ani', { y: 36 - SWORDS_ABOVE, scale: 0.8 }),
  );
  private readonly hint = this.signpost.add(new Picture('tongyong/hongdi.png', ENTER));
  readonly img_enter = this.hint.add(
    new Picture('word/dianjijinru.png', { x: ENTER.width / 2, y: ENTER.height / 2, anchor: 0.5 }),
  );
  readonly ani_hand = this.signpost.add(new FrameAnimation('res/ani/effect_ui/xiaoshouzhiyin.ani', HAND));
  private readonly mists = new Map<number, Mist>();
  private inSight = 1;
  onChoose?: (province: number) => void;

  constructor(y: number) {
    super({ y, width: DESIGN_WIDTH, height: 873, direction: 'horizontal' });
  }

  button(province: number) {
    const button = this.provinces[province - 1];
    if (!button) throw new RangeError(`No such province: ${province}`);
    return button;
  }

  /** @param ms for the player's colours to spread over a conquered province */
  showConquest(province: number, conquest: Conquest, ms = 0) {
    const button = this.button(province);
    if (conquest === 'ahead') this.mists.set(province, this.ground.add(new Mist(button)));
    if (conquest === 'conquered') {
      const land = this.ground.add(new Picture(`jiangshan/${province}.png`, { depth: -1 }));
      if (ms > 0) tweenFrom(land, { alpha: 0 }, ms);
    }
    button.skin = conquest === 'conquered' ? 'tongyong/zhou1.png' : 'tongyong/zhou.png';
    button.grey = conquest === 'ahead';
    if (conquest !== 'ahead') btnAddClick(button, () => this.onChoose?.(province));
  }

  /** The walls of the province that was last brought into sight. */
  get frontLine(): PointData {
    const { x, y } = this.button(this.inSight);
    return { x, y: y - WALLS_ABOVE };
  }

  isFarSouth(province: number) {
    return this.button(province).y > FAR_SOUTH;
  }

  partMist(province: number) {
    this.mists.get(province)?.part();
  }

  /** Brings a province to the middle, as far as the map's edges allow. */
  moveToIndex(province: number, then?: () => void, ms = SCROLL_MS) {
    const scrollX = clamp(this.button(province).x - DESIGN_WIDTH / 2, 0, this.range.x);
    this.inSight = province;
    stopTweens(this);
    tween<Panel>(this, { scrollX }, ms);
    // Not the tween's end: a finger on the map stops the tween.
    if (then) clock.once(this, ms, then);
  }

  /** Marks the province under attack. */
  showGuide(province: number, withHand: boolean) {
    this.signpost.position.copyFrom(this.button(province).position);
    this.signpost.visible = true;
    this.ani_hand.visible = this.hint.visible = withHand;
  }
}
