import type { FightScript, UnitRecord } from '@/core/fightScript';
import { gameLog } from '@/core/log';
import { random } from '@/core/numbers';
import {
  Enemy_Prepare_Time,
  Fight_Ready_Time,
  HeroRightStartX1,
  HeroRightStartX2,
  HeroRightStartY,
  OPEN_ZHUJIANGXINXI_DELTA,
  SHOW_TALK_DELTA_TIME,
  Wait_For_Fight_Time,
} from '../constants';
import { FIGHT_STATE, FIGHT_TYPE, TALK_TYPE } from '../kinds';
import { createDrop, createFightFlag } from './effects';
import { Fight } from './Fight';
import type { HeroObject } from './HeroObject';
import { randomDialogue } from './talk';

/** What the fight reads of a stage's row. */
export interface FoughtStage {
  /** 1 before a city wall, 2 the city's boss. */
  type: number;
  /** The hero id of the stage's general. */
  main: number;
  /** The backdrop set. */
  map: string;
}

/** The main scene, as the fight sees it. */
export interface CampaignHost {
  /** There are no idle waves to show. Called again for as long as that lasts. */
  lacksScript(): void;
  /** An idle wave has been won. */
  waveWon(): void;
  /** The line sets out for a boss: the boss ground has `ms` to slide in. */
  changeBossMapFuc(ms: number): void;
  /** The leaders have spoken. The fight waits until `start` is called; a late or second call does nothing. */
  showBossCard(start: () => void): void;
  /** The first tick of a stage fight: time for the skip button and the enemy's HP. */
  stageFightStarted(): void;
  /** Called once for a stage fight. With 'wait' (a city fell) the field stands still until `startIdle`. */
  stageFightEnded(won: boolean): 'resume' | 'wait';
}

const WALLED_STAGE = 1;
const BOSS_STAGE = 2;
const STAGE_MARCH_MS = 500;
const SCRIPT_PATIENCE_MS = 10_000;

/** The fight of the main scene: idle waves without end, and stage fights that may cut in at any tick. */
export class CampaignFight extends Fight {
  fightType: FIGHT_TYPE = FIGHT_TYPE.TYPE_SHIT;
  private idleScript?: FightScript;
  /** The stage being fought, until the idle waves are back. */
  private stage?: FoughtStage & { won: boolean };
  private isAwaitingCard = false;

  constructor(private readonly host: CampaignHost) {
    super();
  }

  /** Starts the idle waves afresh, the own side walking in. Without any script the field is empty until one comes. */
  startIdle(script = this.idleScript) {
    this.interrupt();
    this.field.dismiss(this.leftHeros);
    this.idleScript = script;
    this.fightType = FIGHT_TYPE.TYPE_SHIT;
    this.stage = undefined;
    if (!script) {
      this.moveState(false);
      return this.awaitScript();
    }
    this.setFightScript(script);
    this.bringOwnSide(500, 350);
  }

  private awaitScript() {
    this.host.lacksScript();
    this.timers.after(SCRIPT_PATIENCE_MS, () => this.awaitScript());
  }

  /** A new idle script: at once during idle waves, after it during a stage fight. */
  updateShitScript(script: FightScript) {
    if (this.stage) this.idleScript = script;
    else this.startIdle(script);
  }

  /** Drops whatever is under way and marches on into a stage fight, whose result the server has already told. */
  startStage(script: FightScript, { type, main, map }: FoughtStage, won: boolean) {
    this.interrupt();
    this.field.removeEffects((effect) => effect.kind === 'drop');
    this.fightType = FIGHT_TYPE.TYPE_PVE;
    this.stage = { type, main, map, won };
    this.setFightScript(script);
    if (this.readyOwnSide()) this.march();
  }

  /** Skips to the end of a stage fight; idle waves cannot be skipped. */
  skipBattle() {
    if (!this.stage || this.curState === FIGHT_STATE.STATE_FIGHTEND) return;
    this.isAwaitingCard = this.isMoving = false;
    this.goEnd();
    this.endFight();
  }

  override startFight() {
    super.startFight();
    if (this.stage) this.host.stageFightStarted();
  }

  override stopScript() {
    super.stopScript();
    this.isAwaitingCard = false;
  }

  override clearLayer() {
    super.clearLayer();
    this.isAwaitingCard = false;
  }

