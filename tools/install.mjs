import { spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  existsSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statfsSync,
  statSync,
  utimes,
  writeFileSync,
} from 'node:fs';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';
import { setTimeout as pause } from 'node:timers/promises';
import { giveUp, port } from './advice.mjs';

const PACKAGES = 'node_modules';
const INSTALLED = `${PACKAGES}/.installed-lock`;
const MEGABYTES = 600;
const MOST_TRIES = 3;
const SIGNALS = ['SIGINT', 'SIGTERM', 'SIGHUP'];

/** Whoever installs touches this file all the time. His process id would not do: after a crash, another may be given it. */
const TURN = '.cache/installing';
const TOUCH_MS = 1000;
/** Without a touch for so many looks, whoever had the turn is gone. */
const STILL_LOOKS = 10;

const wanted = () => readFileSync('package-lock.json', 'utf8');
const isInstalled = () => existsSync(INSTALLED) && readFileSync(INSTALLED, 'utf8') === wanted();

function isTurnFree() {
  try {
    writeFileSync(TURN, '', { flag: 'wx' });
    return true;
  } catch (error) {
    if (error.code === 'EEXIST') return false;
    throw error;
  }
}

/** Only the one that was last touched then: by now, another start may have ended it and begun its own. */
function endTurnOf(touched) {
  const taken = `${TURN}.${process.pid}`;
  try {
    renameSync(TURN, taken);
    if (statSync(taken).mtimeMs === touched) rmSync(taken);
    else renameSync(taken, TURN);
  } catch (error) {
    if (error.code !== 'ENOENT') throw error;
  }
}

/**
 * `npm ci` deletes what another one is writing, so one start waits for the other.
 * @returns ends the turn
 */
async function takeTurn() {
  mkdirSync('.cache', { recursive: true });
  for (let still = 0, last; !isTurnFree(); still++) {
    if (last === undefined) console.log('Another start is installing the packages, and this one waits for it ...');
    const touched = statSync(TURN, { throwIfNoEntry: false })?.mtimeMs ?? 0;
    if (touched !== last) still = 0;
    last = touched;
    if (still === STILL_LOOKS) endTurnOf(touched);
    else await pause(TOUCH_MS);
  }
  const touching = setInterval(() => utimes(TURN, new Date(), new Date(), () => {}), TOUCH_MS);
  const leave = () => rmSync(TURN, { force: true });
  process.once('exit', leave);
  return () => {
    clearInterval(touching);
    process.off('exit', leave);
    leave();
  };
}

/** On a terminal, npm itself shows that it works, but not where its warnings are read. */
function tellSeconds(words) {
  const { stdout } = process;
  if (!stdout.isTTY) {
    console.log(words);
    return { wipe() {}, end() {} };
  }
  const begin = Date.now();
  const wipe = () => stdout.write('\r\x1b[K');
  const tell = () => {
    wipe();
    const line = `${words} ${Math.round((Date.now() - begin) / 1000)} s`;
    // One that breaks could not be wiped.
    stdout.write(line.slice(1 - (stdout.columns || 80)));
  };
  tell();
  const telling = setInterval(tell, 1000);
  const end = () => {
    clearInterval(telling);
    wipe();
  };
  return { wipe, end };
}

/** @returns why files are missing, if any are: npm itself calls that a success */
async function runNpm() {
  const command = 'npm ci --include=dev --ignore-scripts --loglevel=notice';
  const { NODE_OPTIONS = '' } = process.env;
  const endsWithThis = `--import=${new URL('endWithParent.mjs', import.meta.url)}`;
  // Without the shell between, a signal reaches npm itself.
  const npm = spawn(process.platform === 'win32' ? command : `exec ${command}`, {
    stdio: ['inherit', 'inherit', 'pipe'],
    shell: true,
    env: { ...process.env, NODE_OPTIONS: `${NODE_OPTIONS} ${endsWithThis}` },
  });
  const ended = once(npm, 'close');
  // After Ctrl+C it would go on deleting and writing for half a minute, against whoever starts anew.
  let isStopped = false;
  function stop() {
    isStopped = true;
    npm.kill('SIGKILL');
  }
  for (const signal of SIGNALS) process.on(signal, stop);
  const time = tellSeconds('Installing the packages ...');
  let reason = '';
  for await (const line of createInterface({ input: npm.stderr })) {
    const [, unwritten] = /TAR_ENTRY_ERROR (.*, (?:mkdir|open|write))\b/.exec(line) ?? [];
    if (unwritten) reason = unwritten;
    else {
      time.wipe();
      console.error(line);
    }
  }
  const [status] = await ended;
  time.end();
  for (const signal of SIGNALS) process.off(signal, stop);
  if (status !== 0 || isStopped) process.exit(status || 1);
  return reason;
}

/** npm counts the packages of one platform as optional, and says nothing when their download has failed. */
function lacksOwnPlatform() {
  const libc = process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl';
  const own = Object.entries({ os: process.platform, cpu: process.arch, libc });
  return Object.entries(JSON.parse(wanted()).packages).some(
    ([folder, needs]) =>
      needs.os && own.every(([kind, value]) => needs[kind]?.includes(value) ?? true) && !existsSync(folder),
  );
}

function refuseSmallDisk() {
  const { bavail, bsize } = statfsSync('.');
  const free = Math.floor((bavail * bsize) / 1e6);
  // What is there already is deleted first, and makes room.
  if (existsSync(PACKAGES) || free >= MEGABYTES) return;
  giveUp(undefined, `The game needs ${MEGABYTES} MB for its packages, and the disk has room for ${free}.`);
}

async function refuseTakenPort() {
  const probe = createServer();
  await once(probe.listen(port, '127.0.0.1'), 'listening');
  probe.close();
}

/** @param isPlayed whether the game's port will be needed, which is better told before than after a long installation */
export async function installWhatIsMissing(isPlayed) {
  if (isInstalled()) return;
  if (isPlayed) await refuseTakenPort();
  const endTurn = await takeTurn();
  for (let tries = 0; tries < MOST_TRIES && !isInstalled(); tries++) {
    refuseSmallDisk();
    const reason = await runNpm();
    if (reason) {
      // Or the disk would stay full.
      rmSync(PACKAGES, { recursive: true, force: true });
      giveUp(undefined, `The packages could not be written: ${reason}`);
    }
    if (!lacksOwnPlatform()) writeFileSync(INSTALLED, wanted());
  }
  endTurn();
}
