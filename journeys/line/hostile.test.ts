/*
 * Puts three made-up commands in place of the served ones and lets the hostile player loose on
 * them. Two stumble on every readable request, the third only hands his number on to be spent.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { type CommandId, command, int32 } from '@/core/net';
import { serve } from '../../server/core';
import { hooks } from '../../server/core/hooks';
import { spend } from '../../server/core/rewards';
import { Hostile, servedCommands } from './hostile';

/** Nothing else is served meanwhile, so any id will do. */
const probe = (id: CommandId) => command(id, { request: { num: int32 }, outcomes: { done: 1, failed: 2 } });

test('the hostile player reports each command at which the server stumbles, and none that refuses', () => {
  const { services } = hooks;
  // The list of services is shared, so the real one is put back even if the test fails.
  onTestFinished(() => void Object.assign(hooks, { services }));
  hooks.services = [];
  // Buffer.from throws a TypeError when given a number.
  for (const id of [2244, 2245] as const) serve(probe(id), () => void Buffer.from(id as unknown as string));
  serve(probe(2246), (player, { num }) => {
    spend(player, [{ type: ITEM_TYPE.TYPE_SILVER, id: -1, num }]);
    return 'failed';
  });

  const hostile = new Hostile(1);
  hostile.attack(hostile.openWorld().enter('demo'), servedCommands(), 16);
  const faults = [...hostile.faults.keys()].toSorted();
  // Many requests fail alike, yet each command is reported once.
  expect(faults).toEqual([2244, 2245].map(() => expect.stringMatching(/throws TypeError.* at .*hostile\.test\.ts/)));
});
