/*
 * Draws the ranking as a zigzag of overlapping rows in a scrolling list and opens it at the
 * player's own row. The caller turns its data into rungs that carry their own actions, and the
 * ladder finds the player by the row flag and passes each rung to a row. The function that
 * predicts the rows in sight relies on the same scroll position and row pitch, so these must
 * change together.
 */
import { clamp } from '@/core/numbers';
import { TEXT_ARENA_BTN1 } from '@/core/texts';
import { Box, Label, List, Picture, stopTweens } from '@/engine';
import { getVipSkin } from '@/ui/kit/badges';
import { scaleImg, TextButton, type Tone } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { Place } from '@/ui/kit/Ranking';
import { STAIRS } from './art';
import { FIELD } from './ContestFrame';
import { ROW_FLAG } from './messages';
import { TEXT_ARENA_BTN2, TEXT_ARENA_BTN3 } from './texts';

export interface Rung {
  rank: number;
  name: string;
  vip: number;
  power: number;
  hero: number;
  /** A `ROW_FLAG`. */
  flag: number;
  server?: string;
  /** What the row's button does. */
  act(): void;
  /** Without it a tap on the hero does nothing. */
  inspect?(): void;
}

const ROW = { width: FIELD.width, height: 352 };
/** Neighbours stand on opposite sides, so each row reaches half way into the next. */
const PITCH = 178;
/**
 * 640 / 178 is about 3.6, so 4, and one more for the row above that still reaches into view: 5.
 */
const ROWS_IN_SIGHT = Math.ceil(FIELD.height / PITCH) + 1;
const SIDE = 152;
const FEET = 170;
const PLATE = { width: 228, height: 68 };
const HERO_SCALE = 0.86;
const PODIUM = 3;

/**
 * A flag that isn't listed here leaves the row without a button.
 */
const BUTTONS: Partial<Record<number, [words: string, tone: Tone]>> = {
  [ROW_FLAG.own]: [TEXT_ARENA_BTN2, 'green'],
  [ROW_FLAG.challenge]: [TEXT_ARENA_BTN1, 'red'],
  [ROW_FLAG.sweep]: [TEXT_ARENA_BTN3, 'green'],
};

