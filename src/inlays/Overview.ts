/*
 * Draws one general among numbered sockets, with his power and four totals, for subclasses that
 * supply the layout and the contents of the sockets. The constructor builds the parts and has the
 * statistics redrawn when role or roleLayerIndex changes; a subclass then has to call host,
 * without which the sockets get neither taps nor faces. A tap goes through host to the subclass's
 * open and leaves its position in chosenPos, by which celebrate later finds the socket.
 */
import { GrowingCell } from '@/bag/equipment/Forge';
import { Scene } from '@/bag/Scene';
import { format } from '@/core/format';
import { TEXT_ROLE_SWJS } from '@/core/texts';
import type { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, Picture, type Placement } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { role, roleLayerIndex } from '@/session/lineUp';
import { getIsRedByKey } from '@/session/redPoints';
import type { Cause } from '@/session/state';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import type { Face } from '@/ui/kit/faces';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { describeReward } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { TEXT_ROLE_SKILLUNLOCK } from '@/ui/texts';
import { INLAY_OP_TYPE } from './messages';
import type { SocketRow } from './tables';
import { TEXT_GEM_ATK, TEXT_GEM_DEF, TEXT_GEM_HP, TEXT_GEM_RES } from './texts';

const CAPTION = { width: 124, height: 26 };
const TOP = 190;

/** A place for a stone or a rune; x and y are the middle of its cell. */
class Socket extends Box {
  readonly cell = this.add(new GrowingCell({ x: this.width / 2, y: this.width / 2, size: this.width, anchor: 0.5 }));
  /**
   * For a size of 80 the caption's middle is at 97 and its top at 84, which leaves 4 below the
   * cell.
   */
  private readonly img_caption = this.add(
    new Picture('tongyong/tag.png', { ...CAPTION, x: this.width / 2, y: this.width + 17, anchor: 0.5 }),
  );
  readonly lab_name = this.img_caption.add(new Label('', { ...CAPTION, size: 17, bold: true, align: 'center' }));

  constructor(size: number, place: Placement) {
    super({ width: size, height: size, anchor: 0.5, ...place });
  }

  /**
   * A face gives its name, even on a locked socket; a locked row without one gives the level that
   * opens it; an open socket or one without a row gets no caption.
   */
  show(face: Face | undefined, row: SocketRow | undefined) {
    const look = face && describeReward(face);
    const isLocked = !isOpen(row);
    if (look) this.cell.show(face);
    else this.cell.showVacant(isLocked);
    this.lab_name.text = look?.name ?? (row && isLocked ? format(TEXT_ROLE_SKILLUNLOCK, row.unlock) : '');
    this.lab_name.color = look?.color ?? COLOR.muted;
    this.img_caption.visible = this.lab_name.text !== '';
  }
}

/**
 * A missing row counts as locked. The level that a row names is itself enough: unlock 30 is open
 * at level 30.
 */
const isOpen = (row?: SocketRow) => row !== undefined && gameData.game.playerLv.get() >= row.unlock;

export interface OverviewLayout {
  title: string;
  heading: string;
  painting: string;
  sceneHeight: number;
  cardHeight: number;
  hero: { y: number; scale: number };
  powerY: number;
  socketSize: number;
  /** Within the scene, from the first socket on. */
  sockets: readonly { x: number; y: number }[];
}

/**
 * What a subclass hands to host. Positions start at 1 and are matched against the id of a row; a
 * change of worn makes the sockets ask faceAt again.
 */
export interface Sockets {
  rows: readonly SocketRow[];
  redPoint: TIP_TYPE;
  worn: Cause;
  faceAt(pos: number): Face | undefined;
  open(pos: number): void;
}

/** The selected general among his sockets, above his totals. */
export abstract class Overview extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly btn_close: Board['btn_close'];
  readonly scene: Scene;
  readonly figure: HeroFigure;
  readonly power: PowerLine;
  readonly sockets: readonly Socket[];
  readonly card: Picture;
  private readonly totals: readonly Label[];
  private chosenPos = 0;

  constructor({ title, heading, painting, sceneHeight, cardHeight, hero, powerY, ...layout }: OverviewLayout) {
    super();
    this.board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title }));
    this.btn_close = this.board.btn_close;
    this.scene = this.add(new Scene(painting, { y: TOP, height: sceneHeight }));
    this.figure = this.scene.add(new HeroFigure({ x: 280, ...hero, depth: 1 }));
    this.power = this.scene.add(new PowerLine({ x: 280, y: powerY, width: 184, depth: 1 }));
    this.sockets = layout.sockets.map((place, index) =>
      this.scene.add(new Socket(layout.socketSize, { ...place, name: `socket${index + 1}`, depth: 2 })),
    );
    // With a sceneHeight of 560 the card starts at 190 + 560 + 8 = 758, so a taller scene pushes
    // it down.
    const card = { x: 40, y: TOP + sceneHeight + 8, width: 560, height: cardHeight };
    this.card = this.add(new Picture('tongyong/card.png', card));
    this.card.add(new Label(heading, { ...LOOK.heading, size: 24, color: COLOR.cinnabar, x: 26, y: 12 }));
    // The remainder picks the column and the shift the line: index 3 lands at x 316, y 80. The
    // order has to match that of lines in drawStatistics.
    this.totals = ['lab_atk', 'lab_def', 'lab_res', 'lab_hp'].map((name, index) =>
      this.card.add(new Label('', { ...LOOK.value, name, x: 26 + (index % 2) * 290, y: 50 + (index >> 1) * 30 })),
    );
    this.watchAll([role, roleLayerIndex], () => this.drawStatistics());
  }

  protected override get details(): readonly Box[] {
    return this.sockets;
  }

  protected host({ rows, redPoint, worn, faceAt, open }: Sockets) {
    const rowOf = (pos: number) => rows.find(({ id }) => id === pos);
    for (const [index, socket] of this.sockets.entries()) {
      const row = rowOf(index + 1);
      if (row)
        btnAddClick(socket, () => {
          // Tested at the tap and not when the handler is added, since the level can rise while
          // the window is open. A locked socket leaves chosenPos as it was.
          if (!isOpen(row)) return showTipLayer(TEXT_ROLE_SWJS);
          this.chosenPos = row.id;
          open(row.id);
        });
    }
    this.watchAll([worn, gameData.game.playerLv, TipRedPoints], () => {
      for (const [index, socket] of this.sockets.entries()) {
        socket.show(faceAt(index + 1), rowOf(index + 1));
        socket.cell.img_red.visible = getIsRedByKey(redPoint, 'slot', index + 1);
      }
    });
  }

  /** Hears every answer about the sockets; the one that the player has just filled lights up. */
  protected celebrate(operation: number) {
    if (operation !== INLAY_OP_TYPE.TYPE_EQUIP) return;
    // chosenPos counts from 1. While it is still 0 the index is -1, no socket is found and only
    // the figure moves.
    this.sockets[this.chosenPos - 1]?.cell.celebrate();
    this.figure.perform('ani_skill');
  }

  private drawStatistics() {
    const hero = role.get()[roleLayerIndex.get()];
    // With no general at this index the last statistics stay.
    if (!hero) return;
    this.figure.show(hero.roleId, hero.awaken);
    this.power.show(hero.power);
    const lines = [
      format(TEXT_GEM_ATK, hero.totalAtk),
      format(TEXT_GEM_DEF, hero.totalDef),
      format(TEXT_GEM_RES, hero.totalRes),
      format(TEXT_GEM_HP, hero.totalHp),
    ];
    for (const [index, label] of this.totals.entries()) label.text = lines[index] ?? '';
  }
}
