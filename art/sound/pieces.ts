/*
 * Holds three looping scores as data: strings of notes, chords, plucking patterns and drum letters
 * that `perform` turns into samples. Shared lines lie in RIVER, MARCH and SIEGE, and the sections
 * of a piece give them to different instruments, so a change to one line is heard wherever that
 * line is used. A section lasts as many bars as `chords` has groups, and each voice must come out
 * at exactly that number or `play` throws. The line collections stay unexported, because the test
 * takes everything exported here for a piece with sections.
 */
import type { Piece } from './orchestra';

/**
 * In hertz. The other pitches follow from it by semitones: the tune's opening `6,` has pitch -3
 * and sounds at 349.23 * 2 ** (-3 / 12), about 293.7 Hz.
 */
const F4 = 349.23;
const G4 = 392;

/**
 * In a line of notes `_` makes half a beat and `__` a quarter, a dot adds half, `-` holds one beat
 * more, `0` rests, and `,` and `'` go an octave down and up. The tune's first bar thus counts 2 +
 * 0.5 + 0.5 + 1 = 4 beats. Notes may wrap over lines, but chords and drums are split at single
 * spaces and must not. The seventh chord group, `15`, gives two beats to root 1 and two to root 5.
 * `echo` answers while the tune holds its last note in bars 4 and 8.
 */
const RIVER = {
  tune: `6, - 1_ 2_ 3 | ^5. 3_ 2 - | 3 2_ 1_ 6, 1_ 2_ | /3 - - 0 |
         5 5_ 6_ ^1'. 6_ | 5 3_ 5_ 2 - | 3. 5_ 2_ 1_ 5,_ 1_ | ^6, - - 0`,
  chords: '6 5 6 3 1 5 15 6',
  echo: `0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 6_ 5_ 3_ 2_ 3 | 0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 3_ 2_ 1_ 2_ /6`,
  height: `/6 - 1'_ 6_ 5_ 6_ | ^1' - - 6_ 1'_ | 2'. 3'_ 2'_ 1'_ 6_ 1'_ | ^5 - - 0 |
           6. 1'_ 6_ 5_ 3 | 2 3_ 5_ ^6 5_ 3_ | 2. 3_ 5 1_ 2_ | ^3 - - 0`,
  heightChords: '6 1 2 5 6 2 5 3',
  descant: `3 - - - | 2 - 5 - | 6 - - 5 | 6 - 5 0 | 3' - - - | 2' - 1' 6 | 5 - - - | ^6 - - 0`,
};

/** 大江东去: slow and wide, in the mode on 6. The xiao sings, the zither answers. */
export const LOGIN_MUSIC: Piece = {
  key: F4,
  tempo: 72,
  room: 2.8,
  loudness: -20,
  drumLevel: 0.34,
  sections: [
    {
      chords: '6 6',
      gong: true,
      organ: true,
      zither: '0.1.2.34',
      voices: [{ on: 'bell', line: `6 - 3' - | 2' 1' 6 -` }],
    },
    {
      chords: RIVER.chords,
      zither: '012.3.2.',
      bass: '0...',
      voices: [
        { on: 'xiao', line: RIVER.tune },
        { on: 'zither', line: RIVER.echo, level: 0.6 },
      ],
    },
    {
      chords: RIVER.heightChords,
      sweep: true,
      organ: true,
      zither: '01234321',
      bass: '0.1.',
      drums: ['D....... D.....t. D....... D...t.tt'],
      voices: [{ on: 'dizi', line: RIVER.height, level: 0.9 }],
    },
    {
      chords: RIVER.chords,
      gong: true,
      organ: true,
      zither: '0.1.2.1.',
      bass: '0..1',
      drums: ['D..tD... D.....t.'],
      voices: [
        { on: 'lute', line: RIVER.tune },
        { on: 'xiao', line: RIVER.descant, level: 0.6 },
      ],
    },
    {
      chords: '2 5',
      zither: '0.1.2...',
      voices: [{ on: 'zither', line: '2. 3_ /6 5_ 3_ | 2 1_ 6,_ /5, -', level: 0.8 }],
    },
  ],
};

/**
 * `ford` and `fordAnswer` take turns bar by bar and overlap only in the eighth, where the answer
 * enters one beat after the held 2 begins. `answer` has to suit two instruments at once, since the
 * last section but one doubles it an octave lower. A drum line shorter than its section starts
 * over, so the four bars of `step` play twice in eight. Eight characters to a bar are half a beat
 * each: in `D...k.t.` the k falls on beat 2 and the t on beat 3, counted from 0.
 */
