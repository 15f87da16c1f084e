import { carelessControl } from '@/engine';
import { judgeOrdersThrough } from '@/session/line/dispatch';

/** For tests and journeys: an order by tap is refused unless its control has said what is at stake. */
export function demandStakes() {
  judgeOrdersThrough(({ id }) => {
    const control = carelessControl();
    if (!control) return;
    const { name } = control.constructor;
    throw new Error(`A tap on a ${name} orders command ${id}, and does not say what is at stake, if only 'nothing'`);
  });
}
