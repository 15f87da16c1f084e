/** How often, from which level on and for how many diamonds a player may do things. The server insists on it. */
const { floor, max, min, round } = Math;

// Campaign

/** Auto battle is free for everybody beyond this stage. */
export const tongguanguanqiaID = () => 1035;
/** VIP level that allows auto battle earlier. */
export const zidongzhandouvip = () => 6;
/** From this player level on, fights can be skipped. */
export const tiaoguozhandoudengji = () => 26;
/** A VIP of this level can skip fights earlier. */
export const tiaoguozhandouvip = () => 6;
/** The stage from which sweeping is offered. */
export const saodanggongnengchuxianguanka = () => 1021;
/** For how many hours of absence a player earns at the most. */
export const lixianshouyi = (vipLevel: number) => (vipLevel >= 7 ? 12 : 6);
/** Seconds on the clock of a duel. */
export const fubenzhandoushijian = () => 60;
/** Chance in a hundred that a fighting hero speaks. */
export const zhandouzhongqipao = () => 10;
/** Chance in a hundred that a hero speaks on a kill or on death. */
export const zhandouqipao = () => 10;

// Trials

/** How often a day each chapter is free. */
export const fubenmianfeicishu = (chapter: number) => [4, 4, 2, 2, 4, 4, 4, 4][chapter - 1] ?? 0;
/** Price of one campaign-trial attempt. */
export const fubengoumaicishuhuafei = () => 5;
/** Price of resetting the tower. */
export const patachongzhihuafei = () => 300;

// Arena

/** Free arena fights a day. */
export const jingjichangmianfeicishu = () => 5;
/** Price of one arena fight. */
export const jingjichanggoumaijiage = () => 5;
/** Free opponent refreshes a day. */
export const jingjichangmianfeishuaxin = () => 3;
/** Price of one opponent refresh. */
export const jingjichanggoumaishuaxinjiage = () => 5;
/** Neither valour duels nor the divine-might ladder save up more attempts than this. */
export const yongwuchanggoumaicishushangxian = () => 10;
/** What the n-th extra valour duel of a day costs. */
export const yongwuchanggoumaicishuhaufei = (n: number) => 3 + n;
/** What the n-th extra challenge of the divine-might ladder costs. */
export const sehnweichanggoumaicishuhaufei = (n: number) => 3 + n;
/** Price of the n-th refresh of valour-duel opponents. */
export const yongwuchangshuaxinduishouhaufei = (n: number) => min(max(2 * (n - 11), 0), 10);
/** Points for beating an opponent of that level. */
export const yongwuchangjifenhuode = (level: number) => level - 70 + 30;
/** Valour for beating an opponent of that level. */
export const yongwuchangyongwuhuode = (level: number) => floor(0.25 * (level - 75)) + 65;
/** VIP level that allows skipping valour duels. */
export const yongwuchangtiaoguozhandouvip = () => 8;
/** Player level that allows skipping valour duels. */
export const yongwuchangtiaoguozhandoulv = () => 100;

// Alliance and its wars

/** Price of founding an alliance. */
export const chuangjianlianmengyuanbao = () => 100;
/** Founders need this VIP level. */
export const chuangjianlianmengvip = () => 6;
/** Patrol attempt cap. */
export const lianmengxunchacishushangxian = () => 5;
/** Minutes until a patrol attempt comes back. */
export const lianmengxunchacishuhuifushijian = () => 60;
/** Minutes until a patrol chest opens. */
export const lianmengxunchabaoxiangshijian = () => 30;
/** Invitations per patrol event. */
export const lianmengxunchazuduiyaoqingcishushangxian = () => 3;
/** Alliance-boss challenges a day. */
export const lianmengbosstiaozhancishu = () => 10;
/** The contribution that a level of an alliance skill costs. */
export const lianmengjinengshengji = (level: number, consume: number) => round(consume * 1.06 ** level);
/** Price of a recruiting message. */
export const lianmengzhaomuhuafei = () => 15;
/** Only members of this level march to the cross-server war. */
export const kuaifuzhandengjixianzhi = () => 50;
/** How many days a season of the cross-server war has. */
export const kuafuzhansaijishijian = () => 7;
/** Price of 10000 war funds. */
export const lianmengzhanbuchongzijinbilv = () => 20;
/** Blood-war challenges a day. */
export const xinmengzhanmeiritiaozhancishu = () => 10;
/** Price of the n-th bought blood-war challenge. */
export const xinmengzhangoumaitiaozhancishuhuafei = (n: number) => min(6 * n, 180);
/** Player level needed for the one-tap city attack. */
export const yijiangonchengdengji = () => 100;
/** Price of the day's n-th battlefield insurance. */
export const zhanchangtoubaohuafei = (n: number) => min(300 * n, 3000);
/** Insurances a day. */
export const zhanchangtoubaomeirishangxian = () => 10;
/** Lootings a day. */
export const zhanchangmeiriqiangduocishu = () => 30;

