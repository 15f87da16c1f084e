/*
 * Draws a chat line as a portrait, a header, a speech bubble and sometimes a join button. The init
 * method sorts the line into a notice, the player's own or someone else's, and the private methods
 * lay out their parts from that and from measured text. A cell may be given another line later, so
 * parts the new line lacks are hidden or emptied instead of being left out.
 */
import { AVATAR, CHAT_EXTRA_VALUE, CHAT_TYPE, type ChatRecord } from '@/core/records';
import { TEXT_CHAT_SERVER } from '@/core/texts';
import { Box, FrameAnimation, Label, Picture, RichText, shownItems } from '@/engine';
import { gameData } from '@/session';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { UI_Name_Chat, UI_Name_FriendInfo } from '@/ui/screens';
import { cardOfLine } from '../friends/card';
import { chatLinks } from './links';
import { TEXT_CHAT_JOIN } from './texts';
import { NOBODY, tamed, wordsOf } from './words';

export const CELL_WIDTH = 530;
const HEAD = { size: 75, left: 7, right: 448, y: 12 };
const HEADER = { ...LOOK.scene, y: 12, height: 28 };
/**
 * Where a header begins for others, and where it ends for the player's own lines.
 */
const HEADER_ENDS = { left: 91, right: 425, gap: 10 };
/**
 * The value of least is a floor for the bubble's width and height alike.
 */
const TEXT = { x: 100, y: 53, width: 330, least: 30, margin: 10 };
/** Of the bubble's picture, on the speaker's side. */
const TAIL = 8;
const MOST_CHARACTERS = 200;
const HERALD = { type: AVATAR.picture, src: 'tx/tx_diaochan.png' };
const OVERLORD_FRAME = 'res/ani/touxiangkuang/txk_xuezhan.ani';

const hasLink = ({ actionvalue }: ChatRecord) =>
  Boolean(actionvalue) && actionvalue !== CHAT_EXTRA_VALUE.VALUE_GANG_MSG;

/** One line of the chat. Its height follows its text; the player's own stand at the right. */
export class ChatCell extends Box {
  readonly img_bg = this.add(new Picture('', { y: TEXT.y - 9 }));
  readonly img_bg2 = this.add(new PlayerHead({ size: HEAD.size, y: HEAD.y + HEAD.size / 2 }));
  readonly lab_server = this.add(new Label('', { ...HEADER, color: COLOR.muted }));
  readonly lab_name = this.add(new Label('', { ...HEADER, color: COLOR.gold }));
  readonly lab_gang = this.add(new Label('', { ...HEADER, color: '#8fd0f0' }));
  readonly html_str = this.add(new RichText('', { size: 20, bold: true, y: TEXT.y, width: TEXT.width }));
  /** Few lines have these, so they are made when one does. */
  ani_head?: FrameAnimation;
  btn?: TextButton;

  constructor() {
    super({ width: CELL_WIDTH, height: 100 });
  }

  init(line: ChatRecord) {
    shownItems.set(this, line);
    const { playerId, serverId } = gameData.player;
    const isNotice = line.channel === CHAT_TYPE.TYPE_SYS || line.pid === NOBODY;
    // The id counts only together with the server, so the same id on another server is somebody
    // else. The line's sid is turned into a number before it is compared.
    const isOwn = !isNotice && line.pid === playerId.get() && Number(line.sid) === serverId.get();
    const isOther = !isNotice && !isOwn;
    this.img_bg2.x = (isOwn ? HEAD.right : HEAD.left) + HEAD.size / 2;
    if (isNotice) this.img_bg2.show(HERALD);
    else this.img_bg2.show(line.head, line.vip ?? 0);
    // Notices and own lines open no card. The call is still made for them, with undefined, because
    // an earlier line may have set a handler on this cell.
    this.img_bg2.onTap(isOther ? () => popUp(UI_Name_FriendInfo, cardOfLine(line), UI_Name_Chat) : undefined);
    this.showFrame(!isNotice && Boolean(line.newbattlewin));
    // A notice is stripped of its server and alliance, which leaves just the name in its header.
    this.showHeader(isNotice ? { ...line, sid: undefined, unionname: '' } : line, isOwn);
    this.showBubble(line, isOwn);
    this.showLink(isOther && hasLink(line) ? line : undefined);
  }

  private showHeader({ channel, sid, pname, unionname }: ChatRecord, isOwn: boolean) {
    this.lab_server.text = channel === CHAT_TYPE.TYPE_WORLD && sid !== undefined ? sid + TEXT_CHAT_SERVER : '';
    this.lab_name.text = pname ?? '';
    this.lab_gang.text = channel !== CHAT_TYPE.TYPE_GANG && unionname ? `(${unionname})` : '';
    const labels = [this.lab_server, this.lab_name, this.lab_gang].filter(({ text }) => text !== '');
    // Starting at minus one gap counts the gaps between labels and none after the last. Widths of
    // 40 and 60 give -10 + 50 + 70 = 110, so an own header starts at 425 - 110 = 315.
    const length = labels.reduce((sum, { width }) => sum + width + HEADER_ENDS.gap, -HEADER_ENDS.gap);
    let x = isOwn ? HEADER_ENDS.right - length : HEADER_ENDS.left;
    for (const label of labels) {
      label.x = x;
      x += label.width + HEADER_ENDS.gap;
    }
  }

  private showBubble(line: ChatRecord, isOwn: boolean) {
    const { html_str, img_bg } = this;
    // The text must be set before the sizes below are read, as they are measured from it.
    html_str.html = tamed(wordsOf(line), MOST_CHARACTERS);
    const width = Math.max(html_str.textWidth, TEXT.least);
    const height = Math.max(html_str.textHeight + 8, TEXT.least);
    // True for own text up to 22 high, which is a short bubble that moves to the right. A text 120
    // wide and 20 high gets height 30 and x 100 + (330 - 120 - 10) = 300; its bubble runs from 290
    // to 438, just short of the portrait at 448. Taller text stays at x 100.
    const movesRight = isOwn && height === TEXT.least;
    html_str.x = TEXT.x + (movesRight ? Math.max(0, TEXT.width - width - TEXT.margin) : 0);
    img_bg.skin = isOwn ? 'shejiao/qipao_ziji.png' : 'shejiao/qipao.png';
    // The tail of someone else's bubble is on the left, so the picture starts 8 further out; on an
    // own line the extra width falls on the right.
    img_bg.x = html_str.x - TEXT.margin - (isOwn ? 0 : TAIL);
    img_bg.resize(width + 2 * TEXT.margin + TAIL, height + TEXT.margin);
    this.height = 76 + height;
  }

  private showFrame(isFramed: boolean) {
    const middle = { x: HEAD.size / 2, y: HEAD.size / 2, scale: 0.8 };
    // Made for the first framed line and merely shown or hidden afterwards. The index sets its
    // depth among the portrait's children.
    if (isFramed) this.ani_head ??= this.img_bg2.addChildAt(new FrameAnimation(OVERLORD_FRAME, middle), 2);
    if (this.ani_head) this.ani_head.visible = isFramed;
  }

  private showLink(line: ChatRecord | undefined) {
    const place = { x: 485, y: TEXT.y + 11, width: 90, height: 48, look: { size: 18 } };
    if (line) this.btn ??= this.add(new TextButton(TEXT_CHAT_JOIN, 'green', place));
    if (!this.btn) return;
    this.btn.visible = line !== undefined;
    // The handler is bound with the line now shown. An action value without an entry in chatLinks
    // does nothing.
    btnAddClick(this.btn, () => line && chatLinks.get(line.actionvalue)?.(line), 'once');
  }
}
