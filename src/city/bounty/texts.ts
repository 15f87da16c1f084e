/*
 * Holds the wording of the bounty screens. Plain strings go into labels as they are; those built
 * with `notice`, `stressed` or `promptSpan` are markup. Where %d or %s stands, the caller has to
 * fill in the value.
 */
import { promptSpan, span } from '@/core/markup';

const notice = (text: string, color = '#522f09') => span(text, { color, size: 20, bold: true });
const stressed = (text: string) => notice(text, '#f4003a');

/**
 * Index 0 is blank, so qualities count from 1: 1 gives 普通 and 6 gives 绝品.
 */
export const TEXT_OFFER_QUALITY = ['', '普通', '高级', '稀有', '珍贵', '极品', '绝品'];
export const TEXT_OFFER_BTN = ['开始', '领取', '已领取'] as const;
export const TEXT_OFFER_NONE = '当前没有皇榜任务,快点击按钮领取吧!';
/**
 * The %d lies inside the stressed span, so the number comes out red within the brown sentence.
 */
export const TEXT_OFFER_NUM = notice('当前剩余') + stressed('%d个绝品皇榜任务') + notice('，请广大主公查阅');
/**
 * One sentence in three pieces; only the middle one has a place for a value, so a countdown can
 * rewrite it alone.
 */
export const TEXT_OFFER_TIME1 = notice('下次将在');
export const TEXT_OFFER_TIME2 = stressed('%s');
export const TEXT_OFFER_TIME3 = notice('放榜，请主公们注意查看');
export const TEXT_OFFER_DEL = promptSpan('是否确定删除绝品级任务？');

export const TEXT_OFFER_INFO1 = '还可领取：%d次';
export const TEXT_OFFER_INFO2 = '(%s后恢复1次)';
export const TEXT_OFFER_INFO3 = '领取皇榜';
export const TEXT_OFFER_INFO4 = '日志';
export const TEXT_OFFER_INFO5 = '已超时';
export const TEXT_OFFER_INFO6 = '限时：';
export const TEXT_OFFER_INFO7 = '进度：';
export const TEXT_OFFER_INFO8 = '开始任务次数:';
export const TEXT_OFFER_INFO9 = '战力不足无法开始任务';

export const TEXT_OFFER_MSG3 = '领取次数已用光';
export const TEXT_OFFER_MSG4 = '皇榜列表已满';
export const TEXT_OFFER_ACCEPT_MSG3 = '今日可开始任务数量已达上限';
export const TEXT_OFFER_ACCEPT_MSG4 = '同一时间任务只能开始一个';
export const TEXT_OFFER_REWARD_MSG3 = '尚未完成任务';
export const TEXT_OFFER_REWARD_MSG4 = '已经领取';
export const TEXT_OFFER_DEL_MSG3 = '无法删除进行中的任务';

export const TEXT_OFFER_INFO_INFO1 = '任务奖励';
export const TEXT_OFFER_INFO_INFO2 = '任务品质：';
export const TEXT_OFFER_INFO_INFO3 = '任务限时：';
export const TEXT_OFFER_INFO_INFO4 = '战力条件：';
export const TEXT_OFFER_INFO_INFO5 = '完成进度：';
export const TEXT_OFFER_INFO_INFO11 = '开始任务';
export const TEXT_OFFER_INFO_INFO12 = '前往';
export const TEXT_OFFER_INFO_INFO15 = '领取';

export const TEXT_OFFER_SHOW_INFO1 = '新任务';
