/*
 * Finds what a client has to be told by comparing the present state with the JSON texts it was
 * last told. Comparing also records the new text, so whatever these functions return counts as
 * told and has to be sent. The first news fills the map at login, and later news yields only
 * differences from it.
 */
import { PUSH_COST, PUSH_TIP, type RedPoint, WHOLE_RED_POINT_TABLE } from '@/core/session';
import { hooks } from '../core/hooks';
import type { Letter, Player } from '../core/player';
import { totals } from '../core/rewards';

/** What a client was last told, as JSON text by subject. */
export type Told = Map<string, string>;

function isNews(told: Told, subject: string, value: unknown) {
  const text = JSON.stringify(value);
  if (told.get(subject) === text) return false;
  told.set(subject, text);
  return true;
}

function changedRedPoints(player: Player, told: Told) {
  const all = [...hooks.redPoints].map(([id, rule]): [number, RedPoint] => {
    const answer = rule(player);
    return [id, typeof answer === 'boolean' ? { display: answer } : answer];
  });
  return all.filter(([id, record]) => isNews(told, `red point ${id}`, record));
}

/**
 * Subjects go by position in `hooks.keptPushed`, so a kept map fits only the same order. A rule
 * without a body leaves the old text in place: if the same body comes back later, it is no news.
 */
function changedPushes(player: Player, told: Told): Letter[] {
  return hooks.keptPushed.flatMap(({ message, bodyFor }, index) => {
    const body = bodyFor(player);
    return body && isNews(told, `push ${index}`, body) ? { message, body } : [];
  });
}

const changedTotals = (player: Player, told: Told) =>
  totals(player).filter(({ type, value }) => isNews(told, `total ${type}`, value));

/** What follows the login record. */
export function firstNews(player: Player, told: Told): Letter[] {
  // Called only to record the totals, so that the next news does not repeat them.
  changedTotals(player, told);
  const record = Object.fromEntries(changedRedPoints(player, told));
  return [{ message: PUSH_TIP, body: { id: WHOLE_RED_POINT_TABLE, record } }, ...changedPushes(player, told)];
}

/**
 * Compares by identity: the reply must hold the very array of `player.updates`, in a field listed
 * for its code.
 */
function carriesUpdates(reply: Letter | undefined, { updates }: Player) {
  if (reply?.message.kind !== 'command') return false;
  const body = reply.body as Record<string, unknown>;
  return Object.keys(reply.message.reply?.[Number(body.code)] ?? {}).some((name) => body[name] === updates);
}

/** Everything that has changed for a client since it was last told. Fills `player.updates`. */
export function news(player: Player, told: Told, reply?: Letter): Letter[] {
  const { updates } = player;
  // Filled in place, since a reply may already hold this array; a new one would leave that reply
  // without the totals.
  updates.push(...changedTotals(player, told));
  const pushesTotals = updates.length > 0 && !carriesUpdates(reply, player);
  return [
    ...(pushesTotals ? [{ message: PUSH_COST, body: { updates } }] : []),
    ...changedPushes(player, told),
    ...changedRedPoints(player, told).map(([id, record]) => ({ message: PUSH_TIP, body: { id, record } })),
  ];
}
