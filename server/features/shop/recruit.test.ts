import { expect, test } from 'vitest';
import { MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ZL_RECORD } from '@/logs/messages';
import { CMD_ZL_BUY, CMD_ZL_INFO, type Offer } from '@/shop/recruit/messages';
import { grant } from '../../core';
import { TEST_TIME, type TestClient, testServer } from '../../testing';

const info = (client: TestClient) => client.succeed(CMD_ZL_INFO, {});
const attempt = (client: TestClient, offer: Offer | undefined, multiple = 1) =>
  client.ask(CMD_ZL_BUY, { offer: offer?.code ?? '', multiple });

test('fame comes back up to the limit of the office; gifts go beyond it', () => {
  const client = testServer().enter();
  const isLit = () => client.redPoint(TIP_TYPE.TYPE_ZL)?.display;
  expect([info(client), isLit()]).toMatchObject([{ fame: 200, fameTime: -1 }, true]);
  client.command('fame 190');
  client.command('clock +12m');
  expect([info(client), isLit()]).toMatchObject([{ fame: 192, fameTime: TEST_TIME + 10 * MINUTE }, false]);
  client.command('clock +1d');
  client.act((player) => grant(player, [amountOf(ITEM_TYPE.TYPE_名望, 15)]));
  expect([info(client), isLit()]).toMatchObject([{ fame: 215, fameTime: -1 }, true]);
});

test('a won hero leaves the list, and others come when his time is over', () => {
  const client = testServer().enter('demo');
  const { offers } = info(client);
  const [, sure] = offers;
  const won = attempt(client, sure, 10);
  expect(won).toMatchObject({ outcome: 'done', fame: 250, rewards: [{ type: ITEM_TYPE.TYPE_HERO, num: 1 }] });
  expect(info(client).offers).toEqual(offers.filter((offer) => offer !== sure));
  expect(attempt(client, sure, 10)).toEqual({ outcome: 'outdated', fame: 250, fameTime: TEST_TIME });
  client.command(`clock +${sure?.time}s`);
  expect(info(client).offers).toHaveLength(6);
  expect(attempt(client, offers[0]).outcome).toBe('outdated');
});

test('a failure costs fame and is logged; refusals cost nothing and still tell the fame', () => {
  const client = testServer().enter();
  const [open, aboveOffice] = info(client).offers;
  for (const refused of [attempt(client, aboveOffice), ...[10, 0, -1].map((n) => attempt(client, open, n))]) {
    expect(refused).toEqual({ outcome: 'failed', fame: 200, fameTime: -1 });
  }
  expect(attempt(client, open)).toMatchObject({ outcome: 'declined', fame: 195 });
  expect(attempt(client, open)).toMatchObject({ outcome: 'failed', fame: 195 });
  client.command('clock +3s');
  client.command('fame 4');
  expect(attempt(client, open)).toMatchObject({ outcome: 'noFame', fame: 4 });
  const { total, lines } = client.succeed(CMD_ZL_RECORD, { start: 0, end: 50 });
  expect([total, lines]).toEqual([1, [{ time: TEST_TIME, text: info(client).log.text }]]);
});
