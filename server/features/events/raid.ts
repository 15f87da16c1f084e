/** Life that the whole server wears down: real roles blow by blow, the rivals steadily as time goes by. */
import { SECOND, serverDay } from '@/core/clock';
import { BASIS, clamp, sumOf } from '@/core/numbers';
import { type FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { Dice, type InTurn, type Person, type Player, personOf, personOfRole, rivalsNow, worldDay } from '../../core';
import { bossDamage, bossFight, type Combatant } from '../../fight';

const ALLIES = 4;
/** How many of the rivals come, and the share of the fights that the laziest of them leaves out. */
const CROWD = { comes: 0.75, misses: 0.3 };
/** Crowds are the same in every turn of a raid. */
const MOST_REMEMBERED = 60;

/** All that is saved of a raid. */
export const noBlows = () => ({
  byRole: {} as Record<number, number>,
  /** What the console has added to the rivals' work. */
  gift: 0,
  lastAt: 0,
});

export interface RaidTerms {
  start: number;
  end: number;
  /** The most that a rival has from the start to the end. */
  fights: number;
  /** Who may take part. */
  modular: FUNCTION_OPEN;
  /** The rivals of the other servers join in. */
  isCrossServer?: boolean;
  /** Either so much, or as much as the rivals alone need this share of the time for. */
  life: number | { lasts: number };
}

/** In hundredths of a percent, rounded up: only the dead are at 0. */
export const lifeShare = (left: number, life: number) => Math.ceil((BASIS * left) / life);

interface Raider {
  person: Person;
  /** What he deals from the start to the end. */
  damage: number;
}

const crowds = new Map<string, { raiders: Raider[]; damage: number }>();

/** The rivals who come, as they were at the start, so that nobody's damage shrinks overnight. */
export function crowdOf(
  at: InTurn,
  { start, fights, modular, isCrossServer = false }: Omit<RaidTerms, 'end' | 'life'>,
) {
  const daysAgo = Math.max(0, serverDay(at.turn.now) - serverDay(start));
  const key = [start, fights, modular, isCrossServer, worldDay(at) - daysAgo].join();
  const known = crowds.get(key);
  if (known) return known;
  const raiders = rivalsNow(at, daysAgo).flatMap((person) => {
    const dice = Dice.of(person.id, start / SECOND);
    const comes = (person.isLocal || isCrossServer) && isOpenAtLevel(modular, person.level) && dice.chance(CROWD.comes);
    const damage = fights * bossDamage(person.power) * (1 - CROWD.misses * dice.next());
    return comes ? { person, damage } : [];
  });
  const crowd = { raiders, damage: sumOf(raiders, ({ damage }) => damage) };
  if (crowds.size >= MOST_REMEMBERED) crowds.clear();
  crowds.set(key, crowd);
  return crowd;
}

/** Ranks the real roles among the rivals, of whom each has dealt that share of his whole damage. */
export function rankDamage(at: InTurn, raiders: readonly Raider[], share: number, byRole: Record<number, number>) {
  const roles = Object.entries(byRole).flatMap(([id, damage]) => {
    const person = personOf(at, Number(id));
    return person ? { person, damage } : [];
  });
  return [...roles, ...raiders.map(({ person, damage }) => ({ person, damage: Math.floor(share * damage) }))]
    .filter(({ damage }) => damage > 0)
    .sort((a, b) => b.damage - a.damage)
    .map((entry, index) => ({ ...entry, rank: index + 1 }));
}

/** Make one anew in each turn. */
export class Raid {
  readonly life: number;
  private readonly crowd: ReturnType<typeof crowdOf>;

  constructor(
    private readonly at: InTurn,
    private readonly blows: ReturnType<typeof noBlows>,
    readonly terms: RaidTerms,
  ) {
    this.crowd = crowdOf(at, terms);
    const { life } = terms;
    this.life = typeof life === 'number' ? life : Math.max(1, Math.round(life.lasts * this.crowd.damage));
  }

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
    const { start, end } = this.terms;
    const byCrowd = start + ((this.leftToCrowd - this.blows.gift) / this.crowd.damage) * (end - start);
    return Math.max(this.blows.lastAt, Math.floor(byCrowd));
  }

  /** Without a real role there is nobody to pay. */
  get hasRoles() {
    return Object.keys(this.blows.byRole).length > 0;
  }

  damageOf({ id }: Player) {
    return this.blows.byRole[id] ?? 0;
  }

  /** Of the whole life, in hundredths of a percent: at least one for whoever has hurt him. */
  shareOf(damage: number) {
    return damage && Math.max(1, Math.floor((BASIS * damage) / this.life));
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
    return rankDamage(this.at, this.crowd.raiders, this.byCrowd / this.crowd.damage, this.blows.byRole);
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
    const chosen = dice.shuffled(this.crowd.raiders).slice(0, ALLIES);
    return chosen.map(({ person: rival }) => ({ name: rival.name, heroid: dice.pick(rival.formation()).heroid }));
  }

  private get leftToCrowd() {
    return this.life - sumOf(Object.values(this.blows.byRole), (damage) => damage);
  }

  private get byCrowd() {
    const { start, end } = this.terms;
    const elapsed = clamp((this.at.turn.now - start) / (end - start), 0, 1);
    return Math.min(this.leftToCrowd, Math.floor(this.crowd.damage * elapsed) + this.blows.gift);
  }
}

/** A timed boss is as strong as those who come: the rivals alone fell him in his last minutes, and now and then just fail to. */
export const untilTheLast = (start: number) => ({ lasts: 1 / (0.95 + 0.45 * Dice.of(start / SECOND).next()) });
