/*
 * Holds the training page and the advance page of one soldier line as two tabs.
 */
import type { SoldierLine } from '@/core/heroes/records';
import { pageNamed, TabFrame } from '@/ui/kit/TabFrame';
import { screen, UI_Name_CampBase, UI_Name_CampEx, UI_Name_CampLv } from '@/ui/screens';
import { currentLine } from './state';
import { TEXT_CAMP_TAB } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CampBaseLayer: CampBaseLayer;
  }
}

/**
 * These are positions in the list given to host, so both must keep the same order.
 */
const CAMP_TYPE = { TYPE_LEVELUP: 0, TYPE_ADVANCED: 1 } as const;

export class CampBaseLayer extends TabFrame {
  constructor() {
    super({ title: 'word/bingying.png' });
  }

  override init(line: SoldierLine, tab: number = CAMP_TYPE.TYPE_LEVELUP) {
    const [training, advance] = TEXT_CAMP_TAB;
    // Each page is a function, so the record is looked up when the page is made, not when the
    // frame opens.
    this.host(
      [
        { label: training, page: () => pageNamed(UI_Name_CampLv, currentLine(line)) },
        { label: advance, page: () => pageNamed(UI_Name_CampEx, currentLine(line)) },
      ],
      tab,
    );
  }
}
screen(UI_Name_CampBase, CampBaseLayer);
