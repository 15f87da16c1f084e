/*
 * Shows the rare summon as a page of the activity frame, for whichever kind of prize is on. The
 * screen draws from the shared rareSummon state and not from the answers to its requests, so
 * draws, boxes and repeated questions all lead to the same draw method. Only the rewards of a draw
 * are taken straight from the answer and played as a ceremony. The kind is kept in uiType, which
 * dress sets and which the preview and the ceremony read later.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { indexOfObject } from '@/core/lists';
import { pageFlags } from '@/core/pageFlags';
import { type Reward, rewardsOf } from '@/core/rewards';
import { TEXT_ZHXY_ERROR_1, TEXT_ZHXY_SHOP_GET_ERROR_3 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_TYPE } from '@/logs/messages';
import { gameData } from '@/session';
import { COUNTYR_SKIN, COUNTYR_SKIN2 } from '@/ui/displayConstants';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { popUp, previewBox, showRules } from '@/ui/kit/navigation';
import { REFUSAL } from '@/ui/kit/refusals';
import { pageNamed } from '@/ui/kit/TabFrame';
import { Till } from '@/ui/kit/Till';
import { COMMON_REFUSALS, describeReward, GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionZHXY, UI_Name_ActionZHXYShop, UI_Name_GangLog, UI_Name_Preview } from '@/ui/screens';
import { activityTab } from '../../frame/tabs';
import { ANIMATION, TABLE } from '../art';
import { CMD_ACT_ZHXY_BOX, CMD_ACT_ZHXY_CALL, RARE_SUMMON_INFO } from '../messages';
import { followActivity, leaving, notBegun } from '../playing';
import { rareBoxes, rarePool, ZHXY_UI_TYPE } from '../rules';
import { rareSummon, type TimedRareSummon } from '../state';
import * as texts from '../texts';
import { RareSummonView } from './RareSummonView';

declare module '@/ui/screens' {
  interface Screens {
    ActLuckyDrawLayer: ActLuckyDrawLayer;
  }
}

/**
 * The group comes from the server, so a kind may be missing here; it then gets an empty title and
 * the animation for heroes.
 */
const KINDS: Record<number, { title: string; animation: string } | undefined> = {
  [ZHXY_UI_TYPE.UI_武将]: { title: 'word/hd_shenjiangchouka1.png', animation: ANIMATION.heroes },
  [ZHXY_UI_TYPE.UI_装备]: { title: 'word/hd_shenzhuangguaka1.png', animation: ANIMATION.equipment },
  [ZHXY_UI_TYPE.UI_宝石]: { title: 'word/hd_yushikaicai1.png', animation: ANIMATION.jade },
  [ZHXY_UI_TYPE.UI_符文]: { title: 'word/hd_lingfuchoujiang1.png', animation: ANIMATION.heroes },
};

/** Where the boxes stand along the bar. */
const BAR_STOPS = [0.2, 0.45, 0.7, 1];

/** The rare summon, which dresses itself for the kind that is on. */
export class ActLuckyDrawLayer extends RareSummonView {
  private readonly till = new Till(this);
  /**
   * Starts at 0, so that the first state with another group dresses the page.
   */
  private uiType = 0;

  override init() {
    this.btn_beilv.visible = pageFlags.showBeilv === true;
    btnAddClick(this.btn_beilv, () => showRules(this));
    // The pool is looked up at the tap, not in init, when the kind isn't known yet.
    btnAddClick(this.btn_preview, () => popUp(UI_Name_Preview, rewardsOf(rarePool(this.uiType))));
    btnAddClick(this.btn_exchange, () => popUp(UI_Name_ActionZHXYShop));
    btnAddClick(this.btn_luck, () => popUp(UI_Name_GangLog, CMD_TYPE.TYPE_ACT_ZHXY_LOG));
    btnAddClick(this.btn_one, () => this.callCard(1));
    btnAddClick(this.btn_ten, () => this.callCard(10));
    this.lab_closeTime.onEnd = leaving(REFUSAL.closed);
    // What is known from an earlier visit may have run out since: wait for the answer.
    this.own(rareSummon.watch(() => this.draw()));
    // Draws again only while the page is shown, so a change in diamonds doesn't bring up a state
    // that draw has not yet accepted.
    this.watch(gameData.game.diamondNum, () => this.img_ui.visible && this.draw());
    // What followActivity returns is a way to ask again. The label gets it so that the end of the
    // countdown to the free draw fetches the new state.
    this.lab_free.askAgain = followActivity(this, ACTIONLIST_TYPE.TYPE_召唤稀有, () =>
      this.ask(RARE_SUMMON_INFO, {}, { failed: showError }),
    );
  }

