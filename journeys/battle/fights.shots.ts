/*
 * Films sample fights on the developers' page, one entry for each kind, as strips of chosen
 * moments. Each script opens its sample on hold, and film then steps the fight from moment to
 * moment.
 */
import type { SampleKind } from '../../tools/fightPage/samples';
import type { Shot, Shots } from '../harness';
import { film, openSample, stepTicks } from './film';

/** Beside the usual picture, a strip of moments in shots/fight-KIND-film.png. */
const filmOf = (kind: SampleKind, ticks: number[]): Shot => ({
  page: 'fight.html',
  async script(game) {
    await openSample(game, kind, Number(process.env.SEED ?? 1));
    // The ticks count from the fight's beginning and must ascend, since film steps by the
    // difference: 120, 240, 330 become steps of 120, 120 and 90. TICKS=50,200 in the environment
    // replaces the list.
    await film(game, `shots/fight-${kind}-film.png`, process.env.TICKS?.split(',').map(Number) ?? ticks);
  },
});

export const shots: Shots = {
  'fight-duel': filmOf('duel', [120, 240, 330, 620, 700, 1500]),
  'fight-idle': filmOf('idle', [300, 420, 520, 620, 720, 800]),
  'fight-stage': filmOf('stage', [110, 170, 400, 700, 1000, 1300]),
  'fight-wall': {
    page: 'fight.html',
    async script(game) {
      await openSample(game, 'stage', Number(process.env.SEED ?? 2));
      await stepTicks(game, 160);
      await game.page.evaluate(() => {
        const field = window.fightLayer?.fight.field;
        if (field?.wall) field.wall.brokenAt = field.now;
      });
      // These ticks count from the breaking of the wall, so the first picture is one tick after
      // it.
      await film(game, 'shots/fight-wall-film.png', [1, 12, 22, 40, 70, 112]);
    },
  },
  'fight-boss': filmOf('boss', [50, 130, 190, 320, 450, 900]),
  'fight-bossEvent': filmOf('bossEvent', [90, 300, 700, 1300, 1900, 2500]),
  'fight-waves': filmOf('waves', [100, 1200, 1800, 2100, 2400, 3600]),
  'fight-lineUps': filmOf('lineUps', [20, 100]),
  'fight-prologue': filmOf('prologue', [30, 75, 130, 170, 250, 330]),
};
