import { res } from '@/core/res';
import { Ease, type Sheet } from '@/engine';
import { Hero_Quality_Path } from '@/ui/displayConstants';
import { HeroEffScale, HeroScale, SoldierScale } from '../constants';
import type { Overlay } from '../replay/effects';
import type { Figure } from '../replay/Figure';
import type { HeroObject } from '../replay/HeroObject';
import { foeTwinOf } from '../unitRows';
import { between, held, looped, type Painter } from './Painter';

const { ani_bossquan, ani_hudun, ani_xuanyun, ani_tanhao } = res.Ani.effect;
export const HIT_FLASH = ['effect/shouji_01.png', 'effect/shouji_02.png', 'effect/shouji_03.png'];
const HIT_FLASH_MS = 100;
/** A blow throws the body back and squats it for a moment. */
const RECOIL = { ms: 240, pixels: 9, squash: 0.08 };
export const BAR_SKINS = {
  frame: 'hero/hero_dicao.png',
  own: 'hero/hero_xuetiao.png',
  foe: 'hero/hero_xuetiao1.png',
  rage: 'hero/hero_nuqi.png',
  boss: 'hero/hero_bossxt.png',
};
const BAR = { width: 66, drainMs: 400 };
const LEFT_MIDDLE = { x: 0, y: 0.5 };
/** Longer than the alert mark's animation. */
const ALERT_MS = 2000;
/** Keeps a troop from breathing and stepping like one man. */
const OUT_OF_STEP_MS = 130;
/** The first three of a troop stand further back than their hero. */
const SOLDIERS_BEHIND = 3;

const foeTwins = new Map<string, string>();

/** Soldiers wear their side's colour: each file of theirs has a cinnabar twin. */
export function inSideColour(animation: string, isLeft: boolean) {
  if (isLeft) return animation;
  let twin = foeTwins.get(animation);
  if (!twin) {
    twin = foeTwinOf(animation);
    foeTwins.set(animation, twin);
  }
  return twin;
}

export const auraOf = (heroId: number) => Hero_Quality_Path[Math.floor((heroId % 100) / 10)];

/** What stands over a unit's head rises with a larger figure. */
export const heightOf = (unit: HeroObject, pixels: number) => (pixels * unit.scale) / HeroScale;

function bodyFrame(sheet: Sheet | undefined, figure: Figure, now: number, offbeat: number) {
  if (!sheet) return undefined;
  const ms = now - figure.actionStart;
  if (figure.action === 'ani_stand') return looped(sheet.actions.ani_stand, ms + offbeat);
  if (figure.action === 'ani_walk') return looped(sheet.actions.ani_walk, ms + offbeat);
  return held(sheet.actions[figure.action], ms);
}

/** The hero between his soldiers, on his ring and in his aura. */
export function paintUnit(painter: Painter, unit: HeroObject, now: number) {
  const x = unit.place.x(now);
  const y = unit.place.y(now);
  const { armys, solpath } = unit;
  if (unit.showBoss && !unit.isDead) painter.effect(ani_bossquan, now, true, x, y, Math.max(1, unit.scale * 1.5));
  if (!solpath) return paintHero(painter, unit, x, y, now);
  const sheet = painter.art.sheet(inSideColour(solpath, unit.isLeft));
  for (let index = 0; index < armys.length; index++) {
    if (index === SOLDIERS_BEHIND) paintHero(painter, unit, x, y, now);
    const soldier = armys[index] as Figure;
    const { place } = soldier;
    const body = bodyFrame(sheet, soldier, now, index * OUT_OF_STEP_MS);
    painter.frame(body, x + place.x(now), y + place.y(now), unit.side * SoldierScale, SoldierScale, soldier.alpha(now));
  }
}

function paintHero(painter: Painter, unit: HeroObject, x: number, y: number, now: number) {
  const { side, scale } = unit;
  const aura = auraOf(unit.heroId);
  if (aura && !unit.isDead) painter.effect(aura, now, true, x, y, side * scale * HeroEffScale);
  const sheet = painter.art.sheet(inSideColour(unit.heroJson.animation, unit.isLeft));
  const body = bodyFrame(sheet, unit, now, Math.abs(unit.posIndex) * OUT_OF_STEP_MS);
  const recoil = unit.isDead ? 0 : 1 - Ease.quadOut(between(now - unit.hurtAt, 0, RECOIL.ms));
  const squash = RECOIL.squash * recoil;
  const thrown = side * RECOIL.pixels * recoil;
  painter.frame(body, x + thrown, y, side * scale * (1 + squash), scale * (1 - squash), unit.alpha(now));
}

export function paintOverlay(painter: Painter, { unit, animation, born }: Overlay, now: number) {
  painter.effect(animation, now - born, false, unit.place.x(now), unit.place.y(now));
}

/** Shield, stun, the flash of a blow and the alert mark. */
export function paintMarks(painter: Painter, unit: HeroObject, now: number) {
  const x = unit.place.x(now);
  const y = unit.place.y(now);
  if (unit.hasShield) painter.effect(ani_hudun, now, true, x, y, heightOf(unit, 1));
  if (unit.stunTime >= 0) painter.effect(ani_xuanyun, now, true, x, y - heightOf(unit, 100));
  const sinceHurt = now - unit.hurtAt;
  const flash = sinceHurt < HIT_FLASH.length * HIT_FLASH_MS && HIT_FLASH[Math.floor(sinceHurt / HIT_FLASH_MS)];
  if (flash) painter.picture(flash, x, y - heightOf(unit, 25), -unit.side * 1.8, 1.8);
  const sinceAlert = now - unit.alertAt;
  if (sinceAlert < ALERT_MS) {
    painter.effect(ani_tanhao, sinceAlert, false, x + (unit.isLeft ? 30 : -20), y - heightOf(unit, 50), -unit.side);
  }
}

/** HP over rage. What a wound has taken stays lit for a moment, then drains away. */
export function paintBar(painter: Painter, unit: HeroObject, now: number) {
  if (!unit.showsBar) return;
  const x = unit.place.x(now);
  const y = unit.place.y(now) - heightOf(unit, 80);
  const left = x - BAR.width / 2;
  const { hpShare } = unit;
  const lost = Math.min(1, unit.hpBeforeHurt / unit.maxHp) - hpShare;
  const lit = lost * (1 - Ease.quadIn(between(now - unit.hurtAt, 0, BAR.drainMs)));
  painter.picture(BAR_SKINS.frame, x, y);
  if (lit > 0) painter.picture(BAR_SKINS.rage, left + hpShare * BAR.width, y - 3, lit, 1.5, 1, LEFT_MIDDLE);
  painter.picture(unit.isLeft ? BAR_SKINS.own : BAR_SKINS.foe, left, y - 3, hpShare, 1, 1, LEFT_MIDDLE);
  painter.picture(BAR_SKINS.rage, left, y + 4, unit.angerShare, 1, 1, LEFT_MIDDLE);
  if (unit.showBoss) painter.picture(BAR_SKINS.boss, left - 11, y - 3);
}
