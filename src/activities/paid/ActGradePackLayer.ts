/*
 * Shows the level tiers as a strip of cards and, beneath it, the goods of the chosen tier. `tiers`
 * holds what the server says of each tier's end and purchases; with `selectIndex` and the player's
 * level it decides in `draw` whether the tier is on sale, locked or over. The panel opens on the
 * first tier still on sale and looks once more when the first answer comes. A timer redraws when
 * the sale on view runs out, and a purchase asks the server before `payFor` is called.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow } from '@/core/clock';
import { format } from '@/core/format';
import { NONE } from '@/core/numbers';
import { TEXT_DJLB_INFO8, TEXT_XYCJ_MSG4 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, clock, FrameAnimation, Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { Btn_lv } from '@/ui/displayConstants';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { followLink, goTo } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { moveByArrows } from '@/ui/kit/rowArrows';
import { pageNamed } from '@/ui/kit/TabFrame';
import { COMMON_REFUSALS, RewardCell, showRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_ActGradePack, UI_Name_Sweep } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { TEXT_YBWL_MSG3 } from '../welfare/texts';
import { BANNER_HEIGHT, HOST, PAINTING, SHELF_SIZE } from './art';
import { CMD_ACT_GRADE_PACK_BUY, LEVEL_PACKS_INFO, type Tiers } from './messages';
import { Bubble, payFor, priceOf } from './parts';
import { levelPack, tierGoods, tierRows } from './rules';
import { tiers } from './state';
import type { TierRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActGradePackLayer: ActGradePackLayer;
  }
}

const TIER = { width: 174, height: 228 };
const GOODS = { width: 128, height: 218 };
/**
 * The painting, the goods and the closing message all use this place, so they cover each other
 * exactly.
 */
const SHELF = { y: 238, ...SHELF_SIZE };
/**
 * Card of one tier, refilled by `show` on each draw of the panel.
 */
class TierCard extends Box {
  /**
   * Has to be the first field, since the initialisers below spread it.
   */
  private readonly middle = { x: TIER.width / 2, anchor: 0.5 };
  /**
   * Placed by its centre inside the outer box, so the card shrinks towards its middle while the
   * list goes on reckoning with the full size.
   */
  readonly card = this.add(new Box({ ...TIER, ...this.middle, y: TIER.height / 2 }));
  readonly btn_bg = this.card.add(new Picture('', TIER));
  readonly img_ground = this.card.add(new Picture('', { ...this.middle, y: 58, scale: 1.15 }));
  readonly img_icon = this.card.add(new Picture('', { ...this.middle, y: 54, height: 62 }));
  readonly lab_level = this.card.add(new Label('', { ...LOOK.menu, ...this.middle, color: COLOR.gold, y: 98 }));
  readonly lab_name = this.card.add(new Label('', { ...LOOK.row, ...this.middle, y: 131 }));
  readonly lab_des = this.card.add(new Label('', { ...LOOK.note, ...this.middle, y: 159 }));
  readonly btn_go = this.card.add(new Box({ ...this.middle, y: 199, width: 140, height: 52 }));
  readonly img_tag = this.btn_go.add(new Picture('', { x: 70, y: 26, width: 128, anchor: 0.5 }));
  readonly lab_go = this.btn_go.add(new Label('', { ...LOOK.menu, size: 21, x: 70, y: 25, anchor: 0.5 }));

  /**
   * A tap on the card selects the tier. The button at its foot follows the tier's link once the
   * level is reached, and until then selects like the rest of the card.
   */
  show({ icon, grade, name, des, linkref }: TierRow, isSelected: boolean, select: () => void) {
    // The tier's own level is enough: at grade 30 a player of level 30 has reached it.
    const isReached = gameData.game.playerLv.get() >= grade;
    this.card.scale.set(isSelected ? 1 : 0.9);
    this.btn_bg.skin = cardSkin(isSelected);
    this.btn_bg.onTap(select);
    this.img_ground.skin = `tongyong/medallion_${isSelected ? 'red' : 'dark'}.png`;
    this.img_icon.skin = icon;
    this.lab_level.text = format(texts.TEXT_DJLB_INFO5, grade);
    this.lab_name.text = name;
    this.lab_des.text = des;
    this.lab_go.text = isReached ? texts.TEXT_DJLB_INFO6 : TEXT_DJLB_INFO8;
    this.lab_go.color = isReached ? COLOR.cream : COLOR.alarm;
    this.img_tag.skin = isReached ? Btn_lv : 'tongyong/tag.png';
    this.img_tag.height = isReached ? 40 : 34;
    this.btn_go.onTap(isReached ? () => followLink(linkref) : select);
  }
}

/**
 * Card of one item, with two buttons in the same spot of which one is visible: `btn_buy` for goods
 * with a `cost`, `btn_pay` for those sold as a `product`.
 */
