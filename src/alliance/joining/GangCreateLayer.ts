/*
 * Serves two purposes with one form: founding an alliance, and changing the name, tag and flag of
 * the player's own. `init` picks the mode, and when renaming it also asks for the present values
 * and fills them in. Each choice of flag and each change of the tag goes through `chooseFlag`,
 * which keeps the rings, the large flag and `selectIndex` in step. `submit` checks the entries and
 * sends the command that fits the mode.
 */
import { chuangjianlianmengvip, chuangjianlianmengyuanbao } from '@/core/formulas/limits';
import type { GangRecord } from '@/core/records';
import { TEXT_GANG_NO_RIGHT } from '@/core/texts';
import { Button, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { GANG_FLAG_SKINS } from '@/ui/displayConstants';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { closing } from '@/ui/kit/refusals';
import { COMMON_REFUSALS } from '@/ui/rewards';
import { Dialog, screen, UI_Name_GangCreate, UI_Name_GangMain } from '@/ui/screens';
import { SCENE } from '../art';
import { CMD_GANG_CHANGE_NAME, CMD_GANG_CREATE, CMD_GANG_INFO, LONGEST } from '../messages';
import { addField } from '../parts';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangCreateLayer: GangCreateLayer;
  }
}

/**
 * Shared by both commands; `submit` adds the answers that differ. The common refusals are spread
 * first, so an entry below wins where both have the same key.
 */
const REFUSALS = {
  ...COMMON_REFUSALS,
  invalidName: says(texts.TEXT_GANG_CREATE_ERROR_3),
  nameTaken: says(texts.TEXT_GANG_CREATE_ERROR_4),
  tagTaken: says(texts.TEXT_GANG_CREATE_ERROR_5),
  alsoInvalidName: says(texts.TEXT_GANG_CREATE_ERROR_3),
  cooling: says(texts.TEXT_GANG_SELECT_ERROR_1),
};

/**
 * The anchor makes `y` the middle of the line. A field 60 high at 632 has its middle at 662, which
 * is where its caption is put; likewise 708 goes with 738.
 */
const caption = (text: string, y: number) => new Label(text, { ...LOOK.heading, size: 26, x: 70, y, anchor: [0, 0.5] });
/**
 * Ring and button of a flag share this centre, so the ring frames its flag. Index 0 stands at x
 * 272, index 1 at 394 and index 2 at 516.
 */
const flagAt = (index: number) => ({ x: 272 + index * 122, y: 556, anchor: 0.5 });
const FIELD = { x: 214, width: 360, height: 60 };

