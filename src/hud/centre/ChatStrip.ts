/*
 * Shows the newest chat record in a strip that opens the chat when tapped, with a red dot while
 * anything is unread. Changes of latestChat go through paced, and the redraw reads the record when
 * it runs, so it draws the current one and not the one that set it off. The text is then fitted:
 * full size for one line, smaller for more, and cut shorter while it is still too high.
 */
import type { ChatRecord } from '@/core/records';
import { hastenOnPress, Label, Picture, RichText } from '@/engine';
import { chatRedPoint, latestChat } from '@/session';
import { paced } from '@/social/chat/paced';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { createUIByName, firstArtOf, UI_Name_Chat, UI_SHOW_TYPE, UI_ZORDER, View } from '@/ui/screens';
import { TEXT_CHAT_SILENT } from '../texts';
import { chatLine } from './chatLine';

/** About what two lines hold of narrow letters. */
const MOST_CHARACTERS = 100;
const FIELD = { width: 556, height: 45 };
const LINE_HEIGHT = 25;
/** Of two lines, which would touch the frame at full size. */
const SMALLER = 0.86;

/** The latest word from the other players. */
export class ChatStrip extends View {
  /**
   * The size is already set here, since field initialisers run after the call of super.
   */
  readonly img_bg = this.add(new Picture('tongyong/plate.png', { width: this.width, height: this.height }));
  readonly img_icon = this.add(new Picture('tongyong/menu_chat.png', { x: 28, y: 23, width: 34, anchor: 0.5 }));
  readonly html_chat = this.add(
    new RichText('', { size: 20, bold: true, x: 52, ...FIELD, leading: 2, valign: 'middle' }),
  );
  readonly lab_silent = this.add(
    new Label(TEXT_CHAT_SILENT, { ...LOOK.light, size: 19, color: COLOR.muted, x: 54, height: 45, alpha: 0.7 }),
  );
  readonly img_red = addRedDot(this, { x: 42, y: 8, scale: 0.8 });

  constructor() {
    super({ x: 10, y: 973, width: 620, height: 46 });
    this.onTap(() => createUIByName(UI_Name_Chat, UI_SHOW_TYPE.TYPE_SHOW_TRUE, UI_ZORDER.ZORDER_SecondMenuUI));
    hastenOnPress(this, () => firstArtOf(UI_Name_Chat));
    this.cursor = 'pointer';
    this.watch(chatRedPoint, (unread) => (this.img_red.visible = Object.values(unread).some(Boolean)));
    const redraw = paced(this, () => this.showChat(latestChat.get()));
    this.watch(latestChat, (line) => line && redraw());
  }

  private showChat(line: ChatRecord | undefined) {
    if (!line) return;
    this.lab_silent.visible = false;
    const { html_chat } = this;
    // Each record is measured at full size first, because the one before may have left the field
    // scaled down.
    this.setAt(1);
    html_chat.html = chatLine(line, MOST_CHARACTERS);
    if (html_chat.textHeight <= LINE_HEIGHT) return;
    this.setAt(SMALLER);
    // Allows 100 characters, then 98, 96 and so on until the text fits the field. The second
    // condition ends the loop even if it never fits.
    for (let longest = MOST_CHARACTERS; html_chat.textHeight > html_chat.height && longest > 0; longest -= 2) {
      html_chat.html = chatLine(line, longest);
    }
  }

  private setAt(scale: number) {
    this.html_chat.scale.set(scale);
    // Dividing by the scale keeps the field's size on the screen: at 0.86 it is about 647 by 52
    // inside, drawn as 556 by 45.
    this.html_chat.resize(FIELD.width / scale, FIELD.height / scale);
  }
}
