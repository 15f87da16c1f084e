/*
 * Makes one button for each name in BUTTONS and from then on only shows, hides and moves them. The
 * layout comes from mainScreen, and arrange applies it after clearOf has moved or dropped what an
 * open drawer would cover. The follow methods hang countdowns, counts and pictures on single
 * buttons and keep them current through watches of their own, without touching whether or where
 * the button stands.
 */
import { type PointData, Rectangle } from 'pixi.js';
import { currentRush } from '@/campaign/rush/state';
import { shownStage } from '@/campaign/state';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow } from '@/core/clock';
import { CMD_ACT_OPEN } from '@/core/messages';
import { TEXT_FUNCTION_RECEIVE2 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, FrameAnimation, hastenOnPress, Label, Picture } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { IN_BACKGROUND } from '@/session/line';
import { getIsActOpen, getRedValue } from '@/session/redPoints';
import { btnAddClick } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { IconButton } from '@/ui/kit/IconButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';
import { currentSituation, mainScreen } from '../mainScreen';
import { LEVEL_RUSH_INFO } from '../messages';
import { artBehind, openEntry } from '../openEntry';
import { BUTTONS, type ButtonName, EVENT_BUTTONS, inLiveAppOnIos, namesIn } from '../rules/buttons';
import type { MainScreen, PlacedButton } from '../rules/evaluate';
import { addShine } from '../shine';
import { lvBuTime, onlineGiftTime } from '../state';
import { TEXT_CENTER_OPENS_AFTER, TEXT_ONLINE_INFO2 } from '../texts';

const NOTE = { ...LOOK.amount, size: 17, color: '#b8f0a8', anchor: 0.5, depth: 2 } as const;
const LEVEL_RUSH = ACTIONLIST_TYPE.TYPE_限时冲级;
/** Below a medallion's word. */
const BELOW = { ...NOTE, x: 38, y: 98 };
/** Events stand between the folders' tabs and the grid, where a full medallion has no room. */
const EVENT_SIZE = 68;

/** How long an event is still away. It goes when the time has come. */
class EventTime extends Box {
  readonly img_bg = this.add(new Picture('tongyong/plate_soft.png', { width: 76, height: 44 }));
  readonly lab_time = this.add(new Countdown({ ...NOTE, x: 38, y: 12, width: 72, align: 'center' }));
  readonly lab_text = this.add(new Label(TEXT_CENTER_OPENS_AFTER, { ...NOTE, color: COLOR.cream, x: 38, y: 31 }));

  constructor(name: string) {
    // The plate is 76 wide and the medallion 68, so x is 34 - 38 = -4 and the plate sticks out by
    // 4 on either side.
    super({ name, x: EVENT_SIZE / 2 - 38, y: EVENT_SIZE + 13, visible: false });
    // Ending goes through the setter, because 0 lies before the present and so hides the plate
    // together with the time.
    this.lab_time.onEnd = () => (this.until = 0);
  }

  /**
   * Takes an instant on the clock of getTimeNow, not a duration, so setting the same instant again
   * does not lengthen the wait. One that is past or just reached hides the box and clears the
   * countdown.
   */
  set until(instant: number) {
    this.visible = instant > getTimeNow();
    this.lab_time.until = this.visible ? instant : undefined;
  }
}

/** A medallion with its word. */
const roomOf = ({ x, y }: PointData) => new Rectangle(x - 38, y - 38, 76, 88);

/** Rows beneath a drawer, with room for an event's time between them. */
const placeBelow = ({ x, bottom }: Rectangle, n: number) => ({
  x: x + 48 + 90 * (n % 5),
  y: bottom + 48 + 130 * Math.floor(n / 5),
});

/** Below it stand the task bar and the income. */
const GROUND_END = 840;

