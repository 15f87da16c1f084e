import type { Options, Sound, webaudio } from '@pixi/sound';
import { resolveUrl } from './urls';

type Library = typeof import('@pixi/sound');

interface Piece {
  path: string;
  loop: boolean;
  isOnItsWay?: boolean;
  sound?: Sound;
}

export const volumes = { music: 0.5, effects: 1 };

const FADE_MS = 400;

let library: Promise<Library> | undefined;
let wanted: Piece | undefined;
/** Until the wanted piece is decoded, it is the one before. */
let playing: Piece | undefined;
let fading: Piece | undefined;
let lastChange = Promise.resolve();
/** Where each piece was left, in seconds. */
const places = new Map<string, number>();
const effects = new Map<string, Promise<Sound | undefined>>();

async function loadLibrary() {
  try {
    const loaded = await import('@pixi/sound');
    // It would also pause when another window is merely in front.
    loaded.sound.disableAutoPause = true;
    // Its own way of pausing plays twice what was started meanwhile.
    const { audioContext } = loaded.sound.context;
    const follow = () => (document.hidden ? audioContext.suspend() : audioContext.resume()).catch(() => {});
    document.addEventListener('visibilitychange', follow);
    return loaded;
  } catch (error) {
    library = undefined;
    throw error;
  }
}

/**
 * Browsers allow sound only after a first tap; until then the music asked for waits, and so does the library.
 * @param click is fetched with that tap, so that the next is heard at once
 */
export function initAudio(click: string) {
  // Some hosts have none. The game is silent there, and need not fetch its music.
  if (!('AudioContext' in window)) return;
  const unlock = () => {
    library ??= loadLibrary();
    // Also what a phone call has silenced, or what has been lost on the way: each tap is another try.
    library.then(({ sound }) => sound.context.audioContext.resume()).catch(() => {});
    void startMusic();
    void fetchEffect(click);
  };
  addEventListener('pointerup', unlock, { capture: true });
}

/** Fetched here, because the library never gets over a file that is lost on the way. */
async function fetchFile(path: string) {
  const response = await fetch(resolveUrl(path));
  return response.arrayBuffer();
}

async function decode(source: ArrayBuffer, options?: Options) {
  library ??= loadLibrary();
  const { Sound } = await library;
  return new Promise<Sound>((resolve, reject) => {
    const loaded: Options['loaded'] = (error, sound) => (sound ? resolve(sound) : reject(error));
    Sound.from({ ...options, source, preload: true, loaded });
  });
}

async function startMusic() {
  const piece = wanted;
  if (!library || !piece || piece.isOnItsWay) return;
  piece.isOnItsWay = true;
  try {
    const file = await fetchFile(piece.path);
    // Decoded music is large: in their turn, no more than two pieces are ever in memory.
    const change = lastChange.then(() => changeTo(piece, file));
    lastChange = change.catch(() => {});
    await change;
  } catch {
    piece.isOnItsWay = false;
  }
}

async function changeTo(piece: Piece, file: ArrayBuffer) {
  if (piece !== wanted) return;
  const sound = await decode(file, { loop: piece.loop, volume: volumes.music });
  if (piece !== wanted) return sound.destroy();
  fading = playing;
  playing = piece;
  piece.sound = sound;
  sound.play({ start: (piece.loop && places.get(piece.path)) || 0 });
  if (!fading?.sound) return;
  fade(fading.sound, 1, 0);
  fade(sound, 0, 1);
  await new Promise((resolve) => setTimeout(resolve, FADE_MS));
  end(fading);
}

function fade({ media, context }: Sound, from: number, to: number) {
  const { gain } = (media as webaudio.WebAudioMedia).nodes.gain;
  const { currentTime } = context.audioContext;
  gain.setValueAtTime(from, currentTime).linearRampToValueAtTime(to, currentTime + FADE_MS / 1000);
}

function end(piece?: Piece) {
  if (!piece?.sound) return;
  const [instance] = piece.sound.instances;
  if (instance) places.set(piece.path, instance.progress * piece.sound.duration);
  piece.sound.destroy();
  piece.sound = undefined;
}

/** What plays goes on until the new piece can begin, which it does where it was left. */
export function playMusic(path: string, loop = true) {
  const isIt = (piece?: Piece) => loop && piece?.loop && piece.path === path;
  if (isIt(wanted)) return;
  wanted = isIt(playing) ? playing : { path, loop };
  void startMusic();
}

export function stopMusic() {
  wanted = undefined;
  end(fading);
  end(playing);
  playing = undefined;
}

/** One that cannot be heard is no reason to disturb the player; the next try fetches it again. */
function fetchEffect(path: string) {
  const giveUp = () => void effects.delete(path);
  const effect = effects.get(path) ?? fetchFile(path).then(decode).catch(giveUp);
  effects.set(path, effect);
  return effect;
}

export async function playSound(path: string) {
  if (!library) return;
  const effect = await fetchEffect(path);
  effect?.play({ volume: volumes.effects });
}
