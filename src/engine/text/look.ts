export type FontName = 'sans' | 'serif' | 'brush';
export type Align = 'left' | 'center' | 'right';

export interface TextLook {
  font?: FontName;
  size?: number;
  /** The sans has a bold cut; the serif and the brush have one weight each. */
  bold?: boolean;
  color?: string;
  /** How far the outline reaches beyond the letters. */
  outline?: number;
  outlineColor?: string;
}

export type FullLook = Required<TextLook>;

export const DEFAULT_LOOK: FullLook = {
  font: 'sans',
  size: 22,
  bold: false,
  color: '#000000',
  outline: 0,
  outlineColor: '#000000',
};

export const fontPath = (name: string) => `res/font/${name}.woff2`;

/** With the characters of the way into the game, to be loaded before the first text is drawn. */
export const FIRST_FONT_PATHS = ['sans-bold-first', 'sans-first', 'serif-first'].map(fontPath);
/** Whoever loads the others while texts are on the screen calls `redrawTexts` afterwards. */
export const FONT_PATHS = [...FIRST_FONT_PATHS, ...['sans-bold', 'sans', 'serif', 'brush', 'brush-rare'].map(fontPath)];

const FIRST_CHARACTER = 0x4e00;
const LAST_CHARACTER = 0x9fff;
const CODES_IN_FILE = 0x800;

/** Files with what players' names may hold and the game's own texts do not. A name calls only for those it needs. */
export const NAME_FONTS = (['sans-bold', 'sans', 'serif', 'brush'] as const).flatMap((font) =>
  Array.from({ length: Math.ceil((LAST_CHARACTER - FIRST_CHARACTER) / CODES_IN_FILE) }, (_, file) => {
    const from = FIRST_CHARACTER + file * CODES_IN_FILE;
    const to = from + CODES_IN_FILE - 1;
    return { font, name: `${font}-${from.toString(16)}`, from, to };
  }),
);

export const ALIGN_SHARE = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 } as const;

export function fullLook(look: TextLook, base = DEFAULT_LOOK): FullLook {
  return {
    font: look.font ?? base.font,
    size: look.size ?? base.size,
    bold: look.bold ?? base.bold,
    color: look.color ?? base.color,
    outline: look.outline ?? base.outline,
    outlineColor: look.outlineColor ?? base.outlineColor,
  };
}

const SERIF = ['serif', 'serif-first', 'serif-names'];

/** What no font of the game holds falls back to the system's. The one that comes first stands in for all. */
export function fontFamilies({ font, bold }: FullLook) {
  const own = font === 'sans' && bold ? 'sans-bold' : font;
  const names =
    font === 'brush' ? ['brush', 'brush-rare', 'brush-names', ...SERIF] : [own, `${own}-first`, `${own}-names`];
  names.push('sans-bold-first');
  return [...names.map((name) => `game-${name}`), 'Arial', 'sans-serif'];
}
