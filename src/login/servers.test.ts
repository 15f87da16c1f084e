/*
 * Checks the choice of the default server and the grouping into tabs on small made-up lists.
 */
import { expect, test } from 'vitest';
import { defaultServer, NO_SERVERS, serverTabs } from './servers';

const listOf = (states: Record<number, number>, order = Object.keys(states).map(Number)) =>
  order.map((sid) => ({ sid, name: '', state: states[sid] ?? 0, ismerge: sid <= 12 ? 1 : 0 }));

test.each([
  ['the last one entered, even under maintenance', { 1: 1, 2: 0, 3: 3 }, [2, 1], 2],
  ['the first smooth or new one when that has gone', { 1: 1, 2: 3, 3: 2 }, [9, 1], 2],
  ['the smallest id when all are busy', { 1: 2, 2: 0, 3: 2 }, [], 1],
])('the default server is %s', (_, states, loginServers, sid) => {
  // The list runs 3, 2, 1, so the smallest id has to be found by value, not by place.
  expect(defaultServer({ ...NO_SERVERS, all: listOf(states, [3, 2, 1]), loginServers })?.sid).toBe(sid);
});

test('tabs take the servers by tens, the newest first', () => {
  const tabs = serverTabs({ ...NO_SERVERS, all: listOf({ 1: 1, 10: 1, 11: 1, 20: 1, 21: 1, 25: 1 }) });
  // Server 11 is merged but 20 is not, so their tab keeps the ordinary wording; 1 and 10 both are.
  expect(tabs.map(({ label, servers }) => `${label} ${servers.map(({ sid }) => sid)}`)).toEqual([
    '推荐服务器 ',
    '公测21-30区 25,21',
    '公测11-20区 20,11',
    '合服1-10大区 10,1',
  ]);
});
