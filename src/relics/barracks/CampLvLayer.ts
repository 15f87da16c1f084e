/*
 * Trains a soldier line by one level or several at once, and resets it for part of its experience.
 * Everything shown is redrawn from soldierInfo, campExp and playerLv, so the reply handlers only
 * play effects, show messages or float rewards. Requests carry the type of the line, and for
 * training the number of levels; the resulting record comes back with the answer and reaches the
 * page through soldierInfo.
 */
import { format } from '@/core/format';
import { shibingjiangjituihuqhuafei } from '@/core/formulas/growth';
import { LEVELS_AT_ONCE, type SoldierLine } from '@/core/heroes/records';
import { CountCampData } from '@/core/heroes/statistics';
import { TEXT_CAMP_DOWN_MSG3, TEXT_GEM_MSG4, TEXT_ROLE_DJTS, TEXT_RUNE_MSG5, TEXT_RUNE_MSG7 } from '@/core/texts';
import { Digits, Label, Picture } from '@/engine';
import { LIGHT } from '@/growth/art';
import { Flash } from '@/growth/blocks/Flash';
import { StatisticsLines } from '@/growth/blocks/StatisticsLines';
import { gameData } from '@/session';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { says, showError, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { addRedDot, showRedPoint } from '@/ui/kit/redDot';
import { showShortage } from '@/ui/kit/refusals';
import { COMMON_REFUSALS, describeReward, showFloatRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_CampLv, View } from '@/ui/screens';
import { DrillGround } from './blocks';
import { CMD_SOLDIER_MINUS_LV, CMD_SOLDIER_UPGRADE } from './messages';
import { levelCap, levelExperience, RESET_PERCENT, soldierExp, soldierName, trainingCost } from './rules';
import { currentLine } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CampLvLayer: CampLvLayer;
  }
}

const { soldierInfo, campExp, playerLv } = gameData.game;

/**
 * Built once when the module loads, which works because the price formula takes no argument. The
 * pieces must keep this order to read as one sentence: the price, the level the line falls to,
 * which is 1, and the percentage returned.
 */
const RESET_QUESTION = [
  texts.TEXT_CAMP_QRCSINFO1 + format(texts.TEXT_CAMP_QRCSINFO2, shibingjiangjituihuqhuafei()),
  texts.TEXT_CAMP_QRCSINFO3 + format(texts.TEXT_CAMP_QRCSINFO4, 1),
  texts.TEXT_CAMP_QRCSINFO5 + format(texts.TEXT_CAMP_QRCSINFO6, RESET_PERCENT),
  texts.TEXT_CAMP_QRCSINFO7,
].join('');

const BUTTON = { y: 886, width: 266, height: 60 };

export class CampLvLayer extends View {
  readonly stage = this.add(new DrillGround({ y: 190 }));
  readonly lab_name = this.stage.add(new Label('', { ...LOOK.name, x: 280, y: 342, anchor: 0.5 }));
  readonly ani_up = this.stage.add(new Flash(LIGHT.levelUp, { x: this.stage.now.x, y: this.stage.now.y }));
  readonly statistics = this.add(new StatisticsLines(texts.TEXT_CAMP_INFO1, { x: 40, y: 576, width: 560 }));

  readonly img_exp = this.add(new Picture('tongyong/xiaodi2.png', { x: 40, y: 700, width: 560, height: 144 }));
  readonly lab_level = this.img_exp.add(new Label('', { ...LOOK.menu, color: COLOR.gold, x: 22, y: 12, height: 34 }));
  readonly lab_info2 = this.img_exp.add(
    new Label(texts.TEXT_CAMP_INFO2, { ...LOOK.lightNote, size: 20, x: 22, y: 54, height: 32 }),
  );
  /**
   * The amount is 0 because only the icon is taken from the description.
   */
  readonly img_pool = this.img_exp.add(
    new Picture(describeReward(soldierExp(0))?.icon ?? '', { x: 122, y: 54, width: 32, height: 32 }),
  );
  readonly fot_exp = this.img_exp.add(new Digits(NORMAL_NUM, { x: 160, y: 56, height: 28 }));
  readonly btn_back = this.img_exp.add(
    new TextButton(texts.TEXT_CAMP_INFO8, 'red', { x: 480, y: 50, width: 116, height: 56 }),
  );
  readonly prg_exp = this.img_exp.add(new Bar('green', { x: 22, y: 100, width: 516, height: 26 }));
  readonly ani_effect = this.prg_exp.add(new Flash(LIGHT.bar, { x: 258, y: 13, scale: 1.25 }));

