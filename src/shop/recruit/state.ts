/*
 * Feeds the recruiting values that last for a login from two commands. A successful reply of
 * either goes through takeAll, which replaces the visits and hands the fame on to takeFame.
 */
import { getTimeNow, SECOND } from '@/core/clock';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_ZL_BUY, CMD_ZL_INFO, type Offer } from './messages';
import { FAME_REGAIN_MS, NO_FAME_TIME } from './offers';

/** No update list carries fame: it is as new as the last reply about recruiting. */
export const fame = loginState<{ points: number; nextAt?: number }>(() => ({ points: 0 }));

export type Visit = Offer & { leavesAt: number };
export const visits = loginState<readonly Visit[]>(() => []);

export const offerOf = ({ id }: Offer) => getJsonDataById(res.Json.JSON_solicitationhero, 'id', id);

/** As rich text. */
export const latestRecord = loginState(() => '');

function takeFame({ fame: points, fameTime }: { fame: number; fameTime: number }) {
  fame.set({ points, nextAt: fameTime === NO_FAME_TIME ? undefined : fameTime + FAME_REGAIN_MS });
}

function takeAll(reply: { fame: number; fameTime: number; offers: Offer[]; log: { text?: string } }) {
  takeFame(reply);
  // The server sends seconds left, so they are added to the clock as the reply is taken: a time of
  // 60 gives a leavesAt one minute from now.
  visits.set(reply.offers.map((offer) => ({ ...offer, leavesAt: getTimeNow() + offer.time * SECOND })));
  // A reply without a text leaves the last record standing.
  if (reply.log.text) latestRecord.set(reply.log.text);
}

apply(CMD_ZL_INFO, { done: takeAll });

// The other outcomes of an attempt bring fame but no offers, so the visits stay as they were.
apply(CMD_ZL_BUY, { done: takeAll, other: takeFame });
