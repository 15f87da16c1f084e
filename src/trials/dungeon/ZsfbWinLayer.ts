/*
 * Shows what a victory brought, with stars that pop in one after another, and offers the ways on
 * from there. The caller passes itself as a `DungeonHost`, from which `init` reads the reply and
 * the stage. Each button first closes the dialog and tells the host to return to its stages, and
 * then, where there is a next step, calls the host for it.
 */
import { statisticsButton } from '@/battle/results/resultButtons';
import type { FightScript } from '@/core/fightScript';
import type { Reward } from '@/core/rewards';
import { FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_ZsfbWin } from '@/ui/screens';
import { TEXT_ZSFB_WIN_BTN_1, TEXT_ZSFB_WIN_BTN_2, TEXT_ZSFB_WIN_BTN_3, TEXT_ZSFB_WIN_TIP } from '../texts';
import { FULL_STARS, STAGES_PER_DIFFICULTY } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    ZsfbWinLayer: ZsfbWinLayer;
  }
}

/** The dungeon, as its victory sees it. */
export interface DungeonHost {
  fightJson: { star: number; display: readonly Reward[] };
  fightScript: FightScript;
  selectStage: { level: number };
  /** Back to the stages; the other two follow it. */
  closeDialog(): void;
  goNextStage(): void;
  fightAgain(): void;
}

/** In the order in which they are won; their scale by frame. */
const STARS: { x: number; y: number; size: number; scale: Record<number, number> }[] = [
  { x: 320, y: 494, size: 1.5, scale: { 0: 0, 5: 1.5, 7: 2, 9: 1.5 } },
  { x: 202, y: 512, size: 1.3, scale: { 0: 0, 9: 0, 14: 1.3, 16: 1.5, 18: 1.3 } },
  { x: 438, y: 512, size: 1.3, scale: { 0: 0, 18: 0, 23: 1.3, 25: 1.5, 27: 1.3 } },
];
const BUTTON = { y: 800, width: 200 };

export class ZsfbWinLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { x: 30, y: 410, width: 580, height: 450 }));
  readonly ani_1 = this.add(new FrameAnimation('res/ani/effect_ui/win.ani', { x: 320, y: 290, play: false }));
  readonly lst_items = this.add(new RewardStrip({ x: 50, y: 596, width: 540, caption: 'plain', tooltip: false }));
  readonly lab_tip = this.add(
    new Label(TEXT_ZSFB_WIN_TIP, { ...LOOK.menu, color: COLOR.muted, x: 320, y: 660, anchor: 0.5 }),
  );
  readonly btn_again = this.add(new TextButton('', 'blue', { ...BUTTON, x: 196 }));
  readonly btn_nextStage = this.add(new TextButton('', 'gold', { ...BUTTON, x: 444 }));
  /**
   * Passed as a function because `parUI` is still unset while the fields are built.
   */
  readonly btn_tj = this.add(statisticsButton({ x: 556, y: 916 }, () => this.parUI?.fightScript));
  private parUI?: DungeonHost;

  override init(host: DungeonHost) {
    this.parUI = host;
    const { star, display } = host.fightJson;
    this.lst_items.show(display);
    // Read after `show`, so the tip stands in just when the strip came out empty.
    this.lab_tip.visible = this.lst_items.length === 0;
    this.ani_1.play();
    this.showStars(star);

    // Makes a button's handler. Closing comes first: it lets the host clear the old fight before
    // the next stage or a new fight begins. `then` is called on its own, so the host's functions
    // must not depend on `this`; arrow functions meet that.
    const leave = (then?: () => void) => () => {
      this.closeDialog();
      then?.();
    };
    // Four cases: 2 stars at level 5 offer another fight and the next stage; 3 stars at level 5
    // turn the first button into a plain exit. At level 20 there is no next stage, so the second
    // button becomes the exit, and with full stars as well only the first remains, moved to the
    // middle.
    const isFull = star >= FULL_STARS;
    const isLast = host.selectStage.level >= STAGES_PER_DIFFICULTY;
    if (isFull) this.btn_again.offer(TEXT_ZSFB_WIN_BTN_2, isLast ? 'gold' : 'blue', leave());
    else this.btn_again.offer(TEXT_ZSFB_WIN_BTN_1, 'blue', leave(host.fightAgain), 'once');
    if (isLast) this.btn_nextStage.offer(TEXT_ZSFB_WIN_BTN_2, 'gold', leave());
    else this.btn_nextStage.offer(TEXT_ZSFB_WIN_BTN_3, 'gold', leave(host.goNextStage));
    this.btn_nextStage.visible = !(isFull && isLast);
    if (isFull && isLast) this.btn_again.x = 320;
  }

  /**
   * Overridden so that any closing through here also brings the host back to its stages.
   */
  override closeDialog() {
    this.close();
    this.parUI?.closeDialog();
  }

  private showStars(won: number) {
    const popIn = new Timeline(this, 48);
    // Every star gets its empty picture, and a won one grows from 0 on top of it. The last
    // keyframe equals `size`, so both end up equally large. With 2 won, the middle star settles at
    // frame 9, just as the left one starts; the right one stays empty.
    for (const [index, { x, y, size, scale }] of STARS.entries()) {
      this.add(new Picture('lilian/star_off.png', { x, y, anchor: 0.5, scale: size }));
      if (index < won)
        popIn.track(this.add(new Picture('lilian/star.png', { x, y, anchor: 0.5, scale: 0 })), { scale });
    }
    popIn.play();
  }
}

screen(UI_Name_ZsfbWin, ZsfbWinLayer);
