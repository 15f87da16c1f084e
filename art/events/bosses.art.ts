/*
 * Composes three full scenes and one turning halo of beams out of shared scenery. Each scene
 * function lists its layers from back to front and joins them: the view, the buildings, a light
 * behind the boss, the props, and then the shading. Places and walls are spread into new objects
 * before their colours are changed, so the shared ones stay as they are for other scenes. The list
 * at the end hands the functions to `painting` and `animation` with their paths and sizes.
 */
import { halo } from '../base/light';
import { rect } from '../base/outlines';
import { COLOR, INK, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, disc, lin, line, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { action, centredOn } from '../effects/motion';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { centred } from '../interface/declare';
import { view } from '../interface/illustrations/scenes.art';
import { brideBall, lantern } from '../interface/motifs/pastimes';
import { embers } from '../interface/title/flames';
import { animation, type Drawing } from '../outputs';
import { gateTower, type Masonry, rampart, SANDSTONE, storey } from '../scenery/buildings';
import { barricade, drum, flag, hanging, palisade, tent, torch, watchtower } from '../scenery/camp';
import { duellingRing } from '../scenery/layers';
import { broadleaf } from '../scenery/nature';
import { AUTUMN, MEADOW, NIGHT_CAMP, type Place } from '../scenery/places';
import { painting } from '../scenery/silk';
import { spentArrows, tornBanner } from '../scenery/wayside';

// The scenes of the bosses whom the whole server fights. Each is lit from behind the place where its boss stands.

const [W, H] = [572, 510];
const MIDDLE = W / 2;
const FEET = 424;
const YELLOW = ['#FFD84A', '#D8901A'] as const;

/**
 * Here `x` is a distance from the middle, not a position: 96 puts copies at 190 and 382. The
 * drawing should suit the right side, since the left copy is the one that is flipped.
 */
const mirrored = (x: number, y: number, drawing: string, scale = 1) =>
  at(MIDDLE - x, y, drawing, [-scale, scale]) + at(MIDDLE + x, y, drawing, scale);

/**
 * Both fields must remain functions, so they are replaced by ones that draw nothing. Overrides
 * have to follow this spread, or the place's own colours would win.
 */
const bare = (place: Place): Place => ({ ...place, middle: () => '', verge: () => '' });

/** Darker under the life bar and the buttons, with a shadow for the boss's feet. */
const staged = (shade: string) =>
  path(rect(0, 0, W, 130), fading(shade, '0,.55 1,0')) +
  path(rect(0, H - 110, W, 110), fading(shade, '0,0 1,.7')) +
  glow(MIDDLE, FEET - 4, 130, 26, shade, 0.6);

function rebelCamp(): string {
  const dusk: Place = {
    ...bare(AUTUMN),
    sky: ['#5A1A22', '#B8402A', '#F08A3C', '#FFC878'],
    sun: { ...AUTUMN.sun, x: 150, y: 150, face: ['#FFF0B0', '#FFC860'] },
    cloud: ['#D8683C', '#FFB878'],
    mist: '#FFC080',
  };
  const canvas: Tones = ['#FFE08A', '#D8A040', '#7A4A22'];
  // The halo comes after the palisade and the towers but before the barricades, so it lights the
  // camp behind the boss and leaves the foreground alone. The embers follow `staged`, which would
  // otherwise darken them.
  return [
    view(dusk, W, 276),
    mirrored(96, 262, tent(canvas), 0.9) + mirrored(60, 250, flag(YELLOW), 0.7),
    at(MIDDLE, 300, palisade(294, 52)) + mirrored(158, 306, watchtower(96, ['#D8B06A', '#A87C40', '#6A4424'])),
    path(rect(0, 300, W, 26), fading(AUTUMN.shadow, '0,.45 1,0')),
    halo(MIDDLE, 290, 190, '#FFE2A0', 0.55),
    mirrored(226, 392, barricade(), 1.1) + at(128, 400, tornBanner(YELLOW), 1.1) + at(440, 412, spentArrows()),
    staged('#2C0A09'),
    // The fires are added light, which needs soot behind it.
    mirrored(236, 498, glow(0, -30, 110, 90, '#2C0A09', 0.95) + line('M-30 2L26 -8M-26 -8L30 2', '#5E3A1C', 9)),
    embers(0, 60, W, 400, 30),
  ].join('');
}

function hulaoGate(): string {
  // A radius of 1 shrinks the place's own sun to a dot, because the scene paints a far larger disc
  // of its own behind the gate.
  const night: Place = {
    ...bare(NIGHT_CAMP),
    sky: ['#140A26', '#3A1236', '#7A1E38', '#B8403A'],
    sun: { ...NIGHT_CAMP.sun, r: 1 },
    cloud: ['#5A2444', '#A8505A'],
    mist: '#9A4058',
  };
  const walls: Masonry = {
    ...SANDSTONE,
    stone: ['#8A6A7C', '#5E4462', '#3A2A48'],
    joints: '#1E1430',
    roof: ['#3E4A7C', '#2A3058', '#181A3A'],
  };
  return [
    view(night, W, 290),
    halo(MIDDLE, 214, 250, '#FF5A32', 0.75) + disc(MIDDLE, 232, 108, lin(['#FFE2A8', '#FF9A52', '#E8482C'])),
    at(MIDDLE, 318, rampart(MIDDLE + 10, 62, walls)) + mirrored(206, 322, gateTower(walls), 0.92),
    path(rect(0, 318, W, 30), fading('#120E2C', '0,.6 1,0')),
    at(MIDDLE, FEET - 6, duellingRing('#FFC890', '#6A1414'), [0.92, 0.3]),
    mirrored(150, 372, glow(0, -50, 70, 70, '#FFB25A', 0.45) + torch(), 1.15),
    staged('#12061C'),
    embers(0, 60, W, 400, 26),
  ].join('');
}

function bridalStage(): string {
  const blossom: Tones = ['#FFEAF0', '#FFB4C8', '#DC7898'];
  // The floor widens from 420 at y 340 to 632 at the bottom, 30 beyond each side of the picture,
  // so its slanting edges run out of view.
  const floor = `M76 340H${W - 76}L${W + 30} ${H}H-30Z`;
  // Multiplying by fixed numbers and taking the remainder scatters the petals without chance, so
  // each build gives the same picture. Petal 1 lands on 217,213 and is turned by 47; x stays
  // within 20 to 551 and y within 130 to 459.
  const petal = (i: number) =>
    at(
      20 + ((i * 197) % (W - 40)),
      130 + ((i * 83) % 330),
      path('M-6 0Q0 -6 6 0Q0 5 -6 0Z', blossom[i % 2] ?? ''),
      1,
      i * 47,
    );
  return [
    view(MEADOW, W, 262),
    mirrored(250, 330, broadleaf(blossom, 5), 1.7),
    at(MIDDLE, 340, storey(176, 128, 72, SANDSTONE)),
    mirrored(136, 220, hanging(YELLOW), 1.3) + mirrored(196, 226, lantern(), 0.8),
    path(floor, lin(['#C2281D', '#7A1410'])) + path(floor, clouds(COLOR.gold, 0.22)) + line(floor, COLOR.bronze, 5),
    halo(MIDDLE, 290, 180, '#FFF0C8', 0.7),
    mirrored(158, 392, drum(), 1.3),
    staged('#3A0D14'),
    line(`M0 6Q${MIDDLE} 44 ${W} 6`, INK, 2) + mirrored(256, 122, brideBall(), 0.8),
    repeat(26, petal),
  ].join('');
}

const scene = (name: string, draw: Drawing) => painting(`res/ui/${name}.png`, W, H, draw);

const NICHE = centredOn(184, 184, 0.6);
/** One turn by two beams is a whole loop. */
const turning = (more: (time: number) => string) =>
  action(NICHE, 12, 80, 'loop', (time) => at(0, 0, rays(0, 0, 92, 18, 0.9), 1, time * 40) + more(time));
/**
 * Sizes swing between 2 and 12, and sparkles on opposite sides pulse together because their phases
 * differ by a whole turn. The sine completes one period per loop, so the last frame leads back
 * into the first.
 */
const sparks = (time: number) =>
  glow(0, 0, 80, 80, '#FF5A32', 0.5) +
  repeat(6, (i) => at(0, 0, sparkle(74, 0, 7 + 5 * Math.sin((time + i / 3) * 2 * Math.PI)), 1, 60 * i + 15));

export default [
  scene('panjunying', rebelCamp),
  scene('taofalvbutu', hulaoGate),
  scene('biwuzhaoqintu', bridalStage),
  animation('res/ani/effect_ui/nvjiangguang.ani', NICHE, { ani1: turning(() => ''), ani2: turning(sparks) }),
  centred('tongyong/guwu', [64, 64], () => at(0, 24, drum(), 1.25)),
];
