/** Putting on and taking off, which is the same for jade and runes. */
import { NONE } from '@/core/numbers';
import type { RedPoint } from '@/core/records';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import { INLAY_OP_TYPE, type InlayRequest, MOST_OF_A_KIND } from '@/inlays/messages';
import type { SocketRow } from '@/inlays/tables';
import { army, hasUnlocked, type Player, playerSlice, profile } from '../../core';

/** The place in the line-up whose sockets the player has last looked at. */
const shown = playerSlice('socketsShown', () => ({ slot: 0 }));

interface Inlay {
  uniqueid: number;
  equipform: number;
  pos: number;
}

interface SocketRules<Entry> {
  all(player: Player): Entry[];
  unlock: FUNCTION_OPEN;
  rows(): readonly SocketRow[];
  /** The statistic that it raises. */
  kindOf(entry: Entry): number | undefined;
}

export function sockets<Entry extends Inlay>({ all, unlock, rows, kindOf }: SocketRules<Entry>) {
  const worn = (player: Player, slot: number) => all(player).filter(({ equipform }) => equipform === slot);
  const isFull = (others: Entry[], kind?: number) =>
    others.filter((other) => kindOf(other) === kind).length >= MOST_OF_A_KIND;
  const takeOff = (entry: Entry) => Object.assign(entry, { equipform: NONE, pos: NONE });
  const fieldedSlots = (player: Player) =>
    army(player).lineUp.flatMap(({ uniqueid }, slot) => (uniqueid < 0 ? [] : slot));

  function openSockets(player: Player) {
    const { level } = profile(player);
    return hasUnlocked(player, unlock) ? rows().flatMap((row) => (level >= row.unlock ? row.id : [])) : [];
  }

  function putOn(player: Player, entry: Entry, { slot, pos }: InlayRequest) {
    if (!fieldedSlots(player).includes(slot) || !rows().some(({ id }) => id === pos)) return 'failed';
    if (!openSockets(player).includes(pos)) return 'locked';
    const others = worn(player, slot).filter(({ uniqueid }) => uniqueid !== entry.uniqueid);
    const staying = others.filter((other) => other.pos !== pos);
    if (isFull(staying, kindOf(entry))) return 'twoOfAKind';
    for (const other of others) if (other.pos === pos) takeOff(other);
    Object.assign(entry, { equipform: slot, pos });
    return undefined;
  }

  /** Returns the word for a refusal, if there is one. */
  function operate(player: Player, request: InlayRequest) {
    const { operation, slot } = request;
    if (!army(player).lineUp[slot]) return 'failed';
    if (operation === INLAY_OP_TYPE.TYPE_GET) {
      shown(player).slot = slot;
      return undefined;
    }
    const entry = all(player).find(({ uniqueid }) => uniqueid === request.uniqueid);
    if (entry && operation === INLAY_OP_TYPE.TYPE_EQUIP) return putOn(player, entry, request);
    // The socket named is not compared: a stone's record need not say where it sits.
    if (entry?.equipform !== slot || operation !== INLAY_OP_TYPE.TYPE_UNEQUIP) return 'failed';
    takeOff(entry);
    return undefined;
  }

  /** An overview marks what `slot` names, whichever general it shows: so it follows the one looked at. */
  function dots(player: Player): RedPoint {
    const open = openSockets(player);
    const entries = open.length > 0 ? [...all(player)] : [];
    const freeKinds = [...new Set(entries.filter(({ equipform }) => equipform === NONE).map(kindOf))];
    const placed = entries.filter(({ equipform }) => equipform !== NONE);
    const lacking = fieldedSlots(player).flatMap((slot) => {
      const own = placed.filter(({ equipform }) => equipform === slot);
      const vacant = open.filter((socket) => !own.some(({ pos }) => pos === socket));
      return vacant.length > 0 && freeKinds.some((kind) => !isFull(own, kind)) ? { slot, vacant } : [];
    });
    const lookedAt = lacking.find(({ slot }) => slot === shown(player).slot);
    return { display: lacking.length > 0, hero: lacking.map(({ slot }) => slot), slot: lookedAt?.vacant ?? [] };
  }

  return { worn, operate, dots };
}
