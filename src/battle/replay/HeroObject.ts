import { Easing } from '@tweenjs/tween.js';
import type { UnitRecord } from '@/core/fightScript';
import type { HeroRow } from '@/core/heroes/tables';
import { gameLog } from '@/core/log';
import { clamp, pickOne, random } from '@/core/numbers';
import { res } from '@/core/res';
import { customEvent, EventName } from '@/session/events';
import {
  BossScale,
  Delta_ARCHER,
  Delta_WARRIOR,
  Fight_Ready_Time,
  HeroScale,
  Move_Step,
  Move_StepY,
  Show_Delta,
  sideSign,
  slotOf,
  TICK_MS,
  TICKS_PER_SECOND,
} from '../constants';
import { ATTACK_KIND, HERO_STATE, TALK_TYPE } from '../kinds';
import type { EffectEntry, EffectGroup, EffectKind } from '../script';
import { actionMs, flightMs, launchMs } from '../timing';
import { figureRowOf, soldierRowOf } from '../unitRows';
import type { Battlefield } from './Battlefield';
import { createBullet, createDamageValue, createOverlay, createSkillShow, createTalkObj, createTrace } from './effects';
import { ACTION_OF, Figure } from './Figure';
import { FORMATION, SoldierObject } from './SoldierObject';
import { chanceLine } from './talk';

const { STATE_STANDBY, STATE_MOVE, STATE_ATTACK, STATE_SKILL, STATE_DEAD } = HERO_STATE;
const NEVER = Number.NEGATIVE_INFINITY;

/** The unit of a record, on its slot; none when the hero table does not know it. */
export function createHeroByData(field: Battlefield, record: UnitRecord, showBoss = false) {
  const row = figureRowOf(record);
  return row && new HeroObject(field, record, row, showBoss);
}

/** One combatant with his five soldiers. He decides nothing: he acts out the orders of the script. */
export class HeroObject extends Figure {
  readonly posIndex: number;
  readonly isLeft: boolean;
  /** He wears the player's colours: whoever stands on the left, and allies who come from the right. */
  isOwn: boolean;
  /** -1 on the left, 1 on the right. */
  readonly side: number;
  readonly initX: number;
  readonly initY: number;
  /** Greater is drawn later. */
  zOrder: number;
  scale: number;
  armys: SoldierObject[] = [];
  /** The soldiers' animation. */
  solpath?: string;
  curHp: number;
  maxHp: number;
  angerNum: number;
  targetHero?: HeroObject;
  showsBar = false;
  hasShield = false;
  /** Ticks of stun left; -1 when he is free. */
  stunTime = -1;
  /** When he was last wounded, with what HP before it, and when he last saw the enemy: the view plays on these. */
  hurtAt = NEVER;
  hpBeforeHurt = 0;
  alertAt = NEVER;
  /** He was killed in the middle of an attack and falls when it is over. */
  private changeDead = false;
  private attackCallBack?: () => void;
  /** When the attack or skill that he plays is over. */
  private strikingEnds = Number.POSITIVE_INFINITY;

  constructor(
    field: Battlefield,
    public heroData: UnitRecord,
    readonly heroJson: HeroRow,
    readonly showBoss: boolean,
  ) {
    super(field);
    this.posIndex = heroData.pos;
    this.isLeft = this.isOwn = heroData.pos > 0;
    this.side = sideSign(heroData.pos);
    ({ x: this.initX, y: this.initY } = slotOf(heroData.pos));
    this.place.put(this.initX, this.initY);
    this.zOrder = this.initY;
    this.scale = showBoss ? BossScale : HeroScale;
    this.curHp = heroData.curhp;
    this.maxHp = heroData.maxhp;
    this.angerNum = heroJson.initialanger;
  }

  get heroId() {
    return this.heroJson.id;
  }

  get isMelee() {
    return this.heroJson.type === ATTACK_KIND.melee;
  }

  get hpShare() {
    return this.maxHp > 0 ? clamp(this.curHp / this.maxHp, 0, 1) : 0;
  }

  get angerShare() {
    return this.heroJson.fullanger > 0 ? Math.min(1, this.angerNum / this.heroJson.fullanger) : 0;
  }

  createSoldiers() {
    this.solpath = soldierRowOf(this.heroData, this.heroJson)?.animation;
    this.armys = FORMATION.map((spot) => new SoldierObject(this.field, this.side, spot));
  }

