/*
 * Checks that the sound switch silences music and effects, and that the last music asked for
 * starts when it is turned on. The engine's players are mocks, while its storage is real.
 */
import { expect, test, vi } from 'vitest';
import { playMusic, playSound, stopMusic, storage } from '@/engine';
import { openAllSound, vzSoundManager } from './sound';

vi.mock('@/engine', async () => ({
  ...(await import('@/engine/storage')),
  initAudio: vi.fn(),
  playMusic: vi.fn(),
  playSound: vi.fn(),
  stopMusic: vi.fn(),
}));

test('switched off, nothing plays; switched on again, the music asked for meanwhile does', () => {
  // Every key reads '0' here, so the '1' expected below must come from what `storage` itself has
  // kept.
  vi.stubGlobal('localStorage', { getItem: () => '0' });
  vzSoundManager.playBGM('boss');
  vzSoundManager.playEffect('click');
  openAllSound();
  expect(playMusic).not.toHaveBeenCalled();
  expect(playSound).not.toHaveBeenCalled();

  vzSoundManager.changeSound(1);
  expect(playMusic).toHaveBeenCalledExactlyOnceWith('boss', true);
  expect(storage.get('gameIsSound')).toBe('1');
  vzSoundManager.changeSound(0);
  expect(stopMusic).toHaveBeenCalledOnce();
});
