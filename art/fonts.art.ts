import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { range } from '@/core/numbers';
import { NAME_FONTS } from '@/engine/text/look';
import { FONTS, type FontName, fontFile } from './base/fonts';
import { RARE, rareCharacters } from './base/rareCharacters';
import { rawFile } from './outputs';

const FOLDERS_WITH_TEXTS = ['src', 'data', 'server'];
const ASCII = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i));
const PUNCTUATION = '，。、：；！？（）【】《》“”‘’…—·～×％＋';
/** A run of Chinese with a comma or a full stop in it or at its end. */
const SENTENCE = /\P{ASCII}*[，。；！？]\P{ASCII}*/gu;

/** Where the words stand that a player can see before the game has loaded. Our own server's are among them. */
const WAY_IN = /^(src\/(login|startup)\/|src\/ui\/texts|server\/(runtime\/serverList|features\/announcement))/;

let sources: [path: string, text: string][] | undefined;

function textsIn(files = /^/): string {
  sources ??= FOLDERS_WITH_TEXTS.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
      .map((name): [string, string] => [
        `${folder}/${name.replaceAll('\\', '/')}`,
        readFileSync(join(folder, name), 'utf8'),
      ]),
  );
  return sources.flatMap(([path, text]) => (files.test(path) ? text : [])).join('\n');
}

/** All that the game itself can show. */
const allTexts = () => ASCII + PUNCTUATION + textsIn();
/** The part that comes before the login. */
const firstTexts = () => ASCII + PUNCTUATION + textsIn(WAY_IN);

/** The brush is by far the heaviest font, and writes only names and titles. */
function namesAndTitles(): string {
  return ASCII + PUNCTUATION + textsIn().replace(SENTENCE, '');
}

/**
 * Without the alternate glyphs. A Chinese page draws other digits than the canvas that measures them, which knows no
 * language, and texts would lose their last letter.
 *
 * Compressing takes 25 times as long as subsetting, and every new character calls for it again. Tests and pictures do
 * without: browsers go by a font's content, not by its name.
 */
const subsetting = () => ({ targetFormat: process.env.QUICK_FONTS ? 'sfnt' : 'woff2', noLayoutClosure: true }) as const;

const charactersOf = new Map<() => string, string>();

/** Each once. All the texts are long, and many files ask for them. */
function charactersIn(texts: () => string): string {
  const characters = charactersOf.get(texts) ?? [...new Set(texts())].sort().join('');
  charactersOf.set(texts, characters);
  return characters;
}

/** What the first have and the others lack. */
const without = (characters: string, others: string) =>
  [...characters].filter((character) => !others.includes(character)).join('');

const laterTexts = () => without(charactersIn(allTexts), charactersIn(firstTexts));

function subset(name: string, font: FontName, texts: () => string) {
  return rawFile(`res/font/${name}.woff2`, {
    inputs: () => [JSON.stringify(subsetting()), FONTS[font].file, charactersIn(texts)],
    async make() {
      const { default: subsetFont } = await import('subset-font');
      return subsetFont(readFileSync(fontFile(font)), charactersIn(texts), subsetting());
    },
  });
}

/** Stands behind the brush. */
const brushRare = rawFile('res/font/brush-rare.woff2', {
  inputs: () => [JSON.stringify(subsetting()), FONTS.brush.file, JSON.stringify(RARE)],
  async make() {
    const { default: subsetFont } = await import('subset-font');
    return subsetFont(Buffer.from(rareCharacters()), Object.keys(RARE).join(''), subsetting());
  },
});

/** Two files, of which the login waits for one. */
const inTwoParts = (name: string, font: FontName) => [
  subset(`${name}-first`, font, firstTexts),
  subset(name, font, laterTexts),
];

/** The 6,763 characters of GB 2312. Few names have any other. */
function nameCharacters(): string {
  const codes = range(0xb0, 0xf7).flatMap((row) => range(0xa1, 0xfe).flatMap((place) => [row, place]));
  return new TextDecoder('gb18030').decode(Uint8Array.from(codes)).replace(/\P{Script=Han}/gu, '');
}

const forNames = NAME_FONTS.map(({ font, name, from, to }) =>
  subset(name, font === 'sans-bold' ? 'bold' : font, () => {
    const own = charactersIn(font === 'brush' ? namesAndTitles : allTexts);
    const isHere = (code: number) => code >= from && code <= to;
    return [...without(nameCharacters(), own)].filter((character) => isHere(character.charCodeAt(0))).join('');
  }),
);

export default [
  ...inTwoParts('sans', 'sans'),
  ...inTwoParts('sans-bold', 'bold'),
  ...inTwoParts('serif', 'serif'),
  subset('brush', 'brush', namesAndTitles),
  brushRare,
  ...forNames,
];
