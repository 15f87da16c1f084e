import { expect, test, vi } from 'vitest';
import { sdk } from '@/channels/state';
import { hex_md5 } from '@/core/md5';
import { CHAT_TYPE } from '@/core/records';
import { settings } from '@/core/settings';
import { gameData } from '@/session';
import { chatReportAddress } from './monitor';

vi.mock('@/core/settings', () => ({ settings: { services: {}, partners: { bkzGameId: 7 } } }));

test('a report is signed with the key that it never carries, and needs both settings', () => {
  settings.services.bkzChatMonitor = 'https://monitor.test';
  expect(chatReportAddress(CHAT_TYPE.TYPE_WORLD, 'a')).toBeUndefined();
  settings.partners.bkzChatKey = 'secret';
  sdk.DataJson = { uid: 'u1' };
  gameData.player.playerName.set('A');
  expect(chatReportAddress(CHAT_TYPE.TYPE_SYS, 'a')).toBeUndefined();
  expect(chatReportAddress(CHAT_TYPE.TYPE_GANG, 'a&ip=1 好')).toBe(
    'https://monitor.test/chat/?cmd=record&type=5&gameid=7&serverid=0&uid=u1&nick=A&fromch=%E9%9D%92%E6%9E%A5%E6%B1%87' +
      `&touid=&tonick=&toch=&msg=a%26ip%3D1%20%E5%A5%BD&ip=&sign=${hex_md5('gameid=7&type=5&uid=u1&key=secret')}`,
  );
});
