/*
 * Draws one quest as a notice and gives its buttons their work. `show` sets the card anew from the
 * quest's state: new, running, finished, claimed or timed out. While a started quest is not over,
 * a timer compares its deadline with the clock and calls `show` again once it has passed, so a
 * card turns to timed out without a message from the server.
 */
import { getTimeNow } from '@/core/clock';
import { Box, Button, clock, Label, Picture } from '@/engine';
import { taskText } from '@/hud/tasks/goals';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { UI_Name_OfferInfo } from '@/ui/screens';
import { BeginMission, DeleteMission, GetMission } from './actions';
import type { Quest } from './messages';
import { QuestEmblem, showQuality } from './QuestEmblem';
import { progressText, questState, taskOf } from './quests';
import { TEXT_OFFER_BTN, TEXT_OFFER_INFO5, TEXT_OFFER_INFO6, TEXT_OFFER_INFO7 } from './texts';

export const CARD = { width: 164, height: 256 };
const MIDDLE = { x: CARD.width / 2, anchor: 0.5 };
const LINE = { ...LOOK.value, size: 18, height: 24 };

const showInfo = (quest: Quest) => popUp(UI_Name_OfferInfo, quest);

/** One notice on the bounty board. */
export class QuestCard extends Box {
  readonly btn_bg = this.add(new Picture('zhucheng/bangzhi.png', CARD));
  readonly img_name = this.add(new Picture('tongyong/tag.png', { ...MIDDLE, y: 33, width: 84, height: 28 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.light, ...MIDDLE, y: 33 }));
  readonly emblem = this.add(new QuestEmblem({ x: MIDDLE.x, y: 94 }));
  readonly lab_content = this.add(
    new Label('', { ...LINE, ...MIDDLE, size: 17, y: 160, width: 140, height: 44, wrap: true, align: 'center' }),
  );
  readonly img_begin = this.add(
    new Picture('tongyong/kfzb_jxz.png', { x: 42, y: 72, anchor: 0.5, angle: -24, scale: 0.9 }),
  );
  readonly img_time = this.add(new Box({ x: 17, y: 188 }));
  readonly lab_info1 = this.img_time.add(new Label(TEXT_OFFER_INFO6, LINE));
  readonly lab_info3 = this.img_time.add(new Countdown({ ...LINE, color: COLOR.loss, x: 52 }));
  readonly lab_info2 = this.img_time.add(new Label(TEXT_OFFER_INFO7, { ...LINE, y: 24 }));
  readonly lab_info4 = this.img_time.add(new Label('', { ...LINE, color: COLOR.loss, x: 52, y: 24, width: 84 }));
  readonly lab_over = this.add(
    new Label(TEXT_OFFER_INFO5, { ...LOOK.heading, color: COLOR.cinnabar, ...MIDDLE, y: 210, angle: -8 }),
  );
  readonly btn_mission = this.add(new TextButton('', 'red', { x: MIDDLE.x, y: 212, width: 120, height: 50 }));
  readonly img_red = addRedDot(this.btn_mission);
  readonly btn_delete = this.add(new Button('tongyong/xxx.png', { x: CARD.width - 14, y: 16, width: 38 }));
  /**
   * Kept for `watchDeadline`, which the timer calls without a quest.
   */
  private quest?: Quest;

  constructor() {
    super(CARD);
  }

  /**
   * The list can hand the same card another quest, so every part that depends on the state is set
   * in both directions here. A part set only in one case would keep the look of the quest before.
   */
  show(quest: Quest) {
    this.quest = quest;
    const task = taskOf(quest);
    const state = questState(quest, getTimeNow());
    // Claimed and timed-out quests are both over: the card turns grey, no longer opens the details
    // and needs no timer.
    const isOver = state === 'claimed' || state === 'timedOut';
    showQuality(this.lab_name, task);
    this.emblem.show(task);
    this.emblem.grey = this.btn_bg.grey = isOver;
    this.lab_content.text = task ? taskText(task) : '';
    this.lab_info4.text = task ? progressText(quest, task) : '';
    this.img_time.visible = this.img_begin.visible = state === 'running';
    // Undefined takes the deadline of an earlier quest off the countdown when this one is not
    // running.
    this.lab_info3.until = state === 'running' ? quest.time : undefined;
    this.lab_over.visible = state === 'timedOut';
    this.img_red.visible = state === 'finished';
    // A running quest shows its times where the button would be, and a timed-out one its stamp.
    // That leaves begin for a new quest, claim for a finished one, and a grey button without an
    // action for a claimed one.
    this.btn_mission.visible = state !== 'running' && state !== 'timedOut';
    if (state === 'new') this.btn_mission.offer(TEXT_OFFER_BTN[0], 'red', () => BeginMission(quest), 'once');
    else if (state === 'finished')
      this.btn_mission.offer(TEXT_OFFER_BTN[1], 'green', () => GetMission(quest), 'nothing');
    else this.btn_mission.offer(TEXT_OFFER_BTN[2], 'grey');
    this.btn_bg.onTap(isOver ? undefined : () => showInfo(quest));
    btnAddClick(this.btn_delete, () => DeleteMission(quest), 'once');

    // A finished quest is watched too, because its reward can still time out before it is claimed.
    // In the other states the timer is cleared, since the card may have been watching another
    // quest.
    if (quest.isstart && !isOver) clock.loop(this, 200, this.watchDeadline);
    else clock.clear(this, this.watchDeadline);
  }

  private watchDeadline() {
    // With a deadline of 5000, a look at 4900 does nothing and one at 5100 calls `show`, which
    // finds the quest timed out and stops the timer.
    if (this.quest && this.quest.time <= getTimeNow()) this.show(this.quest);
  }
}
