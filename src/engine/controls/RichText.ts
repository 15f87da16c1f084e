import { parseMarkup } from '../text/markup';
import { TextBox, type TextOptions } from '../text/TextBox';

/** Styled spans and line breaks, drawn by ourselves: nothing of it ever reaches the page as HTML. */
export class RichText extends TextBox {
  private markup = '';
  private plain = '';

  constructor(html = '', options: TextOptions = {}) {
    super({ wrap: true, valign: 'top', ...options });
    this.html = html;
  }

  get html() {
    return this.markup;
  }
  set html(html: string) {
    if (html === this.markup) return;
    const runs = parseMarkup(html);
    this.markup = html;
    this.plain = runs.map((run) => run.text).join('');
    this.setRuns(runs);
  }

  /** What the player reads. */
  get text() {
    return this.plain;
  }
}