class GoodsCard extends Box {
  private readonly button = { x: GOODS.width / 2, y: 178, width: 116, height: 56 };
  readonly img_bg = this.add(new Picture('', GOODS));
  readonly cell = this.add(new RewardCell({ x: 20, y: 18, size: 88, caption: 'tagged' }));
  readonly btn_buy = this.add(new PriceButton('', 'gold', this.button));
  readonly btn_pay = this.add(new TextButton('', 'red', this.button));

  /**
   * Without `buy` the card still shows its goods and price, but takes the unselected skin and its
   * buttons get no action.
   */
  show(id: number, buy?: () => void) {
    const { rewards, cost, product } = levelPack(id);
    // A pack may hold several rewards, but the card has room for the first alone.
    const [reward] = rewards;
    this.img_bg.skin = cardSkin(Boolean(buy));
    this.cell.show(reward);
    // Comes after `cell.show`, so that the number written here is the one that stays.
    if (cost && reward) this.cell.fot_num.value = reward.num;
    this.btn_buy.visible = cost !== undefined;
    this.btn_pay.visible = cost === undefined;
    this.btn_pay.offer(priceOf(product), 'red', buy, 'once');
    this.btn_buy.offer('', 'gold', buy);
    // Where `cost` is undefined the 0 goes to the hidden button and is not seen.
    this.btn_buy.showPrice(cost?.[0] ?? 0);
  }
}

/** The packs that each tier of levels puts on sale for a while. */
export class ActGradePackLayer extends ActivityPanel {
  /**
   * The height of 232 is a card's 228 with the padding of 2 above and below.
   */
  readonly list_tab = this.body.add(
    new List(() => new TierCard(TIER), {
      x: 18,
      width: 516,
      height: TIER.height + 4,
      direction: 'horizontal',
      gapX: -2,
      padding: 2,
    }),
  );
  readonly img_left = this.body.add(new Picture('tongyong/chevron.png', { x: 6, y: 116, anchor: 0.5, angle: 180 }));
  readonly img_right = this.body.add(new Picture('tongyong/chevron.png', { x: 546, y: 116, anchor: 0.5 }));
  readonly img_shelf = this.body.add(new Picture(PAINTING.shelf, SHELF));
  readonly img_reward = this.body.add(new Box(SHELF));
  private readonly heading = { ...LOOK.light, color: COLOR.gold, y: 40 };
  readonly lab_left = this.img_reward.add(
    new Countdown({ ...this.heading, x: 276, anchor: 0.5, words: (left) => time2Str2(left) + texts.TEXT_DJLB_INFO4 }),
  );
  readonly lab_info4 = this.img_reward.add(new Label('', { ...this.heading, x: 28, anchor: [0, 0.5] }));
  readonly btn_level = this.img_reward.add(
    new TextButton(texts.TEXT_DJLB_INFO3, 'red', { x: 456, y: 40, width: 156, height: 56 }),
  );
  /**
   * Four cards fit without scrolling: 4 × 128 and 3 gaps of 4 make 524 of the 528. Fewer are
   * centred.
   */
  readonly list_reward = this.img_reward.add(
    new List(() => new GoodsCard(GOODS), {
      x: 12,
      y: 72,
      width: 528,
      height: GOODS.height,
      direction: 'horizontal',
      gapX: 4,
      centred: true,
    }),
  );
  /**
   * Stands in for `img_reward` when the tier is over; `draw` shows one of the two.
   */
  readonly img_showtip = this.body.add(new Box(SHELF));
  readonly ani_role = this.img_showtip.add(new FrameAnimation(HOST.levelPacks, { x: 170, y: 284, scale: 1.35 }));
  readonly bubble = this.img_showtip.add(new Bubble(texts.TEXT_DJLB_INFO2, { x: 284, y: 70, width: 116, height: 80 }));
  /**
   * Read once, so an index into it keeps its meaning as long as the panel lives.
   */
  private readonly rows = tierRows();
  /**
   * An index into `rows`, not the id of a tier.
   */
  selectIndex = 0;

  constructor() {
    super({ painting: PAINTING.levelPacks, height: BANNER_HEIGHT.low });
  }

  protected override get details() {
    return [this.img_reward, this.img_showtip];
  }

  override init() {
    moveByArrows(this.list_tab, this.img_left, this.img_right);
    // Mirrors the figure while keeping its size: a horizontal scale of 1.35 becomes -1.35.
    this.ani_role.scale.x *= -1;
    btnAddClick(this.btn_level, () => goTo(UI_Name_Sweep));
    // Uses what is already known, so that the panel does not wait for the server to show
    // something.
    this.selectFirstOnSale(tiers.get() ?? {});
    this.watch(gameData.game.playerLv, () => this.draw());
    // Later answers leave the player where he is.
    const stop = this.listen(LEVEL_PACKS_INFO, {
      done: (reply) => {
        stop();
        // Searches in the reply itself, so it does not matter whether `tiers` has taken it over
        // yet.
        this.selectFirstOnSale(reply.tiers);
      },
    });
    // Follows the listener above, which is thus in place for whatever answer this brings.
    this.keepShowing(LEVEL_PACKS_INFO, tiers, () => this.draw(), [gameData.game.playerLv]);
    // The end of a sale comes with no message, so the clock has to be watched.
    clock.loop(this, 200, this.noticeExpiry);
  }

