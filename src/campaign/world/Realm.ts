import type { PointData } from 'pixi.js';
import { Box, Button, clock, DESIGN_WIDTH, FrameAnimation, Panel, Picture, stopTweens, tween } from '@/engine';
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
const SWORDS_ABOVE = 160;

export class ProvinceButton extends Button {
  constructor(
    readonly province: number,
    word: string,
    foot: PointData,
  ) {
    super('tongyong/zhou.png', { ...foot, name: `btn_${province}`, anchor: [0.5, 1] });
    this.add(new Picture(`word/${word}.png`, { x: 52, y: 85, anchor: 0.5 }));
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
  readonly ani_hand = this.signpost.add(new FrameAnimation('res/ani/effect_ui/xiaoshouzhiyin.ani', { scale: 0.6 }));
  readonly img_enter = this.ani_hand.add(
    new Picture('word/dianjijinru.png', { x: 50, y: 142, anchor: 0.5, scale: 1.9 }),
  );
  onChoose?: (province: number) => void;

  constructor(y: number) {
    super({ y, width: DESIGN_WIDTH, height: 873, direction: 'horizontal' });
  }

  button(province: number) {
    const button = this.provinces[province - 1];
    if (!button) throw new RangeError(`No such province: ${province}`);
    return button;
  }

  showConquest(province: number, conquest: Conquest) {
    const button = this.button(province);
    button.skin = conquest === 'conquered' ? 'tongyong/zhou1.png' : 'tongyong/zhou.png';
    button.grey = conquest === 'ahead';
    if (conquest !== 'ahead') btnAddClick(button, () => this.onChoose?.(province));
  }

  /** Brings a province to the middle, as far as the map's edges allow. */
  moveToIndex(province: number, then?: () => void, ms = SCROLL_MS) {
    const scrollX = Math.min(this.range.x, Math.max(0, this.button(province).x - DESIGN_WIDTH / 2));
    stopTweens(this);
    tween<Panel>(this, { scrollX }, ms);
    // Not the tween's end: a finger on the map stops the tween.
    if (then) clock.once(this, ms, then);
  }

  /** Marks the province under attack. */
  showGuide(province: number, withHand: boolean) {
    this.signpost.position.copyFrom(this.button(province).position);
    this.signpost.visible = true;
    this.ani_hand.visible = withHand;
  }
}
