/** Finding, joining, founding and naming an alliance. */
import { isDeepStrictEqual } from 'node:util';
import * as messages from '@/alliance/messages';
import { chuangjianlianmengvip, chuangjianlianmengyuanbao } from '@/core/formulas/limits';
import { diamonds } from '@/core/rewards';
import { meantBy } from '@/core/typed';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { hasUnlocked, type Player, pageOf, personOfRole, profile, type Span, serve, spend } from '../../core';
import { orderedBy } from '../bag/entries';
import {
  type Alliance,
  allAlliances,
  byPower,
  found,
  isFull,
  localAlliances,
  officersAlliance,
  ownAlliance,
  recordOf,
  summaryOf,
  weigh,
} from './alliances';
import { chronicle } from './log';
import { admit, hasApplied, isPausing, withdrawApplications } from './membership';
import { setMerit } from './treasury';

const { ANY, JOIN_MODE, LONGEST } = messages;
const FLAGS = [0, 1, 2];
const LONGEST_PAGE = 50;

/**
 * Cuts one page out of `all` and converts only the entries on it; the list of applicants uses it
 * as well. `end` is where the next page starts: with 70 entries, a page from 50 that yields 20
 * ends at 70, which equals `size`. When `pageOf` gives no page, the answer is 'failed'.
 */
export function listingOf<T, Entry>(all: readonly T[], asked: Span, entry: (one: T) => Entry) {
  const array = pageOf(all, asked, LONGEST_PAGE)?.map(entry);
  if (!array) return 'failed';
  return { listing: { array, end: asked.start + array.length, size: all.length } };
}

/** Why an alliance takes nobody like the player, if so. */
function barAt(player: Player, alliance: Alliance) {
  if (profile(player).level < alliance.minLevel) return 'levelTooLow';
  return isFull(alliance) ? 'full' : undefined;
}

serve(messages.CMD_GANG_LIST, (player, { keyword, ...page }) => {
  const sought = meantBy(keyword).toLowerCase();
  // Both sides go through `meantBy` and lower case, so that the two are compared in the same form.
  // If `sought` comes out empty, each name contains it and the whole list matches.
  const matching = localAlliances(player).filter(({ name }) => meantBy(name).toLowerCase().includes(sought));
  // Two sort keys: 1 for an alliance that bars the player and 0 for one that does not, then the
  // level, negated so that a higher level makes a smaller key.
  const listed = orderedBy(matching, (one) => [barAt(player, one) ? 1 : 0, -one.level]);
  return listingOf(listed, page, (one) => ({ ...summaryOf(player, one), isapply: hasApplied([one], player.id) }));
});

function refusalAt(player: Player, alliance: Alliance) {
  // Only an alliance that approves its members can refuse a repeated application. If it has since
  // switched to free joining, an old application does not stand in the way.
  const isRepeated = alliance.mode === JOIN_MODE.approval && hasApplied([alliance], player.id);
  return barAt(player, alliance) ?? (isRepeated ? 'applied' : undefined);
}

/** The strongest that takes the player at once, or else the strongest to which he can apply. */
function bestChoice(player: Player) {
  // The filter keeps the order of power, so the first match below is the strongest of its kind.
  // With nothing left, `open[0]` is undefined and the caller answers 'full'.
  const open = byPower(player, localAlliances(player)).filter((alliance) => !refusalAt(player, alliance));
  return open.find(({ mode }) => mode === JOIN_MODE.free) ?? open[0];
}

serve(messages.CMD_GANG_APPLY, (player, { id }) => {
  if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_联盟)) return 'locked';
  if (ownAlliance(player)) return 'inAlliance';
  if (isPausing(player)) return 'cooling';
  const alliance = id === ANY ? bestChoice(player) : localAlliances(player).find((one) => one.id === id);
  if (!alliance) return id === ANY ? 'full' : 'failed';
  // `bestChoice` has already left out whatever refuses him, so this matters for an alliance asked
  // for by its id.
  const refusal = refusalAt(player, alliance);
  if (refusal) return refusal;
  // `admit` relies on its caller for a free player and a free place; the checks above have settled
  // both.
  if (alliance.mode === JOIN_MODE.free) admit(player, alliance, personOfRole(player));
  else alliance.applicants.push({ id: player.id, at: player.now });
  // Looked up afresh, since he is a member by now if joining was free. After a mere application he
  // still has no alliance, and the record is built from none.
  return { gang: recordOf(player, ownAlliance(player)) };
});

type Naming = Pick<Alliance, 'name' | 'tag' | 'flag'>;

/** What is left as it is keeps its form, which may be older than this rule. */
const meantNaming = ({ name, tag, flag }: Naming, own?: Naming): Naming => ({
  name: name === own?.name ? name : meantBy(name),
  tag: tag === own?.tag ? tag : meantBy(tag),
  flag,
});

/**
 * Letters and digits of any script, at least one, without spaces or punctuation. Spreading the
 * text counts code points, so a rare character stored as two UTF-16 units still counts as one.
 */
const isWord = (text: string, longest: number) => /^[\p{L}\p{N}]+$/u.test(text) && [...text].length <= longest;

/** Takes the price, or gives the refusal. */
function payForNaming(player: Player, { name, tag, flag }: Naming, own?: Alliance) {
  if (!FLAGS.includes(flag)) return 'failed';
  if (!isWord(name, LONGEST.name) || !isWord(tag, LONGEST.tag)) return 'invalidName';
  // When renaming, the alliance's own name and tag must not count as taken, or changing the flag
  // alone would be refused.
  const others = allAlliances(player).filter((alliance) => alliance !== own);
  // Names that differ only in case count as the same, while tags are compared exactly.
  if (others.some((other) => other.name.toLowerCase() === name.toLowerCase())) return 'nameTaken';
  if (others.some((other) => other.tag === tag)) return 'tagTaken';
  // Paying comes last, so that a naming refused for any other reason costs nothing.
  return spend(player, [diamonds(chuangjianlianmengyuanbao())]) ? undefined : 'noDiamonds';
}

export function foundAlliance(player: Player, naming: Naming) {
  // His open applications go first, or another alliance could still accept somebody who already
  // leads his own.
  withdrawApplications(allAlliances(player), player.id);
  const alliance = found(player, { ...naming, leader: player.id });
  setMerit(player, player.id, 0);
  weigh(player, alliance);
  chronicle(player, alliance, profile(player).name, '创建了联盟', naming.name);
  return alliance;
}

serve(messages.CMD_GANG_CREATE, (player, request) => {
  if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_联盟) || ownAlliance(player)) return 'failed';
  if (profile(player).vipLevel < chuangjianlianmengvip()) return 'vipTooLow';
  if (isPausing(player)) return 'cooling';
  const naming = meantNaming(request);
  // `payForNaming` gives undefined once the price is paid, and only then does `??` go on to found
  // the alliance.
  return payForNaming(player, naming) ?? { gang: recordOf(player, foundAlliance(player, naming)) };
});

serve(messages.CMD_GANG_CHANGE_NAME, (player, request) => {
  const alliance = officersAlliance(player);
  if (!alliance) return 'noRight';
  const naming = meantNaming(request, alliance);
  const { name, tag, flag } = alliance;
  // Nothing is charged for leaving everything as it is.
  if (!isDeepStrictEqual(naming, { name, tag, flag })) {
    const refusal = payForNaming(player, naming, alliance);
    if (refusal) return refusal;
    Object.assign(alliance, naming);
    chronicle(player, alliance, profile(player).name, '更换了联盟的旗号：', naming.name);
  }
  return { gang: recordOf(player, alliance) };
});
