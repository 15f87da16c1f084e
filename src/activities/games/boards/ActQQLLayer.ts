/*
 * Runs a guessing game with three holes. The player picks a prize and begins; the server's answer
 * is kept while the mole hops about and the count-in plays, then a single strike is awaited. The
 * strike stages the outcome already known, and showResult releases the rewards and makes the board
 * ready for another play. The begin button is hidden from the answer to the result, and picking
 * and the score both go by whether it is visible.
 */
import { random } from '@/core/numbers';
import { res } from '@/core/res';
import { counted, itemsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_QQL_INFO2, TEXT_ZZLB_MSG4 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, clock, Digits, FrameAnimation, Label, List, Picture, stopTweens, Timeline } from '@/engine';
import { GAME_LOG_TYPE } from '@/logs/messages';
import { openLog } from '@/logs/openLog';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick, scaleImg, TextButton } from '@/ui/kit/buttons';
import { Purse } from '@/ui/kit/ExchangeList';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { describeReward, keepUntilPlayed, RewardCell } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActionQQL } from '@/ui/screens';
import { Fountain } from '../../Fountain';
import { ANIMATION, GAMES_ATLAS, LARGE_DIGITS, TABLE } from '../art';
import { type BoardGameState, CMD_ACT_GUESS_RND } from '../messages';
import { WHACK } from '../rules';
import * as texts from '../texts';
import { BoardGameScreen, MAIN_BUTTON } from './BoardGameScreen';

declare module '@/ui/screens' {
  interface Screens {
    ActQQLLayer: ActQQLLayer;
  }
}

const MOLE = { rise: 'ani1', duck: 'ani2', rest: 'ani3', struck: 'ani4' };
const HOLES = [
  { x: 140, y: 500 },
  { x: 320, y: 520 },
  { x: 500, y: 500 },
];
const REVEAL_MS = 500;

class Hole extends Box {
  readonly ani_mouse = this.add(new FrameAnimation(ANIMATION.mole, { x: 85, y: 140, scale: 1.25, play: false }));

  constructor(place: { x: number; y: number }, index: number) {
    // The anchor falls at 85 across and 140 down in a box of 170 by 175, which is just where
    // ani_mouse stands. The place given for a hole is therefore the mole's own.
    super({ ...place, name: `img_mouse${index + 1}`, width: 170, height: 175, anchor: [0.5, 0.8] });
    this.empty();
  }

  empty() {
    this.ani_mouse.showFrame(MOLE.rise);
  }
}

class PrizeChoice extends RewardCell {
  readonly img_select = this.add(new Picture('youxi/cell_frame.png', { x: 42, y: 42, anchor: 0.5 }));
  readonly img_select2 = this.add(new Picture('tongyong/check_on.png', { x: 76, y: 8, anchor: 0.5 }));

  constructor() {
    // The tooltip is off because a tap on a cell picks the prize.
    super({ caption: 'tagged', tooltip: false, shining: false });
    // The name stays legible within the pulsing frame.
    for (const part of [this.img_caption, this.lab_name]) if (part) part.depth = 1;
  }

  /**
   * Also called with false, as a fill sets it on cells that may have been picked before; the pulse
   * is then stopped along with hiding the frame.
   */
  set picked(isPicked: boolean) {
    this.img_select.visible = this.img_select2.visible = isPicked;
    if (isPicked) scaleImg(this.img_select, 1.04, 0.94);
    else stopTweens(this.img_select);
  }
}

/** Three, two, one, and the question. */
class CountIn extends Box {
  private readonly timeline = new Timeline(this, 15);

  constructor() {
    super({ x: 38, y: 264, width: 564, height: 200, visible: false });
    const middle = { x: 282, y: 70, anchor: 0.5 };
    const band = this.clip().add(new Picture('tongyong/heidi1.png', { ...middle, width: 600, height: 100 }));
    this.timeline.track(band, { scaleY: { 0: 0, 3: 1 }, alpha: { 0: 0, 3: 1 }, x: { 60: 282, 62: 692 } });
    // The digits 3, 2 and 1 come in at frames 1, 14 and 27 and are gone at 15, 28 and 41, so one
    // enters just before the last has left. The question follows at 40.
    for (const [index, from] of [1, 14, 27].entries()) {
      const gone = 15 + 13 * index;
      this.timeline.track(this.add(new Digits(LARGE_DIGITS, { ...middle, height: 50, value: 3 - index })), {
        scale: { [from]: 6, [from + 4]: 2 },
        alpha: { [from]: 0, [from + 4]: 1, [gone - 1]: 1, [gone]: 0 },
      });
    }
    this.timeline.track(this.add(new Picture('word/ccwzn.png', middle)), {
      scale: { 40: 6, 43: 1.8 },
      alpha: { 40: 0, 43: 1, 59: 1, 61: 0 },
      x: { 59: 282, 61: -93 },
    });
  }

