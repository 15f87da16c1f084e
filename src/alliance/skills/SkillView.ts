/*
 * Lays out the skill dialog: a ring of slots around the selected skill's name and levels, the
 * tabs, and a card below with one half for each tab. It asks for nothing and decides nothing;
 * GangSkillLayer extends it, fills the labels and handles the buttons. The two halves lie on the
 * same spot of the card, so the subclass has to show one and hide the other.
 */
import { range } from '@/core/numbers';
import { Box, Label, Picture, type Placement, tweenFrom } from '@/engine';
import { LOCK_PATH } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { scaleImg, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { placeOnRing } from '@/ui/kit/ring';
import { TabBar } from '@/ui/kit/TabBar';
import { Dialog } from '@/ui/screens';
import { SCENE, TALL } from '../art';
import * as texts from '../texts';

/**
 * The texts in the middle are placed from this centre too, so moving it moves the whole ring with
 * its contents.
 */
const RING = { x: 320, y: 430, radius: 172 };
const SLOT = 88;
/**
 * Slot numbers count from 1 but the arrays made from them from 0, so slots[0] is named img_skill1.
 * Slot 2 lies 2/8 of a turn clockwise from the top, which is right of the centre at x 320 + 172 =
 * 492, y 430.
 */
const SLOTS = range(1, 8);
const MIDDLE = { x: SLOT / 2, y: SLOT / 2, anchor: 0.5 };

class SkillSlot extends Box {
  readonly img_frame = this.add(new Picture('tongyong/slot.png', { ...MIDDLE, width: SLOT, height: SLOT }));
  readonly img_icon = this.add(new Picture('', { ...MIDDLE, height: SLOT - 8 }));
  readonly img_lock = this.add(new Picture(LOCK_PATH, MIDDLE));
  readonly img_select = this.add(
    new Picture('tongyong/selection.png', { ...MIDDLE, width: SLOT + 12, height: SLOT + 12 }),
  );
  /**
   * The y after the spread replaces the one in MIDDLE, which centres the plate on the slot's lower
   * edge at 88 instead of 44.
   */
  readonly img_level = this.add(new Picture('tongyong/xiaodi2.png', { ...MIDDLE, y: SLOT, width: 76, height: 28 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.amount, ...MIDDLE, y: SLOT }));

  constructor(place: Placement) {
    super({ ...place, width: SLOT, height: SLOT, anchor: 0.5 });
    scaleImg(this.img_select, 1.06, 0.96);
  }

  /** Without a level it is locked. */
  show(icon: string, level: string | undefined, isSelected: boolean) {
    // Each part is set on every call, for both cases, because the same slot may go from locked to
    // unlocked and back when the tab changes.
    this.img_icon.skin = level ? icon : '';
    this.img_lock.visible = !level;
    this.img_level.visible = Boolean(level);
    this.lab_level.text = level ?? '';
    this.img_select.visible = isSelected;
  }

  celebrate() {
    // The light rests at alpha 0 and the tween starts from alpha 1, so it flares up and fades
    // while it grows and turns. It is destroyed at the end, or each success would leave one more
    // unseen picture in the slot.
    const light = this.add(new Picture('res/ui/rays.png', { ...MIDDLE, width: 260, alpha: 0, additive: true }));
    tweenFrom(light, { alpha: 1, scale: 0.4, angle: -60 }, 600, { done: () => light.destroy() });
  }
}

/** Slot 8 is at the top, and the others follow clockwise. */
const placeOf = (slot: number) => placeOnRing(RING, slot / 8);

/**
 * Here y counts from the ring's centre: -22 puts the label at 430 - 22 = 408.
 */
const inRing = (y: number, size: number, color: string) =>
  new Label('', { ...LOOK.light, size, color, x: RING.x, y: RING.y + y, anchor: 0.5 });
/**
 * Coordinates are those of the card, which is 560 wide: 280 is its middle, and a width of 528
 * leaves 16 free on either side.
 */
const onCard = (y: number) => ({ x: 280, y, width: 528, align: 'center', anchor: 0.5 }) as const;

/**
 * The fields are initialised from top to bottom, so a parent has to be declared before whatever is
 * added to it: the card first, then img_study, then totals.
 */
export class SkillView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/lm_jineng.png', painting: SCENE.skills }));
  protected readonly slots = SLOTS.map((slot) =>
    this.add(new SkillSlot({ name: `img_skill${slot}`, ...placeOf(slot) })),
  );
  readonly img_skillname = this.add(new Picture('', { x: RING.x, y: RING.y - 72, height: 48, anchor: 0.5 }));
  readonly lab_info1 = this.add(inRing(-22, 21, COLOR.cream));
  readonly img_next = this.add(
    new Picture('tongyong/chevron.png', { x: RING.x, y: RING.y + 12, angle: 90, scale: 0.7, anchor: 0.5 }),
  );
  readonly lab_info2 = this.add(inRing(46, 21, '#8ff0a0'));
  readonly tab_list = this.add(new TabBar(texts.TEXT_GANG_SKILL_TAB, { x: 124, y: 666, width: 392, height: 56 }));

  private readonly card = this.add(new Picture('tongyong/card.png', { x: 40, y: 722, width: 560, height: 268 }));
  readonly img_study = this.card.add(new Box());
  readonly lab_total = this.img_study.add(
    new Label(texts.TEXT_GANG_SKILL_INFO1, { ...LOOK.heading, size: 24, color: COLOR.cinnabar, ...onCard(28) }),
  );
  /**
   * Four to a row, 132 apart, with rows 36 apart. Index 5 falls in the second column of the second
   * row, at x 20 + 132 = 152 and y 52 + 36 = 88.
   */
  protected readonly totals = SLOTS.map((_, index) =>
    this.img_study.add(
      new Label('', {
        ...LOOK.value,
        size: 19,
        x: 20 + 132 * (index % 4),
        y: 52 + 36 * Math.floor(index / 4),
        width: 128,
        height: 32,
      }),
    ),
  );
  readonly btn_lv = this.img_study.add(
    new TextButton(texts.TEXT_GANG_SKILL_INFO11, 'gold', { x: 280, y: 216, width: 230, height: 70 }),
  );

  readonly img_develop = this.card.add(new Box());
  readonly lab_ganggoldall = this.img_develop.add(
    new Label('', { ...LOOK.heading, color: COLOR.cinnabar, ...onCard(42) }),
  );
  readonly lab_unlock = this.img_develop.add(new Label('', { ...LOOK.row, ...onCard(94) }));
  readonly btn_develop = this.img_develop.add(new TextButton('', 'gold', { x: 280, y: 216, width: 230, height: 70 }));
  readonly lab_text2 = this.img_develop.add(
    new Label(texts.TEXT_GANG_SKILL_INFO14, { ...LOOK.note, x: 408, y: 216, anchor: [0, 0.5] }),
  );

  readonly img_divider = this.card.add(
    new Picture('tongyong/divider.png', { x: 280, y: 132, width: 500, anchor: 0.5 }),
  );
  /**
   * Belongs to the card and not to either half, so both tabs write to this one label and each has
   * to set it anew when it is drawn.
   */
  readonly lab_cost = this.card.add(new Label('', { ...LOOK.value, ...onCard(158) }));
}
