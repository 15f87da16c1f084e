import { HOSTS } from '../../tools/standIns';
import { launchBrowser, type Measure, type Player, play } from '../harness';
import { enterByChannel, onChannel } from './steps';

const WITH_ACCOUNT_BOX = ['VZ', 'ios'];

async function logInAndPay(game: Player, channel: string) {
  // The two channels with an account box take the ordinary login.
  await (WITH_ACCOUNT_BOX.includes(channel) ? game.login() : enterByChannel(game));
  await game.dismissPopups();
  await game.page.evaluate(() => window.game.buy(90003));
  await game.waitForScreen('RewardLayer');
}

/** The journeys play one channel of each family; this plays them all. */
export const measure: Measure = async () => {
  const browser = await launchBrowser();
  let failed = 0;
  for (const channel of Object.keys(HOSTS)) {
    // A failure is counted and logged instead of ending the run, so the remaining channels are
    // still played.
    await play((game) => logInAndPay(game, channel), { ...onChannel(channel), browser }).catch((error) => {
      failed++;
      console.error(channel, error);
    });
  }
  await browser.close();
  return { 'channels that do not log in and pay': { value: failed, goal: 0 } };
};
