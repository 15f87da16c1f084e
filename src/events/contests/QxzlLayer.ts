/*
 * Shows the warlords contest: a row of win chests above a grid of opponents, with side buttons for
 * a shop and the fight log. ContestView passes each record to updateUI, which refills the cards
 * and redraws the chests from the wins and the opened ids. A card's button goes through challenge
 * to fight, and a chest goes to claim; their replies open the fight popup and the reward window.
 * Buying attempts, refreshing and asking for info send their own commands with the shared
 * refusals.
 */
import { partyOf } from '@/battle/host/party';
import { formatNum } from '@/core/format';
import { duobaocishushangxian } from '@/core/formulas/limits';
import { type FightOf, fought } from '@/core/net';
import { TEXT_QXZL_BTN_LAB } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, List, Picture } from '@/engine';
import { TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { SHOPLAYER_TYPE } from '@/shop/goods/tabs';
import { askHolding } from '@/ui/askHolding';
import { showPromptBoard } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { MilestoneChests } from '@/ui/kit/MilestoneChests';
import { popUp } from '@/ui/kit/navigation';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PowerLine } from '@/ui/kit/PowerLine';
import { SideButton } from '@/ui/kit/SideButton';
import { showRewardLayer } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_QXZL_AddTimes,
  UI_Name_Qxzl,
  UI_Name_QxzlFight,
  UI_Name_QxzlLog,
  UI_Name_Shop,
} from '@/ui/screens';
import { PLAIN } from './art';
import { ContestView, OPPONENTS } from './ContestView';
import {
  CMD_QXZL_ADD_TIMES,
  CMD_QXZL_FIGHT,
  CMD_QXZL_INFO,
  CMD_QXZL_REFRESH,
  CMD_QXZL_REWARD,
  type Warlord,
  type WarlordsRecord,
} from './messages';
import { WARLORDS, WIN_CHESTS } from './rules';
import { warlords } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    QxzlLayer: QxzlLayer;
  }
}

const CARD = { width: 180, height: 222 };
const STAGE_HEIGHT = 130;

class WarlordCard extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', CARD));
  readonly img_bg1 = this.add(new Picture('tongyong/lacquer.png', { width: CARD.width, height: STAGE_HEIGHT }));
  private readonly rays = this.add(new Picture('res/ui/rays.png', { x: 90, y: 76, width: 140, anchor: 0.5 }));
  readonly power = this.add(new PowerLine({ x: 90, y: 24, width: 220, scale: 0.7 }));
  readonly head = this.add(new PlayerHead({ x: 90, y: 80, size: 84 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.row, size: 21, x: 8, y: STAGE_HEIGHT, width: 164, height: 28, align: 'center' }),
  );
  readonly btn_fight = this.add(new TextButton('', 'red', { x: 90, y: 188, width: 148, height: 56 }));

  /**
   * One argument carries the card's whole state. With a fight the rays show and the button takes
   * the first caption; without one the head is grey, the rays are gone and the second caption
   * stands on a button that has no action.
   */
  show({ name, power, head, vip }: Warlord, fight?: () => void) {
    this.power.show(formatNum(power));
    this.head.show(head, vip);
    this.head.grey = !fight;
    this.rays.visible = Boolean(fight);
    this.lab_name.text = name;
    this.btn_fight.offer(TEXT_QXZL_BTN_LAB[fight ? 0 : 1], 'red', fight, 'once');
  }
}

export class QxzlLayer extends ContestView<WarlordsRecord> {
  readonly record = warlords;
  private readonly hint = this.add(new Picture('tongyong/plate_soft.png', { x: 48, y: 160, width: 324, height: 40 }));
  readonly lab_1 = this.hint.add(
    new Label(texts.TEXT_QXZL_LAB_1, { ...LOOK.scene, x: 12, width: 304, height: 40, align: 'center' }),
  );
  readonly img_shop = this.add(
    new SideButton(texts.TEXT_QXZL_LAB_5, 'tongyong/tianyun.png', 'blue', { x: 466, y: 188 }),
  );
  readonly img_rizhi = this.add(
    new SideButton(texts.TEXT_QXZL_LAB_4, 'tongyong/m_renwutu.png', 'green', { x: 556, y: 188 }),
  );
  readonly chests = this.add(new MilestoneChests({ x: 64, y: 266, width: 516 }));
  /**
   * The cards fill the grid exactly: 3 × 180 + 2 × 10 = 560 wide, and two rows make 2 × 222 + 8 =
   * 452 high. A change to CARD or OPPONENTS upsets this sum.
   */
  readonly lst_items = this.add(new List(() => new WarlordCard(CARD), { ...OPPONENTS, y: 470, height: 452 }));

