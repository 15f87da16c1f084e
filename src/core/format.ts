import { TEXT_WAN, TEXT_YI } from './texts';

type Value = string | number | boolean | null | undefined;
type Values = Value[] | [list: readonly Value[]] | [record: Readonly<Record<string, Value>>];

const TOKEN = /%(?:%|s|d|f|02d|ld)/g;

function fill(text: string, values: Values, show: (value: Value) => string): string {
  const [first] = values;
  if (first === undefined || first === null) return text;
  if (typeof first === 'object') {
    const named = new Map<string, Value>(Object.entries(first));
    return text.replace(/\{([^{}]+)\}/g, (place, key: string) => (named.has(key) ? show(named.get(key)) : place));
  }
  if (!text.match(TOKEN)?.some((token) => token !== '%%')) return text;
  let next = 0;
  return text.replace(TOKEN, (token) => (token === '%%' ? '%' : show(values[next++] as Value)));
}

const plain = (value: Value) => String(value ?? '');

/**
 * Fills "%d" and "%s" in order, "{0}" from a list, or "{name}" from a record. Values go in as they are, whatever
 * the token says. For a rich text use `formatRich`.
 */
export const format = (text: string, ...values: Values) => fill(text, values, plain);

/** Makes a text from a player or the server harmless inside a rich text. */
export const escapeRich = (value: Value) =>
  plain(value).replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/** `format` for rich texts: no value can close a span or open one of its own. */
export const formatRich = (markup: string, ...values: Values) => fill(markup, values, escapeRich);

const WAN = 1e4;
const YI = 1e8;

function withOneDecimal(whole: number, unit: number) {
  const tenths = Math.floor(whole / (unit / 10));
  return `${Math.floor(tenths / 10)}.${tenths % 10}`;
}

/** Shortens a large number, cutting off and never rounding. Mode 0 is for counts, mode 1 for power and damage. */
export function formatNum(value = 0, mode: 0 | 1 = 0): string {
  if (mode === 0) {
    if (value < 10 * WAN) return String(value);
    return value < 10 * YI ? Math.floor(value / WAN) + TEXT_WAN : Math.floor(value / YI) + TEXT_YI;
  }
  const whole = Math.trunc(value);
  if (whole < 100 * WAN) return String(whole);
  return whole < YI ? withOneDecimal(whole, WAN) + TEXT_WAN : withOneDecimal(whole, YI) + TEXT_YI;
}

/** Compares dotted versions part by part: 1 when the first is newer, -1 when it is older. */
export function compareVersion(first: string, second: string): number {
  const [a = [], b = []] = [first, second].map((version) => version.split('.').map((n) => Number.parseInt(n, 10)));
  for (let part = 0; part < Math.max(a.length, b.length); part++) {
    const difference = (a[part] || 0) - (b[part] || 0);
    if (difference !== 0) return Math.sign(difference);
  }
  return 0;
}

export const percent = (basisPoints: number) => `${basisPoints / 100}%`;
