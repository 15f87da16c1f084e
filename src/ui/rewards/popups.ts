import { COLOR_TYPE, ITEM_TYPE } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import type { Reward } from '@/core/rewards';
import { type Box, clock } from '@/engine';
import { hold, isInPlay, whenNotHeld } from '@/session';
import { untoldState } from '@/session/untold';
import { showError } from '../feedback';
import { openAboveAll } from '../precedence';
import {
  createUIByName,
  dialogLayer,
  layerIsInStage,
  UI_Name_HeroShow,
  UI_Name_ItemInfo,
  UI_Name_Reward,
  UI_Name_TipGo,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '../screens';
import { describeReward } from './describe';

const { TYPE_SHOW } = UI_SHOW_TYPE;
const { ZORDER_PromptUI } = UI_ZORDER;

/** Those whose popup has gone down with a session. */
const missed = untoldState<readonly Reward[]>('rewards', () => []);

export const keepForLater = (rewards: readonly Reward[]) => missed.update((earlier) => [...earlier, ...rewards]);

/** What a broken line has kept the player from seeing, all in one. */
export function showMissedRewards() {
  const rewards = missed.get();
  missed.set([]);
  showDrawnRewards(rewards);
}

/** The large popup of what was obtained. With `showHeroes`, the best heroes among it are presented first. */
export function showRewardLayer(rewards: readonly Reward[] | null, showHeroes = false, isNews = false) {
  if (!Array.isArray(rewards) || rewards.length === 0) return;
  whenNotHeld(() => {
    if (!isInPlay.get()) return keepForLater(rewards);
    // Above the guide there is room for one: the factory would refuse the second.
    const earlier = layerIsInStage(UI_Name_Reward);
    const isAlone = earlier && earlier.parent !== dialogLayer;
    if (isAlone) dialogLayer.complete(earlier);
    openAboveAll(UI_Name_Reward, isAlone ? [...rewards, ...earlier.rewards] : rewards, showHeroes, isNews);
  });
}

/** The same for what the player has yet to learn: none of the quick taps that have led there closes it unread. */
export const showDrawnRewards = (rewards: readonly Reward[] | null, showHeroes = false) =>
  showRewardLayer(rewards, showHeroes, true);

/**
 * The same, behind a screen that first plays out how it was won. Returns the way to show the popup; it also comes when the
 * screen ends before that.
 */
export function holdRewardLayer(screen: Box, rewards: readonly Reward[], showHeroes = false) {
  const letGo = hold();
  // A moment later, or the screen that takes this one's place would close the popup too.
  screen.own(() => clock.once({}, 0, letGo));
  showDrawnRewards(rewards, showHeroes);
  return letGo;
}

/** The answers that most claims and purchases begin with: `{ ...GAINED, claimed: … }`. */
export const GAINED = { done: ({ rewards }: { rewards: Reward[] }) => showRewardLayer(rewards), failed: showError };

const isShowcased = (reward: Reward) =>
  reward.type === ITEM_TYPE.TYPE_HERO && (describeReward(reward)?.row?.quality ?? 0) >= COLOR_TYPE.COLOR_TYPE_ORANGE;

/** The figures that `showHeroLayer` will need: to be fetched while the draw is still played out. */
export const showcaseFigures = (rewards: readonly Reward[]) =>
  rewards.filter(isShowcased).flatMap(({ id }) => heroRow(id)?.animation ?? []);

/** Presents the orange and red heroes among the rewards. */
export function showHeroLayer(rewards: readonly Reward[]) {
  if (rewards.some(({ type }) => type === undefined)) return null;
  const heroes = rewards.filter(isShowcased);
  return heroes.length > 0 ? openAboveAll(UI_Name_HeroShow, heroes) : null;
}

/** The tooltip. */
export function showItemInfoLayer(reward: Reward) {
  createUIByName(UI_Name_ItemInfo, TYPE_SHOW, ZORDER_PromptUI, reward);
}

/** Where to get more of something; `num` is how much the player has. */
export function showTipGoLayer(lacking: Reward) {
  createUIByName(UI_Name_TipGo, TYPE_SHOW, ZORDER_PromptUI, lacking);
}
