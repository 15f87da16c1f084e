/** The list of members, as the management screen keeps it between two answers. */
import { GANG_OFFICAL_TYPE } from '@/core/records';
import type { GangMember } from '../messages';

const { TYPE_成员: MEMBER, TYPE_盟主: LEADER } = GANG_OFFICAL_TYPE;

export const SortMember = (members: readonly GangMember[]) =>
  members
    .filter(({ offical }) => offical >= MEMBER && offical <= LEADER)
    .sort((a, b) => b.offical - a.offical || b.fight - a.fight);

/** The rows keep their places. A leader who hands over becomes a plain member. */
export function withOffice(members: readonly GangMember[], pid: number, office: number, ownId: number) {
  if (!members.some((member) => member.pid === pid)) return members;
  return members.map((member) => {
    if (member.pid === pid) return { ...member, offical: office };
    return member.pid === ownId && office === LEADER ? { ...member, offical: MEMBER } : member;
  });
}
