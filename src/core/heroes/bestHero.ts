import { documentIn } from '../net';
import { heroRow } from './tables';

/** Another player's strongest general, with his advance in the name: 0 and no name where the text tells of none. */
export function bestHeroOf(besthero: string | undefined) {
  const { heroid = 0, adv = 0 } = documentIn<{ heroid?: number; adv?: number }>(besthero, {});
  const name = heroRow(heroid)?.name ?? '';
  return { heroid, name: name && adv > 0 ? `${name}+${adv}` : name };
}
