/** Statistics and costs of everything that grows. The server uses the same functions, so the order of operations counts. */
import { NORMAL_HIT, worthOf } from '../heroes/statisticTable';

const { ceil, floor, round } = Math;

// Heroes

/** Combat power of a hero. */
export const zhandouli = (
  atk: number,
  def: number,
  res: number,
  hp: number,
  cri: number,
  duc: number,
  hit: number,
  dog: number,
  _initialanger: number,
  skillDps: number,
) => worthOf({ atk, def, res, hp, cri, duc, hit: hit - NORMAL_HIT, dog }, skillDps);

/** What the hero's level adds to a statistic. */
const heroLevelGain = (lv: number, perLevel: number) => round(lv * perLevel);

// Its names for attack, physical defence, strategy defence and HP.
export {
  heroLevelGain as shengjigongjitisheng,
  heroLevelGain as shengjiwufangtisheng,
  heroLevelGain as shengjifafangtisheng,
  heroLevelGain as shengjishengmingtisheng,
};

/** What the hero's advance level adds to a statistic. */
const heroAdvanceGain = (adv: number, perAdvance: number) => floor(adv * perAdvance * (1 + 0.06 * adv));

// Its names for attack, physical defence, strategy defence and HP.
export {
  heroAdvanceGain as jinjiegongjitisheng,
  heroAdvanceGain as jinjiewufangtisheng,
  heroAdvanceGain as jinjiefafangtisheng,
  heroAdvanceGain as jinjieshengmingtisheng,
};

/** Makes experience dearer in jumps at the high levels. */
const steepened = (cost: number, next: number) =>
  cost * (1 + floor((next / 30) * 0.7)) * (1 + floor((next / 60) * 0.6));
/** Hero experience from a level to the next. */
export const shengjixuyaojingyan = (level: number, basecost: number, growthcost: number) =>
  steepened(round(growthcost * 1.0647 ** (level + 1)), level + 1) + basecost;
/** Silver for the next advance. */
export const jinjiehuafeijinbi = (adv: number, basecost: number, growthcost: number, rebirth: number) =>
  basecost + (adv + 1 + 10 * rebirth) * growthcost;
/** Silver to raise a skill to a level. */
export function jinengshengji(level: number, consume: number) {
  const base = consume + 109 * level * 1.03 ** level;
  return round(base * (1 + 0.1 * floor(level / 20)) * (1 + 1.5 * floor(level / 50)) * (1 + 2 * floor(level / 70)));
}
/** Diamonds to reset a hero to level 1. */
export const chongshenghuafei = () => 1;
/** Diamonds to undo one advance. */
export const tuihuahuafei = () => 1;
/** Silver for the next awakening. */
export const wujiangjuexingjinbi = (basecost: number, growthcost: number, awaken: number) =>
  basecost + growthcost * awaken;
/** Items for the next awakening. */
export const wujiangjuexingdaoju = (itembasecost: number, itemgrowthcost: number, awaken: number) =>
  itembasecost + itemgrowthcost * awaken;
/** What undoing an awakening gives back. */
export const wujiangjuexingdaojufanhuan = (itembasecost: number, itemgrowthcost: number, awaken: number) =>
  floor((itembasecost + itemgrowthcost * (awaken - 1)) / 2);
/** Diamonds to undo one awakening. */
export const wujiangjuexingtuijiehuafei = () => 1;
/** The speed class of an attack interval: 1 fast, 2 normal, 3 slow. */
export function gongsuxianshi(frequency: number) {
  if (frequency < 80) return 1;
  return frequency < 115 ? 2 : 3;
}

// Equipment

/** What the strengthen level adds. */
export const wuqiqianghuashuxing = (lv: number, attributenum: number) => floor(lv * attributenum);
/** What the refine level adds; the base counts at level 0 too. */
export const wuqijinjieshuxing = (adv: number, adatributenum: number, adtributenumup: number) =>
  adatributenum + floor(adv * adtributenumup * (1 + 0.06 * adv));
/** What the breakthrough level adds; the base enters twice. */
export const wuqituposhuxing = (awaken: number, base: number, up: number) => base + floor(base + awaken * up);
/** Silver to strengthen from a level to the next. */
export const wuqiqianghuajinbi = (level: number, basecost: number, growthcost: number) =>
  round(1.09 ** level * growthcost) + basecost;
/** Cost of the next refine. */
export const wuqijinjiexiaohao = (adv: number, basecost: number, growthcost: number, breachlv: number) =>
  basecost + (adv + 1 + 10 * breachlv) * growthcost;
/** Diamonds to recast a piece to level 1. */
export const chongzhuhuafei = () => 1;
/** Diamonds to undo one refine. */
export const wuqituihuqhuafei = () => 1;
/** Diamonds to undo one breakthrough. */
export const zhuangbeitupotuijiehuafei = () => 1;

// Soldiers

