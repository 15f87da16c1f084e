import { expect, onTestFinished, test } from 'vitest';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { hooks } from '../../server/core/hooks';
import { asDemo } from '../harness/tourist';
import { SCREEN_NAMES } from '../harness/ways';
import { nameOf } from './Auditor';

/** What the screen takes from these answers outlasts the day, or is renewed in another way. */
const ASKED_ONCE = [
  // For the day that the server has named. The next begins when it names another.
  'ActCompetitionLayer: CMD_ACT_OPENSER_RANK',
  // The arena, which lies beneath, asks for both.
  'ArenaLogLayer: CMD_ARENA_CMD 0',
  // Only to fetch pictures ahead.
  'PraExpLayer: CMD_GGZJ_CMD 3',
  // Only for when the feast began.
  'SummonLayer: CMD_ACT_INFO 18',
];

/** Notes the questions that the server answers from a `dailySlice`. Returns those since the last call. */
function noteDailyQuestions() {
  const asked = new Set<string>();
  const { services } = hooks;
  hooks.services = services.map((service) => ({
    ...service,
    answer(player, request) {
      const { draft } = player.turn;
      const slice = draft.slice.bind(draft);
      const read = (...args: Parameters<typeof slice>) => {
        const found = slice(...args);
        if ('today' in found) asked.add(nameOf(service.command));
        return found;
      };
      Object.assign(draft, { slice: read });
      try {
        return service.answer(player, request);
      } finally {
        Object.assign(draft, { slice });
      }
    },
  }));
  onTestFinished(() => void Object.assign(hooks, { services }));
  return () => {
    const names = [...asked];
    asked.clear();
    return names;
  };
}

test('a screen that is open at midnight asks again for all that the new day changes', () =>
  asDemo(async (game) => {
    const takeQuestions = noteDailyQuestions();
    await game.prepare('activity all on');
    const names = await game.page.evaluate((all) => window.game.independent(all), SCREEN_NAMES);
    const tabs = tableRows(res.Json.JSON_ActControl).flatMap(({ isIn, type }) =>
      isIn > 0 ? ([['ActionBgLayer', isIn, type]] as const) : [],
    );
    const askedOnce: string[] = [];
    for (const [name, ...args] of [...names.map((name) => [name] as const), ...tabs]) {
      await game.closeDialogs();
      // The main screen has questions of its own, once it is in sight again.
      await game.settle();
      takeQuestions();
      await game.page.evaluate(([screen, values]) => window.game.open(screen, ...values), [name, args] as const);
      await game.settle();
      const questions = takeQuestions();
      if (questions.length === 0) continue;
      await game.page.evaluate(() => window.game.beginDay());
      await game.settle();
      const again = takeQuestions();
      askedOnce.push(
        ...questions.filter((one) => !again.includes(one)).map((one) => `${[name, ...args].join(' ')}: ${one}`),
      );
    }
    expect(askedOnce.sort()).toEqual(ASKED_ONCE);
  }));
