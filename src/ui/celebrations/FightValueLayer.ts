/*
 * Tells the player of a change in combat power by counting a strip of digits from the old value to
 * the new. The watcher at the end hands each change to one reused layer, which passes it to a
 * PowerCount and draws a frame of it at each tick of its clock loop. When the count runs out the
 * layer stops the loop and leaves its parent, ready to be shown again.
 */
import { clock, Digits, Picture, Timeline } from '@/engine';
import { gameData, isSessionLoaded } from '@/session';
import { inTheWayOf } from '../precedence';
import { screen, showOnStage, UI_Name_FightValue, UI_ZORDER, View } from '../screens';
import { POWER_TICK_MS, PowerCount } from './powerCount';

const FIGHT_UP_PATH = 'word/zhanlitisheng.png';
const FIGHT_DOWN_PATH = 'word/zhanlixiajiang.png';
const ARROW_UP_PATH = 'effect/zengyi_02.png';
const ARROW_DOWN_PATH = 'effect/jianyi_02.png';
const GREEN_FONT_PATH = 'res/lvshuzi.png';
const RED_FONT_PATH = 'res/hongshuzi.png';

const DIGITS = { y: 27, height: 42, align: 'center', anchor: 0.5 } as const;
const LIGHT = { y: 25, anchor: 0.5, additive: true, alpha: 0 };

declare module '@/ui/screens' {
  interface Screens {
    FightValueLayer: FightValueLayer;
  }
}

/** The strip that counts the combat power up or down. It takes no taps. */
export class FightValueLayer extends View {
  readonly plate = this.add(
    new Picture('tongyong/xiaodi2.png', { x: 20, y: 268, width: 600, height: 49, visible: false }),
  );
  private readonly band = this.plate.add(
    new Picture('tongyong/divider.png', { ...LIGHT, x: 300, width: 20, height: 43 }),
  );
  private readonly glows = [240, 316].map((x) =>
    this.plate.add(new Picture('res/ui/rays.png', { ...LIGHT, x, width: 220, height: 110 })),
  );
  readonly img_title = this.plate.add(new Picture('', { x: 19, y: 4, width: 138, height: 41 }));
  readonly fot_fight = this.plate.add(new Digits(GREEN_FONT_PATH, { ...DIGITS, x: 278, width: 250 }));
  readonly img_arrow = this.plate.add(new Picture('', { x: 417, y: 25, height: 36, anchor: 0.5 }));
  readonly fot_change = this.plate.add(new Digits(GREEN_FONT_PATH, { ...DIGITS, x: 509, width: 150 }));
  private readonly ani1 = this.glows.reduce(
    (sweep, glow) => sweep.track(glow, { alpha: { 0: 0, 4: 1, 15: 0 }, scale: { 0: 0.4, 15: 1.3 } }),
    new Timeline(this, 36).track(this.band, { width: { 0: 20, 15: 700 }, alpha: { 0: 1, 15: 0 } }),
  );
  private readonly count = new PowerCount();

  SetArray(before: number, change: number) {
    // Ask before adding: add ends the idle state, and the loop would never start. A change that
    // comes during a count uses the loop already running.
    if (this.count.isIdle) clock.loop(this, POWER_TICK_MS, this.upData);
    this.count.add(before, change);
  }

  private upData() {
    // While something is in the way the count is not ticked, so it later goes on from the value
    // where it stopped.
    const frame = inTheWayOf('power') ? undefined : this.count.tick();
    this.plate.visible = frame !== undefined;
    // A change that waited behind a running count gets its colours, arrow and title only when its
    // own first frame comes.
    if (frame?.isFirst) this.dress(frame.change);
    if (frame) this.fot_fight.value = frame.value;
    if (!this.count.isIdle) return;
    clock.clear(this, this.upData);
    this.removeFromParent();
  }

  private dress(change: number) {
    const isGain = change > 0;
    this.img_title.skin = isGain ? FIGHT_UP_PATH : FIGHT_DOWN_PATH;
    this.img_arrow.skin = isGain ? ARROW_UP_PATH : ARROW_DOWN_PATH;
    this.fot_fight.sheet = this.fot_change.sheet = isGain ? GREEN_FONT_PATH : RED_FONT_PATH;
    // A loss brings its own minus sign: 10000 to 9955 shows -45, while a gain of 45 needs the plus
    // added.
    this.fot_change.value = isGain ? `+${change}` : change;
    if (isGain) this.ani1.play();
  }
}

screen(UI_Name_FightValue, FightValueLayer);

let gameFightValueLay: FightValueLayer | undefined;

export function showFightValueLayer(before: number, change: number) {
  if (change === 0) return;
  // A finished count only takes the layer off its parent, so it can be used again. After a change
  // of session it is destroyed and a new one is needed.
  if (!gameFightValueLay || gameFightValueLay.destroyed) {
    gameFightValueLay = new FightValueLayer({ name: UI_Name_FightValue, depth: UI_ZORDER.ZORDER_PromptUI });
  }
  showOnStage(gameFightValueLay);
  gameFightValueLay.SetArray(before, change);
}

// It stands on the stage, where it would go on counting over the login screen.
isSessionLoaded.watch(() => gameFightValueLay?.destroy());

gameData.game.fightValue.watch((power, old) => {
  if (isSessionLoaded.get()) showFightValueLayer(old, power - old);
});
