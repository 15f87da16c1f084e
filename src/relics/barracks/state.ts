import type { SoldierLine } from '@/core/heroes/records';
import { gameData } from '@/session';
import { apply } from '@/session/line';
import * as messages from './messages';

const { soldierInfo } = gameData.game;

const take = ({ lines }: { lines: SoldierLine[] }) => soldierInfo.set(lines);

apply(messages.CMD_SOLDIER_INFO, { done: take });
apply(messages.CMD_SOLDIER_UPGRADE, { done: take, noExperience: take });
apply(messages.CMD_SOLDIER_MINUS_LV, { done: take });
apply(messages.CMD_SOLDIER_ADV, { done: take });
apply(messages.CMD_SOLDIER_MINUS_ADV, { done: take });

/** The line of a record that a screen was opened with, as it stands now. */
export const currentLine = (line: SoldierLine) => soldierInfo.get().find(({ type }) => type === line.type) ?? line;
