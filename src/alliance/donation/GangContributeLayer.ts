/*
 * Lets the player donate to the alliance in one of several tiers and collect boxes as the progress
 * grows. What it shows is derived from the donations store, the alliance's own data and the
 * player's VIP level and money; init forgets the old donations, then watches these and asks the
 * server. Three redraws split the work between the grade panel, the tier cards and the boxes, each
 * run when something it depends on changes. The methods that send a donation or a claim touch no
 * widget of the layer: the picture changes when the stores do.
 */
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TEXT_GANG_CONTRIBUTE_GET_ERROR_1, TEXT_GANG_CONTRIBUTE_GET_ERROR_2, TEXT_TASK_REWARD } from '@/core/texts';
import { Label, Picture, type Placement } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { MilestoneChests } from '@/ui/kit/MilestoneChests';
import { previewBox, showRules } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { GAINED, showBuyDiamond, showBuySilver, showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_GangContribute } from '@/ui/screens';
import { SCENE, TALL } from '../art';
import { CMD_GANG_BOX_GET, CMD_GANG_FINANCE_BUY, CMD_GANG_FINANCE_INFO, PAID_IN } from '../messages';
import { donationCost } from '../rules';
import { donations, ownGang } from '../state';
import { type DonationRow, gradeRow } from '../tables';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangContributeLayer: GangContributeLayer;
  }
}

/** Where the boxes stand along the bar. */
const BAR_STOPS = [0.2, 0.45, 0.75, 1];
/**
 * A pitch of 189 leaves 7 between cards. From x 40, a third card begins at 418 and ends at 600,
 * level with the right edge of the progress panel.
 */
const TIER = { width: 182, height: 346, pitch: 189 };
/**
 * Taken once, when the module loads, so gameData.game must exist by then. These are the stores and
 * not their values, which are read with get at the time of use.
 */
const { playerVipLv, diamondNum, silverNum, gangInfo } = gameData.game;

class TierCard extends Picture {
  /**
   * Both buttons lie in the same place, and show lets just one of them be seen.
   */
  private readonly place = { x: TIER.width / 2, y: 306, width: 160, height: 60 };
  readonly btn_get = this.add(new PriceButton('', 'gold', this.place));
  readonly fot_vip = this.add(new TextButton('', 'red', this.place));

  constructor(
    private readonly tier: DonationRow,
    place: Placement,
  ) {
    super('tongyong/card_framed.png', { ...place, width: TIER.width, height: TIER.height });
    const middle = { x: TIER.width / 2, anchor: 0.5 };
    const title = texts.TEXT_GANG_TIERS[tier.type - 1] ?? '';
    this.add(new Label(title, { ...LOOK.heading, size: 26, color: COLOR.cinnabar, ...middle, y: 32 }));
    this.add(new Picture(`lianmeng/juan_${tier.type}.png`, { ...middle, y: 104 }));
    const gains = [
      [texts.TEXT_GANG_CONTRIBUTE_LAB_1, tier.rewardexp],
      [texts.TEXT_GANG_CONTRIBUTE_LAB_2, tier.rewardstage],
      [texts.TEXT_GANG_CONTRIBUTE_LAB_3, tier.rewardcontribution],
      [texts.TEXT_GANG_CONTRIBUTE_LAB_8, tier.capital],
    ] as const;
    for (const [index, [caption, gain]] of gains.entries()) {
      const y = 176 + 27 * index;
      this.add(new Label(caption, { ...LOOK.note, x: 14, y, anchor: [0, 0.5] }));
      this.add(new Label(`+${gain}`, { ...LOOK.value, size: 18, color: COLOR.gain, x: 168, y, anchor: [1, 0.5] }));
    }
    this.btn_get.isExact = true;
    this.fot_vip.offer(`VIP${tier.vipcondition}`, 'red', () => showBuyDiamond(texts.TEXT_NO_VIP_TIP));
  }

