/** The mail that waits for the account that has seen everything: more than a page. */
import { diamonds, heroExp, type Reward, silver } from '@/core/rewards';
import { general } from '../../../data/roster';

/**
 * One mail as `LETTERS` hands it on. Without `rewards` there is only something to read.
 */
interface Letter {
  title: string;
  text: string;
  rewards?: Reward[];
}

/**
 * These three arrays are shared: each letter that names one points to the same array, not to a
 * copy. Changing one in place would change all the letters that use it, so give a letter with
 * different contents an array of its own, as the last of `FROM_OTHERS` has.
 */
const COINS = [silver(100_000)];
/**
 * Two rewards in one mail: 50,000 silver and 20,000 hero experience.
 */
const PROVISIONS = [silver(50_000), heroExp(20_000)];
const INGOTS = [diamonds(150)];

/** From each of his generals, as each of them would write. */
const FROM_GENERALS: [key: string, text: string, rewards?: Reward[]][] = [
  ['liaohua', '末将又领了先锋。旁人问我怎么还在最前头，我说前头凉快。'],
  ['chengyuanzhi', '黄巾散了，承蒙主公收留。俺别的不会，站在前面还行。'],
  ['zhangliang', '谢主公赏饭。昨夜营中的帐篷是自己飞走的，与人公将军无关。'],
  ['zhangjiao', '贫道夜观天象，主公近日必有财运。若是没有，便算这一封。', COINS],
  ['zumao', '红头巾已经洗净收好。主公若遇追兵只管拿去，我戴着跑得快。'],
  ['lidian', '近日借了军中半车书，读完便还。前方林深草密，请主公提防埋伏。'],
  ['zhoucang', '将军的刀俺每天擦三遍。擦刀得了赏钱，俺用不着，都给主公。', COINS],
  ['handang', '老夫跟过孙家三代，给孙家以外的人写信，还是头一回。弓弦换了新的，随时听调。'],
  ['panfeng', '主公勿念，我去去就回。此信是三天前写的，若还没回，请再等等。'],
  ['yujin', '营寨已照图扎好，壕深七尺，口令一夜一换。主公进营，也请先报口令。'],
  ['lusu', '家中有两仓米，先搬一仓到军前。荆州是借的，米也是借的，请主公一并记着。', PROVISIONS],
  ['lingtong', '甘兴霸今日又从我帐前走过，我忍住了。请主公记我一功。'],
  ['guanping', '父亲读《春秋》又到三更，孩儿劝不动。请主公来信劝一句。'],
  ['liru', '新配了一壶酒，请主公过目。只是过目，千万莫要入口。'],
  ['sunquan', '今日射得猛虎一只。虎皮太大，信里装不下，折成元宝奉上。', INGOTS],
  ['xuhuang', '敌营外的鹿角共有十重，已经数清。明日天亮之前，替主公开一条路。'],
  ['zhanghe', '此地水源在山下，万万不可上山扎营。旁人听不进去，主公一定要听。'],
  ['weiyan', '请给我五千精兵，十日便到长安。丞相若是问起，就说是主公的主意。'],
  ['menghuo', '这回是真服了。南中土产装了两车，路上被大象吃掉一车，余下的请收好。', PROVISIONS],
  ['zhangbao', '昨日的雷是我召的，今日的不是。晾在外面的衣裳，请主公自己收。'],
  ['huanggai', '背上的伤已经结痂，可以骑马了。船上柴草也已备齐，只等一阵东南风。'],
  ['huaxiong', '近来总有人当着我的面温酒，末将很是不安。请主公下令，改喝茶。'],
  ['taishici', '答应主公的事，日落之前必定办到。神亭岭所获，你我一人一半。', COINS],
  ['zhangliao', '合肥有我和李典守着，主公尽管安睡。江东的孩子们，今晚也该睡得着。'],
  ['machao', '西凉新到了一批好马，最烈的那匹，我已替主公骑熟。'],
  ['huangzhong', '有人说我老了，我请他来比拉弓，他没敢来。饭量照旧，主公放心。'],
  ['dongzhuo', '郿坞的粮食够吃三十年，太医却叫老夫少吃。分些给你，不必谢。', PROVISIONS],
  ['yuanshao', '此信改了九稿，仍觉不妥。至于要说的事，容我与众谋士再议。'],
  ['luxun', '连营不可太密，林边不可久驻。此事我最有心得，只是当时站在对面。'],
  ['caocao', '前面真有一片梅林，我已派人看过。梅子熟时煮酒，请来论一论英雄。'],
  ['guojia', '主公必胜的道理共有十条，我写到了第七条。剩下三条，容我睡醒再写。'],
  ['ganning', '昨夜带一百人去敌营走了走，一个不少地回来了。顺手带的，请主公收下。', COINS],
  ['xiahoudun', '一只眼看路，足够了。只求主公别再让人往我帐里送镜子。'],
  ['sunce', '江东已定，手又痒了。公瑾说先安民，主公说先打哪儿？'],
  ['diaochan', '营中伤兵大多好了，都说是看了歌舞的缘故。今夜月色甚好，愿主公也歇一歇。'],
  ['simayi', '臣近来腿脚不便，起不了身。主公若有大用，臣明日便好。'],
  ['huangyueying', '木牛改好了，能自己上坡。今日它驮来的东西，都是给主公的。', PROVISIONS],
  ['zhouyu', '新谱了一支曲子，里面藏着一个错音。主公若听得出来，我当面奉茶。'],
  ['lvbu', '赤兔近来挑嘴，只吃最好的草料。我倒不挑，有仗打就行。'],
  ['dianwei', '双戟就枕在头下，谁也偷不走。帐外有我，主公只管安睡。'],
  ['daqiao', '新缝的冬衣已送往军前。有几件针脚歪了，是妹妹缝的，请多担待。'],
  ['xiaoqiao', '姐姐不许我上阵，我就写信！窗外的花落了，捡了最好看的一片给主公。'],
  ['sunshangxiang', '又有三名侍女箭术出师。主公帐下哪位将军不服，请他来比。'],
  ['zhaoyun', '往来七趟，幸不辱命。途中拾得军资若干，一文未动，请主公清点。', COINS],
  ['mayunlu', '今早赢了兄长一枪，他非说是风大。请主公作证，今天没有风。'],
  ['pangtong', '县中积压百日的公文，半日已经断完。余下半日无事，请主公派些难的。'],
  ['xuchu', '俺把那两头牛倒着拖回来了。牛的主人谢俺，俺说是主公叫拖的。'],
  ['zhenji', '洛水初结薄冰，大军渡河请走上游。沿岸已命人插好标记。'],
  ['guanyu', '连日所得封赏，已悉数封存，一件未取。今遣人送还，请主公查收。', INGOTS],
  ['lvmeng', '近日读完了《孙子》，又借了三卷史书。下回相见，请主公刮目。'],
  ['huatuo', '主公久坐看军报，肩颈必定酸痛。五禽戏每日一遍，早睡便是良药。'],
  ['jiangwei', '北伐的地图又画了一张，这回走另一条路。丞相若在，想必也会点头。'],
  ['liubei', '今年收成好，乡亲们托我带些新米来。备不敢独享，请主公一同尝尝。', PROVISIONS],
  ['zhugeliang', '锦囊一个，请到紧要关头再拆。亮已算定，主公此刻就在拆。', INGOTS],
  ['zhangfei', '大哥不让俺喝酒，俺把酒钱都省下来了。主公拿去，别告诉大哥！', COINS],
];

