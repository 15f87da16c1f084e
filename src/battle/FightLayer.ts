import { Box, clock, DESIGN_HEIGHT, DESIGN_WIDTH } from '@/engine';
import type { Fight } from './replay/Fight';
import type { HeroObject } from './replay/HeroObject';
import type { FightScript } from './script';
import { FightArt } from './view/FightArt';
import { fetchAhead } from './view/fetchAhead';
import { isSweptUp, paintBullet, paintDrop } from './view/flights';
import { paintName, paintNumber, paintTalk, prepareSpeech } from './view/lettering';
import { Painter } from './view/Painter';
import { paintCutIn, paintFlag, paintWall } from './view/setPieces';
import { paintBar, paintMarks, paintUnit } from './view/units';

const backToFront = (a: HeroObject, b: HeroObject) => a.zOrder - b.zOrder;

/**
 * Runs a fight on the game's clock and shows it. The picture is painted anew from the fight's state for every frame,
 * so the fight may be skipped, swapped or cleared at any moment. Hidden, it goes on at almost no cost.
 */
export class FightLayer<Kind extends Fight = Fight> extends Box {
  /** 0 pauses the fight. */
  speed = 1;
  private readonly art = new FightArt();
  readonly painter = this.add(new Painter(this.art));
  private readonly units: HeroObject[] = [];
  private fetchedFor?: FightScript;

  constructor(readonly fight: Kind) {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT });
    this.eventMode = 'none';
    this.onRender = () => this.visible && this.paint();
    prepareSpeech();
    clock.everyFrame(this, this.advance);
  }

  override destroy() {
    super.destroy();
    this.fight.clearLayer();
    this.art.giveBackAll();
  }

  private advance(elapsed: number) {
    this.fight.advance(elapsed * this.speed);
    const script = this.fight.fightScript;
    if (!script || script === this.fetchedFor) return;
    this.fetchedFor = script;
    fetchAhead(this.art, script);
    this.art.nextRound();
  }

  private paint() {
    const { painter, units } = this;
    const { field, time } = this.fight;
    units.length = 0;
    units.push(...field.leftHeros, ...field.rightHeros);
    for (const ally of field.scenery) units.push(ally.heroObj);
    units.sort(backToFront);

    painter.begin();
    if (field.wall) paintWall(painter, field.wall, time);
    for (const effect of field.effects) {
      if (effect.kind === 'drop' && !isSweptUp(effect, time)) paintDrop(painter, effect, time);
    }
    for (const unit of units) paintUnit(painter, unit, time);
    this.paintEffects(painter, time);
  }

  /** From the bottom up: what must be read lies above what is only to be seen. */
  private paintEffects(painter: Painter, now: number) {
    const { effects, scenery } = this.fight.field;
    for (const effect of effects) {
      if (effect.kind === 'drop' && isSweptUp(effect, now)) paintDrop(painter, effect, now);
      else if (effect.kind === 'bullet') paintBullet(painter, effect, now);
      else if (effect.kind === 'overlay') {
        const { unit, animation, born } = effect;
        painter.effect(animation, now - born, false, unit.place.x(now), unit.place.y(now));
      }
    }
    for (const unit of this.units) paintMarks(painter, unit, now);
    for (const unit of this.units) paintBar(painter, unit, now);
    for (const ally of scenery) paintName(painter, ally, now);
    for (const effect of effects) if (effect.kind === 'number' && !effect.crit) paintNumber(painter, effect, now);
    for (const effect of effects) if (effect.kind === 'cutIn') paintCutIn(painter, effect, now);
    for (const effect of effects) if (effect.kind === 'talk') paintTalk(painter, effect, now);
    for (const effect of effects) if (effect.kind === 'number' && effect.crit) paintNumber(painter, effect, now);
    for (const effect of effects) if (effect.kind === 'flag') paintFlag(painter, effect, now);
  }
}
