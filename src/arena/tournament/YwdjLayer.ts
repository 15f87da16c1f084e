/*
 * Runs the valour duel: a set of opponents to fight, the player's score and place, and a button
 * that pays for a new set. The same command fetches the standing and refreshes the opponents. Its
 * success has no handler here, because the screen draws from the shared `valour` whenever that
 * changes. A fight's answer marks a beaten opponent there, then is either played back or, with the
 * skip box ticked, summed up in a tip and the rewards.
 */
import { FIGHT_TYPE } from '@/battle/kinds';
import { format } from '@/core/format';
import * as limits from '@/core/formulas/limits';
import { type FightOf, fought } from '@/core/net';
import { TEXT_YWDJ_LAB_1 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label, List } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { askHolding } from '@/ui/askHolding';
import { showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { placeText } from '@/ui/kit/Ranking';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { COMMON_REFUSALS, showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_Ywdj, UI_Name_YwdjAddTimes, UI_Name_YwReward } from '@/ui/screens';
import { PAINTING } from '../art';
import { FIELD, FOOT_Y } from '../ContestFrame';
import { DuelCell } from './DuelCell';
import { CMD_WF_BRAVE_FIGHT, CMD_WF_BRAVE_INFO, PVPState, type ValourOpponent } from './messages';
import { noAnswer, notOpen } from './refusals';
import { StageFrame } from './StageFrame';
import { markBeaten, valour, valourFights } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    YwdjLayer: YwdjLayer;
  }
}

/** The valour duel: the tournament's first stage. */
class YwdjLayer extends StageFrame {
  readonly lab_jifen = this.add(new Label('', { ...LOOK.light, x: 52, y: 216, width: 230, anchor: [0, 0.5] }));
  readonly lst_items = this.add(new List(() => new DuelCell(), { ...FIELD, columns: 3, centred: true }));
  readonly check_skip = this.add(new CheckBox('', { x: 316, y: FOOT_Y - 8, look: LOOK.amount }));
  readonly lab_3 = this.check_skip.addBeside(
    new Label(texts.TEXT_YWDJ_LAB_3, { ...LOOK.amount, x: 338, y: FOOT_Y + 33, anchor: 0.5 }),
  );
  readonly btn_refresh = this.add(
    new PriceButton(texts.TEXT_YWDJ_BTN_LAB_4, 'gold', { x: 496, y: FOOT_Y, width: 208 }),
  );
  readonly img_free = this.btn_refresh.add(
    new Label(texts.TEXT_YWDJ_FREE, { ...LOOK.amount, color: '#92f9a7', x: 182, anchor: 0.5 }),
  );

  constructor() {
    super({
      title: 'word/bt_yongwuduijue.png',
      painting: PAINTING.valour,
      attemptsLabel: texts.TEXT_YWDJ_LAB_2,
      fights: valourFights,
      regained: TIP_TYPE.TYPE_YW_TIMES,
      end: 'braveend',
      list: PVPState.STATE_BRAVE_END,
      shopTab: SHOPLAYER_TYPE.TYPE_YONGWU,
      addTimes: UI_Name_YwdjAddTimes,
      playback: { fight: FIGHT_TYPE.TYPE_YONGWU, title: 'word/yongwuduijue.png' },
    });
    // The frame's rank label is made smaller and moved to 186, which leaves room for the score at
    // 216.
    this.lab_rank.restyle({ size: 24 });
    this.lab_rank.y = 186;
  }

  override init() {
    this.forget(valour);
    // Only a tick needs checking; taking it away is open to everyone.
    this.check_skip.onChange = (isTicked) => isTicked && this.changeSkip();
    // This button is the one place that sends `true`. The repeated asking below sends `false`, so
    // it does not request a new set of opponents.
    btnAddClick(this.btn_refresh, () => this.sendCmd(true));
    this.watch(TipRedPoints, () => this.btn_reward.show({ red: getIsRed(TIP_TYPE.TYPE_YW_RANK), locked: false }));
    // The diamonds are watched too, so that the price is shown afresh when the player's balance
    // changes.
    this.watchAll([valour, gameData.game.diamondNum], () => this.updateUI());
    this.followStage(() => this.sendCmd(false));
  }

