import { halo } from '../base/light';
import { QUALITY } from '../base/palette';
import { at } from '../base/svg';
import { treasureChest } from '../icons/money';
import { activityBanner, brocade, host } from './banner';

export default [
  activityBanner('privilege', {
    ground: () => brocade(QUALITY[3].ground),
    subject: () => halo(440, 100, 150, '#FFC65A', 0.8) + host('caocao', 476) + at(378, 146, treasureChest(), 1.3),
  }),
];
