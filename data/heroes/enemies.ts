import { animationOf, enemyId, type Fighter, GENERALS, general, headIcon } from '../roster';
import { at, cycled, padded } from '../writer';
import { standsInFront } from './variants';

/**
 * The computer's line-up around a leader: up to three in each row, the leader in the middle of his own.
 * Followers come from the given ones first, then from generals no better than the leader; `turn` varies the choice.
 */
export function enemyLineUp(leader: Fighter, turn: number, size = 6, preferred: readonly Fighter[] = []) {
  const rotated = (fighters: readonly Fighter[]) => fighters.map((_, index) => cycled(fighters, index + turn));
  const peers = GENERALS.filter(
    ({ quality }) => quality <= Math.max(2, leader.quality) && quality >= leader.quality - 2,
  );
  const countrymen = peers.filter(({ kingdom }) => kingdom === leader.kingdom);
  const followers = [...new Set([preferred, countrymen, peers].flatMap(rotated))].filter(
    (fighter) => fighter !== leader,
  );

  function row(inFront: boolean, places: number) {
    const members = followers.filter((fighter) => standsInFront(fighter) === inFront);
    if (standsInFront(leader) === inFront) members.splice(Math.min(1, places - 1), 0, leader);
    return padded(members.slice(0, places).map(enemyId), 3, -1);
  }

  const frontPlaces = Math.ceil(size / 2);
  return { main: enemyId(leader), front: row(true, frontPlaces), after: row(false, size - frontPlaces) };
}

/** How a list of bosses shows one of them. */
export const portraitOf = (fighter: Fighter) => ({
  name: fighter.name,
  animation: animationOf(fighter),
  icon: headIcon(fighter.key),
});

/** The general who holds a rung of a ladder: 张宝 at the foot, 吕布 at the top, ever better ones between. */
export function guardAt(rung: number, rungs: number): Fighter {
  if (rung === 1) return general('zhangbao');
  if (rung === rungs) return general('lvbu');
  const worthy = GENERALS.filter(({ quality }) => quality >= 4);
  return at(worthy, Math.floor((rung * worthy.length) / rungs / 2) + ((rung * 7) % Math.floor(worthy.length / 2)));
}
