/*
 * Draws six tabs at the bottom and keeps them in step with the open screen. A press goes through
 * openMainUI, which clears the selection, closes the dialogs and then opens the entry from MENU.
 * The tab is not lit there: openUI lights it when it is told a screen's name, and closeUI puts it
 * out. The red dots and the flash on btn_gang follow mainScreen instead of presses.
 */
import { Box, hastenOnPress, Picture, Timeline } from '@/engine';
import { btnAddClick } from '@/ui/kit/buttons';
import { addRedDot } from '@/ui/kit/redDot';
import { closeAllDialogs, type MainUI, UI_ZORDER, View } from '@/ui/screens';
import { mainScreen } from '../mainScreen';
import { artBehind, openEntry } from '../openEntry';
import { BTN_TYPE, MAIN_UIS_NAME, MENU } from '../rules/menu';

const MIDDLE = { x: 49, y: 45, anchor: 0.5 };
const FLASH = { ...MIDDLE, width: 104, visible: false };

class MenuButton extends Box {
  readonly img_bg = this.add(new Picture('tongyong/mirror_menu.png', MIDDLE));
  readonly img_select = this.add(new Picture('tongyong/daquanxuanzhong.png', { ...MIDDLE, visible: false }));
  readonly img_icon = this.add(new Picture('', { ...MIDDLE, y: 42 }));
  readonly img_name = this.add(new Picture('', { ...MIDDLE, y: 90, depth: 2 }));
  readonly img_red = addRedDot(this, { x: 82, y: 14 });

  constructor(readonly btnType: BTN_TYPE) {
    // The place follows from the type: type 2 has its centre at 65 + 204 = 269.
    super({ x: 65 + 102 * btnType, y: 1079, width: 98, height: 110, anchor: 0.5 });
    this.img_icon.skin = MENU[btnType].icon;
    // Goes through the setter, which also gives img_name its first skin.
    this.selected = false;
  }

  get selected() {
    return this.img_select.visible;
  }
  set selected(selected: boolean) {
    const { word, selectedWord } = MENU[this.btnType];
    this.img_select.visible = selected;
    this.img_bg.skin = selected ? 'tongyong/mirror_menu_selected.png' : 'tongyong/mirror_menu.png';
    this.img_name.skin = selected ? selectedWord : word;
  }
}

/** The bottom menu. It lies above the screens that it opens, and works as their row of tabs. */
export class MainMenuUI extends View implements MainUI {
  readonly img_bar = this.add(new Picture('tongyong/bar_bottom.png', { y: 1024 }));
  readonly btn_hero = this.add(new MenuButton(BTN_TYPE.TYPE_HERO));
  readonly btn_bag = this.add(new MenuButton(BTN_TYPE.TYPE_BAG));
  readonly btn_call = this.add(new MenuButton(BTN_TYPE.TYPE_CALL));
  readonly btn_mix = this.add(new MenuButton(BTN_TYPE.TYPE_MIX));
  readonly btn_city = this.add(new MenuButton(BTN_TYPE.TYPE_CITY));
  readonly btn_gang = this.add(new MenuButton(BTN_TYPE.TYPE_GANG));
  readonly img_1 = this.btn_gang.add(new Picture('tongyong/daquanxuanzhong.png', FLASH));
  readonly img_2 = this.btn_gang.add(new Picture('tongyong/daquanxuanzhong.png', { ...FLASH, additive: true }));
  /**
   * openMainUI uses a type as the index into this list, so the order must match the values of
   * BTN_TYPE.
   */
  private readonly mainBtns = [this.btn_hero, this.btn_bag, this.btn_call, this.btn_mix, this.btn_city, this.btn_gang];

  constructor() {
    super({ name: 'MainMenuUI', depth: UI_ZORDER.ZORDER_MainMenu });
    this.enableRenderGroup();
    const glow = new Timeline(this, 24)
      .track(this.img_1, { scale: { 0: 0.9, 15: 1.1, 30: 0.9 } })
      .track(this.img_2, { scale: { 0: 0.9, 30: 1.4 }, alpha: { 0: 0, 12: 1, 30: 0 } });
    for (const button of this.mainBtns) {
      btnAddClick(button, () => this.openMainUI(button.btnType));
      hastenOnPress(button, () => artBehind(MENU[button.btnType]));
      // The glow of each tab runs in the one looping timeline, seen or not, so a tab that is lit
      // later joins the pulse where it stands.
      glow.track(button.img_select, { alpha: { 0: 0, 15: 1, 30: 0 } });
    }
    glow.play({ loop: true });

    this.watch(mainScreen, ({ menu, allianceFlashes }) => {
      for (const button of this.mainBtns) button.img_red.visible = menu[button.btnType] === true;
      this.img_1.visible = this.img_2.visible = allianceFlashes;
    });
  }

  /** A press on the tab of the open screen leads back to the main scene. */
  openMainUI(type: BTN_TYPE) {
    // Must be read before closeAllUI, which clears the selection; afterwards a press on the open
    // tab could not be told from one on another tab.
    const wasSelected = this.mainBtns[type]?.selected;
    this.closeAllUI();
    if (!wasSelected) openEntry(MENU[type]);
  }

  openUI(name: string) {
    const type = MAIN_UIS_NAME[name];
    // A name that belongs to no tab leaves the selection as it is.
    if (type !== undefined) this.select(type);
  }

  closeUI(name: string) {
    // For an unknown name the lookup gives undefined, which equals no btnType, so no button is
    // found and nothing changes.
    const button = this.mainBtns.find(({ btnType }) => btnType === MAIN_UIS_NAME[name]);
    if (button) button.selected = false;
  }

  closeAllUI() {
    this.select(undefined);
    closeAllDialogs();
  }

  private select(type: BTN_TYPE | undefined) {
    // An undefined type equals no btnType, so it turns all the tabs off.
    for (const button of this.mainBtns) button.selected = button.btnType === type;
  }
}
