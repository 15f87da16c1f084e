/*
 * Places the world map button, the stage fight button and the auto battle switch, with the signs
 * that draw the player to them. The values behind those signs are watched together, and a change
 * in one of them reruns changePveBtnState, which works out the flame, the finger, the lock and the
 * switch's visibility from the present state. The tick follows its own watch and the answer of
 * switchAutoBattle.
 */
import { openPVEUnlessCapturing } from '@/campaign/controls';
import { checkAutoBattle, isRealmWon, shownStage, switchAutoBattle, waveProgress } from '@/campaign/state';
import { tongguanguanqiaID } from '@/core/formulas/limits';
import { FrameAnimation, hastenOnPress, Picture } from '@/engine';
import { gameData, gameFirstRed } from '@/session';
import { LOCK_PATH } from '@/ui/displayConstants';
import { btnAddClick } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { firstArtOf, UI_Name_CityMap, UI_Name_CityMapBig, UI_Name_WorldMap, View } from '@/ui/screens';
import { isGuideComplete } from '../guide/state';
import { addShine } from '../shine';
import { TEXT_CENTER_AUTO } from '../texts';

const { game, map } = gameData;
const BEFORE_FIRST_MAIN_TASK = 50000;
/** From above it covers no word of the stage fight, and from below none of the switch. */
const FINGER = { onStageFight: { x: 566, y: 860, angle: 180 }, onAutoBattle: { x: 552, y: 968, angle: 90 } };

/** The way onward: the world map, the stage fight and the switch that starts it by itself. */
export class StageButtons extends View {
  readonly btn_world = this.add(new Picture('tongyong/menu_world.png', { x: 580, y: 738, width: 70, anchor: 0.5 }));
  readonly img_world = this.btn_world.add(new Picture('word/jiangshan.png', { x: 35, y: 76, anchor: 0.5 }));
  readonly img_red = addRedDot(this.btn_world, { x: 61, y: 9 });
  readonly btn_pve = this.add(new Picture('tongyong/mirror_red.png', { x: 580, y: 876, width: 104, anchor: 0.5 }));
  readonly ani_pve = this.btn_pve.add(new FrameAnimation('res/ani/effect_ui/fire.ani', { x: 52, y: 54, scale: 0.8 }));
  readonly img_pve = this.btn_pve.add(new Picture('tongyong/menu_stage.png', { x: 52, y: 49, width: 66, anchor: 0.5 }));
  readonly img_name = this.btn_pve.add(new Picture('word/guanqia.png', { x: 52, y: 95, anchor: 0.5, depth: 2 }));
  /** Above the stage fight, whose word reaches into its box. */
  readonly btn_auto = this.add(new CheckBox(TEXT_CENTER_AUTO, { x: 539, y: 955, look: LOOK.scene }));
  readonly img_autolock = this.btn_auto.add(new Picture(LOCK_PATH, { x: 17, y: 23, width: 32, anchor: 0.5 }));
  readonly ani_autofinger = this.add(new FrameAnimation('', { scale: 0.62, ...FINGER.onStageFight }));

  constructor() {
    super();
    addShine(this.btn_pve, 4, 22);
    btnAddClick(this.btn_pve, openPVEUnlessCapturing);
    btnAddClick(this.btn_world, () => this.openWorld());
    hastenOnPress(this.btn_pve, () => [...firstArtOf(UI_Name_CityMap), ...firstArtOf(UI_Name_CityMapBig)]);
    hastenOnPress(this.btn_world, () => firstArtOf(UI_Name_WorldMap));
    // The box takes the result of the switching and not the player's wish, so a refused attempt to
    // turn it on leaves it unticked.
    this.btn_auto.onChange = (on) => (this.btn_auto.selected = switchAutoBattle(on));

    this.watch(gameFirstRed, ({ JIANGSHAN }) => (this.img_red.visible = JIANGSHAN));
    // Only the number 1 means on.
    this.watch(map.isAutoBattle, (on) => (this.btn_auto.selected = on === 1));
    const { curStep, curMapData, cityRewardArray } = map;
    const { playerVipLv, mainTaskInfo } = game;
    // The redraw reads its values through get and helper functions, which register nothing. A new
    // condition there needs its source in this list, or the signs stay as they were until another
    // value changes.
    this.watchAll([curStep, curMapData, cityRewardArray, shownStage, playerVipLv, mainTaskInfo, isGuideComplete], () =>
      this.changePveBtnState(),
    );
  }

  openWorld() {
    goTo(UI_Name_WorldMap);
  }

  private changePveBtnState() {
    const { isReached } = waveProgress();
    // A missing task counts as 0 and so is no beginner's. Task 50001 passes the first test, and
    // the current map must also not be beyond the limit.
    const isBeginner =
      (game.mainTaskInfo.get()?.mainid ?? 0) > BEFORE_FIRST_MAIN_TASK && map.curMap.get() <= tongguanguanqiaID();
    this.btn_auto.visible = !isRealmWon();
    this.ani_pve.visible = isReached && !isRealmWon();
    // The finger needs a due fight, a beginner and a finished guide all at once, so it does not
    // compete with the guide's own pointing.
    this.ani_autofinger.visible = isReached && isBeginner && isGuideComplete.get();
    // The file is named only once the finger is due, so players who never see it do not set it.
    if (this.ani_autofinger.visible) this.ani_autofinger.source = 'res/ani/effect_ui/xiaoshouzhiyin.ani';
    const mayRunByItself = checkAutoBattle();
    this.img_autolock.visible = !mayRunByItself;
    // The place is set even while the finger is hidden, so it is right when it appears. Once auto
    // battle is allowed it points at the switch.
    Object.assign(this.ani_autofinger, mayRunByItself ? FINGER.onAutoBattle : FINGER.onStageFight);
  }
}
