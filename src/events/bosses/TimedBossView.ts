/*
 * Shared behaviour of the screens whose boss opens, ends and leaves a chest by the clock. A
 * subclass hands its event state to keepShowing, and from then on updateUI derives clock, hero,
 * chest, button and ranking from the standing's uiType. A single button serves both actions: it
 * reads the state at the tap and goes to attack or claim, which the subclass supplies along with
 * sendInfoCmd. openChest belongs to the claim: it holds the rewards and the till back until the
 * lid is up.
 */
import type { Reward } from '@/core/rewards';
import { time2Str2 } from '@/core/timeFormat';
import type { TIP_TYPE } from '@/core/tipTypes';
import { Label } from '@/engine';
import { signs } from '@/session/redPoints';
import type { State } from '@/session/state';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Till } from '@/ui/kit/Till';
import { holdRewardLayer } from '@/ui/rewards';
import { ACTION_Y, BELOW, BossView, FEET } from './BossView';
import { DamageRanking } from './DamageRanking';
import { KillChest } from './KillChest';
import { type BossStanding, TFLB_UI_TYPE } from './standing';
import { TEXT_TFLB_BTN_LAB_2, TEXT_TFLB_BTN_LAB_5, TEXT_TFLB_LAB_2, TEXT_TFLB_LAB_4 } from './texts';

const { TYPE_未开启, TYPE_已开启, TYPE_待领取 } = TFLB_UI_TYPE;
const ACTION = { width: 230, height: 68 };

/** A boss of the clock: awaited, fought with a rest between two attacks, and gone but for his chest. */
export abstract class TimedBossView extends BossView {
  readonly img_box = this.img_top.add(new KillChest({ x: FEET.x, y: FEET.y - 94 }));
  readonly btn_tiaozhan2 = this.img_top.add(new TextButton('', 'gold', { x: FEET.x, y: ACTION_Y, ...ACTION }));
  readonly lab_btn2 = this.btn_tiaozhan2.lab_text;
  readonly lab_2 = this.btn_tiaozhan2.add(
    new Label(TEXT_TFLB_LAB_2, { ...LOOK.scene, y: 8, width: ACTION.width, height: 26, align: 'center' }),
  );
  readonly lab_fightcd = this.lab_2.add(
    new Countdown({ ...LOOK.scene, color: COLOR.gold, y: 24, width: ACTION.width, height: 26, align: 'center' }),
  );
  readonly ranking = this.add(new DamageRanking({ x: BELOW.x, y: BELOW.y + 4, height: 358, depth: 1 }));
  protected readonly till = new Till(this);

  abstract sendInfoCmd(): void;
  protected abstract attack(): void;
  protected abstract claim(): void;

  /** @param red the red points that change when others end the fight */
  protected keepShowing<Standing extends BossStanding>(event: State<Standing | undefined>, ...red: TIP_TYPE[]) {
    this.forget(event);
    this.watch(event, (standing) => this.updateUI(standing));
    // The phase is read at the tap and not when the button was drawn, so a tap acts on the newest
    // standing. Before the opening, without a standing or with a claimed chest, neither branch
    // runs.
    const act = () => {
      const { uiType, isClaimed } = event.get() ?? {};
      if (uiType === TYPE_已开启) this.attack();
      else if (uiType === TYPE_待领取 && !isClaimed) this.claim();
    };
    btnAddClick(this.btn_tiaozhan2, act, 'nothing');
    // One asker serves both countdowns and the red points, so the end of a phase, the end of a
    // rest and a fight ended by others all lead to the same question.
    this.lab_lasttime.askAgain = this.lab_fightcd.askAgain = this.keepAsking(() => this.sendInfoCmd(), [signs(...red)]);
  }

  /** The rewards show once the lid is up, or when the screen closes before that. */
  protected openChest(rewards: readonly Reward[], done?: () => void) {
    // Both holds are taken before the lid starts to move. Once it is up, the till reopens first,
    // then `done` runs, and the reward layer is let go last.
    const letGo = holdRewardLayer(this, rewards);
    const reopen = this.till.keepShut();
    this.img_box.open(() => {
      reopen();
      done?.();
      letGo();
    });
  }

  private updateUI(standing: BossStanding | undefined) {
    // Without a standing the screen looks like a boss who is still awaited: alive, no chest,
    // nothing claimed.
    const { uiType = TYPE_未开启, isDead = false, isClaimed = false } = standing ?? {};
    const [isOpen, hasChest] = [uiType === TYPE_已开启, uiType === TYPE_待领取];
    const isFighting = isOpen && !isDead;
    if (standing) this.showLife(standing.hpPercent);
    this.showClock(TEXT_TFLB_LAB_4[uiType], standing?.endsAt);
    if (!standing) this.lab_lasttime.text = time2Str2(0);
    this.centreClock();
    this.ranking.show(standing);

    this.ani_hero.visible = !hasChest;
    this.img_ani.grey = !isFighting;
    if (isFighting) this.ani_hero.play('ani_stand', { loop: true });
    else this.ani_hero.showFrame('ani_stand');
    const chest = isClaimed ? 'opened' : 'waiting';
    this.img_box.show(hasChest ? chest : 'none');

    // A rest counts only while there is someone to attack; otherwise a recent attack would cover
    // the chest's button with a cooldown.
    const readyAt = isFighting ? standing?.readyAt : undefined;
    const isSpent = hasChest && isClaimed;
    const tone = hasChest ? 'green' : 'gold';
    // Dead while the phase is still open means that this player has no chest to fetch, so there is
    // nothing to tap.
    this.btn_tiaozhan2.visible = !(isOpen && isDead);
    this.btn_tiaozhan2.text = isSpent ? TEXT_TFLB_BTN_LAB_5 : TEXT_TFLB_BTN_LAB_2[uiType];
    // The first match wins: claimed is grey, resting or not yet open is blue, a waiting chest is
    // green, a fight is gold.
    this.btn_tiaozhan2.tone = isSpent ? 'grey' : readyAt || uiType === TYPE_未开启 ? 'blue' : tone;
    // The button's own text and the rest's label share one place. lab_fightcd is a child of lab_2
    // and vanishes with it.
    this.lab_btn2.visible = !readyAt;
    this.lab_2.visible = Boolean(readyAt);
    this.lab_fightcd.until = readyAt;
  }
}
