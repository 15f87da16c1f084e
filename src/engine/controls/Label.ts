/*
 * Keeps one string and passes it to the inherited text box as a single run with an empty look.
 */
import { TextBox, type TextOptions } from '../text/TextBox';

/** Plain text in one look. */
export class Label extends TextBox {
  private content = '';

  constructor(text: string | number = '', options: TextOptions = {}) {
    super(options);
    this.content = String(text);
    this.setRuns([{ text: this.content, look: {} }]);
  }

  get text(): string {
    return this.content;
  }
  set text(text: string | number) {
    // Compared as strings, so setting 5 over "5" leaves the runs alone.
    if (String(text) === this.content) return;
    this.content = String(text);
    this.setRuns([{ text: this.content, look: {} }]);
  }
}
