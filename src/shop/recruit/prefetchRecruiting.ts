import { heroRow } from '@/core/heroes/tables';
import { silent } from '@/core/net';
import type { View } from '@/ui/screens';
import { CMD_ZL_INFO, type Offer } from './messages';
import { offerOf } from './state';

const SCENES = ['bg', 4, 5, 6].map((name) => `res/ui/zhaolan_${name}.png`);
const CARDS_IN_SIGHT = 4;

const figureOf = (offer: Offer) => heroRow(offerOf(offer)?.heroid ?? 0)?.animation ?? [];

/** For the screen that leads to recruiting. Only the server knows who is visiting, so it is asked ahead too. */
export function prefetchRecruiting(door: View) {
  const fetchFigures = ({ offers }: { offers: Offer[] }) =>
    door.prefetch(offers.slice(0, CARDS_IN_SIGHT).flatMap(figureOf));
  door.prefetch(SCENES);
  door.askAhead(() => door.ask(CMD_ZL_INFO, {}, { done: fetchFigures, failed: silent }));
}
