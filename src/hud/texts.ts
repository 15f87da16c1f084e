/**
 * The wording of the main screen, its chat line, its folders and the tips dialog. Some texts are
 * only endings, put after a number by the caller: level 20 and `TEXT_GAMETIP_INFO4` give "20级开启".
 * Others hold a `%d` where the number goes.
 */
export const TEXT_CENTER_INFO1 = '（未完成）';
export const TEXT_CENTER_INFO2 = '（已完成）';
export const TEXT_CENTER_INFO3 = '奖励:';
export const TEXT_CENTER_INCOME = '当前收益';
export const TEXT_CENTER_SWEEP = '扫荡';
export const TEXT_CENTER_AUTO = '自动';
export const TEXT_CENTER_OPENS_AFTER = '后开启';
export const TEXT_ONLINE_INFO2 = '点击领取';
export const TEXT_FOLDER_NOT_OPEN = '该功能暂未开启,敬请期待';

export const TEXT_CHAT_NAME_WORLD = '[世界]';
export const TEXT_CHAT_NAME_GANG = '[联盟]';
export const TEXT_CHAT_NAME_SERVER = '[本服]';
export const TEXT_CHAT_SILENT = '点击这里，与天下主公畅谈';
export const TEXT_CHAT_ZONE = '(%d区)';

export const TEXT_FUNCTION_OPENINFO = '开启%d奖励';

export const TEXT_GAMETIP_TAB = ['游戏提示', '酪团攻略'] as const;
export const TEXT_GAMETIP_INFO1 = '了解资源产出和用途可使主公变得更强哦!';
export const TEXT_GAMETIP_INFO2 = '查看对应级别的攻略,早日称霸天下!';
export const TEXT_GAMETIP_INFO3 = '前往';
export const TEXT_GAMETIP_INFO4 = '级开启';
