/** What the screens of both contests have in common. */
import { format } from '@/core/format';
import { Box, Label, Picture, type Placement } from '@/engine';
import { showError, showTipLayer } from '@/ui/feedback';
import { readAvatar } from '@/ui/kit/badges';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import type { PlayerCard, SeasonInfo } from './messages';
import * as texts from './texts';

export const WINDOW = { x: 16, y: 110, width: 608, height: 930 };
export const WELL = { x: 40, y: 160, width: 560, height: 790 };

/** For every outcome that a screen does not treat itself: `{ other: TXDYErrorCode }`. */
export function TXDYErrorCode({ outcome }: { outcome: string }) {
  const text = texts.TEXT_TXDY_MSG[outcome];
  if (text) showTipLayer(text);
  else showError();
}

export const serverOf = ({ sid }: PlayerCard) => format(texts.TEXT_TXDY_INFO8, sid);

/** The hero of his avatar; 0 where that is a mere picture. */
export const heroOf = ({ head }: PlayerCard) => Number(readAvatar(head).src) || 0;

/** The note beneath a window's list. */
export const footnote = (text: string) => new Label(text, { ...LOOK.value, x: 320, y: 970, anchor: 0.5 });

const SEASON_HEADINGS: Partial<Record<string, string>> = {
  group: texts.TEXT_TXDY_INFO1,
  set: texts.TEXT_TXDY_INF12,
  quarter: texts.TEXT_TXDY_INF13,
  semi: texts.TEXT_TXDY_INF14,
  finals: texts.TEXT_TXDY_INF15,
  offseason: texts.TEXT_TXDY_INF16,
};

export const seasonHeading = ({ state, round, totalround }: SeasonInfo) =>
  format(SEASON_HEADINGS[state] ?? '', round, totalround);

const GAP = 8;

/** What comes next, and in how long; x and y are its centre. */
export class PhaseLine extends Box {
  readonly img_band = this.add(new Picture('tongyong/heidi1.png', { width: 480, height: 40, anchor: 0.5 }));
  readonly lab_info1 = this.add(new Label('', { ...LOOK.light, anchor: [1, 0.5] }));
  readonly lab_time = this.add(new Countdown({ ...LOOK.light, color: COLOR.gold, anchor: [0, 0.5] }));

  constructor(place: Placement) {
    super(place);
    this.show('', 0);
  }

  show(heading: string, until: number) {
    this.lab_info1.text = heading;
    this.lab_time.until = until;
    this.lab_info1.x = (this.lab_info1.textWidth - this.lab_time.textWidth - GAP) / 2;
    this.lab_time.x = this.lab_info1.x + GAP;
  }
}
