/*
 * Lets a tab open and shut a drawer of icon buttons. The state comes in through show, which
 * rebuilds the buttons if the kinds differ from the last ones and then hands each button its own
 * state. clickFolder and closeUI switch the drawer, and the panel's visibility is the one record
 * of whether it is open. After a switch, or a rebuild while open, onChange lets the owner read
 * isOpen and drawer anew.
 */
import { Rectangle } from 'pixi.js';
import { Box, hastenOnPress, Picture, Timeline } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { IconButton } from '@/ui/kit/IconButton';
import { addRedDot } from '@/ui/kit/redDot';
import { artBehind, openEntry } from '../openEntry';
import type { FolderState } from '../rules/evaluate';
import { FOLDER_ICONS, FOLDER_TABS } from '../rules/folderIcons';
import { TEXT_FOLDER_NOT_OPEN } from '../texts';

const PER_ROW = 5;
/**
 * Five icons at this distance take 450 of the drawer's 456.
 */
const PITCH = 90;
/** It ends before the right column, and begins below the words of the grid's first row. */
const DRAWER = { x: 77, y: 14, width: 456 };
const DRAWER_RIM = 12;
/** Of an empty drawer: its frame cannot be drawn smaller. */
const LEAST_HEIGHT = 64;

/** A tab at the left edge, and the drawer of icons that it pulls out. */
export class FolderLayer extends Box {
  readonly btn_open = this.add(new Picture('tongyong/drawer_tab.png', { y: 50, anchor: [0, 0.5] }));
  private readonly img_open = this.btn_open.add(
    new Picture('tongyong/drawer_tab.png', { additive: true, alpha: 0.7, visible: false }),
  );
  readonly img_icon = this.btn_open.add(new Picture('', { x: 32, y: 37, height: 50, anchor: 0.5 }));
  readonly img_name = this.btn_open.add(new Picture('', { x: 32, y: 76, anchor: 0.5 }));
  readonly img_hongdian = addRedDot(this.btn_open, { x: 59, y: 13, scale: 0.9 });
  readonly img_panel = this.add(new Box({ ...DRAWER, visible: false, takesInput: true }));
  private readonly img_ground = this.img_panel.add(new Picture('tongyong/lacquer.png', { width: DRAWER.width }));
  private readonly img_clouds = this.img_panel.add(
    new Picture('res/ui/tile_clouds.png', { x: 6, y: 6, width: DRAWER.width - DRAWER_RIM, tiled: true, alpha: 0.6 }),
  );
  private readonly img_arrow = this.img_panel.add(
    new Picture('tongyong/drawer_point.png', { x: -3, y: 36, anchor: 0.5 }),
  );
  readonly panel_btns = this.img_panel.add(new Box({ x: -2, y: 6 }));
  /**
   * The drawer fades in while it slides from x 65, overshoots to 83 and settles at 77.
   */
  private readonly opening = new Timeline(this, 24)
    .track(this.img_panel, { alpha: { 0: 0, 3: 1 }, x: { 0: DRAWER.x - 12, 5: DRAWER.x + 6, 7: DRAWER.x } })
    .track(this.img_arrow, { x: { 0: -40, 2: -1, 3: -3 } });
  private btns: IconButton[] = [];
  /**
   * Undefined at first, which differs from the empty string of a folder without icons, so even
   * that one is built and sized once.
   */
  private shownKinds?: string;

  /** @param onChange called when the drawer has opened, closed or changed its size */
  constructor(
    readonly groupId: number,
    y: number,
    private readonly onChange: () => void,
  ) {
    super({ name: `folder${groupId}`, y, width: 550, height: 100, depth: 10000 });
    this.img_icon.skin = FOLDER_TABS[groupId]?.icon ?? '';
    this.img_name.skin = FOLDER_TABS[groupId]?.word ?? '';
    btnAddClick(this.btn_open, () => this.clickFolder());
  }

  get isOpen() {
    return this.img_panel.visible;
  }

  /** What the open drawer covers of the main screen. */
  get drawer() {
    // The panel lies inside the layer, so the layer's y is added: for a layer at 185 the drawer's
    // top is at 199.
    return new Rectangle(DRAWER.x, this.y + DRAWER.y, DRAWER.width, this.img_panel.height);
  }

  clickFolder() {
    if (this.isOpen) return this.closeUI();
    this.img_panel.visible = this.img_open.visible = true;
    this.opening.play();
    this.onChange();
  }

  closeUI() {
    // A shut drawer reports no change, so closeAllFolders can call this on each layer without
    // setting off needless callbacks.
    if (!this.isOpen) return;
    // Stopped before the panel is hidden, so that a half-finished opening does not go on moving
    // it.
    this.opening.stop();
    this.img_panel.visible = this.img_open.visible = false;
    this.onChange();
  }

  show({ icons, red }: FolderState) {
    const kinds = icons.map(({ kind }) => kind);
    // Compared by kind and order alone: a change of a lock or a red dot keeps the buttons and
    // reaches them through the next line.
    if (kinds.join() !== this.shownKinds) this.createBtns(kinds);
    for (const [index, icon] of icons.entries()) this.btns[index]?.show(icon);
    this.img_hongdian.visible = red;
  }

  private createBtns(kinds: number[]) {
    this.shownKinds = kinds.join();
    for (const button of this.btns) button.destroy();
    this.btns = kinds.map((kind, index) => {
      const entry = FOLDER_ICONS[kind];
      // Index 7 is column 2 of row 1, both counted from 0, which gives x 230 and y 125.
      const place = { x: 50 + PITCH * (index % PER_ROW), y: 35 + PITCH * Math.floor(index / PER_ROW) };
      const button = new IconButton(entry ?? { icon: '' }, { name: `icon${kind}`, ...place });
      if (entry) hastenOnPress(button, () => artBehind(entry));
      // A kind without an entry still gets a button, with no picture, and a tap on it brings up a
      // tip instead of a screen.
      return this.panel_btns.add(button).onTap(() => (entry ? openEntry(entry) : showTipLayer(TEXT_FOLDER_NOT_OPEN)));
    });
    // Seven icons make two rows, so 180 + 12 = 192. An empty folder comes to 12, which the next
    // line raises to 64.
    const height = PITCH * Math.ceil(kinds.length / PER_ROW) + DRAWER_RIM;
    this.img_panel.height = this.img_ground.height = Math.max(LEAST_HEIGHT, height);
    this.img_clouds.height = this.img_panel.height - DRAWER_RIM;
    // An open drawer may now cover more or less of the screen; a shut one is measured when it
    // opens.
    if (this.isOpen) this.onChange();
  }
}
