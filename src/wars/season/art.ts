export const PAINTING = {
  river: 'res/ui/kfz_chibi.png',
  fleets: 'res/ui/kfz_duizhen.png',
  spoils: 'res/ui/kfz_zhanlipin.png',
};
export const DECK = 'res/maps/lianhuan.png';
export const NOBODY = 'res/ui/kfz_wuren.png';

/** The windows above the season's screen: as high as its own, so that its title does not show behind theirs. */
export const ABOVE = { x: 12, y: 124, width: 616, height: 894 };
