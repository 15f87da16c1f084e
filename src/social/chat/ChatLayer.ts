/*
 * Runs the chat window, which slides in from the left with a tab for each channel, a list of lines
 * and a field to write in. Choosing an open tab makes follow drop the old channel's watch, start a
 * new one and redraw the list from it. Sending checks the text and the price locally, then leaves
 * the verdict to the server. Unread marks live in the shared chatRedPoint, and the channel being
 * viewed is marked as read there.
 */
import { format } from '@/core/format';
import * as limits from '@/core/formulas/limits';
import { CHAT_TYPE } from '@/core/records';
import { TEXT_CHAT_ERROR_1 } from '@/core/texts';
import { meantBy } from '@/core/typed';
import { Box, Button, Ease, Label, Picture, stopTweens, TextInput, tween, tweenFrom } from '@/engine';
import { chatRedPoint, gameData } from '@/session';
import { roleState } from '@/session/state';
import { says, showTipLayer } from '@/ui/feedback';
import { backdrop, closeButton } from '@/ui/kit/Board';
import { checkHaveGang } from '@/ui/kit/badges';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { COMMON_REFUSALS, showBuyDiamond } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_Chat } from '@/ui/screens';
import { CELL_WIDTH } from './ChatCell';
import { ChatPanel } from './ChatPanel';
import { CHAT_LENGTH, CMD_CHAT_MSG } from './messages';
import { reportChat } from './monitor';
import { paced } from './paced';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ChatLayer: ChatLayer;
  }
}

const { chatList, game } = gameData;
const WINDOW = { y: 186, width: 616, height: 838 };
/**
 * Shared by the list and the label that stands in for it when there are no lines.
 */
const LINES = { x: 78, y: 14, width: CELL_WIDTH, height: 694 };
/** The marquee runs below it. */
const INPUT_ROW = { y: 714, height: 76 };
const SLIDE_MS = { in: 200, out: 150 };

/**
 * The order here is the order of the tabs from top to bottom, and the first is the one the chat
 * opens on.
 */
const TABS = [
  { channel: CHAT_TYPE.TYPE_WORLD, word: 'word/liaotian_shijie.png', lines: chatList.world },
  { channel: CHAT_TYPE.TYPE_SERVER, word: 'word/liaotian_benfu.png', lines: chatList.server },
  { channel: CHAT_TYPE.TYPE_GANG, word: 'word/liaotian_gonghui.png', lines: chatList.gang },
  { channel: CHAT_TYPE.TYPE_SYS, word: 'word/liaotian_xitong.png', lines: chatList.system },
] as const;
type Tab = (typeof TABS)[number];

/**
 * Only the alliance channel can be shut, and it is so while the player has no alliance.
 */
const isShut = ({ channel }: Tab) => channel === CHAT_TYPE.TYPE_GANG && !checkHaveGang();

/** A cut line, or the tap beside the field that puts a phone's keyboard away, must not cost what has been written. */
const draft = roleState(() => '');

class ChannelTab extends Button {
  readonly img_red = addRedDot(this);

  constructor(
    readonly tab: Tab,
    index: number,
  ) {
    // Tabs stand 104 apart: y is 66, 170, 274 and 378.
    const place = { name: String(index), x: 40, y: 66 + index * 104, width: 64, height: 96 };
    super('shejiao/pindao.png', { ...place, selectedSkin: 'shejiao/pindao_xuanzhong.png' });
    this.add(new Picture(tab.word, { x: this.width / 2, y: this.height / 2, anchor: 0.5 }));
  }
}

export class ChatLayer extends Dialog {
  /**
   * Fully transparent, so the game stays visible, yet a tap on it beside the window closes the
   * chat.
   */
  readonly img_close = this.add(backdrop(0)).onTap(() => this.close());
  readonly window = this.add(new Box({ ...WINDOW, takesInput: true }));
  readonly img_bg = this.window.add(new Picture('res/ui/shejiao_liaotian.png'));
  readonly tab_chat = this.window.add(new Box());
  readonly panel_chat = this.window.add(new ChatPanel(LINES));
  readonly lab_none = this.window.add(
    new Label(texts.TEXT_CHAT_EMPTY, { ...LOOK.menu, color: COLOR.muted, ...LINES, align: 'center' }),
  );
  readonly img_chatBG = this.window.add(new Box({ ...INPUT_ROW, width: WINDOW.width }));
  readonly img_field = this.img_chatBG.add(new Picture('tongyong/card.png', { x: 12, y: 8, width: 462, height: 58 }));
  readonly tit_chat = this.img_chatBG.add(
    new TextInput({ ...LOOK.body, size: 22, x: 26, y: 8, width: 436, height: 58, maxLength: CHAT_LENGTH }),
  );
  readonly btn_send = this.img_chatBG.add(
    new TextButton(texts.TEXT_CHAT_SEND, 'gold', { x: 542, y: 37, width: 120, height: 60 }),
  );
  readonly btn_close = this.window.add(closeButton({ x: WINDOW.width - 10, y: 4 }));
  private readonly tabs = TABS.map((tab, index) => this.tab_chat.add(new ChannelTab(tab, index)));
  private current: Tab = TABS[0];
  private stopFollowing?: () => void;

