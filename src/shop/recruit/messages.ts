import { updateList } from '@/core/messages';
import { Command, command, int32, int64, jsonList, jsonPartial, string } from '@/core/net';
import type { Reward } from '@/core/rewards';

export interface Offer {
  /** Of its table row. */
  id: number;
  /** Seconds until the hero leaves. */
  time: number;
  /** Names this visit in an attempt. */
  code: string;
}

/** The next point of fame counts from `fameTime`, which is -1 while none is on its way. */
const fame = { fame: int32, fameTime: int64 };
const offers = jsonList<Offer>();
/** The latest record as rich text, if there is one. */
const log = jsonPartial<{ text: string }>();

export const CMD_ZL_INFO = command(Command.CMD_ZL_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { ...fame, offers, log }], failed: 2 },
});

/** `multiple` is 1 or 10. A hero who has `declined` has taken the fame all the same. */
export const CMD_ZL_BUY = command(Command.CMD_ZL_BUY, {
  request: { offer: string, multiple: int32 },
  always: fame,
  outcomes: {
    done: [1, { offers, rewards: jsonList<Reward>(), updates: updateList, log }],
    failed: 2,
    outdated: 3,
    noFame: 4,
    declined: 5,
  },
});
