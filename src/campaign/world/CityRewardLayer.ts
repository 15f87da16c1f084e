/*
 * Congratulates the player on a captured city and shows the tribute it pays. The boss stage leads
 * to the city's row, which supplies both the name in the hostess's speech and the goods in the
 * strip. The dialog goes away by its button or by itself after five seconds, and then tells the
 * world map, if that is open, to carry on.
 */
import { formatRich } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { clock, Label, Picture, RichText } from '@/engine';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, layerIsInStage, screen, UI_Name_CityReward, UI_Name_WorldMap } from '@/ui/screens';
import { TEXT_BUTTON_OK } from '@/ui/texts';
import { Hostess } from '../Hostess';
import { cityRow } from '../stages';
import { TEXT_CITY_REWARD_1, TEXT_CITY_REWARD_2, TEXT_CITY_REWARD_3, TEXT_CITY_REWARD_LAB_1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CityRewardLayer: CityRewardLayer;
  }
}

const SHOWN_MS = 5000;

/** The tribute of a captured city. */
export class CityRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly ani_play = this.add(turningLight({ x: 320, y: 430, alpha: 0.4, additive: true }));
  private readonly hostess = this.add(
    new Hostess({
      x: 156,
      y: 540,
      figure: 'res/ani/hero/sunshangxiang.ani',
      size: 1.8,
      bubble: { skin: 'herotalk/ui_qipao1.png', x: 100, y: -140, width: 368, height: 112 },
    }),
  );
  readonly html_des = this.hostess.img_bubble.add(new RichText('', { ...this.hostess.speech, bold: true, leading: 4 }));
  private readonly panel = this.add(new Picture('tongyong/xiaodi2.png', { x: 50, y: 546, width: 540, height: 262 }));
  readonly img_ribbon = this.add(new Picture('tongyong/shenglidiban1.png', { x: 320, y: 548, anchor: 0.5 }));
  readonly img_title = this.add(new Picture('word/gongxizhugongzi.png', { x: 320, y: 542, height: 76, anchor: 0.5 }));
  readonly lab_info2 = this.panel.add(
    new Label(TEXT_CITY_REWARD_LAB_1, { ...LOOK.light, color: COLOR.gold, x: 270, y: 76, anchor: 0.5 }),
  );
  readonly list_goods = this.panel.add(new RewardStrip({ x: 20, y: 104, width: 500, caption: 'plain', gap: 32 }));
  readonly btn_close = this.add(leavesDialog(new TextButton(TEXT_BUTTON_OK, 'gold', { x: 320, y: 866, width: 200 })));

  /** @param stage the boss stage just won */
  override init(stage: StageRow) {
    // May be undefined for an unknown id; the speech then has an empty name.
    const city = cityRow(stage.city);
    // The three parts are joined before formatting, so the name is filled into one single text.
    this.html_des.html = formatRich(TEXT_CITY_REWARD_1 + TEXT_CITY_REWARD_2 + TEXT_CITY_REWARD_3, city?.name ?? '');
    this.list_goods.show(rewardsOf(city));
    // Keeps the sequence going for a player who taps nothing.
    clock.once(this, SHOWN_MS, this.close);
  }

  /**
   * The world map waits for this call to go on after the tribute. If it is not on the stage, the
   * optional call does nothing.
   */
  override onClosed() {
    layerIsInStage(UI_Name_WorldMap)?.showRewardEnd();
  }
}

screen(UI_Name_CityReward, CityRewardLayer);
