/*
 * Runs the tournament's hub, which shows the overlord, the player's score and place, and a card
 * for each stage. It keeps asking for CMD_WF_INFO, but draws from the shared `tournament`,
 * `worship` and fight states, so a change in one of them redraws everything. When a card's
 * countdown runs out, the card calls back and a new request follows. Taps open other screens,
 * sometimes after a request for what the window needs.
 */
import { SECOND } from '@/core/clock';
import { format } from '@/core/format';
import { bestHeroOf } from '@/core/heroes/bestHero';
import { TIP_TYPE } from '@/core/tipTypes';
import { clock } from '@/engine';
import { TipRedPoints } from '@/session';
import { getIsRed, signs } from '@/session/redPoints';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp, showRules } from '@/ui/kit/navigation';
import { placeText } from '@/ui/kit/Ranking';
import { closing } from '@/ui/kit/refusals';
import { showFloatRewardLayer } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_Bwdh,
  UI_Name_Bzzs,
  UI_Name_Des,
  UI_Name_GangBattleFenqu,
  UI_Name_Shop,
  UI_Name_Swdk,
  UI_Name_SwdkReward,
  UI_Name_Ywdj,
} from '@/ui/screens';
import { HUB_ART } from '../art';
import { BwdhView } from './BwdhView';
import { serverOf } from './entrants';
import { CMD_SW_GROUP, CMD_SW_MOBAI, CMD_WF_INFO, CMD_WF_RANK, type Overlord, PVPState, TOP_PLACES } from './messages';
import { noAnswer, notOpen } from './refusals';
import { mightFights, type StageFights, tournament, valourFights, worship } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwdhMainLayer: BwdhMainLayer;
  }
}

const { STATE_BRAVE_START, STATE_GOD_START, STATE_GOD_END } = PVPState;

/**
 * Goes by the stage the server last reported, not by the clock, and is false while no info is
 * held.
 */
const isInForce = (stage: number) => tournament.get()?.curstate === stage;

/** The hub of the weekly tournament. */
export class BwdhMainLayer extends BwdhView {
  protected override get details() {
    return [this.img_cup];
  }

  override init() {
    this.forget(tournament);
    btnAddClick(this.board.btn_help, () => showRules(this));
    btnAddClick(this.btn_bazhu, () => popUp(UI_Name_Bzzs));
    btnAddClick(this.btn_reward, () => this.openReward());
    btnAddClick(this.btn_shop, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_YONGWU));
    btnAddClick(this.btn_fenqu, () => this.showGroup());
    // The stage is judged at the moment of the tap, so a screen left open across a turn goes by
    // the latest info.
    this.img_yongwu.onTap(() => (isInForce(STATE_BRAVE_START) ? popUp(UI_Name_Ywdj) : notOpen()));
    this.img_shenwei.onTap(() => (isInForce(STATE_GOD_START) ? popUp(UI_Name_Swdk) : notOpen()));
    this.watch(TipRedPoints, () => {
      this.img_red.visible = getIsRed(TIP_TYPE.TYPE_BWDH_MOBAI);
    });
    this.watchAll([tournament, worship, valourFights.state, mightFights.state], () => this.draw());
    // The duel is the fallback, so it is the one expected even when neither stage is in force.
    const prefetchStage = () => this.expect(isInForce(STATE_GOD_START) ? UI_Name_Swdk : UI_Name_Ywdj);
    const answers = {
      done: prefetchStage,
      failed: showError,
      closed: closing(this, notOpen),
      notYet: closing(this, notOpen),
      noAnswer: closing(this, noAnswer),
    };
    const regained = signs(TIP_TYPE.TYPE_YW_TIMES, TIP_TYPE.TYPE_SW_TIMES);
    const askAgain = this.keepAskingFor(CMD_WF_INFO, {}, answers, [regained]);
    // A stage has begun or ended. The server's clock may be a moment behind.
    this.img_yongwu.onTurn = this.img_shenwei.onTurn = () => clock.once(this, SECOND, askAgain);
  }

  private draw() {
    const info = tournament.get();
    if (!info) return;
    // Gives undefined for a stage that is not in force, which makes its card leave out the line of
    // attempts. A stage in force with 0 left still shows its 0.
    const left = (stage: number, { state }: StageFights) => (isInForce(stage) ? state.get().num : undefined);
    this.drawOverlord(info.top);
    this.lab_jifen.text = info.score;
    this.lab_rank.text = placeText(info.rank);
    const valour = { start: info.bravestart, end: info.braveend, nextStart: info.bravenextstart };
    const might = { start: info.godstart, end: info.godend, nextStart: info.godnextstart };
    this.img_yongwu.show(valour, left(STATE_BRAVE_START, valourFights));
    this.img_shenwei.show(might, left(STATE_GOD_START, mightFights));
  }

  /**
   * An empty object means that there is no overlord. The cup then takes the place of the figure,
   * and the labels keep their old content because their whole box is hidden.
   */
  private drawOverlord(top: Partial<Overlord>) {
    this.img_heroBg.visible = Object.keys(top).length > 0;
    this.img_cup.visible = !this.img_heroBg.visible;
    if (this.img_cup.visible) return;
    this.img_hero.show(bestHeroOf(top.besthero).heroid);
    this.lab_heroName.text = top.name ?? '';
    this.lab_serverName.text = serverOf(top);
    this.lab_mobaiCount.text = format(texts.TEXT_BWDH_BTN_LAB_2, top.mobaicount ?? 0);
    // Both ids are turned into text first, so that 12 and '12' count as the same overlord.
    const hasWorshipped = String(top.lastid) === String(worship.get().fightid);
    // Once the player has worshipped this overlord, the button gets no action to run.
    this.btn_mobai.offer(texts.TEXT_BWDH_BTN_LAB_1, 'gold', hasWorshipped ? undefined : () => this.worship(), 'once');
  }

  /**
   * Neither the count nor the button is changed here. They follow when `worship` or `tournament`
   * changes and the watcher in `init` calls `draw`.
   */
  private worship() {
    this.ask(
      CMD_SW_MOBAI,
      {},
      {
        done: ({ rewards }) => {
          this.img_hero.perform('ani_skill');
          showFloatRewardLayer(rewards);
        },
        failed: showError,
        otherServer: says(texts.TEXT_BWDH_ERROR_3),
        noAttempts: says(texts.TEXT_BWDH_ERROR_4),
        noAnswer: closing(this, noAnswer),
      },
    );
  }

  /** The place that the hub knows may be the valour duel's, and these rewards are the ladder's. */
  private openReward() {
    // The window opens whatever the answer is: without a ranking it gets -1, the value SwdkLayer
    // also uses for a place not yet known.
    const open = (rank: number) => popUp(UI_Name_SwdkReward, rank);
    const request = { list: STATE_GOD_END, ...TOP_PLACES };
    this.ask(CMD_WF_RANK, request, { done: ({ ranking }) => open(ranking.self.rank), other: () => open(-1) });
  }

  private showGroup() {
    // The group comes with the answer, so the window can't open before it, and a refusal opens
    // nothing.
    const show = (group: string) => popUp(UI_Name_Des, UI_Name_GangBattleFenqu, group);
    this.ask(
      CMD_SW_GROUP,
      {},
      {
        done: ({ servers }) => show(servers.group),
        failed: showError,
        closed: notOpen,
        noAnswer: closing(this, noAnswer),
      },
    );
  }
}

screen(UI_Name_Bwdh, BwdhMainLayer);
firstArt(UI_Name_Bwdh, () => HUB_ART);
