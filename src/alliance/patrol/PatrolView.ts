/*
 * Builds the dialog in which an alliance patrol is watched and sent out. Two landscape panels
 * stand above a row of event slots and a footer with the charges and a countdown. The class is
 * abstract and sends no request itself: it makes the widgets, and showRegions is the hook by which
 * a subclass fills both panels. An EventSlot is filled one by one with an event, or with nothing,
 * plus the callbacks for a tap and for the end of its time.
 */
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import { time2Str2 } from '@/core/timeFormat';
import { Box, FrameAnimation, Label, List, Picture, type Placement } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { TALL } from '../art';
import { landOf, SCOUT } from './art';
import { PATROL_TASK_TYPE, type PatrolEvent } from './messages';
import { endOf, type RegionRow } from './rules';
import * as texts from './texts';

const WIDTH = 560;
/**
 * These heights tie in with the places in PatrolView: 194 + 420 + 8 = 622 is where the next panel
 * begins, so a change here must be matched there.
 */
const PANEL_HEIGHT = { own: 420, next: 130, gap: 8 };

/** A province's name and what may be found there, over as much of its landscape as the height allows. */
class RegionPanel extends Box {
  /**
   * Clips the landscape, which may be larger than the panel. Its height starts as the panel's own
   * and is afterwards changed by stretch alone.
   */
  private readonly window = this.add(new Box({ width: WIDTH, height: this.height }).clip());
  private readonly land = this.window.add(new Picture('', { x: WIDTH / 2, anchor: [0.5, 0] }));
  /** What stands at the panel's foot. */
  readonly foot = this.add(new Box());
  readonly img_resbg: Picture;
  readonly img_res: Picture;
  readonly lab_text: Label;
  readonly lst_item: RewardStrip;

  /**
   * The panel stays hidden until show gets a region. The sign hangs on the panel itself, while the
   * tray with the finds hangs on the foot and so moves when the panel is stretched.
   */
  constructor(place: Placement, { sign, finds, size }: { sign: Placement; finds: Placement; size: number }) {
    super({ ...place, width: WIDTH, visible: false });
    this.img_resbg = this.add(new Picture('tongyong/plaque_short.png', { ...sign, anchor: 0.5, scale: 0.85 }));
    const middle = { x: this.img_resbg.width / 2, y: this.img_resbg.height / 2, anchor: 0.5 };
    this.img_res = this.img_resbg.add(new Picture('', { ...middle, height: 50 }));
    // Room for three cells, their two gaps of 8 and a margin: at size 78 that is 278, of which 250
    // are cells and gaps.
    const width = 3 * size + 44;
    const tray = this.foot.add(new Picture('tongyong/plate.png', { ...finds, width, height: size + 50 }));
    this.lab_text = tray.add(
      new Label(texts.TEXT_GANG_PATROL_LAB_1, { ...LOOK.light, size: 19, x: width / 2, y: 20, anchor: 0.5 }),
    );
    this.lst_item = tray.add(new RewardStrip({ y: 33, width, size, gap: 8 }));
  }

  /**
   * Null only hides the panel; the pictures and rewards of the last region stay in place behind
   * it.
   */
  show(region: RegionRow | null) {
    this.visible = region !== null;
    if (!region) return;
    this.land.skin = landOf(region);
    this.img_res.skin = region.skin;
    this.lst_item.show(rewardsOf(region));
  }

  /** The landscape grows with the panel, and its painted rim out of sight. */
  stretch(height: number) {
    // Takes this.height as the fixed base and never changes it, so repeated calls do not add up.
    // At 558 over a base of 420 the foot moves down by 138, the scale is about 1.329 × 1.03 =
    // 1.368 and y about -8.4. A picture that just fills 420 at scale 1 thus loses 1.5% of the
    // height above the window and as much below.
    const rim = height > this.height ? 0.015 : 0;
    this.foot.y = height - this.height;
    this.window.height = height;
    this.land.scale.set((height / this.height) * (1 + 2 * rim));
    this.land.y = -rim * height;
  }
}

const OFFER_ICON = 'tongyong/shenmijianglitu.png';
/**
 * Type 1 has no entry here, so EventSlot.show gives it the fallback picture, as it does an empty
 * slot.
 */
const ICONS: Record<number, string | undefined> = {
  [PATROL_TASK_TYPE.TYPE_购买打折奖励]: OFFER_ICON,
  [PATROL_TASK_TYPE.TYPE_购买随机奖励]: OFFER_ICON,
  [PATROL_TASK_TYPE.TYPE_战斗获得奖励]: 'tongyong/rc_baoweiluoyangtu.png',
};

class EventSlot extends Box {
  readonly btn_bg = this.add(new Picture('', { x: 52, y: 48, width: 92, height: 92, anchor: 0.5 }));
  readonly img_icon = this.btn_bg.add(new Picture('', { x: 46, y: 45, height: 62, anchor: 0.5 }));
  readonly img_time = this.add(new Picture('tongyong/tag.png', { x: 2, y: 92, width: 100, height: 26 }));
  readonly lab_time = this.img_time.add(
    new Countdown({ ...LOOK.light, size: 18, width: 100, height: 26, align: 'center' }),
  );

