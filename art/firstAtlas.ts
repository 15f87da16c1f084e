import { FIRST_ATLAS, FIRST_DIALOGS_ATLAS } from '@/core/res';

const inLogin = [
  ...['card', 'xiaodi2', 'heidi1', 'button_gold'],
  // A toast and the spinner.
  ...['xiaoban3', 'waiting'],
];

/** Servers, announcement, prompts. */
const inItsDialogs = [
  ...['heidi', 'board', 'plaque', 'plaque_short', 'plaque_long', 'xxx', 'help', 'button_blue'],
  ...['far_hills', 'still_lake', 'hongdi4', 'hongdi4_selected', 'well', 'tag', 'divider', 'scroll_dark', 'scroll_rod'],
];

const common = (name: string) => `tongyong/${name}.png`;
const titles = ['word/xuanfuwuqi.png', 'word/youxigonggao.png'];

/**
 * What the way into the game shows of the common atlases, with the atlas that it has for it. The login waits for the first;
 * the second follows before all else.
 */
export const FIRST_SKINS: ReadonlyMap<string, string> = new Map([
  ...inLogin.map((name) => [common(name), FIRST_ATLAS] as const),
  ...[...inItsDialogs.map(common), ...titles].map((skin) => [skin, FIRST_DIALOGS_ATLAS] as const),
]);
