import type { FightScript } from '@/core/fightScript';
import { actionRecord, type EffectKind } from './script';

const FULL = 1_000_000;
const unit = (pos: number, heroid: number) => ({ pos, heroid, curhp: FULL, maxhp: FULL, hp: 0 });

function skill(pos: number, kind: EffectKind, targets: number[], effect: number, atlast: number) {
  const entries = targets.map((tar) => ({ tar, effect, atlast }));
  return [actionRecord({ pos, kind: 'skill', groups: [{ [kind]: entries }] })];
}

/** The prologue: three brothers against one general before the gate. */
export const guideFightScript: FightScript = {
  unit: [unit(1, 1522511), unit(2, 1623911), unit(5, 1622711), unit(-2, 1644111)],
  battle: {
    55: skill(-2, 'e_damage', [1, 2], -299999, 200003),
    135: skill(5, 'e_heal', [1, 2], 299997, FULL),
    215: skill(1, 'e_damage', [-2], -159999, 366003),
    295: skill(2, 'e_damage', [-2], -159999, 10),
  },
  remain: 59,
};

/** What every fight plays while the start-up flags `isTest` and `isTestFight` are both set. */
export const fightScipt = guideFightScript;
