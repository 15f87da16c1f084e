import { SECOND } from '@/core/clock';
import { zhaolanhuafeihiufushijian } from '@/core/formulas/limits';
import { NONE } from '@/core/numbers';
import type { OfferRow } from '../tables';

export const FAME_REGAIN_MS = zhaolanhuafeihiufushijian() * SECOND;
export const NO_FAME_TIME = -1;
export const COOLDOWN_SECONDS = 3;

/** The attempts that an offer allows, by how many times they cost and promise. */
export const multiplesOf = ({ tenfold }: OfferRow) => (tenfold === NONE ? [1] : [1, 10]);

export const percentOf = ({ probability }: OfferRow, multiple: number) => multiple * Math.floor(probability / 100);
