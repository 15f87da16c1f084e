/*
 * Builds the ranking dialog: tabs along the top, the leading player before the hall, a list of
 * rows under him and a strip for the player's own place at the bottom. An entry travels down
 * through the show methods together with the type of its ranking. FirstPlace and RankRow fill in
 * hero, place and name, then hand both on to RankedValue, which picks by type what is printed
 * after the caption. RankView itself only lays out the parts.
 */
import { bestHeroOf } from '@/core/heroes/bestHero';
import { stageRow } from '@/core/stages';
import { Box, Button, Label, List, Picture, type Placement, type TextLook } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { getOfficalSkin } from '@/ui/kit/badges';
import { TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PlayerRow } from '@/ui/kit/PlayerRow';
import { cardOfPlace, Place } from '@/ui/kit/Ranking';
import { addRedDot } from '@/ui/kit/redDot';
import { WellList } from '@/ui/kit/WellList';
import { Dialog } from '@/ui/screens';
import { type PlayerRankEntry, RANK_TYPE } from '../messages';
import * as texts from './texts';

export const HALL = 'res/ui/shejiao_paihang.png';
export const TAB = { width: 112, height: 50, gap: 4 };
/**
 * Added on both sides of the badge: one that is 80 wide gets a tag 92 wide.
 */
const TAG_MARGIN = 6;

/** What is ranked, after its caption: a number, a stage's name or the badge of an office. */
class RankedValue extends Box {
  readonly lab_caption: Label;
  readonly lab_value: Label;
  /** The badges are gold on a dark outline, and blur on a light row. */
  readonly img_tag = this.add(new Picture('tongyong/tag.png', { height: 40, anchor: [0, 0.5] }));
  readonly img_office = this.add(new Picture('', { height: 32, anchor: [0, 0.5] }));

  constructor(caption: TextLook, value: TextLook, place: Placement) {
    super(place);
    this.lab_caption = this.add(new Label('', { ...caption, anchor: [0, 0.5] }));
    this.lab_value = this.add(new Label('', { ...value, anchor: [0, 0.5] }));
  }

  /**
   * `type` is the index into TEXT_RANK_TITLES2, so with the prefix 我的 and type 1 the caption reads
   * 我的战力:. Arena rankings print `power`, or 0 if the entry has none, instead of `value`. A stage
   * that is not in the table prints as blank.
   */
  show(type: number, { value, power = 0 }: { value: number; power?: number }, prefix = '') {
    const { lab_caption, lab_value, img_tag, img_office } = this;
    lab_caption.text = prefix + texts.TEXT_RANK_TITLES2[type];
    // Emptied for the other types because the skin decides below whether the tag is seen; a badge
    // from an earlier call would otherwise stay beside a number.
    img_office.skin = type === RANK_TYPE.TYPE_OFFICAL ? getOfficalSkin(value ?? 0) : '';
    if (type === RANK_TYPE.TYPE_OFFICAL) lab_value.text = '';
    else if (type === RANK_TYPE.TYPE_ROUND) lab_value.text = stageRow(value)?.name ?? '';
    else lab_value.text = type === RANK_TYPE.TYPE_ARENA ? power : value;
    // The caption needs its text before this step, as its width moves the rest: at 50 wide, value
    // and tag start at 56 and the badge at 62.
    lab_value.x = img_tag.x = lab_caption.width + 6;
    img_office.x = img_tag.x + TAG_MARGIN;
    img_tag.width = img_office.width + 2 * TAG_MARGIN;
    img_tag.visible = img_office.skin !== '';
    // Must follow the choice of what is visible. The owners anchor this box at its right end or
    // its middle, and that holds only if the width is that of the present content.
    this.width = lab_value.x + (img_tag.visible ? img_tag : lab_value).width;
  }
}

class RankTab extends Button {
  readonly img_red = addRedDot(this, { x: TAB.width - 10, y: 11 });

  constructor() {
    const look = { ...LOOK.menu, color: COLOR.muted };
    const selected = { selectedSkin: 'tongyong/tab_selected.png', selectedLook: { color: COLOR.cream } };
    super('tongyong/tab.png', { width: TAB.width, height: TAB.height, look, ...selected });
  }
}

class RankRow extends PlayerRow {
  /**
   * Field initialisers run after super() has returned, so `height` is already 90 here and the
   * place stands at 45.
   */
  readonly place = this.add(new Place({ x: 44, y: this.height / 2 }));
  readonly value = this.add(
    new RankedValue(
      LOOK.note,
      { ...LOOK.value, color: COLOR.cinnabar },
      { x: this.width - 18, y: this.height / 2, anchor: [1, 0] },
    ),
  );

  constructor(width: number) {
    super({ width, height: 90, roomLeft: 76, roomRight: 170 });
  }

