/*
 * Builds the settings dialog: a profile card, four rows of controls, a way back to the login and
 * two lines of small print. Setting it up wires the buttons to other dialogs, the sound switch and
 * code redemption, and decides from the host, the channel and the page flags which parts appear.
 * The card is redrawn whenever a watched player value changes. A redeemed code closes the dialog
 * and shows its rewards.
 */
import { host } from '@/channels/host';
import { mayChangeAccount, SDKLeaveAccount } from '@/channels/sdk';
import { knownLevelCost } from '@/core/levels';
import { pageFlags } from '@/core/pageFlags';
import { TEXT_LEVEL } from '@/core/texts';
import { Box, Button, Label, Picture, TextInput } from '@/engine';
import { gameData } from '@/session';
import { says, showError, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton, type Tone } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { showRewardLayer } from '@/ui/rewards';
import {
  Dialog,
  firstArt,
  layerIsInStage,
  screen,
  UI_Name_ANNOUNCE,
  UI_Name_ChangeHead,
  UI_Name_ChangeName,
  UI_Name_FEEDBACK,
  UI_Name_GameBase,
  UI_Name_Setting,
} from '@/ui/screens';
import { gameIsSound, vzSoundManager } from '@/ui/sound';
import { ProfileCard } from '../ProfileCard';
import { CMD_EXCHANGE_CODE } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    SettingLayer: SettingLayer;
  }
}

const { player, game } = gameData;
/**
 * Rows start at top plus index times pitch: 546, 628, 710 and 792. A pitch of 82 against a height
 * of 76 leaves a gap of 6, and the last row ends at 868, above the login button.
 */
const ROW = { top: 546, pitch: 82, width: 560, height: 76 };
/**
 * Measured inside a row, not on the dialog; y is 38, the row's middle.
 */
const CONTROL = { x: 484, y: ROW.height / 2 };
const SMALL_PRINT = { ...LOOK.note, size: 17, x: 320, width: 520, align: 'center', anchor: 0.5 } as const;

/**
 * A strip with an icon and a caption, placed by its index. The dialog adds the control as a child
 * of the row, so hiding a row hides its control with it.
 */
class SettingRow extends Box {
  readonly lab_caption: Label;

  constructor(index: number, icon: string, caption: string) {
    const { top, pitch, width, height } = ROW;
    super({ x: 40, y: top + index * pitch, width, height });
    this.add(new Picture('tongyong/card.png', { width, height }));
    this.add(new Picture(icon, { x: 42, y: height / 2, width: 48, anchor: 0.5 }));
    // Anchored at the left edge and the vertical middle, so captions of different lengths all
    // begin at x 78.
    const middle = { y: height / 2, height, anchor: [0, 0.5] } as const;
    this.lab_caption = this.add(new Label(caption, { ...LOOK.row, ...middle, x: 78 }));
  }
}

const rowButton = (text: string, tone: Tone) => new TextButton(text, tone, { ...CONTROL, width: 120, height: 56 });

/**
 * Runs after the player confirms the prompt. The channel's account is left first, and then the
 * game base switches to the login if it is on the stage; if it is not, that second step is
 * skipped.
 */
function returnToLogin() {
  SDKLeaveAccount();
  layerIsInStage(UI_Name_GameBase)?.switchToLogin();
}

