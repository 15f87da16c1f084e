/*
 * Draws a page that ranks players by what they spent, with a row for each entry of the rank table
 * and the player's own rank and amount below. init() fills the rows as vacant, then each answer to
 * SPENDING_INFO passes through draw(), which sets the period and the own numbers and hands the
 * same answer to drawRows(). A button asks separately for the division and opens its text in a
 * popup.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format, formatNum } from '@/core/format';
import { fufeipaihangzuidixiaofei } from '@/core/formulas/limits';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { getActionDateEx } from '@/core/timeFormat';
import { Label, Picture } from '@/engine';
import { showError } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { pageNamed } from '@/ui/kit/TabFrame';
import { WellList } from '@/ui/kit/WellList';
import { screen, UI_Name_ActionXFPH, UI_Name_Des } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { getActionDate } from '../schedule';
import { PAINTING } from './art';
import { HolderRow } from './HolderRow';
import { CMD_MONEY_SERVER_FENZU, SPENDING_INFO, type SpendingRank } from './messages';
import type { SpendingRankRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActXFPHLayer: ActXFPHLayer;
  }
}

/**
 * The head for a place without a holder, so that a vacant row keeps its picture.
 */
const NOBODY = { type: AVATAR.hero, src: 1411311 };
const OWN = { ...LOOK.light, size: 19, height: 28 };

const spent = (score = 0) => formatNum(score) + texts.TEXT_XFPH_INFO5;

/**
 * Used when the answer brings no period. Begin and end each give up their time of day and keep
 * three parts, so the sentence gets six values in a row. An activity without a row gives an empty
 * string.
 */
function periodOfTable() {
  const dates = getActionDate(ACTIONLIST_TYPE.TYPE_消费排行).flatMap((date) => date.slice(0, 3));
  return dates.length > 0 ? format(texts.TEXT_XFPH_INFO8, ...dates) : '';
}

class SpenderRow extends HolderRow {
  readonly lab_rank = this.add(new Label('', { ...LOOK.heading, size: 22, x: 54, y: 25, anchor: 0.5 }));
  readonly img_headbg = this.add(new PlayerHead({ x: 54, y: 78, size: 76 }));

  /**
   * The head depends on the answer as much as the name and the value do, so it joins them here.
   * The page gathers these parts through its details.
   */
  override get holding() {
    return [...super.holding, this.img_headbg];
  }

  show(row: SpendingRankRow, { ranks, myrank }: SpendingRank) {
    // Looks the holder up by rank and not by position, so gaps or another order in `ranks` do no
    // harm. With no ranks at all, each place counts as vacant.
    const holder = ranks?.find(({ rank }) => rank === row.rank);
    this.lab_rank.text = format(texts.TEXT_XFPH_INFO6, row.rank);
    this.lab_rank.color = row.rank <= 3 ? COLOR.cinnabar : COLOR.text;
    this.img_headbg.show(holder?.head ?? NOBODY, holder?.vip ?? 0);
    // Without heldBy the row gets a faint name and no tag.
    if (!holder) return this.showHolding(row, { name: texts.TEXT_XFPH_INFO12, value: '' });
    this.showHolding(row, {
      name: `${holder.svrname}-${holder.pname}`,
      value: `${texts.TEXT_XFPH_INFO4}\n${spent(holder.score)}`,
      heldBy: myrank === row.rank ? 'me' : 'other',
    });
  }
}

/** The spending rank. */
export class ActXFPHLayer extends ActivityPanel {
  readonly lab_period = this.img_banner.add(
    new Label('', { ...LOOK.scene, size: 18, color: COLOR.gold, x: 22, y: 156 }),
  );
  readonly list_array = this.body.add(new WellList((width) => new SpenderRow(width), { width: 552, height: 404 }));
  private readonly ownLine = this.body.add(new Picture('tongyong/xiaodi2.png', { y: 410, width: 552, height: 70 }));
  readonly lab_rank1 = this.ownLine.add(new Label(texts.TEXT_XFPH_INFO10, { ...OWN, x: 20, y: 7 }));
  readonly lab_cost1 = this.ownLine.add(new Label(texts.TEXT_XFPH_INFO4, { ...OWN, x: 20, y: 35 }));
  readonly btn_look = this.ownLine.add(
    new TextButton(texts.TEXT_XFPH_INFO3, 'blue', { x: 464, y: 35, width: 152, height: 52 }),
  );
  readonly lab_rank2 = this.ownLine.add(new Label('', { ...OWN, color: COLOR.gold, x: 112, y: 7 }));
  readonly lab_cost2 = this.ownLine.add(new Label('', { ...OWN, color: COLOR.gold, x: 112, y: 35 }));
  private readonly rankList = tableRows(res.Json.JSON_ActCostRank);

  constructor() {
    super({ painting: PAINTING.spending });
  }

  /**
   * Read from the cells the list has at that moment. Before the rows are filled there is nothing
   * to name.
   */
  protected override get details() {
    return this.list_array.list.cells.flatMap(({ holding }) => holding);
  }

  override init() {
    this.banner('word/title_xfph.png', format(texts.TEXT_XFPH_INFO1, fufeipaihangzuidixiaofei(), this.rankList.length));
    btnAddClick(this.btn_look, () => this.showDivision());
    // An empty state has no ranks, so the places and their prizes can be seen before the server
    // has answered. It also comes before forget(), as details draws on the cells of this list.
    this.drawRows({});
    this.forget();
    this.listen(SPENDING_INFO, { done: ({ spending }) => this.draw(spending) });
    this.keepAskingFor(SPENDING_INFO, {}, { failed: showError });
  }

  private draw(info: SpendingRank) {
    // A missing rank becomes -1, and a negative rank is shown as the words of INFO13 instead of a
    // number.
    const { myrank = -1, myscore, period } = info;
    const dates = period ? getActionDateEx(...period) : periodOfTable();
    // An empty period leaves the label empty, without the heading in front of it.
    this.lab_period.text = dates && texts.TEXT_XFPH_INFO9 + dates;
    this.lab_rank2.text = myrank < 0 ? texts.TEXT_XFPH_INFO13 : myrank;
    this.lab_cost2.text = spent(myscore);
    this.drawRows(info);
  }

  private drawRows(info: SpendingRank) {
    this.list_array.fill(this.rankList, (cell, row) => cell.show(row, info));
  }

  /**
   * The popup opens when the answer arrives, since its text comes from the server. A failure shows
   * an error instead.
   */
  private showDivision() {
    const show = (text: string) => popUp(UI_Name_Des, UI_Name_ActionXFPH, text);
    this.ask(CMD_MONEY_SERVER_FENZU, {}, { done: ({ division }) => show(division), failed: showError });
  }
}
screen(UI_Name_ActionXFPH, ActXFPHLayer);
activityTab(ACTIONLIST_TYPE.TYPE_消费排行, { page: () => pageNamed(UI_Name_ActionXFPH), art: [PAINTING.spending] });
