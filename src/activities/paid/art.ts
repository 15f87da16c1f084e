const painted = (name: string) => `res/ui/activities/${name}.png`;

export const PAINTING = {
  fund: painted('fund'),
  single: painted('paid_single'),
  total: painted('paid_total'),
  daily: painted('paid_daily'),
  plans: painted('plans'),
  cards: painted('cards'),
  month: painted('card_month'),
  week: painted('card_week'),
  levelPacks: painted('levelPacks'),
  shelf: painted('shelf'),
  subscriptions: painted('harbour'),
  supreme: painted('paid_supreme'),
  specials: painted('paid_specials'),
};

/** Of the banners with a button, of those above tall cards, and of the supreme pack's scene. */
export const BANNER_HEIGHT = { tall: 230, low: 124, scene: 590 };
export const CARD_SIZE = { width: 272, height: 546 };
export const SHELF_SIZE = { width: 552, height: 308 };

export const HOST = {
  specials: 'res/ani/hero/sunshangxiang.ani',
  subscriptions: 'res/ani/hero/lusu.ani',
  levelPacks: 'res/ani/hero/zhugeliang.ani',
};