  /** Without `donate` the player cannot now. */
  show(donate?: (tier: DonationRow) => void) {
    // A VIP level equal to the condition is enough. Below it the red button takes the place of the
    // buy button and leads to buying diamonds.
    this.fot_vip.visible = playerVipLv.get() < this.tier.vipcondition;
    this.btn_get.visible = !this.fot_vip.visible;
    // Without donate, the && hands offer undefined in place of a click handler, while the price is
    // still shown.
    this.btn_get.offer('', 'gold', donate && (() => donate(this.tier)));
    this.btn_get.showPrice(donationCost(this.tier));
  }
}

const gradeLine = (x: number, y: number, color: string) =>
  new Label('', { ...LOOK.light, size: 19, color, x, y, anchor: [0, 0.5] });

export class GangContributeLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ ...TALL, title: 'word/lm_juanxian.png', painting: SCENE.donation, help: true }),
  );
  private readonly grade = this.add(new Picture('tongyong/lacquer.png', { x: 34, y: 382, width: 572, height: 108 }));
  readonly lab_lv1 = this.grade.add(gradeLine(28, 22, COLOR.cream));
  readonly lab_jk1 = this.grade.add(gradeLine(28, 50, COLOR.cream));
  readonly img_next = this.grade.add(new Picture('tongyong/chevron.png', { x: 286, y: 36, anchor: 0.5 }));
  readonly lab_lv2 = this.grade.add(gradeLine(344, 22, COLOR.gold));
  readonly lab_jk2 = this.grade.add(gradeLine(344, 50, COLOR.gold));
  readonly lab_1 = this.grade.add(
    new Label(texts.TEXT_GANG_CONTRIBUTE_LAB_1, { ...LOOK.lightNote, size: 19, x: 28, y: 83, anchor: [0, 0.5] }),
  );
  readonly pro_exp = this.grade.add(new Bar('green', { x: 114, y: 71, width: 430, height: 24 }));
  private readonly tiers = tableRows(res.Json.JSON_unioncontribution).map((tier, index) =>
    this.add(new TierCard(tier, { name: `img_${tier.type}`, x: 40 + TIER.pitch * index, y: 496 })),
  );
  private readonly progress = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 848, width: 560, height: 142 }));
  readonly lab_rewards = this.progress.add(
    new Label(TEXT_TASK_REWARD, { ...LOOK.light, x: 16, y: 28, anchor: [0, 0.5] }),
  );
  readonly lab_first = this.progress.add(
    new Label(texts.TEXT_GANG_CONTRIBUTE_FIRST, { ...LOOK.lightNote, size: 17, x: 16, y: 58, anchor: [0, 0.5] }),
  );
  readonly lab_start = this.progress.add(new Label('0', { ...LOOK.scene, x: 148, y: 122, anchor: 0.5 }));
  readonly lab_pro = this.progress.add(
    new Label('', { ...LOOK.menu, size: 22, color: COLOR.gold, x: 16, y: 96, width: 118, anchor: [0, 0.5] }),
  );
  readonly pro_jx = this.progress.add(new MilestoneChests({ x: 142, y: 8, width: 404 }));

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    // What an earlier visit knew may be of another day, or another alliance.
    this.forget(donations);
    this.watchAll([donations, gangInfo], () => this.showGrade());
    // showTiers does not read the diamonds or silver itself; they are watched so that a change of
    // either runs showPrice again.
    this.watchAll([donations, playerVipLv, diamondNum, silverNum], () => this.showTiers());
    this.watch(donations, () => this.showBoxes());
    this.keepAskingFor(CMD_GANG_FINANCE_INFO, {}, { failed: showError });
  }

  protected override get details() {
    return [this.lab_first, this.lab_start, this.lab_pro, this.pro_jx, ...this.tiers.map(({ btn_get }) => btn_get)];
  }

  private showGrade() {
    const gang = ownGang()?.gang;
    // Two sources may know the grade, and the higher one counts: a record at 5 with the alliance
    // at 4 gives 5. A missing one counts as 0.
    const level = Math.max(donations.get()?.record.level ?? 0, gang?.level ?? 0);
    const [grade, next] = [gradeRow(level), gradeRow(level + 1)];
    // Until both the alliance and its grade row are found, the panel stays as it was.
    if (!gang || !grade) return;
    const { exp = 0 } = gang;
    // A grade with no exp to reach gets a bar of 0 out of 1, so that the maximum is not zero.
    // Otherwise the numbers pass unchanged, such as 300 out of 1200.
    this.pro_exp.show(grade.exp > 0 ? exp : 0, grade.exp || 1, `${exp}/${grade.exp}`);
    this.lab_lv1.text = texts.TEXT_GANG_CONTRIBUTE_LAB_6 + level;
    this.lab_jk1.text = texts.TEXT_GANG_CONTRIBUTE_LAB_5 + grade.capitalmax;
    // Past the last grade there is no next row, so a text of its own is shown and the line below
    // is cleared.
    this.lab_lv2.text = next ? texts.TEXT_GANG_CONTRIBUTE_LAB_6 + next.grade : texts.TEXT_GANG_CONTRIBUTE_LAB_7;
    this.lab_jk2.text = next ? texts.TEXT_GANG_CONTRIBUTE_LAB_5 + next.capitalmax : '';
  }

  private showTiers() {
    const known = donations.get();
    // Unknown donations are not the same as none made: before the first answer no card may donate.
    // Afterwards a record.info above 0 bars all tiers at once.
    const mayDonate = known !== undefined && !(known.record.info > 0);
    for (const card of this.tiers) card.show(mayDonate ? (tier) => this.donate(tier) : undefined);
  }

  private showBoxes() {
    // Before the first answer this draws progress 0 with no box claimed, and lab_first stays
    // hidden.
    const { record, claimed } = donations.get() ?? {};
    const progress = record?.progress ?? 0;
    this.lab_first.visible = record !== undefined && !(record.info > 0);
    const rows = tableRows(res.Json.JSON_unionstagereward);
    const boxes = rows.map((row) => ({
      goal: row.stagecondition,
      isClaimed: claimed?.includes(row.id) ?? false,
      // Each box is given both a claim and a preview; which one a click runs is left to pro_jx.
      claim: () => this.claim(row.id),
      preview: () => previewBox(row),
    }));
    this.pro_jx.show(boxes, progress, BAR_STOPS);
    this.lab_pro.text = texts.TEXT_GANG_CONTRIBUTE_LAB_2 + progress;
  }

  private donate({ type }: DonationRow) {
    this.ask(
      CMD_GANG_FINANCE_BUY,
      { type },
      {
        done: ({ rewards }) => showFloatRewardLayer(rewards),
        failed: showError,
        vipTooLow: says(texts.TEXT_GANG_CONTRIBUTE_BUY_ERROR_1),
        // Any currency other than silver leads to the diamond offer.
        cannotPay: ({ currency }) => (currency === PAID_IN.silver ? showBuySilver() : showBuyDiamond()),
        noAttempts: says(texts.TEXT_GANG_CONTRIBUTE_BUY_ERROR_2),
      },
    );
  }

  private claim(id: number) {
    const refusals = {
      claimed: says(TEXT_GANG_CONTRIBUTE_GET_ERROR_1),
      notYet: says(TEXT_GANG_CONTRIBUTE_GET_ERROR_2),
    };
    // refusals is spread after GAINED, so its texts win if both name the same outcome.
    this.ask(CMD_GANG_BOX_GET, { id }, { ...GAINED, ...refusals });
  }
}

screen(UI_Name_GangContribute, GangContributeLayer);
firstArt(UI_Name_GangContribute, () => [SCENE.donation]);
