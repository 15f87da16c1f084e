/*
 * Lets the player turn many materials of one quality into the next quality at once. Selecting a
 * tab asks the server how many the player has of each quality; `selectStar` then proposes the
 * largest possible number, `drawOffer` shows its price and result, and `buttonMix` sends it. All
 * of these share the counts in `owned` and the chosen `quality`. After a success the counts are
 * corrected here and the proposal is made again, without another question to the server.
 */
import { ANY_QUALITY, ITEM, MIX_TYPE, type QualityCount } from '@/core/bag/entries';
import { CMD_BAG_HERO_LVUP } from '@/core/bag/messages';
import { format } from '@/core/format';
import { itemsOf, type Reward, silver } from '@/core/rewards';
import { Box, Label, Picture, type Placement } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { PriceButton } from '@/ui/kit/PriceButton';
import { Stepper } from '@/ui/kit/Stepper';
import { TabBar } from '@/ui/kit/TabBar';
import { describeReward, showBuySilver, showDrawnRewards } from '@/ui/rewards';
import { Dialog, screen, UI_Name_MixBatch, whenListed } from '@/ui/screens';
import { ALTAR } from '../art';
import { Scene } from '../Scene';
import { CMD_MIX_DATA, CMD_RUNE_MIX, CMD_RUNE_MIX_NUM } from './messages';
import { MIX_REFUSALS, mixRedPoints, mixRewards } from './outcomes';
import { MATERIALS_PER_SYNTHESIS, MIXABLE_PAPERS, MIXABLE_QUALITIES, paperOf, paperQuality, poolFor } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    MixBatchLayer: MixBatchLayer;
  }
}

/**
 * Position of the papers' tab in the bar, and of their prompt in `PROMPTS`, which is read by tab
 * index. Papers have their own commands, prices and names, so most methods branch on it.
 */
const PAPER_TAB = 2;
const PROMPTS = [texts.TEXT_MIX_INFO1_1_1, texts.TEXT_MIX_INFO1_2_1, texts.TEXT_MIX_INFO1_3_1];
/**
 * Distance between the centres of neighbouring boxes when every box is shown.
 */
const PITCH = 108;

const heading = (y: number) => ({ ...LOOK.heading, size: 24, color: COLOR.cinnabar, x: 320, y, anchor: 0.5 });

/** The item that stands for a quality: the paper itself, or the card of such heroes or pieces. */
function emblemOf(tab: number, quality: number): Reward {
  // Worked out for papers too, but used only for the other two tabs. A quality without a paper
  // falls back to id 0.
  const card = tab === MIX_TYPE.TYPE_HERO ? ITEM.heroCard(quality) : ITEM.equipCard(quality);
  return itemsOf(tab === PAPER_TAB ? (paperOf(quality)?.id ?? 0) : card, 1);
}

/** One quality to choose, with how many of it the player has. */
class RankBox extends Box {
  readonly cell = this.add(new OwnedCell({ x: 8, y: 8 }));
  readonly lab_star = this.add(new Label('', { ...LOOK.value, x: 50, y: 118, anchor: 0.5 }));
  readonly img_num = this.add(new Picture('tongyong/tag.png', { x: 8, y: 134, width: 84, height: 30 }));
  readonly lab_num = this.img_num.add(new Label('', { ...LOOK.light, width: 84, height: 30, align: 'center' }));

  /**
   * The anchor makes `x` the middle of the box, which the centring in `selectStar` counts on.
   */
  constructor(place: Placement) {
    super({ width: 100, height: 164, anchor: [0.5, 0], ...place });
  }
}

