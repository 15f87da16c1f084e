/*
 * Shows the strongest alliance with its leader, and lets the player worship there and open a chest
 * for each of three days. Its data comes in two ways: the champion arrives with the answer to
 * CMD_GANG_BEST_INFO and is drawn once by updateGangInfo, while the player's own progress is kept
 * in gameData.bestGang and drawn by updateUI whenever it changes. Worshipping and claiming only
 * send requests; state.ts writes their replies to bestGang, and the watch set up in init redraws
 * from there.
 */
import { bestHeroOf } from '@/core/heroes/bestHero';
import { NONE } from '@/core/numbers';
import { TEXT_GANG_CONTRIBUTE_GET_ERROR_1, TEXT_GANG_CONTRIBUTE_GET_ERROR_2 } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { getVipSkin } from '@/ui/kit/badges';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Chest } from '@/ui/kit/MilestoneChests';
import { previewBox, showRules } from '@/ui/kit/navigation';
import { turningLight } from '@/ui/kit/popupParts';
import { addRedDot } from '@/ui/kit/redDot';
import { closing } from '@/ui/kit/refusals';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_GangBest } from '@/ui/screens';
import { SCENE, TALL } from '../art';
import { CMD_GANG_BEST_INFO, CMD_GANG_BEST_REWARD, CMD_GANG_BEST_WORKSHIP, type StrongestGang } from '../messages';
import { WORSHIP_BOX } from '../rules';
import { worshipBoxRow } from '../tables';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBestLayer: GangBestLayer;
  }
}

/**
 * One chest is made for each entry, so the length of this list sets how many there are.
 */
const DAYS = [texts.TEXT_GANG_BEST_LAB_2, texts.TEXT_GANG_BEST_LAB_3, texts.TEXT_GANG_BEST_LAB_4];
/**
 * Centres a part on x 320. An x written after the spread replaces it, as the badge and the name
 * beside it do.
 */
const middle = (y: number) => ({ x: 320, y, anchor: 0.5 });

