import type { Drawing } from '../pen/pieces';

// Head space: the neck joint is (0, 0), the chin about (-7, 2), the crown of the skull (2, -66); the head is 60 wide.

/** What hair, beards and hats are drawn with. */
export interface HeadPalette {
  skin: string;
  hair: string;
  beard: string;
  /** The main colour of the hat, be it cloth or iron. */
  cloth: string;
  trim: string;
  metal: string;
  jewel: string;
  /** Plumes, ribbons and flowers. */
  feather: string;
  /** 0 in still air, about 1.5 in a leap. */
  wind: number;
}

/** `back` lies behind the body, `front` over the face. */
export interface HeadLayers {
  back?: Drawing;
  front?: Drawing;
}

export type HeadPart = (palette: HeadPalette) => HeadLayers;
