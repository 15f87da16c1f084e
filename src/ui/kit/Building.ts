/*
 * Places a house on the city map with its name on a sign, a line for the level that unlocks it and
 * a red dot. The constructor derives the layout from the house picture and the width of the name;
 * `show` then sets everything that depends on the player's progress and should be called again
 * when that changes.
 */
import { format } from '@/core/format';
import { TEXT_FUNCTION_OPENLEVEL } from '@/core/texts';
import { type FUNCTION_OPEN, functionRow } from '@/core/unlocks';
import { Box, Label, Picture, type Placement } from '@/engine';
import { COLOR, LOOK } from './looks';
import { checkFunctionIsOpen } from './navigation';
import { addRedDot } from './redDot';

const SIGN = { height: 40, margin: 22 };

/** A house of the city that leads to a feature, with its sign before it. x and y are the middle of its foot. */
export class Building extends Box {
  readonly img_house: Picture;
  readonly img_sign: Picture;
  readonly lab_name: Label;
  readonly lab_kaiqi: Label;
  readonly img_red: Picture;
  readonly unlock?: FUNCTION_OPEN;

  constructor(skin: string, name: string, { unlock, ...place }: Placement & { unlock?: FUNCTION_OPEN }) {
    const house = new Picture(skin);
    // The sign is centred on the house's foot, so half of it hangs below, and the box is taller by
    // that half: a house 200 high gives a box of 220.
    super({ ...place, width: house.width, height: house.height + SIGN.height / 2, anchor: [0.5, 1] });
    const foot = { x: this.width / 2, y: house.height, anchor: 0.5 };
    this.unlock = unlock;
    this.img_house = this.add(house);
    // Added before the sign, whose width is measured from it; depth 1 keeps the name in front.
    this.lab_name = this.add(new Label(name, { ...LOOK.menu, color: COLOR.gold, ...foot, depth: 1 }));
    const width = this.lab_name.textWidth + 2 * SIGN.margin;
    this.img_sign = this.add(new Picture('tongyong/hongdi.png', { ...foot, width, height: SIGN.height }));
    this.lab_kaiqi = this.add(new Label('', { ...LOOK.scene, size: 22, outline: 3, ...foot, y: foot.y - 42 }));
    this.img_red = addRedDot(this, { x: foot.x + width / 2 - 4, y: foot.y - SIGN.height / 2 + 2 });
  }

  /** The dot stays dark while the feature is locked. */
  show(isCalling: boolean) {
    // Without `unlock` a building is never locked.
    const isLocked = this.unlock !== undefined && !checkFunctionIsOpen(this.unlock);
    const level = this.unlock === undefined ? undefined : functionRow(this.unlock)?.conditionnum;
    this.img_house.grey = this.img_sign.grey = isLocked;
    this.lab_kaiqi.text = isLocked && level ? format(TEXT_FUNCTION_OPENLEVEL, level) : '';
    this.img_red.visible = isCalling && !isLocked;
  }
}
