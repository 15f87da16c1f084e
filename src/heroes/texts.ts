/*
 * Holds the Chinese words for the hero screens, from formations and fetters to support and the
 * collection book. Plain entries can be shown as they stand, while those with %d or %s are
 * patterns that need a value filled in. The two arrays are looked up by number and begin with an
 * empty string, so that index 1 is the first real word.
 */
import { PLACES_IN_ROW } from '@/core/heroes/slots';

export const TEXT_ROLE_DJJS = '主公等级达到%d级解锁';
export const TEXT_ROLE_INFO2 = '空位不足';
/**
 * The limit is read from PLACES_IN_ROW, so the message follows the rule when the number of places
 * changes.
 */
export const TEXT_ROLE_INFO3 = `不能放置超过${PLACES_IN_ROW}个同位置（前排/后排）英雄`;
export const TEXT_ROLE_INFO4 = '不允许空阵型';
export const TEXT_ROLE_INFO5 = '存在相同英雄';
export const TEXT_ROLE_FORMATION = '布阵';
export const TEXT_ROLE_REPLACE = '更换';
export const TEXT_ROLE_JADE = '玉石';
export const TEXT_ROLE_RUNE = '灵符';
export const TEXT_ROLE_AUTO_EQUIP = '一键装备';

// Formation
export const TEXT_ROLE_QIAN = '前排';
export const TEXT_ROLE_HOU = '后排';
export const TEXT_ROLE_BZTS = '拖动头像更换位置';
export const TEXT_ROLE_SZRS = '上阵人数';
export const TEXT_ROLE_INFO6 = '阵营克制:';
export const TEXT_ROLE_FRONTTIP = '前排武将不能放置到后排';
export const TEXT_ROLE_BACKTIP = '后排武将不能放置到前排';
export const TEXT_ROLE_BZCG = '布阵成功';

// Fetters and statistics
export const TEXT_ROLE_WJJB = '武将羁绊';
export const TEXT_ROLE_JCSX = '基础属性';
export const TEXT_ROLE_XDBZ = '携带兵种';
export const TEXT_ROLE_TRIGGER = '与%s激活';
export const TEXT_ROLE_NO_FETTERS = '暂无羁绊';
export const TEXT_ROLE_GONGSU = '攻速';
export const TEXT_ROLE_TYPE = '伤害类型';
/** By a hero's `dpstype`. */
export const TEXT_ROLE_TYPE_DAMAGE = ['', '物理', '法术'];
/** By the class of his attack interval. */
export const TEXT_ROLE_SPEED = ['', '快', '普通', '慢'];

/** After 一键装备 and 一键助战, when nothing was left to improve. */
export const TEXT_ROLE_NOTHING_BETTER = '当前已是最佳搭配';

// Support
export const TEXT_ROLE_QSX = '全属性加成';
export const TEXT_ROLE_JBS = '羁绊数';
export const TEXT_ROLE_YJZZ = '一键助战';
export const TEXT_ROLE_FIELDED = '上阵武将';
export const TEXT_ROLE_ZZWJ = '可助战武将';
export const TEXT_ROLE_NO_CANDIDATES = '暂无可助战的武将';
export const TEXT_ROLE_XIAZHEN = '下阵';
/**
 * CountShow fills this pattern and the next four with values already divided by 100. A raw gain
 * must not be passed in: 1500 would read 1500 instead of 15.
 */
export const TEXT_ROLE_HELP_INFO1 = '生命+%d%';
export const TEXT_ROLE_HELP_INFO2 = '攻击+%d%';
export const TEXT_ROLE_HELP_INFO3 = '物防+%d%';
export const TEXT_ROLE_HELP_INFO4 = '法防+%d%';
export const TEXT_ROLE_HELP_INFO5 = '助战全属性+%d%';

// Another player's line-up
export const TEXT_OTHER_BATTLE_LAB_1 = '名字:';
export const TEXT_OTHER_BATTLE_LAB_2 = '前排';
export const TEXT_OTHER_BATTLE_LAB_3 = '后排';
export const TEXT_OTHER_BATTLE_LAB_4 = '等级:';

// The collection book
export const TEXT_BOOK_INFO0 = '所有武将';
export const TEXT_BOOK_INFO1 = '已收集：';
export const TEXT_BOOK_INFO2 = '主动技能';
export const TEXT_BOOK_INFO3 = '特点:';
export const TEXT_BOOK_HERO_MSG2 = '还未收集到';
export const TEXT_BOOK_TASK_MSG2 = '尚未达到要求';
export const TEXT_BOOK_TASK_MSG3 = '已经领取过';
