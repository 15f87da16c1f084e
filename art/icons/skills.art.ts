/*
 * Paints the round skill icons and exports them as one flat list. The roster gives each fighter a
 * key and an effect: the key picks the silhouette, the effect picks the three tones. Both go to
 * medallion, which lays the enamel and the rim and then calls the motif it was handed, made by
 * bright, divine or embossed. The passive, team and union skills take the same path, but start
 * from tables of statistics instead of fighters.
 */
import { angerSkillIcon, BOSSES, GENERALS, type SkillEffect, skillIcon } from '../../data/roster';
import { mix } from '../base/colours';
import { gilt } from '../base/light';
import { embossed, icon } from '../base/materials';
import { circle, starOutline } from '../base/outlines';
import { INK, type Tones } from '../base/palette';
import { cycle } from '../base/random';
import { at, disc, lin, rad, ring, veil } from '../base/svg';
import { HUE } from '../effects/elements';
import { type Drawing, picture } from '../outputs';
import { ATTRIBUTES, type Attribute } from './attributes';

/**
 * The largest disc has a radius of 39.5, so half a unit stays free on every side of the picture.
 */
const SIZE = 80;

/**
 * Keyed by SkillEffect, so a new effect in the roster does not compile until it has a hue here.
 * Effects may share one, as slash and whirl do.
 */
const HUES: Record<SkillEffect, Tones> = {
  slash: HUE.blood,
  cleave: HUE.fire,
  thrust: HUE.steel,
  whirl: HUE.blood,
  quake: HUE.earth,
  fire: HUE.fire,
  meteor: HUE.fire,
  thunder: HUE.violet,
  ice: HUE.ice,
  water: HUE.water,
  wind: HUE.jade,
  arrows: HUE.gold,
  poison: HUE.venom,
  charm: HUE.rose,
  dark: HUE.shadow,
  holy: HUE.gold,
  dragon: HUE.jade,
  rocks: HUE.earth,
  heal: HUE.jade,
  bless: HUE.gold,
};

/** The silhouette on each fighter's own skill. */
const SILHOUETTES: Record<string, string> = {
  liaohua: 'barbed-spear',
  chengyuanzhi: 'bat-blade',
  zhangliang: 'wind-slap',
  zumao: 'broadhead-arrow',
  caohong: 'shield-bash',
  lidian: 'crossbow',
  zhoucang: 'glaive',
  handang: 'striking-arrows',
  panfeng: 'battle-axe',
  mizhu: 'swap-bag',
  yujin: 'peaks',
  lingtong: 'spinning-sword',
  guanping: 'quick-slash',
  liru: 'poison-bottle',
  bulianshi: 'flute',
  yuejin: 'flying-flag',
  xuhuang: 'war-axe',
  zhanghe: 'spears',
  weiyan: 'crossed-slashes',
  zhangbao: 'lightning-branches',
  huanggai: 'fire-wave',
  lusu: 'wheat',
  huaxiong: 'fist',
  xushu: 'pointy-sword',
  xunyu: 'incense',
  yanliang: 'saber-slash',
  wenchou: 'hoof',
  taishici: 'bow-arrow',
  ganning: 'ringing-bell',
  zhangliao: 'halberd',
  machao: 'horse-head',
  huangzhong: 'archery-target',
  zhangfei: 'shouting',
  yuanshao: 'arrow-cluster',
  xuchu: 'tiger-head',
  xiahouyuan: 'supersonic-arrow',
  zhenji: 'snowflake-2',
  lvmeng: 'big-wave',
  menghuo: 'elephant-head',
  huatuo: 'herbs-bundle',
  jiangwei: 'spear-feather',
  liubei: 'crowned-heart',
  sunquan: 'wave-crest',
  luxun: 'wildfires',
  caocao: 'sword-brandish',
  guojia: 'ice-spear',
  xiahoudun: 'bleeding-eye',
  sunce: 'trident',
  dongzhuo: 'daemon-skull',
  diaochan: 'moon',
  simayi: 'wolf-head',
  zhaoyun: 'sea-dragon',
  zhugeliang: 'whirlwind',
  guanyu: 'dragon-head',
  zhouyu: 'burning-meteor',
  lvbu: 'sharp-halberd',
  zhangjiao: 'lightning-storm',
  dianwei: 'crossed-axes',
  daqiao: 'lotus',
  xiaoqiao: 'vanilla-flower',
  huangyueying: 'gears',
  sunshangxiang: 'double-shot',
  mayunlu: 'spear-hook',
  pangtong: 'crossed-chains',
  qushuai: 'crossed-sabres',
  shanzei: 'machete',
  shuikou: 'harpoon-chain',
  yaodao: 'snake-spiral',
  tadun: 'horseshoe',
  kebineng: 'winged-arrow',
  shamoke: 'spiked-mace',
  wutugu: 'falling-rocks',
  mulu: 'paw',
  cheliji: 'chariot',
};

/** The best known generals show another motif in their divine form; the others keep theirs, in gold. */
const DIVINE_SILHOUETTES: Record<string, string> = {
  guanyu: 'dragon-spiral',
  zhaoyun: 'double-dragon',
  diaochan: 'butterfly',
  simayi: 'wolf-howl',
  caocao: 'crowned-skull',
  liubei: 'three-friends',
  zhangfei: 'lion',
  machao: 'cavalry',
  huangzhong: 'target-arrows',
  dongzhuo: 'burning-skull',
  weiyan: 'triple-scratches',
  lingtong: 'sword-spin',
  zhangbao: 'heavy-lightning',
  lusu: 'grain-bundle',
};

