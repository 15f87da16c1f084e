/*
 * Draws four statistics in two columns on a low titled card, as plain values or as a gain or loss.
 * The labels are placed once, when the card is built; `show` then rewrites their text and colour.
 */
import type { Statistics } from '@/core/heroes/records';
import { TEXT_ROLE_ATK, TEXT_ROLE_DEF, TEXT_ROLE_HP, TEXT_ROLE_RES } from '@/core/texts';
import { Box, Label, Picture, type Placement } from '@/engine';
import { COLOR, LOOK } from '@/ui/kit/looks';

const CARD_HEIGHT = 118;
const MARGIN = 22;

/** A low card with a heading. */
export class Card extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: CARD_HEIGHT }));
  readonly lab_title = this.add(new Label('', { ...LOOK.heading, size: 22, color: COLOR.cinnabar, x: MARGIN, y: 11 }));

  constructor(title: string, place: Placement & { width: number }) {
    super({ ...place, height: CARD_HEIGHT });
    this.lab_title.text = title;
  }
}

const COLORS = { '': COLOR.text, '+': COLOR.gain, '-': COLOR.loss };

/** The four statistics, or what a step adds to them or takes away. */
export class StatisticsLines extends Card {
  readonly lab_atk = this.line(0, 0);
  readonly lab_hp = this.line(1, 0);
  readonly lab_def = this.line(0, 1);
  readonly lab_res = this.line(1, 1);

  /**
   * At a width of 560 the pitch is 258: column 1 starts at x 280, and row 1 runs from y 76 to 104,
   * inside the card's 118.
   */
  private line(column: number, row: number) {
    const pitch = this.width / 2 - MARGIN;
    const place = { x: MARGIN + column * pitch, y: 46 + row * 30, width: pitch - 4, height: 28 };
    return this.add(new Label('', { ...LOOK.value, ...place }));
  }

  /**
   * The sign is printed before the value, so a loss of 15 is passed as 15 with '-'.
   */
  show({ atk, def, res, hp }: Statistics, sign: keyof typeof COLORS = '') {
    const write = (label: Label, name: string, value: number) => {
      label.text = `${name}：${sign}${value}`;
      label.color = COLORS[sign];
    };
    write(this.lab_atk, TEXT_ROLE_ATK, atk);
    write(this.lab_hp, TEXT_ROLE_HP, hp);
    write(this.lab_def, TEXT_ROLE_DEF, def);
    write(this.lab_res, TEXT_ROLE_RES, res);
  }
}
