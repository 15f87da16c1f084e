import type { Reward } from '@/core/rewards';
import { backdrop } from '@/ui/kit/Board';
import { popUp } from '@/ui/kit/navigation';
import { keepBehind } from '@/ui/rewards';
import { Dialog, firstArtOf, UI_Name_Fail, UI_Name_KRUV_RESULT, UI_Name_Win } from '@/ui/screens';
import { type Achievement, showAchieved } from '../results/KruvResultLayer';
import { FightHost, type FightHostSettings, type Wave } from './FightHost';

/** What an opener has from its reply. */
export interface Bout extends Wave {
  /** By the reply's outcome: the replay decides nothing. */
  won?: boolean;
  rewards?: readonly Reward[];
  /** What it brings besides, of which a popup of its own tells later. */
  alsoWon?: readonly Reward[];
  /** The player has left by the result popup. Not called when another screen sweeps the fight away. */
  onLeave?(): void;
}

export interface FightSetup extends Bout, Omit<FightHostSettings, 'showResult' | 'leave' | 'ending'> {
  /** In place of the victory or the defeat popup. */
  showResult?(): void;
}

/** The base of every screen that is nothing but a fight. Its `init` calls `play`, once. */
export abstract class FightScreen extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  host!: FightHost;
  rewardJson?: readonly Reward[];
  /** Told in place of victory or defeat. */
  protected achieved?: Achievement;
  /** For the popup that tells what it has brought besides, once the player has seen that. */
  alsoWonSeen = () => {};
  private onLeave?: () => void;

  get fight() {
    return this.host.fight;
  }

  get fightScript() {
    return this.fight.fightScript;
  }

  protected play(setup: FightSetup) {
    const { won = false, title = '', alsoWon = [], showResult = () => this.showResult(won) } = setup;
    this.rewardJson = setup.rewards ?? undefined;
    this.onLeave = setup.onLeave;
    if (alsoWon.length > 0) this.alsoWonSeen = keepBehind(this, alsoWon);
    this.coverBottomMenu();
    const popupArt = this.achieved && firstArtOf(UI_Name_KRUV_RESULT);
    const leave = () => this.closeDialog();
    const ending = ({ script }: Wave) => {
      const { rewardJson: rewards = [], achieved } = this;
      return { title, script, won, rewards, achieved };
    };
    const isOwnFight = !setup.left;
    this.host = this.add(
      new FightHost({ popupArt, ...setup, showResult, leave, ending: isOwnFight ? ending : undefined }),
    );
    this.host.play(setup);
  }

  private showResult(won: boolean) {
    if (this.achieved) showAchieved(this.achieved, this.rewardJson ?? []);
    else popUp(won ? UI_Name_Win : UI_Name_Fail, this);
  }

  override closeDialog() {
    if (this.closing) return;
    this.close();
    this.onLeave?.();
  }
}