class LadderRow extends Box {
  /**
   * Added before everything else in the row, so the stairs lie beneath the terrace and the hero.
   * They reach from y 187 to 339, into the space of the next row.
   */
  readonly img_bridge = this.add(
    new Picture(STAIRS, { x: ROW.width / 2, y: FEET + PITCH / 2 + 4, width: 150, height: PITCH - 26, anchor: 0.5 }),
  );
  readonly img_bg = this.add(new Box());
  private readonly terrace = this.img_bg.add(new Picture('', { y: FEET - 31, anchor: [0.5, 0] }));
  private readonly banner = this.img_bg.add(new Picture('leitai/banner.png', { y: FEET - 84, anchor: 0.5 }));
  readonly lab_rank = this.banner.add(
    new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, x: 11, y: 20, width: 46, height: 48, align: 'center' }),
  );
  private readonly medal = this.img_bg.add(new Place({ y: FEET - 84, scale: 1.25 }));
  readonly img_hero = this.img_bg.add(new HeroFigure({ y: FEET, scale: HERO_SCALE }));
  readonly img_click = this.img_bg.add(new Box({ x: -80, y: 30, width: 160, height: FEET }));
  readonly img_arrow = this.img_bg.add(
    new Picture('tongyong/xiaojiantou_lv.png', { y: FEET - 84, height: 36, anchor: 0.5 }),
  );
  readonly img_xiaoban = this.img_bg.add(new Picture('', { ...PLATE, y: FEET + 36, anchor: [0.5, 0] }));
  readonly img_vip = this.img_xiaoban.add(new Picture('', { x: 12, y: 20, height: 22, anchor: [0, 0.5] }));
  readonly lab_name = this.img_xiaoban.add(
    new Label('', { ...LOOK.scene, x: 70, y: 5, width: PLATE.width - 80, height: 30, align: 'center' }),
  );
  readonly power = this.img_xiaoban.add(new PowerLine({ x: PLATE.width / 2, y: 50, width: 290, scale: 0.7 }));
  readonly lab_server = this.img_bg.add(new Label('', { ...LOOK.scene, y: FEET - 26, anchor: 0.5 }));
  readonly btn_fight = this.img_bg.add(new TextButton('', 'red', { y: FEET + 134, width: 156, height: 56 }));

  /**
   * Sets every part in both directions, shown and hidden, own and foreign, since the same row may
   * be given another rung later and must keep nothing of the last one.
   */
  show({ rank, name, vip, power, hero, flag, server = '', act, inspect }: Rung, index: number, isLast: boolean) {
    // Even rows stand on the right at x 290 + 152 = 442, odd ones on the left at 138. The same
    // sign mirrors the stairs and the hero, so neighbours are turned opposite ways.
    const side = index % 2 === 0 ? 1 : -1;
    const isOwn = flag === ROW_FLAG.own;
    this.img_bg.x = ROW.width / 2 + side * SIDE;
    this.img_bridge.scale.x = side;
    this.img_bridge.visible = !isLast;
    this.terrace.skin = isOwn ? 'leitai/terrace_own.png' : 'leitai/terrace.png';
    this.img_xiaoban.skin = isOwn ? 'tongyong/xiaoban11.png' : 'tongyong/xiaodi2.png';
    this.img_hero.show(hero);
    this.img_hero.scale.x = -side * HERO_SCALE;
    this.img_click.onTap(isOwn ? undefined : inspect);

    this.banner.x = this.medal.x = this.lab_server.x = side * 96;
    // Exactly one of medal and banner is visible: places 1 to 3 get the medal, 4 and beyond the
    // banner with its number. The hidden medal is still given a place, capped at 3, so it is never
    // asked for one beyond the podium.
    this.medal.visible = rank <= PODIUM;
    this.banner.visible = rank > PODIUM;
    this.medal.show(Math.min(rank, PODIUM));
    this.lab_rank.text = rank;
    this.lab_server.text = server;
    this.img_vip.skin = getVipSkin(vip);
    this.lab_name.text = name;
    this.power.show(power);

    this.img_arrow.visible = isOwn;
    this.img_arrow.x = -side * 104;
    this.img_arrow.angle = side > 0 ? 0 : 180;
    // The arrow's animation has to be stopped on other rows, or a row that used to be the player's
    // would keep it running out of sight.
    if (isOwn) scaleImg(this.img_arrow);
    else stopTweens(this.img_arrow);

    const button = BUTTONS[flag];
    this.btn_fight.visible = button !== undefined;
    if (button) this.btn_fight.offer(...button, act, 'once');
  }
}

/** Of a ladder's rows, those that are in sight when it opens. */
export function rowsInSight<Row extends Pick<Rung, 'flag'>>(rows: readonly Row[]) {
  const own = rows.findIndex(({ flag }) => flag === ROW_FLAG.own);
  // The ladder opens with row own - 1 at the top, and the row before that still shows its lower
  // 174 pixels, hence own - 2. With 10 rows and the player at index 7 the slice is 5 to 9; at
  // index 9 it is held at 5 as well. Without a row of his own the index is -1 and the slice starts
  // at 0.
  const first = clamp(own - 2, 0, rows.length - ROWS_IN_SIGHT);
  return rows.slice(first, first + ROWS_IN_SIGHT);
}

/** Players on terraces that stairs join in a zigzag, the best at the top. */
export class Ladder extends List<LadderRow> {
  private ownIndex = 0;

  constructor() {
    // The gap is 178 - 352 = -174, which makes the rows overlap by that much.
    super(() => new LadderRow(ROW), { ...FIELD, gapY: PITCH - ROW.height });
  }

  show(rungs: readonly Rung[]) {
    this.ownIndex = rungs.findIndex(({ flag }) => flag === ROW_FLAG.own);
    // Only the first filling scrolls by itself: an empty pass gives the list its length, the
    // scroll picks the place, and the fill below draws the rows there. On later calls the caller
    // decides whether to scroll.
    if (this.length === 0) {
      // Rows drawn at the top first would fetch figures that nobody gets to see.
      this.fill(rungs, () => {});
      this.scrollToPlayer();
    }
    this.fill(rungs, (row, rung, index) => row.show(rung, index, index === rungs.length - 1));
  }

  /** With the next better one above him. */
  scrollToPlayer(ms = 0) {
    // With the player at index 8 this goes to 7. At index 0, or with no row of his own, it goes to
    // the top.
    this.scrollToIndex(Math.max(0, this.ownIndex - 1), ms);
  }
}
