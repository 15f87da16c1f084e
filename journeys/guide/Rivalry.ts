import { CMD_ARENA_FIGHT } from '@/arena/messages';
import { CMD_SW_FIGHT, CMD_WF_BRAVE_FIGHT } from '@/arena/tournament/messages';
import { FIRST_STAGE, getDeltaByMapID } from '@/campaign/stages';
import { CMD_QFZB_TTS_INFO, CMD_TXDY_TTS_INFO, CMD_TXDY_XZS_FIGHT, type Match } from '@/championships/messages';
import type { CommandDefinition } from '@/core/net';
import { range } from '@/core/numbers';
import { CMD_TFLB_INFO } from '@/events/bosses/messages';
import { CMD_QXZL_FIGHT } from '@/events/contests/messages';
import { CMD_PDPL_INFO } from '@/events/rebellion/messages';
import { RANK_TYPE } from '@/social/messages';
import { CMD_LSZC_FIGHT_FIGHT } from '@/wars/battlefield/messages';
import { CMD_NEW_GANG_BATTLE_FIGHT } from '@/wars/season/messages';
import { LEAST_MEMBERS } from '@/wars/season/rules';
import {
  Dice,
  everybody,
  locals,
  type Person,
  type Player,
  personOfRole,
  popularity,
  rankingOf,
} from '../../server/core';
import { raisedTo, sideOf } from '../../server/core/boosts';
import { ownAlliance } from '../../server/features/alliance/alliances';
import { campaign } from '../../server/features/campaign/progress';
import { stageOf } from '../../server/features/campaign/standings';
import { campaign as bloodWarriors } from '../../server/features/wars/blood/attacks';
import { bloodWar } from '../../server/features/wars/blood/calendar';
import { challenge } from '../../server/fight';
import type { TestClient } from '../../server/testing';
import type { Measure } from '../harness';
import { nameOf } from '../world/Auditor';

/** What may be so at most, and how often; below 1, in what share of all cases. */
const GOALS = {
  power: ['visits without a stronger rival and one close behind', 0],
  campaign: ['visits without a rival ahead and one close behind in the campaign', 0],
  alike: ['rivals who are just as strong as another', 0.01],
  still: ['weeks in which the fifty strongest have hardly changed places', 0],
  rise: ['lists in which he has not risen since day 10, or has fallen by three places in a month', 0],
  war: ["blood wars in which he fought and no city's reward was his", 0],
  contest: ['kinds of contest that he always or never won, in the first month or since', 0],
  equals: ['evenings on which equal power is a foregone fight', 0],
  equalsWon: ['fights at equal power that he wins', 0.65],
  equalsLost: ['fights at equal power that he loses', 0.65],
  alliance: ['evenings on which his alliance has shrunk, or is too small for its wars', 0],
  admirers: ['evenings among the first three of a list without a new admirer', 0],
  victor: ['evenings on which he has dealt Lü Bu the most', 0.5],
  raid: ['pairs at Lü Bu of whom the weaker has dealt more', 0.2],
  march: ['pairs in the campaign of whom the weaker has come further', 0.2],
  match: ['matches of two rivals that the stronger has won', 0.75],
  matchBeside: ['such matches with him between the two in power', 0.8],
} as const;
type Goal = keyof typeof GOALS;
type Row<Value = number | string> = Record<string, Value>;

/** Whoever has this share of the player's figure is close behind him. */
const CLOSE = 0.85;
/** The evenings that the table tells, and those that end the first month and the others. */
const TOLD = [3, 5, 10, 31, 62, 90];
const MONTHS = [31, 90];
/** By then the first rush is over, and from now on he is to rise. */
const SETTLED = 10;
/**
 * He meets the rivals nearest to him, with so much of their power. A single evening may suit his generals or theirs: it is
 * open while he wins so much of it.
 */
const EQUALS = { rivals: 10, powers: [0.95, 1, 1.05], fights: 10, open: [0.15, 0.85] };
/** Pairs of the first places, from the first evening on at the end of each week. */
const OVERTAKING = { places: 50, least: 3 };
/** Fewer prove nothing. */
const LEAST_FIGHTS = 30;
/** Elsewhere a weaker opponent always stands beside. */
const CONTESTS: CommandDefinition[] = [
  ...[CMD_ARENA_FIGHT, CMD_QXZL_FIGHT, CMD_LSZC_FIGHT_FIGHT, CMD_NEW_GANG_BATTLE_FIGHT],
  ...[CMD_WF_BRAVE_FIGHT, CMD_SW_FIGHT, CMD_TXDY_XZS_FIGHT],
];
const LISTS = {
  power: RANK_TYPE.TYPE_FIGHT,
  levels: RANK_TYPE.TYPE_LEVEL,
  arena: RANK_TYPE.TYPE_ARENA,
  campaign: RANK_TYPE.TYPE_ROUND,
  generals: RANK_TYPE.TYPE_BESTHERO,
  offices: RANK_TYPE.TYPE_OFFICAL,
};

