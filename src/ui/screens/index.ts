export { Dialog, dialogLayer } from './Dialog';
export { changeDialogSetting, closeAllDialogs, growFromCentre, showMainScreen, tearDownDialogs } from './dialogEffects';
export {
  createUIByName,
  isDialogScreen,
  isScreenName,
  layerIsInStage,
  openScreens,
  openUnasked,
  type ScreenArguments,
  type ScreenOf,
  screen,
  setUICenter,
  showOnStage,
} from './factory';
export { firstArt, firstArtOf } from './firstArt';
export { DoNotHideUI, STAGE_DEPTH, UI_SHOW_TYPE, UI_ZORDER } from './layers';
export {
  type CenterUI,
  type Guide,
  isGuideAbove,
  isGuideRunning,
  type MainScene,
  type MainUI,
  scene,
} from './mainScene';
export * from './names';
export * from './registry';
export { View, whenAnswered, whenListed } from './View';