/** Many syntheses in one: the server chooses the materials. */
export class MixBatchLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 196, width: 608, height: 810, title: texts.TEXT_MIX_PLHC }));
  readonly btn_close = this.board.btn_close;
  private readonly altar = this.add(new Scene(ALTAR, { y: 244, height: 196 }));
  private readonly taken = this.altar.add(new OwnedCell({ x: 118, y: 30, size: 100 }));
  readonly img_arrow = this.altar.add(
    new Picture('tongyong/xiaojiantou_lv.png', { x: 280, y: 80, height: 46, anchor: 0.5 }),
  );
  private readonly gained = this.altar.add(new OwnedCell({ x: 342, y: 30, size: 100, shining: true }));
  readonly lab_taken = this.altar.add(new Label('', { ...LOOK.menu, x: 168, y: 170, anchor: 0.5 }));
  readonly lab_gained = this.altar.add(new Label('', { ...LOOK.menu, x: 392, y: 170, anchor: 0.5 }));
  readonly img_card = this.add(new Picture('tongyong/card.png', { x: 40, y: 448, width: 560, height: 258 }));
  readonly lab_info1 = this.add(new Label('', heading(476)));
  /**
   * Elsewhere the box at `index` stands for quality `index + 1`, so these qualities have to run
   * upwards from 1 without gaps. The boxes get their `x` from `selectStar`.
   */
  readonly ranks = MIXABLE_QUALITIES.map((quality) => this.add(new RankBox({ name: `chk_star${quality}`, y: 499 })));
  readonly lab_info3 = this.add(new Label(texts.TEXT_MIX_INFO3, { ...LOOK.note, x: 320, y: 683, anchor: 0.5 }));
  readonly lab_info2 = this.add(new Label(texts.TEXT_MIX_INFO2, heading(734)));
  readonly stepper = this.add(new Stepper({ x: 320, y: 786 }));
  readonly btn_mix = this.add(new PriceButton(texts.TEXT_MIX_HC, 'gold', { x: 320, y: 870, width: 268 }));
  readonly tab_batch = this.add(
    new TabBar(texts.TEXT_MIX_TAB, { x: 320, y: 984, width: 524, height: 56, anchor: [0.5, 1] }),
  );
  /** By quality. After a synthesis the screen keeps count by itself. */
  private owned = new Map<number, number>();
  /**
   * Quality of the materials; the result is one higher.
   */
  private quality = 1;

  protected override get details() {
    return [...this.ranks.map(({ img_num }) => img_num), this.lab_taken, this.lab_gained, this.stepper, this.btn_mix];
  }

  override init(tab: number = MIX_TYPE.TYPE_HERO) {
    btnAddClick(this.btn_mix, () => this.buttonMix());
    for (const [index, box] of this.ranks.entries()) btnAddClick(box, () => this.selectStar(index + 1));
    this.stepper.onChange = () => this.drawOffer();
    this.tab_batch.onSelect = () => this.onSelect();
    this.tab_batch.select(tab);
    // Draws the boxes even if no counts have arrived yet; they then show 0.
    this.selectStar(1);
    this.watch(TipRedPoints, () => this.tab_batch.showRedPoints(mixRedPoints()));
    this.watch(gameData.game.silverNum, () => this.drawOffer());
  }

  private get selectTab() {
    return this.tab_batch.selectedIndex;
  }

  private onSelect() {
    const tab = this.selectTab;
    const take = (counts: readonly QualityCount[]) => {
      // Entries of the same quality do not add up: the later one replaces the earlier.
      this.owned = new Map(counts.map(({ quality, num }) => [quality, num]));
      this.selectStar(1);
    };
    // The map is keyed by quality alone, so the previous tab's counts would pass for this tab's at
    // the next drawing.
    this.owned.clear();
    whenListed(this, () => this.selectStar(1));
    if (tab === PAPER_TAB) {
      // Papers are counted by item id, and everything else here works by quality.
      const byQuality = ({ id, num }: { id: number; num: number }) => ({ quality: paperQuality(id), num });
      this.ask(CMD_RUNE_MIX_NUM, {}, { done: ({ papers }) => take(papers.map(byQuality)), failed: showError });
      return;
    }
    const kind = tab === MIX_TYPE.TYPE_HERO ? MIX_TYPE.TYPE_ALLHERO : MIX_TYPE.TYPE_ALLEQUIP;
    // The shape of `entries` depends on `kind`: counts by quality here, whole materials where
    // MixLayer sends the same command. The cast has to fit the kind that was asked for.
    this.ask(
      CMD_BAG_HERO_LVUP,
      { kind, flag: true, quality: ANY_QUALITY, start: -1, end: -1, except: [] },
      { done: ({ entries }) => take(entries as QualityCount[]), failed: showError },
    );
  }

  /**
   * A quality that the reply leaves out counts as none.
   */
  private ownedOf(quality: number) {
    return this.owned.get(quality) ?? 0;
  }

  private nameOf(quality: number) {
    if (this.selectTab !== PAPER_TAB) return format(texts.TEXT_MIX_STAR, quality);
    return describeReward(emblemOf(PAPER_TAB, quality))?.name ?? '';
  }

  /** Proposes as many as the materials allow. */
  private selectStar(chosen: number) {
    // There can be fewer papers than qualities of heroes or pieces. The boxes are shared by all
    // tabs, and those left over are hidden.
    const offered = (this.selectTab === PAPER_TAB ? MIXABLE_PAPERS : MIXABLE_QUALITIES).length;
    this.quality = chosen;
    this.lab_info1.text = PROMPTS[this.selectTab] ?? '';
    for (const [index, box] of this.ranks.entries()) {
      const quality = index + 1;
      box.visible = index < offered;
      // Centres the row on 320 and spreads it wider when some boxes are hidden. Three offered out
      // of more stand 108 × 1.4 = 151.2 apart, at 168.8, 320 and 471.2.
      box.x = 320 + (index - (offered - 1) / 2) * PITCH * (offered < this.ranks.length ? 1.4 : 1);
      box.cell.show(emblemOf(this.selectTab, quality)).selected = quality === chosen;
      box.lab_star.text = this.nameOf(quality);
      box.lab_num.text = this.ownedOf(quality);
    }
    // Rounded down, as a synthesis needs its full set: with five to a set, 13 owned allow 2 and
    // leave 3 over.
    const most = Math.floor(this.ownedOf(chosen) / MATERIALS_PER_SYNTHESIS);
    // The limit comes before the count, so that the new count is not held against the limit of the
    // quality chosen before.
    this.stepper.limit(most);
    this.stepper.count = most;
    // Needed even when the count stays the same, because another quality or tab changes the
    // emblems, names and price.
    this.drawOffer();
  }

  private drawOffer() {
    const { selectTab: tab, quality } = this;
    const { count } = this.stepper;
    // A paper's cost is kept with the paper that results, the others' with the pool of the
    // material. For quality 2 this reads paper 3, but pool 2. Where there is no entry the price
    // shown is 0.
    const each = tab === PAPER_TAB ? paperOf(quality + 1)?.synthesiscost : poolFor(tab, quality)?.consume;
    this.btn_mix.showPrice(silver(count * (each ?? 0)));
    this.taken.show(emblemOf(tab, quality));
    this.gained.show(emblemOf(tab, quality + 1));
    // A count of 2 at five to a set reads ×10 here and ×2 on the other side. Lucky extras are not
    // foretold.
    this.lab_taken.text = `${this.nameOf(quality)} ×${count * MATERIALS_PER_SYNTHESIS}`;
    this.lab_gained.text = `${this.nameOf(quality + 1)} ×${count}`;
  }

  private buttonMix() {
    // Taken at the tap, so that the reply is booked with the quality and count that were sent,
    // even if the stepper has moved since.
    const { selectTab: type, quality } = this;
    const { count } = this.stepper;
    // Also the usual case when the player has less than one full set, since the proposal is then
    // 0.
    if (count <= 0) return showTipLayer(texts.TEXT_MIX_RUNE_MSG3);
    const done = (rewards: Reward[] | null) => {
      // Each lucky result brings one more of the next quality. Papers have no such extra, and a
      // reply without rewards counts as 0.
      const doubled = type === PAPER_TAB ? 0 : (rewards?.filter(({ crit }) => crit).length ?? 0);
      showDrawnRewards(rewards);
      // With 13 of quality 2, a count of 2 and one lucky result, quality 2 falls to 13 − 10 = 3
      // and quality 3 rises by 2 + 1 = 3. The proposal that follows is then 0.
      this.owned.set(quality, this.ownedOf(quality) - count * MATERIALS_PER_SYNTHESIS);
      this.owned.set(quality + 1, this.ownedOf(quality + 1) + count + doubled);
      this.selectStar(quality);
    };
    // Heroes and pieces share a command, told apart by `type`; their results must go through
    // `mixRewards` to become rewards.
    if (type !== PAPER_TAB) {
      const request = { type, quality, batch: true, count, materials: [] };
      this.ask(CMD_MIX_DATA, request, { ...MIX_REFUSALS, done: (reply) => done(mixRewards(reply)) });
      return;
    }
    // Papers are named by the id of the one used up. The reply already holds rewards, so it is
    // passed on unconverted.
    this.ask(
      CMD_RUNE_MIX,
      { paper: paperOf(quality)?.id ?? 0, count },
      {
        done: ({ rewards }) => done(rewards),
        noSilver: showBuySilver,
        noItems: says(texts.TEXT_MIX_RUNE_MSG3),
        limit: says(texts.TEXT_MIX_RUNE_MSG4),
      },
    );
  }
}
screen(UI_Name_MixBatch, MixBatchLayer);
