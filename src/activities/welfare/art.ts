/**
 * Builds the paths of the activity paintings from bare names, so that `vault` becomes
 * `res/ui/activities/vault.png`, and names the sparkle animation.
 */
const painted = (name: string) => `res/ui/activities/${name}.png`;

export const PAINTING = {
  silver: painted('vault'),
  heroExp: painted('drill'),
  signIn: painted('signIn'),
  privilege: painted('privilege'),
  feast: painted('feast'),
  flashSale: painted('flashSale'),
  online: painted('online'),
  hoard: painted('hoard'),
  road: painted('road'),
};

export const SPARKLES = 'res/ani/effect_ui/xingxing.ani';
