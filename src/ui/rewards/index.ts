import './ItemInfoLayer';
import './RewardLayer';
import './TipGoLayer';

export { COLOR_CIRCLE, DISPLAY_PATH, describeReward, getObjectNum, qualityFrame, sourcesOf } from './describe';
export { displayComponents, getCircleSkinByData, setFotColor } from './display';
export { type FetterNotice, FloatRewardLayer, LootLayer, showFloatRewardLayer } from './FloatRewardLayer';
export {
  GAINED,
  holdRewardLayer,
  holdUntilPlayed,
  keepBehind,
  keepUntilPlayed,
  showcaseArt,
  showDrawnRewards,
  showHeroLayer,
  showItemInfoLayer,
  showMissedRewards,
  showRewardLayer,
  showTipGoLayer,
  tellRewardsInTurn,
} from './popups';
export { RewardCell, RewardStrip } from './RewardCell';
export { RewardLine } from './RewardLine';
export { COMMON_REFUSALS, showBuyDiamond, showBuySilver } from './shortage';
