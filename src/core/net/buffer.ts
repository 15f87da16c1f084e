const INITIAL_STORAGE = 16;
/** Zero bytes that follow every received body, so that fields which a server left out read as 0, false or "". */
export const ZERO_TAIL = 16;
const TWO_TO_32 = 2 ** 32;
const LONGEST_UTF8_UNIT = 3;

const encoder = new TextEncoder();
const decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

function requireWhole(value: number) {
  if (!Number.isInteger(value)) throw new TypeError(`Not a whole number: ${value}`);
}

/** Writes big-endian fields. Its memory is used again for the next message: copy what you keep. */
export class BufferWriter {
  length = 0;
  /** The size that the protocol gives the storage. It travels: scrambled frames are padded to it. */
  storageSize = INITIAL_STORAGE;
  private memory = new Uint8Array(1024);
  private view = new DataView(this.memory.buffer);

  reset() {
    this.length = 0;
    this.storageSize = INITIAL_STORAGE;
  }

  copyTo(target: Uint8Array, offset: number) {
    target.set(this.memory.subarray(0, this.length), offset);
  }

  writeByte(value: number) {
    requireWhole(value);
    const at = this.advance(1);
    this.view.setInt8(at, value);
  }

  writeBool(value: boolean) {
    this.writeByte(value ? 1 : 0);
  }

  writeInt(value: number) {
    requireWhole(value);
    const at = this.advance(4);
    this.view.setInt32(at, value);
  }

  writeLong(value: number | bigint) {
    const at = this.advance(8);
    if (typeof value === 'bigint') return this.view.setBigInt64(at, value);
    const whole = Math.trunc(value);
    this.view.setInt32(at, Math.floor(whole / TWO_TO_32));
    this.view.setUint32(at + 4, whole);
  }

  writeFloat(value: number) {
    const at = this.advance(4);
    this.view.setFloat32(at, value);
  }

  writeString(value: string) {
    const countAt = this.advance(4);
    this.reserve(this.length + value.length * LONGEST_UTF8_UNIT);
    const { written } = encoder.encodeInto(value, this.memory.subarray(this.length));
    this.view.setInt32(countAt, written);
    this.advance(written);
  }

  private advance(size: number) {
    const start = this.length;
    const end = start + size;
    if (end > this.storageSize) this.storageSize = Math.max(this.storageSize * 2, end);
    this.reserve(end);
    this.length = end;
    return start;
  }

  private reserve(size: number) {
    if (size <= this.memory.length) return;
    const larger = new Uint8Array(size * 2);
    larger.set(this.memory);
    this.memory = larger;
    this.view = new DataView(larger.buffer);
  }
}

/** Reads big-endian fields from a received body, which counts as followed by `ZERO_TAIL` zero bytes. */
export class BufferReader {
  private position: number;

  constructor(
    private readonly bytes: Uint8Array,
    private readonly start = 0,
  ) {
    this.position = start;
  }

  /** Bytes of the body that are still unread; the zero tail does not count. */
  get left() {
    return Math.max(0, this.bytes.length - this.position);
  }

  rewind() {
    this.position = this.start;
  }

  readByte() {
    return (this.byteAt(this.advance(1)) << 24) >> 24;
  }

  readBool() {
    return this.readByte() === 1;
  }

  readInt() {
    const at = this.advance(4);
    return (this.byteAt(at) << 24) | (this.byteAt(at + 1) << 16) | (this.byteAt(at + 2) << 8) | this.byteAt(at + 3);
  }

  readLong() {
    return this.readInt() * TWO_TO_32 + (this.readInt() >>> 0);
  }

  readExactLong() {
    return (BigInt(this.readInt()) << 32n) + BigInt(this.readInt() >>> 0);
  }

  /** The protocol reads a float as text with two decimals. */
  readFloat() {
    return new Float32Array(Int32Array.of(this.readInt()).buffer)[0]?.toFixed(2) ?? '';
  }

  readString() {
    const size = this.readInt();
    if (size < 0) throw new RangeError(`A text of ${size} bytes`);
    const at = this.advance(size);
    const present = this.bytes.subarray(at, at + size);
    return decoder.decode(present) + '\0'.repeat(size - present.length);
  }

  private byteAt(index: number) {
    return this.bytes[index] ?? 0;
  }

  private advance(size: number) {
    const start = this.position;
    if (start + size > this.bytes.length + ZERO_TAIL) throw new RangeError('Read past the end of the message');
    this.position += size;
    return start;
  }
}
