/*
 * Shows the tips dialog: one tab lists activities with a button that leads to them, the other a
 * grid of levels with a strategy text for the chosen one. The rows come from `activityTips` and
 * `strategyTips`. The activity list is refilled whenever the player's level changes, as the level
 * decides which rows are open. The strategy grid is filled on each choice, which also marks the
 * chosen cell.
 */
import { CHANNEL_BKZ, isChannel } from '@/core/channels';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TEXT_GAMETIP_INFO5 } from '@/core/texts';
import { activityTips, strategyTips } from '@/core/tips';
import { Box, FrameAnimation, Label, List, Picture, RichText, Timeline } from '@/engine';
import { gameData } from '@/session';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { followLink } from '@/ui/kit/navigation';
import { TabBar } from '@/ui/kit/TabBar';
import { Dialog, screen, UI_Name_CityMap, UI_Name_GameTip, UI_Name_KRUV, UI_Name_WorldMap } from '@/ui/screens';
import type { Entry } from '../rules/entry';
import { FOLDER_ICONS } from '../rules/folderIcons';
import type { TipRow } from '../tables';
import {
  TEXT_GAMETIP_INFO1,
  TEXT_GAMETIP_INFO2,
  TEXT_GAMETIP_INFO3,
  TEXT_GAMETIP_INFO4,
  TEXT_GAMETIP_TAB,
} from '../texts';
import { FUNCTION_BASE_PATH } from '../unlocks/order';

declare module '@/ui/screens' {
  interface Screens {
    GameTipLayer: GameTipLayer;
  }
}

/**
 * Tab positions, in the order of `TEXT_GAMETIP_TAB` and of the `panels` set in `init`.
 */
const GANG_TIP_TYPE = { TYPE_GO: 0, TYPE_TEXT: 1 } as const;

const CAPTION = { ...LOOK.value, color: COLOR.faint, x: 320, y: 916, anchor: 0.5 };
/**
 * Frame, selection and label of a cell all take this size, so they cover one another exactly.
 */
const BRACKET = { width: 156, height: 66 };

/**
 * Looked up first in `iconOf`, so these pictures win over the icons of the tables.
 */
const ICONS: Partial<Record<string, string>> = {
  [UI_Name_CityMap]: 'tongyong/menu_stage.png',
  [UI_Name_WorldMap]: 'tongyong/menu_world.png',
  [UI_Name_KRUV]: 'tongyong/gn_zhanyi.png',
};

/** The one by which the player knows it from the main screen. */
function iconOf({ name, jump, index2 }: TipRow) {
  // `opens` may also be a plain word such as 'alliance', which names no screen and never matches.
  // A tip with an `index2` has to agree with the link's second argument as well; with `NONE` the
  // screen alone decides, and the first folder icon that leads there is taken.
  const leadsThere = ({ opens }: Entry) =>
    typeof opens === 'object' && opens.screen === jump && (index2 === NONE || opens.args?.[1] === index2);
  const entry = Object.values(FOLDER_ICONS).find((icon) => icon && leadsThere(icon));
  // Joined by the displayed name, not by an id: renaming a tip or a function in its table breaks
  // the match, and the icon falls through to the next source.
  const unlock = getJsonDataById(res.Json.JSON_Function, 'name', name);
  // From the most specific to the most general: the fixed picture for the screen, the function's
  // icon, the folder's icon, then the common base picture.
  return ICONS[jump] ?? unlock?.icon ?? entry?.icon ?? FUNCTION_BASE_PATH;
}

const WORDS = { x: 120, width: 228 };

class ActivityRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { y: 8, width: 510, height: 113 }));
  readonly img_mirror = this.add(new Picture('', { x: 64, y: 64, width: 88, anchor: 0.5 }));
  readonly img_icon = this.add(new Picture('', { x: 64, y: 63, height: 56, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, ...WORDS, y: 28 }));
  readonly lab_text = this.add(new Label('', { ...LOOK.body, color: COLOR.faint, ...WORDS, y: 74 }));
  readonly btn_go = this.add(new TextButton('', 'red', { x: 426, y: 64, width: 136, height: 54 }));

  /**
   * The level itself counts as reached: at level 20 a tip for 20 has a blue mirror and a red go
   * button, one for 21 a dark mirror, a grey icon and a grey button that reads "21级开启" and gets no
   * action.
   */
  show(row: TipRow) {
    const { name, tip, level, jump, index1, index2 } = row;
    const isReached = gameData.game.playerLv.get() >= level;
    this.img_mirror.skin = isReached ? 'tongyong/mirror_blue.png' : 'tongyong/mirror_dark.png';
    this.img_icon.skin = iconOf(row);
    this.img_icon.grey = !isReached;
    this.lab_name.text = name;
    this.lab_text.text = tip;
    if (isReached) this.btn_go.offer(TEXT_GAMETIP_INFO3, 'red', () => followLink(jump, index1, index2));
    else this.btn_go.offer(level + TEXT_GAMETIP_INFO4, 'grey');
  }
}

class BracketCell extends Box {
  readonly img_frame2 = this.add(new Picture('', BRACKET));
  readonly img_select = this.add(new Picture('tongyong/selection.png', BRACKET));
  readonly lab_info = this.add(new Label('', { ...LOOK.heading, ...BRACKET, align: 'center' }));

