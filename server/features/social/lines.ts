/** How words reach the chat and the marquee, whichever feature has something to say. */
import { escapeRich } from '@/core/format';
import { span } from '@/core/markup';
import { PUSH_CHAT } from '@/core/messages';
import { CHAT_TYPE, type ChatRecord } from '@/core/records';
import { type InTurn, type Person, type Player, playerSlice, serverFor, worldSlice } from '../../core';

const LINES_KEPT = 50;
const HERALD = { pid: -1, pname: '系统' };
const INK = { words: '#fff3d6', value: '#ffd24a' };

export interface ChatAlliance {
  id: number;
  name: string;
  /** It won the last blood war: its members' heads are framed. */
  isOverlord?: boolean;
  membersAt(then: number): ReadonlySet<number>;
}

let allianceOf = (_: InTurn, _id: number, _then?: number): ChatAlliance | undefined => undefined;

/** For whoever keeps the alliances: who is in which now, or was then. It decides who reads an alliance's channel. */
export function chatAlliances(lookUp: typeof allianceOf) {
  allianceOf = lookUp;
}

export const allianceInChat = (at: InTurn, id: number, then?: number) => allianceOf(at, id, then);

/** The people whose lines a player does not get. */
export const blocked = playerSlice('blocked', (): number[] => []);

/** What a player gets of some lines: each with the number of its speaker's server as he knows it. */
export const heardBy = (player: Player, lines: readonly ChatRecord[]): ChatRecord[] =>
  lines
    .filter(({ pid }) => !blocked(player).includes(pid))
    .map((line) => (line.pid === HERALD.pid ? line : { ...line, sid: serverFor(player, line.pid) }));

/** By room, the oldest first. */
const history = worldSlice('chat', (): Record<string, ChatRecord[] | undefined> => ({}));

/** Each alliance has a room of its own; somebody who is in none has no room on that channel. */
function roomOf(at: InTurn, channel: number, personId: number) {
  if (channel !== CHAT_TYPE.TYPE_GANG) return String(channel);
  const alliance = allianceOf(at, personId);
  return alliance && `${channel}-${alliance.id}`;
}

export const keptLines = (player: Player, channel: number) =>
  history(player)[roomOf(player, channel, player.id) ?? ''] ?? [];

function post({ turn }: InTurn, room: string | undefined, words: ChatRecord) {
  if (!room) return;
  const line = { ...words, time: turn.now };
  history(turn)[room] = [...(history(turn)[room] ?? []), line].slice(-LINES_KEPT);
  for (const listener of turn.everyoneOnline()) {
    if (roomOf(turn, line.channel, listener.id) !== room) continue;
    for (const heard of heardBy(listener, [line])) listener.pushAfter(PUSH_CHAT, { line: heard });
  }
}

/** A person's line with all that his card shows; one from before with the alliance that he was in then. */
export function lineOf(at: InTurn, person: Person, channel: number, text: string, then?: number): ChatRecord {
  const { id, name, head, vip, power, level, office } = person;
  const alliance = allianceOf(at, id, then);
  return {
    channel,
    text,
    pid: id,
    pname: name,
    head: JSON.stringify(head),
    vip,
    unionname: alliance?.name,
    newbattlewin: alliance?.isOverlord,
    pfight: power,
    plevel: level,
    code: String(id),
    offical: office,
  };
}

type Link = Pick<ChatRecord, 'actionvalue' | 'unionid' | 'parse'>;

/**
 * A line in a person's name, with a button if it has a link. On the alliance channel it goes to his own alliance.
 * @param text plain, or spans filled by `formatRich`
 */
export function say(at: InTurn, person: Person, channel: number, text: string, link: Link = {}) {
  post(at, roomOf(at, channel, person.id), { ...lineOf(at, person, channel, text), ...link });
}

/** A notice in the system channel or, with its id, in an alliance's. */
export function notify(at: InTurn, text: string, allianceId?: number) {
  const channel = allianceId === undefined ? CHAT_TYPE.TYPE_SYS : CHAT_TYPE.TYPE_GANG;
  post(at, allianceId === undefined ? String(channel) : `${channel}-${allianceId}`, { channel, ...HERALD, text });
}

/** A sentence for `announce` and `notify`, whose values stand out and are escaped: news`${name}夺得了竞技场第一`. */
export const news = (words: TemplateStringsArray, ...values: (string | number)[]) =>
  words
    .flatMap((part, at) => [
      { text: part, color: INK.words },
      { text: String(values[at] ?? ''), color: INK.value },
    ])
    .filter(({ text }) => text !== '')
    .map(({ text, color }) => span(escapeRich(text), { color, size: 22, bold: true }))
    .join('');

/** Runs across everybody's marquee, the higher rank first, and stays to be read in the system channel. */
export function announce({ turn }: InTurn, text: string, { times = 1, rank = 1 } = {}) {
  const line = { channel: CHAT_TYPE.TYPE_ROLLMSG, ...HERALD, text, times, rank };
  for (const listener of turn.everyoneOnline()) listener.pushAfter(PUSH_CHAT, { line });
  notify(turn, text);
}
