import { Box, Label, List, Picture, type Placement } from '@/engine';
import { COLOR, LOOK } from './looks';
import { PlayerRow, type RowSubject } from './PlayerRow';
import { TEXT_RANK_3, TEXT_TFLB_LAB_3, TEXT_ZSFB_RANK_LAB_2 } from './texts';

const MEDALS = ['', 'tongyong/medal_1.png', 'tongyong/medal_2.png', 'tongyong/medal_3.png'];
const PLACE_ROOM = 84;
const VALUE_ROOM = 130;
const OWN_LINE = { height: 56, gap: 8 };

export const placeText = (rank: number) => (rank > 0 ? String(rank) : TEXT_RANK_3);

/** A place, or a band of places such as "4-10"; the first three are medals. x and y are its centre. */
export class Place extends Box {
  readonly img_rank = this.add(new Picture('', { anchor: 0.5, scale: 0.88 }));
  readonly lab_rank = this.add(
    new Label('', { ...LOOK.heading, width: PLACE_ROOM - 14, align: 'center', anchor: 0.5 }),
  );

  /** Tables hold some bounds as text. */
  show(first: number | string, last = first) {
    const medal = MEDALS[Number(first)] ?? '';
    const isBand = Number(last) !== Number(first);
    this.img_rank.skin = medal;
    this.lab_rank.visible = medal === '';
    this.lab_rank.text = isBand ? `${first}-${last}` : placeText(Number(first));
  }
}

export interface Ranked extends RowSubject {
  rank: number;
  /** What is ranked, as it is to be read. */
  value?: string;
}

export class RankingRow extends PlayerRow {
  readonly place = this.add(new Place({ x: PLACE_ROOM / 2 + 4, y: this.height / 2 }));
  readonly lab_value = this.add(
    new Label('', {
      ...LOOK.row,
      x: this.width - 20,
      y: this.height / 2,
      width: VALUE_ROOM - 10,
      align: 'right',
      anchor: [1, 0.5],
    }),
  );

  constructor(place: Placement = {}) {
    super({ roomLeft: PLACE_ROOM, roomRight: VALUE_ROOM, ...place });
  }

  override show(entry: Ranked) {
    super.show(entry);
    this.place.show(entry.rank);
    this.lab_value.text = entry.value ?? '';
  }
}

/** What an empty list says in its middle. Hide it until the server has answered. */
export const emptyNotice = (list: Box, text = TEXT_ZSFB_RANK_LAB_2) =>
  new Label(text, {
    ...LOOK.heading,
    color: COLOR.faint,
    x: list.x + list.width / 2,
    y: list.y + list.height / 2,
    anchor: 0.5,
    visible: false,
  });

/** A whole ranking: its rows in a well, the notice when there are none, and the player's own line below. */
export class Ranking extends Box {
  /** Makes the rows take taps. */
  onChoose?: (index: number) => void;
  private readonly wellHeight = this.height - OWN_LINE.height - OWN_LINE.gap;
  readonly img_well = this.add(new Picture('tongyong/well.png', { width: this.width, height: this.wellHeight }));
  readonly lst_rank = this.add(
    new List(() => new RankingRow({ width: this.width - 20 }), {
      x: 10,
      y: 10,
      width: this.width - 20,
      height: this.wellHeight - 20,
      gapY: 6,
    }),
  );
  readonly lab_noData = this.add(emptyNotice(this.lst_rank));
  readonly img_own = this.add(
    new Picture('tongyong/plate.png', { y: this.height - OWN_LINE.height, width: this.width, height: OWN_LINE.height }),
  );
  private readonly half = { width: this.width / 2 - 24, height: OWN_LINE.height };
  readonly lab_selfRank = this.img_own.add(new Label('', { ...LOOK.light, ...this.half, x: 24 }));
  readonly lab_selfValue = this.img_own.add(
    new Label('', { ...LOOK.light, ...this.half, color: COLOR.gold, x: this.width / 2, align: 'right' }),
  );

  /** A rank of -1 is no place at all. */
  show(entries: readonly Ranked[], own: { rank: number; value?: string }) {
    const { onChoose } = this;
    this.lst_rank.fill(entries, (row, entry, index) => {
      row.show({ isOwn: entry.rank === own.rank, ...entry });
      row.onTap(onChoose && (() => onChoose(index)));
    });
    this.lab_noData.visible = entries.length === 0;
    this.lab_selfRank.text = TEXT_TFLB_LAB_3 + placeText(own.rank);
    this.lab_selfValue.text = own.value ?? '';
  }
}
