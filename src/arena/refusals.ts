import { TEXT_ARENA_ERROR1 } from '@/core/texts';
import { toast } from '@/ui/feedback';
import { REFUSAL } from '@/ui/kit/refusals';
import { showBuyDiamond } from '@/ui/rewards';
import { TEXT_ARENA_ERROR2, TEXT_ARENA_ERROR3, TEXT_ARENA_ERROR4 } from './texts';

/** The same for every part of the arena's command. */
export const ARENA_REFUSALS = {
  2: showBuyDiamond,
  4: toast(TEXT_ARENA_ERROR1),
  5: toast(TEXT_ARENA_ERROR2),
  6: toast(TEXT_ARENA_ERROR3),
  7: toast(TEXT_ARENA_ERROR4),
  50: REFUSAL.level,
};