const MARCH = {
  call: `3 3_ 5_ ^6 5_ 3_ | 5. 6_ 5 - | 3_ 5_ 6_ 1'_ 6_ 5_ 3_ 1_ | ^2 - - 0 |
         3 3_ 5_ ^6 1'_ 6_ | 5. 3_ 2 1_ 2_ | 3_ 5_ 2_ 3_ 1 6,_ 1_ | ^5, - - 0`,
  callChords: '1 1 6 5 6 5 16 5',
  answer: `3_ 2__ 3__ 5_ 3__ 5__ /6 5_ 3_ | 5_ 3__ 5__ 6_ 1'_ 5 - | 3_ 5_ 6_ 1'_ 6__ 1'__ 6__ 5__ 3_ 1_ | 2. 3_ /2 - |
           3_ 2__ 3__ 5_ 6_ /1' 2'_ 1'_ | 6_ 1'_ 5_ 3_ 2 1_ 2_ | 3_ 5_ 2_ 3_ 2_ 1_ 6,_ 2_ | /1 - - 0`,
  answerChords: '1 1 6 5 1 62 5 1',
  hills: `/6. 5_ 6 1' | ^2' - 1'_ 2'_ 6 | 5. 6_ 1'_ 6_ 5_ 2_ | ^3 - - 0 |
          2. 3_ 5 6_ 5_ | ^1' 6_ 5_ 3 5_ 6_ | 2 2_ 3_ 6_ 5_ 3_ 2_ | /5 - - 0`,
  hillsChords: '6 2 5 1 2 6 2 5',
  overHills: `3 - - - | 6 - - 0 | 2 - - - | 1 - 5 0 | 6 - - - | 3 - - 0 | 6, - 1 - | 2 - - 0`,
  ford: `6,_ 1_ 2_ 3_ 2 6, | 0 0 0 0 | 2_ 3_ 5_ 6_ 5 2 | 0 0 0 0 |
         6_ 6_ 5_ 3_ 2_ 3_ 5 | 0 0 0 0 | 2_ 2_ 1_ 6,_ 1_ 2_ 3_ 5_ | 2 - - 0`,
  fordAnswer: `0 0 0 0 | 6_ 5_ 3_ 5_ ^3 - | 0 0 0 0 | 1'_ 6_ 5_ 6_ ^5 - |
               0 0 0 0 | 3_ 3_ 2_ 1_ ^6, - | 0 0 0 0 | 0 5_ 6_ 5 -`,
  fordChords: '6 6 2 5 1 6 2 5',
  dusk: `/3 - 2 1 | 6, - - 1_ 2_ | /3 5 6 5_ 3_ | 2 - - - | 1 - 2 3 | /6 - 5 3 | 2. 3_ 1 6, | /5, - - -`,
  duskChords: '1 6 1 2 1 6 2 5',
  duskBells: `0 0 0 0 | 0 0 6 - | 0 0 0 0 | 0 0 2' - | 0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 2' 5 -`,
  step: 'D...k.t. D..tk... D...k.t. D.t.k.tt',
};

/** 千里行军: an easy march that is heard for hours, so the tune changes hands and the drums often rest. */
export const GAME_MUSIC: Piece = {
  key: G4,
  tempo: 92,
  room: 2,
  loudness: -21,
  drumLevel: 0.3,
  sections: [
    {
      chords: MARCH.callChords,
      zither: '0.213.21',
      bass: '0...',
      drums: ['..k...k. ..k...kk'],
      voices: [{ on: 'dizi', line: MARCH.call, level: 0.85 }],
    },
    {
      chords: MARCH.answerChords,
      lute: '..2...21',
      bass: '0.1.',
      organ: true,
      drums: [MARCH.step],
      voices: [{ on: 'zither', line: MARCH.answer }],
    },
    {
      chords: MARCH.hillsChords,
      sweep: true,
      zither: '01234321',
      bass: '0..1',
      organ: true,
      drums: [MARCH.step],
      voices: [{ on: 'dizi', line: MARCH.hills, level: 0.85 }],
    },
    {
      chords: MARCH.fordChords,
      zither: '0..1..2.',
      bass: '0...',
      drums: ['k..k..k. t.......'],
      voices: [
        { on: 'lute', line: MARCH.ford },
        { on: 'xiao', line: MARCH.fordAnswer, level: 0.85 },
      ],
    },
    {
      chords: MARCH.hillsChords,
      zither: '0.1.2.1.',
      bass: '0.1.',
      drums: ['D.....t. D...t...'],
      voices: [
        { on: 'lute', line: MARCH.hills, level: 0.9 },
        { on: 'xiao', line: MARCH.overHills, level: 0.55 },
      ],
    },
    {
      chords: MARCH.answerChords,
      sweep: true,
      zither: '02130213',
      bass: '0.1.',
      organ: true,
      drums: [MARCH.step, 'c... .... .... ....'],
      voices: [
        { on: 'dizi', line: MARCH.answer, level: 0.8 },
        { on: 'lute', line: MARCH.answer, octave: -1, level: 0.45 },
      ],
    },
    {
      chords: MARCH.duskChords,
      zither: '0.1.....',
      organ: true,
      voices: [
        { on: 'zither', line: MARCH.dusk, level: 0.9 },
        { on: 'bell', line: MARCH.duskBells, level: 0.7 },
      ],
    },
  ],
};

