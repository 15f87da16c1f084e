import { gameData } from '@/session';
import { apply, ask, IN_BACKGROUND } from '@/session/line';
import { rushStanding } from './ladder';
import { CMD_ACT_CGLB, STAGE_RUSH_INFO } from './messages';

apply(STAGE_RUSH_INFO, { done: ({ info }) => gameData.cglbInfo.set(info) });

apply(CMD_ACT_CGLB, { done: ({ info }) => gameData.cglbInfo.set(info) });

export const askStageRush = () => void ask(STAGE_RUSH_INFO, {}, {}, IN_BACKGROUND);

/** Nothing before the server has told, and after the last package. Watch `cglbInfo` and the stage. */
export function currentRush(stageId = gameData.map.curMap.get()) {
  const info = gameData.cglbInfo.get();
  return info && rushStanding(info.array, stageId);
}
