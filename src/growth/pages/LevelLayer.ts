/*
 * Raises a hero's level with experience from the player's pool, by one level or several at once,
 * and resets him for a refund after a question. The subject drives the page: drawHero follows the
 * hero alone, while drawCosts also follows the pool and the player's level. Both level buttons go
 * through addLevels, and the server's answer leads to celebrate. The prices shown are worked out
 * here, but the request carries just the number of levels.
 */
import { ITEM_TYPE } from '@/core/enums';
import { format } from '@/core/format';
import { chongshenghuafei } from '@/core/formulas/growth';
import { LEVELS_AT_ONCE } from '@/core/heroes/records';
import { markerOfPlace } from '@/core/heroes/slots';
import { amountOf } from '@/core/rewards';
import { TEXT_CAMP_DOWN_MSG3, TEXT_ROLE_DJTS, TEXT_ROLE_LV } from '@/core/texts';
import { Digits, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { type HeroSubject, lineUpHero } from '@/session/subject';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { says, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { addRedDot, showRedPoint } from '@/ui/kit/redDot';
import { showShortage } from '@/ui/kit/refusals';
import { describeReward, showFloatRewardLayer, showRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_BagLv, UI_Name_RoleLv, View } from '@/ui/screens';
import { LIGHT, SCENE } from '../art';
import { Flash } from '../blocks/Flash';
import { HeroStage, PAGE } from '../blocks/HeroStage';
import { StatisticsLines } from '../blocks/StatisticsLines';
import { levelCost, levelExperience, levelLimit, REBORN_PERCENT } from '../levels';
import { LVDOWN_HERO, LVUP_HERO, OPERATION } from '../messages';
import { NOT_LOWERED, NOT_RAISED } from '../refusals';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleLvLayer: RoleLvLayer;
    BagLvLayer: BagLvLayer;
  }
}

const { heroExp, playerLv } = gameData.game;
/**
 * An amount of 0 serves where the kind of goods matters and not the number, as for the pool's icon
 * and the shortage notice.
 */
const experience = (num: number) => amountOf(ITEM_TYPE.TYPE_HERO_EXP, num);

/**
 * Put together once, when the module loads, so the price and the percentage in it stay as they
 * were then. The percentage is for the text; the refund that is shown comes from the reply.
 */
const REBORN_QUESTION = [
  texts.TEXT_ROLE_QRCSINFO1 + format(texts.TEXT_ROLE_QRCSINFO2, chongshenghuafei()),
  texts.TEXT_ROLE_QRCSINFO3 + format(texts.TEXT_ROLE_QRCSINFO4, 1),
  texts.TEXT_ROLE_QRCSINFO5 + format(texts.TEXT_ROLE_QRCSINFO6, REBORN_PERCENT),
  texts.TEXT_ROLE_QRCSINFO7,
].join('');

const LEVEL_BUTTON = { y: PAGE.buttonsY, width: 266, height: 60 };

class LevelPage extends View {
  readonly stage = this.add(new HeroStage({ scene: SCENE.drillGround, height: 360 }));
  readonly img_zhenxingbg = this.stage.add(new Picture('peiyang/zhenxing.png', { x: 488, y: 62 }));
  readonly img_zhenxing = this.img_zhenxingbg.add(new Picture('peiyang/zhenwei.png'));
  readonly ani_up = this.stage.add(new Flash(LIGHT.levelUp, { x: this.stage.figure.x, y: this.stage.figure.y }));
  readonly btn_reborn = this.stage.add(
    new TextButton(texts.TEXT_ROLE_CHONGSHENG, 'blue', { x: 490, y: 262, width: 104, height: 56 }),
  );

  readonly statistics = this.add(
    new StatisticsLines(texts.TEXT_ROLE_WJSHUXING, { x: PAGE.x, y: 642, width: PAGE.width }),
  );
  readonly lab_level = this.statistics.add(new Label('', { ...LOOK.value, x: 280, y: 14, height: 28 }));

