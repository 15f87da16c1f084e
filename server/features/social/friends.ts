/*
 * Serves the friend list, applications, blocking and the daily gifts. Most commands take a list of
 * codes, which `forEach` turns into persons and works one by one, so that each step sees what the
 * one before it changed. Lasting state lies in `contacts` and the day's limits in `today`. A real
 * role has `contacts` of his own, so changes to a friendship are made on both sides; a rival has
 * none, and his answers and gifts are worked out from dice. `onTick` completes the friendships
 * that rivals have accepted.
 */
import { SECOND, serverDay } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { meantBy } from '@/core/typed';
import * as messages from '@/social/friends/messages';
import { BANCHAT_MAX, FRIEND_MAX, type FriendRecord, GIFT } from '@/social/friends/messages';
import {
  consoleCommand,
  count,
  Dice,
  dailySlice,
  everybody,
  grant,
  onCreate,
  onTick,
  type Person,
  type Player,
  pageOf,
  peopleOf,
  personOf,
  playerSlice,
  profile,
  redPoint,
  serve,
  serverFor,
  wholeNumber,
} from '../../core';
import { blocked } from './lines';
import { isRareGuest, timeinfoOf } from './presence';

const FAME_PER_GIFT = 5;
/** He may give to all his friends: the screen calls for it as long as one is left. */
const DAILY = { given: FRIEND_MAX, taken: 20 };
/**
 * The six shown are drawn from the sixty nearest, so that asking again can bring other faces.
 */
const SUGGESTED = { shown: 6, among: 60 };
const ANSWER_SECONDS = { least: 15, most: 90 };
/**
 * The chance that a rival gives on a day when the player has given him nothing.
 */
const GENEROSITY = 0.6;
const DEMO = { friends: 30, applicants: 8, blocked: 3 };
/** Fields that the client reads past. */
const UNREAD = { first: '[]', second: '[]' };

/**
 * Kept from day to day, unlike the slice below. Between real roles `friends` must stay mutual:
 * change it through `onBothSides`.
 */
const contacts = playerSlice('contacts', () => ({
  friends: [] as number[],
  applicants: [] as number[],
  /** The rivals who will accept an application, and when. */
  answers: [] as { id: number; at: number }[],
  /** How many gifts of each real friend wait: he may play later in the day, or on days when this one does not. */
  gifts: {} as Record<number, number | undefined>,
}));

/** The people concerned. */
const today = dailySlice('friendsToday', () => ({
  applied: [] as number[],
  given: [] as number[],
  taken: [] as number[],
}));

const isFriend = (player: Player, id: number) => contacts(player).friends.includes(id);
const isFull = (player: Player) => contacts(player).friends.length >= FRIEND_MAX;
/**
 * Digits only: a bare `+code` would also turn an empty string into 0 and accept forms such as
 * "1e3".
 */
const personWithCode = (player: Player, code: string) => (/^\d+$/.test(code) ? personOf(player, +code) : undefined);

/**
 * Changes the list in place, so callers may pass a slice's own array. Without the check, an absent
 * id would give index -1 and `splice` would remove the last entry.
 */
function drop(ids: number[], id: number) {
  if (ids.includes(id)) ids.splice(ids.indexOf(id), 1);
}

/** The same change on both sides, as far as the other is a real role. */
function onBothSides(player: Player, id: number, change: (side: ReturnType<typeof contacts>, other: number) => void) {
  const other = player.other(id);
  change(contacts(player), id);
  if (other) change(contacts(other), player.id);
}

function befriend(player: Player, id: number) {
  // The application is dropped on both sides, since two real players may have applied to each
  // other. Callers check first that they are not friends yet and that there is room, as nothing
  // here does.
  onBothSides(player, id, ({ friends, applicants }, other) => {
    drop(applicants, other);
    friends.push(other);
  });
}

/** How many. What a friend gave before they were kept here stands only in his own day. */
const giftsWaiting = (player: Player, friend: Player) =>
  contacts(player).gifts[friend.id] ?? Number(today(friend).given.includes(player.id));

/**
 * Adds to what `giftsWaiting` reports, so the first change also turns the figure taken from the
 * friend's day into a kept count.
 */
