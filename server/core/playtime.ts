/** How much each rival has played by a day of the world, and who overtakes whom. */
import { Dice } from './dice';
import { BEGINNER, furthestFirst, POPULATION, type Rival } from './population';

/** Nobody plays on beyond so many days after the world's opening. */
const MOST_DAYS = 370;
/** How often some of those who stand next to one another change places, in days, and how many of them do. */
const OVERTAKING = { lasts: 5, share: 0.9 };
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

/** By stretch of so many days: who stands on which rung as it begins, the furthest first. */
type Ladders = (readonly Rival[])[];

const onRung = ([rungs = []]: Ladders, rung: number, stretch: number) =>
  daysOfPlay(rungs[rung]?.headStart ?? 0, OVERTAKING.lasts * stretch);

/** Each server's own. The rungs are as far up as those who stand there when the world opens. */
const SERVERS = [...new Set(POPULATION.map(({ sid }) => sid))].map(
  (sid): Ladders => [POPULATION.filter((rival) => rival.sid === sid).sort(furthestFirst)],
);

/**
 * Some play more for a while, and pass the next above them; those play less, or take a holiday, and catch up another time. The
 * rungs themselves rise evenly, so that a player always has somebody close ahead and close behind.
 */
function ladderOf(ladders: Ladders, stretch: number): readonly Rival[] {
  for (let next = ladders.length; next <= stretch; next++) {
    const ladder = [...(ladders[next - 1] ?? [])];
    for (let rung = next % 2; rung + 1 < ladder.length; rung += 2) {
      const [upper, lower] = ladder.slice(rung, rung + 2) as [Rival, Rival];
      // Nobody grows weaker: at worst he stands still.
      const canFall = onRung(ladders, rung + 1, next) > onRung(ladders, rung, next - 1);
      if (!canFall || !Dice.of(upper.id, lower.id, next).chance(OVERTAKING.share)) continue;
      ladder.splice(rung, 2, lower, upper);
      // If the next two changed as well, a gap would open above them.
      rung += 2;
    }
    ladders.push(ladder);
  }
  return ladders[stretch] ?? [];
}

interface Standing {
  rung: number;
  days: number;
}

/** By rival: where he stands as a stretch begins, and the days of play that he has behind him. */
const standings = (stretch: number) =>
  new Map(
    SERVERS.flatMap((ladders) =>
      ladderOf(ladders, stretch).map((rival, rung) => [rival, { rung, days: onRung(ladders, rung, stretch) }] as const),
    ),
  );

/** For each rival the days of play that he has behind him on that day. */
export function playedBy(day: number) {
  const stretch = Math.floor(day / OVERTAKING.lasts);
  const gone = day / OVERTAKING.lasts - stretch;
  const [before, after] = [standings(stretch), standings(stretch + 1)];
  return (rival: Rival) => {
    const [from, to] = [before.get(rival), after.get(rival)] as [Standing, Standing];
    const lot = () => Dice.of(stretch, rival.sid, from.rung + to.rung).next();
    const haste = from.rung === to.rung ? 1 : MOST_HASTE ** (2 * lot() - 1);
    return from.days + (to.days - from.days) * gone ** haste;
  };
}
