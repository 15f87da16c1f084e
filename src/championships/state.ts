import { total } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_TXDY_XZS_FLUSH, CMD_TXDY_XZS_INFO, type GroupStage, type SeasonInfo } from './messages';

/** What the championship's hub shows, and the screens above it read. */
export const season = loginState<SeasonInfo>();

/** A total, so that the screen beneath a fight does not give its result away. */
export const groupStage = total<GroupStage>();

apply(CMD_TXDY_XZS_INFO, { done: ({ info }) => groupStage.set(info) });
apply(CMD_TXDY_XZS_FLUSH, {
  done: ({ info: { vs, refreshtimes } }) => groupStage.update((known) => known && { ...known, vs, refreshtimes }),
});
