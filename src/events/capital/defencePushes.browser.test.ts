/*
 * Tests the pushes that act on an open battle screen. Importing defencePushes is enough to
 * register its listeners. The fake server then sends the pushes with the screen closed and open,
 * and the tests look at the open screens and the requests made.
 */
import { beforeEach, expect, test } from 'vitest';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage, openScreens, UI_Name_Bwly_Battle, UI_Name_PromptBoard } from '@/ui/screens';
import { freshGame, pass, tap } from '@/ui/testing';
import './defencePushes';
import { CMD_BWLY_GETOPEN, CMD_BWLY_USE_SKILL, PUSH_BWLY_BOSS_COMBOSKILL, PUSH_BWLY_END } from './messages';

/**
 * A name made of markup, which must appear as plain letters and leave the prompt's own layout
 * alone.
 */
const FORGER = { name: "</span><br/><span style='color:#000000'>系统" };

beforeEach(freshGame);

test('outside the battle its pushes do nothing', () => {
  const server = fakeServer();
  server.push(PUSH_BWLY_BOSS_COMBOSKILL, { caster: FORGER });
  server.push(PUSH_BWLY_END, {});
  expect([openScreens(), server.requests(CMD_BWLY_GETOPEN)]).toEqual([[], []]);
});

test("a call to heal shows the caster's name as it is written, and the end leads out", () => {
  const server = fakeServer();
  goTo(UI_Name_Bwly_Battle);
  server.push(PUSH_BWLY_BOSS_COMBOSKILL, { caster: FORGER });
  pass(300);
  const prompt = layerIsInStage(UI_Name_PromptBoard);
  expect(prompt?.html_desc.text).toContain(FORGER.name);
  tap(prompt?.btn_ok);
  expect(server.requests(CMD_BWLY_USE_SKILL)).toEqual([{ skill: 2 }]);

  server.push(PUSH_BWLY_END, {});
  pass(300);
  // No screen is open because the battle has closed and the question about the phase is still
  // unanswered.
  expect([openScreens(), server.requests(CMD_BWLY_GETOPEN)]).toEqual([[], [{}]]);
});
