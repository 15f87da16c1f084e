/*
 * Shows the current main task with its state and first reward, and turns a tap into a claim or a
 * trip to the task. The task record is the only input: each change goes through draw, which finds
 * the table row and rewrites the labels, while OpenTask reads the record again at the moment of
 * the tap.
 */
import { formatNum } from '@/core/format';
import type { MainTask } from '@/core/records';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { Label, Picture, Timeline } from '@/engine';
import { gameData } from '@/session';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { describeReward } from '@/ui/rewards';
import { View } from '@/ui/screens';
import { addShine } from '../shine';
import { followTask, getTaskReward } from '../tasks/actions';
import { taskRewards, taskText } from '../tasks/goals';
import { TEXT_CENTER_INFO1, TEXT_CENTER_INFO2, TEXT_CENTER_INFO3 } from '../texts';

const { mainTaskInfo } = gameData.game;
const LINE = { ...LOOK.light, size: 20, anchor: [0, 0.5] } as const;

/**
 * No task gives no row, so callers can hide or skip on the row alone.
 */
const rowOf = (task?: MainTask) => task && getJsonDataById(res.Json.JSON_Task, 'id', task.mainid);

/** The one thing to do next. A tap claims it, or leads to where it is done. */
export class MainTaskBar extends View {
  readonly img_bg = this.add(new Picture('tongyong/plate.png', { width: this.width, height: this.height }));
  readonly img_done = this.add(new Picture('tongyong/selection.png', { width: this.width, height: this.height }));
  readonly img_icon = this.add(new Picture('tongyong/m_renwutu.png', { x: 34, y: 32, width: 46, anchor: 0.5 }));
  readonly lab_newtask = this.add(new Label('', { ...LINE, x: 64, y: 19, width: 226 }));
  readonly lab_newstatus = this.add(new Label('', { ...LINE, y: 19 }));
  readonly lab_newtask_1 = this.add(new Label('', { ...LINE, size: 19, color: COLOR.muted, x: 64, y: 44 }));
  readonly lab_newreward = this.add(
    new Label('', { ...LINE, size: 19, color: COLOR.yellow, x: 112, y: 44, width: 270 }),
  );
  readonly img_go = this.add(new Picture('tongyong/chevron.png', { x: 398, y: 32, anchor: 0.5 }));

  constructor() {
    super({ x: 100, y: 844, width: 420, height: 64 });
    addShine(this, 1);
    // The alpha is 0.3 at both ends of the track, so the loop repeats without a jump.
    new Timeline(this, 24).track(this.img_done, { alpha: { 0: 0.3, 15: 1, 30: 0.3 } }).play({ loop: true });
    this.cursor = 'pointer';
    this.watch(mainTaskInfo, (task) => this.draw(task));
  }

  OpenTask() {
    const task = mainTaskInfo.get();
    const row = rowOf(task);
    // A claim needs only the task's id, whereas following an unfinished task needs its row.
    if (task?.finish) getTaskReward(task.mainid);
    else if (row) followTask(row);
  }

  private draw(task: MainTask | undefined) {
    const row = rowOf(task);
    // This comes before the early return, so that a task without a row hides the bar instead of
    // leaving the last one on it.
    this.visible = Boolean(row);
    if (!task || !row) return;
    this.onTap(() => this.OpenTask(), task.finish ? 'claim' : 'away');
    this.img_done.visible = task.finish;
    this.lab_newtask.text = taskText(row);
    // The text must be set first, because its width places the status: a text 120 wide puts it at
    // 64 + 120 = 184.
    this.lab_newstatus.x = this.lab_newtask.x + this.lab_newtask.textWidth;
    this.lab_newstatus.text = task.finish ? TEXT_CENTER_INFO2 : TEXT_CENTER_INFO1;
    this.lab_newstatus.color = task.finish ? COLOR.jade : '#ff5a00';

    // Only the first reward is shown. Without one both labels are cleared, since they may still
    // hold the last task's.
    const [reward] = taskRewards(row);
    this.lab_newtask_1.text = reward ? TEXT_CENTER_INFO3 : '';
    this.lab_newreward.text = reward ? `${describeReward(reward)?.name ?? ''}x${formatNum(reward.num)}` : '';
  }
}
