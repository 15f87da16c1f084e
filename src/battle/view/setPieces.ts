// The fight's keyframed shows. Each timeline moves a few plain poses, and is set to an effect's age before it is drawn.

import { Rectangle, Texture } from 'pixi.js';
import { NONE } from '@/core/numbers';
import { DESIGN_WIDTH, Ease, Timeline } from '@/engine';
import { Enemy_Prepare_Time, Show_Delta, Wall1X, Wall1Y } from '../constants';
import { type FightFlagObj, FRAME_MS, type SkillShow, type WallObject } from '../replay/effects';
import { ribbonOf } from './faces';
import { between, type Painter } from './Painter';
import { fieldPageOf } from './units';

/**
 * Each timeline below writes into poses that all effects of its kind share, so a painter must seek
 * to its own effect's age first and draw before anything else seeks.
 */
const pose = () => ({ x: 0, y: 0, size: 1, stretch: 1, alpha: 1 });
const { backOut, quadIn, quadOut, quintOut } = Ease;

export const CUT_IN_BANNERS = { own: 'word/hero_skill_own.png', foe: 'word/hero_skill.png' };
const CUT_IN = { wordScale: 0.4, bustScale: 0.4, waist: 62 };
const banner = pose();
const word = pose();
const bust = pose();
/**
 * Keys count FRAME_MS since birth: the ribbon is spread by 5, the name is in by 10 and swells
 * until 12, the bust settles at 18, and all fade together from 40 to 43.
 */
const cutIn = new Timeline(banner, 24)
  .track(banner, { x: { 0: 60, 5: [0, quintOut] }, stretch: { 0: 0.3, 5: [1, quintOut] } })
  .track(banner, { alpha: { 0: 0, 3: 1, 40: 1, 43: 0 } })
  .track(word, { x: { 7: -36, 10: [0, quadOut] }, alpha: { 7: 0, 10: 1, 40: 1, 43: 0 } })
  .track(word, { size: { 10: 1.8, 12: [2.2, quadOut], 14: [1.8, quadIn] } })
  .track(bust, { x: { 13: -8, 18: [0, quadOut] }, alpha: { 13: 0, 16: 1, 40: 1, 43: 0 } });

/**
 * The caster's bust is needed at every drawing, so each frame is cut just once; the weak key does
 * not keep a frame alive.
 */
const busts = new WeakMap<Texture, Texture>();

/** A figure's frame down to the waist. */
function bustOf(whole: Texture) {
  const known = busts.get(whole);
  if (known) return known;
  const { source, frame, orig, defaultAnchor = { x: 0.5, y: 1 } } = whole;
  const trim = whole.trim ?? orig;
  // Counted in the untrimmed picture, upwards from the anchor: with a height of 100 and the anchor
  // at its foot, the cut is at 100 - 62 = 38. If the trimmed part begins at 10, 28 rows remain.
  const waist = defaultAnchor.y * orig.height - CUT_IN.waist;
  // A figure that begins below the cut would otherwise give a height of zero or less.
  const height = Math.max(1, waist - trim.y);
  // The pixels stay in the shared source. Frame and trim lose the same rows, so nothing is
  // stretched, and the anchor moves to the cut, which then lies on the point where the bust is
  // drawn.
  const cut = new Texture({
    source,
    orig,
    frame: new Rectangle(frame.x, frame.y, frame.width, height),
    trim: new Rectangle(trim.x, trim.y, trim.width, height),
    defaultAnchor: { x: defaultAnchor.x, y: waist / orig.height },
  });
  busts.set(whole, cut);
  return cut;
}

/** A ribbon in the side's colour over the caster, with his skill's name and his likeness. */
export function paintCutIn(painter: Painter, { unit, born }: SkillShow, now: number) {
  cutIn.seek((now - born) / FRAME_MS);
  const { wordScale, bustScale } = CUT_IN;
  const { skillname, animation } = unit.heroJson;
  // Minus side points towards the enemy: the bust comes to rest 54 behind the ribbon's middle, the
  // name 14 ahead of it.
  const forward = -unit.side;
  // A unit's place is a function of time, while ribbonOf wants plain numbers; asked anew each
  // time, the ribbon follows a moving caster.
  const place = ribbonOf({ x: unit.place.x(now), y: unit.place.y(now), scale: unit.scale });
  // Ribbon, bust and name are all set out from this one x, so they shift together.
  const x = painter.inView(place.x, place.halfWidth, place.y - place.halfHeight);
  const { y } = place;
  const ribbon = unit.isOwn ? CUT_IN_BANNERS.own : CUT_IN_BANNERS.foe;
  painter.picture(ribbon, x + banner.x, y, forward * banner.stretch, 1, banner.alpha);
  const figure = painter.art.action(fieldPageOf(animation, unit.isLeft), 'ani_stand')?.frames[0];
  const bustX = x + forward * (bust.x - 54);
  painter.frame(figure && bustOf(figure), bustX, y + 13, unit.side * bustScale, bustScale, bust.alpha);
  // A skill without a picture of its name still gets the ribbon and the bust.
  if (skillname === NONE) return;
  const size = word.size * wordScale;
  painter.picture(skillname, x + forward * 14 + word.x, y, size, size, word.alpha);
}

