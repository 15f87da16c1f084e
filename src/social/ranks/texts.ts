/**
 * Wording of the rankings; TEXT_RANK_TITLES2 is indexed by ranking type, so its order matters.
 */
export const TEXT_RANK_TITLES = ['等级榜', '战力榜', '官职榜', '竞技场', '关卡榜', '英雄榜'];
export const TEXT_RANK_TITLES2 = ['等级:', '战力:', '官职:', '战力:', '关卡:', '战力:'];
export const TEXT_RANK_WORSHIP = '膜拜';
export const TEXT_RANK_SELFRANK = '我的排名';
export const TEXT_RANK_1 = '我的';
export const TEXT_RANK_4 = '人气：';
