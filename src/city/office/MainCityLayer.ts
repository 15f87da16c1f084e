/*
 * Runs the main city: its buildings lead to other screens, and the office panel pays the salary
 * and promotes the player. `MainCityView` builds the parts and this class gives them their
 * behaviour. Two watchers keep it current, one for the office and its conditions, one for red
 * dots, so answers only need to reach the stores. Progress is asked for when the city opens and
 * again as the level changes.
 */
import type { RankRow } from '@/core/playerTables';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { Timeline } from '@/engine';
import type { TaskRow } from '@/hud/tables';
import { gameData, getIsCanCollect, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { prefetchRecruiting } from '@/shop/recruit/prefetchRecruiting';
import { OfficalLvSkin } from '@/ui/displayConstants';
import { says, showError } from '@/ui/feedback';
import type { Building } from '@/ui/kit/Building';
import { btnAddClick } from '@/ui/kit/buttons';
import { enter, followLink, goTo, openGameChongZhi, popUp } from '@/ui/kit/navigation';
import { showFloatRewardLayer } from '@/ui/rewards';
import {
  createUIByName,
  firstArt,
  isGuideAbove,
  screen,
  UI_Name_CGYX,
  UI_Name_ChongZhi,
  UI_Name_Collect,
  UI_Name_MainCity,
  UI_Name_OfferMain,
  UI_Name_OfficialPromopted,
  UI_Name_Recruit,
  UI_Name_Shop,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { conditionOf, nextOffice } from './ladder';
import { MainCityView } from './MainCityView';
import { CMD_OFFICAL_GET, CMD_OFFICAL_INFO, CMD_OFFICAL_UPGRADE } from './messages';
import { taskInfo } from './state';
import { TEXT_MAINCITY_GET_ERROR1, TEXT_MAINCITY_UPGRADE_ERROR1, TEXT_MAINCITY_UPGRADE_ERROR2 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    MainCityLayer: MainCityLayer;
  }
}

/** The `linktype` of a task that leads to a screen. */
const NAMES_A_SCREEN = 1;

const { officialData, levy, playerLv } = gameData.game;
const { ZORDER_MainMenu, ZORDER_PromptUI } = UI_ZORDER;

function announcePromotion(previous: RankRow) {
  // A running guide lies above the usual layer and would cover the announcement, so it goes five
  // steps above the prompts then.
  const depth = isGuideAbove() ? ZORDER_PromptUI + 5 : ZORDER_MainMenu;
  createUIByName(UI_Name_OfficialPromopted, UI_SHOW_TYPE.TYPE_ADD_CHILD, depth, previous);
}

export class MainCityLayer extends MainCityView {
  /**
   * Swells the salary button to 1.07 at frame 5 and back to 1 at frame 10, so the loop joins
   * without a jump. The view's fields are set up before this one, so `btn_money` exists here.
   */
  private readonly ani1 = new Timeline(this, 24).track(this.btn_money, { scale: { 0: 1, 5: 1.07, 10: 1 } });
  /**
   * Remembers whether the pulse is running; see `updateRedPoint`.
   */
  private isSalaryDue = false;

  /** How far the conditions are met. */
  protected override get details() {
    return this.conditions.flatMap(({ lab_com, img_done, btn_com }) => [lab_com, img_done, btn_com]);
  }

  override init() {
    // Passes the building's own unlock along with the opening, so `enter` can decide whether the
    // screen may open.
    const leadsTo = (house: Building, open: () => unknown) =>
      btnAddClick(house, () => enter({ unlock: house.unlock, open }));
    leadsTo(this.btn_task, () => goTo(UI_Name_Recruit));
    leadsTo(this.btn_collect, () => popUp(UI_Name_Collect));
    leadsTo(this.btn_hb, () => goTo(UI_Name_OfferMain));
    leadsTo(this.btn_cgyx, () => goTo(UI_Name_CGYX, 0));
    btnAddClick(this.btn_money, () => this.getMoney(), 'nothing');
    btnAddClick(this.btn_upgrage, () => this.promote(), 'once');

    // Progress left from an earlier visit may be out of date. Clearing it before the watcher
    // starts keeps old numbers off the screen until the answer comes.
    taskInfo.set({});
    this.forget();
    this.watchAll([officialData, taskInfo], () => this.updateOffical());
    // The levy dot also depends on the levies and the level, which is why they are watched beside
    // the red points.
    this.watchAll([TipRedPoints, levy, playerLv], () => this.updateRedPoint());
    // Levies bring levels while the city stays open beneath them.
    this.keepAskingFor(CMD_OFFICAL_INFO, {}, { failed: showError }, [playerLv]);
    this.expect(UI_Name_Collect, UI_Name_OfferMain, UI_Name_CGYX);
    prefetchRecruiting(this);
  }

  /** The beginner's guide calls this too. */
  getMoney() {
    const refusals = { failed: showError, claimed: says(TEXT_MAINCITY_GET_ERROR1) };
    this.ask(CMD_OFFICAL_GET, {}, { done: ({ rewards }) => showFloatRewardLayer(rewards), ...refusals });
  }

  private promote() {
    // Taken before asking, because the answer replaces the stored office and the announcement
    // needs the old one.
    const before = officialData.get();
    const refusals = {
      failed: showError,
      limit: says(TEXT_MAINCITY_UPGRADE_ERROR1),
      notYet: says(TEXT_MAINCITY_UPGRADE_ERROR2),
    };
    // Relies on the store already holding the new office when `done` runs. An answer with the same
    // id, say 103 after 103, announces nothing, and neither does one when no office was known.
    const announce = () => before && before.id !== officialData.get()?.id && announcePromotion(before);
    this.ask(CMD_OFFICAL_UPGRADE, {}, { done: announce, ...refusals });
  }

  private updateOffical() {
    const office = officialData.get();
    // Until an office is known the panel keeps its initial state.
    if (!office) return;
    const next = nextOffice(office);
    this.office.show(office);
    this.lst_salary.show(rewardsOf(office));
    // At the highest office the card that says so replaces the next office and the promotion
    // button.
    this.box_max.visible = !next;
    this.box_max.icon = OfficalLvSkin[office.level] ?? '';
    this.next.visible = this.btn_upgrage.visible = next !== null;
    if (next) this.next.show(next);
    for (const [slot, row] of this.conditions.entries()) {
      // An office may have fewer tasks than the four rows. An empty slot looks up id 0, and a row
      // whose task is null is hidden.
      const task = getJsonDataById(res.Json.JSON_Task, 'id', office.task[slot] ?? 0);
      row.visible = task !== null;
      // The closure ties the button to the task shown now, so it leads to the right screen after a
      // promotion too.
      if (task) row.show(conditionOf(task, taskInfo.get()), () => this.goTask(task));
    }
  }

  private updateRedPoint() {
    this.btn_task.show(getIsRed(TIP_TYPE.TYPE_ZL));
    this.btn_collect.show(getIsCanCollect());
    // One dot stands for several reasons: a reward to claim or a quest to draw is enough.
    this.btn_hb.show([TIP_TYPE.TYPE_HB_REWARD, TIP_TYPE.TYPE_HB_RAND].some(getIsRed));
    this.btn_cgyx.show([TIP_TYPE.TYPE_TSZF, TIP_TYPE.TYPE_TSCZ, TIP_TYPE.TYPE_CGYX].some(getIsRed));
    this.img_red4.visible = getIsRed(TIP_TYPE.TYPE_OFFICAL_UPGRADE);
    // The colour follows the dot, so gold and a red dot come together.
    this.btn_upgrage.tone = this.img_red4.visible ? 'gold' : 'grey';

    const isDue = getIsRed(TIP_TYPE.TYPE_OFFICAL_GET);
    this.img_red3.visible = isDue;
    this.img_money.grey = this.img_4.grey = !isDue;
    // Red points change often for other reasons. Without this return each change would start the
    // pulse over.
    if (isDue === this.isSalaryDue) return;
    this.isSalaryDue = isDue;
    if (isDue) this.ani1.play({ loop: true });
    else {
      this.ani1.stop();
      // Frame 0 has scale 1, so a pulse stopped midway does not leave the button enlarged.
      this.ani1.seek(0);
    }
  }

  private goTask({ linktype, linkref: [name] }: TaskRow) {
    // Tasks of other link types name no screen, so the city stays open for them.
    if (linktype !== NAMES_A_SCREEN) return;
    // The city closes first, so the target does not open on top of it.
    this.close();
    // Recharge and shop have their own ways to open; other names go through the general link.
    if (name === UI_Name_ChongZhi) openGameChongZhi();
    else if (name === UI_Name_Shop) popUp(name);
    else followLink(name);
  }
}
screen(UI_Name_MainCity, MainCityLayer);
firstArt(UI_Name_MainCity, () => ['res/atlas/zhucheng.atlas', 'res/ui/zhucheng_bg.png']);
