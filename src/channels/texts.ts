/**
 * Holds the Chinese wording for gifts, kit calls, updates, logins, payments, sharing and the lines
 * that name an account. Some entries are templates: each %s is a place for a value, so a caller
 * has to pass as many values as there are places, in the same order.
 */
export const TEXT_GIFT_NOT_YET = '还不能领取该礼包';
export const TEXT_GIFT_WRONG_CHANNEL = '该渠道不能领取';
export const TEXT_GIFT_SHARED = '分享成功';
export const TEXT_GIFT_TAKEN = '已经领过了';

/**
 * The seven lines from here to `TEXT_SDK_PAY_FAILED` end in two spaces that belong to the text, so
 * an editor that trims strings would change them.
 */
export const TEXT_SDK_FAILED = '调用SDK失败  ';
export const TEXT_SDK_LOGIN_FAILED = '调用SDK登录失败  ';
export const TEXT_SDK_LOGOUT_FAILED = '调用SDK退出登录失败  ';
export const TEXT_SDK_SWITCH_FAILED = '调用SDK切换登录失败  ';
export const TEXT_SDK_LISTEN_FAILED = '调用SDK监听切换账户失败  ';
export const TEXT_SDK_UPLOAD_FAILED = '调用SDK数据上传失败  ';
export const TEXT_SDK_PAY_FAILED = '调用支付SDK失败  ';
export const TEXT_SDK_NOT_STARTED = '初始化数据异常，请刷新重试';

export const TEXT_UPDATE_TITLE = '更新提示';
export const TEXT_UPDATE_READY = '新版本已经准备好，是否重启应用？';

export const TEXT_CHANNEL_LOGIN_FAILED = '登录失败';
export const TEXT_CHANNEL_LOGIN_FAILED_WX = 'Login Error';
/**
 * The reason goes in first and the code second: "x" and 5 end the line with "x code = 5".
 */
export const TEXT_CHANNEL_LOGIN_REASON = '登录失败，错误原因：%s code = %s';
export const TEXT_CHANNEL_LOGIN_NEEDED = '需要登录才能游戏';
export const TEXT_CHANNEL_LOGIN_NEEDED_HUAWEI = '需要登录华为账号才能游戏';
export const TEXT_CHANNEL_NO_PROFILE = '获取信息失败，请刷新重试';
export const TEXT_CHANNEL_TOKEN_UNCHECKED = '鉴权失败,请重新登陆';

export const TEXT_PAY_ORDER_FAILED = '发生异常，请重新支付';
export const TEXT_PAY_ORDER_TIMEOUT = '支付超时，请重新支付';
export const TEXT_PAY_DONE = '支付成功';
export const TEXT_PAY_FAILED = '支付失败';
export const TEXT_PAY_FAILED_WX = '充值失败!';
export const TEXT_PAY_FAILED_QQ = '支付失败!';
export const TEXT_PAY_OTHER_PRODUCT = '交易ID不同 productId = %s  %s';
export const TEXT_PAY_BALANCE_TOO_LOW = '账户余额不足';
export const TEXT_PAY_TOP_UP_FAILED = '支付失败，请重新支付';
export const TEXT_PAY_CANCELLED = '支付取消';
export const TEXT_PAY_KEPT = '订单已保存，下次登录时自动补发';
export const TEXT_PAY_RESUMED = '正在补发未到账的订单';

export const TEXT_SHARE_TITLE = '烽火阵图';
export const TEXT_SHARE_BY_HAND = '请点击分享按钮手动分享';
export const TEXT_SHARE_UNSUPPORTED = '该功能尚未开启';
export const TEXT_QQ_TOO_OLD = 'QQ版本过低，请去升级';
export const TEXT_SHORTCUT_FAILED = '添加桌面失败';

export const TEXT_SERVICE_LINE = '客服QQ：%s';
/**
 * Two values joined by a hyphen, so 3 and 1001 read "3-1001".
 */
export const TEXT_GAME_ID_LINE = '游戏ID:%s-%s';
export const TEXT_ACCOUNT_ID_LINE = '账号ID:%s';