const shareOf = (cases: readonly boolean[]) => cases.filter(Boolean).length / Math.max(1, cases.length);
const percent = (share: number) => `${(100 * share).toFixed(1)} %`;
const isWithin = (value: number, [least = 0, most = 1]: readonly number[]) => value >= least && value <= most;
const stagesTo = (stageId: number) => getDeltaByMapID(FIRST_STAGE, stageId) + 1;

/** For each pair of a list, the first place first: whether the weaker stands higher. */
const reversals = (list: readonly { power: number }[]) =>
  list.flatMap(({ power }, place) => list.slice(place + 1).map((lower) => power < lower.power));

/** The home server's rivals, with the stages that they have behind them. */
function marchers(player: Player) {
  const rivals = locals(player).filter(({ isRival }) => isRival);
  return rivals.map((rival) => ({ power: rival.power, stages: stagesTo(stageOf(player, rival)) }));
}

/** Whether he has won each of many fights with his equals. */
function fightEquals(player: Player, me: Person) {
  const distance = ({ power }: Person) => Math.abs(Math.log(power / me.power));
  const rivals = everybody(player).filter(({ isRival }) => isRival);
  const nearest = rivals.sort((a, b) => distance(a) - distance(b)).slice(0, EQUALS.rivals);
  return nearest.flatMap((rival) =>
    EQUALS.powers.flatMap((share, index) => {
      const equal = { ...me, side: () => sideOf(raisedTo(share * rival.power, me.fighters())) };
      return range(1, EQUALS.fights).map((seed) => challenge(equal, rival, Dice.of(rival.id, index, seed).next).won);
    }),
  );
}

/** Watches whom a player has ahead of him and behind him, and whether what all of them do follows from who they are. */
export class Rivalry {
  private readonly seen = new Map<Goal, boolean[]>();
  private readonly table: Row[] = [];
  /** Since the last month's end. */
  private readonly contests = new Map<CommandDefinition, boolean[]>();
  private readonly matches = new Set<string>();
  /** The most that have fallen by an evening since the table's last row. */
  private rebels = 0;
  /** On the evening on which he had joined. */
  private members = 0;
  /** The strongest rivals a week ago, the first first. */
  private strongest: number[] = [];
  /** Since he stands among the first of a list. */
  private admirers?: number;

  constructor(private readonly client: TestClient) {}

  hear(command: CommandDefinition, outcome: string) {
    if (!CONTESTS.includes(command) || (outcome !== 'won' && outcome !== 'lost')) return;
    const fights = this.contests.get(command) ?? [];
    this.contests.set(command, fights);
    fights.push(outcome === 'won');
  }

  /** After each visit. Tells his places. */
  look() {
    return this.client.peek((player) => {
      const rivals = marchers(player);
      const placeAmong = (goal: Goal, own: number, others: number[]) => {
        const ahead = others.filter((other) => other > own).length;
        const isAlone = ahead === 0 || !others.some((other) => isWithin(other, [CLOSE * own, own]));
        this.note(goal, isAlone);
        return `${ahead + 1} in ${goal}${isAlone ? ', alone' : ''}`;
      };
      const { power } = personOfRole(player);
      const stages = stagesTo(campaign(player).cleared || FIRST_STAGE);
      return [
        placeAmong(
          'power',
          power,
          rivals.map((rival) => rival.power),
        ),
        placeAmong(
          'campaign',
          stages,
          rivals.map((rival) => rival.stages),
        ),
      ].join(', ');
    });
  }

