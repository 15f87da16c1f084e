import type { CommandDefinition } from '@/core/net';
import type { TIP_TYPE } from '@/core/session';
import { type Player, redPoint, serve } from '../../core';
import { isActivityOpen } from '../activities/calendar';

/** `serve` and `redPoint` for one activity: while it is closed, commands are refused with the code and dots are dark. */
export function whileOpen(type: number, closedCode: number) {
  return {
    serve<C extends CommandDefinition>(command: C, answer: Parameters<typeof serve<C>>[1], code = closedCode) {
      serve(command, (player, request) =>
        isActivityOpen(player, type) ? answer(player, request) : ({ code } as ReturnType<typeof answer>),
      );
    },
    redPoint(id: TIP_TYPE, rule: (player: Player) => boolean) {
      redPoint(id, (player) => isActivityOpen(player, type) && rule(player));
    },
  };
}