  readonly img_exp = this.add(
    new Picture('tongyong/xiaodi2.png', { x: PAGE.x, y: 766, width: PAGE.width, height: 84 }),
  );
  readonly lab_level2 = this.img_exp.add(
    new Label('', { ...LOOK.light, color: COLOR.gold, x: 22, y: 12, width: 116, height: 28 }),
  );
  readonly prg_exp = this.img_exp.add(new Bar('green', { x: 142, y: 14, width: 396, height: 24 }));
  /**
   * Centred on the bar: 198 is half of its width 396 and 12 half of its height 24.
   */
  readonly ani_lvup = this.prg_exp.add(new Flash(LIGHT.bar, { x: 198, y: 12 }));
  readonly lab_curExp = this.img_exp.add(
    new Label(texts.TEXT_ROLE_JINGYAN, { ...LOOK.lightNote, size: 20, x: 22, y: 46, height: 28 }),
  );
  /**
   * Without a description of the goods the icon is the empty string.
   */
  readonly img_pool = this.img_exp.add(
    new Picture(describeReward(experience(0))?.icon ?? '', { x: 158, y: 44, width: 32, height: 32 }),
  );
  readonly lab_exp = this.img_exp.add(new Digits(NORMAL_NUM, { x: 196, y: 46, height: 28 }));

  readonly btn_add1 = this.add(new PriceButton(texts.TEXT_ROLE_TIGAO1, 'blue', { ...LEVEL_BUTTON, x: 179 }));
  readonly btn_add5 = this.add(new PriceButton(texts.TEXT_ROLE_TIGAO5, 'gold', { ...LEVEL_BUTTON, x: 461 }));
  /**
   * Shares the height of the two level buttons and stands between them, so drawCosts shows either
   * the buttons or this picture.
   */
  readonly img_max = this.add(new Picture('word/yimanji.png', { x: 320, y: PAGE.buttonsY, anchor: 0.5 }));

  private hero!: HeroSubject;

  protected bindTo(hero: HeroSubject) {
    this.hero = hero;
    for (const button of [this.btn_add1, this.btn_add5]) {
      button.isExact = true;
      addRedDot(button);
    }
    btnAddClick(this.btn_add1, () => this.AddLevel1(), 'again');
    btnAddClick(this.btn_add5, () => this.AddLevel5(), 'again');
    btnAddClick(this.btn_reborn, () => this.reborn(), 'once');
    // Two watchers keep the work apart: a change in the pool or the player's level redraws prices
    // and dots, not the stage and the statistics.
    this.watch(hero, () => this.drawHero());
    this.watchAll([hero, heroExp, playerLv], () => this.drawCosts());
  }

  private drawHero() {
    const hero = this.hero.get();
    const totals = this.hero.totals();
    // What the present level needs in full, not reduced by what the hero has already gathered,
    // since the bar shows his experience against the whole.
    const need = levelExperience(hero.heroid, hero.lv);
    this.stage.show(hero, totals.power);
    this.statistics.show(totals);
    this.lab_level.text = this.lab_level2.text = `${TEXT_ROLE_LV}：${hero.lv}`;
    // A hero without a cost row needs 0; the bar is then left as it is and not drawn against a
    // maximum of 0.
    if (need > 0) this.prg_exp.show(hero.exp, need);
    // A position of 0 or less has no place to mark, so the formation picture is hidden together
    // with its marker.
    this.img_zhenxingbg.visible = hero.pos > 0;
    this.img_zhenxing.position.copyFrom(markerOfPlace(hero.pos));
  }

