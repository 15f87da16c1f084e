/*
 * Compares what an hour of idle battle yields before and after a capture, in experience and in
 * silver. The old figures come from the city of the last stage fight, the new ones from the city
 * of the current stage, so it has to open after the current stage has moved on. It closes on a tap
 * beside the figures or after five seconds, and then has the task panel shown if there is one.
 */
import type { StageRow } from '@/core/stages';
import { Box, clock, Ease, Label, Picture, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, scene, screen, UI_Name_ResUpgrade } from '@/ui/screens';
import { cityRow, perHourText } from '../stages';
import { lastStageFight } from '../state';

declare module '@/ui/screens' {
  interface Screens {
    ResUpgradeLayer: ResUpgradeLayer;
  }
}

const SHOWN_MS = 5000;
const FIGURE = { ...LOOK.plaque, y: 32, width: 170, height: 40, align: 'center', anchor: 0.5 } as const;

class IncomeChange extends Box {
  readonly img_band = this.add(new Picture('tongyong/heidi1.png', { x: 10, width: 620, height: 64 }));
  readonly lab_old = this.add(new Label('', { ...FIGURE, color: COLOR.muted, x: 236 }));
  readonly img_arrow = this.add(new Picture('tongyong/xiaojiantou_lv.png', { x: 344, y: 32, anchor: 0.5 }));
  readonly lab_new = this.add(new Label('', { ...FIGURE, size: 28, color: '#7dff8a', x: 456 }));

  /**
   * The delay staggers the rows: the new experience figure drops in at 350 ms, the silver at 600.
   */
  constructor(icon: string, y: number, delay: number) {
    super({ y });
    this.add(new Picture(icon, { x: 116, y: 32, width: 52, anchor: 0.5 }));
    tweenFrom(this.lab_new, { scale: 2, alpha: 0 }, 250, { delay, ease: Ease.quadIn });
  }

  /**
   * Takes income per minute; 201 is written as 12060 an hour. The defaults turn a missing city
   * into 0.
   */
  show(before = 0, after = 0) {
    this.lab_old.text = perHourText(before);
    this.lab_new.text = perHourText(after);
  }
}

/**
 * Passes a missing stage on as undefined instead of looking it up.
 */
const cityOf = (stage?: StageRow) => stage && cityRow(stage.city);

/** After a capture: what an hour of idle battle earned in the last city, and what it earns in the new one. */
export class ResUpgradeLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop());
  readonly img_plate = this.add(
    new Picture('res/ui/shenglidiban.png', { x: 320, y: 540, width: 800, height: 400, anchor: 0.5 }),
  );
  readonly img_ribbon = this.add(new Picture('tongyong/shenglidiban1.png', { x: 320, y: 420, anchor: 0.5 }));
  readonly img_title = this.add(new Picture('word/chengchichanchuzi.png', { x: 320, y: 416, anchor: 0.5 }));
  private readonly exp = this.add(new IncomeChange('tongyong/jingyan1.png', 484, 350));
  private readonly silver = this.add(new IncomeChange('tongyong/yinbi.png', 562, 600));
  readonly lab_old = this.exp.lab_old;
  readonly lab_new = this.exp.lab_new;
  readonly lab_gold_old = this.silver.lab_old;
  readonly lab_gold_new = this.silver.lab_new;

  override init() {
    // The fight keeps its own stage, since `curMapData` no longer points to the captured city.
    const before = cityOf(lastStageFight.get()?.lastMapData);
    const after = cityOf(gameData.map.curMapData.get());
    this.exp.show(before?.playerexp, after?.playerexp);
    this.silver.show(before?.coin, after?.coin);
    this.closeOnTap(this.imgbg);
    clock.once(this, SHOWN_MS, this.close);
  }

  /**
   * Both the panel and its `Show` may be absent; then nothing happens.
   */
  override onClosed() {
    scene.newTaskLay?.Show?.();
  }
}

screen(UI_Name_ResUpgrade, ResUpgradeLayer);
