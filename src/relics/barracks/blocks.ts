/** What the pages of the barracks and the retreat are made of. */
import { format } from '@/core/format';
import type { SoldierLine, SoldierRecord } from '@/core/heroes/records';
import { CountCampData } from '@/core/heroes/statistics';
import { amountText, statisticName, statisticOfType } from '@/core/heroes/statisticTable';
import { heroRow } from '@/core/heroes/tables';
import { Box, FrameAnimation, Label, Picture, type Placement } from '@/engine';
import { AdvanceTrack, NameChange } from '@/growth/blocks/Passage';
import { StatisticsLines } from '@/growth/blocks/StatisticsLines';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { getCircleSkinByData } from '@/ui/rewards';
import { drillGroundOf } from './art';
import { soldierName } from './rules';
import { jobRow } from './tables';
import * as texts from './texts';

const STAND = 'ani_stand';
const COMRADE = { y: -22, scale: 0.72 };

/** A soldier on a dais with two comrades behind him; x and y are his feet. */
export class Squad extends Box {
  private readonly comrades = [-96, 96].map((x) => this.add(new FrameAnimation('', { ...COMRADE, x, play: false })));
  readonly img_dais = this.add(new Picture('tongyong/dais.png', { width: 150, anchor: 0.5 }));
  readonly ani_icon = this.add(new FrameAnimation('', { play: false }));
  private readonly men = [...this.comrades, this.ani_icon];

  set isAlone(isAlone: boolean) {
    for (const comrade of this.comrades) comrade.visible = !isAlone;
  }

  show(id: number) {
    const animation = heroRow(id)?.animation;
    if (!animation || animation === this.ani_icon.source) return;
    for (const man of this.men) {
      man.source = animation;
      man.play(STAND, { loop: true });
    }
  }

  /** They strike once. */
  drill() {
    for (const man of this.men) man.play('ani_attack', { done: () => man.play(STAND, { loop: true }) });
  }
}

const STAGE = { width: 560, height: 380, middle: 280, floor: 288, aside: 140 };

/** A line on its drill ground: the squad, or its soldier as he is and as he will be. */
export class DrillGround extends Box {
  readonly img_bg = this.add(new Picture('', { x: 4, y: 4, width: STAGE.width - 8, height: STAGE.height - 8 }));
  readonly img_frame = this.add(new Picture('', { width: STAGE.width, height: STAGE.height }));
  readonly now = this.add(new Squad({ x: STAGE.middle, y: STAGE.floor, scale: 1.35 }));
  readonly after = this.add(new Squad({ x: STAGE.middle + STAGE.aside, y: STAGE.floor, scale: 1.35 }));
  readonly img_arrow = this.add(new Picture('', { x: STAGE.middle, y: 210, height: 42, anchor: 0.5 }));
  readonly lab_type1 = this.trait(20, 224, 'left');
  readonly lab_type2 = this.trait(216, 144, 'left');
  readonly lab_type3 = this.trait(364, 176, 'right');

  constructor(place: Placement = {}) {
    super({ x: 40, width: STAGE.width, height: STAGE.height, ...place });
    this.after.isAlone = true;
  }

  private trait(x: number, width: number, align: 'left' | 'right') {
    return this.add(new Label('', { ...LOOK.scene, size: 19, x, y: 14, width, height: 30, align }));
  }

  show({ type, id }: SoldierLine, after?: SoldierRecord) {
    const job = jobRow(id);
    this.img_bg.skin = drillGroundOf(type);
    getCircleSkinByData(this.img_frame, heroRow(id) ?? null);
    this.now.show(id);
    this.now.x = STAGE.middle - (after ? STAGE.aside : 0);
    this.now.isAlone = this.after.visible = this.img_arrow.visible = after !== undefined;
    if (after) this.after.show(after.id);
    this.lab_type1.text = job ? format(texts.TEXT_CAMP_INFO3, job.name) : '';
    this.lab_type2.text = job ? format(texts.TEXT_CAMP_INFO4, job.special) : '';
    this.lab_type3.text = job ? format(texts.TEXT_CAMP_INFO5, job.characteristic) : '';
  }
}

/** The drill ground with the names before and after a step, and the ten steps of the job. */
export class StepStage extends DrillGround {
  readonly names: NameChange;
  readonly track = this.add(new AdvanceTrack({ y: 357 }));

  constructor({ falls = false, ...place }: Placement & { falls?: boolean }) {
    super(place);
    this.names = this.add(new NameChange({ y: 328, falls }));
    this.img_arrow.skin = falls ? 'tongyong/xiaojiantou_hong.png' : 'tongyong/xiaojiantou_lv.png';
  }

  /** A second soldier stands there only when the step leads to another job. */
  showStep(line: SoldierLine, step?: SoldierRecord) {
    this.show(line, step?.id === line.id ? undefined : step);
    this.names.show(soldierName(line), step && soldierName(step));
    this.track.showTowards(line.adv, jobRow(jobRow(line.id)?.evolutionid ?? -1) ? 'word/zhuanzhi.png' : '');
  }
}

/** What a step adds to a soldier's values, or takes from them. */
export class StepLines extends StatisticsLines {
  readonly lab_special = this.add(new Label('', { ...LOOK.value, x: 280, y: 14, height: 28 }));

  showStep(now: SoldierRecord, after: SoldierRecord, sign: '+' | '-') {
    const [more, less] = (sign === '+' ? ([after, now] as const) : ([now, after] as const)).map(CountCampData);
    if (!more || !less) return;
    const gap = (key: keyof typeof more) => more[key] - less[key];
    this.show({ atk: gap('atk'), def: gap('def'), res: gap('res'), hp: gap('hp') }, sign);

    // One change of job lowers the special value.
    const rises = gap('special') < 0 ? sign === '-' : sign === '+';
    const type = jobRow(now.id)?.adattributetype ?? 0;
    const amount = amountText(statisticOfType(type), Math.abs(gap('special')));
    this.lab_special.text = `${statisticName(type)}：${rises ? '+' : '-'}${amount}`;
    this.lab_special.color = rises ? COLOR.gain : COLOR.loss;
  }
}
