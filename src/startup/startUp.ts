import { loadAdapter } from '@/channels/adapters';
import { host } from '@/channels/host';
import { page } from '@/channels/platforms';
import { SDKInit } from '@/channels/sdk';
import { CUR_CHANNEL } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { pageFlags } from '@/core/pageFlags';
import { showStatistics, stage } from '@/engine';
import { closeAllSound, openAllSound } from '@/ui/sound';
import { coverStage, removeCover } from './cover';
import { loadSdk } from './loadSdk';
import { MyResize, showBackdrop } from './resize';
import { loadPictureIndex, locateResources } from './resources';
import { scaleModeAtStart } from './rules';
import { TEXT_NO_WEBGL } from './texts';

/** A host that fails must not keep the game from starting. */
async function askHost(question: () => unknown) {
  try {
    await question();
  } catch (error) {
    console.error('The host failed:', error);
  }
}

async function adaptToHost() {
  await loadAdapter();
  await askHost(() => host.prepare?.());
  SDKInit();
}

function takeOverFromAppShell() {
  page.nativeRuntime?.reportLoading?.(100);
  page.nativeRuntime?.onBackButton?.(() => console.log('click back'));
}

/** With no stage to draw on, the page itself has to say it. */
function explainDarkness(error: unknown): never {
  removeCover();
  const notice = Object.assign(document.createElement('p'), { role: 'alert', textContent: TEXT_NO_WEBGL });
  notice.style.cssText = `position: fixed; inset: 0; display: grid; place-content: center; margin: 0; padding: 2em;
    color: #f3eddb; font: 18px/1.7 sans-serif; text-align: center`;
  document.body.append(notice);
  throw error;
}

async function startStage() {
  const mode = scaleModeAtStart(CUR_CHANNEL, GameConfig.isApp, stage.clientSize);
  stage.setScaleMode(mode, mode === 'fill');
  coverStage();
  await stage.start().catch(explainDarkness);
  GameConfig.moveRate = stage.slow ? 2 : 1;
  await askHost(takeOverFromAppShell);
}

/**
 * Everything that must be in place before the first screen.
 * @param fetchAhead runs as soon as resources can be found, and is not waited for
 */
export async function startUp(fetchAhead: () => unknown) {
  // A host may hide the game, and call for silence, while it is still loading.
  const soundHooks = { closeAllSound, openAllSound, pauseAudio: closeAllSound, resumeAudio: openAllSound };
  Object.assign(page, { loadSdk, ...soundHooks });
  if (!('toReversed' in Array.prototype)) await import('./olderBrowsers');
  await askHost(adaptToHost);
  const hooks = GameConfig.isTest ? import('./testHooks') : undefined;
  const located = locateResources();
  const pictureIndex = located.then(loadPictureIndex);
  void located.then(fetchAhead);
  await Promise.all([pictureIndex, startStage()]);
  showBackdrop();
  stage.onResize(MyResize);
  (await hooks)?.offerTestHooks();
  if (GameConfig.isTest && pageFlags.stats !== false) showStatistics();
}