  private draw() {
    const info = rareSummon.get();
    const pool = info && rarePool(info.group);
    // A group without a pool hides the page, and the return below leaves the rest as it was.
    this.img_ui.visible = pool !== undefined;
    if (!info || !pool) return;
    // Dressing also prefetches and changes the figures, so it is done only when the kind changes.
    // The first reward of the pool is the one on show.
    if (info.group !== this.uiType) this.dress(info.group, rewardsOf(pool)[0]);
    // A set freeAt is the time when a draw will be free, so until then the button names its price.
    // Without it the draw is free now.
    this.btn_one.text = info.freeAt ? texts.TEXT_ZHXY_BTN_LAB_5 : texts.TEXT_ZHXY_BTN_LAB_4;
    this.btn_one.tone = info.freeAt ? 'red' : 'green';
    if (info.freeAt) this.btn_one.showPrice(pool.spend);
    else this.btn_one.showFree();
    this.btn_ten.showPrice(pool.tenspend);
    this.lab_free.until = info.freeAt;
    this.lab_closeTime.until = info.endsAt;
    this.drawBoxes(info);
  }

  private dress(kind: number, featured?: Reward) {
    const { title = '', animation = ANIMATION.heroes } = KINDS[kind] ?? {};
    // An empty pool has no featured reward; the name is then blank and cream.
    const look = featured && describeReward(featured);
    this.uiType = kind;
    this.banner(title, '');
    this.prefetch([animation, 'res/atlas/shangcheng.atlas', TABLE.shop]);
    this.lab_name.text = look?.name ?? '';
    this.lab_name.color = look?.color ?? COLOR.cream;
    this.img_heroBg.visible = kind === ZHXY_UI_TYPE.UI_武将;
    this.img_otherBg.visible = !this.img_heroBg.visible;
    // Kinds other than heroes are finished here, since the lines below fill the hero's figure and
    // the marks of the kingdom.
    if (this.img_otherBg.visible) return void this.img_otherBg.show(featured);
    // The hero's power is the index into both lists of skins. A hero that isn't found counts as 0,
    // and a kingdom without a skin gets an empty one.
    const kingdom = this.img_hero.show(featured?.id ?? 0)?.power ?? 0;
    this.img_flag.skin = COUNTYR_SKIN2[kingdom] ?? '';
    this.img_heroGj.skin = COUNTYR_SKIN[kingdom] ?? '';
  }

  /**
   * Works the boxes out anew from the state each time, so a claimed box changes as soon as its
   * answer has arrived. A missing list means that none is claimed.
   */
  private drawBoxes({ group, times, box = [] }: TimedRareSummon) {
    const milestones = rareBoxes(group).map((row) => ({
      goal: row.condition,
      isClaimed: indexOfObject(box, row.id) >= 0,
      claim: () => this.getBox(row.id),
      preview: () => previewBox(row),
    }));
    this.lab_times.text = format(texts.TEXT_ZHXY_DRAWN, times);
    // The stops are places on the bar, not shares of the draws: reaching the first goal puts it at
    // 0.2, whatever that goal is.
    this.boxes.show(milestones, times, BAR_STOPS);
  }

  private getBox(id: number) {
    const refusals = {
      closed: leaving(notBegun),
      notYet: says(texts.TEXT_ZHXY_SHOP_GET_ERROR_2),
      claimed: says(TEXT_ZHXY_SHOP_GET_ERROR_3),
    };
    // The refusals are spread last, so they win over handlers of the same name in GAINED.
    this.ask(CMD_ACT_ZHXY_BOX, { id }, { ...GAINED, ...refusals });
  }

  /**
   * Asks once for the whole number, so ten draws come back as one list of rewards and one
   * ceremony. The closed handler stands after the common refusals in order to replace one of that
   * name.
   */
  private callCard(num: number) {
    this.till.ask(
      CMD_ACT_ZHXY_CALL,
      { num },
      {
        done: ({ rewards }) => this.reveal(rewards),
        ...COMMON_REFUSALS,
        closed: leaving(says(TEXT_ZHXY_ERROR_1)),
      },
    );
  }

  /**
   * Runs while the reward window is still held back; that window follows the ceremony. The last
   * argument tells the ceremony whether the prizes are heroes.
   */
  private reveal(rewards: Reward[]) {
    const animation = KINDS[this.uiType]?.animation ?? ANIMATION.heroes;
    this.ceremony.play(animation, rewards, this.uiType === ZHXY_UI_TYPE.UI_武将);
  }
}
screen(UI_Name_ActionZHXY, ActLuckyDrawLayer);
// The page is given as a function, so its name is looked up when the frame calls it and not while
// the modules load.
activityTab(ACTIONLIST_TYPE.TYPE_召唤稀有, {
  page: () => pageNamed(UI_Name_ActionZHXY),
  red: TIP_TYPE.TYPE_ZHXY,
  art: [TABLE.rare],
});
