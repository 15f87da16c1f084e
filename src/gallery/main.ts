// The developers' gallery: every control and block in its states. gallery.html#list opens a page by name.
import '@/game';
import { json_mergeJson } from '@/core/res';
import { setMergedTables } from '@/core/tables';
import { Button, FONT_PATHS, Label, load, loadOne, PICTURE_INDEX_PATH, Picture, stage } from '@/engine';
import { offerTestHooks } from '@/startup/testHooks';
import { btnAddClick } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { changeDialogSetting, setUICenter, tearDownDialogs, View } from '@/ui/screens';
import type { GalleryPages } from './page';

/**
 * Resolved by the bundler, so a new gallery file needs no entry here.
 */
const files = import.meta.glob<GalleryPages>('/src/**/*.gallery.ts', { eager: true, import: 'pages' });
/**
 * Page names share one space: if two files use the same name, the later one replaces the earlier.
 */
const pages: GalleryPages = Object.assign({}, ...Object.values(files));
const names = Object.keys(pages);

let shown: View | undefined;

function showPage() {
  // An empty or unknown name gives -1, which `Math.max` turns into the first page.
  const index = Math.max(0, names.indexOf(location.hash.slice(1)));
  const name = names[index] ?? '';
  // Dialogs and the old page go before the new one is built, so nothing of the last page stays on
  // the stage.
  tearDownDialogs();
  shown?.destroy();
  const page = stage.add(new View({ name }));
  shown = page;
  setUICenter(page);
  page.add(new Picture('tongyong/white.png', { width: page.width, height: page.height })).tint = '#f6e7c6';
  page.add(new Picture('tongyong/bar_top.png'));
  const title = `${name}  ${index + 1}/${names.length}`;
  page.add(new Label(title, { ...LOOK.menu, size: 30, x: 320, y: 48, anchor: 0.5 }));
  for (const [skin, x, step] of [
    ['tongyong/arrow_left.png', 50, -1],
    ['tongyong/xiaojiantou.png', 590, 1],
  ] as const) {
    btnAddClick(page.add(new Button(skin, { x, y: 48 })), () => {
      // Wraps at both ends: -1 from the first page is the last for `at`, and the length modulo
      // itself is 0. Setting the hash fires `hashchange`, which draws the page.
      location.hash = names.at((index + step) % names.length) ?? '';
    });
  }
  pages[name]?.(page);
}

async function start() {
  await Promise.all([stage.start(), load([PICTURE_INDEX_PATH, ...FONT_PATHS])]);
  // Has to come before `showPage`, as pages may read table rows while they are built.
  setMergedTables((await loadOne<Record<string, string>>(json_mergeJson)) ?? {});
  changeDialogSetting();
  offerTestHooks();
  addEventListener('hashchange', showPage);
  showPage();
}

void start();
