/*
 * Shows one hero at starting values and lets the reader page through the other heroes of the list
 * he came from. `init` reduces that list to known heroes and finds the chosen one; `turnTo` then
 * sets the arrows, has `draw` fill every block and prefetches the neighbours. The position is not
 * kept in a field: it lives in the arrows' click handlers, which `turnTo` binds again on each
 * page.
 */
import { ITEM_TYPE } from '@/core/enums';
import { computeHero } from '@/core/heroes/statistics';
import { heroRow, type SkillRow } from '@/core/heroes/tables';
import type { Reward } from '@/core/rewards';
import { skillPageOf } from '@/core/unitActions';
import { Box, Button, hasten, Label, Picture } from '@/engine';
import { CountSkillInfo, skillsOf } from '@/growth/skills';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { HeroHeader } from '@/ui/kit/HeroHeader';
import { COLOR, LOOK } from '@/ui/kit/looks';
import {
  createUIByName,
  Dialog,
  screen,
  UI_Name_BookInfo,
  UI_Name_ItemInfo,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { cardHeading, FetterGrid, FigureGrid, TitledCard } from '../cards';
import { baseFigures } from '../statistics';
import { TEXT_BOOK_INFO2, TEXT_BOOK_INFO3, TEXT_ROLE_JCSX, TEXT_ROLE_WJJB } from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    BookInfoLayer: BookInfoLayer;
  }
}

const FIXED_FETTERS = 6;
/**
 * Combined with a hero id, this stands in for an owned hero's record, so the same calculations and
 * blocks can be used for a hero the player may not have.
 */
const FRESH = { lv: 1, adv: 0, awaken: 0, skillLv: [1, 1, 1, 1, 1] };

/** A general as he is when first gained, with his neighbours in the opener's list one tap away. */
export class BookInfoLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'zhenrong/bt_xiangqing.png' }));
  readonly btn_close = this.board.btn_close;
  readonly header = this.add(new HeroHeader({ x: 40, y: 190, width: 344, height: 350 }));
  readonly btn_last = this.add(new Button('tongyong/arrow_left.png', { x: 72, y: 380 }));
  readonly btn_next = this.add(new Button('tongyong/xiaojiantou.png', { x: 352, y: 380 }));
  private readonly figures = this.add(new TitledCard(TEXT_ROLE_JCSX, { x: 392, y: 190, width: 208, height: 350 }));
  /**
   * The seven rows match the seven figures that `draw` passes in.
   */
  readonly list_base = this.figures.add(new FigureGrid({ ...this.figures.body, columns: 1, rows: 7 }));
  private readonly skill = this.add(new Picture('tongyong/card.png', { x: 40, y: 548, width: 560, height: 100 }));
  readonly btn_skill = this.skill.add(new Box({ x: 56, y: 50, width: 76, height: 76, anchor: 0.5 }));
  readonly img_skill = this.btn_skill.add(new Picture('', { width: 76, height: 76 }));
  readonly lab_skillTitle = this.skill.add(cardHeading(TEXT_BOOK_INFO2, { x: 108, y: 8 }));
  readonly lab_skill = this.skill.add(new Label('', { ...LOOK.row, x: 222, y: 8, width: 320, height: 34 }));
  readonly lab_featureTitle = this.skill.add(
    new Label(TEXT_BOOK_INFO3, { ...LOOK.value, color: COLOR.faint, size: 18, x: 108, y: 45 }),
  );
  readonly lab_feature = this.skill.add(
    new Label('', { ...LOOK.body, size: 18, x: 156, y: 45, width: 388, wrap: true, leading: 2 }),
  );
  readonly lab_wujiangjiban = this.add(cardHeading(TEXT_ROLE_WJJB, { x: 56, y: 650 }));
  readonly list_jiban = this.add(new FetterGrid({ x: 40, y: 684, width: 560, height: 296 }));

  /**
   * Ends the prefetch begun for the previous page; unset until the first `turnTo`.
   */
  private stopFetching?: () => void;

  /** A pool's list may hold items too: paging passes over them. */
  override init(list: readonly Reward[], chosen: Reward) {
    const heroids = list.flatMap(({ type, id }) => (type === ITEM_TYPE.TYPE_HERO && heroRow(id) ? id : []));
    // Without a table row there is nothing to draw, so the dialog is removed before any paging is
    // set up.
    if (!heroRow(chosen.id)) return this.destroy();
    const index = heroids.indexOf(chosen.id);
    // A chosen hero absent from the list is shown as a list of one, which leaves both arrows
    // hidden.
    if (index < 0) this.turnTo([chosen.id], 0);
    else this.turnTo(heroids, index);
  }

  private turnTo(heroids: readonly number[], index: number) {
    // Reading past either end gives undefined, and that hides the arrow. For [11, 12, 13] at index
    // 0, `last` is undefined and `next` is 12, so only the forward arrow shows.
    const [last, heroid = 0, next] = [heroids[index - 1], heroids[index], heroids[index + 1]];
    this.btn_last.visible = last !== undefined;
    this.btn_next.visible = next !== undefined;
    btnAddClick(this.btn_last, () => this.turnTo(heroids, index - 1));
    btnAddClick(this.btn_next, () => this.turnTo(heroids, index + 1));
    this.draw(heroid);
    // The old neighbours' prefetch is stopped before the new one starts, so quick paging does not
    // pile up requests. The following hero comes before the preceding one in the new request.
    this.stopFetching?.();
    this.stopFetching = this.prefetch([next, last].flatMap((id) => heroRow(id ?? 0)?.animation ?? []));
  }

  private draw(heroid: number) {
    const hero = { ...FRESH, heroid };
    const totals = computeHero(hero, false);
    const row = heroRow(heroid);
    // Called before the header is filled, so that the art of the hero on show is asked for ahead
    // of his first use below.
    if (row) hasten([row.animation, skillPageOf(row.animation)]);
    this.header.show(hero, totals.power);
    this.header.figure.perform('ani_skill');
    const { level, atk, hp, def, res, damage, troop } = baseFigures(hero, totals);
    this.list_base.show([level, atk, hp, def, res, damage, troop]);
    this.list_jiban.show(hero, FIXED_FETTERS);

    // Only the first skill is shown, and there may be none: icon and name are then blank and a tap
    // does nothing.
    const skill = skillsOf(hero)[0]?.row;
    this.img_skill.skin = skill?.icon ?? '';
    this.lab_skill.text = skill?.name ?? '';
    btnAddClick(this.btn_skill, () => skill && this.showSkill(skill));
    // Keeps the first two clauses and drops their punctuation, as the limit of 2 discards the
    // rest: 'A，B。C' becomes 'AB'.
    this.lab_feature.text = (row?.skilldes ?? '').split(/[，。]/, 2).join('');
  }

  private showSkill(skill: SkillRow) {
    // The text is worked out for level 1, in step with the skill levels in `FRESH`.
    const info = { name: skill.name, content: CountSkillInfo(skill, 1), fontSize: 20 };
    createUIByName(UI_Name_ItemInfo, UI_SHOW_TYPE.TYPE_SHOW, UI_ZORDER.ZORDER_PromptUI, info);
  }
}

screen(UI_Name_BookInfo, BookInfoLayer);
