/*
 * Shows the days as a row of flags from which one is chosen. SetCurDay() gives the flags their
 * skins and taps and may select a day. Taps and SetCurDay() both end in select(), which stores the
 * index, lifts the chosen flag and then tells the owner through onSelect. Red dots are set apart
 * from this by showRedPoints().
 */
import { Box, Label, Picture, type Placement } from '@/engine';
import { scaleImg } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { TEXT_QTKH_DAY } from './texts';

/** A day that is over, one that is open, and a later one. */
const SEVENDAY_SKIN = ['tongyong/huiqizhi.png', 'tongyong/qunqizhi.png', 'tongyong/wuqizhi.png'] as const;
const OUTLINES = ['#676767', '#d55f00', '#c02400'] as const;
/**
 * These are positions in SEVENDAY_SKIN and OUTLINES, so the three lists must keep the same order.
 */
const [OVER, OPEN, LATER] = [0, 1, 2] as const;
const FLAG = { width: 74, height: 108 };
const MIDDLE = { x: FLAG.width / 2, anchor: 0.5 };

class DayFlag extends Box {
  readonly img_select = this.add(new Picture('activities/flag_light.png', { ...MIDDLE, y: 54, visible: false }));
  readonly img_flag = this.add(new Picture(SEVENDAY_SKIN[LATER], FLAG));
  readonly lab_text = this.add(
    new Label('', { ...LOOK.menu, ...MIDDLE, size: 20, y: 52, width: 40, align: 'center', wrap: true, leading: 1 }),
  );
  readonly img_red = addRedDot(this, { y: 12 });
}

/** The seven days as hanging flags. They take no taps until the current day is known. */
export class DayFlags extends Box {
  onSelect?: (index: number) => void;
  selectDayIndex = -1;
  private readonly flags = TEXT_QTKH_DAY.map((day, index, { length }) => {
    // Puts each flag in the middle of an equal share of the width. With 552 for seven flags a
    // share is about 78.9, so the first stands at 39.4 and the last at 512.6.
    const x = ((index + 0.5) * this.width) / length;
    const flag = this.add(new DayFlag({ ...FLAG, name: `img_day${index + 1}`, x, anchor: [0.5, 0] }));
    // Writes the name downwards, one character to a line.
    flag.lab_text.text = [...day].join('\n');
    scaleImg(flag.img_select);
    return flag;
  });

  constructor(place: Placement & { width: number }) {
    super({ height: FLAG.height, ...place });
  }

  /** Selects the current day, unless the one that is shown can stay. */
  SetCurDay(current: number, { closesPast = false } = {}) {
    for (const [index, flag] of this.flags.entries()) {
      // Past days count as over only if closesPast is set. With current = 3, day 1 is then OVER,
      // but without it stays OPEN. Day 5 is LATER either way.
      const kind = index > current ? LATER : closesPast && index < current ? OVER : OPEN;
      flag.img_flag.skin = SEVENDAY_SKIN[kind];
      flag.lab_text.restyle({ outlineColor: closesPast ? OUTLINES[kind] : COLOR.ink });
      // A later day can be tapped and looked at, while one that is over cannot. A tap on the
      // selected flag does nothing, so onSelect is not called again.
      flag.onTap(kind === OVER ? undefined : () => index !== this.selectDayIndex && this.select(index));
    }
    // With closesPast the selection goes to the current day at each call. Without it that happens
    // just once, while nothing is selected, and later calls leave the player's choice alone.
    if (closesPast || this.selectDayIndex < 0) this.select(current);
  }

  showRedPoints(isLit: (index: number) => boolean) {
    for (const [index, flag] of this.flags.entries()) flag.img_red.visible = isLit(index);
  }

  private select(chosen: number) {
    // Stored before onSelect runs, because the owner may read selectDayIndex in its handler.
    this.selectDayIndex = chosen;
    for (const [index, flag] of this.flags.entries()) {
      flag.img_select.visible = index === chosen;
      flag.scale.set(index === chosen ? 1.1 : 1);
    }
    this.onSelect?.(chosen);
  }
}
