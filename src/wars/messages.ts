import { PUSH_TYPE, push } from '@/core/net';

/** An alliance has declared war: the open map of that war asks for its state again. */
export const PUSH_GANG_BATTLE_DECLARE = push(PUSH_TYPE.TYPE_GANG_BATTLE_DECLARE, {});
export const PUSH_GANG_BATTLE_SERVER_DECLARE = push(PUSH_TYPE.TYPE_GANG_BATTLE_SERVER_DECLARE, {});
