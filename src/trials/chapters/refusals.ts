import { toast } from '@/ui/feedback';
import { COMMON_REFUSALS } from '@/ui/rewards';
import * as texts from '../texts';

export const TRIAL_REFUSALS = {
  ...COMMON_REFUSALS,
  noAttempts: toast(texts.TEXT_KRUV_LIST_ERROR_2),
  notYet: toast(texts.TEXT_KRUV_LIST_ERROR_3),
  claimed: toast(texts.TEXT_KRUV_LIST_ERROR_4),
  limit: toast(texts.TEXT_KRUV_LIST_ERROR_1),
};

export const WAVE_REFUSALS = {
  ...COMMON_REFUSALS,
  cooling: toast(texts.TEXT_KRUV_FIGHT_ERROR_5),
  notYet: toast(texts.TEXT_KRUV_FIGHT_ERROR_6),
  outOfTurn: toast(texts.TEXT_KRUV_FIGHT_ERROR_7),
  noAttempts: toast(texts.TEXT_KRUV_FIGHT_ERROR_8),
  limit: toast(texts.TEXT_KRUV_LIST_ERROR_1),
};
