/*
 * Drives the summon dialog: it asks for the counters, turns taps into draw requests and plays the
 * results. The counters and the feast's start arrive in separate replies, and each reply stores
 * its value and redraws the tab on show, so either may come first. A finished draw plays its
 * ceremony and then has the counters asked for again. Until the counters are there, the ticket
 * draw and the single diamond draw ask for them instead of drawing.
 */
import { FEAST_INFO } from '@/activities/feast/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow } from '@/core/clock';
import { pageFlags } from '@/core/pageFlags';
import { itemsOf } from '@/core/rewards';
import { gameData } from '@/session';
import { renew } from '@/session/line';
import { getIsActOpen } from '@/session/redPoints';
import { askHolding } from '@/ui/askHolding';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp, showRules } from '@/ui/kit/navigation';
import { COMMON_REFUSALS, showTipGoLayer } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_GoodBattleArray,
  UI_Name_HeroShow,
  UI_Name_Preview,
  UI_Name_Summon,
} from '@/ui/screens';
import { HERO_SCENES } from './art';
import { drawnRewards, EQUIPMENT, type Family, familyOf, HEROES, isDiscounted, TENFOLD } from './draws';
import { CMD_SUMMON_INFO, CMD_SUMMON_SUMMON, type Drawn, type SummonInfo } from './messages';
import { SummonView, TABS } from './SummonView';
import { TEXT_SUMMON_INFO3, TEXT_SUMMON_INFO4 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    SummonLayer: SummonLayer;
  }
}

const preview = (kind: number) => popUp(UI_Name_Preview, kind);

export class SummonLayer extends SummonView {
  private summonInfo?: SummonInfo;
  private feastStart?: number;

  /** 0 for heroes, 1 for equipment. */
  override init(tab = 0) {
    this.btn_beilv.visible = pageFlags.showBeilv === true;
    btnAddClick(this.btn_beilv, () => showRules(this));
    btnAddClick(this.btn_battleArray, () => popUp(UI_Name_GoodBattleArray));
    btnAddClick(this.btn_preview, () => preview(this.tab.family.common));
    btnAddClick(this.btn_preview2, () => preview(this.tab.family.special));
    btnAddClick(this.btn_summon, () => this.drawWithTickets(this.tab.family), 'once');
    btnAddClick(this.btn_summon1, () => this.drawOnce(this.tab.family));
    btnAddClick(this.btn_summon10, () => this.draw(this.tab.family.special, TENFOLD));
    // The handler is in place before the first selection below, so that selection can already
    // paint its tab.
    this.tab_select.onSelect = () => this.show();
    // An index without a tab falls back to heroes: with two tabs, 2 becomes 0.
    this.onSelect(TABS[tab] ? tab : 0);
    // The price buttons are given the diamonds owned at the moment they are painted, so a change
    // in diamonds needs a repaint.
    this.own(gameData.game.diamondNum.watch(() => this.show()));
    this.prefetch(TABS.flatMap(({ animation, scenes }) => [animation, ...scenes]));
    this.expect(UI_Name_HeroShow, UI_Name_GoodBattleArray);

    this.keepAsking(() => this.askCounters());
    // Whatever must run without the feast belongs above this return. With no feast open,
    // `feastStart` stays undefined and the normal prices hold.
    if (!getIsActOpen(ACTIONLIST_TYPE.TYPE_七日盛宴)) return;
    this.ask(
      FEAST_INFO,
      {},
      {
        done: ({ feast }) => {
          this.feastStart = feast.start;
          this.show();
        },
        failed: showError,
      },
    );
  }

  // The guide acts through these.

  onSelect(index: number) {
    this.tab_select.select(index);
  }

  GetTabIndex() {
    return this.tab_select.selectedIndex;
  }

  /**
   * Turns true with the first counters and stays so, since later replies only replace them.
   */
  get isReady() {
    return this.summonInfo !== undefined;
  }

  NormalSummon() {
    this.drawWithTickets(HEROES);
  }

  SpecialSummon1() {
    this.drawOnce(HEROES);
  }

  SpecialFind1() {
    this.drawOnce(EQUIPMENT);
  }

  private get tab() {
    return TABS[this.tab_select.selectedIndex] ?? TABS[0];
  }

  private show() {
    // The discount is worked out anew at each repaint and not stored, so a change of day shows
    // with the next repaint.
    this.showTab(this.tab, this.summonInfo, isDiscounted(this.feastStart, getTimeNow()));
  }

  private askCounters() {
    const take = ({ info }: { info: SummonInfo }) => {
      this.summonInfo = info;
      this.show();
    };
    this.ask(CMD_SUMMON_INFO, {}, { done: take, failed: showError });
  }

  private drawWithTickets({ key, ticket, common }: Family) {
    // The family's key builds the field name: `hero` reads `heroitem`.
    const tickets = this.summonInfo?.[`${key}item`];
    // Undefined means that the counters have not come, which differs from owning 0 tickets, the
    // case that leads to the tip below.
    if (tickets === undefined) return void this.askCounters();
    // One request spends at most ten tickets: 23 tickets draw 10, and 3 draw 3.
    if (tickets > 0) this.draw(common, Math.min(TENFOLD, tickets));
    else showTipGoLayer(itemsOf(ticket, tickets));
  }

  private drawOnce({ key, special }: Family) {
    // A free counter of 0 marks the draw as free; any other value sends a paid one. The price is
    // not compared with the diamonds owned here.
    if (this.summonInfo) this.draw(special, 1, this.summonInfo[`${key}free`] === 0);
    else this.askCounters();
  }

  private draw(kind: number, count: number, free = false) {
    // As with a fight, the news of the outcome may come ahead of the reply.
    askHolding(
      this,
      CMD_SUMMON_SUMMON,
      { kind, count, free },
      {
        // The reply's own kind decides the type of the rewards, and an unknown kind counts as
        // heroes.
        done: (reply) => this.reveal(familyOf(reply.kind) ?? HEROES, reply.drawn),
        ...COMMON_REFUSALS,
        cooling: says(TEXT_SUMMON_INFO3),
        full: says(TEXT_SUMMON_INFO4),
      },
    );
  }

  private reveal(family: Family, drawn: readonly Drawn[]) {
    const rewards = drawnRewards(family, drawn);
    this.ceremony.play(this.tab.animation, rewards, true);
    // The draw has changed tickets, free draw or guarantee, so the stored counters are out of
    // date.
    renew(() => this.askCounters());
  }
}

screen(UI_Name_Summon, SummonLayer);
firstArt(UI_Name_Summon, () => ['res/atlas/shangcheng.atlas', ...HERO_SCENES]);
