import { pageAddress } from '@/core/pageFlags';
import type { ChannelLoginData } from './platforms';

/** Values stay as they are written, since partners sign them so; a token may end in "=". */
export function splitURL(address: string): Partial<Record<string, string>> {
  const query = address.replace(/#.*/s, '').split('?')[1];
  const pairs = query ? query.split('&') : [];
  return Object.fromEntries(pairs.map((pair) => pair.split(/=(.*)/s)));
}

/** The parameters of the page's address. */
export const urlArray = splitURL(pageAddress?.href ?? '');

export const sdk = {
  /** Who invited the player; "0" for nobody. */
  InviteId: '0',
  /** The partner's page says that the player follows its account, and that it has verified who he is. */
  IsFocus: false,
  IsVerify: false,
  /** The partner's word on the player's phone number; 0 until it has spoken. */
  IsBindPhone: 0,
  /** What the channel's login said; the account login and every order pass it on. */
  DataJson: {} as ChannelLoginData,
};
