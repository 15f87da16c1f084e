import { range } from '@/core/numbers';
import { diamonds, heroExp, silver } from '@/core/rewards';
import * as messages from '@/social/mail/messages';
import { ALL_MAIL, MAIL_MAX, type MailRecord } from '@/social/mail/messages';
import {
  grant,
  hasRoomFor,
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
} from '../../core';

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
  if (wanted.length === 0 && id !== ALL_MAIL) return 'failed';
  const claimed: Readonly<Mail>[] = [];
  const failed: number[] = [];
  for (const mail of wanted) {
    if (hasRoomFor(player, mail.rewards)) {
      grant(player, mail.rewards);
      claimed.push(mail);
    } else {
      failed.push(mail.id);
    }
  }
  markReceived(
    player,
    claimed.map((mail) => mail.id),
  );
  const rewards = summed(claimed.flatMap((mail) => mail.rewards));
  return { unused: 0, ...tip(player), id, failed, rewards, updates: player.updates };
});

serve(messages.CMD_EMAIL_REMOVE, (player, { id }) => {
  const ids = named(player, id).flatMap((mail) => (waits(mail) ? [] : mail.id));
  if (ids.length === 0 && id !== ALL_MAIL) return 'failed';
  removeMail(player, ids);
  return { id, unused: 0, ...tip(player) };
});

/** More than a page of them wait for the account that has seen everything. */
const DEMO_MAIL = [
  { title: '军师来信', text: '主公连日征战辛苦。兵马未动，粮草先行，还望每日征收赋税，勿使府库空虚。' },
  { title: '粮草已至', text: '后方押运的粮草已平安抵达大营，请主公清点。', rewards: [silver(50_000)] },
  {
    title: '百姓劳军',
    text: '主公所过之处秋毫无犯，乡中父老箪食壶浆，特来劳军。',
    rewards: [silver(20_000), heroExp(8000)],
  },
  { title: '斥候急报', text: '前方城池守备森严，守将勇猛。请主公强化装备、提升武将之后再行进兵。' },
  { title: '维护补偿', text: '服务器维护已经结束，让主公久等了。些许薄礼，还请笑纳。', rewards: [diamonds(50)] },
  {
    title: '朝廷封赏',
    text: '主公讨贼有功，威震四方。天子闻之大悦，特遣使者持节犒赏三军。望主公再接再厉，早日匡扶社稷。',
    rewards: [diamonds(100), silver(100_000), heroExp(20_000)],
  },
];

onCreate((player) => {
  if (!player.isDemo) return;
  for (const mail of range(1, 10).flatMap(() => DEMO_MAIL)) sendMail(player, player.id, mail);
});
