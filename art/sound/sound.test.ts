/*
 * Checks the note reader against bars counted by hand, the length of every voice in the real
 * pieces, and the rendered boss music at its peaks and its seam.
 */
import { describe, expect, test } from 'vitest';
import { SAMPLE_RATE } from './instruments';
import { readLine } from './notation';
import { perform } from './orchestra';
import * as pieces from './pieces';

describe('notation', () => {
  test('reads lengths, octaves, rests and ornaments', () => {
    expect(readLine(`6,. ^1'_ 0 /3 | - - 5__ 5__ 0_ -`).notes).toEqual([
      { start: 0, beats: 1.5, pitch: -3, approach: 0 },
      { start: 1.5, beats: 0.5, pitch: 12, approach: 2 },
      { start: 3, beats: 3, pitch: 4, approach: -2 },
      { start: 6, beats: 0.25, pitch: 7, approach: 0 },
      { start: 6.25, beats: 0.25, pitch: 7, approach: 0 },
    ]);
  });

  // In turn: only three beats, eight beats split unevenly into five and three, and a 4, which the
  // five-tone scale lacks.
  test.each(['1 2 3', '1 2 3 5 6 | 1 2 3', '1 2 4 5'])('refuses "%s"', (line) => {
    expect(() => readLine(line)).toThrow();
  });

  test('every voice of every piece fills its section', () => {
    for (const { voices = [], chords } of Object.values(pieces).flatMap(({ sections }) => sections)) {
      for (const { line } of voices) expect(readLine(line).bars, line).toBe(chords.split(' ').length);
    }
  });
});

test('the loudest section does not clip, and loops without a click or a hole', () => {
  const mix = perform({ ...pieces.BOSS_MUSIC, sections: pieces.BOSS_MUSIC.sections.slice(-1) });
  const peak = (wave: Float32Array) => wave.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  // `setLoudness` bends peaks towards 0.55 + 0.33 = 0.88, which leaves a little room below this
  // limit.
  expect(peak(mix)).toBeLessThan(0.9);

  const margin = SAMPLE_RATE / 100;
  const seam = Float32Array.of(...mix.subarray(-margin), ...mix.subarray(0, margin));
  const steps = seam.subarray(1).map((value, i) => value - (seam[i] ?? 0));
  // This step leads from the loop's last sample to its first, and must be smaller than the largest
  // step within 10 milliseconds around it.
  const [across] = steps.subarray(margin - 1);
  expect(Math.abs(across ?? 1)).toBeLessThan(peak(steps.with(margin - 1, 0)));
  expect(peak(mix.subarray(0, margin))).toBeGreaterThan(peak(mix.subarray(-margin)) / 3);
});
