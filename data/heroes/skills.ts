/*
 * Defines every skill, both as table rows and as the sentences shown for a general. An `Effect`
 * carries a kind, a text, a value and the way that value is written; `skillRow` spreads one or two
 * of them over paired columns. Anger skills pick theirs from the general's effect and role, while
 * passive, team and alliance skills are computed from the statistic they raise. `heroskill` then
 * links each variant to its skills by id, so its id arithmetic has to match that of the rows.
 */
import { statisticName } from '@/core/heroes/statisticTable';
import { SKILL_EFFECT, type SkillRow } from '@/core/heroes/tables';
import { BR, span } from '@/core/markup';
import { range } from '@/core/numbers';
import { STEMS } from '../inlays/stones';
import { angerSkillIcon, type Fighter, type SkillEffect, skillIcon } from '../roster';
import { at, type TableWriters } from '../writer';
import { HERO_VARIANTS, standsInFront, type Variant } from './variants';

const { ONE_ENEMY, ENEMY_ROW, ALL_ENEMIES, HEAL, STUN, SHIELD, RALLY, WEAKEN } = SKILL_EFFECT;

/** How a skill's value is written: as it is, as a percentage above 100, or in hundredths. */
const AMOUNT = 0;
/**
 * Stored as the distance from 100% in hundredths: 1000 reads as 110%, 0 as 100% and -3000 as 70%.
 */
const SHARE_OF_ATTACK = 1;
const HUNDREDTHS = 2;

interface Effect {
  type: number;
  /** With the value at %s. */
  text: string;
  value: number;
  /**
   * Added per skill level in the same unit as the value; the 40 of a blow is thus 0.4% of attack.
   */
  perLevel: number;
  written: number;
}

const blow = (type: number, text: string, value: number): Effect => ({
  type,
  text,
  value,
  perLevel: 40,
  written: SHARE_OF_ATTACK,
});
const sideEffect = (type: number, text: string, value: number): Effect => ({
  type,
  text,
  value,
  perLevel: 0,
  written: HUNDREDTHS,
});

const ONE = blow(ONE_ENEMY, '对一名敌人造成攻击力%s%的伤害', 10000);
const ROW = blow(ENEMY_ROW, '对一排敌人造成攻击力%s%的伤害', 1000);
const ALL = blow(ALL_ENEMIES, '对全体敌人造成攻击力%s%的伤害', -3000);
const CURE = blow(HEAL, '为最虚弱的两名队友恢复攻击力%s%的生命', 0);
/**
 * Hundredths serve for time too: 120 is 1.2 seconds.
 */
const STUNS = sideEffect(STUN, '，并使目标眩晕%s秒', 120);
const SHIELDS = sideEffect(SHIELD, '，并获得护盾，使下次受到的伤害减少%s%', 5000);
const RALLIES = sideEffect(RALLY, '，并使全队伤害短暂提升%s%', 1500);
const WEAKENS = sideEffect(WEAKEN, '，并使目标伤害短暂降低%s%', 1500);

const EFFECTS: Record<SkillEffect, [main: Effect, side?: Effect]> = {
  slash: [ROW],
  cleave: [ONE, WEAKENS],
  thrust: [ONE, STUNS],
  whirl: [ROW, RALLIES],
  quake: [ROW, WEAKENS],
  fire: [ALL],
  meteor: [ALL],
  thunder: [ROW, STUNS],
  ice: [ROW, STUNS],
  water: [ROW, WEAKENS],
  wind: [ALL],
  arrows: [ALL],
  poison: [ROW, WEAKENS],
  charm: [ROW, STUNS],
  dark: [ALL, WEAKENS],
  holy: [ONE, RALLIES],
  dragon: [ROW, RALLIES],
  rocks: [ALL],
  heal: [CURE],
  bless: [CURE, RALLIES],
};

function angerEffects({ effect, role }: Fighter): Effect[] {
  const [main, side] = EFFECTS[effect];
  // A guard's shield takes the place of the side effect that belongs to his skill, since a row has
  // room for only two. A guard with `quake` therefore shields himself and does not weaken the
  // enemy.
  if (role === 'guard') return [main, SHIELDS];
  return side ? [main, side] : [main];
}

/** The anger skill in a sentence, at level 1. */
export function angerSkillText(fighter: Fighter) {
  // Only `%s` is replaced; a percent sign after it in the text remains. The main blow of `slash`
  // becomes 1000 / 100 + 100 = 110, followed by that sign.
  const sentence = ({ text, value, written }: Effect) =>
    text.replace('%s', String(value / 100 + (written === SHARE_OF_ATTACK ? 100 : 0)));
  return `${angerEffects(fighter).map(sentence).join('')}。`;
}

/** Rich text that recommends a general: his row, then his skill. */
export function heroPitch(fighter: Fighter) {
  const row = span(standsInFront(fighter) ? '前排武将' : '后排武将', { color: '#c8321e', size: 20, bold: true });
  return row + BR + span(angerSkillText(fighter), { color: '#522f09', size: 18 });
}

type Naming = Pick<SkillRow, 'id' | 'name' | 'icon' | 'skillclass'> & Partial<SkillRow>;

/** Columns of the format that the client does not read. */
const SERVER_COLUMNS = { lvmax: 150, skillobject: -1, upgradetype: -1 };

