/*
 * Holds the Chinese wording of the gift, sharing, verification and club dialogs. Most entries are
 * fixed strings. The two activity notices are put together by `section` while the module loads,
 * from the share title and the group number in the settings.
 */
import { settings } from '@/core/settings';
import { section } from '@/ui/kit/pageForms';
import { TEXT_SHARE_TITLE } from '../texts';

export const TEXT_SHORTCUT_TITLE = '收藏有礼';
export const TEXT_SHORTCUT_INFO1 = '添加游戏图标到手机即可方便快速进入游戏';
export const TEXT_SHORTCUT_INFO2 = '同时可以获得丰厚奖励哦~';

export const TEXT_GIFT_CLAIM = '领取奖励';
export const TEXT_GIFT_CLAIMED = '已领取';
export const TEXT_GIFT_REWARDS = '奖励：';

export const TEXT_DAILY_GIFT_TITLE = '每日礼包';
/**
 * The keys match the outcome names `done` and `claimed` of CMD_SDK_PACK_REWARD, with which the
 * daily gift's popup is opened; keep both in step.
 */
export const TEXT_DAILY_GIFT_RESULT = {
  done: '领取成功！',
  claimed: '今日已领取！每天只能领取一次呦！',
};
export const TEXT_DAILY_GIFT_TOMORROW = '记得明天继续到玩吧礼包中心领取新的礼包哦~';

/**
 * Read once at load, so a later change to the settings does not reach the notices below.
 */
const TEXT_ANDROID_QQ = settings.playerGroupQQ;
export const TEXT_ANDROID_XXJQ = section('加群有礼活动', [
  `【活动内容】加入《${TEXT_SHARE_TITLE}》玩家QQ群：${TEXT_ANDROID_QQ}，与各路主公共商天下大计。`,
  '【活动奖励】下方礼包一份，每位主公限领一次。',
  '【发放方式】点击“领取奖励”，即刻到账。',
]);
export const TEXT_ANDROID_XXHP = section('好评有礼活动', [
  `【活动内容】在应用商店为《${TEXT_SHARE_TITLE}》写下评价；若有建议，请到玩家QQ群：${TEXT_ANDROID_QQ}。`,
  '【活动奖励】下方礼包一份，每位主公限领一次。',
  '【发放方式】点击“领取奖励”，即刻到账。',
]);

export const TEXT_VERIFY_TITLE = '认证礼包';
export const TEXT_VERIFY_INFO = '完成实名认证，即可领取以下奖励';
export const TEXT_VERIFY_TEXT1 = '我要领取';

export const TEXT_XINYUE_TITLE = '心悦特权';
export const TEXT_XINYUE_INFO = '心悦俱乐部会员专属礼包';
export const TEXT_XINYUE_MORE = '俱乐部内另有好礼相赠';
export const TEXT_XINYUE_GO = '立即领取';

export const TEXT_SHARE_HEADING = '分享有礼';
export const TEXT_SHARE_INFO = '每日邀请好友，即可领取奖励';
export const TEXT_SHARE_TEXT = '邀请好友';
export const TEXT_SHARE_INFO4 = '邀请成功';
