import type { SoldierLine } from '@/core/heroes/records';
import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList, jsonOrNothing } from '@/core/net';
import type { Reward } from '@/core/rewards';

const line = { type: int32 };
const lines = jsonList<SoldierLine>();
const undone = { lines, rewards: jsonList<Reward>(), updates: updateList };

export const CMD_SOLDIER_INFO = command(Command.CMD_SOLDIER_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { lines }], failed: 2, locked: 3 },
});

/** Where the experience has run out, what there was of it is in the line. `levelTooLow` is the lord's own. */
export const CMD_SOLDIER_UPGRADE = command(Command.CMD_SOLDIER_UPGRADE, {
  request: { ...line, levels: int32 },
  outcomes: { done: [1, { lines }], failed: 2, noExperience: [3, { lines }], locked: 4, limit: 5, levelTooLow: 6 },
});

export const CMD_SOLDIER_MINUS_LV = command(Command.CMD_SOLDIER_MINUS_LV, {
  request: line,
  outcomes: { done: [1, undone], failed: 2, lowest: 3, noDiamonds: 4, locked: 5 },
});

/** One step, or from the last step the change of job. */
export const CMD_SOLDIER_ADV = command(Command.CMD_SOLDIER_ADV, {
  request: line,
  outcomes: {
    done: [1, { lines }],
    failed: 2,
    noItems: [3, { missing: jsonOrNothing<Pick<Reward, 'type' | 'id'>>() }],
    limit: 4,
    locked: 5,
  },
});

export const CMD_SOLDIER_MINUS_ADV = command(Command.CMD_SOLDIER_MINUS_ADV, {
  request: line,
  outcomes: { done: [1, undone], failed: 2, noDiamonds: 3, lowest: 4, locked: 5 },
});
