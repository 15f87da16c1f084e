/*
 * Draws the championship's tree: four group slots on either side, lines that lead inwards, and a
 * head at each joint between them. The constructor builds the whole tree once by recursion and
 * records every slot, lit line and head with its step and groups. show then changes nothing but
 * the look of those recorded parts, taking the furthest winner among a part's groups to decide
 * what it displays. It can therefore be called again whenever new standings arrive.
 */
import { AVATAR } from '@/core/records';
import { Box, Label, Picture } from '@/engine';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import type { MainInfo, PlayerCard } from './messages';
import { serverOf } from './parts';
import { BRACKET_ORDER, CHAMPIONSHIP, lineAlpha, stagesFought, winnerOf } from './rules';
import { TEXT_TXDY_GROUP, TEXT_TXDY_INF10 } from './texts';

const SLOT = { width: 206, height: 114 };
const MIDDLE = 320;
const OUT_TINT = '#a39a94';
const NOBODY = { type: AVATAR.picture, src: 'tx/tx_wenhao.png' };

/** The middles of a half's four slots. */
const ROWS = [562, 678, 808, 924];
/** How far from the middle the slots end, and the lines of each step meet. */
const REACH = [106, 78, 42, 0];
/** Where the last line ends, beneath the champion. */
const SUMMIT = 480;

class GroupSlot extends Box {
  readonly img_bg = this.add(new Picture('zhengba/slot.png'));
  readonly lab_group = this.add(new Label('', { ...LOOK.light, size: 18, color: COLOR.gold, x: 14, y: 3, height: 28 }));
  readonly head = this.add(new PlayerHead({ x: 41, y: 68, size: 66 }));
  readonly img_wait = this.add(new Box());
  readonly btn_look = this.img_wait.add(
    new TextButton(TEXT_TXDY_INF10, 'blue', { x: 136, y: 69, width: 112, height: 48, look: { size: 20 } }),
  );
  readonly img_info = this.add(new Box());
  /**
   * Has to stand above the two labels that spread it, because fields are initialised in order.
   */
  private readonly words = { ...LOOK.light, x: 79, width: 121, height: 28 };
  readonly lab_area = this.img_info.add(
    new Label('', { ...LOOK.light, size: 17, x: 112, y: 3, width: 80, height: 28, align: 'right' }),
  );
  readonly lab_name = this.img_info.add(new Label('', { ...this.words, size: 20, y: 41 }));
  readonly lab_power = this.img_info.add(new Label('', { ...this.words, size: 18, color: COLOR.gold, y: 71 }));

  constructor(group: number, x: number, y: number) {
    super({ ...SLOT, name: `img_group${group}`, x, y, anchor: 0.5 });
    this.lab_group.text = TEXT_TXDY_GROUP[group - 1] ?? '';
    // Starts as an empty slot, so the bracket is complete before the first standings come.
    this.show(undefined, false);
  }

  show(player: PlayerCard | undefined, isOut: boolean) {
    this.img_wait.visible = !player;
    this.img_info.visible = Boolean(player);
    this.img_bg.skin = player && !isOut ? 'zhengba/slot_lit.png' : 'zhengba/slot.png';
    this.head.show(player ? player.head : NOBODY, player?.vip);
    // Only a known player who is out is darkened. The white tint undoes it when the slot is shown
    // again for somebody else.
    this.head.tint = this.img_info.tint = player && isOut ? OUT_TINT : '#ffffff';
    if (!player) return;
    this.lab_name.text = player.name;
    this.lab_power.text = player.fight;
    this.lab_area.text = serverOf(player);
  }
}

/** A place on the bracket, and the groups whose winners may get there. */
interface Joint {
  x: number;
  y: number;
  groups: number[];
}

/** From the middle of an elbow's line to the edges of its picture. */
const ELBOW_INSET = 8;

/** Goes sideways from one point, then up or down to the other. */
function elbow(skin: string, from: Joint, to: Joint) {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const size = { width: Math.abs(dx) + ELBOW_INSET, height: Math.abs(dy) + ELBOW_INSET };
  // The picture starts 8 before the point, against the direction of travel, so that its line and
  // not its edge meets the point. From (214, 562) to (242, 620) it is 36 by 66 at y 554; going up
  // instead, y moves 8 down and the scale flips it. Neither distance may be zero, as the scale
  // would be zero too.
  const y = from.y - ELBOW_INSET * Math.sign(dy);
  return new Picture(skin, { x: from.x, y, ...size, scale: [Math.sign(dx), Math.sign(dy)] });
}

/**
 * Up to two groups are named by their numbers, so group 3 alone gives img_line03. A line for four
 * groups is told apart by its side of the middle.
 */
