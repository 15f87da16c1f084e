import { Box, type Placement } from '@/engine';
import { askBy } from '@/session/line';
import { whenListed } from '../screens';
import { type Champion, ChampionCard } from './ChampionCard';
import { type OwnPlace, type Ranked, Ranking } from './Ranking';
import { TabBar } from './TabBar';

export interface Standings {
  entries: readonly Ranked[];
  own?: OwnPlace;
  /** For the card above the rows, where there is one. */
  champion?: Champion;
}

export interface RankingTab {
  label: string;
  /** The own line for as long as no answer has brought one. */
  own?: OwnPlace;
  /** Asks the server. After a refusal `arrived` is not called, and the next visit asks again. */
  fetch(arrived: (standings: Standings) => void): void;
}

export interface RankingTabsOptions extends Placement {
  width: number;
  height: number;
  ownLine?: boolean;
  /** A `ChampionCard` stands above the rows. */
  champion?: boolean;
}

const TAB = { width: 180, height: 56, inset: 14 };

/** Several rankings behind tabs, each asked for once while the screen is open. Begin with `tab_rank.select(0)`. */
export class RankingTabs extends Box {
  readonly tab_rank: TabBar;
  readonly ranking: Ranking;
  readonly champion?: ChampionCard;
  private readonly known = new Map<number, Standings>();

  constructor(
    private readonly tabs: readonly RankingTab[],
    { ownLine, champion, ...place }: RankingTabsOptions,
  ) {
    super(place);
    const { width, height } = place;
    const labels = tabs.map(({ label }) => label);
    const barWidth = Math.min(width - 2 * TAB.inset, tabs.length * TAB.width);
    this.tab_rank = this.add(new TabBar(labels, { x: TAB.inset, width: barWidth, height: TAB.height }));
    if (champion) this.champion = this.add(new ChampionCard({ y: TAB.height, width }));
    const y = TAB.height + (this.champion ? this.champion.height + 8 : 0);
    this.ranking = this.add(new Ranking({ y, width, height: height - y, ownLine }));
    this.tab_rank.onSelect = (index) => {
      if (this.known.size === 0) this.draw();
      if (!this.known.has(index)) {
        const arrived = (standings: Standings) => {
          this.known.set(index, standings);
          this.draw();
        };
        askBy({ fillsList: true }, () => tabs[index]?.fetch(arrived));
      }
      whenListed(this, () => {
        this.draw();
        this.ranking.lst_rank.scrollToIndex(0);
      });
    };
  }

  private draw() {
    const standings = this.known.get(this.tab_rank.selectedIndex);
    this.ranking.show(standings?.entries, standings?.own ?? this.tabs[this.tab_rank.selectedIndex]?.own);
    this.champion?.show(standings?.champion);
    if (this.champion && !standings) this.champion.lab_vacant.visible = false;
  }
}
