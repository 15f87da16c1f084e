/*
 * Lays out the fixed parts of the rebellion screen: the buttons around the boss, the hunters'
 * ranking with the player's own line beneath it, and a fire on either side. Values and button
 * handlers are left to the subclass, and only the flames run from here. What hangs on img_top is
 * placed around the boss, while the parts in below use coordinates relative to that box.
 */
import { formatNum } from '@/core/format';
import { range } from '@/core/numbers';
import { TEXT_LEVEL, TEXT_SETTING_8 } from '@/core/texts';
import { Box, Label, Picture, Timeline } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { OwnLine, RankingRow } from '@/ui/kit/Ranking';
import { addRedDot } from '@/ui/kit/redDot';
import { SideButton } from '@/ui/kit/SideButton';
import { WellList } from '@/ui/kit/WellList';
import { REBEL_CAMP } from '../bosses/art';
import { ACTION_Y, BELOW, BossView, FEET, SIDE } from '../bosses/BossView';
import type { RebelHunter } from './messages';
import * as texts from './texts';

const BAND = 68;
/**
 * Suffixes of the flame pictures in playing order. Their number also sets the length of the
 * timeline.
 */
const FLAMES = ['', '2', '3', '4'];
/**
 * With four flames, three frames each make a timeline of 12 frames.
 */
const FRAMES_A_FLAME = 3;

class HunterRow extends RankingRow {
  readonly lab_1 = this.add(
    new Label(texts.TEXT_PDPL_LAB_1, { ...LOOK.note, x: this.width - 20, y: 21, anchor: [1, 0.5] }),
  );

  /**
   * The fields of this class are set up only after super returns, so the row's width is known when
   * lab_1 is placed 20 from its right edge.
   */
  constructor(width: number) {
    super({ width, height: 74 });
    this.head.scale.set(0.8);
    this.lab_value.y = 49;
    this.lab_value.color = COLOR.cinnabar;
  }

  /**
   * The prepared texts follow the spread, so they win over fields of the same name in the hunter's
   * record.
   */
  showHunter(hunter: RebelHunter, isOwn: boolean) {
    const note = `${hunter.level}${TEXT_LEVEL}  ${TEXT_SETTING_8}${hunter.power}`;
    this.show({ ...hunter, note, isOwn, value: formatNum(hunter.damage) });
  }
}

/** The next chest for the server's kills, and how near it is. */
class ChestButton extends Box {
  readonly img_chest = this.add(new Picture('eft_ui/tflb_baoxiang.png', { x: 56, y: 44, width: 96, anchor: 0.5 }));
  readonly pro_box = this.add(new Bar('gold', { x: 14, y: 84, width: 98, height: 22 }));
  /**
   * Another name for the bar's own label, not a second one.
   */
  readonly lab_boxPer = this.pro_box.lab_text;
  readonly img_mask = this.add(new Picture('tongyong/mowangtoutu.png', { x: 12, y: 94, width: 32, anchor: 0.5 }));
  readonly img_redBox = addRedDot(this, { x: 94, y: 14 });
}

export abstract class PdplView extends BossView {
  readonly ani1 = new Timeline(this, 24, FLAMES.length * FRAMES_A_FLAME);
  readonly btn_shop = this.img_top.add(
    new SideButton(texts.TEXT_PDPL_BTN_LAB_3, 'tongyong/gongxun.png', 'blue', { x: SIDE.right, y: SIDE.upper }),
  );
  readonly btn_reward = this.img_top.add(
    new SideButton(texts.TEXT_PDPL_BTN_LAB_4, 'tongyong/beibao.png', 'gold', { x: SIDE.right, y: SIDE.middle }),
  );
  readonly btn_boxReward = this.img_top.add(
    new ChestButton({ x: SIDE.left + 14, y: SIDE.upper + 10, width: 112, height: 108, anchor: 0.5 }),
  );
  readonly btn_tiaozhan1 = this.img_top.add(
    new TextButton(texts.TEXT_PDPL_BTN_LAB_1, 'gold', { x: FEET.x - 100, y: ACTION_Y, width: 180, depth: 2 }),
  );
  readonly btn_tiaozhan2 = this.img_top.add(
    new TextButton(texts.TEXT_PDPL_BTN_LAB_2, 'red', { x: FEET.x + 100, y: ACTION_Y, width: 180, depth: 2 }),
  );
  /** In place of the two buttons, once nobody is left to fight. */
  readonly img_cleared = this.img_top.add(
    new Picture('tongyong/plate.png', { x: FEET.x, y: ACTION_Y, width: 330, height: 60, anchor: 0.5, visible: false }),
  );
  readonly lab_cleared = this.img_cleared.add(
    new Label(texts.TEXT_PDPL_FIGHT_ERROR_2, {
      ...LOOK.menu,
      color: COLOR.gold,
      width: 330,
      height: 60,
      align: 'center',
    }),
  );
  /**
   * Open to subclasses, so that they can add parts of their own, such as the attempts row beside
   * the heading.
   */
  protected readonly below = this.add(new Box({ x: BELOW.x, y: BELOW.y, depth: 1 }));
  readonly lab_2 = this.below.add(new Label(texts.TEXT_PDPL_LAB_2, { ...LOOK.heading, x: 56, y: 2, height: BAND }));
  /**
   * The foot less the box's own y is the height available inside the box. Starting 4 below the
   * heading band and taking off 8 in all leaves a gap of 4 above the own line.
   */
  readonly lst_rank = this.below.add(
    new WellList((width) => new HunterRow(width), {
      y: BAND + 4,
      width: BELOW.width,
      height: BELOW.foot - BELOW.y - BAND - 8,
      gapY: 3,
      empty: texts.TEXT_PDPL_LAB_8,
    }),
  );
  readonly ownLine = this.below.add(new OwnLine({ y: BELOW.foot - BELOW.y, height: 42 }));

  constructor() {
    super('word/pingtianxiazi.png', REBEL_CAMP);
    this.below.add(new Picture('tongyong/mowangtoutu.png', { x: 28, y: 36, width: 42, anchor: 0.5 }));
    for (const side of [-1, 1]) {
      // The sides -1 and 1 put the fires 236 to the left and right of the boss's feet. The anchor
      // is at the bottom centre, so y is where a flame stands.
      const place = { x: FEET.x + side * 236, y: 500, anchor: [0.5, 1], additive: true, scale: 0.62 } as const;
      FLAMES.forEach((name, turn) => {
        const flame = this.img_top.add(new Picture(`eft_ui/gongchenghuo${name}.png`, { ...place, alpha: 0.8 }));
        // Each flame gets a key at the start of every turn. For the second one these are 0 off, 3
        // on, 6 off and 9 off, so just one picture per side is visible at a time.
        const turns = range(0, FLAMES.length - 1).map((step) => [step * FRAMES_A_FLAME, step === turn]);
        this.ani1.track(flame, { visible: Object.fromEntries(turns) });
      });
    }
    // Started once all flames are tracked, so none is missing from the first round.
    this.ani1.play({ loop: true });
  }
}
