import type { Container } from 'pixi.js';
import type { AskHandlers, CommandDefinition, Handlers, Message, RequestOf } from '@/core/net';
import { Box, clock, DESIGN_HEIGHT, DESIGN_WIDTH, type Placement, prefetch } from '@/engine';
import { customEvent, type EventName } from '@/session/events';
import { type AskOptions, ask, askBy, listen } from '@/session/line';
import { refusals } from '@/session/line/dispatch';
import { type Cause, type State, watchAll } from '@/session/state';
import { noticeTime, today } from '@/session/today';
import { firstArtOf } from './firstArt';
import type { ScreenName } from './names';

/** No later than a countdown shows its end. */
const LOOK_MS = 200;
clock.loop(today, LOOK_MS, noticeTime);

/** Causes that come together make one request. */
const GATHER_MS = 200;
/** By then a view has the answers to its own questions. */
const ANSWERED_MS = 300;

/**
 * The base of scenes, tab pages and all other parts that follow the game: whatever it watches, asks and listens to
 * through these methods ends when it is destroyed, as do its timers and tweens.
 */
export class View extends Box {
  constructor(place: Placement = {}) {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, ...place });
  }

  /** Called by the factory with the screen's arguments, once all controls exist. */
  init(..._args: never[]) {}

  /** Called when the screen is fully shown. For those that their caller places, that is up to him. */
  onOpened() {}

  /** Has these files ready for as long as the view lives. Returns the way to give them back earlier. */
  prefetch(paths: readonly string[]) {
    return this.own(prefetch(paths));
  }

  /** The same for what the screens show first to which this one leads. */
  expect(...names: ScreenName[]) {
    return this.prefetch(names.flatMap((name) => firstArtOf(name)));
  }

  /** Draws now and after every change. */
  watch<T>(state: Pick<State<T>, 'get' | 'watch'>, draw: (value: T, old: T) => void) {
    const stop = this.own(state.watch(draw));
    draw(state.get(), state.get());
    return stop;
  }

  /** Draws now and after a change of any of them. */
  watchAll(causes: readonly Cause[], draw: () => void) {
    const stop = this.own(watchAll(causes, draw));
    draw();
    return stop;
  }

  /** The handlers hear the answer to this very request, unless the view is gone by then. */
  ask<C extends CommandDefinition>(
    command: C,
    body: RequestOf<C>,
    handlers?: NoInfer<AskHandlers<C>>,
    options?: AskOptions,
  ) {
    return this.own(ask(command, body, handlers, options));
  }

  /**
   * Asks now, and in the background whenever the answer may be out of date: on a new day, when the player has been
   * refused something, after a change of any of the causes, and when the function that it returns is called. `failed`
   * is then not handled, as nobody has asked. While nobody sees the view, that waits.
   */
  keepAskingFor<C extends CommandDefinition>(
    command: C,
    body: RequestOf<C>,
    handlers?: NoInfer<AskHandlers<C>>,
    causes?: readonly Cause[],
  ) {
    return this.keepAsking(() => this.ask(command, body, handlers), causes);
  }

  /** The same for any question, with as many requests as it likes. */
  keepAsking(question: () => void, causes?: readonly Cause[]): () => void {
    const askSoon = this.whenOutdated(question, causes);
    askBy({ byItself: true }, question);
    return askSoon;
  }

  /** The same for what the view asks first by itself, such as the page of a tab. */
  whenOutdated(question: () => void, causes: readonly Cause[] = []): () => void {
    const askAgain = () => {
      if (!isInSight(this)) return;
      clock.clear(this, askAgain);
      askBy({ spinner: false, byItself: true }, question);
    };
    const askSoon = () => clock.loop(this, GATHER_MS, askAgain);
    this.own(watchAll([today, refusals, ...causes], askSoon));
    return askSoon;
  }

  /**
   * For a question whose answer only tells what to fetch ahead. The line sends one request after another, so the view's
   * own go first.
   */
  askAhead(question: () => void) {
    clock.once(this, ANSWERED_MS, () => askBy({ spinner: false, byItself: true }, question));
  }

  /** For pushes, and for answers to what others asked. */
  listen<M extends Message>(message: M, handlers: NoInfer<Handlers<M>>) {
    return this.own(listen(message, handlers));
  }

  onEvent(name: EventName, callback: (this: this) => void) {
    return this.own(customEvent.on(name, this, callback));
  }
}

/** Not in a hidden tab, nor beneath a dialog that covers it. */
function isInSight(node: Container | null): boolean {
  return !node || (node.visible && node.renderable && isInSight(node.parent));
}
