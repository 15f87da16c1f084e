import { SECOND } from '@/core/clock';
import { PUSH_COST, PUSH_TIP, WHOLE_RED_POINT_TABLE } from '@/core/messages';
import { serverFields } from '@/core/net/messages';
import type { RedPoint } from '@/core/records';
import { hooks } from '../core/hooks';
import type { Letter, Player } from '../core/player';
import { totals } from '../core/rewards';
import type { Line } from './line';

/** What a client was last told, as JSON text by subject. */
export type Told = Map<string, string>;

function hasChanged(told: Told, subject: string, value: unknown) {
  const text = JSON.stringify(value);
  if (told.get(subject) === text) return false;
  told.set(subject, text);
  return true;
}

/** What is done about a rule that has thrown, or a message that cannot be written. */
export type OnBrokenRule = (error: Error) => void;

/** One feature's mistake must not stop every request of every other. Each reason is reported once, not at every tick. */
function guarded<T>(told: Told, subject: string, onBrokenRule: OnBrokenRule, work: () => T): T | undefined {
  try {
    return work();
  } catch (cause) {
    // A figure that the text names may be another each time.
    const reason = String(cause).replace(/\d[\d.e+-]*/g, '#');
    const isFirstTime = hasChanged(told, `fault of ${subject}: ${reason}`, true);
    if (isFirstTime) onBrokenRule(new Error(`The ${subject} failed`, { cause }));
    return undefined;
  }
}

function changedRedPoints(player: Player, told: Told, onBrokenRule: OnBrokenRule) {
  return [...hooks.redPoints].flatMap(([id, rule]): [number, RedPoint][] => {
    const subject = `red point ${id}`;
    const change = (answer: ReturnType<typeof rule>): [number, RedPoint][] => {
      const record = typeof answer === 'boolean' ? { display: answer } : answer;
      if (!hasChanged(told, subject, record)) return [];
      const { countsDownTo, ...sent } = record;
      return [[id, countsDownTo ? { ...sent, value: Math.ceil((countsDownTo - player.now) / SECOND) } : sent]];
    };
    return guarded(told, `rule of ${subject}`, onBrokenRule, () => change(rule(player) ?? false)) ?? change(false);
  });
}

function changedPushes(player: Player, told: Told, onBrokenRule: OnBrokenRule): Letter[] {
  return hooks.keptPushed.flatMap(({ message, bodyFor }, index) => {
    const subject = `push ${index}`;
    const change = () => {
      const body = bodyFor(player);
      return body && hasChanged(told, subject, body) ? [{ message, body }] : [];
    };
    return guarded(told, `rule of ${subject}`, onBrokenRule, change) ?? [];
  });
}

const changedTotals = (player: Player, told: Told) =>
  totals(player).filter(({ type, value }) => hasChanged(told, `total ${type}`, value));

const tip = ([id, record]: [number, RedPoint]): Letter => ({ message: PUSH_TIP, body: { id, record } });

/** What follows the login record: everything, unless the client was told before. */
export function firstPushes(player: Player, told: Told, onBrokenRule: OnBrokenRule): Letter[] {
  const isFirst = told.size === 0;
  changedTotals(player, told);
  const redPoints = changedRedPoints(player, told, onBrokenRule);
  const whole = { message: PUSH_TIP, body: { id: WHOLE_RED_POINT_TABLE, record: Object.fromEntries(redPoints) } };
  return [...(isFirst ? [whole] : redPoints.map(tip)), ...changedPushes(player, told, onBrokenRule)];
}

/** What cannot be written is left out, so that nobody misses the rest for it. */
export function encoded(letters: readonly Letter[], line: Line, told: Told, onBrokenRule: OnBrokenRule) {
  return letters.flatMap(({ message, body }) => {
    const words = message.kind === 'push' ? [...message.selectors, ...Object.keys(message.fields)] : [];
    const subject = `encoding of message ${[message.id, ...words].join(' ')}`;
    return guarded(told, subject, onBrokenRule, () => line.encode(message, body)) ?? [];
  });
}

function carriesUpdates(reply: Letter | undefined, { updates }: Player) {
  if (!reply) return false;
  const body = reply.body as Record<string, unknown>;
  return serverFields(reply.message, body).some(([name, field]) => field.onArrival && body[name] === updates);
}

/** Everything that has changed for a client since it was last told. Fills `player.updates`. */
export function nextPushes(player: Player, told: Told, onBrokenRule: OnBrokenRule, reply?: Letter): Letter[] {
  const { updates } = player;
  updates.push(...changedTotals(player, told));
  const pushesTotals = updates.length > 0 && !carriesUpdates(reply, player);
  return [
    ...(pushesTotals ? [{ message: PUSH_COST, body: { updates } }] : []),
    ...changedPushes(player, told, onBrokenRule),
    ...changedRedPoints(player, told, onBrokenRule).map(tip),
  ];
}
