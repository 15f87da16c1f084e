/*
 * Runs the tower's main screen: a scrolling list of floors, the player's best floor, and buttons
 * for sweeping, resetting, rewards and ranking. Answers that carry a record do not redraw the
 * screen from their handlers; they set towerRecord in the state module, and updateUI, which
 * watches it, moves the list. A won fight raises isClimbing first, so that the record, which
 * arrives when the fight is left, is shown as a climb and not as a jump. The list must be filled
 * before the record is watched, because the scroll position is reckoned from its length.
 */
import { expectFight } from '@/battle/host/expectFight';
import { foesOf } from '@/battle/unitRows';
import type { FightScript } from '@/core/fightScript';
import { formatRich } from '@/core/format';
import { patachongzhihuafei } from '@/core/formulas/limits';
import { fought, silent } from '@/core/net';
import { clamp } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { Box, clock, Label, List, Picture } from '@/engine';
import { gameData, getDiamondNum, vipLimit } from '@/session';
import { TIME_OUT_MS } from '@/session/line/askers';
import { askHolding } from '@/ui/askHolding';
import { says, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { heroOfAvatar } from '@/ui/kit/badges';
import { btnAddClick, TextButton, type Tone } from '@/ui/kit/buttons';
import { figureFiles } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { backToHub, popUp } from '@/ui/kit/navigation';
import { PowerLine } from '@/ui/kit/PowerLine';
import { COMMON_REFUSALS, showBuyDiamond, showRewardLayer } from '@/ui/rewards';
import {
  Dialog,
  screen,
  UI_Name_GGZJ,
  UI_Name_GGZJ_Challenge,
  UI_Name_GGZJ_Fight,
  UI_Name_GGZJ_Rank,
  UI_Name_GGZJ_Reward,
} from '@/ui/screens';
import { TOWER_ART } from '../hub/art';
import { ModeHeader } from '../ModeHeader';
import * as texts from '../texts';
import {
  TOWER_FIGHT,
  TOWER_INFO,
  TOWER_RANK,
  TOWER_RESET,
  TOWER_SWEEP,
  type TowerRankEntry,
  type TowerRecord,
} from './messages';
import { STOREY_HEIGHT, Storey } from './Storey';
import { askForRecord, towerRecord } from './state';
import { floorAt, type TowerFloorRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    GgzjLayer: GgzjLayer;
  }
}

/**
 * The window on the tower ends at 100 + 812 = 912, where the footer begins; it shows about three
 * storeys of 262.
 */
const SIGHT = { y: 100, width: 640, height: 812 };
const CLIMB_MS = 500;

/**
 * The keys are the outcome names of the tower's messages, so this table can be spread into the
 * handlers of each of its questions.
 */
const REFUSALS = {
  ...COMMON_REFUSALS,
  cooling: says(texts.TEXT_GGZJ_ERROR_5),
  outOfTurn: says(texts.TEXT_GGZJ_ERROR_6),
  noItems: says(texts.TEXT_GGZJ_ERROR_7),
  nothingToSweep: says(texts.TEXT_GGZJ_ERROR_8),
  limit: says(texts.TEXT_GGZJ_ERROR_9),
};

