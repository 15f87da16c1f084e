import { zhandouqipao, zhandouzhongqipao } from '@/core/formulas/limits';
import { pickOne, random } from '@/core/numbers';
import { TALK_TYPE } from '../kinds';
import { HERO_TALK_1, HERO_TALK_DEAD, HERO_TALK_FIGHT, HERO_TALK_KILL } from '../texts';

/** Now and then a line for the occasion, mostly nothing. */
export function chanceLine(type: TALK_TYPE): string | undefined {
  const chance = type === TALK_TYPE.TYPE_FIGHT ? zhandouzhongqipao() : zhandouqipao();
  if (type === TALK_TYPE.TYPE_INIT || random(0, 100) >= chance) return undefined;
  if (type === TALK_TYPE.TYPE_FIGHT) return pickOne(HERO_TALK_FIGHT);
  return pickOne(type === TALK_TYPE.TYPE_KILL ? HERO_TALK_KILL : HERO_TALK_DEAD);
}

/** An exchange between two leaders, the own one first. A speaker with nothing to say passes. */
export function randomDialogue() {
  const lines = pickOne(HERO_TALK_1);
  return lines.map((text, place) => ({ text, isLeft: place % 2 === 0 })).filter(({ text }) => text !== '');
}
