/*
 * Shows a growing hoard as a pile of ingots and a number, and offers a button that collects it or
 * leads to the recharge screen, depending on the VIP level. `init` sets the amount to zero,
 * watches the level and asks for the hoard. Each successful answer runs through `countUpTo` into
 * the `counted` setter, which moves digits and pile together. A successful `collect` sets the
 * amount left, shows the rewards and closes the dialog.
 */
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import { TEXT_XYCJ_MSG4 } from '@/core/texts';
import { Box, Digits, Ease, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { openGameChongZhi } from '@/ui/kit/navigation';
import { turningLight } from '@/ui/kit/popupParts';
import { DISPLAY_PATH, showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_YBWL } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { PAINTING, SPARKLES } from './art';
import { CMD_ACT_VIP1_MAPREWARD, HOARD_INFO } from './messages';
import { HOARD_VIP } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    YBWLLayer: YBWLLayer;
  }
}

const BOWL = { x: 320, y: 490 };
const MIDDLE = { x: 320, anchor: 0.5 };
/** The rows of ingots in the bowl from the top, each with its height above the rim. */
const ROWS = [75, 57, 38, 18, 0];
const INGOT = { width: 58, pitch: 41 };
/**
 * From this amount on the whole pile is visible; more gold changes the digits but not the picture.
 */
const FULL_BOWL = 2500;

/** It grows ingot by ingot while the diamonds are counted. */
class Pile extends Box {
  /**
   * Row 0 holds one ingot and row 4 five, 15 in total, each row centred: the lowest spans x -82 to
   * 82. Tilts run from -14 to 14 degrees and depend on the index, so the pile looks the same every
   * time. The list is reversed after adding, so that ingots appear from the rim upwards.
   */
  private readonly ingots = ROWS.flatMap((rise, row) =>
    range(0, row).map((index) =>
      this.add(
        new Picture(DISPLAY_PATH[ITEM_TYPE.TYPE_DIAMOND], {
          x: (index - row / 2) * INGOT.pitch,
          y: -rise,
          width: INGOT.width,
          angle: ((index * 7 + row * 5) % 5) * 7 - 14,
          anchor: 0.5,
        }),
      ),
    ),
  ).reverse();

  /**
   * The square root makes small amounts visible early: 625 of 2500 gives 0.5, so 7.5 is rounded up
   * to 8 ingots. A single diamond already shows one, and zero shows none.
   */
  set gold(gold: number) {
    const count = Math.ceil(this.ingots.length * Math.min(1, Math.sqrt(gold / FULL_BOWL)));
    for (const [index, ingot] of this.ingots.entries()) ingot.visible = index < count;
  }
}

/** The diamonds that have gathered by themselves; it takes VIP 1 to collect them. */
export class YBWLLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 40, y: 240, width: 560, height: 670, title: texts.TEXT_YBWL_TITLE, painting: PAINTING.hoard }),
  );
  readonly btn_close = this.board.btn_close;
  readonly ani_light = this.add(turningLight({ ...BOWL, y: BOWL.y - 20, scale: 0.62 }));
  private readonly pile = this.add(new Pile(BOWL));
  readonly img_bowl = this.add(new Picture('activities/gold_bowl.png', { ...BOWL, anchor: 0.5 }));
  readonly ani_star = this.add(new FrameAnimation(SPARKLES, BOWL));
  readonly img_band = this.add(new Picture('tongyong/heidi1.png', { ...MIDDLE, y: 672, width: 510, height: 104 }));
  readonly lab_amount = this.add(new Label(texts.TEXT_YBWL_AMOUNT, { ...LOOK.menu, ...MIDDLE, y: 642 }));
  readonly fot_num = this.add(new Digits('res/huangshuzi.png', { ...MIDDLE, y: 688, height: 60 }));
  readonly lab_info = this.add(new Label(texts.TEXT_YBWL_PITCH, { ...LOOK.value, ...MIDDLE, y: 766 }));
  readonly btn_go = this.add(new TextButton('', 'gold', { x: 320, y: 834, width: 230 }));

  protected override get details() {
    return [this.pile, this.fot_num];
  }

  override init() {
    // `countUpTo` starts from the number on display, so this gives the first count a defined start
    // at zero.
    this.counted = 0;
    this.forget();
    this.watch(gameData.game.playerVipLv, (level) => {
      if (level >= HOARD_VIP) this.btn_go.offer(texts.TEXT_YBWL_INFO2, 'gold', () => this.collect(), 'nothing');
      else this.btn_go.offer(texts.TEXT_YBWL_INFO1, 'red', openGameChongZhi);
    });
    // The handler is in place before the first request goes out.
    this.listen(HOARD_INFO, { done: ({ hoard }) => this.countUpTo(hoard.gold) });
    this.keepAskingFor(HOARD_INFO, {}, { failed: showError });
  }

  /**
   * A setter lets the timeline drive the amount like a plain property. Values in between may be
   * fractions, hence the rounding for the digits. There is no getter, so the current amount has to
   * be read from `fot_num`.
   */
  set counted(gold: number) {
    this.fot_num.value = Math.round(gold);
    this.pile.gold = gold;
  }

  /**
   * Continues from what is shown instead of restarting: with 300 on display and an answer of 320,
   * it runs from 300 to 320 between keys 0 and 18, slowing towards the end.
   */
  private countUpTo(gold: number) {
    new Timeline(this, 24)
      .track<YBWLLayer>(this, { counted: { 0: Number(this.fot_num.value), 18: [gold, Ease.quadOut] } })
      .play();
  }

  /**
   * Nothing is cleared before the server agrees: the amount comes from its answer, and the other
   * outcomes give a message and leave the dialog open.
   */
  private collect() {
    this.ask(
      CMD_ACT_VIP1_MAPREWARD,
      {},
      {
        done: ({ hoard, rewards }) => {
          this.counted = hoard.gold;
          showRewardLayer(rewards);
          this.close();
        },
        failed: showError,
        empty: says(texts.TEXT_YBWL_MSG3),
        closed: says(TEXT_XYCJ_MSG4),
        vipTooLow: says(texts.TEXT_YBWL_MSG5),
      },
    );
  }
}
screen(UI_Name_YBWL, YBWLLayer);
firstArt(UI_Name_YBWL, () => [ACTIVITY_ATLAS, PAINTING.hoard, SPARKLES]);
