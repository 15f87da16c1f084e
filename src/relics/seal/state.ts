/*
 * Keeps the books and the activated seals as last sent: the `done` answers of four commands all
 * pass through `take`, which replaces each value whole.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { type Books, CMD_AFFIX_WRITE, CMD_SEAL_ACTIVATE, CMD_SEAL_INFO, CMD_SEAL_UPGRADE } from './messages';

export const heavenlyBooks = loginState<Books>(() => ({}));
export const activatedSeals = loginState<readonly number[]>(() => []);

function take({ books, activated }: { books: Books; activated?: number[] }) {
  heavenlyBooks.set(books);
  // Upgrades and affix writes answer without `activated`; the known list then stays.
  if (activated) activatedSeals.set(activated);
}

apply(CMD_SEAL_INFO, { done: take });
apply(CMD_SEAL_UPGRADE, { done: take });
apply(CMD_SEAL_ACTIVATE, { done: take });
apply(CMD_AFFIX_WRITE, { done: take });
