import { EventBoundary } from 'pixi.js';
import { Box } from '../Box';
import { stage } from '../stage';
import { fontFamilies } from '../text/look';
import type { TextOptions } from '../text/TextBox';
import { Label } from './Label';

/** Safari calls a composition over before the Enter that ends it; only this key code still tells whose key it was. */
const KEY_OF_INPUT_METHOD = 229;

/** Of a character's size, below its top: what a browser puts in the middle of a line. */
const FONT_MIDDLE = 0.44;

export interface InputOptions extends TextOptions {
  width: number;
  height: number;
  /** Shown faintly while there is no text. */
  prompt?: string;
  password?: boolean;
  /** In characters as a server counts them: most emoji are one, a family of four is seven. */
  maxLength?: number;
  /** Turns what has been typed into what the field takes. */
  tidy?: (text: string) => string;
}

type Field = HTMLInputElement | HTMLTextAreaElement;

/** What the player sees as one, such as a flag or a family, is never cut in two. */
const WHOLE_CHARACTER = /\p{Regional_Indicator}{2}|.(?:[\p{M}\p{Emoji_Modifier}\u{e0020}-\u{e007f}]|\u200d.)*/gsu;

/** As much from the beginning as there is room for. */
function fitting(text: string, room: number) {
  let [length, end] = [0, 0];
  for (const [character] of text.matchAll(WHOLE_CHARACTER)) {
    length += [...character].length;
    if (length > room) break;
    end += character.length;
  }
  return text.slice(0, end);
}

/** What the browser's own command does can be undone. It knows only the field that has the focus. */
function replace(field: Field, from: number, to: number, text: string) {
  field.setSelectionRange(from, to);
  const isDone = document.activeElement === field && document.execCommand('insertText', false, text);
  if (!isDone) field.setRangeText(text, from, to, 'end');
}

/**
 * A field to type in; with `wrap` it takes several lines. While it has the focus, an element of the page lies over
 * it, because only that brings up keyboards and input methods.
 */
export class TextInput extends Box {
  onChange?: (text: string) => void;
  onEnter?: () => void;
  onBlur?: () => void;
  private options: InputOptions;
  private readonly shown: Label;
  private content = '';
  /** Typing goes on where it ended. What the game has put there is rather replaced. */
  private isTyped = false;
  /** Something has opened above it, which the page's own element would lie across. */
  private isBuried = false;
  private next?: TextInput;
  private previous?: TextInput;
  private field?: Field;
  private isCorrecting = false;
  private stopEditing?: () => void;

  constructor(options: InputOptions) {
    super(options);
    this.options = options;
    const place = { x: 0, y: 0, anchor: 0, scale: 1, angle: 0, name: '', visible: true };
    this.shown = this.add(new Label('', { valign: options.wrap ? 'top' : 'middle', ...options, ...place }));
    this.cursor = 'text';
    if (options.wrap) this.clip();
    this.onTap(() => this.focus());
    this.draw();
  }

  get text() {
    return this.content;
  }
  set text(text: string) {
    this.content = text;
    this.isTyped = false;
    if (this.field) this.field.value = text;
    this.draw();
  }

  /** Goes on with what was typed when the field was last there. Whoever sends it empties the draft. */
  keepIn(draft: { get(): string; set(text: string): void }) {
    this.text = draft.get();
    this.isTyped = true;
    this.onChange = draft.set;
  }

  set prompt(prompt: string) {
    this.options = { ...this.options, prompt };
    this.draw();
  }

  /** Tab and Enter lead on to the other field, and Shift+Tab back. */
  leadsTo(next: TextInput) {
    this.next = next;
    next.previous = this;
  }

  private draw() {
    const { prompt = '', password } = this.options;
    this.shown.visible = !this.field || this.isBuried;
    // Laying out a long letter takes longer than typing a character.
    if (!this.shown.visible) return;
    this.shown.text = (password ? '•'.repeat(this.content.length) : this.content) || prompt;
    this.shown.alpha = this.content ? 1 : 0.5;
  }

  /** @param selects whether what is typed next replaces all */
  focus(selects = !this.isTyped && !this.options.wrap) {
    if (this.field) return;
    const field = this.createField();
    this.field = field;
    document.body.append(field);
    this.coverWith(field);
    const stopFollowing = stage.onFrame(() => this.coverWith(field));
    // The canvas takes no focus, so a tap on it would leave the keyboard up. Not before the finger lifts: the page grows
    // when it goes, and would take a button away from beneath the finger.
    const blur = () => this.blur();
    stage.on('pointertapcapture', blur);
    this.stopEditing = this.own(() => {
      stopFollowing();
      stage.off('pointertapcapture', blur);
      field.onblur = null;
      // Firefox writes down what is still spelled out as the element goes.
      this.field = undefined;
      field.remove();
      this.isBuried = false;
      this.draw();
    });
    field.onblur = blur;
    field.focus();
    if (selects) field.select();
    this.draw();
  }

