/*
 * Shows the places of the line-up as frames and lets a hero be dragged to another place of his own
 * row. A press lifts him into `ani_drag`, which follows the finger. A release over a frame checks
 * the row and asks the server for the move. `lifted` and `unanswered` hold what differs from the
 * line-up for the moment, and `draw` puts them together with it, so each step changes one of them
 * and then redraws.
 */
import type { FederatedPointerEvent, PointData } from 'pixi.js';
import { KINGDOM_CYCLE } from '@/core/heroes/kingdoms';
import { LINE_UP_SIZE } from '@/core/heroes/records';
import { lineOfPlace, ROW, rowOfPlace } from '@/core/heroes/slots';
import { range } from '@/core/numbers';
import { Box, clock, followFinger, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { TIME_OUT_MS } from '@/session/line/askers';
import { role, type roleData } from '@/session/lineUp';
import { COUNTYR_SKIN } from '@/ui/displayConstants';
import { says, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { Dialog, screen, UI_Name_RoleBuZhen } from '@/ui/screens';
import { FORMATION_CHANGE } from '../messages';
import { LINE_UP_REFUSALS } from '../refusals';
import { fielded, heroOnPlace } from '../state';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleBuzhenLayer: BuZhenLayer;
  }
}

/** The guide points at (380, 580) for the second place and at (380, 660) for the third. */
const FRAME = { width: 170, height: 144, top: 362, feet: 124 };
/**
 * The rows run as columns on the screen, the front row on the right and the back row on the left.
 */
const COLUMN_X = { [ROW.front]: 410, [ROW.back]: 230 };
const FIGURE_SCALE = 0.8;
const WRONG_ROW: Record<number, string> = {
  [ROW.front]: texts.TEXT_ROLE_FRONTTIP,
  [ROW.back]: texts.TEXT_ROLE_BACKTIP,
};

class PlaceFrame extends Box {
  private readonly feet = { x: FRAME.width / 2, y: FRAME.feet };
  readonly img_place = this.add(new Picture('zhenrong/zhanwei.png', { ...this.feet, anchor: 0.5 }));
  readonly figure = this.add(new HeroFigure({ ...this.feet, scale: FIGURE_SCALE, badge: true }));

  constructor(place: number) {
    const { width, height, top } = FRAME;
    const [x, y] = [COLUMN_X[rowOfPlace(place)] - width / 2, top + lineOfPlace(place) * height];
    // The depth grows with the line, so a figure further down covers the feet of the one above it.
    super({ name: `img_frame${place}`, x, y, width, height, depth: lineOfPlace(place), takesInput: true });
    this.cursor = 'pointer';
  }

  show(hero: roleData | undefined, isBarred: boolean) {
    this.figure.visible = hero !== undefined;
    if (hero) this.figure.show(hero.roleId);
    this.alpha = isBarred ? 0.45 : 1;
  }
}

const rowTitle = (text: string, x: number) => {
  const ribbon = new Picture('tongyong/hongdi.png', { x, y: 334, width: 108, height: 38, anchor: 0.5 });
  ribbon.add(new Label(text, { ...LOOK.menu, width: 108, height: 36, align: 'center' }));
  return ribbon;
};

