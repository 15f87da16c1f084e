import { prefetch } from '@/engine';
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

/** Holds the first art of the screens that are one tap away now, so that nobody pays for what he cannot reach. */
export class ArtAhead {
  private readonly loans = new Map<string, () => void>();

  follow({ grid, column, events, corner, folders }: MainScreen, openGroup?: number) {
    const buttons = [...grid, ...column, ...events, ...corner].filter(({ locked }) => !locked);
    const icons = folders.find(({ groupId }) => groupId === openGroup)?.icons.filter(({ locked }) => !locked) ?? [];
    const entries = [...buttons.map(({ name }) => BUTTONS[name]), ...icons.map(({ kind }) => FOLDER_ICONS[kind])];
    const behindEntries = entries.flatMap((entry) => {
      // The server says which of the two opens.
      if (entry?.opens === 'defence')
        return [UI_Name_Bwly_Ready, UI_Name_Bwly_Battle_All].flatMap((name) => firstArtOf(name));
      if (entry?.opens === 'battlefield') return [UI_Name_LSZC_Ready, UI_Name_LSZC].flatMap((name) => firstArtOf(name));
      return typeof entry?.opens === 'object' ? firstArtOf(entry.opens.screen, entry.opens.args) : [];
    });
    // Of the bottom menu, only the alliance opens late.
    this.hold([...behindEntries, ...firstArtOf(UI_Name_GangMain, [])]);
  }

  hold(paths: readonly string[]) {
    for (const [path, giveBack] of this.loans) {
      if (paths.includes(path)) continue;
      this.loans.delete(path);
      giveBack();
    }
    for (const path of paths) if (!this.loans.has(path)) this.loans.set(path, prefetch([path]));
  }
}
