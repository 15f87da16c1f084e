/** Builders for the rich texts of the text table. They take wording; values go in through `formatRich`. */
export interface SpanStyle {
  color: string;
  size: number;
  bold?: boolean;
  align?: 'left' | 'center' | 'right';
}

export const BR = '<br/>';

export function span(text: string, { color, size, bold, align }: SpanStyle): string {
  const weight = bold ? 'font-weight:bold;' : '';
  return `<span style='color:${color};fontSize:${size};${weight}${align ? `align:${align};` : ''}'>${text}</span>`;
}

/** The wording of a prompt board. */
export const promptSpan = (text: string) => span(text, { color: '#522f09', size: 24, bold: true });

/** A number or name that stands out in a prompt. */
export const valueSpan = (text: string) => span(text, { color: '#ff0000', size: 22, align: 'center' });
