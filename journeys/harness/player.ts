import { setTimeout as pause } from 'node:timers/promises';
import type { Page, PageScreenshotOptions, Request, WebSocket } from 'playwright-core';
import type { FoundControl } from '@/startup/testHooks';
import type { Site } from '../../tools/site';

/** Generous, because art is drawn when it is first asked for and the machine may be busy. */
const PATIENCE_MS = 180_000;
const STEP_PATIENCE_MS = 60_000;
/** Of the game's time, between two looks: no notice is over sooner. */
const WAIT_MS = 320;
const LONGEST_REST_MS = 40;
/** In bytes: no other message on the way in is as long. */
const LEAST_LOGIN_RECORD = 2000;
/** Opening effects are over by then, and so is the pause between two popups. */
const SETTLING_MS = 420;
const MOST_POPUPS = 40;

/** Somebody at the game's page, who taps and types as a person would. */
export class Player {
  readonly server: Site;
  /** For timing: a person looks before he taps, and meanwhile the game fetches ahead. */
  waitsForPrefetch = false;
  /** What comes from outside may hold any character: the system's fonts show it. */
  private said = '';
  private readonly problems: string[] = [];
  private readonly requests = new Set<Request>();
  private readonly tolerated: RegExp[] = [];

  constructor(
    readonly page: Page,
    site: Site,
  ) {
    this.server = {
      ...site,
      command: (line) => {
        this.said += line;
        return site.command(line);
      },
    };
    page.on('pageerror', (error) => this.problems.push(error.stack ?? error.message));
    page.on('console', (message) => {
      const isFromBrowser = message.text().startsWith('Failed to load resource');
      if (message.type() === 'error')
        this.problems.push(message.text() + (isFromBrowser ? ` ${message.location().url}` : ''));
    });
    page.on('request', (request) => this.requests.add(request));
    page.on('requestfinished', (request) => this.requests.delete(request));
    page.on('requestfailed', (request) => this.requests.delete(request));
  }

  /** For journeys that provoke an error on purpose. */
  tolerate(problem: RegExp) {
    this.tolerated.push(problem);
  }

  /** What the page has reported so far, a line each: console errors, exceptions, missing pictures. */
  get errors(): string {
    return [...new Set(this.problems)].filter((text) => !this.tolerated.some((known) => known.test(text))).join('\n');
  }

  /** Throws what the page has reported and what was wrong with its texts; after that, nothing of it is held or allowed. */
  async checkPage() {
    const faults = this.page.isClosed() ? [] : await this.page.evaluate(() => window.game?.textFaults() ?? []);
    for (const { path, text, fault, character } of faults) {
      if (!character || !this.said.includes(character)) this.problems.push(`The text "${text}" of ${path} ${fault}`);
    }
    const { errors } = this;
    this.problems.length = this.tolerated.length = 0;
    if (errors) throw new Error(`The page reported:\n${errors}`);
  }

  /** Asks until the answer is something, and returns it. Time spent waiting for resources hardly counts. */
  async until<T>(what: string, ask: () => T | Promise<T>): Promise<NonNullable<Exclude<T, false>>> {
    const started = Date.now();
    let lastLoading = started;
    let rest = 5;
    while (Date.now() - started < PATIENCE_MS && Date.now() - lastLoading < STEP_PATIENCE_MS) {
      const answer = await ask();
      if (answer) return answer as NonNullable<Exclude<T, false>>;
      if (this.requests.size > 0) lastLoading = Date.now();
      else await this.wait(WAIT_MS);
      // What does not come at once is awaited from the server, which a busy page only delays.
      await pause(rest);
      rest = Math.min(2 * rest, LONGEST_REST_MS);
    }
    const touched = await this.page.evaluate(() => JSON.stringify(window.game?.touched));
    const screens = (await this.screens()).join(', ');
    throw new Error(`Waited in vain for ${what}. Open screens: ${screens}. Last touched: ${touched}\n${this.errors}`);
  }

  screens(): Promise<string[]> {
    return this.page.evaluate(() => window.game?.screens() ?? []);
  }

  find(path: string): Promise<FoundControl | null> {
    return this.page.evaluate((wanted) => window.game?.find(wanted) ?? null, path);
  }

  async isOpen(name: string) {
    return (await this.screens()).includes(name);
  }

  /** Nothing when there is no such control, so that a misspelt path does not pass for a hidden one. */
  async isShown(path: string) {
    return (await this.find(path))?.visible;
  }

  /** Waits for one of the screens, and tells which came. */
  waitForScreen(...names: string[]): Promise<string> {
    return this.until(names.join(' or '), async () => (await this.screens()).find((name) => names.includes(name)));
  }

  /** Waits until the loading screen before a new scene has gone. */
  async waitForScene() {
    await this.until('the scene', async () => !(await this.find('Curtain')));
  }

  async waitForClosed(name: string) {
    await this.until(`${name} to close`, async () => !(await this.isOpen(name)));
  }

  /** Waits until the control is shown. */
  waitFor(path: string): Promise<FoundControl> {
    return this.until(path, async () => {
      const control = await this.find(path);
      return control?.visible && control;
    });
  }

