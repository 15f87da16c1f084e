/** Who the rivals are, and who is allied with whom. It is the same in every world, so features keep only ids. */
import { range, sumOf } from '@/core/numbers';
import { Dice } from './dice';

/** The others follow without a gap. */
export const FIRST_RIVAL_ID = 90001;
export const HOME_SERVER = 25;
/** Whoever has more of a head start has come far enough for an alliance. */
export const BEGINNER = 0.05;
const OTHER_SERVERS = [24, 23, 22, 20];
/**
 * Who there is, and between which shares of the best of his server he is. Ids follow this order and stand in saves: whoever
 * is added comes last.
 */
const CROWDS = [
  { sid: HOME_SERVER, rivals: 200, shares: [1, 0] },
  // Of other servers one meets only the better half. Their best are a little behind ours, and so win every third tournament.
  ...OTHER_SERVERS.map((sid) => ({ sid, rivals: 25, shares: [0.994, 0.6] })),
  { sid: HOME_SERVER, rivals: 40, shares: [0.6, 0.1] },
  { sid: HOME_SERVER, rivals: 30, shares: [0.075, 0] },
  // More of those who have just come far enough for an alliance, and of those who have only begun.
  { sid: HOME_SERVER, rivals: 20, shares: [0.3, 0.1] },
  { sid: HOME_SERVER, rivals: 240, shares: [0.073, 0] },
];
/** The sizes of each server's alliances from the strongest down. Whoever else has the level waits for one that a player founds. */
const ALLIANCES = [
  { sid: HOME_SERVER, sizes: [12, 10, 9, 8, 7, 7, ...Array<number>(19).fill(6)] },
  ...OTHER_SERVERS.map((sid) => ({ sid, sizes: [8, 6, 6, 2, 2] })),
];

const words = (text: string) => text.trim().split(/\s+/);

/** The best of the home server, in order. */
const FAMOUS = words('青梅煮酒 江东小霸王 卧龙出山 常山一杆枪 铜雀春深 锦帆夜渡 西凉铁骑 桃园旧梦 草船借箭 白衣渡江');
const NICKNAMES = words(`
  水镜先生 大耳贼 曹老板 阿斗快跑 扶不起 温酒斩华雄 上将潘凤 锦囊三个 周郎顾曲 小乔初嫁 空城弹琴 望梅止渴 鸡肋
  七进七出 单刀赴会 乐不思蜀 吴下阿蒙 木牛流马 赤兔没吃饱 借个东风 三顾不出 丞相别笑 俺也一样 今天不加班 佛系主公
  零氪玩家 咸鱼翻身 只想挂机 一抽入魂 手气随缘 半糖奶茶 橘猫将军 城南老张 晚风 南山 小满 阿七 卖草鞋的 风起陇西 洛神`);
const combined = (firsts: string, seconds: string) =>
  words(firsts).flatMap((first) => words(seconds).map((second) => first + second));
/** No compound surnames: those are for the names of new roles. */
const PLAIN_NAMES = combined(
  '沈 顾 陆 苏 叶 萧 林 楚 秦 韩 江 白 唐 谢',
  '无忌 千寻 慕白 惊羽 若水 天行 子墨 清欢 问天 听雨 少卿 念安',
);
const FANCY_NAMES = combined(
  '醉卧 笑傲 独步 梦回 剑指 纵马 烟雨 月照 雪落 一骑',
  '沙场 江东 洛阳 长安 中原 荆州 山河 天涯 赤壁 西川',
);
const ROVING_NAMES = combined('踏雪 横槊 策马 听风 望月 抱琴 载酒 提灯', '寻梅 渡河 归来 过江 入关 登楼 夜行');
const COMMON_NAMES = combined(
  '赵 钱 孙 李 周 吴 郑 王 冯 陈 许 何 张 曹 马',
  '大山 小鱼 二虎 三郎 四海 五福 六顺 长寿 来福 铁柱 小龙 大勇 阿牛 春花 秋月 冬青 平安 石头',
);

const ALLIANCE_NAMES = words(`
  王者天下 虎豹骑 江东子弟 桃园兄弟 铜雀台 卧龙岗 陷阵营 汉室宗亲 西凉军团 白马义从 逐鹿中原 青州兵 锦帆军 无当飞军 凤仪亭
  水镜山庄 煮酒论英雄 竹林小筑 黄天当立 听风阁 养老院 明月楼 快乐老家 萌新之家 有福同享 龙吟九霄 先登死士 北府 烽火连城 忘忧谷
  傲视群雄 解烦军 赤壁东风 长坂坡 一壶浊酒 天下归心 白毦兵 五丈原 铁血盟 山水相逢 霸业千秋 丹阳精兵 八阵图 云中歌 同袍`);
