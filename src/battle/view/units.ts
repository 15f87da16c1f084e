import { res } from '@/core/res';
import type { UnitAction } from '@/core/unitActions';
import { type Action, DESIGN_WIDTH, Ease } from '@/engine';
import { Hero_Quality_Path } from '@/ui/displayConstants';
import { HeroEffScale, SoldierScale } from '../constants';
import type { Overlay } from '../replay/effects';
import type { Figure } from '../replay/Figure';
import type { HeroObject } from '../replay/HeroObject';
import { foeTwinOf } from '../unitRows';
import type { FightArt } from './FightArt';
import { barHeight, heightOf } from './faces';
import { between, held, looped, type Painter } from './Painter';

const { ani_bossquan, ani_hudun, ani_xuanyun, ani_tanhao } = res.Ani.effect;
export const HIT_FLASH = ['effect/shouji_01.png', 'effect/shouji_02.png', 'effect/shouji_03.png'];
const HIT_FLASH_MS = 100;
/** Any larger, and it hides who was hit. */
const HIT_FLASH_SCALE = 1.3;
/** A blow throws the body back and squats it for a moment. */
const RECOIL = { ms: 240, pixels: 9, squash: 0.08 };
export const BAR_SKINS = {
  frame: 'hero/hero_dicao.png',
  own: 'hero/hero_xuetiao.png',
  foe: 'hero/hero_xuetiao1.png',
  rage: 'hero/hero_nuqi.png',
  boss: 'hero/hero_bossxt.png',
};
/** Painted no wider than a hero, and thin enough to fit between his hat and the feet of the one behind. */
const BAR = { width: 66, scaleX: 0.76, scaleY: 0.7, lift: 3, drainMs: 400 };
/** A bar meets a body up to this height, and so far to either side. */
const BODY = { height: 70, reach: 46 };
const LEFT_MIDDLE = { x: 0, y: 0.5 };
/** Longer than the alert mark's animation. */
const ALERT_MS = 2000;
/** Keeps a troop from breathing and stepping like one man. */
const OUT_OF_STEP_MS = 130;
/** Six auras at full strength would melt an army into one blot. */
const AURA_ALPHA = 0.5;
/** Soldiers pale over the last pixels before the controls, so that their hero stands clear of both. */
const UNDER_CONTROLS = { ramp: 20, fade: 0.8 };

/** Where a unit's feet are in the frame being painted. */
export interface Spot {
  unit: HeroObject;
  x: number;
  y: number;
}

const pages = { own: new Map<string, string>(), foe: new Map<string, string>() };

/**
 * Where a fight finds a figure. The first page of its file is for those who see it large, and soldiers wear their side's
 * colour.
 */
export function fieldPageOf(animation: string, isLeft: boolean) {
  const known = isLeft ? pages.own : pages.foe;
  let page = known.get(animation);
  if (!page) {
    page = `${isLeft ? animation : foeTwinOf(animation)}.1`;
    known.set(animation, page);
  }
  return page;
}

export const auraOf = (heroId: number) => Hero_Quality_Path[Math.floor((heroId % 100) / 10)];

/** In this frame of his walk a figure has his feet together. The walk comes first, and others stand or strike by then. */
const MID_STEP = 2;

function actionOf(art: FightArt, animation: string, name: UnitAction): Action | undefined {
  const own = art.ownAction(animation, name);
  if (own) return own;
  const walk = art.action(animation, 'ani_stand');
  return walk && { ...walk, frames: walk.frames.slice(MID_STEP, MID_STEP + 1) };
}

function bodyFrame(action: Action | undefined, figure: Figure, now: number, offbeat: number) {
  const ms = now - figure.actionStart;
  if (figure.action === 'ani_stand' || figure.action === 'ani_walk') return looped(action, ms + offbeat);
  return held(action, ms);
}

/** What lies beneath every hero: the boss's ring, the aura and the soldiers. */
export function paintRetinue(painter: Painter, { unit, x, y }: Spot, now: number) {
  const { armys, solpath, side, scale } = unit;
  if (!unit.isDead) {
    if (unit.showBoss) painter.effect(ani_bossquan, now, true, x, y, Math.max(1, scale * 1.5));
    const aura = auraOf(unit.heroId);
    if (aura) painter.effect(aura, now, true, x, y, side * scale * HeroEffScale, AURA_ALPHA);
  }
  if (!solpath) return;
  const animation = fieldPageOf(solpath, unit.isLeft);
  const fadeFrom =
    painter.freeWidth < DESIGN_WIDTH ? painter.freeWidth - UNDER_CONTROLS.ramp : Number.POSITIVE_INFINITY;
  let played: UnitAction | undefined;
  let action: Action | undefined;
  for (let index = 0; index < armys.length; index++) {
    const soldier = armys[index] as Figure;
    const soldierX = x + soldier.place.x(now);
    let alpha = soldier.alpha(now);
    if (soldierX > fadeFrom) alpha *= 1 - UNDER_CONTROLS.fade * between(soldierX - fadeFrom, 0, UNDER_CONTROLS.ramp);
    if (alpha === 0) continue;
    // Mostly all five play the same.
    if (soldier.action !== played) {
      played = soldier.action;
      action = actionOf(painter.art, animation, played);
    }
    const body = bodyFrame(action, soldier, now, index * OUT_OF_STEP_MS);
    painter.frame(body, soldierX, y + soldier.place.y(now), side * SoldierScale, SoldierScale, alpha);
  }
}

