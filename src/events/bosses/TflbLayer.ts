/*
 * Runs the window of the fight against Lü Bu: attacking, claiming the chest, and cheering, which
 * raises a bonus for a price. The record `lvBu` feeds the watcher that shows the cheer button and
 * the bonus, while name and figure are fixed and set once in `init`. Most requests share one table
 * of refusals; the attack has its own and borrows a single entry from it.
 */
import { expectGiant } from '@/battle/host/expectFight';
import { FIGHT_TYPE } from '@/battle/kinds';
import { formatRich } from '@/core/format';
import { type FightOf, fought, silent } from '@/core/net';
import { TEXT_TFLB_FIGHT_ERROR_1, TEXT_TFLB_FIGHT_ERROR_2 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { FrameAnimation, Label, Picture } from '@/engine';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showPromptBoard } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { CircleEffectLayer } from '@/ui/kit/CircleEffectLayer';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { backToHub, popUp } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { SideButton } from '@/ui/kit/SideButton';
import { showBuyDiamond } from '@/ui/rewards';
import { firstArt, screen, UI_Name_PDPL_Fight, UI_Name_Shop, UI_Name_Tflb, UI_Name_TflbReward } from '@/ui/screens';
import { HULAO_GATE, LV_BU_ART, LV_BU_FIGURE } from './art';
import { FEET, SIDE } from './BossView';
import { CMD_TFLB_FIGHT, CMD_TFLB_GUWU, CMD_TFLB_INFO, CMD_TFLB_REWARD } from './messages';
import { TFLB_UI_TYPE } from './standing';
import { lvBu } from './state';
import { TimedBossView } from './TimedBossView';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TflbLayer: TflbLayer;
  }
}

type Fought = FightOf<typeof CMD_TFLB_FIGHT>;

/**
 * Serves both as the name on the life bar and as the right-hand side of the fight.
 */
const LV_BU = { name: texts.TEXT_TFLB_HERO_NAME, icon: 'tx/tx_lvbu.png' };
const CHEER = { x: FEET.x, y: 420 };

export class TflbLayer extends TimedBossView {
  readonly btn_shop = this.img_top.add(
    new SideButton(texts.TEXT_BWZQ_BTN_LAB_1, 'tongyong/wushuangbi.png', 'blue', { x: SIDE.right, y: SIDE.middle }),
  );
  readonly btn_reward = this.img_top.add(
    new SideButton(texts.TEXT_BWZQ_BTN_LAB_3, 'tongyong/beibao.png', 'gold', { x: SIDE.right, y: SIDE.lower }),
  );
  readonly btn_boxReward = this.img_top.add(
    new SideButton(texts.TEXT_CHEER, 'tongyong/guwu.png', 'red', { x: SIDE.left, y: SIDE.lower }),
  );
  readonly img_guwubg = this.img_top.add(
    new Picture('tongyong/heidi1.png', { ...CHEER, width: 280, height: 32, anchor: 0.5 }),
  );
  readonly lab_1 = this.img_guwubg.add(new Label(texts.TEXT_TFLB_LAB_1, { ...LOOK.scene, x: 68, height: 32 }));
  readonly lab_guwu = this.img_guwubg.add(new Label('', { ...LOOK.scene, color: COLOR.gold, x: 166, height: 32 }));
  /**
   * Stays hidden until a cheer has succeeded, and hides again after playing.
   */
  readonly ani_1 = this.img_top.add(
    new FrameAnimation('res/ani/effect_ui/shengji.ani', { ...CHEER, y: CHEER.y - 50, play: false, visible: false }),
  );
  /**
   * Shared by the requests for information, cheering and claiming. Each spreads it first and adds
   * its own `done`, so the table itself is never changed.
   */
  private readonly refusals = {
    failed: silent,
    noDiamonds: showBuyDiamond,
    limit: says(texts.TEXT_TFLB_ERROR_1),
    closed: says(texts.TEXT_TFLB_ERROR_2),
    noChest: says(texts.TEXT_TFLB_ERROR_3),
    levelTooLow: closing(this, REFUSAL.levelTooLow),
  };

  constructor() {
    super('word/taofalvbu.png', HULAO_GATE);
  }

