/** What the rivals say to one another. */
import { bossStageOf } from '@/campaign/stages';
import { kuaifuzhandengjixianzhi } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { floorAt } from '@/trials/tower/tables';
import type { Person } from '../../core';

/** Who can have done what an exchange tells of: whoever has a function open, or has come as far otherwise. */
type Witness = FUNCTION_OPEN | ((speaker: Person) => boolean);

/** Each sentence comes from somebody else. */
export type Exchange = readonly { text: string; turn: number; witness?: Witness }[];

/** One a line. What not everybody can have done begins with its witness. */
const exchanges = (parts: TemplateStringsArray, ...witnesses: Witness[]) =>
  parts.flatMap((part, index) =>
    part.split('\n').flatMap((line, row): Exchange[] => {
      // Text that follows a placeholder is row 0 of the next part, so part 3 looks up
      // witnesses[2]. Later rows begin a fresh line and get no witness. The first part has nothing
      // before it: index -1 yields undefined.
      const witness = row === 0 ? witnesses[index - 1] : undefined;
      const words = line.trim();
      // Blank lines drop out here, and so does the indentation in front of a placeholder. A plain
      // space separates the speakers, so a sentence must not contain one: 「名望… 又失败了… 接着请…」 becomes
      // turns 0, 1 and 2, all with the same witness.
      return words ? [words.split(' ').map((text, turn) => ({ text, turn, witness }))] : [];
    }),
  );

/**
 * Pulled out of the enum so that a line of talk can begin with a short placeholder. Their values
 * are numbers, by which canSay tells them from the witnesses that are functions.
 */
const {
  TYPE_讨伐吕布,
  TYPE_玉石,
  TYPE_群雄逐鹿,
  TYPE_助战,
  TYPE_兵营,
  TYPE_皇榜,
  TYPE_竞技场,
  TYPE_排行榜,
  TYPE_保卫洛阳,
  TYPE_平定叛乱,
  TYPE_比武招亲,
  TYPE_乱世战场,
  TYPE_灵符争夺,
  TYPE_正史副本,
} = FUNCTION_OPEN;

/** @param latest he is still among so many cities after it */
const hasTaken = (city: string, latest = Infinity): Witness => {
  // The table is searched when a speaker is judged, not while this module loads. A speaker without
  // a stage counts as being at stage 0.
  return ({ stage = 0 }) => {
    // The name must match the table exactly. For an unknown city both bounds below become
    // bossStageOf(Infinity), and no stage is at once at least and less than the same value, so
    // nobody gets to say the line.
    const id = getJsonDataById(res.Json.JSON_World, 'name', city)?.id ?? Infinity;
    // The lower bound is included and the upper is not: with latest 9 and a city of id 20, the
    // speaker has reached the boss stage of city 20 but not yet that of city 29.
    return stage >= bossStageOf(id) && stage < bossStageOf(id + latest);
  };
};
const hasClimbed = (floor: number): Witness => {
  // Judged by power against the floor's dps, not by a record of climbs. A floor missing from the
  // table asks for infinite power, which silences the line.
  return ({ power }) => power >= (floorAt(floor)?.dps ?? Infinity);
};
const marches: Witness = ({ level }) => level >= kuaifuzhandengjixianzhi();
const NEW_FOR_LEVELS = 20;
/** For whoever speaks as a beginner, or of what he has only just begun. */
const isNewTo = (feature: FUNCTION_OPEN): Witness => {
  // If a feature opens at level 30, levels 30 to 49 count as new to it. At 50 the second test
  // looks at level 30, finds the feature open and ends the period.
  return ({ level }) => isOpenAtLevel(feature, level) && !isOpenAtLevel(feature, level - NEW_FOR_LEVELS);
};
/** For what takes more than a week. */
const isVeteran: Witness = FUNCTION_OPEN.TYPE_比武大会;

export function canSay(speaker: Person, witness: Witness | undefined) {
  // Numbers are tested first, so that a function numbered 0 would still be looked up and not pass
  // for a missing witness. A line without a witness is open to anybody.
  return typeof witness === 'number' ? isOpenAtLevel(witness, speaker.level) : !witness || witness(speaker);
}

