/*
 * Runs the alliance hall: it opens the other alliance screens, marks the doors where something
 * waits and shows how the wars stand. The widgets come from HallView; here they get their clicks
 * and contents. init wires the doors, then watches the stores and asks the server, and asks again
 * when a new hour begins. The doors to the siege and the season let the server's answer decide,
 * while the blood war's door goes by the gate last kept in bloodWar. Losing the alliance closes
 * the hall.
 */
import { getTimeNow, HOUR, SECOND } from '@/core/clock';
import { format } from '@/core/format';
import { kuaifuzhandengjixianzhi } from '@/core/formulas/limits';
import { heroRow } from '@/core/heroes/tables';
import { type ReplyWith, silent } from '@/core/net';
import { NONE } from '@/core/numbers';
import * as common from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { type Box, clock } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { IN_BACKGROUND } from '@/session/line';
import { getGangBestRed, getIsRed } from '@/session/redPoints';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { checkHaveGang } from '@/ui/kit/badges';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { checkFunctionIsOpen, goTo, popUp } from '@/ui/kit/navigation';
import { closing } from '@/ui/kit/refusals';
import {
  firstArt,
  type ScreenName,
  screen,
  UI_Name_GangBattleMain,
  UI_Name_GangBest,
  UI_Name_GangBoss,
  UI_Name_GangContribute,
  UI_Name_GangMain,
  UI_Name_GangManager,
  UI_Name_GangPatrolMain,
  UI_Name_GangShop,
  UI_Name_GangSkill,
  UI_Name_NewGangBattle,
  UI_Name_XMZ_Map,
} from '@/ui/screens';
import { HALL_ART, SCENE } from '../art';
import { CMD_GANG_INFO } from '../messages';
import { type BloodWarGate, bloodWarGate, ownGang } from '../state';
import * as texts from '../texts';
import * as gates from '../warGates';
import { HallView } from './HallView';

declare module '@/ui/screens' {
  interface Screens {
    GangMainLayer: GangMainLayer;
  }
}

/** Lü Bu, who guards the gate of the blood war. */
const GATEKEEPER = 1644111;
/** The server's clock may be a little behind our copy of it. */
const CLOCK_SLACK = 2 * SECOND;
const CALLING_PHASES: number[] = [gates.GANG_BATTLE_UI_TYPE.TYPE_报名, gates.GANG_BATTLE_UI_TYPE.TYPE_宣战中];

/**
 * Whole seconds, cut toward zero: with 1999 ms to go it gives 1, with less than a second on either
 * side 0, and a time longer gone gives a negative number.
 */
const secondsUntil = (time: number) => Math.trunc((time - getTimeNow()) / SECOND);
const anyRed = (...ids: TIP_TYPE[]) => ids.some(getIsRed);

export class GangMainLayer extends HallView {
  /**
   * The last gate shown, undefined until one arrives. openXMZ reads it on a click, and
   * showBloodWar compares it with the new one.
   */
  private bloodWar?: BloodWarGate;

  override init() {
    this.bindEntries();
    this.ani_xmz.show(GATEKEEPER);
    this.img_lmz.visible = this.img_xmzState.visible = false;
    this.own(gameData.game.gangInfo.watch(() => this.updateUI()));
    // updateUI closes the hall when there is no alliance, so it is called here only if one is
    // already known. Otherwise the drawing is left to the watch above.
    if (ownGang()) this.updateUI();
    this.watchAll([TipRedPoints, gameData.bestGang], () => this.updateRedPoint());
    this.watch(bloodWarGate, (gate) => gate && this.showBloodWar(gate));
    this.listen(gates.CMD_GANG_BATTLE_SERVER_OPEN, {
      done: () => goTo(UI_Name_GangBattleMain, gates.GANG_UI_TYPE.TYPE_SERVER),
      notYet: ({ wait }) => showTipLayer(common.TEXT_GANG_BATTLE_SERVER_OPEN_ERROR + time2Str2(wait.nexttime)),
      rankTooLow: closing(this, says(common.TEXT_NEW_GANGBATTLE_ERROR_1)),
      notQualified: says(common.TEXT_NEW_GANGBATTLE_ERROR_2),
    });

    this.ask(gates.CMD_GANG_BATTLE_SERVER_LITTLE_INFO, {}, {}, IN_BACKGROUND);
    // keepAsking returns the function that followWars calls at each new hour, so the siege mark
    // and the alliance's data are asked for together.
    this.followWars(
      this.keepAsking(() => {
        this.markSiege();
        this.ask(CMD_GANG_INFO, {}, { failed: closing(this, showError) });
      }),
    );
    this.expect(UI_Name_GangContribute, UI_Name_GangSkill, UI_Name_GangBest);
    this.expect(UI_Name_GangBoss, UI_Name_GangPatrolMain, UI_Name_GangBattleMain, UI_Name_NewGangBattle);
  }

