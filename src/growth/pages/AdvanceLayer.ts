/*
 * Raises a hero one advance at a time by spending silver and a second hero, and at the highest
 * advance offers a rebirth for items instead. The page follows one hero subject: its changes
 * redraw the stage and, for another hero, start a new search for a material. Materials arrive from
 * server answers through suggest or from the picker through FlushCost, and both end in drawCosts.
 * Both main buttons end in advance, whose success leads to celebrate. A subclass must call bindTo
 * before anything else touches the hero.
 */
import { BAGLAYER_TYPE, type ItemEntry, type Material, MIX_TYPE } from '@/core/bag/entries';
import { ALL_ITEMS, CMD_BAG_HERO_LVUP, CMD_BAG_INFO } from '@/core/bag/messages';
import { ITEM_TYPE } from '@/core/enums';
import { percent } from '@/core/format';
import type { FormationEntry } from '@/core/heroes/records';
import { supportBonus } from '@/core/heroes/slots';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { type Reward, silver } from '@/core/rewards';
import { TEXT_ROLE_JJCG, TEXT_ROLE_TUIHUATIP } from '@/core/texts';
import { renew } from '@/session/line';
import { type HeroSubject, lineUpHero } from '@/session/subject';
import { showError, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { askFirstMaterial, askItems } from '@/ui/kit/bagListings';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { getObjectNum, showFloatRewardLayer } from '@/ui/rewards';
import {
  screen,
  UI_Name_BagEx,
  UI_Name_RoleAdvShow,
  UI_Name_RoleBack,
  UI_Name_RoleEx,
  UI_Name_RoleRefine,
} from '@/ui/screens';
import {
  advanceSilver,
  gainBetween,
  isReborn,
  nextStage,
  previousStage,
  REBIRTH_MAX,
  ROLELV_MAX,
  rebirthCosts,
  rebirthLevel,
  type Stage,
  stageName,
} from '../advance';
import { LVDOWN_HERO, LVUP_HERO, OPERATION } from '../messages';
import { NOT_RAISED, showMissing } from '../refusals';
import * as texts from '../texts';
import { AdvanceView } from './AdvanceView';

declare module '@/ui/screens' {
  interface Screens {
    RoleExLayer: RoleExLayer;
    BagExLayer: BagExLayer;
  }
}

const supportText = (stage: Stage) => `${texts.TEXT_ROLE_QUANSHUXING}：${percent(supportBonus(stage))}`;

class AdvancePage extends AdvanceView {
  private hero!: HeroSubject;
  private material?: { uniqueid: number; heroid: number };
  /**
   * Replaced by renewMaterial with the function that renew returns. While it answers true,
   * confirmAdvance ignores the tap, so the material of an earlier search is not spent.
   */
  private isMaterialDue = () => false;
  private itemInfoList: readonly ItemEntry[] = [];

  protected override get details() {
    return [this.list_cost, this.list_zhuanSheng];
  }

  /**
   * The subject is stored first because the handlers and both first counts read it.
   */
  protected bindTo(hero: HeroSubject) {
    this.hero = hero;
    btnAddClick(this.btn_jinJie, () => this.confirmAdvance(), 'once');
    btnAddClick(this.btn_zhuanSheng, () => this.advance(NONE), 'once');
    btnAddClick(this.btn_back, () => this.roleBack());
    this.lab_clickChange.onTap(() => this.selectRole());
    // The step back is confirmed in the board that roleBack opens, so its refund is picked up here
    // by listening and not as the answer to a request of this page. A reply without a refund
    // passes null on.
    this.listen(LVDOWN_HERO, { done: ({ refund = null }) => showFloatRewardLayer(refund) });
    // The picker's first page fills an empty slot too.
    this.listen(CMD_BAG_HERO_LVUP, {
      done: ({ entries: [first] }) => first && 'heroid' in first && this.suggest(first),
    });
    this.watch(hero, (record, before) => {
      this.draw(record);
      // Another unique id means that another hero is shown, whose quality and own id change which
      // materials fit. The same unique id with a new heroid is a rebirth or its undoing, which
      // needs a recount of items.
      if (record.uniqueid !== before.uniqueid) this.renewMaterial();
      // A rebirth takes items, and undoing it returns some.
      else if (record.heroid !== before.heroid) renew(() => this.countItems());
    });
    // Costs are drawn at once from an empty slot and an empty item list, then again as the answers
    // come in.
    this.countSelectRole();
    this.countItems();
  }

  /**
   * The advance picks the box: at ROLELV_MAX or above the rebirth box shows, below it the advance
   * box. The visibility must be set before the branch further down, which reads it.
   */
  private draw(hero: FormationEntry) {
    const next = nextStage(hero);
    const rebirth = Math.min(rebirthLevel(hero.heroid) + 1, REBIRTH_MAX);
    this.lay_jinJie.visible = hero.adv >= ROLELV_MAX;
    this.lay_advance.visible = !this.lay_jinJie.visible;
    this.names.show(stageName(hero), next && stageName(next));
    this.track.show(hero.adv, next && rebirth);
    // With a next stage the button stands at 170, left of the main button; without one it moves to
    // 320.
    this.btn_back.x = next ? 170 : 320;
    if (next && this.lay_advance.visible) this.drawAdvance(hero, next);
    else this.drawRebirth(hero, next);
    this.drawCosts();
  }

  private drawAdvance(hero: FormationEntry, next: Stage) {
    this.stage.show(hero);
    // Both stages are compared at the hero's present level, so the gain is that of the stage
    // alone.
    this.gains.show(gainBetween(hero, next, hero.lv), '+');
    this.lab_curStatus.text = supportText(hero);
    this.lab_nextStatus.text = supportText(next);
  }

  private drawRebirth(hero: FormationEntry, next?: Stage) {
    // The hero's awakening is copied onto the next stage, so the two figures differ by the rebirth
    // and not by the awakening.
    this.passage.show(hero, next && { ...next, awaken: hero.awaken });
    this.img_max2.visible = !next;
    // A hero without a next stage sees the limit card in place of gains, costs and button.
    this.rebirthGains.visible = this.list_zhuanSheng.visible = this.btn_zhuanSheng.visible = !this.img_max2.visible;
    if (next) this.rebirthGains.show(gainBetween(hero, next, hero.lv), '+');
    this.btn_zhuanSheng.text = rebirthLevel(hero.heroid) === 0 ? texts.TEXT_ROLE_YIZHUAN : texts.TEXT_ROLE_ERZHUAN;
  }

  private ownedOf({ type, id }: Reward) {
    return getObjectNum(type, id, this.itemInfoList);
  }

  /**
   * Draws the costs of the box that is visible, by the same test of the advance as draw. Without a
   * material the hero cost has the id NONE and counts 0 owned of 1 needed; with one it counts 1 of
   * 1.
   */
  private drawCosts() {
    const hero = this.hero.get();
    if (hero.adv >= ROLELV_MAX) {
      this.list_zhuanSheng.show(rebirthCosts(hero.heroid).map((cost) => ({ ...cost, owned: this.ownedOf(cost) })));
      return;
    }
    const material = { type: ITEM_TYPE.TYPE_HERO, id: this.material?.heroid ?? NONE, num: 1 };
    this.list_cost.show([
      silver(advanceSilver(hero)),
      { ...material, owned: this.material ? 1 : 0, choose: () => this.selectRole() },
    ]);
  }

  /**
   * Replaces the whole item list and redraws, since the owned numbers of a rebirth are read from
   * it. A hero in the line-up and one outside it use different requests with the same handler.
   */
  private countItems() {
    const take = (items: readonly object[]) => {
      this.itemInfoList = items as ItemEntry[];
      this.drawCosts();
    };
    if (this.hero.isInLineUp)
      this.ask(CMD_BAG_INFO, ALL_ITEMS, { done: ({ entries }) => take(entries), failed: showError });
    else askItems(this, take);
  }

  /**
   * Worked out anew at each reading, so a late answer is measured against the hero shown now. The
   * hero's own unique id is excluded, or he could be offered as his own material.
   */
  private get materialQuery() {
    const { heroid, uniqueid } = this.hero.get();
    return { kind: MIX_TYPE.TYPE_HERO, quality: heroRow(heroid)?.quality ?? 0, except: [uniqueid] };
  }

  private renewMaterial() {
    this.isMaterialDue = renew(() => this.countSelectRole());
  }

  /**
   * The slot must be emptied before asking, because suggest leaves a filled one alone.
   */
  private countSelectRole() {
    this.material = undefined;
    this.drawCosts();
    askFirstMaterial(this, this.materialQuery, (first) => this.suggest(first));
  }

  /** An answer may have been meant for the hero who was shown before. */
  private suggest(material: Material) {
    const { quality, except } = this.materialQuery;
    const fits = 'heroid' in material && heroRow(material.heroid)?.quality === quality && !isReborn(material);
    // A hero picked by hand while the search was under way stays in the slot; the suggestion that
    // comes after him is dropped.
    if (!this.material && fits && !except.includes(material.uniqueid)) this.FlushCost(material);
  }

  private selectRole() {
    const { quality, except } = this.materialQuery;
    popUp(UI_Name_RoleRefine, BAGLAYER_TYPE.TYPE_HERO, this, quality, except);
  }

  /**
   * Takes the choice of the picker, which was handed this page. Unlike suggest it replaces a
   * material that is already there. An entry without a heroid changes nothing but still redraws.
   */
  FlushCost(material: Material) {
    if ('heroid' in material) this.material = material;
    this.drawCosts();
  }

  private confirmAdvance() {
    if (this.isMaterialDue()) return;
    if (!this.material) return showTipLayer(texts.TEXT_ROLE_QSWJ);
    // The id is taken before the prompt opens, so agreeing spends the hero who was in the slot at
    // the tap, even if the slot has changed since.
    const { uniqueid, heroid } = this.material;
    if (heroRow(heroid)?.god === 1) showPromptBoard(texts.TEXT_ROLE_JJQRINFO1, { onOk: () => this.advance(uniqueid) });
    else this.advance(uniqueid);
  }

  /**
   * Serves both buttons with the same operation: an advance passes the material's unique id, a
   * rebirth NONE.
   */
  private advance(material: number) {
    const { uniqueid, heroid } = this.hero.get();
    this.ask(
      LVUP_HERO,
      { uniqueid, operation: OPERATION.advance, argument: material },
      {
        ...NOT_RAISED,
        // The heroid from before the request is kept, as it is what tells a rebirth from an
        // advance afterwards.
        done: () => this.celebrate(heroid),
        noItems: ({ missing }) => showMissing(missing, (cost) => this.ownedOf(cost)),
      },
    );
  }

  /**
   * Expects the subject to hold the new record already. An unchanged heroid means a plain advance,
   * with a tip and, in the line-up, a flash; a changed one opens the board that shows the new
   * form.
   */
  private celebrate(formBefore: number) {
    const hero = this.hero.get();
    if (hero.heroid === formBefore) {
      showTipLayer(TEXT_ROLE_JJCG);
      if (this.hero.isInLineUp) this.ani_up.goOff();
    } else {
      popUp(UI_Name_RoleAdvShow, hero);
    }
    this.stage.showAtk();
    // An advance keeps the unique id, so the watcher in bindTo does not look for a new material;
    // it has to be asked for here.
    this.renewMaterial();
  }

  private roleBack() {
    if (previousStage(this.hero.get())) popUp(UI_Name_RoleBack, this.hero);
    else showTipLayer(TEXT_ROLE_TUIHUATIP);
  }
}

export class RoleExLayer extends AdvancePage {
  override init() {
    this.bindTo(lineUpHero());
  }
}
screen(UI_Name_RoleEx, RoleExLayer);

export class BagExLayer extends AdvancePage {
  override init(hero: HeroSubject) {
    this.bindTo(hero);
  }
}
screen(UI_Name_BagEx, BagExLayer);
