import { EventName } from '@/core/events';
import { fubenzhandoushijian } from '@/core/formulas/limits';
import { time2Str } from '@/core/timeFormat';
import { clock, Ease, Label, Picture, prefetch, stopTweens, tween } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { createUIByName, UI_Name_Arena_Start, UI_SHOW_TYPE, UI_ZORDER, View } from '@/ui/screens';
import { FightLayer } from '../FightLayer';
import type { FIGHT_TYPE } from '../kinds';
import { type DuelHost, GgzjFight } from '../replay/GgzjFight';
import type { FightScript } from '../script';
import { cannotSkipText, checkSkipBattle } from '../skipRule';
import { TEXT_GGZJ_FIGHT_BTN, TEXT_KRUV_FIGHT_LAB_1 } from '../texts';
import { type FightHeader, FightHpLayer } from './FightHpLayer';
import { ownParty, type Party } from './party';

/** One script and who fights it; the left side is the player unless given. */
export interface Wave {
  script: FightScript;
  right: Party;
  left?: Party;
}

export interface FightHostSettings {
  /** A kind for the one-wave fight, or the way to make another fight. */
  fight: FIGHT_TYPE | ((host: DuelHost) => GgzjFight);
  /** A word picture. */
  title: string;
  background?: string;
  /** What the clock starts from; 0 for no clock. */
  seconds?: number;
  header?: FightHeader;
  /** The script starts when the skip button has risen. */
  skipRiseMs?: number;
  /** Asked at the end of each script. With nothing, a failure, or no answer in time, the result follows. */
  next?(): Wave | undefined | Promise<Wave | undefined>;
  /** Opens the result popup. */
  showResult(): void;
  /** Closes the screen. It is what a tap does if the popup should ever go and leave the screen standing. */
  leave(): void;
}

const SKIP = { parkedY: 1300, y: 1026 };
const POPUP_ART = ['res/ani/effect_ui/win.ani', 'res/ani/effect_ui/lose.ani', 'res/ui/qizhizi.png'];
const RESULT_AFTER_SKIP_MS = 500;
/** A little longer than a request may take. */
const NEXT_WAVE_PATIENCE_MS = 12_000;

/** Everything on the screen of a feature fight: field, header, clock and skip button, from the walk-in to the end. */
export class FightHost extends View implements DuelHost {
  readonly img_bg = this.add(new Picture());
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
  readonly fightLayer: FightLayer<GgzjFight>;
  readonly hpLayer: FightHeader;
  private readonly seconds: number;
  private parties?: { left: Party; right: Party };
  private phase: 'opening' | 'fighting' | 'ending' | 'over' = 'opening';
  private isHpStale = false;

  constructor(private readonly settings: FightHostSettings) {
    super();
    const { fight, title, background = 'res/maps/wanbg2.png', seconds = fubenzhandoushijian() } = settings;
    this.img_bg.skin = background;
    this.img_title.skin = title;
    this.seconds = seconds;
    this.clockPlate.visible = seconds > 0;
    this.fightLayer = this.add(new FightLayer(typeof fight === 'function' ? fight(this) : new GgzjFight(this, fight)));
    this.hpLayer = this.add(settings.header ?? new FightHpLayer());
    btnAddClick(this.btn_close, () => this.goResult());
    this.onEvent(EventName.Event_HERO_HP_CHANGE, () => {
      this.isHpStale = true;
    });
    clock.everyFrame(this, this.refresh);
    this.own(prefetch(POPUP_ART));
    // The screen is closing: no card, popup or wave may follow.
    this.own(() => {
      this.phase = 'over';
      this.fightLayer.speed = 0;
    });
  }

  get fight() {
    return this.fightLayer.fight;
  }

  play({ script, right, left = ownParty() }: Wave) {
    this.phase = 'opening';
    this.parties = { left, right };
    this.hpLayer.visible = this.btn_close.visible = false;
    this.hpLayer.showParties(left, right);
    this.lab_time.text = time2Str(this.seconds);
    this.fight.setScript(script);
  }

  showHpUI2() {
    const goOn = () => this.showHpUI();
    const { TYPE_SHOW } = UI_SHOW_TYPE;
    const card =
      this.parties && createUIByName(UI_Name_Arena_Start, TYPE_SHOW, UI_ZORDER.ZORDER_ForthMenuUI, this.parties, goOn);
    if (!card) goOn();
  }

  showHpUI() {
    if (this.phase !== 'opening') return;
    this.hpLayer.visible = this.btn_close.visible = true;
    this.hpLayer.showAni();
    stopTweens(this.btn_close);
    this.btn_close.y = SKIP.parkedY;
    const done = () => this.startFight();
    tween(this.btn_close, { y: SKIP.y }, this.settings.skipRiseMs ?? 1000, { ease: Ease.backOut, done });
  }

  showResult() {
    this.freeze();
    const { next } = this.settings;
    if (!next) return this.goOn();
    clock.once(this, NEXT_WAVE_PATIENCE_MS, this.giveUpWaiting);
    new Promise<Wave | undefined>((resolve) => resolve(next()))
      .catch((error) => void console.error(error))
      .then((wave) => this.goOn(wave));
  }

  private startFight() {
    if (this.phase !== 'opening') return;
    this.phase = 'fighting';
    this.fight.startFight();
  }

  private goResult() {
    if (!checkSkipBattle()) return showTipLayer(cannotSkipText());
    if (this.phase !== 'fighting') return;
    this.fight.goEnd();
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
    if (wave) return this.play(wave);
    this.phase = 'over';
    this.onTap(() => this.settings.leave());
    this.settings.showResult();
  }

  /** Once a frame, however many blows fell in it. */
  private refresh() {
    if (this.phase === 'fighting') this.lab_time.text = time2Str(this.seconds - this.fight.fightDuration);
    if (this.isHpStale) this.hpLayer.showHp(this.fight.getLeftHp(), this.fight.getRightHp());
    this.isHpStale = false;
  }
}