/**
 * The number of characters in a drum bar sets its timing. `gallop` has sixteen, so each is a
 * quarter of a beat: in `D.ttD.t.D.ttD.t.` the D falls on every beat and the first two t on 0.5
 * and 0.75. One dot too many or too few shifts every stroke after the first. Such slips pass
 * silently, as do an unknown drum letter, chord root or string number, which just leave a gap; a
 * tone outside the scale or an uneven bar of notes throws.
 */
const SIEGE = {
  charge: `6,_ 6,__ 6,__ 1_ 6,_ 2_ 1_ 6,_ 5,_ | 6,_ 1_ 2_ 3_ 6, - | 3_ 3__ 3__ 5_ 3_ 2_ 1_ 2_ 5_ | 3 - - 2_ 3_ |
           6_ 6__ 6__ 5_ 6_ 3_ 5_ 2_ 3_ | 1_ 2_ 3_ 5_ 2 - | 3_ 2_ 1_ 2_ 1_ 6,_ 5,_ 1_ | 6, - - 0`,
  chargeChords: '6 6 1 3 6 2 5 6',
  banners: `/6 - - 5_ 6_ | ^1' - 6 5 | /6. 5_ 3 2_ 5_ | ^3 - - 0 |
            /2' - - 1'_ 2'_ | ^3' - 2' 1' | 2'. 1'_ 6 5_ 1'_ | ^6 - - 0`,
  bannersChords: '6 1 2 3 2 1 5 6',
  ambush: `3 - - - | 5 - 3 2 | 3 - - - | 0 0 2_ 3_ 5_ 6_ | 1' - - - | 2' - 1' 6 | 5 - 6 - | 3 - - -`,
  ambushChords: '6 5 6 6 1 2 5 3',
  gallop: 'D.ttD.t.D.ttD.t. D.ttD.t.D.ttD.t. D.ttD.t.D.ttD.t. D.ttD.ttD.D.tttt',
  stride: 'D..D..t. D..D.ttt',
};

/** 兵临城下: war drums at the gallop under a lute, in the mode on 6. */
export const BOSS_MUSIC: Piece = {
  key: F4,
  tempo: 136,
  room: 1.6,
  loudness: -18.5,
  drumLevel: 0.44,
  sections: [
    { chords: '6 6 6 5', gong: true, lute: '00200212', bass: '0..0..0.', drums: [SIEGE.stride] },
    {
      chords: SIEGE.chargeChords,
      bass: '0..0..1.',
      zither: '0..1..2.',
      drums: [SIEGE.gallop],
      voices: [{ on: 'lute', line: SIEGE.charge, level: 1.2 }],
    },
    {
      chords: SIEGE.bannersChords,
      sweep: true,
      organ: true,
      lute: '02120212',
      bass: '0.0.1.0.',
      drums: [SIEGE.stride, 'c... ..c.'],
      voices: [{ on: 'dizi', line: SIEGE.banners }],
    },
    {
      chords: SIEGE.ambushChords,
      zither: '0.100.1.',
      bass: '0...',
      drums: ['D....... k.kk.k.k D....... k.k.tttt'],
      voices: [{ on: 'lute', line: SIEGE.ambush }],
    },
    { chords: '6 6 6 6', gong: true, bass: '0..0..0.', drums: [SIEGE.gallop, '..k...k. ..k..kk.'] },
    {
      chords: SIEGE.chargeChords,
      bass: '0..0..1.',
      zither: '01210121',
      drums: [SIEGE.gallop, 'c... ....'],
      voices: [
        { on: 'dizi', line: SIEGE.charge, octave: 1, level: 0.7 },
        { on: 'lute', line: SIEGE.charge },
      ],
    },
    {
      chords: SIEGE.bannersChords,
      sweep: true,
      organ: true,
      zither: '01234321',
      bass: '0.0.1.0.',
      drums: [SIEGE.gallop, 'c.c.'],
      voices: [
        { on: 'dizi', line: SIEGE.banners },
        { on: 'lute', line: SIEGE.banners, octave: -1, level: 0.8 },
      ],
    },
  ],
};
