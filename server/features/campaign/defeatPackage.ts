/** The package of the boss stage last lost is on sale, once. */
import { defeatPackageOf } from '@/campaign/defeat/offer';
import { stageRow } from '@/core/stages';
import { CHARGE_TYPE } from '@/shop/tables';
import { sell } from '../purchases';
import { campaign } from './progress';

sell(CHARGE_TYPE.defeatPack, (player, { id }) => {
  const { lostOn, packagesBought } = campaign(player);
  const stage = stageRow(lostOn);
  const offer = stage && defeatPackageOf(stage);
  if (offer?.product?.id !== id) return 'closed';
  if (packagesBought.includes(lostOn)) return 'bought';
  packagesBought.push(lostOn);
  return { rewards: offer.rewards };
});
