import { expectFight } from '@/battle/host/expectFight';
import { foesOf } from '@/battle/unitRows';
import { silent } from '@/core/net';
import { range } from '@/core/numbers';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { checkFunctionIsOpen } from '@/ui/kit/navigation';
import type { View } from '@/ui/screens';
import { DUNGEON_INFO, type DungeonProgress } from '../dungeon/messages';
import { openingStage } from '../dungeon/state';
import type { TowerRecord } from '../tower/messages';
import { askForRecord } from '../tower/state';
import { floorAt } from '../tower/tables';
import { modeArt } from './art';

/** The floor to be fought, and two on either side. */
const floorsInSight = (cleared: number) => range(cleared - 1, cleared + 3);

/** Only the server knows who stands in the tower and the dungeon, so it is asked ahead too. */
export function prefetchModes(hub: View) {
  function fetchGuards({ record }: { record: TowerRecord }) {
    hub.prefetch(floorsInSight(record.today_rec).flatMap((level) => floorAt(level)?.animation ?? []));
  }
  function fetchFoes({ progress }: { progress: DungeonProgress }) {
    const stage = openingStage(progress.hard);
    if (stage) expectFight(hub, foesOf(stage));
  }
  hub.prefetch(modeArt());
  hub.askAhead(() => {
    if (checkFunctionIsOpen(FUNCTION_OPEN.TYPE_过关斩将)) askForRecord(hub, { done: fetchGuards, other: silent });
    if (checkFunctionIsOpen(FUNCTION_OPEN.TYPE_正史副本)) hub.ask(DUNGEON_INFO, {}, { done: fetchFoes, other: silent });
  });
}