  constructor() {
    super({ width: 104, height: 120 });
  }

  /**
   * A slot can be filled again with another event or with none, so both cases set every property
   * anew.
   */
  show(event: PatrolEvent | undefined, open: (event: PatrolEvent) => void, onEnd: () => void) {
    const isFight = event?.type === PATROL_TASK_TYPE.TYPE_战斗获得奖励;
    this.btn_bg.skin = `tongyong/mirror_${event ? (isFight ? 'red' : 'violet') : 'dark'}.png`;
    this.btn_bg.alpha = event ? 1 : 0.5;
    this.img_icon.skin = ICONS[event?.type ?? 0] ?? 'tongyong/wenhao.png';
    this.img_time.visible = event !== undefined;
    this.lab_time.onEnd = onEnd;
    this.lab_time.until = event && endOf(event);
    // An empty slot must drop its handler, or a tap would still open the event that stood here
    // before.
    if (event) btnAddClick(this.btn_bg, () => open(event));
    else this.btn_bg.onTap(undefined);
  }
}

/**
 * Five slots 104 wide with four gaps of 5 make 540, the width of lst_task; another count needs
 * other measures there.
 */
export const SLOTS = 5;
const footerLine = (x: number) => ({ x, y: 28, anchor: [0, 0.5] }) as const;

/**
 * Fields are initialised in the order they are written, so a parent such as img_0, lock or footer
 * must stand above the fields that add to it.
 */
export abstract class PatrolView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/lm_xuncha.png' }));

  readonly img_0 = this.add(
    new RegionPanel(
      { x: 40, y: 194, height: PANEL_HEIGHT.own },
      { sign: { x: 130, y: 50 }, finds: { x: 14, y: 280 }, size: 78 },
    ),
  );
  /**
   * The scout and btn_find hang on the foot, so they keep their distance from the panel's lower
   * edge when it stretches.
   */
  readonly ani_scout = this.img_0.foot.add(new FrameAnimation(SCOUT, { x: 424, y: 300, scale: 1.3, play: false }));
  readonly btn_find = this.img_0.foot.add(
    new TextButton(texts.TEXT_GANG_PATROL_FIND, 'gold', { x: 424, y: 364, width: 220, height: 76 }),
  );
  readonly img_red = addRedDot(this.btn_find);

  readonly img_1 = this.add(
    new RegionPanel(
      { x: 40, y: 622, height: PANEL_HEIGHT.next },
      { sign: { x: 130, y: 46 }, finds: { x: 322, y: 10 }, size: 60 },
    ),
  );
  private readonly lock = this.img_1.add(new Picture('tongyong/plate.png', { x: 28, y: 82, width: 204, height: 40 }));
  readonly lab_tip = this.lock.add(new Label('', { ...LOOK.light, size: 19, x: 118, y: 20, anchor: 0.5 }));
  readonly img_lock = this.lock.add(new Picture('tongyong/suo1.png', { x: 26, y: 20, height: 28, anchor: 0.5 }));

  private readonly events = this.add(new Picture('tongyong/well.png', { x: 40, y: 760, width: WIDTH, height: 168 }));
  readonly lab_events = this.events.add(
    new Label(texts.TEXT_GANG_PATROL_EVENTS, { ...LOOK.heading, size: 24, x: WIDTH / 2, y: 23, anchor: 0.5 }),
  );
  readonly lst_task = this.events.add(
    new List(() => new EventSlot(), { x: 10, y: 40, width: 540, height: 122, direction: 'horizontal', gapX: 5 }),
  );

  private readonly footer = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 934, width: WIDTH, height: 56 }));
  readonly lab_1 = this.footer.add(
    new Label(texts.TEXT_GANG_PATROL_LAB_4, { ...LOOK.light, size: 23, ...footerLine(30) }),
  );
  readonly lab_times = this.footer.add(
    new Label('', { ...LOOK.light, size: 26, color: COLOR.gold, ...footerLine(172) }),
  );
  readonly lab_huifu = this.footer.add(
    new Countdown({
      ...LOOK.lightNote,
      size: 20,
      x: 530,
      y: 28,
      anchor: [1, 0.5],
      // Turns the time that is left into the text, so the label needs no update from outside while
      // it counts down.
      words: (left) => format(texts.TEXT_GANG_PATROL_LAB_3, time2Str2(left)),
    }),
  );

  protected override get details() {
    return [this.lst_task];
  }

  /**
   * Either region may be null, which hides its panel. The own panel is set to 420 or 558 on each
   * call, so it also shrinks back when a next region appears.
   */
  protected showRegions(own: RegionRow | null, next: RegionRow | null) {
    this.img_0.show(own);
    this.img_1.show(next);
    const { own: height, next: room, gap } = PANEL_HEIGHT;
    // After the last region its own takes the room of the next.
    this.img_0.stretch(next ? height : height + gap + room);
    if (next) this.lab_tip.text = format(texts.TEXT_GANG_PATROL_LAB_2, next.condition);
  }
}
