import { BufferReader, BufferWriter, ZERO_TAIL } from './buffer';

const HEADER_SIZE = 21;
const LENGTH_SIZE = 4;

export interface Header {
  id: number;
  /** The number of a request on its line. A server may repeat it in the reply, or put anything there. */
  count: number;
  /** The server's clock in milliseconds; in a request, the client's estimate of it. */
  time: number;
  /** The byte that the body is scrambled with; 0 leaves it in the clear. */
  key: number;
}

/** Our server's count of a message that answers no request. */
export const UNASKED = -1;

export interface Received {
  header: Header;
  body: BufferReader;
}

export type WriteBody = (writer: BufferWriter) => void;

const writer = new BufferWriter();

function writeMessage({ id, count, time, key }: Header, writeBody: WriteBody) {
  writer.reset();
  writer.writeInt(id);
  writer.writeLong(count);
  writer.writeLong(time);
  writer.writeByte(key);
  writeBody(writer);
}

function scramble(bytes: Uint8Array, from: number, to: number, key: number) {
  if (key === 0) return;
  for (let index = from; index < to; index++) bytes[index] = (bytes[index] ?? 0) ^ key;
}

/** Client to server: a length, then the message. With a key, the whole storage travels, and a zero tail after it. */
export function encodeRequestFrame(header: Header, writeBody: WriteBody): Uint8Array<ArrayBuffer> {
  writeMessage(header, writeBody);
  const size = header.key === 0 ? writer.length : writer.storageSize + ZERO_TAIL;
  const frame = new Uint8Array(LENGTH_SIZE + size);
  for (let index = 0; index < LENGTH_SIZE; index++) frame[index] = size >>> (24 - 8 * index);
  writer.copyTo(frame, LENGTH_SIZE);
  scramble(frame, LENGTH_SIZE + HEADER_SIZE, LENGTH_SIZE + writer.storageSize, header.key);
  return frame;
}

/** Server to client: the bare message. */
export function encodeServerMessage(header: Header, writeBody: WriteBody): Uint8Array<ArrayBuffer> {
  writeMessage(header, writeBody);
  const message = new Uint8Array(writer.length);
  writer.copyTo(message, 0);
  scramble(message, HEADER_SIZE, message.length, header.key);
  return message;
}

function readHeader(message: Uint8Array): Header {
  if (message.length < HEADER_SIZE) throw new RangeError('A message shorter than its header');
  const reader = new BufferReader(message);
  return { id: reader.readInt(), count: reader.readLong(), time: reader.readLong(), key: reader.readByte() };
}

/** Unscrambles in place. */
export function decodeServerMessage(message: Uint8Array): Received {
  const header = readHeader(message);
  scramble(message, HEADER_SIZE, message.length, header.key);
  return { header, body: new BufferReader(message, HEADER_SIZE) };
}

/** Unscrambles in place. The padding of a scrambled frame reads as zeros. */
export function decodeRequestFrame(frame: Uint8Array): Received {
  const message = frame.subarray(LENGTH_SIZE);
  if (new BufferReader(frame).readInt() !== message.length) throw new RangeError('A frame of the wrong length');
  const header = readHeader(message);
  scramble(message, HEADER_SIZE, message.length - ZERO_TAIL, header.key);
  return { header, body: new BufferReader(message, HEADER_SIZE) };
}
