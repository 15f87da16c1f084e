import { CMD_TASK_INFO } from '@/hud/tasks/messages';
import { everybody } from '../../server/core';
import { type TestClient, testServer } from '../../server/testing';
import { type Measure, median } from '../harness';

const ROUNDS = 31;
const DAYS = 30;
/** What starting a test server and entering it cost before the world had people and a calendar, in `yardstick`s. */
const START_OF_EMPTY_WORLD = 0.93;

function timeOf(work: () => unknown, calls = 1) {
  const begin = performance.now();
  for (let call = 0; call < calls; call++) work();
  return performance.now() - begin;
}

const SAMPLE = JSON.stringify(Array.from({ length: 2000 }, (_, id) => ({ id, name: `hero ${id}`, lv: [id, 2, 3] })));
/** Work of the server's kind that no change to the game alters, so that the figure holds on another machine. */
const yardstick = () => timeOf(() => JSON.stringify(JSON.parse(SAMPLE)), 10);

/** The demo has looked in every day, and had mail and company. */
function agedWorld() {
  const server = testServer();
  for (let day = 0; day < DAYS; day++) {
    const demo = server.enter('demo');
    for (const line of ['mail 10 1 50', 'chat 1 天下大势，分久必合', 'chat 2 合久必分']) demo.command(line);
    demo.act((player) => everybody(player).map(({ power }) => power));
    server.command('clock +1d');
  }
  return server.enter('demo');
}

const requests = (demo: TestClient) => timeOf(() => demo.succeed(CMD_TASK_INFO, {}), 50);
const medianOf = (ratio: () => number) => median(Array.from({ length: ROUNDS }, ratio));

export const measure: Measure = async () => {
  const start = medianOf(() => timeOf(() => testServer().enter('demo')) / yardstick());
  const [aged, fresh] = [agedWorld(), testServer().enter('demo')];
  return {
    'a request after 30 days / in a new world': { value: medianOf(() => requests(aged) / requests(fresh)), goal: 1.5 },
    'the start of a test server / with an empty world': { value: start / START_OF_EMPTY_WORLD, goal: 3 },
  };
};
