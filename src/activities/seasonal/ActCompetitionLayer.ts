/*
 * Draws the window of a daily race: a strip of day tabs, the places of the chosen day with their
 * holders and prizes, and a line with the player's own standing. The answer to COMPETITION_INFO
 * gives the current day to begin(), which passes a tab to onSelect(). That method draws the day
 * from the tables at once, asks for its standing and draws again when the answer comes.
 * curDayIndex and selectIndex steer the tabs, the countdown and the drawing. Both count from 0 and
 * are -1 until known, while tables and messages count days from 1.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, getTimeNow, startOfServerDay } from '@/core/clock';
import { format, formatNum } from '@/core/format';
import * as common from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { Box, clock, Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Place } from '@/ui/kit/Ranking';
import { moveByArrows } from '@/ui/kit/rowArrows';
import { WellList } from '@/ui/kit/WellList';
import { firstArt, screen, UI_Name_ActCompetition } from '@/ui/screens';
import { PAINTING } from './art';
import { CONTENT, EventDialog } from './EventDialog';
import { HolderRow } from './HolderRow';
import { CMD_ACT_OPENSER_RANK, COMPETITION_INFO, type RaceStanding } from './messages';
import { isInHundredths, RACE_PLACES, raceRows, TAKING_PART } from './rules';
import type { CompetitionRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActCompetitionLayer: ActCompetitionLayer;
  }
}

const WEIKAIQI_PATH = 'tongyong/kfzb_wkq.png';
const JINXINGZHONG_PATH = 'tongyong/kfzb_jxz.png';
const YIJIESHU_PATH = 'tongyong/kfzb_yjs.png';
const { x, width } = CONTENT;
const DAY_TAB = { width: 126, height: 100 };
const STRIP = { y: 362, inSight: 4 };
const OWN = { ...LOOK.light, height: 48 };

/**
 * Picks the sentence by daynum, which counts from 1, and puts the value into it. Where the goal is
 * kept in hundredths the value is divided by 100 and rounded down, so 12345 becomes 123, and
 * `write` is not used. A missing value counts as 0.
 */
function valueText({ daynum, finish }: CompetitionRow, value = 0, write: (value: number) => string = String) {
  const text = texts.TEXT_KFZB_TARGET[daynum - 1] ?? '';
  return format(text, isInHundredths(finish) ? Math.floor(value / 100) : write(value));
}

/**
 * Gives the player's rank if it lies from 1 to RACE_PLACES, and undefined otherwise. A missing
 * rank becomes 0 and so falls outside the range too.
 */
const ownPlace = ({ own: { rank = 0 } }: RaceStanding) => (rank >= 1 && rank <= RACE_PLACES ? rank : undefined);

class DayTab extends Box {
  private readonly middle = { x: DAY_TAB.width / 2, anchor: 0.5 };
  readonly btn_tab = this.add(new Picture('', { ...DAY_TAB, x: 2, width: DAY_TAB.width - 4 }));
  readonly lab_day = this.add(new Label('', { ...LOOK.note, ...this.middle, bold: true, y: 21 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, ...this.middle, size: 24, y: 46 }));
  readonly img_tag = this.add(new Picture('', { ...this.middle, y: 78 }));

  show(name: string, index: number, current: number, isSelected: boolean) {
    this.btn_tab.skin = isSelected ? 'tongyong/lacquer.png' : 'tongyong/card.png';
    this.lab_day.text = texts.TEXT_QTKH_DAY[index] ?? '';
    this.lab_day.color = isSelected ? COLOR.cream : COLOR.faint;
    this.lab_name.text = name;
    this.lab_name.color = isSelected ? COLOR.gold : COLOR.text;
    // While the current day is still -1, no index lies below it or equals it, so the whole strip
    // is drawn as not yet begun.
    this.img_tag.skin = index < current ? YIJIESHU_PATH : index === current ? JINXINGZHONG_PATH : WEIKAIQI_PATH;
  }
}

/**
 * The place and lab_rank share one spot on the left. show() makes one of them visible and hides
 * the other, depending on whether the row is for a single place or for all who take part.
 */
class RaceRow extends HolderRow {
  readonly place = this.add(new Place({ x: 54, y: this.height / 2 }));
  readonly lab_rank = this.add(
    new Label(texts.TEXT_KFZB_INFO6, { ...LOOK.heading, size: 24, x: 54, y: this.height / 2, anchor: 0.5 }),
  );
  readonly lab_required = this.add(
    new Label('', { ...LOOK.note, size: 17, bold: true, x: this.lab_info.x, y: 98, width: this.lab_info.width }),
  );