export function paintHero(painter: Painter, { unit, x, y }: Spot, now: number) {
  const { side, scale } = unit;
  const animation = fieldPageOf(unit.heroJson.animation, unit.isLeft);
  const action = actionOf(painter.art, animation, unit.action);
  const body = bodyFrame(action, unit, now, Math.abs(unit.posIndex) * OUT_OF_STEP_MS);
  const recoil = unit.isDead ? 0 : 1 - Ease.quadOut(between(now - unit.hurtAt, 0, RECOIL.ms));
  const squash = RECOIL.squash * recoil;
  const thrown = side * RECOIL.pixels * recoil;
  painter.frame(body, x + thrown, y, side * scale * (1 + squash), scale * (1 - squash), unit.alpha(now));
}

export function paintOverlay(painter: Painter, { unit, animation, born }: Overlay, now: number) {
  painter.effect(animation, now - born, false, unit.place.x(now), unit.place.y(now));
}

/** Shield, stun, the flash of a blow and the alert mark. */
export function paintMarks(painter: Painter, { unit, x, y }: Spot, now: number) {
  if (unit.hasShield) painter.effect(ani_hudun, now, true, x, y, heightOf(unit, 1));
  if (unit.stunTime >= 0) painter.effect(ani_xuanyun, now, true, x, y - heightOf(unit, 100));
  const sinceHurt = now - unit.hurtAt;
  const flash = sinceHurt < HIT_FLASH.length * HIT_FLASH_MS && HIT_FLASH[Math.floor(sinceHurt / HIT_FLASH_MS)];
  if (flash) painter.picture(flash, x, y - heightOf(unit, 25), -unit.side * HIT_FLASH_SCALE, HIT_FLASH_SCALE);
  const sinceAlert = now - unit.alertAt;
  if (sinceAlert < ALERT_MS) {
    painter.effect(ani_tanhao, sinceAlert, false, x + (unit.isLeft ? 30 : -20), y - heightOf(unit, 50), -unit.side);
  }
}

/** Whether somebody stands so close behind the unit that its bar would lie across him. */
export function barCrossesHero(spot: Spot, spots: readonly Spot[]) {
  const barY = spot.y - barHeight(spot.unit);
  for (const other of spots) {
    if (other.y < barY || other.y > barY + BODY.height || Math.abs(other.x - spot.x) > BODY.reach) continue;
    if (!other.unit.isDead) return true;
  }
  return false;
}

/** HP over rage. What a wound has taken stays lit for a moment, then drains away. */
export function paintBar(painter: Painter, { unit, x, y: feet }: Spot, now: number) {
  const { scaleX, scaleY } = BAR;
  const width = BAR.width * scaleX;
  const y = feet - barHeight(unit) - BAR.lift;
  const left = x - width / 2;
  const hpY = y - 3 * scaleY;
  const { hpShare, angerShare } = unit;
  const lost = Math.min(1, unit.hpBeforeHurt / unit.maxHp) - hpShare;
  const lit = lost * (1 - Ease.quadIn(between(now - unit.hurtAt, 0, BAR.drainMs)));
  painter.picture(BAR_SKINS.frame, x, y, scaleX, scaleY);
  if (lit > 0) painter.picture(BAR_SKINS.rage, left + hpShare * width, hpY, lit * scaleX, 1.5 * scaleY, 1, LEFT_MIDDLE);
  painter.picture(unit.isOwn ? BAR_SKINS.own : BAR_SKINS.foe, left, hpY, hpShare * scaleX, scaleY, 1, LEFT_MIDDLE);
  if (angerShare > 0)
    painter.picture(BAR_SKINS.rage, left, y + 4 * scaleY, angerShare * scaleX, scaleY, 1, LEFT_MIDDLE);
  if (unit.showBoss) painter.picture(BAR_SKINS.boss, left - 11, hpY);
}
