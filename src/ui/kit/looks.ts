import type { TextLook } from '@/engine';

export const COLOR = {
  ink: '#200d0e',
  /** Text on silk, and its quieter form. */
  text: '#3b2016',
  faint: '#7b5a3c',
  /** Text on lacquer and on the scene, and its quieter form. */
  cream: '#fff3d6',
  muted: '#c9a877',
  gold: '#ffe9a8',
  /** A number or a prize that stands out there. */
  yellow: '#ffd200',
  prompt: '#522f09',
  /** On silk: a card's heading, what grows, and what falls or is used up. */
  cinnabar: '#a81c14',
  gain: '#12803c',
  loss: '#c62d14',
  /** On lacquer, where pure red is too dim and pure green glares: what is well, and what is not. */
  jade: '#6fe08a',
  alarm: '#ff8a70',
} as const;

const INKED = { outline: 2, outlineColor: COLOR.ink };

/** The looks of the game's lettering. Spread one into a label's options: `{ ...LOOK.row, x, y }`. */
export const LOOK = {
  // On silk, without outline.
  heading: { font: 'serif', size: 28, color: COLOR.text },
  row: { size: 23, bold: true, color: COLOR.text },
  value: { size: 20, bold: true, color: COLOR.text },
  body: { size: 20, color: COLOR.text },
  note: { size: 18, color: COLOR.faint },
  prompt: { size: 22, color: COLOR.prompt },
  toast: { size: 20, bold: true, color: COLOR.prompt },

  // On lacquer.
  plaque: { size: 25, bold: true, color: '#fff0c0', outline: 2, outlineColor: '#3a0a08' },
  light: { size: 21, bold: true, color: COLOR.cream },
  lightNote: { size: 18, color: COLOR.muted },

  // On the scene and on pictures.
  scene: { size: 20, bold: true, color: COLOR.cream, ...INKED },
  amount: { size: 18, bold: true, color: '#fffdf2', ...INKED },
  menu: { font: 'serif', size: 24, color: COLOR.cream, ...INKED, outline: 2.5 },
  /** On a board's plaque, as near to the gilt of the drawn titles as one colour comes. */
  title: { font: 'brush', size: 46, color: '#ffd45e', ...INKED, outline: 3 },
  name: { font: 'brush', size: 38, color: COLOR.gold, ...INKED, outline: 3 },
} as const satisfies Record<string, TextLook>;

/** The card of a row, lit where something waits in it or where it is the player's own. */
export const cardSkin = (isLit?: boolean) => (isLit ? 'tongyong/card_lit.png' : 'tongyong/card.png');
export const starSkin = (isLit: boolean) => (isLit ? 'tongyong/star.png' : 'tongyong/star_off.png');
