import { schedules } from '../../server/core/calendar';
import type { TestClient } from '../../server/testing';
import type { Measure } from '../harness';
import { Hostile, nameOf, servedCommands } from './hostile';

const SEED = Number(process.env.SEED ?? 1);
const TRIES = Number(process.env.TRIES ?? 16);
const TIMED = /_(WF|SW|QFZB|TXDY|BWZQ|BWLY|TFLB|PDPL|LSZC|XMZ|BATTLE)_/;

/** Console commands that open doors which chance alone would not. */
const PREPARATIONS = [
  'waves 3',
  'fame 300',
  'applicants 3',
  'mail 3 1 100',
  'spins 500',
  'levelpacks',
  'patrol bargain',
  'patrol call',
  'plunder 50',
  'inlays 40 40',
  'pieces 40',
  'gift 0',
  'pay 90001',
  'pay 90011',
  'office 401 ready',
  'give 5 9000 51029',
  'give 5 50 51016',
];

/** He moves on to whichever phase begins next, until he has been in every phase of every event. */
function* phasesLivedBy(client: TestClient) {
  const ahead = new Set(
    [...schedules].flatMap(([name, event]) => event.phases.map((phase) => ({ name, event, phase }))),
  );
  while (ahead.size > 0) {
    const [next] = client.peek((player) =>
      [...ahead].sort((a, b) => a.event.next(player, a.phase) - b.event.next(player, b.phase)),
    );
    client.command(`phase ${next?.name} ${next?.phase}`);
    client.peek((player) => {
      for (const one of ahead) if (one === next || one.event.at(player).phase === one.phase) ahead.delete(one);
    });
    yield;
  }
}

/** Every command as rich and poor players; then, all through the calendar, those of the timed events. */
export const measure: Measure = async () => {
  const hostile = new Hostile(SEED);
  const shut = () => servedCommands().filter((command) => !hostile.granted.has(command));
  const world = hostile.openWorld();
  const clients = ['demo', 'upstart', 'newcomer', 'beginner'].map((account) => world.enter(account));
  for (const line of PREPARATIONS) world.command(`@demo ${line}`);
  for (const line of ['level 90', 'vip 15', 'currency gold 9000000']) world.command(`@upstart ${line}`);
  for (const client of [...clients, ...clients.slice(0, 2)]) hostile.attack(client, servedCommands(), TRIES);
  // What they have left behind meets the events' ends.
  world.command('clock +8d');
  for (const { account } of clients) world.enter(account);

  const demo = hostile.openWorld().enter('demo');
  const timed = servedCommands().filter((command) => TIMED.test(nameOf(command)));
  for (const _ of phasesLivedBy(demo)) hostile.attack(demo, timed, Math.ceil(TRIES / 8));

  for (const [fault, request] of hostile.faults) console.error(`${fault}: ${request}`);
  console.error(`${hostile.requests} requests to ${servedCommands().length} commands with SEED=${SEED}`);
  console.error(`Always refused: ${shut().map(nameOf).join(' ')}`);
  return { 'faults under hostile requests': { value: hostile.faults.size, goal: 0 } };
};
