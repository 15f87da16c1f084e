/*
 * Shows what follows a lost fight: the defeat animation, a list of links to ways of growing
 * stronger, some buttons, and one of two panels that slides in last. `init` keeps the host, wires
 * the buttons, fills the list from the promote table and starts the pop-in, whose end picks the
 * panel. Both panels are built hidden together with the screen, so building it already reads the
 * charge table, the tips and the player's level. Closing goes two ways: `closeDialog` takes the
 * host along, while a link from the list as a rule leaves the host to the navigation.
 */
import { GameConfig } from '@/core/config';
import type { FightScript } from '@/core/fightScript';
import { format } from '@/core/format';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { strategyTips } from '@/core/tips';
import { Box, Button, Ease, FrameAnimation, Label, List, Picture, RichText, Timeline } from '@/engine';
import { gameData } from '@/session';
import { hasRecharged } from '@/session/bought';
import { CHARGE_TYPE } from '@/shop/tables';
import { backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { followLink, openGameChongZhi, popUp } from '@/ui/kit/navigation';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { Dialog, screen, UI_Name_ChongZhi, UI_Name_Fail, UI_Name_FailPackage, UI_Name_GameTip } from '@/ui/screens';
import type { PromoteRow } from '../tables';
import { TEXT_FAIL_GO, TEXT_FAIL_LAB_1, TEXT_FAIL_LAB_2, TEXT_FAIL_PACKAGE, TEXT_FAIL_TAP_ME } from '../texts';
import { captionedButton, statisticsButton } from './resultButtons';

/**
 * Merges this screen's type into the shared `Screens` interface; it exists for the type checker
 * and leaves nothing at run time.
 */
declare module '@/ui/screens' {
  interface Screens {
    FailLayer: FailLayer;
  }
}

/** The screen whose fight was lost, or what the campaign tells of a lost stage. */
export interface FailHost {
  readonly fightScript?: FightScript;
  /** The stage has a defeat package that the player has not bought. */
  readonly offersPackage?: boolean;
  /**
   * Optional, since a host may have nothing to close; `closeDialog` below skips it then.
   */
  closeDialog?(): void;
}

const BUTTONS_Y = 950;
/**
 * Spread into both the bubble's picture and its label, so that the text is centred over the whole
 * bubble.
 */
const BUBBLE = { width: 84, height: 58, depth: 1 };
/**
 * Shared by both panels. They start hidden, and `x` must equal the last `x` in `slideIn`, or the
 * panel would come to rest somewhere else.
 */
const PANEL = { x: 320, y: 740, width: 560, height: 128, anchor: 0.5, visible: false };

class Advice extends Box {
  readonly img_bg = this.add(new Button('tongyong/mirror_dark.png', { x: 58, y: 58, width: 110, height: 110 }));
  readonly img_icon = this.img_bg.add(new Picture('', { x: 55, y: 55, width: 82, height: 82, anchor: 0.5 }));
  readonly lab_name = this.img_bg.addBeside(
    new Label('', { ...LOOK.scene, size: 24, y: 118, width: 116, height: 28, align: 'center' }),
  );

  constructor() {
    super({ width: 116, height: 150 });
  }
}

/** Diaochan's plea for the first recharge. */
class Pitch extends Picture {
  /**
   * Public because the pitch gives it no action itself; `FailLayer` takes it over and wires it in
   * `init`.
   */
  readonly btn_sc: TextButton;

  constructor() {
    super('tongyong/lacquer.png', PANEL);
    const glow = { x: 64, y: 62, scale: 0.36, alpha: 0.4, additive: true };
    this.add(turningLight(glow));
    // The negative first factor mirrors the figure from left to right; its size stays at 0.76 both
    // ways.
    const figure = { x: 64, y: 118, scale: [-0.76, 0.76], play: 'ani_stand' } as const;
    this.add(new FrameAnimation('res/ani/hero/diaochan.ani', figure));
    const bubble = this.add(new Picture('tongyong/card_framed.png', { x: 122, y: 12, width: 306, height: 40 }));
    bubble.add(new Label(TEXT_FAIL_LAB_2, { ...LOOK.toast, x: 12, width: 282, height: 40, align: 'center' }));
    const words = { ...LOOK.light, size: 19, x: 128, y: 60, width: 298, height: 56, wrap: true };
    // `find` stops at the first row of this type and compares no prices, so the order of the
    // charge table decides which sum the plea names.
    const cheapest = tableRows(res.Json.JSON_Charge).find(({ type }) => type === CHARGE_TYPE.firstRecharge);
    this.add(new Label(format(TEXT_FAIL_LAB_1, cheapest?.money), words));
    this.btn_sc = this.add(new TextButton(TEXT_FAIL_GO, 'gold', { x: 492, y: 64, width: 112, height: 56 }));
  }
}

/** For whoever needs no plea: what the game's tips advise at his level. */
class Counsel extends Picture {
  constructor() {
    super('tongyong/card_framed.png', PANEL);
    this.add(new Picture('tongyong/dais.png', { x: 70, y: 108, width: 100, anchor: 0.5 }));
    const figure = { x: 70, y: 106, scale: [-0.72, 0.72], play: 'ani_stand' } as const;
    this.add(new FrameAnimation('res/ani/hero/daqiao.ani', figure));
    // The last row whose level the player has reached, which relies on the tips being sorted by
    // rising level. With rows for 1, 10 and 20, a player at level 15 gets the one for 10. Below
    // the first row's level there is no advice, and the text is handed on as undefined.
    const advice = strategyTips().findLast(({ level }) => level <= gameData.game.playerLv.get());
    const words = { ...LOOK.body, x: 144, y: 10, width: 396, height: 108, leading: 4, valign: 'middle' } as const;
    this.add(new RichText(advice?.tip, words));
  }
}

/** After a defeat: the ways to grow stronger. */
export class FailLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  /** The main screen's bars and buttons would shine through among this one's. */
  readonly img_dusk = this.add(
    new Picture('res/ui/dusk.png', { x: 320, y: 360, width: 1920, height: 1200, anchor: [0.5, 0] }),
  );
  private readonly plate = this.add(
    new Picture('res/ui/shibaidiban.png', { x: 320, y: 534, height: 372, width: 640, anchor: 0.5 }),
  );
  /**
   * Built standing still; `init` starts it.
   */
  readonly ani_lose = this.add(new FrameAnimation('res/ani/effect_ui/lose.ani', { x: 320, y: 246, play: false }));
  private readonly title = this.add(new Picture('word/tishengshili.png', { x: 320, y: 420, anchor: 0.5 }));
  readonly lst_items = this.add(
    new List(() => new Advice(), { x: 30, y: 470, width: 580, height: 154, columns: 5, centred: true }),
  );
  private readonly pitch = this.add(new Pitch());
  private readonly counsel = this.add(new Counsel());
  /**
   * The pitch's own button under a second name, so `pitch` has to be declared above this field.
   */
  readonly btn_sc = this.pitch.btn_sc;
  readonly btn_tip = this.add(new Button('tongyong/mirror_green.png', { x: 100, y: BUTTONS_Y, width: 84, height: 84 }));
  readonly img_red = this.btn_tip.addBeside(
    new Picture('herotalk/ui_qipao2.png', { ...BUBBLE, x: 134, y: BUTTONS_Y - 4, anchor: [0.1, 1], takesInput: true }),
  );
  readonly btn_chongzhi = this.add(
    captionedButton('tongyong/hd_dengjilibao.png', TEXT_FAIL_PACKAGE, { x: 320, y: BUTTONS_Y }),
  );
  /**
   * The script is fetched through a function, because `parUI` is still unset while the fields are
   * being built and gets its value in `init`.
   */
  readonly btn_tj = this.add(statisticsButton({ x: 540, y: BUTTONS_Y }, () => this.parUI?.fightScript));
  readonly lab_tip = this.add(closeHint(850));
  private parUI?: FailHost;

  /**
   * Adds children, handlers and timelines to the instance, so it is meant to run once for each
   * screen that is opened.
   */
  override init(host?: FailHost) {
    this.parUI = host;
    this.closeOnTap();
    btnAddClick(this.btn_sc, openGameChongZhi);
    btnAddClick(this.btn_tip, () => popUp(UI_Name_GameTip));
    btnAddClick(this.btn_chongzhi, () => popUp(UI_Name_FailPackage));
    // Compared with `true`, so that a missing host and a host that says nothing both hide the
    // package button.
    this.btn_chongzhi.visible = host?.offersPackage === true;
    this.dressTipButton();
    this.lst_items.fill(tableRows(res.Json.JSON_promote), (cell, row) => {
      cell.img_icon.skin = row.icon;
      cell.lab_name.text = row.name;
      btnAddClick(cell.img_bg, () => this.jumpUI(row));
    });
    this.ani_lose.play();
    // Keyed by frame: from nothing to full size at 5, past it to 1.2 at 8, and back to 1 at 10.
    // Plate and title share the track and so move as one.
    const scale = { 0: 0, 5: 1, 8: 1.2, 10: 1 };
    const popIn = new Timeline(this, 48).track(this.plate, { scale }).track(this.title, { scale });
    // The panel waits for the pop-in to end, and the choice between the two is made at that
    // moment, not when `init` runs.
    popIn.play({ done: () => this.slideIn(GameConfig.isCanPay && hasRecharged() ? this.counsel : this.pitch) });
  }

  /**
   * The host goes first, then this dialog. Both question marks are needed: there may be no host,
   * or one without a `closeDialog`.
   */
  override closeDialog() {
    this.parUI?.closeDialog?.();
    this.close();
  }

  /**
   * Follows a row of the list. Normally this dialog alone is closed here; the recharge link with
   * paying switched off goes through `closeDialog` instead, which ends the host's screen as well.
   */
  private jumpUI({ uiname }: PromoteRow) {
    // With nothing to open, nothing would sweep away the fight's screen, which has no way out of its own.
    if (uiname === UI_Name_ChongZhi && !GameConfig.isCanPay) this.closeDialog();
    else this.close();
    // Comes after the closing in both cases, so that the close cannot hit what the link opens.
    followLink(uiname);
  }

  private dressTipButton() {
    this.btn_tip.add(new Picture('tx/tx_zhugeliang.png', { x: 42, y: 42, width: 64, anchor: 0.5, scale: [-1, 1] }));
    this.btn_tip.add(new Picture('word/word_laotuangonglue.png', { x: 42, y: 88, anchor: 0.5 }));
    this.img_red.cursor = 'pointer';
    this.img_red.add(new Label(TEXT_FAIL_TAP_ME, { ...LOOK.toast, ...BUBBLE, align: 'center' }));
    // The bubble tilts to 10 and back three times, is at rest again at frame 18, and the whole is
    // repeated for as long as the timeline loops.
    const angle = { 0: 0, 3: 10, 6: 0, 9: 10, 12: 0, 15: 10, 18: 0 };
    new Timeline(this, 24, 40).track(this.img_red, { angle }).play({ loop: true });
  }

  /**
   * Made visible before the timeline starts, as `PANEL` has it hidden. It comes in from beyond the
   * left edge, at -100, to 320, while its width grows from a tenth, swings slightly past full size
   * and settles at 1.
   */
  private slideIn(panel: Picture) {
    panel.visible = true;
    new Timeline(this, 18)
      .track(panel, { x: { 0: -100, 5: [320, Ease.quadOut] }, scaleX: { 0: 0.1, 6: 1.05, 8: 0.98, 10: 1 } })
      .play();
  }
}

screen(UI_Name_Fail, FailLayer);
