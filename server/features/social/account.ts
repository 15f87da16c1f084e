/*
 * Serves the player's own affairs: name, portrait, redeem codes and messages to the staff. Names
 * are compared with those of everybody on the server, portraits with the heroes in the bag, and
 * codes with a fixed table. What a player has already used is kept in his account, while feedback
 * goes into one list for the whole world.
 */
import { gaiminghaufei } from '@/core/formulas/limits';
import { AVATAR } from '@/core/records';
import { diamonds } from '@/core/rewards';
import { meantBy } from '@/core/typed';
import * as messages from '@/social/account/messages';
import { REDEEM_CODES } from '../../../data/goods/redeemCodes';
import { asReward } from '../../../data/rewards';
import {
  consoleCommand,
  everybody,
  grant,
  heroBag,
  type Player,
  playerSlice,
  profile,
  serve,
  spend,
  worldSlice,
} from '../../core';

/**
 * Anchored at both ends, so one foreign character spoils the name. With the `u` flag a rare Han
 * character outside the basic plane counts as one.
 */
const NAME = new RegExp(`^[\\p{Script=Han}A-Za-z0-9_·]{1,${messages.NAME_LENGTH}}$`, 'u');
/** Nobody may pass for the game's own staff. */
const RESERVED = /系统|客服|官方|管理员|^gm/i;
const SURNAMES = [...'赵钱孙李周吴郑王冯陈卫蒋杨朱许何吕张孔曹'];
const GIVEN_NAMES = '破军 凌云 擎苍 镇岳 安邦 逐鹿 飞羽 惊雷 怀远 定疆 明月 倾城 如霜 踏雪 长歌 九霄'.split(' ');
const FEEDBACK = { kept: 200, length: 2000, kinds: ['bug', 'suggestion'] };

const account = playerSlice('account', () => ({ isNamed: false, renameAt: 0, redeemed: [] as string[] }));
const feedback = worldSlice('feedback', (): { from: number; time: number; kind: string; text: string }[] => []);

/**
 * Lower case on both sides keeps two names from differing only in their capitals.
 */
const takenNames = (player: Player) => new Set(everybody(player).map(({ name }) => name.toLowerCase()));

serve(messages.CMD_CHANGE_NAME, (player, { name: typed, isFirst }) => {
  const name = meantBy(typed);
  const mine = account(player);
  if (isFirst && mine.isNamed) return 'failed';
  if (!NAME.test(name) || RESERVED.test(name)) return 'invalidName';
  if (takenNames(player).has(name.toLowerCase())) return 'nameTaken';
  // The first name is free and starts no pause. Later ones check the pause before the price, so a
  // rename that comes too early costs nothing.
  if (!isFirst) {
    if (player.now < mine.renameAt) return 'cooling';
    if (!spend(player, [diamonds(gaiminghaufei())])) return 'noDiamonds';
    mine.renameAt = player.now + messages.RENAME_PAUSE;
  }
  mine.isNamed = true;
  profile(player).name = name;
  return { name };
});

// Only proposes a name. It is neither reserved nor set until the client sends it as a change of
// name. Twenty surnames and sixteen given names make 320 candidates, and the request fails when
// all are taken.
serve(messages.CMD_CHANGE_NAME_RANDOM, (player) => {
  const taken = takenNames(player);
  const names = SURNAMES.flatMap((surname) => GIVEN_NAMES.map((given) => surname + given));
  const free = names.filter((name) => !taken.has(name));
  return free.length > 0 ? { name: player.dice.pick(free) } : 'failed';
});

const ownedHeroes = (player: Player) => [...new Set(heroBag.all(player).map(({ heroid }) => heroid))];

serve(messages.CMD_CHANGE_HEAD_INFO, (player) => ({ owned: ownedHeroes(player) }));

serve(messages.CMD_CHANGE_HEAD, (player, { heroid }) => {
  // The request carries the id as text. The number from the bag is stored, not what was sent.
  const src = ownedHeroes(player).find((id) => String(id) === heroid);
  if (src === undefined) return 'failed';
  profile(player).head = { type: AVATAR.hero, src };
  return { head: profile(player).head };
});

serve(messages.CMD_EXCHANGE_CODE, (player, { text }) => {
  const known = REDEEM_CODES.find((code) => code.text === meantBy(text).toUpperCase());
  if (!known) return 'unknown';
  if (known.hasExpired) return 'expired';
  // Claims are kept by kind, not by text, so two codes of one kind pay only once.
  if (account(player).redeemed.includes(known.kind)) return 'claimed';
  account(player).redeemed.push(known.kind);
  const rewards = known.goods.map(asReward);
  return grant(player, rewards);
});

serve(messages.CMD_SETTING_QUESTION, (player, request) => {
  // The request names the kind by its place: 0 is a bug, 1 a suggestion, and anything else finds
  // nothing.
  const kind = FEEDBACK.kinds[request.kind];
  if (!kind) return undefined;
  feedback(player).unshift({ from: player.id, time: player.now, kind, text: request.text.slice(0, FEEDBACK.length) });
  // The newest stands first, so the cut at 200 drops the oldest.
  feedback(player).splice(FEEDBACK.kept);
  return undefined;
});

consoleCommand('codes: lists the redeem codes', () =>
  REDEEM_CODES.map(({ text, kind, hasExpired }) => `${text} (${hasExpired ? 'expired' : kind})`).join('\n'),
);

// Quoted, so that nothing a player has typed can steer the terminal.
consoleCommand('feedback: shows what players have written, the newest first', (player) =>
  feedback(player)
    .map(({ from, kind, text }) => `${from} ${kind}: ${JSON.stringify(text).replace(/\p{Cc}/gu, '')}`)
    .join('\n'),
);
