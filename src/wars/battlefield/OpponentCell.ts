/*
 * Draws one opponent as a cell of the looting grid: his hero, his name, what he holds, and whether
 * he is weakened or has nothing left to take. `show` sets each changing part anew, so a cell can
 * be filled again with another opponent. The tap is left to `ResourcePanel`, which puts its
 * handler on `img_bg`.
 */
import { format, formatNum } from '@/core/format';
import { Box, Label, Picture } from '@/engine';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import type { Opponent } from './messages';
import { cardOf } from './records';
import { TEXT_LSZC_RES_LAB_4, TEXT_LSZC_RES_LAB_5 } from './texts';

/**
 * Also the measure of the grid in `ResourcePanel`, which is three cells wide and four high.
 */
export const CELL = { width: 186, height: 154 };
const MIDDLE = CELL.width / 2;

/** Words on a strip of their own; x and y are its centre. */
class Strip extends Picture {
  /**
   * May read its own width and height, because field initialisers run after `super` has set them.
   */
  readonly lab_name = this.add(
    new Label('', { ...LOOK.amount, size: 17, x: 6, width: this.width - 12, height: this.height, align: 'center' }),
  );

  constructor(skin: string, x: number, y: number, width: number) {
    super(`tongyong/${skin}.png`, { x, y, width, height: 26, anchor: 0.5 });
  }
}

/** An opponent's best hero, with what there is to take from him. */
export class OpponentCell extends Box {
  /**
   * As large as the cell, so that a tap anywhere on it counts.
   */
  readonly img_bg = this.add(new Box(CELL));
  readonly img_hero = this.add(new HeroFigure({ x: MIDDLE, y: 122, scale: 0.66 }));
  readonly lab_owner = this.add(
    new Label('', { ...LOOK.amount, size: 17, x: MIDDLE, y: 112, width: 170, align: 'center', anchor: 0.5 }),
  );
  readonly img_state = this.add(new Strip('hongdi', 138, 24, 92));
  readonly img_max = this.add(new Strip('band_red', MIDDLE, 72, 180));
  readonly lab_name = this.add(new Strip('tag', MIDDLE, 137, 172)).lab_name;

  constructor() {
    super(CELL);
    // This caption doesn't change, so `show` merely turns its strip on and off.
    this.img_max.lab_name.text = TEXT_LSZC_RES_LAB_4;
    this.lab_name.restyle({ color: COLOR.gold });
  }

  show(opponent: Opponent, resource: string) {
    const { besthero, times, weak = 0, point } = opponent;
    const isSpent = times <= 0;
    // An opponent without a best hero is drawn with hero 0.
    this.img_hero.show(besthero?.heroid ?? 0);
    this.img_hero.grey = this.img_max.visible = isSpent;
    // His weakness matters only while there is still something to take, so the strip for it gives
    // way to the one across the middle.
    this.img_state.visible = !isSpent && weak > 0;
    this.img_state.lab_name.text = format(TEXT_LSZC_RES_LAB_5, weak);
    this.lab_owner.text = cardOf(opponent).name;
    this.lab_name.text = `${resource} x${formatNum(point)}`;
  }
}
