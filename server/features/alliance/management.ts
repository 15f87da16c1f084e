/** Members, offices and applications. Every right is checked here, whatever buttons the client shows. */
import * as messages from '@/alliance/messages';
import { lianmengzhaomuhuafei } from '@/core/formulas/limits';
import { clamp } from '@/core/numbers';
import { CHAT_EXTRA_VALUE, CHAT_TYPE, GANG_OFFICAL_TYPE } from '@/core/records';
import { diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { canAfford, type Person, personOf, personOfRole, profile, redPoint, serve, spend } from '../../core';
import { FORBIDDEN } from '../social/chat';
import { news, notify, say } from '../social/lines';
import { timeinfoOf } from '../social/presence';
import { allianceOf, isFull, membersOf, officeIn, officersAlliance, ownAlliance, recordOf } from './alliances';
import { rivalApplies } from './company';
import { listingOf } from './joining';
import { chronicle } from './log';
import { admit, beginPause, isOnDuty, leave, makeLeader, release, sendAway, turnDown, writeTo } from './membership';
import { meritOf } from './treasury';

/**
 * The order of these values matters: dismissing compares offices as numbers, and a change of
 * office takes MEMBER and LEADER as the ends of its range.
 */
const { TYPE_成员: MEMBER, TYPE_副盟主: DEPUTY, TYPE_盟主: LEADER } = GANG_OFFICAL_TYPE;
const { ANY, JOIN_MODE, LONGEST } = messages;
const MOST_DEPUTIES = 3;
const LONGEST_CALL = 60;
const HIGHEST_MIN_LEVEL = 999;

const cardOf = ({ id, name, head, vip, level, power }: Person) => ({
  name,
  vip,
  level,
  pid: id,
  head: JSON.stringify(head),
  fight: power,
});

serve(messages.CMD_GANG_MEMBERS, (player) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'failed';
  const members = membersOf(player, alliance).map((member) => ({
    ...cardOf(member),
    ...meritOf(player, member.id),
    code: String(member.id),
    offical: officeIn(alliance, member.id),
    timeinfo: timeinfoOf(player, member),
  }));
  return { members };
});

function faultOfWords(text: string, longest: number) {
  // Counts code points rather than UTF-16 units, so that an emoji of two units takes one place.
  if ([...text].length > longest) return 'tooLong';
  return FORBIDDEN.test(text) ? 'illegalCharacters' : undefined;
}

serve(messages.CMD_GANG_CHANGE_AD, (player, { text }) => {
  const alliance = officersAlliance(player);
  if (!alliance) return 'noRight';
  const fault = faultOfWords(text, LONGEST.notice);
  if (fault) return fault;
  alliance.notice = text;
  chronicle(player, alliance, profile(player).name, '修改了', '联盟公告');
  return { gang: recordOf(player, alliance) };
});

serve(messages.CMD_GANG_APPLY_SET, (player, { pledge, mode, minlv }) => {
  const alliance = officersAlliance(player);
  if (!alliance) return 'noRight';
  // A negative level is refused, whereas one that is too high is lowered below: 1200 is stored as
  // 999.
  if (!pledge || minlv < 0 || (mode !== JOIN_MODE.free && mode !== JOIN_MODE.approval)) return 'failed';
  const fault = faultOfWords(pledge, LONGEST.pledge);
  if (fault) return fault;
  Object.assign(alliance, { pledge, mode, minLevel: clamp(minlv, 0, HIGHEST_MIN_LEVEL) });
  chronicle(player, alliance, profile(player).name, '修改了', '招募设置');
  return { gang: recordOf(player, alliance) };
});

serve(messages.CMD_GANG_ROLLMSG, (player, { text }) => {
  const alliance = officersAlliance(player);
  if (!alliance) return 'noRight';
  const fault = faultOfWords(text, LONGEST_CALL);
  // Only 'tooLong' is told as such; forbidden characters and a blank text both come back as
  // 'failed'.
  if (fault || !text.trim()) return fault === 'tooLong' ? fault : 'failed';
  const price = [diamonds(lianmengzhaomuhuafei())];
  // The price is only checked here and taken after the call, so somebody who could not pay must be
  // stopped before his words go out. A full alliance skips this check.
  if (!isFull(alliance) && !canAfford(player, price)) return 'noDiamonds';
  const link = { actionvalue: CHAT_EXTRA_VALUE.VALUE_GANG_INVITE, unionid: alliance.id };
  say(player, personOfRole(player), CHAT_TYPE.TYPE_SERVER, text, link);
  // The call is said either way, but it is charged only if a rival applies because of it;
  // otherwise a notice tells why nothing was taken.
  if (rivalApplies(player, alliance, 'call')) spend(player, price);
  else notify(player, news`${isFull(alliance) ? '联盟人数已满' : '眼下无人应招'}，未收取元宝。`, alliance.id);
  return 'done';
});

