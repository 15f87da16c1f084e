/** Everybody who can stand on the battlefield, and the paths of their pictures. Tables and art both start here. */

export const KINGDOMS = { wei: 1, shu: 2, wu: 3, qun: 4 } as const;
export type Kingdom = keyof typeof KINGDOMS;

/** How a general fights. It decides the row, the reach, the kind of damage and the spread of the statistics. */
export type Role = 'guard' | 'warrior' | 'archer' | 'caster' | 'healer';

/** The recruit, the "魂" and the "神" form of a general; soldiers take the next with every second job. */
export const FORMS = [1, 2, 3] as const;
export type Form = (typeof FORMS)[number];

export const SKILL_EFFECTS = [
  'slash',
  'cleave',
  'thrust',
  'whirl',
  'quake',
  'fire',
  'meteor',
  'thunder',
  'ice',
  'water',
  'wind',
  'arrows',
  'poison',
  'charm',
  'dark',
  'holy',
  'dragon',
  'rocks',
  'heal',
  'bless',
] as const;
export type SkillEffect = (typeof SKILL_EFFECTS)[number];

const BULLETS = [
  'arrow',
  'bolt',
  'firearrow',
  'fire',
  'ice',
  'thunder',
  'wind',
  'water',
  'poison',
  'charm',
  'dark',
  'holy',
  'stone',
  'firepot',
] as const;
export type Bullet = (typeof BULLETS)[number];

/** The six lines of the barracks, by the id of their first job. */
export const ARMS = { rider: 20001, mage: 20002, shield: 20003, spear: 20004, medic: 20005, bow: 20006 } as const;
export type Arms = keyof typeof ARMS;

export interface Fighter {
  /** floor(hero id / 100): 1, quality, a kingdom digit and a running number. */
  family: number;
  key: string;
  name: string;
  kingdom: Kingdom;
  quality: number;
  role: Role;
  arms: Arms;
  sex: 'm' | 'f';
  skill: string;
  effect: SkillEffect;
}

type Line = [family: number, key: string, name: string, Kingdom, Role, Arms, skill: string, SkillEffect, sex?: 'f'];

function fighter([family, key, name, kingdom, role, arms, skill, effect, sex]: Line): Fighter {
  const quality = Math.floor(family / 1000) % 10;
  return { family, key, name, kingdom, quality, role, arms, sex: sex ?? 'm', skill, effect };
}

