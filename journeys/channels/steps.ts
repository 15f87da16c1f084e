import type { Player, PlayOptions } from '../harness';

export const onChannel = (gameChannel: string, flags: PlayOptions['flags'] = {}) => ({
  flags: { gameChannel, ...flags },
});

export const platformCalls = (game: Player) => game.page.evaluate(() => window.standIns.calls.map(({ name }) => name));

/** Through the channel's own login and the prologue, to the main scene of a new role. */
export async function enterByChannel(game: Player) {
  await game.waitForScreen('LoginLayer');
  await game.until('the login', async () => {
    // The containers wait for a tap anywhere.
    if (await game.isOpen('AnnouncementLayer')) return true;
    return void (await game.page.mouse.click(620, 1120));
  });
  await game.closeAnnouncement();
  await game.enterGame();
}
