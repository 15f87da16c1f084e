import { formatRich } from '@/core/format';
import { EQUIP_FETTER_OFFSET, HERO_FETTER_OFFSET, heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import {
  Box,
  clock,
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  Digits,
  Label,
  Picture,
  pool,
  RichText,
  stage,
  stopTweens,
  tween,
} from '@/engine';
import { isSessionLoaded, whenNotHeld } from '@/session';
import { COLOR, LOOK } from '../kit/looks';
import { inTheWayOf, RISING_REWARDS } from '../precedence';
import { setUICenter, UI_ZORDER } from '../screens';
import { TEXT_FLOAT_INFO1, TEXT_FLOAT_INFO2, TEXT_FLOAT_INFO3, TEXT_FLOAT_INFO4, TEXT_FLOAT_INFO5 } from '../texts';
import { displayComponents } from './display';
import { markTold } from './gains';

/** Says that a hero's fetter has become active. */
export interface FetterNotice {
  showtype: unknown;
  type?: number;
  nameid: number;
  /** With its table's offset. */
  fetterid: number;
}

export type FloatEntry = Reward | FetterNotice;

const LINE_HEIGHT = 50;
/** The lines stay solid until the last of their way: half faded, they mingle with the words beneath. */
const RISE = { by: 200, ms: 2000, fadeMs: 350 };
/** Where the first line begins: above a toast that came with the rewards, and beneath a new level, to end below it. */
const BENEATH_LEVEL = DESIGN_HEIGHT / 2 + 330;
const START = { usual: DESIGN_HEIGHT / 2, toast: DESIGN_HEIGHT / 2 - 70, level: BENEATH_LEVEL, vip: BENEATH_LEVEL };
/** Opaque, to stand out from any panel, and no wider than its words, to hide little of the fight. */
const PLATE = { least: 280, margin: 22 };
const NAME_COLOR = '#f3eddb';
const MIDDLE = { y: LINE_HEIGHT / 2, anchor: [0, 0.5] } as const;

function fetterText({ nameid, fetterid }: FetterNotice) {
  const table = fetterid > EQUIP_FETTER_OFFSET ? res.Json.JSON_EquipFetterData : res.Json.JSON_FetterData;
  const hero = heroRow(nameid);
  const fetter = getJsonDataById(table, 'id', fetterid % HERO_FETTER_OFFSET);
  const text = TEXT_FLOAT_INFO1 + TEXT_FLOAT_INFO2 + TEXT_FLOAT_INFO3 + TEXT_FLOAT_INFO4 + TEXT_FLOAT_INFO5;
  return formatRich(text, hero?.name ?? '', fetter?.name ?? '');
}

export class FloatReward extends Box {
  private readonly plate = this.add(new Picture('tongyong/lacquer.png', { ...MIDDLE, height: 48 }));
  readonly img_icon = this.add(new Picture('', { ...MIDDLE, width: 38, height: 38 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.scene, ...MIDDLE, size: 23 }));
  readonly lab_num = this.add(new Label('', { ...LOOK.scene, ...MIDDLE, size: 23, color: COLOR.yellow }));
  readonly img_crit = this.add(new Picture('word/baojix.png', { ...MIDDLE, height: 42 }));
  readonly fot_crit = this.add(new Digits('res/huangshuzi1.png', { ...MIDDLE, scale: 1.2 }));
  readonly html_text = this.add(new RichText('', { ...LOOK.scene, ...MIDDLE, wrap: false }));

  constructor() {
    super({ width: DESIGN_WIDTH, height: LINE_HEIGHT, anchor: 0.5 });
  }

  SetInfo(entry: FloatEntry) {
    if ('showtype' in entry) {
      this.html_text.html = fetterText(entry);
      this.lineUp([this.html_text]);
      return;
    }
    this.img_icon.skin = this.lab_name.text = '';
    displayComponents(this.img_icon, this.lab_name, undefined, { color: NAME_COLOR }, entry);
    this.lab_num.text = `x${entry.num}`;
    const { critnum = 1 } = entry;
    this.fot_crit.value = critnum;
    this.lineUp([this.img_icon, this.lab_name, this.lab_num, ...(critnum > 1 ? [this.img_crit, this.fot_crit] : [])]);
  }

  /** Shows only these, side by side around the middle. */
  private lineUp(parts: Box[]) {
    for (const child of this.children) child.visible = child === this.plate;
    const spanOf = (part: Box) => part.width * part.scaleX + 10;
    const span = parts.reduce((sum, part) => sum + spanOf(part), -10);
    this.plate.width = Math.max(PLATE.least, span + 2 * PLATE.margin);
    this.plate.x = (this.width - this.plate.width) / 2;
    let x = (this.width - span) / 2;
    for (const part of parts) {
      part.visible = true;
      part.x = x;
      x += spanOf(part);
    }
  }
}

const lines = pool('reward', () => new FloatReward());

/** Small gains that rise from the middle of the screen and fade. It takes no taps. */
export class FloatRewardLayer extends Box {
  /** The lines move, not the layer, which stays where its owner has put it. */
  private readonly rising = this.add(new Box());

  constructor() {
    super({ name: RISING_REWARDS, width: DESIGN_WIDTH, height: DESIGN_HEIGHT, visible: false });
  }

  /** Replaces what is still rising. An empty slot keeps its place. */
  SetArray(entries: readonly FloatEntry[] | null) {
    if (!Array.isArray(entries)) return;
    const { rising } = this;
    const start = START[inTheWayOf('rising') ?? 'usual'];
    for (const line of rising.removeChildren()) lines.give(line as FloatReward);
    for (const [index, entry] of entries.entries()) {
      if (entry.type !== undefined && entry.type <= 0) continue;
      const line = rising.add(lines.take());
      line.name = String(index);
      line.position.set(DESIGN_WIDTH / 2, start - LINE_HEIGHT * index);
      line.SetInfo(entry);
    }
    stopTweens(rising);
    rising.y = 0;
    rising.alpha = 1;
    this.visible = true;
    tween(rising, { y: -RISE.by }, RISE.ms, { done: () => this.Hide() });
    tween(rising, { alpha: 0 }, RISE.fadeMs, { delay: RISE.ms - RISE.fadeMs });
  }

  Hide() {
    this.visible = false;
  }

  override find(name: string) {
    return this.rising.find(name);
  }
}

/** What the idle battle brings, in the main scene. */
export class LootLayer extends FloatRewardLayer {
  constructor() {
    super();
    clock.everyFrame(this, () => this.visible && inTheWayOf('loot') && this.Hide());
  }
}

let specialTipLay: FloatRewardLayer | undefined;

// What one role has gained must not rise over the login screen.
isSessionLoaded.watch(() => specialTipLay?.Hide());

export function showFloatRewardLayer(entries: readonly FloatEntry[] | null) {
  if (!Array.isArray(entries) || entries.length === 0) return;
  markTold(entries);
  whenNotHeld(() => {
    if (!specialTipLay || specialTipLay.destroyed) {
      specialTipLay = stage.add(new FloatRewardLayer());
      specialTipLay.depth = UI_ZORDER.ZORDER_PromptUI;
      setUICenter(specialTipLay);
    }
    specialTipLay.SetArray(entries);
  });
}
