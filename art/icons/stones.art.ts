/*
 * Draws three families of stones: cut gems by kind and level, runes by attribute and grade, and
 * seals by book, affix and level. The lists at the end cross these tables with the levels or
 * grades, and series turns every combination into a name and a drawing. The colours and characters
 * come from ATTRIBUTES, so a statistic looks alike in all three families. Gems and seals also
 * carry a level mark, while runes count their quality in stars.
 */
import { points, polygon } from '../base/geometry';
import { inked, type Paint } from '../base/materials';
import { begonia, circle, hollowRect, roundRect, starOutline } from '../base/outlines';
import { at, repeat } from '../base/svg';
import { wing } from './armour';
import { ATTRIBUTES, type Attribute } from './attributes';
import { icons, series } from './declare';
import { brilliant, CUTS } from './gems';
import { bead, bothSides, detail, GOLD_LINE, glint, glyph } from './marks';
import { talisman } from './papers';

/**
 * Runs from 1 to 10, not from 0: the thresholds in jade and affix compare against these numbers.
 */
const LEVELS = Array.from({ length: 10 }, (_, index) => index + 1);

/** The level of a stone, on a small shield at its lower left: the lower right is for the count. */
const levelMark = (level: number) =>
  at(-20, 20, detail(circle(0, 0, 8.6), 'dark') + glyph(String(level), 0, level > 9 ? 12 : 15));

/**
 * The cuts must be keys of CUTS; "as const" keeps them as literals, which jade's parameter type
 * asks for.
 */
const JADE_KINDS = {
  gong: { attribute: ATTRIBUTES.gongji, cut: 'kite' },
  wu: { attribute: ATTRIBUTES.wufang, cut: 'shield' },
  fa: { attribute: ATTRIBUTES.fafang, cut: 'drop' },
  xue: { attribute: ATTRIBUTES.shengming, cut: 'eightSided' },
} as const;

/** A stone grows from a rough pebble; then it is set in bronze, silver and gold, and at last wears wings. */
function jade(material: Paint, cut: keyof typeof CUTS, level: number): string {
  // Levels 1 to 3 have no setting and only grow: the scales are 0.67, 0.78 and 0.89.
  if (level <= 3) return at(0, 0, brilliant(material, level === 1 ? 'rough' : cut), 0.56 + level * 0.11);
  const metal = level === 4 ? 'bronze' : level === 5 ? 'steel' : 'gold';
  // One bead for each corner of the cut, pulled in to 0.88 of its distance from the centre so that
  // it grips the edge. They are shown from level 7 on.
  const claws = points(CUTS[cut]).map(([x, y]) => bead(x * 0.88, y * 0.88, 3.4, level >= 9 ? 'white' : metal));
  // The metal has the full outline and the gem 0.78 of it; the difference is the visible setting.
  const setStone =
    inked(polygon(CUTS[cut]), metal) + at(0, 0, brilliant(material, cut), 0.78) + (level >= 7 ? claws.join('') : '');
  // From level 8 the set stone shrinks to 0.86 to make room for the wings. Level 9 adds the glint
  // and white claws, level 10 the fiery rays behind everything.
  if (level < 8) return setStone;
  const rays = level === 10 ? inked(starOutline(0, 0, 31, 12, 0.72), 'fire', 2) : '';
  return (
    rays +
    bothSides(at(-15, 4, wing('gold'), [0.95, 1.2])) +
    at(0, 0, setStone, 0.86) +
    (level >= 9 ? glint(18, -20, 8) : '')
  );
}

const RUNE_GRADES = ['ex', 'sanx', 'six', 'wx', 'lx', 'qx'];

function rune(attribute: Attribute, quality: number): string {
  // Centres the row whatever its length: three stars stand at -6.4, 0 and 6.4, two at -3.2 and
  // 3.2.
  const stars = repeat(quality, (i) => detail(starOutline((i - (quality - 1) / 2) * 6.4, 0, 4), '#FFE680'));
  const face = at(0, -19, glyph(attribute.character, 0, 14)) + at(0, 4, attribute.motif(), 0.52);
  // Only the paper is stretched to 1.16, so the character and the motif keep their proportions.
  // They are laid on it afterwards, turned by 8 degrees.
  return at(0, -1, talisman(attribute.material(), '', GOLD_LINE), [1.16, 1]) + at(0, 0, face + at(0, 24, stars), 1, 8);
}

/** Each heavenly book has a seal of its own shape, and two kinds of affix. */
const AFFIX_BOOKS = [
  { outline: circle(0, 0, 26), kinds: { bj: ATTRIBUTES.baoji, gj: ATTRIBUTES.gongji } },
  { outline: roundRect(-24, -24, 48, 48, 6), kinds: { sm: ATTRIBUTES.shengming, ff: ATTRIBUTES.fafang } },
  { outline: polygon(CUTS.sixSided), kinds: { sm: ATTRIBUTES.shengming, wf: ATTRIBUTES.wufang } },
  { outline: polygon(CUTS.eightSided), kinds: { mz: ATTRIBUTES.mingzhong, gj: ATTRIBUTES.gongji } },
  { outline: hollowRect(-25, -25, 50, 50, 8), kinds: { sm: ATTRIBUTES.shengming, kb: ATTRIBUTES.kangbao } },
  { outline: begonia(0, 0, 26), kinds: { sm: ATTRIBUTES.shengming, sb: ATTRIBUTES.shanbi } },
];

function affix(outline: string, attribute: Attribute, level: number): string {
  // Bronze for levels 1 to 3, steel for 4 to 6, gold for 7 to 10.
  const metal = level <= 3 ? 'bronze' : level <= 6 ? 'steel' : 'gold';
  return (
    inked(outline, metal) +
    at(0, 0, detail(outline, attribute.material()), 0.78) +
    glyph(attribute.character, 0, 27) +
    levelMark(level)
  );
}

/**
 * The index of a book counts from 0 and its name from 1, so the first book's affixes begin with
 * yinzhang01_bj1. The zero is written out, which keeps two digits for up to nine books.
 */
export default [
  ...Object.entries(JADE_KINDS).flatMap(([kind, { attribute, cut }]) =>
    icons(
      'item',
      series(
        LEVELS,
        (level) => `yushi${kind}_${level}`,
        (level) => jade(attribute.material(), cut, level) + levelMark(level),
      ),
    ),
  ),
  ...Object.entries(ATTRIBUTES).flatMap(([stem, attribute]) =>
    icons(
      'item',
      series(
        RUNE_GRADES,
        (_, grade) => `lf_${grade}_${stem}`,
        (_, quality) => rune(attribute, quality),
      ),
    ),
  ),
  ...AFFIX_BOOKS.flatMap(({ outline, kinds }, book) =>
    Object.entries(kinds).flatMap(([code, attribute]) =>
      icons(
        '1.3',
        series(
          LEVELS,
          (level) => `yinzhang0${book + 1}_${code}${level}`,
          (level) => affix(outline, attribute, level),
        ),
        56,
      ),
    ),
  ),
];
