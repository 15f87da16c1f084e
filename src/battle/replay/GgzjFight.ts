import { Prepare_Time } from '../constants';
import { FIGHT_STATE, FIGHT_TYPE } from '../kinds';
import type { FightScript } from '../script';
import { createFightFlag } from './effects';
import { Fight } from './Fight';

/** The screen of a feature fight, as the fight sees it. */
export interface DuelHost {
  /** The sides face each other: show the header, then call `startFight`. */
  showHpUI(): void;
  /** The same, after the versus card. */
  showHpUI2(): void;
  /** The script has played to its end. Not called after a skip. */
  showResult(): void;
}

const FACE_OFF_MS = 1000;
const ALERT_MS = 500;

/** One wave with both sides on the field from the start: the fight of the tower, the arena and the wars. */
export class GgzjFight extends Fight {
  constructor(
    protected readonly host: DuelHost,
    public fightType: FIGHT_TYPE = FIGHT_TYPE.TYPE_GGZJ,
  ) {
    super();
  }

  /** Drops whatever is under way and brings on the sides of this script. */
  setScript(script: FightScript) {
    this.clearLayer();
    this.setFightScript(script);
    this.curState = FIGHT_STATE.STATE_INIT;
    this.bringSides();
    this.timers.after(FACE_OFF_MS, () => {
      this.curState = FIGHT_STATE.STATE_FIGHT;
      this.moveState(false);
      this.faceOff();
    });
  }

  protected bringSides() {
    const units = this.deploy(this.fightScript?.unit ?? []);
    if (this.fightType === FIGHT_TYPE.TYPE_ZSFB) this.field.show(createFightFlag(this.field.now));
    else this.walkIn(units, Prepare_Time);
  }

  protected faceOff() {
    if (this.fightType === FIGHT_TYPE.TYPE_GGZJ) {
      this.leftHeros[0]?.showTanhao();
      this.rightHeros[0]?.showTanhao();
      this.timers.after(ALERT_MS, () => this.host.showHpUI());
    } else if (this.fightType === FIGHT_TYPE.TYPE_JJC || this.fightType === FIGHT_TYPE.TYPE_GANGBATTLE) {
      this.host.showHpUI2();
    } else {
      this.host.showHpUI();
    }
  }

  protected fightEnd() {
    this.host.showResult();
  }
}