/** Dark enamel in a gilt rim, lit from behind the motif. */
function medallion(skin: string, [light, body, dark]: Tones, motif: Drawing) {
  // The third argument is a callback that picture runs for the drawing; the motif is a callback
  // too, called inside it.
  return picture(skin, { w: SIZE, h: SIZE }, () => {
    // Painted from back to front. The enamel reaches 36 and the rim covers 34 to 38, so the
    // enamel's edge is hidden and 1.5 units of ink remain as an outer line. The motif comes last
    // and may overlap the rim.
    const face = [
      disc(0, 0, 39.5, INK),
      disc(0, 0, 36, rad([body, mix(body, dark, 0.75), mix(dark, INK, 0.5)], [0.5, 0.42, 0.6])),
      veil(starOutline(0, 0, 35, 12, 0.45), light, 0.16),
      ring(circle(0, 0, 38), circle(0, 0, 34), gilt()),
      motif(),
    ];
    // All the parts are drawn around the origin; this moves them to the middle of the picture, at
    // 40, 40.
    return at(SIZE / 2, SIZE / 2, face.join(''));
  });
}

/** The passive skills of each statistic, from the lowest quality of general to the highest. */
const PASSIVE_SILHOUETTES = {
  gongji: ['stiletto', 'broadsword', 'piercing-sword', 'sword-array', 'swords-power', 'flaming-trident'],
  wufang: ['round-shield', 'leather-vest', 'scale-mail', 'lamellar', 'shield-reflect', 'turtle'],
  fafang: ['prayer-beads', 'asian-lantern', 'meditation', 'lotus-flower', 'third-eye', 'yin-yang'],
  shengming: ['bowl-of-rice', 'ginkgo-leaf', 'biceps', 'peach', 'bonsai-tree', 'heart-wings'],
};
/**
 * Six hues for the six silhouettes in each list above, paired by index: the first is jade, the
 * last blood.
 */
const QUALITY_HUES = [HUE.jade, HUE.water, HUE.violet, HUE.gold, HUE.fire, HUE.blood];

/**
 * Runs from white to a tone between light and body, and leaves the dark tone out, so that the
 * motif stands out from enamel that runs from body to dark.
 */
function bright(silhouette: string, [light, body]: Tones): string {
  return icon(silhouette, 0, 0, 50, lin(['#FFFFFF', light, mix(light, body, 0.6)]), { line: 30 });
}

/** Gold on the deepest shade, inside the teeth of a sun. */
function divine(silhouette: string, [, , dark]: Tones): string {
  // The paint fills what lies between the circle and the star, which leaves a dark star-shaped
  // field for the motif.
  const sun = ring(circle(0, 0, 35), starOutline(0, 0, 34, 20, 0.85), '#FFE9A0');
  // This disc has a radius of 35, so it hides the medallion's enamel and rays and laps one unit
  // over the rim's inner edge at 34. The sun must follow it, or the disc would cover the teeth.
  return disc(0, 0, 35, rad([mix(dark, INK, 0.5), mix(dark, INK, 0.8)])) + sun + icon(silhouette, 0, 0, 47, 'gold');
}

/**
 * A fighter without an entry in the table uses the key itself as the name of the silhouette, so
 * such a key must be the name of an existing one.
 */
const angerSkills = [...GENERALS, ...BOSSES].map(({ key, effect }) =>
  medallion(angerSkillIcon(key), HUES[effect], () => bright(SILHOUETTES[key] ?? key, HUES[effect])),
);

/**
 * Looks for the divine motif first, then the ordinary one, then the key. So guanyu changes from
 * 'dragon-head' to 'dragon-spiral', while liaohua keeps 'barbed-spear'. Bosses get no divine
 * picture.
 */
const divineSkills = GENERALS.map(({ key, effect }) =>
  medallion(angerSkillIcon(key, 3), HUES[effect], () =>
    divine(DIVINE_SILHOUETTES[key] ?? SILHOUETTES[key] ?? key, HUES[effect]),
  ),
);

const passiveSkills = Object.entries(PASSIVE_SILHOUETTES).flatMap(([stem, silhouettes]) =>
  silhouettes.map((silhouette, index) => {
    // The index counts from 0 and the names from 1: 'stiletto' becomes passive_gongji_1 on jade,
    // 'flaming-trident' passive_gongji_6 on blood. The motif itself is steel at every quality.
    const hue = cycle(QUALITY_HUES, index);
    return medallion(skillIcon(`passive_${stem}_${index + 1}`), hue, () => bright(silhouette, HUE.steel));
  }),
);

const statisticSkills = (kind: string, hue: Tones, statistics: [string, Attribute][]) =>
  statistics.map(([stem, { motif }]) =>
    medallion(skillIcon(`${kind}_${stem}`), hue, () => embossed(0, 0, 50, motif())),
  );

/**
 * The team skills take the first four entries of ATTRIBUTES, in the order in which they are
 * declared there, so reordering that table changes which statistics get a team picture. The union
 * skills take them all.
 */
export default [
  ...angerSkills,
  ...divineSkills,
  ...passiveSkills,
  ...statisticSkills('team', HUE.violet, Object.entries(ATTRIBUTES).slice(0, 4)),
  ...statisticSkills('union', HUE.jade, Object.entries(ATTRIBUTES)),
];
