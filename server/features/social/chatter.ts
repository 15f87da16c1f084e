/** The rivals' small talk. It follows from the time, so nothing is saved and everybody reads the same. */
import { SECOND, serverDay } from '@/core/clock';
import { quanfuliaotiandengjixianzhi } from '@/core/formulas/limits';
import { PUSH_CHAT } from '@/core/messages';
import { range } from '@/core/numbers';
import { CHAT_EXTRA_VALUE, CHAT_TYPE, type ChatRecord } from '@/core/records';
import { Dice, onEnter, onTick, type Person, type Player, playerSlice, rivalsNow } from '../../core';
import { allianceInChat, heardBy, lineOf } from './lines';
import { isRareGuest } from './presence';
import { ALLIANCE_TALK, callForMembers, canSay, type Exchange, SERVER_TALK, WORLD_TALK } from './smallTalk';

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

/** Each draws a lot of his own, so that a line keeps its speaker when somebody else takes to talking. */
function byLot(people: readonly Person[], ...numbers: number[]) {
  const lots = people.map((person) => ({ person, lot: Dice.of(...numbers, person.id).next() }));
  return lots.sort((a, b) => a.lot - b.lot).map(({ person }) => person);
}

/** Every exchange comes once, in an order that is new each time, before any comes again. Nobody answers himself. */
function sentenceAt(place: number, channel: number, exchanges: readonly Exchange[], people: readonly Person[]) {
  const { length } = exchanges.flat();
  const order = Dice.of(channel, Math.floor(place / length)).shuffled(exchanges);
  const { text = '', turn = 0, witness } = order.flat()[place % length] ?? {};
  const able = people.filter((person) => canSay(person, witness));
  return { text, speaker: byLot(able, place - turn, channel)[turn] };
}

const isTalkative = (rival: Person) => rival.level >= quanfuliaotiandengjixianzhi() && !isRareGuest(rival);

/** What was said in a channel after `since`, as far as it is remembered. */
export function chatterSince(listener: Player, channel: number, since: number): ChatRecord[] {
  const { every, speakers, exchanges } = TALKS[channel] ?? {};
  if (!every || !speakers || !exchanges) return [];
  const last = Math.floor(listener.now / every);
  const due = range(Math.max(last - LINES_REMEMBERED, Math.floor(since / every)), last)
    .map((slot) => ({ slot, time: slot * every + Dice.of(channel, slot).between(0, every - 1) }))
    .filter(({ time }) => since < time && time <= listener.now);
  if (due.length === 0) return [];
  // Whoever has come further overnight takes no line from somebody who said it before midnight.
  const talkative = [0, 1].map((daysAgo) => rivalsNow(listener, daysAgo).filter(isTalkative));

  return due.flatMap(({ slot, time }) => {
    const people = speakers(listener, talkative[serverDay(listener.now) - serverDay(time)] ?? [], time);
    const callsBefore = channel === CHAT_TYPE.TYPE_SERVER ? Math.ceil(slot / RECRUITING_EVERY) : 0;
    if (callsBefore > 0 && slot % RECRUITING_EVERY === 0) {
      const recruiter = byLot(people, slot, channel).find(({ id }) => allianceInChat(listener, id, time));
      return recruiter ? callBy(listener, recruiter, time) : [];
    }
    const { text, speaker } = sentenceAt(slot - callsBefore, channel, exchanges, people);
    return speaker ? { ...lineOf(listener, speaker, channel, text, time), time } : [];
  });
}

function callBy(listener: Player, recruiter: Person, time: number): ChatRecord {
  const { id, name = '' } = allianceInChat(listener, recruiter.id, time) ?? {};
  const line = lineOf(listener, recruiter, CHAT_TYPE.TYPE_SERVER, callForMembers(name), time);
  return { ...line, actionvalue: CHAT_EXTRA_VALUE.VALUE_GANG_INVITE, unionid: id, time };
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
  for (const line of heardBy(player, lines)) player.pushAfter(PUSH_CHAT, { line });
});