function addWaiting(player: Player, friend: Player, num: number) {
  contacts(player).gifts[friend.id] = giftsWaiting(player, friend) + num;
}

/** One a day. A rival who plays gives on most days, and always in return; what he gives lapses at midnight. */
function giftFrom(player: Player, friend: Person) {
  // The order of the checks matters: a gift already taken today hides another that waits. For a
  // rival the dice are seeded with the pair and the server day, so that list, red point and claim
  // agree all day. A rare guest gives nothing, even in return.
  const { given, taken } = today(player);
  const role = player.other(friend.id);
  if (taken.includes(friend.id)) return GIFT.taken;
  if (role) return giftsWaiting(player, role) > 0 ? GIFT.waiting : GIFT.none;
  const gives = given.includes(friend.id) || Dice.of(friend.id, player.id, serverDay(player.now)).chance(GENEROSITY);
  return gives && !isRareGuest(friend) ? GIFT.waiting : GIFT.none;
}

/** What waits beyond the day's limit cannot be taken. */
function giftOffered(player: Player, friend: Person) {
  // With 20 taken today, a 21st friend's waiting gift shows as none. The claim itself asks
  // `giftFrom` instead, so that it can answer 'noAttempts' rather than 'noGift'.
  const gift = giftFrom(player, friend);
  return gift === GIFT.waiting && today(player).taken.length >= DAILY.taken ? GIFT.none : gift;
}

function recordOf(player: Player, person: Person): FriendRecord {
  const { id, name, level, power, head, vip, office } = person;
  const card = {
    code: String(id),
    name,
    level,
    fight: power,
    head: JSON.stringify(head),
    viplv: vip,
    sid: serverFor(player, id),
  };
  // False for somebody who is no friend, and spreading false adds nothing: the gift fields are
  // then absent from the record.
  const gifts = isFriend(player, id) && {
    isgive: +today(player).given.includes(id),
    getstate: giftOffered(player, person),
  };
  return { ...card, offical: office, timeinfo: timeinfoOf(player, person), ...gifts };
}

function serveList(command: typeof messages.CMD_FRIEND_LIST, idsOf: (player: Player) => number[]) {
  // `total` counts the whole list, not the page, and a page that `pageOf` does not grant fails.
  serve(command, (player, asked) => {
    const ids = idsOf(player);
    const page = pageOf(ids, asked);
    if (!page) return 'failed';
    const list = peopleOf(player, page).map((person) => recordOf(player, person));
    return { page: { total: ids.length, list } };
  });
}

serveList(messages.CMD_FRIEND_LIST, (player) => contacts(player).friends);
serveList(messages.CMD_FRIEND_APPLY_LIST, (player) => contacts(player).applicants);
serveList(messages.CMD_FRIEND_BANCHAT_LIST, blocked);

/**
 * Does something for each player of a code list; `work` answers with the refusal, or with nothing.
 * One success is enough; else the first refusal stands for all.
 */
function forEach<const Refusal extends string>(
  player: Player,
  codes: string[],
  work: (person: Person) => Refusal | undefined,
) {
  if (!Array.isArray(codes) || codes.length === 0 || codes.length > FRIEND_MAX)
    return { done: [], refusal: 'failed' as const };
  // Duplicates go after `meantBy`, so that two spellings of one code are worked only once.
  const outcomes = [...new Set(codes.map((code) => meantBy(String(code))))].map((code) => {
    const person = personWithCode(player, code);
    return { code, refusal: person ? work(person) : ('unknown' as const) };
  });
  // If the first of two codes is refused and the second succeeds, `done` holds the second and
  // there is no refusal. Only when `done` is empty does the first outcome's refusal go out.
  const done = outcomes.flatMap(({ code, refusal }) => (refusal ? [] : code));
  return { done, refusal: done.length > 0 ? undefined : outcomes[0]?.refusal };
}

function strangers(player: Player) {
  const { friends, applicants } = contacts(player);
  // Leaves out the player himself and whoever he already has some tie with, including those he
  // applied to today.
  const known = new Set([player.id, ...friends, ...applicants, ...blocked(player), ...today(player).applied]);
  return everybody(player).filter(({ id }) => !known.has(id));
}

