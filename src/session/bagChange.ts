import { loginState } from './state';

export interface BagChange {
  /** Newer records, or as much of them as the server has told. */
  changed: readonly { uniqueid: number }[];
  /** The unique ids of what was used up. */
  gone: readonly number[];
}

/** The client keeps no copy of the bag. Whatever changes an entry says so here, and the open lists follow. */
export const bagChange = loginState<BagChange>(() => ({ changed: [], gone: [] }));