export class GangBestLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ ...TALL, title: 'word/lm_zuiqiang.png', painting: SCENE.strongest, help: true }),
  );
  /**
   * Holds all that depends on the champion, and stays hidden until the answer has filled it, so no
   * empty banner or name plate shows.
   */
  readonly img_hero0 = this.add(new Box({ visible: false }));
  readonly ani_tx = this.img_hero0.add(turningLight({ x: 320, y: 430, scale: 0.8, alpha: 0.8 }));
  readonly img_hero = this.img_hero0.add(new HeroFigure({ x: 320, y: 572, scale: 1.6, playful: true }));
  readonly img_gang = this.img_hero0.add(
    new Picture('tongyong/band_red.png', { ...middle(236), width: 440, height: 62 }),
  );
  readonly lab_gang = this.img_hero0.add(new Label('', { ...LOOK.name, size: 44, ...middle(234) }));
  readonly img_name = this.img_hero0.add(
    new Picture('tongyong/hongdi.png', { ...middle(634), width: 300, height: 46 }),
  );
  readonly img_vip = this.img_hero0.add(new Picture('', { ...middle(634), x: 226 }));
  readonly lab_name = this.img_hero0.add(
    new Label('', { ...LOOK.plaque, ...middle(634), x: 364, width: 184, align: 'center' }),
  );

  readonly img_boxes = this.add(new Picture('tongyong/lacquer.png', { x: 34, y: 682, width: 572, height: 200 }));
  readonly lab_6 = this.add(
    new Label(texts.TEXT_GANG_BEST_LAB_6, { ...LOOK.light, color: COLOR.gold, ...middle(710) }),
  );
  /**
   * The chests stand at x 150, 320 and 490, the second one in the middle of the dialog.
   */
  private readonly chests = DAYS.map((_, day) =>
    this.add(new Chest({ name: `img_${day}`, ...middle(782), x: 150 + 170 * day, width: 76, height: 76, scale: 1.3 })),
  );
  readonly btn_mb = this.add(new TextButton('', 'gold', { x: 320, y: 919, width: 240, height: 62 }));
  readonly img_red = addRedDot(this.btn_mb);
  readonly lab_1 = this.add(new Label(texts.TEXT_GANG_BEST_LAB_1, { ...LOOK.note, ...middle(968) }));

  /**
   * Shared by the three requests, each of which spreads it first and adds its own outcomes.
   */
  private readonly refusals = {
    failed: showError,
    locked: closing(this, says(texts.TEXT_GANG_BEST_WORKSHIP_ERROR_1)),
  };

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    // The chest is 76 high, so 94 puts its label below it.
    for (const chest of this.chests) chest.lab_box.y = 94;
    this.watch(gameData.bestGang, () => this.updateUI());
    const answers = {
      ...this.refusals,
      done: ({ strongest }: { strongest: StrongestGang }) => this.updateGangInfo(strongest),
    };
    this.keepAskingFor(CMD_GANG_BEST_INFO, {}, answers);
  }

  /** The champion appears with the answer, and the server tells of the rest by itself. */
  protected override get details() {
    return [];
  }

  private updateUI() {
    const { getDay, canMobai, json } = gameData.bestGang.get();
    // NONE as the day closes the dialog, and the return keeps the rest from being drawn on it.
    if (getDay === NONE) return this.close();
    const boxes = json?.array ?? [];
    // Without canMobai the button keeps its place but has no handler, and its text changes to the
    // second one in the list.
    this.btn_mb.offer(
      texts.TEXT_GANG_BEST_BTN_LAB[canMobai ? 0 : 1],
      'gold',
      canMobai ? () => this.mobai() : undefined,
      'once',
    );
    this.img_red.visible = canMobai;
    for (const [index, chest] of this.chests.entries()) {
      // The array has one entry for each box reached so far. With two entries of which only the
      // second is ready, chest 0 is claimed, chest 1 is not, and chest 2 lies beyond the array, so
      // it counts as unclaimed, with a goal of 3 against a progress of 2.
      const isClaimed = index < boxes.length && boxes[index] !== WORSHIP_BOX.ready;
      // The row is looked up when the preview is opened. If there is none, empty lists take its
      // place, so previewBox still gets a row of the right shape.
      const preview = () => previewBox(worshipBoxRow(index) ?? { rewardtype: [], rewardid: [], rewardnum: [] });
      chest.show({ goal: index + 1, isClaimed, claim: () => this.getBox(index), preview }, boxes.length);
      chest.lab_box.text = DAYS[index] ?? '';
    }
  }

  private updateGangInfo({ name, ownname, ownervip, ownerhero }: StrongestGang) {
    this.img_hero0.visible = true;
    this.lab_gang.text = name;
    this.lab_name.text = ownname;
    this.img_vip.skin = getVipSkin(ownervip);
    this.img_hero.show(bestHeroOf(ownerhero).heroid);
  }

  private mobai() {
    const answers = {
      // Only the hero's performance is started here. The button and the chests follow from the
      // bestGang that state.ts sets for the same reply.
      done: () => this.img_hero.perform('ani_skill'),
      worshipped: says(texts.TEXT_GANG_BEST_WORKSHIP_ERROR_2),
    };
    this.ask(CMD_GANG_BEST_WORKSHIP, {}, { ...this.refusals, ...answers });
  }

  /**
   * The request sends the index counted from 0, whereas worshipBoxRow looks for the day counted
   * from 1: the first chest is index 0 and day 1.
   */
  private getBox(index: number) {
    const refusals = {
      ...this.refusals,
      claimed: says(TEXT_GANG_CONTRIBUTE_GET_ERROR_1),
      notYet: says(TEXT_GANG_CONTRIBUTE_GET_ERROR_2),
    };
    this.ask(CMD_GANG_BEST_REWARD, { index }, { ...refusals, done: ({ rewards }) => showRewardLayer(rewards) });
  }
}

screen(UI_Name_GangBest, GangBestLayer);
// The champion's hero is not listed, since it is known only from the answer.
firstArt(UI_Name_GangBest, () => [SCENE.strongest]);
