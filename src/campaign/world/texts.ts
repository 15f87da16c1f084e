/*
 * Holds the wording of the world map, the city list and the tribute windows, with %s and %d left
 * as places to be filled in.
 */
import { span } from '@/core/markup';

export const TEXT_WORLD_MAP_RANK = '关卡排行';
export const TEXT_WORLD_MAP_LAB_3 = '当前位置';
export const TEXT_WORLD_MAP_LAB_4 = '本郡敌将';
export const TEXT_WORLD_MAP_CONQUERED = '平定%s';
export const TEXT_WORLD_MAP_MARCH = '进军%s';
/** The outer provinces are named after their peoples. */
export const TEXT_WORLD_MAP_LAND_OF = '%s地';

export const TEXT_CITY_LIST_LAB_1 = '攻占城池:';
/**
 * The order matters: first the wording for an unfinished city, then the one for a finished city.
 */
export const TEXT_CITY_LIST_LAB_2 = ['(未完成)', '(已完成)'] as const;
export const TEXT_CITY_LIST_LAB_3 = '攻打城池';

const tributeSpan = (text: string, color = '#522f09') => span(text, { color, size: 22, align: 'center' });

export const TEXT_CITY_REWARD_LAB_1 = '恭喜主公攻下此城,臣妾特来犒赏三军！';
export const TEXT_CITY_REWARD_1 = tributeSpan('恭喜主公成功攻占');
export const TEXT_CITY_REWARD_2 = tributeSpan('%d', '#ff0000');
export const TEXT_CITY_REWARD_3 = tributeSpan('，全城百姓献上供奉，望主公笑纳');

export const TEXT_WORLD_REWARD_LAB_1 = '供奉预览';
