/*
 * Shows one opponent of the valour duel with the hero, level, server, name and power, and what a
 * win would bring. `show` sets each changing part anew, so the same cell can be given another
 * opponent. The cell decides nothing about the fight itself: it passes the caller's callback to
 * the button, unless the opponent's `flag` is set.
 */
import { formatNum } from '@/core/format';
import { yongwuchangjifenhuode, yongwuchangyongwuhuode } from '@/core/formulas/limits';
import { bestHeroOf } from '@/core/heroes/bestHero';
import { Box, Label, Picture } from '@/engine';
import { TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { serverOf } from './entrants';
import type { ValourOpponent } from './messages';
import { TEXT_YWDJ_BTN_LAB_5, TEXT_YWDJ_BTN_LAB_6, TEXT_YWDJ_BTN_LAB_7 } from './texts';

const CELL = { width: 190, height: 318 };
const MIDDLE = CELL.width / 2;
const FEET = 138;
const PLATE = { x: 4, y: 156, width: 182, height: 120 };
/**
 * Holds what the two gains have in common; each adds its own x and colour.
 */
const GAIN = { ...LOOK.light, size: 16, y: 66, width: 84, height: 22, align: 'center' } as const;

/** An opponent in the yard, and what beating him earns. */
export class DuelCell extends Box {
  readonly img_dais = this.add(new Picture('tongyong/dais.png', { x: MIDDLE, y: FEET, width: 140, anchor: 0.5 }));
  readonly img_hero = this.add(new HeroFigure({ x: MIDDLE, y: FEET, scale: 0.74 }));
  readonly img_bg = this.add(new Picture('tongyong/xiaodi2.png', PLATE));
  readonly lab_lv = this.add(new Label('', { ...LOOK.amount, x: 8, y: 144, anchor: [0, 0.5] }));
  readonly lab_server = this.add(new Label('', { ...LOOK.amount, x: CELL.width - 8, y: 144, anchor: [1, 0.5] }));
  readonly lab_name = this.img_bg.add(
    new Label('', { ...LOOK.light, x: 8, y: 7, width: 166, height: 28, align: 'center' }),
  );
  /**
   * At scale 0.7 the width of 230 comes to 161, which fits the plate's 182.
   */
  readonly power = this.img_bg.add(new PowerLine({ x: PLATE.width / 2, y: 50, width: 230, scale: 0.7 }));
  readonly lab_jifen = this.img_bg.add(new Label('', { ...GAIN, x: 8, color: COLOR.gold }));
  readonly lab_jiangli = this.img_bg.add(new Label('', { ...GAIN, x: 90, color: '#92f9a7' }));
  readonly btn_fight = this.add(new TextButton('', 'red', { x: MIDDLE, y: 278, width: 140, height: 56 }));

  constructor() {
    super(CELL);
  }

  show(opponent: ValourOpponent, fight: () => void) {
    // The level may arrive as text, while the formulas below are given a number.
    const level = Number(opponent.level);
    this.img_hero.show(bestHeroOf(opponent.besthero).heroid);
    // White has to be set as well, or a cell that showed a flagged opponent before would stay
    // dark.
    this.img_hero.tint = opponent.flag ? '#6f6660' : '#ffffff';
    this.lab_lv.text = `Lv.${level}`;
    this.lab_server.text = serverOf(opponent);
    this.lab_name.text = opponent.name;
    this.power.show(formatNum(opponent.fight));
    // Both gains depend on the opponent's level, not on the player's own.
    this.lab_jifen.text = `${TEXT_YWDJ_BTN_LAB_5}x${yongwuchangjifenhuode(level)}`;
    this.lab_jiangli.text = `${TEXT_YWDJ_BTN_LAB_6}x${yongwuchangyongwuhuode(level)}`;
    // With `flag` set the button gets no action, so this opponent can't be fought from the cell.
    this.btn_fight.offer(TEXT_YWDJ_BTN_LAB_7, 'red', opponent.flag ? undefined : fight, 'once');
  }
}
