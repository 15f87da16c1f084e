import { isTopLevel, levelCost } from '@/core/levels';
import { PUSH_VIP } from '@/core/messages';
import type { PRIVILEGE } from '@/core/privileges';
import { AVATAR, type Avatar } from '@/core/records';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import { type FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { keepPushed, loginRecord, onCreate } from './hooks';
import { FIRST_ROLE_ID, identity, type Player, playerSlice } from './player';

const SURNAMES = [
  '诸葛',
  '司马',
  '夏侯',
  '公孙',
  '皇甫',
  '上官',
  '慕容',
  '欧阳',
  '令狐',
  '东方',
  '南宫',
  '独孤',
  '长孙',
];
const GIVEN_NAMES = [
  '云舟',
  '长风',
  '子昂',
  '凌霄',
  '清和',
  '景行',
  '怀瑾',
  '星野',
  '望舒',
  '惊鸿',
  '伯远',
  '青岚',
  '知秋',
  '承影',
  '北辰',
  '若飞',
  '安歌',
];
const FIRST_RANK = 101;
const DEMO = { level: 92, vipLevel: 12, rank: 401 };

/** The lengths of the two lists share no factor, so no name comes twice. */
function generatedName(id: number) {
  const number = id - FIRST_ROLE_ID;
  const round = Math.floor(number / (SURNAMES.length * GIVEN_NAMES.length));
  return `${SURNAMES[number % SURNAMES.length]}${GIVEN_NAMES[number % GIVEN_NAMES.length]}${round || ''}`;
}

export const profile = playerSlice('profile', ({ id }) => ({
  name: generatedName(id),
  head: { type: AVATAR.picture, src: 'tx/tx_menghuo.png' } as Avatar,
  level: 1,
  /** Within the level. */
  exp: 0,
  vipLevel: 0,
  /** All that was ever gained. */
  vipExp: 0,
  /** The `sortid` of the official rank. */
  rank: FIRST_RANK,
}));

/** The id that players see of one another. */
export const playerCode = ({ id }: Player) => String(id);

const vipGoal = (level: number) => getJsonDataById(res.Json.JSON_VipData, 'viplv', level)?.needexp ?? 0;

export const hasUnlocked = (player: Player, modular: FUNCTION_OPEN) => isOpenAtLevel(modular, profile(player).level);

/** What the player's VIP level grants: a right, or how many may be bought a day. */
export const vipLimit = (player: Player, privilege: PRIVILEGE) =>
  getJsonDataById(res.Json.JSON_VipData, 'viplv', profile(player).vipLevel)?.[privilege] ?? 0;

export function addPlayerExp(player: Player, amount: number) {
  const me = profile(player);
  me.exp += amount;
  while (!isTopLevel(me.level) && me.exp >= levelCost(me.level)) {
    me.exp -= levelCost(me.level);
    me.level++;
  }
  if (isTopLevel(me.level)) me.exp = 0;
}

export function addVipExp(player: Player, amount: number) {
  const me = profile(player);
  const top = tableRows(res.Json.JSON_VipData).length - 1;
  me.vipExp += amount;
  while (me.vipLevel < top && me.vipExp >= vipGoal(me.vipLevel)) me.vipLevel++;
}

export function setVipLevel(player: Player, vipLevel: number) {
  Object.assign(profile(player), { vipLevel, vipExp: vipGoal(vipLevel - 1) });
}

onCreate((player) => {
  // The gift for logging in: every level for which the table asks no money.
  if (identity(player).isGuided) addVipExp(player, 0);
  if (!player.isDemo) return;
  Object.assign(profile(player), { level: DEMO.level, exp: Math.floor(levelCost(DEMO.level) * 0.4), rank: DEMO.rank });
  setVipLevel(player, DEMO.vipLevel);
});

loginRecord((player) => {
  const { name, head, level, exp, vipLevel, vipExp, rank } = profile(player);
  return {
    pid: player.id,
    code: playerCode(player),
    name,
    head: JSON.stringify(head),
    level,
    exp,
    oldlevel: level,
    viplv: vipLevel,
    vipexp: vipExp,
    ranklv: rank,
  };
});

keepPushed(PUSH_VIP, (player) => ({ level: profile(player).vipLevel, exp: profile(player).vipExp }));
