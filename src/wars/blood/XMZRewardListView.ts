/*
 * Draws the dialog that lists what the war gives as prizes: one page for cities, one for alliances
 * and one for players, each with column heads, a well of rows and a footer. The rows share a base
 * with the prizes in the middle and the holder on the right, and differ in what stands on the
 * left. Nothing here asks the server. The `show` methods and `showFooter` only display what they
 * are handed, and a row can be shown before its holder is known, since the holder may be
 * undefined.
 */
import { packageRewards, rewardsOf } from '@/core/rewards';
import { TEXT_KFZB_INFO3 } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { Place } from '@/ui/kit/Ranking';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import { RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { columnHeads, HEADS_HEIGHT } from './columnHeads';
import type { Placed } from './messages';
import type { BloodCityRow, PlacePrizeRow } from './tables';
import * as texts from './texts';

/**
 * The page starts where the tab bar ends, at 144 + 56 = 200. The three pages take this same
 * placement, so they lie on top of each other.
 */
const PAGE = { x: 40, y: 200, width: 560, height: 794 };
const FOOTER = 56;
const ROW_HEIGHT = 126;
/**
 * The x of each column within a row. The heads are paired with these values by position, so the
 * order of the keys counts: subject, prizes, holder.
 */
const COLUMN = { subject: 64, prizes: 262, holder: 468 };
/** From the well's edge to its rows. */
const RIM = 10;

/** What is to be won, and who has it now. */
class PrizeRow extends Box {
  /**
   * Field initialisers run after the constructor of `Box`, which is why the row's own size can be
   * read here.
   */
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly lst_reward = this.add(
    new RewardStrip({
      x: COLUMN.prizes,
      y: 4,
      width: 280,
      anchor: [0.5, 0],
      size: 68,
      caption: 'tagged',
      tooltip: false,
    }),
  );
  readonly lab_holder = this.add(
    new Label('', { ...LOOK.value, x: COLUMN.holder, y: ROW_HEIGHT / 2, width: 126, align: 'center', anchor: 0.5 }),
  );

  /**
   * The text falls back only for a missing name, while the colour tests for an empty one too: ''
   * stays an empty label in the faint colour.
   */
  protected showHolder(name: string | undefined, isOwn: boolean) {
    this.img_bg.skin = cardSkin(isOwn);
    this.lab_holder.text = name ?? TEXT_KFZB_INFO3;
    this.lab_holder.color = name ? COLOR.text : COLOR.faint;
  }
}

class CityPrizeRow extends PrizeRow {
  readonly img_city = this.add(new Picture('', { x: COLUMN.subject, y: 92, width: 98, anchor: [0.5, 1] }));
  readonly lab_name = this.add(new Label('', { ...LOOK.value, x: COLUMN.subject, y: 104, anchor: 0.5 }));
  readonly btn_get = this.add(
    new TextButton(texts.TEXT_XMZ_REWARDLIST_BTN_LAB, 'green', { x: COLUMN.holder, y: 82, width: 116, height: 56 }),
  );
  readonly img_got = this.add(
    new Picture('word/jiangliyilingqu.png', { x: COLUMN.holder, y: 82, height: 64, anchor: 0.5 }),
  );

  /**
   * Only a city of one's own has something to claim, so for other cities both the button and the
   * stamp stay hidden; for an own city exactly one of them is seen.
   */
  show(city: BloodCityRow, holder: string | undefined, isOwn: boolean, isClaimed: boolean) {
    this.img_city.skin = city.cityskin;
    this.lab_name.text = city.name;
    this.lst_reward.show(packageRewards(city.occupyreward));
    this.showHolder(holder, isOwn);
    // An own city's label moves up from the middle, 126 / 2 = 63, to 32, to make room for the
    // button or the stamp at 82.
    this.lab_holder.y = isOwn ? 32 : ROW_HEIGHT / 2;
    this.btn_get.visible = isOwn && !isClaimed;
    this.img_got.visible = isOwn && isClaimed;
  }
}

export class PlacePrize extends PrizeRow {
  /**
   * Must be declared before the flag and the head, whose initialisers read it. Both take the same
   * spot, and `show` decides about each by what the holder brings along.
   */
  private readonly portrait = { x: COLUMN.holder, y: 50 };
  readonly place = this.add(new Place({ x: COLUMN.subject, y: ROW_HEIGHT / 2, scale: 1.3 }));
  readonly img_flag = this.add(new AllianceFlag({ ...this.portrait, scale: 0.9 }));
  readonly head = this.add(new PlayerHead({ ...this.portrait, size: 70 }));

  show(prize: PlacePrizeRow, rank: number, holder: Placed | undefined, isOwn: boolean) {
    // Without a holder every one of these is undefined, so flag and head are hidden below,
    // including those of an earlier holder.
    const { flag, simplename, head, viplv } = holder ?? {};
    this.place.show(rank);
    this.lst_reward.show(rewardsOf(prize));
    this.showHolder(holder?.name, isOwn);
    this.lab_holder.y = holder ? 106 : ROW_HEIGHT / 2;
    this.img_flag.visible = simplename !== undefined;
    // An alliance is recognised by its `simplename`, not by its flag: a missing flag number
    // becomes 0 and the flag is still drawn.
    if (simplename !== undefined) this.img_flag.show({ flag: flag ?? 0, simplename });
    this.head.visible = head !== undefined;
    if (head !== undefined) this.head.show(head, viplv);
  }
}

export class PrizePage<Row extends Box> extends Box {
  readonly list: WellList<Row>;
  private readonly footer = this.add(
    new Picture('tongyong/plate.png', { y: PAGE.height - FOOTER, width: PAGE.width, height: FOOTER }),
  );
  /**
   * Shared by both footer labels, and therefore declared before them.
   */
  private readonly words = { ...LOOK.light, height: FOOTER };
  readonly lab_left = this.footer.add(new Label('', { ...this.words, x: 22, width: 340 }));
  readonly lab_right = this.footer.add(
    new Label('', { ...this.words, color: COLOR.gold, x: 366, width: 172, align: 'right' }),
  );

  constructor(Row: new (size: { width: number; height: number }) => Row, name: string, heads: readonly string[]) {
    super(PAGE);
    const { width } = PAGE;
    // Head positions count from the page's edge and row positions from the well's inside, hence
    // the added rim: 64, 262 and 468 become 74, 272 and 478. A column without a word gets an empty
    // head.
    const columns = Object.values(COLUMN).map((x, index) => [heads[index] ?? '', RIM + x] as const);
    this.add(columnHeads(columns, { width }));
    // The well runs from 38 to 730, being 794 - 36 - 56 - 10 = 692 high, and leaves 8 free above
    // the footer at 738.
    const well = { name, y: HEADS_HEIGHT + 2, width, height: PAGE.height - HEADS_HEIGHT - FOOTER - 10 };
    this.list = this.add(new WellList((width) => new Row({ width, height: ROW_HEIGHT }), well));
  }

  showFooter(left: string, right: string) {
    this.lab_left.text = left;
    this.lab_right.text = right;
  }
}

const PLACE_HEADS = [texts.TEXT_XMZ_REWARDLIST_LAB_21, texts.TEXT_XMZ_REWARDLIST_LAB_22];

export class XMZRewardListView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 92, width: 608, height: 930, title: 'word/jiangli.png' }));
  readonly tab_rank = this.add(new TabBar(texts.TEXT_XMZ_REWARDLIST_TABS, { x: 54, y: 144, width: 532, height: 56 }));
  readonly img_cityreward = this.add(
    new PrizePage(CityPrizeRow, 'lst_city', [
      texts.TEXT_XMZ_REWARDLIST_LAB_11,
      texts.TEXT_XMZ_REWARDLIST_LAB_12,
      texts.TEXT_XMZ_REWARDLIST_LAB_13,
    ]),
  );
  readonly img_gangreward = this.add(
    new PrizePage(PlacePrize, 'lst_gang', [...PLACE_HEADS, texts.TEXT_XMZ_REWARDLIST_LAB_23]),
  );
  readonly img_selfreward = this.add(
    new PrizePage(PlacePrize, 'lst_self', [...PLACE_HEADS, texts.TEXT_XMZ_REWARDLIST_LAB_33]),
  );

  /** Who has won it. */
  protected override get details() {
    // In the order of the tabs, because the selected index picks the page. The labels are
    // collected at each reading, so they belong to the rows that exist then; an index without a
    // page gives none.
    const pages = [this.img_cityreward, this.img_gangreward, this.img_selfreward];
    return pages[this.tab_rank.selectedIndex]?.list.list.cells.map(({ lab_holder }) => lab_holder) ?? [];
  }
}