  /**
   * Being closed or getting no answer ends the screen, while the common refusals leave it as it
   * is.
   */
  private sendCmd(refresh: boolean) {
    const refusals = {
      ...COMMON_REFUSALS,
      closed: closing(this, notOpen),
      noAnswer: closing(this, noAnswer),
    };
    this.ask(CMD_WF_BRAVE_INFO, { refresh }, refusals);
  }

  private updateUI() {
    const info = valour.get();
    if (!info) return;
    // The price is that of the next refresh: after 2 refreshes it is looked up for the third.
    const price = limits.yongwuchangshuaxinduishouhaufei(info.refreshTimes + 1);
    this.img_free.visible = price === 0;
    if (price > 0) this.btn_refresh.showPrice(price);
    else this.btn_refresh.showFree();
    this.lab_rank.text = texts.TEXT_YWDJ_LAB_4 + placeText(info.self.rank);
    this.lab_jifen.text = TEXT_YWDJ_LAB_1 + info.self.score;
    // Each cell gets a callback bound to its own opponent, so `goFight` needs no index into a list
    // that may have changed.
    this.lst_items.fill(info.array, (cell, opponent) => cell.show(opponent, () => this.goFight(opponent)));
  }

  private changeSkip() {
    const [level, vip] = [limits.yongwuchangtiaoguozhandoulv(), limits.yongwuchangtiaoguozhandouvip()];
    // Either the level or the VIP level is enough. With 40 and 3 required, a player at level 20
    // with VIP 3 may skip.
    if (gameData.game.playerLv.get() >= level || gameData.game.playerVipLv.get() >= vip) return;
    // Takes the tick back. Should this call `onChange` again, the handler stops there, as the box
    // is no longer ticked.
    this.check_skip.selected = false;
    showTipLayer(format(texts.TEXT_YWDJ_TIP, level, vip));
  }

  private goFight(opponent: ValourOpponent) {
    // An opponent without a hero can't be drawn for playback, so the fight is stopped before a
    // request goes out.
    if (!opponent.besthero) {
      console.error(`YWDJ ERROR !!!! ${JSON.stringify(opponent)}`);
      return showTipLayer(texts.TEXT_YWDJ_BROKEN);
    }
    const show = ({ outcome, script, rewards }: FightOf<typeof CMD_WF_BRAVE_FIGHT>) => {
      const won = outcome === 'won';
      // Comes before the choice of display, so a win is marked whether the fight is played or
      // skipped.
      if (won) markBeaten(opponent.code);
      // The box is read when the answer arrives, not at the tap, so a change made in between still
      // counts.
      if (!this.check_skip.selected) return this.playFight(opponent, { won, script, rewards });
      // The text at 1 is for a win and the one at 2 for a defeat. The rewards are shown in both
      // cases.
      showTipLayer(texts.TEXT_YWDJ_BTN_LAB2[won ? 1 : 2]);
      showRewardLayer(rewards);
    };
    // Here `noAnswer` does not close the screen, unlike in `sendCmd`, because the opponents
    // already drawn remain.
    const refusals = { failed: showError, noAttempts: REFUSAL.noAttempts, outdated: showError, noAnswer };
    askHolding(this, CMD_WF_BRAVE_FIGHT, { opponent: opponent.code }, { ...fought(show), ...refusals });
  }

  /**
   * Passes no place along, unlike the ladder, whose reward window is given the player's rank.
   */
  protected openReward() {
    popUp(UI_Name_YwReward);
  }
}

screen(UI_Name_Ywdj, YwdjLayer);
firstArt(UI_Name_Ywdj, () => [PAINTING.valour]);
