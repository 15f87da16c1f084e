// Words in a fight are rows of ready-made glyphs: drawing a text anew would cost a frame.
import { DynamicBitmapFont, TextStyle } from 'pixi.js';
import { res } from '@/core/res';
import { Ease, fontFamilies, fullLook, glyphsOf, narrowed, pictureInfo, type TextLook } from '@/engine';
import { COLOR } from '@/ui/kit/looks';
import { bubbleKillSkin } from '../constants';
import type { AIController } from '../replay/AIController';
import { type DamageValue, TALK_POP_MS, type TalkObj } from '../replay/effects';
import { HERO_TALK_1, HERO_TALK_DEAD, HERO_TALK_FIGHT, HERO_TALK_KILL } from '../texts';
import { between, type Painter } from './Painter';
import { heightOf } from './units';

export const NUMBER_SHEETS = {
  red: res.PNG.PNG_NUM_RED,
  green: res.PNG.PNG_NUM_GREED,
  white: res.PNG.PNG_NUM_WHITE,
  yellow: res.PNG.PNG_NUM_YELLOW,
};
/** The sheets are drawn for the size of a critical hit. */
const NUMBER_SCALE = 0.75;
const BUBBLE_SCALE = 1.5;
const BUBBLE = { width: 100, height: 80, perRow: 4, rowHeight: 17 };
/** The burst around a battle cry is no larger than its words need: it stands in the thick of the fight. */
const CRY_FIT = { least: 0.4, perCharacter: 0.1 };
/** A number starts just above the bar, which would be hidden behind it at the moment it drains. */
const ABOVE_BAR = 20;

class Glyphs {
  private font?: DynamicBitmapFont;

  constructor(private readonly look: TextLook) {}

  /** Draws the characters that it does not have yet. */
  prepare(text: string) {
    const { size, color, outline, outlineColor } = fullLook(this.look);
    this.font ??= new DynamicBitmapFont({
      style: new TextStyle({
        fontFamily: fontFamilies(fullLook(this.look)),
        fontSize: size,
        fill: color,
        stroke: outline ? { color: outlineColor, width: 2 * outline, join: 'round' } : undefined,
      }),
      overrideSize: false,
      overrideFill: false,
      resolution: 2,
      padding: 1,
      skipKerning: true,
    });
    this.font.ensureCharacters(text);
    return this.font;
  }

  /** One row, centred on the point. */
  paint(painter: Painter, text: string, x: number, y: number, scale = 1) {
    const characters = [...text];
    const known = this.font?.chars;
    const { chars, baseMeasurementFontSize } =
      this.font && characters.every((character) => known?.[character]) ? this.font : this.prepare(text);
    const step = (character: string) =>
      ((chars[character]?.xAdvance ?? 0) / baseMeasurementFontSize) * fullLook(this.look).size * scale;
    let left = x - characters.reduce((width, character) => width + step(character), 0) / 2;
    for (const character of characters) {
      const texture = chars[character]?.texture;
      if (texture) painter.paint(texture, left + step(character) / 2, y, scale, scale);
      left += step(character);
    }
  }
}

const speech = new Glyphs({ size: 15 * BUBBLE_SCALE, bold: true, color: COLOR.text });
const names = new Glyphs({ size: 20, bold: true, color: '#FFF000', outline: 1.5, outlineColor: '#000000' });

export function prepareSpeech() {
  speech.prepare([HERO_TALK_FIGHT, HERO_TALK_KILL, HERO_TALK_DEAD, HERO_TALK_1].flat(2).join(''));
}

export function paintName(painter: Painter, { heroObj: { place }, name }: AIController, now: number) {
  names.paint(painter, name, place.x(now), place.y(now) - 102);
}

/** It springs from the speaker towards the enemy, holds, and snaps back. */
export function paintTalk(painter: Painter, { unit, text, skin, born, life }: TalkObj, now: number) {
  const age = now - born;
  const size = Ease.backOut(between(age, 0, TALK_POP_MS)) * (1 - Ease.backIn(between(age, life - TALK_POP_MS, life)));
  const scale = size * BUBBLE_SCALE;
  const x = unit.place.x(now) - unit.side * (10 + (BUBBLE.width / 2) * scale);
  const y = unit.place.y(now) - heightOf(unit, 40) - (BUBBLE.height / 2) * scale;
  const fit = skin === bubbleKillSkin ? CRY_FIT.least + CRY_FIT.perCharacter * text.length : 1;
  painter.picture(skin, x, y, -unit.side * scale * fit, scale * fit);
  const rows = rowsOf(text);
  rows.forEach((row, index) => {
    speech.paint(painter, row, x, y + (index - (rows.length - 1) / 2) * BUBBLE.rowHeight * scale, size);
  });
}

/** Rows of even length; a punctuation mark stays with the word before it. */
function rowsOf(text: string) {
  const words = text.match(/.[，！？…]*/g) ?? [];
  const perRow = Math.ceil(words.length / Math.ceil(words.length / BUBBLE.perRow));
  const rows: string[] = [];
  for (let start = 0; start < words.length; start += perRow) rows.push(words.slice(start, start + perRow).join(''));
  return rows;
}

export function paintNumber(painter: Painter, number: DamageValue, now: number) {
  const sheet = NUMBER_SHEETS[number.colour];
  const skin = painter.art.skin(sheet);
  const { w = 0, glyphs = '', advance } = pictureInfo(sheet) ?? {};
  if (!skin) return;
  const { unit, text, pops } = number;
  const age = now - number.born;
  const size = pops
    ? 1.5 * Ease.backOut(between(age, 0, 200)) - 0.7 * Ease.backIn(between(age, 500, 600))
    : number.baseScale * Ease.backOut(between(age, 0, 100));
  const risen = pops ? 0 : between(age, 200, 700);
  const scale = size * NUMBER_SCALE;
  const cell = w / glyphs.length;
  let width = 0;
  for (const character of text) width += narrowed(character, cell, advance ?? cell) * scale;
  let left = unit.place.x(now) - 15 + number.drift * risen - width / 2;
  const y = unit.place.y(now) - heightOf(unit, 80) - ABOVE_BAR - 100 * risen;
  const textures = glyphsOf(skin.texture, glyphs);
  for (const character of text) {
    const step = narrowed(character, cell, advance ?? cell) * scale;
    const texture = textures.get(character);
    // It stays legible for most of its way and fades at the end.
    if (texture) painter.paint(texture, left + step / 2, y, scale * skin.unit, scale * skin.unit, 1 - risen ** 2);
    left += step;
  }
}
