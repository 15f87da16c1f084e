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

/** To be loaded before the first text is drawn. */
export const FONT_PATHS = ['sans', 'sans-bold', 'serif', 'brush', 'brush-rare'].map((name) => `res/font/${name}.woff2`);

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

/** The game's fonts hold only the characters in use; what players type falls back to the system's. */
export function fontFamilies({ font, bold }: FullLook) {
  const own = font === 'sans' && bold ? 'sans-bold' : font;
  return [`game-${own}`, ...(font === 'brush' ? ['game-brush-rare', 'game-serif'] : []), 'Arial', 'sans-serif'];
}
