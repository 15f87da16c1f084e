import type { SoldierLine } from '@/core/heroes/records';
import { apply } from '@/core/net';
import { gameData } from '@/core/session';
import * as messages from './messages';

const { soldierInfo } = gameData.game;

const take = ({ lines }: { lines: SoldierLine[] }) => soldierInfo.set(lines);

apply(messages.CMD_SOLDIER_INFO, { 1: take });
apply(messages.CMD_SOLDIER_UPGRADE, { 1: take, 3: take });
apply(messages.CMD_SOLDIER_MINUS_LV, { 1: take });
apply(messages.CMD_SOLDIER_ADV, { 1: take });
apply(messages.CMD_SOLDIER_MINUS_ADV, { 1: take });

/** The line of a record that a screen was opened with, as it stands now. */
export const currentLine = (line: SoldierLine) => soldierInfo.get().find(({ type }) => type === line.type) ?? line;
