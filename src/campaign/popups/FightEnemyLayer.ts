/*
 * Shows the card of a city's general and takes itself away again without any tap. init fills the
 * card from the stage's hero row and starts the entrance; when that has run, aniPlayEnd fills the
 * four bars and lets the figure play its skill, and attackEnd puts him back to standing and
 * schedules the close. A second timer, set in init, closes the card even if that chain gets stuck
 * at the figure. A stage whose hero row is not found goes the same way, with the skill left out.
 */
import { CampCycle } from '@/battle/CampCycle';
import type { HeroRow } from '@/core/heroes/tables';
import type { StageRow } from '@/core/stages';
import { Box, clock, Ease, FrameAnimation, Label, Picture, RichText, Timeline, tween } from '@/engine';
import { COUNTYR_SKIN } from '@/ui/displayConstants';
import { backdrop } from '@/ui/kit/Board';
import { showHeroAni } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_FightEnemy } from '@/ui/screens';
import { FULL_BAR, StatRow, showGeneralName } from '../panels/parts';
import { TEXT_ENEMY_DETAIL_LAB_4, TEXT_ENEMY_DETAIL_LABS } from '../texts';

/**
 * Merges the class into the map of screens, for the type checker alone; what registers it at run
 * time is the screen call at the end.
 */
declare module '@/ui/screens' {
  interface Screens {
    FightEnemyLayer: FightEnemyLayer;
  }
}

/**
 * How long he stands after his skill before the card closes.
 */
const CLOSE_ZHUJIANGXINXI_DELTA = 1000;
const BARS_FILL_MS = 500;
/** The fight waits for this card, so it must not wait for a figure that is slow to load. */
const LONGEST_SHOW_MS = 6000;

/** Introduces a city's general before the fight against him. It takes no taps, and closes by itself. */
export class FightEnemyLayer extends Dialog {
  /** It makes an entrance of its own, with both armies in sight behind it, but leaves like any dialog. */
  override hasEffects = false;
  override readonly imgbg = this.add(backdrop());

  private readonly banner = this.add(
    new Picture('res/ui/shenglidiban.png', { x: 320, y: 372, width: 900, height: 430, anchor: 0.5 }),
  );
  /**
   * Rays, dais and figure share this box, so the entrance slides them in with a single track on x.
   */
  private readonly podium = this.add(new Box({ x: 170, y: 470 }));
  private readonly rays = this.podium.add(
    new Picture('res/ui/rays.png', { y: -130, width: 440, anchor: 0.5, additive: true }),
  );
  readonly dais = this.podium.add(new Picture('tongyong/dais.png', { y: 6, width: 260, anchor: 0.5 }));
  // Figures face left; here he looks at his own figures.
  readonly ani_hero = this.podium.add(new FrameAnimation('', { scale: [-1.45, 1.45], play: false }));

  /**
   * Strip, flag and name share this box too, so they shrink into place and fade in as one.
   */
  private readonly title = this.add(new Box({ x: 340, y: 292 }));
  readonly img_title = this.title.add(
    new Picture('tongyong/xiaodi2.png', { x: 26, width: 246, height: 66, anchor: [0, 0.5] }),
  );
  readonly img_flag = this.title.add(new Picture('', { x: -6, width: 72, anchor: [0, 0.5] }));
  readonly lab_name = this.title.add(
    new Label('', { ...LOOK.menu, size: 42, x: 72, width: 184, height: 66, align: 'center', anchor: [0, 0.5] }),
  );
  /**
   * The index picks the label, the height (338, 375, 412, 449) and later the entry of the stage's
   * value list, so the order of the labels must match that list.
   */
  readonly stats = TEXT_ENEMY_DETAIL_LABS.map((_, index) =>
    this.add(new StatRow(index, LOOK.menu, { x: 340, y: 338 + index * 37, width: 270 })),
  );

