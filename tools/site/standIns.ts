import type { IncomingMessage, ServerResponse } from 'node:http';
import { logError } from '../../server/runtime/log';
import { requestedPath, send } from './send';

const PATH = 'standIns.js';

let script: Promise<string> | undefined;

async function buildScript() {
  const { build } = await import('vite');
  const built = await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    build: { write: false, minify: false, lib: { entry: 'tools/standIns/page.ts', formats: ['iife'], name: 'unused' } },
  });
  // Vite returns one bundle, a list of them, or a watcher without `output`; the first chunk's code
  // is what gets sent.
  return [built].flat().flatMap((bundle) => ('output' in bundle ? bundle.output[0].code : []))[0] ?? '';
}

/** The platforms' stand-ins come from the local server alone: no build contains them. */
export async function serveStandIns(request: IncomingMessage, response: ServerResponse, next: () => void) {
  if (requestedPath(request.url) !== PATH) return next();
  try {
    script ??= buildScript();
    await send(request, response, PATH, await script);
  } catch (error) {
    logError(error, PATH);
    response.writeHead(500).end();
  }
}
