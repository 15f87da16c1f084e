import type { Container } from 'pixi.js';
import type { AskHandlers, CommandDefinition, Handlers, Message, RequestOf } from '@/core/net';
import { Box, clock, DESIGN_HEIGHT, DESIGN_WIDTH, type Placement, prefetch } from '@/engine';
import { customEvent, type EventName } from '@/session/events';
import { type AskOptions, askBy, listen } from '@/session/line';
import { type Receiver, refusals, request } from '@/session/line/dispatch';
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
/** What says something by now that is not known yet waits so long for the answer, which may have been lost. */
const NEWS_PATIENCE_MS = 2000;
/** What an earlier answer has told is soon shown without the new one. */
const PATIENCE_MS = 150;

/** What is drawn at once, while all else in its window or page still waits for the answers: frames and tabs. */
export const frames = new WeakSet<Container>();

/**
 * The base of scenes, tab pages and all other parts that follow the game: whatever it watches, asks and listens to
 * through these methods ends when it is destroyed, as do its timers and tweens.
 */
export class View extends Box {
  private questions: Receiver[] = [];
  private hasForgotten = false;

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
    const question = request(command, body, handlers, options);
    question.isNews ||= this.hasForgotten;
    this.questions = [...this.openQuestions, question];
    return this.own(() => {
      question.handlers = undefined;
    });
  }

  /** For what an earlier visit knew and has changed meanwhile. Whoever forgets it before he asks waits for the answer again. */
  forget(...records: readonly Pick<State<undefined>, 'set'>[]) {
    for (const record of records) record.set(undefined);
    this.hasForgotten = true;
  }

  private get openQuestions() {
    return this.questions.filter(({ stopsTaps, isAnswered, handlers }) => stopsTaps && !isAnswered && handlers);
  }

  /** Whether it still waits for what nobody has told. Lists say nothing without it, so they alone need not wait. */
  private get isUnsure() {
    return this.openQuestions.some(({ isNews, fillsList }) => isNews && !fillsList);
  }

  /** For how long what follows from its questions waits for the answers. What is known already waits less. */
  patience(ofList = false) {
    const open = this.openQuestions;
    const isNew = ofList ? open.some(({ isNews }) => isNews) : this.isUnsure && !this.details;
    if (isNew) return NEWS_PATIENCE_MS;
    return open.length > 0 ? PATIENCE_MS : 0;
  }

  /** What alone would say nothing, or something false, without the view's first answers. Unless given, that is all but the frame. */
  protected get details(): readonly Container[] | undefined {
    return undefined;
  }

  /** All but the frame. */
  protected get allButFrame(): readonly Container[] {
    return this.children.filter((child) => !frames.has(child));
  }

  /** Claims nothing before the first answers. For whoever shows the view. */
  waitForAnswers() {
    const begun = clock.now;
    const hidden = new Set<Container>();
    const look = () => {
      const isOver = !this.isUnsure || clock.now - begun >= NEWS_PATIENCE_MS;
      if (isOver) clock.clear(this, look);
      // Some of it comes only now.
      else for (const part of this.details ?? this.allButFrame) if (part.renderable) hidden.add(part);
      for (const part of hidden) part.renderable = isOver;
    };
    clock.everyFrame(this, look);
    look();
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

/**
 * Makes this change in the first frame in which the view around has the answers to what it has asked, or when they are slow to
 * come. So what is on show stays until its successor is there.
 */
export function whenAnswered(owner: Box, change: () => void, patience = () => viewAround(owner)?.patience() ?? 0) {
  const asked = clock.now;
  const look = () => {
    if (clock.now - asked < patience()) return;
    clock.clear(owner, look);
    change();
  };
  clock.everyFrame(owner, look);
}

/** The same for the rows of a list, which say nothing before they have come. */
export const whenListed = (owner: Box, change: () => void) =>
  whenAnswered(owner, change, () => viewAround(owner)?.patience(true) ?? 0);

const viewAround = (node: Container | null): View | undefined =>
  node instanceof View ? node : node ? viewAround(node.parent) : undefined;

/** Not in a hidden tab, nor beneath a dialog that covers it. */
export function isInSight(node: Container | null): boolean {
  return !node || (node.visible && node.renderable && isInSight(node.parent));
}
