/*
 * Runs a duel whose fight type is fixed to `TYPE_GGZJ`.
 */
import { FIGHT_TYPE } from '../kinds';
import { DuelFight, type DuelHost } from './DuelFight';

/** The tower's duel. */
export class GgzjFight extends DuelFight {
  constructor(host: DuelHost) {
    super(host, FIGHT_TYPE.TYPE_GGZJ);
  }
}
