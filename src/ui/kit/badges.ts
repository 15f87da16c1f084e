/** The small pictures that say who a player is. */

import { heroRow } from '@/core/heroes/tables';
import { documentIn } from '@/core/net';
import { AVATAR, type Avatar } from '@/core/records';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { pictureInfo } from '@/engine';
import { gameData } from '@/session';

export const DEFAULT_HEAD = 'tx/tx_menghuo.png';
const FIRST_SOLDIER = 20001;

/** Servers send an avatar as a record, as its JSON text, as empty text or not at all. */
export type AnyAvatar = Avatar | string | null | undefined;

export function readAvatar(avatar: AnyAvatar): Avatar {
  return typeof avatar === 'string' ? documentIn<Avatar>(avatar, {}) : (avatar ?? {});
}

/** An avatar is another player's word: it may name one of our heads, and no other file. */
const isHead = (path: string) => path.startsWith('tx/') && pictureInfo(path) !== undefined;

/** The picture of an avatar; the default head when it names none. */
export function getImgByJson(avatar: AnyAvatar): string {
  const { type, src } = readAvatar(avatar);
  if (!src) return DEFAULT_HEAD;
  if (type === AVATAR.picture) return isHead(String(src)) ? String(src) : DEFAULT_HEAD;
  return (type === AVATAR.hero && heroRow(src)?.icon) || DEFAULT_HEAD;
}

/** The hero whose face an avatar shows; a soldier where it shows none. */
export function heroOfAvatar(avatar: AnyAvatar): number {
  const { type, src } = readAvatar(avatar);
  return type === AVATAR.hero ? Number(src) : FIRST_SOLDIER;
}

/** The figure that stands for the player: his strongest hero, else his avatar's, else a soldier. */
export function getBestHeroId(): number {
  const [strongest] = [...gameData.game.fightInfo.get()].sort((a, b) => b.p - a.p);
  return strongest?.heroid || heroOfAvatar(gameData.player.playerPic.get());
}

export const getVipSkin = (level = gameData.game.playerVipLv.get()) =>
  `tongyong/vip_${String(level).padStart(2, '0')}.png`;

/** The word image of an official rank, the player's own unless another is named. */
export function getOfficalSkin(sortid?: number): string {
  const rank =
    sortid === undefined ? gameData.game.officialData.get() : getJsonDataById(res.Json.JSON_Offical, 'sortid', sortid);
  return rank?.material ?? '';
}

export const checkHaveGang = () => Boolean(gameData.game.gangId.get());
