/*
 * Supplies the looks of sixteen generals as a constant table, keyed by name and complete without
 * any setup call. Entries vary in how much they say: all give face, hair, hat, outfit and build,
 * while stance, skin, beard and the second held item appear only where a figure has them. The
 * dress wearers follow a pattern of their own, with silk and a sash but no cape or shoulders, and
 * hold their item in the far slot. Imported constants are read once, while the table is being
 * built, so they must be ready before this module runs.
 */
import type { Look } from '../look';
import { GOLD, WU } from '../pen/colours';
import { BRONZED, PALE, TANNED } from './skins';

/**
 * WU reaches six figures: zhouyu, ganning, lvmeng, lingtong, handang and zumao. It weighs most in
 * zhouyu, who takes it in five places: hat feather, cloth, trim, cape and fan accent. What is worn
 * on the back is chosen by hand and not derived from the weapon: handang has a bow and a quiver,
 * taishici a bow and rods, zumao a bow and nothing. Several builds give a width alone, such as the
 * 1.22 of huanggai, and leave the height unset. Keys must stay unique, since a repeated key in
 * this literal is a compile error.
 */
export const WU_GENERALS = {
  // 孙权
  sunquan: {
    face: { jaw: 'square', eyes: 'hero', brows: 'sword', mouth: 'smile', iris: '#1fae6c' },
    hair: { colour: '#6a3576', beard: 'short' },
    hat: { kind: 'mian', cloth: '#3a2150', jewel: '#35d08a' },
    outfit: {
      suit: 'robe',
      main: '#d8392c',
      cloth: '#7a1f35',
      emblem: GOLD,
      cape: '#8a1f35',
      jewel: '#35d08a',
      sash: '#2a2150',
    },
    far: { kind: 'sword' },
    build: { width: 1.02 },
    stance: 'proud',
  },
  // 周瑜
  zhouyu: {
    face: { jaw: 'long', eyes: 'phoenix', brows: 'sword', mouth: 'smirk', iris: '#b8502a' },
    hair: { colour: '#5a3040', style: 'long' },
    hat: { kind: 'ribbon', feather: WU, jewel: '#ff8a3c' },
    outfit: {
      suit: 'robe',
      main: '#fff3ea',
      cloth: WU,
      trim: WU,
      emblem: '#f7a58a',
      lining: '#ffd9c0',
      cape: WU,
      sash: '#b3262e',
      jewel: '#ff8a3c',
    },
    far: { kind: 'foldingFan', colour: '#fff3d0', accent: WU },
    build: { width: 0.96, height: 1.05 },
  },
  // 孙策
  sunce: {
    face: { jaw: 'square', eyes: 'hero', brows: 'bushy', mouth: 'grin', skin: TANNED, iris: '#c8602a' },
    hair: { colour: '#6a3424' },
    hat: { kind: 'tiger', cloth: '#ff9f2e', trim: '#4a2420', jewel: '#7fe05a' },
    outfit: {
      suit: 'mirror',
      main: '#d8392c',
      cloth: '#ffb03c',
      apron: '#4a2420',
      cape: '#a8242a',
      shoulders: 'beast',
    },
    near: { kind: 'standard' },
    build: { width: 1.1, height: 1.05 },
    stance: 'proud',
  },
  // 陆逊
  luxun: {
    face: { jaw: 'fine', eyes: 'hero', brows: 'thin', mouth: 'smile', skin: PALE, iris: '#d8802a' },
    hair: { colour: '#7a4028', style: 'locks' },
    hat: { kind: 'flames', feather: '#ff6a2e', jewel: '#35d0a0' },
    outfit: { suit: 'tunic', main: '#f0603a', cloth: '#fff1e0', apron: '#ffc93c', cape: '#fff1e0', boots: '#a8302a' },
    far: { kind: 'lantern' },
    build: { width: 0.9 },
  },
  // 孙尚香
  sunshangxiang: {
    face: { jaw: 'girl', eyes: 'beauty', brows: 'arch', mouth: 'smile', skin: PALE, iris: '#c8602a' },
    hair: { colour: '#8a3a2c', style: 'tail' },
    hat: { kind: 'band', cloth: GOLD },
    outfit: {
      suit: 'mirror',
      main: '#ff5a4a',
      cloth: '#fff1e0',
      apron: '#ffd25a',
      sash: '#8a1f35',
      boots: '#c23a3a',
      cape: '#ffb04a',
      shoulders: 'layers',
    },
    far: { kind: 'wingedBow', colour: '#d8392c' },
    build: { width: 0.9 },
  },
  // 大乔
  daqiao: {
    face: { jaw: 'girl', eyes: 'beauty', brows: 'arch', mouth: 'rouged', skin: PALE, iris: '#c8503a', ear: 'hidden' },
    hair: { colour: '#4a2838', style: 'coil' },
    hat: { kind: 'peony', feather: '#ff5a6a', jewel: '#35d0a0' },
    outfit: {
      suit: 'dress',
      main: '#f0525a',
      cloth: '#ffe0c8',
      trim: '#ffd25a',
      sash: '#a8243c',
      jewel: '#35d0a0',
      silk: '#ffc8a8',
    },
    far: { kind: 'parasol', colour: '#fff0e0', accent: '#f0525a' },
    build: { width: 0.88, height: 1.03 },
    stance: 'graceful',
  },
  // 小乔
  xiaoqiao: {
    face: { jaw: 'girl', eyes: 'beauty', brows: 'arch', mouth: 'laugh', skin: PALE, iris: '#d8702a', ear: 'hidden' },
    hair: { colour: '#a8562e', style: 'pigtails' },
    hat: { kind: 'flowers', feather: '#ffb0c8' },
    outfit: {
      suit: 'dress',
      main: '#ffa85a',
      cloth: '#fff0d8',
      trim: '#ff6f8a',
      sash: '#e8506a',
      silk: '#ffd0e2',
    },
    far: { kind: 'foldingFan' },
    build: { width: 0.86, height: 0.92 },
  },
  // 步练师
  bulianshi: {
    face: {
      jaw: 'girl',
      eyes: 'calm',
      brows: 'arch',
      mouth: 'rouged',
      skin: PALE,
      iris: '#8a4a6a',
      ear: 'hidden',
      marks: 'petal',
    },
    hair: { colour: '#3f2c44', style: 'parted' },
    hat: { kind: 'phoenix', jewel: '#e8506a' },
    outfit: {
      suit: 'dress',
      main: '#b83a5a',
      cloth: '#ffd8c8',
      trim: '#ffb88a',
      sash: '#5a2a4a',
      silk: '#ffd25a',
    },
    far: { kind: 'lute' },
    build: { width: 0.9, height: 1.02 },
    stance: 'graceful',
  },
  // 甘宁
  ganning: {
    face: { jaw: 'square', eyes: 'fierce', brows: 'sword', mouth: 'fang', skin: BRONZED, marks: 'war' },
    hair: { colour: '#c8782e', style: 'spiky' },
    hat: { kind: 'quills', cloth: WU, feather: '#fff3d0', trim: '#2fb0c8' },
    outfit: { suit: 'bare', main: '#2f8aa8', cloth: WU, sash: GOLD, cape: '#b3262e' },
    near: { kind: 'scimitar' },
    far: { kind: 'scimitar' },
    build: { width: 1.08, height: 1.02 },
    stance: 'crouched',
  },
  // 太史慈
  taishici: {
    face: { jaw: 'long', eyes: 'phoenix', brows: 'stern', mouth: 'firm' },
    hair: { colour: '#45303a', beard: 'prince' },
    hat: { kind: 'trident', cloth: '#b3302e' },
    outfit: {
      suit: 'discs',
      main: '#b3302e',
      cloth: '#3a3f5c',
      apron: '#f0e0c0',
      cape: '#f0e0c0',
      shoulders: 'layers',
      back: 'rods',
    },
    far: { kind: 'bladedBow', colour: '#3a3f5c' },
    build: { width: 1.06, height: 1.06 },
  },
  // 吕蒙
  lvmeng: {
    face: { jaw: 'square', eyes: 'calm', brows: 'stern', mouth: 'firm', skin: TANNED },
    hair: { colour: '#4a3540', beard: 'goatee' },
    hat: { kind: 'straw', cloth: '#f4f0e6', trim: WU },
    outfit: { suit: 'tunic', main: '#f4f0e6', cloth: '#b8402e', trim: WU, cape: '#fffaf0', shoulders: 'layers' },
    near: { kind: 'sabre' },
    far: { kind: 'shield', colour: '#c8402e' },
    build: { width: 1.06, height: 1.02 },
  },
  // 黄盖
  huanggai: {
    face: { jaw: 'wide', eyes: 'fierce', brows: 'bushy', mouth: 'firm', skin: BRONZED, marks: 'old' },
    hair: { colour: '#e4e0e8', style: 'wild', beard: 'full' },
    hat: { kind: 'browPlate', cloth: '#b3262e' },
    outfit: {
      suit: 'bare',
      main: '#8a3a2e',
      cloth: '#d8622e',
      sash: '#4a3040',
      cape: '#8a2a24',
      shoulders: 'layers',
    },
    near: { kind: 'rod' },
    far: { kind: 'pavise', colour: '#c8502e' },
    build: { width: 1.22 },
  },
  // 鲁肃
  lusu: {
    face: { jaw: 'wide', eyes: 'calm', brows: 'kind', mouth: 'smile' },
    hair: { colour: '#4a3030', beard: 'prince' },
    hat: { kind: 'clerk', cloth: '#33406e', trim: '#ffd873' },
    outfit: { suit: 'robe', main: '#fff4dc', cloth: '#2f9a8a', trim: '#cf3a2a', emblem: '#e0a040', cape: '#b3262e' },
    far: { kind: 'scroll' },
    build: { width: 1.1 },
  },
  // 凌统
  lingtong: {
    face: { jaw: 'soft', eyes: 'fierce', brows: 'stern', mouth: 'smirk', marks: 'scar' },
    hair: { colour: '#3a3458', style: 'tail' },
    hat: { kind: 'browPlate', cloth: WU, jewel: '#35d0a0' },
    outfit: {
      suit: 'discs',
      main: '#e2432f',
      cloth: '#f08a2c',
      jewel: '#35d0a0',
      cape: '#2f7a6a',
      shoulders: 'layers',
    },
    near: { kind: 'rod' },
    far: { kind: 'rod' },
    build: { width: 0.94, height: 1.04 },
    stance: 'brandishing',
  },
  // 韩当
  handang: {
    face: { jaw: 'long', eyes: 'weary', brows: 'stern', mouth: 'firm', skin: TANNED },
    hair: { colour: '#6a5a5a', beard: 'moustache' },
    hat: { kind: 'steppe', cloth: '#b8402e', feather: '#8a6a52' },
    outfit: { suit: 'scales', main: '#a8583a', cloth: WU, cape: '#8a3a2a', shoulders: 'round', back: 'quiver' },
    far: { kind: 'bow', colour: '#5a3a2a' },
    build: { width: 0.92, height: 1.1 },
  },
  // 祖茂
  zumao: {
    face: { jaw: 'square', eyes: 'round', brows: 'stern', mouth: 'firm', skin: TANNED },
    hair: { colour: '#45323a', beard: 'short' },
    hat: { kind: 'turban', cloth: WU, jewel: GOLD },
    outfit: { suit: 'tunic', main: '#9a6a4a', cloth: WU, trim: '#f0d9a0', cape: '#b8402e' },
    far: { kind: 'bow' },
    build: { width: 1.02, height: 0.96 },
  },
} satisfies Record<string, Look>;
