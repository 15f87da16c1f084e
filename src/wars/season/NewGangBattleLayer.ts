/*
 * Keeps the season screen in step with the server's record and starts fights from it. sendCmd asks
 * for the record, state.ts stores the reply in seasonRecord, and the watch set up in init hands it
 * to updateUI, so a successful answer needs no handler here. A tap on a card leads to fightPlayer,
 * which checks the state, asks for the fight, opens the fight layer with the script and then asks
 * for a fresh record. The countdown asks too, through lab_time.askAgain. The elements themselves
 * are laid out in SeasonView.
 */
import { NEW_GANG_BATTLE_STATE } from '@/alliance/warGates';
import { expectFight } from '@/battle/host/expectFight';
import { partyOf } from '@/battle/host/party';
import { FIGHT_TYPE } from '@/battle/kinds';
import { format } from '@/core/format';
import { kuafuzhansaijishijian } from '@/core/formulas/limits';
import { type FightOf, fought } from '@/core/net';
import * as common from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_TYPE } from '@/logs/messages';
import { TipRedPoints } from '@/session';
import { renew } from '@/session/line';
import { getIsRed } from '@/session/redPoints';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp, showRules } from '@/ui/kit/navigation';
import { placeText } from '@/ui/kit/Ranking';
import { closing } from '@/ui/kit/refusals';
import {
  firstArt,
  screen,
  UI_Name_GangLog,
  UI_Name_GangShop,
  UI_Name_NewGangBattle,
  UI_Name_NewGangBattleFightList,
  UI_Name_NewGangBattleIntegral,
  UI_Name_NewGangBattleRank,
  UI_Name_YwSwFightLayer,
} from '@/ui/screens';
import { DECK, NOBODY, PAINTING } from './art';
import {
  CMD_NEW_GANG_BATTLE_FIGHT,
  CMD_NEW_GANG_BATTLE_INFO,
  type SeasonOpponent,
  type SeasonRecord,
} from './messages';
import { challengesLeft, foeOf } from './parts';
import { SeasonView } from './SeasonView';
import { seasonRecord } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    NewGangBattleLayer: NewGangBattleLayer;
  }
}

const { STATE_FIGHT } = NEW_GANG_BATTLE_STATE;
const OVERLORD_TOKEN_PAGE = 1;

const notTakingPart = says(common.TEXT_NEW_GANGBATTLE_ERROR_2);

/** The season of the cross-server war: the round of the day, and the three strongest of the matched alliance. */
export class NewGangBattleLayer extends SeasonView {
  /**
   * Shared by both commands, which spread it first and then add the outcomes of their own. An
   * outcome added here therefore has to exist for the record as well as for the fight.
   */
  private readonly refusals = {
    failed: showError,
    closed: closing(this, says(common.TEXT_ZHXY_ERROR_1)),
    rankTooLow: closing(this, says(common.TEXT_NEW_GANGBATTLE_ERROR_1)),
  };

  /**
   * Answers false until a first fight has been shown, after which play replaces it with the
   * function that renew returns. While that answers true, fightPlayer ignores taps, because the
   * record on hand dates from before the fight.
   */
  private isRecordDue = () => false;

  override init() {
    this.forget(seasonRecord);
    btnAddClick(this.board.btn_help, () => showRules(this));
    btnAddClick(this.btn_record, () => popUp(UI_Name_GangLog, CMD_TYPE.TYPE_NEW_GANGBATTLE_LRECORD));
    btnAddClick(this.btn_rank, () => popUp(UI_Name_NewGangBattleRank));
    btnAddClick(this.btn_shop, () => popUp(UI_Name_GangShop, OVERLORD_TOKEN_PAGE));
    // The score is read at the tap, not when the screen opens, so the window gets the current
    // points, or undefined while there is no record.
    btnAddClick(this.btn_integral, () => popUp(UI_Name_NewGangBattleIntegral, seasonRecord.get()?.player.score));
    this.watch(seasonRecord, (record) => this.updateUI(record));
    this.watch(TipRedPoints, () => this.btn_integral.show({ red: getIsRed(TIP_TYPE.TYPE_XKFZ_JIFEN), locked: false }));
    // Serves a server whose clock lags: nexttime may have passed while the old state is still
    // being sent. The questions then thin out, which the browser test pins at two to seven within
    // twenty seconds.
    this.lab_time.askAgain = this.keepAsking(() => this.sendCmd());
  }

  override onOpened() {
    this.prefetch([PAINTING.fleets, PAINTING.spoils]);
    expectFight(this, [], DECK);
  }

