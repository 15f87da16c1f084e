import type { FightScript } from '@/core/fightScript';
import { fubenzhandoushijian } from '@/core/formulas/limits';
import { time2Str } from '@/core/timeFormat';
import { clock, DESIGN_HEIGHT, DESIGN_WIDTH, Ease, Label, Picture, stopTweens, tween } from '@/engine';
import { hold } from '@/session';
import { EventName } from '@/session/events';
import { showTipLayer } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { openUnasked, UI_Name_Arena_Start, View } from '@/ui/screens';
import { SEEN_MS } from '@/ui/seen';
import { USUAL_BATTLEFIELD } from '../constants';
import { FightLayer } from '../FightLayer';
import type { FIGHT_TYPE } from '../kinds';
import { DuelFight, type DuelHost, type ShownUnit } from '../replay/DuelFight';
import { type Ending, noteEnding, tellFightsInTurn } from '../results/untold';
import { MARCH_SPEED, Strip } from '../Strip';
import { cannotSkipText, checkSkipBattle } from '../skipRule';
import { TEXT_GGZJ_FIGHT_BTN, TEXT_KRUV_FIGHT_LAB_1 } from '../texts';
import { standingFiguresOf } from '../view/scriptArt';
import { type FightHeader, FightHpLayer } from './FightHpLayer';
import { ownParty, type Party } from './party';

/** One script and who fights it; the left side is the player unless given. */
export interface Wave {
  script: FightScript;
  right: Party;
  left?: Party;
}

export interface FightHostSettings {
  /** The kind of a duel, or the way to make another fight. */
  fight: FIGHT_TYPE | ((host: DuelHost) => DuelFight);
  /** A word picture; without one there is no bar for it. */
  title?: string;
  /** Empty on a screen that has a scene of its own. */
  background?: string;
  /** What the clock starts from; 0 for no clock. */
  seconds?: number;
  header?: FightHeader;
  /** The script starts when the skip button has risen. With 0, button and header are there from the start. */
  skipRiseMs?: number;
  /**
   * Asked at the end of each script for a further wave, which the own side meets with its wounds and without its dead.
   * With nothing, a failure, or no answer in time, the result follows.
   */
  next?(): Wave | undefined | Promise<Wave | undefined>;
  /** How the fight that begins will have ended. Given for the player's own: if he cannot see it, he is told it later. */
  ending?(wave: Wave): Ending;
  /** What its popups show, to be fetched during the fight; victory and defeat unless given. */
  popupArt?: readonly string[];
  /** Opens the result popup. */
  showResult(): void;
  /** Closes the screen. It is what a tap does if the popup should ever go and leave the screen standing. */
  leave(): void;
}

/** Its upper edge rises to 1026, just below the marquee. */
const SKIP = { parkedY: 1300, y: 1060 };
const POPUP_ART = ['res/ani/effect_ui/win.ani', 'res/ani/effect_ui/lose.ani', 'res/ui/dusk.png', 'res/ui/qizhizi.png'];
const RESULT_AFTER_SKIP_MS = 500;
/** A little longer than a request may take. */
const NEXT_WAVE_PATIENCE_MS = 12_000;

/**
 * Everything on the screen of a feature fight: field, header, clock and skip button, from the walk-in to the end.
 * It holds the totals from `play` until it is cleared or its screen closes, and may play any number of fights.
 */
export class FightHost extends View implements DuelHost {
  readonly img_bg = this.add(new Strip(DESIGN_WIDTH, DESIGN_HEIGHT, DESIGN_HEIGHT));
  private readonly bar = this.add(new Picture('tongyong/xiaoban8.png'));
  readonly img_title = this.bar.add(new Picture('', { x: 320, y: 26, height: 52, anchor: 0.5 }));
  private readonly clockPlate = this.add(new Picture('tongyong/plate.png', { x: 202, y: 62, width: 236, height: 36 }));
  readonly lab_1 = this.clockPlate.add(
    new Label(TEXT_KRUV_FIGHT_LAB_1, { ...LOOK.light, size: 19, color: '#e9cf9a', x: 20, height: 36 }),
  );
  readonly lab_time = this.clockPlate.add(new Label('', { ...LOOK.light, size: 22, x: 154, height: 36 }));
  readonly btn_close = this.add(
    new TextButton(TEXT_GGZJ_FIGHT_BTN, 'gold', { x: 320, y: SKIP.parkedY, width: 190, height: 68, visible: false }),
  );
  readonly lab_close = this.btn_close.lab_text;
  readonly fightLayer: FightLayer<DuelFight>;
  readonly hpLayer: FightHeader;
  private readonly fullSeconds: number;
  private seconds = 0;
  private letGo?: () => void;
  private giveBackLineUp?: () => void;
  private forgetEnding?: () => void;
  /** The `next` whose answer is awaited. */
  private awaited?: Promise<unknown>;
  private parties?: { left: Party; right: Party };
  private phase: 'empty' | 'opening' | 'fighting' | 'ending' | 'over' = 'empty';
  private isHpStale = false;

