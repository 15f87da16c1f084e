import { bool, Command, command, int32, json, jsonList } from '@/core/net';

/** Of heroes and of equipment: tickets owned, 0 while the free draw is there, and the draws made for diamonds. */
export type SummonInfo = Record<`${'hero' | 'equip'}${'item' | 'free' | 'times'}`, number>;

export interface Drawn {
  id: number;
  /** It comes twice. */
  crit: boolean;
}

export const CMD_SUMMON_INFO = command(Command.CMD_SUMMON_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { info: json<SummonInfo>() }], failed: 2 },
});

/** `kind` is a `PREVIEW_TYPE`. */
export const CMD_SUMMON_SUMMON = command(Command.CMD_SUMMON_SUMMON, {
  request: { kind: int32, count: int32, free: bool },
  outcomes: { done: [1, { kind: int32, drawn: jsonList<Drawn>() }], noDiamonds: 2, cooling: 3, full: 4, failed: 5 },
});