  /**
   * Ends without a word while a new record is due, and with a toast when the state is not the
   * fighting one. The second check matters for the list of opponents, which can still be open,
   * with buttons to tap, after the round has ended.
   */
  fightPlayer({ pcode, pinfo }: SeasonOpponent) {
    if (this.isRecordDue()) return;
    if (seasonRecord.get()?.battle.state !== STATE_FIGHT) return showTipLayer(texts.TEXT_NEW_GANGBATTLE_LAB_1);
    // Handles victory and defeat alike, and outcome alone tells them apart. An empty or missing
    // icon of the opponent falls back to the one that partyOf chose.
    const play = ({ outcome, script, rewards }: FightOf<typeof CMD_NEW_GANG_BATTLE_FIGHT>) => {
      const party = partyOf(pinfo, pinfo.level);
      popUp(UI_Name_YwSwFightLayer, {
        fight: FIGHT_TYPE.TYPE_XKFZ,
        title: 'word/kuafuzhan2.png',
        background: DECK,
        won: outcome === 'won',
        right: { ...party, icon: pinfo.icon || party.icon },
        script,
        rewards,
      });
      // Challenges left, history and weakness belong to the record, so it is fetched anew once the
      // fight has been handed to its layer.
      this.isRecordDue = renew(() => this.sendCmd());
    };
    // notQualified only shows its message here and leaves the screen open, whereas in sendCmd the
    // same message goes through closing. pcode may be a number or a string in the record, but the
    // request takes a string.
    askHolding(
      this,
      CMD_NEW_GANG_BATTLE_FIGHT,
      { pcode: String(pcode) },
      {
        ...this.refusals,
        ...fought(play),
        alsoNoAttempts: says(common.TEXT_GANG_BOSS_FIGHT_ERROR_1),
        notQualified: notTakingPart,
        noAttempts: says(common.TEXT_KRUV_FIGHT_ERROR_9),
      },
    );
  }

  private sendCmd() {
    this.ask(CMD_NEW_GANG_BATTLE_INFO, {}, { ...this.refusals, notQualified: closing(this, notTakingPart) });
  }

  /**
   * Runs with undefined as well, while no record is there: the cards, flags and list button are
   * then set to their waiting look, and the early return leaves the player's own values untouched.
   */
  private updateUI(record: SeasonRecord | undefined) {
    const isFighting = record?.battle.state === STATE_FIGHT;
    const openList = () => popUp(UI_Name_NewGangBattleFightList, this);
    // Without a handler the button leads nowhere. Its own text stays empty, as the words come from
    // three labels: the first two during the fighting, the third otherwise.
    this.btn_PBBZ.offer('', 'gold', isFighting ? openList : undefined);
    this.lab_btn1.visible = this.lab_btn2.visible = isFighting;
    this.lab_btn3.visible = !isFighting;
    this.img_xuruo.visible = isFighting && record.player.weak > 0;
    for (const card of [this.img_bg1, this.img_bg2, this.img_bg3]) card.show(record, (foe) => this.fightPlayer(foe));
    this.showMatch(record);
    // Stands in until there is a record; the line with the round overwrites it further down.
    this.lab_lunshu.text = texts.TEXT_NEW_GANGBATTLE_TIP;
    if (!record) return;

    const { battle, player } = record;
    this.lab_jifen.text = player.score;
    this.lab_rank.text = placeText(player.rank);
    this.lab_xuruo.text = common.TEXT_LSZC_RES_LAB_2 + player.weak;
    // The single placeholder takes the whole fraction: round 2 with a limit of 5 gives 2/5.
    this.lab_lunshu.text = format(texts.TEXT_NEW_GANGBATTLE_BTN_LAB_2, `${battle.round}/${kuafuzhansaijishijian()}`);
    this.lab_btn2.text = `${texts.TEXT_NEW_GANGBATTLE_FIGHTLIST_LAB_1} ${challengesLeft(record)}`;
    // The state is the index into the labels, and one beyond the list gives an empty caption. The
    // caption is set before the deadline because the countdown's words read it whenever they are
    // put together.
    this.caption = texts.TEXT_NEW_GANGBATTLE_LABS[battle.state] ?? '';
    this.lab_time.until = battle.nexttime;
  }

  /**
   * Three cases: no record hides flags, versus sign and bye notice; a record with a foe shows both
   * flags and the sign; a record without one shows the notice alone. The own flag depends on the
   * foe too, hence the foe && before the union.
   */
  private showMatch(record: SeasonRecord | undefined) {
    const foe = foeOf(record);
    this.img_flag1.showSide(foe && record?.union);
    this.img_flag2.showSide(foe);
    this.img_versus.visible = Boolean(foe);
    this.lab_bye.visible = Boolean(record) && !foe;
  }
}

screen(UI_Name_NewGangBattle, NewGangBattleLayer);
firstArt(UI_Name_NewGangBattle, () => [PAINTING.river, NOBODY]);
