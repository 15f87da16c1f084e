/** The small pictures and marks that say who a player is and how far a hero or a piece of equipment has come. */
import { format } from '@/core/format';
import type { EquipRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { type Avatar, gameData } from '@/core/session';
import { getJsonDataById } from '@/core/tables';
import { EQUIP_AWAKEN_LV } from '../displayConstants';
import { TEXT_ROLE_REBIRTH } from '../texts';

export const DEFAULT_HEAD = 'tx/tx_menghuo.png';
const AVATAR_PICTURE = 0;
const AVATAR_HERO = 1;
const FIRST_SOLDIER = 20001;

/** Servers send an avatar as a record, as its JSON text, as empty text or not at all. */
export type AnyAvatar = Avatar | string | null | undefined;

export function readAvatar(avatar: AnyAvatar): Avatar {
  if (typeof avatar !== 'string') return avatar ?? {};
  try {
    return (JSON.parse(avatar) as Avatar | null) ?? {};
  } catch {
    return {};
  }
}

/** The picture of an avatar; the default head when it names none. */
export function getImgByJson(avatar: AnyAvatar): string {
  const { type, src } = readAvatar(avatar);
  if (!src) return DEFAULT_HEAD;
  if (type === AVATAR_PICTURE) return String(src);
  return (type === AVATAR_HERO && getJsonDataById(res.Json.JSON_HeroData, 'id', src)?.icon) || DEFAULT_HEAD;
}

/** The figure that stands for the player: his strongest hero, else his avatar's, else a soldier. */
export function getBestHeroId(): number {
  const [strongest] = [...gameData.game.fightInfo.get()].sort((a, b) => b.p - a.p);
  if (strongest?.heroid) return strongest.heroid;
  const { type, src } = gameData.player.playerPic.get();
  return type === AVATAR_HERO ? Number(src) : FIRST_SOLDIER;
}

export const getVipSkin = (level = gameData.game.playerVipLv.get()) =>
  `tongyong/vip_${String(level).padStart(2, '0')}.png`;

/** The word image of an official rank, the player's own unless another is named. */
export function getOfficalSkin(sortid?: number): string {
  const rank =
    sortid === undefined ? gameData.game.officialData.get() : getJsonDataById(res.Json.JSON_Offical, 'sortid', sortid);
  return rank?.material ?? '';
}

type Badge = { skin: string } | null | undefined;

/** Fills another player's head, VIP badge and office badge: whichever of the three pictures are given. */
export function QuickInfoSet(
  headImage: Badge,
  vipImage: Badge,
  officeImage: Badge,
  head: AnyAvatar,
  vipLevel = 0,
  rank = 0,
) {
  if (headImage) headImage.skin = getImgByJson(head);
  if (vipImage) vipImage.skin = getVipSkin(vipLevel);
  if (officeImage) officeImage.skin = getOfficalSkin(rank);
}

export const checkHaveGang = () => Boolean(gameData.game.gangId.get());

export interface GradeMark {
  text: string;
  color: string;
}

const GRADE_COLOR = '#fff000';
const SOUL_COLOR = '#17d9ff';
const plus = (level: number) => (level > 0 ? `+${level}` : '');

/** "+3", "魂+3" or "神". */
export const heroAdvanceMark = ({ rebirthlv }: { rebirthlv: number }, level: number): GradeMark => ({
  text: (TEXT_ROLE_REBIRTH[rebirthlv] ?? '') + plus(level),
  color: rebirthlv === 1 ? SOUL_COLOR : GRADE_COLOR,
});

/** "+3" or "卓越+3". One step beyond either end of its tier, the mark is that of the neighbouring tier. */
export function equipRefineMark(row: EquipRow, level: number): GradeMark {
  const mark = (tierId: number, shown: number) => {
    const name = (tierId === row.id ? row : getJsonDataById(res.Json.JSON_EquipData, 'id', tierId))?.bname;
    return { text: (typeof name === 'string' ? name : '') + plus(shown), color: GRADE_COLOR };
  };
  if (row.lvcondition !== -1 && level > row.lvcondition) return mark(row.evolutionid, 0);
  return level < 0 ? mark(row.degenerationid, row.lvcondition) : mark(row.id, level);
}

/** Empty before the first breakthrough. */
export const equipAwakenSkin = (level: number) => (level > 0 ? format(EQUIP_AWAKEN_LV, level) : '');
