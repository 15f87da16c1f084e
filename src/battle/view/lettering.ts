// Words in a fight are rows of ready-made glyphs: drawing a text anew would cost a frame.
import { DynamicBitmapFont, TextStyle, type Texture } from 'pixi.js';
import { res } from '@/core/res';
import { Ease, fontFamilies, fullLook, glyphsOf, narrowed, needMipmaps, pictureInfo, type TextLook } from '@/engine';
import { COLOR } from '@/ui/kit/looks';
import { bubbleKillSkin, bubbleSkin } from '../constants';
import type { AIController } from '../replay/AIController';
import type { Battlefield } from '../replay/Battlefield';
import { type DamageValue, TALK_POP_MS, type TalkObj } from '../replay/effects';
import { HERO_TALK_1, HERO_TALK_DEAD, HERO_TALK_FIGHT, HERO_TALK_KILL } from '../texts';
import type { Skin } from './FightArt';
import { heightOf, liftClearOfFaces, type Patch, ribbonOf } from './faces';
import { clearestPath, type NumberPath, placeOfNumber, risen } from './numberPaths';
import { between, type Painter } from './Painter';

export const NUMBER_SHEETS = {
  red: res.PNG.PNG_NUM_RED,
  green: res.PNG.PNG_NUM_GREED,
  white: res.PNG.PNG_NUM_WHITE,
  yellow: res.PNG.PNG_NUM_YELLOW,
};
/** The sheets are drawn large, for the screens that share them. */
const NUMBER_SCALE = 0.62;
const BUBBLE_SCALE = 1.5;
const BUBBLE = { perRow: 4, rowHeight: 17 * BUBBLE_SCALE, tail: 11 };
/** What is called out during a fight matters less than the fight. */
const ASIDE_SIZE = 0.68;
/** A bubble is no larger than its words need: it stands in the thick of the fight. */
const FIT = { cry: 0.4, cryPerCharacter: 0.15, oneRow: 0.66 };

/** Glyphs set around their common centre; `unit` brings a texture to design pixels. */
type Setting = { texture: Texture; x: number; y: number; unit: number }[];

function setRow(
  text: string,
  y: number,
  unit: number,
  glyphOf: (character: string) => { texture?: Texture; width: number },
): Setting {
  const setting: Setting = [];
  let right = 0;
  for (const character of text) {
    const { texture, width } = glyphOf(character);
    right += width;
    if (texture) setting.push({ texture, x: right - width / 2, y, unit });
  }
  for (const glyph of setting) glyph.x -= right / 2;
  return setting;
}

/** Each text is set when it is first shown and forgotten with whatever says it. */
let settings = new WeakMap<object, Setting>();

function keep(speaker: object, setting: Setting) {
  settings.set(speaker, setting);
  return setting;
}

function paintSetting(painter: Painter, setting: Setting, x: number, y: number, scale = 1, alpha = 1) {
  for (const glyph of setting) {
    const size = glyph.unit * scale;
    painter.paint(glyph.texture, x + glyph.x * scale, y + glyph.y * scale, size, size, alpha);
  }
}

class Glyphs {
  private font?: DynamicBitmapFont;
  private readonly look;

  constructor(look: TextLook) {
    this.look = fullLook(look);
  }

  /** All are drawn anew when they are next set. */
  forget() {
    this.font = undefined;
  }

  /** Draws the characters that it does not have yet. */
  prepare(text: string) {
    const { size, color, outline, outlineColor } = this.look;
    this.font ??= new DynamicBitmapFont({
      style: new TextStyle({
        fontFamily: fontFamilies(this.look),
        fontSize: size,
        fill: color,
        stroke: outline ? { color: outlineColor, width: 2 * outline, join: 'round' } : undefined,
      }),
      overrideSize: false,
      overrideFill: false,
      resolution: 2,
      mipmap: needMipmaps(),
      padding: 1,
      skipKerning: true,
    });
    if ([...text].some((character) => !this.font?.chars[character])) this.font.ensureCharacters(text);
    return this.font;
  }

  set(text: string, y = 0) {
    const { chars, baseMeasurementFontSize } = this.prepare(text);
    // The font measures its glyphs at one size, whatever size it draws them at.
    const unit = this.look.size / baseMeasurementFontSize;
    return setRow(text, y, unit, (character) => ({
      texture: chars[character]?.texture,
      width: (chars[character]?.xAdvance ?? 0) * unit,
    }));
  }
}

const speech = new Glyphs({ size: 15 * BUBBLE_SCALE, bold: true, color: COLOR.text });
const names = new Glyphs({ size: 20, bold: true, color: '#FFF000', outline: 1.5, outlineColor: '#000000' });

export function prepareSpeech() {
  speech.prepare([HERO_TALK_FIGHT, HERO_TALK_KILL, HERO_TALK_DEAD, HERO_TALK_1].flat(2).join(''));
}

// Until now, the system's font may have stood in for the one with a player's name in it.
document.fonts?.addEventListener('loadingdone', () => {
  names.forget();
  settings = new WeakMap();
});

