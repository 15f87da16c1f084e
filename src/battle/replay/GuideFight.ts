import { guideFightScript } from '../builtInScripts';
import { FIGHT_TYPE } from '../kinds';
import { Fight } from './Fight';

/** The prologue's fight: everybody stands ready until `startFight` is called. */
export class GuideFight extends Fight {
  fightType: FIGHT_TYPE = FIGHT_TYPE.TYPE_GUIDE;

  constructor(private readonly host: { endBattle(): void }) {
    super();
    this.setFightScript(guideFightScript);
    this.deploy(guideFightScript.unit);
  }

  protected fightEnd() {
    this.host.endBattle();
  }
}
