/*
 * Replays a tower fight whose result is already known.
 */
import { FightScreen } from '@/battle/host/FightScreen';
import type { Party } from '@/battle/host/party';
import { GgzjFight } from '@/battle/replay/GgzjFight';
import type { FightScript } from '@/core/fightScript';
import type { Reward } from '@/core/rewards';
import { screen, UI_Name_GGZJ_Fight } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    GgzjFightLayer: GgzjFightLayer;
  }
}

/** The fight for one floor of the tower. */
export class GgzjFightLayer extends FightScreen {
  /**
   * The result, script and rewards come from the server's answer, so nothing is decided here. The
   * guard is the floor's own row, which GgzjLayer passes as the party on the right; a lost fight
   * brings no rewards.
   */
  override init(won: boolean, script: FightScript, guard: Party, rewards?: readonly Reward[]) {
    const title = 'word/guoguanzhanjiang.png';
    this.play({ fight: (host) => new GgzjFight(host), title, script, right: guard, won, rewards });
  }
}

screen(UI_Name_GGZJ_Fight, GgzjFightLayer);