  private markSiege() {
    const mark = ({ phase }: { phase: number }) => {
      this.img_lmz.visible = CALLING_PHASES.includes(phase);
    };
    this.ask(gates.CMD_GANG_BATTLE_LITTLE_INFO, {}, { done: mark, failed: silent }, IN_BACKGROUND);
  }

  /** The siege's sign-up and the blood war's days begin and end on the hour, and no push tells of them. */
  private followWars(askAgain: () => void) {
    // With two seconds of slack, 10:00:01 still counts toward hour 9 and 10:00:02 toward hour 10,
    // so the question goes out a little after the hour.
    const hourNow = () => Math.floor((getTimeNow() - CLOCK_SLACK) / HOUR);
    let askedIn = hourNow();
    clock.loop(this, SECOND, () => {
      if (hourNow() === askedIn) return;
      // Noted before asking, so that the later ticks of the same hour do not ask again. The test
      // is for inequality, so a jump of several hours still asks once.
      askedIn = hourNow();
      askAgain();
    });
  }

  private bindEntries() {
    // These doors open without a condition. The four others have checks of their own and are bound
    // below.
    const plain: [Box, ScreenName][] = [
      [this.btn_manager, UI_Name_GangManager],
      [this.btn_shop, UI_Name_GangShop],
      [this.btn_jx, UI_Name_GangContribute],
      [this.btn_xuncha, UI_Name_GangPatrolMain],
      [this.btn_boss, UI_Name_GangBoss],
      [this.btn_skill, UI_Name_GangSkill],
    ];
    for (const [button, name] of plain) btnAddClick(button, () => popUp(name));
    btnAddClick(this.btn_best, () => {
      if (gameData.bestGang.get().getDay === NONE) showTipLayer(texts.TEXT_GANG_MAIN_BEST_TIP);
      else popUp(UI_Name_GangBest);
    });
    btnAddClick(this.btn_battle, () => this.openSiege());
    btnAddClick(this.btn_battle2, () => this.openSeason());
    btnAddClick(this.btn_xmz, () => this.openXMZ());
  }

  private updateUI() {
    const own = ownGang();
    if (own) this.showCard(own.gang, own.grade);
    else this.close();
  }

  private updateRedPoint() {
    this.btn_manager.img_red.visible = anyRed(TIP_TYPE.TYPE_GANG_APPLY);
    this.btn_jx.show(anyRed(TIP_TYPE.TYPE_GANG_JUXIAN, TIP_TYPE.TYPE_GANG_BOX));
    this.btn_xuncha.show(anyRed(TIP_TYPE.TYPE_GANG_XUNCHA));
    this.btn_boss.show(anyRed(TIP_TYPE.TYPE_GANG_BOSS_TIMES, TIP_TYPE.TYPE_GANG_BOSS_REWARD));
    this.btn_battle.show(anyRed(TIP_TYPE.TYPE_GANG_BATTLE));
    this.btn_best.show(anyRed(TIP_TYPE.TYPE_GANG_BEST) || getGangBestRed());
    this.btn_skill.show(anyRed(TIP_TYPE.TYPE_GANG_SKILL_MEMBER, TIP_TYPE.TYPE_GANG_SKILL_MANAGER));
    this.btn_battle2.show(anyRed(TIP_TYPE.TYPE_XKFZ_JIFEN));
    this.btn_xmz.show(anyRed(TIP_TYPE.TYPE_XMZ_REWARD));
  }

