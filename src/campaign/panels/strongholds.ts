/** The feet of a city's four strongholds and of the city itself, on the picture of the stage panel. */
export const STRONGHOLDS = [
  { x: 62, y: 262, skin: 'tongyong/judian_1.png' },
  { x: 142, y: 160, skin: 'tongyong/judian_2.png' },
  { x: 250, y: 264, skin: 'tongyong/judian_3.png' },
  { x: 322, y: 156, skin: 'tongyong/judian_4.png' },
  { x: 440, y: 250, skin: 'tongyong/judian_cheng.png' },
] as const;

/** A point of the road that leads from a stronghold to the next: level at both gates, winding between them. */
export function roadPoint(leg: number, share: number) {
  const from = STRONGHOLDS[leg] ?? STRONGHOLDS[0];
  const to = STRONGHOLDS[leg + 1] ?? from;
  const eased = share * share * (3 - 2 * share);
  return { x: from.x + (to.x - from.x) * share, y: from.y + 6 + (to.y - from.y) * eased };
}
