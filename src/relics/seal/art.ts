/**
 * Builds icon and large picture paths from one list of codes, whose order must follow the book
 * table because pictures are looked up by place.
 */
const BOOKS = ['ggts', 'hsts', 'djts', 'bzbf', 'szbf', 'ltbf'];

/** By the book's place in its table. */
export const TSZF_BOOK_ICON = BOOKS.map((code) => `1.3/ts_${code}.png`);
export const LARGE_BOOK = BOOKS.map((code) => `yuxi/ts_${code}.png`);

export const SEAL_ATLAS = 'res/atlas/yuxi.atlas';
export const STUDY = 'res/ui/yuxi_shuge.png';
export const THRONE_HALL = 'res/ui/yuxi_dadian.png';
export const AWAKENING = 'res/ani/effect_ui/yuxijihuo.ani';