export function paintName(painter: Painter, ally: AIController, now: number) {
  const { place } = ally.heroObj;
  paintSetting(painter, settings.get(ally) ?? keep(ally, names.set(ally.name)), place.x(now), place.y(now) - 102);
}

/** How far each bubble was raised when it appeared, and what it then covered. */
const bubbles = new WeakMap<object, Patch & { lift: number }>();

/** It springs from the speaker's mouth towards the enemy, holds, and snaps back. */
export function paintTalk(painter: Painter, talk: TalkObj, field: Battlefield, now: number) {
  const { unit, text, skin, born, life } = talk;
  const age = now - born;
  const pop = Ease.backOut(between(age, 0, TALK_POP_MS)) * (1 - Ease.backIn(between(age, life - TALK_POP_MS, life)));
  const words = settings.get(talk) ?? keep(talk, setSpeech(text));
  const isOneRow = words[0]?.y === 0;
  const size = talk.isAside ? ASIDE_SIZE : 1;
  const scaleX = size * BUBBLE_SCALE * (skin === bubbleKillSkin ? FIT.cry + FIT.cryPerCharacter * text.length : 1);
  const scaleY = size * BUBBLE_SCALE * (skin === bubbleSkin[1] && isOneRow ? FIT.oneRow : 1);
  const { w = 0, h = 0 } = pictureInfo(skin) ?? {};
  const halfWidth = (w / 2) * scaleX;
  const halfHeight = (h / 2) * scaleY;
  const mouthX = unit.place.x(now) - unit.side * heightOf(unit, 14);
  const mouthY = unit.place.y(now) - heightOf(unit, 40);
  let lift = bubbles.get(talk)?.lift;
  if (lift === undefined) {
    const body = {
      x: mouthX - unit.side * halfWidth,
      y: mouthY - halfHeight,
      halfWidth,
      halfHeight: halfHeight - BUBBLE.tail * scaleY,
    };
    const spoken = field.effects.flatMap((effect) =>
      effect.kind === 'cutIn' ? ribbonOf(effect.unit) : (bubbles.get(effect) ?? []),
    );
    lift = liftClearOfFaces(body, field.units, unit, spoken);
    bubbles.set(talk, { ...body, y: body.y - lift, lift });
  }
  const x = painter.inView(mouthX - unit.side * halfWidth * pop, halfWidth * pop);
  const y = mouthY - (halfHeight + lift) * pop;
  painter.picture(skin, x, y, -unit.side * scaleX * pop, scaleY * pop);
  paintSetting(painter, words, x, y, size * pop);
}

/** In rows of even length; a punctuation mark stays with the word before it. */
function setSpeech(text: string) {
  const words = text.match(/.[，！？…]*/g) ?? [];
  const rows = Math.ceil(words.length / BUBBLE.perRow);
  const perRow = Math.ceil(words.length / rows);
  return Array.from({ length: rows }, (_, row) =>
    speech.set(words.slice(row * perRow, (row + 1) * perRow).join(''), (row - (rows - 1) / 2) * BUBBLE.rowHeight),
  ).flat();
}

function setNumber({ text, colour }: DamageValue, { texture, unit }: Skin) {
  const { w = 0, glyphs = '', advance } = pictureInfo(NUMBER_SHEETS[colour]) ?? {};
  const cell = w / glyphs.length;
  const cut = glyphsOf(texture, glyphs);
  return setRow(text, 0, unit, (character) => ({
    texture: cut.get(character),
    width: narrowed(character, cell, advance ?? cell),
  }));
}

interface NumberView extends NumberPath {
  glyphs: Setting;
}

function viewOf(number: DamageValue, skin: Skin, field: Battlefield): NumberView {
  const glyphs = setNumber(number, skin);
  const halfWidth = ((glyphs.at(-1)?.x ?? 0) + 20) * number.baseScale * NUMBER_SCALE;
  return { glyphs, ...clearestPath(number, halfWidth, field) };
}

export function paintNumber(painter: Painter, number: DamageValue, field: Battlefield, now: number) {
  const skin = painter.art.skin(NUMBER_SHEETS[number.colour]);
  if (!skin) return;
  const { baseScale, pops } = number;
  const age = now - number.born;
  const size = pops
    ? 1.5 * Ease.backOut(between(age, 0, 200)) - 0.7 * Ease.backIn(between(age, 500, 600))
    : baseScale * Ease.backOut(between(age, 0, 100));
  number.view ??= viewOf(number, skin, field);
  const view = number.view as NumberView;
  const { x, y } = placeOfNumber(number, view, now);
  const gone = risen(number, now);
  // Half faded, it is a smudge on the sand: it stays solid for most of its way, and shrinks instead.
  const scale = size * NUMBER_SCALE * (1 - 0.3 * gone);
  paintSetting(painter, view.glyphs, painter.inView(x, view.halfWidth), y, scale, 1 - gone * gone * gone);
}
