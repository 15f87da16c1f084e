export const TEXT_CHONGZHI_PRICE = '%d元';

export const TEXT_PAY_UNSUPPORTED = '暂不支持支付';
export const TEXT_PAY_ORDER_FAILED = '发生异常，请重新支付';
export const TEXT_PAY_ORDER_TIMEOUT = '支付超时，请重新支付';
export const TEXT_PAY_FAILED = '支付失败';
export const TEXT_PAY_FAILED_WX = '充值失败!';
