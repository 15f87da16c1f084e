/** The help pages of the features. They tell every figure from where its rule has it. */
import { DICE_BOARD, rarePool, WHACK, WHEEL_TICKET, wheelSet } from '@/activities/games/rules';
import type { RankRewardRow } from '@/arena/tables';
import { TOP_PLACES, TOURNAMENT_WEEK } from '@/arena/tournament/messages';
import {
  ALL_SERVER,
  ALL_SERVER_PHASES,
  CHAMPIONSHIP_PHASES,
  GROUP_SIZE,
  GROUPS,
  POINTS_AT_RISK,
  seatsOf,
} from '@/championships/rules';
import { POSTING_TIMES } from '@/city/bounty/quests';
import { HOUR, MINUTE, SECOND } from '@/core/clock';
import { percent } from '@/core/format';
import * as limits from '@/core/formulas/limits';
import { minutesBetween, timeOfDay, timeOfWeek, weekday } from '@/core/moments';
import { BASIS, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { time2Str } from '@/core/timeFormat';
import { BRIDE_DAY, CHEST_WAITS, LV_BU_SITTINGS } from '@/events/bosses/rules';
import { brideAt } from '@/events/bosses/tables';
import { CAPITAL, CHEER, FIRST_AID, HEALING, RAID } from '@/events/capital/rules';
import { FOR_A_FIGHT, FOR_A_KILL, REBELLION } from '@/events/rebellion/rules';
import { EQUIPMENT, HEROES, poolsOf } from '@/summon/draws';
import { chances, numbered, oddsPage, section, sections, shortPage, spacedPage } from '@/ui/kit/pageForms';
import { TEXT_DISPLAY } from '@/ui/texts';
import { BATTLEFIELD_DAY, GROUPING_LASTS, LORDS, MONSTER_LOSSES, MONSTERS, WEAKNESS } from '@/wars/battlefield/rules';
import { bossRows, RARE_BOSS } from '@/wars/battlefield/tables';
import { ATTACKS_AT_ONCE, BLOOD_WAR, HELD_BEFORE_CAMPS, REBEL_CAMP, YARDSTICK } from '@/wars/blood/rules';
import { bloodCities } from '@/wars/blood/tables';
import * as season from '@/wars/season/rules';
import { CROSS_SIEGE, DAYS_BEFORE_SIEGE, SIEGE } from '@/wars/siege/rules';

/**
 * The count is the index into the string, so 3 gives 三 and 10 gives 十; 11 lies past its end and is
 * written in digits.
 */
const inWords = (count: number) => '零一二三四五六七八九十'[count] ?? String(count);
/** The code often calls a currency otherwise than the game does. */
const amountInWords = ({ type, num }: Reward) => `${num}${TEXT_DISPLAY[type]}`;
/**
 * Takes a share as a fraction of one, so 0.2 becomes 2000 before percent words it. Rounding drops
 * the remainder that floating-point products can leave.
 */
const shareText = (share: number) => percent(Math.round(BASIS * share));

/** Of a ranking's rewards. */
const lastPlaceOf = (bands: readonly RankRewardRow[]) => bands.at(-1)?.rankingmax;

/**
 * In order of quality, counted from 1: drawOdds subtracts 1, so quality 1 is 绿色 and 6 is 红色.
 */
const COLOURS = ['绿色', '蓝色', '紫色', '黄色', '橙色', '红色'];
/**
 * The colour names become the keys of an object, where a repeated key keeps only its last weight.
 * The pools of one kind must therefore differ in quality, and each quality must lie within
 * COLOURS.
 */
const drawOdds = (kind: number) =>
  chances(Object.fromEntries(poolsOf(kind).map(({ quality, weight }) => [`${COLOURS[quality - 1]}品质`, weight])));

/** All four prize sets of a game have the same. */
const PRIZE_SET = 1;
/**
 * The items are already the numbers to add, so the picking function hands each one back as it is.
 */
const total = (weights: readonly number[]) => sumOf(weights, (weight) => weight);

/**
 * Tells tickets from prizes by their reward id, then tells the prizes apart by place alone: the
 * first three are the rare ones and the rest the others. Reordering the set would shift weight
 * between those two published lines.
 */
function wheelOdds() {
  // The pass for true comes first, so tickets precede prizes as the destructuring expects. The
  // cast tells TypeScript that there are exactly two lists.
  const [tickets, prizes] = [true, false].map((isTicket) =>
    wheelSet(PRIZE_SET)
      .filter(({ rewardid }) => (rewardid === WHEEL_TICKET) === isTicket)
      .map(({ weight }) => weight),
  ) as [number[], number[]];
  return chances({ 欢乐券: total(tickets), 稀有道具: total(prizes.slice(0, 3)), 其他道具: total(prizes.slice(3)) });
}

/**
 * Goes purely by position in the pool: entry 0 is the grand prize, 1 to 3 are the rare rewards and
 * everything after them is common. The row has to keep that order.
 */
function rareOdds() {
  // Without a row for the set the list is empty, and so are the three slices taken from it.
  const weights = rarePool(PRIZE_SET)?.percent ?? [];
  return chances({
    本期大奖: total(weights.slice(0, 1)),
    稀有奖励: total(weights.slice(1, 4)),
    普通奖励: total(weights.slice(4)),
  });
}

/**
 * Both siege pages include these lines. The times for declaring and for battle come from SIEGE in
 * either case, so the two wars have to share them.
 */
const warCycle = () => [
  `第一天${timeOfDay(SIEGE.phases.declare)}至${timeOfDay(SIEGE.phases.battle)}为报名与宣战时间，成员需手动报名，报名后不能退出联盟。`,
  '只有盟主和副盟主可以宣战，宣战时间结束后立即开战。',
  '已报名的成员轮番对决，胜者带伤再战。攻下新城后，原有的城池交还守军。',
  '第二天和第三天为休战期。',
  '宣战需消耗联盟资金，宣战失败时全额退还。',
];
/**
 * Both siege pages hand this to spacedPage as an argument of its own, apart from the list of
 * rules.
 */
const WAR_REFUND = '注意：用元宝补充的资金若因退还而超出联盟资金上限，超出部分只保留一天，请及时使用。';

/**
 * Like the other pages it is a function, so limits and tables are read when the page is opened. A
 * constant would read them while the module loads, possibly before the tables are installed.
 */
export const TEXT_DES_JJC = () =>
  spacedPage('竞技场规则', [
    '挑战排名高于自己的主公，获胜即可与对方交换排名。',
    `无论胜负，每次挑战都消耗1次挑战次数。每天有${limits.jingjichangmianfeicishu()}次免费次数，用完后可用元宝购买。`,
    `点击刷新可以更换对手，每天前${limits.jingjichangmianfeishuaxin()}次免费。`,
    '每天24:00按排名结算奖励，通过邮件发放。',
    '刷新历史最高排名时，每提升一名都可获得一定的元宝。',
  ]);

/**
 * One row of JSON_insurgency stands for one chief and one row of JSON_insurgencyReward for one
 * ranked place. Adding a row to either table changes the figures here without an edit.
 */
export const TEXT_DES_PDPL = () =>
  spacedPage('平叛剿匪规则', [
    `每轮持续${REBELLION.everyDays}天，共有${tableRows(res.Json.JSON_insurgency).length}名叛军首领，由全服主公共同讨伐。`,
    '击败当前首领后，下一名首领才会出现。',
    `每次挑战获得${amountInWords(FOR_A_FIGHT)}，完成最后一击可额外获得${amountInWords(FOR_A_KILL)}。`,
    `每轮伤害排名前${tableRows(res.Json.JSON_insurgencyReward).length}的主公可获得排名奖励。`,
    '累计伤害奖励与平叛功绩每轮重置，请及时领取。',
    '功勋可在功勋商店兑换道具。',
  ]);

/**
 * The length is measured on the noon sitting only, so the evening one must last as long for the
 * sentence to hold. The last rewarded place is the rankingmax of the final band, which relies on
 * the bands being in order of place.
 */
export function TEXT_DES_TFLB() {
  const { noon, evening } = LV_BU_SITTINGS;
  return spacedPage('讨伐吕布规则', [
    `每天${timeOfDay(noon.fight)}和${timeOfDay(evening.fight)}开启，每场持续${minutesBetween(noon.fight, noon.over)}分钟。`,
    '每次挑战都可获得无双币，用于在商店兑换道具。',
    '两次挑战之间有冷却时间，花费元宝鼓舞可提高伤害。',
    `吕布被击败后，${CHEST_WAITS / HOUR}小时内可领取击杀宝箱。`,
    `伤害排名前${lastPlaceOf(tableRows(res.Json.JSON_tflbReward))}的主公可获得排名奖励，通过邮件发放。`,
  ]);
}

/**
 * The shares of HEALING and FIRST_AID are fractions and need shareText, while RAID.takes and
 * CHEER.bonus go straight to percent. Swapping the two helpers would print figures wrong by the
 * factor BASIS.
 */
export function TEXT_DES_BWLY() {
  const { guardsChosen, battle, rest } = CAPITAL.phases;
  return spacedPage('保卫洛阳规则', [
    `每${CAPITAL.everyDays}天一轮：第一天${timeOfDay(guardsChosen)}选出守将，第二天${timeOfDay(battle)}开战，持续${minutesBetween(battle, rest)}分钟，第三天休战。`,
    '竞技场前三名分别镇守皇城、内城和外城，依次迎战，其余主公均为攻城方。',
    '攻城方在限时内击败全部守将即获胜，否则守城方获胜。胜方参战的主公可开启洛阳宝藏。',
    '攻城方按伤害排名，守将按竞技场名次获得奖励，通过邮件发放。',
    `守将技能“医疗”：三名守将在${HEALING.within / SECOND}秒内全部使用，恢复当前守将${shareText(HEALING.share)}的生命，冷却${HEALING.cooldown / MINUTE}分钟。`,
    `守将技能“急救”：恢复当前守将${shareText(FIRST_AID.share)}的生命，冷却${FIRST_AID.cooldown / MINUTE}分钟。`,
    `守将技能“袭营”：攻城方的鼓舞加成降低${percent(RAID.takes)}，最低降至0%，冷却${RAID.cooldown / MINUTE}分钟。`,
    `攻城技能“鼓舞”：攻城方全体伤害提高${percent(CHEER.bonus)}，持续${CHEER.lasts / MINUTE}分钟，可叠加，冷却${CHEER.cooldown / MINUTE}分钟。`,
  ]);
}

/**
 * The third tier is the row at index 2, so the order of the table matters here.
 */
export const TEXT_DES_LMJX = () =>
  spacedPage('联盟捐献规则', [
    '每位成员每天可捐献1次。',
    '捐献进度达到指定数值即可开启宝箱，当天捐献过的成员都能领取。',
    `第三档捐献需要达到VIP${tableRows(res.Json.JSON_unioncontribution)[2]?.vipcondition}。`,
    '捐献进度和宝箱每天0:00重置。',
    '每次捐献都会增加联盟经验和联盟资金。',
  ]);

/**
 * Only the number of attempts is computed; the other rules are fixed wording and have to be edited
 * by hand when the feature changes.
 */
export const TEXT_DES_LMBOSS = () =>
  spacedPage('联盟首领规则', [
    `每天可挑战${limits.lianmengbosstiaozhancishu()}次，挑战次数和首领的生命每天0:00重置。`,
    '每次挑战都有奖励，首领越强，奖励越丰厚。',
    '首领被击败后会留下击杀奖励，挑战过任意首领的成员都能领取。',
    '击败前一名首领后，才能挑战下一名。',
  ]);

/**
 * Each row of the table is one day of the chest, so the row count is the longest run of days.
 */
export const TEXT_DES_ZQLM = () =>
  spacedPage('最强联盟规则', [
    '在攻城战中占领三级城池的联盟，即为最强联盟。',
    '每天都可以膜拜最强联盟的盟主，并领取宝箱奖励。',
    `宝箱最多连续领取${tableRows(res.Json.JSON_unionstrongest).length}天，之后进度重新开始。`,
    '进度重置时，尚未领取的宝箱将会消失。',
  ]);

/**
 * DescriptionLayer picks this page for the alliance war screen only when its extra is the number
 * 0. Any other value, even the string '0', leads to TEXT_DES_KFZH.
 */
export const TEXT_DES_LMZH = () =>
  spacedPage(
    '攻城战规则',
    [`开服${DAYS_BEFORE_SIEGE}天后开启，每${SIEGE.everyDays}天一轮。`, ...warCycle()],
    WAR_REFUND,
  );

/**
 * Adds who may take part and the early sign-up, which runs from signUp to muster, ahead of the
 * lines shared with the other siege.
 */
export const TEXT_DES_KFZH = () =>
  spacedPage(
    '跨服攻城战规则',
    [
      `每${CROSS_SIEGE.everyDays}天一轮。只有各分区内占领二级、三级城池的联盟可以参加，详见分区列表。`,
      `第一天${timeOfDay(CROSS_SIEGE.phases.signUp)}至${timeOfDay(CROSS_SIEGE.phases.muster)}可提前报名。`,
      ...warCycle(),
    ],
    WAR_REFUND,
  );

export function TEXT_DES_HUANGBANG() {
  // A posting time is first turned into a count of minutes for time2Str. The '0 ' in front
  // supplies a day number, giving the string the day-then-time shape of the phase moments that
  // timeOfDay is given elsewhere.
  const postings = POSTING_TIMES.map((time) => timeOfDay(`0 ${time2Str(time / MINUTE)}`));
  // The last time is set off with 和 and the earlier ones are joined by 、, so three read as A、B和C.
  // The sentence needs at least two times, since with one nothing would stand before 和.
  return spacedPage('皇榜规则', [
    `每天${postings.slice(0, -1).join('、')}和${postings.at(-1)}张贴新的绝品任务，榜上原有的绝品任务同时重置。`,
    `每天可开始${limits.huangbangmeirishangxiancishu()}个任务，无论是否完成都计入次数。`,
    '已经开始的任务不能删除。',
    '每个任务都有时限，超时未完成即为失败。',
  ]);
}

/**
 * The daily gift is asked for by a call, so the page tells the number that holds when it is
 * opened.
 */
export const TEXT_DES_QQL = () =>
  spacedPage('敲敲乐规则', [
    '先选择想要的奖励，再消耗1枚乐币开始游戏，敲中即可获得所选奖励。',
    `每天首次登录赠送${WHACK.freeDaily()}枚乐币，完成充值任务可获得更多。`,
    '无论是否敲中都可获得积分，积分达标后可在积分商城领取奖励。',
    '每期活动结束时积分清零，乐币保留至下一期。',
  ]);

export const TEXT_DES_FJTX = () =>
  spacedPage('富甲天下规则', [
    '每次消耗1颗骰子，按点数前进，获得所停格子的奖励。',
    `每天首次登录赠送${DICE_BOARD.freeDaily()}颗骰子，完成每日充值任务可获得更多，任务每天0:00重置。`,
    '走过的步数会累计，达到指定步数可领取额外奖励。',
    '活动结束时步数清零，骰子保留至下一期。',
  ]);

/**
 * The waiting time awardtime is in seconds, so 7200 is shown as 2 hours. The row from brideAt(0)
 * speaks for all the brides, who must therefore share one waiting time; without that row the page
 * says 0.
 */
export const TEXT_DES_BWZQ = () =>
  spacedPage('比武招亲规则', [
    `每天${timeOfDay(BRIDE_DAY.fight)}开启，持续${minutesBetween(BRIDE_DAY.fight, BRIDE_DAY.over)}分钟，由一位女将登台，全服主公共同挑战。`,
    '每次挑战都可获得将缘，用于在商店兑换道具。上阵当天指定的武将可提高伤害。',
    `女将被击败后，${((brideAt(0)?.awardtime ?? 0) * SECOND) / HOUR}小时内可领取击杀宝箱，其中的女将兑换券可兑换武将。`,
    `伤害排名前${lastPlaceOf(tableRows(res.Json.JSON_rescuebossreward))}的主公可获得排名奖励，女将被击败时另有额外奖励，均通过邮件发放。`,
  ]);

export function TEXT_DES_XMZ() {
  // The phase notBegun starts where the third day's fighting stops, which is why it serves as the
  // closing time. The pause from night1 to day2 stands for the nightly truce in general.
  const { notBegun, day1, night1, day2, day3 } = BLOOD_WAR.phases;
  // The length of this list is the number of days told, and its entries give the weekdays. A
  // moment starts with a day number counted from 0, and parseInt stops after it: a day1 of '4
  // 10:00' would be told as day 5.
  const days = [day1, day2, day3];
  // The page shows the points of the first city found at a level, so cities of one level must be
  // worth the same.
  const citiesOf = (level: number) => bloodCities().filter((city) => city.level === level);
  const camps = citiesOf(REBEL_CAMP);
  return sections(
    section(
      '一、开启时间',
      numbered([
        `每场持续${days.length}天，第一天${timeOfDay(day1)}开战，第三天${timeOfDay(notBegun)}结束，每日${timeOfDay(night1)}至${timeOfDay(day2)}休战。`,
        `首场于开服第${Number.parseInt(day1, 10) + 1}天开启，之后每${days.map(weekday).join('、')}进行。`,
        `首场结束后，若本周剩余不足${BLOOD_WAR.opensWithWorld.joinsWithDays}天，则下一场顺延至下周末。`,
      ]),
    ),
    section(
      '二、玩法',
      numbered([
        '地图上有多座城池可供攻打，城池被攻破时，由对其伤害最高的联盟占领。',
        `占领一级、二级、三级城池，分别获得${[1, 2, 3].map((level) => citiesOf(level)[0]?.integral).join('、')}积分。`,
        `${HELD_BEFORE_CAMPS}座城池全部被占领后，出现${camps.length}座叛军军营，每座${camps[0]?.integral}积分。`,
        `每天可攻打${limits.xinmengzhanmeiritiaozhancishu()}次，可用元宝购买更多次数。`,
        '结束时积分最高的联盟成为本场霸主。',
        `主公达到${limits.yijiangonchengdengji()}级可使用一键攻城，一次攻打${ATTACKS_AT_ONCE}回。`,
      ]),
    ),
    section(
      '三、奖励',
      numbered([
        '每占领一座城池，都可领取该城的元宝、贡献和钱币，结束时未领取的通过邮件补发。',
        '联盟排行和个人排行靠前者可获得排名奖励。',
        '霸主联盟的成员获得主公经验加成和聊天头像特效，持续到下一场结束。',
        '本服首场伤害最高的主公，额外获得一名武将。',
      ]),
    ),
    section(
      '注意事项',
      numbered([
        `攻打过该城，且等级与等级榜第${YARDSTICK.place}名相差不超过${YARDSTICK.levelsBelow}级，才能领取城池奖励；本服首场要求更低，见奖励页。`,
        '参加过战斗的成员才能获得联盟排名奖励。',
        '参战的成员在本场结束前不能退出联盟。',
      ]),
    ),
  );
}

/**
 * The odds come from the pools that poolsOf gives for each kind of draw, so a changed weight shows
 * up here without an edit.
 */
export const TEXT_DES_CHOUJIANG = () =>
  oddsPage(
    '召唤概率公示',
    [
      section('普通武将抽卡', drawOdds(HEROES.common)),
      section('高级武将抽卡', drawOdds(HEROES.special)),
      section('普通装备抽奖', drawOdds(EQUIPMENT.common)),
      section('高级装备抽奖', drawOdds(EQUIPMENT.special)),
    ],
    'cream',
  );

/**
 * The odds test reads this page for full-width colons followed by a whole percentage, and expects
 * the grand prize, the rare rewards and the common ones in that order.
 */
export const TEXT_DES_XIYOUZHAOHUAN = () => oddsPage('稀有召唤概率公示', [section('每次召唤', rareOdds())], 'gold');

/**
 * The recovery time is in seconds, so a limit of 600 is shown as 10 minutes.
 */
export const TEXT_DES_ZL = () =>
  section(
    '招揽规则',
    numbered([
      `招揽武将需要消耗名望。名望每${(limits.zhaolanhuafeihiufushijian() * SECOND) / MINUTE}分钟恢复1点，官职越高，上限越高。`,
      '领取好友的赠礼也可获得名望。',
      '每位武将只停留一段时间，到时便会离去。',
      '每次招揽都有各自的成功率，成功即可获得该武将，并将其移出列表。',
      '每次招揽之后都有一段冷却时间。',
    ]),
  );

/**
 * Nothing here is computed, yet it stays a function because DescriptionLayer calls whatever it
 * finds in RULES.
 */
export const TEXT_DES_YGZB = () =>
  section(
    '远古珍宝规则',
    numbered([
      '消耗红色品质的武将可获得珍宝经验，经验满后自动升星，满星后开启下一件珍宝。',
      '只能消耗从未培养过的红色武将。',
      '使用钱币获得基础经验，使用元宝获得双倍经验。',
      '已获得的珍宝可在珍宝阁中查看。',
    ]),
  );

export const TEXT_DES_CGYX = () =>
  section(
    '传国玉玺规则',
    numbered([
      '天书残卷和词缀可在乱世战场中获得。',
      '残卷可增加天书经验，经验满后天书自动升级，提升上阵武将的属性。',
      '词缀只能写入所属的天书，槽位随天书等级提升而开启。',
      '天书等级达到要求后可激活玉玺，为上阵武将提供加成。',
    ]),
  );

/**
 * The rare boss has a row of its own but is drawn out only by beating the others, so it is left
 * out of the count: six rows with it among them are told as five. The floor for weakness is what
 * the most levels leave over: 10 levels of 0.05 would leave 1 - 0.5, told as 50%.
 */
export const TEXT_DES_LSZC = () =>
  sections(
    section(
      'BOSS挑战',
      numbered([
        `每天${timeOfDay(BATTLEFIELD_DAY.battle)}至${timeOfDay(BATTLEFIELD_DAY.signUp)}开放，共有${bossRows().filter(({ id }) => id !== RARE_BOSS).length}个BOSS，难度越高，奖励越丰厚。`,
        '各服主公均可挑战，两次挑战之间需要冷却。',
        'BOSS被击败后按伤害排名通过邮件发放奖励，完成最后一击者额外获得一份与第一名相同的奖励。',
        '每次击败BOSS，都有机会引出稀有BOSS。',
      ]),
    ),
    section(
      '资源战场',
      numbered([
        `每${GROUPING_LASTS / MINUTE}分钟重新分组，每组有${LORDS.inGroup}名主公和${MONSTERS.length}只怪物。`,
        '主公入场时带有定量残卷，怪物也持有残卷。',
        '战胜怪物或主公，可获得其可抢夺的全部残卷。',
        `每轮分组中，每名主公最多被抢夺${LORDS.losses}次，每只怪物最多被击败${MONSTER_LOSSES}次，达到上限后会有提示。`,
        '怪物分三档强度，越强奖励越多；主公持有的残卷越多，怪物的残卷也越多。',
        '可抢夺的数量在分组开始时确定。',
        `每天最多挑战成功${limits.zhanchangmeiriqiangduocishu()}次。当天累计的残卷在战场关闭后通过邮件发放。`,
      ]),
    ),
    section(
      '投保',
      numbered([
        '可花费元宝为当天的残卷投保。每次投保可抵消一次战败的损失，对方仍会获得奖励。',
        '当天投保次数越多，价格越高，次数每天重置。',
        '投保仅在购买当天有效。',
      ]),
    ),
    section(
      '虚弱',
      numbered([
        `每级虚弱使武将全属性降低${shareText(WEAKNESS.share)}，可以叠加，最低降至原属性的${shareText(1 - WEAKNESS.most * WEAKNESS.share)}。`,
        '每挑战一次BOSS增加1级虚弱，在资源战场挑战失败不会增加。',
        '挑战稀有BOSS不增加虚弱，但已有的虚弱依然生效。',
        `每${WEAKNESS.lasts / MINUTE}分钟恢复1级，使用每日任务奖励的道具可加速恢复。`,
      ]),
    ),
  );

/**
 * The odds test collects each full-width colon followed by a whole percentage on this page, so a
 * rule worded that way would be taken for odds. The order of the three odds matters to it as well.
 */
export const TEXT_DES_HLZP = () =>
  sections(
    section(
      '活动规则',
      numbered([
        `每天可免费转动${limits.huanlezhuanpanmeirichongzhicishu()}次，免费次数每天0:00重置。`,
        '转到的欢乐券可在兑换商店换取道具，兑换次数每天0:00重置。',
        '活动期间累计转动达到指定次数，可领取宝箱奖励。',
      ]),
    ),
    section('概率公示', wheelOdds()),
  );

export function TEXT_DES_XKFZ() {
  const { leaders, others, defeat } = season.POINTS;
  // The places in leaders follow the strength of the three strongest opponents, with the commander
  // first. Reordering the list would give the wrong points to each title.
  const [commander, champion, elite] = leaders;
  // The wording is "more than", hence LEAST_MEMBERS - 1: a minimum of 10 is told as more than 9.
  return section(
    '跨服战规则',
    numbered([
      `每个赛季${limits.kuafuzhansaijishijian()}天，每天进行一轮战斗。`,
      `各赛区联盟战力前${inWords(season.QUALIFYING_PLACES)}的联盟可以参加（本服分为${inWords(season.HOME_REGIONS)}个赛区），参战成员需达到${limits.kuaifuzhandengjixianzhi()}级。`,
      `每天0:00随机匹配对手，联盟成员需多于${season.LEAST_MEMBERS - 1}人；没有匹配到对手的联盟本轮轮空。`,
      `战斗时间为${timeOfDay(season.SEASON_DAY.fight)}至${timeOfDay(season.SEASON_DAY.after)}，出战阵容在开战时锁定，期间不能更换。`,
      `每轮最多挑战${season.CHALLENGES}次，每名对手限1次，每次都可获得积分和奖励。`,
      '对方联盟战力最高的三人依次为统帅、猛将、精锐。',
      `战胜统帅获得积分和霸主令各${commander}，猛将各${champion}，精锐各${elite}，其他成员各${others}；战败各得${defeat}。`,
      `每获胜一次，自身属性都会降低${shareText(season.WEAKENING)}，持续到本轮结束。`,
      '赛季结束时按积分排名，通过邮件发放奖励；联盟奖励只发给获得过积分的成员。',
    ]),
  );
}

/**
 * The daily group matches run from set1 to group2. The time of semi is given for all three
 * knockout rounds, so these have to start at the same hour.
 */
export function TEXT_DES_TXDY() {
  const { set1, group2, semi } = CHAMPIONSHIP_PHASES;
  return section(
    '天下第一规则',
    numbered([
      `赛季开启时按赛区自动分为${GROUPS}个小组，各赛区战力前${GROUP_SIZE}的主公可以参赛。`,
      `小组赛每天${timeOfDay(set1)}至${timeOfDay(group2)}进行，获胜可得积分；积分达到${POINTS_AT_RISK}后，战败会扣除积分。`,
      `各小组积分第一名晋级八强。八强赛、四强赛和决赛在比赛日${timeOfDay(semi)}自动决出胜负。`,
      '每场淘汰赛都可以竞猜。',
      '赛季结束的次日，自动开启新赛季。',
    ]),
  );
}

export function TEXT_DES_QFZB() {
  // A phase is named for those who are left after its round: the round of 64 is fought at final32,
  // and the deciding match at offseason. Each line names the weekday once, so final32 and final16,
  // quarter and semi, and finals and offseason must pair up on the same day.
  const { final64, final32, final16, quarter, semi, finals, offseason } = ALL_SERVER_PHASES;
  // The seats must divide evenly by GROUPS, or the page would show a fraction of a lord per group.
  const seats = seatsOf(ALL_SERVER);
  return section(
    '最强争霸规则',
    [
      `每${timeOfWeek(final64)}选出全服战力最高的${seats}名主公，随机分为${GROUPS}组，每组${seats / GROUPS}人。`,
      `${timeOfWeek(final32)}进行64强赛，${timeOfDay(final16)}进行32强赛。`,
      `${timeOfWeek(quarter)}进行16强赛，${timeOfDay(semi)}进行8强赛。`,
      `${timeOfWeek(finals)}进行4强赛，${timeOfDay(offseason)}进行决赛。`,
      '所有主公都可以竞猜每一场比赛。',
      '冠军产生后，排名奖励通过邮件发放。',
    ].map((rule) => `●${rule}`),
  );
}

/**
 * The moment might both closes the first stage and hands out its ranking rewards, so moving it
 * changes two sentences together.
 */
export const TEXT_DES_BWDH = () =>
  shortPage([
    '比武大会分为勇武对决和神威夺魁两个阶段。',
    `勇武对决每${timeOfWeek(TOURNAMENT_WEEK.valour)}至${timeOfWeek(TOURNAMENT_WEEK.might)}开放，刷新可以更换对手。`,
    `${timeOfWeek(TOURNAMENT_WEEK.might)}发放勇武对决的排名奖励，前${TOP_PLACES.end}名晋级神威夺魁。`,
    '比武大会是分组进行的跨服比赛，对手来自同组的其他服务器。',
  ]);

/**
 * Fixed wording throughout: the levels that unlock the places are not named, so they can change
 * without touching this page.
 */
export const TEXT_DES_ZHUZHAN = () =>
  shortPage([
    '主公等级达到要求解锁对应助战位',
    '助战武将可与阵容触发羁绊效果',
    '黄品质以上武将升阶可提升助战全属性加成',
  ]);
