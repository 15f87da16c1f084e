/*
 * Runs the might ladder: asks for the player's place and the rows, and turns each row into a rung
 * with its own action. The player's rank decides which: rows above him can be challenged, rows
 * below can be swept, and his own leads to his role screen. Challenge and sweep share
 * CMD_SW_FIGHT, where a `sweeps` of 0 means a real fight. Leaving a fight renews the info, and the
 * next drawing scrolls back to the player.
 */
import { FIGHT_TYPE } from '@/battle/kinds';
import { bestHeroOf } from '@/core/heroes/bestHero';
import { type FightOf, fought } from '@/core/net';
import { TEXT_ARENA_ERROR1 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label } from '@/engine';
import { renew } from '@/session/line';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { goTo, popUp } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { COMMON_REFUSALS, showRewardLayer } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_FriendInfo,
  UI_Name_Role,
  UI_Name_Swdk,
  UI_Name_SwdkAddTimes,
  UI_Name_SwdkReward,
} from '@/ui/screens';
import { LADDER_ART, PAINTING } from '../art';
import { FOOT_Y } from '../ContestFrame';
import { Ladder, type Rung } from '../Ladder';
import { ROW_FLAG } from '../messages';
import { serverOf } from './entrants';
import { CMD_SW_FIGHT, CMD_SW_INFO, type MightInfo, type MightRow, PVPState, TOP_PLACES } from './messages';
import { noAnswer, notOpen } from './refusals';
import { StageFrame } from './StageFrame';
import { attemptsOf, mightFights } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    SwdkLayer: SwdkLayer;
  }
}

type Fought = FightOf<typeof CMD_SW_FIGHT>;

const SCROLL_MS = 400;

/**
 * Makes the handlers for CMD_SW_FIGHT. Challenge and sweep differ only in what they show for a
 * fight that took place, so the refusals are kept here once.
 */
const answers = (show: (reply: Fought) => void) => ({
  ...fought(show),
  ...COMMON_REFUSALS,
  noAttempts: REFUSAL.noAttempts,
  outdated: showError,
  limit: says(texts.TEXT_SWDK_ERROR_1),
  noAnswer,
});

/** The divine-might ladder: the tournament's second stage. */
export class SwdkLayer extends StageFrame {
  readonly lst_heros = this.add(new Ladder());
  readonly lab_tip = this.add(
    new Label(texts.TEXT_BWDH_RANK_REWARD_LAB1, {
      ...LOOK.light,
      color: COLOR.muted,
      x: 356,
      y: FOOT_Y,
      width: 220,
      wrap: true,
      align: 'center',
      anchor: [0, 0.5],
    }),
  );
  /**
   * The -1 differs from a real place, so the first drawing scrolls to the player. The reward
   * window gets it too if it is opened before any info has come.
   */
  private ownRank = -1;
  /** After his fight the ladder leads back to the player, even if he stands where he stood. */
  private isBackFromFight = false;
  /**
   * Reports nothing due until `returnFromFight` puts the function from `renew` in its place.
   */
  private isInfoDue = () => false;

  constructor() {
    super({
      title: 'word/bt_shenweiduokui.png',
      painting: PAINTING.might,
      attemptsLabel: texts.TEXT_SWDK_TIMES,
      fights: mightFights,
      regained: TIP_TYPE.TYPE_SW_TIMES,
      end: 'godend',
      list: PVPState.STATE_GOD_END,
      shopTab: SHOPLAYER_TYPE.TYPE_SHENWEI,
      addTimes: UI_Name_SwdkAddTimes,
      playback: { fight: FIGHT_TYPE.TYPE_SHENWEI, title: 'word/shenweiduokui.png' },
    });
  }

  override init() {
    this.followStage(() => this.sendInfoCmd());
  }

