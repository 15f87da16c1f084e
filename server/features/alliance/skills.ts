/*
 * Keeps alliance skills on two levels. Officers raise an alliance's cap for a skill out of its
 * funds, and members study the skill up to that cap with their own contribution. Each side has a
 * refusal function that answers with the reason or with undefined, and both the request and the
 * red point ask it, so the point lights up when at least one such request would go through. What a
 * player has studied then feeds into his strength, within the caps.
 */
import { CMD_GANG_SKILL_INFO, CMD_GANG_SKILL_MGR, CMD_GANG_SKILL_UPGRADE, type SkillLevels } from '@/alliance/messages';
import { capRaise, levelInForce, skillBonus, skillIds, studyCost } from '@/alliance/rules';
import { ITEM_TYPE } from '@/core/enums';
import { SKILL_EFFECT } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  canAfford,
  flatBoost,
  type Player,
  playerSlice,
  profile,
  redPoint,
  serve,
  spend,
  strengthSource,
} from '../../core';
import { type Alliance, gradeOf, officersAlliance, ownAlliance } from './alliances';
import { chronicle } from './log';
import { spendFunds } from './treasury';

/** It stays with the player, but counts only up to the caps of the alliance that he is in. */
export const studied = playerSlice('allianceSkills', (): SkillLevels => ({}));

// Both a player who has studied nothing and one without an alliance end up without caps here, and
// so without boosts. The studied levels themselves are left alone and count again under new caps.
strengthSource((player) => {
  const own = studied(player);
  const caps = Object.keys(own).length > 0 && ownAlliance(player)?.caps;
  if (!caps) return [];
  return skillIds().map((id) => {
    const { type, add } = skillBonus(id, levelInForce(id, caps, own));
    return flatBoost(type - SKILL_EFFECT.STATISTIC, add);
  });
});

serve(CMD_GANG_SKILL_INFO, (player) => {
  const alliance = ownAlliance(player);
  return alliance ? { unused: '', caps: alliance.caps, studied: studied(player) } : 'failed';
});

/**
 * The price follows from the level held now, so it must be taken before the level rises.
 */
const nextStudy = (player: Player, id: number) => [
  amountOf(ITEM_TYPE.TYPE_贡献, studyCost(id, studied(player)[id] ?? 0)),
];

/**
 * The order decides which reason is told. With a cap of 5, level 5 gives capReached and level 4
 * goes on to the price; a cap of 0 or none means locked.
 */
function refusalToStudy(player: Player, { caps }: Alliance, id: number) {
  const level = studied(player)[id] ?? 0;
  if (!caps[id]) return 'locked';
  if (!capRaise(id, level)) return 'limit';
  if (level >= caps[id]) return 'capReached';
  return canAfford(player, nextStudy(player, id)) ? undefined : 'noContribution';
}

serve(CMD_GANG_SKILL_UPGRADE, (player, { id }) => {
  const alliance = ownAlliance(player);
  if (!alliance || !skillIds().includes(id)) return 'failed';
  const refusal = refusalToStudy(player, alliance, id);
  if (refusal) return refusal;
  // The result can be ignored, since the refusal check has just found this same price affordable.
  spend(player, nextStudy(player, id));
  studied(player)[id] = (studied(player)[id] ?? 0) + 1;
  return { studied: studied(player) };
});

/**
 * The raise is looked up by the present cap, with 0 for a skill never developed. No raise from
 * there means that the skill is complete.
 */
export function refusalToDevelop({ caps, level, funds }: Alliance, id: number) {
  const raise = capRaise(id, caps[id] ?? 0);
  if (!raise) return 'limit';
  // One of the last raises asks for a level beyond the highest.
  if (level < raise.grade && gradeOf({ level }).exp > 0) return 'allianceLevelTooLow';
  return funds < raise.funds ? 'noFunds' : undefined;
}

/** The caller has found no refusal. */
export function develop(alliance: Alliance, id: number) {
  const cap = alliance.caps[id] ?? 0;
  // When funds are short, spendFunds takes nothing and the cap would still rise, which is why the
  // refusal must be ruled out first.
  spendFunds(alliance, capRaise(id, cap)?.funds ?? 0);
  alliance.caps[id] = cap + 1;
}

serve(CMD_GANG_SKILL_MGR, (player, { id }) => {
  const alliance = officersAlliance(player);
  if (!skillIds().includes(id)) return 'failed';
  if (!alliance) return 'noRight';
  const refusal = refusalToDevelop(alliance, id);
  if (refusal) return refusal;
  develop(alliance, id);
  const skill = getJsonDataById(res.Json.JSON_Skill, 'id', id)?.name;
  // Written after the raise, so the chronicle names the new cap: going from 4 to 5 it says 5.
  chronicle(player, alliance, profile(player).name, `将${skill}精研至`, `${alliance.caps[id]}级`);
  return { money: alliance.funds, caps: alliance.caps };
});

redPoint(TIP_TYPE.TYPE_GANG_SKILL_MEMBER, (player) => {
  const alliance = ownAlliance(player);
  return alliance !== undefined && skillIds().some((id) => !refusalToStudy(player, alliance, id));
});

redPoint(TIP_TYPE.TYPE_GANG_SKILL_MANAGER, (player) => {
  const alliance = officersAlliance(player);
  return alliance !== undefined && skillIds().some((id) => !refusalToDevelop(alliance, id));
});
