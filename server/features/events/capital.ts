/** The defence of the capital: the choice of its guards, and what the players of both sides can do. */
import { MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { baoweiluoyangshuaxinjiage } from '@/core/formulas/limits';
import { timeOfDay } from '@/core/moments';
import { clamp, sumOf } from '@/core/numbers';
import { amountOf, diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  type CapitalRecord,
  CMD_BWLY_CD,
  CMD_BWLY_FIGHT,
  CMD_BWLY_GETBOX,
  CMD_BWLY_GETOPEN,
  CMD_BWLY_INFO,
  CMD_BWLY_USE_SKILL,
  type Guard,
  PUSH_BWLY_BOSS_HP,
  PUSH_BWLY_BUFF,
} from '@/events/capital/messages';
import {
  CAPITAL,
  CHEER,
  FIRST_AID,
  FOR_A_GUARD,
  FORCE,
  HEALING,
  RAID,
  SKILL,
  treasureOf,
} from '@/events/capital/rules';
import {
  consoleCommand,
  grant,
  hasUnlocked,
  type InTurn,
  keepPushed,
  mailLeftovers,
  onTick,
  type Player,
  personOf,
  personOfRole,
  redPoint,
  secondsUntil,
  sendMail,
  serve,
  spend,
  strongestHero,
  wholeNumber,
} from '../../core';
import { duel } from '../../fight';
import { arenaPlaces } from '../arena/ladder';
import * as gates from './gates';
import { battle, capital, GATE_NAMES } from './gates';

const LISTED = 20;
const ATTACK_COOLDOWN = MINUTE;
const FOR_AN_ATTACK = [amountOf(ITEM_TYPE.TYPE_金锭, 50)];

/**
 * attackAt and skillsAt hold the moment from which the action is allowed again, not when it was
 * last done. Zero lies in the past and so means ready. skillsAt is indexed by the same number that
 * keys SKILLS.
 */
const mine = capital.playerSlice(() => ({ attackAt: 0, skillsAt: [0, 0, 0, 0], hasTreasure: false }));

interface Skill {
  force: number;
  cooldown: number;
  /** It would change nothing now. */
  isIdle?(player: Player): boolean;
  use(player: Player): void;
}

/**
 * With no gate left under attack both sides are undefined and thus equal, so the healing skills
 * count as idle then too.
 */
function isUnhurt(at: InTurn) {
  const gate = gates.gateUnderAttack(at);
  return gate?.hp === gate?.maxhp;
}

/**
 * Keyed by the index the client sends, hence the undefined for unknown numbers. Cheer has no
 * isIdle, because each cheer is added to the running ones with its own end.
 */
const SKILLS: Record<number, Skill | undefined> = {
  [SKILL.firstAid]: { force: FORCE.defender, cooldown: FIRST_AID.cooldown, isIdle: isUnhurt, use: gates.giveFirstAid },
  [SKILL.raid]: {
    force: FORCE.defender,
    cooldown: RAID.cooldown,
    isIdle: (at) => gates.bonusOf(at) === 0,
    use: gates.raid,
  },
  [SKILL.healing]: {
    force: FORCE.defender,
    cooldown: HEALING.cooldown,
    isIdle: isUnhurt,
    // The whole person is passed, since joinHealing shows his name to the other guards and lets
    // absent ones join with him only if he is no rival.
    use: (player) => gates.joinHealing(player, personOfRole(player)),
  },
  [SKILL.cheer]: { force: FORCE.attacker, cooldown: CHEER.cooldown, use: gates.cheer },
};

const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_保卫洛阳);
const isOnFor = (player: Player) => isOpen(player) && gates.isOn(player);
const isGuard = (player: Player) => gates.forceOf(player, player.id) === FORCE.defender;
/**
 * False while the battle is undecided: winner is then FORCE.none, which forceOf never returns.
 */
const hasWon = (player: Player) => battle(player).winner === gates.forceOf(player, player.id);
/** An attacker must have struck a blow. */
const mayOpenTreasure = (player: Player) => hasWon(player) && (isGuard(player) || player.id in battle(player).byRole);

/**
 * An empty list is the refusal, for losers and for a second opening alike. The command and the
 * mail at the end both go through here, and hasTreasure is set before the treasure is returned, so
 * neither can pay what the other has paid.
 */
function openTreasure(player: Player) {
  if (!mayOpenTreasure(player) || mine(player).hasTreasure) return [];
  mine(player).hasTreasure = true;
  return treasureOf(gates.forceOf(player, player.id));
}

/** Tells whether the event is open to him, and brings its battle up to now. */
function admit(player: Player) {
  // The battle moves only when somebody looks, so it must be played on before a handler reads its
  // winner, gates or bonus.
  if (isOpen(player)) gates.playOn(player);
  return isOpen(player);
}

