/*
 * Puts a hero's awakening into words for the popups: his name with the level reached, and a line
 * for each bonus of his table row that it can name.
 */
import { percent } from '@/core/format';
import { AWAKENS_ALL, amountText, awakenedBy, STATISTICS } from '@/core/heroes/statisticTable';
import { type Stage, stageName } from '../advance';
import { awakenRow } from '../tables';
import { TEXT_ROLE_AWAKEN_ALL, TEXT_ROLE_AWAKEN_INFO2 } from '../texts';

/** "魂·赵云+5·觉醒+2". */
export const GetAwakenText = (hero: Stage, awaken: number) =>
  stageName(hero) + (awaken > 0 ? `·${TEXT_ROLE_AWAKEN_INFO2}+${awaken}` : '');

/** What each level of awakening brings, in words: "暴击 + 10%". */
export function awakenBonuses(heroid: number, sign: '+' | '-') {
  const row = awakenRow(heroid);
  if (!row) return [];
  // A negative `carrylv` would make slice count from the end, so it is raised to 0 and gives no
  // lines.
  return row.attributetype.slice(0, Math.max(0, row.carrylv)).flatMap((type, index) => {
    const num = row.attributenum[index] ?? 0;
    if (type === AWAKENS_ALL) return [`${TEXT_ROLE_AWAKEN_ALL} ${sign} ${percent(num)}`];
    const statistic = awakenedBy(type);
    return statistic ? [`${STATISTICS[statistic].name} ${sign} ${amountText(statistic, num)}`] : [];
  });
}