const GENERAL_LINES: Line[] = [
  [11201, 'liaohua', '廖化', 'shu', 'guard', 'shield', '先锋突刺', 'thrust'],
  [11402, 'chengyuanzhi', '程远志', 'qun', 'warrior', 'spear', '黄巾乱斩', 'slash'],
  [11403, 'zhangliang', '张梁', 'qun', 'caster', 'mage', '人公妖风', 'wind'],
  [11304, 'zumao', '祖茂', 'wu', 'archer', 'bow', '赤帻疾射', 'arrows'],
  [11153, 'caohong', '曹洪', 'wei', 'guard', 'shield', '舍身护主', 'quake'],
  [12105, 'lidian', '李典', 'wei', 'archer', 'bow', '伏弩齐发', 'arrows'],
  [12206, 'zhoucang', '周仓', 'shu', 'guard', 'shield', '扛刀猛劈', 'cleave'],
  [12307, 'handang', '韩当', 'wu', 'archer', 'bow', '连珠飞矢', 'arrows'],
  [12408, 'panfeng', '潘凤', 'qun', 'warrior', 'rider', '开山大斧', 'cleave'],
  [12254, 'mizhu', '糜竺', 'shu', 'healer', 'medic', '散财济军', 'heal'],
  [13109, 'yujin', '于禁', 'wei', 'guard', 'shield', '毅重如山', 'quake'],
  [13310, 'lingtong', '凌统', 'wu', 'warrior', 'spear', '旋风破浪', 'whirl'],
  [13211, 'guanping', '关平', 'shu', 'warrior', 'rider', '虎子追风', 'slash'],
  [13412, 'liru', '李儒', 'qun', 'caster', 'mage', '鸩酒毒计', 'poison'],
  [13355, 'bulianshi', '步练师', 'wu', 'healer', 'medic', '安神清音', 'heal', 'f'],
  [13156, 'yuejin', '乐进', 'wei', 'warrior', 'spear', '骁果先登', 'cleave'],
  [14113, 'xuhuang', '徐晃', 'wei', 'warrior', 'rider', '长驱直入', 'cleave'],
  [14114, 'zhanghe', '张郃', 'wei', 'warrior', 'spear', '巧变连刺', 'thrust'],
  [14215, 'weiyan', '魏延', 'shu', 'guard', 'shield', '狂骨奇袭', 'slash'],
  [14216, 'zhangbao', '张宝', 'qun', 'caster', 'bow', '地公落雷', 'thunder'],
  [14317, 'huanggai', '黄盖', 'wu', 'guard', 'shield', '苦肉火船', 'fire'],
  [14318, 'lusu', '鲁肃', 'wu', 'healer', 'medic', '开仓赠粮', 'heal'],
  [14419, 'huaxiong', '华雄', 'qun', 'warrior', 'rider', '耀武扬威', 'quake'],
  [14257, 'xushu', '徐庶', 'shu', 'caster', 'mage', '破阵剑气', 'holy'],
  [14158, 'xunyu', '荀彧', 'wei', 'healer', 'medic', '王佐留香', 'heal'],
  [14459, 'yanliang', '颜良', 'qun', 'warrior', 'spear', '勇冠三军', 'cleave'],
  [14460, 'wenchou', '文丑', 'qun', 'guard', 'rider', '铁骑踏营', 'quake'],
  [15320, 'taishici', '太史慈', 'wu', 'archer', 'bow', '弦不虚发', 'arrows'],
  [15321, 'ganning', '甘宁', 'wu', 'warrior', 'rider', '百骑劫营', 'whirl'],
  [15122, 'zhangliao', '张辽', 'wei', 'warrior', 'rider', '威震逍遥', 'thrust'],
  [15223, 'machao', '马超', 'shu', 'warrior', 'rider', '铁骑奔雷', 'thrust'],
  [15224, 'huangzhong', '黄忠', 'shu', 'archer', 'bow', '百步穿杨', 'arrows'],
  [15225, 'zhangfei', '张飞', 'shu', 'guard', 'spear', '当阳怒吼', 'quake'],
  [15426, 'yuanshao', '袁绍', 'qun', 'archer', 'bow', '万箭齐发', 'arrows'],
  [15465, 'menghuo', '孟获', 'qun', 'guard', 'shield', '蛮王践踏', 'rocks'],
  [15162, 'xiahouyuan', '夏侯渊', 'wei', 'archer', 'bow', '神速奔射', 'arrows'],
  [16227, 'liubei', '刘备', 'shu', 'healer', 'medic', '仁德天下', 'bless'],
  [16328, 'sunquan', '孙权', 'wu', 'caster', 'shield', '坐断东南', 'water'],
  [16329, 'luxun', '陆逊', 'wu', 'caster', 'mage', '火烧连营', 'fire'],
  [16130, 'caocao', '曹操', 'wei', 'warrior', 'rider', '魏武挥鞭', 'slash'],
  [16131, 'guojia', '郭嘉', 'wei', 'caster', 'mage', '冰河遗计', 'ice'],
  [16132, 'xiahoudun', '夏侯惇', 'wei', 'guard', 'shield', '刚烈不屈', 'slash'],
  [16333, 'sunce', '孙策', 'wu', 'warrior', 'spear', '霸王裂江', 'thrust'],
  [16434, 'dongzhuo', '董卓', 'qun', 'guard', 'shield', '魔王焚城', 'dark'],
  [16435, 'diaochan', '貂蝉', 'qun', 'healer', 'medic', '闭月倾城', 'bless', 'f'],
  [16136, 'simayi', '司马懿', 'wei', 'caster', 'mage', '鹰视狼顾', 'dark'],
  [16237, 'zhaoyun', '赵云', 'shu', 'warrior', 'spear', '七进七出', 'dragon'],
  [16238, 'zhugeliang', '诸葛亮', 'shu', 'caster', 'mage', '八阵东风', 'wind'],
  [16239, 'guanyu', '关羽', 'shu', 'warrior', 'rider', '青龙偃月', 'dragon'],
  [16340, 'zhouyu', '周瑜', 'wu', 'caster', 'mage', '赤壁烈焰', 'meteor'],
  [16441, 'lvbu', '吕布', 'qun', 'warrior', 'rider', '天下无双', 'whirl'],
  [16442, 'zhangjiao', '张角', 'qun', 'caster', 'mage', '黄天惊雷', 'thunder'],
  [16143, 'dianwei', '典韦', 'wei', 'guard', 'shield', '恶来双戟', 'whirl'],
  [16344, 'daqiao', '大乔', 'wu', 'healer', 'medic', '国色天香', 'bless', 'f'],
  [16345, 'xiaoqiao', '小乔', 'wu', 'caster', 'mage', '落英缤纷', 'charm', 'f'],
  [16246, 'huangyueying', '黄月英', 'shu', 'caster', 'bow', '机关雷阵', 'thunder', 'f'],
  [16347, 'sunshangxiang', '孙尚香', 'wu', 'archer', 'bow', '枭姬箭舞', 'arrows', 'f'],
  [16248, 'mayunlu', '马云禄', 'shu', 'warrior', 'rider', '梨花飞枪', 'thrust', 'f'],
  [16252, 'pangtong', '庞统', 'shu', 'caster', 'mage', '凤雏连环', 'fire'],
  [16161, 'xuchu', '许褚', 'wei', 'guard', 'shield', '虎痴裸衣', 'quake'],
  [16163, 'zhenji', '甄姬', 'wei', 'caster', 'mage', '洛水凝霜', 'ice', 'f'],
  [16364, 'lvmeng', '吕蒙', 'wu', 'guard', 'shield', '白衣渡江', 'water'],
  [16466, 'huatuo', '华佗', 'qun', 'healer', 'medic', '青囊回春', 'heal'],
  [16267, 'jiangwei', '姜维', 'shu', 'warrior', 'spear', '麒麟破军', 'thrust'],
];

