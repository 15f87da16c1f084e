/*
 * Draws a curtain across the screen between a conquered stage and the next, and swaps the scene
 * while it is shut. Two halves meet at the middle of the screen, the upper one carrying a banner
 * with both stage names, and a medallion covers the seam. `init` plays the closing timeline, whose
 * end starts the opening one and calls `behindCurtain`. The popup destroys itself when the opening
 * ends.
 */
import type { StageRow } from '@/core/stages';
import { Box, DESIGN_HEIGHT, Ease, Label, Picture, type Placement, Timeline } from '@/engine';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_ChangeMap } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    ChangeMapLayer: ChangeMapLayer;
  }
}

const CURTAIN = 'res/ui/worldmap_mubu.png';
const MEDALLION = 'res/ui/worldmap_zhongyuan.png';

const SEAM = DESIGN_HEIGHT / 2;
/** Far enough to take the medallion out of sight too. */
const OPEN_BY = SEAM + 130;
/**
 * Counted from the upper half's foot, so the banner hangs 200 above the seam when the curtain is
 * shut.
 */
const BANNER_Y = -200;

/**
 * The picture is anchored at its lower edge. A flip of -1 turns it upside down, so the lower half
 * spreads downwards from the same line.
 */
const curtain = (flip: number) => new Picture(CURTAIN, { anchor: [0.5, 1], scale: [1.2, 1.2 * flip] });
const light = (skin: string, place: Placement) =>
  new Picture(skin, { anchor: 0.5, additive: true, alpha: 0, ...place });
const stageName = (color: string, x: number, align: 'left' | 'right') =>
  new Label('', { ...LOOK.plaque, color, x, y: BANNER_Y - 30, width: 230, height: 60, align });

/** The curtain between two cities. */
export class ChangeMapLayer extends Dialog {
  private readonly lower = this.add(new Box({ x: 320 }));
  private readonly upper = this.add(new Box({ x: 320 }));
  readonly img_lower = this.lower.add(curtain(-1));
  readonly img_upper = this.upper.add(curtain(1));
  /**
   * Both pictures have their right edge at the middle; the scale of -1 mirrors one of them to the
   * other side, which makes a banner of 640.
   */
  readonly banner = [1, -1].map((side) =>
    this.upper.add(
      new Picture('tongyong/topbar.png', { y: BANNER_Y, width: 320, height: 64, anchor: [1, 0.5], scale: [side, 1] }),
    ),
  );
  readonly lab_text = this.upper.add(stageName(COLOR.muted, -264, 'right'));
  readonly img_arrow = this.upper.add(new Picture('tongyong/xiaojiantou_lv.png', { y: BANNER_Y, anchor: 0.5 }));
  readonly lab_text2 = this.upper.add(stageName(COLOR.gold, 34, 'left'));
  private readonly glow = this.add(light('eft_ui/yuanxingzhuanguang.png', { x: 320, y: SEAM, width: 560 }));
  private readonly streaks = [130, 510].map((x) => this.add(light('eft_ui/qianghuaxiushi4.png', { x, y: SEAM })));
  private readonly medallion = this.add(new Picture(MEDALLION, { x: 320, anchor: 0.5 }));

  /** @param behindCurtain runs once, while nothing can be seen */
  override init(conquered: StageRow, next: StageRow, behindCurtain: () => void) {
    this.takesInput = true;
    this.lab_text.text = conquered.name;
    this.lab_text2.text = next.name;
    this.closingCurtain().play({
      done: () => {
        // The opening is started before the callback, but its halves stay shut until frame 22,
        // which gives the new scene time to be set up unseen.
        this.openingCurtain().play({ done: () => this.destroy() });
        behindCurtain();
      },
    });
  }

  private closingCurtain() {
    // The start is `SEAM` - (`SEAM` + 130) = -130, above the top edge. The lower half starts at
    // the mirrored place, 130 below the bottom.
    const falling = { 0: SEAM - OPEN_BY, 10: [SEAM, Ease.quadIn] } as const;
    const ani1 = new Timeline(this, 48, 60)
      .track(this.upper, { y: falling })
      .track(this.medallion, { y: falling })
      .track(this.lower, { y: { 0: SEAM + OPEN_BY, 10: [SEAM, Ease.quadIn] } })
      .track(this.glow, { alpha: { 9: 0, 20: 1, 35: 0 }, angle: { 9: 0, 20: 360, 35: 480 } });
    // The streaks start to light up at frame 10, just as the halves meet.
    for (const streak of this.streaks) ani1.track(streak, { alpha: { 10: 0, 14: 1, 25: 0 } });
    return ani1;
  }

  private openingCurtain() {
    const sinking = { 22: SEAM, 30: [SEAM + OPEN_BY, Ease.quadIn] } as const;
    const ani2 = new Timeline(this, 24)
      .track(this.upper, { y: { 22: SEAM, 30: [SEAM - OPEN_BY, Ease.quadIn] } })
      .track(this.lower, { y: sinking })
      .track(this.medallion, { y: sinking })
      .track(this.glow, { alpha: { 0: 0, 8: 1, 23: 0 }, angle: { 0: 0, 23: -180 } });
    for (const streak of this.streaks) ani2.track(streak, { alpha: { 8: 0, 13: 1, 23: 0 } });
    return ani2;
  }
}

screen(UI_Name_ChangeMap, ChangeMapLayer);
