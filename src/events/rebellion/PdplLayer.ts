/*
 * Runs the rebellion's main screen, filling the parts that PdplView lays out and sending fights,
 * purchases and chest claims. At first init sets placeholders; then updateAll redraws the screen
 * from each round that the rebellion state holds. The popups for more attempts and for the chest
 * are given this layer, so that their requests go out from here with the same handling of
 * refusals.
 */
import { expectFight, expectGiant } from '@/battle/host/expectFight';
import { FIGHT_TYPE } from '@/battle/kinds';
import { damagePercent } from '@/battle/results/damagePercent';
import { format, formatNum } from '@/core/format';
import { panluancishu } from '@/core/formulas/limits';
import { type FightOf, fought, silent } from '@/core/net';
import { PRIVILEGE } from '@/core/privileges';
import { TEXT_ARENA_ERROR1, TEXT_ARENA_SUC, TEXT_LEVEL, TEXT_PDPL_ERROR_1 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { TipRedPoints, vipLimit } from '@/session';
import { granted } from '@/session/line';
import { getIsRed, signs } from '@/session/redPoints';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { AttemptsRow } from '@/ui/kit/AttemptsRow';
import { btnAddClick } from '@/ui/kit/buttons';
import { backToHub, popUp } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { showBuyDiamond, showFloatRewardLayer } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_PDPL,
  UI_Name_PDPL_AddTimes,
  UI_Name_PDPL_BoxReward,
  UI_Name_PDPL_Fight,
  UI_Name_PDPL_Reward,
  UI_Name_Shop,
} from '@/ui/screens';
import type { AttemptsSeller } from '../addTimes';
import { REBEL_CAMP } from '../bosses/art';
import { CMD_PDPL_ADD, CMD_PDPL_FIGHT, CMD_PDPL_GETBOX, CMD_PDPL_INFO } from './messages';
import { PdplView } from './PdplView';
import { FIGHTS_AT_ONCE, nextChest, rebelAt } from './rules';
import { type Round, rebellion } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    PdplLayer: PdplLayer;
  }
}

export class PdplLayer extends PdplView implements AttemptsSeller {
  readonly record = rebellion;
  readonly attempts = this.below.add(
    new AttemptsRow({
      x: 260,
      y: 4,
      width: 300,
      height: 64,
      label: texts.TEXT_PDPL_LAB_6,
      regainText: texts.TEXT_PDPL_LAB_5,
      buy: () => this.openTimes(),
    }),
  );
  /**
   * Shared by asking, buying and claiming, where the latter two add their own done. Fights have a
   * separate table in tiaozhan, because one of its texts depends on the attempts left.
   */
  private readonly refusals = {
    failed: silent,
    noDiamonds: showBuyDiamond,
    limit: says(TEXT_PDPL_ERROR_1),
    noChest: says(texts.TEXT_PDPL_ERROR_2),
    notYet: says(texts.TEXT_PDPL_ERROR_3),
    levelTooLow: closing(this, REFUSAL.levelTooLow),
  };

