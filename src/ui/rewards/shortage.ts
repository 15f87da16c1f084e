/** What the player is offered when he cannot pay. */
import { GameConfig } from '@/core/config';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { gameData, getSilverNum } from '@/core/session';
import { showPromptBoard, showTipLayer } from '../feedback';
import { goTo } from '../kit/navigation';
import { scene, UI_Name_ChongZhi, UI_Name_FirstChong } from '../screens';
import { TEXT_NO_DIAMOND, TEXT_NO_DIAMOND_TIP, TEXT_NO_SILVER } from '../texts';
import { showTipGoLayer } from './popups';

/** The diamond tiers and the first-recharge packs; cards and other packs do not count as a recharge. */
const RECHARGES = { first: 90003, last: 90015 };

/** Opens the recharge screen, or the first-recharge offer. Tells whether the player has recharged before. */
export function openGameChongZhi(open = true): boolean {
  if (!GameConfig.isCanPay) return false;
  const bought = Object.entries(JSON.parse(gameData.game.payinfo.get() || '{}') as Record<string, unknown>);
  const hasRecharged = bought.some(([id, is]) => is && Number(id) >= RECHARGES.first && Number(id) <= RECHARGES.last);
  if (open) goTo(hasRecharged ? UI_Name_ChongZhi : UI_Name_FirstChong);
  return hasRecharged;
}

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
