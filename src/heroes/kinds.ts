/** The tabs of the hero hub. */
export const ROLELAYER_TYPE = { TYPE_ALL: 0, TYPE_LEVELUP: 1, TYPE_ADVANCED: 2, TYPE_SKILL: 3 } as const;
export type ROLELAYER_TYPE = (typeof ROLELAYER_TYPE)[keyof typeof ROLELAYER_TYPE];