  showEntry(type: number, entry: PlayerRankEntry, isOwn: boolean) {
    // `isOwn` and `note` follow the spread, so they win over fields of the same name in the entry.
    this.show({ ...entry, isOwn, note: type === RANK_TYPE.TYPE_BESTHERO ? bestHeroOf(entry.besthero).name : '' });
    // Comes after show(), so the card for the place has the last word on the background.
    this.img_bg.skin = cardOfPlace(entry.rank, isOwn);
    this.place.show(entry.rank);
    this.value.show(type, entry);
  }
}

const DAIS = { x: 138, y: 232 };
const DETAILS = { x: 290, middle: 412 };

/** The first of a ranking, with his best hero before the hall. */
class FirstPlace extends Box {
  readonly img_hero = this.add(new HeroFigure({ ...DAIS, scale: 1.04 }));
  readonly lab_heroName = this.add(new Label('', { ...LOOK.scene, color: COLOR.gold, x: DAIS.x, y: 262, anchor: 0.5 }));
  readonly place = this.add(new Place({ x: 40, y: 44, scale: 1.1 }));
  /**
   * Spans 30 to 250 across and 20 to 270 down, and so lies over the figure and the hero's name,
   * which were added before it.
   */
  readonly img_click = this.add(new Box({ x: 30, y: 20, width: 220, height: 250 }));
  readonly head = this.add(new PlayerHead({ x: DETAILS.x + 38, y: 58, size: 78 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.light, size: 26, color: COLOR.gold, x: 376, y: 36, width: 170, height: 44 }),
  );
  readonly value = this.add(
    new RankedValue(
      { ...LOOK.lightNote, size: 21 },
      { ...LOOK.light, size: 24 },
      { x: DETAILS.middle, y: 132, anchor: [0.5, 0] },
    ),
  );
  readonly lab_renqi = this.add(
    new Label('', { ...LOOK.light, color: '#ff9d7a', x: DETAILS.middle, y: 172, anchor: 0.5 }),
  );
  readonly btn_worship = this.add(
    new TextButton(texts.TEXT_RANK_WORSHIP, 'gold', { x: DETAILS.middle, y: 232, width: 180 }),
  );
  readonly img_mobaiRed = addRedDot(this.btn_worship);

  /**
   * The place shown is 1 whatever `first.rank` says, so the caller must pass the leader. A missing
   * worship count reads as 0.
   */
  show(type: number, first: PlayerRankEntry) {
    const { heroid, name } = bestHeroOf(first.besthero);
    this.img_hero.show(heroid);
    this.lab_heroName.text = name;
    this.place.show(1);
    this.head.show(first.head, first.vip);
    this.lab_name.text = first.name;
    this.value.show(type, first);
    this.lab_renqi.text = texts.TEXT_RANK_4 + (first.worship ?? 0);
  }
}

export class RankView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 110, width: 608, height: 898, title: 'word/paihangbangzi.png' }));
  /**
   * Exactly four tabs fit, 4 * 112 + 3 * 4 = 460, so a change to TAB needs a new width here.
   */
  readonly lst_name = this.add(
    new List(() => new RankTab(), {
      x: 90,
      y: 156,
      width: 460,
      height: TAB.height,
      direction: 'horizontal',
      gapX: TAB.gap,
    }),
  );
  readonly btn_left = this.add(new Button('tongyong/arrow_left.png', { x: 62, y: 180, height: 44 }));
  readonly btn_right = this.add(new Button('tongyong/xiaojiantou.png', { x: 578, y: 180, height: 44 }));
  readonly img_hall = this.add(new Picture(HALL, { x: 40, y: 204 }));
  /**
   * Shares its corner with img_hall and is added after it, so the hall serves as its background
   * and stands empty while this is hidden.
   */
  readonly img_top = this.add(new FirstPlace({ x: 40, y: 204, visible: false }));
  readonly lst_rank = this.add(new WellList((width) => new RankRow(width), { x: 40, y: 496, width: 560, height: 424 }));
  readonly img_own = this.add(new Picture('tongyong/plate.png', { x: 40, y: 926, width: 560, height: 54 }));
  readonly lab_3 = this.img_own.add(
    new Label(texts.TEXT_RANK_SELFRANK, { ...LOOK.light, x: 24, height: 54, visible: false }),
  );
  readonly lab_selfRank = this.img_own.add(new Label('', { ...LOOK.light, color: COLOR.gold, x: 120, height: 54 }));
  /**
   * Anchored at the right end, 24 from the plate's edge (560 - 536), so longer values grow to the
   * left.
   */
  readonly ownValue = this.img_own.add(
    new RankedValue(LOOK.light, { ...LOOK.light, color: COLOR.gold }, { x: 536, y: 27, anchor: [1, 0] }),
  );
}
