/*
 * Lets the player choose a hero's portrait as his head. The server first tells which heroes are
 * owned, showPortraits then lists one portrait for each family, a tap stores the owned id in
 * chosen, and confirm sends it. Nothing changes on the server before the button is pressed.
 */
import { heroFamily } from '@/core/heroes/records';
import type { HeroRow } from '@/core/heroes/tables';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { Box, Label, Picture, stopTweens } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, scaleImg, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { closing } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_ChangeHead } from '@/ui/screens';
import { TEXT_BUTTON_OK } from '@/ui/texts';
import { CMD_CHANGE_HEAD, CMD_CHANGE_HEAD_INFO } from './messages';
import { TEXT_CHANGE_HEAD_OWNED, TEXT_CHANGE_NAME_SUC } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ChangeHeadLayer: ChangeHeadLayer;
  }
}

/**
 * Keeps one row for a hero who has several: 1321111 ends in 11 and passes, 1321112 does not.
 */
const isFirstVersion = ({ id }: HeroRow) => id > 1_000_000 && id % 100 === 11;

class Portrait extends Box {
  /**
   * Shared by the head and its brackets to keep them on one centre. It must stand before them,
   * since fields are set in the order they are written.
   */
  private readonly middle = { x: this.width / 2, y: 58, anchor: 0.5 };
  readonly head = this.add(new PlayerHead({ ...this.middle, size: 100 }));
  readonly img_select = this.add(new Picture('tongyong/brackets.png', { ...this.middle, width: 120 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.value, y: 114, width: this.width, height: 26, align: 'center' }),
  );

  show({ id, name }: HeroRow, isOwned: boolean, isSelected: boolean) {
    this.head.show({ type: AVATAR.hero, src: id });
    this.head.grey = !isOwned;
    this.lab_name.text = name;
    this.lab_name.color = isOwned ? COLOR.text : COLOR.faint;
    this.img_select.visible = isSelected;
    // The brackets pulse while selected. Redrawing passes through here again, so a portrait that
    // has lost the choice must have its tween stopped.
    if (isSelected) scaleImg(this.img_select, 1.04, 0.94);
    else stopTweens(this.img_select);
  }
}

export class ChangeHeadLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 170, width: 608, height: 800, title: 'word/xiugaitouxiang.png' }));
  readonly lab_1 = this.add(
    new Label(TEXT_CHANGE_HEAD_OWNED, { ...LOOK.heading, size: 26, x: 320, y: 234, anchor: 0.5 }),
  );
  readonly lst_head = this.add(
    new WellList((width) => new Portrait({ width, height: 142 }), {
      x: 40,
      y: 260,
      width: 560,
      height: 600,
      columns: 4,
      padding: 8,
    }),
  );
  readonly btn_ok = this.add(new TextButton(TEXT_BUTTON_OK, 'gold', { x: 320, y: 904, width: 200 }));
  /** The owned id of the portrait that was last tapped. */
  private chosen?: number;

  /** The portraits appear with the answer. */
  protected override get details() {
    return [];
  }

  override init() {
    btnAddClick(this.btn_ok, () => this.confirm(), 'once');
    this.ask(CMD_CHANGE_HEAD_INFO, {}, { done: ({ owned }) => this.showPortraits(owned), failed: showError });
  }

  private showPortraits(owned: readonly number[]) {
    const { type, src } = gameData.player.playerPic.get();
    // When the present picture is no hero's, -1 takes the place of an id.
    const current = type === AVATAR.hero ? Number(src) : -1;
    // Joins each portrait to the owned id of the same family, which may be another version than
    // the row shown. Owned ones come first, as they sort as 0 against 1, and the higher quality
    // leads within both groups: an owned hero of quality 3 stands before a missing one of 6.
    const entries = tableRows(res.Json.JSON_HeroData)
      .filter(isFirstVersion)
      .map((hero) => ({ hero, ownedId: owned.find((id) => heroFamily(id) === heroFamily(hero.id)) }))
      .sort((a, b) => Number(!a.ownedId) - Number(!b.ownedId) || b.hero.quality - a.hero.quality);
    // Reads chosen at each drawing, so a redraw is enough to move the brackets. Until something is
    // tapped, the present head is marked. Families are compared because the ids may be of
    // different versions.
    this.lst_head.fill(entries, (cell, { hero, ownedId }) => {
      cell.show(hero, ownedId !== undefined, heroFamily(this.chosen ?? current) === heroFamily(hero.id));
      // Passing undefined leaves a hero who isn't owned without an action.
      cell.onTap(ownedId === undefined ? undefined : () => this.choose(ownedId));
    });
  }

  /**
   * Redraws the cells with the entries they have, so neither the order nor the list of owned
   * heroes is worked out again.
   */
  private choose(id: number) {
    this.chosen = id;
    this.lst_head.list.redraw();
  }

  private confirm() {
    // The present head is marked but doesn't count as a choice, so without a tap nothing is sent.
    if (this.chosen === undefined) return;
    const changed = closing(this, says(TEXT_CHANGE_NAME_SUC));
    // Sends the owned id, not that of the row in the list, and as text.
    this.ask(CMD_CHANGE_HEAD, { heroid: String(this.chosen) }, { done: changed, failed: showError });
  }
}

screen(UI_Name_ChangeHead, ChangeHeadLayer);
