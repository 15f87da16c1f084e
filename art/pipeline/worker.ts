import sharp from 'sharp';
import { jobs, type Order, type Outcome } from './jobs';

// There is one worker for each core already.
sharp.concurrency(1);
sharp.cache(false);

let reportedSeconds = 0;

function secondsSinceLastReport(): number {
  const { user, system } = process.cpuUsage();
  const before = reportedSeconds;
  reportedSeconds = (user + system) / 1e6;
  return reportedSeconds - before;
}

process.on('message', async ({ job, args }: Order) => {
  const run = jobs[job] as (...given: Order['args']) => Promise<string>;
  const result = await run(...args).then(
    (entry) => ({ entry }),
    (error: unknown) => ({ error: error instanceof Error ? (error.stack ?? error.message) : String(error) }),
  );
  if (process.connected) process.send?.({ ...result, cpuSeconds: secondsSinceLastReport() } satisfies Outcome);
});
