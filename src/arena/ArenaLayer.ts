/*
 * Shows the arena: the player's place, his attempts, the ladder of opponents and the doors to
 * related screens. The shared arena record drives the drawing, and a change of rank also scrolls
 * the ladder back to the player. A tap on a row is sorted by its flag into the role screen, a
 * sweep, a purchase or a fight. A fight's answer is played on the fight screen, and on leaving it
 * a better place may bring up the record screen. Refreshing uses up what is left before it offers
 * to buy more.
 */
import { expectFight } from '@/battle/host/expectFight';
import { partyOf } from '@/battle/host/party';
import { formatRich } from '@/core/format';
import * as limits from '@/core/formulas/limits';
import { type FightOf, fought } from '@/core/net';
import { PRIVILEGE } from '@/core/privileges';
import { diamonds } from '@/core/rewards';
import { TEXT_ARENA_CURRANK, TEXT_ARENA_ERROR1, TEXT_ARENA_SUC } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { vipLimit, whenNotHeld } from '@/session';
import { signs } from '@/session/redPoints';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { cardOf } from '@/social/friends/card';
import { RANK_TYPE } from '@/social/messages';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { figureFiles } from '@/ui/kit/HeroFigure';
import { goTo, popUp, showRules } from '@/ui/kit/navigation';
import {
  firstArt,
  layerIsInStage,
  screen,
  UI_Name_Arena,
  UI_Name_Arena_AddTimes,
  UI_Name_Arena_Fight,
  UI_Name_Arena_Record,
  UI_Name_Arena_Start,
  UI_Name_ArenaLog,
  UI_Name_FriendInfo,
  UI_Name_Rank,
  UI_Name_Role,
  UI_Name_Shop,
} from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import { LADDER_ART, PAINTING } from './art';
import { ContestFrame, DOORS, FOOT_Y } from './ContestFrame';
import { Ladder, type Rung, rowsInSight } from './Ladder';
import {
  ARENA_BUY_REFRESH,
  ARENA_INFO,
  ARENA_PARTS,
  ARENA_REFRESH,
  type ArenaRecord,
  type ArenaRow,
  CMD_ARENA_FIGHT,
  ROW_FLAG,
} from './messages';
import { ARENA_ADD_TIME_TYPE, ARENA_LOG_TYPE } from './modes';
import { ARENA_REFUSALS } from './refusals';
import { arena, fightsOf, refreshesLeft } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ArenaLayer: ArenaLayer;
  }
}

type Fought = FightOf<typeof CMD_ARENA_FIGHT>;

/**
 * One rich text cut into five parts; formatRich fills in the price first and the number of
 * refreshes still for sale second, so the order of parts and arguments must stay in step.
 */
const REFRESH_QUESTION =
  texts.TEXT_ARENA_REFRESH_1 +
  texts.TEXT_ARENA_REFRESH_2 +
  texts.TEXT_ARENA_REFRESH_3 +
  texts.TEXT_ARENA_REFRESH_4 +
  texts.TEXT_ARENA_REFRESH_5;

