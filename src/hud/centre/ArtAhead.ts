import { clock, foresee, prefetch } from '@/engine';
import {
  firstArtOf,
  type ScreenName,
  UI_Name_Chat,
  UI_Name_CityMap,
  UI_Name_CityMapBig,
  UI_Name_Setting,
  UI_Name_WorldMap,
} from '@/ui/screens';
import { artBehind } from '../openEntry';
import { BUTTONS } from '../rules/buttons';
import type { MainScreen } from '../rules/evaluate';
import { FOLDER_ICONS } from '../rules/folderIcons';
import { MENU } from '../rules/menu';

/**
 * A drawer closes just before the screen behind its icon is built, which then waits for the server before it shows all.
 * To give its art back at once would free it, only to fetch it again.
 */
const GRACE_MS = 3000;

/** What the main screen's own controls lead to: the first that a new player is curious about. */
const FIXED: ScreenName[] = [UI_Name_Chat, UI_Name_WorldMap, UI_Name_CityMap, UI_Name_CityMapBig, UI_Name_Setting];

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
    const entries = [...Object.values(MENU), ...buttons.map(({ name }) => BUTTONS[name])];
    this.behindButtons.hold(new Set([...FIXED.flatMap((name) => firstArtOf(name)), ...entries.flatMap(artBehind)]));
    this.inDrawer.hold(new Set(icons.flatMap(({ kind }) => FOLDER_ICONS[kind] ?? []).flatMap(artBehind)));
  }

  stop() {
    this.behindButtons.giveBackAll();
    this.inDrawer.giveBackAll();
  }
}
