/*
 * Announces a captured city by name, over a picture that assembles itself, and closes after five
 * seconds or on a tap on the backdrop. init sets the text first, then starts the win animation and
 * the timeline together, so that both run side by side.
 */
import { format } from '@/core/format';
import type { StageRow } from '@/core/stages';
import { clock, Ease, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_FightWin } from '@/ui/screens';
import { cityRow } from '../stages';
import { TEXT_FIGHT_WIN } from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    FightWinLayer: FightWinLayer;
  }
}

const SHOWN_MS = 5000;
/**
 * Everything placed with this stays on the vertical middle line and grows from its own centre when
 * the timeline scales it.
 */
const centred = (y: number) => ({ x: 320, y, anchor: 0.5 });

/** A city has fallen. */
export class FightWinLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop(0.8));
  private readonly plate = this.add(
    new Picture('res/ui/shenglidiban.png', { ...centred(660), width: 800, height: 560 }),
  );
  private readonly city = this.add(new Picture('res/ui/UI_zhanhoutu.png', centred(636)));
  readonly ani_1 = this.add(new FrameAnimation('res/ani/effect_ui/win.ani', { x: 320, y: 290, play: false }));
  private readonly ribbon = this.add(new Picture('tongyong/shenglidiban1.png', centred(470)));
  private readonly title = this.add(new Picture('word/gongzhanchengchi.png', centred(466)));
  readonly lab_text = this.add(new Label('', { ...LOOK.plaque, ...centred(792), width: 480, align: 'center' }));

  override init(stage: StageRow) {
    this.closeOnTap(this.imgbg);
    clock.once(this, SHOWN_MS, this.close);
    const city = cityRow(stage.city);
    // A stage whose city has no row leaves the line empty; the rest of the popup plays as usual.
    this.lab_text.text = city ? format(TEXT_FIGHT_WIN, city.name) : '';
    this.ani_1.play();
    // Plate and ribbon unfold from frame 0, title and city follow from frame 2, and the text fades
    // in from 5, so it appears on a plate that is nearly open. Title, city and text all finish at
    // frame 10.
    new Timeline(this, 48)
      .track(this.plate, { scaleY: { 0: 0.2, 8: [1, Ease.quadOut] } })
      .track(this.ribbon, { scaleX: { 0: 0, 6: [1, Ease.quadOut] } })
      .track(this.title, { scale: { 2: 2.5, 10: [1, Ease.quadIn] }, alpha: { 2: 0, 8: 1 } })
      .track(this.city, { scale: { 2: 0.6, 10: [1, Ease.backOut] }, alpha: { 2: 0, 6: 1 } })
      .track(this.lab_text, { alpha: { 5: 0, 10: 1 } })
      .play();
  }
}

screen(UI_Name_FightWin, FightWinLayer);
