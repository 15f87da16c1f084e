import { type Container, Text } from 'pixi.js';
import { Digits, Label, RichText, stage, TextInput } from '@/engine';

const LEFTOVER = /undefined|NaN|null|\[object|%[sd]|\{\d+\}/;
/** In design pixels. Chinese characters are denser than digits. */
const SMALLEST_SHRUNK = { digits: 13, characters: 15 };
const SAMPLE = 32;

/** Something that no player should have seen. */
export interface TextFault {
  /** The names of the control and of all that holds it. */
  path: string;
  text: string;
  fault: string;
  /** The character that the fonts lack, where that is the fault. */
  character?: string;
}

type Sighting = Pick<TextFault, 'path' | 'text'>;

const namesTo = (node: Container | null): string[] =>
  node && node !== stage ? [...namesTo(node.parent), node.label].filter(Boolean) : [];

/** A character that the game's fonts lack comes out just as it does without them. */
async function fontsLack(character: string, families: string[], context: OffscreenCanvasRenderingContext2D) {
  function pixelsIn(fontFamily: string[]) {
    context.clearRect(0, 0, SAMPLE, SAMPLE);
    context.font = `${SAMPLE * 0.75}px ${fontFamily.join()}`;
    context.fillText(character, 0, SAMPLE * 0.75);
    return new Uint32Array(context.getImageData(0, 0, SAMPLE, SAMPLE).data.buffer);
  }
  // A font that never came is reported by the loader.
  if (![...(document.fonts ?? [])].some(({ family }) => family === families[0])) return false;
  const without = pixelsIn(families.filter((family) => !family.startsWith('game-')));
  const isLacking = () => pixelsIn(families).every((pixel, index) => pixel === without[index]);
  if (!isLacking()) return false;
  // The fonts for names come only when they are needed.
  await document.fonts.load(context.font, character);
  return isLacking();
}

/** Reads the texts that are visible. */
export class Proofreader {
  private readonly faults = new Map<string, TextFault>();
  private readonly lastRead = new WeakMap<Container, string>();
  private readonly knownCharacters = new Set<string>();
  /** Trying a font takes too long for a frame that may be timed. */
  private readonly untried: (Sighting & { character: string; families: string[] })[] = [];

  read(node: Container = stage) {
    // What stands in an input is the player's own affair.
    if (!node.visible || node.alpha === 0 || node instanceof TextInput) return;
    if (node instanceof Text) this.readLetters(node);
    else if (node instanceof Label || node instanceof RichText || node instanceof Digits) this.readWords(node);
    for (const child of node.children) this.read(child);
  }

  /** What has been found since the last time. */
  async takeFaults(): Promise<TextFault[]> {
    this.read();
    const context = new OffscreenCanvas(SAMPLE, SAMPLE).getContext('2d', { willReadFrequently: true });
    for (const { families, ...seen } of this.untried.splice(0)) {
      if (!context || !(await fontsLack(seen.character, families, context))) continue;
      this.note({ ...seen, fault: `has "${seen.character}", which the fonts lack` });
    }
    const faults = [...this.faults.values()];
    this.faults.clear();
    return faults;
  }

  private readWords(node: Label | RichText | Digits) {
    if (!this.isNew(node, node.text)) return;
    const [leftover] = LEFTOVER.exec(node.text) ?? [];
    if (leftover) this.note({ path: namesTo(node).join('/'), text: node.text, fault: `holds "${leftover}"` });
  }

  private readLetters(node: Text) {
    const { text, style, scale } = node;
    if (!this.isNew(node, text)) return;
    const seen = { path: namesTo(node.parent).join('/'), text };
    const size = style.fontSize * scale.x;
    const least = SMALLEST_SHRUNK[/[^\s!-~]/.test(text) ? 'characters' : 'digits'];
    if (scale.x < 1 && size < least) this.note({ ...seen, fault: `has shrunk to ${size.toFixed(1)} pixels` });
    const families = [style.fontFamily].flat().map((family) => family.replaceAll('"', ''));
    for (const character of text.replace(/[\s!-~]/g, '')) {
      if (this.knownCharacters.has(families[0] + character)) continue;
      this.knownCharacters.add(families[0] + character);
      this.untried.push({ ...seen, character, families });
    }
  }

  private isNew(node: Container, text: string) {
    if (this.lastRead.get(node) === text) return false;
    this.lastRead.set(node, text);
    return true;
  }

  /** A countdown must not fill the report. */
  private note(fault: TextFault) {
    this.faults.set(fault.path + (fault.character ?? ''), fault);
  }
}
