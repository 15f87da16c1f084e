/*
 * Celebrates a new player or VIP level for three seconds with a burst of digits, wings and light.
 * The watchers at the end queue a celebration with openInTurn; once its turn comes, an earlier one
 * still open is closed and a fresh layer is made. Its init fills in the digits, starts the
 * timeline and sets two timers, one that permits closing and one that closes.
 */
import { Box, clock, Digits, Ease, Picture, Timeline } from '@/engine';
import { gameData, isInPlay, isSessionLoaded } from '@/session';
import { backdrop } from '../kit/Board';
import { btnAddClick } from '../kit/buttons';
import { turningLight } from '../kit/popupParts';
import { createUIByName, Dialog, openScreens, screen, UI_Name_LevelUp, UI_SHOW_TYPE, UI_ZORDER } from '../screens';
import { openInTurn } from '../turns';

const CENTRE = { x: 320, y: 458, anchor: 0.5 };
const LEVEL_DIGITS = { x: 320, y: 457, width: 136, height: 116, align: 'center', anchor: 0.5 } as const;
const STREAKS = [150, 236, 404, 490];
const GUARD_MS = 1000;
/**
 * Must stay longer than GUARD_MS: the timer calls closeDialog just once, and a call within the
 * guard does nothing.
 */
const SHOWN_MS = 3000;
/** Lower VIP levels come so quickly that they pass in silence. */
const FIRST_CELEBRATED_VIP = 5;

declare module '@/ui/screens' {
  interface Screens {
    LevelUpLayer: LevelUpLayer;
  }
}

export class LevelUpLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop());
  readonly ani_finger = this.add(turningLight({ x: 321, y: 458, scale: 0.6, additive: true }));
  private readonly flash = this.add(new Picture('res/ui/rays.png', { ...CENTRE, additive: true }));
  private readonly streaks = this.add(new Box());
  private readonly wings = this.add(new Picture('tongyong/wings.png', CENTRE));
  private readonly mirror = this.add(new Picture('tongyong/mirror_large.png', CENTRE));
  private readonly title = this.add(new Picture('word/jizi.png', { ...CENTRE, y: 316 }));
  readonly fot_lv = this.add(new Digits('res/huangshuzi.png', LEVEL_DIGITS));
  readonly fot_lv2 = this.add(new Digits('res/huangshuzi.png', { ...LEVEL_DIGITS, additive: true }));
  readonly fot_vip = this.add(new Digits('res/vip_shuzi.png', { ...LEVEL_DIGITS, width: 128, height: 72 }));
  private isCanClose = false;

  override init(isVip = false) {
    // Read when the celebration opens, so of several levels gained while it waited its turn the
    // latest is shown.
    this.fot_lv.value = this.fot_lv2.value = gameData.game.playerLv.get();
    this.fot_vip.value = `vip${gameData.game.playerVipLv.get()}`;
    this.fot_lv.visible = this.fot_lv2.visible = !isVip;
    this.fot_vip.visible = isVip;
    this.fanfare().play();
    btnAddClick(this.imgbg, () => this.closeDialog());
    clock.once(this, GUARD_MS, () => {
      this.isCanClose = true;
    });
    clock.once(this, SHOWN_MS, this.closeDialog);
  }

  /** The tap that earned the level must not wipe its celebration away. */
  override closeDialog() {
    if (this.isCanClose) this.close();
  }

  private fanfare() {
    // The keys are frames. The mirror grows first, the level digits drop onto it from triple size
    // between frames 8 and 15, and their additive copy then swells to 2.2 and fades. The digits
    // that init has hidden are tracked too, unseen.
    const timeline = new Timeline(this, 28, 30)
      .track(this.mirror, { scale: { 0: 0.3, 8: [1, Ease.backOut] }, alpha: { 0: 0, 4: 1 } })
      .track(this.flash, { scale: { 5: 0.1, 20: [1.1, Ease.quadOut] }, alpha: { 4: 0, 5: 1, 20: 0 } })
      .track(this.wings, { scaleX: { 10: 0.3, 18: [1.12, Ease.quadOut], 27: 1 }, alpha: { 10: 0, 13: 1 } })
      .track(this.title, { scale: { 8: 3, 15: [1, Ease.quadIn] }, alpha: { 8: 0, 15: 1 } })
      .track(this.ani_finger, { alpha: { 25: 0, 28: 1 } })
      .track(this.fot_lv, { scale: { 8: 3, 15: [0.9, Ease.quadIn], 17: 1 }, alpha: { 8: 0, 15: 1 } })
      .track(this.fot_lv2, { scale: { 15: 1, 22: 2.2 }, alpha: { 14: 0, 15: 0.4, 22: 0 } })
      .track(this.fot_vip, { scale: { 3: 1, 6: 2.5, 10: 1 }, alpha: { 3: 0, 6: 1 } });
    for (const [index, x] of STREAKS.entries()) {
      const place = { x, width: 260, height: 5, angle: 90, anchor: 0.5, additive: true };
      const streak = this.streaks.add(new Picture('tongyong/divider.png', place));
      timeline.track(streak, {
        y: { 0: 620 + 60 * (index % 2), 30: [260, Ease.quadOut] },
        alpha: { 0: 0, 8: 1, 30: 0 },
      });
    }
    return timeline;
  }
}

screen(UI_Name_LevelUp, LevelUpLayer);

function celebrate(isVip: boolean) {
  // Calls close directly, since closeDialog would do nothing while the old celebration is still in
  // its first second.
  for (const view of openScreens()) if (view instanceof LevelUpLayer) view.close();
  createUIByName(UI_Name_LevelUp, UI_SHOW_TYPE.TYPE_SHOW, UI_ZORDER.ZORDER_PromptUI + 1, isVip);
}

export const showLevelUp = () => celebrate(false);
export const showVipUp = () => celebrate(true);

gameData.game.playerLv.watch(() => {
  if (isSessionLoaded.get() && isInPlay.get()) openInTurn('level', showLevelUp);
});
// A VIP level waits under a kind of its own, so it does not take the place of a waiting player
// level. Unlike that one it does not depend on isInPlay.
gameData.game.playerVipLv.watch((level) => {
  if (isSessionLoaded.get() && level >= FIRST_CELEBRATED_VIP) openInTurn('vip', showVipUp);
});