  protected override endFight() {
    super.endFight();
    const { wall } = this.field;
    if (!wall || wall.brokenAt !== undefined) return;
    if (this.stage?.won) wall.brokenAt = this.field.now;
    else this.field.wall = undefined;
  }

  protected fightEnd() {
    const { stage, fightScript } = this;
    if (!stage) this.host.waveWon();
    else if (this.host.stageFightEnded(stage.won) === 'wait') return;
    // The host may have started something else on hearing of the end.
    const isUndisturbed = this.curState === FIGHT_STATE.STATE_FIGHTEND && this.fightScript === fightScript;
    if (isUndisturbed) this.nextWave();
  }

  protected override onKilled({ x, y }: HeroObject) {
    if (!this.stage) this.field.show(createDrop(this.field.now, x, y));
  }

  private interrupt() {
    this.stopScript();
    this.field.wall = undefined;
    this.field.removeEffects((effect) => effect.kind === 'flag');
  }

  private nextWave() {
    if (!this.idleScript) return this.startIdle();
    this.stopScript();
    this.fightType = FIGHT_TYPE.TYPE_SHIT;
    this.stage = undefined;
    this.setFightScript(this.idleScript);
    if (!this.readyOwnSide()) return;
    this.moveState(true);
    this.timers.after(Fight_Ready_Time, () => this.march());
  }

  /** Binds the own units to the script's records. If they are other heroes, brings those on instead and says false. */
  private readyOwnSide() {
    const records = this.records('own');
    const unitOf = ({ pos }: UnitRecord) => this.field.getHeroByIndex(pos);
    const areSame = records.every((record) => unitOf(record)?.heroId === record.heroid);
    if (areSame && records.length === this.leftHeros.length) {
      for (const record of records) unitOf(record)?.getReady(record);
      return true;
    }
    gameLog('Script Changed');
    this.field.dismiss(this.leftHeros);
    this.bringOwnSide(200, 200);
    return false;
  }

  private bringOwnSide(walkMs: number, marchAfterMs: number) {
    this.curState = FIGHT_STATE.STATE_INIT;
    this.walkIn(this.deploy(this.records('own')), walkMs);
    this.timers.after(marchAfterMs, () => this.march());
  }

  private march() {
    this.curState = FIGHT_STATE.STATE_MOVE;
    const ms = this.stage ? STAGE_MARCH_MS : random(200, 1000);
    this.timers.after(ms, () => this.prepareFight());
    this.moveState(true);
    if (this.stage?.type !== BOSS_STAGE) return;
    this.field.show(createFightFlag(this.field.now));
    this.host.changeBossMapFuc(ms + Enemy_Prepare_Time);
  }

  private prepareFight() {
    const { stage } = this;
    this.curState = FIGHT_STATE.STATE_PREPARE;
    const startX = stage?.type === BOSS_STAGE ? HeroRightStartX2 : HeroRightStartX1;
    const enemies = this.deploy(this.records('enemy'), { boss: ({ heroid }) => heroid === stage?.main });
    for (const enemy of enemies) enemy.walkIn(startX, HeroRightStartY, Enemy_Prepare_Time);
    if (stage?.type === WALLED_STAGE) this.field.wall = { map: stage.map, born: this.field.now };
    this.timers.after(Wait_For_Fight_Time, () => this.faceOff());
  }

  private faceOff() {
    this.curState = FIGHT_STATE.STATE_FIGHT;
    this.moveState(false);
    const leader = this.leftHeros[0];
    const opponent = this.rightHeros.find((unit) => unit.showBoss) ?? this.rightHeros[0];
    if (this.stage?.type !== BOSS_STAGE) {
      leader?.showTanhao();
      opponent?.showTanhao();
      return this.startFight();
    }
    const lines = randomDialogue();
    lines.forEach(({ text, isLeft }, turn) => {
      const speaker = isLeft ? leader : opponent;
      this.timers.after(turn * SHOW_TALK_DELTA_TIME, () => speaker?.showHeroTalk(TALK_TYPE.TYPE_INIT, text));
    });
    this.timers.after(lines.length * SHOW_TALK_DELTA_TIME + OPEN_ZHUJIANGXINXI_DELTA, () => this.awaitBossCard());
  }

  private awaitBossCard() {
    const { stage } = this;
    this.isAwaitingCard = true;
    this.host.showBossCard(() => {
      if (!this.isAwaitingCard || this.stage !== stage) return;
      this.isAwaitingCard = false;
      this.startFight();
    });
  }
}
