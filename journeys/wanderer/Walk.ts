/*
 * Lets a wanderer tap at random through one account while the server is told to misbehave, and
 * notes each kind of fault once. `go` logs in and then alternates stretches of taps with mishaps;
 * a stretch that gets stuck leads to a reload instead. Faults come from three sides: the page's
 * own list, the server's `console.error` in this process, and the browser's reports at the end.
 * They all pass through `note`, which adds the latest mishaps. Counts and kinds go to a `Findings`
 * object that outlives the walk.
 */
import { format } from 'node:util';
import { Command } from '@/core/net';
import type { Wanderer } from '@/startup/Wanderer';
import { schedules } from '../../server/core/calendar';
import { Dice } from '../../server/core/dice';
import { CUT_MOMENTS } from '../../server/runtime/line';
import type { Player } from '../harness';

/** Between two mishaps. */
const TAPS_IN_A_ROW = 25;
/** A refused login rightly ends the game. */
const COMMANDS_IN_PLAY = Object.values(Command).filter((id) => id > Command.CMD_LOGIN_NEW);

declare global {
  interface Window {
    wanderer: Wanderer;
    /** What the page has logged or thrown, each with the taps that led to it. */
    troubles: { fault: string; trail: string[] }[];
  }
}

/** Runs in the page. */
function watchAndHurry() {
  window.troubles = [];
  function note(...values: unknown[]) {
    const fault = values.map((value) => (value instanceof Error ? value.stack : String(value))).join(' ');
    // The trail is copied as it is at this moment. It is empty for troubles that come before the
    // wanderer exists.
    window.troubles.push({ fault, trail: [...(window.wanderer?.trail ?? [])] });
  }
  console.error = note;
  console.log = () => {};
  function take(event: ErrorEvent | PromiseRejectionEvent) {
    // Keeps the browser from reporting the same error a second time by itself.
    event.preventDefault();
    note('reason' in event ? event.reason : event.error);
  }
  addEventListener('error', take);
  addEventListener('unhandledrejection', take);
  // The pauses between two requests and before a line is opened again.
  const { setTimeout } = window;
  // The original is taken out first, or the replacement would call itself. A pause of 3000 ms now
  // lasts 300.
  Object.assign(window, { setTimeout: (run: () => void, ms = 0) => setTimeout(run, ms / 10) });
}

/**
 * One object can serve several walks, so a fault met by one account is not told again for the
 * next.
 */
export class Findings {
  taps = 0;
  readonly reached = new Set<string>();
  readonly faults = new Set<string>();
}

/** One account's share of the wandering: the mishaps, and the notes of what went wrong. */
export class Walk {
  private taps = 0;
  private level = 1;
  private lastMishaps: string[] = [];

  constructor(
    private readonly game: Player,
    private readonly account: string,
    private readonly dice: Dice,
    private readonly findings: Findings,
  ) {}

  /**
   * Both limits are checked between stretches only, so a walk may run past them by one stretch. A
   * reload does not reset the count of taps.
   */
  async go(taps: number, deadline: number) {
    const { game } = this;
    const { error } = console;
    // The server runs in this process and reports here. The original function is put back in
    // `finally`, even after a failed login.
    console.error = (...values) => this.note(`The server: ${format(...values)}`);
    try {
      await game.page.addInitScript(watchAndHurry);
      await game.logInAccount(this.account);
      // The init script works only in documents loaded from then on, such as after the reload in
      // `startAnew`; the one already open is treated here.
      await game.page.evaluate(watchAndHurry);
      await this.setOut();
      for (let round = 1; this.taps < taps && Date.now() < deadline; round++) {
        if (await this.wander()) await this.causeMishaps();
        else await this.startAnew();
        if (round % 20 === 0) this.tell(`${this.findings.reached.size} screens reached`);
      }
      // What only the browser tells, such as a missing file. It must not end the run of the next account.
      if (game.errors) this.note(game.errors);
      game.tolerate(/./);
    } finally {
      console.error = error;
    }
  }

