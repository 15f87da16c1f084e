/*
 * Holds the looks of fifteen generals as plain data, one entry per key, each covering face, hair,
 * hat, outfit, what is held, build and, for some, a stance. Nothing is worked out when a look is
 * read: the table is built once as the module loads, and importers share the same objects, so
 * changing one in place would change it for everybody. Colours come either from named constants,
 * for the faction, gold and skin tones, or from hex strings written on the spot. The Look type
 * binds the entries together at compile time and leaves no trace at run time.
 */
import type { Look } from '../look';
import { GOLD, QUN } from '../pen/colours';
import { BRONZED, DARK, PALE, RUDDY, TANNED } from './skins';

/**
 * The satisfies at the end checks every entry as a Look yet keeps the exact keys in the type, so a
 * misspelt field fails to compile while lvbu stays a known name; annotating the constant as a
 * Record would lose the keys. Parts left out are not filled in here: panfeng has a width of 1.24
 * but no height, and zhangbao has no skin, so the code that reads them must cope. Changing QUN
 * recolours five figures at once: diaochan, yuanshao, yanliang, wenchou and liru. The jewel and
 * staff accent of zhangjiao match only because '#35d0a0' is typed twice.
 */
export const QUN_GENERALS = {
  // 吕布
  lvbu: {
    face: { jaw: 'fine', eyes: 'fierce', brows: 'bushy', mouth: 'fang', skin: TANNED, iris: '#d02a2a', marks: 'war' },
    hair: { colour: '#43304f', style: 'tail' },
    hat: { kind: 'pheasant', feather: '#d8283c', trim: '#b3262e', jewel: '#b43cff' },
    outfit: {
      suit: 'discs',
      main: '#5b2a86',
      cloth: '#b3262e',
      cape: '#c9283c',
      jewel: '#ff4d5e',
      sash: '#2a1a3a',
      shoulders: 'beast',
    },
    near: { kind: 'halberd' },
    build: { width: 1.1, height: 1.12 },
    stance: 'proud',
  },
  // 貂蝉
  diaochan: {
    face: { jaw: 'girl', eyes: 'beauty', brows: 'arch', mouth: 'rouged', skin: PALE, iris: '#a8409a', ear: 'hidden' },
    hair: { colour: '#552f63', style: 'loops' },
    hat: { kind: 'flowers', feather: '#ff6fa8' },
    outfit: {
      suit: 'dress',
      main: '#ff7fb4',
      cloth: '#ffd0e2',
      lining: '#fff1f6',
      trim: '#c050d8',
      sash: QUN,
      silk: '#c99bff',
    },
    far: { kind: 'roundFan' },
    build: { width: 0.9, height: 1.02 },
    stance: 'graceful',
  },
  // 董卓
  dongzhuo: {
    face: { jaw: 'wide', eyes: 'sly', brows: 'bushy', mouth: 'grin', skin: TANNED },
    hair: { colour: '#5a3a34', beard: 'lion' },
    hat: { kind: 'horned', cloth: '#5a2a7c', feather: '#d8322e' },
    outfit: {
      suit: 'mirror',
      main: '#6a2f8c',
      cloth: '#3a1f4a',
      apron: '#b3262e',
      cape: '#4a1f5c',
      sash: '#b3262e',
      shoulders: 'fur',
    },
    near: { kind: 'mace' },
    build: { width: 1.42, height: 1.06, head: 1.08 },
  },
  // 张角
  zhangjiao: {
    face: { jaw: 'long', eyes: 'sly', brows: 'bushy', mouth: 'firm', skin: TANNED, iris: '#2fa87a', marks: 'old' },
    hair: { colour: '#d9d4dc', style: 'flowing', beard: 'long' },
    hat: { kind: 'wrap', cloth: GOLD },
    outfit: {
      suit: 'robe',
      main: '#f2b32e',
      cloth: '#7a3a1e',
      trim: '#7a3a1e',
      emblem: '#fff1b0',
      lining: '#fff1d0',
      cape: '#c97a1e',
      sash: '#7a3a1e',
      jewel: '#35d0a0',
    },
    far: { kind: 'staff', accent: '#35d0a0' },
    build: { height: 1.04 },
  },
  // 张宝
  zhangbao: {
    face: { jaw: 'long', eyes: 'fierce', brows: 'silk', mouth: 'fang', iris: '#c8a02a' },
    hair: { colour: '#4a3a54', style: 'long', beard: 'thin' },
    hat: { kind: 'priest', cloth: '#f2c23c', trim: '#5a2f86' },
    outfit: {
      suit: 'robe',
      main: '#6a3fa0',
      cloth: '#f2c23c',
      trim: '#f2c23c',
      emblem: '#c8a8ff',
      cape: '#d99a2e',
      jewel: '#5fd0ff',
    },
    far: { kind: 'boltStaff' },
    build: { width: 0.98, height: 1.02 },
  },
  // 张梁
  zhangliang: {
    face: { jaw: 'square', eyes: 'round', brows: 'bushy', mouth: 'smirk', skin: TANNED },
    hair: { colour: '#6a4a3a', style: 'curls', beard: 'goatee' },
    hat: { kind: 'browPlate', cloth: GOLD, jewel: '#35d0a0' },
    outfit: { suit: 'robe', main: '#b8963a', cloth: '#4a6a3a', trim: '#4a6a3a', emblem: '#f0e0a0', cape: '#6a7a3a' },
    far: { kind: 'whisk' },
    build: { width: 1.08, height: 0.96 },
  },
  // 程远志
  chengyuanzhi: {
    face: { jaw: 'long', eyes: 'fierce', brows: 'stern', mouth: 'fang', skin: BRONZED, marks: 'scar' },
    hair: { colour: '#45323a', style: 'wild', beard: 'catfish' },
    hat: { kind: 'turban', cloth: '#f2c23c', jewel: '#8a4a2a' },
    outfit: { suit: 'tunic', main: '#a8502e', cloth: '#e0b03c', trim: '#f2c23c', cape: '#a8782e', shoulders: 'round' },
    near: { kind: 'glaive', colour: '#6b4a2a', accent: GOLD },
    build: { width: 1.04, height: 0.98 },
    stance: 'crouched',
  },
  // 袁绍
  yuanshao: {
    face: { jaw: 'long', eyes: 'phoenix', brows: 'sword', mouth: 'smirk' },
    hair: { colour: '#4a3048', beard: 'moustache' },
    hat: { kind: 'sunburst', cloth: '#ffd24a', feather: QUN, jewel: '#b43cff' },
    outfit: {
      suit: 'mirror',
      main: '#ffc93c',
      cloth: QUN,
      metal: '#fff0b8',
      cape: '#7a34b8',
      jewel: '#b43cff',
      shoulders: 'wing',
    },
    far: { kind: 'wingedBow', colour: '#7a34b8' },
    build: { width: 1.04, height: 1.05 },
    stance: 'proud',
  },
  // 孟获
  menghuo: {
    face: { jaw: 'wide', eyes: 'round', brows: 'bushy', mouth: 'grin', skin: BRONZED, marks: 'tribal' },
    hair: { colour: '#5a3024', style: 'wild', beard: 'short' },
    hat: { kind: 'warBonnet', cloth: '#b3262e', feather: '#fff3d0', trim: '#2fb08a', jewel: '#2fb08a' },
    outfit: {
      suit: 'bare',
      main: '#d9962e',
      cloth: '#2f8a6a',
      sash: '#8a2a24',
      cape: '#a8642e',
      shoulders: 'fur',
    },
    near: { kind: 'hatchet' },
    far: { kind: 'buckler' },
    build: { width: 1.36, height: 1.02, head: 1.04 },
    stance: 'crouched',
  },
  // 华佗
  huatuo: {
    face: { jaw: 'long', eyes: 'calm', brows: 'sage', mouth: 'smile', marks: 'old', ear: 'long' },
    hair: { colour: '#f4f2f6', style: 'bald', beard: 'long' },
    hat: { kind: 'none' },
    outfit: {
      suit: 'robe',
      main: '#9ad0b0',
      cloth: '#5a8a6a',
      trim: '#f4f0e0',
      emblem: '#4a9a74',
      cape: '#5a9a7a',
      sash: '#8a5a34',
      jewel: '#35d08a',
      back: 'basket',
    },
    far: { kind: 'crook' },
    build: { width: 0.94, height: 0.94 },
    stance: 'stooped',
  },
  // 华雄
  huaxiong: {
    face: { jaw: 'square', eyes: 'fierce', brows: 'bushy', mouth: 'fang', skin: BRONZED },
    hair: { colour: '#3f2c38', beard: 'short' },
    hat: { kind: 'ram', cloth: '#5a4a6a', feather: '#d9c8a8' },
    outfit: { suit: 'discs', main: '#5a4a6a', cloth: '#b3402e', cape: '#7a2a2a', shoulders: 'spiked' },
    near: { kind: 'guandao', colour: '#3a2a3a' },
    build: { width: 1.22, height: 1.1 },
    stance: 'proud',
  },
  // 颜良
  yanliang: {
    face: { jaw: 'square', eyes: 'phoenix', brows: 'bushy', mouth: 'firm', skin: RUDDY },
    hair: { colour: '#45283a', beard: 'prince' },
    hat: { kind: 'crescent', cloth: '#a8304a' },
    outfit: { suit: 'mirror', main: '#a8304a', cloth: QUN, cape: '#5a2a86', shoulders: 'beast' },
    near: { kind: 'greatsword' },
    build: { width: 1.16, height: 1.06 },
    stance: 'brandishing',
  },
  // 文丑
  wenchou: {
    face: { jaw: 'wide', eyes: 'round', brows: 'bushy', mouth: 'fang', skin: DARK, marks: 'war' },
    hair: { colour: '#2f3a5a', style: 'wild', beard: 'lion' },
    hat: { kind: 'finned', cloth: '#3a6a7c', feather: '#9a5ad8' },
    outfit: { suit: 'scales', main: '#3a6a7c', cloth: QUN, cape: '#2a3a5c', shoulders: 'spiked' },
    near: { kind: 'wolfClub' },
    build: { width: 1.26, height: 1.04 },
    stance: 'crouched',
  },
  // 潘凤
  panfeng: {
    face: { jaw: 'wide', eyes: 'hero', brows: 'bushy', mouth: 'smirk' },
    hair: { colour: '#5a3a2c', beard: 'moustache' },
    hat: { kind: 'buffalo', cloth: '#8a6ab0' },
    outfit: { suit: 'mirror', main: '#8a6ab0', cloth: '#d8862e', cape: '#c8642a', shoulders: 'layers' },
    near: { kind: 'doubleAxe' },
    build: { width: 1.24 },
    stance: 'proud',
  },
  // 李儒
  liru: {
    face: { jaw: 'fine', eyes: 'sly', brows: 'thin', mouth: 'smirk', skin: PALE, iris: '#4fae3a' },
    hair: { colour: '#3a3048', style: 'long', beard: 'catfish' },
    hat: { kind: 'cowl', cloth: '#3a2a50', trim: '#7fc05a', jewel: '#7fe05a' },
    outfit: {
      suit: 'robe',
      main: '#4a3068',
      cloth: '#5aa04a',
      trim: '#7fc05a',
      emblem: '#9a7ad0',
      cape: '#2f2044',
      jewel: '#7fe05a',
    },
    far: { kind: 'gourd', colour: '#8ad05a', accent: QUN },
    build: { width: 0.88 },
    stance: 'stooped',
  },
} satisfies Record<string, Look>;
