/*
 * Runs the battle map and the dialog for buying more attempts. init wires the buttons and then
 * watches the war, the alliance and the red points, and those watchers do the drawing. The
 * repeated request therefore has no handler for success; the map is drawn from bloodWar. A
 * purchase goes from openAddTimes to the dialog, which gets the map itself and sends its order
 * back through sendBuyTimeCmd.
 */
import { xinmengzhangoumaitiaozhancishuhuafei, xinmengzhanmeiritiaozhancishu } from '@/core/formulas/limits';
import * as common from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData, TipRedPoints, whenNotHeld } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { BuyAttemptsDialog } from '@/ui/kit/BuyAttemptsDialog';
import { checkHaveGang } from '@/ui/kit/badges';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { goTo, popUp, showRules } from '@/ui/kit/navigation';
import { TURNING_LIGHT } from '@/ui/kit/popupParts';
import { COMMON_REFUSALS } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_GangMain,
  UI_Name_XMZ_AddTimes,
  UI_Name_XMZ_CityDetail,
  UI_Name_XMZ_Map,
  UI_Name_XMZ_Rank,
  UI_Name_XMZ_RewardList,
} from '@/ui/screens';
import { BLOOD_ATLAS, CLASH, FIELD_PAINTING, MAP_PAINTING } from './art';
import { CMD_XMZ_BUY, CMD_XMZ_INFO, type CountInfo } from './messages';
import { citiesOnMap } from './rules';
import { bloodWar, buyableNow, isHeld, recordOf } from './state';
import type { BloodCityRow } from './tables';
import { TEXT_XMZ_MAP_ALL_HELD, TEXT_XMZ_MAP_ERROR_1 } from './texts';
import { XMZMapView } from './XMZMapView';

declare module '@/ui/screens' {
  interface Screens {
    XMZMapLayer: XMZMapLayer;
    XMZAddTimesLayer: XMZAddTimesLayer;
  }
}

/** The arrows end this far below a city's foot. */
const BEFORE_GATE = 14;

/**
 * Handed to citiesOnMap for both the drawing and the purchase check, so the two judge the same set
 * of cities.
 */
const isTaken = ({ id }: BloodCityRow) => isHeld(recordOf(id));

export class XMZMapLayer extends XMZMapView {
  override init() {
    this.coverBottomMenu();
    // Half of the scroll range shows the middle of the map first.
    this.panel_map.scrollTo({ x: this.panel_map.range.x / 2 });
    btnAddClick(this.btn_reward, () => popUp(UI_Name_XMZ_RewardList));
    btnAddClick(this.btn_rank, () => popUp(UI_Name_XMZ_Rank));
    btnAddClick(this.btn_help, () => showRules(this));
    btnAddClick(this.img_add, () => this.openAddTimes());
    for (const { marker } of this.sites) {
      btnAddClick(marker, () => {
        // Looked up at the tap, not when the button is wired, so the details open with the current
        // record. A city without a record does not open.
        const record = recordOf(marker.city.id);
        if (record) popUp(UI_Name_XMZ_CityDetail, marker.city, record);
      });
    }
    // A fight that is still on gets its result.
    this.lab_lasttime.onEnd = () => whenNotHeld(() => this.closing || this.closeDialog());

    this.forget(bloodWar);
    // Also copes with an empty war: the cities are drawn without records and the countdown loses
    // its end, while the attempts keep their last text.
    this.watch(bloodWar, (war) => {
      this.updateCities();
      this.lab_lasttime.until = war?.endTime;
      if (war) this.updateCountInfo(war.countInfo);
    });
    // The alliance's own fields come last and override the defaults. Without an alliance the
    // spread adds nothing, which leaves flag 0 and an empty name.
    this.watch(gameData.game.gangInfo, (gang) => this.img_flag.show({ flag: 0, simplename: '', ...gang }));
    this.watch(TipRedPoints, () => {
      this.btn_reward.img_red.visible = getIsRed(TIP_TYPE.TYPE_XMZ_REWARD);
    });
    this.keepAsking(() => this.sendCmd());
    this.prefetch([FIELD_PAINTING]);
  }

