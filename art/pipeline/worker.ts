import sharp from 'sharp';
import { jobs, type Order, type Outcome } from './jobs';

// There is one worker for each core already.
sharp.concurrency(1);
sharp.cache(false);

const WATCH_MS = 10_000;
/** Less work than this between two looks is only the looking itself. */
const STANDSTILL_SECONDS = 0.05;

/** Each call of the result tells the processor time used since the call before. */
function stopwatch(from = process.cpuUsage()) {
  return () => {
    const { user, system } = process.cpuUsage(from);
    from = process.cpuUsage();
    return (user + system) / 1e6;
  };
}

const secondsSinceLastReport = stopwatch({ user: 0, system: 0 });

/**
 * On a busy machine the threads of sharp's library now and then all wait for each other, for good. The job then goes to
 * another worker. A plain exit would wait for those threads too.
 */
function dieAtStandstill() {
  const secondsWorked = stopwatch();
  return setInterval(() => secondsWorked() < STANDSTILL_SECONDS && process.kill(process.pid, 'SIGKILL'), WATCH_MS);
}

process.on('message', async ({ job, args }: Order) => {
  const run = jobs[job] as (...given: Order['args']) => Promise<string>;
  const watch = dieAtStandstill();
  const result = await run(...args).then(
    (entry) => ({ entry }),
    ({ message, stack = message, code, syscall }: NodeJS.ErrnoException) => ({
      failure: syscall ? { message, code, syscall } : { message: stack },
    }),
  );
  clearInterval(watch);
  if (process.connected) process.send?.({ ...result, cpuSeconds: secondsSinceLastReport() } satisfies Outcome);
});
