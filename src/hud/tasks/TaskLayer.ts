/*
 * Runs the task dialog with its two pages, daily tasks and achievements. Choosing a page sends
 * that page's question; the answer is stored by the handlers in `state`, and the watchers set up
 * in `init` redraw from there. Both watchers stay on whichever page is open, so each draw method
 * first checks that its own page is chosen. A claimed reward takes the same way back: the answer
 * changes the stored `claimed` list, and that redraws the page.
 */
import { DEED } from '@/core/deeds';
import { claimableFirst } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { showError } from '@/ui/feedback';
import { screen, UI_Name_Task, whenAnswered } from '@/ui/screens';
import { getAchReward, getTaskReward, goTask } from './actions';
import { achievementGoals, dailyGoals } from './goals';
import { CMD_ACHIEVE_INFO, CMD_TASK_INFO } from './messages';
import { achievements, dailyTasks } from './state';
import { TaskView } from './TaskView';

/**
 * Positions in the tab bar, in the order of `TEXT_TASK_TABS`; the red points in `init` are listed
 * in that order too.
 */
const TASK_PAGE_TYPE = { TYPE_TASK: 0, TYPE_ACHIEVE: 1 } as const;

declare module '@/ui/screens' {
  interface Screens {
    TaskLayer: TaskLayer;
  }
}

export class TaskLayer extends TaskView {
  override init() {
    // Every opening asks anew, and starts empty.
    this.forget(dailyTasks, achievements);

    // Set before the first `select` below, so that the opening page can go through the same
    // handler as a later tap.
    this.tab_page.onSelect = (page) => {
      // Comes before the question, so that only the rows drawn earlier expire and not those of the
      // new answer.
      this.lst_task.expire();
      this.askFor(page);
      // After a refusal nothing of the other page stays.
      whenAnswered(this, () => this.lst_task.list.length > 0 || this.showBottomBar(false));
    };
    this.tab_page.select(TASK_PAGE_TYPE.TYPE_TASK);
    this.whenOutdated(() => this.askFor(this.tab_page.selectedIndex));
    this.watch(dailyTasks, () => this.drawDailyTasks());
    this.watch(achievements, () => this.drawAchievements());
    this.watch(TipRedPoints, () => this.tab_page.showRedPoints([TIP_TYPE.TYPE_TASK, TIP_TYPE.TYPE_ACH].map(getIsRed)));
  }

  /**
   * Only the refusal is handled here, since `state` stores a successful answer.
   */
  private askFor(page: number) {
    this.ask(page === TASK_PAGE_TYPE.TYPE_TASK ? CMD_TASK_INFO : CMD_ACHIEVE_INFO, {}, { failed: showError });
  }

  private drawDailyTasks() {
    const standing = dailyTasks.get();
    if (!standing || this.tab_page.selectedIndex !== TASK_PAGE_TYPE.TYPE_TASK) return;
    const goals = dailyGoals(standing);
    // The task for finishing the others goes to the bottom bar and is filtered out of the list, so
    // it is never shown twice.
    const specialTask = goals.findLast(({ kind }) => kind === DEED.dailyTask);
    const listed = goals.filter(({ kind }) => kind !== DEED.dailyTask);
    this.lst_task.show(
      claimableFirst(listed),
      ({ id }) => getTaskReward(id),
      ({ kind }) => goTask(kind),
    );
    this.showBottomBar(specialTask !== undefined);
    if (specialTask) this.img_bot.show(specialTask, getTaskReward);
  }

  /**
   * Passes no second action to the list, unlike the daily tasks: an achievement has no workplace
   * to lead to. The bar is hidden as it may still show the daily page's special task.
   */
  private drawAchievements() {
    const standing = achievements.get();
    if (!standing || this.tab_page.selectedIndex !== TASK_PAGE_TYPE.TYPE_ACHIEVE) return;
    this.lst_task.show(claimableFirst(achievementGoals(standing)), ({ id }) => getAchReward(id));
    this.showBottomBar(false);
  }
}

screen(UI_Name_Task, TaskLayer);
