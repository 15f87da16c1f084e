import { beforeAll, expect, test } from 'vitest';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { installTables } from '../../../data';
import { unlockRewards } from './order';

beforeAll(installTables);

test('rewards to claim come first, then the locked ones, then the claimed; what is not announced has none', () => {
  const claims = { [FUNCTION_OPEN.TYPE_合成]: 1, [FUNCTION_OPEN.TYPE_征收]: 0 };
  const listed = unlockRewards(claims, 15).map(({ row, state }) => `${row.conditionnum} ${state}`);
  expect(listed.slice(0, 3)).toEqual(['10 claimable', '15 claimable', '20 notYet']);
  expect(listed.slice(-2)).toEqual(['90 notYet', '3 claimed']);
});
