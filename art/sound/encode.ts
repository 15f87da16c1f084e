import { Mp3Encoder } from '@breezystack/lamejs';
import { SAMPLE_RATE } from './instruments';
import type { Stereo } from './room';

const KILOBITS = 80;
const FRAME_SAMPLES = 1152;
const FRAME_BYTES = (144_000 * KILOBITS) / SAMPLE_RATE;
/** The samples of silence that the encoder puts in front. */
const ENCODER_DELAY = 576;

const toPcm = (wave: Float32Array) => Int16Array.from(wave, (value) => Math.round(value * 32767));

/** In one channel, since WAV is not compressed. */
export function encodeWav([left, right]: Stereo): Buffer {
  const samples = Buffer.from(toPcm(left.map((value, i) => (value + (right[i] ?? 0)) / 2)).buffer);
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
  frame.write('Info', 36);
  frame.writeUInt32BE(0b1111, 40); // frame count, byte count, seek table and quality follow
  frame.writeUInt32BE(frames, 44);
  frame.writeUInt32BE(audio.length + FRAME_BYTES, 48);
  for (let percent = 0; percent < 100; percent++) frame[52 + percent] = Math.floor(percent * 2.56);
  frame.write('LAME3.100', 156);
  frame.writeUIntBE(delay * 4096 + padding, 177, 3);
  return frame;
}

/** A loop is encoded with a little of its end before it and of its start after it, so that both edges are true. */
export function encodeMp3(channels: Stereo, { loop }: { loop: boolean }): Buffer {
  const margin = loop ? FRAME_SAMPLES : 0;
  const withMargins = (wave: Float32Array) => {
    const extended = new Float32Array(wave.length + 2 * margin);
    extended.set(wave.subarray(wave.length - margin));
    extended.set(wave, margin);
    extended.set(wave.subarray(0, margin), margin + wave.length);
    return toPcm(extended);
  };
  const encoder = new Mp3Encoder(2, SAMPLE_RATE, KILOBITS);
  const body = Buffer.from(encoder.encodeBuffer(withMargins(channels[0]), withMargins(channels[1])));
  const audio = Buffer.concat([body, Buffer.from(encoder.flush())]);
  return Buffer.concat([gaplessFrame(audio, margin, channels[0].length), audio]);
}
