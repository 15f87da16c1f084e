// The fight screens that several features open, each under a title and a kind of its own.
import { panluanshichang } from '@/core/formulas/limits';
import { popUp } from '@/ui/kit/navigation';
import { screen, UI_Name_Bwly_Fight, UI_Name_PDPL_Fight, UI_Name_Win, UI_Name_YwSwFightLayer } from '@/ui/screens';
import type { FIGHT_TYPE } from '../kinds';
import type { AllyRecord } from '../replay/AIController';
import { PdplFight } from '../replay/PdplFight';
import type { DamageDealt } from '../results/KruvResultLayer';
import { AS_DEFEAT } from '../results/WinLayer';
import { PdplHpLayer } from './EnemyHpLayer';
import { type Bout, FightScreen } from './FightScreen';

declare module '@/ui/screens' {
  interface Screens {
    PdplFightLayer: PdplFightLayer;
    BwlyFightLayer: BwlyFightLayer;
    YwSwFightLayer: YwSwFightlayer;
  }
}

interface FeatureBout extends Bout {
  fight: FIGHT_TYPE;
  /** A word picture. */
  title: string;
  background?: string;
}

const damageOf = ({ totalDamage, percent }: DamageDealt): DamageDealt => ({ totalDamage, percent });

/** Against one giant, on the short clock, with other players' heroes for show. Won or lost, it tells the damage. */
export class PdplFightLayer extends FightScreen {
  override init(bout: FeatureBout & DamageDealt & { npcs?: readonly AllyRecord[] }) {
    this.achieved = damageOf(bout);
    this.play({
      ...bout,
      fight: (host) => new PdplFight(host, bout.fight, bout.npcs),
      header: new PdplHpLayer(),
      seconds: panluanshichang(),
      skipRiseMs: 500,
    });
  }
}

/** Against a line-up that many wear down together. Won or lost, it tells the damage. */
export class BwlyFightLayer extends FightScreen {
  override init(bout: FeatureBout & DamageDealt) {
    const { icon, name } = bout.right;
    this.achieved = damageOf(bout);
    this.play({ ...bout, right: { icon, name } });
  }
}

/** Against another player in the tournament yard. A defeat is paid too, so it shows the same card. */
class YwSwFightlayer extends FightScreen {
  override init(bout: FeatureBout) {
    const showResult = () => popUp(UI_Name_Win, this, bout.won ? undefined : AS_DEFEAT);
    this.play({ background: 'res/maps/biwubg.png', ...bout, showResult });
  }
}

screen(UI_Name_PDPL_Fight, PdplFightLayer);
screen(UI_Name_Bwly_Fight, BwlyFightLayer);
screen(UI_Name_YwSwFightLayer, YwSwFightlayer);