  private async setOut() {
    const { game } = this;
    await game.tap('LoginLayer/btn_start');
    await game.waitForScreen('GameLayer', 'GameGuideLayer');
    // The source of the class itself is written into the page, so `Dice` must not refer to
    // anything outside its body, and `next` has to work when called without its object. The state
    // is drawn from this walk's dice, so a new start taps along another path.
    const dice = `new (${Dice})({ state: ${this.dice.between(0, 2 ** 31)} })`;
    await game.page.evaluate(`game.wanderer(${dice}.next).then((wanderer) => { window.wanderer = wanderer })`);
  }

  private async startAnew() {
    await this.game.page.reload();
    await this.game.closeAnnouncement();
    await this.setOut();
  }

  /** Tells whether he can go on. */
  private async wander() {
    const stretch = await this.game.page
      .evaluate(async (count) => {
        const { wanderer, game } = window;
        const before = wanderer.taps;
        // `console.error` is the page's `note` here, so a wanderer that throws leaves a trouble
        // and counts as stuck.
        const isStuck = await wanderer.wander(count).catch((error) => {
          console.error(`${error} (open: ${game.screens()})`);
          return true;
        });
        const { trail, reached, taps } = wanderer;
        const texts = (await game.textFaults()).map(({ path, text, fault }) => ({
          fault: `${path} ${fault}\n${text}`,
          trail,
        }));
        // `splice(0)` empties the page's list while reading it, so a trouble is handed over once.
        // The wanderer counts on across stretches, hence the difference.
        return {
          isStuck,
          taps: taps - before,
          reached: [...reached],
          troubles: [...window.troubles.splice(0), ...texts],
        };
      }, TAPS_IN_A_ROW)
      .catch((error) => this.tell(`the page has gone: ${error}`));
    // `tell` returns nothing, so a page that has gone ends up here and causes a new start.
    if (!stretch) return false;
    this.taps += stretch.taps;
    this.findings.taps += stretch.taps;
    for (const name of stretch.reached) this.findings.reached.add(name);
    for (const { fault, trail } of stretch.troubles) this.note(fault, trail);
    return !stretch.isStuck;
  }

  private async causeMishaps() {
    const { dice } = this;
    const event = dice.pick([...schedules.values()]);
    // Pairs of a chance and a server command. The first two have chance 1 and so come in each
    // round, though the delay is 0 in about 19 of 20.
    const mishaps: [chance: number, line: string][] = [
      [1, `delay ${dice.chance(0.05) ? dice.between(50, 400) : 0}`],
      [1, `fail ${dice.pick(COMMANDS_IN_PLAY)}`],
      [0.1, `cut ${dice.pick(COMMANDS_IN_PLAY)} ${dice.pick(CUT_MOMENTS)}`],
      [0.02, 'drop'],
      [0.05, `clock +${dice.between(1, 180)}m`],
      [0.08, `phase ${event.name} ${dice.pick(event.phases)}`],
    ];
    const lines = mishaps.filter(([chance]) => dice.chance(chance)).map(([, line]) => line);
    // A newcomer who grows fast meets each function with empty hands.
    if (this.account !== 'demo' && this.taps > 500 + 30 * this.level) {
      // The first rise, to level 11, comes after 500 + 30 = 530 taps, the next after 830. The last
      // level sent is 141, since 151 is beyond the limit.
      this.level += 10;
      if (this.level < 150) lines.push(`level ${this.level}`);
    }
    for (const line of lines) await this.game.server.command(line);
    this.lastMishaps = [...this.lastMishaps, ...lines.filter((line) => line !== 'delay 0')].slice(-4);
  }

  private note(fault: string, trail: string[] = []) {
    // Two faults are of one kind if their first two lines differ only in digits: `stage 12 failed`
    // and `stage 7 failed` are told once.
    const kind = fault.split('\n', 2).join().replace(/\d+/g, '');
    if (this.findings.faults.has(kind)) return;
    this.findings.faults.add(kind);
    this.tell(`FAULT ${fault}\n  taps: ${trail.join(', ')}\n  mishaps: ${this.lastMishaps.join(', ')}`);
  }

  private tell(news: string) {
    // Writes to the stream directly, because `console.error` leads back to `note` during a walk.
    process.stderr.write(`${this.account}, tap ${this.taps}: ${news}\n`);
  }
}
