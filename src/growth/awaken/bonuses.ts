import { type Stage, stageName } from '../advance';
import { awakenRow } from '../tables';
import { TEXT_ROLE_AWAKEN_INFO2, TEXT_ROLE_AWAKEN_INFOLIST } from '../texts';

const PERCENT_TYPES = { first: 5, last: 11 };

/** "魂·赵云+5·觉醒+2". */
export const GetAwakenText = (hero: Stage, awaken: number) =>
  stageName(hero) + (awaken > 0 ? `·${TEXT_ROLE_AWAKEN_INFO2}+${awaken}` : '');

/** What each level of awakening brings, in words: "暴击 + 10%". */
export function awakenBonuses(heroid: number, sign: '+' | '-') {
  const row = awakenRow(heroid);
  if (!row) return [];
  return row.attributetype.slice(0, Math.max(0, row.carrylv)).flatMap((type, index) => {
    const num = row.attributenum[index] ?? 0;
    const value = type >= PERCENT_TYPES.first && type <= PERCENT_TYPES.last ? `${num / 100}%` : num;
    return type > 0 ? [`${TEXT_ROLE_AWAKEN_INFOLIST[type]} ${sign} ${value}`] : [];
  });
}
