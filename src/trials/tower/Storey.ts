/*
 * Draws one cell of the tower's list, either a floor or the foot below the first one. The level to
 * be fought next splits the floors into three kinds: cleared ones below it, the current one, and
 * dimmed ones above. A cell is shown anew whenever the list redraws, so show() sets each property
 * for both cases and relies on nothing left from the floor before. Changing figures goes through
 * stand(), which leaves a running animation alone when the same figure is asked for again.
 */
import { format } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import { Box, Digits, FrameAnimation, Label, Picture } from '@/engine';
import { COUNTYR_SKIN } from '@/ui/displayConstants';
import { getBestHeroId } from '@/ui/kit/badges';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TOWER_ART } from '../hub/art';
import { TEXT_GGZJ_BTN_LAB, TEXT_GGZJ_LAB_2, TEXT_GGZJ_LAB_3 } from '../texts';
import { milestoneRewardsAt, type TowerFloorRow } from './tables';

/**
 * GgzjLayer reckons its scroll positions with this, so it has to be the real height of a cell.
 */
export const STOREY_HEIGHT = 262;

const FEET_Y = 240;
const PLATE = { x: 356, y: 86, width: 190, height: 144 };
/**
 * A tint that darkens the floors still above the player; 0xffffff leaves a picture as it is.
 */
const UNLIT = 0x9c94a8;

/**
 * An empty or undefined source hides the figure. The visibility is set before the early return,
 * and that return keeps a redraw from starting the same animation over.
 */
function stand(figure: FrameAnimation, source = '') {
  figure.visible = source !== '';
  if (figure.source === source) return;
  figure.source = source;
  if (source) figure.play('ani_stand', { loop: true });
}

/** One floor with its guard; on the current one, the player's best general faces him. */
export class Storey extends Box {
  readonly img_bg = this.add(new Picture());
  private readonly inside = this.add(new Box());
  private readonly light = this.inside.add(
    new Picture('lilian/glow.png', {
      x: 216,
      y: 166,
      width: 340,
      height: 200,
      anchor: 0.5,
      additive: true,
      alpha: 0.6,
    }),
  );
  private readonly plaque = this.inside.add(
    new Picture('tongyong/plaque_short.png', { x: 320, y: 36, height: 62, anchor: 0.5 }),
  );
  readonly lab_lv = this.inside.add(new Label('', { ...LOOK.plaque, size: 22, x: 320, y: 38, anchor: 0.5 }));
  readonly img_box = this.inside.add(
    new Picture('eft_ui/tflb_baoxiang.png', { x: 446, y: 38, height: 54, anchor: 0.5 }),
  );
  /**
   * The negative horizontal scale mirrors the player's general, so that he and the guard look at
   * each other.
   */
  readonly ani_own = this.inside.add(new FrameAnimation('', { x: 146, y: FEET_Y, scale: [-0.92, 0.92], play: false }));
  readonly ani_hero = this.inside.add(new FrameAnimation('', { y: FEET_Y, scale: 0.92, play: false }));
  private readonly plate = this.inside.add(new Picture('tongyong/xiaodi2.png', PLATE));
  readonly img_country = this.plate.add(new Picture('', { x: 28, y: 25, width: 32, anchor: 0.5 }));
  readonly lab_name = this.plate.add(
    new Label('', { ...LOOK.menu, color: COLOR.gold, x: 50, y: 8, width: 130, height: 34 }),
  );
  readonly lab_1 = this.plate.add(
    new Label(TEXT_GGZJ_LAB_2, { ...LOOK.lightNote, size: 16, x: 12, y: 46, height: 28 }),
  );
  readonly fot_value = this.plate.add(new Digits('res/num_UI.png', { x: 84, y: 47, width: 96, height: 26 }));
  readonly btn_cha = this.plate.add(new TextButton('', 'gold', { x: 95, y: 108, width: 156, height: 56 }));
  /**
   * Takes the same place as the button above it; show() makes exactly one of the two visible.
   */
  readonly img_cleared = this.plate.add(new Picture('lilian/cleared.png', { x: 95, y: 108, width: 124, anchor: 0.5 }));

  constructor() {
    super({ width: 640, height: STOREY_HEIGHT });
  }

  /** Without a floor it is the tower's foot. */
  show(floor: TowerFloorRow | undefined, curLevel: number, challenge: (floor: TowerFloorRow) => void) {
    this.img_bg.skin = floor ? TOWER_ART.storey : TOWER_ART.foot;
    // With level 5 to be fought, floor 6 is dimmed while 5 and 4 keep their full colour. The foot
    // has no level and is not dimmed.
    this.img_bg.tint = this.plaque.tint = this.ani_hero.tint = floor && floor.level > curLevel ? UNLIT : 0xffffff;
    this.inside.visible = floor !== undefined;
    // The rest keeps its old values here, which does no harm while the box around it is hidden.
    if (!floor) return;
    const isCurrent = floor.level === curLevel;
    const isCleared = floor.level < curLevel;
    this.lab_lv.text = format(TEXT_GGZJ_LAB_3, floor.level);
    // The chest marks floors with a milestone reward, and goes once the floor is cleared today.
    this.img_box.visible = !isCleared && milestoneRewardsAt(floor.level).length > 0;
    this.img_country.skin = COUNTYR_SKIN[floor.power] ?? '';
    this.lab_name.text = floor.name;
    this.fot_value.value = floor.dps;
    stand(this.ani_own, isCurrent ? heroRow(getBestHeroId())?.animation : '');
    // Until the record has come these are not the floors that will stay in sight: their guards are not worth fetching.
    stand(this.ani_hero, curLevel > 0 ? floor.animation : '');
    // The guard steps aside on the current floor, to leave room for the general at 146.
    this.ani_hero.x = isCurrent ? 290 : 226;
    this.ani_hero.grey = this.img_cleared.visible = isCleared;
    this.light.visible = isCurrent;
    this.btn_cha.visible = !isCleared;
    // Floors above the current one keep their button but get no action, so a tap on them opens
    // nothing.
    this.btn_cha.offer(TEXT_GGZJ_BTN_LAB, 'gold', isCurrent ? () => challenge(floor) : undefined);
  }
}
