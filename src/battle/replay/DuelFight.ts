import type { FightScript, UnitRecord } from '@/core/fightScript';
import {
  Enemy_Prepare_Time,
  Fight_Ready_Time,
  HeroRightStartX1,
  HeroRightStartY,
  Prepare_Time,
  Wait_For_Fight_Time,
} from '../constants';
import { DUEL_OPENINGS, FIGHT_STATE, type FIGHT_TYPE } from '../kinds';
import { createFightFlag } from './effects';
import { Fight } from './Fight';
import type { HeroObject } from './HeroObject';

/** The screen of a feature fight, as the fight sees it. */
export interface DuelHost {
  /** The sides face each other: show the header, then call `startFight`. */
  showHpUI(): void;
  /** The same, after the versus card. */
  showHpUI2(): void;
  /** The script has played to its end. Not called after a skip. */
  showResult(): void;
}

/** Somebody who is only shown. As in a script, the enemy's places are below 0. */
export type ShownUnit = Pick<UnitRecord, 'heroid' | 'pos' | 'soldierid'>;

const ALERT_MS = 500;
export const LINE_UP_MS = 500;
const MARCH_MS = 500;

/** A single wave, for which both sides stand ready. Its kind tells it how to open. */
export class DuelFight extends Fight {
  /** Of the script on the field, from 0. */
  wave = 0;
  protected readonly faceOffMs: number = 1000;

  constructor(
    protected readonly host: DuelHost,
    public fightType: FIGHT_TYPE,
  ) {
    super();
  }

  /** Drops whatever is under way and brings on the sides of this script. */
  setScript(script: FightScript) {
    this.clearLayer();
    this.setFightScript(script);
    this.curState = FIGHT_STATE.STATE_INIT;
    this.wave = 0;
    this.bringSides();
    this.faceOffAfter(this.faceOffMs);
  }

  /** The own side marches on as the last script left it, the wounded wounded and the dead dead, and meets a new enemy. */
  goNextStage(script: FightScript) {
    this.stopScript();
    this.setFightScript(script);
    this.curState = FIGHT_STATE.STATE_MOVE;
    this.wave++;
    for (const unit of this.leftHeros) if (!unit.isDead) unit.getReady();
    this.moveState(true);
    this.timers.after(Fight_Ready_Time + MARCH_MS, () => {
      this.curState = FIGHT_STATE.STATE_PREPARE;
      const enemies = this.deploy(this.records('enemy'));
      for (const enemy of enemies) enemy.walkIn(HeroRightStartX1, HeroRightStartY, Enemy_Prepare_Time);
      this.faceOffAfter(Wait_For_Fight_Time);
    });
  }

  /** Without a script: they stand on their places, to which the newcomers among them walk first. */
  showUnits(units: readonly ShownUnit[]) {
    const before = [...this.field.units];
    const isNew = ({ posIndex, heroJson }: HeroObject) =>
      !before.some((unit) => unit.posIndex === posIndex && unit.heroJson === heroJson);
    this.clearLayer();
    this.fightScript = undefined;
    this.curState = FIGHT_STATE.STATE_INIT;
    const shown = this.deploy(units.map((unit) => ({ ...unit, curhp: 1, maxhp: 1, hp: 1 })));
    this.walkIn(shown.filter(isNew), LINE_UP_MS);
    this.timers.after(LINE_UP_MS, () => this.moveState(false));
  }

  private faceOffAfter(ms: number) {
    this.timers.after(ms, () => {
      this.curState = FIGHT_STATE.STATE_FIGHT;
      this.moveState(false);
      this.faceOff();
    });
  }

  private get opening() {
    return DUEL_OPENINGS[this.fightType];
  }

  protected get leaders() {
    return { own: this.leftHeros.find((unit) => !unit.isDead), enemy: this.rightHeros[0] };
  }

  protected alertLeaders() {
    for (const leader of Object.values(this.leaders)) leader?.showTanhao();
    this.timers.after(ALERT_MS, () => this.host.showHpUI());
  }

  protected bringSides() {
    const units = this.deploy(this.fightScript?.unit ?? []);
    if (this.opening === 'flag') this.field.show(createFightFlag(this.field.now));
    else this.walkIn(units, Prepare_Time);
  }

  protected faceOff() {
    if (this.opening === 'alarm') this.alertLeaders();
    else if (this.opening === 'versusCard') this.host.showHpUI2();
    else this.host.showHpUI();
  }

  protected fightEnd() {
    this.host.showResult();
  }
}
