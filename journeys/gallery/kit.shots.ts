/*
 * Lists the pictures of the shared building blocks, each taken from one page of the gallery. Plain
 * pages are shot as they settle, a few after a tap or a wait, and the popups all start from
 * buttons of one page.
 */
import type { Shots } from '../harness';
import { galleryShot, tappedShot } from './gallery.shots';

const popup = (button: string) => tappedShot('popups', button);

/**
 * The paged list is waited for down to its first row, since the page can be open before its rows
 * are there.
 */
export const shots: Shots = {
  'kit-rewards': galleryShot('rewards'),
  'kit-blocks': galleryShot('blocks'),
  'kit-rankings': galleryShot('rankings'),
  'kit-pagedList': galleryShot('pagedList', (game) => game.waitFor('pagedList/ranking/lst_rank/0')),
  'kit-heroes': galleryShot('heroes'),
  'kit-activityPanel': galleryShot('activityPanel'),
  'kit-picker': galleryShot('picker', (game) => game.tap('picker/grid/1')),
  'kit-ticks': galleryShot('ticks'),
  'kit-growth': galleryShot('growth'),
  'kit-exchange': galleryShot('exchange'),
  'kit-contest': galleryShot('contest'),
  'kit-rankingTabs': galleryShot('rankingTabs'),
  'kit-attempts': popup('attempts'),
  'kit-float': popup('float'),
  'kit-tooltip': popup('tooltip'),
  'kit-power': popup('powerUp'),
  'kit-rules': popup('rules'),
};
