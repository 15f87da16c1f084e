import { silent } from '@/core/net';
import { TEXT_ARENA_ERROR1 } from '@/core/texts';
import { says } from '@/ui/feedback';
import { REFUSAL } from '@/ui/kit/refusals';
import { showBuyDiamond } from '@/ui/rewards';
import { TEXT_ARENA_ERROR2, TEXT_ARENA_ERROR3, TEXT_ARENA_ERROR4 } from './texts';

/** The same for every part of the arena's command. */
export const ARENA_REFUSALS = {
  failed: silent,
  noDiamonds: showBuyDiamond,
  limit: says(TEXT_ARENA_ERROR1),
  noAttempts: says(TEXT_ARENA_ERROR2),
  refreshLimit: says(TEXT_ARENA_ERROR3),
  noRefreshes: says(TEXT_ARENA_ERROR4),
  levelTooLow: REFUSAL.levelTooLow,
};
