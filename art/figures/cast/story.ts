import type { Look } from '../look';
import { CRIMSON, GOLD } from '../pen/colours';
import { PALE } from './skins';

/** The player himself, and the stand-ins that one channel shows for him and for the guide. */
export const STORY_LOOKS = {
  // 主角
  nan: {
    face: { jaw: 'soft', eyes: 'hero', brows: 'sword', mouth: 'smile', iris: '#b8702a' },
    hair: { colour: '#5a3a34', style: 'locks' },
    hat: { kind: 'kerchief', cloth: CRIMSON, trim: GOLD },
    outfit: { suit: 'mirror', main: '#f0e6d0', cloth: '#c8302e', metal: GOLD, cape: '#c8302e', shoulders: 'layers' },
    near: { kind: 'sword', metal: GOLD },
    build: { width: 0.96 },
    stance: 'proud',
  },
  // 主角
  nan_ozk: {
    face: { jaw: 'soft', eyes: 'hero', brows: 'sword', mouth: 'laugh', iris: '#2f6fb0' },
    hair: { colour: '#3a3a5c', style: 'spiky' },
    hat: { kind: 'browPlate', cloth: '#f4f0e6', jewel: '#2fa8ff' },
    outfit: { suit: 'tunic', main: '#2f9ac8', cloth: '#f4f0e6', cape: '#1f5a8c', shoulders: 'round' },
    near: { kind: 'sword' },
    build: { width: 0.96 },
    stance: 'proud',
  },
  // 系统精灵
  daqiao_ozk: {
    face: { jaw: 'girl', eyes: 'beauty', brows: 'arch', mouth: 'laugh', skin: PALE, iris: '#2f9a9a', ear: 'hidden' },
    hair: { colour: '#4a3a5c', style: 'buns' },
    hat: { kind: 'lotus', cloth: '#ffb0d0', feather: '#5fd8c0' },
    outfit: {
      suit: 'dress',
      main: '#7fe0c8',
      cloth: '#fff6e6',
      trim: '#ff9cc4',
      sash: '#2fa890',
      silk: '#ffd0e2',
    },
    far: { kind: 'lotus' },
    build: { width: 0.86, height: 0.96 },
    stance: 'graceful',
  },
} satisfies Record<string, Look>;
