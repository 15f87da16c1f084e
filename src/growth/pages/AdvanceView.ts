/*
 * Lays out the advance page as two boxes that take the same space, one for paying with a hero and
 * one for the rebirth or the limit. It holds no rules: the texts, figures and visibility that
 * depend on the hero are left to the subclass. Fields are created in order and later ones are
 * added to earlier ones, so a parent must stay above its children.
 */
import { TEXT_ROLE_TUIHUA } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { TextButton } from '@/ui/kit/buttons';
import { CostRow } from '@/ui/kit/CostRow';
import { LimitCard } from '@/ui/kit/LimitCard';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';
import { LIGHT, SCENE } from '../art';
import { Flash } from '../blocks/Flash';
import { HeroStage, PAGE } from '../blocks/HeroStage';
import { AdvanceTrack, NameChange, PASSAGE_FLOOR, PASSAGE_HEIGHT, Passage } from '../blocks/Passage';
import { Card, StatisticsLines } from '../blocks/StatisticsLines';
import * as texts from '../texts';

const CARDS_Y = 582;
/**
 * Shared by the cost rows of both boxes, so the row stays in place when one box gives way to the
 * other.
 */
const COSTS = { x: PAGE.x, y: 706 };
const MAIN_BUTTON = { x: 420, y: PAGE.buttonsY, width: 224, height: 60 };
/**
 * Common to the two labels beside the material; spread before y, so that they differ in height and
 * size but share one column.
 */
const HINT = { x: 424, width: 128, align: 'center' } as const;

export class AdvanceView extends View {
  /** Below +10. */
  readonly lay_advance = this.add(new Box());
  readonly stage = this.lay_advance.add(
    new HeroStage({ scene: SCENE.altar, height: PASSAGE_HEIGHT, floor: PASSAGE_FLOOR }),
  );
  /**
   * Takes its x from the figure, so the light stays on the hero if the stage moves him.
   */
  readonly ani_up = this.stage.add(new Flash(LIGHT.advance, { x: this.stage.figure.x, y: PASSAGE_FLOOR, scale: 0.85 }));
  readonly gains = this.lay_advance.add(
    new StatisticsLines(texts.TEXT_ROLE_SXTS, { x: PAGE.x, y: CARDS_Y, width: 328 }),
  );
  readonly support = this.lay_advance.add(new Card(texts.TEXT_ROLE_ZZJC, { x: 374, y: CARDS_Y, width: 226 }));
  readonly lab_zhuZhanInfo = this.support.add(
    new Label(texts.TEXT_ROLE_ZZJC_INFO, { ...LOOK.note, size: 16, x: 14, y: 39 }),
  );
  readonly lab_curStatus = this.support.add(new Label('', { ...LOOK.value, size: 19, x: 22, y: 60, width: 190 }));
  readonly img_arrow = this.support.add(new Picture('tongyong/xiaojiantou_lv.png', { x: 22, y: 89, height: 18 }));
  readonly lab_nextStatus = this.support.add(
    new Label('', { ...LOOK.value, size: 19, color: COLOR.gain, x: 54, y: 85, width: 160 }),
  );
  readonly list_cost = this.lay_advance.add(new CostRow({ ...COSTS, title: texts.TEXT_ROLE_JJXH }));
  /**
   * Wrapped within the 128 of HINT. The page gives this label a tap that opens the picker.
   */
  readonly lab_clickChange = this.list_cost.add(
    new Label(texts.TEXT_ROLE_GENGHUAN, { ...LOOK.light, size: 19, ...HINT, y: 34, wrap: true }),
  );
  readonly lab_sameQuality = this.list_cost.add(
    new Label(texts.TEXT_ROLE_SAME_QUALITY, { ...LOOK.lightNote, size: 16, ...HINT, y: 88 }),
  );
  readonly btn_jinJie = this.lay_advance.add(new TextButton(texts.TEXT_ROLE_JINJIE, 'gold', MAIN_BUTTON));

  /** At +10, when a rebirth is due or the top is reached. */
  readonly lay_jinJie = this.add(new Box());
  readonly passage = this.lay_jinJie.add(new Passage({ x: PAGE.x, y: PAGE.y, scene: SCENE.heavens }));
  readonly rebirthGains = this.lay_jinJie.add(
    new StatisticsLines(texts.TEXT_ROLE_SXTS, { x: PAGE.x, y: CARDS_Y, width: PAGE.width }),
  );
  readonly list_zhuanSheng = this.lay_jinJie.add(new CostRow({ ...COSTS, title: texts.TEXT_ROLE_ZSXH }));
  /**
   * Starts without a text, because the wording depends on how many rebirths the hero has behind
   * him.
   */
  readonly btn_zhuanSheng = this.lay_jinJie.add(new TextButton('', 'gold', MAIN_BUTTON));
  /**
   * Covers the area of gains and costs from the same y, and therefore must not be visible together
   * with them.
   */
  readonly img_max2 = this.lay_jinJie.add(new LimitCard(texts.TEXT_ROLE_MAX, { y: CARDS_Y, height: 268 }));

  /**
   * Name and track belong to the view and not to a box, so they stay visible whichever box is
   * shown.
   */
  readonly names = this.add(new NameChange({ x: PAGE.x, y: PAGE.y + 248 }));
  readonly track = this.add(new AdvanceTrack({ x: PAGE.x, y: PAGE.y + 277 }));
  /**
   * Has no x here: the page sets it on drawing, depending on whether a main button stands beside
   * it.
   */
  readonly btn_back = this.add(new TextButton(TEXT_ROLE_TUIHUA, 'blue', { y: PAGE.buttonsY, height: 60 }));
}
