/*
 * Shows the hourly experience and coin that the shown stage's city yields, beside a sweep button
 * with a red dot. One watch turns the sweep count into the dot, the other sends each new stage
 * through updateMapReward, which fills the labels and shows or hides the button. Taps on the
 * button and on the panel both end in openSweep, where the button's visibility decides whether the
 * popup may come.
 */
import { cityRow, perHourText } from '@/campaign/stages';
import { shownStage } from '@/campaign/state';
import { saodanggongnengchuxianguanka } from '@/core/formulas/limits';
import type { StageRow } from '@/core/stages';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { UI_Name_Sweep, View } from '@/ui/screens';
import { addShine } from '../shine';
import { TEXT_CENTER_INCOME, TEXT_CENTER_SWEEP } from '../texts';

const SMALL = { ...LOOK.light, size: 17, anchor: [0, 0.5] } as const;
const COIN = { x: 176, width: 19, anchor: 0.5 };
const RATE = { ...SMALL, x: 191, width: 150 };

/** Where the player stands, what that earns him, and the sweep. */
export class IncomePanel extends View {
  readonly img_bg = this.add(new Picture('tongyong/plate.png', { width: this.width, height: this.height }));
  readonly lab_mapname = this.add(new Label('', { ...SMALL, color: COLOR.gold, x: 16, y: 15, width: 144 }));
  readonly lab_title = this.add(new Label(TEXT_CENTER_INCOME, { ...SMALL, color: COLOR.muted, x: 16, y: 35 }));
  readonly img_exp = this.add(new Picture('tongyong/jingyan1.png', { ...COIN, y: 15 }));
  readonly lab_exp = this.add(new Label('', { ...RATE, y: 15 }));
  readonly img_money = this.add(new Picture('tongyong/yinbi.png', { ...COIN, y: 35 }));
  readonly lab_money = this.add(new Label('', { ...RATE, y: 35 }));
  readonly img_sweep = this.add(
    new TextButton(TEXT_CENTER_SWEEP, 'green', { x: 370, y: 26, width: 100, height: 48, scale: 0.8 }),
  );
  readonly img_red = addRedDot(this.img_sweep, { x: 96, y: 4 });

  constructor() {
    super({ x: 100, y: 914, width: 420, height: 50 });
    addShine(this.img_sweep, 5);
    btnAddClick(this.img_sweep, () => this.openSweep());
    this.onTap(() => this.openSweep());
    // A count of 2 hides the dot, and a return to 0 brings it back.
    this.watch(gameData.game.sweepNum, (used) => (this.img_red.visible = used <= 0));
    // Without a stage the panel keeps its last texts.
    this.watch(shownStage, (stage) => stage && this.updateMapReward(stage));
  }

  openSweep() {
    // The panel takes taps even on stages too early for sweeping, so this test has to stop the
    // popup there.
    if (this.img_sweep.visible) popUp(UI_Name_Sweep);
  }

  private updateMapReward(stage: StageRow) {
    const city = cityRow(stage.city);
    this.lab_mapname.text = stage.name;
    // A stage without a city row gets the text for a rate of 0, not the last city's.
    this.lab_exp.text = perHourText(city?.playerexp ?? 0);
    this.lab_money.text = perHourText(city?.coin ?? 0);
    this.img_sweep.visible = stage.id >= saodanggongnengchuxianguanka();
  }
}
