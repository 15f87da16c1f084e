import { getIsActOpen, getIsRed } from '@/core/redPoints';
import { ActStatus, gameData, gameFirstRed, type TIP_TYPE, TipRedPoints } from '@/core/session';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import { Picture, type Placement } from '@/engine';
import { showTipLayer } from '../feedback';
import { View } from '../screens';
import { btnAddClick } from './buttons';
import { CircleEffectLayer } from './CircleEffectLayer';
import { checkFunctionIsOpen } from './navigation';
import { addRedDot } from './redDot';
import { TEXT_ACTION_CLOSE_TIP } from './texts';

/** A place to go, and what may bar the way. */
export interface Destination {
  unlock?: FUNCTION_OPEN;
  /** An `ACTIONLIST_TYPE` that must be open. */
  activity?: number;
  open(): unknown;
}

/** A destination with an icon. */
export interface FeatureEntry extends Destination {
  icon: string;
  /** The word image beneath it. */
  word?: string;
  /** The dot shows while any of these is lit. */
  red?: readonly TIP_TYPE[] | (() => boolean);
  /** A light circles the icon. */
  ring?: boolean;
}

/** Opens it, or tells the player why not. */
export function enter({ unlock, activity, open }: Destination) {
  if (activity !== undefined && !getIsActOpen(activity)) showTipLayer(TEXT_ACTION_CLOSE_TIP);
  else if (unlock === undefined || checkFunctionIsOpen(unlock, true)) open();
}

export const isEntryLit = ({ red = [] }: FeatureEntry) => (typeof red === 'function' ? red() : red.some(getIsRed));

const RING_FITS = 60;

/** The button of an entry: grey while locked, its dot always true. x and y are the icon's centre. */
export class FeatureButton extends View {
  readonly img_icon: Picture;
  readonly img_name: Picture;
  readonly img_red: Picture;

  constructor(entry: FeatureEntry, { size = RING_FITS, ...place }: Placement & { size?: number } = {}) {
    super({ anchor: 0.5, ...place, width: size, height: size });
    const middle = size / 2;
    this.img_icon = this.add(new Picture(entry.icon, { x: middle, y: middle, height: size, anchor: 0.5 }));
    if (entry.ring) this.add(new CircleEffectLayer(middle, middle, size / RING_FITS));
    this.img_name = this.add(new Picture(entry.word, { x: middle, y: size + 8, anchor: 0.5, depth: 2 }));
    this.img_red = addRedDot(this, { x: size - 4, y: 6 });
    btnAddClick(this, () => enter(entry));

    const draw = () => {
      this.img_icon.grey = entry.unlock !== undefined && !checkFunctionIsOpen(entry.unlock);
      this.img_red.visible = isEntryLit(entry);
    };
    for (const cause of [gameData.game.playerLv, TipRedPoints, ActStatus, gameFirstRed])
      this.watch<unknown>(cause, draw);
  }
}