  /** After the evening's visit. */
  closeDay(day: number) {
    this.followMatches();
    const raid = this.client.ask(CMD_TFLB_INFO, {});
    const raiders = 'event' in raid ? raid.event.ranks : [];
    const rebellion = this.client.ask(CMD_PDPL_INFO, {});
    if ('round' in rebellion) this.rebels = Math.max(this.rebels, rebellion.round.curindex - 1);
    this.client.peek((player) => {
      const { name } = personOfRole(player);
      const people = new Map(everybody(player).map((person) => [person.name, person]));
      this.followPlaces(player, day);
      this.note('victor', raiders[0]?.name === name);
      this.note('raid', reversals(raiders.flatMap((raider) => people.get(raider.name) ?? [])));

      const { attacked, claimed } = bloodWarriors(player);
      if (bloodWar.at(player).phase === 'day3') this.note('war', attacked.length > 0 && claimed.length === 0);

      const alliance = ownAlliance(player)?.members.length ?? 0;
      this.members ||= alliance;
      this.note('alliance', alliance < this.members || (alliance > 0 && alliance < LEAST_MEMBERS));

      const places = Object.fromEntries(
        Object.entries(LISTS).map(([list, type]) => [list, rankingOf(player, type)?.self?.rank ?? 0]),
      );
      const admirers = popularity(player)[player.id] ?? 0;
      const isAdmired = Object.values(places).some((place) => isWithin(place, [1, 3]));
      this.note('admirers', isAdmired && admirers === this.admirers);
      this.admirers = isAdmired ? admirers : undefined;

      const shareAtLvBu = (isOwn: boolean) =>
        (raiders.find((raider) => (raider.name === name) === isOwn)?.damageper ?? 0) / 10_000;
      if (TOLD.includes(day)) {
        const raided = { 'Lü Bu': percent(shareAtLvBu(true)), 'next best': percent(shareAtLvBu(false)) };
        this.tell(player, day, places, { ...raided, rebels: this.rebels, admirers, alliance });
        this.rebels = 0;
      }
    });
    if (MONTHS.includes(day)) this.closeMonth();
  }

  goals(): Awaited<ReturnType<Measure>> {
    console.table(this.table);
    return Object.fromEntries(
      Object.entries(GOALS).map(([key, [name, goal]]) => {
        const seen = this.seen.get(key as Goal) ?? [];
        return [`week: ${name}`, { value: goal > 0 ? shareOf(seen) : seen.filter(Boolean).length, goal }];
      }),
    );
  }

  private note(goal: Goal, cases: boolean | boolean[]) {
    this.seen.set(goal, (this.seen.get(goal) ?? []).concat(cases));
  }

  private tell(player: Player, day: number, places: Row<number>, more: Row) {
    const me = personOfRole(player);
    this.note('march', reversals(marchers(player).sort((a, b) => b.stages - a.stages)));
    const equals = fightEquals(player, me);
    this.note('equals', !isWithin(shareOf(equals), EQUALS.open));
    this.note('equalsWon', equals);
    this.note(
      'equalsLost',
      equals.map((won) => !won),
    );
    const settled = this.table.filter((row) => Number(row.day) >= SETTLED);
    // Rivals overtake him as they do one another, but he wins back what they take.
    const hasFallen = ([list, place]: [string, number]) =>
      place > 3 && (place >= Number(settled.at(0)?.[list]) || place > Number(settled.at(-1)?.[list]) + 2);
    this.note('rise', Object.entries(places).map(hasFallen));
    const power = Math.round(me.power / 1000);
    this.table.push({
      day,
      level: me.level,
      'power / 1000': power,
      ...places,
      'beats equals': percent(shareOf(equals)),
      ...more,
    });
  }

  private followPlaces(player: Player, day: number) {
    const rivals = locals(player).filter(({ isRival }) => isRival);
    const powers = new Set(rivals.map(({ power }) => power));
    this.note(
      'alike',
      rivals.map((_, index) => index >= powers.size),
    );
    if (day > 1 && day % 7 > 0) return;
    const before = this.strongest.flatMap((id) => rivals.find((rival) => rival.id === id) ?? []);
    if (day > 1) this.note('still', reversals(before).filter(Boolean).length < OVERTAKING.least);
    const strongest = rivals.toSorted((a, b) => b.power - a.power).slice(0, OVERTAKING.places);
    this.strongest = strongest.map(({ id }) => id);
  }

  private closeMonth() {
    for (const [command, fights] of this.contests) {
      if (fights.length >= LEAST_FIGHTS) this.note('contest', !isWithin(shareOf(fights), [0.01, 0.99]));
      console.log(`${nameOf(command)}: won ${percent(shareOf(fights))} of ${fights.length}`);
    }
    this.contests.clear();
  }

  private followMatches() {
    const { name, power } = this.client.peek(personOfRole);
    const isHis = ({ p1, p2 }: Match) => [p1.name, p2.name].includes(name);
    const replies = [this.client.ask(CMD_TXDY_TTS_INFO, {}), this.client.ask(CMD_QFZB_TTS_INFO, { group: 0 })];
    for (const [contest, reply] of replies.entries()) {
      const matches = 'info' in reply ? reply.info.info : [];
      for (const match of matches) {
        const { vscode, state, p1, p2, record } = match;
        const code = `${contest} ${vscode}`;
        if (!record || isHis(match) || this.matches.has(code)) continue;
        this.matches.add(code);
        const isByPower = p1.fight > p2.fight === (p1.win === 1);
        this.note('match', isByPower);
        const isBeside = matches.some((other) => other.state === state && isHis(other));
        if (isBeside && p1.fight > power !== p2.fight > power) this.note('matchBeside', isByPower);
      }
    }
  }
}
