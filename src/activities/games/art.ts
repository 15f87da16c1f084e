/**
 * Gathers the paths of the atlas, paintings and animations that the games draw with, along with
 * the frame of a game's window. Two small helpers add folder and ending, so most entries give just
 * a file name.
 */
const painted = (name: string) => `res/ui/games/${name}.png`;

export const GAMES_ATLAS = 'res/atlas/youxi.atlas';

/**
 * The paths written out in full lie in another folder than the one painted adds.
 */
export const TABLE = {
  wheel: painted('wheel'),
  dice: painted('dice'),
  whack: painted('whack'),
  slot: 'res/ui/activities/slot.png',
  rare: 'res/ui/activities/rare.png',
  roster: 'res/ui/activities/roster.png',
  shop: 'res/ui/activities/games_shop.png',
  prizes: 'res/ui/activities/games_prizes.png',
};

export const LARGE_DIGITS = painted('digits');

const effect = (name: string) => `res/ani/effect_ui/${name}.ani`;

export const ANIMATION = {
  die: effect('shaizi'),
  mole: effect('didong'),
  hammer: effect('chuizidh'),
  hand: effect('xiaoshouzhiyin'),
  heroes: effect('chouwujiang'),
  equipment: effect('chouzhuangbei'),
  jade: effect('chouyushi'),
};

/** The window of a game that has a screen of its own. Its painting begins 22 within. */
export const GAME_WINDOW = { x: 16, y: 140, width: 608, height: 866 };
