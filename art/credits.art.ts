/*
 * Gathers the credits into one plain text, res/credits.txt. The title and the notice on the icons
 * are literals, while the licences of fonts and libraries are read from disk when `credits` runs.
 * `rawFile` gets that function as `inputs` and its encoded text from `make`.
 */
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { FONTS, type FontName, fontFile } from './base/fonts';
import { rawFile } from './outputs';

const SILHOUETTES = `Some icons are painted from silhouettes by the artists of https://game-icons.net, under the Creative
Commons Attribution 3.0 licence (https://creativecommons.org/licenses/by/3.0/). They were taken apart and coloured.`;

const LIBRARIES = ['pixi.js', '@pixi/sound', '@tweenjs/tween.js', 'core-js'];

function fontSection(font: FontName): string {
  const licence = readFileSync(join(dirname(fontFile(font)), '../LICENSE_FONT'), 'utf8');
  return `Font: ${FONTS[font].family}, reduced to the characters in use\n\n${licence}`;
}

function librarySection(name: string): string {
  // The path is relative, so this must run where node_modules lies; a package without a file named
  // LICENSE makes the read throw.
  return `Library: ${name}\n\n${readFileSync(join('node_modules', name, 'LICENSE'), 'utf8')}`;
}

/** The licences ask that their texts travel with every copy of the game. */
function credits(): string {
  const fonts = (['sans', 'serif', 'brush'] as const).map(fontSection);
  const sections = ['烽火阵图: credits', SILHOUETTES, ...fonts, ...LIBRARIES.map(librarySection)];
  return sections.map((section) => section.trim()).join(`\n\n${'='.repeat(80)}\n\n`);
}

export default [rawFile('res/credits.txt', { inputs: credits, make: () => Buffer.from(credits()) })];
