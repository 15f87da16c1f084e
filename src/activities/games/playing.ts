/** What the screens of all games need. */
import { CMD_SHOP_PAY } from '@/channels/messages';
import { TEXT_ZHXY_SHOP_GET_ERROR_1 } from '@/core/texts';
import { ActStatus } from '@/session';
import { granted } from '@/session/line';
import { says } from '@/ui/feedback';
import { REFUSAL } from '@/ui/kit/refusals';
import { dialogLayer, type View } from '@/ui/screens';

export const notBegun = says(TEXT_ZHXY_SHOP_GET_ERROR_1);

/** Closes the game with its frame and its popups, and says why. */
export const leaving = (refusal: () => void) => () => {
  dialogLayer.closeAll();
  refusal();
};

/** Keeps asking for a game's state, also when a payment has earned something in it, and leaves when the activity ends. */
export function followActivity(view: View, type: number, askState: () => void) {
  view.watch(ActStatus, (isOpen, wasOpen) => {
    if (wasOpen[type] && !isOpen[type]) leaving(REFUSAL.closed)();
  });
  return view.keepAsking(askState, [granted(CMD_SHOP_PAY)]);
}
