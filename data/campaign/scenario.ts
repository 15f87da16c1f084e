/*
 * Builds the scenario table, one row for each spoken line. The prologue, the stage scenes, the
 * guide and the first visits are all brought to the same pair of a kind and its lines. Each line
 * is then joined with its speaker's name, side and pictures, and its text becomes styled markup.
 * The kinds of the four sources must stay apart, since the kind tells which dialogue a row belongs
 * to and also decides the side of a general and the hide flag.
 */
import { span } from '@/core/markup';
import { animationOf, general, heroAnimation } from '../roster';
import { numbered, type TableWriters } from '../writer';
import { PLOTS, type StoryLine } from './plots';

const LEFT = 1;
const RIGHT = 2;

/**
 * Without a channelKey of its own, a figure has the same animation in both picture fields, as the
 * brothers do.
 */
const figure = (name: string, place: number, key: string, channelKey = key) => ({
  name,
  place,
  picture: heroAnimation(key),
  ozkpicture: heroAnimation(channelKey),
});

const OWN_SPEAKERS: Record<string, ReturnType<typeof figure>> = {
  sprite: figure('系统精灵', RIGHT, 'daqiao', 'daqiao_ozk'),
  player: figure('主角名', LEFT, 'nan', 'nan_ozk'),
  newcomer: figure('酪团男', LEFT, 'nan', 'nan_ozk'),
  brothers: figure('刘备、关羽', RIGHT, 'liubei'),
};

/**
 * Own figures come first, so their keys never reach the general lookup, and their side is fixed. A
 * general's side depends on the dialogue: liubei stands left in kind 2 but right in kind 608.
 */
function speaker(key: string, kind: number) {
  const own = OWN_SPEAKERS[key];
  if (own) return own;
  const picture = animationOf(general(key));
  // In the prologue the three brothers stand on our side.
  const place = kind <= 2 && key !== 'lvbu' ? LEFT : RIGHT;
  return { name: general(key).name, place, picture, ozkpicture: picture };
}

const PROLOGUE: Record<number, StoryLine[]> = {
  1: [
    ['lvbu', '十八路诸侯，竟无一人能接我三合！'],
    ['zhangfei', '三姓家奴休走！燕人*张飞*在此！'],
    ['liubei', '二弟，随我上前助三弟一臂之力！'],
  ],
  2: [
    ['lvbu', '好！许久没有打得这么痛快了！'],
    ['zhangfei', '大哥快看，天上怎么裂了一道口子？'],
    ['liubei', '好像……有个人掉下来了。'],
    ['lvbu', '晦气！今日暂且收兵！'],
  ],
  3: [
    ['newcomer', '哎哟……我不是在家喝奶茶吗？这是哪儿？'],
    ['sprite', '欢迎来到*三国*！平定乱世才能回家哦，主公！'],
  ],
};

/** What the sprite says along the beginner's guide, from kind 1001 on. */
const GUIDE_LINES = [
  '打天下可不能光靠自己，先去*招募*几位武将吧！',
  '用*武将酪团袋*就能招来武将，试试手气。',
  '还有一次*免费*的高级招募，千万别浪费！',
  '新来的武将等不及了，快让他们*上阵*。',
  '点击*空位*，就能选一名武将出战。',
  '人多力量大，再请*凌统*上阵吧。',
  '队伍齐整，去攻打第一个*关卡*！',
  '站位也有讲究，来看看*布阵*。',
  '*马超*勇猛，给他换个合适的位置。',
  '阵型妥了，乘胜拿下*下一关*！',
  '武将*升级*之后，各项属性都会提高。',
  '别忘了*技能*，它能扭转战局。',
  '好马配好鞍，给武将穿上*装备*吧。',
  '花些钱币*强化*装备，战力涨得很快。',
  '六件装备都强化到位，还有*强化大师*加成。',
  '用同品质的装备*精炼*，属性更上一层楼。',
  '*扫荡*能立刻拿到一大笔挂机收益。',
  '五名同品质的武将，可以*合成*一名更强的。',
  '每攻下一座城，都有*供奉*可拿，挂机收益也会提高。',
  '在*主城*可以升官，还能领俸禄。',
  '官职越高，全军的*属性加成*越多。',
  '有缘的武将一同上阵，会激活*羁绊*。',
  '记住：耐打的站*前排*，输出的站*后排*。',
  '武将*进阶*到十阶，就能转生。',
  '*每日任务*的奖励很丰厚，记得来领。',
  '主公不在的时候，将士们也会*继续战斗*。',
  '打不过也别急，*培养武将*之后再来。',
  '想看看天下有多大吗？打开*江山*吧。',
  '我们现在在*凉州*，点开看看。',
  '开启*自动战斗*，队伍就会自己闯关。',
  '*商店*里有不少培养材料。',
  '看到*红点*就点一点，准有好事。',
  '该教的都教完啦。*主公*，去平定天下吧！',
  '不知道做什么的时候，跟着*主线任务*走就对了。',
];

