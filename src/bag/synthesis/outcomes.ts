/*
 * Turns the server's answer to a synthesis into what the player gets to see: a notice for each
 * refusal, rewards for a success. It also reads the red points of two tabs.
 */
import { MIX_TYPE } from '@/core/bag/entries';
import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { getIsRed } from '@/session/redPoints';
import { says } from '@/ui/feedback';
import { showBuySilver } from '@/ui/rewards';
import type { MixResult } from './messages';
import { TEXT_MIX_MESSAGE3, TEXT_MIX_MESSAGE4, TEXT_MIX_MESSAGE5, TEXT_MIX_MESSAGE6 } from './texts';

export const MIX_REFUSALS = {
  noSilver: showBuySilver,
  wrongQuality: says(TEXT_MIX_MESSAGE3),
  noTarget: says(TEXT_MIX_MESSAGE4),
  full: says(TEXT_MIX_MESSAGE5),
  noItems: says(TEXT_MIX_MESSAGE6),
};

/**
 * Each result becomes a reward of one piece. A batch carries `crit` and a single synthesis
 * `crit2`, so the flag has to match the request that was made.
 */
export function mixRewards({ type, batch, results }: { type: number; batch: boolean; results: MixResult[] }): Reward[] {
  // Whatever is not of heroes counts as equipment.
  const kind = type === MIX_TYPE.TYPE_HERO ? ITEM_TYPE.TYPE_HERO : ITEM_TYPE.TYPE_EQUIP;
  return results.map(({ id, crit, crit2 }) => ({ type: kind, id, num: 1, ...(batch ? { crit } : { crit2 }) }));
}

/** For the tabs of heroes and equipment. */
export const mixRedPoints = () => [TIP_TYPE.TYPE_HERO_MIX, TIP_TYPE.TYPE_EQUIP_MIX].map(getIsRed);
