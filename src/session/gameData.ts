import type { FightScript } from '@/core/fightScript';
import type { FightInfo, SoldierLine } from '@/core/heroes/records';
import type { RankRow, VipRow } from '@/core/playerTables';
import type {
  Avatar,
  BestGangRewards,
  ChatRecord,
  GangRecord,
  LevelRush,
  Levy,
  LoginRecord,
  MainTask,
  OfflineReward,
  OnlineReward,
  RedPointTable,
  StageRush,
  Worship,
} from '@/core/records';
import type { StageRow } from '@/core/stages';
import { total } from './hold';
import { loginState, resetAllState, roleState, state } from './state';

const counter = () => total(() => 0);
const chatLines = () => loginState<readonly ChatRecord[]>(() => []);

/**
 * The logged-in player. Every member is a state: read it with `get`, follow it with `watch`. His line-up, which takes tables,
 * is in `lineUp.ts`.
 */
export const gameData = {
  userName: state(''),
  player: {
    userId: state(0),
    serverId: state(0),
    serverName: state(''),
    serverIP: state(''),
    serverLoginTime: state(0n),
    serverToken: state(''),
    playerId: loginState(() => 0),
    playerIp: loginState(() => ''),
    /** The id that other players see. */
    code: loginState(() => ''),
    playerName: loginState(() => ''),
    playerPic: loginState<Avatar>(() => ({})),
  },
  game: {
    playerLv: total(() => 1),
    /** Within the level. */
    playerExp: counter(),
    /** The level up to which unlocked functions have been announced. */
    playerLastLv: roleState(() => 0),
    playerVipLv: counter(),
    playerVipExp: counter(),
    playerVipData: loginState<VipRow>(),
    fightValue: counter(),
    /** The server's totals of the line-up heroes. */
    fightInfo: loginState<readonly FightInfo[]>(() => []),
    diamondNum: counter(),
    silverNum: counter(),
    heroExp: counter(),
    campExp: counter(),
    honorNum: counter(),
    exploitNum: counter(),
    tianYunNum: counter(),
    wuShuangNum: counter(),
    JinDingtNum: counter(),
    GongXianNum: counter(),
    BaZhuLingNum: counter(),
    YongWuNum: counter(),
    ShenWeiNum: counter(),
    JianYuanNum: counter(),
    /** JSON text: recharge id to whether it was bought. */
    payinfo: loginState(() => '{}'),
    levy: loginState<Levy>(),
    soldierInfo: loginState<readonly SoldierLine[]>(() => []),
    officialData: loginState<RankRow>(),
    mainTaskInfo: roleState<MainTask>(),
    /** Sweeps used today. */
    sweepNum: loginState(() => 0),
    gangId: loginState(() => 0),
    gangInfo: loginState<GangRecord>(),
    /** 0 member, 1 vice leader, 2 leader. */
    gangOffical: loginState(() => 0),
  },
  map: {
    curMap: loginState(() => -1),
    curMapData: loginState<StageRow>(),
    /** The last change of stage led into another city; cleared when the stage fight ends. */
    changeBigMap: loginState(() => false),
    /** Waves cleared on the current stage. */
    curStep: loginState(() => 0),
    holderName: loginState(() => ''),
    /** The idle battle's script. */
    autobattle: loginState<FightScript>(),
    /** A stage fight is playing. */
    battlePlay: loginState(() => false),
    isAutoBattle: loginState<0 | 1>(() => 0),
    cityRewardArray: loginState<readonly number[]>(() => []),
  },
  chatList: { world: chatLines(), server: chatLines(), gang: chatLines(), system: chatLines() },
  offlineReward: loginState<OfflineReward>(),
  bestGang: roleState<{ canMobai: boolean; getDay: number; json?: BestGangRewards }>(() => ({
    canMobai: false,
    getDay: -1,
  })),
  onlineReward: roleState<OnlineReward>(),
  supremeGiftInfo: roleState<unknown>(),
  xscjInfo: loginState<LevelRush>(),
  cglbInfo: loginState<StageRush>(),
};

/** False while a login record replaces the session: what changes then is no news to celebrate. */
export const isSessionLoaded = state(false);
/** From the opening of the main scene to the end of its session. What would pop up at any other time is kept for it. */
export const isInPlay = state(false);
/** 1 from the first entry of a role until it has been named. */
export const isNewPlayer = state(0);
/** Rich text. */
export const AnnounceStr = state('');

/** By `TIP_TYPE`. */
export const TipRedPoints = roleState<RedPointTable>(() => ({}));
export const RankRedPoint = loginState<Worship>(() => ({}));
/** By activity type: whether it is open. */
export const ActStatus = roleState<Readonly<Record<number, boolean | undefined>>>(() => ({}));

/** Dots that stay until the first visit of this run. */
export const gameFirstRed = state({
  JIANGSHAN: true,
  YK: true,
  CZJJ: true,
  ZZSG: true,
  JDFS: true,
  JQHD: true,
  HPHD: true,
});

/** Forgets the role; the account and the chosen server stay. */
export function initGameData() {
  isSessionLoaded.set(false);
  resetAllState();
}

let fill = (_record: LoginRecord): void => {
  throw new Error('The code of the features has not come yet');
};

/** Names who reads a login record. That takes tables and rules, which come with the features' code. */
export function fillSessionThrough(load: typeof fill) {
  fill = load;
}

/** Throws when the record is broken. */
export const fillSession = (record: LoginRecord) => fill(record);
