/*
 * Holds the text of the announcement board: a built-in welcome, until the console command stores
 * another text for the world and pushes it to everybody online.
 */
import { BR, span } from '@/core/markup';
import { PUSH_AD } from '@/core/messages';
import { consoleCommand, worldSlice } from '../core';
import { hasNewServer } from '../runtime/serverList';

const heading = (text: string) => span(text, { color: '#ffd76a', size: 26, bold: true }) + BR;
const paragraph = (text: string) => span(text, { color: '#fff3d6', size: 22 }) + BR;

const welcome = (isNew: boolean) =>
  [
    heading('亲爱的主公：'),
    paragraph(`烽烟四起，群雄并立。${isNew ? '新服「三分归一」现已开启，' : ''}愿主公广纳良将，早定天下！`),
    BR,
    heading('【征战要诀】'),
    paragraph('一、六员武将自行迎敌，离线也有收益。'),
    paragraph('二、击退足够的敌军，即可挑战关卡守将。'),
    paragraph('三、跟随主线任务，新的玩法会逐一开启。'),
    BR,
    heading('【健康游戏】'),
    paragraph('适度游戏益脑，沉迷游戏伤身。'),
  ].join('');

/** Without a text of its own, the board shows the welcome. */
const notice = worldSlice('announcement', (): { text?: string } => ({}));

/**
 * The welcome is put together at each reading, so its line about the new server comes and goes
 * with hasNewServer.
 */
export const announcement = (world: Parameters<typeof notice>[0]) => notice(world).text ?? welcome(hasNewServer(world));

// The words are joined again with single spaces. The text is stored as well as pushed, so those
// who come online later read it too.
consoleCommand('announce [TEXT]: replaces the announcement', (player, ...words) => {
  const text = words.join(' ');
  notice(player).text = text;
  for (const listener of player.everyoneOnline()) listener.push(PUSH_AD, { text });
});