export class GangCreateLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 12, y: 220, width: 616, height: 724, painting: SCENE.garden }));
  readonly img_flag = this.add(new AllianceFlag({ x: 320, y: 366, scale: 1.7 }));
  readonly lab_1 = this.add(caption(texts.TEXT_GANG_CREATE_LAB_1, 556));
  private readonly rings = GANG_FLAG_SKINS.map((_, index) =>
    this.add(new Picture('tongyong/card_lit.png', { ...flagAt(index), name: `img_${index}`, width: 108, height: 112 })),
  );
  private readonly flags = GANG_FLAG_SKINS.map((skin, index) =>
    this.add(new Button(skin, { ...flagAt(index), name: `btn_${index}` })),
  );
  readonly lab_2 = this.add(caption(texts.TEXT_GANG_CREATE_LAB_2, 662));
  readonly tit_name = addField(this, {
    ...FIELD,
    y: 632,
    maxLength: LONGEST.name,
    prompt: texts.TEXT_GANG_CREATE_PROMPT_1,
  });
  readonly lab_3 = this.add(caption(texts.TEXT_GANG_CREATE_LAB_3, 738));
  readonly tit_qihao = addField(this, {
    ...FIELD,
    y: 708,
    maxLength: LONGEST.tag,
    prompt: texts.TEXT_GANG_CREATE_PROMPT_2,
  });
  readonly lab_4 = this.add(
    new Label(texts.TEXT_GANG_CREATE_LAB_4, { ...LOOK.value, color: COLOR.cinnabar, x: 320, y: 896, anchor: 0.5 }),
  );
  readonly btn_create = this.add(new PriceButton('', 'gold', { x: 320, y: 834, width: 280, height: 74 }));
  /**
   * Position in `GANG_FLAG_SKINS`, sent as the alliance's `flag`. It is changed through
   * `chooseFlag` alone, as the rings and the large flag must change with it.
   */
  private selectIndex = 0;

  /** Without a mode an alliance is founded; with any, the player's own is renamed. */
  override init(uiType = 0) {
    const isRenaming = uiType !== 0;
    this.board.title = isRenaming ? 'word/lm_qizhi.png' : 'word/lm_chuangjian.png';
    this.lab_4.visible = !isRenaming;
    this.btn_create.text = isRenaming ? texts.TEXT_GANG_CREATE_BTN_LAB2 : texts.TEXT_GANG_CREATE_BTN_LAB;
    // Tied to the player's diamonds, so the price is shown anew when their number changes while
    // the dialog is open.
    this.watch(gameData.game.diamondNum, () => this.btn_create.showPrice(chuangjianlianmengyuanbao()));
    btnAddClick(this.btn_create, () => this.submit(isRenaming));
    for (const [index, flag] of this.flags.entries()) btnAddClick(flag, () => this.chooseFlag(index));
    this.tit_name.leadsTo(this.tit_qihao);
    // The large flag bears the tag, so it is redrawn as the tag changes; passing the current index
    // leaves the choice of flag as it is.
    this.tit_qihao.onChange = () => this.chooseFlag(this.selectIndex);
    // Gives the form a valid choice from the start and leaves just the first ring visible. When
    // renaming, the reply to the request below replaces it.
    this.chooseFlag(0);
    const answers = { done: ({ gang }: { gang: GangRecord }) => this.showGang(gang), failed: closing(this, showError) };
    if (isRenaming) this.ask(CMD_GANG_INFO, {}, answers);
  }

  /** What the alliance is called now. */
  protected override get details() {
    return [this.img_flag, ...this.rings, this.tit_name, this.tit_qihao];
  }

  /**
   * The tag must be in its field before `chooseFlag` runs, because the large flag is drawn with
   * the tag read from there.
   */
  private showGang({ name = '', simplename = '', flag = 0 }: GangRecord) {
    this.tit_name.text = name;
    this.tit_qihao.text = simplename;
    this.chooseFlag(flag);
  }

  /**
   * Takes an index into the skins. An index outside them would leave no ring visible, yet still be
   * kept and sent.
   */
  private chooseFlag(flag: number) {
    this.selectIndex = flag;
    for (const [index, ring] of this.rings.entries()) ring.visible = index === flag;
    this.img_flag.show({ flag, simplename: this.tit_qihao.text });
  }

  /**
   * The checks run in order and stop at the first that fails, so the player sees one message at a
   * time and nothing is sent. The VIP level counts for founding only: with a limit of 3, a player
   * at 2 is turned back and one at 3 goes on to the name check.
   */
  private submit(isRenaming: boolean) {
    const naming = { name: this.tit_name.text, tag: this.tit_qihao.text, flag: this.selectIndex };
    // Used both for the check made here and for the `vipTooLow` answer, so the player reads the
    // same words whichever of them refuses.
    const lacksVip = says(texts.TEXT_GANG_CREATE_LAB_4);
    if (!isRenaming && gameData.game.playerVipLv.get() < chuangjianlianmengvip()) lacksVip();
    else if (!naming.name) showTipLayer(texts.TEXT_GANG_CREATE_ERROR_1);
    else if (!naming.tag) showTipLayer(texts.TEXT_GANG_CREATE_ERROR_2);
    else if (isRenaming) {
      const renamed = closing(this, says(texts.TEXT_GANG_CHANGE_SUC));
      this.ask(CMD_GANG_CHANGE_NAME, naming, { ...REFUSALS, done: renamed, noRight: says(TEXT_GANG_NO_RIGHT) });
    } else this.ask(CMD_GANG_CREATE, naming, { ...REFUSALS, done: () => goTo(UI_Name_GangMain), vipTooLow: lacksVip });
  }
}

screen(UI_Name_GangCreate, GangCreateLayer);