/** The generals, each in three forms. */
export const GENERALS: readonly Fighter[] = GENERAL_LINES.map(fighter);

const BOSS_LINES: Line[] = [
  [13480, 'qushuai', '黄巾渠帅', 'qun', 'warrior', 'spear', '苍天已死', 'slash'],
  [13481, 'shanzei', '黑山贼首', 'qun', 'guard', 'shield', '落草狂刀', 'slash'],
  [14482, 'shuikou', '江上水寇', 'qun', 'archer', 'bow', '截江乱箭', 'arrows'],
  [14483, 'yaodao', '太平妖道', 'qun', 'caster', 'mage', '撒豆成兵', 'poison'],
  [15484, 'tadun', '蹋顿', 'qun', 'warrior', 'rider', '乌桓突骑', 'thrust'],
  [15485, 'kebineng', '轲比能', 'qun', 'archer', 'bow', '塞北鸣镝', 'arrows'],
  [15486, 'shamoke', '沙摩柯', 'qun', 'warrior', 'spear', '蒺藜骨朵', 'quake'],
  [16487, 'wutugu', '兀突骨', 'qun', 'guard', 'shield', '藤甲横冲', 'rocks'],
  [16488, 'mulu', '木鹿大王', 'qun', 'caster', 'mage', '驱兽唤风', 'wind'],
  [16489, 'cheliji', '彻里吉', 'qun', 'guard', 'rider', '铁车连营', 'quake'],
];

/** Chieftains who only ever stand on the enemy's side. They have one form. */
export const BOSSES: readonly Fighter[] = BOSS_LINES.map(fighter);

/** `type` is the attack kind of the hero table: 1 melee, 2 spell, 3 arrow, 4 lobbed. */
export interface Troop {
  id: number;
  key: string;
  name: string;
  type: 1 | 2 | 3 | 4;
  bullet?: Bullet;
}