/** Those that the drawer would cover take the free places beneath it; those without one wait until it has closed. */
function clearOf(drawer: Rectangle | undefined, buttons: PlacedButton[]): PlacedButton[] {
  if (!drawer) return buttons;
  // The room tested is 76 by 88 around the centre, 38 upward and 50 downward, so that a word below
  // the medallion counts as covered too.
  const staying = buttons.filter((button) => !drawer.intersects(roomOf(button)));
  // Only buttons that stay can block a place. Those that move are kept apart by the counter, which
  // goes up after each placing.
  const isTaken = (place: PointData) => staying.some((button) => roomOf(button).intersects(roomOf(place)));
  let next = 0;
  return buttons.flatMap((button) => {
    if (staying.includes(button)) return button;
    // For a drawer at x 100 with its bottom at 400, places 0, 4 and 5 are (148, 448), (508, 448)
    // and (148, 578). The rows go on downward without end, so a free place is found in any case
    // and the limit is tested afterwards.
    while (isTaken(placeBelow(drawer, next))) next++;
    const place = placeBelow(drawer, next);
    // A room ends 50 below its centre, so the lowest centre allowed is 790. The counter stays
    // where it is, and the covered buttons that follow are dropped at the same place.
    if (roomOf(place).bottom > GROUND_END) return [];
    next++;
    // The new x and y come last to replace the old ones, in a copy, so the layout held by
    // mainScreen keeps the home position for when the drawer closes.
    return { ...button, ...place };
  });
}

function createButton(name: ButtonName) {
  const button = new IconButton(BUTTONS[name], { name, size: name in EVENT_BUTTONS ? EVENT_SIZE : undefined });
  btnAddClick(button, () => openEntry(BUTTONS[name]));
  hastenOnPress(button, () => artBehind(BUTTONS[name]));
  return button;
}

/** The medallions on the scene: the activities' grid, the right column, the events and the stage rush. */
export class SceneButtons extends View {
  /**
   * All buttons exist before the constructor's follow methods run, and they are hidden rather than
   * removed, so whatever those methods add stays attached. The cast restores the names that
   * Object.fromEntries loses.
   */
  readonly buttons = Object.fromEntries(namesIn(BUTTONS).map((name) => [name, this.add(createButton(name))])) as Record<
    ButtonName,
    IconButton
  >;

  /**
   * The area of the open drawer, kept because the layout may change while it is open and has to
   * avoid it again.
   */
  private covered?: Rectangle;

  constructor() {
    super();
    if (inLiveAppOnIos(currentSituation())) this.buttons.btn_qqlive.img_icon.skin = 'tongyong/gengduojingcai.png';
    addShine(this.buttons.btn_shop, 2, 16);
    this.followOnlineGift();
    this.followLevelRush();
    this.followMystery();
    this.followEvents();
    this.followStageRush();
    this.watch(mainScreen, (screen) => this.arrange(screen));
  }

  /** Buttons that an open drawer would cover step aside until it has closed. */
  makeWayFor(drawer: Rectangle | undefined) {
    this.covered = drawer;
    this.arrange(mainScreen.get());
  }

  private arrange({ grid, column, events, corner }: MainScreen) {
    // The order of the lists decides who gets the first free places beneath a drawer: the grid
    // before the column, then the events and the corner.
    const all = clearOf(this.covered, [...grid, ...column, ...events, ...corner]);
    const placed = new Map(all.map((button) => [button.name, button]));
    for (const name of namesIn(BUTTONS)) {
      const state = placed.get(name);
      const button = this.buttons[name];
      // A button has no state if the layout leaves it out or if clearOf found no place for it, and
      // both cases hide it.
      button.visible = state !== undefined;
      if (!state) continue;
      button.position.set(state.x, state.y);
      button.show(state);
    }
  }

