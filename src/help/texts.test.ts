/*
 * Holds the odds printed on two help pages against the weights in the tables, for each of the four
 * prize sets.
 */
import { beforeAll, expect, test } from 'vitest';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { installTables } from '../../data';
import { TEXT_DES_HLZP, TEXT_DES_XIYOUZHAOHUAN } from './texts';

// The pages read the tables when they are called, so the tables must be in place first.
beforeAll(installTables);

const WHEEL_TICKET = 51048;
/**
 * Takes whole percentages that follow a full-width colon, in page order: '：12%' gives 12, while
 * '：12.5%' is not matched.
 */
const published = (page: string) => [...page.matchAll(/：(\d+)%/g)].map(([, percent]) => Number(percent));
const sum = (weights: number[]) => weights.reduce((total, weight) => total + weight, 0);
const inPercent = (bands: number[][]) => bands.map((band) => (100 * sum(band)) / sum(bands.flat()));

// The pages are built from set 1 alone, so passing for all four kinds also shows that the sets
// agree.
test.each([1, 2, 3, 4])('the published odds are those of prize set %i', (kind) => {
  const cells = tableRows(res.Json.JSON_act_actturntable).filter(({ type }) => type === kind);
  const weights = (isTicket: boolean) =>
    cells.filter(({ rewardid }) => (rewardid === WHEEL_TICKET) === isTicket).map(({ weight }) => Number(weight));
  const prizes = weights(false);
  expect(published(TEXT_DES_HLZP())).toEqual(inPercent([weights(true), prizes.slice(0, 3), prizes.slice(3)]));

  const pool = tableRows(res.Json.JSON_actcallingrare).find(({ group }) => group === kind)?.percent as number[];
  expect(published(TEXT_DES_XIYOUZHAOHUAN())).toEqual(inPercent([pool.slice(0, 1), pool.slice(1, 4), pool.slice(4)]));
});
