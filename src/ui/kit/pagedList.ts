import { askBy, renew } from '@/session/line';
import { TIME_OUT_MS } from '@/session/line/askers';

export interface Page<Entry> {
  entries: readonly Entry[];
  /** How many the server has in all. Where it does not say, a short page is the last. */
  total?: number;
  /** Where the next page begins, if not at this one's end. A page may leave out some of its entries, or all. */
  next?: number;
}

/** One request for the entries from `start` up to, not including, `end`. Exactly one of the two answers is called. */
export interface PageRequest<Entry> {
  start: number;
  end: number;
  arrived(page: Page<Entry>): void;
  failed(): void;
}

export interface PagedListOptions<Entry> {
  pageSize: number;
  fetch(request: PageRequest<Entry>): void;
  changed(entries: readonly Entry[]): void;
}

/** A long list that the server hands out page by page. Call `more` when the player has scrolled to its end. */
export class PagedList<Entry> {
  private loaded: readonly Entry[] = [];
  /** What has been read anew, until there is enough of it to take the place of what is shown. */
  private renewed?: readonly Entry[];
  /** Where the next page begins. */
  private next = 0;
  private complete = false;
  private pending: PageRequest<Entry> | undefined;
  private askedAt = 0;
  private isRenewalDue = () => false;

  constructor(private readonly options: PagedListOptions<Entry>) {}

  get entries() {
    return this.loaded;
  }

  /** All up to where the next page begins: less than what is shown, while that is read anew. */
  get read() {
    return this.renewed ?? this.loaded;
  }

  /**
   * Whether it is being read anew: what goes by all that is shown must not be ordered. If an answer to that was lost, it is
   * asked for again.
   */
  isOutdated() {
    if (!this.renewed) return false;
    if (!this.isRenewalDue()) this.reload();
    return this.isRenewalDue();
  }

  /** True once the server has said that there is nothing: the time for an "empty" notice, and not before. */
  get isEmpty() {
    return this.complete && this.loaded.length === 0;
  }

  /** The same for a list with a notice of its own: no entries mean that there are none, and nothing that none has come yet. */
  get known() {
    return this.loaded.length > 0 || this.isEmpty ? this.loaded : undefined;
  }

  /** Starts from the first page, for instance with another search. The answer to an earlier request is dropped. */
  restart() {
    this.forget();
    // Emptied, the list may ask for more at once.
    this.set([]);
    this.more();
  }

  /**
   * Reads it all anew in the background, for what has changed meanwhile. What is shown stays until as much is here again, and
   * so its place.
   */
  reload() {
    this.forget();
    this.renewed = [];
    this.more();
  }

  private forget() {
    this.pending = this.renewed = undefined;
    this.complete = false;
    this.next = 0;
  }

  more() {
    // Later on the request may be lost. But an answer that comes all the same is taken, if nobody has asked anew.
    const isAwaited = this.pending && performance.now() - this.askedAt < TIME_OUT_MS;
    if (isAwaited || this.complete) return;
    const start = this.next;
    const request: PageRequest<Entry> = {
      start,
      end: start + this.options.pageSize,
      arrived: (page) => {
        if (this.pending === request) this.append(request, page);
      },
      failed: () => {
        if (this.pending === request) this.pending = undefined;
      },
    };
    this.pending = request;
    this.askedAt = performance.now();
    const fetch = () => askBy({ fillsList: true }, () => this.options.fetch(request));
    if (this.renewed) this.isRenewalDue = renew(fetch);
    else fetch();
  }

  remove(isGone: (entry: Entry) => boolean) {
    const isLeft = (entry: Entry) => !isGone(entry);
    // What was used up is gone from the server's list too, and the rest has moved up.
    this.next -= this.read.length - this.read.filter(isLeft).length;
    this.renewed = this.renewed?.filter(isLeft);
    // Where little is left, more is asked for.
    renew(() => this.set(this.loaded.filter(isLeft)));
  }

  replace(change: (entry: Entry) => Entry) {
    this.renewed = this.renewed?.map(change);
    this.set(this.loaded.map(change));
  }

  private append({ start, end }: PageRequest<Entry>, { entries, total, next = end }: Page<Entry>) {
    this.pending = undefined;
    // Entries went while the page was under way: it was cut from a list that has moved up since.
    if (start !== this.next) {
      this.more();
      return;
    }
    const isLast = total === undefined ? entries.length < this.options.pageSize : next >= total;
    this.complete = isLast || next <= start;
    this.next = next;
    const read = start === 0 ? entries : [...this.read, ...entries];
    if (this.renewed && !this.complete && read.length < this.loaded.length) {
      this.renewed = read;
      return this.more();
    }
    this.renewed = undefined;
    this.set(read);
    // Nothing was added that the player could scroll through.
    if (entries.length === 0) this.more();
  }

  private set(entries: readonly Entry[]) {
    this.loaded = entries;
    this.options.changed(entries);
  }
}
