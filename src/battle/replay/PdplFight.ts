/*
 * Runs a duel against a boss placed off his slot. Both sides come without soldiers, and only the
 * own side walks in. Allies join later as scenery, outside the unit lists that script orders
 * address.
 */
import { Prepare_Time } from '../constants';
import type { FIGHT_TYPE } from '../kinds';
import { type AllyRecord, createAllies } from './AIController';
import { DuelFight, type DuelHost } from './DuelFight';

const BOSS_PLACE = { x: 320, y: 600 };
const ALLIES_AFTER_MS = 5000;

/** A boss event: one giant in the middle, no soldiers, and other players' heroes joining in for show. */
export class PdplFight extends DuelFight {
  constructor(
    host: DuelHost,
    fightType: FIGHT_TYPE,
    private readonly npcs: readonly AllyRecord[] = [],
  ) {
    super(host, fightType);
  }

  protected override bringSides() {
    this.walkIn(this.deploy(this.records('own'), { soldiers: false }), Prepare_Time);
    const [boss] = this.deploy(this.records('enemy'), { soldiers: false, boss: () => true });
    if (boss) {
      boss.place.put(BOSS_PLACE.x, BOSS_PLACE.y);
      // The constructor took the drawing order from the slot, so it must follow the move.
      boss.zOrder = BOSS_PLACE.y;
      boss.scale = 1;
    }
    // Halting the fight clears this timer, so one that ends sooner gets no allies.
    this.timers.after(ALLIES_AFTER_MS, () => {
      this.field.scenery = createAllies(this.field, this.npcs, boss);
    });
  }

  protected override faceOff() {
    this.host.showHpUI2();
  }

  protected override fightEnd() {
    for (const ally of this.field.scenery) ally.stopAll();
    super.fightEnd();
  }
}
