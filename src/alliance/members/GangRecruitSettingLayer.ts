/*
 * Edits the terms on which an alliance takes in members: its pledge, the way of joining and the
 * lowest level. The controls themselves hold the state: init fills them from the own alliance's
 * record, selectType and setLevel keep them consistent, and save reads them back and sends the
 * three values together. A successful answer closes the dialog, while a refusal leaves it open.
 */
import { meantBy } from '@/core/typed';
import { Button, Label } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_GangRecruit } from '@/ui/screens';
import { SCENE } from '../art';
import { CMD_GANG_APPLY_SET, JOIN_MODE, LONGEST } from '../messages';
import { addField, WORDING_REFUSED } from '../parts';
import { ownGang } from '../state';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangRecruitSettingLayer: GangRecruitSettingLayer;
  }
}

const LEVEL_DIGITS = 4;
/**
 * Captions are centred on these heights. The level field is placed by its upper left corner and is
 * 56 high, so it starts at 714 - 28 = 686 to share the centre line of its row.
 */
const ROW = { mode: 632, level: 714 };

const caption = (text: string, x: number, y: number) =>
  new Label(text, { ...LOOK.heading, size: 25, x, y, anchor: [0, 0.5] });
const step = (text: string, x: number) =>
  new Button('tongyong/step_ten.png', { x, y: ROW.level, text, look: LOOK.menu });

export class GangRecruitSettingLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 12, y: 196, width: 616, height: 690, title: 'word/lm_zhaomu.png', painting: SCENE.oath }),
  );
  readonly lab_info1 = this.add(caption(texts.TEXT_GANG_APPLYSET_INFO1, 70, 456));
  readonly tei_text = addField(this, {
    x: 62,
    y: 486,
    width: 516,
    height: 84,
    maxLength: LONGEST.pledge,
    prompt: texts.TEXT_GANG_APPLYSET_INFO7,
  });
  readonly lab_info2 = this.add(caption(texts.TEXT_GANG_APPLYSET_INFO2, 70, ROW.mode));
  readonly chk_free = this.add(new CheckBox(texts.TEXT_GANG_APPLYSET_INFO4, { x: 222, y: ROW.mode, look: LOOK.row }));
  readonly chk_check = this.add(new CheckBox(texts.TEXT_GANG_APPLYSET_INFO5, { x: 412, y: ROW.mode, look: LOOK.row }));
  readonly lab_info3 = this.add(caption(texts.TEXT_GANG_APPLYSET_INFO3, 70, ROW.level));
  readonly lab_reduce10 = this.add(step('-10', 256));
  readonly tei_num = addField(this, {
    x: 306,
    y: ROW.level - 28,
    width: 116,
    height: 56,
    align: 'center',
    maxLength: LEVEL_DIGITS,
    // What is left holds digits alone, so no sign or decimal point reaches Number. A text without
    // digits becomes empty, which Number reads as 0 and setLevel raises to 1.
    tidy: (text) => meantBy(text).replace(/\D/g, ''),
  });
  readonly lab_info6 = this.add(caption(texts.TEXT_GANG_APPLYSET_INFO6, 430, ROW.level));
  readonly btn_add10 = this.add(step('+10', 510));
  readonly btn_save = this.add(
    new TextButton(texts.TEXT_GANG_APPLYSET_INFO8, 'gold', { x: 320, y: 808, width: 240, height: 70 }),
  );

  override init() {
    const { tei_num } = this;
    // The defaults serve a missing alliance as well as a record that lacks these fields. The level
    // 0 never shows, because setLevel turns it into 1.
    const { applyad = '', minlv = 0, mode = JOIN_MODE.free } = ownGang()?.gang ?? {};
    this.tei_text.text = applyad;
    this.setLevel(minlv);
    this.selectType(mode);
    // Pressing the box that is already chosen sets both boxes anew, so it stays chosen.
    this.chk_free.onChange = () => this.selectType(JOIN_MODE.free);
    this.chk_check.onChange = () => this.selectType(JOIN_MODE.approval);
    tei_num.onBlur = () => this.setLevel(Number(tei_num.text));
    btnAddClick(this.btn_add10, () => this.setLevel(Number(tei_num.text) + 10));
    btnAddClick(this.lab_reduce10, () => this.setLevel(Number(tei_num.text) - 10));
    btnAddClick(this.btn_save, () => this.save(), 'once');
  }

  /**
   * Leaves exactly one box selected; a mode other than approval counts as free.
   */
  private selectType(mode: number) {
    this.chk_check.selected = mode === JOIN_MODE.approval;
    this.chk_free.selected = !this.chk_check.selected;
  }

  /**
   * Bounds the lower end: from 5, the -10 button asks for -5 and gets 1. The result is written to
   * the field and also returned, so the number sent is the number shown.
   */
  private setLevel(wanted: number) {
    const level = Math.max(1, wanted);
    this.tei_num.text = String(level);
    return level;
  }

  private save() {
    const pledge = this.tei_text.text;
    if (!pledge) return showTipLayer(texts.TEXT_GANG_APPLYSET_INFO9);
    const mode = this.chk_check.selected ? JOIN_MODE.approval : JOIN_MODE.free;
    // Read once more from the field, so that a level typed just before the press is bounded too.
    const minlv = this.setLevel(Number(this.tei_num.text));
    this.ask(CMD_GANG_APPLY_SET, { pledge, mode, minlv }, { ...WORDING_REFUSED, done: () => this.close() });
  }
}

screen(UI_Name_GangRecruit, GangRecruitSettingLayer);
