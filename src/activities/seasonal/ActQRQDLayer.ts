/*
 * Shows a seven-day sign-in: a grid of cards for the days before the last and one large panel with
 * a hero for the last. The answer to HOLIDAY_INFO goes to draw(), which marks the panels as
 * current, signed or open to signing and gives the open one its tap. That tap leads to sign(),
 * whose answer brings the new state back into draw() before the rewards are shown. At the end the
 * window is registered to open by itself, with the time of the last showing kept in storage.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow, isToday } from '@/core/clock';
import { format } from '@/core/format';
import { res } from '@/core/res';
import { counted, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { getActionDateEx } from '@/core/timeFormat';
import { Box, Label, List, Picture, type Placement, storage, Timeline } from '@/engine';
import { getIsActOpen } from '@/session/redPoints';
import { autoLayer } from '@/ui/autoLayers';
import { says, showError } from '@/ui/feedback';
import { scaleImg } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardCell, showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActQRQD } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { PAINTING } from './art';
import { CONTENT, EventDialog } from './EventDialog';
import { CMD_ACT_SEVENDAY_REWARD, HOLIDAY_INFO, type Holiday } from './messages';
import { currentHoliday, isSigned } from './rules';
import type { HolidayRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActQRQDLayer: ActQRQDLayer;
  }
}

/**
 * The table is split at this day: lower days fill the cards, and this one fills the large panel.
 */
const LAST_DAY = 7;
const CARD = { width: 168, height: 180 };
const PRIZE = { width: 380, height: 340 };

/** What marks a day as today's, and as signed. */
class DayPanel extends Box {
  /**
   * Must stand before the pictures, since fields are set in the order they are written. The depth
   * keeps the marks above what the subclasses add, although their fields are set later.
   */
  private readonly over = { x: this.width / 2, y: this.height / 2, anchor: 0.5, depth: 2, visible: false };
  private readonly whole = { ...this.over, width: this.width, height: this.height };
  readonly img_complete = this.add(new Picture('word/jiangliyilingqu.png', { ...this.over, scale: 1.2, angle: -12 }));
  readonly img_select = this.add(new Picture('tongyong/selection.png', this.whole));
  readonly img_hint = this.add(new Picture('tongyong/hongdi.png', { ...this.over, y: 2, width: 112, height: 30 }));

  constructor(place: Placement) {
    super(place);
    // The words are a child of the hint, so they pulse and disappear together with it.
    this.img_hint.add(new Label(texts.TEXT_QRQD_SIGN, { ...LOOK.amount, x: 56, y: 15, anchor: 0.5 }));
    scaleImg(this.img_hint, 1.06, 0.96, 400);
  }

  /**
   * Sets the three marks and the tap from the state of the holiday. DayCard.show() reads the
   * visibility set here, so mark() has to run before it.
   */
  mark(row: HolidayRow, info: Holiday, sign: () => void) {
    const isCurrent = row.daynum === currentHoliday(info);
    const signed = isSigned(info, row);
    // Signing needs three things at once: the row is the current day of the holiday, it is not
    // signed yet, and it equals info.index. If the current day is 5 and info.index is 4, day 5 is
    // framed as current but cannot be signed.
    const maySign = isCurrent && !signed && row.daynum === info.index;
    this.img_select.visible = isCurrent;
    this.img_complete.visible = signed;
    this.img_hint.visible = maySign;
    // The tap is set anew at each drawing. A day that was just signed gets undefined and so loses
    // the handler it had before.
    this.onTap(maySign ? sign : undefined, 'nothing');
  }
}

class DayCard extends DayPanel {
  readonly img_frame = this.add(new Picture('', CARD));
  readonly lab_day = this.add(new Label('', { ...LOOK.heading, size: 23, x: CARD.width / 2, y: 32, anchor: 0.5 }));
  readonly cell = this.add(new RewardCell({ x: 42, y: 52, caption: 'tagged', tooltip: false }));

  /**
   * Takes the look of the card from the marks: lit while the hint shows, and faded under the stamp
   * once it is signed.
   */
  show(row: HolidayRow, index: number) {
    this.img_frame.skin = cardSkin(this.img_hint.visible);
    // The number comes from the position in the list and not from daynum, so the rows have to
    // stand in the order of the days, beginning with the first.
    this.lab_day.text = format(texts.TEXT_QRQD_INFO2, index + 1);
    // The card has room for one reward. Further rewards in the row are not drawn here.
    this.cell.show(rewardsOf(row).map(counted)[0]);
    this.cell.alpha = this.img_complete.visible ? 0.3 : 1;
    // It would peep out from under the stamp.
    this.cell.fot_num.visible = !this.img_complete.visible;
  }
}

