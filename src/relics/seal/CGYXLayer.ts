/*
 * Holds three tabs over one set of seal data: two that work on a chosen book and one for the seal
 * itself. The data is asked for once on opening, and the pages redraw from shared state when it
 * changes, so the request needs no handler of its own for success. The choice of book belongs to
 * the frame and is handed to both book pages.
 */
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { LIGHT } from '@/growth/art';
import { state } from '@/session/state';
import { checkFunctionIsOpen } from '@/ui/kit/navigation';
import { closing } from '@/ui/kit/refusals';
import { TabFrame } from '@/ui/kit/TabFrame';
import { firstArt, screen, UI_Name_CGYX } from '@/ui/screens';
import { AWAKENING, SEAL_ATLAS, STUDY, THRONE_HALL } from './art';
import { REFUSED } from './blocks';
import { AffixPage, RepairPage } from './bookPages';
import { CMD_SEAL_INFO } from './messages';
import { SealPage } from './SealPage';
import { TEXT_CGYX_TAB } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CGYXLayer: CGYXLayer;
  }
}

/**
 * Each value is a place in the list given to host, so the two must keep the same order; opening
 * with 2 shows the seal.
 */
const CGYX_TAB_TYPE = { TYPE_TSZF: 0, TYPE_FYCZ: 1, TYPE_JHYX: 2 } as const;

/** The imperial seal, with the six heavenly books that lead to it. */
export class CGYXLayer extends TabFrame {
  private readonly bookSelect = state(0);

  constructor() {
    super({ title: 'word/bt_chuanguoyuxi.png', help: true });
  }

  /** The books' pages leave away what they have not been told. */
  protected override get details() {
    return this.pages.page instanceof SealPage ? this.pages.page.verdicts : [];
  }

  override init(tab: number = CGYX_TAB_TYPE.TYPE_TSZF) {
    const [books, affixes, seal] = TEXT_CGYX_TAB;
    // The override has to come after the spread. It closes the popup along with the message,
    // whereas the other refusals leave it open.
    this.ask(CMD_SEAL_INFO, {}, { ...REFUSED, levelTooLow: closing(this, REFUSED.levelTooLow) });
    this.host(
      [
        { label: books, page: () => new RepairPage(this.bookSelect), red: [TIP_TYPE.TYPE_TSZF] },
        { label: affixes, page: () => new AffixPage(this.bookSelect), red: [TIP_TYPE.TYPE_TSCZ] },
        { label: seal, page: () => new SealPage(), red: [TIP_TYPE.TYPE_CGYX] },
      ],
      tab,
    );
    // The hall and the awakening belong to the seal's tab, the light to the flash over a chosen
    // book; they are fetched before a tab or a success calls for them.
    this.prefetch([THRONE_HALL, AWAKENING, LIGHT.skill]);
  }
}
screen(UI_Name_CGYX, CGYXLayer);
// While the function is locked the list is empty, so nothing is loaded ahead for it.
firstArt(UI_Name_CGYX, () =>
  checkFunctionIsOpen(FUNCTION_OPEN.TYPE_传国玉玺) ? [SEAL_ATLAS, STUDY, 'res/ui/rays.png'] : [],
);
