import { Container, EventBoundary, type PointData, updateRenderGroupTransforms } from 'pixi.js';
import { MINUTE } from '@/core/clock';
import { Box, clock, haveLooked, isLoading, stage, TextInput } from '@/engine';
import { Scroller } from '@/engine/controls/Scroller';
import { isWaiting } from '@/ui/feedback';
import { isScreenName, UI_Name_CenterMenu, UI_Name_LOGIN } from '@/ui/screens';
import { openingListeners, openScreens } from '@/ui/screens/factory';
import { vzSoundManager } from '@/ui/sound';
import type { Proofreader } from './proofreader';

const STEP_MS = 100;
/** Drawing costs more than all else, and taps need only the places. */
const TAPS_PER_FRAME = 25;
/** Steps without a change of screen, after which he looks for the way out, and after which he gives up. */
const RESTLESS = 60;
const STUCK = 500;
const WAY_OUT = /close|back|cancel|exit|skip|jump/i;
const TYPED = ['', ' ', '0', '-1', '7', '1.5', '99999999999', '关羽', '<b>&"$&', '天下大势'.repeat(30)];

interface Target {
  node: Box;
  screen: string;
  /** The same whenever this control is met again. */
  key: string;
}

const fieldNames = new WeakMap<Container, string>();

function nameOf(node: Container, parent: Container) {
  const name =
    fieldNames.get(node) ??
    (node.label || Object.entries(parent).find(([, field]) => field === node)?.[0] || `${parent.getChildIndex(node)}`);
  fieldNames.set(node, name);
  return name;
}

const listens = (node: Box) => node.listenerCount('pointertap') + node.listenerCount('pointerdown') > 0;

function targetsWithin(parent: Container, screen = '', path = '', found: Target[] = []) {
  parent.sortChildren();
  // Without it, bringing the places up to date would touch what only a frame may.
  if (parent.renderGroup) parent.renderGroup.structureDidChange = true;
  for (const node of parent.children) {
    if (!(node instanceof Box) || !node.visible || node.eventMode === 'none') continue;
    if (!node.takesInput && node.children.length === 0) continue;
    const isScreen = isScreenName(node.label);
    const key = isScreen ? node.label : `${path}/${nameOf(node, parent)}`;
    if (node.takesInput && listens(node)) found.push({ node, screen: isScreen ? key : screen, key });
    targetsWithin(node, isScreen ? key : screen, key, found);
  }
  return found;
}

function isWithin(node: Container | null, holder: Container): boolean {
  return node instanceof Container && (node === holder || isWithin(node.parent, holder));
}

const breathe = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms));

/** Taps whatever takes taps, the less known first. He lives in the page, where a tap costs no journey to the test. */
export class Wanderer {
  taps = 0;
  readonly reached = new Set<string>();
  /** His last doings, for the report of a fault. */
  readonly trail: string[] = [];
  private readonly boundary = new EventBoundary(stage);
  private readonly tapCounts = new Map<string, number>();
  /** How much that was new lay behind a control the last time. */
  private readonly promises = new Map<string, number>();
  private last?: Target;
  private inSight = new Set<string>();
  private stay = { screens: '', steps: 0 };

  constructor(
    private readonly chance: () => number,
    private readonly proofreader: Proofreader,
  ) {
    openingListeners.add((name) => this.reached.add(name));
    stage.ticker.stop();
    vzSoundManager.changeSound(0);
  }

  /** Throws where he is stuck. */
  async wander(taps: number) {
    for (const goal = this.taps + taps; this.taps < goal; ) {
      await this.awaitAnswers();
      this.pass(this.chance() < 0.1 ? STEP_MS : 400);
      this.proofreader.read();
      // Not all come from the factory.
      for (const { name } of openScreens()) this.reached.add(name);
      await this.step();
    }
  }

  private pass(ms: number) {
    for (let left = ms; left > 0; left -= STEP_MS) clock.advance(Math.min(left, STEP_MS));
  }

  private async awaitAnswers() {
    const deadline = performance.now() + MINUTE;
    await breathe();
    while (isWaiting() || stage.getChildByLabel('Curtain')) {
      if (performance.now() > deadline) throw new Error('The wait does not end');
      await breathe(4);
      clock.advance(isLoading() ? 4 : 16);
    }
  }

