import { SKILL_EFFECTS, skillEffect } from '../../data/roster';
import { BLOWS } from './blows';
import { playedOnce, type Stage } from './motion';
import { SPELLS } from './spells';

/** A skill plays on its target, whose feet are at the anchor. */
const TARGET: Stage = { w: 240, h: 300, anchor: [120, 235], density: 1.1 };
const SKILLS = { ...BLOWS, ...SPELLS };

export default SKILL_EFFECTS.map((name) => playedOnce(skillEffect(name), TARGET, 11, 65, SKILLS[name]));
