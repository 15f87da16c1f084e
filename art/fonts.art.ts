import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { FONTS, type FontName, fontFile } from './base/fonts';
import { rawFile } from './outputs';

const FOLDERS_WITH_TEXTS = ['src', 'data', 'server'];
const ASCII = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i));
const PUNCTUATION = '，。、：；！？（）【】《》“”‘’…—·～×％＋';

let characters: string | undefined;

/** Every character that the game itself can show. What players type falls back to the system's fonts. */
function charactersInUse(): string {
  if (characters) return characters;
  const found = new Set(ASCII + PUNCTUATION);
  for (const folder of FOLDERS_WITH_TEXTS) {
    for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
      if (!name.endsWith('.ts') || name.endsWith('.test.ts')) continue;
      for (const character of readFileSync(join(folder, name), 'utf8').match(/\P{ASCII}/gu) ?? []) found.add(character);
    }
  }
  characters = [...found].sort().join('');
  return characters;
}

function subset(name: string, font: FontName) {
  return rawFile(`res/font/${name}.woff2`, {
    inputs: () => [FONTS[font].file, charactersInUse()],
    async make() {
      const { default: subsetFont } = await import('subset-font');
      return subsetFont(readFileSync(fontFile(font)), charactersInUse(), { targetFormat: 'woff2' });
    },
  });
}

export default [
  subset('sans', 'sans'),
  subset('sans-bold', 'bold'),
  subset('serif', 'serif'),
  subset('brush', 'brush'),
];
