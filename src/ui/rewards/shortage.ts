/** What the player is offered when he cannot pay. */
import { GameConfig } from '@/core/config';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { getSilverNum } from '@/session';
import { showError, showPromptBoard, showTipLayer } from '../feedback';
import { openGameChongZhi } from '../kit/navigation';
import { scene } from '../screens';
import { TEXT_NO_DIAMOND, TEXT_NO_DIAMOND_TIP, TEXT_NO_SILVER } from '../texts';
import { showTipGoLayer } from './popups';

export function showBuyDiamond(question?: unknown) {
  if (!GameConfig.isCanPay) return showTipLayer(TEXT_NO_DIAMOND);
  // As a reply handler it is given the reply.
  showPromptBoard(typeof question === 'string' ? question : TEXT_NO_DIAMOND_TIP, {
    onOk() {
      scene.gameLayer?.mainUI.closeAllUI();
      openGameChongZhi();
    },
  });
}

export function showBuySilver() {
  if (GameConfig.isCanPay) showTipGoLayer(amountOf(ITEM_TYPE.TYPE_SILVER, getSilverNum()));
  else showTipLayer(TEXT_NO_SILVER);
}

/** What most screens do about these outcomes: `{ ...COMMON_REFUSALS, full: says(TEXT_FULL) }`. */
export const COMMON_REFUSALS = { failed: showError, noDiamonds: showBuyDiamond, noSilver: showBuySilver };