  /**
   * Hides itself before it calls done, so the holes are clear when the strike is awaited.
   */
  play(done: () => void) {
    this.visible = true;
    this.timeline.play({
      done: () => {
        this.visible = false;
        done();
      },
    });
  }
}

/** The whack-and-guess game. The server has settled a play before it is shown: which hole is struck changes nothing. */
export class ActQQLLayer extends BoardGameScreen {
  readonly score = this.add(new Purse({ x: 60, y: 252, width: 150 }));
  readonly coins = this.add(new Purse({ x: 230, y: 252, width: 150 }));
  readonly btn_log = this.add(new TextButton(TEXT_QQL_INFO2, 'blue', { x: 532, y: 252, width: 108, height: 56 }));
  readonly holes = HOLES.map((place, index) => this.add(new Hole(place, index)));
  readonly lab_info1 = this.add(
    new Label(texts.TEXT_QQL_PICK, { ...LOOK.menu, color: COLOR.gold, x: 320, y: 596, anchor: 0.5 }),
  );
  readonly list_reward = this.add(
    new List(() => new PrizeChoice(), {
      x: 46,
      y: 616,
      width: 548,
      height: 266,
      columns: 5,
      gapX: 25,
      gapY: 8,
      padding: 14,
    }),
  );
  readonly btn_begin = this.add(new PriceButton(texts.TEXT_QQL_BEGIN, 'gold', MAIN_BUTTON));
  readonly ani_hand = this.add(new FrameAnimation(ANIMATION.hand, { x: 320, y: 440, visible: false }));
  readonly ani_hammer = this.add(new FrameAnimation(ANIMATION.hammer, { scale: 1.15, play: false, visible: false }));
  readonly sparks = this.add(new Fountain());
  private readonly countIn = this.add(new CountIn());
  /**
   * An index into the prize table; -1 means that nothing is picked.
   */
  private selectIndex = -1;
  /** The hole that the mole is in, from 0. */
  private randMouse = random(0, HOLES.length - 1);
  /** The play that waits for its one strike. */
  private unstruck?: { isWon: boolean; tell(): void };

  constructor() {
    super(WHACK, {
      title: 'youxi/title_whack.png',
      painting: TABLE.whack,
      milestones: [texts.TEXT_QQL_SHOP, TIP_TYPE.TYPE_QQL_REWARD],
      tokens: [texts.TEXT_QQL_OBTAIN, TIP_TYPE.TYPE_QQL_COIN],
    });
  }

  /**
   * Looked up anew at each use, so randMouse must be changed before play is called if the mole is
   * to come up elsewhere.
   */
  private get mole() {
    return (this.holes[this.randMouse] as Hole).ani_mouse;
  }

  override init() {
    super.init();
    const coin = itemsOf(WHACK.token, 1);
    this.score.img_icon.skin = 'youxi/points.png';
    this.coins.img_icon.skin = describeReward(coin)?.icon ?? '';
    this.btn_begin.showPrice(coin, 1);
    btnAddClick(this.btn_log, () => openLog(GAME_LOG_TYPE.GAME_LOG_QQL));
    btnAddClick(this.btn_begin, () => this.begin(), 'again');
    // The holes can be tapped at all times; strike itself ignores a tap when no play is waiting.
    for (const [index, hole] of this.holes.entries()) hole.onTap(() => this.strike(index));
    this.own(() => this.ani_hammer.stop());
    this.mole.play(MOLE.rest, { loop: true });
    this.pick(-1);
  }

  protected drawTokens(count: number) {
    this.coins.show(itemsOf(WHACK.token, count));
    this.btn_begin.showPrice(itemsOf(WHACK.token, 1), count);
  }

  protected drawProgress({ score = 0 }: BoardGameState) {
    // During a play the old score stays, since a new one would give away the result before the
    // strike. showResult draws it afterwards.
    if (this.btn_begin.visible) this.score.lab_num.text = score;
  }

