import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.map': 'application/json',
  '.atlas': 'application/json',
  '.ani': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
};

/** The file that a request names, relative to the site; nothing for a path that could lead out of it. */
export function requestedPath(url = '/'): string | undefined {
  try {
    const path = decodeURIComponent(url.replace(/[?#].*/s, '')).slice(1) || 'index.html';
    return path.split('/').every((step) => /^[^.\\:\0][^\\:\0]*$/.test(step)) ? path : undefined;
  } catch {
    return undefined;
  }
}

/** The last compressed form of each text, which is the same as long as its tag is. */
const packedTexts = new Map<string, { tag: string; packed: Promise<Buffer> }>();

function packedOnce(path: string, tag: string, body: Buffer | string) {
  const known = packedTexts.get(path);
  const entry = known?.tag === tag ? known : { tag, packed: promisify(gzip)(body, { level: 9 }) };
  packedTexts.set(path, entry);
  return entry.packed;
}

/**
 * Resources change while the game is worked on, so the browser asks each time and gets the body only when it is new.
 * The bundles have their content in their names, and need no asking.
 */
export async function send(request: IncomingMessage, response: ServerResponse, path: string, body: Buffer | string) {
  const type = TYPES[extname(path)] ?? 'application/octet-stream';
  const tag = `W/"${createHash('sha1').update(body).digest('base64url')}"`;
  const caching = path.startsWith('assets/') ? 'max-age=31536000, immutable' : 'no-cache';
  const headers = { 'Content-Type': type, 'Cache-Control': caching, ETag: tag, Vary: 'Accept-Encoding' };
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304, headers).end();
  } else if (/^text|json/.test(type) && request.headers['accept-encoding']?.includes('gzip')) {
    const packed = await packedOnce(path, tag, body);
    response.writeHead(200, { ...headers, 'Content-Encoding': 'gzip' }).end(packed);
  } else {
    const [, last] = /^bytes=0-(\d+)$/.exec(request.headers.range ?? '') ?? [];
    const part = last ? body.slice(0, Number(last) + 1) : body;
    const range = part.length < body.length && { 'Content-Range': `bytes 0-${last}/${body.length}` };
    response.writeHead(range ? 206 : 200, { ...headers, ...range }).end(part);
  }
}
