/** Life that the whole server wears down: real roles blow by blow, the rivals steadily as time goes by. */
import { SECOND, serverDay } from '@/core/clock';
import { BASIS, clamp, sumOf } from '@/core/numbers';
import { type FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { Dice, type InTurn, type Person, type Player, personOf, personOfRole, rivalsNow } from '../../core';
import { bossFight, type Combatant } from '../../fight';

const ALLIES = 4;

/** All that is saved of a raid. */
export const noBlows = () => ({
  byRole: {} as Record<number, number>,
  /** What the console has added to the rivals' work. */
  gift: 0,
  lastAt: 0,
});

export interface RaidTerms {
  life: number;
  start: number;
  end: number;
  /** What the rivals together would deal from the start to the end. */
  crowdDamage: number;
  /** Who may take part. */
  modular: FUNCTION_OPEN;
  /** The rivals of the other servers join in. */
  isCrossServer?: boolean;
}

/** In hundredths of a percent, rounded up: only the dead are at 0. */
export const lifeShare = (left: number, life: number) => Math.ceil((BASIS * left) / life);

/** The rivals who take part, as they were at the start, so that nobody's damage shrinks overnight. */
export function crowdSince(at: InTurn, start: number, modular: FUNCTION_OPEN, isCrossServer = false): Person[] {
  const daysSince = Math.max(0, serverDay(at.turn.now) - serverDay(start));
  const rivals = rivalsNow(at, daysSince);
  return rivals.filter(({ isLocal, level }) => (isLocal || isCrossServer) && isOpenAtLevel(modular, level));
}

/** Shares the crowd's damage out by strength and zeal, and ranks the real roles among them. */
export function rankDamage(
  at: InTurn,
  start: number,
  crowd: Person[],
  byCrowd: number,
  byRole: Record<number, number>,
) {
  const rivals = crowd.map((person) => {
    const zeal = 0.15 + Dice.of(person.id, start / SECOND).next() ** 2;
    return { person, weight: person.power * zeal };
  });
  const perWeight = byCrowd / sumOf(rivals, ({ weight }) => weight);
  const roles = Object.entries(byRole).flatMap(([id, damage]) => {
    const person = personOf(at, Number(id));
    return person ? { person, damage } : [];
  });
  return [...roles, ...rivals.map(({ person, weight }) => ({ person, damage: Math.floor(weight * perWeight) }))]
    .filter(({ damage }) => damage > 0)
    .sort((a, b) => b.damage - a.damage)
    .map((entry, index) => ({ ...entry, rank: index + 1 }));
}

/** Make one anew in each turn. */
export class Raid {
  constructor(
    private readonly at: InTurn,
    private readonly blows: ReturnType<typeof noBlows>,
    readonly terms: RaidTerms,
  ) {}

  get lifeLeft() {
    return this.leftToCrowd - this.byCrowd;
  }

  get isOn() {
    const { now } = this.at.turn;
    return now >= this.terms.start && now < this.terms.end && this.lifeLeft > 0;
  }

  /** 0 while there is life left. */
  get killedAt() {
    if (this.lifeLeft > 0) return 0;
    const { start, end, crowdDamage } = this.terms;
    const byCrowd = start + ((this.leftToCrowd - this.blows.gift) / crowdDamage) * (end - start);
    return Math.max(this.blows.lastAt, Math.floor(byCrowd));
  }

  /** Without a real role there is nobody to pay. */
  get hasRoles() {
    return Object.keys(this.blows.byRole).length > 0;
  }

  damageOf({ id }: Player) {
    return this.blows.byRole[id] ?? 0;
  }

  /** Of the whole life, in hundredths of a percent. */
  shareOf(damage: number) {
    return Math.floor((BASIS * damage) / this.terms.life);
  }

  /** One fight, with a bonus on damage in basis points. The boss's `curhp` is the most that it can take. */
  attack(player: Player, boss: Combatant, bonus = 0) {
    const side = personOfRole(player)
      .side()
      .map((hero) => ({ ...hero, up: hero.up + bonus }));
    const { script, won, totalDamage } = bossFight(side, boss, player.dice.next);
    return { script, won, damage: this.strike(player, Math.min(totalDamage, boss.curhp ?? boss.hp)) };
  }

  /** Credits the damage of a fight, and returns it. */
  strike(player: Player, damage: number) {
    if (damage > 0) this.blows.byRole[player.id] = this.damageOf(player) + damage;
    this.blows.lastAt = player.now;
    return damage;
  }

  /** Lets the rivals bring the life down to this at once. */
  wearDownTo(left: number) {
    this.blows.gift += Math.max(0, this.lifeLeft - left);
    this.blows.lastAt = this.at.turn.now;
  }

  /** Everybody who has dealt damage, the best first. */
  ranking() {
    return rankDamage(this.at, this.terms.start, this.crowd(), this.byCrowd, this.blows.byRole);
  }

  /** The ids of all of them. */
  places() {
    return this.ranking().map(({ person }) => person.id);
  }

  /** The first places, and the player's own: -1 if he has none. */
  board(player: Player, length: number) {
    const ranking = this.ranking();
    return { top: ranking.slice(0, length), rank: ranking.find(({ person }) => person.id === player.id)?.rank ?? -1 };
  }

  /** Rivals who are seen to join a fight. */
  allies({ dice }: Player) {
    const chosen = dice.shuffled(this.crowd()).slice(0, ALLIES);
    return chosen.map((rival) => ({ name: rival.name, heroid: dice.pick(rival.formation()).heroid }));
  }

  private crowd() {
    return crowdSince(this.at, this.terms.start, this.terms.modular, this.terms.isCrossServer);
  }

  private get leftToCrowd() {
    return this.terms.life - sumOf(Object.values(this.blows.byRole), (damage) => damage);
  }

  private get byCrowd() {
    const { start, end, crowdDamage } = this.terms;
    const elapsed = clamp((this.at.turn.now - start) / (end - start), 0, 1);
    return Math.min(this.leftToCrowd, Math.floor(crowdDamage * elapsed) + this.blows.gift);
  }
}

/** The rivals alone fell a timed boss in its last minutes, and now and then just fail to. */
export const crowdAgainst = (life: number, start: number) => life * (0.95 + 0.45 * Dice.of(start / SECOND).next());
