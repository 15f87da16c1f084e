/*
 * Stacks a list of reward bands, the player's line and a note on mail delivery, placing the lower
 * two from the bottom edge.
 */
import { Box, Label, type Placement } from '@/engine';
import { LOOK } from '@/ui/kit/looks';
import { OwnLine, type OwnPlace } from '@/ui/kit/Ranking';
import { type RankBand, RankRewardList } from '@/ui/kit/RankRewardList';
import { TEXT_PDPL_REWARD_TIP } from './texts';

/** The bands, the player's own line, and the note that it all comes by mail. */
export class MailedRanks extends Box {
  readonly lst_rank: RankRewardList;
  readonly ownLine = this.add(new OwnLine({ y: this.height - 92 }));
  readonly lab_7 = this.add(
    new Label(TEXT_PDPL_REWARD_TIP, {
      ...LOOK.note,
      size: 20,
      y: this.height - 32,
      width: 560,
      height: 32,
      align: 'center',
    }),
  );

  constructor({ tooltip, ...place }: Placement & { height: number; tooltip?: boolean }) {
    super({ width: 560, ...place });
    // Created here because it needs `tooltip`. In a height of 600 it takes 500, with the player's
    // line at 508 and the note at 568.
    this.lst_rank = this.add(new RankRewardList({ width: 560, height: this.height - 100, named: 69, tooltip }));
  }

  show(bands: readonly RankBand[], own: OwnPlace) {
    // The rank goes to the list as well as to the line.
    this.lst_rank.show(bands, own.rank);
    this.ownLine.show(own);
  }
}
