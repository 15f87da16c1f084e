import type { Reward } from '@/core/rewards';
import { backdrop } from '@/ui/kit/Board';
import { popUp } from '@/ui/kit/navigation';
import { Dialog, UI_Name_Fail, UI_Name_Win } from '@/ui/screens';
import { FightHost, type FightHostSettings, type Wave } from './FightHost';

/** What an opener has from its reply. */
export interface Bout extends Wave {
  /** By the reply's outcome: the replay decides nothing. */
  won?: boolean;
  rewards?: readonly Reward[];
  /** The player has left by the result popup. Not called when another screen sweeps the fight away. */
  onLeave?(): void;
}

export interface FightSetup extends Bout, Omit<FightHostSettings, 'showResult' | 'leave'> {
  /** In place of the victory or the defeat popup. */
  showResult?(): void;
}

/** The base of every screen that is nothing but a fight. Its `init` calls `play`, once. */
export abstract class FightScreen extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  host!: FightHost;
  rewardJson?: readonly Reward[];
  private onLeave?: () => void;

  get fight() {
    return this.host.fight;
  }

  get fightScript() {
    return this.fight.fightScript;
  }

  protected play(setup: FightSetup) {
    const { won, showResult = () => popUp(won ? UI_Name_Win : UI_Name_Fail, this) } = setup;
    this.rewardJson = setup.rewards ?? undefined;
    this.onLeave = setup.onLeave;
    this.coverBottomMenu();
    this.host = this.add(new FightHost({ ...setup, showResult, leave: () => this.closeDialog() }));
    this.host.play(setup);
  }

  override closeDialog() {
    if (this.closing) return;
    this.close();
    this.onLeave?.();
  }
}
