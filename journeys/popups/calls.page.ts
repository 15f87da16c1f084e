/** The game as it is, with the calls laid open that features make on the shared popups and services. */
import { loadGameCode } from '@/startup/gameCode';

async function calls() {
  await loadGameCode();
  const { gameData, hold } = await import('@/session');
  const { chargeRow } = await import('@/shop/tables');
  const { SDKPay } = await import('@/shop/purchase');
  const { sendPlayerDetailByUIName } = await import('@/social/playerDetail');
  const { showBuySilver } = await import('@/ui/rewards');
  const buy = (id: number) => {
    const product = chargeRow(id);
    if (product) SDKPay(product);
  };
  return { gameData, hold, buy, sendPlayerDetailByUIName, showBuySilver };
}

declare global {
  interface Window {
    calls: typeof calls;
  }
}

Object.assign(window, { calls, gameChannel: 'VZ', isUseAccount: true, isUseMerge: true, isUsingLocalRes: true });
void import('@/main');
