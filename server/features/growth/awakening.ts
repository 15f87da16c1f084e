/** The awakening of heroes and the breakthrough of equipment. */
import { diamonds } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  type Awakenable,
  type Awakening,
  awakenCosts,
  awakenRefund,
  BREAKTHROUGH,
  HERO_AWAKENING,
} from '@/growth/awakening';
import { CMD_AWAKEN_DOWN, CMD_AWAKEN_NUM, CMD_AWAKEN_UP } from '@/growth/messages';
import { equipmentBag, grant, hasUnlocked, heroBag, type Player, serve, spend } from '../../core';

/**
 * What a finder needs of a bag, which heroes and equipment both supply. The finder treats an
 * undefined from find as an unknown target and takes the entries from spare as possible copies.
 */
interface Bag<Entry> {
  find(player: Player, uniqueid: number): Entry | undefined;
  spare(player: Player, id: number): Entry[];
  remove(player: Player, uniqueids: readonly number[]): unknown;
}

/** Finds the target of a request, with all that the three commands must know of it. */
function finder<Entry extends Awakenable>(kind: Awakening<NoInfer<Entry>>, bag: Bag<Entry>, opens: FUNCTION_OPEN) {
  // Costs, refund and copies are worked out at each request, before the command changes the
  // record. The level being undone therefore still sets the refund, although CMD_AWAKEN_DOWN pays
  // it out after lowering awaken. The record is left out of its own copies, so it cannot be eaten
  // by its own awakening.
  return (player: Player, uniqueid: number) => {
    const record = bag.find(player, uniqueid);
    if (!record) return undefined;
    return {
      record: record as Awakenable,
      isAllowed: hasUnlocked(player, opens) && (kind.row(record)?.carrylv ?? 0) > 0,
      copies: bag.spare(player, kind.copy(record).id).filter((copy) => copy.uniqueid !== uniqueid) as Awakenable[],
      costs: awakenCosts(kind, record),
      refund: awakenRefund(kind, record),
      reversalPrice: diamonds(kind.reversalPrice),
      consume: (copy: number) => bag.remove(player, [copy]),
    };
  };
}

/**
 * Keyed by the type in the request. An unknown type finds no entry here, and the commands then
 * answer just as for an unknown uniqueid.
 */
const FINDERS = new Map<number, ReturnType<typeof finder>>([
  [HERO_AWAKENING.type, finder(HERO_AWAKENING, heroBag, FUNCTION_OPEN.TYPE_觉醒)],
  [BREAKTHROUGH.type, finder(BREAKTHROUGH, equipmentBag, FUNCTION_OPEN.TYPE_突破)],
]);

// The count covers all copies, while the list is a page whose end is exclusive: from 0 to 1 gives
// one copy.
serve(CMD_AWAKEN_NUM, (player, { type, uniqueid, from, to }) => {
  const target = FINDERS.get(type)?.(player, uniqueid);
  if (!target) return 'failed';
  return { unused: type, count: target.copies.length, copies: target.copies.slice(from, to) };
});

serve(CMD_AWAKEN_UP, (player, { type, uniqueid, copy }) => {
  const target = FINDERS.get(type)?.(player, uniqueid);
  if (!target) return 'failed';
  const { record, costs } = target;
  if (!target.isAllowed) return 'impossible';
  if (!costs) return 'limit';
  if (!target.copies.some((spare) => spare.uniqueid === copy)) return 'impossible';
  if (!spend(player, [costs.items])) return 'noItems';
  if (!spend(player, [costs.silver])) return 'noSilver';
  target.consume(copy);
  // A record without the field stands at level 0, so its first awakening makes it 1.
  record.awaken = (record.awaken ?? 0) + 1;
  return { unused: type, record };
});

serve(CMD_AWAKEN_DOWN, (player, { type, uniqueid }) => {
  const target = FINDERS.get(type)?.(player, uniqueid);
  // One test covers an unknown type, an unknown uniqueid and a record that was never awakened,
  // since 0 and undefined both count as nothing to undo.
  if (!target?.record.awaken) return 'failed';
  if (!spend(player, [target.reversalPrice])) return 'noDiamonds';
  target.record.awaken--;
  return { unused: type, record: target.record, refund: grant(player, target.refund).rewards };
});
