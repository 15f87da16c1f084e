/*
 * Checks how a curtain looks the moment it is made, before its fade-in has advanced: the painting
 * depends on the flag, the progress display starts unseen either way.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshGame } from '@/ui/testing';
import { Curtain } from './Curtain';

beforeEach(freshGame);

test.each([
  ['stays in sight after the login', true, 1],
  ['waits after any other scene, so that it does not flash by', false, 0],
])('its painting %s', (_, isAfterLogin, alpha) => {
  const { spr, progressBar } = new Curtain(isAfterLogin, () => {});
  expect([spr.alpha, progressBar.parent?.alpha]).toEqual([alpha, 0]);
});
