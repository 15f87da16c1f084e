import { formatNum } from '@/core/format';
import { Box, Digits, type Label, Picture, type Placement } from '@/engine';
import type { TaskRow } from '@/hud/tables';
import { taskRewards } from '@/hud/tasks/goals';
import { COLOR_FONT_ON_DARK, NORMAL_NUM } from '@/ui/displayConstants';
import { describeReward, getCircleSkinByData } from '@/ui/rewards';
import { TEXT_OFFER_QUALITY } from './texts';

const SIZE = 84;

/** A quest's prize in the frame of the quest's own quality. x and y are its centre. */
export class QuestEmblem extends Box {
  readonly img_base = this.add(new Picture('', { width: SIZE, height: SIZE }));
  readonly img_icon = this.add(new Picture('', { x: 10, y: 10, width: SIZE - 20, height: SIZE - 20 }));
  readonly img_frame = this.add(new Picture('', { width: SIZE, height: SIZE }));
  readonly fot_num = this.add(
    new Digits(NORMAL_NUM, { x: SIZE - 5, y: SIZE - 3, width: SIZE - 10, height: 24, anchor: 1, align: 'right' }),
  );

  constructor(place: Placement) {
    super({ ...place, width: SIZE, height: SIZE, anchor: 0.5 });
  }

  show(task: TaskRow | null) {
    const [prize] = task ? taskRewards(task) : [];
    this.img_base.skin = task ? `tongyong/cell_${task.quality}.png` : 'tongyong/slot.png';
    this.img_icon.skin = (prize && describeReward(prize)?.icon) ?? '';
    this.fot_num.value = prize ? formatNum(prize.num) : '';
    this.img_frame.visible = task !== null;
    getCircleSkinByData(this.img_frame, task);
  }
}

/** The name of a quest's quality in its colour, which needs a dark ground or an outline. */
export function showQuality(label: Label, task: TaskRow | null) {
  label.text = TEXT_OFFER_QUALITY[task?.quality ?? 0] ?? '';
  label.color = COLOR_FONT_ON_DARK[task?.quality ?? 0] ?? '#ffffff';
}
