import { Command, int32, json, PUSH_TYPE, part, push } from '@/core/net';

export const BWLY_CMD_TYPE = { TYPE_INFO: 0, TYPE_USE_SKILL: 1, TYPE_CD: 2, TYPE_GETBOX: 3, TYPE_GETOPEN: 4 } as const;
export type BWLY_CMD_TYPE = (typeof BWLY_CMD_TYPE)[keyof typeof BWLY_CMD_TYPE];

/** Is the battle for the capital on? Whoever asks, the main scene hears the answer and opens the fitting screen. */
export const CMD_BWLY_GETOPEN = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_GETOPEN, {
  reply: { 1: { event: json<{ isopen: boolean | number }>() } },
});

export const CMD_BWLY_USE_SKILL = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_USE_SKILL, {
  request: { skill: int32 },
  reply: {},
});

/** The defenders' morale, in hundredths of a percent. */
export const PUSH_BWLY_BUFF = push(PUSH_TYPE.TYPE_BWLY_BUFF, { buffcount: int32 });
/** The life left at each gate. */
export const PUSH_BWLY_BOSS_HP = push(PUSH_TYPE.TYPE_BWLY_BOSS_HP, { hp: json<number[]>() });
/** A defender has begun to heal, and asks the others to join in. */
export const PUSH_BWLY_BOSS_COMBOSKILL = push(PUSH_TYPE.TYPE_BWLY_BOSS_COMBOSKILL, {
  caster: json<{ name: string }>(),
});
export const PUSH_BWLY_END = push(PUSH_TYPE.TYPE_BWLY_END, {});
