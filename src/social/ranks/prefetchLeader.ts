/*
 * Asks for the level ranking ahead of time and starts loading the figure of the leader's best
 * hero, with the calling view as owner of the load.
 */
import { bestHeroOf } from '@/core/heroes/bestHero';
import { silent } from '@/core/net';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { foresee } from '@/engine';
import { figureFiles } from '@/ui/kit/HeroFigure';
import { checkFunctionIsOpen } from '@/ui/kit/navigation';
import type { View } from '@/ui/screens';
import { CMD_RANK_INFO, type PlayerRankEntry, RANK_TYPE, type RankInfo } from '../messages';

/** For the main scene: whose general stands before the hall, only the server knows. */
export function prefetchLeader(door: View) {
  if (!checkFunctionIsOpen(FUNCTION_OPEN.TYPE_排行榜)) return;
  // A ranking without entries, or without one of rank 1, loads nothing.
  const fetchFigure = ({ ranking: { 20: entries = [] } }: { ranking: RankInfo }) => {
    const leader = entries.find(({ rank }) => rank === 1) as PlayerRankEntry | undefined;
    if (leader) door.own(foresee(figureFiles(bestHeroOf(leader.besthero).heroid)));
  };
  const request = { type: RANK_TYPE.TYPE_LEVEL };
  // Other outcomes go to `silent`, as nobody has asked for this ranking yet.
  door.askAhead(() => door.ask(CMD_RANK_INFO, request, { done: fetchFigure, other: silent }));
}
