import { type Box, clock } from '@/engine';
import { TIME_OUT_MS } from '@/session/line/askers';
import { PagedList, type PagedListOptions } from './pagedList';

/** Pages that are asked for whenever the player reaches the end of a list. The first is the caller's to ask for. */
export function scrolledPages<Entry>(list: Box & { onEnd?: () => void }, options: PagedListOptions<Entry>) {
  const pages = new PagedList<Entry>({
    ...options,
    fetch(request) {
      // A request that is lost has no answer, and must not keep its page from being asked for again.
      clock.once(list, TIME_OUT_MS, request.failed);
      options.fetch(request);
    },
  });
  list.onEnd = () => pages.more();
  return pages;
}