export class ArenaLayer extends ContestFrame {
  /**
   * The door fields below take their places at the foot in the order in which they are declared,
   * so moving one moves its button.
   */
  readonly lst_heros = this.add(new Ladder());
  readonly btn_shop = this.door(DOORS.shop, texts.TEXT_ARENA_1, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_HONOR));
  readonly btn_rank = this.door(DOORS.ranking, texts.TEXT_ARENA_2, () => goTo(UI_Name_Rank, RANK_TYPE.TYPE_ARENA));
  readonly btn_log = this.door(DOORS.log, texts.TEXT_ARENA_3, () => popUp(UI_Name_ArenaLog, ARENA_LOG_TYPE.TYPE_LOG));
  readonly btn_reward = this.door(DOORS.rewards, texts.TEXT_ARENA_4, () =>
    popUp(UI_Name_ArenaLog, ARENA_LOG_TYPE.TYPE_REWARD),
  );
  readonly btn_refresh = this.add(new TextButton(texts.TEXT_ARENA_BTN4, 'gold', { x: 500, y: FOOT_Y, width: 190 }));

  constructor() {
    super({ title: 'word/jingjichang.png', painting: PAINTING.arena, help: true }, texts.TEXT_ARENA_TIMES);
  }

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    btnAddClick(this.btn_refresh, () => this.refreshList(), 'again');
    // With the first record there is no old rank, so the ladder is also scrolled then. A later
    // record with the same rank is redrawn but keeps the scroll position, so a player who is
    // browsing isn't pulled away.
    this.watch(arena, (record, old) => {
      if (record) this.draw(record);
      if (record?.myrank !== old?.myrank) this.findPlayer();
    });
    // Whichever of the arena's requests is refused for a low level, the whole screen closes, not
    // just the action that was tried.
    for (const part of ARENA_PARTS) this.listen(part, { levelTooLow: () => this.close() });
    this.keepAskingFor(ARENA_INFO, {}, ARENA_REFUSALS, [signs(TIP_TYPE.TYPE_ARENA_LOG)]);
    // The log asks for the standing too, and leaves the ladder where the player stands.
    this.listen(ARENA_INFO, { done: () => layerIsInStage(UI_Name_ArenaLog) && this.findPlayer() });
    this.expect(UI_Name_Arena_Start);
    expectFight(this, []);
  }

  private draw(record: ArenaRecord) {
    this.lab_rank.text = TEXT_ARENA_CURRANK + record.myrank;
    this.showAttempts(fightsOf(record).held, limits.jingjichangmianfeicishu());
    // The first number is what is left, the second the free allowance. Bought refreshes count
    // towards the first, so with all free ones used and one bought there is still one to spend.
    this.btn_refresh.text = `${texts.TEXT_ARENA_BTN4}(${refreshesLeft(record)}/${limits.jingjichangmianfeishuaxin()})`;
    this.lst_heros.show(record.rankinfo.map((row) => this.rungOf(row)));
  }

  /** Once the ladder has been drawn anew. */
  private findPlayer() {
    // The scroll may run later than this call, when the screen is already gone, hence the check
    // for destroyed at that moment and not before.
    whenNotHeld(() => this.destroyed || this.lst_heros.scrollToPlayer());
  }

  private rungOf(row: ArenaRow): Rung {
    return {
      ...row,
      hero: row.besthero?.heroid,
      // The row is captured here, so a tap acts on the opponent as he was when the ladder was last
      // drawn.
      act: () => this.goFight(row),
      inspect: () => popUp(UI_Name_FriendInfo, cardOf({ ...row, fight: row.power }), UI_Name_Arena),
    };
  }

  /**
   * The order of the checks matters. The player's own row never costs an attempt, and a sweep may
   * open its dialog with none held as long as some can be bought. Only after these does an empty
   * stock turn a challenge into an offer to buy. With 0 held and 2 for sale, a sweep row opens the
   * sweep dialog and a challenge row the purchase of fights.
   */
  private goFight({ flag, rank }: ArenaRow) {
    const { held, canBuy } = fightsOf(arena.get());
    if (flag === ROW_FLAG.own) return void goTo(UI_Name_Role);
    if (flag === ROW_FLAG.sweep) return this.offer(ARENA_ADD_TIME_TYPE.TYPE_SWEEP, held > 0 || canBuy > 0);
    if (held <= 0) return this.addTimes();
    // Bound because it is handed on as a bare function and would otherwise lose its layer.
    const show = this.showFight.bind(this);
    askHolding(this, CMD_ARENA_FIGHT, { rank }, { ...fought(show), failed: showError });
  }

  private showFight({ outcome, script, rewards, opponent, old, now, num }: Fought) {
    // Runs when the fight screen is left, by which time the constant fight below has been
    // assigned; calling it while popUp is still running would fail. If the arena itself is
    // closing, neither the scroll nor the record screen is wanted.
    const onLeave = () => {
      if (this.closing) return;
      this.findPlayer();
      // A smaller number is a better place: from 120 to 100 opens the record screen, while an
      // equal or larger number doesn't. The fight screen is told that the extra winnings were seen
      // only once the record screen has been.
      if (now < old) whenSeen(popUp(UI_Name_Arena_Record, { old, now, num }), () => fight?.alsoWonSeen());
    };
    // A num of 0 gives an empty list, so no reward of zero diamonds is listed.
    const alsoWon = num > 0 ? [diamonds(num)] : [];
    const bout = { won: outcome === 'won', script, rewards, alsoWon, right: partyOf(opponent, opponent.lv), onLeave };
    const fight = popUp(UI_Name_Arena_Fight, bout);
  }

  protected addTimes() {
    // Before the first record has arrived nothing is known about what can be bought, so a tap does
    // nothing at all.
    if (arena.get()) this.offer(ARENA_ADD_TIME_TYPE.TYPE_ADDTIME, fightsOf(arena.get()).canBuy > 0);
  }

  /**
   * Both modes end here, so that a player who can neither use nor buy an attempt gets a tip
   * instead of a dialog.
   */
  private offer(mode: ARENA_ADD_TIME_TYPE, isPossible: boolean) {
    if (isPossible) popUp(UI_Name_Arena_AddTimes, mode);
    else showTipLayer(TEXT_ARENA_ERROR1);
  }

  private refreshList() {
    const record = arena.get();
    if (!record) return;
    // What the player's VIP level allows less what he has bought: with a limit of 5 and 3 bought,
    // 2 are still for sale.
    const buyable = vipLimit(PRIVILEGE.arenaRefreshes) - record.buyed_refresh_times;
    if (refreshesLeft(record) > 0) {
      this.ask(ARENA_REFRESH, {}, { ...ARENA_REFUSALS, done: () => this.findPlayer() });
    } else if (buyable > 0) {
      showPromptBoard(formatRich(REFRESH_QUESTION, limits.jingjichanggoumaishuaxinjiage(), buyable), {
        // Buying is a request of its own and doesn't send ARENA_REFRESH.
        onOk: () => this.ask(ARENA_BUY_REFRESH, {}, { ...ARENA_REFUSALS, done: says(TEXT_ARENA_SUC) }),
      });
    } else {
      showTipLayer(texts.TEXT_ARENA_ERROR3);
    }
  }
}

screen(UI_Name_Arena, ArenaLayer);
// The list is worked out when it is asked for, so it can name the heroes of the record held then.
// Without a record only the painting and the ladder's own art remain.
firstArt(UI_Name_Arena, () => [
  PAINTING.arena,
  ...LADDER_ART,
  ...rowsInSight(arena.get()?.rankinfo ?? []).flatMap(({ besthero }) => figureFiles(besthero?.heroid)),
]);
