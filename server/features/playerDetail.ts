/*
 * Answers a request for another player's details with his profile, combat power and fighters,
 * sending head and formation as JSON text; an id that finds nobody gets code 2 and nothing else.
 */
import { CMD_PLAYER_DETAIL, type ShownHero } from '@/social/messages';
import { combatPower, fighters, profile, serve } from '../core';

serve(CMD_PLAYER_DETAIL, (player, { type, playerId }) => {
  const other = player.other(Number(playerId));
  if (!other) return { code: 2 };
  const { name, level, vipLevel, head } = profile(other);
  const heroes = fighters(other).map(({ entry, info }): ShownHero => ({ ...entry, power: info.p }));
  const lineUp = { fight: combatPower(other), formation: JSON.stringify(heroes) };
  return { code: 1, type, playerId, detail: { name, level, viplv: vipLevel, head: JSON.stringify(head), ...lineUp } };
});
