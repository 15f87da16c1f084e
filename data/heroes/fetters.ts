/*
 * Builds the bonds that strengthen a general: with a partner in the same line-up, with a piece of
 * equipment, and as support for others. FETTERS is the single source for partner bonds; the
 * tables, the filter for each general and the sentence that advertises a bond all read it.
 * Equipment bonds are not listed but derived from role, quality and family. The `herofetter` rows
 * then refer to both sorts by id, so those ids must come from the same functions that write the
 * bond tables.
 */
import { COUNTHERO_TYPE } from '@/core/heroes/statistics';
import { statisticName } from '@/core/heroes/statisticTable';
import type { EquipFetterRow } from '@/core/heroes/tables';
import { equipId, equipName, GOD_SET } from '../goods/equipment';
import { type Fighter, GENERALS, general, heroId } from '../roster';
import { at, padded, type TableWriters } from '../writer';
import { isRecruitable, OWNABLE_VARIANTS } from './variants';

const { TYPE_ATK: ATK, TYPE_DEF: DEF, TYPE_RES: RES, TYPE_HP: HP } = COUNTHERO_TYPE;

/** The bonus by the hundreds digit of a fetter's id. */
const PERCENTAGES = [1000, 2500, 3000];

/** Both partners get the bonus. A general has room for four. */
const FETTERS: [id: number, name: string, one: string, other: string, statistic: number][] = [
  [101, '五子双璧', 'xuhuang', 'zhanghe', ATK],
  [104, '治军严整', 'xuhuang', 'yujin', DEF],
  [213, '阵前故交', 'xuhuang', 'guanyu', HP],
  [211, '五子良将', 'xuhuang', 'zhangliao', RES],
  [102, '黄巾旧部', 'liaohua', 'zhoucang', HP],
  [103, '黄巾先锋', 'chengyuanzhi', 'zhangliang', ATK],
  [105, '地公人公', 'zhangliang', 'zhangbao', ATK],
  [106, '江东旧臣', 'zumao', 'handang', ATK],
  [107, '汜水关前', 'zumao', 'huaxiong', HP],
  [108, '曹营宿将', 'caohong', 'lidian', DEF],
  [109, '合肥同守', 'lidian', 'zhangliao', ATK],
  [110, '随侍左右', 'zhoucang', 'guanping', DEF],
  [111, '三世老臣', 'handang', 'huanggai', HP],
  [112, '上将之争', 'panfeng', 'huaxiong', ATK],
  [113, '荆州故人', 'mizhu', 'liaohua', RES],
  [114, '先登陷阵', 'yujin', 'yuejin', ATK],
  [115, '吴宫护卫', 'lingtong', 'bulianshi', HP],
  [116, '西凉文武', 'liru', 'huaxiong', RES],
  [117, '忠厚长者', 'lusu', 'huanggai', HP],
  [118, '颍川名士', 'xushu', 'xunyu', RES],
  [119, '河北双雄', 'yanliang', 'wenchou', ATK],
  [120, '河北庭柱', 'zhanghe', 'wenchou', DEF],
  [201, '化敌为友', 'lingtong', 'ganning', ATK],
  [202, '长沙归汉', 'weiyan', 'huangzhong', HP],
  [203, '刮目相看', 'lusu', 'lvmeng', RES],
  [204, '江表虎臣', 'taishici', 'ganning', ATK],
  [205, '逍遥津畔', 'zhangliao', 'ganning', DEF],
  [206, '挑灯夜战', 'machao', 'zhangfei', ATK],
  [207, '裸衣酣斗', 'machao', 'xuchu', HP],
  [208, '定军山下', 'huangzhong', 'xiahouyuan', ATK],
  [209, '五虎上将', 'machao', 'huangzhong', DEF],
  [210, '河北上将', 'yuanshao', 'yanliang', HP],
  [212, '邺城旧事', 'yuanshao', 'zhenji', RES],
  [214, '北伐先锋', 'jiangwei', 'weiyan', ATK],
  [215, '南中平定', 'menghuo', 'weiyan', HP],
  [216, '神亭酣战', 'taishici', 'sunce', ATK],
  [217, '虎父虎子', 'guanping', 'guanyu', ATK],
  [218, '走马荐贤', 'xushu', 'liubei', RES],
  [219, '王佐鬼才', 'xunyu', 'guojia', RES],
  [220, '魔王谋主', 'liru', 'dongzhuo', ATK],
  [221, '黄天兄弟', 'zhangbao', 'zhangjiao', ATK],
  [222, '吴宫情深', 'bulianshi', 'sunquan', HP],
  [223, '舍马救主', 'caohong', 'caocao', DEF],
  [224, '倾家相随', 'mizhu', 'liubei', HP],
  [301, '桃园结义', 'liubei', 'zhangfei', HP],
  [302, '万人之敌', 'guanyu', 'zhangfei', ATK],
  [303, '刮骨疗毒', 'huatuo', 'guanyu', HP],
  [304, '如鱼得水', 'liubei', 'zhugeliang', RES],
  [305, '卧龙凤雏', 'zhugeliang', 'pangtong', ATK],
  [306, '天作之合', 'zhugeliang', 'huangyueying', DEF],
  [307, '棋逢对手', 'zhugeliang', 'simayi', ATK],
  [308, '银枪并辔', 'zhaoyun', 'mayunlu', ATK],
  [309, '长坂双雄', 'zhaoyun', 'zhangfei', DEF],
  [310, '西凉兄妹', 'machao', 'mayunlu', HP],
  [311, '麒麟遇龙', 'jiangwei', 'zhaoyun', HP],
  [312, '夏侯兄弟', 'xiahoudun', 'xiahouyuan', ATK],
  [313, '虎卫双雄', 'dianwei', 'xuchu', DEF],
  [314, '古之恶来', 'caocao', 'dianwei', HP],
  [315, '十胜十败', 'caocao', 'guojia', ATK],
  [316, '股肱之臣', 'caocao', 'xiahoudun', DEF],
  [317, '魏宫深谋', 'simayi', 'zhenji', RES],
  [318, '总角之好', 'sunce', 'zhouyu', ATK],
  [319, '霸王红颜', 'sunce', 'daqiao', HP],
  [320, '顾曲知音', 'zhouyu', 'xiaoqiao', ATK],
  [321, '江东二乔', 'daqiao', 'xiaoqiao', RES],
  [322, '孙氏兄妹', 'sunquan', 'sunshangxiang', ATK],
  [323, '社稷之臣', 'sunquan', 'luxun', RES],
  [324, '白衣奇谋', 'lvmeng', 'luxun', DEF],
  [325, '连环火计', 'pangtong', 'zhouyu', RES],
  [326, '巾帼双姝', 'sunshangxiang', 'huangyueying', HP],
  [327, '英雄美人', 'lvbu', 'diaochan', ATK],
  [328, '凤仪亭畔', 'dongzhuo', 'diaochan', HP],
  [329, '并州旧主', 'lvbu', 'zhangliao', DEF],
  [330, '乱世之始', 'zhangjiao', 'dongzhuo', RES],
  [331, '符水青囊', 'zhangjiao', 'huatuo', HP],
];

