/*
 * Takes what players say, and gives each channel's recent lines on request. A reading merges the
 * rivals' computed chatter with the lines that were kept. A spoken line passes its checks from the
 * cheapest to the one that costs something, and only then starts the pause and goes out. The
 * console can speak in any channel and can mute.
 */
import { MINUTE, SECOND, SERVER_ZONE_OFFSET } from '@/core/clock';
import * as limits from '@/core/formulas/limits';
import { CMD_CHAT_LIST } from '@/core/messages';
import { CHAT_TYPE } from '@/core/records';
import { diamonds } from '@/core/rewards';
import { meantBy } from '@/core/typed';
import { CHAT_LENGTH, CMD_CHAT_MSG } from '@/social/chat/messages';
import {
  consoleCommand,
  dailySlice,
  locals,
  type Player,
  personOfRole,
  playerSlice,
  profile,
  serve,
  spend,
  wholeNumber,
} from '../../core';
import { chatterSince } from './chatter';
import { allianceInChat, announce, blocked, heardBy, keptLines, news, notify, say } from './lines';

const { TYPE_SYS, TYPE_WORLD, TYPE_SERVER, TYPE_GANG, TYPE_ROLLMSG } = CHAT_TYPE;
const SPOKEN: readonly number[] = [TYPE_WORLD, TYPE_SERVER, TYPE_GANG];
const PAUSE = 3 * SECOND;
/** What begins markup, breaks a line or turns the direction of writing. */
export const FORBIDDEN = /[<\p{Cc}\p{Zl}\p{Zp}\p{Bidi_Control}]/u;

const speaker = playerSlice('speaker', () => ({ readyAt: 0, bannedUntil: 0 }));
const today = dailySlice('worldChat', () => ({ said: 0 }));

/**
 * Shifts the time by the zone and then reads it as UTC. With an offset of eight hours, 00:30 UTC
 * becomes 08:30.
 */
const serverTime = (time: number) => new Date(time + SERVER_ZONE_OFFSET).toISOString().slice(0, 16).replace('T', ' ');

serve(CMD_CHAT_LIST, (player, { channel, count }) => {
  const all = [...chatterSince(player, channel, 0), ...keptLines(player, channel)];
  // Both sources are mixed by time. A line without one counts as the oldest.
  const lines = heardBy(player, all).sort((a, b) => (a.time ?? 0) - (b.time ?? 0));
  // `slice(-0)` would return the whole list, so a count of 0 needs its own answer.
  return { lines: count > 0 ? lines.slice(-count) : [] };
});

function refusalOfWorld(player: Player) {
  const isLimited = profile(player).vipLevel < limits.quanfulaiotianvipdengji();
  // With a limit of 5, the counts 0 to 4 pass and the sixth line is refused. Players of a high
  // enough VIP level are counted but not stopped.
  if (isLimited && today(player).said >= limits.quanfuliaotianmianfeicishu()) return 'noAttempts';
  today(player).said++;
  return spend(player, [diamonds(limits.liaotianhuafei())]) ? undefined : 'noDiamonds';
}

serve(CMD_CHAT_MSG, (player, { channel, text }) => {
  const mine = speaker(player);
  if (!SPOKEN.includes(channel) || meantBy(text) === '') return 'failed';
  // Spreading counts whole characters, so one outside the basic plane is not taken for two.
  if ([...text].length > CHAT_LENGTH) return 'tooLong';
  if (FORBIDDEN.test(text)) return 'illegalCharacters';
  if (player.now < mine.bannedUntil) return { outcome: 'muted', until: serverTime(mine.bannedUntil) };
  if (profile(player).level < limits.quanfuliaotiandengjixianzhi()) return 'levelTooLow';
  if (channel === TYPE_GANG && !allianceInChat(player, player.id)) return 'noAlliance';
  if (player.now < mine.readyAt) return 'cooling';
  // Comes last because it counts the line and takes diamonds. A line that fails an earlier check
  // must not reach it.
  const refusal = channel === TYPE_WORLD ? refusalOfWorld(player) : undefined;
  if (refusal) return refusal;
  // Set only after the last refusal, so a refused line starts no pause.
  mine.readyAt = player.now + PAUSE;
  say(player, personOfRole(player), channel, text);
  return 'done';
});

consoleCommand(
  'chat CHANNEL TEXT: a line in chat channel 0 system, 1 world, 2 server, 3 alliance or 4 marquee',
  (player, number, ...words) => {
    const channel = wholeNumber(number);
    const text = words.join(' ');
    // A rival whom the player has blocked would be a poor choice, since the line is meant to be
    // seen.
    const audible = locals(player).filter(({ id, isRival }) => isRival && !blocked(player).includes(id));
    const rival = player.turn.dice.pick(audible);
    if (channel === TYPE_ROLLMSG) announce(player, news`${text}`);
    else if (channel === TYPE_SYS) notify(player, text);
    else if (channel === TYPE_GANG) notify(player, text, allianceInChat(player, player.id)?.id ?? 0);
    else say(player, rival, channel, text);
  },
);

consoleCommand('mute MINUTES: bans the player from speaking; 0 lifts the ban', (player, minutes) => {
  // Zero minutes puts the end at the present moment, and the strict comparison in the chat request
  // lets the player speak at once.
  speaker(player).bannedUntil = player.now + wholeNumber(minutes) * MINUTE;
});
