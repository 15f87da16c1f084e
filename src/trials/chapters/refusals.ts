import { showError, toast } from '@/ui/feedback';
import { showBuyDiamond } from '@/ui/rewards';
import * as texts from '../texts';

export const TRIAL_REFUSALS = {
  failed: showError,
  noDiamonds: showBuyDiamond,
  noAttempts: toast(texts.TEXT_KRUV_LIST_ERROR_2),
  notYet: toast(texts.TEXT_KRUV_LIST_ERROR_3),
  claimed: toast(texts.TEXT_KRUV_LIST_ERROR_4),
  limit: toast(texts.TEXT_KRUV_LIST_ERROR_1),
};

export const WAVE_REFUSALS: Record<number, (() => void) | undefined> = {
  failed: showError,
  cooling: toast(texts.TEXT_KRUV_FIGHT_ERROR_5),
  notYet: toast(texts.TEXT_KRUV_FIGHT_ERROR_6),
  outOfTurn: toast(texts.TEXT_KRUV_FIGHT_ERROR_7),
  noAttempts: toast(texts.TEXT_KRUV_FIGHT_ERROR_8),
  noDiamonds: showBuyDiamond,
  limit: toast(texts.TEXT_KRUV_LIST_ERROR_1),
};
