import { BR, promptSpan, span, valueSpan } from './markup';

/** The table has one language; the account login tells the server which. */
export const LANGUAGE_CN = 'cn';
export const curLanguage = LANGUAGE_CN;

export const TEXT_WAN = '万';
export const TEXT_YI = '亿';
export const TEXT_DAY = '天';

export const TEXT_DATA_ERROR = '数据错误';
export const TEXT_ERROR_NOCONNECT = '主公您断网了，请重新链接';
export const TEXT_ERROR_KICKOUT_3 = '您的账号已在其他地方登录';
export const TEXT_ERROR_KICKOUT_4 = '您已被禁止登录';
export const TEXT_ERROR_KICKOUT_5 = '服务器维护中';
export const TEXT_ERROR_KICKOUT_6 = '长时间未操作下线';
export const TEXT_ERROR_KICKOUT_7 = '在线时间过长，请休息一下';
export const TEXT_ERROR_KICKOUT_8 = '数据存在异常，您已被强行下线';
export const TEXT_ERROR_KICKOUT_9 = '您多次存在数据异常已被封号，如有异议请联系客服';
export const TEXT_ERROR_KICKOUT_10 = '系统检测到异常操作，您已被强行下线！';
export const TEXT_ERROR_KICKOUT_11 = '您多次存在异常操作已被封号，如有异议请联系客服';
export const TEXT_ERROR_KICKOUT_12 = '系统检测到您使用加速软件，您已被强行下线！';

// Replies and pushes that are shown whichever screen is open.
export const TEXT_BAG_FULL_1 = '武将背包已满，请到邮件查收';
export const TEXT_BAG_FULL_2 = '装备背包已满，请到邮件查收';
export const TEXT_BAG_FULL_3 = '玉石背包已满，请到邮件查收';
export const TEXT_TASK_ERROR1 = '该任务尚未完成';
export const TEXT_TASK_ERROR2 = '已领取过奖励';
export const TEXT_GANG_SELECT_SUC = '申请成功';
export const TEXT_GANG_SELECT_SUC2 = '成功加入 ';
export const TEXT_GANG_SELECT_ERROR_1 = '退盟冷却中，请于退盟1小时后重试';
export const TEXT_GANG_SELECT_ERROR_2 = '没有达到加入联盟的限制等级';
export const TEXT_GANG_SELECT_ERROR_3 = '联盟人数已满';
export const TEXT_GANG_SELECT_ERROR_4 = '已申请过该联盟';
export const TEXT_GANG_SELECT_ERROR_5 = '已有联盟不能申请';
export const TEXT_GANG_PATROL_BUY_ERROR_1 = '该事件已完成，奖励通过邮件发放';
export const TEXT_BWLY_SKILL_1 = span('%s', { color: '#ff0000', size: 24, bold: true }) + BR;
export const TEXT_BWLY_SKILL_2 = promptSpan('释放了');
export const TEXT_BWLY_SKILL_3 = valueSpan('%s');
export const TEXT_BWLY_SKILL_4 = promptSpan(' 技能,请求一同释放。');
export const TEXT_BWLY_BATTLE_LAB_12 = '医疗';

export const TEXT_GANG_CONTRIBUTE_GET_ERROR_1 = '已领取过该宝箱';
export const TEXT_GANG_CONTRIBUTE_GET_ERROR_2 = '尚未达到领取条件';
export const TEXT_ACTION_DWSY_CMD4 = '尚未开放';
