import { int32, jsonList, type MayLackLists } from '@/core/net';

/** Stones or runes of one kind that a hero may wear. */
export const MOST_OF_A_KIND = 2;

/** The operations on a socket, the same for jade and runes. */
export const INLAY_OP_TYPE = { TYPE_GET: 0, TYPE_EQUIP: 1, TYPE_UNEQUIP: 2 } as const;

/** `slot` is the line-up's, from 0; `pos` is the socket, from 1. */
export interface InlayRequest {
  operation: number;
  slot: number;
  pos: number;
  uniqueid: number;
}

/** Every answer lists what is worn afterwards. */
export const inlayMessage = <Worn extends MayLackLists<Worn>>() =>
  ({
    request: { operation: int32, slot: int32, pos: int32, uniqueid: int32 },
    outcomes: { done: [1, { operation: int32, worn: jsonList<Worn>() }], failed: 2, twoOfAKind: 6, locked: 7 },
  }) as const;

export const wornIn = (slot: number) => ({ operation: INLAY_OP_TYPE.TYPE_GET, slot, pos: -1, uniqueid: -1 });
