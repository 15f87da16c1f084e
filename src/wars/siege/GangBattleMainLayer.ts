/*
 * Shows the state of the siege war and offers what the current phase allows: signing up, going to
 * the map, or only looking at ranks, rewards and logs. The mode, set first in init, supplies the
 * commands, the art and the store that holds the standing. The screen keeps asking for that
 * standing, and each new one passes through updateUI, which sets everything visible from the phase
 * and the alliance's own position. Refusals that rule out staying show their message and lead back
 * to the alliance's main screen.
 */
import { GANG_BATTLE_UI_TYPE, GANG_UI_TYPE } from '@/alliance/warGates';
import { format } from '@/core/format';
import { silent } from '@/core/net';
import { NONE } from '@/core/numbers';
import { TEXT_GANG_BATTLE_DECLARE_ERROR_8 } from '@/core/texts';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { getVipSkin } from '@/ui/kit/badges';
import { btnAddClick } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { goTo, popUp, showRules } from '@/ui/kit/navigation';
import { REFUSAL } from '@/ui/kit/refusals';
import {
  firstArt,
  screen,
  UI_Name_Des,
  UI_Name_GangBattleFenqu,
  UI_Name_GangBattleLog,
  UI_Name_GangBattleMain,
  UI_Name_GangBattleRank,
  UI_Name_GangBattleReward,
  UI_Name_GangMain,
} from '@/ui/screens';
import { CMD_GANG_BATTLE_SERVER_FENZU } from './messages';
import { MODES, type Mode } from './modes';
import { noAlliance, timeLeftText } from './parts';
import { cityWithId } from './rules';
import { middle, SiegeView } from './SiegeView';
import type { Standing } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleMainLayer: GangBattleMainLayer;
  }
}

const { TYPE_准备报名, TYPE_宣战中, TYPE_准备战斗, TYPE_报名, TYPE_准备宣战 } = GANG_BATTLE_UI_TYPE;
const STATUS_COLOR = { leading: COLOR.jade, outbid: '#00e0ff', idle: COLOR.alarm };
const BADGE_GAP = 8;

export class GangBattleMainLayer extends SiegeView {
  readonly lab_time = this.add(
    new Countdown({
      ...LOOK.scene,
      size: 24,
      ...middle(216),
      // The mode is looked up at each call, so the words follow the mode that init sets and the
      // phase that holds at that moment.
      words: (seconds) => timeLeftText(this.mode.standing.get()?.nowstat, seconds),
    }),
  );
  private mode: Mode = MODES[GANG_UI_TYPE.TYPE_BATTLE];

  override init(uiType: GANG_UI_TYPE = GANG_UI_TYPE.TYPE_BATTLE) {
    // Has to come first: the handlers below and the countdown's words read `this.mode`.
    this.mode = MODES[uiType];
    const { commands, standing, title, scene, hasZones } = this.mode;
    this.board.title = title;
    this.img_bg.skin = scene;
    this.btn_fq.visible = hasZones;
    btnAddClick(this.board.btn_help, () => showRules(this, uiType));
    btnAddClick(this.btn_rank, () => popUp(UI_Name_GangBattleRank, uiType));
    btnAddClick(this.btn_reward, () => popUp(UI_Name_GangBattleReward, uiType));
    btnAddClick(this.btn_luxiang, () => popUp(UI_Name_GangBattleLog, uiType));
    btnAddClick(this.btn_chengchi, () => popUp(this.mode.map.screen));
    btnAddClick(this.btn_fq, () => this.showZones());
    // One button serves for signing up and for entering the map; `clickJoin` decides by the
    // standing at the press.
    btnAddClick(this.btn_baoming, () => this.clickJoin(), 'once');

    // Drops the standing kept from before, so that the screen does not begin with an outdated
    // phase; until the first answer `updateUI` works with undefined.
    this.forget(standing);
    this.watch(standing, (now) => this.updateUI(now));
    const homeless = this.leaving(noAlliance);
    // These refusals can come in reply to the repeated requests too, not only to a click, so they
    // are listened for as long as the screen is open.
    this.listen(commands.anyInfo, {
      alsoNoAlliance: homeless,
      noAlliance: homeless,
      levelTooLow: this.leaving(REFUSAL.levelTooLow),
    });
    this.lab_time.askAgain = this.keepAskingFor(commands.info, {});
    this.expect(this.mode.map.screen);
  }

  /** Without a standing only the doors are shown. */
  protected override get details() {
    return [];
  }

  /** Only this way out leads back to the hall: not the bottom menu, nor the end of the session. */
  override closeDialog() {
    // A layer that is already closing must not navigate a second time, for instance when two
    // refusals arrive one after the other.
    if (!this.closing) goTo(UI_Name_GangMain);
  }

  private leaving(refusal: () => void) {
    // Returns a handler and does not act at once, so it can stand directly in a table of answers.
    return () => {
      refusal();
      this.closeDialog();
    };
  }

