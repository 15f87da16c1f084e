/*
 * Runs a PagedList with pages of three over a plain array that plays the server's list. Requests
 * only pile up until a test answers them, so the array can be changed while a page is under way.
 * What is checked is which ranges are asked for and which entries remain.
 */
import { expect, test } from 'vitest';
import { PagedList, type PageRequest } from './pagedList';

function listOver(stock: number[]) {
  const requests: PageRequest<number>[] = [];
  const list = new PagedList<number>({ pageSize: 3, fetch: (request) => requests.push(request), changed: () => {} });
  // The slice is taken at the time of answering, so it shows the stock as it then is. Without an
  // argument the newest request is answered.
  const answer = (request = requests.at(-1)) =>
    request?.arrived({ entries: stock.slice(request.start, request.end), total: stock.length });
  list.restart();
  return { list, requests, answer };
}

test('one request is under way at a time, and none follows the last page', () => {
  const { list, requests, answer } = listOver([1, 2, 3, 4, 5, 6]);
  list.more();
  answer();
  list.more();
  list.more();
  answer();
  list.more();
  expect(requests.map(({ start, end }) => [start, end])).toEqual([
    [0, 3],
    [3, 6],
  ]);
  expect(list.entries).toEqual([1, 2, 3, 4, 5, 6]);
});

test.each(['before', 'after'])('nothing is skipped when an entry goes %s the next page is asked for', (when) => {
  const stock = [1, 2, 3, 4, 5];
  const { list, answer } = listOver(stock);
  answer();
  if (when === 'after') list.more();
  // Asked for before the removal, the page 3 to 6 now holds only 5 and is thrown away; the list
  // asks again from 2 and gets 4 and 5. Asked for after it, the first answer suffices and the
  // second is ignored.
  stock.splice(1, 1);
  list.remove((entry) => entry === 2);
  list.more();
  answer();
  answer();
  expect(list.entries).toEqual([1, 3, 4, 5]);
});

test('a new search drops the answer to the old one, and a failed page can be asked again', () => {
  const { list, requests, answer } = listOver([1, 2]);
  list.restart();
  answer(requests[0]);
  expect([list.entries, list.isEmpty]).toEqual([[], false]);
  requests[1]?.failed();
  list.more();
  answer();
  expect(list.entries).toEqual([1, 2]);
});

test('a list that is read anew shows what it had until as much is here again, and then goes on from there', () => {
  const stock = [1, 2, 3, 4, 5, 6, 7, 8];
  const { list, answer } = listOver(stock);
  answer();
  list.more();
  answer();
  stock.unshift(0);
  list.reload();
  answer();
  expect(list.entries).toEqual([1, 2, 3, 4, 5, 6]);
  // The renewed part is 0, 1, 2 and the page from 3 is under way. Removing 0 moves the next start
  // to 2, so that page is dropped, and two more, from 2 and from 5, complete the list.
  stock.shift();
  list.remove((entry) => entry === 0);
  list.replace((entry) => (entry === 2 ? 20 : entry));
  for (const _ of [1, 2, 3]) answer();
  expect(list.entries).toEqual([1, 20, 3, 4, 5, 6, 7, 8]);
});

test.each([
  ['at the end of what was asked for', undefined, [0, 3, 6, 9]],
  ['where the server says', 4, [0, 4, 8]],
])('a page that lacks entries, or has none, is followed by the one that begins %s', (_where, step, starts) => {
  const stock = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
  const hidden = [2, 5, 6, 7, 8];
  const { list, requests } = listOver(stock);
  // The loop also reaches the requests that are added while it runs.
  for (const request of requests) {
    const next = step && request.start + step;
    const entries = stock.slice(request.start, next ?? request.end).filter((entry) => !hidden.includes(entry));
    request.arrived({ entries, total: stock.length, next });
    list.more();
  }
  expect([requests.map(({ start }) => start), list.entries]).toEqual([starts, [1, 3, 4, 9, 10]]);
});