  constructor() {
    super({ title: 'word/qunxiongzhulu.png', painting: PLAIN, powerY: 436, most: duobaocishushangxian() });
  }

  override init() {
    // Draws the chests with no wins until a record arrives. It comes before super.init, which sets
    // up the watcher, so that it cannot overwrite chests drawn from a real record.
    this.showChests(0, []);
    super.init();
    btnAddClick(this.img_shop, () => popUp(UI_Name_Shop, SHOPLAYER_TYPE.TYPE_TIANYUN));
    btnAddClick(this.img_rizhi, () => popUp(UI_Name_QxzlLog));
    this.watch(TipRedPoints, () => {
      this.img_rizhi.img_red.visible = getIsRed(TIP_TYPE.TYPE_QXZL_LOG);
    });
  }

  sendBuyTimeCmd(num: number) {
    this.ask(CMD_QXZL_ADD_TIMES, { num }, this.refusals);
  }

  protected sendInfoCmd() {
    this.ask(CMD_QXZL_INFO, {}, this.refusals);
  }

  /**
   * Unlike the plunder's refresh, this one asks for confirmation first, and the command goes out
   * only on OK.
   */
  protected refresh() {
    showPromptBoard(texts.TEXT_QXZL_REFRESH_TIP, { onOk: () => this.ask(CMD_QXZL_REFRESH, {}, this.refusals) });
  }

  protected openTimes() {
    popUp(UI_Name_QXZL_AddTimes, this);
  }

  /**
   * At most WARLORDS opponents are shown, whatever the length of the match list; a shorter list
   * gives fewer cards.
   */
  protected updateUI({ match, winnum, gettedbox }: WarlordsRecord) {
    this.lst_items.fill(match.slice(0, WARLORDS), (card, foe) =>
      card.show(
        foe,
        this.challenge(foe, () => this.fight(foe)),
      ),
    );
    this.showChests(winnum, gettedbox);
  }

  /**
   * Captions are matched to chests by position, so TEXT_QXZL_LAB_BOX must keep the order of
   * WIN_CHESTS. Whether a chest is claimed goes by id, so the order of the opened list does not
   * matter.
   */
  private showChests(wins: number, opened: readonly number[]) {
    const chests = WIN_CHESTS.map(({ id, wins: goal }, index) => ({
      goal,
      caption: texts.TEXT_QXZL_LAB_BOX[index],
      isClaimed: opened.includes(id),
      // Each chest keeps its own id in the closure, and that id, not its position, is what the
      // claim sends.
      claim: () => this.claim(id),
    }));
    this.chests.show(chests, wins);
  }

  /**
   * The reply handler only shows the rewards. The chest is redrawn as claimed when a record with
   * its id in gettedbox reaches updateUI.
   */
  private claim(chest: number) {
    this.ask(CMD_QXZL_REWARD, { chest }, { ...this.refusals, done: ({ rewards }) => showRewardLayer(rewards) });
  }

  /**
   * The whole opponent is kept for the popup, where partyOf builds the right side from him and his
   * level; the command itself needs just his index.
   */
  private fight(foe: Warlord) {
    const show = ({ outcome, script, display }: FightOf<typeof CMD_QXZL_FIGHT>) =>
      popUp(UI_Name_QxzlFight, { won: outcome === 'won', script, right: partyOf(foe, foe.lv), rewards: display });
    askHolding(this, CMD_QXZL_FIGHT, { index: foe.index }, { ...this.fightRefusals, ...fought(show) });
  }
}

screen(UI_Name_Qxzl, QxzlLayer);
// The chest animation is listed with the background because the chests are drawn as soon as init
// runs.
firstArt(UI_Name_Qxzl, () => [PLAIN, 'res/ani/effect_ui/baoxiang.ani']);
