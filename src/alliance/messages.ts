import { apply, Command, command, int32, int64, json } from '@/core/net';
import { type GangRecord, setGangData } from '@/core/session';

/** A record with an id means that the player is in; without one, the application waits for approval. */
export const CMD_GANG_APPLY = command(Command.CMD_GANG_APPLY, {
  request: { id: int32 },
  reply: { 1: { gang: json<GangRecord>() } },
});

/** Opens another member's patrol event. `helpfight` is the number of assist rewards left. */
export const CMD_GANG_PATROL_EVENT = command(Command.CMD_GANG_PATROL_EVENT, {
  request: { pid: int32, time: int64 },
  reply: { 1: { helpfight: int32, event: json<object>() } },
});

apply(CMD_GANG_APPLY, { 1: ({ gang }) => gang.id && setGangData(gang) });