serve(messages.CMD_GANG_EXIT, (player) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'noAlliance';
  // Whoever is held by a war must stay, and this has to be asked here because `leave` itself does
  // not ask.
  if (isOnDuty(player, player.id)) return 'atWar';
  leave(player, alliance, personOfRole(player));
  // Only leaving of one's own will starts the pause; a dismissed member may join elsewhere at
  // once.
  beginPause(player);
  return { first: '', second: '' };
});

serve(messages.CMD_GANG_DISMISS, (player, { pid }) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'noAlliance';
  // The office must be strictly higher, so deputies cannot dismiss each other, and nobody can
  // dismiss himself.
  if (officeIn(alliance, player.id) <= officeIn(alliance, pid)) return 'noRight';
  const member = alliance.members.includes(pid) && personOf(player, pid);
  if (!member) return 'theyHaveLeft';
  if (isOnDuty(player, pid)) return 'theyAreAtWar';
  chronicle(player, alliance, member.name, `被${profile(player).name}请出了联盟`);
  // `release` also mails him his unclaimed shares of the day, so it has to be called rather than
  // just taking his id out of `members`.
  release(player, alliance, pid);
  sendAway(player, alliance, pid);
  writeTo(player, pid, `主公已被请出联盟【${alliance.name}】，可以另投明主了。`);
  return { pid, unused: 0 };
});

serve(messages.CMD_GANG_CHANGE_OFFICAL, (player, { pid, office }) => {
  const alliance = ownAlliance(player);
  if (office < MEMBER || office > LEADER) return 'failed';
  if (!alliance) return 'noAlliance';
  if (alliance.leader !== player.id) return 'notLeader';
  // The leader cannot change his own office; he gives it up by naming another member leader.
  if (pid === player.id) return 'noRight';
  const member = alliance.members.includes(pid) && personOf(player, pid);
  if (!member) return 'noAlliance';
  // Besides sparing an idle change, this keeps a deputy from being added to `deputies` a second
  // time.
  if (officeIn(alliance, pid) === office) return 'unchanged';
  if (office === DEPUTY && alliance.deputies.length >= MOST_DEPUTIES) return 'full';
  // `makeLeader` also takes the new leader off the deputies. The old one is not put among them.
  if (office === LEADER) makeLeader(player, alliance, member);
  else {
    // A new array in both directions: promotion appends the member, and any other office left at
    // this point takes him off.
    alliance.deputies = office === DEPUTY ? [...alliance.deputies, pid] : alliance.deputies.filter((id) => id !== pid);
    chronicle(player, alliance, member.name, office === DEPUTY ? '升任了' : '卸任了', '副盟主');
    if (office === DEPUTY) writeTo(player, pid, `主公已升任联盟【${alliance.name}】的副盟主。`);
  }
  return { pid, office };
});

serve(messages.CMD_GANG_APPLY_LIST, (player, page) => {
  const alliance = officersAlliance(player);
  if (!alliance) return 'noRight';
  // Applications are appended as they come, so reversing shows the latest first. `toReversed`
  // makes a copy and leaves the stored order alone.
  return listingOf(alliance.applicants.toReversed(), page, ({ id }) => cardOf(personOf(player, id) as Person));
});

serve(messages.CMD_GANG_APPLY_DEAL, (player, { pid, accepts }) => {
  const alliance = officersAlliance(player);
  if (!alliance) return 'noRight';
  // `filter` gives an array of its own, so the loops below can run through it while `turnDown` and
  // `admit` replace the alliance's applicants.
  const chosen = alliance.applicants.filter(({ id }) => pid === ANY || id === pid);
  if (!accepts) {
    for (const { id } of chosen) {
      turnDown(player, alliance, id);
      // Turning down a player does not bar him, but a rival who is sent away stays away for some
      // days.
      sendAway(player, alliance, id);
    }
    return 'done';
  }
  // `admit` withdraws a person's applications everywhere, so one that is gone may mean that
  // another alliance was quicker.
  if (chosen.length === 0) return allianceOf(player, pid) ? 'joinedElsewhere' : 'failed';
  if (isFull(alliance)) return 'full';
  // Room is checked again before each one, because each admission uses up a place. With two places
  // left and five chosen, the first two in the list get in and the other three remain applicants.
  for (const { id } of chosen) if (!isFull(alliance)) admit(player, alliance, personOf(player, id) as Person);
  return 'done';
});

// Whoever is no officer has no alliance here, so the count is undefined and the point stays off,
// as it does at zero.
redPoint(TIP_TYPE.TYPE_GANG_APPLY, (player) => Boolean(officersAlliance(player)?.applicants.length));
