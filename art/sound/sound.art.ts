/*
 * Declares an MP3 and a WAV for each of the three pieces and for the button click; the playing
 * itself waits until `make` is called.
 */
import { rawFile } from '../outputs';
import { encodeMp3, encodeWav } from './encode';
import { click } from './instruments';
import { perform } from './orchestra';
import { BOSS_MUSIC, GAME_MUSIC, LOGIN_MUSIC } from './pieces';

/** A sound is made anew when its score or any of the code that plays it changes. */
const PLAYING_CODE = import.meta.glob(['./*.ts', '!./pieces.ts', '!./*.test.ts', '!./*.art.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

function soundFiles(name: string, score: unknown, play: () => Float32Array, loop: boolean) {
  // The score is listed beside the code because the glob leaves out pieces.ts; editing one piece
  // therefore remakes that piece alone.
  const inputs = () => [score, PLAYING_CODE];
  return [
    rawFile(`res/sound/${name}.mp3`, { inputs, make: () => encodeMp3(play(), { loop }) }),
    rawFile(`res/sound/${name}.wav`, { inputs, make: () => encodeWav(play()) }),
  ];
}

const MUSIC = { bgm_login: LOGIN_MUSIC, bgm_game: GAME_MUSIC, bgm_boss: BOSS_MUSIC };

export default [
  ...Object.entries(MUSIC).flatMap(([name, piece]) => soundFiles(name, piece, () => perform(piece), true)),
  ...soundFiles('btn', 'click', click, false),
];
