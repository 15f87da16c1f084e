/** What the buttons of a quest do, on the board and in its details. */
import { gameData } from '@/session';
import { ask } from '@/session/line';
import { says, showError, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { GAINED } from '@/ui/rewards';
import { CMD_UNION_TASK_ACCEPT, CMD_UNION_TASK_DEL, CMD_UNION_TASK_REWARD, type Quest } from './messages';
import { isTopGrade, qualityRowOf } from './quests';
import * as texts from './texts';

/**
 * A quest without a quality row asks for a strength of 0.
 */
export const isStrongEnough = (quest: Quest) => gameData.game.fightValue.get() >= (qualityRowOf(quest)?.dps ?? 0);

/**
 * Too little strength is told at once and nothing is sent. The other refusals, no starts left or
 * another quest under way, come from the server.
 */
export function BeginMission(quest: Quest) {
  if (!isStrongEnough(quest)) return showTipLayer(texts.TEXT_OFFER_INFO9);
  const refusals = {
    failed: showError,
    noAttempts: says(texts.TEXT_OFFER_ACCEPT_MSG3),
    anotherUnderWay: says(texts.TEXT_OFFER_ACCEPT_MSG4),
  };
  ask(CMD_UNION_TASK_ACCEPT, { id: quest.id }, refusals);
}

export function GetMission({ id }: Quest) {
  const refusals = { notYet: says(texts.TEXT_OFFER_REWARD_MSG3), claimed: says(texts.TEXT_OFFER_REWARD_MSG4) };
  ask(CMD_UNION_TASK_REWARD, { id }, { ...GAINED, ...refusals });
}

/**
 * Only a top-grade quest whose reward is not yet claimed asks for confirmation; the request then
 * waits for the OK. For any other quest it goes out at once.
 */
export function DeleteMission(quest: Quest) {
  const remove = () =>
    ask(CMD_UNION_TASK_DEL, { id: quest.id }, { failed: showError, underWay: says(texts.TEXT_OFFER_DEL_MSG3) });
  if (isTopGrade(quest) && !quest.isreward) showPromptBoard(texts.TEXT_OFFER_DEL, { onOk: remove });
  else remove();
}
