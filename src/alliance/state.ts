/** The record itself is `gameData.game.gangInfo`: whoever shows the alliance watches that. */
import { GANG_OFFICAL_TYPE, type GangRecord } from '@/core/records';
import { gameData, setGangData } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import * as messages from './messages';
import { gradeRow } from './tables';

const { gangInfo, gangOffical } = gameData.game;

/** The record with its grade's row; nothing without an alliance. */
export function ownGang() {
  const gang = gangInfo.get();
  // A record without an id counts as no alliance, and a level without a row in the table also ends
  // in undefined. Callers therefore get both parts or nothing.
  const grade = gang?.id ? gradeRow(gang.level) : null;
  return gang && grade ? { gang, grade } : undefined;
}

/**
 * Ranks are compared by their number, so whoever passes isLeader passes this too, as long as a
 * deputy ranks above a member.
 */
export const isOfficer = () => gangOffical.get() > GANG_OFFICAL_TYPE.TYPE_成员;
export const isLeader = () => gangOffical.get() > GANG_OFFICAL_TYPE.TYPE_副盟主;

/** For the replies that hand back a single value, such as the funds. */
export const amendGang = (change: GangRecord) => gangInfo.update((gang) => gang && { ...gang, ...change });

export interface BloodWarGate {
  /** Which war it is. */
  number: number;
  /** An `XMZ_STATE`. */
  state: number;
  startTime: number;
}

export const bloodWarGate = loginState<BloodWarGate>();

const takeRecord = { done: ({ gang }: { gang: GangRecord }) => setGangData(gang) };
apply(messages.CMD_GANG_INFO, {
  done({ gang, bloodWar, state, startTime }) {
    setGangData(gang);
    // The war's number falls back to 1 when the reply has no bloodWar or no num in it; a 0 would
    // be kept.
    bloodWarGate.set({ number: bloodWar?.num ?? 1, state, startTime });
  },
});
apply(messages.CMD_GANG_CREATE, takeRecord);
apply(messages.CMD_GANG_CHANGE_NAME, takeRecord);
apply(messages.CMD_GANG_CHANGE_AD, takeRecord);
apply(messages.CMD_GANG_APPLY_SET, takeRecord);
// A reply whose gang has no id leaves the known record untouched.
apply(messages.CMD_GANG_APPLY, { done: ({ gang }) => gang.id && setGangData(gang) });
apply(messages.CMD_GANG_SHOP_BUY, { done: ({ discounted }) => discounted && amendGang({ dailybuy: true }) });
// Only the funds change here. The same reply's caps go to GangSkillLayer, which also watches this
// record and so redraws the funds.
apply(messages.CMD_GANG_SKILL_MGR, { done: ({ money }) => amendGang({ money }) });

export const donations = loginState<{ record: messages.DonationRecord; claimed: number[] }>();

apply(messages.CMD_GANG_FINANCE_INFO, { done: ({ record, claimed }) => donations.set({ record, claimed }) });
// A reply that comes before CMD_GANG_FINANCE_INFO has filled donations is dropped, because the
// claimed list that belongs beside the record is not known yet.
apply(messages.CMD_GANG_FINANCE_BUY, {
  done: ({ record }) => donations.update((known) => known && { ...known, record }),
});
apply(messages.CMD_GANG_BOX_GET, {
  done: ({ claimed }) => donations.update((known) => known && { ...known, claimed }),
});

const { bestGang } = gameData;

apply(messages.CMD_GANG_BEST_INFO, { done: ({ getDay, canMobai, json }) => bestGang.set({ getDay, canMobai, json }) });
apply(messages.CMD_GANG_BEST_WORKSHIP, {
  done: ({ getDay, canMobai, json }) => bestGang.set({ getDay, canMobai, json }),
});
// This reply carries no canMobai, so the earlier value is kept by spreading best first.
apply(messages.CMD_GANG_BEST_REWARD, {
  done: ({ getDay, json }) => bestGang.update((best) => ({ ...best, getDay, json })),
});
