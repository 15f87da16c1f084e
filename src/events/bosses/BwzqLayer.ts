/*
 * Shows the boss of the current bride contest and lets the player attack him, claim the reward or
 * open the two shops and the reward list. What is seen follows from `brideContest`: a watcher
 * redraws figure and hint whenever that record changes. Attack and claim send a request, show its
 * result, and ask for fresh information once the player has left the fight or the chest has
 * opened. Both do nothing while `isInfoDue` says that this information is outstanding.
 */
import { expectFight, expectGiant } from '@/battle/host/expectFight';
import { FIGHT_TYPE } from '@/battle/kinds';
import { heroRow } from '@/core/heroes/tables';
import { type FightOf, fought } from '@/core/net';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TEXT_GANG_BOSS_REWARD_ERROR_1, TEXT_TFLB_FIGHT_ERROR_1, TEXT_TFLB_FIGHT_ERROR_2 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Picture, RichText } from '@/engine';
import { renew } from '@/session/line';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { askHolding } from '@/ui/askHolding';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { closing } from '@/ui/kit/refusals';
import { SideButton } from '@/ui/kit/SideButton';
import {
  firstArt,
  screen,
  UI_Name_Bwzq,
  UI_Name_BwzqReward,
  UI_Name_BwzqShop,
  UI_Name_PDPL_Fight,
  UI_Name_Shop,
} from '@/ui/screens';
import { BRIDAL_STAGE, OFFER_LIGHT } from './art';
import { SIDE } from './BossView';
import { CMD_BWZQ_FIGHT, CMD_BWZQ_INFO, CMD_BWZQ_REWARD } from './messages';
import { brideContest } from './state';
import { TimedBossView } from './TimedBossView';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwzqLayer: BwzqLayer;
  }
}

type Fought = FightOf<typeof CMD_BWZQ_FIGHT>;

const YARD = 'res/maps/biwubg.png';
const HINT = { x: 8, y: 168, width: 150, height: 112 };
/**
 * One message for both requests that can be refused as closed, asking for information and
 * claiming.
 */
const notOpen = says(texts.TEXT_BWZQ_ERROR_1);

export class BwzqLayer extends TimedBossView {
  readonly img_des = this.img_top.add(new Picture('tongyong/card_framed.png', HINT));
  readonly html_des = this.img_des.add(
    new RichText('', { x: 14, width: HINT.width - 28, height: HINT.height, valign: 'middle', align: 'center' }),
  );
  readonly btn_shop2 = this.img_top.add(
    new SideButton(texts.TEXT_BWZQ_BTN_LAB_2, 'tx/tx_daqiao.png', 'violet', { x: SIDE.right, y: SIDE.middle }),
  );
  readonly btn_shop = this.img_top.add(
    new SideButton(texts.TEXT_BWZQ_BTN_LAB_1, 'tongyong/m_mrthtu.png', 'blue', { x: SIDE.right, y: SIDE.lower }),
  );
  readonly btn_reward = this.img_top.add(
    new SideButton(texts.TEXT_BWZQ_BTN_LAB_3, 'tongyong/beibao.png', 'gold', { x: SIDE.left, y: SIDE.lower }),
  );

  /**
   * Replaced at each renewal by the check that `renew` returns; until the first one nothing is
   * held back.
   */
  private isInfoDue = () => false;

  constructor() {
    super('word/bt_biwuzhaoqin.png', BRIDAL_STAGE);
  }

  override init() {
    btnAddClick(this.btn_shop, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_JIANGYUAN));
    btnAddClick(this.btn_shop2, () => popUp(UI_Name_BwzqShop));
    btnAddClick(this.btn_reward, () => popUp(UI_Name_BwzqReward));
    this.keepShowing(brideContest, TIP_TYPE.TYPE_BWZQ_OPEN, TIP_TYPE.TYPE_BWZQ_REWARD);
    // The yard is known at once, so it is announced without waiting for the contest; the boss
    // follows in the watcher below.
    expectFight(this, [], YARD);
    this.watch(brideContest, (contest) => {
      // Without a contest, the figure and the hint are both hidden, and the empty fallbacks below
      // clear what they showed before.
      this.img_ani.visible = this.img_des.visible = contest !== undefined;
      this.ani_hero.source = this.boss?.animation ?? '';
      if (this.boss) expectGiant(this, this.boss.animation, YARD);
      this.html_des.html = contest?.bride.Womengeneraldes ?? '';
    });
    // Fetches ahead the figures that the bride shop displays, together with the light behind them.
    // An offer whose id has no hero row yields an empty list and drops out.
    const onOffer = tableRows(res.Json.JSON_rescuebossshop).flatMap(({ shopid }) => heroRow(shopid)?.animation ?? []);
    this.prefetch([OFFER_LIGHT, ...onOffer]);
  }

  /**
   * Looked up on every use, so it follows the record; undefined when there is no contest or no
   * hero row for its `front`.
   */
  private get boss() {
    const bride = brideContest.get()?.bride;
    return bride && heroRow(bride.front);
  }

  /**
   * Only refusals are handled here; the screen itself changes through the watcher on the record.
   */
  sendInfoCmd() {
    this.ask(CMD_BWZQ_INFO, {}, { failed: showError, closed: notOpen });
  }

  private renewInfo() {
    this.isInfoDue = renew(() => this.sendInfoCmd());
  }

  protected attack() {
    if (this.isInfoDue()) return;
    // Taken before the request goes out, so the fight shows the boss who was attacked even if the
    // record changes before the answer.
    const { name = '', icon = '' } = this.boss ?? {};
    const show = ({ script, npcs, rewards, totalDamage, percent }: Fought) => {
      popUp(UI_Name_PDPL_Fight, {
        fight: FIGHT_TYPE.TYPE_BWZQ,
        title: 'word/biwuzhaoqin1.png',
        background: YARD,
        right: { name, icon },
        script,
        npcs,
        rewards,
        totalDamage,
        percent: Number(percent),
        // Asked for on leaving, not when the result arrives, so the scene behind the fight is not
        // renewed by this call while it is still being watched.
        onLeave: () => this.renewInfo(),
      });
    };
    const gone = says(TEXT_TFLB_FIGHT_ERROR_2);
    // Only a plain failure goes through `closing`, which is given this screen; the other two
    // refusals just show their message.
    const refusals = { failed: closing(this, showError), outdated: gone, cooling: says(TEXT_TFLB_FIGHT_ERROR_1) };
    askHolding(this, CMD_BWZQ_FIGHT, {}, { ...refusals, ...fought(show) });
  }

  protected claim() {
    if (this.isInfoDue()) return;
    const claimed = says(TEXT_GANG_BOSS_REWARD_ERROR_1);
    // A failed, a repeated and a vanished claim all show the same text; only a closed event has
    // its own.
    const refusals = { failed: claimed, closed: notOpen, claimed, gone: claimed };
    this.till.ask(
      CMD_BWZQ_REWARD,
      {},
      { ...refusals, done: ({ rewards }) => this.openChest(rewards, () => this.renewInfo()) },
    );
  }
}
screen(UI_Name_Bwzq, BwzqLayer);
// The painting is passed as a function, so the list is made when it is asked for and not at
// loading.
firstArt(UI_Name_Bwzq, () => [BRIDAL_STAGE]);
