import { clock, prefetch } from '@/engine';
import {
  firstArtOf,
  UI_Name_Bwly_Battle_All,
  UI_Name_Bwly_Ready,
  UI_Name_GangMain,
  UI_Name_LSZC,
  UI_Name_LSZC_Ready,
} from '@/ui/screens';
import { BUTTONS } from '../rules/buttons';
import type { MainScreen } from '../rules/evaluate';
import { FOLDER_ICONS } from '../rules/folderIcons';

/**
 * A drawer closes just before the screen behind its icon is built, which then waits for the server before it shows all.
 * To give its art back at once would free it, only to fetch it again.
 */
const GRACE_MS = 3000;

/** Holds the first art of the screens that are one tap away now, so that nobody pays for what he cannot reach. */
export class ArtAhead {
  private readonly loans = new Map<string, () => void>();
  private wanted = new Set<string>();

  follow({ grid, column, events, corner, folders }: MainScreen, openGroup?: number) {
    const buttons = [...grid, ...column, ...events, ...corner].filter(({ locked }) => !locked);
    const icons = folders.find(({ groupId }) => groupId === openGroup)?.icons.filter(({ locked }) => !locked) ?? [];
    const entries = [...buttons.map(({ name }) => BUTTONS[name]), ...icons.map(({ kind }) => FOLDER_ICONS[kind])];
    const behindEntries = entries.flatMap((entry) => {
      // The server says which of the two opens.
      if (entry?.opens === 'defence')
        return [...firstArtOf(UI_Name_Bwly_Ready), ...firstArtOf(UI_Name_Bwly_Battle_All)];
      if (entry?.opens === 'battlefield') return [...firstArtOf(UI_Name_LSZC_Ready), ...firstArtOf(UI_Name_LSZC)];
      return typeof entry?.opens === 'object' ? firstArtOf(entry.opens.screen, entry.opens.args) : [];
    });
    // Of the bottom menu, only the alliance opens late.
    this.hold(new Set([...behindEntries, ...firstArtOf(UI_Name_GangMain, [])]));
  }

  stop() {
    clock.clearAll(this);
    for (const giveBack of this.loans.values()) giveBack();
    this.loans.clear();
  }

  private hold(paths: Set<string>) {
    // The main screen changes often, and must not put off the giving back each time.
    if (paths.size === this.wanted.size && [...paths].every((path) => this.wanted.has(path))) return;
    this.wanted = paths;
    for (const path of paths) if (!this.loans.has(path)) this.loans.set(path, prefetch([path]));
    clock.once(this, GRACE_MS, this.giveBackOne);
  }

  /** One in a frame: to free a painting takes milliseconds. */
  private giveBackOne() {
    const path = [...this.loans.keys()].find((held) => !this.wanted.has(held));
    if (path === undefined) return;
    this.loans.get(path)?.();
    this.loans.delete(path);
    clock.once(this, 0, this.giveBackOne);
  }
}
