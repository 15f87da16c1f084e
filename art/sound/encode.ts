import { Mp3Encoder } from '@breezystack/lamejs';
import { SAMPLE_RATE } from './instruments';

/** In one channel: music is a large part of what a new player loads, and phones play it through one speaker. */
const KILOBITS = 48;
const FRAME_SAMPLES = 1152;
const FRAME_BYTES = (144_000 * KILOBITS) / SAMPLE_RATE;
/** The samples of silence that the encoder puts in front. */
const ENCODER_DELAY = 576;
/** After a frame's header and the side information of one channel. */
const TAG_START = 21;

const toPcm = (wave: Float32Array) => new Int16Array(wave.map((value) => Math.round(value * 32767)));

export function encodeWav(wave: Float32Array): Buffer {
  const samples = Buffer.from(toPcm(wave).buffer);
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + samples.length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16); // length of the format block
  header.writeUInt16LE(1, 20); // plain samples
  header.writeUInt16LE(1, 22); // channels
  header.writeUInt32LE(SAMPLE_RATE, 24);
  header.writeUInt32LE(SAMPLE_RATE * 2, 28); // bytes a second
  header.writeUInt16LE(2, 32); // bytes a sample
  header.writeUInt16LE(16, 34); // bits a sample
  header.write('data', 36);
  header.writeUInt32LE(samples.length, 40);
  return Buffer.concat([header, samples]);
}

/** The silent first frame that tells a decoder how many samples to drop at each end; without it a loop stumbles. */
function gaplessFrame(audio: Buffer, leadIn: number, samples: number): Buffer {
  const frames = Math.floor(audio.length / FRAME_BYTES);
  const delay = ENCODER_DELAY + leadIn;
  const padding = frames * FRAME_SAMPLES - delay - samples;
  const frame = Buffer.alloc(FRAME_BYTES);
  audio.copy(frame, 0, 0, 4);
  const tag = frame.subarray(TAG_START);
  tag.write('Info', 0);
  tag.writeUInt32BE(0b1111, 4); // frame count, byte count, seek table and quality follow
  tag.writeUInt32BE(frames, 8);
  tag.writeUInt32BE(audio.length + FRAME_BYTES, 12);
  for (let percent = 0; percent < 100; percent++) tag[16 + percent] = Math.floor(percent * 2.56);
  tag.write('LAME3.100', 120);
  tag.writeUIntBE(delay * 4096 + padding, 141, 3);
  return frame;
}

/** A loop is encoded with a little of its end before it and of its start after it, so that both edges are true. */
export function encodeMp3(wave: Float32Array, { loop }: { loop: boolean }): Buffer {
  const margin = loop ? FRAME_SAMPLES : 0;
  const extended = new Float32Array(wave.length + 2 * margin);
  extended.set(wave.subarray(wave.length - margin));
  extended.set(wave, margin);
  extended.set(wave.subarray(0, margin), margin + wave.length);
  const encoder = new Mp3Encoder(1, SAMPLE_RATE, KILOBITS);
  const body = Buffer.from(encoder.encodeBuffer(toPcm(extended)));
  const audio = Buffer.concat([body, Buffer.from(encoder.flush())]);
  return Buffer.concat([gaplessFrame(audio, margin, wave.length), audio]);
}
