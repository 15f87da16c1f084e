import type { FightScript } from '@/battle/script';
import { Command, int32, json, part } from '@/core/net';
import type { Reward } from '@/core/session';

export const GGZJ_CMD_TYPE = { TYPE_战斗: 0, TYPE_扫荡: 1, TYPE_重置: 2, TYPE_获取信息: 3, TYPE_排行榜: 4 } as const;

export interface TowerRecord {
  /** The highest floor cleared today, and ever. */
  today_rec: number;
  mac_rec: number;
  reset_count: number;
}

const script = json<FightScript>();
const record = json<TowerRecord>();

/** 1 is a victory, 2 and 3 are defeats, 6 is a floor that is not the next one. */
export const TOWER_FIGHT = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_战斗, {
  request: { floor: int32 },
  reply: { 1: { script, rewards: json<Reward[]>(), record }, 2: { script }, 3: { script } },
});

export const TOWER_INFO = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_获取信息, { reply: { 1: { record } } });
