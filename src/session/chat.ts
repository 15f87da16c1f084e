import { CMD_CHAT_LIST, PUSH_CHAT } from '@/core/messages';
import { CHAT_TYPE, type ChatRecord } from '@/core/records';
import { gameData } from './gameData';
import { apply, ask, IN_BACKGROUND } from './line';
import { loginState, type State } from './state';

const LINES_KEPT = 49;
const HISTORY = [
  [CHAT_TYPE.TYPE_WORLD, 20],
  [CHAT_TYPE.TYPE_SYS, 10],
  [CHAT_TYPE.TYPE_SERVER, 20],
  [CHAT_TYPE.TYPE_GANG, 20],
] as const;

const LISTS: Record<number, State<readonly ChatRecord[]>> = {
  [CHAT_TYPE.TYPE_SYS]: gameData.chatList.system,
  [CHAT_TYPE.TYPE_WORLD]: gameData.chatList.world,
  [CHAT_TYPE.TYPE_SERVER]: gameData.chatList.server,
  [CHAT_TYPE.TYPE_GANG]: gameData.chatList.gang,
};

/** By channel: there are unread lines. */
export const chatRedPoint = loginState<Readonly<Record<number, boolean | undefined>>>(() => ({}));
/** The lines waiting for the marquee, the most urgent first. */
export const scrollTextArray = loginState<readonly ChatRecord[]>(() => []);
/** The line for the main screen's chat strip. */
export const latestChat = loginState<ChatRecord>();

/** Files a line in its channel, or in the marquee's queue. */
export function readChat(line: ChatRecord) {
  if (line.channel === CHAT_TYPE.TYPE_ROLLMSG) {
    const runs = Array.from({ length: line.times ?? 1 }, () => line);
    scrollTextArray.update((queue) => [...queue, ...runs].sort((a, b) => (b.rank ?? 0) - (a.rank ?? 0)));
  }
  const list = LISTS[line.channel];
  if (!list) return;
  list.update((lines) => [...lines, line].slice(-LINES_KEPT));
  chatRedPoint.update((unread) => ({ ...unread, [line.channel]: true }));
}

/** Without an alliance no tab shows its lines, so none of them may count as unread. */
export function forgetAllianceChat() {
  gameData.chatList.gang.set([]);
  chatRedPoint.update((unread) => ({ ...unread, [CHAT_TYPE.TYPE_GANG]: false }));
}

/** The main scene asks when it opens. */
export function askChatHistory() {
  for (const [channel, count] of HISTORY) ask(CMD_CHAT_LIST, { channel, start: 0, count }, {}, IN_BACKGROUND);
}

function fileHistory(history: ChatRecord[]) {
  // What was pushed before the history came is part of it, and must not stand there twice.
  const known = new Set(history.map((line) => JSON.stringify(line)));
  for (const channel of new Set(history.map((line) => line.channel))) {
    LISTS[channel]?.update((lines) => lines.filter((line) => !known.has(JSON.stringify(line))));
  }
  for (const line of history) readChat(line);
  latestChat.set(gameData.chatList.world.get().at(-1) ?? latestChat.get());
}

apply(CMD_CHAT_LIST, { done: ({ lines }) => fileHistory(lines), other: () => fileHistory([]) });
apply(PUSH_CHAT, ({ line }) => {
  readChat(line);
  if (line.channel !== CHAT_TYPE.TYPE_SYS && LISTS[line.channel]) latestChat.set(line);
});
