/** One ink outlines everything, figures included. */
export const INK = '#200D0E';

/**
 * Flat colours, without tones. `text` is the fill that lettering falls back to and `cream` that of
 * captions, so changing either recolours the words that name no fill of their own.
 */
export const COLOR = {
  text: '#3B2016',
  textSoft: '#7B5A3C',
  cream: '#FFF3D6',
  muted: '#C9A877',
  gold: '#F2C766',
  bronze: '#DDA445',
  red: '#C2281D',
  green: '#1F8A55',
  blue: '#2A6FB0',
  shadow: '#120504',
} as const;

/** Light, body and dark tone of one colour. */
export type Tones = readonly [light: string, body: string, dark: string];

export const LACQUER: Tones = ['#7A1C15', '#4E100E', '#2C0A09'];
/**
 * Same order of tones as `LACQUER` but with less red in each, so either set fits wherever `Tones`
 * are taken.
 */
export const BLACK_LACQUER: Tones = ['#4A231B', '#2A120E', '#180907'];

/** By quality: white, green, blue, purple, yellow, orange, red. */
export const QUALITY = [
  { rim: ['#FFFFFF', '#C9D0D2', '#6F7B80'], ground: ['#B9C3C6', '#7C888D', '#3F494E'] },
  { rim: ['#D8FFC9', '#5FC45E', '#1A6A2C'], ground: ['#86DB7C', '#2A9040', '#0B4420'] },
  { rim: ['#D2F1FF', '#4FB2F2', '#14559A'], ground: ['#78CBF8', '#1F74C6', '#0B2D68'] },
  { rim: ['#FBDCFF', '#CB78EA', '#6E2697'], ground: ['#DF9CF4', '#8B3CBE', '#3A0F60'] },
  { rim: ['#FFFFDC', '#FFEA3A', '#AE9200'], ground: ['#FFF79A', '#F0CF12', '#8A6C00'] },
  { rim: ['#FFE2BE', '#FF8628', '#AE3E06'], ground: ['#FFA660', '#E65C0E', '#742202'] },
  { rim: ['#FFD2D0', '#EE2A3C', '#86061A'], ground: ['#F2586A', '#B80C24', '#48030F'] },
] as const satisfies readonly { rim: Tones; ground: Tones }[];
/**
 * An index into `QUALITY`, counted from 0: white is 0 and red is 6. A new tier needs a row there,
 * a number here and one in `QUALITIES`.
 */
export type Quality = 0 | 1 | 2 | 3 | 4 | 5 | 6;
/**
 * In rising order, for loops over the tiers. The compiler rejects a number that is not a
 * `Quality`, but does not notice one that is left out.
 */
export const QUALITIES: readonly Quality[] = [0, 1, 2, 3, 4, 5, 6];

/** The enamel of buttons, mirrors and bars; `lip` is the side below a button, `outline` goes round its words. */
export const ENAMEL = {
  gold: { light: '#FFE9A6', body: '#EFB244', deep: '#B96D17', lip: '#6E3A0B', outline: '#6B3209' },
  red: { light: '#F58A62', body: '#CB3424', deep: '#86140F', lip: '#4E0908', outline: '#560B08' },
  green: { light: '#8FDC9A', body: '#2E9A62', deep: '#0F5C3E', lip: '#07382A', outline: '#083B2A' },
  blue: { light: '#8CCBEA', body: '#2F79B5', deep: '#154678', lip: '#0A294B', outline: '#0B2C50' },
  grey: { light: '#C9C1B4', body: '#8E867B', deep: '#5B544C', lip: '#38332E', outline: '#3B3530' },
  violet: { light: '#E2A8F6', body: '#8B45C4', deep: '#43156E', lip: '#2A0B48', outline: '#2E0C4E' },
  dark: { light: '#8A5540', body: '#43211A', deep: '#1C0B08', lip: '#120604', outline: '#120604' },
} as const;
/**
 * `ENAMEL` is not checked against a type, so a new entry must bring the same five keys itself;
 * code that reads a key from any enamel stops compiling if one entry lacks it.
 */
export type Enamel = keyof typeof ENAMEL;

/** What the things on icons are made of. */
export const MATERIAL = {
  steel: ['#FFFFFF', '#D2E1EA', '#7E9BB0'],
  gold: ['#FFF4B8', '#F3B93F', '#A85F12'],
  bronze: ['#F3CE8E', '#B97A35', '#663611'],
  jade: ['#D6FFD9', '#4CC48A', '#0F6B4C'],
  red: ['#FFB08A', '#DB3A28', '#7E100F'],
  wood: ['#DDA66C', '#8F5527', '#47240E'],
  leather: ['#E9B87E', '#A8642E', '#57290F'],
  silk: ['#FFFDF2', '#F2DFB6', '#B88F55'],
  blue: ['#C4ECFF', '#3F93D6', '#164A8C'],
  violet: ['#F2D2FF', '#A863DE', '#511F8C'],
  white: ['#FFFFFF', '#F2F4F0', '#AEB8B4'],
  dark: ['#7A6A66', '#3E302E', '#1C1211'],
  fire: ['#FFF7B0', '#FF9A2E', '#D62A10'],
  peach: ['#FFE3D2', '#FF9C8A', '#D2453F'],
} as const satisfies Record<string, Tones>;
/**
 * `paint` looks names up in this table first, so "gold" or "red" means the three-tone gradient
 * here and not the CSS colour. Strings that are not in the table pass through as plain SVG paint.
 */
export type Material = keyof typeof MATERIAL;