function skillRow(naming: Naming, effects: Effect[]): SkillRow {
  // Always yields two entries, with -1 where there is no second effect.
  const pair = (pick: (effect: Effect) => number) => [0, 1].map((slot) => (effects[slot] ? pick(effects[slot]) : -1));
  // `naming` is spread last so that a skill can override the defaults: alliance skills set their
  // own `consume` and `nameicon`, anger skills their `skilldps`.
  return {
    ...SERVER_COLUMNS,
    nameicon: -1,
    type: pair((effect) => effect.type),
    parameter1: pair((effect) => effect.value),
    promote1: pair((effect) => effect.perLevel),
    parameter1type: pair((effect) => effect.written),
    parameter2: [-1, -1],
    promote2: [-1, -1],
    parameter2type: [-1, -1],
    describe: [0, 1].map((slot) => effects[slot]?.text ?? ''),
    consume: 500,
    skilldps: 0,
    ...naming,
  };
}

/** By `attributetype`, from 1: what one point of attack is worth in each main statistic. */
const WEIGHTS = [1, 0.5, 0.5, 7.5];

/** A skill that raises the statistic of that `attributetype`. */
const raising = (type: number) => ({
  effect: SKILL_EFFECT.STATISTIC + type,
  word: statisticName(type),
  stem: at(STEMS, type - 1),
});

/**
 * Quality 3 has 301 to 304. Qualities 1 to 6 thus end at 604, below the team buffs from 701 and
 * the alliance skills from 901.
 */
const passiveId = (quality: number, index: number) => quality * 100 + index + 1;

function passiveSkills(quality: number) {
  return WEIGHTS.map((weight, index) => {
    const { effect, word, stem } = raising(index + 1);
    // The weight makes the four statistics comparable: at quality 6 attack gains 72 per level and
    // life 12 * 6 * 7.5 = 540. The starting values, 1800 and 13500, are worth 25 levels each.
    const perLevel = Math.round(12 * quality * weight);
    const naming = {
      id: passiveId(quality, index),
      name: `${word}提升`,
      icon: skillIcon(`passive_${stem}_${quality}`),
      skillclass: 2,
    };
    const text = `增加%s${word}，每升一级加${perLevel}`;
    return skillRow(naming, [{ type: effect, text, value: 300 * quality * weight, perLevel, written: AMOUNT }]);
  });
}

/** One for each main statistic; orange and red generals bring the one of their role. */
const TEAM_BUFFS = ['锐气', '坚阵', '明心', '同袍'];
const FIRST_TEAM_BUFF = 701;
/**
 * Offsets into TEAM_BUFFS, so reordering those names means changing these too. Warriors and
 * archers share the attack buff; a healer brings 701 + 3 = 704.
 */
const BUFF_BY_ROLE = { warrior: 0, archer: 0, guard: 1, caster: 2, healer: 3 };

function teamBuff(name: string, index: number) {
  const { effect, word, stem } = raising(index + 1);
  const naming = { id: FIRST_TEAM_BUFF + index, name, icon: skillIcon(`team_${stem}`), skillclass: 3 };
  // 500 hundredths are 5%, and `sideEffect` gives no gain per level, so a team buff never grows.
  return skillRow(naming, [sideEffect(effect, `上阵时全队${word}提升%s%`, 500)]);
}

const ALLIANCE_SKILLS: [type: number, value: number, perLevel: number][] = [
  [1, 100, 100],
  [4, 2000, 1000],
  [2, 50, 50],
  [3, 50, 50],
  [5, 20, 20],
  [6, 10, 10],
  [7, 20, 20],
  [8, 10, 10],
];

function allianceSkills() {
  // Id and price follow the position, not the statistic: the second row raises type 4, has id 902
  // and costs 300 + 50 = 350. Inserting a row would renumber those after it.
  return ALLIANCE_SKILLS.map(([type, value, perLevel], slot) => {
    const { effect, word, stem } = raising(type);
    const pictures = { icon: skillIcon(`union_${stem}`), nameicon: `word/union_${stem}.png` };
    const naming = { id: 901 + slot, name: `联盟${word}`, ...pictures, skillclass: 4, consume: 300 + 50 * slot };
    return skillRow(naming, [{ type: effect, text: `全队${word}增加%s`, value, perLevel, written: AMOUNT }]);
  });
}

/**
 * Uses the variant's own id, which is why `heroskill` can give that same id as `anger`. Each form
 * has its own row; the effects are equal in all of them, while icon and `skilldps` vary, the
 * latter reaching 60 * 6 * 3 = 1080 for a red general in his third form.
 */
function angerSkill({ id, fighter, form }: Variant) {
  const naming = {
    id,
    name: fighter.skill,
    icon: angerSkillIcon(fighter.key, form),
    skillclass: 1,
    skilldps: 60 * fighter.quality * form,
  };
  return skillRow(naming, angerEffects(fighter));
}

export const tables: TableWriters = {
  skill: () => [
    ...range(1, 6).flatMap(passiveSkills),
    ...TEAM_BUFFS.map(teamBuff),
    ...allianceSkills(),
    ...HERO_VARIANTS.map(angerSkill),
  ],
  // The four passives open in order at 20, 40, 60 and 80. Below quality 5 there is no team buff
  // and the column holds -1.
  heroskill: () =>
    HERO_VARIANTS.map(({ id, fighter }) => ({
      id,
      anger: id,
      angerunlock: 1,
      buff: fighter.quality >= 5 ? FIRST_TEAM_BUFF + BUFF_BY_ROLE[fighter.role] : -1,
      buffunlock: 1,
      passive: range(0, 3).map((index) => passiveId(fighter.quality, index)),
      unlock: [20, 40, 60, 80],
    })),
};
