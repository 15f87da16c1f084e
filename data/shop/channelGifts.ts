/*
 * Builds the sdkpackage rows from one template, gift, which supplies the channel, date and texts
 * that a row does not override.
 */
import { range } from '@/core/numbers';
import type { TableWriters } from '../writer';

function gift(id: number, uitype: number, type: number, packid: number, confirm = 0) {
  return { id, uitype, type, confirm, packid, channel: 'all', date: '2019-1-1#23:59:59', biaoti: '无', neirong: '无' };
}

export const tables: TableWriters = {
  // range includes both ends: n from 1 to 8 gives ids 701 to 708 with packs 100003 to 100010, and
  // row 709 carries on with 100011.
  sdkpackage: () => [
    gift(1, 1, 1, 100001, 1),
    gift(2, 0, 0, 100002),
    gift(3, 6, 0, 10),
    ...range(1, 8).map((n) => gift(700 + n, 0, 0, 100002 + n)),
    gift(709, 2, 0, 100011),
    gift(901, 2, 1, 100012),
    ...range(902, 914).map((id) => gift(id, 2, 2, 100012)),
    gift(915, 7, 1, 100006),
    gift(916, 8, 1, 100007),
    { ...gift(10001, 9, 1, 100001, 1), biaoti: '关注礼包', neirong: '以下关注礼包请接收' },
    gift(10002, 10, 1, 100011, 1),
    gift(20001, 11, 1, 100002),
  ],
};
