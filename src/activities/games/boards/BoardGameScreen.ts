/*
 * Builds the common frame of a board game's window and feeds it from two separate sources: the
 * state of the activity, and the number of tokens in the player's bag. The subclass draws both
 * through drawTokens and drawProgress, while init connects the answers to them. Answers to
 * game.info go through drawAll, and token counts go through the tokens state. A claimed daily or
 * recharge reward leads to the count being asked for again.
 */
import { CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { format } from '@/core/format';
import { getActionDateEx } from '@/core/timeFormat';
import type { TIP_TYPE } from '@/core/tipTypes';
import { type Box, Label } from '@/engine';
import { TipRedPoints } from '@/session';
import { renew } from '@/session/line';
import { getIsRed } from '@/session/redPoints';
import { state } from '@/session/state';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { Till } from '@/ui/kit/Till';
import { Dialog, UI_Name_ActionChannel, UI_Name_ActionReward } from '@/ui/screens';
import { GAME_WINDOW, TABLE } from '../art';
import type { BoardGameState } from '../messages';
import { followActivity } from '../playing';
import type { BoardGame } from '../rules';
import { stateOf } from '../state';
import { TEXT_FJTX_INFO5 } from '../texts';

/** The main button stands between the two that this class adds. */
export const MAIN_BUTTON = { x: 320, y: 926, width: 216, height: 76 };
/**
 * The x is left to each button: 128 and 512 lie 192 to either side of the main button's 320.
 */
const SIDE_BUTTON = { y: 930, width: 140, height: 56 };

/**
 * What differs between the games in looks; the commands, token and types come from the BoardGame
 * passed beside it.
 */
interface Dress {
  title: string;
  painting: string;
  /** The words and the red point of the buttons to the milestones and to more tokens. */
  milestones: readonly [string, TIP_TYPE];
  tokens: readonly [string, TIP_TYPE];
}

/** What both board games share: window, dates, the count of tokens and both popups. */
export abstract class BoardGameScreen extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly lab_time: Label;
  readonly btn_reward: TextButton;
  readonly btn_channel: TextButton;
  protected readonly till = new Till(this);
  /**
   * Undefined means not known yet. It can't start at 0, because 0 is a real count that has to be
   * drawn.
   */
  protected readonly tokens = state<number | undefined>(undefined);

  /**
   * Only builds the pieces with their first words. Taps, watches and requests are set up in init,
   * and lab_time stays empty until drawAll fills it.
   */
  constructor(
    private readonly game: BoardGame,
    private readonly dress: Dress,
  ) {
    super();
    this.board = this.add(new Board({ ...GAME_WINDOW, title: dress.title, painting: dress.painting, help: true }));
    this.lab_time = this.add(new Label('', { ...LOOK.scene, color: COLOR.gold, x: 320, y: 204, anchor: 0.5 }));
    this.btn_reward = this.add(new TextButton(dress.milestones[0], 'red', { ...SIDE_BUTTON, x: 128 }));
    this.btn_channel = this.add(new TextButton(dress.tokens[0], 'green', { ...SIDE_BUTTON, x: 512 }));
  }

  get btn_close() {
    return this.board.btn_close;
  }

  protected get info() {
    return stateOf(this.game).get();
  }

  /** Draws what a play does not give away. */
  protected abstract drawTokens(count: number): void;
  /** Called when the state has been told; after a play, the game calls it itself once that is played out. */
  protected abstract drawProgress(info: BoardGameState): void;

  /** Counts and figures stay away until they are known. */
  protected override get details(): readonly Box[] {
    return [];
  }

  override init() {
    const { game, dress } = this;
    this.prefetch([TABLE.prizes]);
    const [rewardDot, channelDot] = [addRedDot(this.btn_reward), addRedDot(this.btn_channel)];
    this.watch(TipRedPoints, () => {
      rewardDot.visible = getIsRed(dress.milestones[1]);
      channelDot.visible = getIsRed(dress.tokens[1]);
    });
    btnAddClick(this.board.btn_help, () => showRules(this));
    // A tap does nothing until the state is known. The type number passed along is what the popup
    // picks its game by.
    btnAddClick(this.btn_reward, () => this.info && popUp(UI_Name_ActionReward, game.rewardType));
    btnAddClick(this.btn_channel, () => this.info && popUp(UI_Name_ActionChannel, game.channelType));
    // Compares with undefined instead of testing for truth, so that a count of 0 is drawn too.
    this.watch(this.tokens, (count) => count !== undefined && this.drawTokens(count));
    // The popup sends this claim, not this window. The reward is made of tokens, so the window
    // listens for the answer and asks for the count again.
    this.listen(game.claimDaily, { done: () => this.renewTokens() });
    this.listen(game.claimRecharge, { done: () => this.renewTokens() });
    this.listen(game.info, { done: ({ info }) => this.drawAll(info) });
    // Only the failure is handled here; a good answer reaches drawAll through the listener above,
    // which has to be in place first.
    followActivity(this, game.type, () => this.ask(game.info, {}, { failed: showError }));
    this.askTokens();
  }

  private drawAll(info: BoardGameState) {
    this.lab_time.text = format(TEXT_FJTX_INFO5, getActionDateEx(info.start, info.end));
    this.drawProgress(info);
  }

  protected renewTokens() {
    renew(() => this.askTokens());
  }

  /**
   * The answer only sets the state, and the watch in init does the drawing. A failed request
   * leaves the last known count standing.
   */
  private askTokens() {
    const request = { unused: 0, id: this.game.token };
    this.ask(CMD_BAG_ITEM_COUNT, request, { done: ({ count }) => this.tokens.set(count), failed: showError });
  }
}
