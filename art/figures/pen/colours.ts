import { channels, hex, mix } from '../../base/colours';
import { lerp } from '../../base/geometry';

export const GOLD = '#ffc93c';
export const SILVER = '#d8e2f0';
export const IRON = '#7d8698';
export const BLADE = '#e9f1fb';
export const IVORY = '#fffaf0';
export const CRIMSON = '#e8324a';

/** Cloth and capes of the four kingdoms; the armour belongs to the person. */
export const WEI = '#2f6ad6';
export const SHU = '#22a45a';
export const WU = '#e2432f';
export const QUN = '#9048d0';

export const darker = (colour: string, share = 0.35) => mix(colour, '#2b1040', share);
export const lighter = (colour: string, share = 0.35) => mix(colour, '#fff6d8', share);

/** The same hue at its purest, as light has it. */
export function vivid(colour: string): string {
  const values = channels(colour);
  const least = Math.min(...values);
  const range = Math.max(...values) - least || 1;
  return hex(values.map((value) => lerp(48, 255, (value - least) / range)));
}

export function isWarm(colour: string): boolean {
  const [red, green, blue] = channels(colour);
  return red - blue > 90 && green > red * 0.56;
}

/** What a colour is multiplied by in the shade: ember on gold and wood, frost on steel and white, else dusk. */
export function shadeOf(colour: string): string {
  if (isWarm(colour)) return '#dd8f62';
  return Math.min(...channels(colour)) > 175 ? '#a9b2e8' : '#ab90cf';
}

export const skinShade = (skin: string) => mix(skin, '#e08a7a', 0.62);
