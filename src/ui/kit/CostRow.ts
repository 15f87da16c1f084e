import { formatNum } from '@/core/format';
import { clamp } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { Box, Label, List, Picture, type Placement } from '@/engine';
import { currencyCounter, currencyCounters } from '@/session';
import { ADD_PATH } from '../displayConstants';
import { describeReward, RewardCell, showItemInfoLayer, showTipGoLayer, sourcesOf } from '../rewards';
import { View } from '../screens';
import { COLOR, LOOK } from './looks';
import { TEXT_COST, TEXT_REFUND } from './texts';

/** `num` is what it takes. */
export interface Cost extends Reward {
  /** How many the player has. A currency is looked up, and followed. */
  owned?: number;
  /** Writes all that he has, even beyond what it takes. */
  showsAll?: boolean;
  /** For a material that the player chooses. A tap on any other tells where to get it. */
  choose?(): void;
  /** What such a material is called while its `id` names nothing: none is chosen yet. */
  vacantName?: string;
}

const ownedOf = ({ type, owned }: Cost) => owned ?? currencyCounter(type)?.get() ?? 0;

/** Where to get more of it. A general or a piece has no such list, so he is told what it is. */
const tellOf = (thing: Reward) => (sourcesOf(thing) ? showTipGoLayer : showItemInfoLayer)(thing);

/** The first that the player cannot pay. */
export const missingCost = (costs: readonly Cost[]) => costs.find((cost) => ownedOf(cost) < cost.num);

const HEIGHT = 144;
const TITLE = { x: 10, y: 10, width: 42, height: HEIGHT - 20 };
const CELL = 70;
/** A few get more room each. Of many, the half of one shows that the row scrolls. */
const ABREAST = { least: 3, most: 4.5 };

class Entry extends Box {
  private readonly words = { x: 2, width: this.width - 4, height: 22, align: 'center' } as const;
  readonly cell = this.add(new RewardCell({ x: (this.width - CELL) / 2, y: 12, size: CELL }));
  readonly img_choose = this.cell.add(
    new Picture('tongyong/plus_small.png', { x: CELL - 2, y: CELL - 10, width: 32, anchor: 0.5, visible: false }),
  );
  readonly lab_name = this.cell.addBeside(new Label('', { size: 17, bold: true, ...this.words, y: 87 }));
  readonly lab_num = this.cell.addBeside(new Label('', { size: 18, bold: true, ...this.words, y: 110 }));

  show(thing: Reward, amount: string, color: string) {
    const look = describeReward(thing);
    this.cell.show(thing).fot_num.value = '';
    this.lab_name.text = look?.name ?? '';
    this.lab_name.color = look?.color ?? COLOR.cream;
    this.lab_num.text = amount;
    this.lab_num.color = color;
  }
}

export interface TitledRowOptions extends Placement {
  /** Up to four characters, written downwards. */
  title?: string;
}

class TitledRow extends View {
  readonly img_bg = this.add(new Picture('tongyong/xiaodi2.png', { width: this.width, height: HEIGHT }));
  readonly lab_title = this.add(new Picture('tongyong/lacquer.png', TITLE)).add(
    new Label('', { ...LOOK.menu, size: 22, x: 8, width: 26, height: TITLE.height, align: 'center', wrap: true }),
  );
  lst_item?: List<Entry>;
  private abreast = 0;

  constructor({ title = '', ...place }: TitledRowOptions) {
    super({ width: 560, ...place, height: HEIGHT });
    this.lab_title.text = title;
  }

  protected fill<Thing>(things: readonly Thing[], draw: (entry: Entry, thing: Thing) => void) {
    const abreast = clamp(things.length, ABREAST.least, ABREAST.most);
    if (abreast !== this.abreast) {
      const row = { x: TITLE.width + 14, width: this.width - TITLE.width - 22, height: HEIGHT };
      const makeEntry = () => new Entry({ width: Math.floor(row.width / abreast), height: HEIGHT });
      this.abreast = abreast;
      this.lst_item?.destroy();
      this.lst_item = this.add(new List(makeEntry, { ...row, direction: 'horizontal', centred: true }));
    }
    this.lst_item?.fill(things, draw);
  }
}

/** What a step takes: "need/need" in green, or "have/need" in red. */
export class CostRow extends TitledRow {
  private costs: readonly Cost[] = [];

  constructor(options: TitledRowOptions = {}) {
    super({ title: TEXT_COST, ...options });
    this.watchAll(
      currencyCounters.map(({ counter }) => counter),
      () => this.show(this.costs),
    );
  }

  show(costs: readonly Cost[]) {
    this.costs = costs.filter(({ type }) => type > 0);
    this.fill(this.costs, (entry, cost) => {
      const have = cost.showsAll ? ownedOf(cost) : Math.min(ownedOf(cost), cost.num);
      entry.show(cost, `${formatNum(have)}/${formatNum(cost.num)}`, have < cost.num ? COLOR.alarm : COLOR.jade);
      entry.img_choose.visible = cost.choose !== undefined;
      if (cost.choose && !describeReward(cost)) {
        entry.lab_name.text = cost.vacantName ?? '';
        entry.cell.img_icon.skin = ADD_PATH;
        entry.img_choose.visible = false;
      }
      entry.cell.onTap(cost.choose ?? (() => tellOf({ type: cost.type, id: cost.id, num: ownedOf(cost) })));
    });
  }
}

/** What a step back returns. */
export class RefundRow extends TitledRow {
  constructor(options: TitledRowOptions = {}) {
    super({ title: TEXT_REFUND, ...options });
  }

  show(refunds: readonly Reward[]) {
    const returned = refunds.filter(({ type, num }) => type > 0 && num > 0);
    this.fill(returned, (entry, refund) => entry.show(refund, `+${formatNum(refund.num)}`, COLOR.gold));
  }
}
