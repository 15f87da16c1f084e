/*
 * Shows two tabs behind the arena: what each band of places is paid, and the log of past fights.
 * The reward page follows the shared arena record, which is asked for anew on opening. The log is
 * kept by this dialog alone and is fetched the first time its tab is selected.
 */
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TEXT_ARENA_LOG_LAB_6 } from '@/core/texts';
import { Board, backdrop } from '@/ui/kit/Board';
import { FightLogRow } from '@/ui/kit/FightLogRow';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_ArenaLog } from '@/ui/screens';
import { ARENA_INFO, ARENA_LOG } from './messages';
import { ARENA_LOG_TYPE } from './modes';
import { PAGE, RankRewards, SHEET, TABS } from './RankRewards';
import { ARENA_REFUSALS } from './refusals';
import { arena } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ArenaLogLayer: ArenaLogLayer;
  }
}

export class ArenaLogLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...SHEET, title: 'word/jianglirizhi.png' }));
  readonly tab_reward = this.add(new TabBar(texts.TEXT_ARENA_LOG_TITLE, TABS));
  readonly img_reward = this.add(new RankRewards(tableRows(res.Json.JSON_ArenaReward), texts.TEXT_ARENA_LOG_TIP));
  readonly lst_log = this.add(
    new WellList((width) => new FightLogRow(width), { ...PAGE, empty: TEXT_ARENA_LOG_LAB_6 }),
  );
  /**
   * Set only when the log has arrived. A refused request leaves it false, so selecting the tab
   * again asks again; after a success, changing tabs sends nothing more.
   */
  private hasLog = false;

  protected override get details() {
    return [this.img_reward.ownLine];
  }

  override init(tab: number = ARENA_LOG_TYPE.TYPE_REWARD) {
    this.watch(arena, (record) => {
      // Until a record exists the page keeps the state its constructor gave it: the bands without
      // a place of the player's own.
      if (!record) return;
      const best = texts.TEXT_ARENA_LOG_LAB_2 + record.mybestrank;
      this.img_reward.show({ rank: record.myrank, label: texts.TEXT_ARENA_LOG_LAB_1, value: best });
    });
    this.ask(ARENA_INFO, {}, ARENA_REFUSALS);
    // The panels stand in the order of the tabs, and the ARENA_LOG_TYPE values serve as their
    // indices. Both the panels and the handler are set before the first select, so that opening
    // straight on the log finds them ready.
    this.tab_reward.panels = [this.img_reward, this.lst_log];
    this.tab_reward.onSelect = (index) => index === ARENA_LOG_TYPE.TYPE_LOG && this.askLog();
    this.tab_reward.select(tab);
  }

  /** Reading the log puts out the arena's red point, so it is asked for only when it is shown. */
  private askLog() {
    if (this.hasLog) return;
    this.ask(
      ARENA_LOG,
      {},
      {
        ...ARENA_REFUSALS,
        done: ({ log }) => {
          this.hasLog = true;
          // Copied first, because reverse works in place and would turn round the list in the
          // reply itself. Entries a, b, c appear as c, b, a.
          this.lst_log.fill([...log].reverse(), (row, entry) => row.showEntry(entry));
        },
      },
    );
  }
}

screen(UI_Name_ArenaLog, ArenaLogLayer);