/** Heard by all servers. */
export const WORLD_TALK = exchanges`
  各位主公好，今天手气如何？ 别提了，十连全是绿的 我出了个红将，先溜了
  攒了一周的元宝，等打折再抽 打折那天人人都这么说
  赵云和马超先练哪个？ 马超好养，赵云后劲足 我都练，所以都没练成
  羁绊凑齐了，战力涨得飞快 求问桃园三兄弟怎么凑？ 刘备一个，张飞一个，关羽慢慢攒
  有没有人和我一样卡关三天了 隔一天再去，守军会疲惫的
  卡关先看看装备精炼了没有 精炼了，还是卡 那就是技能忘了升
  后排带个治疗，稳很多 大乔和华佗选谁？ 大乔还能鼓舞全队
  睡了一觉，离线收益真香 我睡两觉
  天下大势，分久必合 合久必分 你俩是不是刚看完书
  ${marches} 跨服战见，各位手下留情 上了战场不认人，下来再叙旧
  求加好友，每天互送名望 加我，我天天在线
  名望别攒满，记得去招揽 又失败了，人家不理我 接着请，诸葛亮都请了三回
  ${TYPE_讨伐吕布} 吕布到底怎么才能抽到啊 讨伐他容易，请他难
  佛系玩家路过 你这佛系，战力比我还高
  ${TYPE_排行榜} 榜一的战力是怎么堆的，太吓人了 人家每日任务一个不落
  官职升上去，俸禄真不少 全军属性也跟着涨
  先下了，明天再战 明天见，记得先领离线收益
  司马懿放前排还是后排？ 后排，他能忍
  ${isVeteran} 有人练孟获吗？ 练过，擒了七次才练满
  貂蝉练起来了，全队不掉血 对面也有一个，我们打到超时
  我的庞统老是打不过诸葛亮 把两个都请来，凑成羁绊就不用打了
  藤甲兵怎么打？ 放火 陆逊周瑜排队来
  黄忠配上暴击，谁用谁知道 知道，上回被射的就是我
  ${TYPE_讨伐吕布} 讨伐吕布的鼓舞值得买吗？ 差一点进前十就值得
  ${TYPE_玉石} 玉石四颗合一颗，越合越心疼 心疼完，战力就上去了
  ${TYPE_群雄逐鹿} 群雄逐鹿又遇到同一个人 那个人可能是我
  ${isVeteran} 过关斩将今天多爬了两层 我被同一层拦了一个礼拜 换换站位试试
  站位有讲究吗？ 耐打的前排，射箭的后排，别摆反了
  张飞嗓子都喊哑了，技能怎么还没放？ 怒气满了才放，光喊没用
  郭嘉一出手，对面就冻住了 他自己也在咳嗽
  抽到曹操了，关羽还会跟我走吗？ 会，就是见面有点尴尬
  周瑜和诸葛亮一起上阵，会吵架吗？ 不会，一个点火，一个吹风
  华佗让我多练五禽戏 我练了，还是爬不动塔
  有人见过潘凤吗？ 他说去去就回，到现在还没回
  本来只想领个俸禄，结果玩到现在 谁不是呢
  作业写完了，终于能上线 好样的，吕蒙都在读书
  ${isNewTo(TYPE_助战)} 新人问一句，紫将要留着吗？ 留五个合成，剩下的去助战 谢谢，差点全用掉
  装备先强化还是先精炼？ 先强化，六件齐了还有强化大师
  ${isNewTo(TYPE_兵营)} 兵营开了，先练什么兵？ 看你的主力带什么兵
  孙尚香一放技能，满屏都是箭 对面满屏都是盾
  ${TYPE_皇榜} 皇榜揭了个绝品，跑断腿也值 看好时限，我上次就超时了
  陆逊真能烧，从江边烧到营门口 怪我，连营扎得太密
  ${hasTaken('司隶-洛阳', 9)} 终于打下洛阳了！ 恭喜，兖州在前面等你 歇一晚再说
  ${hasTaken('幽州-辽东郡')} 凉州的风沙真大 等你到了辽东，就会想念凉州
  谁家的小乔，又把我前排迷晕了 抱歉，她自己跑出去的
  许褚的盔甲去哪了？ 他说热
  今天只抽一次，说到做到 一次也是十连 被你看穿了
  为什么我的曹洪借钱给别人，不借给我？ 他谁也不借，你看错人了
`;