function lineName({ groups, x }: Joint) {
  if (groups.length <= 2) return `img_line0${groups.join('')}`;
  return x < MIDDLE ? 'img_linel' : 'img_liner';
}

/** The eight group winners, the way that each has gone, and at every joint the head of the one who won there. */
export class Bracket extends Box {
  private readonly slots = new Map<number, GroupSlot>();
  /**
   * Holds the lit lines only; the plain ones beneath never change. The groups are those at the
   * line's outer end.
   */
  private readonly lines: { line: Picture; step: number; groups: number[] }[] = [];
  private readonly victors: { head: PlayerHead; step: number; groups: number[] }[] = [];

  constructor(look: (group: number) => void) {
    super();
    // BRACKET_ORDER is split by position: the first four groups go left from top to bottom, the
    // rest right.
    this.addHalf(-1, BRACKET_ORDER.slice(0, ROWS.length));
    this.addHalf(1, BRACKET_ORDER.slice(ROWS.length));
    for (const [group, { btn_look }] of this.slots) btnAddClick(btn_look, () => look(group));
  }

  /** Where no winner is known. */
  get lookButtons() {
    return [...this.slots.values()].map(({ btn_look }) => btn_look);
  }

  private addHalf(side: 1 | -1, groups: number[]) {
    // On the left the steps 0 to 3 lie at x 214, 242, 278 and 320; the right side mirrors them.
    const xAt = (step: number) => MIDDLE + side * (REACH[step] ?? 0);
    // Builds the subtree below a joint and returns the joint, so that the caller can draw the line
    // onward. Each call halves the groups and rows together, from four at step 2 to one at step 0,
    // where the slot is made. The joint's y is midway between its outer rows: 562 and 678 give
    // 620.
    const climb = (groups: number[], rows: number[], step: number): Joint => {
      const joint = { x: xAt(step), y: ((rows[0] ?? 0) + (rows.at(-1) ?? 0)) / 2, groups };
      const [group = 0] = groups;
      if (step === 0) {
        this.slots.set(group, this.add(new GroupSlot(group, joint.x + (side * SLOT.width) / 2, joint.y)));
        return joint;
      }
      const half = groups.length / 2;
      this.link(climb(groups.slice(0, half), rows.slice(0, half), step - 1), joint, step);
      this.link(climb(groups.slice(half), rows.slice(half), step - 1), joint, step);
      // Heads grow towards the middle, 52 at step 1 and 64 at step 2.
      const head = this.add(new PlayerHead({ x: joint.x, y: joint.y, size: 40 + 12 * step, depth: 2 }));
      head.show(NOBODY);
      this.victors.push({ head, step, groups });
      return joint;
    };
    // The last step joins both halves at the summit. It adds a line but no head.
    this.link(climb(groups, ROWS, 2), { x: MIDDLE, y: SUMMIT, groups }, 3);
  }

  private link(from: Joint, to: Joint, step: number) {
    // Two pictures lie on the same path, the lit one at the higher depth and hidden until show
    // finds that somebody has gone that way.
    this.add(elbow('zhengba/line.png', from, to)).depth = -2;
    const line = this.add(elbow('zhengba/line_lit.png', from, to));
    Object.assign(line, { name: lineName(from), depth: -1, visible: false });
    this.lines.push({ line, step, groups: from.groups });
  }

  show({ state: phase, groupsInfo }: MainInfo) {
    const fought = stagesFought(CHAMPIONSHIP, phase);
    // Among several winners from the same groups the one with the highest state has come furthest,
    // and so stands for the joint. Groups without a winner are left out, and the result may be
    // undefined.
    const bestOf = (groups: number[]) =>
      groupsInfo
        .filter((entry) => groups.includes(entry.group) && winnerOf(entry))
        .sort((a, b) => b.state - a.state)[0];
    // A winner whose state is below the number of stages fought has been beaten and is shown as
    // out.
    for (const entry of groupsInfo) this.slots.get(entry.group)?.show(winnerOf(entry), entry.state < fought);
    for (const { line, step, groups } of this.lines) {
      line.alpha = lineAlpha(phase, step, bestOf(groups)?.state ?? 0);
      line.visible = line.alpha > 0;
    }
    for (const { head, step, groups } of this.victors) {
      const best = bestOf(groups);
      // The best of the groups may not have come as far as this joint, and then the place stays
      // open.
      const victor = best && best.state >= step ? best : undefined;
      head.show(victor?.player?.head ?? NOBODY);
      // With two stages fought, a victor at state 1 keeps the head at step 1 but darkened, while
      // one at state 2 is bright. The unknown head is dark as well.
      head.tint = victor && victor.state >= fought ? '#ffffff' : OUT_TINT;
    }
  }
}
