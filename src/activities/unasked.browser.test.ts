/*
 * Checks that eight activity screens redraw when the server sends a state they have not asked for.
 * Each row names a screen and a way to tell it one number. The test tells 2, collects all words on
 * the screen, tells 3 and expects the words to differ.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow } from '@/core/clock';
import { type Box, Digits, Label } from '@/engine';
import { fakeServer } from '@/session/line/testing';
import * as screens from '@/ui/screens';
import { freshGame, opened, pass } from '@/ui/testing';
import { DICE_BOARD_INFO, WHACK_INFO } from './games/messages';
import { CARNIVAL_INFO, COMPETITION_INFO, HOLIDAY_INFO, SPENDING_INFO } from './seasonal/messages';
import { HOARD_INFO, MYSTERY_INFO } from './welfare/messages';

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
});

/**
 * Walks the whole tree below a node and collects the texts of labels and the values of digits,
 * parents before children. Pictures add nothing, so a change of skin alone would not count.
 */
const wordsOn = (node: Box): unknown[] => [
  ...(node instanceof Label ? [node.text] : node instanceof Digits ? [node.value] : []),
  ...(node.children as Box[]).flatMap(wordsOn),
];

/**
 * Common to the two board games, whose rows add the one number that varies.
 */
const board = { start: 0, end: 0, pay: 0 };

test.each([
  [screens.UI_Name_SevenDay, (day) => server.reply(CARNIVAL_INFO, { carnival: { day } })],
  [screens.UI_Name_ActCompetition, (day) => server.reply(COMPETITION_INFO, { race: { day } })],
  [
    screens.UI_Name_ActQRQD,
    (index) => server.reply(HOLIDAY_INFO, { holiday: { start: 0, end: index * 1e9, time: 0, index } }),
  ],
  [screens.UI_Name_ActionXFPH, (myscore) => server.reply(SPENDING_INFO, { spending: { myscore } })],
  [screens.UI_Name_YBWL, (gold) => server.reply(HOARD_INFO, { hoard: { gold } })],
  [
    screens.UI_Name_Mystery,
    (fight) => server.reply(MYSTERY_INFO, { queue: { array: [{ id: 101, fight, endtime: getTimeNow() }] } }),
  ],
  [screens.UI_Name_ActionFJTX, (curstep) => server.reply(DICE_BOARD_INFO, { info: { ...board, curstep } })],
  [screens.UI_Name_ActionQQL, (score) => server.reply(WHACK_INFO, { info: { ...board, score } })],
] satisfies [screens.ScreenName, (value: number) => void][])(
  '%s follows a state that it has not asked for',
  (name, tell) => {
    const screen = opened(screens.createUIByName(name, screens.UI_SHOW_TYPE.TYPE_ADD_CHILD, 100));
    tell(2);
    pass(1000);
    // Nothing is tapped or reopened between the two readings, so a difference can come only from
    // the second state or from the time that passes.
    const before = wordsOn(screen);
    tell(3);
    pass(1000);
    expect(wordsOn(screen)).not.toEqual(before);
  },
);