  private readonly card = this.add(new Picture('tongyong/card_framed.png', { x: 30, y: 540, width: 580, height: 290 }));
  readonly img_4 = this.card.add(new Picture('tongyong/hongdi.png', { x: 26, y: 26, width: 84, height: 38 }));
  readonly lab_4 = this.img_4.add(
    new Label(TEXT_ENEMY_DETAIL_LAB_4, { ...LOOK.plaque, size: 21, x: 42, y: 19, anchor: 0.5 }),
  );
  readonly lab_des = this.card.add(
    new Label('', {
      ...LOOK.prompt,
      color: COLOR.text,
      x: 128,
      y: 16,
      width: 426,
      height: 58,
      wrap: true,
      valign: 'middle',
    }),
  );
  readonly well = this.card.add(new Picture('tongyong/well.png', { x: 16, y: 82, width: 548, height: 124 }));
  readonly img_skill = this.well.add(new Picture('', { x: 54, y: 62, width: 84, anchor: 0.5 }));
  readonly lab_skill = this.well.add(new Label('', { ...LOOK.heading, color: '#8a1a10', x: 112, y: 12 }));
  readonly lab_skilldes = this.well.add(new Label('', { ...LOOK.body, x: 112, y: 54, width: 420, wrap: true }));
  readonly html_des = this.card.add(
    new RichText('', { ...LOOK.body, x: 26, y: 212, width: 528, height: 64, align: 'center', valign: 'middle' }),
  );
  private readonly legend = this.add(new CampCycle({ x: 320, y: 884, anchor: 0.5, scale: 0.91 }));

  override init(stage: StageRow) {
    const general = showHeroAni(stage.main, this);
    if (general) this.describe(general);
    this.entrance().play({ done: () => this.aniPlayEnd(stage, general !== null) });
    // A timeline of its own, because it loops while the entrance plays once. 360 degrees looks the
    // same as 0, so the turn has no visible seam.
    new Timeline(this, 24).track(this.rays, { angle: { 0: 0, 288: 360 } }).play({ loop: true });
    // Does not depend on the figure: if his skill animation never reports its end, this is what
    // closes the card.
    clock.once(this, LONGEST_SHOW_MS, this.close);
  }

  /**
   * Set only now, since true from the start would also bring the usual opening effect on top of
   * the entrance.
   */
  override onOpened() {
    this.hasEffects = true;
  }

  /**
   * Called only when there is a hero row; otherwise these labels and pictures are left as they
   * were built, with empty strings.
   */
  private describe(general: HeroRow) {
    showGeneralName(this.lab_name, general);
    // A power without an entry in the table gets an empty skin instead of undefined.
    this.img_flag.skin = COUNTYR_SKIN[general.power] ?? '';
    this.lab_des.text = general.describe;
    this.img_skill.skin = general.skillicon;
    this.lab_skill.text = general.skillword;
    this.lab_skilldes.text = general.skilldes;
    this.html_des.html = general.kezhi;
  }

  /**
   * Builds the entrance without playing it. The keys are frames, and the end positions are read
   * from the nodes themselves, so moving a node in the layout above moves its landing place too.
   * The parts overlap: the title starts at frame 5 while the podium is still sliding until 9.
   */
  private entrance() {
    const ani1 = new Timeline(this, 24, 19)
      .track(this.imgbg, { alpha: { 0: 0, 4: this.imgbg.alpha } })
      .track(this.banner, { scaleY: { 0: 0, 5: [1, Ease.quadOut] } })
      .track(this.podium, { x: { 2: -200, 9: [this.podium.x, Ease.backOut] } })
      .track(this.title, { scale: { 5: 2.4, 10: [1, Ease.quadIn] }, alpha: { 5: 0, 9: 1 } })
      .track(this.card, { y: { 6: 620, 14: [this.card.y, Ease.quadOut] }, alpha: { 6: 0, 12: 1 } })
      .track(this.legend, { alpha: { 12: 0, 19: 1 } });
    for (const [index, row] of this.stats.entries()) {
      // Each row starts two frames after the one above and takes six: row 0 runs from 7 to 13, row
      // 3 from 13 to 19, ending together with the legend.
      const from = 7 + 2 * index;
      ani1.track(row, { x: { [from]: 640, [from + 6]: [row.x, Ease.quadOut] } });
    }
    return ani1;
  }

  private aniPlayEnd({ value }: StageRow, hasFigure: boolean) {
    for (const [index, { bar }] of this.stats.entries()) {
      // A missing value counts as 0 and leaves the bar empty. The screens test has 9000 fill 0.9
      // of it.
      tween(bar, { value: (value[index] ?? 0) / FULL_BAR }, BARS_FILL_MS);
    }
    // The skill plays while the bars fill. Without a figure there is no animation end to wait for,
    // so the next step is called directly.
    if (hasFigure) this.ani_hero.play('ani_skill', { done: () => this.attackEnd() });
    else this.attackEnd();
  }

  private attackEnd() {
    this.ani_hero.play('ani_stand', { loop: true });
    clock.once(this, CLOSE_ZHUJIANGXINXI_DELTA, this.close);
  }
}

screen(UI_Name_FightEnemy, FightEnemyLayer);
