import { by, Command, command, json, jsonPartial } from '@/core/net';

/** The server keeps it as it is given, so keys that this client does not know must go back unchanged. */
export interface GuideRecord {
  /** The highest position reached: step x 100 + substep. */
  newtaskid: number;
  /** The first-visit stories that have been told. */
  openui: number[];
  /** 1 once the player has skipped the guide. */
  skip: number;
}

export const GUIDE_OP = { load: 0, save: 1 } as const;

export const CMD_GUIDE = command(Command.CMD_GUIDE, {
  request: { rest: by('op', { 0: {}, 1: { record: json<GuideRecord>({ openui: [] }) } }) },
  outcomes: { done: [1, { rest: by('op', { 0: { record: jsonPartial<GuideRecord>() }, 1: {} }) }], failed: 2 },
});