function guardAt(at: InTurn, pos: number): Guard | null {
  const guard = personOf(at, battle(at).guards[pos] ?? 0);
  if (!guard) return null;
  // Before the battle there are no gates, and the life is worked out from the guard's line-up,
  // unhurt. maxhp must come first, because hp falls back on it.
  const { maxhp = gates.lifeOf(guard), hp = maxhp } = battle(at).gates[pos] ?? {};
  const { name, vip, level, head } = guard;
  const besthero = strongestHero(guard)?.entry.heroid ?? -1;
  return { pos, name, vip, lv: level, besthero, head: JSON.stringify(head), nowhp: hp, maxhp };
}

/**
 * Reads the battle as it stands, so handlers call it after admit and after their own changes.
 */
function recordOf(player: Player): CapitalRecord {
  const { winner, guards, byRole } = battle(player);
  const { phase, end } = capital.at(player);
  const own = mine(player);
  const attackers = gates.attackersOf(player);
  // Searched in the full ranking, not in the listed part, so a player in 35th place still learns
  // his rank. It is -1 for whoever is not in it, guards included: their rank follows from their
  // gate, with three guards 1 for the imperial city (3 - 2) and 3 for the outer one (3 - 0).
  const rankAsAttacker = attackers.find(({ person }) => person.id === player.id)?.rank ?? -1;
  // Once decided, the countdown runs to the next choice of guards instead of the end of the phase,
  // and iswin turns from 0 to 1 or 2.
  const isDecided = winner !== FORCE.none;
  return {
    isopen: Number(gates.isOn(player)),
    nextopen: secondsUntil(player, isDecided ? capital.next(player, 'guardsChosen') : end),
    state: capital.phases.indexOf(phase),
    opentime: capital.startOf(player, 'battle'),
    iswin: isDecided ? (hasWon(player) ? 1 : 2) : 0,
    bossinfo: GATE_NAMES.map((_, pos) => guardAt(player, pos)),
    myforce: gates.forceOf(player, player.id),
    mycd: own.skillsAt.map((readyAt) => ({ cd: secondsUntil(player, readyAt) })),
    ranks: attackers.slice(0, LISTED).map(({ person: { name, vip, head }, rank, damage }) => ({
      rank,
      name,
      vip,
      head: JSON.stringify(head),
      damage,
    })),
    buffcount: gates.bonusOf(player),
    nextbat: secondsUntil(player, own.attackAt),
    myrank: isGuard(player) ? guards.length - guards.indexOf(player.id) : rankAsAttacker,
    mydamage: byRole[player.id] ?? 0,
    canget: Number(mayOpenTreasure(player)),
    getbox: Number(own.hasTreasure),
  };
}

const withRecord = (player: Player) => ({ event: recordOf(player) });

capital.onPhase('guardsChosen', (turn) => {
  // Reversed so that the first place holds the innermost gate: places a, b, c become the guards c,
  // b, a of the outer, inner and imperial city.
  battle(turn).guards = arenaPlaces(turn).slice(0, GATE_NAMES.length).reverse();
  for (const [pos, id] of battle(turn).guards.entries()) {
    const text = `主公当选${GATE_NAMES[pos]}守将，请于明日${timeOfDay(CAPITAL.phases.battle)}登城御敌。`;
    sendMail(turn, id, { title: '洛阳守将奖励', text, rewards: [FOR_A_GUARD] });
  }
});

// finish pays and announces nothing once the start of this phase has passed, so a battle that
// matters to a role or to somebody online is settled right here. One among rivals alone can wait
// until it is looked at.
capital.onPhase('rest', (turn) => {
  if (gates.concernsRoles(turn) || turn.everyoneOnline().some(isOpen)) gates.playOn(turn);
});

// Covers everybody who guarded or struck a blow; openTreasure yields nothing for those who lost or
// have already opened theirs. The keys of byRole are strings, hence the Number.
capital.onEnd((turn) => {
  const { guards, byRole } = battle(turn);
  mailLeftovers(turn, [...guards, ...Object.keys(byRole).map(Number)], '保卫洛阳', openTreasure);
});

onTick((player) => {
  if (isOnFor(player)) gates.playOn(player);
});

// The bonus also falls when a cheer lapses, with no command to tell of it, so it is derived from
// the current time.
keepPushed(PUSH_BWLY_BUFF, (player) => (isOnFor(player) ? { buffcount: gates.bonusOf(player) } : undefined));
keepPushed(PUSH_BWLY_BOSS_HP, (player) =>
  isOnFor(player) ? { hp: battle(player).gates.map(({ hp }) => hp) } : undefined,
);

serve(CMD_BWLY_GETOPEN, (player) => (admit(player) ? { event: { isopen: gates.isOn(player) } } : 'levelTooLow'));

serve(CMD_BWLY_INFO, (player) => (admit(player) ? withRecord(player) : 'levelTooLow'));

serve(CMD_BWLY_USE_SKILL, (player, { skill: index }) => {
  if (!admit(player)) return 'levelTooLow';
  if (!gates.isOn(player)) return 'closed';
  const skill = SKILLS[index];
  const { skillsAt } = mine(player);
  // An unknown index fails here as well, as its force is undefined and matches neither side.
  if (skill?.force !== gates.forceOf(player, player.id)) return 'failed';
  // Not covered by the cooldown: a guard who was away may have been joined by another's call
  // without using his own skill.
  if (index === SKILL.healing && gates.healersOf(player).includes(player.id)) return 'notYet';
  if (player.now < (skillsAt[index] ?? 0)) return 'cooling';
  // Refused before use, so that a skill without effect does not cost its cooldown.
  if (skill.isIdle?.(player)) return 'limit';
  skill.use(player);
  skillsAt[index] = player.now + skill.cooldown;
  return withRecord(player);
});

