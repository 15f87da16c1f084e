/*
 * Shows the plunder contest: a floating casket that opens the milestone rewards, and a grid of
 * opponents to fight. ContestView watches the plunder state and calls updateUI with each record,
 * which refills the grid; a tap on a card goes through challenge to fight, whose reply opens the
 * fight popup. The screen sends its commands with the shared refusals and otherwise leaves the
 * attempts and the power to the base class.
 */
import { fuwenqiangduocishu } from '@/core/formulas/limits';
import { heroRow } from '@/core/heroes/tables';
import { type FightOf, fought } from '@/core/net';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Ease, Label, List, Picture, Timeline } from '@/engine';
import { TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { askHolding } from '@/ui/askHolding';
import { DEFAULT_HEAD } from '@/ui/kit/badges';
import { btnAddClick } from '@/ui/kit/buttons';
import { OpponentCard } from '@/ui/kit/ChampionCard';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { turningLight } from '@/ui/kit/popupParts';
import { addRedDot } from '@/ui/kit/redDot';
import {
  firstArt,
  screen,
  UI_Name_Lfqd,
  UI_Name_LfqdAddTimes,
  UI_Name_LfqdFight,
  UI_Name_LfqdReward,
} from '@/ui/screens';
import { ALTAR, CASKET, TREASURY } from './art';
import { ContestView, OPPONENTS } from './ContestView';
import {
  CMD_LFQD_BUY_TIMES,
  CMD_LFQD_FIGHT,
  CMD_LFQD_INFO,
  CMD_LFQD_REFRESH,
  type PlunderOpponent,
  type PlunderRecord,
} from './messages';
import { plunder } from './state';
import { TEXT_LFQD_LAB_1 } from './texts';

/**
 * Declaration merging puts the class into the shared Screens type. This exists for the type
 * checker alone; the call to screen at the end does the registration at run time, so a rename has
 * to reach both.
 */
declare module '@/ui/screens' {
  interface Screens {
    LfqdLayer: LfqdLayer;
  }
}

export class LfqdLayer extends ContestView<PlunderRecord> {
  readonly record = plunder;
  private readonly light = this.add(turningLight({ x: 320, y: 300, scale: 0.7, alpha: 0.8 }));
  readonly img_lf = this.add(new Box({ x: 320, y: 330, width: 170, height: 220, anchor: 0.5 }));
  private readonly casket = this.img_lf.add(new Picture(CASKET, { x: 85, y: 80, anchor: 0.5, scale: 1.2 }));
  readonly lab_1 = this.img_lf.add(new Label(TEXT_LFQD_LAB_1, { ...LOOK.name, x: 85, y: 212, anchor: 0.5 }));
  readonly img_red = addRedDot(this.img_lf, { x: 150, y: 24, scale: 1.2 });
  readonly lst_items = this.add(new List(() => new OpponentCard(), { ...OPPONENTS, y: 560, height: 360 }));

  constructor() {
    super({ title: 'word/lingfuqiangduo.png', painting: ALTAR, powerY: 524, most: fuwenqiangduocishu() });
  }

  override init() {
    super.init();
    // The treasury painting belongs to the reward popup that the casket opens, so it is requested
    // ahead of the tap.
    this.prefetch([TREASURY]);
    btnAddClick(this.img_lf, () => popUp(UI_Name_LfqdReward));
    this.watch(TipRedPoints, () => {
      this.img_red.visible = getIsRed(TIP_TYPE.TYPE_LFQD_REWARD);
    });
    // Frames 0 and 60 hold the same values, so the loop has no jump. At 24 frames a second one
    // rise and fall of 12 units takes 2.5 seconds.
    new Timeline(this, 24)
      .track(this.casket, { y: { 0: 80, 30: [68, Ease.sineInOut], 60: [80, Ease.sineInOut] } })
      .track(this.light, { alpha: { 0: 0.6, 30: 1, 60: 0.6 } })
      .play({ loop: true });
  }

  sendBuyTimeCmd(num: number) {
    this.ask(CMD_LFQD_BUY_TIMES, { num }, this.refusals);
  }

  protected sendInfoCmd() {
    this.ask(CMD_LFQD_INFO, {}, this.refusals);
  }

  protected refresh() {
    this.ask(CMD_LFQD_REFRESH, {}, this.refusals);
  }

  /**
   * Hands over the layer itself as the seller of attempts, which is why sendBuyTimeCmd is public
   * while the other commands are protected.
   */
  protected openTimes() {
    popUp(UI_Name_LfqdAddTimes, this);
  }

  /**
   * The card wants the hero under the key hero, while the record has it as besthero, hence the
   * spread with one added key.
   */
  protected updateUI({ match }: PlunderRecord) {
    this.lst_items.fill(match, (card, foe) =>
      card.show(
        { ...foe, hero: foe.besthero },
        this.challenge(foe, () => this.fight(foe)),
      ),
    );
  }

  /**
   * The opponent is captured from the card that was tapped, so the fight popup gets his name and
   * icon even if the list is refilled before the reply. A hero without a table row falls back to
   * the default head.
   */
  private fight({ index, name, besthero }: PlunderOpponent) {
    const right = { name, icon: heroRow(besthero)?.icon ?? DEFAULT_HEAD };
    const show = ({ outcome, script, display, cardJson }: FightOf<typeof CMD_LFQD_FIGHT>) =>
      popUp(UI_Name_LfqdFight, { won: outcome === 'won', script, right, rewards: display, cardJson });
    // Handlers from fought are spread last and win over a refusal of the same key.
    askHolding(this, CMD_LFQD_FIGHT, { index }, { ...this.fightRefusals, ...fought(show) });
  }
}

screen(UI_Name_Lfqd, LfqdLayer);
firstArt(UI_Name_Lfqd, () => [ALTAR, CASKET]);
