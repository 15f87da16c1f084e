/*
 * Lets the player eat the meal now being served and collect its rewards. The red point decides
 * whether the eat button works, the clock decides which meal card is lit, and hasJustEaten covers
 * the time between the reply and the red point going out. All three meet in draw, which runs when
 * the red point or palaceFeast changes and also once a second, since meals begin and end by the
 * clock alone. A successful request goes on to enjoy, which holds back the reward popup while the
 * dishes vanish one after another.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow, SECOND } from '@/core/clock';
import { format } from '@/core/format';
import type { Reward } from '@/core/rewards';
import { TEXT_ACTION_DWSY_CMD3, TEXT_ACTION_DWSY_CMD4 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, clock, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { askHolding } from '@/ui/askHolding';
import { says, showError } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { pageNamed } from '@/ui/kit/TabFrame';
import { holdRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_ActionDwsy } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { PAINTING, SPARKLES } from './art';
import { CMD_FEAST_REWARD, PALACE_FEAST_INFO } from './messages';
import { hourAndMinute, mealAt, meals } from './rules';
import { palaceFeast } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionDwsyLayer: ActionDwsyLayer;
  }
}

const HOSTESS = 'res/ani/hero/diaochan.ani';
const FPS = 24;
/** Where each dish stands, from the middle of the table; the far ones first. */
const DISHES = [
  [-92, -22],
  [92, -22],
  [-176, 14],
  [176, 14],
  [0, 8],
] as const;

class MealCard extends Picture {
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, size: 25, x: 88, y: 24, anchor: 0.5 }));
  readonly lab_time = this.add(new Label('', { ...LOOK.value, x: 88, y: 54, anchor: 0.5 }));

  constructor(index: number, hours: string) {
    // A step of 188 against a width of 176 leaves a gap of 12: the first cards stand at 0, 188 and
    // 376.
    super('tongyong/card.png', { x: index * 188, width: 176, height: 78 });
    this.lab_name.text = texts.TEXT_MEAL_NAMES[index] ?? '';
    this.lab_time.text = hours;
  }

  light(isServed: boolean) {
    this.skin = cardSkin(isServed);
    this.lab_name.color = this.lab_time.color = isServed ? COLOR.cinnabar : COLOR.faint;
  }
}

/**
 * Fills one text with the opening and closing times of all the meals, then cuts it at the spaces,
 * so that piece 0 belongs to meal 0 and so on. The text must therefore put spaces between meals
 * and none inside a meal's hours. The slice drops pieces beyond the number of meals, and the panel
 * makes one card for each piece left.
 */
function mealHours() {
  const boundaries = meals().flatMap(({ opentime, closetime }) => [opentime, closetime]);
  return format(texts.TEXT_ACTION_DWSY_INFO4, ...boundaries.flatMap(hourAndMinute))
    .split(/ +/)
    .slice(0, meals().length);
}

/** The palace feast. The red point says whether a meal waits; the clock tells an eaten one from one not yet served. */
export class ActionDwsyLayer extends ActivityPanel {
  readonly ani_role = this.img_banner.add(
    new FrameAnimation(HOSTESS, { x: 400, y: 392, scale: 1.7, play: 'ani_stand' }),
  );
  readonly img_table = this.img_banner.add(new Picture('activities/feast_table.png', { x: 276, y: 412, anchor: 0.5 }));
  readonly tray = this.img_banner.add(new Box({ x: 276, y: 396 }));
  readonly dishes = DISHES.map(([x, y], index) =>
    this.tray.add(new Picture(`activities/dish_${index}.png`, { x, y, anchor: [0.5, 0.85] })),
  );
  readonly lanterns = [436, 506].map((x, index) =>
    this.img_banner.add(new Picture('activities/lantern.png', { x, y: 6, scale: 0.8 + index * 0.2, anchor: [0.5, 0] })),
  );
  readonly ani_star = this.img_banner.add(new FrameAnimation(SPARKLES, { x: 276, y: 360, scale: 1.2 }));
  readonly img_bubble = this.img_banner.add(
    new Picture('tongyong/card_framed.png', { x: 300, y: 250, width: 236, height: 88, anchor: 1 }),
  );
  readonly lab_language = this.img_bubble.add(
    new Label(texts.TEXT_ACTION_DWSY_INFO1, { ...LOOK.toast, x: 22, y: 18, width: 196, wrap: true, leading: 4 }),
  );
  readonly cards = mealHours().map((hours, index) => this.body.add(new MealCard(index, hours)));
  readonly img_complete = this.body.add(
    new Picture('word/yixiangyong.png', { x: 276, y: 132, anchor: 0.5, scale: 1.2 }),
  );
  readonly btn_eat = this.body.add(new TextButton('', 'grey', { x: 276, y: 132, width: 240, height: 72 }));
  private readonly eating = new Timeline(this, FPS, 26);
  /**
   * The red point as the last draw saw it, which lets draw tell a point that has just come on from
   * one that stays on.
   */
  private isWaiting = false;
  /** A server may put the red point out only after its reply. */
  private hasJustEaten = false;

