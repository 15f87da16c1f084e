/** Takes the chapter's name between the line's number and the value. */
const TRIAL = '%d.%s次数+%d';

/** One for each `var` column of the VIP table. */
export const TEXT_VIP_PRIVILEGE = [
  '%d.购买特权礼包开启',
  '%d.解锁副本跳过功能',
  '%d.解锁关卡自动攻占功能',
  '%d.钱币购买次数+%d',
  '%d.武将经验购买次数+%d',
  '%d.关卡扫荡购买次数+%d',
  '%d.过关斩将重置次数+%d',
  '%d.征收次数+%d',
  TRIAL,
  TRIAL,
  TRIAL,
  TRIAL,
  '%d.竞技场刷新次数+%d',
  '%d.竞技场挑战购买次数+%d',
  '%d.平叛剿匪购买次数+%d',
  '%d.符文抢夺购买次数+%d',
  '%d.夺宝骑兵购买次数+%d',
  TRIAL,
  TRIAL,
  TRIAL,
  TRIAL,
  '%d.勇武对决每日购买次数+%d',
  '%d.神威夺魁每日购买次数+%d',
  '%d.联盟血战每日购买次数+%d',
];
export const TEXT_VIP_PRIVILEGE_OTHER = '%d--%d';

export const TEXT_VIP_TIP = '首充加倍赠送元宝哦!';
export const TEXT_VIP_RECHARGE = '充值';
export const TEXT_VIP_PRIVILEGES = '特权';
export const TEXT_VIP_GIFT = '特权礼包';
export const TEXT_ACTION_VIPGIFT_BASE = '原价%d';
