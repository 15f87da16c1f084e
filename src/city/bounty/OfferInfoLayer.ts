/*
 * Shows one quest in detail and offers the next step for it. The quest handed to `init` is looked
 * up in the task and quality tables to fill the labels, and its state picks one of two buttons
 * that lie on the same spot: begin or claim on one, go to the task on the other. The buttons send
 * their requests through the shared quest actions, and the dialog hears of success by listening
 * for the answers: an accepted quest switches the button, a claimed reward closes the dialog.
 */
import { time2Str2 } from '@/core/timeFormat';
import { Label, Picture } from '@/engine';
import { followTask } from '@/hud/tasks/actions';
import { taskRewards, taskText } from '@/hud/tasks/goals';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardCell } from '@/ui/rewards';
import { Dialog, screen, UI_Name_OfferInfo } from '@/ui/screens';
import { BeginMission, GetMission, isStrongEnough } from './actions';
import { CMD_UNION_TASK_ACCEPT, CMD_UNION_TASK_REWARD, type Quest } from './messages';
import { showQuality } from './QuestEmblem';
import { isFinished, progressText, qualityRowOf, taskOf } from './quests';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    OfferInfoLayer: OfferInfoLayer;
  }
}

/**
 * Green for a condition that is met, red for one that is not; used for the required strength and
 * for the progress.
 */
const verdict = (isMet: boolean) => (isMet ? '#059300' : '#d20717');
const head = (line: number) => ({ ...LOOK.row, x: 112, y: 442 + 48 * line, height: 40 });
const value = (line: number) => ({ ...head(line), x: 228, width: 130 });
/**
 * Both buttons use this one place, so only one of them may be visible at a time; `offerWayOn` sees
 * to that.
 */
const BUTTON = { x: 320, y: 740, width: 208, height: 72 };

export class OfferInfoLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 40, y: 270, width: 560, height: 544, title: 'word/huangbang.png' }));
  readonly img_paper = this.add(new Picture('zhucheng/bangzhi.png', { x: 80, y: 326, width: 480, height: 356 }));
  readonly img_strip = this.add(new Picture('tongyong/band_red.png', { x: 100, y: 362, width: 440, height: 56 }));
  readonly lab_mission = this.add(
    new Label('', { ...LOOK.menu, size: 28, x: 130, y: 362, width: 380, height: 56, align: 'center' }),
  );
  readonly lab_mission1 = this.add(new Label(texts.TEXT_OFFER_INFO_INFO2, head(0)));
  readonly lab_mission2 = this.add(new Label(texts.TEXT_OFFER_INFO_INFO3, head(1)));
  readonly lab_mission3 = this.add(new Label(texts.TEXT_OFFER_INFO_INFO4, head(2)));
  readonly lab_mission4 = this.add(new Label(texts.TEXT_OFFER_INFO_INFO5, head(3)));
  readonly img_quality = this.add(new Picture('tongyong/tag.png', { x: 228, y: 446, width: 84, height: 32 }));
  readonly lab_mission5 = this.add(new Label('', { ...value(0), width: 84, align: 'center' }));
  readonly lab_mission6 = this.add(new Countdown(value(1)));
  readonly lab_mission7 = this.add(new Label('', value(2)));
  readonly lab_mission8 = this.add(new Label('', value(3)));
  readonly img_reward = this.add(new Picture('tongyong/card.png', { x: 372, y: 440, width: 162, height: 196 }));
  readonly lab_info2 = this.add(
    new Label(texts.TEXT_OFFER_INFO_INFO1, {
      ...LOOK.heading,
      size: 24,
      color: COLOR.cinnabar,
      x: 453,
      y: 468,
      anchor: 0.5,
    }),
  );
  readonly reward = this.add(new RewardCell({ x: 405, y: 492, size: 96, caption: 'tagged' }));
  readonly btn_begin = this.add(new TextButton(texts.TEXT_OFFER_INFO_INFO11, 'gold', BUTTON));
  readonly btn_go = this.add(new TextButton(texts.TEXT_OFFER_INFO_INFO12, 'red', BUTTON));

  /**
   * A finished quest passes false to `offerWayOn` although it is started, because its claim is
   * offered on `btn_begin` and not on `btn_go`.
   */
  override init(quest: Quest) {
    this.describe(quest);
    this.offerWayOn(quest.isstart && !isFinished(quest));
    if (isFinished(quest))
      this.btn_begin.offer(texts.TEXT_OFFER_INFO_INFO15, 'green', () => GetMission(quest), 'nothing');
    else btnAddClick(this.btn_begin, () => BeginMission(quest), 'once');
    btnAddClick(this.btn_go, () => {
      // The task is looked up at the tap; a quest whose task is not in the table leaves the tap
      // without effect.
      const task = taskOf(quest);
      if (task) followTask(task);
    });
    // `BeginMission` gives handlers for refusals only, so the change after a success has to be
    // made here.
    this.listen(CMD_UNION_TASK_ACCEPT, { done: () => this.offerWayOn(true) });
    this.listen(CMD_UNION_TASK_REWARD, { done: () => this.close() });
  }

  private offerWayOn(isRunning: boolean) {
    this.btn_go.visible = isRunning;
    this.btn_begin.visible = !isRunning;
  }

  /**
   * The reward is set before the check, so that it is also passed on as undefined for an unknown
   * task. Without a task or a quality row the other labels keep their empty text.
   */
  private describe(quest: Quest) {
    const task = taskOf(quest);
    const quality = qualityRowOf(quest);
    this.reward.show(task ? taskRewards(task)[0] : undefined);
    if (!task || !quality) return;
    this.lab_mission.text = taskText(task);
    showQuality(this.lab_mission5, task);
    // A started quest counts down to its deadline; one not yet started shows the length of time
    // its quality allows.
    if (quest.isstart) this.lab_mission6.until = quest.time;
    else this.lab_mission6.text = time2Str2(quality.time);
    this.lab_mission7.text = quality.dps;
    this.lab_mission7.color = verdict(isStrongEnough(quest));
    this.lab_mission8.text = progressText(quest, task);
    // `isFinished` also asks that the quest is started, so the progress of a new quest is red
    // whatever its count.
    this.lab_mission8.color = verdict(isFinished(quest));
  }
}
screen(UI_Name_OfferInfo, OfferInfoLayer);
