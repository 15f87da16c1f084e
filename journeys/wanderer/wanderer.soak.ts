import { MINUTE } from '@/core/clock';
import { Dice } from '../../server/core/dice';
import { type Measure, play } from '../harness';
import { SCREEN_NAMES } from '../harness/ways';
import { Findings, Walk } from './Walk';

const SEED = Number(process.env.SEED ?? 1);
const TAPS = Number(process.env.TAPS ?? 20_000);
const MINUTES = Number(process.env.MINUTES ?? Number.POSITIVE_INFINITY);
const ACCOUNTS = (process.env.ACCOUNTS ?? 'demo beginner').split(' ');

/** Taps at random on a line that fails in every way. It goes on after a fault, so that one run shows them all. */
export const measure: Measure = async () => {
  const findings = new Findings();
  for (const [index, account] of ACCOUNTS.entries()) {
    const deadline = Date.now() + (MINUTES * MINUTE) / ACCOUNTS.length;
    await play((game) => new Walk(game, account, Dice.of(SEED, index), findings).go(TAPS / ACCOUNTS.length, deadline));
  }
  const unreached = SCREEN_NAMES.filter((name) => !findings.reached.has(name));
  console.error(`${findings.taps} taps. ${unreached.length} screens were never reached: ${unreached.join(' ')}`);
  return {
    'wanderer: faults': { value: findings.faults.size, goal: 0 },
    'wanderer: taps left undone': { value: Math.max(0, TAPS - findings.taps), goal: 0 },
  };
};
