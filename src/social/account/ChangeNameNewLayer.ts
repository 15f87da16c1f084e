/*
 * Runs the first naming from a field that starts with the name the player already has. A roll puts
 * a name from the server into that field, and the confirm button either keeps the present name by
 * closing or sends the new one through askForName. Both ways end in onClosed, which drops the
 * stored marker and opens the free VIP dialog.
 */
import { meantBy } from '@/core/typed';
import { Button, Picture } from '@/engine';
import { gameData } from '@/session';
import { showError, showTipLayer } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { turningLight } from '@/ui/kit/popupParts';
import {
  createUIByName,
  Dialog,
  screen,
  UI_Name_ChangeNameNew,
  UI_Name_FreeVip,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { FREE_VIP_ART, NAMING_PICTURE } from '../art';
import { CMD_CHANGE_NAME_RANDOM } from './messages';
import { addNameField, askForName, nameless } from './naming';
import { TEXT_CHANGE_NAME_TIP2, TEXT_CHANGENAME_NEW } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ChangeNameNewLayer: ChangeNameNewLayer;
  }
}

/** A new player's first name, which is free. It has no way out but a name. */
export class ChangeNameNewLayer extends Dialog {
  override readonly hasEffects = false;
  override readonly imgbg = this.add(backdrop(0.82));
  readonly ani_light = this.add(turningLight({ x: 320, y: 440 }));
  readonly img_title = this.add(new Picture('word/xrgm.png', { x: 320, y: 240, scale: 1.2, anchor: 0.5 }));
  readonly img_picture = this.add(new Picture(NAMING_PICTURE, { x: 320, y: 450, anchor: 0.5 }));
  readonly img_hint = this.add(new Picture('word/xrgm2.png', { x: 320, y: 634, anchor: 0.5 }));
  readonly in_name = addNameField(this, 704);
  readonly btn_roll = this.add(new Button('tongyong/shazitu.png', { x: 526, y: 704 }));
  readonly btn_change = this.add(
    new TextButton(TEXT_CHANGENAME_NEW, 'gold', { x: 320, y: 812, width: 240, height: 72 }),
  );

  override init() {
    const { playerName } = gameData.player;
    this.coverBottomMenu();
    // This art belongs to the dialog that onClosed opens, so it is requested while the player is
    // still choosing.
    this.prefetch(Object.values(FREE_VIP_ART));
    this.in_name.text = playerName.get();
    // A rolled name replaces whatever was typed but is not yet taken: it still has to be confirmed
    // with the other button.
    const roll = () =>
      this.ask(CMD_CHANGE_NAME_RANDOM, {}, { done: ({ name }) => (this.in_name.text = name), failed: showError });
    btnAddClick(this.btn_roll, roll);
    btnAddClick(
      this.btn_change,
      () => {
        const { text } = this.in_name;
        // Both tests use what meantBy makes of the input, while the request carries the text as it
        // stands in the field.
        const name = meantBy(text);
        if (name === '') showTipLayer(TEXT_CHANGE_NAME_TIP2);
        else if (name === playerName.get()) this.close();
        else askForName(this, text, true);
      },
      'once',
    );
  }

  /**
   * The marker goes at closing and no sooner, so a reload while the dialog is open still finds the
   * naming unfinished.
   */
  override onClosed() {
    nameless.forget();
    createUIByName(UI_Name_FreeVip, UI_SHOW_TYPE.TYPE_ADD_CHILD, UI_ZORDER.ZORDER_PromptUI);
  }
}

screen(UI_Name_ChangeNameNew, ChangeNameNewLayer);
