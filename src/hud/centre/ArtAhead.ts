import { clock, foresee, prefetch } from '@/engine';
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

type Entry = (typeof BUTTONS)[keyof typeof BUTTONS] | (typeof FOLDER_ICONS)[keyof typeof FOLDER_ICONS];

function artBehind(entry: Entry | undefined) {
  // The server says which of the two opens.
  if (entry?.opens === 'defence') return [...firstArtOf(UI_Name_Bwly_Ready), ...firstArtOf(UI_Name_Bwly_Battle_All)];
  if (entry?.opens === 'battlefield') return [...firstArtOf(UI_Name_LSZC_Ready), ...firstArtOf(UI_Name_LSZC)];
  return typeof entry?.opens === 'object' ? firstArtOf(entry.opens.screen, entry.opens.args) : [];
}

class Loans {
  private readonly held = new Map<string, () => void>();
  private wanted = new Set<string>();

  constructor(private readonly fetch: typeof prefetch) {}

  hold(paths: Set<string>) {
    // The main screen changes often, and must not put off the giving back each time.
    if (paths.size === this.wanted.size && [...paths].every((path) => this.wanted.has(path))) return;
    this.wanted = paths;
    for (const path of paths) if (!this.held.has(path)) this.held.set(path, this.fetch([path]));
    clock.once(this, GRACE_MS, this.giveBackOne);
  }

  giveBackAll() {
    clock.clearAll(this);
    for (const giveBack of this.held.values()) giveBack();
    this.held.clear();
  }

  /** One in a frame: to free a painting takes milliseconds. */
  private giveBackOne() {
    const path = [...this.held.keys()].find((each) => !this.wanted.has(each));
    if (path === undefined) return;
    this.held.get(path)?.();
    this.held.delete(path);
    clock.once(this, 0, this.giveBackOne);
  }
}

/** Holds the first art of the screens that are one tap away now, so that nobody pays for what he cannot reach. */
export class ArtAhead {
  private readonly behindButtons = new Loans(foresee);
  private readonly inDrawer = new Loans(prefetch);

  follow({ grid, column, events, corner, folders }: MainScreen, openGroup?: number) {
    const buttons = [...grid, ...column, ...events, ...corner].filter(({ locked }) => !locked);
    const icons = folders.find(({ groupId }) => groupId === openGroup)?.icons.filter(({ locked }) => !locked) ?? [];
    // Of the bottom menu, only the alliance opens late.
    const alliance = firstArtOf(UI_Name_GangMain, []);
    this.behindButtons.hold(new Set([...buttons.flatMap(({ name }) => artBehind(BUTTONS[name])), ...alliance]));
    this.inDrawer.hold(new Set(icons.flatMap(({ kind }) => artBehind(FOLDER_ICONS[kind]))));
  }

  stop() {
    this.behindButtons.giveBackAll();
    this.inDrawer.giveBackAll();
  }
}