/**
 * These carry their own titles, whereas the generals' letters get theirs from the roster. The last
 * one holds three kinds of reward, so it shows how a mail with several looks.
 */
const FROM_OTHERS: Letter[] = [
  { title: '斥候急报', text: '前方城池守备森严，守将勇猛。请主公强化装备、提升武将之后再行进兵。' },
  { title: '粮草已至', text: '后方押运的粮草已平安抵达大营，请主公清点。', rewards: COINS },
  { title: '维护补偿', text: '服务器维护已经结束，让主公久等了。些许薄礼，还请笑纳。', rewards: INGOTS },
  { title: '百姓劳军', text: '主公所过之处秋毫无犯，乡中父老箪食壶浆，特来劳军。', rewards: PROVISIONS },
  {
    title: '朝廷封赏',
    text: '主公讨贼有功，威震四方。天子闻之大悦，特遣使者持节犒赏三军。望主公再接再厉，早日匡扶社稷。',
    rewards: [diamonds(300), silver(300_000), heroExp(60_000)],
  },
];

/**
 * Built once, when the module loads, so each key must be one that `general` knows by then. The
 * entry for 'zhangfei' becomes a letter titled with his roster name followed by 来信, carrying the
 * 100,000 silver of `COINS`; an entry of only two parts leaves `rewards` undefined. The order here
 * is the order of sending: the mails from others first, then the generals as they stand in the
 * table.
 */
export const LETTERS: Letter[] = [
  ...FROM_OTHERS,
  ...FROM_GENERALS.map(([key, text, rewards]) => ({ title: `${general(key).name}来信`, text, rewards })),
];
