/*
 * Two cards show a player's hero on a shared kind of stage. addStage fills a card with its
 * backdrop and returns the hero figure, which the card keeps for later updates. ChampionCard puts
 * its words to the right of the stage and shows the vacant state as soon as it is built, while
 * OpponentCard puts words and a button beneath and has to be given a contender through show.
 * Children are made once, in field initialisers that run after super; show then rewrites them in
 * place, so one card can serve one person after another.
 */
import { formatNum } from '@/core/format';
import { TEXT_ARENA_BTN1, TEXT_KFZB_INFO3 } from '@/core/texts';
import { Box, Label, Picture, type Placement } from '@/engine';
import { AllianceFlag } from './AllianceFlag';
import type { AnyAvatar } from './badges';
import { TextButton } from './buttons';
import { HeroFigure } from './HeroFigure';
import { COLOR, LOOK } from './looks';
import { PlayerHead } from './PlayerHead';
import { PowerLine } from './PowerLine';

export interface Contender {
  name: string;
  /** The id of the hero who stands for him. */
  hero: number;
  /**
   * When it is left out, both cards pass undefined on to the power line instead of a zero.
   */
  power?: number;
  /** His server, his alliance, his points. */
  note?: string;
}

export interface Champion extends Contender {
  /** On the ribbon, such as "勇武霸主". */
  title?: string;
  head?: AnyAvatar;
  vip?: number;
  /** An alliance's flag takes the place of both figure and head. */
  alliance?: { flag: number; simplename: string };
  /** What he leads in, where that is not his power. */
  value?: string;
}

/** Lacquer with clouds, and a dais in a halo on which a figure stands. */
function addStage(card: Box, height: number, feet: { x: number; y: number }, scale: number) {
  const { width } = card;
  card.add(new Picture('tongyong/lacquer.png', { width, height }));
  card.add(new Picture('res/ui/tile_clouds.png', { x: 6, y: 6, width: width - 12, height: height - 12, tiled: true }));
  // The rays are centred on the stage's height, not on the feet, and take the shorter side so that
  // they fit into it.
  card.add(new Picture('res/ui/rays.png', { x: feet.x, y: height / 2, width: Math.min(width, height), anchor: 0.5 }));
  card.add(new Picture('tongyong/dais.png', { ...feet, width: 150 * scale, anchor: 0.5 }));
  return card.add(new HeroFigure({ ...feet, scale }));
}

const STAGE_WIDTH = 240;

/** The first of a ranking, with his hero in the light. */
export class ChampionCard extends Box {
  /**
   * The width is settled by now, because initialisers run after super. At 560 the room is 296 and
   * its middle lies at 388. Later fields read both, so these two must stay above them.
   */
  private readonly room = this.width - STAGE_WIDTH - 24;
  private readonly middle = STAGE_WIDTH + this.room / 2;
  readonly figure = addStage(this, this.height, { x: STAGE_WIDTH / 2 + 6, y: this.height - 42 }, 1.06);
  readonly img_title = this.add(
    new Picture('tongyong/hd_xiushi1.png', { x: this.middle, y: 46, width: this.room, height: 44, anchor: 0.5 }),
  );
  readonly lab_title = this.img_title.add(
    new Label('', { ...LOOK.name, size: 32, x: 28, y: -2, width: this.room - 56, height: 44, align: 'center' }),
  );
  readonly img_plate = this.add(
    new Picture('tongyong/plate_soft.png', { x: STAGE_WIDTH, y: 84, width: this.room, height: 84 }),
  );
  readonly head = this.img_plate.add(new PlayerHead({ x: 42, y: 39, size: 70 }));
  /**
   * Has to stand above the labels that spread it. With a room of 296 the words are 202 wide and
   * end 10 before the plate's edge.
   */
  private readonly words = { x: 84, width: this.room - 94, anchor: [0, 0.5] } as const;
  readonly lab_name = this.img_plate.add(new Label('', { ...LOOK.light, size: 25, ...this.words }));
  readonly lab_note = this.img_plate.add(new Label('', { ...LOOK.lightNote, ...this.words, y: 60 }));
  readonly power = this.add(new PowerLine({ x: this.middle, y: 202, width: this.room }));
  readonly lab_value = this.add(
    new Label('', { ...LOOK.menu, size: 38, color: COLOR.gold, x: this.middle, y: 202, anchor: 0.5 }),
  );
  /**
   * Reads the figure's x, so it must be declared after the figure.
   */
  readonly flag = this.add(new AllianceFlag({ x: this.figure.x, y: 110, scale: 1.7 }));
  readonly lab_vacant = this.add(
    new Label(TEXT_KFZB_INFO3, { ...LOOK.name, size: 50, color: COLOR.muted, x: this.middle, y: 122, anchor: 0.5 }),
  );

