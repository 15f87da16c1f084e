/*
 * Runs the alliance's skill dialog, where one tab raises the player's own skill levels and the
 * other raises the caps on them. Replies pass through take, which merges them into caps and
 * studied, and draw then rebuilds the ring and the card from those two maps, the chosen tab and
 * the selected index. Both requests send just a skill id, so a level changes here only once a
 * reply brings it. A change in contribution points or in the alliance's record leads to the same
 * draw.
 */
import { format, formatNum } from '@/core/format';
import { statisticName } from '@/core/heroes/statisticTable';
import { SKILL_EFFECT } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TEXT_GANG_SKILL_INFO5 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { firstArt, screen, UI_Name_GangSkill } from '@/ui/screens';
import { SCENE } from '../art';
import { CMD_GANG_SKILL_INFO, CMD_GANG_SKILL_MGR, CMD_GANG_SKILL_UPGRADE, type SkillLevels } from '../messages';
import { capRaise, levelInForce, skillBonus, skillIds, studyCost } from '../rules';
import { isOfficer } from '../state';
import * as texts from '../texts';
import { SkillView } from './SkillView';

declare module '@/ui/screens' {
  interface Screens {
    GangSkillLayer: GangSkillLayer;
  }
}

const GANG_SKILL_TYPE = { TYPE_STUDY: 0, TYPE_DEVELOP: 1 } as const;

const { GongXianNum, gangInfo } = gameData.game;

const skillRow = (id: number) => getJsonDataById(res.Json.JSON_Skill, 'id', id);

/**
 * The type from skillBonus is offset by SKILL_EFFECT.STATISTIC, so that is subtracted before the
 * name is looked up. With between as ':' and a bonus of 20 the text ends in ":+20".
 */
function bonusText(id: number, level: number, between = '') {
  const { type, add } = skillBonus(id, level);
  return `${statisticName(type - SKILL_EFFECT.STATISTIC)}${between}+${add}`;
}

export class GangSkillLayer extends SkillView {
  /**
   * The order of ids is the order of the slots: the same index picks a skill here and its place on
   * the ring.
   */
  private readonly ids = skillIds();
  /**
   * Keyed by skill id. A missing entry and a 0 mean the same, that the skill is not unlocked yet.
   */
  private caps: SkillLevels = {};
  private studied: SkillLevels = {};
  private selectObjectIndex = 0;

  override init() {
    const { tab_list } = this;
    tab_list.mayChoose = (tab) => {
      const isRefused = tab === GANG_SKILL_TYPE.TYPE_DEVELOP && !isOfficer();
      if (isRefused) showTipLayer(texts.TEXT_GANG_SKILL_INFO16);
      return !isRefused;
    };
    tab_list.onSelect = () => this.selectSkill(0);
    // Comes after both handlers are assigned, so the first choice cannot miss them. mayChoose lets
    // it pass, as it refuses nothing but the develop tab.
    tab_list.select(GANG_SKILL_TYPE.TYPE_STUDY);
    for (const [index, slot] of this.slots.entries()) btnAddClick(slot, () => this.selectSkill(index));
    btnAddClick(this.btn_lv, () => this.study(), 'again');
    this.watchAll([GongXianNum, gangInfo], () => this.draw());
    this.watch(TipRedPoints, () =>
      tab_list.showRedPoints([getIsRed(TIP_TYPE.TYPE_GANG_SKILL_MEMBER), getIsRed(TIP_TYPE.TYPE_GANG_SKILL_MANAGER)]),
    );
    this.keepAskingFor(CMD_GANG_SKILL_INFO, {}, { done: (levels) => this.take(levels), failed: showError });
  }

  private get isStudying() {
    return this.tab_list.selectedIndex === GANG_SKILL_TYPE.TYPE_STUDY;
  }

  private get selectedId() {
    return this.ids[this.selectObjectIndex] ?? 0;
  }

  /**
   * Locking applies to the study tab alone. On the develop tab a skill with cap 0 must stay
   * selectable, because raising that cap is what unlocks it.
   */
  private isLocked(id: number) {
    return this.isStudying && !this.caps[id];
  }

  private levelOf(id: number) {
    return this.isStudying ? levelInForce(id, this.caps, this.studied) : (this.caps[id] ?? 0);
  }

  private selectSkill(index: number) {
    // Index 0 is exempt, so the selectSkill(0) of a tab change goes through even while caps is
    // still empty and the study tab counts each skill as locked.
    if (index > 0 && this.isLocked(this.ids[index] ?? 0)) return showTipLayer(texts.TEXT_GANG_SKILL_INFO15);
    this.selectObjectIndex = index;
    this.draw();
  }

  /** A document names only the skills that change. */
  private take({ caps, studied }: { caps?: SkillLevels; studied?: SkillLevels }) {
    // Known levels come first and the reply's last, so the reply wins: { 1: 3, 2: 5 } with { 2: 6
    // } gives { 1: 3, 2: 6 }. Spreading undefined adds nothing, so a reply with one map leaves the
    // other as it was.
    this.caps = { ...this.caps, ...caps };
    this.studied = { ...this.studied, ...studied };
    this.draw();
  }

