/*
 * Holds two dialogs opened from the tower's footer: the ranking, and the list of floors that pay
 * extra. The ranking is handed its entries when it opens and asks for nothing itself. The reward
 * list reads the stored record once on opening, marks the floors cleared today and scrolls to
 * where the player stands. Both share one board size and place their content by the same inner
 * rectangle.
 */
import { format } from '@/core/format';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import { Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { cardSkin } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_GGZJ_Rank, UI_Name_GGZJ_Reward } from '@/ui/screens';
import { modeFace } from '../hub/modeFace';
import { PRA_EXP_TYPE } from '../hub/tables';
import { RewardRow } from '../RewardRow';
import { TrialCard } from '../TrialCard';
import { TrialRanking } from '../TrialRanking';
import { TEXT_GGZJ_LAB_1, TEXT_GGZJ_RANK_LAB } from '../texts';
import type { TowerRankEntry } from './messages';
import { towerRecord } from './state';
import { floorAt, milestoneRewardsAt } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    GgzjRankLayer: GgzjRankLayer;
    GgzjRewardLayer: GgzjRewardLayer;
  }
}

/**
 * The distance between two floors of the reward table. The lit row and the first scroll position
 * both count on it, so it has to change along with the table.
 */
const FLOORS_BETWEEN = 5;
const BOARD = { x: 16, y: 170, width: 608, height: 810 };
/**
 * Lies 24 inside the board on the left and right, and 52 below its top to clear the title.
 */
const INSIDE = { x: 40, y: 222, width: 560, height: 730 };

/** Who has climbed highest. */
export class GgzjRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...BOARD, title: 'word/yingxiongbang.png' }));
  readonly ranking = this.add(new TrialRanking(PRA_EXP_TYPE.TYPE_过关斩将, { ...INSIDE, ownLine: false }));

  override init(entries: readonly TowerRankEntry[]) {
    // The other fields of an entry go through unchanged; the best floor is turned into the text of
    // the value column.
    this.ranking.show(entries.map((entry) => ({ ...entry, value: format(TEXT_GGZJ_RANK_LAB, entry.rec) })));
  }
}

/** A floor that pays more, under the face of its guard. */
class MilestoneFloor extends RewardRow {
  readonly head = this.add(new PlayerHead({ x: 82, y: 54, size: 78 }));
  readonly img_cleared = this.add(new Picture('lilian/cleared.png', { x: 82, y: 54, width: 124, anchor: 0.5 }));

  constructor(width: number) {
    super(width, 'tagged');
    this.lab_name.restyle({ size: 22 });
    this.lab_name.resize(this.lab_name.width, 28);
    this.lab_name.y = this.height - 42;
  }

  /** With the floors cleared today; the next one that pays is lit. */
  showFloor(layer: number, cleared: number) {
    // Measured by today's climb and not by the best ever, so a floor beaten on an earlier day is
    // not stamped until it is cleared again.
    const isCleared = layer <= cleared;
    this.show(format(TEXT_GGZJ_RANK_LAB, layer), milestoneRewardsAt(layer));
    this.head.show({ type: AVATAR.picture, src: floorAt(layer)?.icon });
    this.head.grey = this.img_cleared.visible = isCleared;
    // Lights a single row: with 7 cleared, floor 5 is done, 10 is within 7 + 5 = 12 and lit, and
    // 15 is not.
    this.img_bg.skin = cardSkin(!isCleared && layer <= cleared + FLOORS_BETWEEN);
  }
}

/** What every fifth floor pays. */
export class GgzjRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...BOARD, title: 'word/diaoluochaxun.png' }));
  readonly card = this.add(new TrialCard({ x: 50, y: INSIDE.y }));
  readonly lst_reward = this.add(
    new WellList((width) => new MilestoneFloor(width), { ...INSIDE, y: INSIDE.y + 164, height: INSIDE.height - 164 }),
  );

  override init() {
    // Until a record has come both count as 0, so no floor is marked as cleared.
    const { today_rec: cleared = 0, mac_rec: best = 0 } = towerRecord.get() ?? {};
    const mode = getJsonDataById(res.Json.JSON_exercise, 'id', PRA_EXP_TYPE.TYPE_过关斩将);
    if (mode) this.card.show({ ...modeFace(mode), attempts: `${TEXT_GGZJ_LAB_1} ${best}` });
    this.lst_reward.fill(tableRows(res.Json.JSON_passreward), (row, { layer }) => row.showFloor(layer, cleared));
    // Leaves the last cleared row in sight above the next one. With 12 cleared, 12 / 5 gives 2,
    // less one is row 1, which is floor 10, and floor 15 follows. Below floor 10 it stays at the
    // top.
    this.lst_reward.list.scrollToIndex(Math.max(0, Math.floor(cleared / FLOORS_BETWEEN) - 1));
  }
}

screen(UI_Name_GGZJ_Rank, GgzjRankLayer);
screen(UI_Name_GGZJ_Reward, GgzjRewardLayer);
