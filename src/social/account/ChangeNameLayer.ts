/*
 * Lets a player trade diamonds for a different name. The dialog redraws its price as the diamond
 * balance moves, checks the typed text and the balance before anything is sent, and leaves the
 * request, the refusals and its own closing to the shared askForName. The accepted name reaches
 * the rest of the game through the handler applied to the server's answer, not through this
 * dialog.
 */
import { gaiminghaufei } from '@/core/formulas/limits';
import { Picture } from '@/engine';
import { gameData } from '@/session';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { PriceButton } from '@/ui/kit/PriceButton';
import { showBuyDiamond } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_ChangeName } from '@/ui/screens';
import { NAMING_PICTURE } from '../art';
import { addNameField, askForName } from './naming';
import { TEXT_CHANGE_NAME_BTN, TEXT_CHANGE_NAME_TIP2 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ChangeNameLayer: ChangeNameLayer;
  }
}

export class ChangeNameLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 60, y: 300, width: 520, height: 500, title: 'word/gaiming.png' }));
  private readonly stage = this.add(new Picture('tongyong/lacquer.png', { x: 86, y: 344, width: 468, height: 234 }));
  readonly img_picture = this.add(new Picture(NAMING_PICTURE, { x: 320, y: 462, width: 300, anchor: 0.5 }));
  readonly tit_name = addNameField(this, 622);
  readonly btn_send = this.add(new PriceButton(TEXT_CHANGE_NAME_BTN, 'gold', { x: 320, y: 720 }));

  constructor() {
    super();
    const { width, height } = this.stage;
    // Inset by 6 on each side, so the lacquer shows as a rim: 468 by 234 leaves clouds of 456 by
    // 222.
    const clouds = { x: 6, y: 6, width: width - 12, height: height - 12, tiled: true };
    this.stage.add(new Picture('res/ui/tile_clouds.png', clouds));
    this.stage.add(new Picture('res/ui/rays.png', { x: width / 2, y: height / 2, width: height, anchor: 0.5 }));
  }

  override init() {
    // The balance is watched, not the fee; a tap below reads both afresh.
    this.watch(gameData.game.diamondNum, () => this.btn_send.showPrice(gaiminghaufei()));
    btnAddClick(this.btn_send, () => {
      // Empty text is dealt with before the balance, so that player gets the tip and not the
      // diamond offer. The comparison is strict: with a fee of 100, a balance of 99 brings the
      // offer and 100 goes on to the request.
      if (this.tit_name.text === '') showTipLayer(TEXT_CHANGE_NAME_TIP2);
      else if (gameData.game.diamondNum.get() < gaiminghaufei()) showBuyDiamond();
      else askForName(this, this.tit_name.text, false);
    });
  }
}

screen(UI_Name_ChangeName, ChangeNameLayer);
firstArt(UI_Name_ChangeName, () => [NAMING_PICTURE]);
