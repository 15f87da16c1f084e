/*
 * Lets the Wanderer loose on small made-up screens and checks what he reaches and when he gives
 * up. The chances are computed from a fixed seed, so runs repeat exactly.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { range } from '@/core/numbers';
import { Box, stage } from '@/engine';
import { UI_Name_CenterMenu, UI_Name_Mail } from '@/ui/screens';
import { vzSoundManager } from '@/ui/sound';
import { freshGame } from '@/ui/testing';
import { Proofreader } from './proofreader';
import { Wanderer } from './Wanderer';

beforeEach(freshGame);
// The Wanderer mutes the sound when he is made.
afterEach(() => vzSoundManager.changeSound(1));

/** A screen of five controls in a column, and the rows that have been tapped. */
function column(name: string) {
  const view = stage.add(new Box({ name, width: 640, height: 1136, takesInput: true }));
  const tapped = new Set<number>();
  for (const row of range(1, 5))
    view.add(new Box({ y: 100 * row, width: 90, height: 90 })).onTap(() => tapped.add(row));
  stage.frame(0);
  return { view, tapped };
}

function wander(taps: number) {
  let state = 1;
  function chance() {
    // With a prime modulus and a start of 1 the state never becomes 0, so Math.log(chance()) stays
    // finite.
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  }
  return new Wanderer(chance, new Proofreader()).wander(taps);
}

test('he taps all that a finger can reach, also what has not been drawn yet', async () => {
  const { view, tapped } = column(UI_Name_CenterMenu);
  // Covers row 2 without listening itself, which is why 2 is missing below; 9 is added after the
  // frame.
  view.add(new Box({ y: 200, width: 640, height: 100, takesInput: true }));
  view.add(new Box({ y: 900, width: 90, height: 90 })).onTap(() => tapped.add(9));
  await wander(20);
  expect([...tapped].sort()).toEqual([1, 3, 4, 5, 9]);
});

test('a screen without a way out is a fault', async () => {
  column(UI_Name_Mail);
  // 1000 taps exceed the 500 steps he endures on one screen.
  await expect(wander(1000)).rejects.toThrow('No way out of MailLayer');
});
