export const PAINTING = {
  river: 'res/ui/kfz_chibi.png',
  fleets: 'res/ui/kfz_duizhen.png',
  spoils: 'res/ui/kfz_zhanlipin.png',
};
export const NOBODY = 'res/ui/kfz_wuren.png';
