/*
 * Checks that CountSkillInfo joins a skill's two phrases, fills in values that grow with the
 * level, and leaves out a slot whose type is -1.
 */
import { expect, test } from 'vitest';
import type { SkillRow } from '@/core/heroes/tables';
import { CountSkillInfo } from './skills';

const ANGER = {
  type: [1001, 1008],
  describe: ['造成攻击力%s%的伤害', '并在%s秒内降低%s%物防'],
  parameter1: [5400, 200],
  promote1: [40, 0],
  parameter1type: [1, 2],
  parameter2: [-1, 500],
  promote2: [0, 5],
  parameter2type: [-1, 2],
} as SkillRow;
/**
 * At level 10 the value is 300 + 9 * 12 = 408, shown undivided because its kind is 0.
 */
const PASSIVE = {
  ...ANGER,
  type: [2001, -1],
  describe: ['增加%s攻击', '-1'],
  parameter1: [300],
  promote1: [12],
  parameter1type: [0],
};

test.each([
  [ANGER, 1, '造成攻击力154%的伤害并在2秒内降低5%物防'],
  [ANGER, 2, '造成攻击力154.4%的伤害并在2秒内降低5.05%物防'],
  [ANGER, 100, '造成攻击力193.6%的伤害并在2秒内降低9.95%物防'],
  [PASSIVE, 10, '增加408攻击'],
])('the words of a skill follow its level (%#)', (row, level, words) => {
  expect(CountSkillInfo(row, level)).toBe(words);
});
