/*
 * Lets the player collect levies, one at a time or all at once. Opening it draws from the levies,
 * level and VIP level already known and asks the server for fresh ones. Both buttons meet in
 * `sendCollect`, which either offers tokens, explains the lock or sends the command. The new
 * levies are stored by the handlers in `state.ts`, and the watcher then runs `updateUI`, so
 * nothing here counts levies down by itself.
 */
import { format } from '@/core/format';
import { yijianzhengshoutiaojian1, yijianzhengshoutiaojian2 } from '@/core/formulas/limits';
import { rewardsOf } from '@/core/rewards';
import { time2Str2 } from '@/core/timeFormat';
import { FrameAnimation, Label, Picture } from '@/engine';
import { gameData, getIsCanCollect } from '@/session';
import { showError, showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { RewardStrip, showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_Collect, UI_Name_CollectAdd } from '@/ui/screens';
import { CMD_TAX_COLLECT, CMD_TAX_INFO, LEVY_MODE } from './messages';
import { levyRowAt, mayLevyAll } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CollectLayer: CollectLayer;
  }
}

const { levy, playerLv, playerVipLv } = gameData.game;
/**
 * Filled in once when the module loads. With limits of 5 and 50 it reads VIP5或主公50级解锁.
 */
const UNLOCK_LINE = format(texts.TEXT_COLLECT_TIP, yijianzhengshoutiaojian1(), yijianzhengshoutiaojian2());
const BUTTON = { y: 858, width: 208, height: 72 };

/**
 * Reads the stores at each call, because a free levy, a level or a VIP level can change while the
 * dialog is open. Without levy data nothing counts as free.
 */
const isAllOpen = () => mayLevyAll(levy.get()?.isfree ?? false, playerVipLv.get(), playerLv.get());
const showUnlockLine = () => showTipLayer(UNLOCK_LINE);
const offerTokens = () => popUp(UI_Name_CollectAdd);

const TREASURY = 'res/ui/jinku.png';
const STARS = 'res/ani/effect_ui/xingxing.ani';
const COINS = 'res/ani/effect_ui/qianbidonghua.ani';

export class CollectLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 28, y: 204, width: 584, height: 756, title: 'word/zhengshou.png', painting: TREASURY }),
  );
  readonly ani_stars = this.add(new FrameAnimation(STARS, { x: 320, y: 480, scale: 1.3 }));
  readonly img_line = this.add(new Picture('tongyong/band_red.png', { x: 50, y: 606, width: 540, height: 44 }));
  readonly lab_1 = this.add(new Label(texts.TEXT_COLLECT_LAB_1, { ...LOOK.menu, x: 320, y: 628, anchor: 0.5 }));
  readonly img_card = this.add(new Picture('tongyong/card.png', { x: 62, y: 662, width: 516, height: 142 }));
  readonly lst_yield = this.add(new RewardStrip({ x: 72, y: 666, width: 220, size: 80, caption: 'tagged' }));
  readonly lab_times = this.add(new Label('', { ...LOOK.row, size: 25, x: 310, y: 680, width: 250, height: 36 }));
  readonly pro_times = this.add(new Bar('gold', { x: 308, y: 722, width: 250, height: 24 }));
  readonly lab_lasttime = this.add(
    new Countdown({
      ...LOOK.value,
      color: COLOR.gain,
      x: 310,
      y: 754,
      height: 30,
      words: (seconds) => texts.TEXT_COLLECT_ADD_TIME + time2Str2(seconds),
    }),
  );
  readonly btn_all = this.add(new TextButton(texts.TEXT_COLLECT_BTN_1, 'green', { ...BUTTON, x: 190 }));
  readonly lab_tip = this.add(new Label('', { ...LOOK.note, x: 190, y: 912, anchor: 0.5 }));
  readonly btn_get = this.add(new TextButton(texts.TEXT_COLLECT_BTN_2, 'gold', { ...BUTTON, x: 450 }));
  readonly img_red = addRedDot(this.btn_get);
  readonly ani_get = this.add(new FrameAnimation(COINS, { x: 320, y: 450, play: false, visible: false }));

  /** The login has told it, and every change since. */
  protected override get details() {
    return [];
  }

  override init() {
    // Both buttons go through the same checks; only the mode differs.
    btnAddClick(this.btn_all, () => this.sendCollect(LEVY_MODE.all), 'once');
    btnAddClick(this.btn_get, () => this.sendCollect(LEVY_MODE.one), 'again');
    // All three decide what is shown: the level picks the table row, and each of them can open the
    // button for all levies.
    this.watchAll([levy, playerLv, playerVipLv], () => this.updateUI());
    const refusals = { failed: showError, levelTooLow: closing(this, REFUSAL.levelTooLow) };
    this.keepAskingFor(CMD_TAX_INFO, {}, refusals);
  }

  private updateUI() {
    // Before any levy data has come the dialog shows no levies, no countdown target and nothing
    // free.
    const { usenum = 0, time = 0, isfree = false } = levy.get() ?? {};
    const row = levyRowAt(playerLv.get());
    const maximum = row?.maximum ?? 0;
    this.lst_yield.show(rewardsOf(row));
    this.lab_times.text = `${texts.TEXT_COLLECT_LAST_TIMES}${usenum}/${maximum}`;
    // The bar takes a share, not a count: 3 of 20 gives 0.15.
    this.pro_times.value = usenum / maximum;
    // Levies come back with time only below the maximum. A token can lift the count to it or
    // beyond, and then there is nothing to wait for.
    this.lab_lasttime.visible = maximum > usenum;
    this.lab_lasttime.until = time;
    // The line under the button says why all levies are open when they are free, and otherwise
    // what opens them.
    this.lab_tip.text = isfree ? texts.TEXT_COLLECT_TIP2 : UNLOCK_LINE;
    // Grey is only a look. The button still takes taps, and `sendCollect` answers them with the
    // unlock line.
    this.btn_all.tone = isAllOpen() ? 'green' : 'grey';
    this.img_red.visible = getIsCanCollect();
  }

  private sendCollect(mode: number) {
    // Comes before the unlock check, so a player with no levies is offered tokens whichever button
    // was tapped, even while levying all is locked.
    if ((levy.get()?.usenum ?? 0) <= 0) return offerTokens();
    // Saves a request that the server would refuse. The `locked` answers below show the same line
    // in case the server judges differently.
    if (mode === LEVY_MODE.all && !isAllOpen()) return showUnlockLine();
    this.ask(
      CMD_TAX_COLLECT,
      { mode },
      {
        done: ({ critnum, rewards }) => {
          // The answer has one `critnum` for all rewards, so it is copied onto each for display.
          // An answer without rewards passes undefined on.
          showFloatRewardLayer(rewards?.map((reward) => ({ ...reward, critnum })));
          this.ani_get.visible = true;
          // The coins play once and hide themselves at the end, or the last picture would stay
          // over the dialog.
          this.ani_get.play('play', { loop: false, done: () => (this.ani_get.visible = false) });
        },
        failed: showError,
        // The server may count fewer levies than the dialog knew. The player then hears why and
        // gets the same offer as with a known zero.
        noAttempts: () => {
          showTipLayer(texts.TEXT_COLLECT_NO_TIMES);
          offerTokens();
        },
        locked: showUnlockLine,
        alsoLocked: showUnlockLine,
      },
    );
  }
}
screen(UI_Name_Collect, CollectLayer);
// The paths are the constants the pictures above use, so the list cannot drift from what the
// dialog shows.
firstArt(UI_Name_Collect, () => [TREASURY, STARS, COINS]);
