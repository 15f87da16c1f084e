/** The siege war. */
import * as gates from '@/wars/gates';
import { type InTurn, schedule, serve } from '../../core';
import { allianceOf } from '../alliance/alliances';

/**
 * The battle lasts five minutes, from 23:00 to 23:05 on the first day of three; the truce then
 * holds until 08:00 on the next cycle's first day.
 */
export const siege = schedule('siege', {
  everyDays: 3,
  phases: { declare: '0 08:00', battle: '0 23:00', truce: '0 23:05' },
});

const { TYPE_宣战中, TYPE_准备战斗, TYPE_准备报名 } = gates.GANG_BATTLE_UI_TYPE;
const PHASES = { declare: TYPE_宣战中, battle: TYPE_准备战斗, truce: TYPE_准备报名 };

const tellPhase = (at: InTurn) => ({ code: 1, phase: PHASES[siege.at(at).phase] }) as const;

serve(gates.CMD_GANG_BATTLE_LITTLE_INFO, tellPhase);
serve(gates.CMD_GANG_BATTLE_SERVER_LITTLE_INFO, tellPhase);
// Code 3 answers a player without an alliance.
serve(gates.CMD_GANG_BATTLE_OPEN, (player) => ({ code: allianceOf(player, player.id) ? 1 : 3 }));