  /** Walks to his slot from the given point. */
  walkIn(x: number, y: number, ms: number) {
    this.setHeroState(STATE_MOVE);
    this.place.put(x, y).glide(this.field.now, this.initX, this.initY, ms);
  }

  setHeroState(state: HERO_STATE) {
    if (this.isDead || state === this.curState) return;
    if (state === STATE_DEAD && this.curState === STATE_ATTACK && !this.changeDead) {
      this.changeDead = true;
      return;
    }
    // A stun, the walk to the next target or a second order to die cuts an attack short, but the script has counted it.
    this.strike();
    this.enter(this.changeDead ? STATE_DEAD : state);
  }

  /** The look-ahead of an attack: picks the target and sets out if it is beyond reach. */
  prepareAttack(groups: readonly EffectGroup[]) {
    this.targetHero = this.firstNamed(groups.at(-1)?.e_damage);
    if (!this.targetHero) return gameLog('no targetHero');
    const reach = this.isMelee ? Delta_WARRIOR : Delta_ARCHER;
    if (Math.abs(this.x - this.targetHero.x) > reach) this.setHeroState(STATE_MOVE);
  }

  /** Attacks; `onHit` is called once, when the blow lands or the projectile arrives. */
  attack(onHit?: () => void) {
    if (this.isDead) return;
    this.strike(); // A blow that is still waiting must not be lost to the next one.
    this.enter(STATE_ATTACK);
    this.attackCallBack = onHit;
    if (launchMs(this.heroJson) === 0) this.strike();
  }

  cast(groups: readonly EffectGroup[] = []) {
    if (this.isDead || this.curState === STATE_SKILL) return;
    this.strike();
    this.enter(STATE_SKILL);
    this.angerNum = 0;
    this.field.show(createSkillShow(this.field.now, this));
    for (const { tar } of groups.flatMap((group) => group.e_damage ?? [])) this.trace(this.field.getHeroByIndex(tar));
    const reached = groups.flatMap((group) => group.e_damage ?? group.e_heal ?? []);
    const target = this.firstNamed(reached) ?? this.targetHero;
    if (typeof this.heroJson.skilleffect === 'string') target?.showOverlay(this.heroJson.skilleffect);
  }

  /** One tick of the script: rage, stun and the walk towards the target. */
  update(tick: number) {
    if (tick % TICKS_PER_SECOND === 0) this.updateAnger();
    if (this.stunTime >= 0) {
      this.stunTime--;
      this.setHeroState(STATE_STANDBY);
    } else {
      this.closeIn(Move_Step, Move_StepY);
    }
  }

  /** While he walks: one tick's step towards the target, or a halt once it is within reach. */
  closeIn(stepX: number, stepY: number) {
    if (this.curState !== STATE_MOVE || !this.targetHero) return;
    const toX = this.targetHero.x - this.x;
    const toY = this.targetHero.y - this.y;
    const forward = this.isMelee ? Math.sign(toX) : -this.side;
    const dx = Math.abs(toX) > (this.isMelee ? Delta_WARRIOR : Delta_ARCHER) ? forward * stepX : 0;
    const dy = this.isMelee && Math.abs(toY) > Delta_WARRIOR ? Math.sign(toY) * stepY : 0;
    if (dx === 0 && dy === 0) this.setHeroState(STATE_STANDBY);
    else this.place.glide(this.field.now, this.x + dx, this.y + dy, TICK_MS);
  }

  /** Follows the body's action: the frame that strikes, and the end. */
  animate() {
    if (this.attackCallBack && this.field.now - this.actionStart >= launchMs(this.heroJson)) this.strike();
    if (this.field.now >= this.strikingEnds) this.setHeroState(STATE_STANDBY);
  }

  updateAnger() {
    if (this.curHp <= 0) return;
    this.angerNum = Math.min(this.angerNum + this.heroJson.increaselanger, this.heroJson.fullanger);
    this.setHp(this.curHp);
  }

  changeHp({ effect, crit = false, atlast, ext }: EffectEntry) {
    const { now } = this.field;
    this.field.show(createDamageValue(now, this, effect, crit));
    if (effect < 0) {
      this.hurtAt = now;
      this.hpBeforeHurt = this.curHp;
    }
    if (ext === 'shieldoff') this.hasShield = false;
    if (this.curHp <= 0) return;
    this.setHp(atlast);
    this.showsBar = atlast > 0 && !this.isDead;
    if (atlast <= 0 && !this.changeDead) this.setHeroState(STATE_DEAD);
  }

