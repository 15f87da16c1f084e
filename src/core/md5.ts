/**
 * Computes MD5. `padded` lays the text out in 64-byte blocks, and `hex_md5` runs 64 steps over
 * each, with `mix` giving the mixed bits and the word to read. Four 32-bit sums pass from block to
 * block and end up as the hex text.
 */
const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const BLOCK = 64;

function padded(text: string): DataView {
  // Nine bytes cover the 0x80 mark and the 8-byte length: 55 characters fit one block, 56 need
  // two.
  const bytes = new Uint8Array(Math.ceil((text.length + 9) / BLOCK) * BLOCK);
  for (let index = 0; index < text.length; index++) bytes[index] = text.charCodeAt(index);
  bytes[text.length] = 0x80;
  const view = new DataView(bytes.buffer);
  view.setUint32(bytes.length - 8, text.length * 8, true);
  return view;
}

function mix(step: number, b: number, c: number, d: number): [mixed: number, word: number] {
  if (step < 16) return [(b & c) | (~b & d), step];
  if (step < 32) return [(d & b) | (~d & c), 5 * step + 1];
  if (step < 48) return [b ^ c ^ d, 3 * step + 5];
  return [c ^ (b | ~d), 7 * step];
}

/**
 * The digest that channel partners sign their reports with. They take the low byte of each UTF-16 unit, not UTF-8,
 * which is why a stock implementation will not do. Not for passwords.
 */
export function hex_md5(text: string): string {
  const message = padded(text);
  let sums: [number, number, number, number] = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < message.byteLength; block += BLOCK) {
    let [a, b, c, d] = sums;
    for (let step = 0; step < 64; step++) {
      const [mixed, word] = mix(step, b, c, d);
      const constant = Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32);
      // The word number comes unreduced: step 20 gives 5 * 20 + 1 = 101, and 101 % 16 reads word
      // 5.
      const sum = (a + mixed + constant + message.getInt32(block + 4 * (word % 16), true)) | 0;
      const shift = SHIFTS[4 * (step >> 4) + (step % 4)] ?? 0;
      // `>>>` shifts in zeros, so a negative sum rotates correctly too.
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    sums = [(sums[0] + a) | 0, (sums[1] + b) | 0, (sums[2] + c) | 0, (sums[3] + d) | 0];
  }
  const bytes = sums.flatMap((sum) => [0, 8, 16, 24].map((bits) => (sum >>> bits) & 0xff));
  return bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
}