  private followOnlineGift() {
    const button = this.buttons.btn_online;
    button.img_icon.visible = false;
    const ani_box = button.add(new FrameAnimation('res/ani/effect_ui/baoxiang.ani', { x: 38, y: 36, scale: 0.66 }));
    const words = (seconds: number) => (seconds > 0 ? time2Str2(seconds) : TEXT_ONLINE_INFO2);
    const lab_time = button.add(new Countdown({ ...BELOW, name: 'lab_time', words }));
    // The label's own text tells whether the gift is ready, so this has to run after the countdown
    // has been given its time. Ready loops the animation, otherwise a still frame is shown.
    const showBox = () =>
      lab_time.text === TEXT_ONLINE_INFO2 ? ani_box.play(undefined, { loop: true }) : ani_box.showFrame();
    lab_time.onEnd = showBox;
    this.watch(onlineGiftTime, (time) => {
      lab_time.until = time;
      showBox();
    });
  }

  private followLevelRush() {
    // The column has no room below a word, so the time lies on the medallion.
    const button = this.buttons.btn_xscj;
    // The icon shrinks and moves up to make room for the tag and the time on it.
    button.img_icon.y = 27;
    button.img_icon.scale.set(0.82);
    button.add(new Picture('tongyong/tag.png', { x: 38, y: 57, width: 92, height: 20, anchor: 0.5 }));
    const lab_time = button.add(new Countdown({ ...BELOW, name: 'lab_time', y: 56, width: 89, align: 'center' }));
    this.watch(gameData.xscjInfo, (rush) => (lab_time.until = rush?.end));
    // The answer is not used here: the countdown follows xscjInfo through the watch above.
    const askRush = () => getIsActOpen(LEVEL_RUSH) && this.ask(LEVEL_RUSH_INFO, {}, {}, IN_BACKGROUND);
    // This covers a rush that is already open when the buttons are made, and the listener below
    // one that opens later.
    askRush();
    this.listen(CMD_ACT_OPEN, ({ type }) => type === LEVEL_RUSH && askRush());
    // One rush may follow upon another, and then nobody says that it has opened.
    lab_time.onEnd = askRush;
  }

  private followMystery() {
    const button = this.buttons.btn_mystery;
    const corner = { x: 10, y: 12, anchor: 0.5 };
    button.add(new Picture('tongyong/mirror_small.png', { ...corner, width: 30 }));
    const img_num = button.add(
      new Label('', { ...LOOK.amount, ...corner, name: 'img_num', width: 20, align: 'center' }),
    );
    // A missing entry counts as 0.
    this.watch(TipRedPoints, (table) => (img_num.text = table[TIP_TYPE.TYPE_SMHL]?.num ?? 0));
  }

  private followEvents() {
    const img_lbtime = this.buttons.btn_tflb.add(new EventTime('img_lbtime'));
    const img_bwimg = this.buttons.btn_bwzq.add(new EventTime('img_bwimg'));
    this.watch(lvBuTime, (instant) => (img_lbtime.until = instant));
    // The table's change is only the signal to read the value again, whichever red point it was
    // about.
    this.watch(TipRedPoints, () => (img_bwimg.until = getRedValue(TIP_TYPE.TYPE_BWZQ_OPEN)));
  }

  private followStageRush() {
    const button = this.buttons.btn_goal;
    const img_goal = button.add(new Picture('word/haichaguan.png', { x: 38, y: 98, anchor: 0.5 }));
    const lab_goal = button.add(new Label('', { ...BELOW, name: 'lab_goal', align: 'center' }));
    const draw = () => {
      // No rush and a rush with nothing left are treated alike. With 3 left the picture shows and
      // the number stands at 46; with 0 the picture goes and the word for receiving takes the
      // middle at 38.
      const left = currentRush(shownStage.get()?.id)?.left ?? 0;
      img_goal.visible = left > 0;
      lab_goal.text = left > 0 ? left : TEXT_FUNCTION_RECEIVE2;
      lab_goal.x = left > 0 ? 46 : 38;
    };
    this.watchAll([gameData.cglbInfo, shownStage], draw);
  }
}
