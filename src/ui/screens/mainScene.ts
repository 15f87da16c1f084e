// What the screen framework needs of the main scene and the guide. They lie above it and fill these in themselves.

export interface CenterUI {
  visible: boolean;
  readonly openFolder?: object;
  closeAllFolders(): void;
  /** Announces the functions that have unlocked meanwhile. */
  CheckFunctionShow(): void;
  /** Sends the video app's welfare flying to its button. */
  ShowFly?(): void;
}

export interface MainUI {
  /** Selects the bottom menu's tab that the screen belongs to, if any. */
  openUI(name: string): void;
  closeUI(name: string): void;
  closeAllUI(): void;
}

export interface MainScene {
  readonly centerUI: CenterUI;
  readonly fightLayer: { visible: boolean };
  readonly mainUI: MainUI;
  /** Stops the battle: the session has ended. */
  shutDown?(): void;
}

export interface Guide {
  /** Unknown until the server's record has come. */
  readonly isComplete: boolean | undefined;
  /** Its finger waits for a tap. */
  readonly isPointing?: boolean;
  /** Plays a screen's story on the player's first visit. */
  showFirstEnter(name: string): void;
  /** Brings the guide's hint back after a fight and its popups. */
  Show?(): void;
}

/** Both are there only while the main scene is open. */
export const scene: { gameLayer?: MainScene; newTaskLay?: Guide } = {};

export const isGuideRunning = () => scene.newTaskLay?.isComplete === false;

/** It runs, or may yet turn out to: what pops up has to stand above it. */
export const isGuideAbove = () => scene.newTaskLay !== undefined && !scene.newTaskLay.isComplete;
