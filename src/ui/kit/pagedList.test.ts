import { expect, test } from 'vitest';
import { PagedList, type PageRequest } from './pagedList';

function listOver(stock: number[]) {
  const requests: PageRequest<number>[] = [];
  const list = new PagedList<number>({ pageSize: 3, fetch: (request) => requests.push(request), changed: () => {} });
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
