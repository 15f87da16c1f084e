/** The demo's alliance, and the console's way to any state of one. */
import { skillIds } from '@/alliance/rules';
import { gradeRow } from '@/alliance/tables';
import { range } from '@/core/numbers';
import { GANG_OFFICAL_TYPE } from '@/core/records';
import { consoleCommand, onCreate, type Player, personOfRole, wholeNumber } from '../../core';
import { isRareGuest } from '../social/presence';
import {
  type Alliance,
  allAlliances,
  allianceWithId,
  gradeOf,
  isFull,
  ownAlliance,
  seasonedCaps,
  todayOf,
} from './alliances';
import { freeRivals, rivalApplies } from './company';
import { foundAlliance } from './joining';
import { chronicle } from './log';
import { admit, release } from './membership';
import { phasesSoFar, rivalsDonate } from './rivals';
import { studied } from './skills';
import { crownStrongest } from './strongest';
import { setMerit } from './treasury';

/**
 * Gives a new demo player a flourishing alliance and lets the console put any alliance into a
 * wanted state. At creation the first demo role founds it and fills it from the free rivals, and
 * later ones join it while it has room. The console command either moves the player or rivals
 * between alliances, or looks up a change by name and applies it to the player's own alliance.
 */
const DEMO = { name: '兴汉义盟', tag: '兴', flag: 0, level: 6, funds: 24_600_000, rivals: 29, applicants: 23 };

function thrive(player: Player) {
  const { name, tag, flag, level, funds } = DEMO;
  const alliance = foundAlliance(player, { name, tag, flag });
  const notice = '每日捐献，首领必打。攻城战全员报名，同心共取许昌！';
  Object.assign(alliance, { level, funds, notice, exp: 214_000, caps: seasonedCaps(level) });
  setMerit(player, player.id, 86_400);
  const free = freeRivals(player);
  // The applicants are set aside from the end of the list before members are taken, so nobody is
  // both. Rare guests are left out here, but may be among the members.
  const applicants = free.filter((rival) => !isRareGuest(rival)).slice(-DEMO.applicants);
  for (const rival of free.filter((one) => !applicants.includes(one)).slice(0, DEMO.rivals)) {
    alliance.members.push(rival.id);
    chronicle(player, alliance, rival.name, '加入了联盟');
  }
  // The founder holds place 0, so these are the first two rivals.
  alliance.deputies = alliance.members.slice(1, 3);
  alliance.applicants = applicants.map(({ id }) => ({ id, at: player.now })).reverse();
  // Comes last, when the members who donate are in place.
  for (const phase of phasesSoFar(player)) rivalsDonate(player, alliance, phase);
}

onCreate((player) => {
  if (!player.isDemo) return;
  // The demo may have a role on each server, but there are only rivals enough for one alliance.
  const elder = allAlliances(player).find(({ name }) => name === DEMO.name);
  // Looking the alliance up by name is what keeps a second role from founding it again; if it is
  // full, he stays without one.
  if (!elder) thrive(player);
  else if (!isFull(elder)) admit(player, elder, personOfRole(player));
  // Two levels less for each slot: 12, 10, 8 and so on, and 0 from the seventh.
  Object.assign(studied(player), Object.fromEntries(skillIds().map((id, slot) => [id, Math.max(0, 12 - 2 * slot)])));
});

const CHANGES: Record<string, (player: Player, alliance: Alliance, value: number) => unknown> = {
  level(_, alliance, level) {
    if (!gradeRow(level)) throw new Error(`No alliance has level ${level}`);
    Object.assign(alliance, { level, exp: 0 });
  },
  exp: (_, alliance, exp) => Object.assign(alliance, { exp: Math.min(exp, gradeOf(alliance).exp) }),
  funds: (_, alliance, funds) => Object.assign(alliance, { funds }),
  progress: (player, alliance, progress) => Object.assign(todayOf(player, alliance), { progress }),
  caps: (_, alliance, cap) => Object.assign(alliance.caps, Object.fromEntries(skillIds().map((id) => [id, cap]))),
  applicants: (player, alliance, count) => range(1, count).map(() => rivalApplies(player, alliance)),
  // Whoever gives up the lead hands it to the first other member; if he is alone, he keeps it.
  office({ id }, alliance, office) {
    if (office === GANG_OFFICAL_TYPE.TYPE_盟主) alliance.leader = id;
    else if (alliance.leader === id) alliance.leader = alliance.members.find((other) => other !== id) ?? id;
    const deputies = [
      ...alliance.deputies.filter((other) => other !== id),
      ...(office === GANG_OFFICAL_TYPE.TYPE_副盟主 ? [id] : []),
    ];
    // The leader is settled first, so that he can be struck from the deputies here, even if he was
    // one until now.
    alliance.deputies = deputies.filter((other) => other !== alliance.leader);
  },
};

/** There are only rivals enough for the seats of the first grade. */
function fill(player: Player, alliance: Alliance | undefined) {
  if (!alliance) throw new Error('No alliance has this id');
  Object.assign(alliance, { level: 1, exp: 0 });
  // The seats are counted anew for each rival, as every admission takes one. Neither the level
  // asked for nor the join mode matters.
  for (const rival of freeRivals(player)) if (!isFull(alliance)) admit(player, alliance, rival);
}

consoleCommand(
  `alliance WHAT N: join (an id, 0 for none), strongest (likewise), fill (an id), or of the player's: ${Object.keys(CHANGES).join(', ')}`,
  (player, what = '', number) => {
    const value = Math.max(0, wholeNumber(number));
    const own = ownAlliance(player);
    // These three come before the check for an own alliance, since a player without one may use
    // them.
    if (what === 'strongest') return crownStrongest(player, value);
    if (what === 'fill') return fill(player, allianceWithId(player, value));
    if (what === 'join') {
      // He leaves before he joins, so he is never in two. With 0, or an id that does not exist, he
      // ends up in none.
      if (own) release(player, own, player.id);
      const next = allianceWithId(player, value);
      return next && admit(player, next, personOfRole(player));
    }
    const change = CHANGES[what];
    if (!own || !change) throw new Error(own ? `Nothing is called ${what}` : 'The player has no alliance');
    change(player, own, value);
  },
);
