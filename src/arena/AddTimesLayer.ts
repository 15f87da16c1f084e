/*
 * Lets the player buy arena attempts in either of two modes, both built on one shared purchase
 * dialog. The mode passed to init decides which request the dialog's buy callback sends. A
 * purchase of fights ends in a message, while a sweep uses its count at once and ends in the
 * rewards it brought.
 */
import { jingjichanggoumaijiage } from '@/core/formulas/limits';
import { TEXT_ARENA_SUC } from '@/core/texts';
import { says } from '@/ui/feedback';
import { BuyAttemptsDialog } from '@/ui/kit/BuyAttemptsDialog';
import { closing } from '@/ui/kit/refusals';
import { showRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_Arena_AddTimes } from '@/ui/screens';
import { ARENA_BUY_FIGHTS, ARENA_SWEEP } from './messages';
import { ARENA_ADD_TIME_TYPE } from './modes';
import { ARENA_REFUSALS } from './refusals';
import { arena, fightsOf } from './state';

declare module '@/ui/screens' {
  interface Screens {
    AddTimesLayer: AddTimesLayer;
  }
}

export class AddTimesLayer extends BuyAttemptsDialog {
  override init(mode?: ARENA_ADD_TIME_TYPE) {
    // A missing mode counts as buying fights, as only TYPE_SWEEP selects the sweep.
    const isSweep = mode === ARENA_ADD_TIME_TYPE.TYPE_SWEEP;
    const buy = (count: number) => (isSweep ? this.sweep(count) : this.buyFights(count));
    this.offer({ state: arena, attempts: fightsOf, priceOf: jingjichanggoumaijiage, buy, isSweep });
  }

  private buyFights(count: number) {
    this.ask(ARENA_BUY_FIGHTS, { count }, { ...ARENA_REFUSALS, done: closing(this, says(TEXT_ARENA_SUC)) });
  }

  private sweep(count: number) {
    this.ask(
      ARENA_SWEEP,
      { count },
      {
        ...ARENA_REFUSALS,
        // The dialog closes first, then the rewards open on their own layer.
        done: ({ rewards }) => {
          this.close();
          showRewardLayer(rewards);
        },
      },
    );
  }
}

screen(UI_Name_Arena_AddTimes, AddTimesLayer);
