/*
 * Shows an opponent's card with what looting him would bring, and offers the fight. Nearly
 * everything comes with the opponent passed to `init`; only the week, which decides the kind of
 * loot, is read from `looting`. The fight itself is the `challenge` function that came along, so
 * this window sends no request for it and merely calls it before closing.
 */
import { TEXT_GGZJ_FIGHT_LV } from '@/battle/texts';
import { format } from '@/core/format';
import { zhanchangmeiriqiangduocishu } from '@/core/formulas/limits';
import { TEXT_ARENA_BTN1, TEXT_FRIEND_OTHERDETAIL, TEXT_FRIEND_SID, TEXT_LEVEL } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { PLAYER_DETAIL_TYPE } from '@/social/messages';
import { sendPlayerDetailByType } from '@/social/playerDetail';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { RewardCell } from '@/ui/rewards';
import { Dialog, screen, UI_Name_LSZC_PlayerDetail } from '@/ui/screens';
import type { Opponent } from './messages';
import { cardOf } from './records';
import { looting } from './state';
import { pagesOf } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LszcPlayerDetailLayer: LszcPlayerDetailLayer;
  }
}

/**
 * Shared by both buttons. The x of the challenge button is missing here because `init` chooses it.
 */
const BUTTON = { y: 786, width: 200 };

export class LszcPlayerDetailLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 270, width: 608, height: 590, title: 'word/wanjiaxinxizi.png' }));
  readonly img_card = this.add(new Picture('res/ui/shejiao_mingpian.png', { x: 320, y: 324, anchor: [0.5, 0] }));
  readonly head = this.img_card.add(new PlayerHead({ x: 112, y: 114, size: 140 }));
  readonly lab_sid = this.img_card.add(new Label('', { ...LOOK.scene, x: 112, y: 218, anchor: 0.5 }));
  /**
   * `line` adds to `img_card`, so these fields have to stay below it.
   */
  readonly lab_name = this.line(0, texts.TEXT_LSZC_PLAYER_DETAIL_LAB_1);
  readonly lab_level = this.line(1, texts.TEXT_LSZC_PLAYER_DETAIL_LAB_2);
  readonly lab_res = this.line(2, texts.TEXT_LSZC_PLAYER_DETAIL_LAB_5);
  readonly lab_xrlv = this.line(3, texts.TEXT_LSZC_PLAYER_DETAIL_LAB_3);
  readonly img_loot = this.add(new Picture('tongyong/card_lit.png', { x: 48, y: 596, width: 544, height: 128 }));
  readonly cell = this.img_loot.add(new RewardCell({ x: 60, y: 21 }));
  readonly lab_4 = this.img_loot.add(
    new Label(texts.TEXT_LSZC_PLAYER_DETAIL_LAB_4, { ...LOOK.row, x: 176, height: 128 }),
  );
  readonly lab_get = this.img_loot.add(
    new Label('', { ...LOOK.heading, size: 44, color: COLOR.cinnabar, x: 406, width: 120, height: 124 }),
  );
  readonly btn_zhenxing = this.add(new TextButton(TEXT_FRIEND_OTHERDETAIL, 'blue', { x: 190, ...BUTTON }));
  readonly btn_tiaozhan = this.add(new TextButton(TEXT_ARENA_BTN1, 'gold', BUTTON));

  /** The fight is the opener's: it outlasts this window. */
  override init(opponent: Opponent & { challenge(): void }) {
    const { sid, weak, point, lootpoint, times, info } = opponent;
    const { name, level, vip, head } = cardOf(opponent);
    this.head.show(head, vip);
    // A missing or zero `sid` leaves the line empty.
    this.lab_sid.text = sid ? format(TEXT_FRIEND_SID, sid) : '';
    this.lab_name.text = name;
    this.lab_name.restyle({ size: 25, color: COLOR.gold });
    this.lab_level.text = level + TEXT_LEVEL;
    this.lab_res.text = point;
    // An opponent without `weak` is shown with 0.
    this.lab_xrlv.text = TEXT_GGZJ_FIGHT_LV + (weak ?? 0);
    this.lab_get.text = lootpoint;
    // The same amount as in the label beside it, as an item of the week. Without state the week
    // counts as 0.
    this.cell.show(pagesOf(looting.get()?.week ?? 0, lootpoint));

    // `info` may be a plain string, which carries no code. Then the button for his line-up is
    // hidden and gets no handler, since there is nothing to ask with.
    const code = typeof info === 'string' ? undefined : info?.code;
    this.btn_zhenxing.visible = Boolean(code);
    if (code) btnAddClick(this.btn_zhenxing, () => sendPlayerDetailByType(PLAYER_DETAIL_TYPE.TYPE_其他, code));

    // If nothing is left to take from him, the player is told so and the window stays open.
    // Otherwise the challenge starts first and the window closes after it.
    const fight = () => {
      if (times <= 0) return showTipLayer(texts.TEXT_LSZC_RES_ERROR_1);
      opponent.challenge();
      this.close();
    };
    // Two buttons stand at 190 and 450; a single one moves to 320, halfway between them.
    this.btn_tiaozhan.x = code ? 450 : 320;
    this.btn_tiaozhan.offer(TEXT_ARENA_BTN1, 'gold', times > zhanchangmeiriqiangduocishu() ? undefined : fight, 'once');
  }

  /**
   * Adds a caption and its value as one row of the card and returns only the value, the part that
   * changes. Rows are 50 apart and begin at 50, so index 2 lies at 150. The caption ends at 316
   * and the value begins at 328, which keeps a gap of 12 however long either is.
   */
  private line(index: number, caption: string) {
    const y = 50 + 50 * index;
    this.img_card.add(new Label(caption, { ...LOOK.lightNote, size: 21, x: 316, y, anchor: [1, 0.5] }));
    return this.img_card.add(new Label('', { ...LOOK.light, x: 328, y, width: 210, anchor: [0, 0.5] }));
  }
}
screen(UI_Name_LSZC_PlayerDetail, LszcPlayerDetailLayer);
