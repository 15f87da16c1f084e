/** The rivals' small talk. It follows from the time, so nothing is saved and everybody reads the same. */
import { SECOND } from '@/core/clock';
import { PUSH_CHAT } from '@/core/messages';
import { range } from '@/core/numbers';
import { CHAT_EXTRA_VALUE, CHAT_TYPE, type ChatRecord } from '@/core/records';
import { Dice, onEnter, onTick, type Person, type Player, playerSlice, rivalsOn, worldDay } from '../../core';
import { allianceInChat, hears, lineOf } from './lines';
import { isRareGuest } from './presence';

const LINES_REMEMBERED = 10;
/** Every so many lines on the server's own channel call for members. */
const RECRUITING_EVERY = 5;

interface Talk {
  /** One line falls into each such stretch. */
  every: number;
  joins(listener: Player, rival: Person): boolean;
  /** In the order in which they are said. */
  lines: string[];
}

const talk = (text: string) => text.trim().split(/\s+/);

const TALKS: Record<number, Talk | undefined> = {
  [CHAT_TYPE.TYPE_WORLD]: {
    every: 80 * SECOND,
    joins: () => true,
    lines: talk(`
      各位主公好，今天手气如何？ 别提了，十连又是保底 攒了一周的元宝，等打折再抽 赵云和马超先练哪个？ 当然是赵云，前排站得住
      羁绊凑齐了战力涨得飞快 有没有人和我一样卡关三天了 卡关就去精炼装备，亲测有效 后排带个治疗，稳很多 挂机一晚上，钱币又满了
      天下大势，分久必合，合久必分 跨服战见，各位手下留情 求加好友，每天互送名望 名望别攒满，记得去招揽 吕布到底怎么才能抽到啊
      佛系玩家路过 榜一的战力是怎么堆的，太吓人了 官职升上去，俸禄真不少 先下了，明天再战`),
  },
  [CHAT_TYPE.TYPE_SERVER]: {
    every: 130 * SECOND,
    joins: (_, { isLocal }) => isLocal,
    lines: talk(`
      本服的兄弟们冒个泡 来了来了 竞技场别再打我了，刚爬上来 哈哈，就差你这一个名次 新人求带，阵容怎么配？ 看阵容推荐，照着凑就行
      今天的膜拜别忘了，白送元宝 征收暴击了，舒服 还有好友位，加我送名望 过关斩将打到多少层了？ 多余的武将别扔，留着合成
      每日任务做完了，收工 有一起打首领的吗`),
  },
  [CHAT_TYPE.TYPE_GANG]: {
    every: 300 * SECOND,
    joins(listener, { id }) {
      const own = allianceInChat(listener, listener.id);
      return own !== undefined && allianceInChat(listener, id)?.id === own.id;
    },
    lines: talk(`
      兄弟们，今天的捐献别忘了 已捐 首领还差一点，有次数的上 来了，看我的 联盟技能记得点，加不少属性 巡逻遇到强敌喊一声
      这周争取再进一名 有事请假，别不声不响 大家辛苦了`),
  },
};

/** What was said in a channel after `since`, as far as it is remembered. */
export function chatterSince(listener: Player, channel: number, since: number): ChatRecord[] {
  const { every, joins, lines } = TALKS[channel] ?? {};
  if (!every || !joins || !lines) return [];
  const last = Math.floor(listener.now / every);
  const due = range(Math.max(last - LINES_REMEMBERED, Math.floor(since / every)), last)
    .map((slot) => ({ slot, time: slot * every + Dice.of(channel, slot).between(0, every - 1) }))
    .filter(({ time }) => since < time && time <= listener.now);
  if (due.length === 0) return [];
  const speakers = rivalsOn(worldDay(listener)).filter((rival) => !isRareGuest(rival) && joins(listener, rival));
  if (speakers.length === 0) return [];

  return due.map(({ slot, time }) => {
    const speaker = Dice.of(slot, channel).pick(speakers);
    const line = { ...lineOf(listener, speaker, channel, lines[slot % lines.length] ?? ''), time };
    const recruits = channel === CHAT_TYPE.TYPE_SERVER && slot % RECRUITING_EVERY === 0;
    const alliance = recruits ? allianceInChat(listener, speaker.id) : undefined;
    if (!alliance) return line;
    const text = `【${alliance.name}】广纳天下英雄，活跃的来！`;
    return { ...line, text, actionvalue: CHAT_EXTRA_VALUE.VALUE_GANG_INVITE, unionid: alliance.id };
  });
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