  /** Only the player and the end of the fighting lead back to the hall, not whatever else closes the map. */
  override closeDialog() {
    if (checkHaveGang()) goTo(UI_Name_GangMain);
    this.close();
  }

  sendCmd() {
    this.ask(CMD_XMZ_INFO, {}, { failed: showError, closed: says(TEXT_XMZ_MAP_ERROR_1) });
  }

  /**
   * The checks go from missing data to the narrowest refusal, and the first that applies decides.
   * Without a war state it only asks for one, so the player has to tap again. Then come attempts
   * already at the daily number, all cities on the map held, and nothing left to buy. An empty
   * list of cities counts as all held, because every is true for it.
   */
  openAddTimes() {
    const countInfo = bloodWar.get()?.countInfo;
    if (!countInfo) this.sendCmd();
    else if (countInfo.num >= xinmengzhanmeiritiaozhancishu()) showTipLayer(common.TEXT_ARENA_ERROR11);
    else if (citiesOnMap(isTaken).every(isTaken)) showTipLayer(TEXT_XMZ_MAP_ALL_HELD);
    else if (buyableNow(countInfo) > 0) popUp(UI_Name_XMZ_AddTimes, this);
    else showTipLayer(common.TEXT_ARENA_ERROR1);
  }

  sendBuyTimeCmd(num: number) {
    // Spread after the common refusals, so these messages win wherever both name the same refusal.
    const limits = { limit: says(common.TEXT_PDPL_ERROR_1), full: says(common.TEXT_PDPL_ERROR_4) };
    this.ask(CMD_XMZ_BUY, { num }, { ...COMMON_REFUSALS, ...limits, done: says(common.TEXT_ARENA_SUC) });
  }

  /**
   * Shows the attempts held over the daily number from the formula; at 0 the text turns to the
   * alarm colour.
   */
  private updateCountInfo({ num }: CountInfo) {
    this.lab_times.text = `${num}/${xinmengzhanmeiritiaozhancishu()}`;
    this.lab_times.color = num > 0 ? COLOR.gold : COLOR.alarm;
  }

  private updateCities() {
    const shown = citiesOnMap(isTaken);
    for (const { marker, glow } of this.sites) {
      // Compares by reference, so citiesOnMap has to return the very row objects the markers hold.
      // A copy with the same id would hide its marker.
      marker.visible = shown.includes(marker.city);
      if (glow) glow.visible = marker.visible;
      marker.show(recordOf(marker.city.id));
    }
    // The arrows come from the own banner, so they lead only to the fights in which it has a part.
    const ownName = gameData.game.gangInfo.get()?.name;
    // Runs after the loop, because it reads the visibility of each marker and of its fight
    // animation as the loop leaves them.
    const besieged = this.sites.filter(
      ({ marker: { visible, ani_fight, city } }) =>
        visible && ani_fight.visible && recordOf(city.id)?.array?.some(({ name }) => name === ownName),
    );
    // A marker at y 300 gets its arrow's end at y 314. The list replaces the last one, so a fight
    // that is over loses its arrow with the next update.
    this.img_lines.show(besieged.map(({ marker: { x, y } }) => ({ x, y: y + BEFORE_GATE })));
  }
}

export class XMZAddTimesLayer extends BuyAttemptsDialog {
  /**
   * Asks only for the one method it uses, so anything that can send the purchase may open it.
   */
  override init(map: Pick<XMZMapLayer, 'sendBuyTimeCmd'>) {
    this.offer({
      state: bloodWar,
      attempts(war) {
        // Before the war state is known, the offer is worked out from zero attempts held and zero
        // bought.
        const countInfo = war?.countInfo ?? { num: 0, buy: 0 };
        return { held: countInfo.num, boughtToday: countInfo.buy, canBuy: buyableNow(countInfo) };
      },
      priceOf: xinmengzhangoumaitiaozhancishuhuafei,
      buy: (count) => map.sendBuyTimeCmd(count),
    });
  }
}

screen(UI_Name_XMZ_Map, XMZMapLayer);
screen(UI_Name_XMZ_AddTimes, XMZAddTimesLayer);
firstArt(UI_Name_XMZ_Map, () => [MAP_PAINTING, BLOOD_ATLAS, CLASH, TURNING_LIGHT]);
