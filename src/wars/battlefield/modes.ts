/**
 * Names for numeric modes; `PROTECT_MODE` is both value and type.
 */
export const LSZC_TYPE = { TYPE_RES: 0, TYPE_BOSS: 1 } as const;

export const PROTECT_MODE = { insurance: 0, recovery: 1 } as const;
export type PROTECT_MODE = (typeof PROTECT_MODE)[keyof typeof PROTECT_MODE];
