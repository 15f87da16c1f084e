/** The three ways in which a rules page is set as rich text. */
import { span } from '@/core/markup';
import { sumOf } from '@/core/numbers';

const CREAM = '#f3eddb';
const GOLD = '#ffd200';
const YELLOW = '#fff000';

const breaks = (count: number) => '<Br/>'.repeat(count);
const run = (text: string, color = CREAM, size = 22) => span(text, { color, size, bold: true });

export const numbered = (items: string[], mark = '、') => items.map((item, index) => `${index + 1}${mark}${item}`);

/** A title and numbered rules, widely spaced; `warning` stands apart at the end. */
export function spacedPage(feature: string, rules: string[], warning?: string) {
  const body = [`${feature}说明：`, ...numbered(rules)].map((line) => breaks(3) + run(line)).join('');
  return warning ? body + breaks(5) + run(warning, YELLOW) + breaks(2) : body;
}

/** A golden heading with its lines close beneath; a page is one or more of these. */
export function section(heading: string, lines: string[], headingColor = GOLD) {
  return [run(heading, headingColor), ...lines.map((line) => run(line, CREAM, 20))].join(breaks(1)) + breaks(1);
}

export const sections = (...parts: string[]) => parts.join(breaks(1));

/** In whole percent. What rounding leaves over goes to the first. */
export function chances(weightByTier: Record<string, number>) {
  const total = sumOf(Object.values(weightByTier), (weight) => weight);
  const shares = Object.values(weightByTier).map((weight) => Math.round((100 * weight) / total));
  const rest = 100 - sumOf(shares, (share) => share);
  return Object.keys(weightByTier).map((tier, at) => `${tier}：${(shares[at] ?? 0) + (at === 0 ? rest : 0)}%`);
}

export const oddsPage = (title: string, parts: string[], titleColor: 'cream' | 'gold') =>
  breaks(2) + section(title, [], titleColor === 'cream' ? CREAM : GOLD) + sections(...parts);

/** Numbered rules without a title. */
export const shortPage = (rules: string[]) =>
  numbered(rules, '.')
    .map((line) => run(line) + breaks(1))
    .join('');
