import { state } from '@/core/state';

export const DESKTOP_GIFT = 1;
export const GIFT_CLAIMED = 2;

/** The claim states of the channel's gifts, by kind. */
export const channelGifts = state<Readonly<Partial<Record<number, number>>>>(() => ({}));

/** A gift that the channel has said nothing about counts as claimed. */
export const GetInfoByUIType = (kind: number) => channelGifts.get()[kind] ?? GIFT_CLAIMED;