/** A general who can be won shows no fetter with one who cannot: it could never be completed. */
function fetterIdsOf({ key }: Fighter) {
  // Keeps the order of FETTERS, not that of the ids. That order matters twice: it fills the four
  // columns in `herofetter`, and `fetterPitch` advertises the last entry.
  return FETTERS.filter(([, , one, other]) => {
    const pair = [one, other];
    // For a general who can be won both partners must be winnable. One who cannot be won keeps all
    // of his bonds, whoever the partner is.
    return pair.includes(key) && (pair.every(isRecruitable) || !isRecruitable(key));
  }).map(([id]) => id);
}

/** One of a general's fetters in words, if he has any. */
export function fetterPitch(fighter: Fighter) {
  // With no bonds `at(-1)` is undefined, which equals no id, so the search finds nothing and the
  // caller gets undefined instead of a sentence.
  const fetter = FETTERS.find(([id]) => id === fetterIdsOf(fighter).at(-1));
  if (!fetter) return undefined;
  const [id, , one, other, statistic] = fetter;
  // The hundreds digit picks the bonus, stored in hundredths of a percent: id 213 gives index 1,
  // thus 2500, shown as 25%. An id outside 101 to 399 would have no entry in PERCENTAGES.
  const percent = at(PERCENTAGES, Math.floor(id / 100) - 1) / 100;
  // Names the partner, never the general himself, whichever side of the pair he stands on.
  return `与${general(one === fighter.key ? other : one).name}同时上阵，${statisticName(statistic)}+${percent}%`;
}

