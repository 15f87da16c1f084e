/*
 * Shows one of three logs in the shared log view. `LOGS` gives the command, the words for an empty
 * log and the way to treat a closed feature; `init` joins them into the page request that
 * `showPages` repeats as the player scrolls.
 */
import { silent } from '@/core/net';
import { TEXT_ZZLB_MSG4 } from '@/core/texts';
import { says, showError } from '@/ui/feedback';
import { anyOf } from '@/ui/kit/refusals';
import { screen, UI_Name_OfferLog } from '@/ui/screens';
import { LogView } from './LogView';
import { CMD_ACT_GUESS_RECORD, CMD_UNION_TASK_LOG, CMD_ZL_RECORD, GAME_LOG_TYPE } from './messages';
import { TEXT_OFFER_LOG_INFO1, TEXT_QQL_LOG_INFO1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    OfferLogLayer: OfferLogLayer;
  }
}

/**
 * `mayBeClosed` decides what the outcome `closed` does: true tells the player, false passes over
 * it in silence. The outcome `failed` shows an error for all three.
 */
const LOGS = {
  [GAME_LOG_TYPE.GAME_LOG_HB]: { command: CMD_UNION_TASK_LOG, empty: TEXT_OFFER_LOG_INFO1, mayBeClosed: false },
  [GAME_LOG_TYPE.GAME_LOG_QQL]: { command: CMD_ACT_GUESS_RECORD, empty: TEXT_QQL_LOG_INFO1, mayBeClosed: true },
  [GAME_LOG_TYPE.GAME_LOG_ZL]: { command: CMD_ZL_RECORD, empty: TEXT_QQL_LOG_INFO1, mayBeClosed: true },
};

export class OfferLogLayer extends LogView {
  override init(type: GAME_LOG_TYPE = GAME_LOG_TYPE.GAME_LOG_HB) {
    const { command, empty, mayBeClosed } = LOGS[type];
    // Refusals also go to `failed`, so that the list learns that the page it waits for will not
    // come.
    this.showPages(empty, ({ start, end, arrived, failed }) =>
      this.ask(
        command,
        { start, end },
        {
          done: ({ total, lines }) => arrived({ total, entries: lines }),
          other: anyOf({ failed: showError, closed: mayBeClosed ? says(TEXT_ZZLB_MSG4) : silent }, failed),
        },
      ),
    );
  }
}
screen(UI_Name_OfferLog, OfferLogLayer);
