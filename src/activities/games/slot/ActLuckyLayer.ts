/*
 * Runs a slot machine of five reels whose result is fixed by the answer before they start to turn.
 * The button asks through the till; play sums the diamonds won, builds the reels for that sum and
 * starts a clock that calls update every tick until all have stopped. After a pause turnComplete
 * calls the functions held back in letGo, and draw shows the next price and cap. The spin field
 * marks this whole stretch, and while it is set draw changes nothing.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { ITEM_TYPE } from '@/core/enums';
import { format, formatRich } from '@/core/format';
import { span } from '@/core/markup';
import { random, range, sumOf } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { TEXT_XYCJ_MSG4 } from '@/core/texts';
import { formatUnixtimestamp } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, clock, Digits, Ease, Label, Picture, RichText, stopTweens, Timeline, tween, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { ActivityPanel, PANEL_AREA } from '@/ui/kit/ActivityPanel';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { pageNamed } from '@/ui/kit/TabFrame';
import { Till } from '@/ui/kit/Till';
import { COMMON_REFUSALS, DISPLAY_PATH, holdUntilPlayed } from '@/ui/rewards';
import { screen, UI_Name_ActLucky } from '@/ui/screens';
import { Fountain } from '../../Fountain';
import { activityTab } from '../../frame/tabs';
import { GAMES_ATLAS, LARGE_DIGITS, TABLE } from '../art';
import { around, Bulbs } from '../Bulbs';
import { CMD_ACT_LUCKY_GET, SLOT_INFO } from '../messages';
import { followActivity } from '../playing';
import { slotRow } from '../rules';
import { slot } from '../state';
import * as texts from '../texts';
import { PITCH, REELS, type Reel, reelsFor, SNAP, TICK_MS, tick } from './reels';

declare module '@/ui/screens' {
  interface Screens {
    ActLucky: ActLuckyLayer;
  }
}

const WINDOW = { width: 57, height: 122, pitch: 65 };
/**
 * Times the elastic snap and also delays turnComplete, so the last reel is at rest before the
 * panel redraws.
 */
const SETTLE_MS = 1000;
const NO_CAP = 99999;
const MIDDLE = { x: 320, anchor: 0.5 };

class ReelWindow extends Box {
  readonly img_drum = this.add(new Picture('youxi/drum.png'));
  private readonly img_flash = this.add(new Picture('tongyong/white.png', { ...WINDOW, alpha: 0 }));
  readonly strip = this.add(new Box());
  /**
   * The digits centre at y 1, 61 and 121 in a window 122 high, so the outer two are half cut off
   * until the strip moves.
   */
  private readonly glyphs = [-1, 0, 1].map((row) =>
    this.strip.add(new Digits(LARGE_DIGITS, { x: WINDOW.width / 2, y: WINDOW.height / 2 + row * PITCH, anchor: 0.5 })),
  );
  readonly img_shade = this.add(new Picture('youxi/drum_shade.png'));
  private isSnapping = false;

  constructor(index: number) {
    super({ ...WINDOW, name: `pal_${index + 1}`, x: (index - 2) * WINDOW.pitch, anchor: 0.5 });
    this.clip().rewind();
  }

  get digit() {
    return this.glyphs[1]?.value;
  }

  /**
   * Goes back to digit 0 at offset 0, where a new Reel starts too. A snap still running would go
   * on moving the strip, so it is stopped first.
   */
  rewind() {
    this.isSnapping = false;
    stopTweens(this.strip);
    this.draw(0, 0);
  }

  follow({ digit, offset, isStopped }: Reel) {
    // update goes on calling this for stopped reels until the last one stops. Without the guard
    // each tick would put the strip back at -10 and start the snap again.
    if (this.isSnapping) return;
    this.draw(digit, offset);
    if (!isStopped) return;
    this.isSnapping = true;
    // A stopped reel's offset is -10, so the strip springs to y 0.
    tween(this.strip, { y: offset + SNAP }, SETTLE_MS, { ease: Ease.elasticOut });
    tweenFrom(this.img_flash, { alpha: 0.8 }, 300);
  }

  private draw(digit: number, offset: number) {
    this.strip.y = offset;
    // row counts 0 to 2 from the top, so digit 0 shows 9, 0 and 1; adding 9 instead of taking away
    // 1 avoids a negative remainder.
    for (const [row, glyph] of this.glyphs.entries()) glyph.value = (digit + row + 9) % 10;
  }
}

function rechargeLine() {
  // Both texts are cut at their spaces and paired by position: first words, first figure, second
  // words, and so on. Where there is no figure for a piece, nothing follows it.
  const figures = texts.TEXT_XYCJ_INFO2.split(/ +/);
  const inked = (color: string, words = '') => formatRich(span('%s', { color, size: 20, bold: true }), words);
  return texts.TEXT_XYCJ_INFO1.split(/ +/)
    .map((words, index) => inked(COLOR.cream, words) + inked('#8dff7a', figures[index]))
    .join('');
}

const diamondsAmong = (rewards: readonly Reward[]) =>
  sumOf(rewards, ({ type, num }) => (type === ITEM_TYPE.TYPE_DIAMOND ? num : 0));

