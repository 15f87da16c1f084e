import { type Box, Picture } from '@/engine';

/** A faint landscape for the right end of a card that would be bare there. Add it straight after the card. */
export const farHills = ({ width, height }: Box) =>
  new Picture('tongyong/far_hills.png', { x: width - 10, y: height - 8, anchor: 1 });
