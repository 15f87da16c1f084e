/** Who has come how far: the first conquerors of the cities, and the ranking by stages cleared. */
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { citiesOf } from '@/campaign/world/provinces';
import { DEED } from '@/core/deeds';
import { RANK_TYPE } from '@/social/messages';
import { onCount, type Player, profile, ranking, serve, worldSlice } from '../../core';
import { campaign, firstConquerors } from './progress';
import { RIVALS } from './rivals';

const PLACES = 20;

/** A role by its id, or a rival by his name. */
type Runner = { who: number | string; stageId: number };

/** Furthest first; on the same stage, who came first. */
const race = worldSlice('stageRace', () => ({
  runners: Object.entries(RIVALS).map(([who, stageId]): Runner => ({ who, stageId })),
}));

onCount((player, deed, stageId) => {
  if (deed !== DEED.stageCleared) return;
  const others = race(player).runners.filter(({ who }) => who !== player.id);
  race(player).runners = [...others, { who: player.id, stageId }]
    .sort((a, b) => b.stageId - a.stageId)
    .slice(0, PLACES);
});

function nameOf(asker: Player, { who }: Runner) {
  const role = typeof who === 'number' && asker.other(who);
  return role ? profile(role).name : String(who);
}

ranking(RANK_TYPE.TYPE_ROUND, (player) => {
  const { runners } = race(player);
  const entries = runners.map((runner, at) => ({ rank: at + 1, name: nameOf(player, runner), value: runner.stageId }));
  const rank = entries[runners.findIndex(({ who }) => who === player.id)]?.rank ?? -1;
  return { 20: entries, self: { rank, value: campaign(player).cleared } };
});

serve(CMD_GET_HOLDER, (player, { province }) => {
  const cities = citiesOf(province);
  if (cities.length === 0) return { code: 2 };
  const conquerors = firstConquerors(player);
  return { code: 1, holders: Object.fromEntries(cities.map(({ id }) => [id, conquerors[id]])) };
});
