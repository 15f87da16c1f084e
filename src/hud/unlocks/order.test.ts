/*
 * Checks the order and the states that unlockRewards gives on the installed tables.
 */
import { beforeAll, expect, test } from 'vitest';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { installTables } from '../../../data';
import { levelOf } from '../../../data/hud/functions';
import { unlockRewards } from './order';

beforeAll(installTables);

test('rewards to claim come first, then the locked ones, then the claimed; what is not announced has none', () => {
  // 1 counts as claimed, while 0 and a missing key do not; the level is exactly that of 征收, which
  // is enough.
  const claims = { [FUNCTION_OPEN.TYPE_合成]: 1, [FUNCTION_OPEN.TYPE_征收]: 0 };
  const listed = unlockRewards(claims, levelOf('征收')).map(({ row, state }) => `${row.name} ${state}`);
  expect(listed.slice(0, 3)).toEqual(['过关斩将 claimable', '征收 claimable', '酪团战役 notYet']);
  expect(listed.slice(-2)).toEqual(['突破 notYet', '合成 claimed']);
});
