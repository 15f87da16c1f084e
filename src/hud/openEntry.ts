import { SDKFocus } from '@/channels/sdk';
import { CMD_BWLY_GETOPEN } from '@/events/capital/messages';
import { ask } from '@/session/line';
import { enter, goToAlliance } from '@/ui/kit/navigation';
import { openGameChongZhi } from '@/ui/rewards';
import { createUIByName, UI_ZORDER } from '@/ui/screens';
import { CMD_LSZC_SIGN_INFO } from './messages';
import { openQQActivity, openShare } from './platform';
import type { Entry, Errand } from './rules/entry';

const ERRANDS: Record<Errand, () => unknown> = {
  recharge: () => openGameChongZhi(),
  share: openShare,
  follow: SDKFocus,
  qqActivity: openQQActivity,
  alliance: goToAlliance,
  // The main scene hears these two answers, whoever asked, and opens the fitting screen.
  defence: () => ask(CMD_BWLY_GETOPEN, {}),
  battlefield: () => ask(CMD_LSZC_SIGN_INFO, {}),
};

/** What a tap on any button of the main screen's tables does. */
export function openEntry({ unlock, activity, opens }: Pick<Entry, 'unlock' | 'activity' | 'opens'>) {
  const open =
    typeof opens === 'string'
      ? ERRANDS[opens]
      : () => createUIByName(opens.screen, opens.showType, UI_ZORDER.ZORDER_SecondMenuUI, ...(opens.args ?? []));
  enter({ unlock, activity, open });
}
