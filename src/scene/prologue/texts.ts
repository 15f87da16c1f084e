/**
 * Holds the words for the prologue's two cards.
 */
export const TEXT_GUIDE_INF10001 = '东汉末年，虎牢关前...';
export const TEXT_GUIDE_INF10002 = '世间顶级神将的大战，影响了一瞬间的\n时空运转，我们的主角偷渡成功了...';
