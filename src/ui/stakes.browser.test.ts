/*
 * Checks the rule that `demandStakes` sets up, which `freshGame` installs before each case: an
 * order sent by a tap is refused unless its button has declared a stake. Questions, background
 * requests and orders sent without a tap pass.
 */
import { beforeEach, expect, test } from 'vitest';
import { command } from '@/core/net';
import { type Stake, stage } from '@/engine';
import { ask, IN_BACKGROUND } from '@/session/line';
import { fakeServer } from '@/session/line/testing';
import { btnAddClick, TextButton } from './kit/buttons';
import { freshGame, tap } from './testing';

const ORDER = command(2244, { outcomes: { done: 1 } });
const QUESTION = command(2245, { isQuestion: true, outcomes: { done: 1 } });

beforeEach(freshGame);

test.each<[what: string, sent: () => void, stake: Stake | undefined, isRefused: boolean]>([
  ['an order without a word on what is at stake', () => ask(ORDER, {}), undefined, true],
  ['one that costs something', () => ask(ORDER, {}), 'once', false],
  ['one that costs nothing', () => ask(ORDER, {}), 'nothing', false],
  ['a question', () => ask(QUESTION, {}), undefined, false],
  ['what the game sends by itself', () => ask(ORDER, {}, {}, IN_BACKGROUND), undefined, false],
])('a tap may send %s, or is told what it lacks', (_, send, stake, isRefused) => {
  const server = fakeServer();
  const button = stage.add(new TextButton('', 'gold', { x: 300, y: 300 }));
  let problem = '';
  // The error is caught inside the handler, since one thrown during a pointer event would not
  // reach the test.
  const handler = () => {
    try {
      send();
    } catch (error) {
      problem = String(error);
    }
  };
  btnAddClick(button, handler, stake);
  tap(button);
  const sent = [ORDER, QUESTION].flatMap((definition) => server.requests(definition));
  // A refusal must come before sending: no request and a message, otherwise one request and no
  // message.
  expect([sent.length, problem]).toEqual(isRefused ? [0, expect.stringContaining('at stake')] : [1, '']);
  // Without a tap there is nothing to say.
  ask(ORDER, {});
});