  readonly btn_add1 = this.add(new PriceButton(texts.TEXT_CAMP_ADD1, 'blue', { ...BUTTON, x: 179 }));
  readonly btn_add5 = this.add(new PriceButton(texts.TEXT_CAMP_ADD5, 'gold', { ...BUTTON, x: 461 }));
  readonly img_max = this.add(new Picture('word/yimanji.png', { x: 320, y: BUTTON.y, anchor: 0.5 }));

  /**
   * Fields are set up in the order they are written, so this list must stay below the two buttons.
   * LEVELS_AT_ONCE also makes the label of the second button, which keeps the text and the request
   * in step.
   */
  private readonly offers = [
    { button: this.btn_add1, levels: 1 },
    { button: this.btn_add5, levels: LEVELS_AT_ONCE },
  ];

  override init(line: SoldierLine) {
    for (const { button, levels } of this.offers) {
      button.isExact = true;
      addRedDot(button);
      btnAddClick(button, () => this.train(line, levels), 'again');
    }
    btnAddClick(this.btn_back, () => {
      // A line at level 1 has nothing to give back, so it is told so without a question or a
      // request.
      if (currentLine(line).lv <= 1) showTipLayer(TEXT_CAMP_DOWN_MSG3);
      else showPromptBoard(RESET_QUESTION, { onOk: () => this.reset(line) });
    });
    // The player's level is watched for the red dots, which go out once the line has caught up
    // with it.
    this.watchAll([soldierInfo, campExp, playerLv], () => this.draw(currentLine(line)));
  }

  private draw(line: SoldierLine) {
    // The need of the present level alone, used as the full length of the bar; the prices below
    // are reckoned separately.
    const need = levelExperience(line.type, line.lv);
    this.stage.show(line);
    this.lab_name.text = soldierName(line);
    this.statistics.show(CountCampData(line));
    this.lab_level.text = format(texts.TEXT_CAMP_INFO6, line.lv);
    this.fot_exp.value = campExp.get();
    // Without a training row the need is 0, and the bar is left as it was rather than given an
    // empty scale.
    if (need > 0) this.prg_exp.show(line.exp, need);
    // A missing training row gives a cap of 0, so such a line counts as full and offers no
    // training.
    this.img_max.visible = line.lv >= levelCap(line);
    for (const { button, levels } of this.offers) {
      // What the line already holds towards its level is taken off: if the level needs 1000 and
      // the line holds 300, one level is priced at 700.
      const cost = trainingCost(line, levels);
      button.visible = !this.img_max.visible;
      button.showPrice(soldierExp(cost));
      // Both conditions are needed: the line is below the player's level, and the pool covers the
      // whole price. With a pool of 800 and prices of 700 and 5200, only the first button gets a
      // dot.
      showRedPoint(button, line.lv < playerLv.get() && campExp.get() >= cost);
    }
  }

  private train({ type }: SoldierLine, levels: number) {
    this.ask(
      CMD_SOLDIER_UPGRADE,
      { type, levels },
      {
        done: () => this.celebrate(),
        failed: showError,
        // The lines of this refusal are stored by state.ts too, so the level bar and the pool can
        // move although the shortage is shown. The 0 is there because only the kind of goods
        // matters.
        noExperience: () => showShortage(soldierExp(0)),
        locked: says(TEXT_GEM_MSG4),
        limit: says(TEXT_RUNE_MSG5),
        levelTooLow: says(TEXT_RUNE_MSG7),
      },
    );
  }

  /**
   * Neither the new level nor the new statistics are set here; they come from the watch in init.
   * What plays here is the squad's strike and the lights on the bar and the stage.
   */
  private celebrate() {
    this.stage.now.drill();
    this.ani_effect.goOff();
    this.ani_up.goOff();
    showTipLayer(TEXT_ROLE_DJTS);
  }

  private reset({ type }: SoldierLine) {
    this.ask(
      CMD_SOLDIER_MINUS_LV,
      { type },
      {
        // The refund shown is the one the answer brings; nothing on this page works it out
        // beforehand.
        done: ({ rewards }) => showFloatRewardLayer(rewards),
        ...COMMON_REFUSALS,
        lowest: says(TEXT_CAMP_DOWN_MSG3),
        locked: says(TEXT_GEM_MSG4),
      },
    );
  }
}
screen(UI_Name_CampLv, CampLvLayer);
