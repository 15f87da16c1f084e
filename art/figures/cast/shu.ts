/*
 * Describes seventeen generals in one constant table, with no logic of its own. A look is picked
 * by key and carries everything that sets the figure apart, so entries never refer to each other
 * and one can be edited alone. What they do share comes in through the imports: the faction
 * colour, ivory and the skin tones. Within an entry the parts are chosen to suit each other: robes
 * get an emblem and no shoulders, and the things held sit in two independent slots, near and far,
 * of which at least one is filled.
 */
import type { Look } from '../look';
import { IVORY, SHU } from '../pen/colours';
import { BRONZED, DARK, PALE, RUDDY, TANNED } from './skins';

/**
 * Changing SHU touches six figures: liubei, zhangfei, zhaoyun, huangzhong, weiyan and liaohua.
 * Colours typed in place have no such link: '#2f6a8c' stands four times in xushu, as cloth, trim,
 * cape and sword colour, and all four must change together to keep matching. Both slots may hold
 * the same thing, as with the two swords of liubei, or a weapon and a guard, as with zhoucang.
 * Widths run from 0.88 to 1.2 and heights from 0.9 to 1.1; liubei and liaohua give no build at
 * all, and zhangfei alone sets a head size, 1.06.
 */
export const SHU_GENERALS = {
  // 刘备
  liubei: {
    face: { jaw: 'soft', eyes: 'calm', brows: 'kind', mouth: 'smile', ear: 'long' },
    hair: { colour: '#4a3540', beard: 'thin' },
    hat: { kind: 'guan', jewel: '#27b36a' },
    outfit: {
      suit: 'mirror',
      main: '#ffc53d',
      cloth: SHU,
      metal: '#fff0b8',
      cape: '#1d8a4b',
      jewel: '#27b36a',
      shoulders: 'layers',
    },
    near: { kind: 'sword' },
    far: { kind: 'sword' },
  },
  // 关羽
  guanyu: {
    face: { jaw: 'long', eyes: 'phoenix', brows: 'silk', mouth: 'firm', skin: RUDDY },
    hair: { colour: '#38304c', beard: 'long' },
    hat: { kind: 'hood', cloth: '#1f9e54' },
    outfit: {
      suit: 'discs',
      main: '#1f8f4d',
      cloth: '#2fbf6b',
      cape: '#15703b',
      sash: '#b3262e',
      shoulders: 'beast',
    },
    near: { kind: 'guandao' },
    build: { width: 1.06, height: 1.1 },
    stance: 'strokingBeard',
  },
  // 张飞
  zhangfei: {
    face: { jaw: 'wide', eyes: 'round', brows: 'bushy', mouth: 'grin', skin: BRONZED },
    hair: { colour: '#45323a', style: 'wild', beard: 'lion' },
    hat: { kind: 'band', cloth: '#d23a2e' },
    outfit: { suit: 'mirror', main: '#4a3b52', cloth: '#d23a2e', sash: SHU, cape: '#8a2028', shoulders: 'fur' },
    near: { kind: 'serpent' },
    build: { width: 1.2, height: 0.98, head: 1.06 },
    stance: 'crouched',
  },
  // 赵云
  zhaoyun: {
    face: { jaw: 'fine', eyes: 'hero', brows: 'sword', mouth: 'smile', iris: '#2f6fb0' },
    hair: { colour: '#4b3d63', style: 'tail' },
    hat: { kind: 'winged', cloth: '#e8f0fa', feather: '#ffffff', jewel: '#2fa8ff' },
    outfit: {
      suit: 'discs',
      main: '#eef4fc',
      cloth: '#3f9fe0',
      apron: SHU,
      cape: '#f4f8ff',
      trim: '#2f9fe8',
      jewel: '#2fa8ff',
      sash: '#2f6fb0',
      boots: '#b9d3ee',
      shoulders: 'wing',
    },
    near: { kind: 'spear', colour: '#e8f0fa', accent: '#2fa8ff' },
    build: { width: 0.96, height: 1.04 },
    stance: 'proud',
  },
  // 诸葛亮
  zhugeliang: {
    face: { jaw: 'fine', eyes: 'calm', brows: 'soft', mouth: 'smile' },
    hair: { colour: '#3d3658', style: 'long', beard: 'thin' },
    hat: { kind: 'lunjin', cloth: '#23808c', trim: '#f6f3ec', jewel: '#35d0a0' },
    outfit: {
      suit: 'robe',
      main: '#f6f3ec',
      cloth: '#1d8f86',
      trim: '#1d8f86',
      emblem: '#9fd4cc',
      lining: '#bfe6df',
      cape: '#bfe6e4',
      sash: '#23808c',
    },
    far: { kind: 'fan' },
    build: { width: 0.94, height: 1.04 },
  },
  // 黄忠
  huangzhong: {
    face: { jaw: 'square', eyes: 'calm', brows: 'bushy', mouth: 'firm', skin: TANNED, marks: 'old' },
    hair: { colour: '#eef0f6', beard: 'full' },
    hat: { kind: 'plumed', cloth: '#f0a43c' },
    outfit: {
      suit: 'mirror',
      main: '#f08a2c',
      cloth: '#b3262e',
      apron: SHU,
      cape: '#b3262e',
      shoulders: 'layers',
      back: 'quiver',
    },
    far: { kind: 'bow', colour: '#c23a2a' },
    build: { width: 1.04 },
  },
  // 马超
  machao: {
    face: { jaw: 'fine', eyes: 'fierce', brows: 'silk', mouth: 'smirk', iris: '#1f9a7c' },
    hair: { colour: '#5a3428' },
    hat: { kind: 'lion', cloth: '#ffc93c', feather: '#f4f0e6', jewel: '#35d0a0' },
    outfit: {
      suit: 'mirror',
      main: '#e6ecf4',
      cloth: '#1fae8c',
      cape: '#128a70',
      jewel: '#35d0a0',
      shoulders: 'beast',
    },
    near: { kind: 'lance', colour: '#128a70' },
    build: { width: 1.02, height: 1.06 },
    stance: 'proud',
  },
  // 姜维
  jiangwei: {
    face: { jaw: 'soft', eyes: 'hero', brows: 'sword', mouth: 'firm', iris: '#1f8f6c' },
    hair: { colour: '#5a3a2c', style: 'locks' },
    hat: { kind: 'antlers', cloth: '#2aa89a', jewel: '#ff8a3c' },
    outfit: {
      suit: 'discs',
      main: '#2aa89a',
      cloth: '#f4ead0',
      apron: '#e8742c',
      cape: '#e8742c',
      shoulders: 'layers',
    },
    near: { kind: 'trident', colour: '#1d6a60', accent: '#ff8a3c' },
    build: { width: 0.98, height: 1.04 },
  },
  // 魏延
  weiyan: {
    face: { jaw: 'square', eyes: 'fierce', brows: 'bushy', mouth: 'grin', skin: TANNED, iris: '#d02a2a', marks: 'war' },
    hair: { colour: '#8e2a22', style: 'wild', beard: 'short' },
    hat: { kind: 'rhino', cloth: '#59647e', feather: IVORY },
    outfit: { suit: 'scales', main: '#66738f', cloth: '#c82c38', apron: SHU, cape: '#8e1c2c', shoulders: 'spiked' },
    near: { kind: 'cleaver' },
    build: { width: 1.14, height: 1.02 },
    stance: 'brandishing',
  },
  // 庞统
  pangtong: {
    face: { jaw: 'wide', eyes: 'weary', brows: 'sage', mouth: 'smirk', skin: TANNED },
    hair: { colour: '#5a4438', style: 'long', beard: 'catfish' },
    hat: { kind: 'straw', cloth: '#e0b868', trim: '#8a4a2a', jewel: '#ff8a3c' },
    outfit: { suit: 'robe', main: '#7a8a3a', cloth: '#c85a2a', trim: '#f0d9a0', emblem: '#ffb04a', cape: '#b8502a' },
    far: { kind: 'streamer', accent: '#ffb04a' },
    build: { width: 1.08, height: 0.9 },
    stance: 'stooped',
  },
  // 徐庶
  xushu: {
    face: { jaw: 'long', eyes: 'calm', brows: 'sword', mouth: 'firm' },
    hair: { colour: '#3f3a4a', style: 'long', beard: 'goatee' },
    hat: { kind: 'kerchief', cloth: '#5a9ad0', trim: IVORY },
    outfit: {
      suit: 'robe',
      main: '#7fb89a',
      cloth: '#2f6a8c',
      trim: '#2f6a8c',
      emblem: '#d8f0e0',
      cape: '#2f6a8c',
      sash: '#2f4a5c',
    },
    far: { kind: 'sword', colour: '#2f6a8c', accent: '#5a9ad0' },
    build: { width: 0.94, height: 1.04 },
  },
  // 关平
  guanping: {
    face: { jaw: 'soft', eyes: 'hero', brows: 'stern', mouth: 'smile' },
    hair: { colour: '#3a3048', style: 'spiky' },
    hat: { kind: 'browPlate', cloth: '#2fbf6b' },
    outfit: {
      suit: 'scales',
      main: '#3f9a6a',
      cloth: '#f4ead0',
      apron: '#b3262e',
      cape: '#1f7a4a',
      shoulders: 'layers',
    },
    near: { kind: 'glaive', colour: '#1f7a4a' },
    build: { width: 0.96, height: 0.98 },
  },
  // 周仓
  zhoucang: {
    face: { jaw: 'wide', eyes: 'round', brows: 'stern', mouth: 'grin', skin: DARK },
    hair: { colour: '#38282c', beard: 'lion' },
    hat: { kind: 'felt', cloth: '#4a6a4a', trim: '#b3262e' },
    outfit: { suit: 'tunic', main: '#6a5a3a', cloth: '#3f8a52', trim: '#e0c890', cape: '#3a5a3a', shoulders: 'round' },
    near: { kind: 'hatchet' },
    far: { kind: 'buckler', colour: '#3f8a52' },
    build: { width: 1.18, height: 0.98 },
  },
  // 廖化
  liaohua: {
    face: { jaw: 'square', eyes: 'weary', brows: 'stern', mouth: 'firm', skin: TANNED, marks: 'old' },
    hair: { colour: '#6a6274', beard: 'moustache' },
    hat: { kind: 'spire', cloth: '#9fb4c8', feather: SHU },
    outfit: { suit: 'scales', main: '#9fb4c8', cloth: SHU, cape: '#2f7a4a', shoulders: 'layers' },
    near: { kind: 'sabre' },
    far: { kind: 'shield', colour: '#2f8a52' },
  },
  // 糜竺
  mizhu: {
    face: { jaw: 'wide', eyes: 'calm', brows: 'kind', mouth: 'laugh' },
    hair: { colour: '#4a3540', beard: 'thin' },
    hat: { kind: 'court', cloth: '#2a5a44', trim: '#1d3a30', jewel: '#35d08a' },
    outfit: { suit: 'robe', main: '#3fae7a', cloth: '#f0b83c', trim: '#f0b83c', emblem: '#ffe08a', cape: '#1f7a54' },
    far: { kind: 'ingot' },
    build: { width: 1.16, height: 0.94 },
  },
  // 黄月英
  huangyueying: {
    face: { jaw: 'girl', eyes: 'beauty', brows: 'arch', mouth: 'laugh', skin: PALE, iris: '#2f9a6a', ear: 'hidden' },
    hair: { colour: '#d9962e', style: 'buns' },
    hat: { kind: 'none', feather: '#2fbf8a' },
    outfit: {
      suit: 'tunic',
      main: '#3fbf8a',
      cloth: '#fff1d0',
      apron: '#f0a43c',
      trim: '#ffe08a',
      sash: '#8a5a34',
      boots: '#a8642e',
      cape: '#f0a43c',
    },
    far: { kind: 'cog' },
    build: { width: 0.88, height: 0.96 },
  },
  // 马云禄
  mayunlu: {
    face: { jaw: 'girl', eyes: 'vixen', brows: 'thin', mouth: 'smile', skin: PALE, iris: '#2f9a9a' },
    hair: { colour: '#6a3a4a', style: 'tail' },
    hat: { kind: 'pompoms', cloth: '#f4f0f8', feather: '#ff7a9a', jewel: '#ff5a8a' },
    outfit: {
      suit: 'mirror',
      main: '#f4f0f8',
      cloth: '#2fbf9a',
      apron: '#ff7a9a',
      cape: '#ff7a9a',
      jewel: '#ff5a8a',
      boots: '#2a9a80',
      shoulders: 'wing',
    },
    near: { kind: 'spear', colour: '#2a9a80', accent: '#ffffff' },
    build: { width: 0.88 },
    stance: 'proud',
  },
} satisfies Record<string, Look>;
