/*
 * Shows the player's head, level, power, experience and two currencies, and leads from them to the
 * settings, the welfare page and recharging. The constructor binds the presses once and then
 * watches the session values, each of which rewrites its own part of the bar. GameConfig.isCanPay
 * decides whether the recharge button is there, and together with ActStatus whether the triple
 * mark lies on it.
 */
import { ACTIONLAYER_TYPE, ACTIONLIST_TYPE } from '@/core/activityKinds';
import { GameConfig } from '@/core/config';
import { formatNum } from '@/core/format';
import { knownLevelCost } from '@/core/levels';
import { Box, Button, Digits, hastenOnPress, Label, Picture, Timeline } from '@/engine';
import { ActStatus, gameData } from '@/session';
import { getIsActOpen } from '@/session/redPoints';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { Bar } from '@/ui/kit/Bar';
import { getImgByJson, getVipSkin } from '@/ui/kit/badges';
import { btnAddClick } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { goTo, openGameChongZhi } from '@/ui/kit/navigation';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { firstArtOf, UI_Name_ActionBg, UI_Name_Setting, View } from '@/ui/screens';
import { artBehind } from '../openEntry';
import { addShine } from '../shine';
import { experienceShown } from './experience';

const { game, player } = gameData;
/**
 * Shared by two copies of the mark that lie exactly on each other; the additive one above gives
 * the pulse.
 */
const TRIPLE_MARK = { x: 611, y: 28, width: 50, anchor: 0.5 };

/** A currency on its plate. All of it is the button that leads to more. */
class Counter extends Box {
  readonly fot_num: Digits;
  readonly img_plus: Picture;

  constructor(icon: string, x: number, width: number) {
    // The parameter x is the left edge, but the box is placed by its middle: the silver counter,
    // at 268 and 176 wide, gets its centre at 356.
    super({ x: x + width / 2, y: 76, width, height: 44, anchor: 0.5 });
    // Dividing by the scale cancels it for the width: in a counter of 176 the plate still takes
    // 152 on the screen, with its frame drawn at 0.7.
    this.add(new Picture('tongyong/plate.png', { x: 14, y: 5, width: (width - 24) / 0.7, height: 44, scale: 0.7 }));
    this.add(new Picture(icon, { x: 16, y: 20, width: 38, anchor: 0.5 }));
    // The 70 leaves room for the icon and the plus: in a counter of 176 the digits get 106 and end
    // at 144, before the plus centred at 163.
    const digits = { x: 38, y: 7, width: width - 70, height: 26, align: 'right' } as const;
    this.fot_num = this.add(new Digits(NORMAL_NUM, digits));
    this.img_plus = this.add(new Picture('tongyong/plus_small.png', { x: width - 13, y: 20, anchor: 0.5 }));
  }
}

/** The head bar: who the player is and what he owns. */
export class TopMenuUI extends View {
  readonly img_bar = this.add(new Picture('tongyong/bar_top.png'));
  readonly img_head = this.add(new PlayerHead({ x: 58, y: 57, size: 102 }));
  readonly img_lv = this.add(new Picture('tongyong/mirror_small.png', { x: 58, y: 109, width: 42, anchor: 0.5 }));
  readonly lab_lv = this.add(new Label('', { ...LOOK.amount, x: 58, y: 108, width: 30, anchor: 0.5, align: 'center' }));
  readonly img_fight = this.add(new Picture('tongyong/plate.png', { x: 116, y: 9, width: 320, height: 42 }));
  readonly img_word = this.add(new Picture('word/zhanli.png', { x: 160, y: 29, height: 40, anchor: 0.5 }));
  readonly fot_fight = this.add(
    new Digits('res/huangshuzi.png', { x: 200, y: 5, width: 222, height: 49, align: 'center' }),
  );
  readonly pro_exp = this.add(new Bar('blue', { x: 118, y: 63, width: 142, height: 22 }));
  /**
   * A second name for the bar's own label, not another label. setLvExp writes its text through
   * pro_exp.show.
   */
  readonly lab_exp = this.pro_exp.lab_text;
  readonly img_silver = this.add(new Counter('tongyong/yinbi.png', 268, 176));
  readonly fot_silver = this.img_silver.fot_num;
  readonly img_charge = this.add(new Counter('tongyong/yuanbao.png', 452, 180));
  readonly fot_diamond = this.img_charge.fot_num;
  readonly btn_charge2 = this.add(new Button('tongyong/anniu3b.png', { x: 540, y: 30, width: 184, height: 48 }));
  readonly img_vip = this.btn_charge2.add(new Picture('', { x: 50, y: 22, anchor: 0.5 }));
  readonly img_chongzhi = this.btn_charge2.add(new Picture('word/chongzhi.png', { x: 130, y: 22, anchor: 0.5 }));
  readonly img_trible1 = this.add(new Picture('tongyong/xianshi3bei.png', TRIPLE_MARK));
  readonly img_trible2 = this.add(new Picture('tongyong/xianshi3bei.png', { ...TRIPLE_MARK, additive: true }));

