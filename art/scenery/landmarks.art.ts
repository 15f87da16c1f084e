import { at } from '../base/svg';
import { glow } from '../base/washes';
import { type Drawing, picture } from '../outputs';
import { capital, city, fieldCamp, lookout, rebelCamp, town } from './landmarks';

const BOX = { w: 120, h: 104 };

const LANDMARKS: Record<string, Drawing> = {
  // The strongholds of the alliances' war maps, by level.
  lmjd_1: town,
  lmjd_2: city,
  lmjd_3: capital,
  lmjd_4: rebelCamp,
  // The five stages on the way into a city.
  judian_1: fieldCamp,
  judian_2: lookout,
  judian_3: rebelCamp,
  judian_4: town,
  judian_cheng: capital,
};

export default Object.entries(LANDMARKS).map(([name, draw]) =>
  picture(`tongyong/${name}.png`, BOX, () =>
    at(BOX.w / 2, BOX.h - 8, glow(0, 0, BOX.w / 2, 8, '#1A1410', 0.5) + at(0, 0, draw(), 0.37)),
  ),
);
