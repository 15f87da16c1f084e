import type { Reward } from '@/core/rewards';
import { Box, Label, List, Picture, type Placement } from '@/engine';
import { RewardStrip } from '../rewards';
import { EmptyNotice } from './EmptyNotice';
import { COLOR, cardSkin, LOOK } from './looks';
import { PlayerRow, type RowSubject } from './PlayerRow';
import { TEXT_RANK_3, TEXT_TFLB_LAB_3 } from './texts';

const MEDALS = ['', 'tongyong/phb_gj.png', 'tongyong/phb_yj.png', 'tongyong/phb_jj.png'];
const PLACE_ROOM = 84;
const VALUE_ROOM = 130;
const OWN_LINE = { height: 56, gap: 8 };

/** The card of a row: the first three wear the metal of their medals. */
export const cardOfPlace = (rank: number, isOwn = false) =>
  MEDALS[rank]?.replace('.png', '_card.png') || cardSkin(isOwn);

export const NOT_KNOWN = '--';

export const placeText = (rank: number) => (rank > 0 ? String(rank) : TEXT_RANK_3);

/** A place, or a band of places such as "4-10"; the first three are medals. x and y are its centre. */
export class Place extends Box {
  readonly img_rank = this.add(new Picture('', { anchor: 0.5, scale: 0.88 }));
  private readonly lab_medal = this.add(new Label('', { ...LOOK.menu, size: 26, y: -1, anchor: 0.5 }));
  readonly lab_rank: Label;

  /** `room` is the width that a number may take. */
  constructor({ room = PLACE_ROOM - 14, ...place }: Placement & { room?: number } = {}) {
    super(place);
    this.lab_rank = this.add(new Label('', { ...LOOK.heading, width: room, align: 'center', anchor: 0.5 }));
  }

  /** Tables hold some bounds as text. */
  show(first: number | string, last = first) {
    const isBand = Number(last) !== Number(first);
    const medal = MEDALS[Number(first)] ?? '';
    this.img_rank.skin = medal;
    this.lab_medal.text = medal && first;
    this.lab_rank.visible = medal === '';
    this.lab_rank.text = isBand ? `${first}-${last}` : placeText(Number(first));
  }
}

export interface Ranked extends RowSubject {
  rank: number;
  /** What is ranked, as it is to be read. */
  value?: string;
  /** What the place earns. It takes the value's room, so put that into the note. */
  rewards?: readonly Reward[];
}

export class RankingRow extends PlayerRow {
  readonly place = this.add(new Place({ x: PLACE_ROOM / 2 + 4, y: this.height / 2 }));
  readonly lab_value = this.add(
    new Label('', {
      ...LOOK.row,
      color: COLOR.cinnabar,
      x: this.width - 20,
      y: this.height / 2,
      width: VALUE_ROOM - 10,
      align: 'right',
      anchor: [1, 0.5],
    }),
  );

  lst_reward?: RewardStrip;

  constructor(place: Placement = {}) {
    super({ roomLeft: PLACE_ROOM, roomRight: VALUE_ROOM, ...place });
  }

  override show(entry: Ranked) {
    super.show(entry);
    this.img_bg.skin = cardOfPlace(entry.rank, entry.isOwn);
    this.place.show(entry.rank);
    this.lab_value.text = entry.value ?? '';
    const strip = { x: this.width - 12, y: this.height / 2, width: VALUE_ROOM, size: 58, gap: 8 };
    if (entry.rewards) this.lst_reward ??= this.add(new RewardStrip({ ...strip, anchor: [1, 0.5] }));
    this.lst_reward?.show(entry.rewards ?? []);
  }
}

export interface OwnPlace {
  /** 0 or less is no place at all; without it the place is not known. */
  rank?: number;
  value?: string;
  /** What stands before the place, where it is not "我的排名:". */
  label?: string;
}

/** The player's own place and value, on a plate below a ranking or its rewards. */
export class OwnLine extends Picture {
  private readonly split = this.width * 0.4;
  private readonly words = { ...LOOK.light, height: this.height };
  readonly lab_selfRank = this.add(new Label('', { ...this.words, x: 24, width: this.split - 32 }));
  readonly lab_selfValue = this.add(
    new Label('', {
      ...this.words,
      color: COLOR.gold,
      x: this.split,
      width: this.width - this.split - 24,
      align: 'right',
    }),
  );

  constructor(place: Placement = {}) {
    super('tongyong/plate.png', { width: 560, height: OWN_LINE.height, ...place });
  }

  show(own: OwnPlace | undefined) {
    const place = own?.rank === undefined ? NOT_KNOWN : placeText(own.rank);
    this.lab_selfRank.text = own ? (own.label ?? TEXT_TFLB_LAB_3) + place : '';
    this.lab_selfValue.text = own?.value ?? '';
  }
}

export interface RankingOptions extends Placement {
  width: number;
  height: number;
  /** False gives the rows the room of the player's own line. */
  ownLine?: boolean;
}

/** A whole ranking: its rows in a well, the notice when there are none, and the player's own line below. */
export class Ranking extends Box {
  readonly lst_rank: List<RankingRow>;
  readonly lab_noData: Label;
  readonly ownLine: OwnLine;

  constructor({ ownLine = true, ...place }: RankingOptions) {
    super(place);
    const { width } = place;
    const height = place.height - (ownLine ? OWN_LINE.height + OWN_LINE.gap : 0);
    const rows = { x: 10, y: 10, width: width - 20, height: height - 20, gapY: 6 };
    this.add(new Picture('tongyong/well.png', { width, height }));
    this.lst_rank = this.add(new List(() => new RankingRow({ width: rows.width }), rows));
    this.lab_noData = this.add(new EmptyNotice(this.lst_rank));
    this.ownLine = this.add(new OwnLine({ y: height + OWN_LINE.gap, width, visible: ownLine }));
  }

  /** With `choose`, the rows take taps. Without entries the answer has not come yet. */
  show<Entry extends Ranked>(entries: readonly Entry[] | undefined, own?: OwnPlace, choose?: (entry: Entry) => void) {
    this.lst_rank.fill(entries ?? [], (row, entry) => {
      row.show({ isOwn: entry.rank > 0 && entry.rank === own?.rank, ...entry });
      row.onTap(choose && (() => choose(entry)));
    });
    this.lab_noData.visible = entries?.length === 0;
    this.ownLine.show(own);
  }
}
