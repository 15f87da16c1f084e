/*
 * Runs the screen of the gate under attack, where the player fights, uses skills or clears the
 * cooldown. Replies and pushes alike go into the shared capital state, and its changes come back
 * through updateUI, which redraws the guard each time but the ranking only when the ranks are new.
 * Attacks take their opponent from the guard last drawn. If the battle closes or no guard is left,
 * the screen gives up its place.
 */
import { expectFight } from '@/battle/host/expectFight';
import { partyOf } from '@/battle/host/party';
import { FIGHT_TYPE } from '@/battle/kinds';
import { formatNum, formatRich } from '@/core/format';
import { baoweiluoyangshuaxinjiage } from '@/core/formulas/limits';
import { type FightOf, fought } from '@/core/net';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { IN_BACKGROUND } from '@/session/line';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showPromptBoard } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { firstArt, screen, UI_Name_Bwly_Battle, UI_Name_Bwly_Fight, UI_Name_TflbReward } from '@/ui/screens';
import { BURNING_GATE, POST_TITLES } from './art';
import { BwlyBattleView, GUARD_FEET, RANKING_HEIGHT } from './BwlyBattleView';
import {
  CMD_BWLY_CD,
  CMD_BWLY_FIGHT,
  CMD_BWLY_INFO,
  CMD_BWLY_USE_SKILL,
  type Guard,
  PUSH_BWLY_BOSS_HP,
  PUSH_BWLY_BUFF,
} from './messages';
import { FORCE, guardUnderAttack } from './rules';
import { type Capital, capital } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwlyBattleLayer: BwlyBattleLayer;
  }
}

/** The gate under attack, live, with the actions of the player's side. */
export class BwlyBattleLayer extends BwlyBattleView {
  /**
   * The guard last drawn: the measure for what has changed since, and the opponent of the next
   * attack.
   */
  private curHero?: Guard;

  override init() {
    super.init();
    // A button's position in the list is the skill number sent to the server, and skillsAt is read
    // by the same number.
    for (const [skill, button] of this.skills.entries()) {
      btnAddClick(button, () => this.ask(CMD_BWLY_USE_SKILL, { skill }), 'once');
    }
    btnAddClick(this.btn_fight, () => this.attack(), 'once');
    btnAddClick(this.btn_refresh, () => this.offerToClearCooldown());
    btnAddClick(this.btn_reward, () => this.showBands());
    // Only the bonus is replaced. The copy keeps the same ranks array, which is how updateUI knows
    // to leave the ranking alone.
    this.listen(PUSH_BWLY_BUFF, ({ buffcount }) => capital.update((event) => event && { ...event, buffcount }));
    this.listen(PUSH_BWLY_BOSS_HP, ({ hp }) => this.updateHP(hp));
    expectFight(this, []);
  }

  protected updateUI(event: Capital, old: Capital | undefined) {
    if (!event.isopen) return this.makeWay();
    const guard = guardUnderAttack(event);
    if (!guard) return this.close();
    this.showGuard(guard);
    this.lab_guwu.text = `${event.buffcount / 100}%`;
    // A push changes nothing but the life and the bonus.
    if (event.ranks !== old?.ranks) this.showStanding(event);
  }

  private showGuard(guard: Guard) {
    // Another post means another guard, so title, figure and name are renewed. The same guard with
    // less life strikes instead, and one with equal life does neither.
    if (guard.pos !== this.curHero?.pos) {
      this.board.title = POST_TITLES[guard.pos] ?? '';
      this.ani_hero.show(guard.besthero);
      this.img_head.show(guard.head);
      this.lab_name.text = guard.name;
    } else if (guard.nowhp < this.curHero.nowhp) {
      this.ani_hero.perform('ani_attack');
    }
    // Has to follow the comparison above, which needs the previous guard.
    this.curHero = guard;
    this.pro_hp.value = guard.nowhp / guard.maxhp;
    // Rounded to two places: 2 of 3 shows as 66.67%.
    this.lab_count.text = `${((100 * guard.nowhp) / guard.maxhp).toFixed(2)}%`;
  }

