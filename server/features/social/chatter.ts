/** The rivals' small talk. It follows from the time, so nothing is saved and everybody reads the same. */
import { SECOND } from '@/core/clock';
import { PUSH_CHAT } from '@/core/messages';
import { range } from '@/core/numbers';
import { CHAT_EXTRA_VALUE, CHAT_TYPE, type ChatRecord } from '@/core/records';
import { Dice, onEnter, onTick, type Person, type Player, playerSlice, rivalsNow } from '../../core';
import { allianceInChat, hears, lineOf } from './lines';
import { isRareGuest } from './presence';
import { ALLIANCE_TALK, callForMembers, type Exchange, SERVER_TALK, WORLD_TALK } from './smallTalk';

const LINES_REMEMBERED = 10;
/** Every so many lines on the server's own channel call for members. */
const RECRUITING_EVERY = 5;

interface Talk {
  /** One line falls into each such stretch. */
  every: number;
  /** Those among the rivals who were in earshot of the listener then. */
  speakers(listener: Player, rivals: readonly Person[], then: number): readonly Person[];
  exchanges: readonly Exchange[];
}

const TALKS: Record<number, Talk | undefined> = {
  [CHAT_TYPE.TYPE_WORLD]: { every: 80 * SECOND, speakers: (_, rivals) => rivals, exchanges: WORLD_TALK },
  [CHAT_TYPE.TYPE_SERVER]: {
    every: 130 * SECOND,
    speakers: (_, rivals) => rivals.filter(({ isLocal }) => isLocal),
    exchanges: SERVER_TALK,
  },
  [CHAT_TYPE.TYPE_GANG]: {
    every: 300 * SECOND,
    speakers(listener, rivals, then) {
      const members = allianceInChat(listener, listener.id)?.membersAt(then);
      return rivals.filter(({ id }) => members?.has(id));
    },
    exchanges: ALLIANCE_TALK,
  },
};

/**
 * Every exchange comes once, in an order that is new each time, before any comes again. Nobody answers himself. Each draws a
 * lot of his own, so that a line keeps its speaker when somebody else takes to talking.
 */
function sentenceAt(place: number, channel: number, exchanges: readonly Exchange[], people: readonly Person[]) {
  const { length } = exchanges.flat();
  const order = Dice.of(channel, Math.floor(place / length)).shuffled(exchanges);
  const { text = '', turn = 0 } = order.flat()[place % length] ?? {};
  const lots = people.map((person) => ({ person, lot: Dice.of(place - turn, channel, person.id).next() }));
  return { text, speaker: lots.sort((a, b) => a.lot - b.lot)[turn]?.person };
}

/** What was said in a channel after `since`, as far as it is remembered. */
export function chatterSince(listener: Player, channel: number, since: number): ChatRecord[] {
  const { every, speakers, exchanges } = TALKS[channel] ?? {};
  if (!every || !speakers || !exchanges) return [];
  const last = Math.floor(listener.now / every);
  const due = range(Math.max(last - LINES_REMEMBERED, Math.floor(since / every)), last)
    .map((slot) => ({ slot, time: slot * every + Dice.of(channel, slot).between(0, every - 1) }))
    .filter(({ time }) => since < time && time <= listener.now);
  if (due.length === 0) return [];
  const talkative = rivalsNow(listener).filter((rival) => !isRareGuest(rival));

  return due.flatMap(({ slot, time }) => {
    const people = speakers(listener, talkative, time);
    const callsBefore = channel === CHAT_TYPE.TYPE_SERVER ? Math.ceil(slot / RECRUITING_EVERY) : 0;
    if (callsBefore > 0 && slot % RECRUITING_EVERY === 0) {
      const recruiters = people.filter(({ id }) => allianceInChat(listener, id));
      return recruiters.length > 0 ? { ...callBy(listener, Dice.of(slot, channel).pick(recruiters)), time } : [];
    }
    const { text, speaker } = sentenceAt(slot - callsBefore, channel, exchanges, people);
    return speaker ? { ...lineOf(listener, speaker, channel, text), time } : [];
  });
}

function callBy(listener: Player, recruiter: Person): ChatRecord {
  const { id, name = '' } = allianceInChat(listener, recruiter.id) ?? {};
  const line = lineOf(listener, recruiter, CHAT_TYPE.TYPE_SERVER, callForMembers(name));
  return { ...line, actionvalue: CHAT_EXTRA_VALUE.VALUE_GANG_INVITE, unionid: id };
}

const heard = playerSlice('chatterHeard', ({ now }) => ({ until: now }));

onEnter((player) => {
  heard(player).until = player.now;
});

onTick((player) => {
  // After a jump of the clock only the last word of each channel comes.
  const lines = Object.keys(TALKS).flatMap((channel) =>
    chatterSince(player, Number(channel), heard(player).until).slice(-1),
  );
  if (lines.length > 0) heard(player).until = player.now;
  for (const line of lines) if (hears(player, line)) player.pushAfter(PUSH_CHAT, { line });
});