  private drawCosts() {
    const hero = this.hero.get();
    // Governs the red dots alone. With a player at level 20, a hero at level 20 gets no dot
    // however full the pool is, yet his buttons remain.
    const mayRise = this.hero.isInLineUp && hero.lv < playerLv.get();
    this.lab_exp.value = heroExp.get();
    // Must be set before the offers, which read it to hide the buttons. A hero without a cost row
    // has the limit 0 and so counts as having reached it.
    this.img_max.visible = hero.lv >= levelLimit(hero.heroid);
    const offer = (button: PriceButton, cost: number) => {
      button.visible = !this.img_max.visible;
      // The hero's own experience is taken off first: if the level needs 100 and he has 30, the
      // price is 70. It does not fall below 0.
      button.showPrice(experience(cost));
      showRedPoint(button, mayRise && heroExp.get() >= cost);
    };
    offer(this.btn_add1, levelCost(hero, 1));
    // Adds up the levels one by one: were LEVELS_AT_ONCE 5, a hero at level 10 would pay for
    // levels 10 to 14, less his own experience.
    offer(this.btn_add5, levelCost(hero, LEVELS_AT_ONCE));
  }

  AddLevel1() {
    this.addLevels(1);
  }

  AddLevel5() {
    this.addLevels(LEVELS_AT_ONCE);
  }

  /**
   * Sends the request without checking pool or limit; a refusal is turned into a notice by the
   * handlers below. The level is noted beforehand so that celebrate can tell whether it rose.
   */
  private addLevels(levels: number) {
    const { uniqueid, lv } = this.hero.get();
    this.ask(
      LVUP_HERO,
      { uniqueid, operation: OPERATION.level, argument: levels },
      {
        ...NOT_RAISED,
        done: () => this.celebrate(lv),
        noItems: () => showShortage(experience(0)),
        limit: says(texts.TEXT_ROLE_LVUP_INFO5_1),
      },
    );
  }

  private celebrate(levelBefore: number) {
    this.stage.showAtk();
    this.ani_lvup.goOff();
    // In the line-up the flash plays on success whatever the level did. Outside it the tip needs a
    // changed level, so experience that fills the bar without completing a level gives no tip.
    if (this.hero.isInLineUp) this.ani_up.goOff();
    else if (this.hero.get().lv !== levelBefore) showTipLayer(TEXT_ROLE_DJTS);
  }

  /**
   * A hero at level 1 has nothing to give back, so he gets a tip and no request is sent.
   */
  private reborn() {
    if (this.hero.get().lv <= 1) showTipLayer(TEXT_CAMP_DOWN_MSG3);
    else showPromptBoard(REBORN_QUESTION, { onOk: () => this.rebornOK() });
  }

  private rebornOK() {
    // Read before the request, so the way the answer is shown fits the place from which the reset
    // was asked, even if the hero has moved by then.
    const { isInLineUp } = this.hero;
    this.ask(
      LVDOWN_HERO,
      { uniqueid: this.hero.get().uniqueid, operation: OPERATION.level },
      {
        ...NOT_LOWERED,
        done({ refund = null }) {
          showTipLayer(texts.TEXT_ROLE_CSCG);
          // The refund floats up for a hero in the line-up and opens as a reward layer for one
          // outside it; a reply without a refund passes null.
          (isInLineUp ? showFloatRewardLayer : showRewardLayer)(refund);
        },
        lowest: isInLineUp ? says(TEXT_CAMP_DOWN_MSG3) : NOT_LOWERED.lowest,
        noDiamonds: says(texts.TEXT_ROLE_LVDOWN_INFO4_1),
      },
    );
  }
}

/**
 * Follows whichever hero the line-up's subject stands for, while BagLvLayer is handed its subject
 * when it opens.
 */
export class RoleLvLayer extends LevelPage {
  override init() {
    this.bindTo(lineUpHero());
  }
}
screen(UI_Name_RoleLv, RoleLvLayer);

export class BagLvLayer extends LevelPage {
  override init(hero: HeroSubject) {
    this.bindTo(hero);
  }
}
screen(UI_Name_BagLv, BagLvLayer);
