import type { Player, Shot, Shots } from '../harness';

/** A picture of one page of the gallery, after whatever is to be done on it. */
export const galleryShot = (name: string, act?: (game: Player) => Promise<unknown>): Shot => ({
  page: 'gallery.html',
  async script(game) {
    await game.page.evaluate((hash) => void Object.assign(location, { hash }), name);
    await game.waitForScreen(name);
    await act?.(game);
  },
});

export const shots: Shots = {
  'gallery-controls': galleryShot('controls', (game) => game.type('controls/tit_password', 'secret')),
  'gallery-scaleModes': {
    ...galleryShot('scaleModes', (game) => game.tap('scaleModes/fill')),
    viewport: { width: 840, height: 1136 },
  },
  'gallery-richText': galleryShot('richText'),
  'gallery-list': galleryShot('list'),
  'gallery-dialogs': galleryShot('dialogs', (game) => game.tap('dialogs/stack')),
  'gallery-motion': galleryShot('motion'),
  'gallery-figures': galleryShot('figures'),
  PromptBoardLayer: galleryShot('dialogs', (game) => game.tap('dialogs/prompt')),
  TipLayer: galleryShot('dialogs', (game) => game.tap('dialogs/toast')),
  WaitingLayer: galleryShot('dialogs', (game) => game.tap('dialogs/spinner')),
};