  override init() {
    btnAddClick(this.btn_shop, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_EXPLOIT));
    btnAddClick(this.btn_reward, () => popUp(UI_Name_PDPL_Reward));
    btnAddClick(this.btn_boxReward, () => popUp(UI_Name_PDPL_BoxReward, this));
    btnAddClick(this.btn_tiaozhan1, () => this.tiaozhan(1), 'once');
    btnAddClick(this.btn_tiaozhan2, () => this.tiaozhan(FIGHTS_AT_ONCE), 'once');
    this.ani_hero.play('ani_stand', { loop: true });
    // From here to the own line, neutral values stand in until a round with a known boss arrives
    // and updateAll overwrites them.
    this.btn_boxReward.pro_box.value = 1;
    this.attempts.visible = false;
    this.showClock(texts.TEXT_PDPL_LAB_4, undefined);
    this.showOwnLine();
    expectFight(this, []);
    this.forget(rebellion);
    // While no round is held the check skips the update, so the placeholders stay.
    this.watch(rebellion, (round) => round && this.updateAll(round));
    this.watch(TipRedPoints, () => {
      this.btn_boxReward.img_redBox.visible = getIsRed(TIP_TYPE.TYPE_PDPL_BOXREWARD);
      // One dot serves two kinds of goals, so it shows as soon as either of them has a red point.
      this.btn_reward.img_red.visible = [TIP_TYPE.TYPE_PDPL_DAMAGE, TIP_TYPE.TYPE_PDPL_ACH].some(getIsRed);
    });
    // Others may have earned the next chest before this one was opened.
    const causes = [signs(TIP_TYPE.TYPE_PDPL_BOXREWARD), granted(CMD_PDPL_GETBOX)];
    // The boss's clock and the attempts row share one function, so both ask for the same
    // information with the same refusals.
    this.lab_lasttime.askAgain = this.attempts.lab_time.askAgain = this.keepAskingFor(
      CMD_PDPL_INFO,
      {},
      this.refusals,
      causes,
    );
  }

  /**
   * Leads back to the hub in place of the inherited closing, which is not called.
   */
  override closeDialog() {
    backToHub();
  }

  sendBuyTimeCmd(num: number) {
    this.ask(CMD_PDPL_ADD, { num }, { ...this.refusals, done: says(TEXT_ARENA_SUC) });
  }

  /**
   * Called by the chest popup, so the request and its refusals belong to this layer and not to the
   * popup.
   */
  claimChest() {
    this.ask(CMD_PDPL_GETBOX, {}, { ...this.refusals, done: ({ rewards }) => showFloatRewardLayer(rewards) });
  }

  private updateAll(round: Round) {
    const { myrank, isclear } = round;
    // The player's own row is found by rank, not by name; if myrank matches no entry, no row is
    // highlighted.
    this.lst_rank.fill(round.ranks, (row, hunter) => row.showHunter(hunter, hunter.rank === myrank));
    const boss = rebelAt(round.curindex);
    // The ranking above is already filled by now and stays current even if no boss is known for
    // this index. Everything below keeps its former look in that case.
    if (!boss) {
      console.log(`no Boss Data   level = ${round.curindex}`);
      return;
    }
    this.ani_hero.source = boss.animation;
    expectGiant(this, boss.animation);
    this.img_ani.grey = isclear;
    this.lab_name.text = `${boss.name} (${boss.herolv}${TEXT_LEVEL})`;
    this.showLife(round.curhpper / 100);
    this.showClock(texts.TEXT_PDPL_LAB_4, round.endsAt);
    // The plate lies at the same height as the two buttons and would cover them, so they are shown
    // in turn, never together.
    this.btn_tiaozhan1.visible = this.btn_tiaozhan2.visible = !isclear;
    this.img_cleared.visible = isclear;
    this.attempts.visible = true;
    this.attempts.show({ left: round.chances, most: panluancishu(), nextAt: round.regainAt });
    this.showOwnLine(round);
    // Without a further chest the bar falls back to 0%.
    const percent = nextChest(round)?.percent ?? 0;
    this.btn_boxReward.pro_box.show(percent, 100, `${percent}%`);
  }

  /**
   * Called without a round it shows a damage of 0 and no rank; the default object keeps the
   * destructuring from failing.
   */
  private showOwnLine({ myrank, mydamage = 0 }: Partial<Round> = {}) {
    const value = `${texts.TEXT_PDPL_LAB_7} ${formatNum(mydamage)}`;
    this.ownLine.show({ rank: myrank, label: `${texts.TEXT_PDPL_LAB_3} `, value });
  }

  private openTimes() {
    // With a limit of 5 and 4 bought the popup opens; with 5 bought only the tip appears. Before
    // the first round nothing counts as bought.
    if (vipLimit(PRIVILEGE.rebellionFights) > (rebellion.get()?.buyed ?? 0)) popUp(UI_Name_PDPL_AddTimes, this);
    else showTipLayer(TEXT_ARENA_ERROR1);
  }

  private tiaozhan(times: number) {
    // The reply may name the next boss already.
    const boss = rebelAt(rebellion.get()?.curindex ?? 0);
    // Before the first round index 0 is looked up, and if that gives no boss the tap has no
    // effect.
    if (!boss) return;
    // Keeps hold of the boss found at the tap, so the picture and the damage percentage belong to
    // the one that was fought.
    const show = ({ script, npcs, rewards, totalDamage }: FightOf<typeof CMD_PDPL_FIGHT>) => {
      const setting = { fight: FIGHT_TYPE.TYPE_PDPL, title: 'word/pdplzi.png', right: boss };
      const percent = damagePercent(totalDamage, boss);
      popUp(UI_Name_PDPL_Fight, { ...setting, script, npcs, rewards, totalDamage, percent });
    };
    // The refusal text is chosen before the request goes out. With 3 attempts left, a refused
    // series names the 3 that remain; with none left, the plain text for lacking attempts is used.
    const left = rebellion.get()?.chances ?? 0;
    const refusals = {
      unfought: silent,
      failed: showError,
      noAttempts: says(left > 0 ? format(texts.TEXT_PDPL_TOO_FEW, left) : texts.TEXT_PDPL_FIGHT_ERROR_1),
      outdated: says(texts.TEXT_PDPL_FIGHT_ERROR_2),
      levelTooLow: REFUSAL.levelTooLow,
    };
    // The entries from fought come last, so they would win over a refusal of the same name.
    askHolding(this, CMD_PDPL_FIGHT, { times }, { ...refusals, ...fought(show) });
  }
}
screen(UI_Name_PDPL, PdplLayer);
firstArt(UI_Name_PDPL, () => [REBEL_CAMP]);
