// Path data of the shapes that the interface is built from.

export function rect(x: number, y: number, w: number, h: number): string {
  return `M${x} ${y}h${w}v${h}h${-w}Z`;
}

function cornered(x: number, y: number, w: number, h: number, r: number, sweep: 0 | 1): string {
  const arc = (toX: number, toY: number) => `A${r} ${r} 0 0 ${sweep} ${toX} ${toY}`;
  const [right, bottom] = [x + w, y + h];
  return `M${x + r} ${y}H${right - r}${arc(right, y + r)}V${bottom - r}${arc(right - r, bottom)}H${x + r}${arc(x, bottom - r)}V${y + r}${arc(x + r, y)}Z`;
}

/** Rectangle with hollow corners (委角), the signature outline of the interface. */
export function hollowRect(x: number, y: number, w: number, h: number, r: number): string {
  return cornered(x, y, w, h, r, 0);
}

export function roundRect(x: number, y: number, w: number, h: number, r: number): string {
  return cornered(x, y, w, h, r, 1);
}

export function circle(cx: number, cy: number, r: number): string {
  return `M${cx - r} ${cy}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
}

/** Begonia (海棠) with four lobes, for medallions. */
export function begonia(cx: number, cy: number, r: number): string {
  const corner = r * 0.62;
  const lobe = (x: number, y: number) => `A${r * 0.66} ${r * 0.66} 0 0 1 ${cx + x * corner} ${cy + y * corner}`;
  return `M${cx - corner} ${cy - corner}${lobe(1, -1)}${lobe(1, 1)}${lobe(-1, 1)}${lobe(-1, -1)}Z`;
}

/** A star or burst with its first point upward. */
export function starOutline(cx: number, cy: number, r: number, points = 5, inner = 0.5): string {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    const angle = (i / points - 0.5) * Math.PI;
    const reach = i % 2 ? r * inner : r;
    return `${(cx + Math.cos(angle) * reach).toFixed(2)} ${(cy + Math.sin(angle) * reach).toFixed(2)}`;
  });
  return `M${corners.join('L')}Z`;
}
