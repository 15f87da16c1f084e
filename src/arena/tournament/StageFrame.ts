/*
 * Gives the valour duel and the might ladder what they share: the doors to ranking, shop and
 * rewards, the line of attempts, the repeated asking, the purchase of attempts and the playback of
 * a fight. A subclass passes its differences to the constructor as one `Stage`, hands its request
 * to `followStage`, and supplies `openReward`. The attempts come from the stage's shared state, so
 * the line follows each change there.
 */
import { expectFight } from '@/battle/host/expectFight';
import type { Bout } from '@/battle/host/FightScreen';
import { partyOf } from '@/battle/host/party';
import type { FIGHT_TYPE } from '@/battle/kinds';
import { yongwuchanggoumaicishushangxian } from '@/core/formulas/limits';
import { bestHeroOf } from '@/core/heroes/bestHero';
import { AVATAR } from '@/core/records';
import { TEXT_ARENA_ERROR1, TEXT_ARENA_ERROR11 } from '@/core/texts';
import type { TIP_TYPE } from '@/core/tipTypes';
import { signs } from '@/session/redPoints';
import { showTipLayer } from '@/ui/feedback';
import { Countdown } from '@/ui/kit/Countdown';
import { popUp } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';
import { ContestFrame, DOORS } from '../ContestFrame';
import type { Entrant, StageList } from './messages';
import { attemptsOf, type StageFights, tournament } from './state';
import { TEXT_YWDJ_BTN_LAB_1, TEXT_YWDJ_BTN_LAB_2, TEXT_YWDJ_BTN_LAB_3 } from './texts';

export interface Stage {
  title: string;
  painting: string;
  attemptsLabel: string;
  fights: StageFights;
  /** The red point that tells of attempts. */
  regained: TIP_TYPE;
  /**
   * Names the field of `tournament` that holds this stage's end.
   */
  end: 'braveend' | 'godend';
  list: StageList;
  shopTab: number;
  addTimes: typeof screens.UI_Name_YwdjAddTimes | typeof screens.UI_Name_SwdkAddTimes;
  playback: { fight: FIGHT_TYPE; title: string };
}

/** What the tournament's two stages have in common. */
export abstract class StageFrame extends ContestFrame {
  /**
   * The doors read `this.stage` inside callbacks, at the tap. A direct read in a field initialiser
   * could come before the constructor has stored it.
   */
  readonly btn_rank = this.door(DOORS.ranking, TEXT_YWDJ_BTN_LAB_1, () =>
    popUp(screens.UI_Name_YWSW_Rank, this.stage.list),
  );
  readonly btn_shop = this.door(DOORS.shop, TEXT_YWDJ_BTN_LAB_2, () => popUp(screens.UI_Name_Shop, this.stage.shopTab));
  readonly btn_reward = this.door(DOORS.rewards, TEXT_YWDJ_BTN_LAB_3, () => this.openReward());

  /**
   * Stays hidden and serves as a timer for the stage's end.
   */
  private readonly ending = this.add(new Countdown({ visible: false }));

  constructor(private readonly stage: Stage) {
    super(stage, stage.attemptsLabel);
    this.watch(stage.fights.state, ({ num }) => this.showAttempts(num, yongwuchanggoumaicishushangxian()));
  }

  override onOpened() {
    expectFight(this, [], 'res/maps/biwubg.png');
  }

  protected abstract openReward(): void;

  /** Asks for the standing, and again when an attempt has come back or the stage has ended. */
  protected followStage(ask: () => void) {
    this.ending.askAgain = this.keepAsking(ask, [signs(this.stage.regained)]);
    // Read once, when this is called. If no tournament info is held by then, the timer gets no
    // end.
    this.ending.until = tournament.get()?.[this.stage.end];
  }

  protected addTimes() {
    const { held, canBuy } = attemptsOf(this.stage.fights);
    // A full stock is reported before the purchase limit is looked at. With a cap of 10 and 10
    // held, the player is told so even if he could still buy.
    if (held >= yongwuchanggoumaicishushangxian()) showTipLayer(TEXT_ARENA_ERROR11);
    else if (canBuy > 0) popUp(this.stage.addTimes);
    else showTipLayer(TEXT_ARENA_ERROR1);
  }

  protected playFight(foe: Entrant & { level: number | string }, bout: Partial<Bout>) {
    const { script } = bout;
    // Without a script there is nothing to play, yet `onLeave` still runs, so the caller's
    // follow-up is not lost.
    if (!script) return bout.onLeave?.();
    const right = partyOf(
      { name: foe.name, head: { type: AVATAR.hero, src: bestHeroOf(foe.besthero).heroid } },
      Number(foe.level),
    );
    // The later entries win: the stage's playback settings override the bout's. `script` is named
    // again because the check above has narrowed its type.
    const record = { ...bout, ...this.stage.playback, script, right };
    popUp(screens.UI_Name_YwSwFightLayer, record);
  }
}
