/*
 * Takes one donation a day from a member, shares its yield between him and his alliance, and opens
 * the boxes that the alliance's progress of the day unlocks. A donation request finds the tier,
 * checks the player, spends the price, marks the daily slice and lets `receiveDonation` do the
 * alliance's part; the donor's own reward is granted last. The boxes read that same slice and the
 * alliance's record of the day, both for direct claims and for the payout made through membership.
 */
import { CMD_GANG_BOX_GET, CMD_GANG_FINANCE_BUY, CMD_GANG_FINANCE_INFO, PAID_IN } from '@/alliance/messages';
import { donationCost } from '@/alliance/rules';
import type { DonationRow } from '@/alliance/tables';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf, rewardsOf } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  canAfford,
  claimLadder,
  dailySlice,
  grant,
  type InTurn,
  type Person,
  type Player,
  personOfRole,
  redPoint,
  serve,
  spend,
} from '../../core';
import { type Alliance, ownAlliance, todayOf } from './alliances';
import { chronicle } from './log';
import { paysMembers } from './membership';
import { addAllianceExp, addFunds, addMerit } from './treasury';

/** The player's own, so that changing alliances gives neither a second donation nor the boxes again. */
const daily = dailySlice('donation', () => ({ given: 0, claimed: [] as number[] }));

const isSilver = (tier: DonationRow) => donationCost(tier).type === ITEM_TYPE.TYPE_SILVER;

/** All that the alliance has from anybody's donation. */
export function receiveDonation(at: InTurn, alliance: Alliance, donor: Person, tier: DonationRow) {
  chronicle(at, alliance, donor.name, '向联盟捐献了', `${tier.cost}${isSilver(tier) ? '钱币' : '元宝'}`);
  todayOf(at, alliance).progress += tier.rewardstage;
  addMerit(at, donor.id, tier.rewardcontribution);
  addAllianceExp(at, alliance, tier.rewardexp);
  addFunds(alliance, tier.capital);
}

const donationRecord = (player: Player, alliance: Alliance) => ({
  level: alliance.level,
  progress: todayOf(player, alliance).progress,
  info: daily(player).given,
});

const boxes = claimLadder({
  rows: () => tableRows(res.Json.JSON_unionstagereward),
  claimed: (player) => daily(player).claimed,
  // A stage counts only for a player who has donated today and is in an alliance now, though the
  // progress is the whole alliance's. At a progress of 30, a `stagecondition` of 30 is reached and
  // one of 31 is not.
  isReached(player, { stagecondition }) {
    const alliance = daily(player).given > 0 && ownAlliance(player);
    return alliance ? todayOf(player, alliance).progress >= stagecondition : false;
  },
  rewards: (row) => rewardsOf(row),
});

serve(CMD_GANG_FINANCE_INFO, (player) => {
  const alliance = ownAlliance(player);
  return alliance ? { record: donationRecord(player, alliance), claimed: daily(player).claimed } : 'failed';
});

serve(CMD_GANG_FINANCE_BUY, (player, { type }) => {
  const alliance = ownAlliance(player);
  const tier = getJsonDataById(res.Json.JSON_unioncontribution, 'type', type);
  const donor = personOfRole(player);
  // Worked out ahead of the checks because each refusal carries the currency too; without a tier
  // it falls back to diamonds.
  const currency = tier && isSilver(tier) ? PAID_IN.silver : PAID_IN.diamonds;
  if (!alliance || !tier) return { outcome: 'failed', currency };
  if (donor.vip < tier.vipcondition) return { outcome: 'vipTooLow', currency };
  if (daily(player).given > 0) return { outcome: 'noAttempts', currency };
  // The last check, since it takes the price: whatever is refused above costs nothing, and nothing
  // below refuses any more.
  if (!spend(player, [donationCost(tier)])) return { outcome: 'cannotPay', currency };
  // Counted before the reply's record is built, so that its `info` already includes this donation.
  daily(player).given++;
  receiveDonation(player, alliance, donor, tier);
  const granted = grant(player, [amountOf(ITEM_TYPE.TYPE_贡献, tier.rewardcontribution)]);
  return { currency, record: donationRecord(player, alliance), ...granted };
});

serve(CMD_GANG_BOX_GET, (player, { id }) => boxes.claim(player, id, () => ({ claimed: daily(player).claimed })));

paysMembers('联盟捐献', boxes.takeAll);

redPoint(TIP_TYPE.TYPE_GANG_JUXIAN, (player) => {
  if (daily(player).given > 0 || !ownAlliance(player)) return false;
  return tableRows(res.Json.JSON_unioncontribution).some((tier) => canAfford(player, [donationCost(tier)]));
});
redPoint(TIP_TYPE.TYPE_GANG_BOX, boxes.hasClaimable);
