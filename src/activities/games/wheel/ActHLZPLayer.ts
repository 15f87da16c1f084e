/*
 * Runs the wheel: a spin is asked of the server, and the reply names the cell where the light
 * stops and the rewards to show. `wheel` supplies the price, the free spins and the total, and a
 * change to it leads to `draw`, while the tabs choose the prize set put into the cells. During an
 * animated run the till stays shut and the reward window is held back; `step` lets go of both at
 * the end. Cells count from 1, so 0 in `scrollIndex` or `litCell` means that there is none yet.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { huanlezhuanpanmeirichongzhicishu } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { type Reward, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { formatUnixtimestamp } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { clock, Ease, tween, tweenFrom } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp, showRules } from '@/ui/kit/navigation';
import { closing } from '@/ui/kit/refusals';
import { TabBar } from '@/ui/kit/TabBar';
import { Till } from '@/ui/kit/Till';
import { COMMON_REFUSALS, holdRewardLayer, showDrawnRewards } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActionHLZP, UI_Name_ActionHLZP_SHOP, UI_Name_ActionHLZP_SHOP2 } from '@/ui/screens';
import { GAMES_ATLAS, TABLE } from '../art';
import { CMD_ACT_HLZP_INFO, CMD_ACT_HLZP_ROLL } from '../messages';
import { followActivity, notBegun } from '../playing';
import { WHEEL_CELLS, wheelSet, wheelSteps } from '../rules';
import { wheel } from '../state';
import * as texts from '../texts';
import { WheelView } from './WheelView';

declare module '@/ui/screens' {
  interface Screens {
    ActHLZPLayer: ActHLZPLayer;
  }
}

const RUN_MS = 2000;
const PAUSE_MS = 200;
/**
 * Whole turns bring the disc back to the angle it started from, so the prize is told by the light
 * on the ring and not by the disc.
 */
const DISC_TURNS = 3;

/**
 * A Map keeps one entry for a repeated key, in the order of first appearance, so the many rows of
 * a set yield one tab name. The tab index plus 1 is later used as the type, so the table has to
 * introduce its types as 1, 2, 3 without gaps.
 */
const setNames = () => [
  ...new Map(tableRows(res.Json.JSON_act_actturntable).map((row) => [row.type, row.name])).values(),
];

/** The happy wheel. */
export class ActHLZPLayer extends WheelView {
  readonly lst_items = this.add(new TabBar(setNames(), { x: 52, y: 222, width: 536, gap: 4 }));
  private readonly till = new Till(this);
  /** The cell of the last stop, from 1. */
  private scrollIndex = 0;
  private litCell = 0;

  protected override get details() {
    return [this.lab_time, this.pro_box, this.lab_free];
  }

  override init() {
    const refusals = { ...COMMON_REFUSALS, closed: closing(this, notBegun) };
    this.expect(UI_Name_ActionHLZP_SHOP, UI_Name_ActionHLZP_SHOP2);
    // The remainder by 100 is the cell to stop at: a prize of 203 stops at cell 3.
    btnAddClick(this.btn_get, () => {
      this.till.ask(
        CMD_ACT_HLZP_ROLL,
        { type: this.lst_items.selectedIndex + 1 },
        { ...refusals, done: ({ prize, rewards }) => this.scroll(prize % 100, rewards) },
      );
    });
    btnAddClick(this.btn_shop, () => popUp(UI_Name_ActionHLZP_SHOP));
    btnAddClick(this.btn_box, () => popUp(UI_Name_ActionHLZP_SHOP2));
    btnAddClick(this.btn_help, () => showRules(this));
    // Tabs are locked while the till is shut, or the cells would change their prizes under the
    // running light.
    this.lst_items.mayChoose = () => !this.till.isShut;
    // Tabs count from 0 and prize sets from 1.
    this.lst_items.onSelect = (index) => this.drawSet(index + 1);
    this.lst_items.select(0);
    this.light(1);
    this.watch(TipRedPoints, () => {
      this.img_red2.visible = getIsRed(TIP_TYPE.TYPE_HLZP_TIMES);
      this.img_boxred.visible = getIsRed(TIP_TYPE.TYPE_HLZP_REWARD);
    });
    this.watchAll([wheel, gameData.game.diamondNum], () => this.draw());
    followActivity(this, ACTIONLIST_TYPE.TYPE_欢乐转盘, () => this.ask(CMD_ACT_HLZP_INFO, {}, refusals));
  }

