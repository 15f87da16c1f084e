import { DAY } from '@/core/clock';
import { updateList } from '@/core/messages';
import { bool, Command, command, group, int32, int64, jsonList, repeated, string } from '@/core/net';
import type { Update } from '@/core/records';
import type { Reward } from '@/core/rewards';

/** Mails in one page. */
export const MAIL_MAX = 50;
export const MAIL_LASTS = 7 * DAY;
/** In place of a mail's id. */
export const ALL_MAIL = -1;

const mail = group({
  id: int32,
  creatTime: int64,
  isRead: bool,
  readTime: int64,
  title: string,
  text: string,
  reward: jsonList<Reward>(),
  info: string,
  /** Claimed or, without attachments, opened. */
  isReceive: bool,
});
export type MailRecord = ReturnType<typeof mail.read>;

/** For the line above the list. */
const tip = { tipTotal: int32, tipUnclaimed: int32 };

/** "Your bag is full, look in your mail" makes no sense for what has just come out of the mail. */
const quietUpdateList = {
  ...updateList,
  onArrival: (updates: Update[]) => updateList.onArrival(updates.filter(({ value }) => value !== 'false')),
};

export const CMD_EMAIL_LIST = command(Command.CMD_EMAIL_LIST, {
  isQuestion: true,
  request: { start: int32, end: int32 },
  outcomes: { done: [1, { total: int32, ...tip, mails: repeated(mail) }], failed: 2 },
});

/** `failed` are the mails whose attachments have no room in their bag. */
export const CMD_EMAIL_REWARD = command(Command.CMD_EMAIL_REWARD, {
  request: { id: int32 },
  outcomes: {
    done: [
      1,
      {
        unused: int32,
        ...tip,
        id: int32,
        failed: jsonList<number>(),
        rewards: jsonList<Reward>(),
        updates: quietUpdateList,
      },
    ],
    failed: 2,
  },
});

/** Only received mail goes. */
export const CMD_EMAIL_REMOVE = command(Command.CMD_EMAIL_REMOVE, {
  request: { id: int32 },
  outcomes: { done: [1, { id: int32, unused: int32, ...tip }], failed: 2 },
});
