export { PromptBoardLayer, type PromptOptions, showPromptBoard, showStagePrompt } from './PromptBoardLayer';
export { says, showError, showTipLayer } from './TipLayer';
export {
  closeBuyWaitingLayer,
  closeWaitingLayer,
  closeWaitingLayerIn,
  isWaiting,
  showBuyWaitingLayer,
  showWaitingLayer,
} from './WaitingLayer';
