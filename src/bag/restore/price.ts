import { chongshenghuafei, chongzhuhuafei, tuihuahuafei, wuqituihuqhuafei } from '@/core/formulas/growth';
import { advanceRow } from '@/growth/tables';
import { pieceRow } from '../tables';

/** Ten steps, and the one to the next form or tier. */
const STEPS_PER_FORM = 11;

type Grown = { lv: number; adv: number } & ({ heroid: number } | { equipid: number });

/** In diamonds: as much as taking each step back by itself. */
export function restorePrice(entry: Grown) {
  const isHero = 'heroid' in entry;
  const form = isHero ? advanceRow(entry.heroid)?.rebirthlv : pieceRow(entry)?.breachlv;
  const steps = form === undefined ? 0 : entry.adv + STEPS_PER_FORM * (isHero ? form : form - 1);
  const [reset, step] = isHero ? [chongshenghuafei(), tuihuahuafei()] : [chongzhuhuafei(), wuqituihuqhuafei()];
  return (entry.lv > 1 ? reset : 0) + step * steps;
}
