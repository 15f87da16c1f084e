import { CMD_ARENA_FIGHT } from '@/arena/messages';
import { CMD_WF_BRAVE_FIGHT } from '@/arena/tournament/messages';
import { HOUR, serverDay } from '@/core/clock';
import type { CommandDefinition } from '@/core/net';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_LFQD_FIGHT, CMD_QXZL_FIGHT } from '@/events/contests/messages';
import { CMD_KRUV_FIGHT } from '@/trials/chapters/messages';
import { CMD_ZSFB_FIGHT } from '@/trials/dungeon/messages';
import { TOWER_FIGHT } from '@/trials/tower/messages';
import { combatPower, profile } from '../../server/core';
import type { TestClient } from '../../server/testing';
import type { Rivalry } from './Rivalry';

/**
 * Where somebody must be beaten. In the other events whatever he does pays, or a weaker opponent stands beside; and the
 * championships begin for him only when he is among the strongest.
 */
const FIGHTS = new Map<number, CommandDefinition>([
  [FUNCTION_OPEN.TYPE_过关斩将, TOWER_FIGHT],
  [FUNCTION_OPEN.TYPE_酪团战役, CMD_KRUV_FIGHT],
  [FUNCTION_OPEN.TYPE_竞技场, CMD_ARENA_FIGHT],
  [FUNCTION_OPEN.TYPE_群雄逐鹿, CMD_QXZL_FIGHT],
  [FUNCTION_OPEN.TYPE_正史副本, CMD_ZSFB_FIGHT],
  [FUNCTION_OPEN.TYPE_灵符争夺, CMD_LFQD_FIGHT],
  [FUNCTION_OPEN.TYPE_比武大会, CMD_WF_BRAVE_FIGHT],
]);

const FIRST_POWERS = new Map<number, () => number | undefined>([
  [FUNCTION_OPEN.TYPE_过关斩将, () => tableRows(res.Json.JSON_ggzj)[0]?.dps],
  [FUNCTION_OPEN.TYPE_酪团战役, () => tableRows(res.Json.JSON_kruv)[0]?.dps.at(-1)],
  [FUNCTION_OPEN.TYPE_正史副本, () => tableRows(res.Json.JSON_zsfb)[0]?.dps],
]);

interface Opened {
  name: string;
  level: number;
  power: number;
  at: number;
  /** What the table names. The others' opponents are about as strong as he is. */
  asked: number | undefined;
  des: string;
  foughtAt?: number;
  wonAt?: number;
}

/** Holds each function that a level opens against the power that the player has by then. */
export class Unlocks {
  private readonly opened = new Map<number, Opened>();
  private level = 0;

  constructor(
    private readonly client: TestClient,
    rivalry: Rivalry,
  ) {
    const ask = client.ask.bind(client);
    client.ask = (command, request) => {
      this.look();
      const reply = ask(command, request);
      this.hear(command, (reply as { outcome: string }).outcome);
      rivalry.hear(command, (reply as { outcome: string }).outcome);
      return reply;
    };
  }

  /** Those that he has gone to and not won on that day, though nothing had told him what power they ask for. */
  get untold() {
    return [...this.opened.values()].filter(({ foughtAt, wonAt = Infinity, asked, des }) => {
      const isTold = asked !== undefined && des.includes(`${Math.ceil(asked / 10_000)}万`);
      return foughtAt !== undefined && serverDay(wonAt) > serverDay(foughtAt) && !isTold;
    });
  }

  print() {
    for (const { name, level, power, at, asked, foughtAt, wonAt } of this.opened.values()) {
      const asks = asked ? `, it asks for ${asked}` : '';
      const won = wonAt === undefined ? 'not won yet' : `won after ${((wonAt - at) / HOUR).toFixed(1)} hours`;
      console.log(`level ${level} ${name}: he has ${power}${asks}${foughtAt === undefined ? '' : `; ${won}`}`);
    }
  }

  private look() {
    const level = this.client.peek((player) => profile(player).level);
    if (level === this.level) return;
    this.level = level;
    for (const { modular, name, des, conditionnum } of tableRows(res.Json.JSON_Function)) {
      if (conditionnum > level || this.opened.has(modular)) continue;
      const [power, at] = this.client.peek((player) => [combatPower(player), player.now] as const);
      this.opened.set(modular, { name, des, level: conditionnum, power, at, asked: FIRST_POWERS.get(modular)?.() });
    }
  }

  private hear(command: CommandDefinition, outcome: string) {
    if (outcome !== 'won' && outcome !== 'lost') return;
    for (const [modular, opened] of this.opened) {
      if (FIGHTS.get(modular) !== command) continue;
      const now = this.client.peek((player) => player.now);
      opened.foughtAt ??= now;
      if (outcome === 'won') opened.wonAt ??= now;
    }
  }
}
