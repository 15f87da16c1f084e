// The game server alone, without the page: npm run server. Lines typed here go to its console.
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createInterface } from 'node:readline';
import { LOGIN_SOCKET_PATH } from '@/core/settings';
import { startGameServer } from '.';

const { PORT = '5173', DATA_DIR = '.data', SEED = '1' } = process.env;
const http = createServer((_, response) => response.writeHead(404).end());
const server = startGameServer({ http, dataDir: DATA_DIR, seed: Number(SEED) });

http.listen(Number(PORT), '127.0.0.1', () => {
  console.log(`ws://127.0.0.1:${(http.address() as AddressInfo).port}${LOGIN_SOCKET_PATH}`);
});
createInterface({ input: process.stdin }).on('line', async (line) =>
  console.log(await server.command(line).catch(String)),
);
