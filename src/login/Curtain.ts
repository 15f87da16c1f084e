import { awaitedFiles, clock, DESIGN_HEIGHT, DESIGN_WIDTH, stage, tweenFrom } from '@/engine';
import { STAGE_DEPTH } from '@/ui/screens';
import { LoadingLayer } from './LoadingLayer';

/** In a shorter wait it would flash by. */
const FADE_IN = { delay: 300, ms: 200 };
/** When nothing has arrived for so long, a game with gaps is better than none. They fill in later. */
const PATIENCE_MS = 20_000;
const FADE_FRAMES = 10;

/** The loading screen once more, before a scene that has been built, until the pictures that it asked for are there. */
export class Curtain extends LoadingLayer {
  private readonly seen = new Set<string>();
  private arrived = 0;
  private lastArrival = clock.now;

  /** @param isAfterLogin keeps its painting in sight; after any other scene, a short wait is only a dark moment */
  constructor(
    isAfterLogin: boolean,
    private readonly onLifted: () => void,
  ) {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT });
    this.name = 'Curtain';
    this.depth = STAGE_DEPTH.curtain;
    this.takesInput = true;
    stage.add(this);
    this.begin();
    this.showProgress(0);
    for (const part of isAfterLogin ? [this.progress] : [this.spr, this.progress]) {
      tweenFrom(part, { alpha: 0 }, FADE_IN.ms, { delay: FADE_IN.delay });
    }
    clock.everyFrame(this, this.followFiles);
  }

  private followFiles() {
    const awaited = awaitedFiles();
    if (awaited.length === 0 || clock.now - this.lastArrival > PATIENCE_MS) return this.lift();
    for (const path of awaited) this.seen.add(path);
    const arrived = this.seen.size - awaited.length;
    if (arrived <= this.arrived) return;
    this.arrived = arrived;
    this.lastArrival = clock.now;
    this.showProgress(Math.max(this.progressBar.value, arrived / this.seen.size));
  }

  private lift() {
    this.release();
    this.progress.visible = false;
    // With nothing to wait for, as after a cut line, it is gone before it has been drawn.
    if (this.seen.size === 0) this.destroy();
    else clock.everyFrame(this, this.fade);
    this.onLifted();
  }

  /** By frames, since the scene's first ones are long and would swallow a timed fade. */
  private fade() {
    this.alpha -= 1 / FADE_FRAMES;
    if (this.alpha <= 0) this.destroy();
  }
}
