import type { Options, Sound } from '@pixi/sound';
import { resolveUrl } from './urls';

type Library = typeof import('@pixi/sound');

export const volumes = { music: 0.5, effects: 1 };

let library: Promise<Library> | undefined;
let wanted: { path: string; loop: boolean; isOnItsWay?: boolean } | undefined;
let music: Sound | undefined;
const effects = new Map<string, Promise<Sound | undefined>>();

async function loadLibrary() {
  try {
    const loaded = await import('@pixi/sound');
    // It would also pause when another window is merely in front.
    loaded.sound.disableAutoPause = true;
    const follow = () => (document.hidden ? loaded.sound.pauseAll() : loaded.sound.resumeAll());
    document.addEventListener('visibilitychange', follow);
    return loaded;
  } catch (error) {
    library = undefined;
    throw error;
  }
}

/** Browsers allow sound only after a first tap; until then the music asked for waits, and so does the library. */
export function initAudio() {
  const unlock = () => {
    library ??= loadLibrary();
    library.catch(() => {});
    // Also what has been lost on the way: each tap is another try.
    if (!music) void startMusic();
  };
  addEventListener('pointerup', unlock, { capture: true });
}

/** Fetched here, because the library never gets over a file that is lost on the way. */
async function fetchSound(path: string, options: Options = {}) {
  const [loaded, response] = await Promise.all([library, fetch(resolveUrl(path))]);
  return loaded?.Sound.from({ ...options, source: await response.arrayBuffer() });
}

async function startMusic() {
  const request = wanted;
  if (!library || !request || request.isOnItsWay) return;
  request.isOnItsWay = true;
  try {
    const started = await fetchSound(request.path, {
      loop: request.loop,
      volume: volumes.music,
      preload: true,
      // Another music may have been asked for while this one was on its way.
      loaded: (error, sound) => (sound === music ? !error && sound?.play() : sound?.destroy()),
    });
    if (request === wanted) music = started;
  } catch {
    request.isOnItsWay = false;
  }
}

/** Replaces the music that plays; the same endless music just goes on. */
export function playMusic(path: string, loop = true) {
  if (loop && wanted?.loop && wanted.path === path) return;
  stopMusic();
  wanted = { path, loop };
  void startMusic();
}

export function stopMusic() {
  // Decoded music is large, so only the one that plays is kept.
  if (music?.isLoaded) music.destroy();
  music = undefined;
  wanted = undefined;
}

export async function playSound(path: string) {
  if (!library) return;
  const effect = effects.get(path) ?? fetchSound(path);
  effects.set(path, effect);
  try {
    await (await effect)?.play({ volume: volumes.effects });
  } catch {
    // A click that cannot be heard is no reason to disturb the player; the next one tries again.
    effects.delete(path);
  }
}
