/*
 * Draws one match of a knockout as two mirrored halves with a title and a row of buttons.
 * `MatchCell.show` hands the same match to both sides, each of which shows its own player, share
 * of cheers and either a cheer button, a stamp or neither. What a tap does is left to the
 * `MatchActions` passed in, so the cell sends no request itself. Whether the match has a `record`
 * decides between cheering and replaying.
 */
import { format } from '@/core/format';
import { silver } from '@/core/rewards';
import { Box, Ease, Label, Picture, tweenFrom } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PriceButton } from '@/ui/kit/PriceButton';
import type { Match, MatchSide } from './messages';
import { serverOf } from './parts';
import * as texts from './texts';

const CELL = { width: 540, height: 248 };
const HALF = CELL.width / 2;
const BUTTONS_Y = 210;

/**
 * Both calls get the match object exactly as it was given to `show`; the list of bets later finds
 * the row by that identity, so it must not be copied on the way.
 */
export interface MatchActions {
  cheer(match: Match, side: MatchSide): void;
  replay(match: Match, record: string): void;
}

/** One of the two; the right one is the left one's mirror image. */
class Side extends Box {
  readonly head: PlayerHead;
  readonly img_result: Picture;
  readonly lab_name: Label;
  readonly lab_fight: Label;
  readonly lab_server: Label;
  readonly pro_num: Bar;
  readonly btn_bet: PriceButton;
  readonly img_bet: Picture;

  /**
   * The number chooses side, colours and alignment here, and is compared with the match's `fan` in
   * `show`.
   */
  constructor(private readonly number: 1 | 2) {
    const isLeft = number === 1;
    super({ x: isLeft ? 0 : HALF, width: HALF, height: CELL.height });
    // Mirrors a centre within the half, which is 270 wide: the head at x 54 on the left lands at
    // 216 on the right. This relies on the centred anchor.
    const at = (x: number, y: number) => ({ x: isLeft ? x : HALF - x, y, anchor: 0.5 });
    const words = { ...LOOK.scene, width: 138, height: 28, align: isLeft ? 'left' : 'right' } as const;
    this.head = this.add(new PlayerHead({ ...at(54, 88), size: 82 }));
    this.img_result = this.add(new Picture('', { ...at(34, 40), width: 54 }));
    this.lab_name = this.add(new Label('', { ...words, ...at(170, 64), size: 22 }));
    this.lab_fight = this.add(new Label('', { ...words, ...at(170, 93), size: 17, color: COLOR.gold }));
    this.lab_server = this.add(new Label('', { ...words, ...at(170, 119), size: 17 }));
    this.pro_num = this.add(new Bar(isLeft ? 'red' : 'blue', { ...at(136, 164), width: 240, height: 28 }));
    this.pro_num.lab_text.restyle({ size: 18 });
    this.btn_bet = this.add(
      new PriceButton(texts.TEXT_TXDY_XZ_INFO3, isLeft ? 'red' : 'blue', { ...at(136, BUTTONS_Y), height: 56 }),
    );
    this.img_bet = this.add(new Picture('tongyong/yixiazhutu.png', { ...at(104, BUTTONS_Y), height: 56 }));
  }

  show(match: Match, side: MatchSide, stake: number, actions: MatchActions) {
    const { record, fan, p1, p2 } = match;
    const fans = `${texts.TEXT_TXDY_XZ_INFO4} ${format(texts.TEXT_TXDY_XZ_INFO5, side.fans)}`;
    this.head.show(side.head, side.vip);
    // The loser is dimmed only once there is a record. Before the fight neither side counts as
    // beaten, and the result picture, though given a skin below, stays hidden.
    this.head.tint = record && !side.win ? '#8f8884' : '#ffffff';
    this.img_result.visible = Boolean(record);
    this.img_result.skin = side.win ? 'tongyong/shengli.png' : 'tongyong/shibai2.png';
    this.lab_name.text = side.name;
    this.lab_fight.text = texts.TEXT_TXDY_XZSK_INFO4 + side.fight;
    this.lab_server.text = serverOf(side);
    // With 30 and 70 cheers the left bar shows 30 of 100. If nobody has cheered yet, the total
    // becomes 1, giving 0 of 1 and not 0 of 0.
    this.pro_num.show(side.fans, p1.fans + p2.fans || 1, fans);
    this.img_bet.visible = fan === this.number;
    // One cheer per match: as soon as `fan` is 1 or 2, the buttons of both sides go, not just the
    // chosen one. A fought match takes no cheers at all.
    this.btn_bet.visible = !record && fan !== 1 && fan !== 2;
    this.btn_bet.showPrice(silver(stake));
    btnAddClick(this.btn_bet, () => actions.cheer(match, side));
  }
}

export class MatchCell extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', CELL));
  readonly img_versus = this.add(new Picture('zhengba/versus.png', { x: 6, y: 6 }));
  readonly lab_title = this.add(new Label('', { ...LOOK.plaque, size: 22, x: HALF, y: 24, anchor: 0.5 }));
  readonly img_bg_l = this.add(new Side(1));
  readonly img_bg_r = this.add(new Side(2));
  /**
   * Shares its row with the cheer buttons but does not meet them, since it needs a record and they
   * need the lack of one.
   */
  readonly btn_look = this.add(
    new TextButton(texts.TEXT_TXDY_XZ_INFO2, 'gold', { x: HALF, y: BUTTONS_Y, width: 156, height: 56 }),
  );

  constructor() {
    super(CELL);
  }

  show(match: Match, { title, stake }: { title: string; stake: number }, actions: MatchActions) {
    const { record } = match;
    this.lab_title.text = title;
    this.img_bg_l.show(match, match.p1, stake, actions);
    this.img_bg_r.show(match, match.p2, stake, actions);
    this.btn_look.visible = Boolean(record);
    // The check on `record` narrows its type for the call; the button is hidden without one
    // anyway.
    btnAddClick(this.btn_look, () => record && actions.replay(match, record));
  }

  /** Brings the stamp of a fresh cheer down. */
  stamp(fan: number) {
    // Any value but 1 means the right side. The cell has to be shown with the new `fan` first, as
    // the tween does not make the stamp visible.
    const { img_bet } = fan === 1 ? this.img_bg_l : this.img_bg_r;
    tweenFrom(img_bet, { scale: 2.4, alpha: 0 }, 260, { ease: Ease.backOut });
  }
}