serve(messages.CMD_FRIEND_RANDOM, (player) => {
  // Real players get -1, below any difference in level, so they are among the sixty before the
  // nearest rival. The later sort is stable and keeps the shuffled order within each group.
  const distance = ({ isRival, level }: Person) => (isRival ? Math.abs(level - profile(player).level) : -1);
  const near = strangers(player).sort((a, b) => distance(a) - distance(b));
  // Real players come first, so that they find one another.
  const lots = player.dice.shuffled(near.slice(0, SUGGESTED.among)).sort((a, b) => +a.isRival - +b.isRival);
  return { players: lots.slice(0, SUGGESTED.shown).map((person) => recordOf(player, person)) };
});

function applyTo(player: Player, person: Person) {
  const { id } = person;
  const other = player.other(id);
  if (id === player.id) return 'yourself';
  // Tested before friendship, so a second application on the same day answers 'applied' even if
  // the first has been accepted meanwhile.
  if (today(player).applied.includes(id)) return 'applied';
  if (isFriend(player, id) || isFull(player)) return 'refused';
  if (other) {
    const { applicants } = contacts(other);
    if (applicants.length >= FRIEND_MAX || blocked(other).includes(player.id)) return 'refused';
    // `applied` is forgotten with the day but `applicants` is not: an application from an earlier
    // day may still lie here and must not be doubled.
    if (!applicants.includes(player.id)) applicants.push(player.id);
  } else if (!isRareGuest(person)) {
    // The answer falls due 15 to 90 seconds from now, and `onTick` carries it out. A rare guest
    // gets no entry, so the application to him stays unanswered.
    const at = player.now + player.dice.between(ANSWER_SECONDS.least, ANSWER_SECONDS.most) * SECOND;
    contacts(player).answers.push({ id, at });
  }
  // Reached on both branches, so an application that nobody will answer also counts for today.
  today(player).applied.push(id);
  return undefined;
}

serve(messages.CMD_FRIEND_APPLY, (player, { codes }) => {
  const { done, refusal } = forEach(player, codes, (person) => applyTo(player, person));
  return refusal ?? { first: UNREAD.first, applied: done };
});

onTick((player) => {
  const mine = contacts(player);
  const due = mine.answers.filter(({ at }) => at <= player.now);
  // Checked again, because the list may have filled up since the application. An answer that finds
  // it full is dropped with the others that are due, not kept for later.
  for (const { id } of due) if (!isFriend(player, id) && !isFull(player)) befriend(player, id);
  if (due.length > 0) mine.answers = mine.answers.filter(({ at }) => at > player.now);
});

serve(messages.CMD_FRIEND_ADD, (player, { codes }) => {
  const { refusal } = forEach(player, codes, ({ id }) => {
    const other = player.other(id);
    if (id === player.id) return 'yourself';
    if (isFriend(player, id)) return 'friendsAlready';
    if (!contacts(player).applicants.includes(id)) return 'noApplicant';
    if (isFull(player)) return 'full';
    // Accepting adds an entry on both sides, so both need room. A rival has no list to fill.
    if (other && isFull(other)) return 'theyAreFull';
    return void befriend(player, id);
  });
  return refusal ?? UNREAD;
});

/** Takes the players off the list, and tells whether any of them was on it. */
function strike(player: Player, codes: string[], list: number[], remove = (id: number) => drop(list, id)) {
  // `void` turns the removal into undefined, which `forEach` counts as success. One code found on
  // the list is enough for true.
  return !forEach(player, codes, ({ id }) => (list.includes(id) ? void remove(id) : 'unknown')).refusal;
}

serve(messages.CMD_FRIEND_REFUSE, (player, { codes }) =>
  strike(player, codes, contacts(player).applicants) ? { outcome: 'done', refused: codes } : 'failed',
);

serve(messages.CMD_FRIEND_DEL, (player, { codes }) => {
  // Removes the friendship from the other's list too; the plain `drop` that `strike` uses
  // otherwise would leave it one-sided.
  const part = (id: number) => onBothSides(player, id, ({ friends }, other) => drop(friends, other));
  return strike(player, codes, contacts(player).friends, part) ? 'done' : 'failed';
});

serve(messages.CMD_FRIEND_BANCHAT_DEL, (player, { codes }) =>
  strike(player, codes, blocked(player)) ? 'done' : 'failed',
);

