/*
 * Shows the level rush as a banner with a countdown above a list of cards, one for each row of
 * `JSON_toattack`. The layer redraws from `gameData.xscjInfo` and the player's level, and a card
 * works out what to show from its row, the claimed ids and that level. A tap on a card's button
 * sends `CMD_ACT_XSCJ_GET`. The rewards in the answer are shown from here, while the new state in
 * it reaches the cards by way of `gameData.xscjInfo`, which `state.ts` fills.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { SECOND } from '@/core/clock';
import { res } from '@/core/res';
import { claimState } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import * as common from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { Box, FrameAnimation, Label, Picture, RichText } from '@/engine';
import { gameData } from '@/session';
import { COLOR_FONT_ON_DARK, LOCK_PATH } from '@/ui/displayConstants';
import { says, showError } from '@/ui/feedback';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { closing } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_XSCJ } from '@/ui/screens';
import { PAINTING } from './art';
import { CONTENT, EventDialog } from './EventDialog';
import { CMD_ACT_XSCJ_GET } from './messages';
import type { LevelRushRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    /**
     * Known to the type checker only and gone at run time, so the `screen` call at the end is
     * needed as well.
     */
    XSCJLayer: XSCJLayer;
  }
}

const { x, width } = CONTENT;
const GLOW = 'res/ani/effect_ui/nvjiangguang.ani';
const RED_QUALITY = 6;
const WORDS = { x: 208, width: 308 };
/**
 * The story starts at 77 on a card 208 high, so 122 lets it end at 199 and leaves 9 below it.
 */
const STORY_HEIGHT = 122;

class HeroCard extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly img_niche = this.add(new Picture(PAINTING.niche, { x: 12, y: 12 }));
  readonly ani_effect = this.add(new FrameAnimation(GLOW, { x: 104, y: 100, play: false }));
  readonly hero = this.add(new HeroFigure({ x: 104, y: 172, scale: 0.88 }));
  readonly img_tag = this.add(new Picture('tongyong/tag.png', { x: 44, y: 166, width: 120, height: 26 }));
  readonly lab_name = this.img_tag.add(new Label('', { ...LOOK.light, width: 120, height: 26, align: 'center' }));
  readonly html_des = this.add(new RichText('', { x: WORDS.x, y: 12, width: 170, height: 50, valign: 'middle' }));
  readonly img_line = this.add(new Picture('tongyong/divider.png', { ...WORDS, y: 71, height: 2 }));
  readonly html_des2 = this.add(new RichText('', { ...WORDS, y: 77, leading: 3 }));
  readonly btn_get = this.add(
    new ClaimButton({
      x: this.width - 78,
      y: 35,
      height: 56,
      words: { claimable: texts.TEXT_XSCJ_LAB_3, claimed: texts.TEXT_XSCJ_LAB_4 },
    }),
  );
  readonly img_red = addRedDot(this.btn_get);
  readonly img_lock = this.add(new Picture(LOCK_PATH, { x: this.width - 40, y: 38, height: 40, anchor: 0.5 }));

  /**
   * Sets visibility, skin and animation outright for either case, so a card can be shown again
   * after a claim or a new level without traces of its former state.
   */
  show(row: LevelRushRow, isClaimed: boolean, claim: () => void) {
    // Reaching `fref` exactly is enough: a row with 30 opens on level 30.
    const state = claimState(isClaimed, gameData.game.playerLv.get() >= row.fref);
    const hero = this.hero.show(row.rewardid);
    this.lab_name.text = hero?.name ?? '';
    // Without a hero the quality counts as 0, and a quality that has no colour of its own gets
    // cream.
    this.lab_name.color = COLOR_FONT_ON_DARK[hero?.quality ?? 0] ?? COLOR.cream;
    this.ani_effect.play(hero?.quality === RED_QUALITY ? 'ani2' : 'ani1', { loop: true });
    this.html_des.html = row.description1;
    this.html_des2.html = row.herodes;
    // Shrinks a long story to fit and leaves a short one alone: a height of 160 gives 122 / 160 =
    // 0.76, a height of 100 gives 1.22, which is cut to 1. The text has to be set before its
    // height is read.
    this.html_des2.scale.set(Math.min(1, STORY_HEIGHT / this.html_des2.textHeight));
    this.img_bg.skin = cardSkin(state === 'claimable');
    this.btn_get.show(state, claim);
    this.btn_get.visible = state !== 'notYet';
    // Lock and button share the right edge of the card, so exactly one of them is visible.
    this.img_lock.visible = !this.btn_get.visible;
    this.img_red.visible = state === 'claimable';
  }
}

/** The level rush. The main screen has asked for its state. */
export class XSCJLayer extends EventDialog {
  readonly img_banner = this.add(new Picture(PAINTING.levelRush, { x, y: CONTENT.y }));
  readonly lab_pitch = this.img_banner.add(new Label(texts.TEXT_XSCJ_PITCH, { ...LOOK.name, size: 44, x: 22, y: 14 }));
  readonly lab_time = this.img_banner.add(
    new Countdown({
      ...LOOK.scene,
      color: COLOR.gold,
      x: 22,
      y: 80,
      words: (left) => texts.TEXT_XSCJ_LAB_2 + time2Str2(left),
    }),
  );
  readonly lst_reward = this.add(
    new WellList((room) => new HeroCard({ width: room, height: 208 }), { x, y: 314, width, height: 656 }),
  );

  constructor() {
    super(ACTIONLIST_TYPE.TYPE_限时冲级, texts.TEXT_XSCJ_LAB_1);
  }

  override init() {
    this.lab_time.onEnd = () => this.close();
    // The level is watched too, because reaching a row's level makes it claimable without any news
    // of the rush itself.
    this.watchAll([gameData.xscjInfo, gameData.game.playerLv], () => this.updateUI());
  }

  private updateUI() {
    const rush = gameData.xscjInfo.get();
    if (!rush) return this.close();
    // The countdown runs out one second before `end`, and `onEnd` then closes the layer.
    this.lab_time.until = rush.end - SECOND;
    // The claimed ids are turned into numbers first, as `includes` compares strictly and '3' would
    // not match the id 3.
    this.lst_reward.fill(tableRows(res.Json.JSON_toattack), (card, row) =>
      card.show(row, rush.array?.map(Number).includes(row.id), () => this.getReward(row.id)),
    );
  }

  private getReward(id: number) {
    this.ask(
      CMD_ACT_XSCJ_GET,
      { id },
      {
        // Only the rewards are dealt with here. The card turns to claimed once `state.ts` has
        // stored the `rush` of the same answer and the watcher in `init` runs.
        done: ({ rewards }) => showRewardLayer(rewards, true),
        failed: showError,
        claimed: says(common.TEXT_ZHXY_SHOP_GET_ERROR_3),
        closed: closing(this, says(common.TEXT_ZHXY_SHOP_GET_ERROR_1)),
        notYet: says(common.TEXT_GANG_CONTRIBUTE_GET_ERROR_2),
      },
    );
  }
}
screen(UI_Name_XSCJ, XSCJLayer);
firstArt(UI_Name_XSCJ, () => [PAINTING.levelRush, PAINTING.niche]);
