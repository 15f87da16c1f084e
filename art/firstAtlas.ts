const tongyong = [
  // The login itself.
  ...['card', 'xiaodi2', 'heidi1', 'button_gold'],
  // Its dialogs: servers, announcement, prompts.
  ...[
    'heidi',
    'board',
    'plaque',
    'plaque_short',
    'plaque_long',
    'xxx',
    'help',
    'button_blue',
    'far_hills',
    'still_lake',
  ],
  ...['hongdi4', 'hongdi4_selected', 'well', 'tag', 'divider', 'scroll_dark', 'scroll_rod'],
  // A toast and the spinner.
  ...['xiaoban3', 'waiting'],
];

/** What the way into the game shows of the common atlases: it has an atlas of its own, and the login waits for no other. */
export const FIRST_SKINS = new Set([
  ...tongyong.map((name) => `tongyong/${name}.png`),
  'word/xuanfuwuqi.png',
  'word/youxigonggao.png',
]);
