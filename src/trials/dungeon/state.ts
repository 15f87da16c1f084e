import { fought } from '@/core/net';
import { total } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import {
  CMD_ZSFB_FIGHT,
  CMD_ZSFB_SHOP_BUY,
  DUNGEON_INFO,
  DUNGEON_SHOP,
  type DungeonProgress,
  type StarShop,
} from './messages';
import { FULL_STARS, stagesOf } from './tables';

/** Its watchers hear of a fight's outcome only when the fight has been left. */
export const dungeonProgress = total<DungeonProgress>();
export const starShop = loginState<StarShop>();

export const starsOf = (id: number) => dungeonProgress.get()?.stars?.find((entry) => entry.id === id)?.star ?? 0;

/** Where a difficulty opens: at the first stage with a star to win, or else at its end. */
export function openingStage(hard: number) {
  const stages = stagesOf(hard);
  return stages.find(({ id }) => starsOf(id) < FULL_STARS) ?? stages.at(-1);
}

const takeProgress = ({ progress }: { progress: DungeonProgress }) => dungeonProgress.set(progress);
const takeShop = ({ shop }: { shop: StarShop }) => starShop.set(shop);

apply(DUNGEON_INFO, { done: takeProgress });
apply(CMD_ZSFB_FIGHT, fought(takeProgress));
apply(DUNGEON_SHOP, { done: takeShop });
apply(CMD_ZSFB_SHOP_BUY, { done: takeShop });
