/*
 * Shows a feast dialog with day flags and three kinds of offer, of which only the one matching the
 * selected day's row is visible. The feast's state comes from FEAST_INFO or from the reply to a
 * claim. A FEAST_INFO answer also fixes the current day and its end, and drawing then derives the
 * offers and red points from the state, that day and the selected flag.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, getTimeNow } from '@/core/clock';
import { says, showError } from '@/ui/feedback';
import { Till } from '@/ui/kit/Till';
import { showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActionQTSY } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { PAINTING } from '../seasonal/art';
import { DayFlags } from '../seasonal/DayFlags';
import { CONTENT, EventDialog } from '../seasonal/EventDialog';
import { CountDay, FEAST_OFFER, feastRow, hasReadyChest } from './days';
import { CMD_ACT_SEVEN2_REWARD, FEAST_INFO, type FeastState } from './messages';
import { ChestOffer, ExperienceOffer, ShopOffer } from './offers';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActQTSYLayer: ActQTSYLayer;
  }
}

/** The seven-day feast: one offer a day. Later days can be looked at, past ones are closed. */
export class ActQTSYLayer extends EventDialog {
  readonly days = this.add(new DayFlags({ x: CONTENT.x, y: CONTENT.y - 2, width: CONTENT.width }));
  readonly img_acttype1 = this.add(new ChestOffer());
  readonly img_acttype2 = this.add(new ShopOffer());
  readonly img_acttype3 = this.add(new ExperienceOffer());
  /**
   * The order matters: draw matches a row's type with the position plus one, so type 1 shows the
   * first offer.
   */
  private readonly offers = [this.img_acttype1, this.img_acttype2, this.img_acttype3];
  private readonly till = new Till(this);
  private info?: FeastState;
  /**
   * Differs from day 0, so an answer on the first day still reaches SetCurDay.
   */
  private curDay = -1;
  private dayEnds = 0;

  constructor() {
    super(ACTIONLIST_TYPE.TYPE_七日盛宴, 'word/title_qtsy.png');
  }

  override init() {
    this.days.onSelect = () => this.draw();
    this.listen(FEAST_INFO, { done: ({ feast }) => this.begin(feast) });
    const askAgain = this.keepAskingFor(FEAST_INFO, {}, { failed: showError });
    for (const { lab_time } of this.offers) lab_time.askAgain = askAgain;
  }

  private begin(feast: FeastState) {
    this.info = feast;
    const day = CountDay(feast.start, getTimeNow());
    // On the same day only the contents are drawn again, which leaves the flag that the player has
    // selected.
    if (day === this.curDay) return this.draw();
    this.curDay = day;
    // Days count from 0: day 2 ends three whole days after the start.
    this.dayEnds = feast.start + (this.curDay + 1) * DAY;
    this.days.SetCurDay(this.curDay, { closesPast: true });
  }

  private draw() {
    const shown = this.days.selectDayIndex;
    const row = feastRow(shown);
    const isToday = shown === this.curDay;
    for (const [index, offer] of this.offers.entries()) {
      offer.visible = row?.type === index + 1;
      if (!row || !offer.visible) continue;
      offer.until = isToday ? this.dayEnds : undefined;
      // Only today's offer gets a way to claim and an end time; other days are just for looking.
      offer.show(row, this.info?.[row.day], isToday ? (position) => this.take(position) : undefined);
    }
    this.days.showRedPoints((index) => {
      const day = feastRow(index);
      // Past days get no red point, even with chests left unclaimed.
      return index >= this.curDay && day?.type === FEAST_OFFER.chests && hasReadyChest(day, this.info?.[day.day]);
    });
  }

  private take(position: number) {
    this.till.ask(
      CMD_ACT_SEVEN2_REWARD,
      { day: this.curDay + 1, position },
      {
        done: ({ feast, rewards }) => {
          this.info = feast;
          this.draw();
          showRewardLayer(rewards);
        },
        failed: showError,
        claimed: says(texts.TEXT_QTSY_MSG3),
        closed: says(texts.TEXT_QTSY_MSG4),
        unavailable: says(texts.TEXT_QTSY_MSG5),
        noDiamonds: says(texts.TEXT_QTSY_MSG6),
      },
    );
  }
}
screen(UI_Name_ActionQTSY, ActQTSYLayer);
firstArt(UI_Name_ActionQTSY, () => [ACTIVITY_ATLAS, PAINTING.recruiting, PAINTING.market, PAINTING.study]);
