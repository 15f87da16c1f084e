/*
 * Lists sixteen generals as ready-made looks under their keys, to be read and never computed. Each
 * entry stands by itself and mixes three kinds of value: names of shapes such as a jaw or a hat
 * kind, colours, and plain numbers for the build. Shapes are bare strings whose meaning lies with
 * the drawing code, and the Look type guards the structure they sit in. The faction colour, silver
 * and skin tones are imported, so a change to one of those reaches this table without an edit
 * here.
 */
import type { Look } from '../look';
import { SILVER, WEI } from '../pen/colours';
import { DARK, PALE, TANNED } from './skins';

/**
 * WEI colours six figures: xiahoudun, xuchu, xuhuang, yujin, yuejin and caohong; the others use
 * hex strings and will not follow it. Being bald or hatless is spelt out, as dianwei shows with
 * 'bald' and 'none', and his hair entry still matters because it also carries the beard. Paired
 * weapons are entered twice, once in each slot, as for dianwei and zhanghe, so a change to one
 * must be made to both. Build numbers are independent: xuchu is 1.44 wide but 0.98 high, about one
 * and a half times as wide as high on this scale.
 */
export const WEI_GENERALS = {
  // 曹操
  caocao: {
    face: { jaw: 'square', eyes: 'sly', brows: 'stern', mouth: 'smirk' },
    hair: { colour: '#3f3350', beard: 'prince' },
    hat: { kind: 'king', cloth: '#2a2150' },
    outfit: {
      suit: 'discs',
      main: '#2b4fb8',
      cloth: '#7a2fb8',
      apron: '#b3262e',
      cape: '#b3262e',
      jewel: '#b43cff',
      sash: '#3a2150',
      shoulders: 'beast',
    },
    near: { kind: 'sword' },
    build: { width: 1.04, height: 1.02 },
    stance: 'pointing',
  },
  // 夏侯惇
  xiahoudun: {
    face: { jaw: 'square', eyes: 'fierce', brows: 'stern', mouth: 'firm', skin: TANNED, mask: 'patch' },
    hair: { colour: '#4a2b26', beard: 'short' },
    hat: { kind: 'tufted', cloth: '#3c62c4' },
    outfit: {
      suit: 'scales',
      main: '#3c62c4',
      cloth: '#8aa4c8',
      apron: WEI,
      metal: SILVER,
      trim: SILVER,
      cape: '#223c86',
      sash: '#b3262e',
      shoulders: 'layers',
    },
    near: { kind: 'sabre' },
    build: { width: 1.12, height: 1.02 },
    stance: 'brandishing',
  },
  // 司马懿
  simayi: {
    face: { jaw: 'long', eyes: 'sly', brows: 'silk', mouth: 'smirk', iris: '#7a4ad0' },
    hair: { colour: '#6b6f8c', style: 'long', beard: 'prince' },
    hat: { kind: 'wolf', cloth: '#6f6aa8', jewel: '#ffd24a' },
    outfit: {
      suit: 'robe',
      main: '#3a4a8c',
      cloth: '#6a3fb0',
      trim: '#b9a8ff',
      emblem: '#8f86e0',
      lining: '#d8d0ff',
      cape: '#2a2358',
      sash: '#6a3fb0',
    },
    far: { kind: 'fan', colour: '#4a4468', accent: '#9b5de5' },
    build: { width: 1.06, height: 1.16 },
    stance: 'plotting',
  },
  // 郭嘉
  guojia: {
    face: { jaw: 'fine', eyes: 'weary', brows: 'soft', mouth: 'smirk', skin: PALE, iris: '#3f9fe0' },
    hair: { colour: '#3a4a7c', style: 'flowing' },
    hat: { kind: 'lotus', cloth: '#9fe4ff', jewel: '#3f9fe0' },
    outfit: {
      suit: 'robe',
      main: '#a8d8f4',
      cloth: '#2f6ad6',
      trim: '#2f4fa8',
      emblem: '#ffffff',
      cape: '#f4f8ff',
      sash: '#2f4fa8',
      jewel: '#5fd0ff',
    },
    far: { kind: 'orbStaff', colour: '#2f4fa8' },
    build: { width: 0.9, height: 1.04 },
    stance: 'graceful',
  },
  // 典韦
  dianwei: {
    face: { jaw: 'wide', eyes: 'fierce', brows: 'bushy', mouth: 'fang', skin: DARK, marks: 'scar' },
    hair: { colour: '#7a2f24', style: 'bald', beard: 'short' },
    hat: { kind: 'none' },
    outfit: { suit: 'mirror', main: '#4a4f6a', cloth: '#2f5ac0', cape: '#232f6a', shoulders: 'spiked' },
    near: { kind: 'shortHalberd' },
    far: { kind: 'shortHalberd' },
    build: { width: 1.34, height: 1.1 },
    stance: 'crouched',
  },
  // 许褚
  xuchu: {
    face: { jaw: 'wide', eyes: 'dot', brows: 'kind', mouth: 'grin', skin: TANNED },
    hair: { colour: '#45323a' },
    hat: { kind: 'band', cloth: WEI },
    outfit: { suit: 'bare', main: '#e8962e', cloth: WEI, sash: '#5a3a2a', cape: '#2a4a9c', shoulders: 'fur' },
    near: { kind: 'hammer' },
    build: { width: 1.44, height: 0.98, head: 1.06 },
    stance: 'brandishing',
  },
  // 张辽
  zhangliao: {
    face: { jaw: 'long', eyes: 'phoenix', brows: 'sword', mouth: 'firm' },
    hair: { colour: '#35304a', beard: 'moustache' },
    hat: { kind: 'finned', cloth: '#2f58b8', feather: '#eaf2ff', jewel: '#5fd0ff' },
    outfit: {
      suit: 'mirror',
      main: '#2f58b8',
      cloth: '#eaf2ff',
      apron: '#5a9ae8',
      cape: '#5a9ae8',
      jewel: '#5fd0ff',
      shoulders: 'wing',
    },
    near: { kind: 'hook', accent: '#5fd0ff' },
    build: { width: 1.04, height: 1.06 },
    stance: 'proud',
  },
  // 夏侯渊
  xiahouyuan: {
    face: { jaw: 'square', eyes: 'hero', brows: 'bushy', mouth: 'grin', skin: TANNED },
    hair: { colour: '#5a3428', beard: 'short' },
    hat: { kind: 'crested', cloth: '#4a7ad0', feather: '#ff9a2e' },
    outfit: { suit: 'discs', main: '#4a7ad0', cloth: '#e8862c', cape: '#c8642a', shoulders: 'layers', back: 'quiver' },
    far: { kind: 'wingedBow', colour: '#2a3f8c' },
    build: { width: 1.1 },
  },
  // 徐晃
  xuhuang: {
    face: { jaw: 'square', eyes: 'calm', brows: 'stern', mouth: 'firm' },
    hair: { colour: '#45323a', beard: 'prince' },
    hat: { kind: 'wrap', cloth: '#f0f2f8' },
    outfit: { suit: 'scales', main: '#7f93b8', cloth: WEI, cape: '#dfe6f4', shoulders: 'layers' },
    near: { kind: 'axe', accent: WEI },
    build: { width: 1.12, height: 1.05 },
  },
  // 张郃
  zhanghe: {
    face: { jaw: 'fine', eyes: 'vixen', brows: 'thin', mouth: 'smirk', skin: PALE, iris: '#9a4ad0' },
    hair: { colour: '#4a2f5c', style: 'long' },
    hat: { kind: 'streamer', cloth: '#7a6ae0', feather: '#4fc8e0', jewel: '#ff7ad0' },
    outfit: { suit: 'discs', main: '#7a6ae0', cloth: '#4fc8e0', cape: '#4a3aa8', jewel: '#ff7ad0', shoulders: 'wing' },
    near: { kind: 'claws' },
    far: { kind: 'claws' },
    build: { width: 0.9, height: 1.08 },
    stance: 'brandishing',
  },
  // 荀彧
  xunyu: {
    face: { jaw: 'fine', eyes: 'calm', brows: 'soft', mouth: 'smile' },
    hair: { colour: '#35304a', style: 'long', beard: 'thin' },
    hat: { kind: 'tall', cloth: '#2a3a6c', trim: '#8fb8f0', feather: '#8fb8f0', jewel: '#6fe0b0' },
    outfit: {
      suit: 'robe',
      main: '#5a7ad0',
      cloth: '#f0f2f8',
      trim: '#f0f2f8',
      emblem: '#b8d0ff',
      cape: '#2a3a6c',
      sash: '#2a3a6c',
    },
    far: { kind: 'ruyi' },
    build: { width: 0.92, height: 1.04 },
  },
  // 甄姬
  zhenji: {
    face: {
      jaw: 'girl',
      eyes: 'vixen',
      brows: 'arch',
      mouth: 'rouged',
      skin: PALE,
      iris: '#3f8fe0',
      ear: 'hidden',
      marks: 'petal',
    },
    hair: { colour: '#2f3a6c', style: 'cloud' },
    hat: { kind: 'moon', jewel: '#5fd0ff' },
    outfit: {
      suit: 'dress',
      main: '#6fb0f4',
      cloth: '#e4f4ff',
      trim: '#3a5ac8',
      sash: '#3a5ac8',
      jewel: '#5fd0ff',
      silk: '#c8f0ff',
    },
    far: { kind: 'flute' },
    build: { width: 0.88, height: 1.04 },
    stance: 'graceful',
  },
  // 于禁
  yujin: {
    face: { jaw: 'long', eyes: 'sly', brows: 'stern', mouth: 'firm' },
    hair: { colour: '#4a4458', beard: 'prince' },
    hat: { kind: 'brimmed', cloth: '#5a6488', feather: '#5a9ae8' },
    outfit: { suit: 'scales', main: '#5a6488', cloth: WEI, cape: '#2a3458', shoulders: 'layers' },
    near: { kind: 'sword' },
    far: { kind: 'pavise', colour: '#2f4f9c' },
    build: { width: 1.06, height: 1.04 },
  },
  // 乐进
  yuejin: {
    face: { jaw: 'soft', eyes: 'fierce', brows: 'sword', mouth: 'grin', skin: TANNED, marks: 'scar' },
    hair: { colour: '#7a4a2c', style: 'spiky' },
    hat: { kind: 'browPlate', cloth: WEI },
    outfit: { suit: 'tunic', main: '#3f7ad8', cloth: '#d9b070', trim: '#f0e0b0', cape: '#2a4a9c', shoulders: 'round' },
    near: { kind: 'sabre' },
    build: { width: 0.96, height: 0.9 },
    stance: 'crouched',
  },
  // 李典
  lidian: {
    face: { jaw: 'soft', eyes: 'calm', brows: 'soft', mouth: 'firm' },
    hair: { colour: '#4a3540', beard: 'goatee' },
    hat: { kind: 'felt', cloth: '#4a6ab0', trim: '#e8d8b0', feather: '#e8d8b0' },
    outfit: { suit: 'scales', main: '#6a9ac8', cloth: '#34508c', cape: '#34508c', shoulders: 'round', back: 'quiver' },
    far: { kind: 'crossbow' },
    build: { width: 0.96 },
  },
  // 曹洪
  caohong: {
    face: { jaw: 'wide', eyes: 'round', brows: 'stern', mouth: 'smirk' },
    hair: { colour: '#5a3a2c', beard: 'moustache' },
    hat: { kind: 'pompoms', cloth: '#c89a3a', feather: '#5a9ae8' },
    outfit: { suit: 'mirror', main: '#c89a3a', cloth: WEI, cape: '#2f58b8', shoulders: 'layers' },
    near: { kind: 'mace' },
    far: { kind: 'buckler', colour: '#3c62c4' },
    build: { width: 1.2, height: 0.96 },
  },
} satisfies Record<string, Look>;
