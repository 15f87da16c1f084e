/*
 * Shows a carnival of seven days, where a flag chooses the day, a tab chooses a kind of goal, and
 * a list offers the goals with their rewards. Each state from the server enters through take(),
 * which keeps it in `info` and refreshes flags, red dots and goals. Choosing a day rebuilds the
 * tabs, and choosing a tab redraws the goals. A claim sends the goal's id, and its answer goes
 * back through take(). selectDayIndex in DayFlags is the one record of the day on view.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, getTimeNow, SERVER_ZONE_OFFSET } from '@/core/clock';
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import { TEXT_QTKH_INFO2, TEXT_ZZLB_MSG3, TEXT_ZZLB_MSG4 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { ACHIEVEMENT_KIND } from '@/hud/tasks/goals';
import { says, showError } from '@/ui/feedback';
import { GoalList } from '@/ui/kit/GoalList';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TabBar } from '@/ui/kit/TabBar';
import { showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_SevenDay } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { PAINTING } from './art';
import { DayFlags } from './DayFlags';
import { CONTENT, EventDialog } from './EventDialog';
import { CARNIVAL_INFO, type Carnival, CMD_ACT_SEVEN_GET } from './messages';
import { carnivalTabs } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    SevenDayLayer: SevenDayLayer;
  }
}

/**
 * The words are taken by position, so their order in TEXT_QTKH_INFO2 must match these names.
 */
const [UNFINISHED, CLAIM, LOCKED, CLAIMED] = TEXT_QTKH_INFO2;
const { x, width } = CONTENT;
/**
 * The list is 970 - 524 = 446 high, or 162 when the picture with the hero stands below it.
 */
const LIST = { y: 524, height: CONTENT.bottom - 524, aboveShowcase: 162 };
const SHOWN_HERO = 1644222;
const DAYS = texts.TEXT_QTKH_DAY.length;

/**
 * Counts the days that remain, the present one included: with seven days, day 1 gives a date 7
 * days ahead and day 7 gives tomorrow's. The offset is added first and the parts are read as UTC,
 * so the date is the server's and not that of the player's device. Months count from 0, hence the
 * + 1.
 */
function closingDate(day: number) {
  const date = new Date(getTimeNow() + (DAYS + 1 - day) * DAY + SERVER_ZONE_OFFSET);
  return format(texts.TEXT_QRKH_INFO1, date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate());
}

/** The seven-day carnival. */
export class SevenDayLayer extends EventDialog {
  readonly img_banner = this.add(new Picture(PAINTING.carnival, { x, y: CONTENT.y }));
  readonly lab_pitch = this.img_banner.add(new Label(texts.TEXT_QRKH_PITCH, { ...LOOK.name, x: 22, y: 14 }));
  readonly lab_rule = this.img_banner.add(
    new Label(texts.TEXT_QRKH_RULE, { ...LOOK.scene, size: 19, x: 22, y: 68, width: 300, wrap: true, leading: 2 }),
  );
  readonly lab_time = this.img_banner.add(new Label('', { ...LOOK.scene, size: 19, color: COLOR.gold, x: 22, y: 128 }));
  readonly days = this.add(new DayFlags({ x, y: 352, width }));
  list_tab?: TabBar;
  readonly list_array = this.add(
    new GoalList({
      x,
      y: LIST.y,
      width,
      height: LIST.height,
      words: { notYet: UNFINISHED, claimable: CLAIM, claimed: CLAIMED },
    }),
  );
  readonly img_show = this.add(new Picture(PAINTING.fair, { x, y: CONTENT.bottom, anchor: [0, 1], visible: false }));
  readonly lab_show = this.img_show.add(
    new Label(texts.TEXT_QRKH_SHOWCASE, { ...LOOK.name, x: width / 2, y: 38, anchor: 0.5 }),
  );
  readonly ani_role = this.img_show.add(new HeroFigure({ x: width / 2, y: 254, scale: 1.05, playful: true }));
  private info: Carnival = {};
  private curDay = -1;

