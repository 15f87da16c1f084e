/*
 * Joins the level page and the advance page of one rune under two tabs.
 */
import { RUNE_ALTAR } from '@/bag/art';
import type { RuneEntry } from '@/core/bag/entries';
import { LIGHT } from '@/growth/art';
import { pageNamed, TabFrame } from '@/ui/kit/TabFrame';
import { screen, UI_Name_RuneCulture, UI_Name_RuneEx, UI_Name_RuneLv } from '@/ui/screens';
import { RUNE_RETREAT } from '../art';
import { runeSubject } from '../state';
import { TEXT_RUNE_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RuneCultureLayer: RuneCultureLayer;
  }
}

/** One rune's level and advance. */
export class RuneCultureLayer extends TabFrame {
  constructor() {
    super({ title: 'word/lingfu.png' });
  }

  override init(tab: number | undefined, record: RuneEntry) {
    // One subject serves both tabs, so a change made on one is known to the other.
    const rune = runeSubject(this, record);
    const [level, advance] = TEXT_RUNE_TITLE;
    // Each page is built by a function that reads the rune at that moment. Passing `record`
    // instead would open the second tab with the values from before any levelling on the first.
    this.host(
      [
        { label: level, page: () => pageNamed(UI_Name_RuneLv, rune.get()) },
        { label: advance, page: () => pageNamed(UI_Name_RuneEx, rune.get()) },
      ],
      tab,
    );
    this.prefetch([...Object.values(RUNE_ALTAR), RUNE_RETREAT, LIGHT.advance]);
  }
}
screen(UI_Name_RuneCulture, RuneCultureLayer);
