/*
 * Lists the rewards for reaching functions and lets the player claim them. The answer to
 * CMD_FUNC_INFO leads to updateList, which rebuilds functionList, and then to onSelect, which
 * draws the cells and the detail below them. A tap on a cell runs onSelect again; the button runs
 * receive, whose answer goes back through updateList. The claims are read from unlockClaims and
 * not from the answer, so the store has to be up to date before updateList runs.
 */
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import {
  TEXT_FUNCTION_OPENLEVEL,
  TEXT_FUNCTION_RECEIVE,
  TEXT_FUNCTION_RECEIVE2,
  TEXT_FUNCTION_RECEIVE3,
  TEXT_FUNCTION_RECEIVETIP,
  TEXT_ROLE_SWJS,
} from '@/core/texts';
import { Box, Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { LOCK_PATH } from '@/ui/displayConstants';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardStrip, showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_Function } from '@/ui/screens';
import { TEXT_FUNCTION_OPENINFO } from '../texts';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD } from './messages';
import { type UnlockReward, unlockRewards } from './order';
import { unlockClaims } from './state';

/**
 * Adds the type of this window to Screens for the compiler only; the call of screen at the end
 * does the work at run time.
 */
declare module '@/ui/screens' {
  interface Screens {
    FunctionLayer: FunctionLayer;
  }
}

/**
 * Three cells with two gaps of 20 take 3 * 130 + 2 * 20 = 430 of the list's width of 460, so there
 * is little room for a wider cell.
 */
const CELL = { width: 130, height: 160 };
const at = (y: number) => ({ x: CELL.width / 2, y, anchor: 0.5 });

/**
 * Keyed by the state that unlockRewards gives, so a new ClaimState needs an entry here or the
 * cell's show fails on it.
 */
const STATES = {
  claimable: { text: TEXT_FUNCTION_RECEIVE2, color: '#53e105' },
  claimed: { text: TEXT_FUNCTION_RECEIVE3, color: '#d5c5a6' },
  notYet: { text: TEXT_FUNCTION_OPENLEVEL, color: '#ff214e' },
};

class UnlockCell extends Box {
  readonly img_frame2 = this.add(new Picture('tongyong/card.png', CELL));
  readonly btn_frame = this.add(new Picture('', { ...at(52), width: 88 }));
  readonly img_icon = this.add(new Picture('', { ...at(51), height: 56 }));
  readonly img_lock = this.add(new Picture(LOCK_PATH, { x: 98, y: 78, width: 38, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.value, ...at(110) }));
  readonly img_tag = this.add(new Picture('tongyong/tag.png', { ...at(137), width: 104, height: 26 }));
  readonly lab_level = this.add(new Label('', { ...at(136), size: 18, bold: true }));
  readonly img_select = this.add(new Picture('tongyong/selection.png', CELL));
  readonly img_red = addRedDot(this, { x: 100, y: 20 });

  /**
   * Sets everything that differs between rows, states and selection, so that a cell can be filled
   * again without traces of what it showed before.
   */
  show({ row, state }: UnlockReward, isSelected: boolean) {
    this.img_frame2.skin = isSelected ? 'tongyong/hongdi4_selected.png' : 'tongyong/card.png';
    this.lab_name.color = isSelected ? COLOR.cream : COLOR.text;
    this.btn_frame.skin = state === 'notYet' ? 'tongyong/mirror_dark.png' : 'tongyong/mirror_blue.png';
    this.img_icon.skin = row.icon;
    this.img_lock.visible = state === 'notYet';
    this.img_red.visible = state === 'claimable';
    this.img_select.visible = isSelected;
    this.lab_name.text = row.name;
    this.lab_level.text = format(STATES[state].text, row.conditionnum);
    this.lab_level.color = STATES[state].color;
  }
}

/** Every function with its level, and the reward for reaching it. */
export class FunctionLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 56, y: 160, width: 528, height: 836, title: 'word/gongnengkaiqi.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_well = this.add(new Picture('tongyong/well.png', { x: 86, y: 210, width: 468, height: 480 }));
  readonly list_function = this.add(
    new List(() => new UnlockCell(CELL), {
      x: 90,
      y: 215,
      width: 460,
      height: 470,
      columns: 3,
      gapX: 20,
      gapY: 10,
      padding: 8,
      centred: true,
    }),
  );
  readonly img_detail = this.add(new Picture('tongyong/plate.png', { x: 86, y: 700, width: 468, height: 264 }));
  readonly lab_tipinfo = this.add(new Label('', { ...LOOK.plaque, x: 320, y: 730, anchor: 0.5 }));
  readonly list_reward = this.add(new RewardStrip({ x: 90, y: 750, width: 460, size: 80, caption: 'plain' }));
  readonly btn_receive = this.add(
    new ClaimButton({
      x: 320,
      y: 918,
      width: 164,
      height: 56,
      visible: false,
      words: { claimable: TEXT_FUNCTION_RECEIVE, claimed: TEXT_FUNCTION_RECEIVE3 },
    }),
  );
  /**
   * Shares its place with btn_receive; onSelect leaves this text empty whenever the button is
   * visible.
   */
  readonly lab_locked = this.add(new Label('', { ...LOOK.light, color: '#ffb08a', x: 320, y: 918, anchor: 0.5 }));

  private functionList: UnlockReward[] = [];

  private selected = 0;

  /** Before the answer nothing is listed. */
  protected override get details() {
    return [];
  }

  override init() {
    const answers = { done: () => this.updateList(), failed: showError };
    this.keepAskingFor(CMD_FUNC_INFO, {}, answers, [gameData.game.playerLv]);
  }

  /**
   * Fills the whole list again, since the cell that loses the selection changes its look too. With
   * an empty list there is no entry at index 0, and the detail then stays as it was.
   */
  onSelect(selected: number) {
    this.selected = selected;
    this.list_function.fill(this.functionList, (cell, unlock, index) =>
      cell.onTap(() => this.onSelect(index)).show(unlock, index === selected),
    );
    const unlock = this.functionList[selected];
    if (!unlock) return;
    const { row, state } = unlock;
    this.lab_tipinfo.text = format(TEXT_FUNCTION_OPENINFO, row.name);
    this.list_reward.show(rewardsOf(row));
    this.btn_receive.visible = state !== 'notYet';
    this.btn_receive.show(state, () => this.receive(row.modular));
    this.lab_locked.text = state === 'notYet' ? format(TEXT_FUNCTION_OPENLEVEL, row.conditionnum) : '';
  }

  /** What is claimed or reached moves within the list, and the player's choice with it. */
  private updateList() {
    // Taken before functionList is replaced, as the index may mean another row afterwards. On the
    // first answer it is undefined, findIndex gives -1 and Math.max turns that into 0.
    const chosen = this.functionList[this.selected]?.row;
    this.functionList = unlockRewards(unlockClaims.get(), gameData.game.playerLv.get());
    this.onSelect(
      Math.max(
        0,
        this.functionList.findIndex(({ row }) => row === chosen),
      ),
    );
  }

  private receive(modular: number) {
    this.ask(
      CMD_FUNC_REWARD,
      { modular },
      {
        done: ({ rewards }) => {
          this.updateList();
          // updateList has followed the claimed row to its new place among the claimed; this goes
          // back to the top, where the next claimable one stands if there is any.
          this.onSelect(0);
          this.list_function.scrollToIndex(0);
          showRewardLayer(rewards);
        },
        failed: showError,
        claimed: says(TEXT_FUNCTION_RECEIVETIP),
        locked: says(TEXT_ROLE_SWJS),
      },
    );
  }
}

screen(UI_Name_Function, FunctionLayer);