const FLAG_SKINS = ['res/ui/qizhi.png', 'res/ui/qizhizi.png'] as const;
const cloth = pose();
const seal = pose();
/**
 * The cloth falls until 13 and its length swings from 1.6 over 1.4 to 1.5. The seal shrinks from 4
 * to 1.4 between 16 and 21, once the cloth hangs still, and rebounds before both leave from 40 on.
 */
const flag = new Timeline(cloth, 24)
  .track(cloth, { y: { 6: -200, 13: [440, quadIn], 40: 440, 46: [-260, quadIn] } })
  .track(cloth, { stretch: { 6: 0.2, 13: 1.6, 17: 1.4, 21: 1.5 }, alpha: { 6: 0, 13: 1, 40: 1, 46: 0 } })
  .track(seal, { size: { 16: 4, 21: [1.4, quadIn], 24: [1.7, quadOut], 28: [1.4, backOut] } })
  .track(seal, { alpha: { 16: 0, 21: 1, 40: 1, 46: 0 } });

/** The war banner drops from above, and its character is stamped on it. */
export function paintFlag(painter: Painter, { born }: FightFlagObj, now: number) {
  flag.seek((now - born) / FRAME_MS);
  painter.picture(FLAG_SKINS[0], DESIGN_WIDTH / 2, cloth.y, 1.5, cloth.stretch, cloth.alpha);
  // The seal has no height of its own in the timeline: it hangs on the cloth's and is pulled up
  // with it.
  painter.picture(FLAG_SKINS[1], DESIGN_WIDTH / 2, cloth.y - 20, seal.size, seal.size, seal.alpha);
}

const keep = pose();
const ruin = pose();
const outworks = pose();
/**
 * Keep and ruin change places between 3 and 4, when the first puff has just been at its thickest.
 * The last puff is gone at 18, well before the ruin and the outworks fade from 25 to 30.
 */
const collapse = new Timeline(keep, 24)
  .track(keep, { alpha: { 3: 1, 4: 0 }, size: { 3: 1, 4: 1.1 } })
  .track(ruin, { alpha: { 3: 0, 4: 1, 25: 1, 30: 0 }, size: { 3: 1, 4: 1.05, 6: 1 } })
  .track(outworks, { alpha: { 25: 1, 30: 0 } });

/** Each puff: its picture, whether it is mirrored, where it drifts to, and the frames of its thickest and its end. */
const SMOKE = (
  [
    ['map_guankayan3', 1, 0, 10, 2, 14],
    ['map_guankayan2', 1, -95, 50, 4, 12],
    ['map_guankayan2', -1, 95, 60, 5, 15],
    ['map_guankayan', 1, -60, -50, 7, 17],
    ['map_guankayan', -1, 70, -30, 9, 18],
  ] as const
).map(([name, facing, x, y, thickest, end]) => {
  const puff = pose();
  // The puffs join the wall's own timeline, so one seek moves everything. The first is fully
  // opaque at 2 and gone at 14; thickest must lie between 0 and end, or the keys would run into
  // each other.
  collapse.track(puff, {
    x: { 0: 0, [end]: [x, quadOut] },
    y: { 0: 60, [end]: [y, quadOut] },
    size: { 0: 0.5, [end]: [2.2, quadOut] },
    alpha: { 0: 0, [thickest]: 1, [end]: 0 },
  });
  return { skin: `res/maps/${name}.png`, facing, puff };
});

/** The enemy's stronghold comes into view with him, and falls in a cloud of dust. */
export function paintWall(painter: Painter, { map, born, brokenAt }: WallObject, now: number) {
  // Until it is broken, the wall is held at the start of the timeline, before keep and ruin change
  // places.
  collapse.seek(brokenAt === undefined ? 0 : (now - brokenAt) / FRAME_MS);
  // It starts Show_Delta away from its place and arrives when Enemy_Prepare_Time has passed.
  const x = Wall1X + Show_Delta * (1 - between(now - born, 0, Enemy_Prepare_Time));
  const skin = (number: number) => `res/maps/${map}_${number}.png`;
  painter.picture(skin(7), x, Wall1Y, ruin.size, ruin.size, ruin.alpha);
  painter.picture(skin(8), x - 124, Wall1Y - 10, 1, 1, outworks.alpha);
  // Painted after the ruin, the keep covers it until it vanishes.
  painter.picture(skin(5), x, Wall1Y, keep.size, keep.size, keep.alpha);
  // Within the loop, skin is the puff's own path and hides the function of that name. A negative
  // width mirrors the picture.
  for (const { skin, facing, puff } of SMOKE) {
    painter.picture(skin, x + puff.x, Wall1Y + puff.y, facing * puff.size, puff.size, puff.alpha);
  }
  // This piece comes after the smoke and so stands in front of the dust, while the other one lies
  // behind it.
  painter.picture(skin(8), x + 110, Wall1Y + 90, 1, 1, outworks.alpha);
}