  override init() {
    const { btn_boxReward: cheer } = this;
    this.lab_name.text = LV_BU.name;
    this.ani_hero.source = LV_BU_FIGURE;
    // Clear of the strip with the bonus, and of the clock.
    this.img_ani.y = CHEER.y - 20;
    // A little smaller than the base class's 1.65. The feet now stand at 400 instead of 424, just
    // above the strip, whose top edge is at 420 - 16 = 404.
    this.ani_hero.scale.set(1.54);
    cheer.add(new CircleEffectLayer(cheer.width / 2, cheer.height / 2, 1.15));
    btnAddClick(cheer, () => this.offerCheer());
    btnAddClick(this.btn_shop, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_WUSHUANG));
    // The player's standing is read at the click, so the reward window gets the present one and
    // not that of the time of `init`.
    btnAddClick(this.btn_reward, () => popUp(UI_Name_TflbReward, { own: lvBu.get()?.own }));
    this.keepShowing(lvBu, TIP_TYPE.TYPE_TFLB_OPEN, TIP_TYPE.TYPE_TFLB_REWARD);
    this.watch(lvBu, (event) => {
      // Cheering is offered, and its bonus shown, only while the event is in this one state;
      // without a record both are hidden.
      cheer.visible = this.img_guwubg.visible = event?.uiType === TFLB_UI_TYPE.TYPE_已开启;
      this.lab_guwu.text = `${event?.cheerPercent ?? 0}%`;
    });
    expectGiant(this, LV_BU_FIGURE);
  }

  /**
   * Closing leads back to the hub instead of doing what the base class does.
   */
  override closeDialog() {
    backToHub();
  }

  sendInfoCmd() {
    this.ask(CMD_TFLB_INFO, {}, this.refusals);
  }

  protected attack() {
    // The share arrives in hundredths of a percent, so 1250 becomes 12.5 for the fight window.
    const show = ({ script, npcs, rewards, totalDamage, share }: Fought) => {
      const setting = { fight: FIGHT_TYPE.TYPE_TFLB, title: 'word/taofalvbu1.png', right: LV_BU };
      popUp(UI_Name_PDPL_Fight, { ...setting, script, npcs, rewards, totalDamage, percent: share / 100 });
    };
    const gone = says(TEXT_TFLB_FIGHT_ERROR_2);
    // Unlike the shared table, a plain failure shows its error here and goes through `closing`
    // with this screen.
    const refusals = {
      failed: closing(this, showError),
      cooling: says(TEXT_TFLB_FIGHT_ERROR_1),
      levelTooLow: this.refusals.levelTooLow,
    };
    // `outdated` comes last, so it wins over an entry of the same name that `fought` might bring.
    askHolding(this, CMD_TFLB_FIGHT, {}, { ...refusals, ...fought(show), outdated: gone });
  }

  protected claim() {
    // The rewards are handed to the chest, which is opened only after the server has granted the
    // claim.
    this.till.ask(CMD_TFLB_REWARD, {}, { ...this.refusals, done: ({ rewards }) => this.openChest(rewards) });
  }

  private offerCheer() {
    const { ani_1 } = this;
    // The three pieces are joined before formatting, so the price is filled in wherever its mark
    // stands in the whole text.
    const question = texts.TEXT_TFLB_GUWU_1 + texts.TEXT_TFLB_GUWU_2 + texts.TEXT_TFLB_GUWU_3;
    // Runs on the server's answer, not on the click, so a refused cheer shows its message and no
    // effect.
    const cheered = () => {
      ani_1.visible = true;
      ani_1.play(undefined, { done: () => (ani_1.visible = false) });
    };
    // The price comes from the record at the moment of asking, and is 0 when there is none.
    // Nothing is sent unless the player agrees.
    showPromptBoard(formatRich(question, lvBu.get()?.cheerPrice ?? 0), {
      onOk: () => this.ask(CMD_TFLB_GUWU, {}, { ...this.refusals, done: cheered }),
    });
  }
}
// Both registrations take effect on loading the module; the second names the art to be fetched
// first for this screen.
screen(UI_Name_Tflb, TflbLayer);
firstArt(UI_Name_Tflb, () => LV_BU_ART);