/** The slot of the piece that suits a role, and the statistic that it then raises. */
const FAVOURITE_PIECE = {
  guard: [3, HP],
  warrior: [1, ATK],
  archer: [4, ATK],
  caster: [6, ATK],
  healer: [2, HP],
} as const;

/** Every general is bound to a piece of his own quality; the red ones to its divine twin as well. */
function equipFetters(fighter: Fighter): EquipFetterRow[] {
  const [slot, type] = FAVOURITE_PIECE[fighter.role];
  // Only the last two digits of the family enter the id, so generals must differ in them or their
  // bonds would collide. Digits 39 give 1039 for the piece of his own quality and 2039 for the
  // divine one.
  const bond = (firstId: number, set: number, percentage: number) => ({
    id: firstId + (fighter.family % 100),
    name: equipName(set, slot),
    heroid: heroId(fighter),
    fetterequip: equipId(set, slot),
    type,
    percentage,
  });
  // The set number equals the quality, so a general's piece rises with his colour. The bonus is
  // 500 up to quality 3 and 1000 from quality 4; the divine twin doubles that to 2000.
  const own = bond(1000, fighter.quality, fighter.quality >= 4 ? 1000 : 500);
  return fighter.quality === 6 ? [own, bond(2000, GOD_SET, 2000)] : [own];
}

/** By quality. Ten fresh generals give less than double strength; only from yellow on does advancing add to it. */
const SUPPORT_BONUS = [50, 100, 200, 300, 500, 800];
const SUPPORT_BONUS_PER_ADVANCE = [0, 0, 0, 25, 50, 200];

export const tables: TableWriters = {
  // Writes every pair, including those that `fetterIdsOf` hides from a general who can be won.
  fetterdata: () =>
    FETTERS.map(([id, name, one, other, type]) => ({
      id,
      name,
      type,
      percentage: at(PERCENTAGES, Math.floor(id / 100) - 1),
      fetterhero: [heroId(general(one)), heroId(general(other))],
    })),
  // Made per general, not per form: all forms of one general share the same bonds. Red generals
  // contribute two rows, the others one.
  equipfetterdata: () => GENERALS.flatMap(equipFetters),
  // One row for each form that can be owned. Empty places are -1; the two places for equipment
  // suffice because `equipFetters` returns at most two bonds.
  herofetter: () =>
    OWNABLE_VARIANTS.map(({ id, name, fighter, form }) => {
      // Also enters the base value, which is what keeps a rebirth from being a loss. A red general
      // starts at 800 and has 2800 after ten advances; his second form starts at 800 + 11 * 200 =
      // 3000 and his third at 800 + 22 * 200 = 5200. Up to quality 3 the gain is 0, so every form
      // starts alike.
      const growthcombat = at(SUPPORT_BONUS_PER_ADVANCE, fighter.quality - 1);
      return {
        id,
        name,
        fetterid: padded(fetterIdsOf(fighter), 4, -1),
        equipfetterid: padded(
          equipFetters(fighter).map((fetter) => fetter.id),
          2,
          -1,
        ),
        // A rebirth counts as the eleventh advance.
        basiccombat: at(SUPPORT_BONUS, fighter.quality - 1) + 11 * (form - 1) * growthcombat,
        growthcombat,
      };
    }),
};
