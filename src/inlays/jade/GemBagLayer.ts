/*
 * Shows the jade in the bag, either all of it or, when opened from a socket of GemAllLayer, the
 * pages for that socket. init sets the mode, which decides the pages and the actions; a chosen
 * change reaches send through changeAction of SocketPicker.
 */
import { BAGLAYER_TYPE, type JadeEntry } from '@/core/bag/entries';
import { TEXT_GEM_MSG4 } from '@/core/texts';
import { roleLayerIndex } from '@/session/lineUp';
import { says, showError } from '@/ui/feedback';
import { bagPages } from '@/ui/kit/bagListings';
import type { DetailAction } from '@/ui/kit/DetailPanel';
import { popUp } from '@/ui/kit/navigation';
import { screen, UI_Name_GemBag, UI_Name_GemMix } from '@/ui/screens';
import type { InlayRequest } from '../messages';
import { isFree, isWornHere, SocketPicker } from '../SocketPicker';
import { CMD_GEM_EQUIP, GEM_BAG_TYPE } from './messages';
import { TEXT_GEM_INFO8, TEXT_GEM_MSG6 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GemBagLayer: GemBagLayer;
  }
}

/** All stones to look at, or those for one socket to choose from. */
export class GemBagLayer extends SocketPicker<JadeEntry> {
  private isForSocket = false;

  constructor() {
    // Six columns leave no room for names.
    super({ columns: 6, named: false });
  }

  /**
   * Without arguments it lists everything: both filters are -1, and pos is 1 but plays no part, as
   * no change is offered.
   */
  override init(mode: number = GEM_BAG_TYPE.TYPE_ALL, _slot?: number, pos = 1) {
    const { TYPE_GEM } = BAGLAYER_TYPE;
    this.pos = pos;
    this.isForSocket = mode === GEM_BAG_TYPE.TYPE_APPOINT;
    const filters = this.isForSocket ? [roleLayerIndex.get(), pos] : [-1, -1];
    this.list(TYPE_GEM, bagPages(this, TYPE_GEM, ...filters), () => {
      // A worn one, if there is any, has the last word.
      this.list_bag.select(isFree);
      this.list_bag.select(isWornHere);
    });
  }

  protected actionsFor(entry: JadeEntry): DetailAction[] {
    const combine = { name: 'btn_mix', text: TEXT_GEM_INFO8, run: () => this.buttonMix() };
    // The change is offered only for a socket, since otherwise pos says nothing about where the
    // stone should go.
    return this.isForSocket ? [{ ...combine, tone: 'blue' }, this.changeAction(entry)] : [combine];
  }

  protected send(request: InlayRequest) {
    // Only done closes the window here; the other outcomes just report, so the player can choose
    // again.
    this.ask(CMD_GEM_EQUIP, request, {
      done: () => this.close(),
      failed: showError,
      twoOfAKind: says(TEXT_GEM_MSG6),
      locked: says(TEXT_GEM_MSG4),
    });
  }

  private buttonMix() {
    this.close();
    popUp(UI_Name_GemMix);
  }
}
screen(UI_Name_GemBag, GemBagLayer);
