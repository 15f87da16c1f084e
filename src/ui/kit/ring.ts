interface Ring {
  x: number;
  y: number;
  radius: number;
}

/** A place on a ring: the share of a turn clockwise from its top. */
export function placeOnRing({ x, y, radius }: Ring, turn: number) {
  const angle = 2 * Math.PI * turn;
  return { x: x + radius * Math.sin(angle), y: y - radius * Math.cos(angle) };
}
