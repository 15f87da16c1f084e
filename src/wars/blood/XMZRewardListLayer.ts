/*
 * Fills three pages of rewards: for held cities, for alliance places and for player places.
 * Selecting a tab draws its prizes without holders at once and then asks for the ranking, and the
 * answer draws the same rows again with names and footer. Answered tabs are remembered and not
 * asked for again until the reward sign marks them as outdated. A claim replaces the list of
 * claimed cities and redraws the city page from the stored holdings.
 */
import { formatNum } from '@/core/format';
import type { ReplyWith } from '@/core/net';
import { TEXT_ZZLB_MSG3, TEXT_ZZLB_MSG5 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData, TipRedPoints } from '@/session';
import { getIsRed, signs } from '@/session/redPoints';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { placeText } from '@/ui/kit/Ranking';
import { showRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_XMZ_RewardList } from '@/ui/screens';
import { CMD_XMZ_CITY_RANK, CMD_XMZ_CITY_REWARD, type Holding, type Places, XMZ_RANK_TYPE } from './messages';
import { isHeld } from './state';
import { alliancePrizes, bloodCities, type PlacePrizeRow, personalPrizes } from './tables';
import * as texts from './texts';
import { type PlacePrize, type PrizePage, XMZRewardListView } from './XMZRewardListView';

declare module '@/ui/screens' {
  interface Screens {
    XMZRewardListLayer: XMZRewardListLayer;
  }
}

/**
 * The prizes decide the number of rows, and the ranking only supplies holders, so a place nobody
 * has still shows its prize. The row at index 0 looks for rank 1. Called without places it finds
 * neither a holder nor an own row, and an own rank of 0 matches no row either.
 */
function showPlaces(page: PrizePage<PlacePrize>, prizes: readonly PlacePrizeRow[], places: Places = {}) {
  page.list.fill(prizes, (row, prize, index) => {
    const holder = places.rank?.find(({ rank }) => rank === index + 1);
    row.show(prize, index + 1, holder, places.self?.rank === index + 1);
  });
}

export class XMZRewardListLayer extends XMZRewardListView {
  /** The tabs whose answer has come; a tab's index is its ranking's type. */
  private readonly answered = new Set<number>();
  /**
   * Kept between draws, because showCities also runs after a claim, whose answer brings the
   * claimed cities but no holdings.
   */
  private holdings: readonly Holding[] = [];
  private claimed: readonly number[] = [];

  override init(tab: number = XMZ_RANK_TYPE.cities) {
    const pages = [this.img_cityreward, this.img_gangreward, this.img_selfreward];
    // In the same order as the pages, since the tab's index picks from both and is also sent as
    // the ranking's type.
    const drawVacant = [
      () => this.showCities(),
      () => showPlaces(this.img_gangreward, alliancePrizes()),
      () => showPlaces(this.img_selfreward, personalPrizes()),
    ];
    this.tab_rank.panels = pages;
    // Set before the select call below, so that opening the first tab also draws and asks. A
    // failed request does not mark the tab as answered, so selecting it again retries.
    this.tab_rank.onSelect = (type) => {
      if (this.answered.has(type)) return;
      drawVacant[type]?.();
      this.askFor(type);
      this.waitForAnswers();
    };
    this.watch(TipRedPoints, () => this.tab_rank.showRedPoints([getIsRed(TIP_TYPE.TYPE_XMZ_REWARD)]));
    // A number without a page, such as 7, falls back to the cities.
    this.tab_rank.select(pages[tab] ? tab : XMZ_RANK_TYPE.cities);
    // Forgets all answers but asks only for the open tab; the others ask when they are next
    // selected. The rows on screen stay until the new answer replaces them.
    this.whenOutdated(() => {
      this.answered.clear();
      this.askFor(this.tab_rank.selectedIndex);
    }, [signs(TIP_TYPE.TYPE_XMZ_REWARD)]);
  }

  private askFor(type: number) {
    this.ask(CMD_XMZ_CITY_RANK, { type }, { done: (reply) => this.showAnswer(reply), failed: showError });
  }

  private showAnswer(reply: ReplyWith<typeof CMD_XMZ_CITY_RANK, 'done'>) {
    const { type, claimed, minLevel, count } = reply;
    // Marked by the type in the reply, not by the open tab, so an answer that comes after a change
    // of tab still counts for its own page.
    this.answered.add(type);
    // Tests reply.type rather than the copy taken above, because only this narrows the reply to
    // the kind with holdings.
    if (reply.type === XMZ_RANK_TYPE.cities) {
      this.holdings = reply.holdings.rank ?? [];
      this.claimed = claimed.array ?? [];
      this.showCities();
      return this.img_cityreward.showFooter(texts.claimCondition(minLevel), texts.TEXT_XMZ_REWARDLIST_LAB_16 + count);
    }
    // Without an own entry the footer is written from rank 0 and value 0.
    const { rank = 0, value = 0 } = reply.places.self ?? {};
    if (type === XMZ_RANK_TYPE.alliances) {
      showPlaces(this.img_gangreward, alliancePrizes(), reply.places);
      const standing = `${texts.TEXT_XMZ_REWARDLIST_LAB_24}${placeText(rank)}    ${texts.TEXT_XMZ_REWARDLIST_LAB_25}${value}`;
      this.img_gangreward.showFooter(standing, texts.TEXT_XMZ_REWARDLIST_LAB_26 + count);
    } else {
      showPlaces(this.img_selfreward, personalPrizes(), reply.places);
      const damage = texts.TEXT_XMZ_REWARDLIST_LAB_35 + formatNum(value);
      this.img_selfreward.showFooter(texts.TEXT_XMZ_REWARDLIST_LAB_34 + placeText(rank), damage);
    }
  }

  private showCities() {
    this.img_cityreward.list.fill(bloodCities(), (row, city) => {
      // A record that does not count as held is treated like none, so the city is drawn without an
      // owner.
      const holding = this.holdings.find((entry) => entry.cityid === city.id && isHeld(entry));
      // The first test matters when both sides are missing: without it, an absent holding could
      // equal an absent alliance id and mark the city as the player's own.
      const isOwn = holding !== undefined && holding.unionid === gameData.game.gangId.get();
      row.show(city, holding?.unionname, isOwn, this.claimed.includes(city.id));
      btnAddClick(row.btn_get, () => this.claim(city.id), 'nothing');
    });
  }

  /**
   * The answer carries the whole claimed list, so it replaces the old one instead of being added
   * to it. The rows are redrawn before the rewards pop up, and a refusal leaves both list and rows
   * as they were.
   */
  private claim(cityid: number) {
    const paid = ({ claimed, rewards }: ReplyWith<typeof CMD_XMZ_CITY_REWARD, 'done'>) => {
      this.claimed = claimed.array ?? [];
      this.showCities();
      showRewardLayer(rewards);
    };
    const refusals = { failed: showError, notYet: says(TEXT_ZZLB_MSG5), claimed: says(TEXT_ZZLB_MSG3) };
    this.ask(CMD_XMZ_CITY_REWARD, { cityid }, { done: paid, ...refusals });
  }
}
screen(UI_Name_XMZ_RewardList, XMZRewardListLayer);
