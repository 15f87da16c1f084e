import type { PRIVILEGE } from '@/core/privileges';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { gameData } from './gameData';

/** Whether the city's tribute has been received. Some servers write the ids as texts. */
export const checkCityRewardIsGet = (cityId: number) =>
  gameData.map.cityRewardArray.get().some((id) => Number(id) === cityId);

/** What the player's VIP level grants: a right, or how many may be bought a day. */
export const vipLimit = (privilege: PRIVILEGE) => gameData.game.playerVipData.get()?.[privilege] ?? 0;

/** Whether a levy can be collected now. */
export function getIsCanCollect() {
  const { playerLv, levy } = gameData.game;
  return isOpenAtLevel(FUNCTION_OPEN.TYPE_征收, playerLv.get()) && (levy.get()?.usenum ?? 0) > 0;
}
