/*
 * Lists three window shapes in which the page is pictured, each as soon as the login screen is
 * there.
 */
import type { Player, Shots } from '../harness';

const script = (game: Player) => game.waitForScreen('LoginLayer');

export const shots: Shots = {
  'page-desktop': { viewport: { width: 1440, height: 900 }, script },
  'page-tall-app': { viewport: { width: 480, height: 1100 }, flags: { isApp: true }, script },
  'page-sideways': { viewport: { width: 900, height: 420 }, flags: { gameChannel: 'qqwb', hostApp: 'WX' }, script },
};
