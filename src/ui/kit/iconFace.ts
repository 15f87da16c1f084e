export type Enamel = 'red' | 'green' | 'blue' | 'gold' | 'violet' | 'dark';

export interface IconFace {
  icon: string;
  /** The word image beneath it. */
  word?: string;
  /** The icon lies on a medallion of this colour. */
  enamel?: Enamel;
  /** A light circles the icon. */
  ring?: boolean;
}
