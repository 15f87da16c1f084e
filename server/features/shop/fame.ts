/** Fame comes back up to the limit of the player's office. Others `grant` it like any reward, also beyond that limit. */
import { ITEM_TYPE } from '@/core/enums';
import { FAME_REGAIN_MS, NO_FAME_TIME } from '@/shop/recruit/offers';
import { attempts, consoleCommand, type Player, rewardKind, wholeNumber } from '../../core';
import { officeOf } from '../city/office';

const fame = attempts('fame', { free: (player) => officeOf(player).limit, regain: FAME_REGAIN_MS });

/** As the replies about recruiting carry it. */
export function fameStanding(player: Player) {
  const { left, regainAt } = fame(player);
  return { fame: left, fameTime: regainAt ? regainAt - FAME_REGAIN_MS : NO_FAME_TIME };
}

rewardKind(ITEM_TYPE.TYPE_名望, {
  give: (player, _, num) => fame(player).add(num),
  take: (player, _, num) => fame(player).add(-num),
  owned: (player) => fame(player).left,
});

consoleCommand('fame POINTS: sets the fame', (player, points) => {
  fame(player).add(Math.max(0, wholeNumber(points)) - fame(player).left);
});
