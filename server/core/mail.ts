/** How rewards reach somebody who has not asked for them. */
import { type Reward, rewardsOf } from '@/core/rewards';
import type { RewardSlots } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { MAIL_LASTS } from '@/social/mail/messages';
import { redPoint } from './hooks';
import { type InTurn, type Player, playerSlice } from './player';

/** Beyond this, received mail makes room. What still waits goes only when its time is up. */
const ROOM = 200;

export interface Mail {
  id: number;
  sentAt: number;
  title: string;
  text: string;
  rewards: Reward[];
  /** 0 while it waits. */
  receivedAt: number;
}

/** A document of its own: the red point, which every turn asks about, reads only `notice`. */
const box = ({ turn, id }: Player) => turn.draft.slice(`mail-${id}`, 'mail', () => ({ nextId: 1, mail: [] as Mail[] }));
const notice = playerSlice('mailNotice', () => ({ waitsUntil: 0 }));

/** Newest first, without what has expired. */
export const mailbox = (player: Player): readonly Readonly<Mail>[] =>
  box(player).mail.filter(({ sentAt }) => player.now < sentAt + MAIL_LASTS);

function keep(player: Player, mail: Mail[]) {
  box(player).mail = mail.filter(({ receivedAt }, index) => index < ROOM || !receivedAt);
  const newest = mail.find(({ receivedAt }) => !receivedAt);
  notice(player).waitsUntil = newest ? newest.sentAt + MAIL_LASTS : 0;
}

/** To any person, online or not. A rival's mail is thrown away. */
export function sendMail(
  { turn }: InTurn,
  id: number,
  { title, text, rewards = [] }: { title: string; text: string; rewards?: readonly Reward[] },
) {
  const player = turn.role(id);
  if (!player) return;
  const mail = { id: box(player).nextId++, sentAt: turn.now, title, text, rewards: [...rewards], receivedAt: 0 };
  keep(player, [mail, ...mailbox(player)]);
}

/** Granting the rewards is the caller's part. */
export function markReceived(player: Player, ids: readonly number[]) {
  const marked = (mail: Mail) =>
    ids.includes(mail.id) ? { ...mail, receivedAt: mail.receivedAt || player.now } : mail;
  keep(player, mailbox(player).map(marked));
}

/** For what found no room when the rest of the letter was claimed. */
export function leaveInMail(player: Player, id: number, rewards: Reward[]) {
  keep(
    player,
    mailbox(player).map((mail) => (mail.id === id ? { ...mail, rewards } : mail)),
  );
}

/** Mail that still waits stays. */
export function removeMail(player: Player, ids: readonly number[]) {
  const stays = ({ id, receivedAt }: Mail) => !receivedAt || !ids.includes(id);
  keep(player, mailbox(player).filter(stays));
}

type Band = { rankingmin: number | string; rankingmax: number | string };
/** Some tables have a row for each place, under either name. */
type Prize = RewardSlots & (Band | { ranking: number } | { rank: number });

function covers(prize: Prize, place: number) {
  if ('rankingmin' in prize) return Number(prize.rankingmin) <= place && place <= Number(prize.rankingmax);
  return ('ranking' in prize ? prize.ranking : prize.rank) === place;
}

/**
 * Mails each place what its band of a reward table pays.
 * @param places from the first on: a person's id, or the ids of the members of an alliance, who share its place
 * @param event its name, such as "竞技场"
 */
export function payRanks(
  at: InTurn,
  places: readonly (number | readonly number[])[],
  bands: readonly Prize[],
  event: string,
) {
  places.forEach((ids, index) => {
    const rank = index + 1;
    const band = bands.find((prize) => covers(prize, rank));
    if (!band) return;
    const isShared = typeof ids !== 'number';
    const title = `${event}${isShared ? '联盟' : ''}排名奖励`;
    const text = `主公${isShared ? '所在联盟' : ''}在${event}中位列第${rank}，特此奉上奖励，请查收。`;
    for (const id of [ids].flat()) sendMail(at, id, { title, text, rewards: rewardsOf(band) });
  });
}

redPoint(TIP_TYPE.TYPE_EMAIL, (player) => player.now < notice(player).waitsUntil);
