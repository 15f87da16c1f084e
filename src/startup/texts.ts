export const TEXT_START_RETRY = '网络不佳，正在重试...';
