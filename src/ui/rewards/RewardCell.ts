import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import { Box, Digits, FrameAnimation, Label, List, Picture, type Placement } from '@/engine';
import { NORMAL_NUM } from '../displayConstants';
import { LOOK } from '../kit/looks';
import { displayComponents, shine } from './display';
import { showItemInfoLayer } from './popups';

export interface RewardCellOptions extends Placement {
  /** Of the frame. */
  size?: number;
  /** The name beneath. The colours of quality are too light for silk: there it needs its dark tag. */
  caption?: 'none' | 'plain' | 'tagged';
  /** Whether a tap shows the tooltip. */
  tooltip?: boolean;
  /** The light that runs round the best rewards runs round this one whatever it is; with false, never. */
  shining?: boolean;
}

const USUAL_SIZE = 84;
const CAPTION = { height: 26, gap: 5, overhang: 11 };
const CURRENCY_COLOR = '#f3eddb';

/** One reward in its frame, with count and glow. The box is the frame; a caption hangs below and is a little wider. */
export class RewardCell extends Box {
  readonly img_bg: Picture;
  readonly img_icon: Picture;
  readonly img_circle: Picture;
  readonly ani_effect: FrameAnimation;
  readonly fot_num: Digits;
  readonly lab_name?: Label;
  protected readonly img_caption?: Picture;
  private readonly size: number;
  private readonly hasTooltip: boolean;
  private readonly isShining?: boolean;

  constructor({ size = USUAL_SIZE, caption = 'none', tooltip = true, shining, ...place }: RewardCellOptions = {}) {
    super({ width: size, height: size + (caption === 'none' ? 0 : CAPTION.gap + CAPTION.height), ...place });
    this.size = size;
    this.hasTooltip = tooltip;
    this.isShining = shining;
    const middle = { x: this.width / 2, y: size / 2 };
    const frame = { ...middle, width: USUAL_SIZE, height: USUAL_SIZE, anchor: 0.5, scale: size / USUAL_SIZE };
    this.img_bg = this.add(new Picture('', frame));
    this.img_icon = this.add(new Picture('', { ...middle, anchor: 0.5 }));
    this.img_circle = this.add(new Picture('', frame));
    const effects = this.add(new Box({ ...middle, scale: frame.scale }));
    this.ani_effect = effects.add(new FrameAnimation('', { scale: 1.3, play: false }));
    const digits = { x: middle.x + size / 2 - 5, y: size - 3, width: size - 10, height: size < 70 ? 22 : 26 };
    this.fot_num = this.add(new Digits(NORMAL_NUM, { ...digits, anchor: 1, align: 'right' }));

    if (caption === 'none') return;
    const width = size + 2 * CAPTION.overhang;
    const line = { x: middle.x, y: size + CAPTION.gap, height: CAPTION.height, anchor: [0.5, 0] } as const;
    if (caption === 'tagged')
      this.img_caption = this.add(new Picture('tongyong/tag.png', { ...line, width: width - 2 }));
    const look =
      caption === 'tagged' ? { size: 18, bold: true, width: width - 6 } : { ...LOOK.scene, width: width - 8 };
    this.lab_name = this.add(new Label('', { ...look, ...line, align: 'center' }));
  }

  /** Without a reward the slot is empty. */
  show(reward?: Reward) {
    const { img_icon, img_circle: circle, ani_effect: ani, lab_name, fot_num } = this;
    img_icon.skin = circle.skin = fot_num.value = '';
    if (lab_name) lab_name.text = '';
    ani.visible = false;
    ani.stop();
    const extras = { circle, ani: this.isShining === false ? undefined : ani, color: CURRENCY_COLOR };
    const row = reward && displayComponents(img_icon, lab_name, fot_num, extras, reward);
    if (reward && this.isShining && !ani.visible) shine(ani, false);
    this.img_bg.skin = row ? `tongyong/cell_${row.quality}.png` : 'tongyong/slot.png';
    if (this.img_caption) this.img_caption.visible = reward !== undefined;
    // A head fills its frame; a thing lies in it.
    const side = this.size * (reward?.type === ITEM_TYPE.TYPE_HERO ? 0.88 : 0.76);
    img_icon.resize(side, side);
    if (this.hasTooltip) this.onTap(reward && (() => showItemInfoLayer(reward)));
    return this;
  }
}

export interface RewardStripOptions
  extends Placement,
    Pick<RewardCellOptions, 'size' | 'caption' | 'tooltip' | 'shining'> {
  width: number;
  gap?: number;
  /** False keeps a short strip at the left. */
  centred?: boolean;
}

/** Rewards side by side: a short strip stands in the middle, a long one scrolls. */
export class RewardStrip extends List<RewardCell> {
  constructor({ size = USUAL_SIZE, caption = 'none', tooltip, shining, gap, ...options }: RewardStripOptions) {
    const named = caption !== 'none';
    const padding = named ? CAPTION.overhang : 4;
    super(() => new RewardCell({ size, caption, tooltip, shining }), {
      direction: 'horizontal',
      height: size + 2 * padding + (named ? CAPTION.gap + CAPTION.height : 0),
      gapX: gap ?? (named ? 2 * CAPTION.overhang + 2 : 10),
      padding,
      centred: true,
      ...options,
    });
  }

  show(rewards: readonly Reward[]) {
    const filled = rewards.filter(({ type }) => type > 0);
    this.fill(filled, (cell, reward) => cell.show(reward));
  }
}
