/*
 * Runs the province map either for plain browsing or as the scene that follows a capture. init
 * takes the stage and its city, marks the provinces and prepares a march if the province has
 * changed; onOpened then scrolls to the province and, after a capture, opens the tribute window
 * with a delay. showRewardEnd must be called once the tribute is over: it starts the march, or
 * closes the map if there is none. The march closes the map through its host when it ends, and
 * onClosed then leads back to the main screen.
 */
import { ACTIONLAYER_TYPE, ACTIONLIST_TYPE } from '@/core/activityKinds';
import { formatNum } from '@/core/format';
import { gameLog } from '@/core/log';
import { silent } from '@/core/net';
import { clamp } from '@/core/numbers';
import { type StageRow, stageRow } from '@/core/stages';
import { clock, Ease, tween } from '@/engine';
import { gameData, gameFirstRed } from '@/session';
import { IN_BACKGROUND } from '@/session/line';
import { CMD_RANK_INFO, RANK_TYPE, type RankEntry } from '@/social/messages';
import { showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { goTo, openGameChongZhi, popUp } from '@/ui/kit/navigation';
import {
  firstArt,
  isGuideRunning,
  screen,
  setUICenter,
  showMainScreen,
  UI_Name_ActionBg,
  UI_Name_CityList,
  UI_Name_CityReward,
  UI_Name_ResUpgrade,
  UI_Name_WorldMap,
  UI_Name_WorldReward,
} from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import { openInTurn } from '@/ui/turns';
import { CHANGE_TYPE, cityRow } from '../stages';
import { isRealmWon, noteTold } from '../state';
import type { CityRow } from '../tables';
import { March } from './March';
import { conquestOf, routeFrom } from './provinces';
import { WorldMapView } from './WorldMapView';

declare module '@/ui/screens' {
  interface Screens {
    WorldMapLayer: WorldMapLayer;
  }
}

const OPEN_SUNSHANGXIANG = 1500;
/**
 * Used twice in showRewardEnd, for the slide of the plate and for the wait before the road, so
 * that the plate is gone when the road begins.
 */
const BEFORE_MARCH_MS = 400;
const DIVE = { scale: 10, ms: 500 };
const MEDAL_COLOURS = ['#ffd84a', '#e4eef6', '#f0a870'];
/** The march's ribbon keeps to the half of the map that the march leaves alone. */
const RIBBON_Y = { north: 250, south: 820, marchesSouthOf: 520 };

/** The sixteen provinces: to browse, or, after a capture, for the tribute and the march to the next province. */
export class WorldMapLayer extends WorldMapView {
  /** The city of the stage that the map was opened with. After a capture it is the one just taken. */
  curState?: CityRow;
  private curMapData?: StageRow;
  /**
   * Set by init for any change type but TYPE_NONE. It decides in onOpened whether the tribute
   * follows, and in onClosed whether there is anything to do.
   */
  private showMission = false;
  /**
   * Stays undefined unless prepareMarch finds a route, and showRewardEnd then closes the map at
   * once.
   */
  march?: March;

  override init(stage = gameData.map.curMapData.get(), changeType: CHANGE_TYPE = CHANGE_TYPE.TYPE_NONE) {
    const city = stage && cityRow(stage.city);
    if (!stage || !city) return this.destroy();
    this.curMapData = stage;
    this.curState = city;
    this.showMission = changeType !== CHANGE_TYPE.TYPE_NONE;
    gameFirstRed.update((dots) => ({ ...dots, JIANGSHAN: false }));

    btnAddClick(this.img_add, openGameChongZhi);
    btnAddClick(this.img_add2, () => goTo(UI_Name_ActionBg, ACTIONLAYER_TYPE.TYPE_WELFARE, ACTIONLIST_TYPE.TYPE_银币));
    btnAddClick(this.img_box, () => popUp(UI_Name_WorldReward));
    this.watch(gameData.game.silverNum, (amount) => {
      this.fot_silver.value = formatNum(amount);
    });
    this.watch(gameData.game.diamondNum, (amount) => {
      this.fot_diamond.value = formatNum(amount);
    });

    const realm = this.panel_map;
    realm.onChoose = (province) => this.clickCity(province);
    for (const { province } of realm.provinces) {
      // Once the realm is won the current province counts as conquered too; conquestOf alone would
      // still call it 'current'.
      realm.showConquest(province, isRealmWon() ? 'conquered' : conquestOf(province, city));
    }
    this.stagePlate.show(stage);
    // Only a change of province calls for a march. A city taken within the province leaves march
    // unset.
    if (changeType === CHANGE_TYPE.TYPE_STATE) this.prepareMarch(city.state);
    this.ask(
      CMD_RANK_INFO,
      { type: RANK_TYPE.TYPE_ROUND },
      { done: ({ ranking }) => this.showRanking(ranking[20]), failed: showError, levelTooLow: silent },
      IN_BACKGROUND,
    );
  }

  override onOpened() {
    const { curState: city, curMapData: stage } = this;
    if (!city || !stage) return;
    // Browsing ends here, with the guide shown when the scrolling is done. In a won realm no guide
    // appears, and after a capture it waits for the march to arrive.
    if (!this.showMission && !isRealmWon())
      return this.panel_map.moveToIndex(city.state, () => this.showGuide(city.state));
    this.panel_map.moveToIndex(city.state);
    if (!this.showMission) return;
    clock.once(this, OPEN_SUNSHANGXIANG, () => {
      // The capture is noted as told by way of the tribute window and not when the timer is set,
      // so a map that is left before the 1500 ms are over has noted nothing.
      whenSeen(popUp(UI_Name_CityReward, stage), () => noteTold(stage));
    });
  }

  clickCity(province: number) {
    popUp(UI_Name_CityList, province, this);
  }

  /** The tribute has been shown. */
  showRewardEnd() {
    const { march } = this;
    // A map already on its way out must not start a march.
    if (this.closing || !march) return this.close();
    // The road of the far south runs under the plate.
    if (march.ends.some((province) => this.panel_map.isFarSouth(province))) {
      tween(this.stagePlate, { y: this.height }, BEFORE_MARCH_MS, { ease: Ease.quadIn });
    }
    clock.once(this, BEFORE_MARCH_MS, () => march.createPoints());
  }

  /** The player dives back into the province under attack, or as near to it as the map is scrolled. */
  override closeEffect(done: () => void) {
    // frontLine is a point on the map's picture, so it is converted to this layer before it
    // becomes the pivot of the zoom. The clamp keeps the pivot on the layer: with a width of 640,
    // an x of 900 becomes 640 and an x of -50 becomes 0.
    const { x, y } = this.toLocal(this.panel_map.frontLine, this.panel_map.img_map);
    this.pivot.set(clamp(x, 0, this.width), y);
    setUICenter(this);
    tween<WorldMapView>(this, { scale: DIVE.scale, alpha: 0 }, DIVE.ms, { ease: Ease.quintIn, done });
  }

  override onClosed() {
    if (!this.showMission) return;
    // curState still holds the city just taken. After stage 1015 with the player now at 1021, the
    // two cities differ and the income window is queued.
    const hasMovedOn = gameData.map.curMapData.get()?.city !== this.curState?.id;
    // In its turn: the map may have made way for a window that the player has opened.
    if (hasMovedOn) openInTurn('income', () => popUp(UI_Name_ResUpgrade));
    showMainScreen(true);
  }

  private prepareMarch(origin: number) {
    const route = routeFrom(origin);
    if (!route) return;
    const realm = this.panel_map;
    // A march from a button at y 600 puts the ribbon at 250, one from y 400 puts it at 820.
    this.ribbon.y = realm.button(origin).y > RIBBON_Y.marchesSouthOf ? RIBBON_Y.north : RIBBON_Y.south;
    const host = { arrived: (province: number) => this.showGuide(province), ended: () => this.close() };
    // Added to the map's picture, because the route's dots are in that picture's coordinates.
    this.march = realm.img_map.add(new March(realm, this.ribbon, origin, route, host));
  }

  private showGuide(province: number) {
    // The beginner's guide has a finger of its own.
    this.panel_map.showGuide(province, !isGuideRunning());
  }

  private showRanking(entries?: RankEntry[]) {
    if (!entries) return gameLog('World map Rank info is null!!!!!!!');
    this.lst_rank.fill(entries.slice(0, MEDAL_COLOURS.length), (line, { rank, name, value }) => {
      line.lab_name.text = `${rank}.${name}`;
      // Ranks count from 1, the colours from 0. A rank outside the first three falls back to
      // cream.
      line.lab_name.color = MEDAL_COLOURS[rank - 1] ?? COLOR.cream;
      line.lab_guanqia.text = stageRow(value)?.name ?? '';
    });
  }
}

screen(UI_Name_WorldMap, WorldMapLayer);
firstArt(UI_Name_WorldMap, () => [
  'res/wordmap_ss.png',
  'res/atlas/jiangshan.atlas',
  'res/ani/effect_ui/zhengzhan.ani',
]);