/** Heard by those of one server. */
export const SERVER_TALK = exchanges`
  本服的兄弟们冒个泡 来了来了 咕嘟
  ${TYPE_竞技场} 竞技场别再打我了，刚爬上来 哈哈，就差你这一个名次
  ${isNewTo(TYPE_竞技场)} 新人求带，阵容怎么配？ 看阵容推荐，照着凑就行
  ${TYPE_排行榜} 今天的膜拜别忘了，白送元宝 谢谢提醒，差点忘了
  征收暴击了，舒服 我从来没暴击过
  还有好友位，加我送名望 加了，记得回礼
  ${hasClimbed(30)} 过关斩将打到多少层了？ 刚过三十 大佬带带我
  多余的武将留着合成，别浪费 听晚了一步
  每日任务做完了，收工 我还差一次扫荡
  ${TYPE_保卫洛阳} 洛阳这回能攻下来吗？ 我们人多，稳了 守将是本服前三，稳不了
  ${TYPE_保卫洛阳} 竞技场前三能不能歇一天？ 他们也想歇，洛阳等着他们守呢
  ${TYPE_平定叛乱} 平叛首领还剩一点血 最后一击有元宝，别跟我抢 手快有，手慢无
  ${TYPE_讨伐吕布} 吕布来的时候喊我一声 他嗓门大，你听得见
  ${TYPE_比武招亲} 比武招亲上阵指定的武将，伤害能高两成 难怪我打不动
  ${TYPE_皇榜} 今天的绝品皇榜谁揭走的？ 我，下一榜让给你
  签到一天没断过 佩服，我断在第二天
  ${TYPE_竞技场} 别打我竞技场了，请你喝奶茶 要半糖
  今天招揽一次就成了 沾沾喜气
  换头像了，大家还认得我吗？ 认得，名字又没换
  ${isVeteran} 谁把我从前十挤下来了？ 不是我，我第十一
  ${TYPE_乱世战场} 乱世战场又被抢了残卷 下次记得投保
  ${TYPE_灵符争夺} 灵符争夺翻到好东西了 我永远翻到最小的
  ${TYPE_正史副本} 正史副本的三星怎么打？ 练几天再来，别硬拼
  ${TYPE_竞技场} 谁的名字叫「鸡肋」？打还是不打 弃之可惜，打吧
  ${TYPE_竞技场} 今天有没有人被我打了三次？ 有，我记住你了
`;

/** Heard by the members of one alliance. */
export const ALLIANCE_TALK = exchanges`
  兄弟们，今天的捐献别忘了 已捐 我也捐了
  首领还差一点，有次数的上 来了，看我的 漂亮！
  联盟技能记得点，加不少属性 贡献不够，我先去打首领
  巡察遇到阿黄喊一声 上次组队，它专咬我
  这周争取再进一名 冲！
  有事请假，别不声不响 周末陪家里人，先报备一声
  大家辛苦了 不辛苦，首领比较辛苦
  攻城战报名了吗？ 报了，就等盟主一句话
  捐献宝箱开了，捐过的快去领 领到了，谢谢各位
  新来的兄弟报个战力 不高，但我天天来 这就够了
  谁陪我打首领？ 你先上，我断后
  ${marches} 跨服战对面的统帅好凶 先挑打得过的，积分一样是积分
  谁今天还没打首领？点名了 到！这就去
  咱们的旗真好看 盟主挑了一晚上
  下线前记得把次数用完 用完了，各位晚安
`;

/** How the alliances of the home server call for members. */
const CALLS: Record<string, string> = {
  王者天下: '只收想争第一的人，来晚了只剩第二。',
  虎豹骑: '马要快，人要稳，还缺一员猛将。',
  江东子弟: '船已备好，给你留了个靠窗的位子。',
  桃园兄弟: '桃花又开了，就差你来结义。',
  铜雀台: '台高风好，能打能吟的都请上来。',
  卧龙岗: '不用三顾，点一下就进。',
  陷阵营: '每战必到的来，爱睡懒觉的也行，打完再睡。',
  汉室宗亲: '不问姓什么，心向汉室就是一家人。',
  西凉军团: '话不多，仗不少，来了就有马骑。',
  白马义从: '白马自备，没有的话，白衣服也行。',
  逐鹿中原: '鹿还在跑，多个人多条路。',
  青州兵: '人多饭香，新手老手都收。',
  锦帆军: '铃铛一人一个，听见响就集合。',
  无当飞军: '翻山越岭不怕远，掉队了有人等你。',
  凤仪亭: '亭中清静，不吵架，只聊阵容。',
  水镜山庄: '你来？好。他也来？好，好。',
  煮酒论英雄: '梅子熟了，缺一位英雄来论。',
  竹林小筑: '人少安静，常来捐一笔就好。',
  黄天当立: '岁在甲子，入伙大吉！',
  听风阁: '哪座城好打，我们总是先知道。',
  养老院: '不催不赶，捐完早点睡。',
  明月楼: '晚上人最齐，白天有事请自便。',
  快乐老家: '走得再远，每天回来看看。',
  萌新之家: '不会配阵容？进来有人教。',
  有福同享: '有难呢？有难盟主先上。',
};
const CALL_OF_OTHERS = '新立旗号，正缺一同打天下的人！';

/**
 * 卧龙岗 gives 【卧龙岗】不用三顾，点一下就进。 A name that is not in the table, such as one a player has made up,
 * gets the general call after its brackets.
 */
export const callForMembers = (alliance: string) => `【${alliance}】${CALLS[alliance] ?? CALL_OF_OTHERS}`;
