/*
 * Tells the player where to get more of something lacking: a card with the thing and its amount
 * above a list of ways. The ways come from the source row of the reward, which waysOf turns into
 * one object per usable slot. Each row's button hands its way to `buttonGo`, which checks the
 * player's level and then either runs the action kept for the reward's type or follows the way's
 * link.
 */
import { format } from '@/core/format';
import { NONE } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { Box, Digits, Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { NORMAL_NUM } from '../displayConstants';
import { showTipLayer } from '../feedback';
import { Board, backdrop } from '../kit/Board';
import { btnAddClick, TextButton } from '../kit/buttons';
import { LOOK } from '../kit/looks';
import { followLink } from '../kit/navigation';
import { TEXT_BUTTON_GO } from '../kit/texts';
import { Dialog, scene, screen, UI_Name_TipGo } from '../screens';
import { TEXT_GO_INFO1, TEXT_ROLE_SKILLUNLOCK } from '../texts';
import { describeReward, sourcesOf } from './describe';
import { ownWays } from './ownWays';
import { RewardCell } from './RewardCell';
import type { ObtainRow } from './tables';

/**
 * The row holds parallel arrays, so one slot number picks the name, icon, text, link, arguments
 * and level of the same way. A slot named NONE returns an empty array, which flatMap drops without
 * leaving a gap.
 */
const waysOf = (row: ObtainRow) =>
  row.listname.flatMap((name, slot) => {
    if (name === NONE) return [];
    // A cell without text may hold -1 or be missing; both become an empty string, so the number
    // never shows up as a label or skin.
    const words = (text: string | -1 | undefined) => (typeof text === 'string' ? text : '');
    return {
      name,
      icon: words(row.listicon[slot]),
      info: words(row.listdes[slot]),
      link: words(row.linktype[slot]),
      args: [row.Layernumb[slot] ?? -1, row.numb[slot] ?? -1],
      lvlimit: row.lvcondition[slot] ?? 1,
    };
  });

type Way = ReturnType<typeof waysOf>[number];

class WayRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { x: 6, y: 8, width: 496, height: 86 }));
  readonly img_icon = this.add(new Picture('', { x: 22, y: 19, width: 64, height: 64 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.value, x: 100, y: 22, width: 270 }));
  readonly lab_info = this.add(
    new Label('', { ...LOOK.note, x: 100, y: 47, width: 276, height: 40, wrap: true, leading: 2 }),
  );
  readonly btn_go = this.add(new TextButton(TEXT_BUTTON_GO, 'red', { x: 436, y: 51, width: 108, height: 48 }));

  constructor() {
    super({ width: 508, height: 102 });
  }
}

declare module '@/ui/screens' {
  interface Screens {
    TipGoLayer: TipGoLayer;
  }
}

/** Where more of a currency or an item can be had. */
export class TipGoLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 36, y: 178, width: 568, height: 722, title: 'word/huoqutujing.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_card = this.add(new Picture('tongyong/card.png', { x: 66, y: 226, width: 508, height: 146 }));
  readonly cell = this.add(new RewardCell({ x: 88, y: 249, size: 100, tooltip: false }));
  readonly img_icon = this.cell.img_icon;
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, size: 30, x: 210, y: 240, width: 330 }));
  readonly lab_info = this.add(
    new Label('', { ...LOOK.note, x: 210, y: 281, width: 330, height: 44, wrap: true, leading: 3 }),
  );
  readonly lab_info2 = this.add(new Label(TEXT_GO_INFO1, { ...LOOK.note, size: 20, bold: true, x: 210, y: 333 }));
  readonly img_num = this.add(new Picture('tongyong/tag.png', { x: 262, y: 328, height: 32 }));
  readonly fot_num = this.img_num.add(new Digits(NORMAL_NUM, { x: 12, y: 2, height: 28 }));
  readonly img_well = this.add(new Picture('tongyong/well.png', { x: 62, y: 380, width: 516, height: 479 }));
  /**
   * The gap is negative because the rows are taller than their cards: rows follow every 92, and a
   * card of 86 leaves 6 to the next.
   */
  readonly list_way = this.add(new List(() => new WayRow(), { x: 66, y: 385, width: 508, height: 467, gapY: -10 }));

  override init(lacking: Reward) {
    const row = sourcesOf(lacking);
    const look = describeReward(lacking);
    // The cell's own count is hidden, as the amount stands in `fot_num` beside it.
    this.cell.show(lacking).fot_num.visible = false;
    this.lab_name.text = look?.name ?? '';
    // The source row's description goes before the reward's general one. Without a source row the
    // card is still filled, but the list stays empty.
    this.lab_info.text = row?.describe ?? look?.description ?? '';
    this.fot_num.value = lacking.num;
    // Must follow the value, which decides the width of the digits; 24 leaves 12 on either side,
    // so digits 40 wide get a tag of 64.
    this.img_num.width = this.fot_num.width + 24;
    this.list_way.fill(row ? waysOf(row) : [], (cell, way) => {
      cell.img_icon.skin = way.icon;
      cell.lab_name.text = way.name;
      cell.lab_info.text = way.info;
      btnAddClick(cell.btn_go, () => this.buttonGo(way, lacking));
    });
  }

  private buttonGo({ link, args, lvlimit }: Way, lacking: Reward) {
    const ownWay = ownWays.get(lacking.type);
    // The level is checked first, so it also bars the type's own action. With a limit of 30, level
    // 29 gets only the tip and level 30 goes on.
    if (gameData.game.playerLv.get() < lvlimit) {
      showTipLayer(format(TEXT_ROLE_SKILLUNLOCK, lvlimit));
    } else if (ownWay) {
      ownWay();
    } else {
      // Closing comes before the link, or it could also close what the link has just opened.
      // Without a game layer the closing is skipped and the link still followed.
      scene.gameLayer?.mainUI.closeAllUI();
      followLink(link, ...args);
    }
  }
}

screen(UI_Name_TipGo, TipGoLayer);