// Takes a single code, not a list. The block silences the person's chat lines and refuses his
// applications, but leaves an existing friendship alone.
serve(messages.CMD_FRIEND_BANCHAT_ADD, (player, request) => {
  const id = personWithCode(player, request.player)?.id;
  if (id === undefined) return 'unknown';
  if (id === player.id) return 'yourself';
  if (blocked(player).includes(id)) return 'blockedAlready';
  if (blocked(player).length >= BANCHAT_MAX) return 'failed';
  blocked(player).push(id);
  return 'done';
});

serve(messages.CMD_FRIEND_ISFRIEND, (player, request) => {
  const person = personWithCode(player, request.player);
  return person ? { isFriend: isFriend(player, person.id) } : 'failed';
});

serve(messages.CMD_FRIEND_GIVE_GIFT, (player, { codes }) => {
  const { given } = today(player);
  const { done, refusal } = forEach(player, codes, ({ id }) => {
    if (id === player.id) return 'yourself';
    if (!isFriend(player, id)) return 'notFriends';
    if (given.includes(id)) return 'noGift';
    if (given.length >= DAILY.given) return 'noAttempts';
    const other = player.other(id);
    // Must come before the id goes into `given`. With no count kept yet, `giftsWaiting` reads
    // `given`: now it finds 0 and stores 1, but after the push it would find 1 and store 2.
    if (other) addWaiting(other, player, 1);
    return void given.push(id);
  });
  if (refusal) return refusal;
  count(player, DEED.friendGift, done.length);
  return UNREAD;
});

serve(messages.CMD_FRIEND_GET_GIFT, (player, { codes }) => {
  const { taken } = today(player);
  const { done, refusal } = forEach(player, codes, (person) => {
    const other = player.other(person.id);
    if (person.id === player.id) return 'yourself';
    if (!isFriend(player, person.id)) return 'notFriends';
    if (taken.includes(person.id)) return 'claimed';
    if (giftFrom(player, person) === GIFT.none) return 'noGift';
    if (taken.length >= DAILY.taken) return 'noAttempts';
    // Takes one gift off a real friend's count; any others wait for another day, as `taken` allows
    // one per friend a day.
    if (other) addWaiting(player, other, -1);
    return void taken.push(person.id);
  });
  if (refusal) return refusal;
  // Pays for successes only. With 19 taken and three more asked for, the first brings `taken` to
  // 20, the other two get 'noAttempts', and the player receives 5 × 1 = 5.
  return { ...UNREAD, ...grant(player, [amountOf(ITEM_TYPE.TYPE_名望, FAME_PER_GIFT * done.length)]) };
});

redPoint(TIP_TYPE.TYPE_FRIEND_APPLY, (player) => contacts(player).applicants.length > 0);

redPoint(TIP_TYPE.TYPE_FRIEND_GIFT, (player) => {
  // Uses `giftOffered`, so the point goes out once the day's 20 are taken, even if gifts still
  // wait.
  const waits = (id: number) => peopleOf(player, [id]).some((friend) => giftOffered(player, friend) === GIFT.waiting);
  return contacts(player).friends.some(waits);
});

function someRivals(player: Player, amount: number) {
  // `strangers` is worked out anew on each call, so rivals placed on one list are not drawn for
  // the next. The floor of 0 matters because `slice` with a negative end would return nearly all
  // of them.
  const rivals = strangers(player).flatMap(({ id, isRival }) => (isRival ? id : []));
  return Dice.of(player.id, amount).shuffled(rivals).slice(0, Math.max(0, amount));
}

onCreate((player) => {
  if (!player.isDemo) return;
  contacts(player).friends.push(...someRivals(player, DEMO.friends));
  contacts(player).applicants.push(...someRivals(player, DEMO.applicants));
  blocked(player).push(...someRivals(player, DEMO.blocked));
});

consoleCommand('applicants COUNT: so many rivals apply to be friends', (player, amount) => {
  const { applicants } = contacts(player);
  // Capped at the free places, so that the command keeps the limit `applyTo` keeps.
  applicants.push(...someRivals(player, Math.min(wholeNumber(amount), FRIEND_MAX - applicants.length)));
});
