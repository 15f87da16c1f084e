import { COLOR_TYPE, ITEM_TYPE } from '@/core/enums';
import { gameLog } from '@/core/log';
import type { Reward } from '@/core/rewards';
import { Digits, type FrameAnimation, type Label, type Picture } from '@/engine';
import { getDiamondNum } from '@/session';
import { NORMAL_NUM, RED_NUM } from '../displayConstants';
import { describeReward, qualityFrame, type RewardRow } from './describe';
import { showItemInfoLayer } from './popups';

const GLOW = 'res/ani/effect_ui/daojuzhuanguang.ani';
const DOUBLED = { source: 'res/ani/effect_ui/erbei.ani', scale: 0.5, shiftX: 5, shiftY: 10 };

export interface CellExtras {
  /** The quality frame. */
  circle?: Picture;
  info?: Label;
  /** For the name of a currency, which has no quality. */
  color?: string;
  /** Glows around orange and red things, and marks doubled ones. */
  ani?: FrameAnimation;
}

/**
 * Fills controls that a screen has laid out itself; `RewardCell` and `RewardLine` are ready-made. Gives the table row
 * that was drawn, or null for a currency and for what is unknown.
 */
export function displayComponents(
  icon: Picture | undefined,
  name: Label | undefined,
  count: Label | Digits | undefined,
  { circle, info, color, ani }: CellExtras = {},
  reward?: Reward,
  clickable = false,
): RewardRow | null {
  if (!reward) {
    gameLog('displayComponents: no reward');
    return null;
  }
  const look = describeReward(reward);
  if (clickable) icon?.onTap(() => showItemInfoLayer(reward));
  if (circle) circle.visible = !look || look.row !== undefined;
  if (!look) return null;

  if (icon && look.icon) icon.skin = look.icon;
  if (name) {
    name.text = look.name;
    name.color = look.color ?? color ?? name.color;
  }
  if (info && look.description) info.text = look.description;
  if (count) count.visible = look.count !== '';
  if (count instanceof Digits) count.value = look.count;
  else if (count) count.text = look.count;

  if (!look.row) return null;
  if (circle) getCircleSkinByData(circle, look.row);
  if (ani && reward.type !== ITEM_TYPE.TYPE_词缀) {
    if (reward.crit && count) count.visible = false;
    if (reward.crit || look.row.quality >= COLOR_TYPE.COLOR_TYPE_ORANGE) shine(ani, Boolean(reward.crit));
  }
  return look.row;
}

/** How each cell made its glow: cells are reused, and a doubled reward must not leave its mark on the next. */
const glows = new WeakMap<FrameAnimation, { source: string; x: number; y: number; scale: number }>();

export function shine(ani: FrameAnimation, isDoubled: boolean) {
  const glow = glows.get(ani) ?? { source: ani.source || GLOW, x: ani.x, y: ani.y, scale: ani.scaleX };
  glows.set(ani, glow);
  const { source, scale } = isDoubled ? DOUBLED : glow;
  ani.source = source;
  ani.scale.set(scale);
  ani.position.set(glow.x + (isDoubled ? DOUBLED.shiftX : 0), glow.y + (isDoubled ? DOUBLED.shiftY : 0));
  ani.visible = true;
  ani.play(undefined, { loop: true });
}

export function getCircleSkinByData(frame: Picture, row: Pick<RewardRow, 'quality' | 'god'> | null | undefined) {
  if (row) frame.skin = qualityFrame(row);
}

/** A price turns red when it cannot be paid. */
export function setFotColor(digits: Digits, price: number, owned = getDiamondNum()) {
  digits.sheet = price > owned ? RED_NUM : NORMAL_NUM;
}