  async waitForText(path: string, text: string | RegExp) {
    const fits = (shown?: string) => (typeof text === 'string' ? shown === text : text.test(shown ?? ''));
    await this.until(`${path} to read ${text}`, async () => fits((await this.find(path))?.text));
  }

  /** Taps the middle of a control, once it is shown and has stopped moving. What lies above it gets the tap. */
  async tap(path: string) {
    if (this.waitsForPrefetch) await this.untilCalm();
    await this.waitFor(path);
    await this.until(`${path} to stand still and take a tap`, async () => {
      const point = await this.page.evaluate((wanted) => window.game.restingPoint(wanted), path);
      if (!point) return false;
      await this.page.mouse.click(point.x, point.y);
      return !(await this.isPressLost());
    });
  }

  /**
   * Taps on where a control is, four times in a second of the game's time, whatever comes to lie there. The finger strays
   * across the control, and a second thumb taps a corner in between.
   */
  async tapOn(path: string, times: number) {
    await this.settle();
    await this.setPace(0);
    const { x, y, width, height } = await this.waitFor(path);
    const click = async (x: number, y: number) => {
      await this.frames(1);
      await this.page.mouse.click(x, y);
      await this.until('the answer', async () => !(await this.page.evaluate(() => window.game.isBusy())));
      await this.pass(125);
    };
    for (let tap = 0; tap < times; tap++) {
      await click(x + width * (0.5 + (tap % 3) * 0.2), y + height / 2);
      await click(4, 4);
    }
    await this.setPace(1);
  }

  /** A person would tap again. */
  private async isPressLost() {
    // The tap may have led to another page.
    return this.page.evaluate(() => window.game?.isPressLost()).catch(() => false);
  }

  /** Scrolls what lies there, before it returns: the browser's own wheel would turn at some later moment. */
  async turnWheel(x: number, y: number, deltaY: number) {
    await this.page.evaluate(
      ([clientX, clientY, deltaY]) => {
        const turn = new WheelEvent('wheel', { clientX, clientY, deltaY, bubbles: true });
        document.querySelector('canvas')?.dispatchEvent(turn);
      },
      [x, y, deltaY] as const,
    );
  }

  /** Turns the wheel until the whole of a control in the list can be tapped. */
  async bringInSight(list: string, control: string) {
    await this.waitFor(list);
    // A dialog still grows.
    await this.pass(SETTLING_MS);
    const sight = await this.waitFor(list);
    await this.until(`${control} of ${list}`, async () => {
      const found = await this.find(`${list}/${control}`);
      if (found && found.y + found.height < sight.y + sight.height) return true;
      await this.turnWheel(sight.x + sight.width / 2, sight.y + sight.height / 2, sight.height / 2);
      await this.pass(SETTLING_MS);
    });
  }

  /** Replaces the text of an input. */
  async type(path: string, text: string) {
    this.said += text;
    const field = this.page.locator('input:focus, textarea:focus');
    // A person who sees no cursor taps again.
    await this.until(`${path} to be typed into`, async () => {
      await this.tap(path);
      return (await field.count()) > 0;
    });
    await field.fill(text);
    await field.blur();
  }

  async started() {
    await this.until('the game to start', () => this.page.evaluate(() => Boolean(window.game)));
  }

  /** Logs the account in, and stops at the start button. */
  async logInAccount(account = 'demo', password = account) {
    await this.type('LoginLayer/tit_account', account);
    await this.type('LoginLayer/tit_pwd', password);
    await this.tap('LoginLayer/btn_go');
    await this.closeAnnouncement();
  }

  async closeAnnouncement() {
    await this.tap('AnnouncementLayer/btn_close2');
    await this.waitForClosed('AnnouncementLayer');
  }

  /** The whole way in. 'demo' has reached everything; any other name begins anew and skips the prologue. Only 'beginner' meets the guide. */
  async login(account = 'demo') {
    await this.logInAccount(account);
    await this.enterGame();
  }

  /** From the start button to the main scene. */
  async enterGame() {
    await this.tap('LoginLayer/btn_start');
    if ((await this.waitForScreen('GameLayer', 'GameGuideLayer')) === 'GameLayer') return this.waitForScene();
    await this.skipPrologue();
    await this.keepGivenName();
    // The server takes a role for new until it has heard from the main scene.
    await this.settle();
  }

  async skipPrologue() {
    await this.until('the end of the prologue', async () => {
      const skip = await this.find('GameGuideLayer/jump');
      // Once the button has gone, the same point is on the story's last line.
      if (skip) await this.page.mouse.click(skip.x + skip.width / 2, skip.y + skip.height / 2);
      return this.isOpen('GameLayer');
    });
  }

  /** Through the first naming and the gift that follows it. */
  async keepGivenName() {
    await this.tap('ChangeNameNewLayer/btn_change');
    await this.tap('FreeVipLayer/lab_hint');
    await this.waitForClosed('FreeVipLayer');
  }

