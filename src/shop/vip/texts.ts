/*
 * Holds the words of the VIP screen. The privilege lines are templates that privilegesOf fills in
 * a fixed order: the line's number, a chapter's name for trials, then the value.
 */
import { PRIVILEGE } from '@/core/privileges';

/** Takes the chapter's name between the line's number and the value. */
const TRIAL = '%d.%s次数+%d';

/**
 * The first three have no place for the value, although it is passed to them too. With number 2
 * and value 4, silverExchanges gives 2.钱币购买次数+4. The type demands a text for each known privilege,
 * and columns outside it get the general template below.
 */
export const TEXT_VIP_PRIVILEGE: Record<PRIVILEGE, string> = {
  [PRIVILEGE.giftPack]: '%d.购买特权礼包开启',
  [PRIVILEGE.skipFights]: '%d.解锁副本跳过功能',
  [PRIVILEGE.autoBattle]: '%d.解锁关卡自动攻占功能',
  [PRIVILEGE.silverExchanges]: '%d.钱币购买次数+%d',
  [PRIVILEGE.heroExpExchanges]: '%d.武将经验购买次数+%d',
  [PRIVILEGE.sweeps]: '%d.关卡扫荡购买次数+%d',
  [PRIVILEGE.towerResets]: '%d.过关斩将重置次数+%d',
  [PRIVILEGE.levyTokens]: '%d.征收次数+%d',
  [PRIVILEGE.trialChapter1]: TRIAL,
  [PRIVILEGE.trialChapter2]: TRIAL,
  [PRIVILEGE.trialChapter3]: TRIAL,
  [PRIVILEGE.trialChapter4]: TRIAL,
  [PRIVILEGE.arenaRefreshes]: '%d.竞技场刷新次数+%d',
  [PRIVILEGE.arenaFights]: '%d.竞技场挑战购买次数+%d',
  [PRIVILEGE.rebellionFights]: '%d.平叛剿匪购买次数+%d',
  [PRIVILEGE.talismanPlunders]: '%d.符文抢夺购买次数+%d',
  [PRIVILEGE.warlordsFights]: '%d.夺宝骑兵购买次数+%d',
  [PRIVILEGE.trialChapter5]: TRIAL,
  [PRIVILEGE.trialChapter6]: TRIAL,
  [PRIVILEGE.trialChapter7]: TRIAL,
  [PRIVILEGE.trialChapter8]: TRIAL,
  [PRIVILEGE.valourDuels]: '%d.勇武对决每日购买次数+%d',
  [PRIVILEGE.divineMightFights]: '%d.神威夺魁每日购买次数+%d',
  [PRIVILEGE.bloodWarFights]: '%d.联盟血战每日购买次数+%d',
};
/** For one that only the server's table knows. */
export const TEXT_VIP_PRIVILEGE_OTHER = '%d--%d';

export const TEXT_VIP_TIP = '首充加倍赠送元宝哦!';
export const TEXT_VIP_RECHARGE = '充值';
export const TEXT_VIP_PRIVILEGES = '特权';
export const TEXT_VIP_GIFT = '特权礼包';
/**
 * Takes the gift's originalprice, and the screen draws a line through the result.
 */
export const TEXT_ACTION_VIPGIFT_BASE = '原价%d';