  private draw() {
    for (const [index, id] of this.ids.entries()) {
      // Level 0 still becomes a non-empty text, which the slot shows as unlocked; only undefined
      // brings up the lock.
      const level = this.isLocked(id) ? undefined : this.levelOf(id) + TEXT_GANG_SKILL_INFO5;
      this.slots[index]?.show(skillRow(id)?.icon ?? '', level, index === this.selectObjectIndex);
    }
    const id = this.selectedId;
    const level = this.levelOf(id);
    const nameicon = skillRow(id)?.nameicon;
    this.img_skillname.skin = typeof nameicon === 'string' ? nameicon : '';
    this.lab_info1.text = `${level}${TEXT_GANG_SKILL_INFO5} ${bonusText(id, level)}`;
    this.lab_info2.text = `${level + 1}${TEXT_GANG_SKILL_INFO5} ${bonusText(id, level + 1)}`;
    // While studying, the next level and its cost stay visible even at the cap, and the reply to
    // the request tells of the limit. On the develop tab they vanish once capRaise has nothing
    // more to give.
    this.lab_info2.visible =
      this.img_next.visible =
      this.lab_cost.visible =
        this.isStudying || capRaise(id, level) !== undefined;
    this.img_study.visible = this.isStudying;
    this.img_develop.visible = !this.isStudying;
    if (this.isStudying) this.drawStudy(studyCost(id, level));
    else this.drawDevelopment(capRaise(id, level));
  }

  private drawStudy(cost: number) {
    // Sorts a copy, since sorting ids itself would move the skills to other slots. Level 0 serves
    // only to read each skill's type.
    const byAttribute = [...this.ids].sort((a, b) => skillBonus(a, 0).type - skillBonus(b, 0).type);
    for (const [index, total] of this.totals.entries()) {
      const id = byAttribute[index] ?? 0;
      total.text = bonusText(id, this.levelOf(id), ':');
    }
    this.showCost(format(texts.TEXT_GANG_SKILL_INFO3, GongXianNum.get(), cost), GongXianNum.get() >= cost);
  }

  private drawDevelopment(raise: ReturnType<typeof capRaise>) {
    const funds = gangInfo.get()?.money ?? 0;
    this.lab_ganggoldall.text = `${texts.TEXT_GANG_SKILL_INFO12}:${funds}`;
    this.lab_unlock.text = raise ? format(texts.TEXT_GANG_SKILL_INFO4, raise.grade) : texts.TEXT_GANG_SKILL_INFO6;
    // Without a raise the button gets no handler. The cost label keeps its old text in that case,
    // which does no harm because draw has hidden it.
    this.btn_develop.offer(texts.TEXT_GANG_SKILL_INFO13, 'gold', raise && (() => this.develop()), 'once');
    if (raise) this.showCost(texts.TEXT_GANG_SKILL_INFO12 + formatNum(raise.funds), funds >= raise.funds);
  }

  private showCost(cost: string, canPay: boolean) {
    this.lab_cost.text = format(texts.TEXT_GANG_SKILL_INFO2, cost);
    this.lab_cost.color = canPay ? COLOR.gain : COLOR.loss;
  }

  private raised(news: string) {
    // The slot is picked when the request is made, not when the reply comes, so the light appears
    // on the raised skill even if another was selected meanwhile.
    const slot = this.slots[this.selectObjectIndex];
    return (levels: { caps?: SkillLevels; studied?: SkillLevels }) => {
      this.take(levels);
      slot?.celebrate();
      showTipLayer(news);
    };
  }

  /**
   * The points are not checked before asking: too few only colour the cost, and the reply's
   * outcome chooses the message.
   */
  private study() {
    this.ask(
      CMD_GANG_SKILL_UPGRADE,
      { id: this.selectedId },
      {
        done: this.raised(texts.TEXT_GANG_SKILL_UP_MSG1),
        failed: showError,
        limit: says(texts.TEXT_GANG_SKILL_UP_MSG3),
        locked: says(texts.TEXT_GANG_SKILL_UP_MSG4),
        noContribution: says(texts.TEXT_GANG_SKILL_UP_MSG5),
        capReached: says(texts.TEXT_GANG_SKILL_UP_MSG6),
      },
    );
  }

  private develop() {
    this.ask(
      CMD_GANG_SKILL_MGR,
      { id: this.selectedId },
      {
        done: this.raised(texts.TEXT_GANG_SKILL_MGR_MSG1),
        failed: showError,
        limit: says(texts.TEXT_GANG_SKILL_MGR_MSG3),
        noRight: says(texts.TEXT_GANG_SKILL_MGR_MSG4),
        noFunds: says(texts.TEXT_GANG_SKILL_MGR_MSG5),
        allianceLevelTooLow: says(texts.TEXT_GANG_SKILL_MGR_MSG6),
      },
    );
  }
}

screen(UI_Name_GangSkill, GangSkillLayer);
// A function, so the skill table is read when the list is wanted and not while the module loads.
// Skills without an icon drop out through the empty array.
firstArt(UI_Name_GangSkill, () => [SCENE.skills, ...skillIds().flatMap((id) => skillRow(id)?.icon ?? [])]);