  constructor() {
    super(ACTIONLIST_TYPE.TYPE_七日狂欢, 'word/title_qrkh.png');
  }

  protected override get details() {
    return [this.days];
  }

  override init() {
    this.ani_role.show(SHOWN_HERO);
    // Set before listening, because the first answer selects a day and the tabs are built in this
    // handler.
    this.days.onSelect = () => this.buildTabs();
    this.listen(CARNIVAL_INFO, { done: ({ carnival }) => this.take(carnival) });
    this.keepAskingFor(CARNIVAL_INFO, {}, { failed: showError });
  }

  /** Only the first state chooses the day: a claim leaves the player where he is. */
  private take(carnival: Carnival) {
    // Must come first: SetCurDay() may select a day, which builds the tabs from this.info. For the
    // same reason curDay is set before that call, as the goals compare the selected day with it.
    this.info = carnival;
    if (carnival.day !== undefined) {
      this.curDay = carnival.day - 1;
      this.lab_time.text = closingDate(carnival.day);
      this.days.SetCurDay(this.curDay);
    }
    // Goes through all days and not just the one on view, so a flag can show that something waits
    // behind it.
    this.days.showRedPoints((index) => carnivalTabs(index + 1, carnival).some(({ isRed }) => isRed));
    this.drawTasks();
  }

  /**
   * Worked out anew at each reading from the selected day and the latest state, so there is no
   * stored copy to keep up to date.
   */
  private get tabs() {
    return carnivalTabs(this.days.selectDayIndex + 1, this.info);
  }

  private buildTabs() {
    // The names can differ from day to day, so the old bar is removed and a new one takes its
    // place.
    this.list_tab?.destroy();
    const names = this.tabs.map(({ name }) => name);
    this.list_tab = this.add(new TabBar(names, { name: 'list_tab', x: x + 6, y: LIST.y - 50, width: width - 12 }));
    this.list_tab.onSelect = () => {
      this.drawTasks();
      this.list_array.list.scrollToIndex(0);
    };
    // Comes after onSelect is set, so that choosing the first tab can draw its goals.
    this.list_tab.select(0);
  }

  private drawTasks() {
    const { tabs } = this;
    // Before a day is selected there is no bar. The index is then -1, no tab is found, and the
    // list is given undefined.
    const tab = tabs[this.list_tab?.selectedIndex ?? -1];
    this.list_tab?.showRedPoints(tabs.map(({ isRed }) => isRed));
    this.img_show.visible = tab?.type === ACHIEVEMENT_KIND.loggedIn;
    // The picture covers the lower part of the window, so the list is shortened while it is
    // visible and gets its full height back on other tabs.
    this.list_array.height = this.img_show.visible ? LIST.aboveShowcase : LIST.height;
    // Flattens each task and its table row into one entry for the list. Goals of a later day can
    // be seen but are locked: with curDay 2, a selected index of 4 gives LOCKED and an index of 1
    // does not.
    const goals = tab?.tasks.map(({ row, ...task }) => ({
      ...task,
      id: row.id,
      text: row.description,
      rewards: rewardsOf(row),
      progressText: `(${task.progress}/${task.target})`,
      closed: this.days.selectDayIndex > this.curDay ? LOCKED : undefined,
    }));
    this.list_array.show(goals, ({ id }) => this.claim(id));
  }

  private claim(id: number) {
    this.ask(
      CMD_ACT_SEVEN_GET,
      { id },
      {
        done: ({ carnival, rewards }) => {
          // The new state is taken in first, so the goal is already redrawn when the rewards
          // appear over it.
          this.take(carnival);
          showRewardLayer(rewards);
        },
        failed: showError,
        claimed: says(TEXT_ZZLB_MSG3),
        notYet: says(texts.TEXT_QRKH_MSG4),
        closed: says(TEXT_ZZLB_MSG4),
      },
    );
  }
}
screen(UI_Name_SevenDay, SevenDayLayer);
firstArt(UI_Name_SevenDay, () => [ACTIVITY_ATLAS, PAINTING.carnival, PAINTING.fair]);
