/** What it takes to try every step of growth at once. */
import { QUALITY_MAX } from '@/core/enums';
import { baseFormOf } from '@/core/heroes/records';
import { clamp, range } from '@/core/numbers';
import { heroExp, itemsOf } from '@/core/rewards';
import { REBIRTH_MAX, ROLELV_MAX } from '@/growth/advance';
import { HERO_AWAKENING } from '@/growth/awakening';
import { levelLimit } from '@/growth/levels';
import { awakenRow } from '@/growth/tables';
import { recruitIds } from '../../../data/heroes/variants';
import { general, heroId } from '../../../data/roster';
import { addHero, army, consoleCommand, formation, grant, heroBag, onCreate, wholeNumber } from '../../core';

/**
 * So many heroes are added for each quality, even where there are fewer different recruits: with
 * five ids, index 5 begins again at the first.
 */
const SPARE_OF_EACH_QUALITY = 14;
const COPIES = 2;
const REBIRTH_STONES = range(51003, 51010);
/**
 * Each stands just before or at a turning point: adv 9 is one step short of the full ten, adv 10
 * in form 1 or 2 waits for a rebirth, and adv 10 in form 3 has no further stage.
 */
export const DEMO_GROWN = {
  plusNine: { heroid: heroId(general('machao'), 1), lv: 60, adv: 9 },
  rebirthDue: { heroid: heroId(general('zhangfei'), 1), lv: 70, adv: 10 },
  secondRebirthDue: { heroid: heroId(general('zhouyu'), 2), lv: 80, adv: 10 },
  top: { heroid: heroId(general('lvbu'), 3), lv: 90, adv: 10, awaken: 3 },
};

onCreate((player) => {
  if (!player.isDemo) return;
  const copies = formation(player).map((hero) => ({ ...HERO_AWAKENING.copy(hero), num: COPIES }));
  for (const grown of Object.values(DEMO_GROWN)) Object.assign(addHero(player, grown.heroid), grown);
  for (const ids of range(1, QUALITY_MAX).map(recruitIds)) {
    for (const index of range(0, SPARE_OF_EACH_QUALITY - 1)) addHero(player, ids[index % ids.length] as number);
  }
  grant(player, [
    ...copies,
    ...REBIRTH_STONES.map((id) => itemsOf(id, 2000)),
    itemsOf(HERO_AWAKENING.itemId, 120),
    heroExp(60_000_000),
  ]);
});

consoleCommand(
  'grow SLOT LEVEL [REBIRTH ADVANCE AWAKENING]: sets the general in a slot (1-6); the hub shows it when next opened',
  (player, slot, level, rebirth, adv, awaken) => {
    // Slots are typed from 1 but stored from 0. Slot 0 or 7 reaches no entry, the id becomes -1
    // and the command throws before anything has changed.
    const hero = heroBag.find(player, army(player).lineUp[wholeNumber(slot) - 1]?.uniqueid ?? -1);
    if (!hero) throw new Error(`Nobody stands in slot ${slot}`);
    // Clamps a typed number to 0 and the given maximum. An omitted word falls back to 0, so
    // leaving out the later arguments resets those values.
    const upTo = (most: number, word?: string) => clamp(wholeNumber(word, 0), 0, most);
    // The form is set first because the limits for level and awakening below are read from the new
    // heroid. Each rebirth adds 10 to the base form, so two add 20.
    hero.heroid = baseFormOf(hero.heroid) + 10 * upTo(REBIRTH_MAX, rebirth);
    hero.lv = Math.max(1, upTo(levelLimit(hero.heroid), level));
    hero.adv = upTo(ROLELV_MAX, adv);
    hero.awaken = upTo(awakenRow(hero.heroid)?.carrylv ?? 0, awaken);
    // Skills may not exceed the hero's level: lowering him to 15 cuts a skill of 20 to 15 and
    // leaves one of 8 alone.
    hero.skillLv = hero.skillLv.map((skill) => Math.min(skill, hero.lv));
  },
);