/** What the soldiers' level adds to a statistic. */
const soldierLevelGain = (lv: number, perLevel: number) => round(lv * (perLevel * 1.5 ** floor(lv / 25)));

// Its names for attack, physical defence, strategy defence and HP.
export {
  soldierLevelGain as shibingshengjigongjitisheng,
  soldierLevelGain as shibingshengjiwufangtisheng,
  soldierLevelGain as shibingshengjifafangtisheng,
  soldierLevelGain as shibingshengjishengmingtisheng,
};

/** What the soldiers' advance level adds to a statistic. */
const soldierAdvanceGain = (adv: number, perAdvance: number) => floor(adv * perAdvance * (0.6 + 0.1 * (adv + 1)));

// Its names for attack, physical defence, strategy defence and HP.
export {
  soldierAdvanceGain as shibingjinjiegongjitisheng,
  soldierAdvanceGain as shibingjinjiewufangtisheng,
  soldierAdvanceGain as shibingjinjiefafangtisheng,
  soldierAdvanceGain as shibingjinjieshengmingtisheng,
};

/** The soldiers' own gain at an advance level, such as crit or dodge. */
export const shibingwuqiqianghuashuxing = (adv: number, adatributenum: number) => floor((adv + 1) * adatributenum);
/** Soldier experience from a level to the next. */
export function shibingshengjixuyaojingyan(level: number, basecost: number, growthcost: number) {
  const next = level + 1;
  return steepened(round(growthcost * (1 + 0.2 * floor(next / 20)) * 1.0647 ** next), next) + basecost;
}
/** Silver for the next soldier advance. */
export const shibingjiexiaohao1 = (adv: number, basecost: number, growthcost: number) =>
  basecost + (adv + 1) * growthcost;
/** Tallies for the next soldier advance. */
export const shibingjiexiaohao2 = (adv: number, symbasecost: number, symgrowthcost: number) =>
  floor(symbasecost + symgrowthcost * (0.5 + 0.1 * adv));
/** Diamonds to reset the soldiers' level. */
export const shibingjiangjituihuqhuafei = () => 1;
/** Diamonds to take back an advance of the soldiers. */
export const shibingtuijietuihuqhuafei = () => 1;

// Runes

/** A rune's statistic from its level. */
export const lingfushngjishuxing = (lv: number, attributenum: number, attributenumup: number) =>
  attributenum + attributenumup * lv;
/** What a rune's advance level adds to that. */
export const lingfushengjieshuxing = (adv: number, advancednum: number, advancedup: number) =>
  advancednum + advancedup * adv;
/** Rune experience for the next level. */
export const lingfushengjihaufei = (lv: number, lvbasecost: number, lvgrowthcost: number) =>
  lvbasecost + lvgrowthcost * 3 ** (lv - 1);
/** Items for the next rune advance. */
export const lingfujinjiehuafei = (adv: number, adbasecost: number, adgrowthcost: number) =>
  adbasecost + adgrowthcost * adv;
/** What undoing a rune's advance gives back. */
export const lingfutuijie = (adv: number, degadbasecost: number, degenerationnum: number) =>
  degadbasecost + adv * degenerationnum;
/** Diamonds to take back an advance of a rune. */
export const lingfutuihuqhuafei = () => 1;

// Relics

/** A treasure's statistic at a level, counted from 0. */
const treasureValue = (level: number, base: number, up: number) => base + up * level;

// Its names for attack, physical defence, strategy defence and HP.
export {
  treasureValue as jitanjinjiegongjitisheng,
  treasureValue as jitanjinjiewufangtisheng,
  treasureValue as jitanjinjiefafangtisheng,
  treasureValue as jitanjinjieshengmingtisheng,
};

/** Treasure experience needed at a level. */
export const jitanshengjixuyaojingyan = (level: number, basecost: number, growthcost: number) =>
  basecost + growthcost * level;
/** Silver for one feeding of a treasure. */
export const jitanhuafeiqianbi = () => 800000;
/** Diamonds for one feeding of a treasure. */
export const jitanhuafeiyuanbao = () => 80;
/** Experience of one silver feeding. */
export const jitanqianbijingyan = () => 50;
/** Experience of one diamond feeding. */
export const jitanyuanbaojingyan = () => 100;
/** A heavenly book's statistic at a level, counted from 1. */
const bookValue = (level: number, base: number, up: number) => base + up * (level - 1);

// Its names for attack, physical defence, strategy defence and HP.
export {
  bookValue as tianshujinjiegongjitisheng,
  bookValue as tianshujiewufangtisheng,
  bookValue as tianshujinjiefafangtisheng,
  bookValue as tianshujinjieshengmingtisheng,
};

/** Heavenly-book experience needed at a level. */
export function tianshushengjixuyaojingyan(level: number, basecost: number, growthcost: number) {
  const decade = ceil(level / 10);
  return floor(basecost * decade + floor((growthcost / 1000) ** level) * decade);
}
