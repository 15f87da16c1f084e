/*
 * Shows the roster's offers in a list and trades their costs for goods. The request handed to
 * followActivity fetches the roster; state.ts keeps the answer, and the watch in init refills the
 * rows from it. An exchange goes through the till with the row's id, and its answer lands in the
 * same state, so the rows redraw without a further request.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { tripleOf } from '@/core/rewards';
import { Box, Label, Picture } from '@/engine';
import { says, showError } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { pageNamed } from '@/ui/kit/TabFrame';
import { Till } from '@/ui/kit/Till';
import { TEXT_EXCHANGE, TEXT_EXCHANGES_LEFT } from '@/ui/kit/texts';
import { WellList } from '@/ui/kit/WellList';
import { GAINED, RewardCell, RewardStrip } from '@/ui/rewards';
import { screen, UI_Name_ActionDJP } from '@/ui/screens';
import { activityTab } from '../../frame/tabs';
import { TABLE } from '../art';
import { CMD_ACT_DJP_EXCHANGE, CMD_ACT_DJP_INFO } from '../messages';
import { followActivity, leaving, notBegun } from '../playing';
import { rosterRows } from '../rules';
import { roster } from '../state';
import { type RosterRow, rosterCosts } from '../tables';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    ActDJPLayer: ActDJPLayer;
  }
}

/**
 * GAINED is spread first, so the entries below it win where names clash.
 */
const ANSWERS = {
  ...GAINED,
  closed: leaving(notBegun),
  limit: says(texts.TEXT_ZHXY_SHOP_GET_ERROR_2),
  noItems: says(texts.TEXT_ZHXY_ERROR_2),
};

class OfferRow extends Box {
  /**
   * The card takes the size passed to the constructor, which the base class has already handled
   * when these fields are initialised.
   */
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly lst_change = this.add(
    new RewardStrip({ x: 12, y: 10, width: 208, size: 80, caption: 'tagged', shining: false }),
  );
  readonly lab_equals = this.add(new Label('=', { ...LOOK.heading, size: 44, x: 240, y: 60, anchor: 0.5 }));
  readonly img_change = this.add(new RewardCell({ x: 272, y: 13, size: 92, caption: 'tagged', shining: true }));
  readonly btn_get = this.add(new TextButton('', 'gold', { x: 452, y: 60, width: 124, height: 56 }));
  readonly lab_times = this.add(new Label('', { ...LOOK.note, bold: true, x: 452, y: 114, anchor: 0.5 }));

  show(row: RosterRow, used: number, exchange: () => void) {
    // A limit of 5 with 2 used leaves 3, shown as 3/5. The floor of 0 keeps a use count above the
    // limit from showing a negative number.
    const left = Math.max(0, row.limit - used);
    this.lst_change.show(rosterCosts(row));
    this.img_change.show(tripleOf(row, 'shop'));
    // At 0 left no handler is passed, so no exchange can start from this row.
    this.btn_get.offer(TEXT_EXCHANGE, 'gold', left > 0 ? exchange : undefined, 'once');
    this.lab_times.text = `${TEXT_EXCHANGES_LEFT}${left}/${row.limit}`;
    this.lab_times.color = left > 0 ? COLOR.faint : COLOR.loss;
  }
}

/** The hero roster: generals at set prices. */
export class ActDJPLayer extends ActivityPanel {
  readonly lst_items = this.body.add(
    new WellList((width) => new OfferRow({ width, height: 148 }), { width: this.body.width, height: this.body.height }),
  );
  private readonly till = new Till(this);

  constructor() {
    super({ painting: TABLE.roster });
  }

  override init() {
    this.banner(texts.TEXT_DJP_TITLE, texts.TEXT_DJP_NOTE);
    this.watch(roster, (info) => {
      // A missing, zero or unreadable end time becomes undefined instead of 0 or NaN.
      this.lab_time.until = Number(info?.endtime) || undefined;
      // Before the first answer fill receives undefined in place of rows. shop is looked up by row
      // id, and a row without an entry counts as unused.
      this.lst_items.fill(info && rosterRows(info.group), (cell, row) =>
        cell.show(row, info?.shop?.[row.id] ?? 0, () => this.till.ask(CMD_ACT_DJP_EXCHANGE, { id: row.id }, ANSWERS)),
      );
    });
    followActivity(this, ACTIONLIST_TYPE.TYPE_点将谱, () =>
      this.ask(CMD_ACT_DJP_INFO, {}, { failed: showError, closed: ANSWERS.closed }),
    );
  }
}
screen(UI_Name_ActionDJP, ActDJPLayer);
activityTab(ACTIONLIST_TYPE.TYPE_点将谱, { page: () => pageNamed(UI_Name_ActionDJP), art: [TABLE.roster] });