/** What she says when a feature is first opened, from kind 2001 on. */
const FIRST_VISIT_LINES = [
  '*过关斩将*一层更比一层难，武将和装备都在上面等着主公。',
  '*征收*可得钱币和经验，次数会慢慢恢复，别让它存满了。',
  '*酪团战役*每天都能打，缺什么资源就去哪一章。',
  '在*竞技场*击败其他主公，排名越高，每日奖励越多。',
  '加入*联盟*，学联盟技能，和盟友一起攻城略地！',
  '叛军来袭！*平叛剿匪*伤害越高，功勋越多。',
  '没上阵的武将也能*助战*，为全队加属性、凑羁绊。',
  '*群雄逐鹿*胜场越多，宝箱越好，还能赚取天运。',
  '在*正史副本*重温名战，攒够星星可买稀有物品。',
  '*灵符争夺*获胜后可以翻牌，好灵符就藏在里面。',
  '*吕布*每天现身两次，和全服主公一起讨伐他吧！',
  '*洛阳*告急！竞技场前三名守城，其余主公攻城。',
  '*皇榜*定时张贴悬赏，揭榜之后要按时完成哦。',
  '在*兵营*训练士兵，带领他们的武将都会变强。',
  '*觉醒*能唤起武将的潜能，每一级都有新属性。',
  '红色装备可以*突破*，属性会大幅提升。',
];

/**
 * Texts take successive kinds, so one inserted in the middle moves all that follow. The return
 * type is spelled out because TypeScript would otherwise infer an array, not a pair.
 */
const monologues = (firstKind: number, texts: string[]) =>
  texts.map((text, index): [number, StoryLine[]] => [firstKind + index, [['sprite', text]]]);

/**
 * Splitting at the stars leaves the marked words at the odd indexes. A text that opens with a star
 * has an empty piece at index 0, which stays an empty string and does not become an empty span.
 */
function styled(text: string) {
  const piece = (words: string, index: number) =>
    index % 2
      ? span(`&nbsp;${words}&nbsp;`, { color: '#c8321e', size: 28, bold: true })
      : words && span(words, { color: '#522f09', size: 28, bold: true });
  return text.split('*').map(piece).join('');
}

/**
 * The hide flag is 1 for stage scenes and the guide, 0 for the rest. It is told by a bare limit at
 * 2000, which the guide's kinds must not pass.
 */
function scenarioRows() {
  const dialogues: [number, StoryLine[]][] = [
    ...Object.entries(PROLOGUE).map(([kind, lines]): [number, StoryLine[]] => [Number(kind), lines]),
    ...PLOTS.map(({ kind, lines }): [number, StoryLine[]] => [kind, lines]),
    ...monologues(1001, GUIDE_LINES),
    ...monologues(2001, FIRST_VISIT_LINES),
  ];
  // The prologue's battlefield, and a screen that is being explained, should stay bright.
  const rows = dialogues.flatMap(([type, lines]) =>
    lines.map(([key, text]) => ({
      type,
      ...speaker(key, type),
      hide: type in PROLOGUE || type > 2000 ? 0 : 1,
      mainid: -1,
      conversation: styled(text),
    })),
  );
  return numbered(1, rows);
}

export const tables: TableWriters = { scenario: scenarioRows };
