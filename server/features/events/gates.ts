/**
 * The battle for the capital's three gates. Guards heal and attackers cheer, so the rivals' part is no function of the
 * time alone: it is played beat by beat, whenever somebody looks, with dice that belong to each beat.
 */
import { MINUTE, SECOND } from '@/core/clock';
import { BASIS, clamp, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { PUSH_BWLY_BOSS_COMBOSKILL, PUSH_BWLY_END } from '@/events/capital/messages';
import { CAPITAL, CHEER, FIRST_AID, FORCE, HEALING, RAID } from '@/events/capital/rules';
import { Dice, type InTurn, type Person, payRanks, personOf, schedule } from '../../core';
import { announce, news } from '../social/lines';
import { crowdOf, rankDamage } from './raid';

export const capital = schedule('capital', CAPITAL);

export const GATE_NAMES = ['外城', '内城', '皇城'];

const BEAT = 3 * SECOND;
/** A guard has so many times the life of his line-up. */
const TOUGHNESS = 20;
/** By the minute: the share of the strongest guard's life that the crowd takes, its cheers, and a rival guard's skills. */
const RIVALS = { damage: 0.135, cheers: 4, firstAid: 0.5, raids: 0.15, callsBelow: 0.3 };

interface Gate {
  guard: number;
  maxhp: number;
  hp: number;
  /** Rivals call for healing once at each gate. */
  hasCalled: boolean;
}

export const battle = capital.slice(() => ({
  /** Their ids, from the outer city inwards. */
  guards: [] as number[],
  /** Empty until the battle begins. */
  gates: [] as Gate[],
  beats: 0,
  cheers: [] as { bonus: number; until: number }[],
  /** The guards who have joined in healing. */
  call: { by: [] as number[], until: 0 },
  byCrowd: 0,
  byRole: {} as Record<number, number>,
  winner: FORCE.none as number,
}));

export const isOn = (at: InTurn) => capital.at(at).phase === 'battle' && battle(at).winner === FORCE.none;
export const forceOf = (at: InTurn, id: number) => (battle(at).guards.includes(id) ? FORCE.defender : FORCE.attacker);
export const gateUnderAttack = (at: InTurn) => battle(at).gates.find(({ hp }) => hp > 0);
export const lifeOf = (guard: Person) => Math.round(TOUGHNESS * sumOf(guard.side(), ({ hp }) => hp));

const guardsOf = (at: InTurn) => battle(at).guards.flatMap((id) => personOf(at, id) ?? []);
const cheersAt = (at: InTurn, time: number) => battle(at).cheers.filter(({ until }) => time < until);

export const bonusOf = (at: InTurn, time = at.turn.now) => sumOf(cheersAt(at, time), ({ bonus }) => bonus);

export function cheer(at: InTurn, time = at.turn.now) {
  battle(at).cheers = [...cheersAt(at, time), { bonus: CHEER.bonus, until: time + CHEER.lasts }];
}

/** Takes from the cheers that would have lasted longest. */
export function raid(at: InTurn, time = at.turn.now) {
  let left = RAID.takes;
  for (const running of cheersAt(at, time).reverse()) {
    const taken = Math.min(left, running.bonus);
    running.bonus -= taken;
    left -= taken;
  }
}

function restore(at: InTurn, share: number) {
  const gate = gateUnderAttack(at);
  if (gate) gate.hp = Math.min(gate.maxhp, gate.hp + Math.round(share * gate.maxhp));
}

export const giveFirstAid = (at: InTurn) => restore(at, FIRST_AID.share);

export const healersOf = (at: InTurn, time = at.turn.now) => (time < battle(at).call.until ? battle(at).call.by : []);

/** The first to join calls the others, and the last makes it work. A player who is away joins with any other player. */
export function joinHealing(at: InTurn, { id, name, isRival }: Person, time = at.turn.now) {
  const state = battle(at);
  if (healersOf(at, time).length === 0) {
    state.call = { by: [], until: time + HEALING.within };
    const called = at.turn.everyoneOnline().filter((role) => role.id !== id && state.guards.includes(role.id));
    // A call that has lapsed while the clock jumped is not worth a prompt.
    if (at.turn.now < state.call.until)
      for (const role of called) role.push(PUSH_BWLY_BOSS_COMBOSKILL, { caster: { name } });
  }
  const isAway = (guard: number) => at.turn.role(guard) && !at.turn.onlineIds.includes(guard);
  const joins = (guard: number) => guard === id || (!isRival && isAway(guard));
  state.call.by = state.guards.filter((guard) => state.call.by.includes(guard) || joins(guard));
  if (state.call.by.length < state.guards.length) return;
  restore(at, HEALING.share);
  state.call = { by: [], until: 0 };
}

export function attackersOf(at: InTurn) {
  const { guards, byCrowd, byRole } = battle(at);
  const start = capital.startOf(at, 'battle');
  const { raiders } = crowdOf(at, { start, fights: 1, modular: FUNCTION_OPEN.TYPE_保卫洛阳 });
  const attackers = raiders.filter(({ person }) => !guards.includes(person.id));
  return rankDamage(at, attackers, byCrowd / sumOf(attackers, ({ damage }) => damage), byRole);
}

/** @param finisher who struck the last blow: he is left to watch his fight */
export function finish(at: InTurn, winner: number, finisher?: number) {
  const state = battle(at);
  state.winner = winner;
  // A battle among rivals alone may be played long after its time, and is no news then.
  if (at.turn.now > capital.startOf(at, 'rest')) return;
  const bands = tableRows(res.Json.JSON_guardreward);
  payRanks(
    at,
    attackersOf(at).map(({ person }) => person.id),
    bands,
    '洛阳攻城',
  );
  payRanks(at, state.guards.toReversed(), bands, '洛阳守城');
  const last = guardsOf(at).at(-1)?.name ?? '';
  announce(
    at,
    winner === FORCE.attacker ? news`${last}镇守的皇城已被攻破，洛阳宝藏开启！` : news`${last}等守将成功保卫了洛阳！`,
  );
  for (const role of at.turn.everyoneOnline()) if (role.id !== finisher) role.push(PUSH_BWLY_END, {});
}

/** Whether a real role guards a gate or has attacked one. */
export const concernsRoles = (at: InTurn) =>
  Object.keys(battle(at).byRole).length > 0 || battle(at).guards.some((id) => at.turn.role(id));

function playRivalGuards(at: InTurn, guards: readonly Person[], gate: Gate, time: number, dice: Dice) {
  const does = (perMinute: number) => dice.chance((perMinute * BEAT) / MINUTE);
  for (const guard of guards.filter(({ isRival }) => isRival)) {
    if (does(RIVALS.firstAid)) giveFirstAid(at);
    if (does(RIVALS.raids)) raid(at, time);
    const healers = healersOf(at, time);
    const isInNeed = !gate.hasCalled && gate.hp < RIVALS.callsBelow * gate.maxhp;
    gate.hasCalled ||= isInNeed;
    if ((isInNeed || healers.length > 0) && !healers.includes(guard.id)) joinHealing(at, guard, time);
  }
}

/** Brings the battle up to now. */
export function playOn(at: InTurn) {
  const state = battle(at);
  const { phase, round } = capital.at(at);
  if (phase === 'guardsChosen' || state.winner !== FORCE.none) return;
  const [start, end] = [capital.startOf(at, 'battle'), capital.startOf(at, 'rest')];
  const due = Math.floor((Math.min(at.turn.now, end) - start) / BEAT);
  if (state.gates.length > 0 && state.beats >= due) return;

  const guards = guardsOf(at);
  if (state.gates.length === 0) {
    state.gates = guards.map((guard) => ({
      guard: guard.id,
      maxhp: lifeOf(guard),
      hp: lifeOf(guard),
      hasCalled: false,
    }));
  }
  const strongest = Math.max(...guards.map(({ power }) => power));
  const zeal = 0.8 + 0.4 * Dice.of(round).next();
  for (let gate = gateUnderAttack(at); gate && state.beats < due; gate = gateUnderAttack(at)) {
    const time = start + ++state.beats * BEAT;
    const dice = Dice.of(round, state.beats);
    if (dice.chance((RIVALS.cheers * BEAT) / MINUTE)) cheer(at, time);
    playRivalGuards(at, guards, gate, time, dice);
    const weakness = clamp(Math.sqrt(strongest / (guards[state.gates.indexOf(gate)]?.power || 1)), 1, 1.5);
    const share = ((RIVALS.damage * BEAT) / MINUTE) * zeal * weakness * (0.5 + dice.next());
    const damage = Math.min(gate.hp, Math.ceil(gate.maxhp * share * (1 + bonusOf(at, time) / BASIS)));
    gate.hp -= damage;
    state.byCrowd += damage;
  }
  if (!gateUnderAttack(at)) finish(at, FORCE.attacker);
  else if (phase === 'rest') finish(at, FORCE.defender);
}
