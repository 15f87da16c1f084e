// The two events are held like totals: they change on screen once a fight has been left or a chest has opened.
import { getTimeNow } from '@/core/clock';
import { fought } from '@/core/net';
import { total } from '@/session';
import { apply } from '@/session/line';
import {
  CMD_BWZQ_INFO,
  CMD_TFLB_FIGHT,
  CMD_TFLB_GUWU,
  CMD_TFLB_INFO,
  CMD_TFLB_REWARD,
  type LvBuRecord,
} from './messages';
import { type BossStanding, brideStanding, lvBuStanding } from './standing';
import { type BrideRow, brideAt } from './tables';

/**
 * Holds the cheering beside the standing, since both arrive in the same record.
 */
export const lvBu = total<BossStanding & { cheerPercent: number; cheerPrice: number }>();
export const brideContest = total<BossStanding & { bride: BrideRow }>();

/**
 * Each of his four commands answers with the full record, so the state is replaced whole and never
 * patched.
 */
function takeLvBu({ event }: { event: LvBuRecord }) {
  lvBu.set({ ...lvBuStanding(event, getTimeNow()), cheerPercent: event.mybuff / 100, cheerPrice: event.nextbuffcost });
}

apply(CMD_TFLB_INFO, { done: takeLvBu });
apply(CMD_TFLB_GUWU, { done: takeLvBu });
apply(CMD_TFLB_REWARD, { done: takeLvBu });
apply(CMD_TFLB_FIGHT, fought(takeLvBu));

apply(CMD_BWZQ_INFO, {
  done({ event, own }) {
    // The row supplies the rest and the chest's waiting time. An index outside the table gives no
    // bride, and the contest is then cleared.
    const bride = brideAt(event.index);
    brideContest.set(bride && { ...brideStanding(event, own, bride, getTimeNow()), bride });
  },
});
