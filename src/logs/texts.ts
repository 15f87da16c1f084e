/**
 * Words for logs without lines; `OfferLogLayer` picks them by kind.
 */
export const TEXT_OFFER_LOG_INFO1 = '日志只显示绝品任务呦~';
export const TEXT_QQL_LOG_INFO1 = '暂无日志';