  /** Until the standing is known, each place says what it requires. After that, only a vacant one does. */
  show(row: CompetitionRow, index: number, standing?: RaceStanding) {
    const isForAll = row.rank === TAKING_PART;
    // Holders are matched by position in the list and not by rank, so `top` has to run in the same
    // order as the rows of the table.
    const holder = standing?.top[index];
    this.lab_required.visible = !isForAll && standing !== undefined && holder?.name === undefined;
    this.lab_required.text = format(texts.TEXT_KFZB_REQUIRED, valueText(row, row.fref, formatNum));
    this.lab_rank.visible = isForAll;
    this.place.visible = !isForAll;
    if (isForAll) {
      // The row for taking part has no holder, so its name tells how things stand for the player.
      // A completed race comes first, whatever his rank. Before that, a rank within the places
      // gets INFO7, and anything else, an unknown standing included, gets INFO4.
      const unpaid = standing && ownPlace(standing) ? texts.TEXT_KFZB_INFO7 : common.TEXT_KFZB_INFO4;
      const name = standing?.isComplete ? texts.TEXT_KFZB_INFO5 : unpaid;
      return this.showHolding(row, { name, value: valueText(row, row.fref) });
    }
    // Both ids are turned into strings, so that 7 and '7' count as the same player. A vacant place
    // cannot pass as his own, because heldBy looks at the missing name before it looks at isMine.
    const isMine = String(holder?.pid) === String(gameData.player.playerId.get());
    this.place.show(row.rank);
    this.showHolding(row, {
      name: holder?.name ?? common.TEXT_KFZB_INFO3,
      value: standing ? valueText(row, holder?.value, formatNum) : valueText(row, row.fref),
      heldBy: holder?.name === undefined ? undefined : isMine ? 'me' : 'other',
    });
  }
}

/** The opening competition: a race on each of seven days. */
export class ActCompetitionLayer extends EventDialog {
  readonly img_banner = this.add(new Picture(PAINTING.competition, { x, y: CONTENT.y }));
  readonly lab_info1 = this.img_banner.add(
    new Label(texts.TEXT_KFZB_INFO1, { ...LOOK.scene, size: 19, x: 22, y: 70, width: 200, wrap: true, leading: 2 }),
  );
  readonly lab_goal = this.img_banner.add(new Label('', { ...LOOK.name, size: 44, x: 22, y: 10 }));
  readonly lab_time = this.img_banner.add(
    new Countdown({
      ...LOOK.scene,
      color: COLOR.gold,
      x: 22,
      y: 128,
      words: (left) => (left > 0 ? format(common.TEXT_ZZLB_INFO6, time2Str2(left)) : ''),
    }),
  );
  readonly list_day = this.add(
    new List(() => new DayTab(DAY_TAB), {
      x: x + 24,
      y: STRIP.y,
      width: STRIP.inSight * DAY_TAB.width,
      height: DAY_TAB.height,
      direction: 'horizontal',
    }),
  );
  /**
   * Shared by both arrows, which stay hidden until showArrows() first runs. The left one is the
   * same picture turned by 180 degrees.
   */
  private readonly arrow = { y: STRIP.y + DAY_TAB.height / 2, anchor: 0.5, visible: false };
  readonly img_leftarrow = this.add(new Picture('tongyong/chevron.png', { ...this.arrow, x: x + 11, angle: 180 }));
  readonly img_rightarrow = this.add(new Picture('tongyong/chevron.png', { ...this.arrow, x: x + width - 11 }));
  readonly list_rank = this.add(new WellList((room) => new RaceRow(room), { x, y: 468, width, height: 448 }));
  private readonly ownLine = this.add(new Picture('tongyong/xiaodi2.png', { x, y: 922, width, height: OWN.height }));
  readonly lab_rankinfo = this.ownLine.add(new Label(common.TEXT_KFZB_INFO2, { ...OWN, x: 18 }));
  readonly lab_numinfo = this.ownLine.add(new Label(texts.TEXT_KFZB_INFO10, { ...OWN, x: 226 }));
  readonly lab_rank = this.ownLine.add(new Label('', { ...OWN, color: COLOR.gold, x: 116 }));
  readonly lab_num = this.ownLine.add(new Label('', { ...OWN, color: COLOR.gold, x: 324, width: 214 }));
  /**
   * The name of a day is taken from its first row, and a day without rows adds no entry. The
   * position here plus one is later used as the day number, which holds as long as no day is
   * missing before the last named one.
   */
  private readonly dayNames = texts.TEXT_QTKH_DAY.flatMap((_, index) => raceRows(index + 1)[0]?.name ?? []);
  private curDayIndex = -1;
  private selectIndex = -1;

