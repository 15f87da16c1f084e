import * as texts from '@/core/texts';
import { showError, toast } from '@/ui/feedback';
import { showBuySilver } from '@/ui/rewards';

export const STRENGTHEN_REFUSALS = {
  2: showError,
  3: toast(texts.TEXT_ROLE_LVUP_INFO3),
  4: toast(texts.TEXT_ROLE_LVUP_INFO4),
  5: toast(texts.TEXT_ROLE_LVUP_INFO5_3),
  6: showBuySilver,
};

export const UNDO_REFUSALS = {
  2: showError,
  3: toast(texts.TEXT_ROLE_LVDOWN_INFO3),
  4: toast(texts.TEXT_ROLE_LVDOWN_INFO4),
  5: toast(texts.TEXT_ROLE_LVDOWN_INFO5),
};
