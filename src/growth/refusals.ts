/** What the growth of heroes and of equipment says when it is refused, unless a screen has words of its own. */
import type { Reward } from '@/core/rewards';
import * as texts from '@/core/texts';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { showShortage } from '@/ui/kit/refusals';
import { COMMON_REFUSALS } from '@/ui/rewards';

export const NOT_RAISED = {
  ...COMMON_REFUSALS,
  impossible: says(texts.TEXT_ROLE_LVUP_INFO3),
  noItems: says(texts.TEXT_ROLE_LVUP_INFO4),
  limit: says(texts.TEXT_ROLE_LVUP_INFO5),
};

export const NOT_LOWERED = {
  failed: showError,
  lowest: says(texts.TEXT_ROLE_LVDOWN_INFO3),
  noDiamonds: says(texts.TEXT_ROLE_LVDOWN_INFO4),
  atBottom: says(texts.TEXT_ROLE_LVDOWN_INFO5),
};

/** Leads to the first of the materials that the server has found missing. */
export function showMissing(missing: readonly Reward[] | undefined, ownedOf: (material: Reward) => number) {
  const first = missing?.[0];
  if (first) showShortage({ ...first, owned: ownedOf(first) });
  else showTipLayer(texts.TEXT_ROLE_LVUP_INFO4);
}
