/**
 * Who gives way to whom. Popups, toasts, strips and the fights of auto battle come by themselves and know nothing of one
 * another: what each of them heeds, and who stands above whom, is said here alone.
 */
import { clock, stage } from '@/engine';
import { gameData } from '@/session/gameData';
import { areTotalsHeld } from '@/session/hold';
import * as screens from './screens';
import { createUIByName, Dialog, isGuideAbove, isGuideRunning, layerIsInStage, openScreens, scene } from './screens';

/** Whoever walks away with a drawer or a window open finds his army marching on. In a window he may only be reading. */
const FORGOTTEN_MS = { drawer: 60_000, window: 600_000 };
/** After that long without a touch, a finger rests. */
const REST_MS = 1000;

/** The page has not been forgotten when it has just come. */
let touchedAt = -REST_MS;
for (const touch of ['pointerdowncapture', 'pointerupcapture'] as const) {
  stage.on(touch, () => {
    touchedAt = clock.now;
  });
}

export const msSinceTouch = () => clock.now - touchedAt;

const windows = () => openScreens().filter((view): view is Dialog => view instanceof Dialog);

export const topWindow = () => windows().findLast(({ closing }) => !closing);

export const RISING_REWARDS = 'FloatRewardLayer';

const isOpen = (name: screens.ScreenName) => () => layerIsInStage(name) !== null;
const isCelebrated = (isVip: boolean) => () => layerIsInStage(screens.UI_Name_LevelUp)?.fot_vip.visible === isVip;
/** The guide leads through these by itself. */
const unlessGuided = (isThere: () => boolean) => () => !isGuideRunning() && isThere();

/** What may be there already. */
const PRESENT = {
  window: unlessGuided(() => windows().length > 0),
  windowInUse: unlessGuided(() => windows().length > 0 && msSinceTouch() < FORGOTTEN_MS.window),
  fight: unlessGuided(gameData.map.battlePlay.get),
  fightInSight: () => gameData.map.battlePlay.get() && scene.gameLayer?.fightLayer.visible === true,
  drawer: () => Boolean(scene.gameLayer?.centerUI.openFolder) && msSinceTouch() < FORGOTTEN_MS.drawer,
  guide: isGuideAbove,
  pointer: () => isGuideRunning() && scene.newTaskLay?.isPointing === true,
  question: unlessGuided(isOpen(screens.UI_Name_PromptBoard)),
  story: isOpen(screens.UI_Name_newGuide),
  /** A screen still plays out how something was won. */
  show: areTotalsHeld,
  /** Rewards, or anything that is celebrated except for levels. */
  feast: () => windows().some(({ isFestive, name }) => isFestive && name !== screens.UI_Name_LevelUp),
  level: isCelebrated(false),
  vip: isCelebrated(true),
  /** Either, until it begins to go. Beneath what stands above the guide it is in nobody's way. */
  celebration: () => !isGuideAbove() && layerIsInStage(screens.UI_Name_LevelUp)?.closing === false,
  rewards: isOpen(screens.UI_Name_Reward),
  toast: isOpen(screens.UI_Name_Tip),
  power: isOpen(screens.UI_Name_FightValue),
  rising: () => stage.find(RISING_REWARDS)?.visible === true,
  /** The player taps, and means something else. Whoever taps on and on is interrupted after all. */
  finger: unlessGuided(() => msSinceTouch() < REST_MS),
  /** The same on the main screen, whose buttons make way for a fight. */
  fingerInScene: unlessGuided(() => windows().length === 0 && msSinceTouch() < REST_MS),
};

/** For whatever has no reason to be there sooner: it would take a drawer away, or lie beneath the guide. */
const BUSY = ['window', 'drawer', 'fight', 'guide'] as const;
/** The guide leads through the march and all that comes of it. */
const MARCH = ['windowInUse', 'fight'] as const;

/**
 * What blocks each kind: it waits until nothing of that is there any more. Only a `toast` and the `rising` lines never wait:
 * they move aside for the first of it that is there. What does not follow from what the player does is blocked by his finger
 * too. Of several that may come, the one that was asked for first does.
 */
const HEEDS = {
  // These come in their turn: see `openInTurn`.
  doubt: BUSY,
  missedFight: BUSY,
  missed: BUSY,
  greeting: BUSY,
  gift: [...BUSY, 'finger'],
  unlock: [...BUSY, 'finger'],
  /** A quiet window may lie beneath it. It replaces the last of its kind, but a level and a VIP level come one by one. */
  level: ['show', 'fightInSight', 'drawer', 'question', 'story', 'pointer', 'feast', 'vip', 'finger'],
  vip: ['show', 'fightInSight', 'drawer', 'question', 'story', 'pointer', 'feast', 'level', 'finger'],
  /** Auto battle marches on behind a window, but would take an open drawer away. */
  fight: ['drawer', 'fingerInScene'],
  story: [...MARCH, 'drawer', 'finger'],
  /** Part of the fight. */
  bossCard: ['windowInUse'],
  result: MARCH,
  income: MARCH,
  rest: MARCH,
  /** The capital's screens look by themselves who lies above them. */
  phase: [],

  /** A purchase often brings a level too, whose celebration would stand on top of the title. */
  rewards: ['celebration'],
  /** The strip would lie over their titles. */
  power: ['feast', 'level', 'vip'],
  /** The idle battle's, which gives way to what answers a tap. */
  loot: ['rising', 'drawer'],
  /** The guide's next story would cover what the last step has brought. */
  lesson: ['toast', 'rising', 'power', 'level', 'vip'],
  /** "The bag is full" comes a moment before the popup of what was gained. */
  toast: ['rewards'],
  rising: ['level', 'vip', 'toast'],
} as const satisfies Record<string, readonly (keyof typeof PRESENT)[]>;

export type Newcomer = keyof typeof HEEDS;

/** The first that is there of what it heeds. */
export function inTheWayOf<Who extends Newcomer>(who: Who) {
  const heeded: readonly (typeof HEEDS)[Who][number][] = HEEDS[who];
  return heeded.find((what) => PRESENT[what]());
}

/**
 * How far above `ZORDER_PromptUI` they stand: as dialogs or, where the guide lies above all dialogs at 1, straight on the
 * stage.
 */
const HEIGHTS = {
  [screens.UI_Name_PromptBoard]: { usual: 0, guided: 10 },
  [screens.UI_Name_Reward]: { usual: 0, guided: 2 },
  [screens.UI_Name_HeroShow]: { usual: 1, guided: 3 },
} as const;

export function openAboveAll<Name extends keyof typeof HEIGHTS>(name: Name, ...args: screens.ScreenArguments<Name>) {
  const { TYPE_SHOW, TYPE_ADD_CHILD } = screens.UI_SHOW_TYPE;
  const { usual, guided } = HEIGHTS[name];
  const { ZORDER_PromptUI } = screens.UI_ZORDER;
  return isGuideAbove()
    ? createUIByName(name, TYPE_ADD_CHILD, ZORDER_PromptUI + guided, ...args)
    : createUIByName(name, TYPE_SHOW, ZORDER_PromptUI + usual, ...args);
}
