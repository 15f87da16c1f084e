import { ITEM_TYPE } from '@/core/enums';
import { Box, Label, Picture, type Placement, RichText, type Stake, shownItems } from '@/engine';
import { TextButton, type Tone } from './buttons';
import type { Face } from './faces';
import { Stars } from './HeroHeader';
import { LOOK } from './looks';
import { NameTag } from './NameTag';
import { OwnedCell } from './OwnedCell';

export interface DetailAction {
  /** The button's name, such as "btn_use". */
  name: string;
  text: string;
  tone?: Tone;
  run(): void;
  stake?: Stake;
}

export interface Details {
  /** Up to four statistics, in two columns. Without them the thing's description stands there. */
  lines?: readonly string[];
  /** Rich text below one or two lines, such as `wornBy(name)`. */
  note?: string;
  /** Up to three, from left to right. */
  actions?: readonly DetailAction[];
  /** The entry, if what moves up after it may look the same. */
  item?: unknown;
}

const WORDS = { x: 140, y: 62, pitch: 30 };
const BUTTON = { width: 156, height: 56, pitch: 172 };
const STARLESS: readonly number[] = [ITEM_TYPE.TYPE_ITEM, ITEM_TYPE.TYPE_BOX];

/** The selected entry of a `Picker`, large, with what can be done with it. */
export class DetailPanel extends Box {
  private readonly room = this.width - WORDS.x - 22;
  readonly img_bg = this.add(new Picture('tongyong/card_framed.png', { width: this.width, height: this.height }));
  private readonly content = this.add(new Box({ visible: false }));
  readonly cell = this.content.add(new OwnedCell({ x: 22, y: 20, size: 100 }));
  readonly nameTag = this.content.add(new NameTag({ x: WORDS.x, y: 20, width: this.room - 160 }));
  readonly stars = this.content.add(new Stars({ y: 35 }));
  readonly lab_info = this.content.add(
    new Label('', { ...LOOK.body, size: 19, x: WORDS.x, y: WORDS.y, width: this.room, wrap: true, leading: 4 }),
  );
  readonly html_note = this.content.add(new RichText('', { x: WORDS.x, y: WORDS.y + WORDS.pitch + 4 }));
  private readonly lines = [0, 1, 2, 3].map((index) => {
    const place = { x: WORDS.x + (index % 2) * (this.room / 2), y: WORDS.y + 2 + (index >> 1) * WORDS.pitch };
    return this.content.add(new Label('', { ...LOOK.value, name: `lab_line${index}`, ...place }));
  });
  private readonly buttons = [0, 1, 2].map(() =>
    this.content.add(new TextButton('', 'gold', { width: BUTTON.width, height: BUTTON.height, y: this.height - 46 })),
  );

  private readonly actionsAt: 'middle' | 'right';

  constructor({ actionsAt = 'middle', ...place }: Placement & { actionsAt?: 'middle' | 'right' } = {}) {
    super({ width: 560, height: 216, ...place });
    this.actionsAt = actionsAt;
  }

  /** Without a face, or with one that the tables do not know, the card is blank. */
  show(face: Face | undefined, { lines = [], note = '', actions = [], item }: Details = {}) {
    const look = face && this.nameTag.show(face);
    this.content.visible = look !== undefined;
    if (!face || !look) return;
    shownItems.set(this, item ?? `${face.type} ${face.id}`);
    this.cell.show({ ...face, red: false });
    const stars = STARLESS.includes(face.type) ? 0 : (look.row?.quality ?? 0);
    this.stars.show(stars);
    this.stars.x = WORDS.x + this.nameTag.width + 10 + this.stars.length / 2;
    this.lab_info.text = lines.length > 0 ? '' : look.description;
    this.html_note.html = note;
    for (const [index, label] of this.lines.entries()) label.text = lines[index] ?? '';
    const middleIndex = this.actionsAt === 'right' ? actions.length - 2 : (actions.length - 1) / 2;
    for (const [index, button] of this.buttons.entries()) {
      const action = actions[index];
      button.visible = action !== undefined;
      button.name = action?.name ?? '';
      button.x = this.width / 2 + (index - middleIndex) * BUTTON.pitch;
      if (action) button.offer(action.text, action.tone ?? 'gold', action.run, action.stake);
    }
  }
}
