import type { Look } from '../look';
import { GOLD, IVORY, SILVER } from '../pen/colours';
import { BRONZED, DARK, PALE, RUDDY, TANNED } from './skins';

/** Chieftains of the rebels, the steppe and the south: broader and wilder than any general. */
export const BOSS_LOOKS = {
  // 黄巾渠帅
  qushuai: {
    face: { jaw: 'wide', eyes: 'fierce', brows: 'bushy', mouth: 'grin', skin: BRONZED, marks: 'war' },
    hair: { colour: '#45323a', style: 'wild', beard: 'lion' },
    hat: { kind: 'turban', cloth: GOLD },
    outfit: {
      suit: 'bare',
      main: '#8a5a34',
      cloth: '#f2b32e',
      sash: '#7a3a1e',
      cape: '#d99a2e',
      shoulders: 'spiked',
    },
    near: { kind: 'standard', accent: GOLD, metal: '#7a3a1e' },
    build: { width: 1.3, height: 1.08 },
    stance: 'proud',
  },
  // 黑山贼首
  shanzei: {
    face: { jaw: 'wide', eyes: 'fierce', brows: 'bushy', mouth: 'grin', skin: TANNED, mask: 'patch' },
    hair: { colour: '#38303c', style: 'curls', beard: 'short' },
    hat: { kind: 'browPlate', cloth: '#8a2a30', metal: SILVER },
    outfit: {
      suit: 'scales',
      main: '#44404e',
      cloth: '#8a2a30',
      metal: SILVER,
      trim: SILVER,
      cape: '#2f2a38',
      shoulders: 'fur',
    },
    near: { kind: 'cleaver', metal: SILVER },
    far: { kind: 'buckler', colour: '#44404e', metal: SILVER },
    build: { width: 1.36, height: 1.06, head: 1.04 },
    stance: 'brandishing',
  },
  // 江上水寇
  shuikou: {
    face: { jaw: 'square', eyes: 'sly', brows: 'silk', mouth: 'firm', skin: BRONZED, mask: 'veil' },
    hair: { colour: '#2f3a4a', style: 'tail' },
    hat: { kind: 'straw', cloth: '#7a8a5a', trim: '#2f4a5a' },
    outfit: {
      suit: 'bare',
      main: '#2f6a7c',
      cloth: '#2f4a5a',
      sash: '#c8402e',
      cape: '#8a8a4a',
      back: 'quiver',
    },
    far: { kind: 'bladedBow', colour: '#2f4a5a' },
    build: { width: 1.14, height: 1.06 },
    stance: 'crouched',
  },
  // 太平妖道
  yaodao: {
    face: { jaw: 'long', eyes: 'fierce', brows: 'silk', mouth: 'fang', skin: PALE, iris: '#d02a2a', marks: 'war' },
    hair: { colour: '#c8d8c8', style: 'flowing', beard: 'catfish' },
    hat: { kind: 'priest', cloth: '#2f3a3a', trim: '#7fe05a' },
    outfit: {
      suit: 'robe',
      main: '#34443f',
      cloth: '#7fc05a',
      trim: '#7fe05a',
      emblem: '#7fe05a',
      cape: '#5a2a6a',
      jewel: '#7fe05a',
      back: 'halo',
    },
    far: { kind: 'skullStaff' },
    build: { width: 1.04, height: 1.1 },
    stance: 'stooped',
  },
  // 蹋顿
  tadun: {
    face: { jaw: 'wide', eyes: 'phoenix', brows: 'bushy', mouth: 'fang', skin: BRONZED },
    hair: { colour: '#3f2c2c', style: 'long', beard: 'moustache' },
    hat: { kind: 'steppe', cloth: '#3a6a8c', feather: '#a8794a' },
    outfit: { suit: 'scales', main: '#7a5a3a', cloth: '#b3402e', cape: '#5a3a2a', shoulders: 'fur' },
    near: { kind: 'scimitar' },
    horse: { coat: '#4a4050', mane: '#e8dcc8', barded: true },
    build: { width: 1.16, height: 0.92 },
  },
  // 轲比能
  kebineng: {
    face: { jaw: 'square', eyes: 'phoenix', brows: 'stern', mouth: 'firm', skin: TANNED, marks: 'tribal' },
    hair: { colour: '#5a4a44', style: 'long', beard: 'short' },
    hat: { kind: 'wolf', cloth: '#d8dce4', jewel: '#5fd0ff' },
    outfit: {
      suit: 'tunic',
      main: '#3a6a9c',
      cloth: '#d8dce4',
      trim: '#f0f2f8',
      cape: '#8a94a8',
      shoulders: 'fur',
      back: 'quiver',
    },
    far: { kind: 'wingedBow', colour: '#5a3a2a', metal: IVORY },
    build: { width: 1.2, height: 1.08 },
    stance: 'proud',
  },
  // 沙摩柯
  shamoke: {
    face: { jaw: 'wide', eyes: 'round', brows: 'bushy', mouth: 'fang', skin: RUDDY, iris: '#1fae6c', marks: 'tribal' },
    hair: { colour: '#c8302a', style: 'spiky', beard: 'lion' },
    hat: { kind: 'quills', cloth: '#2f6a5a', feather: '#ffd24a', trim: '#2f3a4a' },
    outfit: { suit: 'bare', main: '#4a6a3a', cloth: '#c8862e', sash: '#3a2a2a', shoulders: 'spiked' },
    near: { kind: 'caltrop' },
    build: { width: 1.34, height: 1.08 },
    stance: 'crouched',
  },
  // 兀突骨
  wutugu: {
    face: { jaw: 'wide', eyes: 'fierce', brows: 'bushy', mouth: 'firm', skin: DARK, iris: '#e0b02a', mask: 'demon' },
    hair: { colour: '#2f3a2a', style: 'wild' },
    hat: { kind: 'buffalo', cloth: '#3f7a4a', metal: '#e8c05a', jewel: '#7fe05a' },
    outfit: {
      suit: 'scales',
      main: '#c8923a',
      cloth: '#4a6a2a',
      metal: '#6a8a3a',
      trim: '#d8c87a',
      shoulders: 'spiked',
    },
    near: { kind: 'mace' },
    far: { kind: 'pavise', colour: '#3f7a4a', metal: '#e8c05a' },
    build: { width: 1.52, height: 1.18, head: 1.06 },
  },
  // 木鹿大王
  mulu: {
    face: { jaw: 'wide', eyes: 'sly', brows: 'bushy', mouth: 'grin', skin: DARK, marks: 'tribal' },
    hair: { colour: '#e0dcd4', beard: 'full' },
    hat: { kind: 'tusks', cloth: '#9a9ab0', jewel: '#ffd24a' },
    outfit: { suit: 'bare', main: '#c8502e', cloth: '#2f8a7a', sash: GOLD, cape: '#c8862e', shoulders: 'fur' },
    far: { kind: 'skullStaff', accent: '#ff8a3c' },
    build: { width: 1.32, height: 1.04 },
  },
  // 彻里吉
  cheliji: {
    face: { jaw: 'square', eyes: 'fierce', brows: 'stern', mouth: 'firm', skin: TANNED, iris: '#3f9fe0' },
    hair: { colour: '#a8502a', beard: 'full' },
    hat: { kind: 'ram', cloth: '#6a7488', feather: GOLD, jewel: '#5fd0ff' },
    outfit: {
      suit: 'mirror',
      main: '#6a7488',
      cloth: '#2f4a6a',
      jewel: '#5fd0ff',
      cape: '#e8dcc8',
      shoulders: 'spiked',
    },
    near: { kind: 'hammer', metal: '#9aa4b8' },
    far: { kind: 'hammer', metal: '#9aa4b8' },
    build: { width: 1.44, height: 1.1 },
    stance: 'brandishing',
  },
} satisfies Record<string, Look>;
