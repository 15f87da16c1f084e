import type { FightScript } from '@/core/fightScript';
import type { SoldierLine } from '@/core/heroes/records';
import type { RankRow, VipRow } from '@/core/playerTables';
import type {
  Avatar,
  BestGangRewards,
  ChatRecord,
  GangRecord,
  LevelRush,
  Levy,
  MainTask,
  OfflineReward,
  OnlineReward,
  RedPointTable,
  StageRush,
  Worship,
} from '@/core/records';
import type { StageRow } from '@/core/stages';
import { total } from './hold';
import { fightInfo, role } from './lineUp';
import { lastingState, roleState, state } from './state';

const counter = () => total(() => 0);
const chatLines = () => state<readonly ChatRecord[]>(() => []);

/** The logged-in player. Every member is a state: read it with `get`, follow it with `watch`. */
export const gameData = {
  userName: lastingState(''),
  player: {
    userId: lastingState(0),
    serverId: lastingState(0),
    serverName: lastingState(''),
    serverIP: lastingState(''),
    serverLoginTime: lastingState(0n),
    serverToken: lastingState(''),
    playerId: state(() => 0),
    playerIp: state(() => ''),
    /** The id that other players see. */
    code: state(() => ''),
    playerName: state(() => ''),
    playerPic: state<Avatar>(() => ({})),
  },
  game: {
    playerLv: total(() => 1),
    /** Within the level. */
    playerExp: counter(),
    /** The level up to which unlocked functions have been announced. */
    playerLastLv: state(() => 0),
    playerVipLv: counter(),
    playerVipExp: counter(),
    playerVipData: state<VipRow>(),
    fightValue: counter(),
    fightInfo,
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
    payinfo: state(() => '{}'),
    levy: state<Levy>(),
    soldierInfo: state<readonly SoldierLine[]>(() => []),
    officialData: state<RankRow>(),
    mainTaskInfo: roleState<MainTask>(),
    /** Sweeps used today. */
    sweepNum: state(() => 0),
    gangId: state(() => 0),
    gangInfo: state<GangRecord>(),
    /** 0 member, 1 vice leader, 2 leader. */
    gangOffical: state(() => 0),
  },
  map: {
    curMap: state(() => -1),
    curMapData: state<StageRow>(),
    /** The last change of stage led into another city; cleared when the stage fight ends. */
    changeBigMap: state(() => false),
    /** Waves cleared on the current stage. */
    curStep: state(() => 0),
    holderName: state(() => ''),
    /** The idle battle's script. */
    autobattle: state<FightScript>(),
    /** A stage fight is playing. */
    battlePlay: state(() => false),
    isAutoBattle: state<0 | 1>(() => 0),
    cityRewardArray: state<readonly number[]>(() => []),
  },
  role,
  chatList: { world: chatLines(), server: chatLines(), gang: chatLines(), system: chatLines() },
  offlineReward: state<OfflineReward>(),
  bestGang: roleState<{ canMobai: boolean; getDay: number; json?: BestGangRewards }>(() => ({
    canMobai: false,
    getDay: -1,
  })),
  onlineReward: roleState<OnlineReward>(),
  supremeGiftInfo: roleState<unknown>(),
  xscjInfo: state<LevelRush>(),
  cglbInfo: state<StageRush>(),
};

/** False while a login record replaces the session: what changes then is no news to celebrate. */
export const isSessionLoaded = lastingState(false);
/** 1 from the first entry of a role until it has been named. */
export const isNewPlayer = lastingState(0);
/** Rich text. */
export const AnnounceStr = lastingState('');

/** By `TIP_TYPE`. */
export const TipRedPoints = roleState<RedPointTable>(() => ({}));
export const RankRedPoint = state<Worship>(() => ({}));
/** By activity type: whether it is open. */
export const ActStatus = roleState<Readonly<Record<number, boolean | undefined>>>(() => ({}));

/** Dots that stay until the first visit of this run. */
export const gameFirstRed = lastingState({
  JIANGSHAN: true,
  YK: true,
  CZJJ: true,
  ZZSG: true,
  JDFS: true,
  JQHD: true,
  HPHD: true,
});
