import { type Container, EventBoundary } from 'pixi.js';
import { host } from '@/channels/host';
import { gameLog } from '@/core/log';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import {
  Box,
  Button,
  bytesOnCard,
  clock,
  haveLooked,
  isLoading,
  isWorkingAhead,
  onRefusal,
  prefetch,
  stage,
} from '@/engine';
import { gameData } from '@/session/gameData';
import { webManager } from '@/session/line/connection';
import { today } from '@/session/today';
import { forgetUntold } from '@/session/untold';
import { isWaiting } from '@/ui/feedback';
import {
  closeAllDialogs,
  createUIByName,
  Dialog,
  dialogLayer,
  firstArtOf,
  isDialogScreen,
  isScreenName,
  layerIsInStage,
  openScreens,
  UI_Name_Game,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { classOf } from '@/ui/screens/factory';
import { isInSight } from '@/ui/screens/View';
import { vzSoundManager } from '@/ui/sound';
import { demandStakes } from '@/ui/stakes';
import { loadGameCode } from './gameCode';
import { timeOpenings } from './openings';
import { Proofreader } from './proofreader';

const FRAME_MS = 16;
const READING_MS = 3 * FRAME_MS;
const MOST_BUSY_FRAMES = 20;

/** They lie over the whole stage until they go by themselves, and but for a button a tap on them does nothing. */
const BRIEF_COVERS = ['dialogs', 'waitingLayer', 'buyWaiting', 'dialogs/FunctionShowLayer'];

const proofreader = new Proofreader();
let isPressLost = false;
/** What an answer has changed shows with the next frame. */
let isFrameDue = false;

const isAwaiting = () => isLoading() || isWaiting() || webManager?.isAsking() === true;

/** A control as a test sees it, in page pixels. */
export interface FoundControl {
  x: number;
  y: number;
  width: number;
  height: number;
  /** It is shown, and so is everything that holds it. */
  visible: boolean;
  text?: string;
  /** Of a button that can be the chosen one, such as a tab. */
  selected?: boolean;
}

/** The nearest control of that name, however deep: a path need not spell out the groups on the way. */
function findWithin(holders: Container[], name: string): Container | undefined {
  if (holders.length === 0) return undefined;
  const found = holders.map((holder) => (holder instanceof Box ? holder.find(name) : undefined)).find(Boolean);
  return (
    found ??
    findWithin(
      holders.flatMap((holder) => holder.children),
      name,
    )
  );
}

function nodeAt(path: string) {
  const [first = '', ...steps] = path.split('/');
  let node = openScreens().findLast((view) => view.name === first) ?? findWithin([stage], first);
  for (const step of steps) node = node && findWithin([node], step);
  return node;
}

/** Also beneath a window that covers it, but not while its own still waits for answers. */
const isShown = (node: Container | null): boolean =>
  node === stage ||
  (node?.visible === true &&
    (node.renderable || (openScreens() as Container[]).includes(node)) &&
    isShown(node.parent));

function describe(node: Container): FoundControl {
  const box = node instanceof Box ? { x: 0, y: 0, width: node.width, height: node.height } : node.getLocalBounds();
  const from = stage.toPage(node, box);
  const to = stage.toPage(node, { x: box.x + box.width, y: box.y + box.height });
  return {
    x: Math.min(from.x, to.x),
    y: Math.min(from.y, to.y),
    width: Math.abs(to.x - from.x),
    height: Math.abs(to.y - from.y),
    visible: isShown(node),
    text: 'text' in node ? String(node.text) : undefined,
    selected: node instanceof Button ? node.selected : undefined,
  };
}

/** As a path names it: by its own name, or by the field of one that holds it. */
function nameOf(node: Container) {
  let name = node.label;
  for (let holder = node.parent; holder && !name; holder = holder.parent) {
    name = Object.entries(holder).find(([, field]) => field === node)?.[0] ?? '';
  }
  return name;
}

const pathOf = (node: Container | null, name = ({ label }: Container) => label): string =>
  node && node !== stage ? [pathOf(node.parent, name), name(node)].filter(Boolean).join('/') : '';

const nextFrame = () =>
  new Promise<number>((resolve) => {
    const stop = stage.onFrame((cost) => {
      stop();
      resolve(cost);
    });
  });

function openScreen(name: string, args: unknown[]) {
  if (!isScreenName(name)) throw new Error(`There is no screen called ${name}`);
  const showType = isDialogScreen(name) ? UI_SHOW_TYPE.TYPE_POPUP : UI_SHOW_TYPE.TYPE_ADD_CHILD;
  return createUIByName(name, showType, UI_ZORDER.ZORDER_SecondMenuUI, ...args);
}

/** The eyes and hands that a test build offers as `window.game`. */
export const game = {
  /** The names of the open screens, bottom to top. */
  screens: () => openScreens().map((view) => view.name),

  async open(name: string, ...args: unknown[]) {
    await loadGameCode();
    openScreen(name, args);
  },

  /** Of these screens, the dialogs that need not be told what they are about. */
  independent: (names: readonly string[]) =>
    names.filter((name) => isScreenName(name) && isDialogScreen(name) && classOf(name).prototype.init.length === 0),

  /** What midnight sets off, at any hour. */
  beginDay: () => today.update((day) => day + 1),

  /** Has a screen's first art ready, as the one that leads to it does. */
  expect(name: string, ...args: unknown[]) {
    if (isScreenName(name)) prefetch(firstArtOf(name, args));
  },

  /** Pays for a product the channel's way, without the screen that sells it. */
  buy(chargeId: number) {
    const product = getJsonDataById(res.Json.JSON_Charge, 'id', chargeId);
    if (product) host.pay(product);
  },

  /** Tells how many were open. */
  closeDialogs() {
    const { length } = dialogLayer.dialogs;
    closeAllDialogs();
    return length;
  },

  /** A screen name followed by control names or list indices: "TaskLayer/lst_task/0/btn_get". */
  find(path: string): FoundControl | null {
    const node = nodeAt(path);
    return node && !node.destroyed ? describe(node) : null;
  },

  /** Whether a tap on this point of the stage would reach the control, and nothing that lies above it. */
  isHit(path: string, point: { x: number; y: number }) {
    const { x, y } = stage.toGlobal(point);
    const control = nodeAt(path);
    return control !== undefined && new EventBoundary(stage).hitTest(x, y) === control;
  },

  /** Whether the last frame has drawn the control: not what still waits for its answers, nor what lies beneath an opaque window. */
  isDrawn(path: string) {
    const control = nodeAt(path);
    return control !== undefined && isInSight(control);
  },

  /** What the last press and the last whole tap reached, for a test that waits in vain for their effect. */
  touched: { pointerdown: '', pointertap: '' },

  /**
   * The last press fell on what keeps taps off until a dialog has opened or an answer has come: that can lie there only
   * since the tap was aimed. In stopped time it would stay.
   */
  isPressLost: () => stage.pace > 0 && isPressLost,

  /** 0 stops the game's time, 4 hurries it. */
  setPace(pace: number) {
    stage.pace = pace;
  },

  /** Lets that much of the game's time pass at once. */
  pass(ms: number) {
    for (let left = ms; left > 0; left -= FRAME_MS) {
      clock.advance(Math.min(left, FRAME_MS));
      // What shows for a moment would be gone by the next frame.
      if (left % READING_MS < FRAME_MS) proofreader.read();
    }
  },

  /** The same for somebody who waits: not in stopped time, and nothing runs out while a file or an answer is due. */
  async wait(ms: number) {
    for (let frame = 0; frame < MOST_BUSY_FRAMES && game.isBusy(); frame++) await nextFrame();
    if (stage.pace > 0 && !game.isBusy()) game.pass(ms);
  },

  /** The middle of a control in page pixels, once it is shown, stands still and is covered by no coming or going screen. */
  restingPoint(path: string) {
    const middle = () => {
      const control = game.find(path);
      return control?.visible && { x: control.x + control.width / 2, y: control.y + control.height / 2 };
    };
    const before = middle();
    if (stage.pace > 0) game.pass(3 * FRAME_MS);
    // A tap goes to what was last drawn there.
    stage.frame(0);
    const after = middle();
    const isResting = before && after && Math.hypot(after.x - before.x, after.y - before.y) < 1;
    const canTap = isResting && !game.isDialogMoving() && !game.find('Curtain');
    // Whoever looks first means what he taps.
    if (canTap) haveLooked();
    return canTap && after;
  },

  /** Uses the controls of a screen that have not said what is at stake. Names those that order something all the same. */
  carelessControls(screen: string) {
    const careless: string[] = [];
    const used = new Set<Container>();
    const unusedIn = (node?: Container): Container[] =>
      (node?.children ?? []).flatMap((child) => [
        ...(child.visible && !used.has(child) ? [child] : []),
        // Hidden pages come with their tabs.
        ...unusedIn(child),
      ]);
    // Some bring others, such as a tab its page.
    for (let nodes = unusedIn(nodeAt(screen)); nodes.length > 0; nodes = unusedIn(nodeAt(screen))) {
      for (const node of nodes) {
        used.add(node);
        try {
          if (node instanceof Box && !node.destroyed) node.useCarelessly();
        } catch (error) {
          careless.push(`${pathOf(node, nameOf)}: ${error}`);
        }
      }
    }
    return careless;
  },

  /** A resource or an answer of the server is awaited, or is not on show yet. */
  isBusy: () => isFrameDue || isAwaiting(),

  isWorkingAhead,

  /** A dialog comes or goes, and takes the taps until that is over. In stopped time it would never be. */
  isDialogMoving: () =>
    stage.pace > 0 && openScreens().some((view) => view instanceof Dialog && (view.closing || view.isNew)),

  /** By screen: how long its first opening took. */
  openings: {} as ReturnType<typeof timeOpenings>,

  /** What was wrong with the visible texts since the last time. */
  textFaults: () => proofreader.takeFaults(),

  /** Draws one frame, and no further ones until `thaw`. */
  freeze() {
    stage.ticker.stop();
    stage.frame(0);
  },

  thaw: () => stage.ticker.start(),

  /** It outlives a cut line, and its fights and stories would get the taps that are meant for something else. */
  endAutoBattle: () => gameData.map.isAutoBattle.set(0),

  /** The next login is like the first in this page: what came before a server that is taken back never was. */
  forgetRole() {
    forgetUntold();
    gameData.player.playerId.set(0);
  },

  /** Some of the session, to compare with what the server holds. */
  session: () => ({
    diamonds: gameData.game.diamondNum.get(),
    worldChat: gameData.chatList.world.get().map(({ text }) => text),
  }),

  /** The music last asked for: a file. */
  music: () => vzSoundManager.curBGMName,

  /** Where the beginner's guide stands, and whether its finger waits for a tap. */
  guide() {
    const guide = layerIsInStage(UI_Name_Game)?.newTaskLay;
    return { position: guide?.newTaskID, isComplete: guide?.isComplete, isPointing: guide?.isPointing };
  },

  /** What lies on the graphics card, with the bytes that it takes there. */
  textures: () =>
    stage.renderer.texture.managedTextures
      // PixiJS leaves gaps where textures have gone.
      .filter(Boolean)
      .map((source) => ({ label: source.label, bytes: bytesOnCard(source) })),

  /** From now on the game's time passes only while he wanders. */
  async wanderer(chance: () => number) {
    const { Wanderer } = await import('./Wanderer');
    return new Wanderer(chance, proofreader);
  },

  /** The main thread's milliseconds for each of the next frames. */
  async frameCosts(count: number) {
    const costs: number[] = [];
    while (costs.length < count) costs.push(await nextFrame());
    return costs;
  },
};

/** Only a test build calls this. */
export function offerTestHooks() {
  for (const kind of ['pointerdown', 'pointertap'] as const) {
    stage.on(`${kind}capture`, ({ target }) => {
      game.touched[kind] = pathOf(target, nameOf);
    });
  }
  onRefusal((control) => {
    gameLog(`Tapped before the player can have seen what it does: ${pathOf(control, nameOf)}`);
    isPressLost = true;
  });
  stage.on('pointerdowncapture', ({ target }) => {
    isPressLost = BRIEF_COVERS.includes(pathOf(target)) && !(target instanceof Button);
  });
  demandStakes();
  game.openings = timeOpenings();
  // An answer may come before the next frame has seen that it is awaited.
  stage.on('pointertapcapture', () => {
    isFrameDue = true;
  });
  stage.onFrame(() => {
    isFrameDue = isAwaiting();
    proofreader.read();
  });
  window.game = game;
}

declare global {
  interface Window {
    game: typeof game;
  }
}
