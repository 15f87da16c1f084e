/** The popups that awakening and breakthrough share. A subclass draws its target into the room left for it. */

import { CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { itemsOf } from '@/core/rewards';
import { TEXT_ROLE_TUIHUATIP } from '@/core/texts';
import { gameData } from '@/session';
import { renew } from '@/session/line';
import type { State } from '@/session/state';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { CostRow, RefundRow } from '@/ui/kit/CostRow';
import { PriceButton } from '@/ui/kit/PriceButton';
import { COMMON_REFUSALS, showFloatRewardLayer, showTipGoLayer } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { type Awakenable, type Awakening, awakenCosts, awakenRefund } from '../awakening';
import { type Awakened, CMD_AWAKEN_DOWN, CMD_AWAKEN_NUM, CMD_AWAKEN_UP } from '../messages';
import { TEXT_ROLE_AWAKEN_INFO3, TEXT_ROLE_AWAKEN_INFO5 } from '../texts';

/** The hero or the piece, wherever it is kept. The replies do not name it, so the popups write its level. */
export interface AwakenSubject<Target> extends Pick<State<Target>, 'get' | 'watch'> {
  /** `consumed` is the unique id of the copy that has left the bag for it. */
  change(members: { awaken: number }, consumed?: number): void;
}

export interface AwakenWords {
  title: string;
  costs: string;
  button: string;
  noCopy: string;
  notAllowed: string;
  atLimit: string;
}

/** Raises level by level. The subclass has the room from y 190 to 756, and that of the costs at the highest level. */
export abstract class AwakenScreen<Target extends Awakenable> extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866 }));
  readonly list_cost = this.add(new CostRow({ x: 40, y: 762 }));
  readonly btn_back = this.add(new TextButton(TEXT_ROLE_AWAKEN_INFO3, 'blue', { x: 170, y: 945, height: 60 }));
  readonly btn_waken = this.add(new TextButton('', 'gold', { x: 420, y: 945, height: 60, width: 224 }));

  protected abstract readonly kind: Awakening<Target>;
  protected abstract readonly words: AwakenWords;
  protected subject!: AwakenSubject<Target>;
  private onHand = { items: 0, copies: 0 };
  private copy?: number;
  private isCountDue = () => false;

  protected abstract draw(target: Target, isAtLimit: boolean): void;
  protected abstract celebrate(reply: Awakened): void;
  protected abstract openReversal(): void;

  protected override get details() {
    return [this.list_cost];
  }

  protected bindTo(subject: AwakenSubject<Target>) {
    this.subject = subject;
    this.board.title = this.words.title;
    this.list_cost.lab_title.text = this.words.costs;
    this.btn_waken.text = this.words.button;
    btnAddClick(this.btn_waken, () => this.buttonWaken(), 'once');
    btnAddClick(this.btn_back, () => (subject.get().awaken ? this.openReversal() : showTipLayer(TEXT_ROLE_TUIHUATIP)));
    this.watch(subject, (target, before) => {
      this.draw(target, !awakenCosts(this.kind, target));
      this.drawCosts();
      if (target.awaken !== before.awaken) this.isCountDue = renew(() => this.askCounts());
    });
    this.askCounts();
  }

  private askCounts() {
    const { type, itemId } = this.kind;
    const take = (counts: Partial<typeof this.onHand>) => {
      Object.assign(this.onHand, counts);
      this.drawCosts();
    };
    // The last one may just have been used up; it must not be offered again, even if no answer comes.
    this.copy = undefined;
    this.ask(
      CMD_BAG_ITEM_COUNT,
      { unused: 0, id: itemId },
      { done: ({ count }) => take({ items: count }), failed: showError },
    );
    this.ask(
      CMD_AWAKEN_NUM,
      { type, uniqueid: this.subject.get().uniqueid, from: 0, to: 1 },
      {
        done: ({ count, copies }) => {
          this.copy = copies?.[0]?.uniqueid;
          take({ copies: count });
        },
        failed: showError,
      },
    );
  }

  private drawCosts() {
    const costs = awakenCosts(this.kind, this.subject.get());
    const { copies, items } = this.onHand;
    this.list_cost.visible = costs !== undefined;
    if (costs) this.list_cost.show([{ ...costs.copy, owned: copies }, { ...costs.items, owned: items }, costs.silver]);
  }

  private buttonWaken() {
    if (this.isCountDue()) return;
    const { kind, words, subject, copy } = this;
    if (!awakenCosts(kind, subject.get())) return showTipLayer(words.atLimit);
    if (copy === undefined) return showTipLayer(words.noCopy);
    this.ask(
      CMD_AWAKEN_UP,
      { type: kind.type, uniqueid: subject.get().uniqueid, copy },
      {
        done: ({ record }) => {
          subject.change({ awaken: record.awaken ?? 0 }, copy);
          this.celebrate(record);
        },
        ...COMMON_REFUSALS,
        noItems: () => showTipGoLayer(itemsOf(kind.itemId, this.onHand.items)),
        impossible: says(words.notAllowed),
        limit: says(words.atLimit),
      },
    );
  }
}

/** Undoes the last level, and closes with the first. The subclass has the room from y 280 to 660. */
export abstract class ReversalScreen<Target extends Awakenable> extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 230, width: 608, height: 694, title: 'word/tuihua.png' }));
  readonly list_back = this.add(new RefundRow({ x: 40, y: 668, title: TEXT_ROLE_AWAKEN_INFO5 }));
  readonly btn_back = this.add(new PriceButton(TEXT_ROLE_AWAKEN_INFO3, 'red', { x: 320, y: 856 }));

  protected abstract readonly kind: Awakening<Target>;

  /** Only for a target that has a level to lose. */
  protected abstract draw(target: Target): void;

  override init(subject: AwakenSubject<Target>) {
    btnAddClick(this.btn_back, () => this.buttonBack(subject));
    this.watch(gameData.game.diamondNum, () => this.btn_back.showPrice(this.kind.reversalPrice));
    this.watch(subject, (target) => {
      if (!target.awaken) return this.close();
      this.draw(target);
      this.list_back.show(awakenRefund(this.kind, target));
    });
  }

  private buttonBack(subject: AwakenSubject<Target>) {
    this.ask(
      CMD_AWAKEN_DOWN,
      { type: this.kind.type, uniqueid: subject.get().uniqueid },
      {
        done({ record, refund }) {
          subject.change({ awaken: record.awaken ?? 0 });
          showFloatRewardLayer(refund);
        },
        ...COMMON_REFUSALS,
      },
    );
  }
}
