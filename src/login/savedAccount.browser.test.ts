/*
 * Checks which account is offered when the name in plain storage has changed or gone since the
 * password was saved.
 */
import { expect, onTestFinished, test } from 'vitest';
import { storage } from '@/engine';
import { loadUserData, saveUserData } from './savedAccount';

test.each([
  ['its own', 'guanyu', { userName: 'guanyu', passWord: 'taoyuan' }],
  ['no', 'caocao', { userName: 'caocao', passWord: '' }],
  ['the kept', undefined, { userName: 'guanyu', passWord: 'taoyuan' }],
])('%s password is offered to the account that was played last: %s', async (_, last, offered) => {
  // Registered before the save, so that the emptying also runs when the expectation fails.
  onTestFinished(() => saveUserData({ userName: '', passWord: '' }));
  await saveUserData({ userName: 'guanyu', passWord: 'taoyuan' });
  // Of the two stores, either may have had no room for the next account.
  if (last) storage.set('userName', last);
  else storage.remove('userName');
  expect(await loadUserData()).toEqual(offered);
});