  private drawSet(type: number) {
    const rows = wheelSet(type);
    // A cell without a row is passed undefined, so that a shorter set does not keep the prize of
    // the set before.
    for (const [index, { prize }] of this.cells.entries()) prize.show(rows[index] && tripleOf(rows[index], 'reward'));
  }

  private draw() {
    const info = wheel.get();
    const free = huanlezhuanpanmeirichongzhicishu();
    if (info?.starttime) {
      this.lab_time.text = format(texts.TEXT_HLZP_LAB_4, ...[info.starttime, info.endtime].map(formatUnixtimestamp));
    }
    if (info && info.cost > 0) this.btn_get.showPrice(info.cost);
    else this.btn_get.showFree();
    // Free spins are shown only while the next spin costs nothing. With 3 a day and 1 used this
    // gives 2/3.
    this.lab_free.text = info && info.cost <= 0 ? `${texts.TEXT_HLZP_LAB_3}${free - info.times}/${free}` : '';
    const spins = info?.totaltimes ?? 0;
    // Finds the next box to reach, which needs the table sorted by rising condition. With
    // conditions 10 and 30 and 12 spins made, the bar shows 12 of 30; a condition equal to the
    // spins counts as reached.
    const next = info && tableRows(res.Json.JSON_act_actturntablereward).find(({ condition }) => condition > spins);
    if (next) this.pro_box.show(spins, next.condition);
    else this.pro_box.show(1, 1, '100%');
  }

  private light(number: number) {
    // The light can rest on one cell for many frames, and setting `lit` again would restart its
    // tweens in each of them.
    if (number === this.litCell) return;
    // Before the first light `litCell` is 0, which finds no cell to put out.
    const [from, to] = [this.cells[this.litCell - 1], this.cells[number - 1]];
    if (from) from.lit = false;
    if (to) to.lit = true;
    this.litCell = number;
  }

  private scroll(cell: number, rewards: Reward[]) {
    const from = this.scrollIndex;
    // Stored before the branch for skipping, so the next run starts from this cell whether or not
    // this one was animated.
    this.scrollIndex = cell;
    if (this.check_skip.selected) {
      this.light(cell);
      showDrawnRewards(rewards);
      return;
    }
    // Both calls hand back the function that undoes them. `step` has to call each at the end, or
    // the rewards stay hidden and the till stays shut.
    const letGo = holdRewardLayer(this, rewards);
    const reopen = this.till.keepShut();
    this.bulbs.racing = true;
    tween(this.img_disc, { angle: this.img_disc.angle - 360 * DISC_TURNS }, RUN_MS, { ease: Ease.circInOut });
    const began = clock.now;
    const step = () => {
      // Progress is taken from the time passed and capped at 1, so the run lasts the same at any
      // frame rate and the last step lands exactly on the end.
      const progress = Math.min(1, (clock.now - began) / RUN_MS);
      // The remainder runs from 0, hence the 1 added at the end. Starting from cell 3, progress 0
      // lights cell 4. To stop on `cell`, the steps plus `from` have to come to `cell - 1` modulo
      // `WHEEL_CELLS`.
      this.light(((Math.floor(wheelSteps(from, cell) * Ease.circInOut(progress)) + from) % WHEEL_CELLS) + 1);
      if (progress < 1) return;
      clock.clear(this, step);
      reopen();
      this.bulbs.racing = false;
      const won = this.cells[cell - 1];
      if (won) tweenFrom(won, { scale: 1.35 }, 2 * PAUSE_MS, { ease: Ease.backOut });
      // The rewards wait a moment so that the player sees the winning cell jump before a window
      // covers it.
      clock.once(this, PAUSE_MS, letGo);
    };
    clock.everyFrame(this, step);
  }
}
screen(UI_Name_ActionHLZP, ActHLZPLayer);
firstArt(UI_Name_ActionHLZP, () => [GAMES_ATLAS, TABLE.wheel]);