  constructor(place: Placement = {}) {
    // A place may change the width but not the height, which is spread last: the fixed offsets
    // below count on 244.
    super({ width: 560, ...place, height: 244 });
    this.show(undefined);
  }

  /** Without a champion the dais waits for one. */
  show(champion: Champion | undefined) {
    const known = champion ?? ({} as Partial<Champion>);
    // The defaults also wipe what an earlier champion left behind, since every part is written
    // again on each call. They stand in for undefined, not for null.
    const { name = '', hero = 0, power, note = '', title = '', head, vip, alliance, value = '' } = known;
    this.figure.show(hero);
    this.flag.visible = Boolean(alliance);
    if (alliance) this.flag.show(alliance);
    this.lab_vacant.visible = !champion;
    this.img_plate.visible = Boolean(champion);
    this.img_title.visible = title !== '';
    this.lab_title.text = title;
    this.head.visible = !alliance;
    this.head.show(head, vip);
    // With a flag there is no head on the plate, so the words move left from 84 to 20.
    this.lab_name.x = this.lab_note.x = alliance ? 20 : this.words.x;
    this.lab_name.text = name;
    // With a note beneath it at 60 the name moves up to 28; alone it stands at 42, half of the
    // plate's 84.
    this.lab_name.y = note ? 28 : 42;
    this.lab_note.text = note;
    // The power line and the value share one spot, the room's middle at 202, so a champion should
    // bring one of them and not both.
    this.power.show(power);
    this.lab_value.text = value;
  }
}

const STAGE_HEIGHT = 216;

/** Somebody to challenge. Three stand side by side in a window. */
export class OpponentCard extends Box {
  private readonly words = { x: 8, width: this.width - 16, height: 26, align: 'center' } as const;
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly figure = addStage(this, STAGE_HEIGHT, { x: this.width / 2, y: STAGE_HEIGHT - 58 }, 0.8);
  /**
   * The width is divided by the scale that shrinks it again: on a card of 180 it is 160 / 0.75,
   * about 213, which is drawn 160 wide.
   */
  readonly power = this.add(
    new PowerLine({ x: this.width / 2, y: STAGE_HEIGHT - 23, width: (this.width - 20) / 0.75, scale: 0.75 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.row, size: 22, ...this.words }));
  readonly lab_note = this.add(new Label('', { ...LOOK.note, ...this.words, y: STAGE_HEIGHT + 35 }));
  readonly btn_fight = this.add(
    new TextButton('', 'red', { x: this.width / 2, y: this.height - 42, width: this.width - 36, height: 56 }),
  );

  constructor(place: Placement = {}) {
    super({ width: 180, ...place, height: 360 });
  }

  /** Without `fight` he has been fought: he stands in the shade, and the button is grey. */
  show({ name, hero, power, note = '' }: Contender, fight?: () => void, verb = TEXT_ARENA_BTN1) {
    this.figure.show(hero);
    this.figure.tint = fight ? '#ffffff' : '#6f6660';
    // Zero is formatted like any other number; the check is for undefined, so that formatNum is
    // given numbers only.
    this.power.show(power === undefined ? undefined : formatNum(power));
    this.lab_name.text = name;
    // With a note the name starts at 225 and the note at 251, one line height of 26 lower. Alone
    // the name drops to 237, about the middle of that pair.
    this.lab_name.y = STAGE_HEIGHT + (note ? 9 : 21);
    this.lab_note.text = note;
    this.btn_fight.offer(verb, 'red', fight, 'once');
  }
}
