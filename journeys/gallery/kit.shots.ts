import type { Shots } from '../harness';
import { galleryShot } from './gallery.shots';

const popup = (button: string) => galleryShot('popups', (game) => game.tap(`popups/${button}`));

export const shots: Shots = {
  'kit-rewards': galleryShot('rewards'),
  'kit-blocks': galleryShot('blocks'),
  'kit-rankings': galleryShot('rankings'),
  'kit-heroes': galleryShot('heroes'),
  'kit-activityPanel': galleryShot('activityPanel'),
  'kit-attempts': popup('attempts'),
  'kit-spend': popup('spend'),
  'kit-float': popup('float'),
  'kit-tooltip': popup('tooltip'),
  'kit-power': popup('powerUp'),
  DescriptionLayer: popup('rules'),
};
