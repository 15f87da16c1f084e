/*
 * Presents the first offer in a queue of encounters and lets the player take it or pass on to the
 * next. The queue arrives with MYSTERY_INFO and with the replies to both requests, and showFirst
 * draws its head or closes the screen when it is empty. The offer field remembers the head on
 * view, so the same one arriving again is not replayed. One view serves robbers and sales alike,
 * so each kind has to set all the shared parts that the other may have changed.
 */
import { formatNum } from '@/core/format';
import { TEXT_XYCJ_MSG4 } from '@/core/texts';
import { Ease, shownItems, stopTweens, tween } from '@/engine';
import { gameData } from '@/session';
import { type CommodityRow, costOf, goodsOf } from '@/shop/commodities';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { COMMON_REFUSALS, describeReward, showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_Mystery } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { PAINTING } from './art';
import { MysteryView, STRANGER } from './MysteryView';
import { CMD_ACT_SECRET_GET, CMD_ACT_SECRET_NEXT, MYSTERY_INFO, type MysteryOffer } from './messages';
import { mysteryTerms } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    MysteryLayer: MysteryLayer;
  }
}

const ROBBER = 'res/ani/hero/zhangbao.ani';
const PEDLAR = 'res/ani/hero/huatuo.ani';
const ARRIVAL_MS = 500;

/** The first of the waiting encounters: a robber to outmatch, or a sale. */
export class MysteryLayer extends MysteryView {
  private offer?: MysteryOffer;

  protected override get details() {
    return [this.btn_next, this.btn_buy, this.img_red];
  }

  override init() {
    this.closeOnTap(this.imgbg);
    btnAddClick(this.btn_next, () => this.giveUp(), 'once');
    btnAddClick(this.btn_buy, () => this.take(), 'once');
    this.forget();
    // The listener takes the queue from the answer, so it is in place before the asking begins;
    // the request below handles only failure.
    this.listen(MYSTERY_INFO, {
      done: ({ queue }) => {
        // Compared by content, because a new message brings new objects. An unchanged head leaves
        // the figure standing instead of making it step in again. With no offer on view the test
        // fails, so an empty queue still reaches showFirst and closes the screen.
        const isShown = this.offer && JSON.stringify(queue.array[0]) === JSON.stringify(this.offer);
        if (!isShown) this.showFirst(queue.array);
      },
    });
    this.keepAskingFor(MYSTERY_INFO, {}, { failed: showError });
  }

  private giveUp() {
    this.ask(
      CMD_ACT_SECRET_NEXT,
      {},
      {
        done: ({ queue }) => this.showFirst(queue.array),
        failed: showError,
        empty: () => this.close(),
        closed: says(TEXT_XYCJ_MSG4),
      },
    );
  }

  private take() {
    this.ask(
      CMD_ACT_SECRET_GET,
      {},
      {
        done: ({ queue, rewards }) => {
          // The rewards are shown first, since showFirst may close this screen when nothing is
          // left in the queue.
          showRewardLayer(rewards);
          this.showFirst(queue.array);
        },
        ...COMMON_REFUSALS,
        closed: says(TEXT_XYCJ_MSG4),
        powerTooLow: says(texts.TEXT_MYSTERY_MSG4),
        expired: says(texts.TEXT_MYSTERY_MSG6),
      },
    );
  }

  private showFirst(offers: MysteryOffer[]) {
    // A missing list is treated like an empty one.
    const offer = offers?.[0];
    this.offer = offer;
    // Requests name no offer, so the next one must have been seen.
    shownItems.set(this, offer);
    if (!offer) return this.close();
    // The wording depends on whether another offer follows: two in the queue give the first text,
    // a single one the second.
    this.btn_next.text = offers.length > 1 ? texts.TEXT_MYSTERY_INFO0_2 : texts.TEXT_MYSTERY_INFO0_6;
    const terms = mysteryTerms(offer.id);
    if (!terms) return;
    this.cell.show(goodsOf(terms.bundle)[0]).visible = true;
    this.pal_frame1.visible = terms.isRobber;
    this.pal_frame2.visible = !terms.isRobber;
    this.stepIn(terms.isRobber ? ROBBER : PEDLAR);
    if (terms.isRobber) this.showRobber(offer.fight ?? 0);
    else this.showSale(terms.bundle, offer.endtime ?? 0);
  }

  private stepIn(figure: string) {
    const { ani_role } = this;
    ani_role.source = figure;
    ani_role.play('ani_stand', { loop: true });
    // An earlier arrival may still be running when the next offer comes. It has to be stopped
    // before the figure is put back, or the old tween would go on moving it too. The figure then
    // fades in from 60 to the right over half a second.
    stopTweens(ani_role);
    Object.assign(ani_role, { x: STRANGER.x + 60, alpha: 0 });
    tween(ani_role, { x: STRANGER.x, alpha: 1 }, ARRIVAL_MS, { ease: Ease.quadOut });
  }

  private showRobber(power: number) {
    const own = gameData.game.fightValue.get();
    // Equal power is enough to win. The result changes only the look of the button, which can be
    // tapped either way; a refusal is answered by powerTooLow.
    const wins = own >= power;
    this.lab_frame1_info5.text = power;
    this.lab_frame1_info6.text = own;
    this.lab_frame1_info4.color = this.lab_frame1_info6.color = wins ? COLOR.gain : COLOR.loss;
    this.btn_buy.text = wins ? texts.TEXT_MYSTERY_INFO0_5 : texts.TEXT_MYSTERY_INFO0_8;
    this.btn_buy.tone = wins ? 'green' : 'red';
    this.img_red.visible = wins;
  }

  private showSale(bundle: CommodityRow, deadline: number) {
    // Both prices share the icon of the first cost. With no cost, or none that can be described,
    // the icon is left empty.
    const [cost] = costOf(bundle);
    this.img_baseicon.skin = this.img_curicon.skin = (cost && describeReward(cost)?.icon) ?? '';
    this.lab_frame2_info5.show(formatNum(bundle.original));
    this.lab_frame2_info6.text = formatNum(bundle.costnum);
    this.lab_frame2_info7.until = deadline;
    this.btn_buy.text = texts.TEXT_MYSTERY_INFO0_3;
    // The tone and the red mark are set again here because a robber shown before may have left the
    // button red or the mark lit.
    this.btn_buy.tone = 'green';
    this.img_red.visible = false;
  }
}
screen(UI_Name_Mystery, MysteryLayer);
// Both figures are listed, since one visit can bring a robber and a pedlar in turn.
firstArt(UI_Name_Mystery, () => [ACTIVITY_ATLAS, PAINTING.road, ROBBER, PEDLAR]);
