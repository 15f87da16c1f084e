/*
 * Draws the whole hero collection and its milestone chest from one watched state,
 * `collectionBook`. `init` forgets the old state, subscribes, and then asks for the book; until
 * one arrives the heroes are drawn grey and the milestone is left alone. A change in the state
 * redraws both parts, so the claims sent from here do not update the display themselves but only
 * report their outcome.
 */
import { ITEM_TYPE } from '@/core/enums';
import { heroFamily } from '@/core/heroes/records';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { Box, FrameAnimation, Label, Picture } from '@/engine';
import { says, showError } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp, previewBox } from '@/ui/kit/navigation';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { addRedDot } from '@/ui/kit/redDot';
import { WellList } from '@/ui/kit/WellList';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_Book, UI_Name_BookInfo } from '@/ui/screens';
import { greyOut } from '../cards';
import { type BookState, CMD_BOOK_HERO_REWARD, CMD_BOOK_LOOK, CMD_BOOK_TASK_REWARD } from '../messages';
import { collectionBook } from '../state';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    BookLayer: BookLayer;
  }
}

const BANNER = 'res/ui/tujiantu.png';
const CHEST = 84;

/**
 * Both kinds of claim share these outcomes; only the message for a goal not yet reached differs.
 */
const claimHandlers = (unreached: string) => ({
  done: ({ rewards }: { rewards: Reward[] }) => showRewardLayer(rewards),
  notYet: says(unreached),
  claimed: says(texts.TEXT_BOOK_TASK_MSG3),
  failed: showError,
});

/** Every general there is, the collected ones in colour. */
export class BookLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'zhenrong/bt_tujian.png' }));
  readonly btn_close = this.board.btn_close;
  private readonly banner = this.add(new Picture(BANNER, { x: 40, y: 190, width: 560, height: 170 }));
  readonly lab_title = this.banner.add(new Label(texts.TEXT_BOOK_INFO0, { ...LOOK.name, size: 36, x: 296, y: 20 }));
  readonly lab_collected = this.banner.add(
    new Label(texts.TEXT_BOOK_INFO1, { ...LOOK.light, color: COLOR.muted, x: 300, y: 80, height: 32 }),
  );
  readonly lab_num = this.banner.add(new Label('', { ...LOOK.light, size: 24, x: 378, y: 80, height: 32 }));
  readonly pro_book = this.banner.add(new Bar('gold', { x: 298, y: 122, width: 240, height: 22 }));
  readonly img_box = this.banner.add(new Box({ x: 502, y: 70, width: CHEST, height: CHEST, anchor: 0.5 }));
  /**
   * Placed at half the box's size, 42, because the box's own children are measured from its corner
   * and not from its anchor.
   */
  readonly ani_box = this.img_box.add(
    new FrameAnimation('res/ani/effect_ui/baoxiang.ani', { x: CHEST / 2, y: CHEST / 2, scale: 1.1, play: false }),
  );
  readonly img_red = addRedDot(this.img_box);
  readonly list_hero = this.add(
    new WellList((size) => new OwnedCell({ size, caption: 'tagged' }), {
      x: 40,
      y: 368,
      width: 560,
      height: 604,
      columns: 5,
      gapX: 24,
      gapY: 14,
      padding: 16,
    }),
  );

  /** The rarest first. */
  private readonly heroes: Reward[] = tableRows(res.Json.JSON_CollectionHaveReward)
    .toReversed()
    .flatMap(({ heroid }) => heroid.filter((id) => id !== NONE))
    .map((id) => ({ type: ITEM_TYPE.TYPE_HERO, id, num: 1 }));

  protected override get details() {
    return [this.lab_num, this.pro_book, this.img_box, this.list_hero.list];
  }

  override init() {
    // Comes before `watch`, so that the page does not begin with a book kept from an earlier
    // visit.
    this.forget(collectionBook);
    this.watch(collectionBook, (book) => {
      this.drawHeroes(book);
      if (book) this.drawMilestone(book);
    });
    this.keepAskingFor(CMD_BOOK_LOOK, {}, { failed: showError });
  }

  private drawHeroes(book?: BookState) {
    // The hero list is fixed, so each redraw goes through the same heroes and only colours, red
    // dots and tap handlers change.
    this.list_hero.fill(this.heroes, (cell, hero) => {
      // The book records families, not hero ids, so both lookups and the claim use the family.
      const family = heroFamily(hero.id);
      const isWaiting = book?.single_reward.includes(family);
      // Without a book the lookup gives undefined and its negation true, so everything starts
      // grey. The cell has to be shown first, since greying overrides skins that `show` sets.
      greyOut(cell.show({ ...hero, red: isWaiting }), !book?.collection.includes(family));
      cell.onTap(() => {
        // A waiting reward is claimed, and the details open all the same: there is no return
        // between the two.
        if (isWaiting) this.ask(CMD_BOOK_HERO_REWARD, { family }, claimHandlers(texts.TEXT_BOOK_HERO_MSG2));
        popUp(UI_Name_BookInfo, this.heroes, hero);
      }, 'nothing');
    });
  }

  /**
   * The current milestone is the first row not yet claimed. With goals of 10 and 20, the first
   * claimed and 15 families collected, the label reads 15/20 and the bar stands at 0.75.
   */
  private drawMilestone({ collection, step_reward }: BookState) {
    const rows = tableRows(res.Json.JSON_CollectionReward);
    const current = rows.find(({ id }) => !step_reward.includes(id));
    // Once all are claimed the last row still supplies the goal, so the count keeps a target after
    // the chest has gone.
    const condition = (current ?? rows.at(-1))?.condition ?? 0;
    const isReached = collection.length >= condition;
    this.lab_num.text = `${collection.length}/${condition}`;
    // Going through `isReached` caps the bar at 1 and also avoids dividing by a goal of 0, which
    // always counts as reached.
    this.pro_book.value = isReached ? 1 : collection.length / condition;
    this.img_box.visible = current !== undefined;
    // The dot is a child of the chest, so it disappears with it even while this is true.
    this.img_red.visible = isReached;
    if (isReached && current) this.ani_box.play(undefined, { loop: true });
    else this.ani_box.showFrame();
    btnAddClick(
      this.img_box,
      () => {
        // The claim names the milestone by its goal and not by its row id; before the goal is
        // reached a tap previews the chest instead.
        if (isReached) this.ask(CMD_BOOK_TASK_REWARD, { condition }, claimHandlers(texts.TEXT_BOOK_TASK_MSG2));
        else previewBox(current);
      },
      'nothing',
    );
  }
}

screen(UI_Name_Book, BookLayer);
firstArt(UI_Name_Book, () => [BANNER]);
