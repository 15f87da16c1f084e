import type { Player, Shot, Shots } from '../harness';

/** A picture of one page of the gallery, after whatever is to be done on it. */
export const galleryShot = (name: string, act?: (game: Player) => Promise<unknown>): Shot => ({
  page: 'gallery.html',
  async script(game) {
    await game.page.evaluate((hash) => void Object.assign(location, { hash }), name);
    await game.waitForScreen(name);
    await game.settle(0);
    await act?.(game);
  },
});

/** What goes by itself is caught that long after the tap, however slow the machine is. */
export const tappedShot = (name: string, button: string, afterMs = 400) =>
  galleryShot(name, async (game) => {
    await game.setPace(0);
    await game.tap(`${name}/${button}`);
    await game.pass(afterMs);
  });

export const shots: Shots = {
  'gallery-controls': galleryShot('controls', (game) => game.type('controls/tit_password', 'secret')),
  'gallery-scaleModes': {
    ...galleryShot('scaleModes', (game) => game.tap('scaleModes/fill')),
    viewport: { width: 840, height: 1136 },
  },
  'gallery-richText': galleryShot('richText'),
  'gallery-list': galleryShot('list'),
  'gallery-dialogs': tappedShot('dialogs', 'stack'),
  'gallery-motion': galleryShot('motion'),
  'gallery-figures': galleryShot('figures'),
  'gallery-prompt': tappedShot('dialogs', 'prompt'),
  TipLayer: tappedShot('dialogs', 'toast'),
  WaitingLayer: { ...tappedShot('dialogs', 'spinner'), isBusy: true },
};
