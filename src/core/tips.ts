/** The game's own advice, which several screens give. */
import { res } from './res';
import { tableRows } from './tables';

const tipsOfType = (wanted: number) => tableRows(res.Json.JSON_Tip).filter(({ type }) => type === wanted);

export const activityTips = () => tipsOfType(1);
/** By the level that they are meant for, the lowest first. */
export const strategyTips = () => tipsOfType(2);
