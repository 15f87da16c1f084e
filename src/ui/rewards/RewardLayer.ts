/*
 * Presents a batch of gained rewards as a grid on a dark band, with light effects around it.
 * `init` fills the grid at once, but the show starts only when nothing stands in its way. Heroes
 * may then get a layer of their own, and only after that does the time run that counts the rewards
 * as seen.
 */
import type { Reward } from '@/core/rewards';
import { clock, Ease, FrameAnimation, List, Picture, tween, tweenFrom } from '@/engine';
import { backdrop } from '../kit/Board';
import { closeHint, turningLight } from '../kit/popupParts';
import { inTheWayOf } from '../precedence';
import { Dialog, screen, UI_Name_Reward } from '../screens';
import { SEEN_MS } from '../seen';
import { keepUntilSeen } from './gains';
import { showHeroLayer } from './popups';
import { RewardCell } from './RewardCell';

const COLUMNS = 5;
/**
 * A cell's width of 95 plus the gap of 15. The grid's width and the shift of the last row both
 * rest on it, so the three must change together.
 */
const COLUMN_PITCH = 110;
const GRID = { x: 330, y: 541, width: COLUMNS * COLUMN_PITCH, height: 250, anchor: 0.5 };
const ONE_ROW_HEIGHT = 120;
/**
 * Two rows fill the grid exactly: 2 * 118 + 14 = 250.
 */
const IN_SIGHT = 2 * COLUMNS;
const FADE_IN_MS = 150;
const REVEAL = { afterMs: 1200, msPerRow: 500 };

declare module '@/ui/screens' {
  interface Screens {
    RewardLayer: RewardLayer;
  }
}

const gridCell = () => new RewardCell({ width: 95, height: 118, size: 86, caption: 'plain', tooltip: false });

export class RewardLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop(0.9));
  readonly btn_close = this.imgbg;
  readonly ani_light1 = this.add(turningLight({ x: 320, y: 359, scale: 0.7 }));
  readonly img_band = this.add(new Picture('tongyong/heidi1.png', { x: 320, y: 538, width: 640, anchor: 0.5 }));
  readonly ani_get = this.add(
    new FrameAnimation('res/ani/effect_ui/huodengguang.ani', { x: 319, y: 502, scale: 0.8, additive: true }),
  );
  readonly ani_light2 = this.add(
    new FrameAnimation('res/ani/effect_ui/gongxihuode.ani', { x: 320, y: 359, play: false }),
  );
  readonly img_title = this.add(new Picture('word/gongxihuode.png', { x: 320, y: 352, anchor: 0.5 }));
  readonly img_rp = this.add(new Picture('tongyong/huode_xiushi.png', { x: 429, y: 322, scale: 1.3, anchor: [0, 1] }));
  readonly list_reward = this.add(new List(gridCell, { ...GRID, columns: COLUMNS, gapX: 15, gapY: 14 }));
  readonly lab_tip = this.add(closeHint(702));

  rewards: readonly Reward[] = [];

  override init(rewards: readonly Reward[], showHeroes = false, staysUntilRead = false) {
    this.rewards = rewards;
    const { letGo, seen } = keepUntilSeen(rewards, showHeroes);
    // A layer that is closing counts as seen, even before the time is up; one that ends otherwise
    // calls letGo instead.
    this.own(() => (this.closing ? seen() : letGo()));
    // Three rewards make a grid 330 wide and 120 high, which its middle anchor keeps centred; the
    // band then becomes 150 high.
    if (rewards.length <= COLUMNS) this.list_reward.resize(COLUMN_PITCH * rewards.length, ONE_ROW_HEIGHT);
    this.img_band.height = this.list_reward.height + 30;
    // With 7 rewards this is 2, so the cells at index 5 and 6 move right by 3 * 110 / 2 = 165. A
    // full last row gives 0, and no index reaches the length, so nothing moves.
    const inLastRow = rewards.length % COLUMNS;
    this.list_reward.fill(rewards, (cell, reward, index) => {
      cell.show(reward);
      // What does not fill its row stands in the middle beneath the full ones.
      if (rewards.length > COLUMNS && index >= rewards.length - inLastRow)
        cell.x += ((COLUMNS - inLastRow) * COLUMN_PITCH) / 2;
    });
    this.img_rp.visible = rewards.some(({ crit, crit2 }) => crit || crit2);
    const present = () => {
      this.present();
      const heroes = showHeroes ? showHeroLayer(rewards) : null;
      const tell = () => {
        clock.once(this, SEEN_MS, seen);
        if (staysUntilRead) this.stayUntilRead();
      };
      this.closeOnTap();
      // The countdown waits for the hero layer to go, and is skipped if this layer has ended
      // meanwhile.
      if (heroes) heroes.own(() => this.closing || this.destroyed || tell());
      else tell();
    };
    if (!inTheWayOf('rewards')) return present();
    this.alpha = 0;
    const look = () => {
      if (inTheWayOf('rewards')) return;
      // Stops the polling before presenting; otherwise every further frame would present again.
      clock.clear(this, look);
      tween<RewardLayer>(this, { alpha: 1 }, FADE_IN_MS);
      present();
    };
    clock.everyFrame(this, look);
  }

  private present() {
    this.ani_light2.play(undefined, { done: () => this.ani_light2.destroy() });
    tweenFrom(this.lab_tip, { alpha: 0 }, 400, { ease: Ease.quadOut, delay: 300 });
    if (this.list_reward.length > IN_SIGHT) clock.once(this, REVEAL.afterMs, this.revealTheRest);
  }

  /** Nothing shows that there is a third row, so the grid moves on by itself; after that it can be dragged. */
  private revealTheRest() {
    const { list_reward: grid } = this;
    // Half a second for each row still hidden: 12 rewards scroll for 500 ms, 23 for 1500 ms.
    grid.scrollTo({ y: grid.range.y }, Math.ceil((grid.length - IN_SIGHT) / COLUMNS) * REVEAL.msPerRow);
  }
}

screen(UI_Name_Reward, RewardLayer);
