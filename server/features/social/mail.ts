/*
 * Lists, claims and removes a player's mail. One field, `receivedAt`, carries the state: 0 means
 * that the mail still waits, and claiming sets it through `markReceived`. Only then can a mail be
 * removed, so a reward cannot be thrown away unclaimed. `named` lets claim and removal take one id
 * or `ALL_MAIL`.
 */
import * as messages from '@/social/mail/messages';
import { ALL_MAIL, MAIL_MAX, type MailRecord } from '@/social/mail/messages';
import {
  consoleCommand,
  grant,
  grantFitting,
  leaveInMail,
  type Mail,
  mailbox,
  markReceived,
  onCreate,
  type Player,
  pageOf,
  removeMail,
  sendMail,
  serve,
  summed,
  wholeNumber,
} from '../../core';
import { LETTERS } from './letters';

/**
 * Read and received are the same thing here: both come from `receivedAt`.
 */
const recordOf = ({ id, sentAt, title, text, rewards, receivedAt }: Readonly<Mail>): MailRecord => ({
  id,
  creatTime: sentAt,
  isRead: receivedAt > 0,
  readTime: receivedAt,
  title,
  text,
  reward: rewards,
  info: '{}',
  isReceive: receivedAt > 0,
});

const waits = ({ receivedAt }: Readonly<Mail>) => receivedAt === 0;
const named = (player: Player, id: number) => mailbox(player).filter((mail) => id === ALL_MAIL || mail.id === id);
const tip = (player: Player) => ({
  tipTotal: mailbox(player).length,
  tipUnclaimed: mailbox(player).filter(waits).length,
});

serve(messages.CMD_EMAIL_LIST, (player, asked) => {
  const all = mailbox(player);
  const mails = pageOf(all, asked, MAIL_MAX)?.map(recordOf);
  return mails ? { total: all.length, ...tip(player), mails } : 'failed';
});

serve(messages.CMD_EMAIL_REWARD, (player, { id }) => {
  const wanted = named(player, id).filter(waits);
  // Asking for all when nothing waits succeeds with empty lists; a single mail that is absent or
  // already claimed fails.
  if (wanted.length === 0 && id !== ALL_MAIL) return 'failed';
  const claimed: number[] = [];
  const failed: number[] = [];
  const rewards = wanted.flatMap((mail) => {
    // If only one of two rewards fits, the player gets that one, the other stays in the mail, and
    // the id goes to `failed`. Such a mail is not marked received, so the rest can be claimed
    // later.
    const { given, rest } = grantFitting(player, mail.rewards);
    if (rest.length > 0) leaveInMail(player, mail.id, rest);
    (rest.length > 0 ? failed : claimed).push(mail.id);
    return given;
  });
  markReceived(player, claimed);
  return { unused: 0, ...tip(player), id, failed, rewards: summed(rewards), updates: player.updates };
});

serve(messages.CMD_EMAIL_REMOVE, (player, { id }) => {
  // Mails that still wait are passed over, even when all are named.
  const ids = named(player, id).flatMap((mail) => (waits(mail) ? [] : mail.id));
  if (ids.length === 0 && id !== ALL_MAIL) return 'failed';
  removeMail(player, ids);
  return { id, unused: 0, ...tip(player) };
});

onCreate((player) => {
  if (!player.isDemo) return;
  for (const letter of LETTERS) sendMail(player, player.id, letter);
});

consoleCommand('mail [COUNT [TYPE NUM [ID]]]: sends mail, with a reward or without', (player, count, type, num, id) => {
  const rewards = type ? [{ type: wholeNumber(type), id: wholeNumber(id, -1), num: wholeNumber(num) }] : [];
  // Throws for what nobody could claim.
  grant(
    player,
    rewards.map((reward) => ({ ...reward, num: 0 })),
  );
  for (let left = wholeNumber(count, 1); left > 0; left--) {
    sendMail(player, player.id, { title: '军师来信', text: '主公连日征战辛苦，还望保重身体。', rewards });
  }
});