/** The six lines of the barracks (three forms each), then three kinds that only the enemy fields (one form). */
export const SOLDIERS: readonly Troop[] = [
  { id: 20001, key: 'qibing', name: '轻骑兵', type: 1 },
  { id: 20002, key: 'fashi', name: '见习法师', type: 2, bullet: 'fire' },
  { id: 20003, key: 'dunbing', name: '盾兵', type: 1 },
  { id: 20004, key: 'qiangbing', name: '枪兵', type: 1 },
  { id: 20005, key: 'yaoshi', name: '药师学徒', type: 2, bullet: 'holy' },
  { id: 20006, key: 'gongbing', name: '短弓兵', type: 3, bullet: 'arrow' },
  { id: 20007, key: 'nushou', name: '连弩手', type: 3, bullet: 'bolt' },
  { id: 20008, key: 'shushi', name: '黄巾术士', type: 2, bullet: 'thunder' },
  { id: 20009, key: 'toushi', name: '投石兵', type: 4, bullet: 'stone' },
];

export const ENGINES: readonly Troop[] = [
  { id: 30001, key: 'paoche1', name: '投石车', type: 4, bullet: 'stone' },
  { id: 30002, key: 'paoche2', name: '霹雳车', type: 4, bullet: 'firepot' },
  { id: 30003, key: 'nuche', name: '床弩车', type: 3, bullet: 'bolt' },
  { id: 30004, key: 'chongche', name: '冲车', type: 1 },
];

/** Figures of the story that are no generals: the player ("nan"), and two channel variants. */
export const STORY_FIGURES = ['nan', 'nan_ozk', 'daqiao_ozk'] as const;

export function general(key: string): Fighter {
  const found = [...GENERALS, ...BOSSES].find((fighter) => fighter.key === key);
  if (!found) throw new Error(`Nobody in the roster is called "${key}"`);
  return found;
}

export const heroId = ({ family }: Fighter, form: Form = 1) => family * 100 + form * 10 + 1;
/** The same general as the computer fields him. */
export const enemyId = ({ family }: Fighter) => family * 100 + 91;

const formSuffix = (form: Form) => (form === 1 ? '' : `_${form}`);

/** Story dialogues show the first form as the speaker's portrait. */
export const heroAnimation = (key: string, form: Form = 1) => `res/ani/hero/${key}${formSuffix(form)}.ani`;
/** A veteran has the second job of his form. */
export const soldierAnimation = (key: string, form: Form = 1, isVeteran = false) =>
  `res/ani/soldier/${key}${formSuffix(form)}${isVeteran ? '_veteran' : ''}.ani`;
/** Bosses and siege engines. */
export const bossAnimation = (key: string) => `res/ani/boss/${key}.ani`;
/** One head for all forms; generals, bosses, soldiers and engines alike. */
export const headIcon = (key: string) => `tx/tx_${key}.png`;
/** A general from the belt up, for posters and hero screens. */
export const halfLengthPicture = (key: string) => `res/bust/${key}.webp`;
/** The lettering of `Fighter.skill` on the cut-in banner. */
export const skillWord = (key: string) => `skill/name_${key}.png`;
/** A screen shows a handful of the many skill icons, so each is a file of its own. */
export const skillIcon = (name: string) => `res/skill/${name}.webp`;
/** The divine form's skill has an icon of its own. */
export const angerSkillIcon = (key: string, form: Form = 1) => skillIcon(form === 3 ? `${key}_3` : key);
export const skillEffect = (effect: SkillEffect) => `res/ani/skill/${effect}.ani`;
export const bulletImage = (bullet: Bullet) => `effect/bullet_${bullet}.png`;

/** What a fighter's plain attack throws; nothing for those who walk up and strike. */
export function bulletOf({ role, effect, quality }: Fighter): Bullet | undefined {
  if (role === 'guard' || role === 'warrior') return undefined;
  if (role === 'archer') return quality >= 5 ? 'firearrow' : 'arrow';
  if (effect === 'meteor') return 'fire';
  return BULLETS.find((bullet) => bullet === effect) ?? 'holy';
}

export function animationOf(fighter: Fighter, form: Form = 1) {
  return BOSSES.includes(fighter) ? bossAnimation(fighter.key) : heroAnimation(fighter.key, form);
}