  showEffectState(kind: EffectKind, entry: EffectEntry) {
    if (this.isDead) return;
    if (kind === 'e_heal') this.showOverlay(res.Ani.effect.ani_zhiliao);
    else if (kind === 'e_buff') this.showOverlay(res.Ani.effect.ani_zengyi);
    else if (kind === 'e_debuff') this.showOverlay(res.Ani.effect.ani_jianyi);
    else if (kind === 'e_stun') this.stunTime = entry.atlast;
    else if (kind === 'e_shield') this.hasShield = true;
  }

  /** Says the given line, or by chance one that suits the occasion. */
  showHeroTalk(type: TALK_TYPE, text = chanceLine(type)) {
    if (!text) return;
    this.field.removeEffects((effect) => effect.kind === 'talk' && effect.unit === this);
    this.field.show(createTalkObj(this.field.now, this, type, text));
  }

  showTanhao() {
    this.alertAt = this.field.now;
  }

  /** Goes straight to how the script leaves him; a blow that has not landed never will. */
  settle(hp: number) {
    this.stunTime = -1;
    this.showsBar = false;
    this.setHp(hp);
    if (this.isDead) return;
    this.place.stop(this.field.now);
    this.enter(hp > 0 ? STATE_STANDBY : STATE_DEAD);
  }

  /** Returns to his slot for the next wave. With a record he starts afresh by it; without one he keeps his wounds. */
  getReady(record?: UnitRecord) {
    this.field.removeEffects((effect) => effect.unit === this);
    this.stunTime = -1;
    this.hasShield = this.showsBar = this.changeDead = false;
    this.targetHero = undefined;
    this.angerNum = this.heroJson.initialanger;
    const hadFallen = this.isDead;
    if (record) {
      this.heroData = record;
      if (this.armys.length > 0) this.solpath = soldierRowOf(record, this.heroJson)?.animation;
      this.maxHp = record.maxhp;
      for (const soldier of this.armys) soldier.getReady(!hadFallen);
      this.setHp(record.curhp);
    }
    if (this.curState !== STATE_MOVE) this.enter(STATE_MOVE);
    if (hadFallen) this.place.put(this.initX - Show_Delta, this.y);
    const ease = hadFallen ? pickOne([Easing.Back.Out, Easing.Circular.Out]) : undefined;
    this.place.glide(this.field.now, this.initX, this.initY, Fight_Ready_Time, ease);
  }

  private enter(state: HERO_STATE) {
    this.curState = state;
    this.attackCallBack = undefined;
    this.play(ACTION_OF[state]);
    const strikes = state === STATE_ATTACK || state === STATE_SKILL;
    this.strikingEnds = strikes ? this.field.now + actionMs(this.action) : Number.POSITIVE_INFINITY;
    if (state === STATE_ATTACK) this.showsBar = true;
    if (state === STATE_DEAD) {
      this.showsBar = this.hasShield = this.changeDead = false;
      this.stunTime = -1;
      this.showHeroTalk(TALK_TYPE.TYPE_DEAD);
      this.knockBack(this.side * random(40, 60));
    }
    for (const soldier of this.armys) soldier.setState(state);
  }

  private strike() {
    const onHit = this.attackCallBack;
    if (!onHit) return;
    this.attackCallBack = undefined;
    this.showHeroTalk(TALK_TYPE.TYPE_FIGHT);
    // A lobbed stone is seen well enough, and does not fly along a line.
    if (this.heroJson.type !== ATTACK_KIND.siege) this.trace(this.targetHero, flightMs(this.heroJson));
    if (this.isMelee || !this.targetHero) onHit();
    else this.field.show(createBullet(this.field.now, this, this.targetHero, onHit));
  }

  /** Soldiers fall as HP sinks, and no healing brings them back. */
  private setHp(hp: number) {
    this.curHp = hp;
    const standing = this.armys.filter((soldier) => !soldier.isDead);
    const keep = Math.floor(FORMATION.length * this.hpShare);
    while (standing.length > keep) standing.splice(random(0, standing.length - 1), 1)[0]?.setState(STATE_DEAD);
    customEvent.emit(EventName.Event_HERO_HP_CHANGE);
  }

  private trace(target?: HeroObject, flight?: number) {
    if (target) this.field.show(createTrace(this.field.now, this, target, flight));
  }

  private showOverlay(animation: string) {
    this.field.show(createOverlay(this.field.now, this, animation));
  }

  private firstNamed(entries: readonly EffectEntry[] = []) {
    return entries.map(({ tar }) => this.field.getHeroByIndex(tar)).find((unit) => unit !== undefined);
  }
}