  /**
   * Searches from the current tier onwards, so a choice already made is not moved back while a
   * later tier is on sale. With ends of undefined, past and future it selects index 2 and scrolls
   * to 1, which keeps the card before it in view. If nothing is found, the first tier is taken.
   */
  private selectFirstOnSale(known: Tiers) {
    const ends = this.rows.map(({ id }) => known[id]?.time);
    // A tier without an entry is passed over. An end of `NONE` does stop the search, but the
    // selection then stays as it is.
    const found = ends.findIndex(
      (end, index) => index >= this.selectIndex && end !== undefined && (end === NONE || end > getTimeNow()),
    );
    if (ends[found] === NONE) return;
    this.select(Math.max(0, found));
    this.list_tab.scrollToIndex(Math.max(0, found - 1));
  }

  select(index: number) {
    this.selectIndex = index;
    this.draw();
  }

  private get sale() {
    // With no row at `selectIndex` the key falls back to `NONE`; `draw` returns in that case
    // before it uses the result.
    return tiers.get()?.[this.rows[this.selectIndex]?.id ?? NONE];
  }

  /** A tier that the server does not name is left to it to refuse. */
  private get isOnSale() {
    // The end itself no longer counts: with a time of 1000 the sale is on at 999 and over at 1000.
    // `selectFirstOnSale` draws the line at the same point.
    return !this.sale || getTimeNow() < this.sale.time;
  }

  private noticeExpiry() {
    // `draw` hides the countdown once the sale is over, so this condition fails from then on and
    // the panel is redrawn once, not every 200 ms.
    if (this.lab_left.visible && !this.isOnSale) this.draw();
  }

  /**
   * Rebuilds the whole panel from the state and keeps nothing from the last drawing, so it may be
   * called at any time after `init`.
   */
  private draw() {
    const { sale, isOnSale, selectIndex } = this;
    const tier = this.rows[selectIndex];
    if (!tier) return;
    // Three cases follow from this. Take a tier of grade 30 whose time has run out: at level 25 it
    // is locked, and the goods are shown with the button to `UI_Name_Sweep`; at level 30 it is
    // over, and the host speaks instead. A tier on sale is never locked, whatever the level.
    const isLocked = !isOnSale && gameData.game.playerLv.get() < tier.grade;
    this.banner('word/hd_title_levels.png', isLocked ? texts.TEXT_DJLB_INFO1 : texts.TEXT_LEVEL_PACKS_PITCH);
    this.list_tab.fill(this.rows, (card, row, index) =>
      card.show(row, index === selectIndex, () => this.select(index)),
    );
    this.img_reward.visible = isOnSale || isLocked;
    this.img_showtip.visible = !this.img_reward.visible;
    this.lab_left.visible = isOnSale;
    this.lab_left.until = sale?.time ?? 0;
    this.lab_info4.visible = this.btn_level.visible = isLocked;
    this.lab_info4.text = format(texts.TEXT_DJLB_INFO7, tier.grade);
    // Goods already listed in `sale.items` get no action, and neither does anything in a tier that
    // is not on sale.
    this.list_reward.fill(tierGoods(tier), (card, id) =>
      card.show(id, isOnSale && !sale?.items?.includes(id) ? () => this.buy(tier.id, id) : undefined),
    );
  }

  private buy(tier: number, goods: number) {
    // Keys written after the spread win over the same keys in `COMMON_REFUSALS`, so `bought` and
    // `closed` keep the wording given here.
    this.ask(
      CMD_ACT_GRADE_PACK_BUY,
      { tier, goods },
      {
        // `payFor` is called only once the server has accepted the request, and for the goods that
        // the reply names.
        done(reply) {
          showRewardLayer(reply.rewards);
          payFor(levelPack(reply.goods).product);
        },
        ...COMMON_REFUSALS,
        bought: says(TEXT_YBWL_MSG3),
        closed: says(TEXT_XYCJ_MSG4),
      },
    );
  }
}
screen(UI_Name_ActGradePack, ActGradePackLayer);

activityTab(ACTIONLIST_TYPE.TYPE_等级礼包, {
  page: () => pageNamed(UI_Name_ActGradePack),
  red: TIP_TYPE.TYPE_DJLB,
  art: [PAINTING.levelPacks, PAINTING.shelf, HOST.levelPacks],
});
