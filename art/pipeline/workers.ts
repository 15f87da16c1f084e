import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism, totalmem } from 'node:os';
import { clamp } from '@/core/numbers';
import { bundle } from '../../tools/bundle.mjs';
import { prune } from './cache';
import type { Order, Outcome } from './jobs';

// Workers are processes and not threads, because resvg aborts the whole process on some drawings.

const IDLE_MS = 3000;

/** What the program takes while it also builds the page, and a worker after its large drawings. */
const MEGABYTES = { program: 400, worker: 320 };
const megabytes = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY) / 1e6;
/** One for each core, if the memory bears so many: the system would kill one of them, or the program. */
export const MOST_WORKERS = clamp(
  Math.floor((megabytes - MEGABYTES.program) / MEGABYTES.worker),
  1,
  availableParallelism(),
);

interface Task {
  order: Order;
  isSecondTry?: boolean;
  resolve(entry: string): void;
  reject(error: Error): void;
}

/** What the workers have done for this process so far. */
export const effort = { jobs: 0, cpuSeconds: 0 };

const waiting: Task[] = [];
const idle = new Set<Worker>();
let workerCount = 0;
let workerFile: Promise<string> | undefined;

class Worker {
  private readonly child: ChildProcess;
  private task?: Task;
  private dismissal?: NodeJS.Timeout;

  constructor(file: string) {
    workerCount++;
    // Otherwise glibc keeps half as much again of what the drawings have given back.
    const env = { ...process.env, MALLOC_ARENA_MAX: '2' };
    this.child = fork(file, { execArgv: [], serialization: 'advanced', env });
    this.child.on('message', (outcome: Outcome) => this.finish(outcome));
    this.child.on('error', (error) => this.task?.reject(error));
    this.child.on('exit', (code, signal) => {
      workerCount--;
      idle.delete(this);
      clearTimeout(this.dismissal);
      if (this.task && !this.task.isSecondTry) waiting.unshift({ ...this.task, isSecondTry: true });
      else this.task?.reject(new Error(`the worker died (${signal ?? code})`));
      if (waiting.length) new Worker(file).takeNext();
    });
  }

  takeNext(): void {
    clearTimeout(this.dismissal);
    this.task = waiting.shift();
    // An idle worker must not keep the program alive.
    const hold = this.task ? 'ref' : 'unref';
    this.child[hold]();
    this.child.channel?.[hold]();
    if (this.task) {
      idle.delete(this);
      this.child.send(this.task.order);
    } else {
      idle.add(this);
      this.dismissal = setTimeout(() => this.dismiss(), IDLE_MS).unref();
    }
  }

  private dismiss(): void {
    idle.delete(this);
    this.child.ref();
    this.child.disconnect();
  }

  private finish(outcome: Outcome): void {
    effort.jobs++;
    effort.cpuSeconds += outcome.cpuSeconds;
    if ('entry' in outcome) this.task?.resolve(outcome.entry);
    else this.task?.reject(Object.assign(new Error(), outcome.failure));
    this.takeNext();
  }
}

/** Has a worker do a job. Long jobs go first, so that no core waits for them at the end. */
export async function delegate(order: Order): Promise<string> {
  // The cache grows only through workers, so this is the moment to prune it.
  workerFile ??= prune().then(() => bundle('art/pipeline/worker.ts'));
  const file = await workerFile;
  return new Promise((resolve, reject) => {
    waiting[order.job === 'svg' || order.job === 'animation' ? 'push' : 'unshift']({ order, resolve, reject });
    const [rested] = idle;
    if (rested) rested.takeNext();
    else if (workerCount < MOST_WORKERS) new Worker(file).takeNext();
  });
}
