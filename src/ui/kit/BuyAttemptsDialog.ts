import { steppedPrice } from '@/core/numbers';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import type { State } from '@/session/state';
import { Dialog } from '../screens';
import { Board, backdrop, leavesDialog } from './Board';
import { btnAddClick, TextButton } from './buttons';
import { LOOK } from './looks';
import { PriceButton } from './PriceButton';
import { Stepper } from './Stepper';
import * as texts from './texts';

export interface Attempts {
  held: number;
  boughtToday: number;
  /** How many more can be bought now. */
  canBuy: number;
}

export interface AttemptsOffer<Standing> {
  /** The feature's state. Once it shows a purchase or a sweep, the count goes back to 0. */
  state: Pick<State<Standing>, 'get' | 'watch'>;
  attempts(standing: Standing): Attempts;
  /** Diamonds for the n-th attempt bought today. */
  priceOf(nth: number): number;
  /** Never called with 0. */
  buy(count: number): void;
  /** The count at opening; 1 unless given. */
  start?: number;
  /** The count is of fights: the attempts held are used first, and only the missing ones are bought. */
  isSweep?: boolean;
}

const LINE = { ...LOOK.row, x: 120, width: 400, align: 'center' } as const;

/** The base of every dialog that sells attempts: its `init` only calls `offer`. */
export class BuyAttemptsDialog extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 44, y: 212, width: 552, height: 558, title: 'word/tiaozhancishu.png' }));
  readonly img_banner = this.add(new Picture('res/ui/drill_ground.png', { x: 84, y: 264 }));
  readonly btn_close = this.board.btn_close;
  readonly img_card = this.add(new Picture('tongyong/card.png', { x: 84, y: 420, width: 472, height: 212 }));
  readonly lab_last = this.add(new Label('', { ...LINE, y: 450 }));
  readonly stepper = this.add(new Stepper({ x: 320, y: 526 }));
  readonly lab_canbuy = this.add(new Label('', { ...LINE, ...LOOK.note, size: 20, y: 582 }));
  readonly btn_close2 = this.add(
    leavesDialog(new TextButton(texts.TEXT_ARENA_BUY_TIMES_LAB_3, 'blue', { x: 176, y: 686 })),
  );
  readonly btn_buy = this.add(new PriceButton(texts.TEXT_ARENA_BUY_TIMES_LAB_4, 'gold', { x: 434, y: 686 }));

  offer<Standing>({ state, attempts, priceOf, buy, start = 1, isSweep = false }: AttemptsOffer<Standing>) {
    const { stepper } = this;
    const free = ({ held }: Attempts) => (isSweep ? held : 0);
    const showPrice = () => {
      const now = attempts(state.get());
      this.btn_buy.showPrice(steppedPrice(priceOf, now.boughtToday, stepper.count - free(now)));
    };
    if (isSweep) this.btn_buy.text = texts.TEXT_ARENA_BUY_TIMES_LAB_5;
    stepper.count = start;
    stepper.onChange = showPrice;

    const showLimits = () => {
      const now = attempts(state.get());
      const canBuy = Math.max(0, now.canBuy);
      this.lab_last.text = texts.TEXT_ARENA_BUY_TIMES_LAB_1 + now.held;
      this.lab_canbuy.text = texts.TEXT_ARENA_BUY_TIMES_LAB_2 + canBuy;
      stepper.limit(canBuy + free(now));
      showPrice();
    };
    this.watch(state, (standing, old) => {
      const [now, before] = [attempts(standing), attempts(old)];
      if (now.boughtToday !== before.boughtToday || now.held < before.held) stepper.count = 0;
      showLimits();
    });
    this.watch(gameData.game.playerVipData, showLimits);
    this.watch(gameData.game.diamondNum, showPrice);
    btnAddClick(this.btn_buy, () => {
      if (stepper.count > 0) buy(stepper.count);
    });
  }
}
