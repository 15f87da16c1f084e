/*
 * Checks the wire format as hex, and by decoding what was encoded. The encoders share one writer,
 * so nothing of one message may show in the next. Decoding unscrambles in place, so a frame is
 * compared before it is decoded.
 */
import { describe, expect, test } from 'vitest';
import { BufferReader, BufferWriter } from './buffer';
import { decodeRequestFrame, decodeServerMessage, encodeRequestFrame, encodeServerMessage } from './frames';

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');
const reader = (text: string) => new BufferReader(Buffer.from(text, 'hex'));
const header = (key: number) => ({ id: 2221, count: 1, time: 2 ** 32 + 2, key });
/**
 * The id, count and time, 20 bytes; the key byte that completes the header differs by test.
 */
const HEADER = '000008ad' + '0000000000000001' + '0000000100000002';

describe('request frames', () => {
  test('without a key: the length, then the message', () => {
    expect(hex(encodeRequestFrame(header(0), (to) => to.writeInt(7)))).toBe(`00000019${HEADER}0000000007`);
  });

  test('with a key: the scrambled storage and sixteen zeros, whatever the message before it held', () => {
    encodeRequestFrame(header(0), (to) => to.writeString('an earlier, longer message'));
    const frame = encodeRequestFrame(header(0x5a), (to) => to.writeInt(7));
    // 0x30 is 32 bytes of storage plus 16 zeros. The key byte itself stays in the clear, 7 becomes
    // 5a5a5a5d, and the 7 unused storage bytes, being zero, show the key.
    expect(hex(frame)).toBe(`00000030${HEADER}5a5a5a5a5d${'5a'.repeat(7)}${'00'.repeat(16)}`);
    const { body } = decodeRequestFrame(frame);
    expect([body.readInt(), body.readLong(), body.readLong()]).toEqual([7, 0, 0]);
  });

  test.each([
    ['doubles', (to: BufferWriter) => [to.writeInt(1), to.writeLong(1)], 64],
    ['grows to the end of a long write', (to: BufferWriter) => to.writeString('x'.repeat(2000)), 2025],
    ['doubles from there', (to: BufferWriter) => [to.writeString('x'.repeat(100)), to.writeBool(true)], 250],
  ])('the storage %s', (_, write, storage) => {
    // After the 21-byte header, 4 + 8 bytes pass 32, which gives 64; 4 + 2000 end at 2025; 4 + 100
    // end at 125, and one byte more doubles that.
    expect(encodeRequestFrame(header(1), write)).toHaveLength(4 + storage + 16);
  });

  test('a cut frame is refused', () => {
    const frame = encodeRequestFrame(header(3), (to) => to.writeInt(7));
    expect(() => decodeRequestFrame(frame.subarray(0, 30))).toThrow();
  });
});

test('every field type survives a negative key', () => {
  const message = encodeServerMessage(header(-77), (to) => {
    to.writeString('赵子龙');
    for (const value of [-1.9, 2 ** 40 + 5, -(2 ** 40) - 5, 2n ** 62n + 1n]) to.writeLong(value);
    to.writeFloat(1.5);
  });
  const { header: read, body } = decodeServerMessage(message);
  expect(read).toEqual(header(-77));
  expect(body.readString()).toBe('赵子龙');
  expect([body.readLong(), body.readLong(), body.readLong()]).toEqual([-1, 2 ** 40 + 5, -(2 ** 40) - 5]);
  expect([body.readExactLong(), body.readFloat()]).toEqual([2n ** 62n + 1n, '1.50']);
});

test('a body reads as followed by sixteen zero bytes, and no more', () => {
  const body = reader('0000000102');
  // The second int takes 02 and three zeros, the string four for its length, the long eight. One
  // zero is left, too few for another int.
  expect([body.readInt(), body.readInt(), body.readString(), body.readLong()]).toEqual([1, 0x02000000, '', 0]);
  expect(() => body.readInt()).toThrow();
});

test('only 1 is true', () => {
  expect(['01', '02', 'ff'].map((byte) => reader(byte).readBool())).toEqual([true, false, false]);
});

// A length of -1, a length of 255 with one byte there, and c3 28, which is not valid UTF-8.
test.each(['ffffffff', '000000ff41', '00000002c328'])('the broken text %s is an error', (bytes) => {
  expect(() => reader(bytes).readString()).toThrow();
});

test.each([1.5, Number.NaN, undefined])('%s is no int32', (value) => {
  expect(() => new BufferWriter().writeInt(value as number)).toThrow();
});