  private showBloodWar(gate: BloodWarGate) {
    const { number, state } = gate;
    const isRunning = gates.isBloodWarRunning(state);
    // Must come before bloodWar is replaced, as it compares the old state with the new. A gate
    // that repeats the same running state does not expect the map again.
    if (isRunning && state !== this.bloodWar?.state) this.expect(UI_Name_XMZ_Map);
    this.bloodWar = gate;
    const atRest = state === gates.XMZ_STATE.notBegun ? texts.TEXT_XMZ_STATE_LAB_3 : texts.TEXT_XMZ_STATE_LAB_2;
    this.lab_xmzlv.text = number;
    this.img_xmzState.visible = true;
    this.img_xmzState.skin = isRunning ? 'tongyong/hongdi.png' : 'tongyong/xiaodi2.png';
    this.lab_state.text = isRunning ? texts.TEXT_XMZ_STATE_LAB_1 : atRest;
    this.lab_state.color = isRunning ? COLOR.gold : COLOR.muted;
  }

  private get withoutAlliance() {
    return closing(this, says(common.TEXT_CHAT_ERROR_1));
  }

  private openSiege() {
    this.ask(
      gates.CMD_GANG_BATTLE_OPEN,
      {},
      {
        done: () => goTo(UI_Name_GangBattleMain),
        failed: silent,
        // This nexttime is used as a span and goes straight to time2Str2; the one in openSeason is
        // a point in time and passes through secondsUntil first.
        notYet: ({ wait }) => showTipLayer(texts.TEXT_GANG_BATTLE_OPEN_ERROR + time2Str2(wait.nexttime)),
        noAlliance: this.withoutAlliance,
      },
    );
  }

  private openSeason() {
    type Answer = ReplyWith<typeof gates.CMD_NEW_GANG_BATTLE_OPENINFO, 'done' | 'notYet'>;
    const level = kuaifuzhandengjixianzhi();
    // Checked before asking, so a player below the level sends nothing. One exactly at the level
    // goes on.
    if (gameData.game.playerLv.get() < level) return showTipLayer(format(common.TEXT_NEW_GANGBATTLE_TIP1, level));
    // Serves both done and notYet. A battle in STATE_NONE shows the waiting time whichever of the
    // two came; in another state done enters the season, and notYet shows nothing.
    const answered = ({ outcome, season: { battle } }: Answer) => {
      if (battle.state === gates.NEW_GANG_BATTLE_STATE.STATE_NONE) {
        showTipLayer(common.TEXT_GANG_BATTLE_SERVER_OPEN_ERROR + time2Str2(secondsUntil(battle.nexttime)));
      } else if (outcome === 'done') goTo(UI_Name_NewGangBattle);
    };
    const refusals = {
      failed: showError,
      noAlliance: this.withoutAlliance,
      notQualified: says(common.TEXT_GANG_BATTLE_DECLARE_ERROR_8),
    };
    this.ask(gates.CMD_NEW_GANG_BATTLE_OPENINFO, {}, { done: answered, notYet: answered, ...refusals });
  }

  private openXMZ() {
    const { state, startTime = 0 } = this.bloodWar ?? {};
    const seconds = secondsUntil(startTime);
    // The order matters: the countdown is for a war that has not begun, and a start time already
    // reached while the gate still says notBegun falls through to the last tip.
    if (gates.isBloodWarRunning(state)) goTo(UI_Name_XMZ_Map);
    else if (state !== gates.XMZ_STATE.notBegun) showTipLayer(texts.TEXT_XMZ_OPEN_ERROR_TIP);
    else if (seconds > 0) showTipLayer(format(texts.TEXT_XMZ_OPEN_ERROR_TIP2, time2Str2(seconds)));
    else showTipLayer(texts.TEXT_XMZ_OPEN_ERROR_TIP3);
  }
}

screen(UI_Name_GangMain, GangMainLayer);
firstArt(UI_Name_GangMain, () => {
  // The animation may be one path or a list: flat turns either into plain entries, and a missing
  // hero adds none.
  if (checkHaveGang()) return [...HALL_ART, ...[heroRow(GATEKEEPER)?.animation ?? []].flat()];
  return checkFunctionIsOpen(FUNCTION_OPEN.TYPE_联盟) ? [SCENE.oath] : [];
});
