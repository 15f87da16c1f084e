/*
 * Lists bands of places, each with its place at the left and its rewards in a strip beside it. The
 * list passes every row its band together with the player's rank, and the row itself works out
 * whether the band is the player's own. What varies between bands is set in the row's `show`,
 * while its size and the look of its cells are fixed when it is built.
 */
import type { Reward } from '@/core/rewards';
import { Box, Label, Picture } from '@/engine';
import { TAG_UP_PATH } from '../displayConstants';
import { RewardStrip } from '../rewards';
import { farHills } from './farHills';
import { cardSkin, LOOK } from './looks';
import { Place } from './Ranking';
import { TEXT_OWN_BAND } from './texts';
import { WellList, type WellListOptions } from './WellList';

/** Tables hold some bounds as text. */
export interface RankBand {
  first: number | string;
  last?: number | string;
  rewards: readonly Reward[];
  /** Paid besides when the boss has fallen: it comes last, and is marked. */
  forKill?: Reward;
}

const PLACE_ROOM = 148;
const CELL = { size: 76, gap: 10 };
const PODIUM = 3;
const OWN_TAG = { width: 64, height: 28 };

interface CellLook {
  tooltip?: boolean;
  /** Taller rows, with each reward's name beneath it: the size of its frame. Four of 69 fit side by side. */
  named?: number;
}

class BandRow extends Box {
  private readonly ground = { x: 10, y: 12, width: PLACE_ROOM - 10, height: this.height - 24 };
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly img_hills = this.add(farHills(this));
  readonly img_place = this.add(new Picture('', this.ground));
  readonly place = this.add(new Place({ x: PLACE_ROOM / 2 + 5, y: this.height / 2, room: PLACE_ROOM - 24 }));
  readonly lst_reward: RewardStrip;
  readonly img_kill = this.add(new Picture('', { y: 3, width: CELL.size + CELL.gap, anchor: [0.5, 0], depth: 1 }));
  readonly img_own = this.add(new Picture(TAG_UP_PATH, { x: 4, y: 3, ...OWN_TAG }));
  readonly lab_own = this.img_own.add(new Label(TEXT_OWN_BAND, { ...LOOK.amount, ...OWN_TAG, align: 'center' }));

  constructor(width: number, { tooltip, named }: CellLook) {
    // The size has to go to `super`, because the field initialisers run right after it and read
    // the width and height. With `named` at 69 the row is 123 high.
    super({ width, height: named ? named + 54 : 106 });
    const cell = named ? ({ y: 1, size: named, caption: 'tagged' } as const) : { y: 11, ...CELL };
    const strip = { x: PLACE_ROOM + 10, width: width - PLACE_ROOM - 22, ...cell };
    this.lst_reward = this.add(new RewardStrip({ ...strip, centred: false, tooltip }));
  }

  show({ first, last = first, rewards, forKill }: RankBand, ownRank: number) {
    // Bounds may be text, so they are made numbers first: for 4 and "10", rank 7 is inside. The
    // default rank 0 lies below any band that starts at 1.
    const isOwn = ownRank >= Number(first) && ownRank <= Number(last);
    // Only the first bound counts, so a band 3-10 still gets the lacquer and the larger place.
    const hasMedal = Number(first) <= PODIUM;
    this.img_bg.skin = cardSkin(isOwn);
    this.img_own.visible = isOwn;
    this.img_place.skin = hasMedal ? 'tongyong/lacquer.png' : 'tongyong/well.png';
    this.place.scale.set(hasMedal ? 1.3 : 1);
    this.place.show(first, last);
    this.lst_reward.show(forKill ? [...rewards, forKill] : rewards);
    this.img_kill.skin = forKill ? 'tongyong/jsjl.png' : '';
    // The kill reward was appended, so its index is the count of the ordinary ones: after three
    // rewards it is cell 3.
    const marked = this.lst_reward.cellAt(rewards.length);
    // The cell's x is relative to the strip, but the mark is a child of the row, so the strip's
    // own x is added.
    if (marked) this.img_kill.x = this.lst_reward.x + marked.x + marked.width / 2;
  }
}

/** What the places of a ranking earn; the player's own band is marked. */
export class RankRewardList extends WellList<BandRow> {
  constructor(options: WellListOptions & CellLook) {
    super((width) => new BandRow(width, options), options);
  }

  show(bands: readonly RankBand[], ownRank = 0) {
    this.fill(bands, (row, band) => row.show(band, ownRank));
  }
}
