import { fightScript } from '@/core/fightScript';
import { Command, command, fightEnds, int32, string } from '@/core/net';

/** How the stage's defeat package is offered: it opens by itself, it has a button, or it has been bought. */
export const PACKAGE_OFFER = { opens: 0, button: 1, bought: 2 } as const;

const stageFight = {
  unused1: int32,
  unused2: int32,
  /** The stage on which the player stands after this fight. */
  stageId: int32,
  /** A `PACKAGE_OFFER`. */
  isFirst: int32,
  holderName: string,
  script: fightScript,
};

/** Asks for the stage fight. */
export const CMD_FIGHT_DATA = command(Command.CMD_FIGHT_DATA, {
  request: { unused: int32, stageId: int32 },
  outcomes: { failed: 0, ...fightEnds(stageFight) },
});

/** Reports a won idle wave. */
export const CMD_FIGHT_AUTOBATTLE = command(Command.CMD_FIGHT_AUTOBATTLE, {
  outcomes: { done: [1, { wavesWon: int32 }], failed: 2 },
});

/** Asks for a new idle script, after the line-up has changed. The server also sends one unasked with a new stage. */
export const CMD_REQUEST_AUTOBATTLE = command(Command.CMD_REQUEST_AUTOBATTLE, {
  isQuestion: true,
  outcomes: { done: [1, { script: fightScript }], failed: 2 },
});

/** Settles a won stage once its fight has been shown. */
export const CMD_PVE_REWARD = command(Command.CMD_PVE_REWARD, { outcomes: { done: 1, failed: 2 } });