  private showStanding({ myforce, ranks, myrank, mydamage, endsAt, attackAt, skillsAt }: Capital) {
    const defends = myforce === FORCE.defender;
    this.lab_time.until = endsAt;
    this.img_cd.show(attackAt);
    for (const [skill, button] of this.skills.entries()) button.cooldown.show(skillsAt[skill]);
    this.btn_reward.lab_text.text = texts.TEXT_BWLY_BATTLE_LAB_9[myforce] ?? '';
    this.ani_hero.y = defends ? GUARD_FEET.defending : GUARD_FEET.attacking;
    this.img_def.visible = defends;
    this.img_atk.visible = myforce === FORCE.attacker;
    // Defenders have no damage rank of their own: their line is hidden, the list takes the height
    // for standing alone, and no row is marked as theirs.
    this.img_rank1.visible = !defends;
    this.img_rank1.show({ rank: myrank, value: texts.TEXT_BWLY_BATTLE_LAB_6 + formatNum(mydamage) });
    this.lst_rank.height = defends ? RANKING_HEIGHT.alone : RANKING_HEIGHT.aboveOwnLine;
    this.lst_rank.fill(ranks, (row, entry) => {
      row.show({ ...entry, value: formatNum(entry.damage), isOwn: !defends && entry.rank === myrank });
    });
  }

  /**
   * The push lists the lives by post, so only the entry of the guard under attack is used. Nothing
   * happens while the capital is unknown, no guard stands or the post has no entry.
   */
  private updateHP(lives: readonly number[]) {
    const event = capital.get();
    const guard = event && guardUnderAttack(event);
    const nowhp = guard ? lives[guard.pos] : undefined;
    if (!event || !guard || nowhp === undefined) return;
    // A fallen guard is not written to the state. The whole record is asked for instead, since the
    // push cannot tell how the battle goes on.
    if (nowhp <= 0) this.ask(CMD_BWLY_INFO, {}, {}, IN_BACKGROUND);
    else
      capital.set({
        ...event,
        bossinfo: event.bossinfo.map((entry) => (entry === guard ? { ...guard, nowhp } : entry)),
      });
  }

  private attack() {
    // The reply may name the next guard already.
    const guard = this.curHero;
    if (!guard) return;
    const setting = { fight: FIGHT_TYPE.TYPE_BWLY, title: 'word/baoweiluoyang1.png', right: partyOf(guard) };
    const show = ({ script, rewards, totalDamage }: FightOf<typeof CMD_BWLY_FIGHT>) =>
      popUp(UI_Name_Bwly_Fight, { ...setting, script, rewards, totalDamage });
    // A cooldown is the one refusal that leaves the screen open; the others close it, as the fight
    // can't go on from here.
    const refusals = {
      failed: closing(this, showError),
      cooling: says(texts.TEXT_BWLY_FIGHT_ERROR_1),
      defending: closing(this, says(texts.TEXT_BWLY_FIGHT_ERROR_2)),
      closed: closing(this, says(texts.TEXT_BWLY_FIGHT_ERROR_3)),
      levelTooLow: closing(this, REFUSAL.levelTooLow),
    };
    askHolding(this, CMD_BWLY_FIGHT, {}, { ...refusals, ...fought(show) });
  }

  private offerToClearCooldown() {
    // The pieces are joined before formatting, so that the price finds its placeholder wherever it
    // stands.
    const question = texts.TEXT_BWLY_CD_1 + texts.TEXT_BWLY_CD_2 + texts.TEXT_BWLY_CD_3;
    showPromptBoard(formatRich(question, baoweiluoyangshuaxinjiage()), { onOk: () => this.ask(CMD_BWLY_CD, {}) });
  }

  private showBands() {
    const { myrank = -1, mydamage = 0 } = capital.get() ?? {};
    // Reuses Lü Bu's reward dialog with this battle's own bands. Without a known capital the
    // player is shown with rank -1, no place, and no damage.
    popUp(UI_Name_TflbReward, { bands: tableRows(res.Json.JSON_guardreward), own: { rank: myrank, damage: mydamage } });
  }
}

screen(UI_Name_Bwly_Battle, BwlyBattleLayer);
firstArt(UI_Name_Bwly_Battle, () => [BURNING_GATE]);
