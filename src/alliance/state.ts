/** The record itself is `gameData.game.gangInfo`: whoever shows the alliance watches that. */
import { apply } from '@/core/net';
import { GANG_OFFICAL_TYPE, type GangRecord, gameData, setGangData } from '@/core/session';
import { state } from '@/core/state';
import * as messages from './messages';
import { gradeRow } from './tables';

const { gangInfo, gangOffical } = gameData.game;

/** The record with its grade's row; nothing without an alliance. */
export function ownGang() {
  const gang = gangInfo.get();
  const grade = gang?.id ? gradeRow(gang.level) : null;
  return gang && grade ? { gang, grade } : undefined;
}

export const isOfficer = () => gangOffical.get() > GANG_OFFICAL_TYPE.TYPE_成员;
export const isLeader = () => gangOffical.get() > GANG_OFFICAL_TYPE.TYPE_副盟主;

/** For the replies that hand back a single value, such as the funds. */
export const amendGang = (change: GangRecord) => gangInfo.update((gang) => gang && { ...gang, ...change });

const takeRecord = { 1: ({ gang }: { gang: GangRecord }) => setGangData(gang) };
apply(messages.CMD_GANG_INFO, takeRecord);
apply(messages.CMD_GANG_CREATE, takeRecord);
apply(messages.CMD_GANG_CHANGE_NAME, takeRecord);
apply(messages.CMD_GANG_CHANGE_AD, takeRecord);
apply(messages.CMD_GANG_APPLY_SET, takeRecord);
apply(messages.CMD_GANG_APPLY, { 1: ({ gang }) => gang.id && setGangData(gang) });
apply(messages.CMD_GANG_SHOP_BUY, { 1: ({ discounted }) => discounted && amendGang({ dailybuy: true }) });
apply(messages.CMD_GANG_SKILL_MGR, { 1: ({ money }) => amendGang({ money }) });

export const donations = state<{ record: messages.DonationRecord; claimed: number[] }>();

apply(messages.CMD_GANG_FINANCE_INFO, { 1: ({ record, claimed }) => donations.set({ record, claimed }) });
apply(messages.CMD_GANG_FINANCE_BUY, { 1: ({ record }) => donations.update((known) => known && { ...known, record }) });
apply(messages.CMD_GANG_BOX_GET, { 1: ({ claimed }) => donations.update((known) => known && { ...known, claimed }) });

const { bestGang } = gameData;

apply(messages.CMD_GANG_BEST_INFO, { 1: ({ getDay, canMobai, json }) => bestGang.set({ getDay, canMobai, json }) });
apply(messages.CMD_GANG_BEST_WORKSHIP, { 1: ({ getDay, canMobai, json }) => bestGang.set({ getDay, canMobai, json }) });
apply(messages.CMD_GANG_BEST_REWARD, {
  1: ({ getDay, json }) => bestGang.update((best) => ({ ...best, getDay, json })),
});
