/*
 * Builds a scrolling list of recommended line-ups, one card for each row of `JSON_welllineup`. The
 * table is read in `init`, which takes no arguments; the list makes the cards and hands every row
 * to `show`, so a card holds no state beyond what it displays. The banner path is shared by the
 * picture and the first-art registration.
 */
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { Box, Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { WellList } from '@/ui/kit/WellList';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_GoodBattleArray } from '@/ui/screens';
import type { RecommendationRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    GoodBattleArrayLayer: GoodBattleArrayLayer;
  }
}

class RecommendationCard extends Box {
  /**
   * The field initialisers run after the Box constructor, so `this.width` and `this.height`
   * already hold the size the list's factory passed in.
   */
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly img_ribbon = this.add(new Picture('tongyong/hongdi.png', { x: 12, y: 13, width: 164, height: 42 }));
  /**
   * A child of the ribbon, so its place is measured from there: 8 on each side of 148 fills the
   * ribbon's 164.
   */
  readonly lab_name = this.img_ribbon.add(
    new Label('', { ...LOOK.name, size: 30, x: 8, width: 148, height: 40, align: 'center' }),
  );
  readonly lab_info = this.add(
    new Label('', { ...LOOK.value, color: COLOR.faint, x: 192, y: 13, width: this.width - 208, height: 42 }),
  );
  readonly list_hero = this.add(
    new RewardStrip({ y: 57, width: this.width, size: 66, gap: 23, caption: 'tagged', tooltip: false, shining: false }),
  );

  show({ label, introduce, front }: RecommendationRow) {
    this.lab_name.text = label;
    this.lab_info.text = introduce;
    // The strip takes rewards, not bare hero ids, so each id is wrapped as a single hero item.
    this.list_hero.show(front.map((id) => ({ type: ITEM_TYPE.TYPE_HERO, id, num: 1 })));
  }
}

const BANNER = 'res/ui/tuijiantu.png';

export class GoodBattleArrayLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'zhenrong/bt_tuijian.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_banner = this.add(new Picture(BANNER, { x: 40, y: 190, width: 560, height: 184 }));
  readonly list_array = this.add(
    new WellList((width) => new RecommendationCard({ width, height: 186 }), { x: 40, y: 382, width: 560, height: 590 }),
  );

  override init() {
    this.list_array.fill(tableRows(res.Json.JSON_welllineup), (card, row) => card.show(row));
  }
}

screen(UI_Name_GoodBattleArray, GoodBattleArrayLayer);
firstArt(UI_Name_GoodBattleArray, () => [BANNER]);
