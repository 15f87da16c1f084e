/** How much each rival has played by a day of the world, and who overtakes whom. */
import { range } from '@/core/numbers';
import { GROWTH } from '../../data/balance';
import { exactCurveAt } from '../../data/writer';
import { Dice } from './dice';
import { BEGINNER, furthestFirst, POPULATION, type Rival } from './population';

/** Nobody plays on beyond so many days after the world's opening. */
const MOST_DAYS = 370;
/**
 * How often some of those who stand next to one another begin to change places, in days, and how many of them do. It takes the
 * same time, or longer where they have drifted apart: once more for each `patience` that the world is old.
 */
const OVERTAKING = { lasts: 5, share: 0.9, patience: 35, reach: 1.22 };
/** The sooner or later in that time two pass each other, the further their haste is from 1, either way. */
const MOST_HASTE = 2;

/**
 * How many days of the week's player somebody with that head start has behind him: from some minutes to 25 when the world
 * opens. Beginners are spread over the first evening and hardly play on, so that a newcomer always finds somebody to beat; all
 * others have come far enough for an alliance. The few at the top pay, and gain more in a day than he.
 */
export function daysOfPlay(headStart: number, day: number) {
  const firstEvening = (0.65 + 0.5 * headStart) * Math.min(1, headStart / BEGINNER);
  const atOpening = Math.max(firstEvening, 2 * headStart) + 23 * headStart ** 5;
  const pace = 0.26 * headStart ** 2.7 + 0.9 * headStart ** 14;
  return atOpening + Math.min(MOST_DAYS, day * pace);
}

/** A rival's way from one rung to another, or upwards with his own. Its times are in stretches of so many days. */
interface Climb {
  rival: Rival;
  from: number;
  to: number;
  begins: number;
  ends: number;
}

/** By stretch, and then by the rung that he is on the way to. */
type Ladder = (readonly Climb[])[];

const staying = (rival: Rival, rung: number, begins: number): Climb => {
  return { rival, from: rung, to: rung, begins, ends: begins + 1 };
};

/** Each server's own. The rungs are as far up as those who stand there when the world opens. */
const SERVERS = [...new Set(POPULATION.map(({ sid }) => sid))].map((sid) => {
  const rungs = POPULATION.filter((rival) => rival.sid === sid).sort(furthestFirst);
  const ladder: Ladder = [];
  return {
    ladder,
    daysOn: (rung: number, stretch: number) => daysOfPlay(rungs[rung]?.headStart ?? 0, OVERTAKING.lasts * stretch),
    rungs,
  };
});
type Server = (typeof SERVERS)[number];

/** When two who begin to change places will have done so, if they can. */
function endOfChange({ daysOn }: Server, rung: number, begins: number) {
  const longest = 1 + Math.floor((OVERTAKING.lasts * begins) / OVERTAKING.patience);
  // Nobody grows weaker: at worst he stands still.
  const soonest = range(begins + 1, begins + longest).find((ends) => daysOn(rung + 1, ends) > daysOn(rung, begins));
  if (!soonest || soonest === begins + 1) return soonest;
  // They meet half-way, and for weeks nobody else would stand between them and those around them.
  const power = (one: number) => exactCurveAt(GROWTH.power, daysOn(one, soonest));
  const isClose = [rung - 1, rung].every((upper) => power(upper) < OVERTAKING.reach * power(upper + 2));
  return isClose ? soonest : undefined;
}

/**
 * Some play more for a while, and pass the next above them; those play less, or take a holiday, and catch up another time. The
 * rungs themselves rise evenly, so that a player always has somebody close ahead and close behind.
 */
function climbsIn(server: Server, stretch: number): readonly Climb[] {
  const { ladder, rungs } = server;
  for (let now = ladder.length; now <= stretch; now++) {
    const climbs = rungs.map((first, rung) => {
      const last = ladder[now - 1]?.[rung];
      return last && last.ends > now ? last : staying(last?.rival ?? first, rung, now);
    });
    for (let rung = (now + 1) % 2; rung + 1 < climbs.length; rung += 2) {
      // If the next ones changed as well, a gap would open between them.
      if (climbs.slice(Math.max(0, rung - 1), rung + 3).some(({ from, to }) => from !== to)) continue;
      const [{ rival: upper }, { rival: lower }] = climbs.slice(rung, rung + 2) as [Climb, Climb];
      const ends = endOfChange(server, rung, now);
      if (!ends || !Dice.of(upper.id, lower.id, now + 1).chance(OVERTAKING.share)) continue;
      climbs[rung] = { rival: lower, from: rung + 1, to: rung, begins: now, ends };
      climbs[rung + 1] = { rival: upper, from: rung, to: rung + 1, begins: now, ends };
    }
    ladder.push(climbs);
  }
  return ladder[stretch] ?? [];
}

/** For each rival the days of play that he has behind him on that day. */
export function playedBy(day: number) {
  const time = day / OVERTAKING.lasts;
  const played = new Map<Rival, number>();
  for (const server of SERVERS) {
    for (const { rival, from, to, begins, ends } of climbsIn(server, Math.floor(time))) {
      const lot = () => Dice.of(begins, rival.sid, from + to).next();
      const haste = from === to ? 1 : MOST_HASTE ** (2 * lot() - 1);
      const [before, after] = [server.daysOn(from, begins), server.daysOn(to, ends)];
      played.set(rival, before + (after - before) * ((time - begins) / (ends - begins)) ** haste);
    }
  }
  return (rival: Rival) => played.get(rival) ?? 0;
}
