/*
 * Celebrates a promotion with one timeline: the badge of the office just left swells and fades,
 * the new badge takes its place, and the ribbon, title, statistics and closing hint follow. The
 * fields build the fixed pictures up front, but the badges get their skins only in `init`. That
 * method is handed the previous office alone and reads the new one from `gameData`, so the session
 * has to be updated before this screen opens. Once it is closed, the scene's new-task layer gets
 * its turn.
 */
import type { RankRow } from '@/core/playerTables';
import { Box, Label, Picture, Timeline } from '@/engine';
import { gameData } from '@/session';
import { OfficalLvSkin } from '@/ui/displayConstants';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { Dialog, scene, screen, UI_Name_OfficialPromopted } from '@/ui/screens';
import { getAttText } from './ladder';

declare module '@/ui/screens' {
  interface Screens {
    OfficialPromotedLayer: OfficialPromotedLayer;
  }
}

/**
 * Shared placement. The pictures spread it first and set their own `y` afterwards; in the reverse
 * order the 452 would win.
 */
const BADGE = { x: 320, y: 452, anchor: 0.5 };
/** Where each streak rises, and the frame in which it sets out. */
const STREAKS = [
  { x: 250, frame: 8 },
  { x: 356, frame: 9 },
  { x: 292, frame: 11 },
  { x: 394, frame: 16 },
];
const SPARKLE = 'eft_ui/qianghuaxiushi.png';

export class OfficialPromotedLayer extends Dialog {
  override readonly isFestive = true;
  override readonly hasEffects = false;
  override readonly imgbg = this.add(backdrop(0.85));
  readonly ani_finger = this.add(new Box({ x: BADGE.x, y: BADGE.y }));
  readonly img_ribbon = this.add(new Picture('tongyong/shenglidiban1.png', { ...BADGE, y: 244, width: 500 }));
  readonly img_title = this.add(new Picture('zhucheng/jinsheng.png', { ...BADGE, y: 238, height: 84 }));
  readonly img_1 = this.add(new Picture('', BADGE));
  readonly img_2 = this.add(new Picture('', BADGE));
  readonly img_4 = this.add(new Picture('', BADGE));
  readonly img_burst = this.add(new Picture(SPARKLE, { ...BADGE, additive: true }));
  readonly img_3 = this.add(new Picture('', { ...BADGE, y: 640 }));
  readonly img_band = this.add(new Picture('tongyong/band_red.png', { ...BADGE, y: 736, width: 560, height: 56 }));
  readonly lab_buf = this.add(new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, ...BADGE, y: 736 }));
  readonly lab_tip = this.add(closeHint(829));

  override init(previous: RankRow) {
    // Without a current office `previous` stands in, and both badges then show the same rank.
    const office = gameData.game.officialData.get() ?? previous;
    this.closeOnTap(this.imgbg);
    this.img_1.skin = OfficalLvSkin[previous.level] ?? '';
    this.img_2.skin = this.img_4.skin = OfficalLvSkin[office.level] ?? '';
    this.img_3.skin = office.material;
    this.lab_buf.text = getAttText(office);
    this.ani_finger.add(turningLight({ scale: 2.4 }));

    // Frames 25 to 27 are the swap: `img_1` fades out exactly while `img_2` and its flashing
    // double `img_4` fade in. Moving one of these keys means moving the others too, or a gap or an
    // overlap shows.
    const ani1 = new Timeline(this, 36)
      .track(this.img_1, { alpha: { 0: 0, 8: 1, 25: 1, 27: 0 }, scale: { 0: 1, 8: 3.4, 10: 3, 27: 3.4 } })
      .track(this.img_burst, {
        alpha: { 0: 0, 5: 0, 25: 1, 29: 0 },
        scaleX: { 0: 1, 5: 0.8, 25: 1.5, 29: 3 },
        scaleY: { 0: 1, 5: 0.8, 25: 1, 29: 2.3 },
      })
      .track(this.img_2, { alpha: { 0: 0, 25: 0, 27: 1 }, scale: { 0: 3, 25: 3, 27: 3.6, 28: 3 } })
      .track(this.img_4, { alpha: { 0: 0, 25: 0, 27: 1, 30: 0, 32: 0.5 }, scale: { 25: 3, 27: 3.6, 30: 4, 32: 3 } })
      .track(this.img_3, { alpha: { 0: 0, 27: 0, 30: 1 }, scale: { 0: 1, 27: 2, 30: 3, 32: 2.5 } })
      .track(this.ani_finger, { alpha: { 0: 0, 25: 0, 28: 1 }, scale: { 0: 0.2, 28: 0.7, 30: 0.6 } });
    for (const late of [this.img_ribbon, this.img_title, this.img_band, this.lab_buf, this.lab_tip]) {
      ani1.track<Box>(late, { alpha: { 27: 0, 32: 1 } });
    }
    // Each streak climbs 220 units in 12 frames, from y 562 to 342. The one with frame 8 fades in
    // until 13, holds until 15 and is gone at 20.
    for (const { x, frame } of STREAKS) {
      ani1.track(this.add(new Picture(SPARKLE, { ...BADGE, x, angle: 90, additive: true })), {
        alpha: { [frame]: 0, [frame + 5]: 1, [frame + 7]: 1, [frame + 12]: 0 },
        y: { [frame]: BADGE.y + 110, [frame + 12]: BADGE.y - 110 },
      });
    }
    ani1.play();
  }

  override onClosed() {
    scene.newTaskLay?.Show?.();
  }
}
screen(UI_Name_OfficialPromopted, OfficialPromotedLayer);
