/*
 * Lists the runes that can go into one socket and sends the change the player picks. Listing,
 * selection and building the request lie in `SocketPicker`; this class supplies the pages, the
 * actions for a selected rune and the command. A successful change closes the page, while refusals
 * leave it open with a message.
 */
import { BAGLAYER_TYPE, type RuneEntry } from '@/core/bag/entries';
import { RUNE_TAB_TYPE } from '@/core/bag/runes';
import { TEXT_BAG_PEIYANG } from '@/core/texts';
import { roleLayerIndex } from '@/session/lineUp';
import { says, showError } from '@/ui/feedback';
import { bagPages } from '@/ui/kit/bagListings';
import type { DetailAction } from '@/ui/kit/DetailPanel';
import { popUp } from '@/ui/kit/navigation';
import { screen, UI_Name_RuneBag, UI_Name_RuneCulture } from '@/ui/screens';
import type { InlayRequest } from '../messages';
import { isFree, isWornHere, SocketPicker } from '../SocketPicker';
import { CMD_RUNE_EQUIP } from './messages';
import { TEXT_RUNE_MSG6, TEXT_RUNE_MSG7_1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RuneBagLayer: RuneBagLayer;
  }
}

/** The runes for one socket, and the way to their culture. */
export class RuneBagLayer extends SocketPicker<RuneEntry> {
  /**
   * The first argument is accepted because the caller passes it, but the position in the line-up
   * is read from `roleLayerIndex` instead. Sockets count from 1, hence the default.
   */
  override init(_slot?: number, pos = 1) {
    const { TYPE_RUNE } = BAGLAYER_TYPE;
    this.pos = pos;
    // The starting selection is limited to runes worn in this place or worn by nobody, so a rune
    // in use elsewhere is not offered first.
    this.list(TYPE_RUNE, bagPages(this, TYPE_RUNE, roleLayerIndex.get(), pos), () =>
      this.list_bag.select((rune) => isWornHere(rune) || isFree(rune)),
    );
  }

  protected actionsFor(rune: RuneEntry): DetailAction[] {
    // Opens the culture pages on the level tab, whatever the rune's state.
    const run = () => popUp(UI_Name_RuneCulture, RUNE_TAB_TYPE.TYPE_LV, rune);
    return [{ name: 'btn_culture', text: TEXT_BAG_PEIYANG, tone: 'blue', run }, this.changeAction(rune)];
  }

  protected send(request: InlayRequest) {
    this.ask(CMD_RUNE_EQUIP, request, {
      done: () => this.close(),
      failed: showError,
      twoOfAKind: says(TEXT_RUNE_MSG6),
      locked: says(TEXT_RUNE_MSG7_1),
    });
  }
}
screen(UI_Name_RuneBag, RuneBagLayer);
