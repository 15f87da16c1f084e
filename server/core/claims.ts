import { claimState, type Reward } from '@/core/rewards';
import type { Player } from './player';
import { grant } from './rewards';

export interface LadderRules<Row> {
  rows(player: Player): readonly Row[];
  /** The claimed ids, in a slice of the feature's: that decides whether they last a day, a round or for ever. */
  claimed(player: Player): number[];
  isReached(player: Player, row: NoInfer<Row>): boolean;
  rewards(row: NoInfer<Row>, player: Player): readonly Reward[];
  /** A row waits until all before it are claimed. */
  inOrder?: boolean;
}

/** Rewards that are each claimed once, when their goal is reached. */
export function claimLadder<Row extends { id: number }>(rules: LadderRules<Row>) {
  const { rows, claimed, isReached, rewards, inOrder } = rules;

  function stateOf(player: Player, row: Row) {
    const done = claimed(player);
    const isItsTurn = !inOrder || rows(player).find(({ id }) => !done.includes(id))?.id === row.id;
    return claimState(done.includes(row.id), isItsTurn && isReached(player, row));
  }

  const claimable = (player: Player) => rows(player).filter((row) => stateOf(player, row) === 'claimable');

  /**
   * The answer to a claim: what was granted, or why not.
   * @param afterwards what else the reply holds then, such as the new standing
   */
  function claim<More extends object>(player: Player, id: number, afterwards = (_: Player) => ({}) as More) {
    const row = rows(player).find((candidate) => candidate.id === id);
    if (!row) return 'failed';
    const state = stateOf(player, row);
    if (state !== 'claimable') return state;
    claimed(player).push(id);
    return { ...grant(player, rewards(row, player)), ...afterwards(player) };
  }

  return {
    stateOf,
    claimable,
    claim,
    hasClaimable: (player: Player) => claimable(player).length > 0,
    /** For the mail: marks all that is claimable as claimed, and returns what it pays. */
    takeAll(player: Player) {
      const rows = claimable(player);
      claimed(player).push(...rows.map(({ id }) => id));
      return rows.flatMap((row) => rewards(row, player));
    },
  };
}