/** The parade ground, on which the heroes are dragged from place to place. */
class BuZhenLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 256, width: 608, height: 750, title: 'zhenrong/bt_buzhen.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_ground = this.add(new Picture('res/ui/buzhentu.png', { x: 40, y: 304, width: 560, height: 540 }));
  readonly lab_back = this.add(rowTitle(texts.TEXT_ROLE_HOU, COLUMN_X[ROW.back]));
  readonly lab_front = this.add(rowTitle(texts.TEXT_ROLE_QIAN, COLUMN_X[ROW.front]));
  readonly img_tip = this.add(new Picture('tongyong/heidi1.png', { x: 150, y: 806, width: 340, height: 32 }));
  readonly lab_tip = this.img_tip.add(
    new Label(texts.TEXT_ROLE_BZTS, { ...LOOK.light, size: 19, width: 340, height: 32, align: 'center' }),
  );
  private readonly plate = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 852, width: 560, height: 62 }));
  readonly lab_person = this.plate.add(new Label('', { ...LOOK.light, size: 23, x: 24, height: 62 }));
  readonly lab_zhanliNum = this.plate.add(new PowerLine({ x: 384, y: 31, width: 310 }));
  readonly lab_suppress = this.add(
    new Label(texts.TEXT_ROLE_INFO6, { ...LOOK.row, color: COLOR.faint, x: 82, y: 924, height: 48 }),
  );
  readonly frames = range(1, LINE_UP_SIZE).map((place) => this.add(new PlaceFrame(place)));
  /**
   * Its depth lies above those of the frames, so the carried hero is not hidden behind the others.
   */
  readonly ani_drag = this.add(new HeroFigure({ scale: 0.95, badge: true, depth: 5, visible: false }));

  /** The place whose hero hangs on the finger. */
  private lifted?: number;
  /** By a finger, which the others do not disturb. */
  private isHeld = false;
  /** A move is shown at once, but only the server's answer changes the line-up. */
  private unanswered?: { from: number; to: number };

  override init() {
    for (const [index, camp] of KINGDOM_CYCLE.entries()) {
      const x = 228 + 78 * index;
      this.add(new Picture(COUNTYR_SKIN[camp], { x, y: 948, width: 44, anchor: 0.5 }));
      // An arrow stands before each camp except the first, halfway across the step: 78 / 2 = 39.
      if (index > 0)
        this.add(new Picture('tongyong/xiaojiantou_hong.png', { x: x - 39, y: 948, width: 24, anchor: 0.5 }));
    }
    for (const [index, frame] of this.frames.entries()) {
      frame.on('pointerdown', (press) => this.pickUp(index, press));
    }
    this.takesInput = true;
    // An answer ends the pending move whether it was granted or refused. If the move stayed,
    // `heroShownOn` would go on swapping the two places on top of the new line-up.
    this.listen(FORMATION_CHANGE, { other: () => this.settle() });
    this.watch(role, () => this.draw());
    this.watch(gameData.game.fightValue, (power) => this.lab_zhanliNum.show(power));
  }

  private pickUp(index: number, press: FederatedPointerEvent) {
    if (this.isHeld) return;
    this.selectFrame(index, this.toLocal(press.global));
    // Nothing was lifted if the place is empty or an earlier move is still unanswered. No finger
    // is followed then, and the next press is free to try.
    if (this.lifted === undefined) return;
    this.isHeld = true;
    followFinger(this, press, {
      move: ({ global }) => this.carry(this.toLocal(global)),
      end: (lift) => {
        this.isHeld = false;
        // A cancelled touch passes no `lift`, and a release beside the frames has another target.
        // Both give -1, so the hero returns to his place without a request.
        const place = this.frames.indexOf(lift?.target as PlaceFrame);
        if (place >= 0) this.putFrame(place);
        this.letGo();
      },
    });
  }

  /** Lifts the hero of a place, counted from 0. */
  selectFrame(index: number, pointer: PointData) {
    const hero = heroOnPlace(index + 1);
    // A second move may not start before the first is answered, because `unanswered` has room for
    // one only.
    if (!hero || this.unanswered) return;
    this.lifted = index + 1;
    this.ani_drag.show(hero.roleId);
    this.carry(pointer);
    this.draw();
  }

  putFrame(index: number) {
    const [from, to] = [this.lifted, index + 1];
    const hero = from !== undefined && heroOnPlace(from);
    if (!hero) return;
    const refusal = WRONG_ROW[hero.pos];
    // The pending move is noted before `letGo` redraws, so the hero appears on his new place at
    // once. With the order reversed he would first jump back to the old one.
    if (hero.pos === rowOfPlace(to)) this.move({ from, to });
    else if (refusal) showTipLayer(refusal);
    this.letGo();
  }

  private move(move: { from: number; to: number }) {
    this.unanswered = move;
    this.ask(FORMATION_CHANGE, move, { ...LINE_UP_REFUSALS, done: says(texts.TEXT_ROLE_BZCG) });
    // If no answer comes, this takes the move back. Without it `selectFrame` would refuse to lift
    // anybody from then on.
    clock.once(this, TIME_OUT_MS, this.settle);
  }

  private settle() {
    this.unanswered = undefined;
    this.draw();
  }

  private carry({ x, y }: PointData) {
    // A figure is positioned by its feet, so it is lowered by 0.4 of its height to let the finger
    // hold the body.
    if (this.lifted !== undefined) this.ani_drag.position.set(x, y + this.ani_drag.height * 0.4);
  }

  private letGo() {
    this.lifted = undefined;
    this.draw();
  }

  /**
   * While a move from 1 to 3 is pending, place 1 shows who stands on 3 and place 3 who stands on
   * 1. An empty target therefore leaves the old place empty. The other places, and all of them
   * when nothing is pending, show their own hero.
   */
  private heroShownOn(place: number) {
    const { from, to } = this.unanswered ?? {};
    return heroOnPlace((place === from ? to : place === to ? from : undefined) ?? place);
  }

  private draw() {
    const carried = this.lifted === undefined ? undefined : heroOnPlace(this.lifted);
    this.ani_drag.visible = carried !== undefined;
    for (const [index, frame] of this.frames.entries()) {
      const place = index + 1;
      // While a hero is carried, the frames of the other row are dimmed, by the same comparison
      // that `putFrame` uses to refuse them.
      const isBarred = carried !== undefined && carried.pos !== rowOfPlace(place);
      // The frame he was lifted from stays empty, since he is drawn on the finger.
      frame.show(place === this.lifted ? undefined : this.heroShownOn(place), isBarred);
    }
    this.lab_person.text = `${texts.TEXT_ROLE_SZRS}:${fielded().length}/${LINE_UP_SIZE}`;
  }
}

screen(UI_Name_RoleBuZhen, BuZhenLayer);
