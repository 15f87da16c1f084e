import { documentIn } from '@/core/net';
import type { LoginRecord } from '@/core/records';
import { currencyCounters } from './currencies';
import { fillSessionThrough, gameData, isSessionLoaded, RankRedPoint } from './gameData';
import { showAllTotals } from './hold';
import { releasePushes } from './line/dispatch';
import { InitRoleData } from './lineUp';
import { setCurMapId, setGangData, setOfficalId, setPlayerLvAndExp, setVipLvAndExp } from './setters';
import { resetAllState, resetLoginState } from './state';
import { announcedLevel } from './unlocks';
import { claimUntold } from './untold';

/** What a server has left out was nothing. */
const UNTOLD = {
  ip: '',
  code: '',
  name: '',
  payinfo: '{}',
  mapwinner: '',
  level: 1,
  exp: 0,
  oldlevel: 0,
  viplv: 0,
  vipexp: 0,
  ranklv: 0,
  fight_all: 0,
  step: 0,
  wipemapused: 0,
  unionoffical: 0,
} satisfies Partial<LoginRecord>;

/** Replaces the session; of the same role, what only pushes tell stays. Throws when the record is broken. */
export function loadGameData(told: LoginRecord) {
  const record = { ...UNTOLD, ...told };
  if (!record.pid) throw new Error('The login record names no role');
  const { player, game, map } = gameData;
  // Logging out clears the switch. A line that comes back must not end the march of a player who has walked away.
  const isAutoBattle = map.isAutoBattle.get();
  isSessionLoaded.set(false);
  if (record.pid === player.playerId.get()) resetLoginState();
  else resetAllState();
  const [sid, account] = [player.serverId.get(), player.userId.get()];
  // Two worlds that take turns at one address number their roles alike, but not their accounts.
  claimUntold(`${sid} ${account} ${record.pid}`);
  map.isAutoBattle.set(isAutoBattle);
  // What was pushed ahead of the record belongs to the new session; where both speak, the record is the later word.
  releasePushes();

  player.playerIp.set(record.ip);
  player.playerId.set(record.pid);
  player.code.set(record.code);
  player.playerName.set(record.name);
  player.playerPic.set(documentIn(record.head, {}));

  setPlayerLvAndExp(record.level, record.exp);
  setVipLvAndExp(record.viplv, record.vipexp);
  setOfficalId(record.ranklv);
  for (const { key, counter } of currencyCounters) counter.set(Number(record[key] ?? 0));
  // An answer that was lost with the line may have raised him.
  game.playerLastLv.update((announced) => announcedLevel.get() ?? Math.min(announced || Infinity, record.oldlevel));
  game.payinfo.set(record.payinfo);
  game.levy.set(documentIn(record.levy, undefined));
  RankRedPoint.set(documentIn(record.worship, {}));

  game.fightValue.set(record.fight_all);
  game.fightInfo.set(documentIn(record.fight, []));
  game.soldierInfo.set(documentIn(record.soldierinfo, []));
  InitRoleData(record.formation);

  setCurMapId(record.nextmapid);
  map.holderName.set(record.mapwinner);
  map.curStep.set(record.step);
  map.cityRewardArray.set(documentIn(record.gettedmapid, []));
  map.autobattle.set(documentIn(record.autobattle, undefined));
  game.sweepNum.set(record.wipemapused);
  gameData.offlineReward.set(record.offlinereward);

  if (record.punion) setGangData(record.punion);
  game.gangOffical.set(record.unionoffical);
  showAllTotals();
  isSessionLoaded.set(true);
}

fillSessionThrough(loadGameData);
