/*
 * Ties a fight's state to its picture. On each tick of the clock `advance` moves the fight on and
 * sees to its art, in two stages: first the figures, then the rest. `paint` changes nothing in the
 * fight; it reads the field at the fight's own time and draws from the back to the front. Both
 * sides share the art store, whose count of misses tells whether the last painting was complete.
 */
import type { FightScript } from '@/core/fightScript';
import { Box, clock, DESIGN_HEIGHT, DESIGN_WIDTH } from '@/engine';
import type { Battlefield } from './replay/Battlefield';
import type { Effect } from './replay/effects';
import type { Fight } from './replay/Fight';
import type { HeroObject } from './replay/HeroObject';
import { FightArt } from './view/FightArt';
import { isOnGround, paintBullet, paintDrop, paintTrace } from './view/flights';
import { paintName, paintNumber, paintTalk, prepareSpeech } from './view/lettering';
import { Painter } from './view/Painter';
import { fetchAhead, fetchFigures } from './view/scriptArt';
import { paintCutIn, paintFlag, paintWall } from './view/setPieces';
import { barCrossesHero, paintBar, paintHero, paintMarks, paintOverlay, paintRetinue, type Spot } from './view/units';

const backToFront = (a: HeroObject, b: HeroObject) => a.zOrder - b.zOrder;

/**
 * Runs a fight on the game's clock and shows it. The picture is painted anew from the fight's state for every frame,
 * so the fight may be skipped, swapped or cleared at any moment. Hidden, it goes on at almost no cost.
 */
export class FightLayer<Kind extends Fight = Fight> extends Box {
  /** 0 pauses the fight. */
  speed = 1;
  private readonly art = new FightArt();
  readonly painter = this.add(new Painter(this.art, () => this.paint()));
  /**
   * These three lists are refilled for every frame and kept between frames, which spares new
   * arrays and spots each time.
   */
  private readonly units: HeroObject[] = [];
  private readonly spots: Spot[] = [];
  /** The units whose bars may lie on top, where no tall hat hides them. */
  private readonly clearBars: Spot[] = [];
  /**
   * The scripts whose figures and whose remaining art have been asked for. They are compared by
   * identity, so a new script object starts both stages again.
   */
  private figuresFor?: FightScript;
  private restFor?: FightScript;

  constructor(readonly fight: Kind) {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT });
    this.eventMode = 'none';
    prepareSpeech();
    clock.everyFrame(this, this.advance);
  }

  /**
   * True when the last painting wanted a picture that was not there yet.
   */
  override get lacksArt() {
    return this.art.misses > 0;
  }

  override destroy() {
    super.destroy();
    this.fight.clearLayer();
    this.art.giveBackAll();
  }

  private advance(elapsed: number) {
    // The speed scales the time that passes, so at 2 a frame of 16 ms moves the fight on by 32.
    this.fight.advance(elapsed * this.speed);
    const { fightScript } = this.fight;
    if (!fightScript) return;
    if (fightScript !== this.figuresFor) this.fetchFigures(fightScript);
    else if (fightScript !== this.restFor && !this.lacksArt) {
      // Reached only once a painting has missed nothing, so that art for later does not compete
      // with what is needed now. Noted before fetching, so it happens once a script.
      this.restFor = fightScript;
      fetchAhead(this.art, fightScript);
    }
  }

  /** Who sets a script may call it at once, and the figures need not wait for the next frame. */
  fetchFigures(script: FightScript) {
    this.figuresFor = script;
    // This is the imported function, not the method of the same name.
    fetchFigures(this.art, script);
    this.art.nextRound();
  }

  private paint() {
    const { painter, units } = this;
    const { field, time } = this.fight;
    // Counted afresh, or one early miss would hold back the second stage for good.
    this.art.misses = 0;
    units.length = 0;
    units.push(...field.leftHeros, ...field.rightHeros);
    for (const ally of field.scenery) units.push(ally.heroObj);
    // Sorting keeps the order of equals: at the same `zOrder` the left side is painted before the
    // right, and scenery last.
    units.sort(backToFront);

    if (field.wall) paintWall(painter, field.wall, time);
    const { effects } = field;
    // Effects on the ground go beneath the units, the others above units and names. The test
    // depends on the time, so an effect may change from one pass to the other.
    for (const effect of effects) if (isOnGround(effect, time)) paintEffect(painter, effect, field, time);
    this.paintUnits(time);
    for (const ally of field.scenery) paintName(painter, ally, time);
    for (const effect of effects) if (!isOnGround(effect, time)) paintEffect(painter, effect, field, time);
  }

  /** No soldier and no bar ever crosses another's hero. */
  private paintUnits(time: number) {
    const { painter, units, spots, clearBars } = this;
    for (let index = 0; index < units.length; index++) {
      const unit = units[index] as HeroObject;
      // A spot is made the first time its index is needed and overwritten from then on.
      spots[index] ??= { unit, x: 0, y: 0 };
      const spot = spots[index] as Spot;
      spot.unit = unit;
      spot.x = unit.place.x(time);
      spot.y = unit.place.y(time);
      paintRetinue(painter, spot, time);
    }
    // Drops what is left of a frame with more units, which would otherwise be painted again.
    spots.length = units.length;
    let clear = 0;
    for (const spot of spots) {
      if (!spot.unit.showsBar) continue;
      // Needs the places of all units, so it cannot be part of the loop above. A bar that would
      // cross a hero is painted now, beneath all heroes; the others wait until the heroes are
      // done.
      if (barCrossesHero(spot, spots)) paintBar(painter, spot, time);
      else clearBars[clear++] = spot;
    }
    clearBars.length = clear;
    for (const spot of spots) paintHero(painter, spot, time);
    for (const spot of clearBars) paintBar(painter, spot, time);
    for (const spot of spots) paintMarks(painter, spot, time);
  }
}

/**
 * Numbers and talk also get the field; the other kinds are painted from the effect and the time
 * alone.
 */
function paintEffect(painter: Painter, effect: Effect, field: Battlefield, now: number) {
  switch (effect.kind) {
    case 'number':
      return paintNumber(painter, effect, field, now);
    case 'trace':
      return paintTrace(painter, effect, now);
    case 'bullet':
      return paintBullet(painter, effect, now);
    case 'overlay':
      return paintOverlay(painter, effect, now);
    case 'talk':
      return paintTalk(painter, effect, field, now);
    case 'cutIn':
      return paintCutIn(painter, effect, now);
    case 'drop':
      return paintDrop(painter, effect, now);
    case 'flag':
      return paintFlag(painter, effect, now);
  }
}
