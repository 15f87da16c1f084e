import { type Box, comeUnasked, stage } from '@/engine';
import { Dialog, dialogLayer } from './Dialog';
import { UI_SHOW_TYPE } from './layers';
import { scene } from './mainScene';
import type { ScreenName } from './names';
import type { Screens } from './registry';
import { View } from './View';

export type ScreenOf<Name extends ScreenName> = Screens[Name];

/** What the screen's `init` takes. Anything goes for a name that is only known as data. */
export type ScreenArguments<Name extends ScreenName> = ScreenName extends Name
  ? unknown[]
  : Screens[Name] extends { init(...args: infer Args): void }
    ? Args
    : never;

const classes = new Map<string, new () => View>();

/** They hear the name of each screen before it is built. */
export const openingListeners = new Set<(name: string) => void>();

const DIALOG_SHOWS: Partial<Record<UI_SHOW_TYPE, { modal: boolean; closeOthers: boolean }>> = {
  [UI_SHOW_TYPE.TYPE_POPUP_TRUE]: { modal: true, closeOthers: true },
  [UI_SHOW_TYPE.TYPE_POPUP]: { modal: true, closeOthers: false },
  [UI_SHOW_TYPE.TYPE_SHOW]: { modal: false, closeOthers: false },
  [UI_SHOW_TYPE.TYPE_SHOW_TRUE]: { modal: false, closeOthers: true },
};

/** Gives a screen name its class, from the class's own file. */
export function screen<Name extends ScreenName>(name: Name, Screen: new () => Screens[Name] & View) {
  if (classes.has(name)) throw new Error(`Two classes for the screen ${name}`);
  classes.set(name, Screen);
}

export const isScreenName = (name: unknown): name is ScreenName => classes.has(name as string);

export function classOf(name: ScreenName) {
  const Screen = classes.get(name);
  if (!Screen) throw new Error(`The code of the screen ${name} is not loaded`);
  return Screen;
}

export const isDialogScreen = (name: ScreenName) => classOf(name).prototype instanceof Dialog;

let isUnasked = false;

/** For screens that no tap has asked for: what they sell waits until it can have been read. */
export function openUnasked(open: () => void) {
  isUnasked = true;
  try {
    open();
  } finally {
    isUnasked = false;
  }
}

/** Opens a screen, or gives null where one of that name already stands on the stage. */
export function createUIByName<Name extends ScreenName>(
  name: Name,
  showType: UI_SHOW_TYPE,
  depth: number,
  ...args: ScreenArguments<Name>
): ScreenOf<Name> | null {
  if (stage.children.some((child) => child.label === name)) return null;
  for (const listener of openingListeners) listener(name);
  scene.gameLayer?.centerUI.closeAllFolders();
  scene.gameLayer?.mainUI.openUI(name);

  const view = new (classOf(name))();
  if (isUnasked) comeUnasked(view);
  view.name = name;
  view.depth = depth;
  // Not in the constructor: there the fields of the subclass do not exist yet.
  view.init(...(args as unknown[] as never[]));
  // A screen may find in `init` that it has nothing to show.
  if (!view.destroyed && !(view instanceof Dialog && view.closing)) show(view, showType);
  scene.newTaskLay?.showFirstEnter(name);
  return view as ScreenOf<Name>;
}

function show(view: View, showType: UI_SHOW_TYPE) {
  const asDialog = DIALOG_SHOWS[showType];
  if (showType === UI_SHOW_TYPE.TYPE_ADD_CHILD) {
    showOnStage(view);
  } else if (asDialog) {
    if (!(view instanceof Dialog)) throw new Error(`${view.name} is no dialog`);
    // Its own group: the opening effect then moves one matrix, and a battle behind it rebuilds nothing of it.
    view.enableRenderGroup();
    dialogLayer.show(view, asDialog);
    // A screen of the same tab that just closed has cleared the selection.
    if (asDialog.closeOthers) scene.gameLayer?.mainUI.openUI(view.name);
  }
}

/** Puts a screen straight on the stage, centred and at its own depth. */
export function showOnStage(view: View) {
  setUICenter(view);
  stage.addChild(view);
  view.onOpened();
}

/** Centres a node on the stage, now and after every resize. */
export const setUICenter = (node: Box) => stage.centre(node);

/** The stage's children and theirs, which takes in all dialogs and scenes: in the order of drawing. */
function upperNodes() {
  stage.sortChildren();
  return stage.children.flatMap((child) => {
    child.sortChildren();
    return [child, ...child.children];
  });
}

/** The open screen of that name, or null. */
export function layerIsInStage<Name extends ScreenName>(name: Name): ScreenOf<Name> | null {
  return (upperNodes().find((node) => node.label === name) as ScreenOf<Name> | undefined) ?? null;
}

/** Bottom to top. */
export const openScreens = () => upperNodes().filter((node): node is View => node instanceof View && node.name !== '');
