/*
 * Lists the trial modes as cards and opens the chosen one. The rows come from a table and give
 * order and look, while `MODES` adds by row id what the table does not hold: the unlock, the
 * screen, red dot and attempts. `drawEntry` joins the two for one card, and all cards are drawn
 * again when red points, trial info or the player's level change.
 */
import { panluancishu } from '@/core/formulas/limits';
import { silent } from '@/core/net';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN, functionRow } from '@/core/unlocks';
import { gameData, TipRedPoints } from '@/session';
import { checkPdplRedPoint, getIsRed, getRedValue } from '@/session/redPoints';
import { showError } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { checkFunctionIsOpen, enter, goTo } from '@/ui/kit/navigation';
import {
  Dialog,
  firstArt,
  type ScreenName,
  screen,
  UI_Name_GGZJ,
  UI_Name_KRUV,
  UI_Name_PDPL,
  UI_Name_PraExp,
  UI_Name_Tflb,
  UI_Name_Zsfb,
} from '@/ui/screens';
import { EVERYTHING, TRIAL_INFO } from '../chapters/messages';
import { attemptsText, openChapters } from '../chapters/rules';
import { trialInfo } from '../chapters/state';
import { cardBoard, cardList, type TrialCard } from '../TrialCard';
import { TEXT_PRAEXP_LASTTIME, TEXT_PRAEXP_TIP, TEXT_PRAEXP_TIP2 } from '../texts';
import { hubArt } from './art';
import { modeFace } from './modeFace';
import { prefetchModes } from './prefetchModes';
import { type ModeRow, PRA_EXP_TYPE } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    PraExpLayer: PraExpLayer;
  }
}

/**
 * `isRed` and `attempts` are functions because their answers change between drawings; the tip is
 * fixed. A mode without `attempts` shows no count.
 */
interface Mode {
  unlock: FUNCTION_OPEN;
  opens: ScreenName;
  isRed?(): boolean;
  attempts?(): string;
  tip?: string;
}

/**
 * The type admits undefined, so a table row with an id that is not listed here has to be handled,
 * as `drawEntry` does.
 */
const MODES: Record<number, Mode | undefined> = {
  [PRA_EXP_TYPE.TYPE_过关斩将]: { unlock: FUNCTION_OPEN.TYPE_过关斩将, opens: UI_Name_GGZJ, tip: TEXT_PRAEXP_TIP },
  [PRA_EXP_TYPE.TYPE_酪团战役]: {
    unlock: FUNCTION_OPEN.TYPE_酪团战役,
    opens: UI_Name_KRUV,
    isRed: () => getIsRed(TIP_TYPE.TYPE_KRUV),
    // Empty until the trial info has arrived; its watcher then draws the card again with the
    // count.
    attempts: () => (trialInfo.get() ? attemptsText(trialInfo.get(), openChapters(gameData.game.playerLv.get())) : ''),
    tip: TEXT_PRAEXP_TIP,
  },
  [PRA_EXP_TYPE.TYPE_平定叛乱]: {
    unlock: FUNCTION_OPEN.TYPE_平定叛乱,
    opens: UI_Name_PDPL,
    isRed: checkPdplRedPoint,
    // A red value of 2 with a limit of 3 reads "2/3".
    attempts: () => `${getRedValue(TIP_TYPE.TYPE_PDPL_NUM)}/${panluancishu()}`,
    tip: TEXT_PRAEXP_TIP,
  },
  [PRA_EXP_TYPE.TYPE_正史副本]: {
    unlock: FUNCTION_OPEN.TYPE_正史副本,
    opens: UI_Name_Zsfb,
    isRed: () => getIsRed(TIP_TYPE.TYPE_ZSFB_SHOP),
  },
  [PRA_EXP_TYPE.TYPE_讨伐吕布]: {
    unlock: FUNCTION_OPEN.TYPE_讨伐吕布,
    opens: UI_Name_Tflb,
    // Either a reward or an opening is enough for the dot.
    isRed: () => getIsRed(TIP_TYPE.TYPE_TFLB_REWARD) || getIsRed(TIP_TYPE.TYPE_TFLB_OPEN),
    tip: TEXT_PRAEXP_TIP2,
  },
};

/**
 * A row without a mode is drawn as neither locked nor red and gets no action. `isLocked` includes
 * the test for `mode`, which lets TypeScript take `mode` as present wherever `isLocked` holds.
 */
function drawEntry(card: TrialCard, row: ModeRow) {
  const mode = MODES[row.id];
  const isLocked = mode !== undefined && !checkFunctionIsOpen(mode.unlock);
  // The lock is tested first, so a mode that is still closed shows no dot and its `isRed` is not
  // asked.
  card.img_red.visible = !isLocked && mode?.isRed?.() === true;
  // A locked card keeps its action: `enter` receives the unlock together with the way in.
  // `opensAt` falls back to 0 if the unlock has no row.
  card.show(
    {
      ...modeFace(row),
      opensAt: isLocked ? (functionRow(mode.unlock)?.conditionnum ?? 0) : undefined,
      attempts: mode?.attempts && TEXT_PRAEXP_LASTTIME + mode.attempts(),
      tip: mode?.tip,
    },
    mode && (() => enter({ unlock: mode.unlock, open: () => goTo(mode.opens) })),
  );
}

/** The door to the five daily modes. */
export class PraExpLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(cardBoard('word/lilian.png'));
  readonly lst_item = this.add(cardList());

  /**
   * An index without a cell adds nothing, so the result holds labels of existing cards only.
   */
  protected override get details() {
    return range(0, this.lst_item.length - 1).flatMap((index) => {
      const card = this.lst_item.cellAt(index);
      return card ? [card.lab_last, card.lab_tip] : [];
    });
  }

  override init() {
    // Copied before sorting, so that the shared table keeps its order; the highest priority comes
    // first.
    const rows = [...tableRows(res.Json.JSON_exercise)].sort((a, b) => b.priority - a.priority);
    this.watchAll([TipRedPoints, trialInfo, gameData.game.playerLv], () => this.lst_item.fill(rows, drawEntry));
    // The trial info is needed for one mode's attempts, so it is asked for only when that mode is
    // open.
    if (checkFunctionIsOpen(FUNCTION_OPEN.TYPE_酪团战役))
      this.keepAskingFor(TRIAL_INFO, EVERYTHING, { failed: showError, other: silent });
    prefetchModes(this);
  }
}

screen(UI_Name_PraExp, PraExpLayer);
firstArt(UI_Name_PraExp, hubArt);
