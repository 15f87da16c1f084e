/*
 * Shows the three gates of the capital on one hillside while the battle runs. Each change of the
 * capital's state reaches updateUI, which hands every row its guard, sets the clock and labels the
 * button for the player's side. The button leads on to the gate under attack, and once the battle
 * is over the screen usually makes way by itself.
 */
import { getTimeNow } from '@/core/clock';
import { Box, Picture } from '@/engine';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { firstArt, screen, UI_Name_Bwly_Battle, UI_Name_Bwly_Battle_All } from '@/ui/screens';
import { GATE, HILLSIDE, STAIRS } from './art';
import { GuardPost, GuardsView, isLedBack } from './CapitalView';
import type { Guard } from './messages';
import type { Capital } from './state';
import { TEXT_BWLY_BTN_LAB_3 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwlyBattleAllLayer: BwlyBattleAllLayer;
  }
}

/** One of the gates that zigzag down the hill, with the stairs to the next. x and y are the foot of its wall. */
class GateRow extends Box {
  readonly img_wall = this.add(new Picture(GATE, { anchor: [0.5, 1], scale: 0.86 }));
  readonly img_bridge: Picture;
  readonly post: GuardPost;
  readonly img_result: Picture;

  constructor(readonly gate: number) {
    // The highest gate stands at the top. Gate 2 lands at x 430, y 410, gate 1 at 230, 622 and
    // gate 0 at 430, 834, which makes the zigzag.
    const row = 2 - gate;
    const towardsNext = row % 2 === 0 ? -1 : 1;
    super({ name: `${row}`, x: 330 - 100 * towardsNext, y: 410 + 212 * row });
    // The stairs lead from this gate down to the next lower number; gate 0 is the last and hides
    // them. The picture is mirrored on every other row to follow the turn.
    this.img_bridge = this.add(new Picture(STAIRS, { x: -56 * towardsNext, y: 150, anchor: 0.5, visible: gate > 0 }));
    this.img_bridge.scaleX = -towardsNext;
    this.post = this.add(new GuardPost(gate, { size: 0.82, y: 2 }));
    this.img_result = this.add(new Picture('word/yigongzhan.png', { y: -70, anchor: 0.5, angle: -14, visible: false }));
  }

  show(guard: Guard | null | undefined) {
    // A gate without a guard record counts as not taken.
    const isTaken = Boolean(guard && guard.nowhp <= 0);
    this.post.show(guard);
    this.img_result.visible = this.post.img_hero.grey = isTaken;
    this.img_wall.tint = isTaken ? '#8a7470' : '#ffffff';
  }
}

/** The three gates while the battle runs. */
export class BwlyBattleAllLayer extends GuardsView {
  readonly lst_heros = this.add(new Box());
  /**
   * Listed from the top of the hill to its foot; updateUI finds each guard by the row's gate
   * number, not by its place in this list.
   */
  private readonly rows = [2, 1, 0].map((gate) => this.lst_heros.add(new GateRow(gate)));
  private readonly strip = this.add(new Picture('tongyong/heidi1.png', { x: 140, y: 142, width: 420, height: 42 }));
  readonly img_time = this.strip.add(
    new Picture('word/gongchengdaojishi.png', { x: 220, y: 21, height: 38, anchor: [1, 0.5] }),
  );
  readonly lab_time = this.strip.add(new Countdown({ ...LOOK.scene, size: 26, color: COLOR.gold, x: 230, height: 42 }));
  readonly btn_fight = this.add(new TextButton('', 'gold', { x: 320, y: 958, width: 220, height: 68 }));

  constructor() {
    super(HILLSIDE);
  }

  override init() {
    super.init();
    this.expect(UI_Name_Bwly_Battle);
    addRedDot(this.btn_fight, { visible: true });
    btnAddClick(this.btn_fight, () => goTo(UI_Name_Bwly_Battle));
  }

  protected updateUI({ isopen, endsAt, bossinfo, myforce }: Capital, old: Capital | undefined) {
    // A battle that ends before the player's eyes makes way, as does a closed one unless the
    // player was led back here. In that last case the gates stay on view.
    if (!isopen && (old?.isopen || !isLedBack())) return this.makeWay();
    // With the battle over, the clock is set to the present moment and so has nothing left to
    // count.
    this.lab_time.until = isopen ? endsAt : getTimeNow();
    for (const row of this.rows) row.show(bossinfo[row.gate]);
    this.btn_fight.text = TEXT_BWLY_BTN_LAB_3[myforce] ?? '';
  }
}

screen(UI_Name_Bwly_Battle_All, BwlyBattleAllLayer);
firstArt(UI_Name_Bwly_Battle_All, () => [HILLSIDE, GATE, STAIRS]);
