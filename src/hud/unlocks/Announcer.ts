/*
 * Turns a rise in level into a queue of unlocked rows and plays them one after another. A change
 * of playerLv leads, after a pause, to check, which fills the queue; a row then normally passes
 * through hop, present, flyHome and land, and land starts the next. jumpSprite marks that an icon
 * is under way, so that a second one cannot start.
 */
import type { FunctionRow } from '@/core/playerTables';
import { type Box, clock, Ease, Picture, tween } from '@/engine';
import { gameData } from '@/session';
import { announcedLevel } from '@/session/unlocks';
import { inTheWayOf } from '@/ui/precedence';
import { createUIByName, UI_Name_FunctionShow, UI_SHOW_TYPE, UI_ZORDER, View } from '@/ui/screens';
import { openInTurn } from '@/ui/turns';
import { isGuideComplete } from '../guide/state';
import { unlocksBetween } from './order';

const { playerLv, playerLastLv } = gameData.game;
const AFTER_LEVEL_UP_MS = 400;
const HOP = { ms: 580, right: 290, up: 105 };
const FLIGHT_MS = 600;

/** Announces what has unlocked, one by one: its icon hops out of the preview, is named, and flies to its place. */
export class Announcer extends View {
  /** Not the true level: what a screen is still playing out must not be given away. */
  private shownLevel = playerLv.get();
  private readonly queue: FunctionRow[] = [];
  private jumpSprite?: Picture;

  constructor(private readonly preview: Box) {
    super();
    this.own(
      playerLv.watch((level) => {
        this.shownLevel = level;
        clock.once(this, AFTER_LEVEL_UP_MS, this.check);
      }),
    );
  }

  check() {
    if (!isGuideComplete.get()) return;
    const reached = unlocksBetween(playerLastLv.get(), this.shownLevel);
    // A waiting row can be found by several checks, because playerLastLv moves only in present;
    // the filter keeps it from queuing twice.
    this.queue.push(...reached.filter((row) => !this.queue.includes(row)));
    if (reached.length === 0 && this.shownLevel === playerLv.get()) announcedLevel.set(undefined);
    this.announce();
  }

  private announce() {
    if (this.queue.length > 0 && !this.jumpSprite) openInTurn('unlock', () => this.hop());
  }

  private hop() {
    const [row] = this.queue;
    if (!row || this.jumpSprite || this.destroyed) return;
    const { x, y } = this.preview;
    const icon = this.add(new Picture(row.icon, { x, y, height: 64, anchor: 0.5 }));
    this.jumpSprite = icon;
    // The icon rises for 290 ms and falls for 290 ms while x moves for the whole 580, so it flies
    // an arc and ends 290 to the right at its old height.
    const fall = () => tween(icon, { y }, HOP.ms / 2, { ease: Ease.quadIn, done: () => this.present(row, icon) });
    tween(icon, { x: x + HOP.right }, HOP.ms);
    tween(icon, { y: y - HOP.up }, HOP.ms / 2, { ease: Ease.quadOut, done: fall });
  }

  private present(row: FunctionRow, icon: Picture) {
    const obstacle = inTheWayOf('unlock');
    // The row is still at the head of the queue, so land asks for a new turn with the same row.
    if (obstacle && obstacle !== 'finger') return this.land();
    icon.visible = false;
    // Of two rows with the same level the second still gets its turn: unlocksBetween no longer
    // finds it, but it is already queued.
    playerLastLv.set(row.conditionnum);
    this.queue.shift();
    const depth = UI_ZORDER.ZORDER_SecondMenuUI + 10;
    const popup = createUIByName(UI_Name_FunctionShow, UI_SHOW_TYPE.TYPE_POPUP_TRUE, depth, row.id);
    popup?.once('destroyed', () => this.flyHome(row, icon));
  }

  private flyHome({ coordinatex, coordinatey }: FunctionRow, icon: Picture) {
    if (icon.destroyed) return;
    icon.visible = true;
    tween(icon, { x: coordinatex, y: coordinatey }, FLIGHT_MS, { done: () => this.land() });
  }

  private land() {
    this.jumpSprite?.destroy();
    this.jumpSprite = undefined;
    this.announce();
  }
}
