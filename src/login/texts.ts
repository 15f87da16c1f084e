/*
 * Holds the words for login, loading, server choice and the version notice as constants made once,
 * when the module loads. Strings with `%d` or `%s` are templates: whoever shows them has to fill
 * the places in the order in which they stand. The texts that go through `promptSpan` are markup,
 * so they need a display that reads it, not a plain label.
 */
import { BR, promptSpan } from '@/core/markup';
import { settings } from '@/core/settings';

export const TEXT_LOADING_TEXT = '正在努力加载，请主公耐心等待...';

export const TEXT_ERROR_GAMEVERSION = '当前游戏版本:';
export const TEXT_ERROR_RESVERSION = '当前资源版本:';
export const TEXT_LOGIN_TIP = '';
export const TEXT_LOGIN_TIP2 =
  '抵制不良游戏, 拒绝盗版游戏。注意自我保护, 谨防受骗上当。\n\n适度游戏益脑, 沉迷游戏伤身。合理安排时间, 享受健康生活。';
export const TEXT_LOGIN_AUTHOR = '点击授权';
export const TEXT_LOGIN_AUTHOR2 = '点击登录';
export const TEXT_LOGIN_AUTO = '后自动进入游戏';

export const TEXT_LOGIN_ERROR1 = '密码错误';
export const TEXT_LOGIN_ERROR2 = '该IP已被禁止登录';
export const TEXT_LOGIN_ERROR3 = '链接超时请刷新重试';
export const TEXT_LOGIN_ERROR4 = 'SDK验证失败';
export const TEXT_LOGIN_ERROR5 = '此IP地址注册账号过多';
export const TEXT_LOGIN_START_ERROR1 = '服务器不存在';
export const TEXT_LOGIN_START_ERROR2 = '服务器人数已达最大，请更换服务器';
/**
 * The number is copied in when this module loads, so a later change of `settings` does not reach
 * the text.
 */
export const TEXT_LOGIN_START_ERROR3 = `请联系客服QQ号：${settings.customerServiceQQ}`;
export const TEXT_LOGIN_START_ERR4 = '服务器连接中请等待';
export const TEXT_LOGIN_START_NOSERVER = '暂无可用服务器';
export const TEXT_LOGIN_ERROR_MAX = '系统繁忙,请稍后重试';
export const TEXT_LOGIN_ERROR_FULL = '该服务器人数已满';
export const TEXT_LOGIN_ERROR_FIAL = '认证失败,请刷新重试';
export const TEXT_LOGIN_ERROR_RELOGIN_FAIL = '请重新登录';

/** By the state of a server. */
export const TEXT_LOGIN_SERVER_STATE = ['维护', '流畅', '火爆', '新服'];
export const TEXT_SELECT_SERVER_1 = '登录过的服务器';
export const TEXT_SELECT_SERVER_3 = '推荐服务器';
/**
 * Takes the first and the last number of a group: 1 and 100 give 公测1-100区.
 */
export const TEXT_SELECT_SERVER_4 = '公测%d-%d区';
export const TEXT_SELECT_SERVER_5 = '合服%d-%d大区';

export const TEXT_SELECT_SERVER_NONE = '暂无登录记录';
export const TEXT_LOGIN_ACCOUNT = '账号:';
export const TEXT_LOGIN_PASSWORD = '密码:';
export const TEXT_LOGIN_ACCOUNT_PROMPT = '请输入账号';
export const TEXT_LOGIN_PASSWORD_PROMPT = '请输入密码';
export const TEXT_LOGIN_GO = '开始游戏';
export const TEXT_LOGIN_START = '点击开始游戏';
/**
 * The doubled sign is the printf way to write one percent sign: 40 gives 加载中 40%.
 */
export const TEXT_LOGIN_PREPARING = '加载中 %d%%';
export const TEXT_LOGIN_NOTICE = '公告';
export const TEXT_LOGIN_SWITCH = '切换账号';
export const TEXT_LOGIN_INCOMPLETE = '请输入账号密码';
export const TEXT_LOGIN_QUEUE = promptSpan('登录排队：您排在登录队列第 %d位') + BR;
export const TEXT_LOGIN_QUIT_QUEUE = '退出排队';

export const TEXT_LOADING_FAILED = promptSpan('资源加载失败，请检查网络后重试');
export const TEXT_LOADING_RETRY = '重试';
/**
 * One markup string of four lines, each in its own span and ended by a break. The newest version
 * has to be filled in first and the player's own second.
 */
export const TEXT_VERSION_OUTDATED = [
  '您的游戏版本过低！',
  '最新版本：%s',
  ' 当前版本：%s',
  '使用当前版本进入游戏，可能会存在部分玩法异常等问题，我们已联系平台尽快完成版本升级，请主公耐心等待！',
]
  .map((line) => promptSpan(line) + BR)
  .join('');
