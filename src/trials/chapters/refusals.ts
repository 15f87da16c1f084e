/*
 * Pairs the refusals of the trial requests and of the wave request with the words to show, on top
 * of the common ones; the keys have to match the outcome names in messages.ts.
 */
import { says } from '@/ui/feedback';
import { COMMON_REFUSALS } from '@/ui/rewards';
import * as texts from '../texts';

export const TRIAL_REFUSALS = {
  ...COMMON_REFUSALS,
  noAttempts: says(texts.TEXT_KRUV_LIST_ERROR_2),
  notYet: says(texts.TEXT_KRUV_LIST_ERROR_3),
  claimed: says(texts.TEXT_KRUV_LIST_ERROR_4),
  limit: says(texts.TEXT_KRUV_LIST_ERROR_1),
};

export const WAVE_REFUSALS = {
  ...COMMON_REFUSALS,
  cooling: says(texts.TEXT_KRUV_FIGHT_ERROR_5),
  notYet: says(texts.TEXT_KRUV_FIGHT_ERROR_6),
  outOfTurn: says(texts.TEXT_KRUV_FIGHT_ERROR_7),
  noAttempts: says(texts.TEXT_KRUV_FIGHT_ERROR_8),
  limit: says(texts.TEXT_KRUV_LIST_ERROR_1),
};