  override init() {
    for (const button of this.tabs) btnAddClick(button, () => this.choose(button.tab));
    btnAddClick(this.btn_send, () => this.send(), 'again');
    this.tit_chat.keepIn(draft);
    // The cursor returns to the field only if a message went out, ready for the next one.
    this.tit_chat.onEnter = () => this.send() && this.tit_chat.focus();
    // Called directly, because choose ignores the tab that is already current and would never
    // start the first watch.
    this.follow(this.current);
    // The alliance id is watched as well, since joining or leaving one opens or shuts its tab.
    this.watchAll([chatRedPoint, game.gangId], () => this.updateRedPoint());
  }

  override openEffect(done: () => void) {
    tweenFrom(this.window, { x: -WINDOW.width }, SLIDE_MS.in, { ease: Ease.backOut, done });
  }

  override closeEffect(done: () => void) {
    // A window closed while still sliding in would otherwise have two tweens pulling at its x.
    stopTweens(this.window);
    tween(this.window, { x: -WINDOW.width }, SLIDE_MS.out, { ease: Ease.quintOut, done });
  }

  private choose(tab: Tab) {
    if (isShut(tab)) showTipLayer(TEXT_CHAT_ERROR_1);
    else if (tab !== this.current) this.follow(tab);
  }

  /**
   * Makes a tab current. The prompt names the price on the world channel alone, and the system
   * channel hides the input row because nobody writes there.
   */
  private follow(tab: Tab) {
    this.current = tab;
    const price = tab.channel === CHAT_TYPE.TYPE_WORLD ? format(texts.TEXT_CHAT_PROMPT2, limits.liaotianhuafei()) : '';
    this.tit_chat.prompt = texts.TEXT_CHAT_PROMPT1 + price;
    this.img_chatBG.visible = tab.channel !== CHAT_TYPE.TYPE_SYS;
    for (const button of this.tabs) button.selected = button.tab === tab;
    // Without this the channel left behind would go on causing redraws with each new line.
    this.stopFollowing?.();
    // The list is read from the current tab when the redraw runs, so one still pending from the
    // previous tab draws the new tab's lines.
    const redraw = paced(this, () => this.initChatList());
    this.stopFollowing = this.watch(tab.lines, redraw);
    this.updateRedPoint();
  }

  private initChatList() {
    const lines = this.current.lines.get();
    this.lab_none.visible = lines.length === 0;
    this.panel_chat.show(lines);
  }

  private updateRedPoint() {
    const { channel } = this.current;
    // Changing chatRedPoint brings this method round again through its own watch. The test ends
    // that: on the second pass the mark is already false and nothing is written.
    if (chatRedPoint.get()[channel]) chatRedPoint.update((unread) => ({ ...unread, [channel]: false }));
    for (const button of this.tabs) {
      button.grey = isShut(button.tab);
      // Relies on grey having been set just above: a shut tab shows no dot even if its channel has
      // unread lines.
      button.img_red.visible = Boolean(chatRedPoint.get()[button.tab.channel]) && !button.grey;
    }
  }

  /** Whether a message has gone out. */
  private send() {
    const { channel } = this.current;
    // Lines are drawn as rich text, where this character opens a tag. Typing a<b therefore sends
    // aXb.
    const text = this.tit_chat.text.replaceAll('<', 'X');
    // The test uses what meantBy makes of the text, so input that comes down to nothing gets the
    // tip. The balance matters on the world channel only, and having exactly the price is enough.
    if (meantBy(text) === '') showTipLayer(texts.TEXT_CHAT_ERROR_2);
    else if (channel === CHAT_TYPE.TYPE_WORLD && game.diamondNum.get() < limits.liaotianhuafei()) showBuyDiamond();
    else {
      // The field and the draft are emptied as soon as the message is handed over, without waiting
      // for the answer. Returning true therefore means sent, not accepted; a refusal arrives later
      // as a tip.
      this.say(channel, text);
      this.tit_chat.text = '';
      draft.set('');
      return true;
    }
    return false;
  }

  private say(channel: number, text: string) {
    this.ask(
      CMD_CHAT_MSG,
      { channel, text },
      {
        // Reported only once the server has accepted the message, and the result of the report is
        // deliberately ignored.
        done: () => void reportChat(channel, text),
        ...COMMON_REFUSALS,
        tooLong: says(texts.TEXT_CHAT_ERROR1),
        // The answer carries the end of the mute, which is appended to the tip.
        muted: ({ until }) => showTipLayer(texts.TEXT_CHAT_ERROR2 + until),
        noAlliance: says(TEXT_CHAT_ERROR_1),
        cooling: says(texts.TEXT_CHAT_ERROR3),
        illegalCharacters: says(texts.TEXT_CHAT_ERROR4),
        levelTooLow: says(format(texts.TEXT_CHAT_ERROR5, limits.quanfuliaotiandengjixianzhi())),
        noAttempts: says(
          format(texts.TEXT_CHAT_ERROR6, limits.quanfulaiotianvipdengji(), limits.quanfuliaotianmianfeicishu()),
        ),
      },
    );
  }
}

screen(UI_Name_Chat, ChatLayer);
firstArt(UI_Name_Chat, () => ['res/atlas/shejiao.atlas', 'res/ui/shejiao_liaotian.png']);
