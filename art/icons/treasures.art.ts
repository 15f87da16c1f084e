/*
 * Composes the pictures of the ancient treasures from ready-made parts such as flames, seals,
 * cauldrons and orbs. Each entry of the table is a function without arguments, which the list at
 * the end calls for its drawing. Within an entry the parts are joined from back to front, so their
 * order decides what hides what.
 */
import { icon, inked } from '../base/materials';
import { starOutline } from '../base/outlines';
import { at } from '../base/svg';
import { dragonHead, flame, HUE } from '../effects/elements';
import { beastMask, helmet, horns, jadeDisc, wing } from './armour';
import { taiji } from './attributes';
import { cauldron, coral, crystals, dragonScale, feather, horn, orb, sceptre, swirl } from './curios';
import { icons, series } from './declare';
import { bead, bothSides, glint, glyph } from './marks';
import { amber, blackJade, teal, verdigris, whiteJade } from './materials';
import { seal, tally, warrant } from './papers';
import { sword } from './weapons';

/**
 * Used twice: as one of the numbered treasures and alone under the name yuxi. The gold triangle is
 * painted over the seal's lower right corner.
 */
export const imperialSeal = () =>
  seal(whiteJade(), at(0, 1, dragonHead(HUE.gold), 0.5), '玺') + inked('M23 19V28H14Z', 'gold', 2) + glint(22, -14, 6);

/** The ancient treasures, in the order of their pictures' numbers. */
const TREASURES = {
  龙息之魂: () => at(0, 29, flame(56, 56, 0.15, HUE.water)) + at(1, 8, dragonHead(HUE.jade), 0.72),
  和氏璧: () => inked('M-20 29L-13 18H13L20 29Z', 'wood') + at(0, -4, jadeDisc(whiteJade()), 0.92) + glint(18, -22, 7),
  王灵珊瑚: coral,
  太玄印: () => seal(blackJade(), at(0, -1, taiji(), 0.44), '玄', 'violet'),
  传国玉玺: imperialSeal,
  周书令符: () => warrant('jade', glyph('周', 0, 20)),
  摄门鼎: () => cauldron('bronze', 'square', at(0, 4, beastMask('gold'))),
  玄天鼎: () => at(0, -12, flame(24, 19, 0.3, HUE.ice)) + cauldron(verdigris(), 'round'),
  // The flame comes first and so burns behind the helmet.
  武之魂: () =>
    at(0, 29, flame(56, 56, 0.6)) +
    at(0, 9, helmet('dark', 'gold', { behind: horns('gold'), front: bead(0, 0, 4, 'red') }), 0.62),
  // The sword is drawn pointing up; the half turn makes it point down between the wings.
  武之灵: () =>
    bothSides(at(-9, 8, wing('white'), [1.3, 1.4])) + at(0, 0, sword(teal(), 'winged', 'gold', 'blue'), 0.72, 180),
  太乙令牌: () => tally('blue', glyph('太', -7, 15) + glyph('乙', 8, 15)),
  天灵珠: () => orb(teal(), swirl()),
  归元如意: () => sceptre('jade'),
  正阳珠: () => inked(starOutline(0, -4, 27, 12, 0.76), 'fire', 2) + at(0, 3, orb(amber(), swirl('#E8632A')), 0.88),
  龙魂之鳞: () => dragonScale(teal()),
  霸王牛角: () => horn('silk', 'bronze'),
  凤凰羽毛: () => feather('fire', 'jade'),
  远古遗骸: () => icon('dinosaur-bones', 0, 0, 56, 'silk'),
  魔幻兽角: () => at(0, 0, horn('violet', 'gold'), [-1, 1]) + glint(8, -14, 8),
  神明灵石: () => crystals(amber()),
};

/**
 * The keys of the table do not enter the names. A picture's number follows from its place, so a
 * new entry in the middle would renumber all that come after it. Numbers are padded to two digits:
 * 7 gives zhenbao_07.
 */
export default [
  ...icons(
    'zhenbao',
    series(
      Object.values(TREASURES),
      (number) => `zhenbao_${String(number).padStart(2, '0')}`,
      (draw) => draw(),
    ),
    120,
  ),
  ...icons('1.3', { yuxi: imperialSeal }, 120),
];