const NOTICES = [
  '每日记得捐献，首领人人有份。',
  '三天不上线的请离，有事先请假。',
  '有福同享，有难同当！',
  '攻城战务必报名，听指挥。',
  '休闲养老，开心就好。',
  '广纳天下英雄，活跃的来！',
  '巡察遇到阿黄别硬撑，喊人组队。',
  '先点攻击技能，资金别乱花。',
  '战力不重要，人在就行。',
  '每晚清点首领次数，剩下的罚讲笑话。',
  '新人有不懂的，在频道里问，有人答。',
  '本月目标：拿下一座二级城。',
  '不催不骂，赢了一起笑，输了一起练。',
  '出门征战，回家吃饭。',
  '要退先说一声，江湖再见还是朋友。',
  '捐献宝箱满了再下线。',
];

export interface Rival {
  id: number;
  sid: number;
  name: string;
  isLocal: boolean;
  /** How far he has come when the world opens: from 0, a beginner, to 1, the best of his server. */
  headStart: number;
}

export interface RivalAlliance {
  /** From 1 to 45. */
  id: number;
  sid: number;
  name: string;
  notice: string;
  isLocal: boolean;
  /** Rivals' ids, the leader first. */
  members: readonly number[];
}

/** Each list is shuffled by itself and new ones go to the end, so that everybody keeps his name. */
function drawNames() {
  const dice = Dice.of(FIRST_RIVAL_ID);
  const lists = [[...NICKNAMES, ...PLAIN_NAMES, ...FANCY_NAMES], ROVING_NAMES, COMMON_NAMES];
  return [...FAMOUS, ...lists.flatMap((list) => dice.shuffled(list))];
}

/** All that is left to chance follows from somebody's own id, so that no new name or rival changes the others. */
function populate() {
  const names = drawNames();
  const rivals: Rival[] = [];
  for (const { sid, shares, ...crowd } of CROWDS) {
    const [best = 1, worst = 0] = shares;
    const isFirst = rivals.length === 0;
    for (const place of range(0, crowd.rivals - 1)) {
      const id = FIRST_RIVAL_ID + rivals.length;
      // The first are an even ladder for players to climb, and the others stand somewhere between its steps.
      const step = place + (isFirst ? 0 : Dice.of(id, 3).next());
      const share = best - ((best - worst) * step) / crowd.rivals;
      // Few are at the top and many near the foot.
      const headStart = 0.65 * share + 0.35 * share ** 8;
      rivals.push({ id, sid, name: names[rivals.length] as string, isLocal: sid === HOME_SERVER, headStart });
    }
  }
  return rivals;
}

export const POPULATION: readonly Rival[] = populate();

/** A real role is on the home server, whichever he has chosen. Players are told another number: `serverFor`. */
export const serverOf = (id: number) => POPULATION[id - FIRST_RIVAL_ID]?.sid ?? HOME_SERVER;

export const furthestFirst = (one: Rival, other: Rival) => other.headStart - one.headStart;

function ally() {
  const alliances: RivalAlliance[] = [];
  for (const { sid, sizes } of ALLIANCES) {
    const able = POPULATION.filter((rival) => rival.sid === sid && rival.headStart > BEGINNER).sort(furthestFirst);
    const lots = able.map((rival, place) => {
      const dice = Dice.of(rival.id, 4);
      return {
        rival,
        stays: place < FAMOUS.length ? 0 : dice.next(),
        queues: place + dice.next() * 0.25 * able.length,
      };
    });
    // Like joins like, roughly; those who stay free are of every strength below the famous.
    const seats = sumOf(sizes, (size) => size);
    const joiners = lots.sort((a, b) => a.stays - b.stays).slice(0, seats);
    const queue = joiners.sort((a, b) => a.queues - b.queues).map(({ rival }) => rival);
    for (const size of sizes) {
      const id = alliances.length + 1;
      const members = queue.splice(0, size).sort(furthestFirst);
      alliances.push({
        id,
        sid,
        name: ALLIANCE_NAMES[id - 1] as string,
        notice: Dice.of(id, 6).pick(NOTICES),
        isLocal: sid === HOME_SERVER,
        members: members.map((member) => member.id),
      });
    }
  }
  return alliances;
}

/** As they stand when the world opens. Who joins or leaves later is for the alliances' own slice to say. */
export const RIVAL_ALLIANCES: readonly RivalAlliance[] = ally();
