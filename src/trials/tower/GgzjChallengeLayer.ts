/*
 * Shows one tower floor before the fight: its guard, his combat power and two strips of rewards.
 * The screen asks the server nothing itself. It is handed the floor's row and a callback, fills
 * its labels and strips from the row, and on the button's tap closes and hands control back
 * through the callback, which in GgzjLayer sends the fight request.
 */
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_GGZJ_Challenge } from '@/ui/screens';
import { firstClearOf } from '../firstClear';
import { TEXT_GGZJ_CHALLENGE_BTN_1, TEXT_GGZJ_CHALLENGE_LAB_1, TEXT_GGZJ_RANK_LAB } from '../texts';
import type { TowerFloorRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    GgzjChallengeLayer: GgzjChallengeLayer;
  }
}

/** A floor's guard and what beating him pays. */
export class GgzjChallengeLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 20, y: 220, width: 600, height: 660, plaque: 'medium' }));
  readonly lab_lv = this.board.add(new Label('', { ...LOOK.name, x: 300, anchor: 0.5 }));
  private readonly banner = this.board.add(
    new Picture('res/ui/paihangbangditu.png', { x: 30, y: 62, width: 540, height: 156 }),
  );
  readonly img_frame = this.banner.add(new Picture('lilian/card.png'));
  readonly guard = this.banner.add(new HeroFigure({ x: 430, y: 146, scale: 0.85, playful: true }));
  readonly lab_name = this.banner.add(
    new Label('', { ...LOOK.menu, size: 32, color: COLOR.gold, x: 170, y: 52, anchor: 0.5 }),
  );
  readonly power = this.banner.add(new PowerLine({ x: 170, y: 106, width: 290 }));
  /**
   * These two initialisers call rewards(), which adds to the board, so the board has to stay
   * declared above them. A well is 148 high: the first ends at 232 + 148 = 380, ten above the
   * second.
   */
  readonly lst_reward1 = this.rewards('word/shouci.png', 232);
  readonly lst_reward2 = this.rewards('word/diaoluo.png', 390);
  readonly btn_challenge = this.board.add(
    new TextButton(TEXT_GGZJ_CHALLENGE_BTN_1, 'gold', { x: 300, y: 588, width: 220 }),
  );

  override init(floor: TowerFloorRow, challenge: () => void) {
    this.lab_lv.text = format(TEXT_GGZJ_RANK_LAB, floor.level);
    this.lab_name.text = TEXT_GGZJ_CHALLENGE_LAB_1 + floor.name;
    this.guard.show(floor.main);
    this.power.show(floor.dps);
    this.lst_reward1.show(firstClearOf(floor));
    this.lst_reward2.show(rewardsOf(floor));
    btnAddClick(
      this.btn_challenge,
      () => {
        // Closed first, so that this dialog no longer lies over the tower when the callback asks
        // for the fight and its screen opens.
        this.close();
        challenge();
      },
      'nothing',
    );
  }

  private rewards(heading: string, y: number) {
    const well = this.board.add(new Picture('tongyong/well.png', { x: 30, y, width: 540, height: 148 }));
    well.add(new Picture('tongyong/lacquer.png', { x: 10, y: 10, width: 104, height: 128 }));
    well.add(new Picture(heading, { x: 62, y: 74, anchor: 0.5 }));
    // The strip starts ten to the right of the lacquer (10 + 104 + 10 = 124) and ends ten short of
    // the well's edge (124 + 406 = 530 of 540).
    return well.add(new RewardStrip({ x: 124, y: 6, width: 406, caption: 'tagged', tooltip: false }));
  }
}

screen(UI_Name_GGZJ_Challenge, GgzjChallengeLayer);
