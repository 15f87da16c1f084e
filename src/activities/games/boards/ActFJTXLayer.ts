/*
 * Runs a dice board on which a figure walks round a ring of stones. The server decides the number
 * of steps and the rewards; throwDice asks for them, roll shows the die and walk moves the figure
 * one stone at a time. The rewards are held back until the figure arrives. While a throw is being
 * shown the roll button is hidden, and that hidden button is also the mark by which drawProgress
 * leaves the board alone.
 */
import { format } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_ZZLB_MSG4 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Ease, FrameAnimation, Label, Picture, stopTweens, tween, tweenFrom } from '@/engine';
import { says, showError } from '@/ui/feedback';
import { getBestHeroId } from '@/ui/kit/badges';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { describeReward, holdUntilPlayed, showItemInfoLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActionFJTX } from '@/ui/screens';
import { ANIMATION, GAMES_ATLAS, TABLE } from '../art';
import { type BoardGameState, CMD_ACT_RICH_RND } from '../messages';
import { BOARD_CELLS, DICE_BOARD } from '../rules';
import * as texts from '../texts';
import { BoardGameScreen, MAIN_BUTTON } from './BoardGameScreen';

declare module '@/ui/screens' {
  interface Screens {
    ActionFJTXLayer: ActFJTXLayer;
  }
}

const ROLL_NUM = 'eft_ui/shaizi';
const DIE = { x: 320, y: 516 };
const FIGURE_SCALE = 0.7;
const STEP_MS = 400;
const COUNTER = { ...LOOK.light, size: 23, y: 848, anchor: 0.5 };

/**
 * Steps run on past the end of the ring and wrap here: on a ring of 20 places, step 23 is place 3.
 */
const cellAt = (step: number) => BOARD_CELLS[step % BOARD_CELLS.length] ?? DIE;

/** The dice board. */
class ActFJTXLayer extends BoardGameScreen {
  /**
   * Every fourth stone, from the first on, is a large golden one. Names count from 1, so the stone
   * at index 0 is img_pos1.
   */
  readonly posList = BOARD_CELLS.map((place, index) => {
    const isLarge = index % 4 === 0;
    const stone = { ...place, name: `img_pos${index + 1}`, anchor: 0.5, scale: isLarge ? 0.6 : 0.5 };
    return this.add(new Picture(isLarge ? 'youxi/stone_gold.png' : 'youxi/stone.png', stone));
  });
  readonly img_roll = this.add(new Picture(`${ROLL_NUM}1.png`, { ...DIE, anchor: 0.5 }));
  readonly ani_role = this.add(
    new FrameAnimation(heroRow(getBestHeroId())?.animation, { ...cellAt(0), scale: FIGURE_SCALE, play: 'ani_stand' }),
  );
  readonly ani_roll = this.add(new FrameAnimation(ANIMATION.die, { ...DIE, play: false, visible: false }));
  readonly img_tip = this.add(new Picture('tongyong/hd_xiushi1.png', { x: 320, y: 772, anchor: 0.5, visible: false }));
  /**
   * A child of the banner, so hiding img_tip hides the words as well.
   */
  readonly lab_tip = this.img_tip.add(new Label('', { ...LOOK.menu, color: COLOR.gold, x: 156, y: 21, anchor: 0.5 }));
  readonly lab_curstep = this.add(new Label('', { ...COUNTER, x: 184 }));
  readonly lab_rollnum = this.add(new Label('', { ...COUNTER, x: 456 }));
  readonly btn_roll = this.add(new TextButton(texts.TEXT_FJTX_INFO1, 'gold', MAIN_BUTTON));
  private readonly rollDot = addRedDot(this.btn_roll);
  /** The step on which the figure stands. */
  private beginIndex = 0;

  constructor() {
    super(DICE_BOARD, {
      title: 'youxi/title_dice.png',
      painting: TABLE.dice,
      milestones: [texts.TEXT_FJTX_INFO2, TIP_TYPE.TYPE_FJTX_REWARD],
      tokens: [texts.TEXT_FJTX_OBTAIN, TIP_TYPE.TYPE_FJTX_COIN],
    });
  }

  override init() {
    super.init();
    this.drawCells();
    btnAddClick(this.btn_roll, () => this.throwDice(), 'again');
  }

