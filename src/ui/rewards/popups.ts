import { COLOR_TYPE, ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import { type Box, clock } from '@/engine';
import { hold, isInPlay, whenNotHeld } from '@/session';
import { comesBelated } from '@/session/line/dispatch';
import { showError } from '../feedback';
import { openAboveAll } from '../precedence';
import {
  createUIByName,
  dialogLayer,
  firstArtOf,
  layerIsInStage,
  UI_Name_HeroShow,
  UI_Name_ItemInfo,
  UI_Name_Reward,
  UI_Name_TipGo,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '../screens';
import { openInTurn } from '../turns';
import { describeReward } from './describe';
import { isTold, keepUntilSeen, takeMissed } from './gains';

const { TYPE_SHOW } = UI_SHOW_TYPE;
const { ZORDER_PromptUI } = UI_ZORDER;

/** What screens, line or page have kept from the player, all in one. */
export function showMissedRewards() {
  const { rewards, showHeroes } = takeMissed();
  showDrawnRewards(rewards, showHeroes);
}

/** For what comes when he has turned to something else: as soon as it is in nobody's way, unless somebody has told of it. */
export function tellRewardsInTurn(rewards: readonly Reward[], showHeroes = false) {
  if (rewards.length === 0 || isTold(rewards)) return;
  keepUntilSeen(rewards, showHeroes).letGo();
  openInTurn('missed', showMissedRewards);
}

/**
 * The large popup of what was obtained. With `showHeroes`, the best heroes among it are presented first. It is noted at once,
 * and told later if the player cannot see it now.
 */
export function showRewardLayer(rewards: readonly Reward[] | null, showHeroes = false, staysUntilRead = false) {
  if (!Array.isArray(rewards) || rewards.length === 0) return;
  if (comesBelated()) return tellRewardsInTurn(rewards, showHeroes);
  const { letGo, seen } = keepUntilSeen(rewards, showHeroes);
  whenNotHeld(() => {
    if (!isInPlay.get()) return letGo();
    // Above the guide there is room for one: the factory would refuse the second.
    const earlier = layerIsInStage(UI_Name_Reward);
    const isAlone = earlier && earlier.parent !== dialogLayer;
    if (isAlone) dialogLayer.complete(earlier);
    const all = isAlone ? [...rewards, ...earlier.rewards] : rewards;
    // The popup notes them anew.
    if (openAboveAll(UI_Name_Reward, all, showHeroes, staysUntilRead)) seen();
    else letGo();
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

/**
 * For a game that is played to its end: whoever leaves it before that goes without the popup. It holds nothing back, so the
 * player may take his time.
 */
export function keepUntilPlayed(screen: Box, rewards: readonly Reward[]) {
  const kept = keepUntilSeen(rewards);
  screen.own(() => (isInPlay.get() ? kept.seen() : kept.letGo()));
  return () => {
    showDrawnRewards(rewards);
    kept.seen();
  };
}

/** The same for a game that soon ends by itself: until then, the totals do not give it away. */
export function holdUntilPlayed(screen: Box, rewards: readonly Reward[]) {
  const letGo = screen.own(hold());
  const tell = keepUntilPlayed(screen, rewards);
  return () => {
    tell();
    letGo();
  };
}

/**
 * For what a popup of its own tells behind `screen`. Returns what to call once the player has seen it there; if he never does,
 * it comes in its turn.
 */
export function keepBehind(screen: Box, rewards: readonly Reward[]) {
  const { letGo, seen } = keepUntilSeen(rewards);
  screen.own(() => {
    letGo();
    openInTurn('missed', showMissedRewards);
  });
  return seen;
}

/** The answers that most claims and purchases begin with: `{ ...GAINED, claimed: … }`. */
export const GAINED = { done: ({ rewards }: { rewards: Reward[] }) => showRewardLayer(rewards), failed: showError };

const isShowcased = (reward: Reward) =>
  reward.type === ITEM_TYPE.TYPE_HERO && (describeReward(reward)?.row?.quality ?? 0) >= COLOR_TYPE.COLOR_TYPE_ORANGE;

/** What `showHeroLayer` will need: to be fetched while the draw is still played out. */
export function showcaseArt(rewards: readonly Reward[]) {
  const heroes = rewards.filter(isShowcased);
  return heroes.length > 0 ? firstArtOf(UI_Name_HeroShow, [heroes]) : [];
}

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
