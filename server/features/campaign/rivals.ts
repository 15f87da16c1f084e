import { bossStageOf, cityOfStage, FIRST_STAGE } from '@/campaign/stages';

/** By name: the last stage cleared. Invented, so that a lone player has somebody to overtake. */
export const RIVALS = {
  青梅煮酒: 1264,
  江东小霸王: 1225,
  卧龙出山: 1183,
  常山一杆枪: 1152,
  铜雀春深: 1114,
  锦帆夜渡: 1085,
  西凉铁骑: 1063,
  桃园旧梦: 1044,
  草船借箭: 1032,
  白衣渡江: 1021,
};

/** By city: who took it first. Those who have come past a city take turns. */
export function rivalConquests() {
  const conquests: Record<number, string> = {};
  for (let city = cityOfStage(FIRST_STAGE); ; city++) {
    const past = Object.entries(RIVALS).filter(([, cleared]) => cleared >= bossStageOf(city));
    const first = past[city % past.length];
    if (!first) return conquests;
    conquests[city] = first[0];
  }
}
