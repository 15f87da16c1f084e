/*
 * Pairs the refusal outcomes of line-up and support requests with the messages that the player
 * sees.
 */
import { says } from '@/ui/feedback';
import { TEXT_ROLE_INFO2, TEXT_ROLE_INFO3, TEXT_ROLE_INFO4, TEXT_ROLE_INFO5 } from './texts';

export const SUPPORT_REFUSALS = { noSlot: says(TEXT_ROLE_INFO2), twice: says(TEXT_ROLE_INFO5) };
export const LINE_UP_REFUSALS = {
  ...SUPPORT_REFUSALS,
  rowFull: says(TEXT_ROLE_INFO3),
  nobodyLeft: says(TEXT_ROLE_INFO4),
};
