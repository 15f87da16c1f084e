/*
 * Shows one player's header data and the heroes he has placed. `init` writes name, level, power
 * and head directly, then reads the hero list out of `formation` and gives every card the hero
 * whose `pos` matches it, or nothing. The wells and cards are created once with the dialog, and
 * filling them only changes what the cards show.
 */
import { LINE_UP_SIZE } from '@/core/heroes/records';
import { PLACES_IN_ROW } from '@/core/heroes/slots';
import { documentIn } from '@/core/net';
import { range } from '@/core/numbers';
import { TEXT_SETTING_8 } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import type { PlayerDetail, ShownHero } from '@/social/messages';
import { COUNTYR_SKIN, COUNTYR_SKIN2 } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { advanceMark, GRADE_COLOR } from '@/ui/kit/grades';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PowerLine } from '@/ui/kit/PowerLine';
import { getCircleSkinByData } from '@/ui/rewards';
import { Dialog, screen, UI_Name_PlayerDetail } from '@/ui/screens';
import { cardHeading } from './cards';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    PlayerDetailLayer: PlayerDetailLayer;
  }
}

const CARD = { width: 274, height: 202 };
/**
 * The pitches are the card size plus the gap: 274 + 12 across and 202 + 8 down. A change to `CARD`
 * needs the same change here.
 */
const GRID = { x: 40, y: 350, pitchX: 286, pitchY: 210 };

class HeroCard extends Box {
  readonly img_bg = this.add(new Picture('tongyong/lacquer.png', CARD));
  readonly img_gate = this.add(new Picture('res/ui/yuemen.png', { x: 168, y: 88, width: 146, anchor: 0.5 }));
  readonly img_circle = this.add(new Picture('', CARD));
  readonly figure = this.add(new HeroFigure({ x: 168, y: 164, scale: 0.88 }));
  readonly img_flag = this.add(new Picture('', { x: 30, y: 6, width: 50, height: 168 }));
  readonly img_camp = this.add(new Picture('', { x: 55, y: 30, width: 36, anchor: 0.5 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.menu, size: 22, x: 40, y: 50, width: 30, align: 'center', wrap: true, leading: -2 }),
  );
  /**
   * Anchored at its right edge, so a longer mark grows leftwards and stays inside the card.
   */
  readonly lab_adv = this.add(new Label('', { ...LOOK.menu, color: GRADE_COLOR, x: 260, y: 12, anchor: [1, 0] }));
  readonly img_band = this.add(new Picture('tongyong/heidi1.png', { x: 6, y: 164, width: 262, height: 31 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.scene, x: 20, y: 164, height: 30 }));
  readonly lab_power = this.add(
    new Label('', { ...LOOK.scene, color: COLOR.gold, x: 94, y: 164, width: 162, height: 30, align: 'right' }),
  );

  /**
   * The figure's `show` also supplies the table row for the rest of the card. Without a hero or a
   * row the whole card is hidden and nothing else is touched, so old texts may remain on it,
   * unseen.
   */
  show(hero?: ShownHero) {
    const row = hero && this.figure.show(hero.heroid, hero.awaken);
    this.visible = Boolean(row);
    if (!row) return;
    getCircleSkinByData(this.img_circle, row);
    this.img_flag.skin = COUNTYR_SKIN2[row.power] ?? '';
    this.img_camp.skin = COUNTYR_SKIN[row.power] ?? '';
    // Spreading splits by code point, so a character outside the basic plane stays whole. Each
    // goes on a line of its own, which makes the name run downwards: 'AB' becomes 'A', a break,
    // 'B'.
    this.lab_name.text = [...row.name].join('\n');
    this.lab_adv.text = advanceMark(hero.adv);
    this.lab_level.text = `LV.${hero.lv}`;
    this.lab_power.text = TEXT_SETTING_8 + hero.power;
  }
}

/** Another player's line-up. */
export class PlayerDetailLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'zhenrong/bt_zhenxing.png' }));
  readonly btn_close = this.board.btn_close;
  private readonly plate = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 190, width: 560, height: 116 }));
  readonly head = this.plate.add(new PlayerHead({ x: 66, y: 54, size: 88 }));
  readonly lab_name = this.plate.add(new Label('', { ...LOOK.light, size: 24, x: 128, y: 16, width: 410, height: 36 }));
  readonly lab_level = this.plate.add(new Label('', { ...LOOK.light, color: COLOR.muted, x: 128, y: 62, height: 36 }));
  readonly power = this.plate.add(new PowerLine({ x: 398, y: 80, width: 280 }));
  /**
   * Each heading is centred over its column: 40 + 137 = 177 for the first and 286 further, 463,
   * for the second.
   */
  readonly heads = [texts.TEXT_OTHER_BATTLE_LAB_2, texts.TEXT_OTHER_BATTLE_LAB_3].map((text, column) =>
    this.add(cardHeading(text, { x: GRID.x + column * GRID.pitchX + CARD.width / 2, y: 329, anchor: 0.5 })),
  );
  /**
   * Places run down a column before moving to the next one. With `PLACES_IN_ROW` at 3, index 4
   * gives column 1 and the second place down: x = 40 + 286 = 326, y = 350 + 210 = 560.
   */
  readonly cards = range(0, LINE_UP_SIZE - 1).map((index) => {
    const x = GRID.x + Math.floor(index / PLACES_IN_ROW) * GRID.pitchX;
    const place = { x, y: GRID.y + (index % PLACES_IN_ROW) * GRID.pitchY, ...CARD };
    // Added before the card so that it lies beneath it, and kept separate so that an empty place
    // still shows its well when the card is hidden.
    this.add(new Picture('tongyong/well.png', place));
    return this.add(new HeroCard({ ...place, name: `card${index + 1}` }));
  });

  override init({ name, level, fight, viplv, head, formation }: PlayerDetail) {
    this.head.show(head, viplv);
    this.lab_name.text = texts.TEXT_OTHER_BATTLE_LAB_1 + name;
    this.lab_level.text = texts.TEXT_OTHER_BATTLE_LAB_4 + level;
    this.power.show(fight);
    const heroes = documentIn<ShownHero[]>(formation, []);
    // `pos` counts from 1 while the cards count from 0. If two heroes claim one place the first is
    // drawn, and a `pos` beyond the cards is not drawn at all.
    for (const [index, card] of this.cards.entries()) card.show(heroes.find(({ pos }) => pos === index + 1));
  }
}

screen(UI_Name_PlayerDetail, PlayerDetailLayer);