  blur() {
    const wasEditing = this.field !== undefined;
    this.read();
    this.stopEditing?.();
    if (wasEditing) this.onBlur?.();
  }

  private createField() {
    const { wrap, password, prompt = '', align = 'left' } = this.options;
    const { look, lineHeight } = this.shown;
    const field = document.createElement(wrap ? 'textarea' : 'input');
    if (password) field.setAttribute('type', 'password');
    Object.assign(field, { value: this.content, placeholder: prompt, spellcheck: false, autocapitalize: 'off' });
    field.style.cssText = `position: fixed; left: 0; top: 0; transform-origin: 0 0; margin: 0; padding: 0; border: 0;
      outline: 0; resize: none; background: none; width: ${this.width}px; height: ${this.height}px;
      color: ${look.color}; text-align: ${align}; font: ${look.size}px${wrap ? `/${lineHeight}px` : ''} ${fontFamilies(look).join()}`;
    field.addEventListener('input', (event) => this.read(event as InputEvent));
    field.addEventListener('compositionend', () => this.read());
    field.onkeydown = (event) => {
      const isEnter = event.key === 'Enter' && !wrap;
      const neighbour = event.shiftKey ? this.previous : this.next;
      const isComposing = event.isComposing || event.keyCode === KEY_OF_INPUT_METHOD;
      if (isComposing || !(isEnter || (event.key === 'Tab' && neighbour))) return;
      event.preventDefault();
      this.blur();
      neighbour?.focus(true);
      if (isEnter) this.onEnter?.();
    };
    return field;
  }

  private read({ isComposing, inputType }: Partial<InputEvent> = {}) {
    const { field } = this;
    // What an input method still spells out is not written yet, and may be longer than what comes of it.
    if (!field || this.isCorrecting || isComposing) return;
    this.correct(field, inputType);
    if (field.value === this.content) return;
    this.content = field.value;
    this.isTyped = true;
    this.draw();
    this.onChange?.(this.content);
  }

  private correct(field: Field, inputType?: string) {
    this.isCorrecting = true;
    const command = inputType === 'historyUndo' ? 'undo' : inputType === 'historyRedo' && 'redo';
    // The corrections are steps of their own, which the player has not made.
    let before: string | undefined;
    while (command && field.value !== before && (field.value === this.content || this.excess(field))) {
      before = field.value;
      document.execCommand(command);
    }
    const excess = this.excess(field);
    if (excess) replace(field, ...excess);
    this.isCorrecting = false;
  }

  /** What has to be replaced, and by what. It stands before the caret, where the player has typed last. */
  private excess(field: Field): [from: number, to: number, text: string] | undefined {
    const { wrap, password, tidy, maxLength } = this.options;
    const caret = field.selectionEnd ?? field.value.length;
    const typed = field.value.slice(0, caret);
    // A blank that has come along with a pasted name would take the place of its last character.
    let kept = wrap || password ? typed : typed.trimStart();
    if (tidy) kept = tidy(kept);
    if (maxLength) kept = fitting(kept, maxLength - [...field.value.slice(caret)].length);
    if (kept === typed) return undefined;
    let from = 0;
    while (from < kept.length && kept[from] === typed[from]) from++;
    return [from, caret, kept.slice(from)];
  }

  private coverWith(field: HTMLElement) {
    const { x, y } = stage.toPage(this, { x: 0, y: 0 });
    const right = stage.toPage(this, { x: 1, y: 0 });
    const below = stage.toPage(this, { x: 0, y: 1 });
    const matrix = [right.x - x, right.y - y, below.x - x, below.y - y, x, y].join();
    field.style.transform = `matrix(${matrix}) translateY(${this.rise}px)`;
    const isBuried = !this.isReachable();
    if (isBuried === this.isBuried) return;
    this.isBuried = isBuried;
    Object.assign(field.style, isBuried ? { opacity: '0', pointerEvents: 'none' } : { opacity: '', pointerEvents: '' });
    this.draw();
  }

  /** The space between lines lies below each on the canvas, and around it in the page's own element. */
  private get rise() {
    const { look, lineHeight } = this.shown;
    return this.options.wrap ? FONT_MIDDLE * look.size - lineHeight / 2 : 0;
  }

  private isReachable() {
    const { x, y } = this.toGlobal({ x: this.width / 2, y: this.height / 2 });
    let node = new EventBoundary(stage).hitTest(x, y);
    while (node && node !== this) node = node.parent as typeof node;
    return node === this;
  }
}