  private async step() {
    const all = targetsWithin(stage);
    updateRenderGroupTransforms(stage.renderGroup, true);
    const targets = all.flatMap((target) => {
      const point = this.reachablePoint(target.node);
      return point && !(target.node instanceof TextInput && target.screen === UI_Name_LOGIN)
        ? { ...target, point }
        : [];
    });
    for (const { screen } of targets) if (screen) this.reached.add(screen);
    this.noteStay(targets);
    this.learn(targets);
    const waysOut = this.stay.steps > RESTLESS && this.chance() < 0.5 && targets.filter(({ key }) => WAY_OUT.test(key));
    const target = this.choose(waysOut && waysOut.length > 0 ? waysOut : targets);
    this.last = target;
    if (!target) {
      // What a closed window has covered comes back only with a frame.
      stage.frame(0);
      return this.pass(1000);
    }
    this.tapCounts.set(target.key, (this.tapCounts.get(target.key) ?? 0) + 1);
    await this.use(target, target.point);
  }

  /** A control is worth tapping again for as long as it opens a screen, tab or drawer with something new in it. */
  private learn(targets: Target[]) {
    const revealed = targets.filter(({ key }) => !this.inSight.has(key) && !WAY_OUT.test(key));
    if (this.last) this.promises.set(this.last.key, 0.6 * Math.max(0, ...revealed.map(({ key }) => this.novelty(key))));
    this.inSight = new Set(targets.map(({ key }) => key));
  }

  /** What he can tap tells where he is better than what is open: a toast is a screen too. */
  private noteStay(targets: Target[]) {
    const screens = [...new Set(targets.map(({ screen }) => screen))].join();
    const isHome = targets.some(({ screen }) => screen === UI_Name_CenterMenu);
    if (screens !== this.stay.screens || isHome) this.stay = { screens, steps: 0 };
    if (++this.stay.steps > STUCK) throw new Error(`No way out of ${screens || 'a screen that takes no taps'}`);
  }

  private reachablePoint(node: Box) {
    const across = node.width * (0.1 + 0.8 * this.chance());
    const down = node.height * (0.1 + 0.8 * this.chance());
    const point = node.toGlobal({ x: across, y: down });
    const hit = this.boundary.hitTest(point.x, point.y);
    return isWithin(hit, node) ? { x: across, y: down } : undefined;
  }

  private novelty(key: string) {
    return Math.max(1 / (1 + (this.tapCounts.get(key) ?? 0)) ** 2, this.promises.get(key) ?? 0);
  }

  private appeal({ key }: Target) {
    // Leaving is never news, or he would see only the first control of each screen.
    if (WAY_OUT.test(key)) return 0.02;
    // The bottom menu is always there, and would pull him out of every screen.
    return (this.novelty(key) ** 2 + 0.001) * (key.startsWith('/MainMenuUI') ? 0.3 : 1);
  }

  private choose<T extends Target>(targets: T[]) {
    const lots = targets.map((target) => ({ target, lot: -Math.log(this.chance()) / this.appeal(target) }));
    return lots.sort((a, b) => a.lot - b.lot)[0]?.target;
  }

  private async use({ node, key }: Target, point: PointData) {
    if (node instanceof Scroller && !node.listenerCount('pointertap')) {
      this.note(`scroll ${key}`);
      return node.scrollTo({ x: node.range.x * this.chance() * 1.3, y: node.range.y * this.chance() * 1.3 });
    }
    const place = stage.toPage(node, point);
    haveLooked();
    this.tap(key, place);
    if (node instanceof TextInput) return this.type(node);
    if (this.chance() > 0.15) return;
    // The second half of a double tap comes before the answer or after it, and meets whatever is there by then.
    if (this.chance() < 0.5) await this.awaitAnswers();
    this.pass(20 + 200 * this.chance());
    targetsWithin(stage);
    updateRenderGroupTransforms(stage.renderGroup, true);
    this.tap('again', place);
  }

  private tap(what: string, { x, y }: PointData) {
    this.note(what);
    for (const type of ['pointerdown', 'pointerup']) {
      const init = { clientX: x, clientY: y, pointerId: 1, pointerType: 'touch', isPrimary: true, bubbles: true };
      stage.renderer.canvas.dispatchEvent(new PointerEvent(type, init));
    }
    if (++this.taps % TAPS_PER_FRAME === 0) stage.frame(0);
  }

  private type(input: TextInput) {
    const field = document.querySelector<HTMLInputElement>('input, textarea');
    if (!field) return;
    field.value = TYPED[Math.floor(this.chance() * TYPED.length)] ?? '';
    this.note(`type "${field.value.slice(0, 12)}"`);
    field.dispatchEvent(new Event('input'));
    input.blur();
  }

  private note(doing: string) {
    if (this.trail.push(doing) > 6) this.trail.shift();
  }
}