  constructor(private readonly settings: FightHostSettings) {
    super();
    const { fight, title = '', background = USUAL_BATTLEFIELD, seconds = fubenzhandoushijian() } = settings;
    this.img_bg.skin = background;
    this.img_bg.right.visible = false;
    this.img_title.skin = title;
    this.bar.visible = title !== '';
    this.fullSeconds = seconds;
    this.fightLayer = this.add(new FightLayer(typeof fight === 'function' ? fight(this) : new DuelFight(this, fight)));
    this.hpLayer = this.add(settings.header ?? new FightHpLayer());
    this.clear();
    btnAddClick(this.btn_close, () => this.goResult());
    this.onEvent(EventName.Event_HERO_HP_CHANGE, () => {
      this.isHpStale = true;
    });
    clock.everyFrame(this, this.refresh);
    this.prefetch(settings.popupArt ?? POPUP_ART);
    // The screen is closing: no card, popup or wave may follow.
    this.own(() => {
      if (this.phase === 'over') this.forgetEnding?.();
      else if (this.forgetEnding) tellFightsInTurn();
      this.phase = 'over';
      this.fightLayer.speed = 0;
    });
  }

  get fight() {
    return this.fightLayer.fight;
  }

  /** Begins a fight, in place of whatever is on the field. */
  play(wave: Wave) {
    const letGo = this.own(hold());
    this.clear();
    this.letGo = letGo;
    this.seconds = this.fullSeconds;
    this.clockPlate.visible = this.seconds > 0;
    this.fightLayer.fetchFigures(wave.script);
    this.open(wave);
    this.fight.setScript(wave.script);
  }

  /** Line-ups to look at before a fight. Those who are on the field already do not walk in again. */
  showUnits(units: readonly ShownUnit[]) {
    this.rest();
    this.fight.showUnits(units);
    this.giveBackLineUp?.();
    this.giveBackLineUp = this.prefetch(standingFiguresOf(units));
    this.letGo?.();
  }

  /** Leaves the bare field, which takes no taps, and lets the totals show. */
  clear() {
    this.rest();
    this.fight.clearLayer();
    this.letGo?.();
  }

  private rest() {
    this.forgetEnding?.();
    this.forgetEnding = undefined;
    this.phase = 'empty';
    this.awaited = undefined;
    this.onTap(undefined);
    clock.clear(this, this.showResult);
    clock.clear(this, this.giveUpWaiting);
    stopTweens(this.btn_close);
    this.hpLayer.visible = this.btn_close.visible = this.clockPlate.visible = false;
  }

  private open(wave: Wave) {
    const { right, left = ownParty() } = wave;
    const { ending } = this.settings;
    this.forgetEnding?.();
    this.forgetEnding = ending && noteEnding(ending(wave));
    this.phase = 'opening';
    this.parties = { left, right };
    this.hpLayer.visible = this.btn_close.visible = this.settings.skipRiseMs === 0;
    this.btn_close.y = SKIP.y;
    this.btn_close.tone = 'grey';
    this.hpLayer.showParties(left, right);
    this.lab_time.text = time2Str(this.seconds);
  }

  showHpUI2() {
    const goOn = () => this.showHpUI();
    const card = this.parties && popUp(UI_Name_Arena_Start, this.parties, goOn);
    if (!card) goOn();
  }

  showHpUI() {
    if (this.phase !== 'opening') return;
    const { skipRiseMs = 1000 } = this.settings;
    if (skipRiseMs === 0) return this.startFight();
    this.hpLayer.visible = this.btn_close.visible = true;
    this.hpLayer.showAni?.();
    stopTweens(this.btn_close);
    this.btn_close.y = SKIP.parkedY;
    const done = () => this.startFight();
    tween(this.btn_close, { y: SKIP.y }, skipRiseMs, { ease: Ease.backOut, done });
  }

  showResult() {
    this.freeze();
    const { next } = this.settings;
    if (!next) return this.goOn();
    clock.once(this, NEXT_WAVE_PATIENCE_MS, this.giveUpWaiting);
    const answer = new Promise<Wave | undefined>((resolve) => resolve(next()));
    this.awaited = answer;
    answer.catch((error) => void console.error(error)).then((wave) => this.awaited === answer && this.goOn(wave));
  }

  private startFight() {
    if (this.phase !== 'opening') return;
    this.phase = 'fighting';
    this.btn_close.tone = 'gold';
    this.fight.startFight();
  }

  private goResult() {
    if (!checkSkipBattle()) return showTipLayer(cannotSkipText());
    if (this.phase !== 'fighting') return;
    this.fight.goEnd();
    // The waves after a skipped one start from the time that it left.
    this.seconds = this.fight.lastTime;
    this.freeze();
    clock.once(this, RESULT_AFTER_SKIP_MS, this.showResult);
  }

  private freeze() {
    this.phase = 'ending';
    this.btn_close.visible = false;
    this.lab_time.text = time2Str(this.fight.lastTime);
  }

  private giveUpWaiting() {
    this.goOn();
  }

  private goOn(wave?: Wave) {
    if (this.phase !== 'ending') return;
    clock.clear(this, this.giveUpWaiting);
    if (wave) return this.marchOn(wave);
    this.phase = 'over';
    this.onTap(() => this.settings.leave());
    openUnasked(() => this.settings.showResult());
    const { forgetEnding } = this;
    if (forgetEnding) clock.once(this, SEEN_MS, forgetEnding);
  }

  private marchOn(wave: Wave) {
    this.open(wave);
    // Two pictures side by side would stick out of a screen that shrinks away.
    this.img_bg.right.visible = true;
    this.img_bg.clip();
    this.fight.goNextStage(wave.script);
  }

  /** Once a frame, however many blows fell in it. */
  private refresh(elapsed: number) {
    if (this.fight.isMoving) this.img_bg.scroll(elapsed * MARCH_SPEED);
    if (this.phase === 'fighting') this.lab_time.text = time2Str(this.seconds - this.fight.fightDuration);
    if (this.isHpStale) this.hpLayer.showHp(this.fight.getLeftHp(), this.fight.getRightHp());
    this.isHpStale = false;
  }
}