/** The lucky slot: diamonds for diamonds. */
export class ActLuckyLayer extends ActivityPanel {
  readonly lab_info1 = this.add(new RichText(rechargeLine(), { x: 66, y: 366, width: 510 }));
  readonly lab_end = this.add(new Label('', { ...LOOK.scene, size: 18, color: COLOR.gold, x: 66, y: 398 }));
  private readonly cap = this.add(new Box({ x: 320, y: 574 }));
  readonly lab_max = this.cap.add(
    new Label(texts.TEXT_XYCJ_MOST, { ...LOOK.menu, size: 26, x: -148, anchor: [0, 0.5] }),
  );
  readonly img_max = this.cap.add(
    new Picture(DISPLAY_PATH[ITEM_TYPE.TYPE_DIAMOND], { x: -12, height: 42, anchor: 0.5 }),
  );
  readonly fot_max = this.cap.add(new Digits('res/huangshuzi.png', { x: 14, height: 42, anchor: [0, 0.5] }));
  private readonly drums = this.add(new Box({ x: 320, y: 708, scale: 1.2 }));
  readonly windows = range(0, REELS - 1).map((index) => this.drums.add(new ReelWindow(index)));
  readonly bulbs = this.add(new Bulbs(around({ x: 112, y: 617, width: 416, height: 182 }, 13, 7)));
  readonly sparks = this.add(new Fountain({ x: 320, y: 660 }));
  readonly img_lever = this.add(new Picture('youxi/lever.png', { x: 566, y: 722, anchor: [0.5, 1] }));
  readonly btn_turn = this.add(
    new PriceButton(texts.TEXT_XYCJ_INFO5, 'gold', { x: 320, y: 880, width: 270, height: 76 }),
  );
  readonly lab_left = this.add(new Label('', { ...LOOK.scene, ...MIDDLE, size: 22, y: 942 }));
  private readonly till = new Till(this);
  private readonly pull = new Timeline(this, 20).track(this.img_lever, {
    scaleY: { 0: 1, 4: [-0.6, Ease.quadIn], 14: [1, Ease.backOut] },
  });
  private spin?: { reels: Reel[]; won: number; letGo(): void };

  constructor() {
    super({ painting: TABLE.slot, height: PANEL_AREA.height });
  }

  protected override get details() {
    return [this.fot_max, this.lab_left, this.btn_turn];
  }

  override init() {
    this.banner(texts.TEXT_XYCJ_TITLE, '');
    btnAddClick(this.btn_turn, () => this.buttonTurn());
    // The slot state has no watch of its own here; its changes show when SLOT_INFO is answered,
    // when the diamonds change or when a spin ends.
    this.watch(gameData.game.diamondNum, () => this.draw());
    followActivity(this, ACTIONLIST_TYPE.TYPE_幸运摇奖, () =>
      this.ask(SLOT_INFO, {}, { done: () => this.draw(), failed: showError }),
    );
  }

  private buttonTurn() {
    this.till.ask(
      CMD_ACT_LUCKY_GET,
      {},
      {
        done: ({ rewards }) => this.play(rewards),
        ...COMMON_REFUSALS,
        noAttempts: says(texts.TEXT_XYCJ_MSG3),
        closed: says(TEXT_XYCJ_MSG4),
      },
    );
  }

  /** While the reels turn, the cap and the count stay those of the draw under way. */
  private draw() {
    const info = slot.get();
    if (this.spin) return;
    const row = info && slotRow(info.times);
    // Hidden once the draws made have run past the last table row, but shown while the state is
    // still unknown.
    this.btn_turn.visible = !info || row !== undefined;
    if (row) this.btn_turn.showPrice(row.spend);
    this.fot_max.value = row?.max ?? NO_CAP;
    this.lab_left.text = format(texts.TEXT_XYCJ_INFO4, info?.num ?? 0);
    this.lab_end.text = info?.end ? format(texts.TEXT_XYCJ_INFO3, formatUnixtimestamp(info.end)) : '';
  }

  private play(rewards: Reward[] | undefined) {
    const won = diamondsAmong(rewards ?? []);
    const tell = holdUntilPlayed(this, rewards ?? []);
    const reopen = this.till.keepShut();
    const letGo = () => {
      tell();
      reopen();
    };
    // An answer without rewards spins to a random number, and won stays 0, so celebrate does
    // nothing. Five reels show the last five digits: 112345 reads 12345.
    this.spin = { reels: reelsFor(rewards ? won : random(0, NO_CAP)), won, letGo };
    this.btn_turn.visible = false;
    this.bulbs.racing = true;
    this.pull.play();
    for (const window of this.windows) window.rewind();
    // A turnComplete still pending from an earlier spin would end this one early.
    clock.clear(this, this.turnComplete);
    clock.loop(this, TICK_MS, this.update);
  }

  private update() {
    const reels = this.spin?.reels ?? [];
    tick(reels);
    for (const [index, reel] of reels.entries()) this.windows[index]?.follow(reel);
    if (reels.some(({ isStopped }) => !isStopped)) return;
    clock.clear(this, this.update);
    this.celebrate(this.spin?.won ?? 0);
    clock.once(this, SETTLE_MS, this.turnComplete);
  }

  /** The nearer to the cap, the more gold springs from the machine. */
  private celebrate(won: number) {
    if (won <= 0) return;
    // fot_max still holds the cap of this draw, since draw stands still during a spin. Winning 300
    // under a cap of 600 gives 10 + 13 = 23, and winning the full cap gives 36.
    const share = won / Number(this.fot_max.value);
    this.sparks.spout(this.img_max.skin, Math.round(10 + 26 * share), [60, 250]);
  }

  private turnComplete() {
    // The order matters: letGo is reached through spin, and draw returns early as long as spin is
    // set, so spin must be cleared between the two.
    this.spin?.letGo();
    this.spin = undefined;
    this.bulbs.racing = false;
    this.draw();
  }
}
screen(UI_Name_ActLucky, ActLuckyLayer);
activityTab(ACTIONLIST_TYPE.TYPE_幸运摇奖, {
  page: () => pageNamed(UI_Name_ActLucky),
  red: TIP_TYPE.TYPE_XYYJ,
  art: [TABLE.slot, GAMES_ATLAS, LARGE_DIGITS],
});