  constructor() {
    super({ painting: PAINTING.feast, height: 490 });
  }

  /** The red point tells it. */
  protected override get details() {
    return [];
  }

  override init() {
    this.banner('word/hd_diwangshengyan.png', texts.TEXT_ACTION_DWSY_INFO2);
    this.animate();
    this.watch(TipRedPoints, () => this.draw());
    clock.loop(this, SECOND, this.draw);
    // Follows the button as the calls above have left it: a full table goes with an offer to eat,
    // a bare one with a meal already eaten.
    this.layTable(this.btn_eat.visible);
    this.keepShowing(PALACE_FEAST_INFO, palaceFeast, () => this.draw());
  }

  private animate() {
    // The tray and the lanterns end at frame 60 on the values they had at frame 0, and the bubble
    // is back at angle 0 by frame 31, so the loop repeats without a jump. Keep the first and last
    // keys equal when changing them.
    const idle = new Timeline(this, FPS, 60)
      .track(this.img_bubble, { angle: { 15: 0, 19: 5, 23: 0, 27: 5, 31: 0 } })
      .track(this.tray, { scale: { 0: 1, 5: 1.02, 10: 1, 15: 1.02, 20: 1, 40: 1, 45: 1.02, 50: 1, 55: 1.02, 60: 1 } });
    for (const lantern of this.lanterns) idle.track(lantern, { angle: { 0: 0, 15: 5, 45: -5, 60: 0 } });
    idle.play({ loop: true });
    // The bubble pops up once, so this cannot be part of the loop. It changes the scale while the
    // loop changes the angle, and the two do not disturb each other.
    new Timeline(this, FPS).track(this.img_bubble, { scale: { 0: 0, 6: 1.1, 9: 1 } }).play();
    for (const [index, dish] of this.dishes.entries()) {
      // Each dish starts 3.75 frames after the one before and takes 5 to shrink, so neighbours
      // overlap a little. Dish 0 runs from frame 0 to 5 and dish 4 from 15 to 20, inside the 26
      // given to the timeline.
      this.eating.track(dish, { scale: { [3.75 * index]: 1, [3.75 * index + 5]: 0 } });
    }
  }

  private draw() {
    const isRed = getIsRed(TIP_TYPE.TYPE_DWSY);
    // Runs only as the point comes on, which marks a new meal. If it tested isRed alone, a point
    // still lit after the reply would clear hasJustEaten and lay the table again under the
    // shrinking dishes.
    if (isRed && !this.isWaiting) {
      this.hasJustEaten = false;
      this.layTable(true);
    }
    this.isWaiting = isRed;
    const served = mealAt(getTimeNow())?.row;
    // With the point out, a meal being served means it was eaten, while no meal being served means
    // the next is still to come. In that last case the button stays in view but has no handler.
    const isEaten = this.hasJustEaten || (!isRed && served !== undefined);
    // The rows are compared by identity, so mealAt has to return the very objects that meals
    // lists.
    for (const [index, card] of this.cards.entries()) card.light(meals()[index] === served);
    this.btn_eat.visible = this.img_bubble.visible = !isEaten;
    this.img_complete.visible = isEaten;
    this.btn_eat.offer(texts.TEXT_ACTION_DWSY_INFO3, 'gold', isRed ? () => this.eat() : undefined, 'nothing');
  }

  /**
   * Eating leaves the dishes at scale 0, so they must be set back to 1 here before another meal is
   * shown.
   */
  private layTable(isFull: boolean) {
    for (const dish of this.dishes) dish.scale.set(isFull ? 1 : 0);
    this.ani_star.visible = isFull;
  }

  private eat() {
    askHolding(
      this,
      CMD_FEAST_REWARD,
      {},
      {
        done: ({ rewards }) => this.enjoy(rewards),
        failed: showError,
        claimed: says(TEXT_ACTION_DWSY_CMD3),
        closed: says(TEXT_ACTION_DWSY_CMD4),
        notYet: says(texts.TEXT_ACTION_DWSY_CMD5),
      },
    );
  }

  /** The popup waits for the last dish, or until the player leaves. */
  private enjoy(rewards: Reward[]) {
    // The popup is held first, and its release is handed to the timeline as the end of the eating.
    const letGo = holdRewardLayer(this, rewards);
    // Set before draw, so that the button gives way to the finished mark at once even if the red
    // point is still on.
    this.hasJustEaten = true;
    this.ani_star.visible = false;
    this.draw();
    this.eating.play({ done: letGo });
  }
}
screen(UI_Name_ActionDwsy, ActionDwsyLayer);

activityTab(ACTIONLIST_TYPE.TYPE_帝王盛宴, {
  page: () => pageNamed(UI_Name_ActionDwsy),
  red: TIP_TYPE.TYPE_DWSY,
  art: [PAINTING.feast, HOSTESS, SPARKLES],
});
