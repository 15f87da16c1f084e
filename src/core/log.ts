import { GameConfig } from './config';

/** The debug log of test builds. Never give it a password, a key or a channel's login data. */
export function gameLog(...values: unknown[]) {
  if (GameConfig.isTest) console.log(...values);
}