serve(CMD_BWLY_CD, (player) => {
  if (!admit(player)) return 'levelTooLow';
  if (!gates.isOn(player)) return 'closed';
  // It may have run out while he read the question.
  const isCooling = player.now < mine(player).attackAt;
  // Diamonds are asked for only while the wait still runs. If they do not suffice, attackAt stays
  // as it was.
  if (isCooling && !spend(player, [diamonds(baoweiluoyangshuaxinjiage())])) return 'noDiamonds';
  mine(player).attackAt = 0;
  return withRecord(player);
});

serve(CMD_BWLY_GETBOX, (player) => {
  if (!admit(player)) return 'levelTooLow';
  const treasure = openTreasure(player);
  if (treasure.length === 0) return 'noChest';
  return { ...withRecord(player), rewards: grant(player, treasure).rewards };
});

serve(
  CMD_BWLY_FIGHT,
  (player) => {
    if (!admit(player)) return 'levelTooLow';
    const gate = gates.isOn(player) && gates.gateUnderAttack(player);
    if (!gate) return 'closed';
    if (isGuard(player)) return 'defending';
    if (player.now < mine(player).attackAt) return 'cooling';

    // The gate's life and its wounds are spread over the guard's line-up.
    const heroes = personOf(player, gate.guard)?.side() ?? [];
    const life = sumOf(heroes, ({ hp }) => hp);
    // A gate with maxhp 2000 and hp 500, held by heroes of 60 and 40 life, gives them 1200 and 800
    // hp, of which 300 and 200 are left. An empty line-up has a life of 0 but also no hero to
    // divide for.
    const garrison = heroes.map((hero) => ({
      ...hero,
      hp: (gate.maxhp * hero.hp) / life,
      curhp: (gate.hp * hero.hp) / life,
    }));
    const bonus = gates.bonusOf(player);
    // The heroes are copied, so the cheers count for this fight only.
    const side = personOfRole(player)
      .side()
      .map((hero) => ({ ...hero, up: hero.up + bonus }));
    const { script, won, dealt } = duel(side, garrison, player.dice.next);
    // Only a won fight brings a gate down. A lost one leaves at least 1 hp: 800 dealt to a gate
    // with 500 left counts as 499.
    const damage = won ? gate.hp : Math.min(dealt.own, gate.hp - 1);

    const { byRole } = battle(player);
    // The wound and the damage must be booked before finish is called, because it ranks the
    // attackers by byRole and pays them at once.
    gate.hp -= damage;
    byRole[player.id] = (byRole[player.id] ?? 0) + damage;
    mine(player).attackAt = player.now + ATTACK_COOLDOWN;
    if (!gates.gateUnderAttack(player)) gates.finish(player, FORCE.attacker, player.id);
    const { rewards } = grant(player, FOR_AN_ATTACK);
    // A lost fight has still changed the gate, the cooldown and the player's goods, which is why
    // 'lost' is among the outcomes that save.
    return { outcome: won ? 'won' : 'lost', script, event: recordOf(player), rewards, totalDamage: damage };
  },
  { alsoSaves: ['lost'] },
);

redPoint(TIP_TYPE.TYPE_BWLY_OPENING, isOnFor);
redPoint(TIP_TYPE.TYPE_BWLY_REWARD, (player) => isOpen(player) && mayOpenTreasure(player) && !mine(player).hasTreasure);

consoleCommand('guard [GATE]: guards a gate of the capital (0 outer to 2 imperial) in this round', (player, word) => {
  const pos = wholeNumber(word, 0);
  const { guards, gates: standing } = battle(player);
  if (guards[pos] === undefined || isGuard(player)) throw new Error('No such gate, or a guard already');
  guards[pos] = player.id;
  // Before the battle there are no gates, and the list of guards is enough. Later the fight takes
  // its garrison from the gate's own guard, so both must change; the gate keeps its life.
  if (standing[pos]) standing[pos].guard = player.id;
});

consoleCommand(
  'gates LIFE...: leaves the gates so much life, from the outer one, after `phase capital battle`',
  (player, ...lives) => {
    // Creates the gates if nobody has looked since the battle began.
    gates.playOn(player);
    if (!gates.isOn(player)) throw new Error('Nobody is attacking the capital');
    for (const [pos, gate] of battle(player).gates.entries()) {
      gate.hp = clamp(wholeNumber(lives[pos], gate.hp), 0, gate.maxhp);
      // Marks the gates that were given a life as having called already, so that rival guards do
      // not start a healing over the chosen value. Gates without a number keep their life and
      // their call.
      gate.hasCalled ||= pos < lives.length;
    }
    if (!gates.gateUnderAttack(player)) gates.finish(player, FORCE.attacker);
  },
);
