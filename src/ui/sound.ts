/*
 * Plays music and effects through the engine only while the stored switch is on. `playBGM` notes
 * the name before it checks the switch, so `changeSound(1)` can start music requested in silence.
 */
import { res } from '@/core/res';
import { initAudio, loadDefaultData, playMusic, playSound, stopMusic, storage } from '@/engine';

/**
 * Only a stored '0' means off; a missing value defaults to '1'.
 */
const SWITCH_KEY = 'gameIsSound';

/** The player's sound switch: 1 on, 0 off. */
export const gameIsSound = (): 0 | 1 => (loadDefaultData('1', SWITCH_KEY) === '0' ? 0 : 1);

export const vzSoundManager = {
  /** The music last asked for. It is remembered while the sound is off. */
  curBGMName: '',

  init: () => initAudio(res.Sound.sound_btn),

  playBGM(name?: string, loop = true) {
    if (name) this.curBGMName = name;
    if (gameIsSound() && this.curBGMName) playMusic(this.curBGMName, loop);
  },

  stopBGM: stopMusic,

  playEffect(name: string) {
    if (gameIsSound()) void playSound(name);
  },

  changeSound(flag: 0 | 1) {
    if (flag === gameIsSound()) return;
    storage.set(SWITCH_KEY, String(flag));
    if (flag) this.playBGM();
    else stopMusic();
  },
};

/**
 * Stops the music but leaves the switch as it is.
 */
export function closeAllSound() {
  console.log('关闭背景音乐');
  vzSoundManager.stopBGM();
}

export function openAllSound() {
  console.log('开启背景音乐');
  vzSoundManager.playBGM();
}
