export { PromptBoardLayer, type PromptOptions, showPromptBoard, showStagePrompt } from './PromptBoardLayer';
export { isToastShown, showError, showTipLayer, toast } from './TipLayer';
export {
  closeBuyWaitingLayer,
  closeWaitingLayer,
  isWaiting,
  showBuyWaitingLayer,
  showWaitingLayer,
} from './WaitingLayer';
