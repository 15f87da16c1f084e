/** What the buttons of other screens do to the campaign. */
import { cannotSkipText, checkSkipBattle } from '@/battle/skipRule';
import { gameData } from '@/session';
import { showTipLayer } from '@/ui/feedback';
import { goTo } from '@/ui/kit/navigation';
import { UI_Name_CityMap, UI_Name_CityMapBig } from '@/ui/screens';
import { Campaign } from './Campaign';
import { isBossStage } from './stages';

/** Opens the panel of the current stage. */
export function openPVE() {
  goTo(isBossStage(gameData.map.curMap.get()) ? UI_Name_CityMapBig : UI_Name_CityMap);
}

/** For the main screen's button, which appears where the skip button was and would take the second of two quick taps. */
export function openPVEUnlessCapturing() {
  if (Campaign.running?.phase !== 'capture') openPVE();
}

/** Ends the stage fight at once, or tells the player from when on he may. */
export function skipStageFight() {
  if (checkSkipBattle()) Campaign.running?.fight.skipBattle();
  else showTipLayer(cannotSkipText());
}