  constructor() {
    super({ name: 'TopMenuUI' });
    this.enableRenderGroup();
    // Mirrors the picture left to right inside its frame.
    this.img_head.img_head.scaleX = -1;
    this.bindButtons();
    addShine(this.btn_charge2, 0);
    addShine(this.img_fight, 3);
    new Timeline(this, 24).track(this.img_trible2, { alpha: { 0: 0, 15: 0.4, 30: 0 } }).play({ loop: true });

    this.watch(player.playerPic, (avatar) => (this.img_head.img_head.skin = getImgByJson(avatar)));
    // Watched together, since the level decides the cost against which the experience is measured.
    this.watchAll([game.playerLv, game.playerExp], () => this.setLvExp());
    this.watch(game.fightValue, (power) => (this.fot_fight.value = power));
    this.watch(game.silverNum, (silver) => (this.fot_silver.value = formatNum(silver)));
    this.watch(game.diamondNum, (diamonds) => (this.fot_diamond.value = formatNum(diamonds)));
    this.watch(game.playerVipLv, (level) => (this.img_vip.skin = getVipSkin(level)));
    this.watch(ActStatus, () => this.updateAct());
  }

  private bindButtons() {
    btnAddClick(this.img_head, () => goTo(UI_Name_Setting));
    hastenOnPress(this.img_head, () => firstArtOf(UI_Name_Setting));
    // Bound whether or not payment is possible, as it leads to an activity page and not to
    // recharging.
    btnAddClick(this.img_silver, () =>
      goTo(UI_Name_ActionBg, ACTIONLAYER_TYPE.TYPE_WELFARE, ACTIONLIST_TYPE.TYPE_银币),
    );
    btnAddClick(this.btn_charge2, openGameChongZhi);
    btnAddClick(this.img_trible1, openGameChongZhi);
    // Without payment the counter remains a plain display: no press is bound to it, and its plus
    // is hidden below.
    if (GameConfig.isCanPay) btnAddClick(this.img_charge, openGameChongZhi);
    hastenOnPress(this.btn_charge2, () => artBehind({ opens: 'recharge' }));
    this.btn_charge2.visible = this.img_charge.img_plus.visible = GameConfig.isCanPay;
  }

  private setLvExp() {
    const level = game.playerLv.get();
    const cost = knownLevelCost(level);
    this.lab_lv.text = level;
    // With no known cost the level has already been renewed, but the bar keeps what it showed
    // before.
    if (cost === undefined) return;
    const { share, text } = experienceShown(game.playerExp.get(), cost);
    // The share is already a fraction, so the maximum is 1. An experience of 6000 at a cost of
    // 5000 passes 1.2 and the text 120.0%.
    this.pro_exp.show(share, 1, text);
  }

  private updateAct() {
    // Both conditions are needed: where payment is off, the button under the mark is hidden, and
    // an open event must not leave the mark standing alone.
    const isTripled = GameConfig.isCanPay && getIsActOpen(ACTIONLIST_TYPE.TYPE_充值三倍);
    this.img_trible1.visible = this.img_trible2.visible = isTripled;
    // The button's own words move closer together to make room for the mark.
    this.img_vip.scale.set(isTripled ? 0.8 : 1);
    // Together with the next line this brings the two centres from 80 apart (50 and 130) to 65
    // apart (44 and 109).
    this.img_vip.x = isTripled ? 44 : 50;
    this.img_chongzhi.x = isTripled ? 109 : 130;
  }
}
