import { CHAT_LENGTH } from './messages';

export const TEXT_CHAT_PROMPT1 = `限制${CHAT_LENGTH}字`;
export const TEXT_CHAT_PROMPT2 = '每次花费%d元宝';
export const TEXT_CHAT_ERROR_2 = '发送内容不能为空';
export const TEXT_CHAT_ERROR1 = '字数超过限制';
export const TEXT_CHAT_ERROR2 = '您已被禁言到';
export const TEXT_CHAT_ERROR3 = '您发言过于频繁';
export const TEXT_CHAT_ERROR4 = '含有非法字符';
export const TEXT_CHAT_ERROR5 = '等级达到%s级别才可进行发言';
export const TEXT_CHAT_ERROR6 = '世界聊天VIP%s以下每日只可发言%s次';
export const TEXT_CHAT_SEND = '发送';
export const TEXT_CHAT_JOIN = '申请加入';
export const TEXT_CHAT_EMPTY = '暂无消息';
