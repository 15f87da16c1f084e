/*
 * Draws the header over a feature fight: a framed card with each side's head, name, level and HP
 * bar, an emblem between them and the camp legend below. FightHost fills it through showParties
 * when a wave opens, then passes new totals to showHp as HP changes. The right half mirrors the
 * left about x = 320, and both halves write their entrance into one timeline, which showAni plays.
 */
import { formatNum } from '@/core/format';
import { Box, Ease, Label, Picture, Timeline } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { LOOK } from '@/ui/kit/looks';
import { CampCycle } from '../CampCycle';
import type { HpTotals } from '../replay/Fight';
import { TEXT_GGZJ_FIGHT_LV } from '../texts';
import { PartyHead } from './PartyHead';
import type { Party } from './party';

/** What stands over a feature fight: both sides' bars, or a boss's single one. */
export interface FightHeader extends Box {
  showParties(left: Party, right: Party): void;
  /**
   * FightHost calls this from its frame refresh, at most once a frame and only after an HP change
   * was announced.
   */
  showHp(left: HpTotals, right: HpTotals): void;
  /**
   * FightHost skips this when skipRiseMs is 0, so a header must also look complete without it.
   */
  showAni?(): void;
}

const MIDDLE_Y = 163;
const COLUMN = 158;
const LEGEND_Y = 269;
/** From here on, two whole numbers would be too small to read in the column. */
const LONG_HP = 1e8;

class Side extends Box {
  /**
   * Holds everything but the head, so that texts and bar can fade in as one while the head moves
   * by itself.
   */
  readonly details = this.add(new Box());
  readonly img_head: PartyHead;
  readonly lab_name: Label;
  readonly lab_lv: Label;
  readonly pro_count: Bar;
  readonly lab_count: Label;

  constructor(private readonly isLeft: boolean) {
    super();
    const { details } = this;
    const x = isLeft ? 112 : 370;
    const [outer, inner] = isLeft ? (['left', 'right'] as const) : (['right', 'left'] as const);
    const top = { y: 122, height: 28 };
    // Name and level share the 158 of the column with 2 to spare. On the left the name takes 112
    // to 216 and the level 218 to 270; on the right the level takes 370 to 422 and the name 424 to
    // 528.
    const name = { ...LOOK.heading, ...top, size: 21, width: 104, align: outer, x: isLeft ? x : x + COLUMN - 104 };
    this.lab_name = details.add(new Label('', name));
    const level = { ...LOOK.note, ...top, bold: true, width: 52, align: inner, x: isLeft ? x + COLUMN - 52 : x };
    this.lab_lv = details.add(new Label('', level));
    // Both bars run from the head towards the middle.
    const bar = { x: isLeft ? x : x + COLUMN, y: 154, width: COLUMN, height: 20, scale: [isLeft ? 1 : -1, 1] } as const;
    this.pro_count = details.add(new Bar(isLeft ? 'green' : 'red', bar));
    const color = isLeft ? '#009041' : '#b41400';
    const count = { ...LOOK.value, size: 18, color, x, y: 179, width: COLUMN, height: 24, align: 'center' } as const;
    this.lab_count = details.add(new Label('', count));
    this.img_head = this.add(new PartyHead(isLeft, { x: isLeft ? 60 : 580, y: MIDDLE_Y }));
  }

  show({ icon, name, herolv }: Party, withLevel: boolean) {
    this.img_head.skin = icon;
    this.lab_name.text = name;
    // The same header serves wave after wave, so the text is emptied when no level is due;
    // otherwise the last one would stay.
    this.lab_lv.text = withLevel ? `${TEXT_GGZJ_FIGHT_LV}${herolv}` : '';
  }

  showHp({ cur, max }: HpTotals) {
    this.pro_count.value = cur / max;
    // The choice rests on max alone, so the notation does not switch as cur falls: 5/99999999
    // stays whole, while from a max of 100000000 on both numbers go through formatNum.
    this.lab_count.text = max < LONG_HP ? `${cur}/${max}` : `${formatNum(cur, 1)}/${formatNum(max, 1)}`;
  }

  /**
   * Takes the head's present x as its resting place, so it must run before anything moves the
   * head. The left one comes from -90 to 60, the right one from 730 to 580, and scaleX passes
   * through 0 on the way, which turns the head over. The details start to fade in at 11, after the
   * head has landed at 8.
   */
  enter(timeline: Timeline) {
    const { x } = this.img_head;
    timeline
      .track(this.img_head, {
        x: { 0: x + (this.isLeft ? -150 : 150), 8: [x, Ease.quadOut] },
        scaleX: { 0: -2, 8: [1, Ease.quadOut] },
        scaleY: { 0: 2, 8: [1, Ease.quadOut] },
        alpha: { 0: 0, 4: 1 },
      })
      .track(this.details, { alpha: { 11: 0, 17: 1 } });
  }
}

/** Both sides' leaders and HP, and which kingdom beats which. */
export class FightHpLayer extends Box implements FightHeader {
  readonly img_ui = this.add(
    new Picture('tongyong/card_framed.png', { x: 320, y: MIDDLE_Y, width: 628, height: 104, anchor: 0.5 }),
  );
  readonly img_left = this.add(new Side(true));
  readonly img_right = this.add(new Side(false));
  private readonly emblem = this.add(new Box({ x: 320, y: MIDDLE_Y }));
  private readonly glow = this.add(new Picture('tongyong/zhan.png', { x: 320, y: MIDDLE_Y, anchor: 0.5 }));
  private readonly legend = this.add(new CampCycle({ x: 320, y: LEGEND_Y, anchor: 0.5 }));
  private readonly ani1 = new Timeline(this, 24, 24);

  constructor() {
    super();
    this.emblem.add(new Picture('tongyong/zhengzhan.png', { anchor: 0.5, scale: 0.82 }));
    for (const name of ['dadiban', 'zhan']) this.emblem.add(new Picture(`tongyong/${name}.png`, { anchor: 0.5 }));
    this.img_left.enter(this.ani1);
    this.img_right.enter(this.ani1);
    this.ani1
      .track(this.img_ui, { scaleX: { 6: 0, 11: [1, Ease.quadOut] } })
      .track(this.emblem, { alpha: { 11: 0, 15: 1 }, scale: { 11: 2.8, 15: [1, Ease.quadIn] } })
      .track(this.glow, { alpha: { 13: 0, 15: 0.9, 23: 0 }, scale: { 13: 1, 23: [3, Ease.quadOut] } })
      .track(this.legend, { alpha: { 0: 0, 11: 1 } });
  }

  /** Levels are shown only against an opponent who has one. */
  showParties(left: Party, right: Party) {
    // With no level on the right, neither side shows one; with none on the left, only the right
    // does. A level of 0 counts as none.
    this.img_left.show(left, Boolean(right.herolv && left.herolv));
    this.img_right.show(right, Boolean(right.herolv));
  }

  showHp(left: HpTotals, right: HpTotals) {
    this.img_left.showHp(left);
    this.img_right.showHp(right);
  }

  showAni() {
    this.ani1.play();
  }
}
