/*
 * Plays through the real sound library in a browser, with only the network, the decoder and
 * `Sound.destroy` stubbed. An address such as '0.2' is answered with its own number, from which
 * the decoder makes a slowly rising level, so the analyser shows which piece is heard and how far
 * it has come. The count of decoded and not yet destroyed pieces tells when a change is over.
 * Module state in `audio.ts` outlives each test, so every music test first stops what is left and
 * waits for the low piece.
 */
import { Sound, sound, type webaudio } from '@pixi/sound';
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { initAudio, playMusic, playSound, stopMusic, volumes } from './audio';

/** Steady levels in place of tunes tell what is heard. They rise by the second, and so tell from where. */
const [low, middle, high] = ['0.2', '0.4', '0.6'];
const click = 'click';
/**
 * Over its 20 seconds a piece rises by 0.1, half the 0.2 between pieces, so '0.2' ends at 0.3 and
 * no level can belong to two of them.
 */
const [SECONDS, RISE] = [20, 0.005];
const decodingTakes = 100;
let isLineCut = false;
let held = 0;
let mostHeld = 0;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Dividing by the volume undoes the gain that `changeTo` sets: a sample of 0.2 played at 0.5
 * arrives as 0.1.
 */
function level() {
  const samples = new Float32Array(32);
  (sound.context as webaudio.WebAudioContext).analyser.getFloatTimeDomainData(samples);
  return (samples.at(-1) ?? 0) / volumes.music;
}

/** Waits until nothing but the piece is there to be heard, and tells the second that it has come to. */
async function secondOf(piece: string) {
  const second = () => (level() - Number(piece)) / RISE;
  // One piece held means that the one before is destroyed, so no fade mixes two levels. For '0.2'
  // a level of 0.21 is second 2, while silence gives -40 and is refused.
  await vi.waitFor(() => expect([held, second() > 0 && second() < SECONDS]).toEqual([1, true]), 5000);
  await pause(50);
  return second();
}

/** The faintest that is heard from now on. */
function faintest() {
  const levels: number[] = [];
  const listening = setInterval(() => levels.push(level()), 5);
  onTestFinished(() => clearInterval(listening));
  return () => Math.min(...levels);
}

beforeAll(() => {
  // A button that an earlier test has left on the stage would take the clicks, and click.
  const cover = document.body.appendChild(document.createElement('div'));
  cover.style.cssText = 'position: fixed; inset: 0; z-index: 1';
  vi.spyOn(window, 'fetch').mockImplementation(async (address) => {
    if (isLineCut) throw new TypeError('Failed to fetch');
    return new Response(String(address).match(/0\.\d/)?.[0]);
  });
  vi.spyOn(BaseAudioContext.prototype, 'decodeAudioData').mockImplementation(async (file, onDecoded) => {
    // Counted before the wait, so a piece still being decoded is held too. An empty file, as for
    // an address without a level, stays out of the count.
    if (file.byteLength > 0) mostHeld = Math.max(mostHeld, ++held);
    await pause(decodingTakes);
    const start = Number(new TextDecoder().decode(file));
    const piece = new AudioBuffer({ length: SECONDS * 8000, sampleRate: 8000 });
    piece.copyToChannel(
      new Float32Array(piece.length).map((_, i) => start + (RISE * i) / 8000),
      0,
    );
    onDecoded?.(piece);
    return piece;
  });
  const { destroy } = Sound.prototype;
  vi.spyOn(Sound.prototype, 'destroy').mockImplementation(function (this: Sound) {
    held--;
    destroy.call(this);
  });
  initAudio(click);
  return () => {
    cover.remove();
    stopMusic();
    vi.restoreAllMocks();
  };
});

describe('music', () => {
  beforeEach(async () => {
    stopMusic();
    mostHeld = 0;
    playMusic(low);
    await userEvent.click(document.body);
    await secondOf(low);
  });

  // First, for only what the library has not yet played with would be heard twice.
  test('stands still while the page is hidden, and what is ready by then is heard once', async () => {
    const look = () => document.dispatchEvent(new Event('visibilitychange'));
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    playMusic(high);
    look();
    await pause(500);
    const last = level();
    await pause(500);
    expect(level()).toBe(last);
    hidden.mockRestore();
    look();
    await secondOf(high);
    stopMusic();
    await vi.waitFor(() => expect(level()).toBe(0));
  });

  test('that a phone call has silenced is heard again after the next tap', async () => {
    await sound.context.audioContext.suspend();
    await userEvent.click(document.body);
    await vi.waitFor(() => expect(sound.context.audioContext.state).toBe('running'));
  });

  test('goes on until the next piece can begin, and begins where it was left', async () => {
    await pause(500);
    const left = await secondOf(low);
    const silence = faintest();
    playMusic(high);
    await secondOf(high);
    playMusic(low);
    expect((await secondOf(low)) - left).toSatisfy((gone) => gone > 0 && gone < 4);
    expect(silence()).toBeGreaterThan(0.15);
  });

  // At 0 and 50 ms the next request comes before decoding ends, at 300 ms it can fall into a fade.
  // The queue in `startMusic` keeps the count at two: the piece that plays and the one that
  // follows.
  test.each([0, 50, 300])('asked for every %i ms, is in the end what was asked for last', async (ms) => {
    const silence = faintest();
    for (const piece of [high, low, high, middle, low, middle]) {
      playMusic(piece);
      await pause(ms);
    }
    await secondOf(middle);
    expect([silence() > 0.15, mostHeld]).toEqual([true, 2]);
  });

  test('goes on when the next piece is lost, which the next tap fetches', async () => {
    isLineCut = true;
    playMusic(high);
    await pause(50);
    isLineCut = false;
    await secondOf(low);
    await userEvent.click(document.body);
    await secondOf(high);
  });

  test('ends at once, also while it changes', async () => {
    playMusic(high);
    // The low piece never passes 0.3, so more than that is the high one fading in, while both are
    // held.
    await vi.waitFor(() => expect(level()).toBeGreaterThan(0.3));
    stopMusic();
    expect(held).toBe(0);
    await vi.waitFor(() => expect(level()).toBe(0));
  });
});

test('the click is there before the first button is pressed', async () => {
  const fetched = () => vi.mocked(fetch).mock.calls.filter(([address]) => String(address).includes(click)).length;
  await userEvent.click(document.body);
  expect(fetched()).toBe(1);
  await playSound(click);
  expect(fetched()).toBe(1);
});
