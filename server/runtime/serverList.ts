import { SERVER_STATE, type ServerRecord } from '@/login/messages';
import { type InTurn, worldDay } from '../core/player';

const NAMES = [
  '桃园结义',
  '群雄逐鹿',
  '青梅煮酒',
  '千里单骑',
  '官渡之战',
  '三顾茅庐',
  '隆中对策',
  '火烧博望',
  '长坂雄风',
  '舌战群儒',
  '草船借箭',
  '赤壁东风',
  '华容古道',
  '铜雀春深',
  '单刀赴会',
  '威震逍遥',
  '定军扬威',
  '水淹七军',
  '白衣渡江',
  '火烧连营',
  '七擒孟获',
  '六出祁山',
  '空城抚琴',
  '星落五丈',
  '三分归一',
];
const LAST_MERGED = 10;
/** For so many days after the world's opening the last server counts as new. */
const NEW_FOR = 14;

/** Full on purpose: whoever enters it waits in a queue. */
export const CROWDED_SERVER = 23;
export const RECOMMENDED_SERVER = NAMES.length;

function stateOf(sid: number) {
  if (sid === 7 || sid === 21) return SERVER_STATE.MAINTENANCE;
  if (sid === RECOMMENDED_SERVER) return SERVER_STATE.NEW;
  return sid === CROWDED_SERVER || sid % 3 === 1 ? SERVER_STATE.BUSY : SERVER_STATE.SMOOTH;
}

/** Newest first. They all lead to this one process, each with roles of its own. */
export const SERVERS: ServerRecord[] = NAMES.map((name, index) => {
  const sid = index + 1;
  return { sid, name: `${sid}区 ${name}`, state: stateOf(sid), ismerge: sid <= LAST_MERGED ? 1 : 0 };
}).reverse();

export const hasNewServer = (at: InTurn) => worldDay(at) < NEW_FOR;

/** As the client is told of them. */
export const serversNow = (at: InTurn) =>
  SERVERS.map((server) =>
    server.state === SERVER_STATE.NEW && !hasNewServer(at) ? { ...server, state: SERVER_STATE.SMOOTH } : server,
  );
