import { guideFightScript } from '@/battle/builtInScripts';
import { TICK_MS } from '@/battle/constants';
import { beatsOf } from '@/battle/script';
import type { UnitRecord } from '@/core/fightScript';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { Box, clock, DESIGN_HEIGHT, DESIGN_WIDTH, Ease, Label, Picture, Timeline, tween } from '@/engine';
import { LOOK } from '@/ui/kit/looks';

/** By battle position: Lü Bu, Zhang Fei, Guan Yu, Liu Bei. */
const COLOURS: Record<number, number> = { [-2]: 0xff3a4a, 1: 0x5a9cff, 2: 0x3ee08a, 5: 0xffc23c };
/** A general sweeps in this long before his skill begins, and it lands this long after. */
const LEAD_MS = 300;
const BLOW_MS = 200;
const FADE_MS = 400;

/** One general, larger than life, at the foot of the picture. Drawn for our side; the enemy's is its mirror. */
class Entrance extends Box {
  private readonly band = this.add(new Picture('xumu/band.png', { anchor: [0.5, 1] }));
  private readonly bust = this.add(new Picture('', { y: 6, anchor: [0.5, 1], scale: [-0.86, 0.86] }));
  private readonly lab_name = this.add(new Label('', { ...LOOK.name, size: 88, outline: 6, y: -160, anchor: 0.5 }));

  constructor({ pos, heroid }: UnitRecord) {
    const side = Math.sign(pos);
    super({ x: DESIGN_WIDTH / 2, y: DESIGN_HEIGHT, scale: [side, 1], visible: false });
    const general = heroRow(heroid);
    this.band.tint = COLOURS[pos] ?? 0xffffff;
    if (general && general.bust !== NONE) this.bust.skin = general.bust;
    this.lab_name.text = general?.name ?? '';
    this.lab_name.scaleX = side;
  }

  play() {
    new Timeline(this, 30)
      .track<Box>(this, { visible: { 0: true, 30: false }, alpha: { 24: 1, 30: 0 } })
      .track(this.band, { x: { 0: -DESIGN_WIDTH, 4: [0, Ease.quadOut] } })
      .track(this.bust, { x: { 0: -560, 5: [-180, Ease.quadOut], 30: -150 } })
      .track(this.lab_name, { x: { 2: 520, 7: [160, Ease.quadOut], 30: 140 } })
      .play();
  }
}

/** What makes a spectacle of the prologue's fight: its title, darkened edges, and an entrance for every skill. */
export class Duel extends Box {
  private readonly vignette = this.add(new Picture('xumu/vignette.png', { alpha: 0 }));
  private readonly title = this.add(new Picture('xumu/title.png', { x: 320, y: 392, anchor: 0.5, visible: false }));
  private readonly entrances = new Map(guideFightScript.unit.map((unit) => [unit.pos, this.add(new Entrance(unit))]));

  announce() {
    this.title.visible = true;
    new Timeline(this, 24)
      .track(this.title, { scale: { 0: 2.6, 5: [0.94, Ease.quadIn], 8: 1 }, alpha: { 0: 0, 4: 1 } })
      .play();
  }

  /** Call it as the fight starts. */
  start(onBlow: () => void) {
    tween(this.vignette, { alpha: 1 }, FADE_MS);
    tween(this.title, { y: 340, scale: 0.8 }, FADE_MS, { ease: Ease.sineInOut });
    for (const { tick, orders } of beatsOf(guideFightScript)) {
      for (const { pos } of orders) clock.once(this, tick * TICK_MS - LEAD_MS, () => this.entrances.get(pos)?.play());
      clock.once(this, tick * TICK_MS + BLOW_MS, () => onBlow());
    }
  }
}