// Events

/** Rebellion attempt cap. */
export const panluancishu = () => 10;
/** Price of one rebellion attempt. */
export const panluancishujiage = () => 5;
/** Seconds on the clock of a rebellion fight. */
export const panluanshichang = () => 30;
/** Treasure-contest attempt cap. */
export const duobaocishushangxian = () => 20;
/** Price of one treasure-contest attempt. */
export const duobaocishugoumaijiage = () => 2;
/** Talisman-plunder attempt cap. */
export const fuwenqiangduocishu = () => 10;
/** Price of one talisman-plunder attempt. */
export const fuwenqiangduogoumaicishujiage = () => 5;
/** VIP level at which a plunder win gives all three rewards. */
export const fuwenqiangduogquanhuode = () => 15;
/** Price of attacking the capital again at once. */
export const baoweiluoyangshuaxinjiage = () => 20;

// Championships

/** Group-stage challenges a day. */
export const tianxiadiyijifentiaozhancishu = () => 10;
/** Price of the next refresh of group-stage opponents. */
export const tianxiadiyishuaxinduishouhaufei = (done: number) => min(max(2 * (done - 3), 0), 10);

// Shop and summon

/** Price of summons. */
export const zhaomu = (count: number) => 4000 * count;
/** Price of summons on the server's opening day. */
export const kaifushourizhaomu = (count: number) => 3200 * count;
/** The quality that a summon's guarantee brings. */
export const baodikapinzhi = () => 5;
/** Hours until the free summon comes back. */
export const lengqueshijian = () => 24;
/** Tickets for a common summon. */
export const putongzhaomuxiaohao = () => 1;
/** How many prizes of a tenfold summon may come doubled. */
export const shilianbaojishangxian = () => 5;
/** The extra chance of a doubled hero summon after n summons. */
export const zhaomubaojifujia = (n: number) => 2 * [10, 30, 60, 100].filter((step) => n > step).length;
/** The extra chance of a doubled equipment summon after n summons. */
export const xunbaobaojifujia = zhaomubaojifujia;
/** Seconds until a fame point comes back. */
export const zhaolanhuafeihiufushijian = () => 300;
/** Combat power advertised for the first recharge. */
export const shouchongzhanlitisheng = () => 3555;

// Social

/** Price of a new name. */
export const gaiminghaufei = () => 500;
/** Price of a world-chat message. */
export const liaotianhuafei = () => 1;
/** Player level needed to chat. */
export const quanfuliaotiandengjixianzhi = () => 20;
/** VIP level from which world chat has no daily limit. */
export const quanfulaiotianvipdengji = () => 11;
/** World-chat messages a day for everybody else. */
export const quanfuliaotianmianfeicishu = () => 2;

// City

/** Price of a levy token. */
export const zhengshoulingjiage = () => 10;
/** VIP level that unlocks the one-tap levy. */
export const yijianzhengshoutiaojian1 = () => 5;
/** Player level that unlocks the one-tap levy. */
export const yijianzhengshoutiaojian2 = () => 50;
/** Bounty quests a day. */
export const huangbangmeirishangxiancishu = () => 10;
/** When bounties are posted, as JSON text of hour/minute/second. */
export const huangbangshuaxinshijian = () => JSON.stringify(['08/00/00', '12/00/00', '20/00/00']);

// Activities

/** The growth fund is sold from this VIP level on. */
export const chengzhangjijinvip = () => 12;
/** Price of the growth fund. */
export const chengzhangjijinhuafei = () => 1000;
/** Price of the next silver exchange. */
export const duihuanqianbi = (done: number) => 30 * min(1 + floor(0.1 * (done + 1)), 20);
/** What hero experience costs in the next exchange. */
export const duihuanwujiangjingyan = (done: number) => duihuanqianbi(done);
/** VIP level needed for the first investment plan. */
export const zizhushangguvipdengji1 = () => 11;
/** Price of the first investment plan. */
export const zizhushangguhuafei1 = () => 5000;
/** Advertised return of the first investment plan. */
export const zizhushangguzonghuode1 = () => 70000;
/** VIP level needed for the second investment plan. */
export const zizhushangguvipdengji2 = () => 12;
/** Price of the second investment plan. */
export const zizhushangguhuafei2 = () => 20000;
/** Advertised return of the second investment plan. */
export const zizhushangguzonghuode2 = () => 300000;
/** The wheel's free spins each day. */
export const huanlezhuanpanmeirichongzhicishu = () => 10;
/** Diamonds to spend to enter the spending rank. */
export const fufeipaihangzuidixiaofei = () => 20000;
/** Dice given each day. */
export const fujiatianxiameirizengsongcishu = () => 3;
/** Whack-game coins given each day. */
export const dadishumeirizengsongcishu = () => 3;
