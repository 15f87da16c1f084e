/*
 * Holds small helpers that several adapters build on. noteSystem stores the platform and screen
 * size in shared state, and whereAllowed and wholeScreen read that state back, so an adapter that
 * uses them has to call noteSystem first.
 */
import { hostInfo } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { format } from '@/core/format';
import { gameLog } from '@/core/log';
import { settings } from '@/core/settings';
import { gameData } from '@/session/gameData';
import type { ChargeRow } from '@/shop/tables';
import { refusePayment } from '../paying';
import type { Area, SystemInfo } from '../platforms';
import { TEXT_ACCOUNT_ID_LINE } from '../texts';

/** Says only that an answer came: the answer itself may repeat a signature or a token. */
export const logged = (what: string) => () => gameLog(`channel: ${what}`);

export const sharePicture = (name: string) => `${settings.services.content}/share/${name}.png`;

export const accountIdLine = () => ({ account: format(TEXT_ACCOUNT_ID_LINE, gameData.userName.get()) });

/**
 * Names the order lacks stay as keys with the value undefined: picking a and c from {"a":1,"b":2}
 * gives a as 1 and c as undefined.
 */
export const pick = (order: string, names: readonly string[]) => {
  const all = JSON.parse(order);
  return Object.fromEntries(names.map((name) => [name, all[name]]));
};

/** The two large containers may not take payments on iOS. */
export function noteSystem({ system, windowWidth, windowHeight }: SystemInfo) {
  hostInfo.isIos = system.includes('iOS') ? 'ios' : 'android';
  hostInfo.screenWidth = windowWidth;
  hostInfo.screenHeight = windowHeight;
  GameConfig.isCanPay = hostInfo.isIos !== 'ios';
}

/**
 * The flag is read at each payment, not when the function is wrapped, because adapters are built
 * on import, before noteSystem has run.
 */
export const whereAllowed = (pay: (product: ChargeRow) => void) => (product: ChargeRow) =>
  GameConfig.isCanPay ? pay(product) : refusePayment();

export const wholeScreen = (): Area => ({
  left: 0,
  top: 0,
  width: hostInfo.screenWidth,
  height: hostInfo.screenHeight,
});
