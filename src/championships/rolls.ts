/*
 * Lists the past champions of either contest. Opening the dialog asks the contest's command once,
 * and the answer fills the list with one row per champion; every other outcome goes to
 * `TXDYErrorCode`. The two dialogs differ only in the command that they name.
 */
import { TEXT_GANG_MG_INFO19 } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_QFZBBaZhu, UI_Name_TXDYBaZhu } from '@/ui/screens';
import { CMD_QFZB_LJBZ_INFO, CMD_TXDY_LJBZ_INFO, type PlayerCard } from './messages';
import { serverOf, TXDYErrorCode, WELL, WINDOW } from './parts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYBaZhuLayer: TXDYBaZhuLayer;
    QFZBBaZhuLayer: QFZBBaZhuLayer;
  }
}

class ChampionRow extends Box {
  readonly img_bg = this.add(new Picture('zhengba/tablet.png', { width: this.width, height: this.height }));
  readonly head = this.add(new PlayerHead({ x: 100, y: 58, size: 92 }));
  /**
   * Ends at 430, just short of the server label at 436, so a wider name would run into it.
   */
  readonly lab_name = this.add(
    new Label('', { ...LOOK.menu, size: 30, color: COLOR.gold, x: 204, y: 20, width: 226, height: 42 }),
  );
  readonly lab_fight = this.add(new Label('', { ...LOOK.light, x: 204, y: 68, width: 226, height: 30 }));
  readonly lab_server = this.add(
    new Label('', { ...LOOK.scene, x: 436, y: 84, width: 88, height: 28, align: 'center' }),
  );

  show(champion: PlayerCard) {
    this.head.show(champion.head, champion.vip);
    this.lab_name.text = champion.name;
    this.lab_fight.text = TEXT_GANG_MG_INFO19 + champion.fight;
    this.lab_server.text = serverOf(champion);
  }
}

/** The past champions. */
abstract class Roll extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...WINDOW, title: 'word/bt_ljbz.png' }));
  /**
   * `height` stands after `WELL` so that 850 replaces its 790.
   */
  readonly list_array = this.add(
    new WellList((width) => new ChampionRow({ width, height: 122 }), { ...WELL, height: 850, empty: '' }),
  );
  /**
   * Subclasses set this as a field, which happens only after the constructor of `Roll` has run.
   * The question therefore has to wait for `init`; asked from the constructor, it would find the
   * command undefined. Both commands must answer with a list of `PlayerCard`.
   */
  protected abstract readonly command: typeof CMD_TXDY_LJBZ_INFO;

  override init() {
    const show = (champions: PlayerCard[]) => this.list_array.fill(champions, (row, champion) => row.show(champion));
    this.ask(this.command, {}, { done: ({ info }) => show(info), other: TXDYErrorCode }, { fillsList: true });
  }
}

export class TXDYBaZhuLayer extends Roll {
  protected readonly command = CMD_TXDY_LJBZ_INFO;
}

export class QFZBBaZhuLayer extends Roll {
  protected readonly command = CMD_QFZB_LJBZ_INFO;
}

screen(UI_Name_TXDYBaZhu, TXDYBaZhuLayer);
screen(UI_Name_QFZBBaZhu, QFZBBaZhuLayer);
