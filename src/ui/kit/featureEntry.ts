import { getIsActOpen, getIsRed } from '@/core/redPoints';
import { ActStatus, gameData, gameFirstRed, type TIP_TYPE, TipRedPoints } from '@/core/session';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import { showTipLayer } from '../feedback';
import { btnAddClick } from './buttons';
import { IconButton, type IconButtonOptions, type IconFace } from './IconButton';
import { checkFunctionIsOpen } from './navigation';
import { TEXT_ACTION_CLOSE_TIP } from './texts';

/** A place to go, and what may bar the way. */
export interface Destination {
  unlock?: FUNCTION_OPEN;
  /** An `ACTIONLIST_TYPE` that must be open. */
  activity?: number;
  open(): unknown;
}

/** A destination with an icon. */
export interface FeatureEntry extends Destination, IconFace {
  /** The dot shows while any of these is lit. */
  red?: readonly TIP_TYPE[] | (() => boolean);
}

/** Opens it, or tells the player why not. */
export function enter({ unlock, activity, open }: Destination) {
  if (activity !== undefined && !getIsActOpen(activity)) showTipLayer(TEXT_ACTION_CLOSE_TIP);
  else if (unlock === undefined || checkFunctionIsOpen(unlock, true)) open();
}

const isEntryLit = ({ red = [] }: FeatureEntry) => (typeof red === 'function' ? red() : red.some(getIsRed));

/** The button of an entry: grey while locked, its dot always true. */
export class FeatureButton extends IconButton {
  constructor(entry: FeatureEntry, options?: IconButtonOptions) {
    super(entry, options);
    btnAddClick(this, () => enter(entry));
    const draw = () =>
      this.show({ red: isEntryLit(entry), locked: entry.unlock !== undefined && !checkFunctionIsOpen(entry.unlock) });
    this.watchAll([gameData.game.playerLv, TipRedPoints, ActStatus, gameFirstRed], draw);
  }
}
