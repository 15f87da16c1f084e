import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { gameData } from './gameData';

/** Whether the city's tribute has been received. */
export const checkCityRewardIsGet = (cityId: number) => gameData.map.cityRewardArray.get().includes(cityId);

/** Whether a levy can be collected now. */
export function getIsCanCollect() {
  const { playerLv, levy } = gameData.game;
  return isOpenAtLevel(FUNCTION_OPEN.TYPE_征收, playerLv.get()) && (levy.get()?.usenum ?? 0) > 0;
}
