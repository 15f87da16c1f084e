/** What the screens of all games need. */
import { TEXT_ZHXY_SHOP_GET_ERROR_1 } from '@/core/texts';
import { ActStatus } from '@/session';
import { says } from '@/ui/feedback';
import { REFUSAL } from '@/ui/kit/refusals';
import { dialogLayer, type View } from '@/ui/screens';

export const notBegun = says(TEXT_ZHXY_SHOP_GET_ERROR_1);

/** Closes the game with its frame and its popups, and says why. */
export const leaving = (refusal: () => void) => () => {
  dialogLayer.closeAll();
  refusal();
};

/** Asks for a game's state now and on each new day, and leaves when the activity ends. */
export function followActivity(view: View, type: number, askState: () => void) {
  view.watch(ActStatus, (isOpen, wasOpen) => {
    if (wasOpen[type] && !isOpen[type]) leaving(REFUSAL.closed)();
  });
  view.keepAsking(askState);
}