export class SettingLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 120, width: 608, height: 886, title: 'word/shezhizi.png' }));
  readonly lab_12 = this.add(
    new Label(texts.TEXT_SETTING_12, { ...LOOK.heading, size: 26, x: 320, y: 184, anchor: 0.5 }),
  );
  readonly card = this.add(new ProfileCard({ x: 40, y: 208 }));
  /**
   * A child of the card, so its place counts from the card's corner: 14, 212 here is 54, 420 on
   * the dialog.
   */
  readonly pro_exp = this.card.add(new Bar('blue', { x: 14, y: 212, width: 200, height: 20 }));
  readonly btn_changehead = this.add(
    new TextButton(texts.TEXT_SETTING_5, 'blue', { x: 190, y: 500, width: 200, height: 58 }),
  );
  readonly btn_changename = this.add(
    new TextButton(texts.TEXT_SETTING_3, 'blue', { x: 450, y: 500, width: 200, height: 58 }),
  );

  readonly row_sound = this.add(new SettingRow(0, 'shejiao/yinyue.png', texts.TEXT_SETTING_15));
  /**
   * The box has no words of its own, since the row's caption stands for them and toggles it too.
   */
  readonly check_sound = this.row_sound.add(new CheckBox('', { x: CONTROL.x - 22, y: CONTROL.y, scale: 1.25 }));
  readonly row_feedback = this.add(new SettingRow(1, 'tongyong/menu_chat.png', texts.TEXT_SETTING_13));
  readonly btn_fankui = this.row_feedback.add(rowButton(texts.TEXT_SETTING_14, 'blue'));
  readonly row_notice = this.add(new SettingRow(2, 'tongyong/m_renwutu.png', texts.TEXT_SETTING_NOTICE));
  readonly btn_gonggao = this.row_notice.add(new Button('tongyong/xiaojiantou.png', { ...CONTROL, height: 48 }));
  readonly img_duihuanma = this.add(new SettingRow(3, 'tongyong/hy_lingqutu1.png', texts.TEXT_SETTING_1));
  readonly img_field = this.img_duihuanma.add(
    new Picture('tongyong/well.png', { x: 162, y: 12, width: 252, height: 52 }),
  );
  readonly tit_duihuan = this.img_duihuanma.add(
    new TextInput({ ...LOOK.body, size: 22, x: 176, y: 10, width: 226, height: 56, prompt: texts.TEXT_SETTING_SHURU }),
  );
  readonly btn_duihuan = this.img_duihuanma.add(rowButton(texts.TEXT_SETTING_2, 'gold'));

  /**
   * The y of 0 is not final: init sets it once it knows whether there is small print to make room
   * for.
   */
  readonly btn_login = this.add(new TextButton(texts.TEXT_SETTING_10, 'red', { x: 320, y: 0, width: 220, height: 58 }));
  readonly lab_qq = this.add(new Label('', { ...SMALL_PRINT, y: 950 }));
  readonly lab_qqid = this.add(new Label('', { ...SMALL_PRINT, y: 971 }));

  override init() {
    this.expect(UI_Name_ChangeName, UI_Name_FEEDBACK);
    btnAddClick(this.btn_changename, () => popUp(UI_Name_ChangeName));
    btnAddClick(this.btn_changehead, () => popUp(UI_Name_ChangeHead));
    btnAddClick(this.btn_fankui, () => popUp(UI_Name_FEEDBACK));
    btnAddClick(this.btn_gonggao, () => popUp(UI_Name_ANNOUNCE));
    btnAddClick(this.btn_login, () => showPromptBoard(texts.TEXT_SETTING_GOLOGIN, { buttons: 2, onOk: returnToLogin }));
    btnAddClick(this.btn_duihuan, () => this.redeem(), 'once');
    this.tit_duihuan.onEnter = () => this.redeem();
    // It stands too far from the box to grow with it under the finger.
    btnAddClick(this.row_sound.lab_caption, () => this.check_sound.toggle());
    // Set before onChange is assigned, so filling in the present state cannot call changeSound.
    this.check_sound.selected = gameIsSound() === 1;
    this.check_sound.onChange = (isOn) => vzSoundManager.changeSound(isOn ? 1 : 0);

    // A host may lack accountLines, or return nothing for either line; both labels then stay
    // empty.
    const lines = host.accountLines?.();
    this.lab_qq.text = lines?.service ?? '';
    this.lab_qqid.text = lines?.account ?? '';
    // With a service line below it at 950, the button stands 17 higher.
    this.btn_login.y = lines?.service ? 905 : 922;
    this.btn_login.visible = mayChangeAccount();
    this.img_duihuanma.visible = !pageFlags.aaaaaaa;
    // These four values trigger a redraw. The VIP level, fight value and office are read in
    // drawCard at that moment but do not trigger one themselves.
    this.watchAll([player.playerName, player.playerPic, game.playerLv, game.playerExp], () => this.drawCard());
  }

  private drawCard() {
    const level = game.playerLv.get();
    const who = { code: player.code.get(), name: player.playerName.get(), head: player.playerPic.get(), level };
    const standing = {
      viplv: game.playerVipLv.get(),
      fight: game.fightValue.get(),
      offical: game.officialData.get()?.sortid,
    };
    this.card.show({ ...who, ...standing }, TEXT_LEVEL);
    // An unknown cost leaves the bar as it was. With a cost of 500 and 120 experience the bar gets
    // 120 of 500; a cost of 0 or less gives an empty bar of 0 out of 1 labelled 0%, so nothing is
    // divided by zero.
    const cost = knownLevelCost(level);
    if (cost === undefined) return;
    if (cost > 0) this.pro_exp.show(game.playerExp.get(), cost);
    else this.pro_exp.show(0, 1, '0%');
  }

  /**
   * Reached from both the button and the Enter key. Empty text brings the tip and no request; the
   * refusals leave the dialog open with the code still in the field.
   */
  private redeem() {
    const { text } = this.tit_duihuan;
    if (text === '') return showTipLayer(texts.TEXT_SETTING_SHURU);
    this.ask(
      CMD_EXCHANGE_CODE,
      { text, unused: 0 },
      {
        // The settings close first, so the rewards do not open on top of them. Only the rewards to
        // display are taken here; the updates that come with the same answer are not handled in
        // this callback.
        done: ({ rewards }) => {
          this.close();
          showRewardLayer(rewards);
          showTipLayer(texts.TEXT_SETTING_SUC);
        },
        failed: showError,
        unknown: says(texts.TEXT_SETTING_ERROR1),
        expired: says(texts.TEXT_SETTING_ERROR2),
        claimed: says(texts.TEXT_SETTING_ERROR3),
      },
    );
  }
}

screen(UI_Name_Setting, SettingLayer);
firstArt(UI_Name_Setting, () => ['res/atlas/shejiao.atlas', 'res/ui/shejiao_mingpian.png']);