  private updateUI(standing: Standing | undefined) {
    const phase = standing?.nowstat;
    const isSigned = Boolean(standing?.signself);
    this.lab_time.until = standing?.endsAt;
    this.img_time.visible = standing !== undefined;
    this.img_tip.visible = standing !== undefined && phase !== TYPE_准备报名;
    this.img_xzz.visible = phase === TYPE_宣战中;
    this.panel_btns.visible = phase === TYPE_准备报名;
    // While war is being declared the button is there for everybody and leads on; during sign-up
    // it disappears once the alliance has signed up.
    this.btn_baoming.visible = phase === TYPE_宣战中 || (phase === TYPE_报名 && !isSigned);
    this.btn_baoming.text = isSigned ? texts.TEXT_GANG_BATTLE_INFO_BTN_LAB_2 : texts.TEXT_GANG_BATTLE_INFO_BTN_LAB_1;
    this.lab_tip2.text = standing ? this.noteOf(standing) : '';
    this.showLord(standing?.lord);
    // Everything above copes with a missing standing by hiding or emptying its part; the two lines
    // below need a real one.
    if (!standing) return;
    this.lab_tip.text = format(texts.TEXT_GANG_BATTLE_INFO_LAB_5[isSigned ? 0 : 1], standing.signnum);
    [this.lab_xuanzhan.text, this.lab_xuanzhan.color] = this.statusOf(standing);
  }

  private showLord(lord: Standing['lord'] | undefined) {
    // NONE means that the seat of the lord is known to be empty, while undefined means that
    // nothing is known yet. In the second case neither picture is shown.
    this.img_none.visible = lord === NONE;
    this.img_gang.visible = typeof lord === 'object';
    if (typeof lord !== 'object') return;
    const { img_vip, lab_name } = this;
    this.lab_gangName.text = lord.unionname;
    this.img_hero.show(lord.heroid);
    lab_name.text = lord.ownname;
    img_vip.skin = getVipSkin(lord.vip);
    // Centres badge and name as a pair around 320, with the badge ending at its x and the name
    // beginning at its own. A badge of 60 and a name of 100 give 296 and 304, so the pair runs
    // from 236 to 404. Skin and text are set beforehand because both widths are read here.
    img_vip.x = 320 + (img_vip.width - BADGE_GAP - lab_name.textWidth) / 2;
    lab_name.x = img_vip.x + BADGE_GAP;
  }

  private cityName(id: number) {
    return cityWithId(this.mode.rows(), id)?.name;
  }

  private statusOf({ selfwarring, selflosecity }: Standing): [words: string, color: string] {
    const city = this.cityName(selfwarring);
    // A leading bid takes precedence over a lost one, so `selflosecity` matters only while the
    // alliance leads nowhere. An id that matches no city leaves the words empty.
    if (selfwarring !== NONE)
      return [city ? format(texts.TEXT_GANG_BATTLE_INFO_STATE_2, city) : '', STATUS_COLOR.leading];
    if (selflosecity) return [texts.TEXT_GANG_BATTLE_INFO_STATE_3, STATUS_COLOR.outbid];
    return [texts.TEXT_GANG_BATTLE_INFO_STATE_1, STATUS_COLOR.idle];
  }

  private noteOf({ nowstat, signself, selfwarring, selfhold }: Standing) {
    // Before declarations open, both signed and unsigned alliances get a note; during sign-up only
    // those already signed do, as the others have the button.
    if (nowstat === TYPE_准备宣战 || (nowstat === TYPE_报名 && signself)) {
      return texts.TEXT_GANG_BATTLE_INFO_LAB_6[signself ? 0 : 1];
    }
    if (nowstat !== TYPE_准备战斗) return '';
    const [target, held] = [this.cityName(selfwarring), this.cityName(selfhold)];
    const lines = [
      target && texts.TEXT_GANG_BATTLE_INFO_LAB_7 + target,
      held && texts.TEXT_GANG_BATTLE_INFO_LAB_8 + held,
    ];
    // A city that is not found gives no line. With a target and a held city there are two lines,
    // with one of them a single line, and with neither the fallback text.
    return lines.filter(Boolean).join('\n') || texts.TEXT_GANG_BATTLE_INFO_LAB_9;
  }

  private clickJoin() {
    const standing = this.mode.standing.get();
    // A missing standing is treated like not being signed up: the request goes out and the
    // server's answer decides.
    if (!standing?.signself) this.signUp();
    else if (standing.signnum <= 0) showTipLayer(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_7);
    else popUp(this.mode.map.screen);
  }

  private signUp() {
    const tooEarly = says(texts.TEXT_GANG_BATTLE_JOIN_ERROR_1);
    this.ask(
      this.mode.commands.join,
      {},
      {
        done: says(texts.TEXT_GANG_BATTLE_JOIN_SUC),
        failed: silent,
        alsoClosed: tooEarly,
        closed: tooEarly,
        noAlliance: this.leaving(noAlliance),
        signedUp: says(texts.TEXT_GANG_BATTLE_JOIN_ERROR_2),
        notQualified: says(TEXT_GANG_BATTLE_DECLARE_ERROR_8),
        levelTooLow: this.leaving(REFUSAL.levelTooLow),
      },
    );
  }

  private showZones() {
    const show = (zones: string) => popUp(UI_Name_Des, UI_Name_GangBattleFenqu, zones);
    this.ask(CMD_GANG_BATTLE_SERVER_FENZU, {}, { done: ({ zones }) => show(zones), failed: showError });
  }
}

screen(UI_Name_GangBattleMain, GangBattleMainLayer);
firstArt(UI_Name_GangBattleMain, () => [MODES[GANG_UI_TYPE.TYPE_BATTLE].scene]);
