/*
 * Answers with a person's card: looks him up by id, fails if there is nobody, and adds his
 * fighters, each with its power, as a JSON string.
 */
import { CMD_PLAYER_DETAIL, type ShownHero } from '@/social/messages';
import { personOf, serve } from '../../core';

serve(CMD_PLAYER_DETAIL, (player, { type, playerId }) => {
  const person = personOf(player, Number(playerId));
  if (!person) return 'failed';
  const { name, level, vip, head, power } = person;
  const heroes = person.fighters().map(({ entry, info }): ShownHero => ({ ...entry, power: info.p }));
  const lineUp = { fight: power, formation: JSON.stringify(heroes) };
  return { type, playerId, detail: { name, level, viplv: vip, head: JSON.stringify(head), ...lineUp } };
});
