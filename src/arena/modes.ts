/** What the dialog of attempts counts: those to buy, or the fights to sweep. */
export const ARENA_ADD_TIME_TYPE = { TYPE_ADDTIME: 0, TYPE_SWEEP: 1 } as const;
export type ARENA_ADD_TIME_TYPE = (typeof ARENA_ADD_TIME_TYPE)[keyof typeof ARENA_ADD_TIME_TYPE];

/** The tabs of the log's window. */
export const ARENA_LOG_TYPE = { TYPE_REWARD: 0, TYPE_LOG: 1 } as const;
