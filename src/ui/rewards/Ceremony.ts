import { COLOR_TYPE, ITEM_TYPE } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import type { Reward } from '@/core/rewards';
import {
  Box,
  clock,
  Ease,
  FrameAnimation,
  Label,
  Picture,
  prefetch,
  stopTweens,
  Timeline,
  tween,
  tweenFrom,
} from '@/engine';
import { backdrop } from '../kit/Board';
import { COLOR, LOOK } from '../kit/looks';
import { turningLight } from '../kit/popupParts';
import { TEXT_SUMMON_SKIP } from '../texts';
import { describeReward, holdRewardLayer, showcaseArt } from '.';

const CENTRE = { x: 320, y: 540 };
const CARD = { width: 124, height: 168 };
const PITCH = { x: 148, y: 204 };
const MS = { deal: 380, betweenDeals: 45, halfTurn: 90, betweenTurns: 130, tremble: 620, settle: 240, admire: 700 };
/** How large a rare card is at its moment, and afterwards. */
const RARE_SCALE = { shown: 2.3, settled: 1.14 };
const GLORY = 0xd8402c;
const SHADED = 0x8c8c8c;

/** In rows of at most four; ten lie as three, four and three. */
function placesOf(count: number) {
  const rowCount = Math.ceil(count / 4);
  const endOf = (rows: number) => Math.round((count * rows) / rowCount);
  return Array.from({ length: rowCount }, (_, row) => endOf(row + 1) - endOf(row)).flatMap((length, row) =>
    Array.from({ length }, (_, column) => ({
      x: CENTRE.x + (column - (length - 1) / 2) * PITCH.x,
      y: CENTRE.y + (row - (rowCount - 1) / 2) * PITCH.y,
    })),
  );
}

class PrizeCard extends Box {
  readonly quality: number;
  private readonly light = this.add(new Box());
  private readonly sheet = this.add(new Picture('shangcheng/card_back.png', { ...CARD, anchor: 0.5 }));
  private readonly window = this.sheet.add(new Box({ x: 8, y: 8, width: 108, height: 120, visible: false }));
  /** A head is too coarse for a card that comes forward. This is fetched while the others turn. */
  private readonly portrait?: Picture;

  constructor(private readonly prize: Reward) {
    super({ ...CENTRE, scale: 0 });
    this.quality = describeReward(prize)?.row?.quality ?? COLOR_TYPE.COLOR_TYPE_GREEN;
    const bust = this.isRare && prize.type === ITEM_TYPE.TYPE_HERO && heroRow(prize.id)?.bust;
    if (typeof bust !== 'string') return;
    this.portrait = this.window.clip().add(new Picture(bust, { x: 54, y: 134, scale: 0.4, anchor: [0.5, 1] }));
  }

  get isRare() {
    return this.quality >= COLOR_TYPE.COLOR_TYPE_ORANGE;
  }

  private get isRed() {
    return this.quality > COLOR_TYPE.COLOR_TYPE_ORANGE;
  }

  /** How long it stays in front once it has turned. */
  get shineMs() {
    return this.isRed ? 1200 : 640;
  }

  turn() {
    const { sheet } = this;
    const open = () => {
      this.showFace();
      tween(sheet, { scaleX: 1 }, MS.halfTurn, { ease: Ease.quadOut });
    };
    tween(sheet, { scaleX: 0 }, MS.halfTurn, { ease: Ease.quadIn, done: open });
  }

  /** Comes forward trembling, turns in a flash, and goes back to its place with its light. */
  star(flash: () => void) {
    const home = { x: this.x, y: this.y, scale: RARE_SCALE.settled };
    this.depth = 2;
    const rays = this.light.add(turningLight({ scale: 0, additive: true }));
    if (this.isRed) rays.tint = 0xff6a5a;
    tween(rays, { scale: 0.62 }, MS.tremble);
    new Timeline(this.sheet, 24)
      .track(this.sheet, { angle: { 0: 0, 3: -2, 5: 3, 7: -4, 9: 5, 11: -7, 13: 7, 14: 0 } })
      .play();
    const burst = () => {
      flash();
      this.turn();
      tween<PrizeCard>(this, { scale: RARE_SCALE.shown }, 260, { ease: Ease.backOut });
      tween<PrizeCard>(this, home, MS.settle, {
        delay: this.shineMs,
        ease: Ease.quadOut,
        done: () => {
          this.depth = 1;
        },
      });
    };
    tween<PrizeCard>(this, { ...CENTRE, scale: 1.6 }, MS.tremble, { ease: Ease.quadOut, done: burst });
  }

