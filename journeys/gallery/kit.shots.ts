import type { Shots } from '../harness';
import { galleryShot, tappedShot } from './gallery.shots';

const popup = (button: string) => tappedShot('popups', button);

export const shots: Shots = {
  'kit-rewards': galleryShot('rewards'),
  'kit-blocks': galleryShot('blocks'),
  'kit-rankings': galleryShot('rankings'),
  'kit-pagedList': galleryShot('pagedList', (game) => game.waitFor('pagedList/ranking/lst_rank/0')),
  'kit-heroes': galleryShot('heroes'),
  'kit-activityPanel': galleryShot('activityPanel'),
  'kit-attempts': popup('attempts'),
  'kit-spend': popup('spend'),
  'kit-float': popup('float'),
  'kit-tooltip': popup('tooltip'),
  'kit-power': popup('powerUp'),
  'kit-rules': popup('rules'),
};