class PrizePanel extends DayPanel {
  private readonly middle = { x: PRIZE.width / 2, anchor: 0.5 };
  readonly ani_light = this.add(turningLight({ x: PRIZE.width / 2, y: 168, scale: 0.62, additive: true }));
  readonly hero = this.add(new HeroFigure({ x: PRIZE.width / 2, y: 280, scale: 1.4 }));
  readonly lab_day = this.add(
    new Label(format(texts.TEXT_QRQD_INFO2, LAST_DAY), { ...LOOK.name, size: 34, x: 14, y: 14 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.name, size: 34, x: PRIZE.width - 14, y: 14, anchor: [1, 0] }));
  readonly img_band = this.add(
    new Picture('tongyong/band_red.png', { ...this.middle, y: 312, width: 376, height: 40 }),
  );
  readonly lab_info3 = this.add(new Label('', { ...LOOK.menu, ...this.middle, color: COLOR.gold, y: 312 }));

  /**
   * When no name is found for the hero, both labels are emptied. Otherwise the sentence about the
   * last day would end without its prize.
   */
  show(heroId: number) {
    const name = this.hero.show(heroId)?.name;
    this.lab_name.text = name ?? '';
    this.lab_info3.text = name ? format(texts.TEXT_QRQD_INFO3, LAST_DAY) + name : '';
  }
}

/** The holiday sign-in. */
export class ActQRQDLayer extends EventDialog {
  readonly img_scene = this.add(new Picture(PAINTING.holiday, { x: CONTENT.x, y: CONTENT.y }));
  readonly img_rolebg = this.add(new PrizePanel({ ...PRIZE, x: 130, y: 200 }));
  readonly list_array = this.add(
    new List(() => new DayCard(CARD), {
      x: 44,
      y: 536,
      width: 552,
      height: 404,
      columns: 3,
      gapX: 8,
      gapY: 12,
      padding: 16,
    }),
  );
  readonly lab_time = this.add(new Label('', { ...LOOK.scene, color: COLOR.gold, x: 320, y: 945, anchor: 0.5 }));
  private readonly signList = tableRows(res.Json.JSON_ActSevenSignReward).filter(({ daynum }) => daynum < LAST_DAY);
  /**
   * If several rows carry the last day, the one furthest down the table wins. Without such a row
   * this is undefined, and the panel gets neither marks nor a tap.
   */
  private readonly sevenData = tableRows(res.Json.JSON_ActSevenSignReward).findLast(
    ({ daynum }) => daynum === LAST_DAY,
  );

  constructor() {
    super(ACTIONLIST_TYPE.TYPE_七日签到, 'word/title_qrqd.png');
  }

  /** The days appear with the answer. */
  protected override get details() {
    return [];
  }

  override init() {
    const sway = new Timeline(this, 24);
    // Hangs one lantern on each side of the middle, at 320 - 232 = 88 and 320 + 232 = 552. The
    // sign of the side also mirrors the swing. The angles at 0 and 60 are equal, so the loop
    // closes without a jump.
    for (const side of [-1, 1]) {
      const lantern = new Picture('activities/lantern.png', { x: 320 + 232 * side, y: 188, anchor: [0.5, 0] });
      sway.track(this.add(lantern), { angle: { 0: 5 * side, 30: -5 * side, 60: 5 * side } });
    }
    sway.play({ loop: true });
    // The first reward id of the last day serves as the hero's id. It comes from the table, so the
    // hero is set before any answer, with -1 standing in if the row is missing.
    this.img_rolebg.show(this.sevenData?.rewardid[0] ?? -1);
    this.listen(HOLIDAY_INFO, {
      done: ({ holiday }) => {
        this.lab_time.text = format(texts.TEXT_QRQD_INFO1, getActionDateEx(holiday.start, holiday.end));
        this.draw(holiday);
      },
    });
    this.keepAskingFor(HOLIDAY_INFO, {}, { failed: showError });
  }

  private draw(info: Holiday) {
    const { sevenData } = this;
    // The row is held in a local constant, so that its check for undefined still counts inside the
    // tap handler.
    if (sevenData) this.img_rolebg.mark(sevenData, info, () => this.sign(sevenData));
    this.list_array.fill(this.signList, (card, row, index) => {
      // The marks come first, because show() derives the skin, the fading and the amount from
      // them.
      card.mark(row, info, () => this.sign(row));
      card.show(row, index);
    });
  }

  private sign({ daynum }: HolidayRow) {
    this.ask(
      CMD_ACT_SEVENDAY_REWARD,
      { daynum },
      {
        done: ({ holiday, rewards }) => {
          // The new state is drawn before the rewards appear, so the day behind them already bears
          // its stamp.
          this.draw(holiday);
          showRewardLayer(rewards);
        },
        failed: showError,
        closed: says(texts.TEXT_QRQD_MSG3),
        notYet: says(texts.TEXT_QRQD_MSG4),
        claimed: says(texts.TEXT_QRQD_MSG5),
        over: says(texts.TEXT_QRQD_MSG6),
      },
    );
  }
}
screen(UI_Name_ActQRQD, ActQRQDLayer);
firstArt(UI_Name_ActQRQD, () => [ACTIVITY_ATLAS, PAINTING.holiday]);

const SHOWN_KEY = 'actqrqd';

autoLayer(
  UI_Name_ActQRQD,
  () => getIsActOpen(ACTIONLIST_TYPE.TYPE_七日签到) && !isToday(Number(storage.get(SHOWN_KEY) ?? 0)),
  () => storage.set(SHOWN_KEY, String(getTimeNow())),
);
