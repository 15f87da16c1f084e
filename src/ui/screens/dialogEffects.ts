import { type Box, clock, Ease, stage, stopTweens, tween, tweenFrom } from '@/engine';
import { Dialog, dialogLayer, GROW_MS } from './Dialog';
import { DoNotHideUI } from './layers';
import { scene } from './mainScene';

/** The growing overshoots: by then a dialog has reached its full size for the first time. */
const FULL_SIZE_MS = 0.37 * GROW_MS;
const CLOSE_MS = 200;
const AFTER_CLOSE_MS = 400;
const SMALLEST = 0.05;
/** Covers the stage even while the dialog is at its smallest. */
const BACKDROP_SCALE_OPENING = 25;
const BACKDROP_SCALE = 10;

const stageCentre = () => ({ x: stage.width / 2, y: stage.height / 2 });

export function showMainScreen(visible: boolean) {
  if (!scene.gameLayer) return;
  scene.gameLayer.centerUI.visible = visible;
  scene.gameLayer.fightLayer.visible = visible;
}

/** Grows a node out of the stage's centre to its place. */
export function growFromCentre(node: Box, done: () => void) {
  node.scale.set(1);
  stage.centre(node);
  tweenFrom(node, { ...stageCentre(), scale: SMALLEST }, GROW_MS, {
    ease: Ease.backOut,
    done() {
      // The page may have been resized meanwhile.
      stage.centre(node);
      done();
    },
  });
}

function open(dialog: Dialog) {
  dialog.waitForAnswers();
  if (!dialog.hasEffects) return dialog.onOpened();
  if (dialog.openEffect) return dialog.openEffect(() => dialog.onOpened());
  dialog.imgbg?.scale.set(BACKDROP_SCALE_OPENING);
  // Around a window that does not fill the stage yet, an opaque ground would flash.
  if (dialog.imgbg?.alpha === 1) tweenFrom(dialog.imgbg, { alpha: 0 }, FULL_SIZE_MS, { ease: Ease.quadIn });
  if (!DoNotHideUI.includes(dialog.name)) showMainScreen(false);
  dialogLayer.setGrowing(dialog, true);
  growFromCentre(dialog, () => {
    dialog.imgbg?.scale.set(BACKDROP_SCALE);
    dialogLayer.setGrowing(dialog, false);
    dialog.onOpened();
  });
}

function close(dialog: Dialog, complete: () => void) {
  if (!dialog.hasEffects) return complete();
  if (dialog.imgbg) dialog.imgbg.visible = false;
  // The count takes in the closing dialog and the mask.
  if (dialogLayer.children.length <= 2) showMainScreen(true);
  stopTweens(dialog);
  if (dialog.closeEffect) dialog.closeEffect(complete);
  else tween(dialog, { ...stageCentre(), scale: 0 }, CLOSE_MS, { ease: Ease.quintOut, done: complete });
}

function closed(dialog: Dialog) {
  dialog.beginClosing();
  try {
    dialog.onClosed();
  } catch (error) {
    // The dialogs beneath must still close, and the main screen must come back.
    console.error(error);
  }
  const { name } = dialog;
  dialog.destroy();
  scene.gameLayer?.mainUI.closeUI(name);
  if (dialogLayer.children.length === 0) showMainScreen(true);
  clock.once({}, AFTER_CLOSE_MS, () => {
    if (dialogLayer.children.length > 0) return;
    scene.gameLayer?.centerUI.CheckFunctionShow();
    showMainScreen(true);
  });
}

const fillsStage = ({ imgbg, alpha }: Dialog) => imgbg?.visible && imgbg.alpha * alpha === 1 && !imgbg.lacksArt;

/** A dialog on an opaque ground hides all that lies beneath, which then costs no drawing. */
function drawOnlyWhatShows() {
  let isCovered = false;
  for (const dialog of dialogLayer.dialogs.reverse()) {
    dialog.renderable = !isCovered;
    isCovered ||= Boolean(fillsStage(dialog));
  }
  for (const node of stage.children) node.renderable = !isCovered || node.zIndex >= dialogLayer.depth;
}

export function changeDialogSetting() {
  dialogLayer.motion = { open, close, closed };
  dialogLayer.onRender = drawOnlyWhatShows;
}

/** Closes every dialog of the layer at once; what follows on each closing still happens. */
export const closeAllDialogs = () => dialogLayer.closeAll();

/** For leaving the game: every dialog goes, also those straight on the stage, and nothing follows from it. */
export function tearDownDialogs() {
  const onStage = () => stage.children.find((child) => child instanceof Dialog);
  // One at a time: a dialog that has held the totals lets the celebrations that waited for it open.
  const next = () => dialogLayer.dialogs.at(-1) ?? onStage();
  for (let dialog = next(); dialog; dialog = next()) dialog.destroy();
  dialogLayer.placeMask();
}