  /**
   * Refills the list so that only the given prize is marked. Tapping the marked prize passes -1
   * and clears the choice, and taps do nothing while a play is being shown.
   */
  private pick(picked: number) {
    this.selectIndex = picked;
    this.list_reward.fill(tableRows(res.Json.JSON_ActBurrow), (cell, row, index) => {
      cell.show(counted(tripleOf(row, 'reward'))).picked = index === picked;
      cell.onTap(() => this.btn_begin.visible && this.pick(index === picked ? -1 : index));
    });
  }

  private begin() {
    const row = tableRows(res.Json.JSON_ActBurrow)[this.selectIndex];
    // With nothing picked the index is -1 and finds no row, so the player gets a hint and nothing
    // is asked of the server.
    if (!row) return void showTipLayer(texts.TEXT_QQL_NO_PICK);
    this.till.ask(
      CMD_ACT_GUESS_RND,
      { id: row.id },
      {
        done: ({ isWon, rewards }) => {
          // A lost play holds an empty list, so tell can be called in the same way for both
          // outcomes.
          const tell = keepUntilPlayed(this, isWon ? rewards : []);
          this.renewTokens();
          this.btn_begin.visible = false;
          this.hop();
          this.countIn.play(() => {
            for (const hole of this.holes) hole.empty();
            // Set only when the count-in is over, so earlier taps on the holes have no effect. The
            // holes are emptied first because the mole has been hopping until now.
            this.unstruck = { isWon, tell };
            this.ani_hand.visible = true;
          });
        },
        failed: showError,
        noItems: says(texts.TEXT_QQL_NO_COINS),
        closed: says(TEXT_ZZLB_MSG4),
      },
    );
  }

  private moveMoleFrom(hole: number) {
    // Adds 1 or 2 and wraps at 3, so the mole cannot come up where it was: from hole 2 it goes to
    // 0 or 1.
    this.randMouse = (hole + random(1, HOLES.length - 1)) % HOLES.length;
  }

  /**
   * Starts itself again after each rise and has no end of its own; the end of the count-in breaks
   * it off by emptying the holes.
   */
  private hop() {
    this.mole.play(MOLE.duck, {
      done: () => {
        // The mole moves only once it has ducked, so it goes down in the old hole and comes up in
        // the new one.
        this.moveMoleFrom(this.randMouse);
        this.mole.play(MOLE.rise, { done: () => this.hop() });
      },
    });
  }

  private strike(hole: number) {
    const play = this.unstruck;
    if (!play) return;
    // Cleared before the hammer falls, so a second tap during its swing finds no play and one
    // answer gives one strike.
    this.unstruck = undefined;
    this.ani_hand.visible = false;
    const { x = 0, y = 0 } = HOLES[hole] ?? {};
    this.ani_hammer.position.set(x, y - 16);
    this.sparks.position.set(x, y - 40);
    this.ani_hammer.visible = true;
    this.ani_hammer.play(undefined, {
      done: () => {
        this.ani_hammer.visible = false;
        // Makes the picture agree with the answer. If hole 1 is struck, a win puts the mole in
        // hole 1 and a loss lets it rise in 0 or 2.
        if (play.isWon) this.randMouse = hole;
        else this.moveMoleFrom(hole);
        this.mole.play(play.isWon ? MOLE.struck : MOLE.rise, { loop: play.isWon });
        if (play.isWon) this.sparks.spout('youxi/points.png', 16, [30, 130]);
        // Leaves the mole in view for half a second before the result covers it.
        clock.once(this, REVEAL_MS, () => this.showResult(play.isWon, play.tell));
      },
    });
  }

  private showResult(isWon: boolean, tell: () => void) {
    tell();
    if (!isWon) showTipLayer(texts.TEXT_QQL_LOST);
    this.mole.play(MOLE.rest, { loop: true });
    // Must come before drawProgress, which leaves the score as it is while the button is hidden.
    this.btn_begin.visible = true;
    if (this.info) this.drawProgress(this.info);
    // The choice is cleared after each play, so the next one needs a fresh pick.
    this.pick(-1);
  }
}
screen(UI_Name_ActionQQL, ActQQLLayer);
firstArt(UI_Name_ActionQQL, () => [GAMES_ATLAS, TABLE.whack, LARGE_DIGITS, ANIMATION.mole, ANIMATION.hammer]);
