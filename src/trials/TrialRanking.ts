/*
 * Puts a card for the first entry above a ranking that fills the height left over. One call of
 * show feeds both from the same entries, so the card and the list cannot differ on who is first.
 */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { Box, type Placement } from '@/engine';
import { heroOfAvatar } from '@/ui/kit/badges';
import { ChampionCard } from '@/ui/kit/ChampionCard';
import { type OwnPlace, type Ranked, Ranking } from '@/ui/kit/Ranking';
import type { PRA_EXP_TYPE } from './hub/tables';

const GAP = 8;

/** A mode's ranking, with its first on the dais above it. */
export class TrialRanking extends Box {
  readonly champion = this.add(new ChampionCard({ width: this.width, visible: false }));
  readonly ranking: Ranking;

  constructor(
    private readonly mode: PRA_EXP_TYPE,
    { ownLine, ...place }: Placement & { width: number; height: number; ownLine?: boolean },
  ) {
    super(place);
    // A card 200 high in a box of 600 would put the ranking at 208 and leave it 392.
    const y = this.champion.height + GAP;
    this.ranking = this.add(new Ranking({ y, width: this.width, height: this.height - y, ownLine }));
  }

  show(entries: readonly Ranked[], own?: OwnPlace) {
    const [first] = entries;
    const title = getJsonDataById(res.Json.JSON_exercise, 'id', this.mode)?.name;
    this.champion.visible = true;
    // With no entries there is no first, and the card is handed undefined.
    this.champion.show(first && { ...first, title, hero: heroOfAvatar(first.head) });
    this.ranking.show(entries, own);
  }
}
