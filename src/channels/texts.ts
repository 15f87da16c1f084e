export const TEXT_GIFT_NOT_YET = '还不能领取该礼包';
export const TEXT_GIFT_WRONG_CHANNEL = '该渠道不能领取';
export const TEXT_GIFT_SHARED = '分享成功';
export const TEXT_GIFT_TAKEN = '已经领过了';
