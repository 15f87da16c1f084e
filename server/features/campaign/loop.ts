/** The idle waves and the stage fights. */
import {
  CMD_FIGHT_AUTOBATTLE,
  CMD_FIGHT_DATA,
  CMD_PVE_REWARD,
  CMD_REQUEST_AUTOBATTLE,
  PACKAGE_OFFER,
} from '@/campaign/messages';
import { cityRow, FIRST_STAGE, getDeltaByMapID, isBossStage, stageIdAt } from '@/campaign/stages';
import { DEED } from '@/core/deeds';
import { PUSH_FIGHT_REWARD, PUSH_MAP_REWARD } from '@/core/messages';
import { range } from '@/core/numbers';
import { type Reward, rewardsOf } from '@/core/rewards';
import { cityOfStage, stageRow } from '@/core/stages';
import { count, grant, keepPushed, loginRecord, onCreate, onEnter, type Player, serve } from '../../core';
import { idleScript, stageFight } from '../../fight';
import { ownSide } from '../../fight/ownSide';
import { conquer } from './conquerors';
import { campaign, currentGarrison, currentStage, holderName, takeIncome } from './progress';

const DEMO_STAGE = 1193;

const newIdleScript = (player: Player) => idleScript(ownSide(player), currentStage(player), player.dice.next);

/** It follows the reply of this turn. Ahead of a stage fight's, it would restart the wave that is about to be replaced. */
export const sendIdleScript = (player: Player) =>
  player.replyUnasked(CMD_REQUEST_AUTOBATTLE, { script: newIdleScript(player) });

export function dropLoot(player: Player, loot: Reward[]) {
  const { rewards } = grant(player, loot);
  if (rewards.length > 0) player.push(PUSH_FIGHT_REWARD, { rewards });
}

/** Once for each city. */
export function payTribute(player: Player, cityId: number) {
  const { tributes } = campaign(player);
  if (tributes.includes(cityId)) return;
  tributes.push(cityId);
  grant(player, rewardsOf(cityRow(cityId)));
}

/** No stage follows the last one, which stays the current one. */
function hasWonAll(player: Player) {
  const { stageId, cleared, unsettled } = campaign(player);
  return Math.max(cleared, unsettled) >= stageId;
}

/** Pays for the won stage, once, and for the city if that fell with it: only now has the player seen how the fight ends. */
function settle(player: Player) {
  const progress = campaign(player);
  const stage = stageRow(progress.unsettled);
  progress.unsettled = 0;
  // In older saves the last stage could be won again.
  if (!stage || stage.id <= progress.cleared) return;
  progress.cleared = stage.id;
  grant(player, rewardsOf(stage));
  if (isBossStage(stage.id)) {
    payTribute(player, stage.city);
    conquer(player, stage.city);
  }
  count(player, DEED.stageCleared, stage.id);
}

function winStage(player: Player) {
  const { id, nextid } = currentStage(player);
  Object.assign(campaign(player), { unsettled: id, stageId: stageRow(nextid)?.id ?? id, wavesWon: 0 });
  sendIdleScript(player);
}

function packageOffer(player: Player) {
  const { stageId, lostOn, packagesBought } = campaign(player);
  if (packagesBought.includes(stageId)) return PACKAGE_OFFER.bought;
  return lostOn === stageId ? PACKAGE_OFFER.button : PACKAGE_OFFER.opens;
}

serve(CMD_FIGHT_AUTOBATTLE, (player) => {
  dropLoot(player, takeIncome(player).rewards);
  return { wavesWon: ++campaign(player).wavesWon };
});

serve(CMD_REQUEST_AUTOBATTLE, (player) => ({ script: newIdleScript(player) }));

serve(
  CMD_FIGHT_DATA,
  (player, { stageId }) => {
    const stage = currentStage(player);
    if (stageId !== stage.id || campaign(player).wavesWon < stage.condition || hasWonAll(player)) return 'failed';
    settle(player);
    const isFirst = packageOffer(player);
    const garrison = currentGarrison(player);
    garrison.dps = campaign(player).nextEnemyPower || garrison.dps;
    campaign(player).nextEnemyPower = 0;
    const { script, won } = stageFight(ownSide(player), garrison, player.dice.next);
    if (won) winStage(player);
    else if (campaign(player).lostOn !== stage.id) {
      Object.assign(campaign(player), { lostOn: stage.id, besiegedSince: player.now });
    }
    const standing = { stageId: campaign(player).stageId, holderName: holderName(player) };
    return { outcome: won ? 'won' : 'lost', unused1: 0, unused2: 0, isFirst, script, ...standing };
  },
  { alsoSaves: ['lost'] },
);

serve(CMD_PVE_REWARD, (player) => {
  settle(player);
  return 'done';
});

// The line may have broken while the fight was being shown.
onEnter(settle);

loginRecord((player) => {
  const { stageId, wavesWon, tributes } = campaign(player);
  return {
    nextmapid: stageId,
    step: wavesWon,
    mapwinner: holderName(player),
    gettedmapid: JSON.stringify(tributes),
    autobattle: JSON.stringify(newIdleScript(player)),
  };
});

keepPushed(PUSH_MAP_REWARD, (player) => ({ cities: campaign(player).tributes }));

/** Puts a player on a stage as if he had won all before it, without their rewards. */
export function moveTo(player: Player, stageId: number) {
  if (!stageRow(stageId)) throw new Error(`No such stage: ${stageId}`);
  const stagesBehind = getDeltaByMapID(FIRST_STAGE, stageId);
  const tributes = range(cityOfStage(FIRST_STAGE), cityOfStage(stageId) - 1);
  const cleared = stagesBehind > 0 ? stageIdAt(stagesBehind) : 0;
  Object.assign(campaign(player), { stageId, wavesWon: 0, cleared, unsettled: 0, lostOn: 0, tributes });
  if (cleared) count(player, DEED.stageCleared, cleared);
  for (const city of tributes) conquer(player, city);
}

onCreate((player) => moveTo(player, player.isDemo ? DEMO_STAGE : FIRST_STAGE));