/** The tower, seen from the floor that the player has reached today. */
export class GgzjLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  /**
   * The field holds the picture and not the clipping box around it, since moveSky shifts the
   * picture inside the box.
   */
  private readonly sky = this.add(new Box(SIGHT).clip()).add(new Picture(TOWER_ART.sky));
  readonly lst_rank = this.add(new List(() => new Storey(), SIGHT));
  readonly header = this.add(new ModeHeader('word/guoguanzhanjiang1.png'));
  readonly power = this.header.add(new PowerLine({ x: 392, y: 30, width: 290 }));
  readonly lab_1 = this.header.add(
    new Label(texts.TEXT_GGZJ_LAB_1, { ...LOOK.light, x: 440, y: 68, anchor: [1, 0.5] }),
  );
  readonly lab_level = this.header.add(
    new Label('', { ...LOOK.light, size: 26, color: COLOR.gold, x: 448, y: 68, anchor: [0, 0.5] }),
  );
  private readonly footer = this.add(new Picture('tongyong/bar_bottom.png', { y: 912, takesInput: true }));
  readonly btn_rank = this.button(0, texts.TEXT_GGZJ_BTN_4, 'blue');
  readonly btn_reward = this.button(1, texts.TEXT_GGZJ_BTN_3, 'blue');
  readonly btn_reset = this.button(2, texts.TEXT_GGZJ_BTN_2, 'red');
  readonly btn_onkey = this.button(3, texts.TEXT_GGZJ_BTN_1, 'green');
  /** The next record is that of a victory. */
  private isClimbing = false;
  /**
   * The floor to be fought next, one above today's record. It is 0 until a record has come, which
   * makes every floor count as still above the player.
   */
  private curLevel = 0;
  /** It came with the opening and serves once, until the player has climbed: a server may refuse to tell it again. */
  private board?: readonly TowerRankEntry[];

  override init() {
    btnAddClick(this.btn_onkey, () => this.withRecord((record) => this.goOneKey(record)), 'again');
    btnAddClick(this.btn_reset, () => this.withRecord((record) => this.goReset(record)));
    btnAddClick(this.btn_reward, () => popUp(UI_Name_GGZJ_Reward));
    btnAddClick(this.btn_rank, () => this.openBoard());
    // Copied first, because reverse works in place and would turn the table's own rows round. The
    // top floor comes first, as the list runs downwards.
    const floors = [...tableRows(res.Json.JSON_ggzj)].reverse();
    const offer = (floor: TowerFloorRow) => popUp(UI_Name_GGZJ_Challenge, floor, () => this.challenge(floor));
    // The undefined at the end is the tower's foot, so the list is one longer than the number of
    // floors. The current level is read at each drawing, which is why updateUI can simply redraw.
    this.lst_rank.fill([...floors, undefined], (storey, floor) => storey.show(floor, this.curLevel, offer));
    this.watch(gameData.game.fightValue, (power) => this.power.show(power));
    this.watch(towerRecord, (record) => this.updateUI(record));
    clock.everyFrame(this, this.moveSky);
    // askForRecord holds a question back if the last one is younger than TIME_OUT_MS, so one just
    // sent by the hub is not repeated here.
    this.keepAsking(() => askForRecord(this, REFUSALS));
    // The hub's question may have been lost.
    clock.once(this, TIME_OUT_MS, () => towerRecord.get() || askForRecord(this, REFUSALS));
    this.askAhead(() => this.ask(TOWER_RANK, {}, { done: ({ entries }) => this.fetchLeader(entries), other: silent }));
  }

  /** Who stands on the hero board's dais, only the server knows. */
  private fetchLeader(board: readonly TowerRankEntry[]) {
    // An empty board is kept too: it still spares the question on the first tap, there is just no
    // leader to fetch.
    this.board = board;
    if (board[0]) this.prefetch(figureFiles(heroOfAvatar(board[0].head)));
  }

  private openBoard() {
    const { board } = this;
    this.board = undefined;
    if (board) popUp(UI_Name_GGZJ_Rank, board);
    else this.ask(TOWER_RANK, {}, { ...REFUSALS, done: ({ entries }) => popUp(UI_Name_GGZJ_Rank, entries) });
  }

  override closeDialog() {
    backToHub();
  }

  private button(place: number, text: string, tone: Tone) {
    return this.footer.add(new TextButton(text, tone, { x: 86 + 156 * place, y: 58, width: 148, height: 60 }));
  }

  private updateUI(record: TowerRecord | undefined) {
    // A changed record makes the kept board stale, so the next tap on the ranking asks for a new
    // one.
    this.board = undefined;
    this.lab_level.text = record?.mac_rec ?? '';
    const level = record ? record.today_rec + 1 : 0;
    // The best floor has been written above, so nothing is left to do when the level stays the
    // same. Without a record it goes on, to lay the list out at the foot.
    if (record && level === this.curLevel) return;
    this.curLevel = level;
    // Puts the middle of the current storey in the middle of the window. With 80 floors and the
    // foot the length is 81; floor 5 is cell 75, its middle lies at 75.5 * 262 = 19781, and less
    // 406 the scroll is 19375.
    const y = (this.lst_rank.length - this.curLevel - 0.5) * STOREY_HEIGHT - SIGHT.height / 2;
    // Starts from the floor just won, one storey lower, so that the glide below covers exactly one
    // storey.
    if (this.isClimbing) this.lst_rank.scrollTo({ y: y + STOREY_HEIGHT });
    this.lst_rank.scrollTo({ y }, this.isClimbing ? CLIMB_MS : 0);
    // Only now, or the guards of the floors just scrolled away from would be fetched first.
    this.lst_rank.redraw();
    this.isClimbing = false;
    this.moveSky();
    const next = floorAt(this.curLevel);
    if (next) expectFight(this, foesOf(next));
  }

  private moveSky() {
    const { scrollY, range } = this.lst_rank;
    // Spreads the sky's overhang over the whole way up: its top edge meets the window's at scroll
    // 0, its bottom edge at the full range. The 1 stands in for a range of 0, where 0 / 0 would
    // give NaN, and the clamp holds the sky still if the list is pulled past its ends.
    this.sky.y = (SIGHT.height - this.sky.height) * clamp(scrollY / (range.y || 1), 0, 1);
  }

  private challenge(floor: TowerFloorRow) {
    const show = ({ outcome, script, rewards }: { outcome: string; script: FightScript; rewards?: Reward[] }) => {
      // Set before the fight opens, as updateUI reads it once the fight is left. A fight that
      // timed out counts as lost.
      this.isClimbing = outcome === 'won';
      popUp(UI_Name_GGZJ_Fight, this.isClimbing, script, floor, rewards);
    };
    askHolding(this, TOWER_FIGHT, { floor: floor.level }, { ...REFUSALS, ...fought(show) });
  }

  /** Where the record has failed to come, a tap asks for it again first. */
  private withRecord(act: (record: TowerRecord) => void) {
    const known = towerRecord.get();
    if (known) act(known);
    else this.ask(TOWER_INFO, {}, { ...REFUSALS, done: ({ record }) => act(record) });
  }

  private goOneKey({ today_rec, mac_rec }: TowerRecord) {
    const sweep = () => this.ask(TOWER_SWEEP, {}, { ...REFUSALS, done: ({ rewards }) => showRewardLayer(rewards) });
    // With a best of 7 and 4 floors cleared today the player is asked first. When today has caught
    // up with the best there is nothing to confirm, and the request goes straight out for the
    // server to answer.
    if (mac_rec <= today_rec) sweep();
    else showPromptBoard(formatRich(texts.TEXT_GGZJ_ONEKEY_1 + texts.TEXT_GGZJ_ONEKEY_2, mac_rec), { onOk: sweep });
  }

  private goReset({ reset_count, today_rec }: TowerRecord) {
    const allowed = vipLimit(PRIVILEGE.towerResets);
    const price = patachongzhihuafei();
    // The order decides which message the player sees: resets used up, then nothing climbed today,
    // then too few diamonds.
    if (allowed <= reset_count) return showTipLayer(texts.TEXT_GGZJ_ERROR_9);
    if (today_rec === 0) return showTipLayer(texts.TEXT_GGZJ_NOTHING_TO_RESET);
    if (getDiamondNum() < price) return showBuyDiamond();
    const wording =
      texts.TEXT_GGZJ_RESET_1 + texts.TEXT_GGZJ_RESET_2 + texts.TEXT_GGZJ_RESET_3 + texts.TEXT_GGZJ_RESET_4;
    // Shows what is left of the allowance: with 3 allowed and 1 used it reads (2/3).
    const question = formatRich(wording, price, `(${allowed - reset_count}/${allowed})`);
    // No handler for success is needed: the answer's record is stored by the state module, and
    // updateUI follows it.
    showPromptBoard(question, { onOk: () => this.ask(TOWER_RESET, {}, REFUSALS) });
  }
}

screen(UI_Name_GGZJ, GgzjLayer);
