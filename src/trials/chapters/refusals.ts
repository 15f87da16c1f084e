import { showError, toast } from '@/ui/feedback';
import { showBuyDiamond } from '@/ui/rewards';
import * as texts from '../texts';

export const TRIAL_REFUSALS = {
  2: showError,
  3: showBuyDiamond,
  4: toast(texts.TEXT_KRUV_LIST_ERROR_2),
  5: toast(texts.TEXT_KRUV_LIST_ERROR_3),
  6: toast(texts.TEXT_KRUV_LIST_ERROR_4),
  7: toast(texts.TEXT_KRUV_LIST_ERROR_1),
};

export const WAVE_REFUSALS: Record<number, (() => void) | undefined> = {
  4: showError,
  5: toast(texts.TEXT_KRUV_FIGHT_ERROR_5),
  6: toast(texts.TEXT_KRUV_FIGHT_ERROR_6),
  7: toast(texts.TEXT_KRUV_FIGHT_ERROR_7),
  8: toast(texts.TEXT_KRUV_FIGHT_ERROR_8),
  9: showBuyDiamond,
  10: toast(texts.TEXT_KRUV_LIST_ERROR_1),
};
