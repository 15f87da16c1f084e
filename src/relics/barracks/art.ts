const LINES = [20001, 20002, 20003, 20004, 20005, 20006];

/** Each line drills on a ground of its own. */
export const DRILL_GROUNDS = LINES.map((line) => `res/ui/bingying_${line}.png`);

export const drillGroundOf = (line: number) => DRILL_GROUNDS[Math.max(0, LINES.indexOf(line))] ?? '';
