/**
 * Wording for a retry on a poor network and for a browser that cannot display the game.
 */
export const TEXT_START_RETRY = '网络不佳，正在重试...';
export const TEXT_NO_WEBGL = '当前浏览器无法显示游戏画面，请开启硬件加速或更换浏览器后重试。';