  constructor() {
    super(BRACKET);
    // Fades to half and back within 12 frames, half a second at 24 frames per second. It runs on
    // in every cell; `show` only decides whether the picture is visible.
    new Timeline(this, 24).track(this.img_select, { alpha: { 0: 1, 6: 0.5, 12: 1 } }).play({ loop: true });
  }

  /**
   * Sets both looks in full, so a cell that was selected before loses its frame, colour and glow
   * when it is shown again.
   */
  show({ level }: TipRow, isSelected: boolean) {
    this.img_frame2.skin = isSelected ? 'tongyong/hongdi4_selected.png' : 'tongyong/card.png';
    this.lab_info.color = isSelected ? COLOR.cream : COLOR.text;
    this.img_select.visible = isSelected;
    this.lab_info.text = level + TEXT_GAMETIP_INFO5;
  }
}

/** What there is to do, and what to mind at each level. */
export class GameTipLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 24, y: 190, width: 592, height: 776, title: 'word/youxitishi.png' }));
  readonly btn_close = this.board.btn_close;
  readonly tab_type = this.add(new TabBar(TEXT_GAMETIP_TAB, { x: 66, y: 238, width: 350 }));
  readonly img_well = this.add(new Picture('tongyong/well.png', { x: 52, y: 288, width: 536, height: 604 }));

  /**
   * A bare box that holds all of the first tab's controls, so the tab bar can switch them as one
   * panel.
   */
  readonly img_show1 = this.add(new Box());
  /**
   * The card fills only 113 of the row's 129, from 8 to 121. With a gap of -8 rows follow every
   * 121, which leaves 8 visible between two cards.
   */
  readonly list_type1 = this.img_show1.add(
    new List(() => new ActivityRow({ width: 510, height: 129 }), { x: 65, y: 294, width: 510, height: 592, gapY: -8 }),
  );
  readonly lab_info1 = this.img_show1.add(new Label(TEXT_GAMETIP_INFO1, CAPTION));

  readonly img_show2 = this.add(new Box());
  readonly img_speech = this.img_show2.add(
    new Picture('tongyong/card.png', { x: 262, y: 306, width: 308, height: 254 }),
  );
  readonly img_dais = this.img_show2.add(new Picture('tongyong/dais.png', { x: 146, y: 540, width: 164, anchor: 0.5 }));
  /**
   * The negative horizontal scale mirrors the figure, so it faces the other way at the same size.
   */
  readonly ani_role = this.img_show2.add(
    new FrameAnimation('', { x: 142, y: 534, scale: [-1.25, 1.25], play: 'ani_stand' }),
  );
  readonly lab_tip = this.img_show2.add(
    new RichText('', { ...LOOK.body, x: 286, y: 320, width: 262, height: 226, leading: 10, valign: 'middle' }),
  );
  /**
   * Three cells fill the width exactly: 3 × 156 + 2 × 15 + 2 × 6 = 510. A change to `BRACKET` has
   * to be balanced here.
   */
  readonly list_type2 = this.img_show2.add(
    new List(() => new BracketCell(), {
      x: 65,
      y: 576,
      width: 510,
      height: 310,
      columns: 3,
      gapX: 15,
      gapY: 9,
      padding: 6,
    }),
  );
  readonly lab_info2 = this.img_show2.add(new Label(TEXT_GAMETIP_INFO2, CAPTION));

  override init() {
    this.ani_role.source = isChannel(CHANNEL_BKZ) ? 'res/ani/hero/daqiao_ozk.ani' : 'res/ani/hero/daqiao.ani';
    this.watch(gameData.game.playerLv, () => this.list_type1.fill(activityTips(), (cell, row) => cell.show(row)));
    // Has to stand before the `onSelect` at the end, which chooses the first tab and needs its
    // panel.
    this.tab_type.panels = [this.img_show1, this.img_show2];
    // A tap on the chosen tab begins it anew.
    this.tab_type.mayChoose = (tab) => {
      // Runs on the tap itself and not on a change of tab, so tapping the strategy tab again
      // returns to its first tip.
      this.onSelect(tab);
      return true;
    };
    this.onSelect(GANG_TIP_TYPE.TYPE_GO);
  }

  /**
   * The strategy grid is filled only here and on a tap in it, so entering that tab starts at its
   * first entry.
   */
  onSelect(tab: number) {
    this.tab_type.select(tab);
    if (tab === GANG_TIP_TYPE.TYPE_TEXT) this.SelectTip(0);
  }

  /**
   * Expects an index into `strategyTips`, not a level. If there is no such row, the text stays as
   * it was and no cell is marked. The whole grid is filled again because the old and the new
   * choice both change their look.
   */
  SelectTip(selected: number) {
    const tipList = strategyTips();
    this.lab_tip.html = tipList[selected]?.tip ?? this.lab_tip.html;
    this.list_type2.fill(tipList, (cell, row, index) =>
      cell.onTap(() => this.SelectTip(index)).show(row, index === selected),
    );
  }
}

screen(UI_Name_GameTip, GameTipLayer);
