import type { ACTIONLIST_TYPE } from '@/core/activityKinds';
import type { CommandDefinition } from '@/core/net';
import type { TIP_TYPE } from '@/core/tipTypes';
import { type Player, redPoint, serve } from '../../../core';
import { isActivityOpen } from '../calendar';

/** `serve` and `redPoint` for one activity: while it is closed, commands are refused and dots are dark. */
export function whileOpen(type: ACTIONLIST_TYPE) {
  return {
    serve<C extends CommandDefinition>(command: C, answer: Parameters<typeof serve<C>>[1]) {
      // The state is asked for with a command that all activities share. It has no word for a closed one.
      const refusal = 'closed' in (command.outcomes ?? {}) ? 'closed' : 'failed';
      serve(command, (player, request) =>
        isActivityOpen(player, type) ? answer(player, request) : (refusal as ReturnType<typeof answer>),
      );
    },
    redPoint(id: TIP_TYPE, rule: (player: Player) => boolean) {
      redPoint(id, (player) => isActivityOpen(player, type) && rule(player));
    },
  };
}