  constructor() {
    super(ACTIONLIST_TYPE.TYPE_开服竞赛, 'word/title_kfzb.png');
  }

  /**
   * The strip of days belongs to the details until the first answer has set curDayIndex. When
   * another day is chosen later, only the holders and the own numbers are named here, so the strip
   * is left out.
   */
  protected override get details() {
    const days = this.curDayIndex < 0 ? [this.list_day] : [];
    return [...days, ...this.list_rank.list.cells.flatMap(({ holding }) => holding), this.lab_rank, this.lab_num];
  }

  override init() {
    // The callback reads curDayIndex and selectIndex when it runs, not when the list is filled.
    // That is why onSelect() can update the tabs with a plain redraw.
    this.list_day.fill(this.dayNames, (tab, name, index) => {
      tab.show(name, index, this.curDayIndex, index === this.selectIndex);
      tab.onTap(() => this.onSelect(index));
    });
    moveByArrows(this.list_day, this.img_leftarrow, this.img_rightarrow);
    // The arrows follow the scroll position by looking at it again and again, so nothing else has
    // to tell them that the strip has moved.
    clock.loop(this, 100, this.showArrows);
    this.listen(COMPETITION_INFO, { done: ({ race }) => this.begin(race.day - 1) });
    this.keepAskingFor(COMPETITION_INFO, {}, { failed: showError });
  }

  private begin(today: number) {
    // An answer that names the same day stops here, which leaves the player on the tab he chose. A
    // new day goes on and moves him to it.
    if (today === this.curDayIndex) return;
    this.curDayIndex = today;
    // A day that was looked at ahead of its time is drawn anew when it comes.
    this.selectIndex = -1;
    // After the last race the strip stays on its last tab. With seven names and today = 9, tab 6
    // is shown, while curDayIndex keeps 9 and so marks all seven as over.
    const shown = Math.min(today, this.dayNames.length - 1);
    this.onSelect(shown);
    this.list_day.scrollToIndex(shown);
  }

  private showArrows() {
    // Rounds to the nearest tab. A scroll of 200 gives 200 / 126 = 1.59, thus 2. With seven names
    // and four in sight the right arrow shows below 3, so both arrows are visible here and the
    // right one goes at the next tab.
    const firstInSight = Math.round(this.list_day.scrollX / DAY_TAB.width);
    this.img_leftarrow.visible = firstInSight > 0;
    this.img_rightarrow.visible = firstInSight < this.dayNames.length - STRIP.inSight;
  }

  onSelect(index: number) {
    // A second tap on the chosen tab sends no new request. begin() sets selectIndex to -1 first to
    // get past this check.
    if (index === this.selectIndex) return;
    this.selectIndex = index;
    this.list_day.redraw();
    this.lab_goal.text = this.dayNames[index] ?? '';
    // The countdown runs to the end of the server's day and belongs to the current day alone. Past
    // and later days get no end time.
    this.lab_time.until = index === this.curDayIndex ? startOfServerDay(getTimeNow()) + DAY : undefined;
    // A refused day must not show the holders of the day before.
    this.draw();
    this.ask(
      CMD_ACT_OPENSER_RANK,
      { day: index + 1 },
      {
        // The player may have moved to another tab before the answer arrives. The index from the
        // time of asking is compared with the present one, and a late standing is dropped.
        done: (standing) => index === this.selectIndex && this.draw(standing),
        failed: showError,
        claimed: says(common.TEXT_ZZLB_MSG3),
        closed: says(common.TEXT_ZZLB_MSG4),
      },
    );
    this.waitForAnswers();
  }

  /**
   * Runs without a standing right after a tab is chosen, and with one when the answer comes. Both
   * runs take the list back to its top.
   */
  private draw(standing?: RaceStanding) {
    const rows = raceRows(this.selectIndex + 1);
    this.list_rank.fill(rows, (cell, row, index) => cell.show(row, index, standing));
    this.list_rank.list.scrollToIndex(0);
    // A rank outside the places gives undefined, so `??` puts the words of INFO9 there, as it does
    // while no standing is known.
    this.lab_rank.text = (standing && ownPlace(standing)) ?? common.TEXT_KFZB_INFO9;
    // The first row supplies the sentence and the unit for the whole day. Without a rank the
    // player's value is written as 0, whatever own.value holds, and a day without rows leaves the
    // label empty.
    this.lab_num.text = rows[0] ? valueText(rows[0], standing?.own.rank === undefined ? 0 : standing.own.value) : '';
  }
}
screen(UI_Name_ActCompetition, ActCompetitionLayer);
firstArt(UI_Name_ActCompetition, () => [PAINTING.competition]);