  /** Where most journeys start: the demo account on a clear main screen, after these console commands. */
  async begin(...commands: string[]) {
    await this.login();
    await this.prepare(...commands);
  }

  /** Gives the console these commands, and clears the main screen of the popups that follow. */
  async prepare(...commands: string[]) {
    for (const line of commands) await this.server.command(line);
    await this.dismissPopups();
  }

  /** Cuts the line and waits for the main scene that is built anew. */
  async cutLine(cut: () => unknown = () => this.server.command('drop')) {
    let isBack = false;
    // The first socket may still meet the server that goes.
    const follow = (socket: WebSocket) =>
      socket.on('framereceived', ({ payload }) => {
        isBack ||= payload.length > LEAST_LOGIN_RECORD;
      });
    this.page.on('websocket', follow);
    await cut();
    await this.until('the login record', () => isBack);
    this.page.off('websocket', follow);
    await this.waitForScreen('GameLayer');
    await this.waitForScene();
  }

  /** Closes the dialogs that are open now, and tells how many they were. */
  closeDialogs(): Promise<number> {
    return this.page.evaluate(() => window.game.closeDialogs());
  }

  /**
   * Closes all dialogs, and those that follow them, as after a login. In a hurry, the game's time skips the pauses: only
   * for popups that wait for no message of the server.
   */
  async dismissPopups({ hurry = false } = {}) {
    // Counted, not timed: a long chain on a busy machine outlasts the patience for one step.
    for (let closed = 0; closed < MOST_POPUPS; closed++) {
      if (hurry) await this.pass(SETTLING_MS);
      await this.settle(hurry ? 0 : SETTLING_MS);
      if ((await this.closeDialogs()) === 0) return;
    }
    throw new Error(`The popups do not end. Open screens: ${(await this.screens()).join(', ')}\n${this.errors}`);
  }

  /** Opens a screen without the way there. The arguments must survive JSON. */
  async open(name: string, ...args: unknown[]) {
    if (this.waitsForPrefetch) {
      await this.page.evaluate(([screen, values]) => window.game.expect(screen, ...values), [name, args] as const);
      await this.untilCalm();
    }
    await this.page.evaluate(([screen, values]) => window.game.open(screen, ...values), [name, args] as const);
    await this.waitForScreen(name);
  }

  /** Waits until the game has fetched all that it foresees. */
  untilCalm() {
    return this.until('calm', () => this.page.evaluate(() => !window.game.isWorkingAhead()));
  }

  /** 0 stops the game's time, so that a passing moment stays for its picture; 4 hurries a fight. */
  setPace(pace: number): Promise<void> {
    return this.page.evaluate((value) => window.game.setPace(value), pace);
  }

  /** Lets that much of the game's time pass at once. The server's answers come afterwards. */
  pass(ms: number): Promise<void> {
    return this.page.evaluate((value) => window.game.pass(value), ms);
  }

  /** Waits in the game's time, which passes at once. */
  private wait(ms: number): Promise<void> {
    return this.page.evaluate((value) => window.game?.wait(value), ms);
  }

  /** Hurries the game's time until the screen has opened. */
  async passUntil(name: string) {
    await this.until(name, () =>
      this.page.evaluate(
        ([wanted, waits]) => {
          const isHeldUp = () => window.game.screens().includes(wanted) || (waits && window.game.isWorkingAhead());
          for (let ms = 0; ms < 2000 && !isHeldUp(); ms += 16) window.game.pass(16);
          return window.game.screens().includes(wanted);
        },
        [name, this.waitsForPrefetch] as const,
      ),
    );
  }

  frames(count: number): Promise<void> {
    return this.page.evaluate(async (wanted) => {
      for (let frame = 0; frame < wanted; frame++) await new Promise(requestAnimationFrame);
    }, count);
  }

  /** Waits until opening effects have played and no picture is on its way. */
  async settle(ms = SETTLING_MS) {
    await this.waitForScene();
    await this.until('all pictures and answers', async () => {
      if (this.requests.size > 0) return false;
      await this.frames(1);
      await this.wait(ms);
      await this.frames(2);
      return this.requests.size === 0 && !(await this.page.evaluate(() => window.game?.isBusy()));
    });
  }

  /** The bytes of the page's heap, after a garbage collection. */
  async heap(): Promise<number> {
    const session = await this.page.context().newCDPSession(this.page);
    await session.send('HeapProfiler.collectGarbage');
    const { usedSize } = await session.send('Runtime.getHeapUsage');
    // The browser keeps tools in the page for each session, and they would count the next time.
    await session.detach();
    return usedSize;
  }

  /** Takes what the page shows at this moment, or an area of it. */
  async picture(options: PageScreenshotOptions) {
    // Every frame that is filled costs as much as seconds of play, so the game draws just one.
    await this.page.evaluate(async () => {
      window.isWatched = true;
      window.game?.freeze();
      for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
    });
    const picture = await this.page.screenshot(options);
    await this.page.evaluate(() => {
      window.isWatched = false;
      window.game?.thaw();
    });
    return picture;
  }
}
