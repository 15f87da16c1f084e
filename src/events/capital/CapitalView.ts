import { getTimeNow, SECOND } from '@/core/clock';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, Picture, type Placement } from '@/engine';
import { areTotalsHeld, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { loginState } from '@/session/state';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { says } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { getVipSkin } from '@/ui/kit/badges';
import { btnAddClick } from '@/ui/kit/buttons';
import type { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { LOOK } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { SideButton } from '@/ui/kit/SideButton';
import { topWindow } from '@/ui/precedence';
import { showBuyDiamond } from '@/ui/rewards';
import { Dialog, UI_Name_Bwly_GetReward, UI_Name_Shop } from '@/ui/screens';
import { openInTurn } from '@/ui/turns';
import { POST_TITLES, VAULT } from './art';
import { goToCapital } from './entrance';
import {
  CMD_BWLY_CD,
  CMD_BWLY_GETBOX,
  CMD_BWLY_GETOPEN,
  CMD_BWLY_INFO,
  CMD_BWLY_USE_SKILL,
  type Guard,
} from './messages';
import { type Capital, capital } from './state';
import * as texts from './texts';

const madeWayAt = loginState(() => 0);

/** More than lies between two questions. */
const LED_BACK_MS = 45 * SECOND;

/**
 * A server that is late in changing phases may lead back to the screen that has just made way. That one stays and asks
 * for as long as the answer is the same, or it would close and open without end.
 */
export function isLedBack() {
  const isSo = getTimeNow() - madeWayAt.get() < LED_BACK_MS;
  if (isSo) madeWayAt.set(getTimeNow());
  return isSo;
}

/** The window of the three screens of the capital's defence. Each draws the event's record anew when it changes. */
export abstract class CapitalView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  /** What is left of the phase. */
  abstract readonly lab_time: Countdown;

  constructor(painting: string) {
    super();
    const title = 'word/baoweiluoyang.png';
    this.board = this.add(new Board({ x: 12, y: 100, width: 616, height: 920, title, painting, help: true }));
  }

  protected abstract updateUI(event: Capital, old: Capital | undefined): void;

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    const refusals = {
      noDiamonds: showBuyDiamond,
      cooling: says(texts.TEXT_BWLY_ERROR_1),
      failed: says(texts.TEXT_BWLY_ERROR_2),
      limit: says(texts.TEXT_BWLY_ERROR_3),
      notYet: says(texts.TEXT_BWLY_ERROR_4),
      closed: closing(this, says(texts.TEXT_BWLY_ERROR_5)),
      noChest: says(texts.TEXT_BWLY_ERROR_6),
      levelTooLow: closing(this, REFUSAL.levelTooLow),
    };
    // The treasure and the call to heal ask too.
    for (const command of [CMD_BWLY_USE_SKILL, CMD_BWLY_CD, CMD_BWLY_GETBOX, CMD_BWLY_GETOPEN]) {
      this.listen(command, refusals);
    }
    // A server may say 0 or less while the phase still lasts: it is asked until it names the next.
    this.lab_time.askAgain = () => {
      if ((capital.get()?.nextopen ?? 0) > 0 && !isLedBack()) this.makeWay();
      else askAgain();
    };
    this.forget(capital);
    this.watch(capital, (event, old) => event && this.updateUI(event, old));
    const askAgain = this.keepAskingFor(CMD_BWLY_INFO, {}, refusals);
  }

  /**
   * Makes way for the screen of the phase that has begun, which opens in place of all others: not before the player has
   * left his fight or the shop.
   */
  makeWay() {
    const mayLeave = () => this.closing || (!areTotalsHeld() && topWindow() === this);
    const leave = () => {
      if (this.closing) return;
      this.close();
      madeWayAt.set(getTimeNow());
      goToCapital();
    };
    if (mayLeave()) leave();
    else openInTurn('phase', leave, mayLeave);
  }
}

/** The two screens that show all three guards, and lead to the shop and the treasure. */
export abstract class GuardsView extends CapitalView {
  readonly btn_shop = this.add(
    new SideButton(texts.TEXT_BWLY_BTN_LAB_1, 'tongyong/yinding.png', 'blue', { x: 96, y: 206, depth: 1 }),
  );
  readonly btn_reward = this.add(
    new SideButton(texts.TEXT_BWLY_BTN_LAB_2, 'tongyong/hd_tequanbaoxiang.png', 'gold', { x: 96, y: 316, depth: 1 }),
  );

  override init() {
    super.init();
    this.prefetch([VAULT]);
    btnAddClick(this.btn_shop, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_JINDING));
    btnAddClick(this.btn_reward, () => popUp(UI_Name_Bwly_GetReward));
    this.watch(TipRedPoints, () => {
      this.btn_reward.img_red.visible = getIsRed(TIP_TYPE.TYPE_BWLY_REWARD);
    });
  }
}

/** A gate's guard above his post's title and his name, or the vacancy. x and y are his feet. */
export class GuardPost extends Box {
  readonly img_hero: HeroFigure;
  readonly img_none = this.add(new Picture('word/xuweiyidai.png', { y: -60, anchor: 0.5 }));
  readonly img_bg = this.add(
    new Picture('tongyong/plate.png', { x: -122, y: 42, width: 244, height: 40, visible: false }),
  );
  readonly img_vip = this.img_bg.add(new Picture('', { x: 42, y: 20, height: 24, anchor: 0.5 }));
  readonly lab_name = this.img_bg.add(new Label('', { ...LOOK.light, x: 78, width: 154, height: 40, align: 'center' }));

  constructor(gate: number, { size, ...place }: Placement & { size: number }) {
    super(place);
    this.img_hero = this.add(new HeroFigure({ scale: size, playful: true }));
    this.add(new Picture(POST_TITLES[gate], { y: 22, height: 44, anchor: 0.5 }));
  }

  show(guard: Guard | null | undefined) {
    this.img_none.visible = !guard;
    this.img_bg.visible = this.img_hero.visible = Boolean(guard);
    if (!guard) return;
    this.img_hero.show(guard.besthero);
    this.img_vip.skin = getVipSkin(guard.vip);
    this.lab_name.text = guard.name;
  }
}