  private sendInfoCmd() {
    // The timer and the renewals can call this without a tap, so a screen that is closing has to
    // stop the request itself.
    if (this.closing) return;
    // A plain failure leaves the ladder open. The other refusals close the screen, as there is no
    // ladder to show.
    const refusals = {
      failed: showError,
      closed: closing(this, notOpen),
      notQualified: closing(this, says(texts.TEXT_BWDH_ERROR_2)),
      noAnswer: closing(this, noAnswer),
    };
    this.ask(CMD_SW_INFO, TOP_PLACES, { ...refusals, done: ({ info }) => this.draw(info) });
  }

  private draw({ rank, array }: MightInfo) {
    // Has to be worked out before the next lines overwrite both values it depends on.
    const leadsToHim = rank !== this.ownRank || this.isBackFromFight;
    this.isBackFromFight = false;
    // Must precede the building of the rungs, since `rungOf` compares each row with this rank.
    this.ownRank = rank;
    this.lab_rank.text = texts.TEXT_YWDJ_LAB_4 + rank;
    this.lst_heros.show(array.map((row) => this.rungOf(row)));
    if (leadsToHim) this.lst_heros.scrollToPlayer(SCROLL_MS);
  }

  /**
   * With the player at 5, the row at 3 gets a challenge, the row at 8 a sweep, and the row at 5
   * the way to his own role.
   */
  private rungOf(row: MightRow): Rung {
    const hero = bestHeroOf(row.besthero).heroid;
    // Rows whose `pid` is not above 0 can't be inspected.
    const inspect = row.pid > 0 ? () => this.clickHead(row) : undefined;
    // The row is spread first, so that the names a rung expects, such as `power` for `fight`, win
    // over fields of the same name.
    const rung = { ...row, vip: row.viplv, power: row.fight, server: serverOf(row), hero, inspect };
    if (row.rank < this.ownRank) return { ...rung, flag: ROW_FLAG.challenge, act: () => this.challenge(row) };
    if (row.rank > this.ownRank) return { ...rung, flag: ROW_FLAG.sweep, act: () => this.offerSweep(row) };
    return { ...rung, flag: ROW_FLAG.own, act: () => goTo(UI_Name_Role) };
  }

  private clickHead(row: MightRow) {
    // The row's `vip` goes before its `viplv` where it is present, even if it is 0.
    const card = { ...row, viplv: row.vip ?? row.viplv };
    popUp(UI_Name_FriendInfo, card, this.name);
  }

  private challenge(row: MightRow) {
    // The rows on show may predate the last fight, so a tap does nothing while the new info is
    // due.
    if (this.isInfoDue()) return;
    // Without an attempt the tap leads to the purchase instead, and no fight is sent.
    if (attemptsOf(mightFights).held <= 0) return this.addTimes();
    const show = ({ outcome, script, rewards }: Fought) =>
      this.playFight(row, { won: outcome === 'won', script, rewards, onLeave: () => this.returnFromFight() });
    askHolding(this, CMD_SW_FIGHT, { opponent: row.code, sweeps: 0 }, answers(show));
  }

  private returnFromFight() {
    this.isBackFromFight = true;
    // The flag is raised first, so the drawing that follows this renewal finds it and scrolls.
    this.isInfoDue = renew(() => this.sendInfoCmd());
  }

  private offerSweep({ code }: MightRow) {
    const { held, canBuy } = attemptsOf(mightFights, true);
    // One of the two is enough to open the dialog: 0 held with 2 to buy still opens it, and only a
    // lack of both is turned down.
    if (held <= 0 && canBuy <= 0) return showTipLayer(TEXT_ARENA_ERROR1);
    const swept = answers(({ rewards }) => showRewardLayer(rewards));
    // This is the dialog that also sells attempts. Given a callback, it reports the number of
    // sweeps, which then goes out with the row's code.
    popUp(UI_Name_SwdkAddTimes, (sweeps) => this.ask(CMD_SW_FIGHT, { opponent: code, sweeps }, swept));
  }

  protected openReward() {
    popUp(UI_Name_SwdkReward, this.ownRank);
  }
}

screen(UI_Name_Swdk, SwdkLayer);
firstArt(UI_Name_Swdk, () => [PAINTING.might, ...LADDER_ART]);
