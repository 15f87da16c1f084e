/*
 * Plays the waves of one stage as a chain of fights on one screen. The first wave comes in already
 * fought from the caller; nextWave then supplies each later one as a promise, or undefined when
 * the chain is over. Every answer passes through take, which sets the win flag, the rewards and
 * the progress that the later steps read. An answer that arrives while the screen is closing goes
 * to tellLater, which notes an ending in place of another fight.
 */
import { KRUV_WAVES } from '@/battle/constants';
import { expectFight } from '@/battle/host/expectFight';
import type { Wave } from '@/battle/host/FightHost';
import { FightScreen } from '@/battle/host/FightScreen';
import { KruvFight } from '@/battle/replay/KruvFight';
import { noteEnding, tellFightsInTurn } from '@/battle/results/untold';
import { foesOf } from '@/battle/unitRows';
import type { FightScript } from '@/core/fightScript';
import { fought } from '@/core/net';
import { type Reward, summedBy } from '@/core/rewards';
import { Label, Picture, tween } from '@/engine';
import { ask } from '@/session/line';
import { Bar } from '@/ui/kit/Bar';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { anyOf } from '@/ui/kit/refusals';
import { screen, UI_Name_KRUV_FIGHT } from '@/ui/screens';
import { TEXT_KRUV_FIGHT_LAB_2 } from '../texts';
import { CMD_KRUV_FIGHT } from './messages';
import { WAVE_REFUSALS } from './refusals';
import { wavesOf } from './rules';
import type { TrialStageRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    KruvFightLayer: KruvFightLayer;
  }
}

export interface FoughtWave {
  outcome: string;
  script: FightScript;
  rewards: readonly Reward[];
}

const BAR = { x: 130, y: 19, width: 330, height: 22 };
const ADVANCE_MS = 600;

/** A stage's three waves, each asked for when the one before has been won. */
export class KruvFightLayer extends FightScreen {
  private readonly plate = this.add(
    new Picture('tongyong/plate.png', { x: 66, y: 918, width: 508, height: 60, depth: 1 }),
  );
  readonly lab_2 = this.plate.add(
    new Label(TEXT_KRUV_FIGHT_LAB_2, { ...LOOK.light, color: COLOR.gold, x: 28, height: 60 }),
  );
  readonly pro_jindu = this.plate.add(new Bar('gold', BAR));
  private leaders: Picture[] = [];
  private isWon = false;
  /**
   * Waves won and stepped past. It doubles as the index of the wave in play and as the number sent
   * when the next is asked for.
   */
  private cleared = 0;

  override init(first: FoughtWave, stage: TrialStageRow, background: string, onLeave: () => void) {
    const waves = wavesOf(stage);
    this.leaders = waves.map(({ leader }, wave) => {
      // Each leader stands where his wave's share of the bar ends: with three waves x is 130 + 110
      // = 240, then 350, then 460 at the full bar.
      const middle = { x: BAR.x + (BAR.width * (wave + 1)) / KRUV_WAVES, y: 30, anchor: 0.5 };
      this.plate.add(new Picture('tongyong/mirror_red.png', { ...middle, width: 60 }));
      return this.plate.add(new Picture(leader.icon, { ...middle, width: 47 }));
    });
    this.pro_jindu.value = 0;
    const wave = this.take(first, stage);
    this.play({
      ...wave,
      fight: (host) => new KruvFight(host),
      title: stage.picture[2],
      background,
      rewards: first.rewards,
      next: () => this.nextWave(stage),
      onLeave,
    });
    expectFight(this, waves.slice(1).flatMap(foesOf), background);
  }

  private take({ outcome, script, rewards }: FoughtWave, stage: TrialStageRow): Wave {
    this.isWon = outcome === 'won';
    if (this.isWon) this.rewardJson = rewards;
    // The count is raised later, in nextWave, so a win adds itself here: the second wave won gives
    // (1 + 1) / 3, lost 1 / 3.
    const progress = (this.cleared + Number(this.isWon)) / KRUV_WAVES;
    this.achieved = { jsonData: stage, lastTime: script.remain, progress };
    return { script, right: wavesOf(stage)[this.cleared]?.leader ?? { icon: '', name: '' } };
  }

  private nextWave(stage: TrialStageRow) {
    if (!this.isWon) return undefined;
    const beaten = this.leaders[this.cleared++];
    if (beaten) beaten.grey = true;
    tween(this.pro_jindu, { value: this.cleared / KRUV_WAVES }, ADVANCE_MS);
    if (this.cleared === KRUV_WAVES) return undefined;
    return new Promise<Wave | undefined>((resolve) => {
      const show = (wave: FoughtWave) => (this.closing ? this.tellLater(wave, stage) : resolve(this.take(wave, stage)));
      // A refusal ends the chain; without a resolve here the promise would stay pending.
      const other = anyOf(WAVE_REFUSALS, () => resolve(undefined));
      ask(CMD_KRUV_FIGHT, { buys: 0, id: stage.id, wave: this.cleared }, { ...fought(show), other });
    });
  }

  /** A slow line has closed the screen, and the card of the waves before this one has told what they have paid. */
  private tellLater(wave: FoughtWave, stage: TrialStageRow) {
    // Earlier pay goes in as negative, so that the sum with the new total leaves the difference:
    // 50 told and 80 now gives 30. This has to come before take, which replaces rewardJson on a
    // win.
    const told = (this.rewardJson ?? []).map((reward) => ({ ...reward, num: -reward.num }));
    const { script } = this.take(wave, stage);
    const paid = summedBy([...(this.rewardJson ?? []), ...told], ({ type, id }) => `${type} ${id}`);
    const rewards = this.isWon ? paid.filter(({ num }) => num > 0) : [];
    noteEnding({ title: stage.picture[2], script, won: this.isWon, rewards, achieved: this.achieved });
    tellFightsInTurn();
  }
}

screen(UI_Name_KRUV_FIGHT, KruvFightLayer);
