/*
 * Shows the enemy general's head and name and his side's life during a stage fight. enemyHp drives
 * it: the first value makes the panel appear with details from lastStageFight, later ones move the
 * bar, and undefined hides it.
 */
import { CampCycle } from '@/battle/CampCycle';
import type { HpTotals } from '@/battle/replay/Fight';
import { isBossStage } from '@/campaign/stages';
import { enemyHp, lastStageFight } from '@/campaign/state';
import { heroRow } from '@/core/heroes/tables';
import { Label, Picture, tween } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';

const FADE_MS = 200;
const HEAD = { x: 52, y: 54, anchor: 0.5 };

/** The enemy of a stage fight, and how much life his side has left. */
export class EnemyPanel extends View {
  readonly img_bg = this.add(new Picture('tongyong/plate.png', { x: 52, y: 10, width: 448, height: 88 }));
  readonly img_camps = this.add(new CampCycle({ x: 17, y: 118, scale: 0.74 }));
  readonly img_frame = this.add(new Picture('tongyong/mirror_red.png', { ...HEAD, width: 104 }));
  readonly img_head = this.add(new Picture('', { ...HEAD, width: 82 }));
  readonly img_jy = this.add(new Picture('tongyong/bosskuang.png', { ...HEAD, width: 128 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.menu, color: COLOR.gold, x: 152, y: 33, anchor: [0, 0.5] }));
  readonly pro_count = this.add(new Bar('red', { x: 146, y: 54, width: 334, height: 28 }));
  readonly lab_count = this.pro_count.lab_text;

  constructor() {
    // Starts hidden, since updateHps takes an invisible panel as the sign that a new fight has
    // begun.
    super({ x: 70, y: 146, width: 500, height: 164, visible: false });
    this.watch(enemyHp, (hp) => this.updateHps(hp));
  }

  private updateHps(hp: HpTotals | undefined) {
    // Has to come before the next line sets visible, or the head, the name and the fade would be
    // skipped.
    if (hp && !this.visible) this.appear();
    this.visible = hp !== undefined;
    if (hp) this.pro_count.show(hp.cur, hp.max);
  }

  private appear() {
    const stage = lastStageFight.get()?.lastMapData;
    const general = stage && heroRow(stage.main);
    this.img_jy.visible = stage !== undefined && isBossStage(stage.id);
    // Without a stage or a row for its general, the head and the name are emptied, so that nothing
    // of the former enemy remains.
    this.img_head.skin = general?.icon ?? '';
    this.lab_name.text = general?.name ?? '';
    this.alpha = 0;
    tween<View>(this, { alpha: 1 }, FADE_MS);
  }
}
