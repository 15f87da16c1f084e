/*
 * Asks for the warlords fight log when the popup opens and lists the entries in reverse order of
 * the reply. Nothing is watched, so the list stays as it was fetched until the popup is opened
 * again.
 */
import { silent } from '@/core/net';
import { TEXT_ARENA_LOG_LAB_6 } from '@/core/texts';
import { Board, backdrop } from '@/ui/kit/Board';
import { FightLogRow } from '@/ui/kit/FightLogRow';
import { WellList } from '@/ui/kit/WellList';
import { COMMON_REFUSALS } from '@/ui/rewards';
import { Dialog, screen, UI_Name_QxzlLog } from '@/ui/screens';
import { CMD_QXZL_LOG, type WarlordsLogEntry } from './messages';

declare module '@/ui/screens' {
  interface Screens {
    QxzlLogLayer: QxzlLogLayer;
  }
}

export class QxzlLogLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 196, width: 608, height: 790, title: 'word/rizhi.png' }));
  readonly lst_log = this.add(
    new WellList((width) => new FightLogRow(width), {
      x: 40,
      y: 250,
      width: 560,
      height: 704,
      empty: TEXT_ARENA_LOG_LAB_6,
    }),
  );

  override init() {
    this.ask(CMD_QXZL_LOG, {}, { ...COMMON_REFUSALS, done: ({ log }) => this.show(log), other: silent });
  }

  private show(log: readonly WarlordsLogEntry[]) {
    // Copied before reversing, since reverse works in place and the log is read-only. A reply of
    // a, b, c is listed as c, b, a.
    this.lst_log.fill([...log].reverse(), (row, entry) => row.showEntry(entry));
  }
}

screen(UI_Name_QxzlLog, QxzlLogLayer);