  private throwDice() {
    // The dice left are shown at once, but the rewards go to holdUntilPlayed, and the function it
    // returns is passed along to be called at the last step.
    this.till.ask(
      CMD_ACT_RICH_RND,
      {},
      {
        done: ({ diceLeft, steps, rewards }) => {
          this.tokens.set(diceLeft);
          this.roll(steps, holdUntilPlayed(this, rewards));
        },
        failed: showError,
        noItems: says(texts.TEXT_FJTX_MSG3),
        closed: says(TEXT_ZZLB_MSG4),
      },
    );
  }

  private drawCells() {
    for (const row of tableRows(res.Json.JSON_ActMillionaire)) {
      // The ids of the table start at 101, so row 101 belongs to the stone at index 0. A row that
      // matches no stone is skipped.
      const stone = this.posList[row.id - 101];
      // Only a row with a multiple of 1 carries a prize, which can be tapped for its details. The
      // others show the picture named by their ride.
      const prize = row.multiple === 1 ? tripleOf(row, 'reward') : undefined;
      const skin = prize ? describeReward(prize)?.icon : String(row.ride);
      stone?.add(
        new Picture(skin, { name: 'img_item', x: stone.width / 2, y: 34, height: prize ? 104 : 124, anchor: 0.5 }),
      );
      if (prize) stone?.onTap(() => showItemInfoLayer(prize));
    }
  }

  protected drawTokens(count: number) {
    this.lab_rollnum.text = texts.TEXT_FJTX_INFO4 + count;
    this.rollDot.visible = count > 0;
  }

  protected drawProgress({ curstep = 0, rate = 1 }: BoardGameState) {
    // A throw is still being shown. Drawing now would set the figure on its goal before it has
    // walked there; walk draws the latest state at the end.
    if (!this.btn_roll.visible) return;
    this.beginIndex = curstep;
    this.lab_curstep.text = texts.TEXT_FJTX_INFO3 + curstep;
    this.lab_tip.text = format(texts.TEXT_FJTX_INFO7, rate);
    this.img_tip.visible = rate > 1;
    this.ani_role.position.copyFrom(cellAt(curstep));
    // Has to follow the move, since the direction is judged from where the figure now stands.
    this.faceNext();
  }

  /** Figures are drawn looking left. */
  private faceNext() {
    // A negative scale mirrors the figure to the right. If the next stone lies straight above or
    // below, it faces left.
    this.ani_role.scaleX = cellAt(this.beginIndex + 1).x > this.ani_role.x ? -FIGURE_SCALE : FIGURE_SCALE;
  }

  private roll(steps: number, arrived: () => void) {
    stopTweens(this.ani_role);
    // Hiding the button prevents a second throw and marks the board as busy until walk shows it
    // again.
    this.btn_roll.visible = this.img_roll.visible = this.img_tip.visible = false;
    this.ani_roll.visible = true;
    this.ani_roll.play('ani2', {
      done: () => {
        // The window may have begun to close while the die was rolling; the walk is then not
        // started.
        if (this.closing) return;
        this.ani_roll.visible = false;
        this.img_roll.visible = true;
        this.img_roll.skin = `${ROLL_NUM}${steps}.png`;
        tweenFrom(this.img_roll, { scale: 1.5 }, 300, { ease: Ease.backOut });
        this.ani_role.play('ani_walk', { loop: true });
        this.walk(steps, arrived);
      },
    });
  }

  /**
   * Calls itself once per stone: for 3 steps it runs with 3, 2, 1 and 0, and the last call ends
   * the walk. From step 10 the figure stops on 13.
   */
  private walk(stepsLeft: number, arrived: () => void) {
    if (this.closing) return;
    if (stepsLeft <= 0) {
      this.ani_role.play('ani_stand', { loop: true });
      // Must come before drawProgress, which returns at once while the button is hidden.
      this.btn_roll.visible = true;
      if (this.info) this.drawProgress(this.info);
      return arrived();
    }
    this.faceNext();
    // Raised only after faceNext, which looks one step ahead of the old value. The count itself is
    // not wrapped, only the index of the stone.
    const stone = this.posList[++this.beginIndex % this.posList.length];
    tween(this.ani_role, cellAt(this.beginIndex), STEP_MS, {
      done: () => {
        // The stone springs up from 7 below its place, as if pressed down by the figure.
        if (stone) tweenFrom(stone, { y: stone.y + 7 }, 320, { ease: Ease.backOut });
        this.walk(stepsLeft - 1, arrived);
      },
    });
  }
}
screen(UI_Name_ActionFJTX, ActFJTXLayer);
firstArt(UI_Name_ActionFJTX, () => [GAMES_ATLAS, TABLE.dice, ANIMATION.die]);