  private showFace() {
    const { sheet, prize } = this;
    const look = describeReward(prize);
    const side = prize.type === ITEM_TYPE.TYPE_HERO ? 108 : 92;
    const x = CARD.width / 2;
    sheet.skin = `shangcheng/card_${this.quality}.png`;
    if (this.portrait && !this.portrait.lacksArt) this.window.visible = true;
    else sheet.add(new Picture(look?.icon ?? '', { x, y: 72, width: side, height: side, anchor: 0.5 }));
    // Drawn large and scaled down, so that it is still sharp on a card that comes forward.
    const sharpness = this.isRare ? 2 : 1;
    const name = {
      ...LOOK.menu,
      size: 21 * sharpness,
      outline: 2 * sharpness,
      width: 108 * sharpness,
      scale: 1 / sharpness,
    };
    sheet.add(new Label(look?.name ?? '', { ...name, x, y: 145, align: 'center', anchor: 0.5 }));
    if (prize.crit)
      sheet.add(new Picture('tongyong/shuangbei.png', { x: 110, y: 12, width: 50, angle: 12, anchor: 0.5 }));
  }
}

/**
 * The dark over a summon screen in which a draw is played out: several prizes are dealt as cards, the best turned last.
 * Until it ends or its screen is closed, totals and marquee are held; then the reward popup follows.
 */
export class Ceremony extends Box {
  readonly img_anibg = this.add(backdrop(0.97));
  private readonly glory = this.add(
    new Picture('res/ui/rays.png', { ...CENTRE, anchor: 0.5, scale: 1.7, alpha: 0.55 }),
  );
  readonly ani_show = this.add(new FrameAnimation('', { ...CENTRE, scale: 1.25, play: false }));
  readonly lab_skip = this.add(
    new Label(TEXT_SUMMON_SKIP, { ...LOOK.light, color: COLOR.muted, x: CENTRE.x, y: 920, anchor: 0.5 }),
  );
  private readonly img_flash = this.add(backdrop(0));
  private table?: Box;
  private letGo?: () => void;
  private giveBackHeroes?: () => void;

  constructor() {
    super({ visible: false });
    this.glory.tint = GLORY;
    this.img_flash.skin = 'tongyong/white.png';
    this.img_flash.takesInput = false;
    this.img_flash.depth = 1;
  }

  play(animation: string, prizes: readonly Reward[], showHeroes = false) {
    this.finish();
    this.letGo = holdRewardLayer(this, prizes, showHeroes);
    this.giveBackHeroes?.();
    this.giveBackHeroes = this.own(prefetch(showHeroes ? showcaseArt(prizes) : []));
    this.visible = this.ani_show.visible = true;
    this.lab_skip.visible = false;
    this.img_anibg.onTap(() => this.skip());
    tween(this.glory, { angle: this.glory.angle + 120 }, 20_000);
    this.ani_show.source = animation;
    this.ani_show.play(undefined, { done: () => (prizes.length > 1 ? this.deal(prizes) : this.finish()) });
  }

  /** Not before the cards are dealt: the tap may be the second half of a double one. */
  skip() {
    if (this.lab_skip.visible) this.finish();
  }

  /** Ends it at once, if it is under way. */
  finish() {
    this.visible = false;
    this.ani_show.stop();
    this.table?.destroy();
    stopTweens(this.glory);
    stopTweens(this.img_flash);
    this.img_flash.alpha = 0;
    this.letGo?.();
  }

  private deal(prizes: readonly Reward[]) {
    const table = this.add(new Box({ name: 'cards' }));
    const cards = prizes.map((prize) => table.add(new PrizeCard(prize)));
    this.table = table;
    this.ani_show.visible = false;
    this.lab_skip.visible = true;
    this.flash(0.5);
    for (const [index, place] of placesOf(cards.length).entries()) {
      const delay = index * MS.betweenDeals;
      tween(cards[index] as PrizeCard, { ...place, scale: 1 }, MS.deal, { ease: Ease.backOut, delay });
    }

    let time = MS.deal + cards.length * MS.betweenDeals;
    const then = (act: () => void, takes: number) => {
      clock.once(table, time, act);
      time += takes;
    };
    const common = cards.filter(({ isRare }) => !isRare);
    const rare = cards.filter(({ isRare }) => isRare).sort((a, b) => a.quality - b.quality);
    for (const card of common) then(() => card.turn(), MS.betweenTurns);
    time += 2 * MS.halfTurn;
    if (rare.length > 0)
      then(() => {
        for (const card of common) card.tint = SHADED;
      }, 0);
    for (const card of rare) then(() => card.star(() => this.flash(0.85)), MS.tremble + card.shineMs + MS.settle);
    time += MS.admire;
    then(() => this.finish(), 0);
  }

  private flash(alpha: number) {
    stopTweens(this.img_flash);
    this.img_flash.alpha = 0;
    tweenFrom(this.img_flash, { alpha }, 320, { ease: Ease.quadOut });
  }
}
